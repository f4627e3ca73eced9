/*
 * Tests the caption logic without drawing anything: cutting a text into sentences and rows,
 * translating a growing reply, checking and storing a finished caption, and fetching captions for
 * many messages or for one. The classes that ask for translations get a function in place of the
 * network, and most tests settle its promises by hand, so that they can look at the state between
 * a request and its answer. What is expected is mostly the list of requests and the last state
 * told.
 */
import { describe, expect, test, vi } from "vitest";
import { CaptionRestore } from "./cached-captions";
import { matchingFreeChatCaption } from "./caption";
import {
  captionDisplayRows,
  captionNeedsTranslation,
  captionRowNeedsTranslation,
  captionSourceLines,
  completedCaptionParts,
  progressiveCaptionDisplayRows,
} from "./caption-parts";
import {
  parseProgressiveCaptionCache,
  progressiveCaptionCacheKey,
  writeProgressiveCaptionCache,
} from "./device-captions";
import { CaptionLoader } from "./message-caption";
import { type ProgressiveCaptionState, ProgressiveCaptions } from "./progressive-captions";

// The blanks go with the sentence before them, and closing quotes and brackets may stand between
// the mark and the blanks. The point in "3.50" has no blank behind it, and in "Done. " nothing
// follows the blank, so neither ends a part.
test.each([
  ["Well. I see", ["Well. "], "I see"],
  ['"Stop!" he said.', ['"Stop!" '], "he said."],
  ["It costs 3.50 now", [], "It costs 3.50 now"],
  ["One.  \n\nTwo? (Three!) Four", ["One.  \n\n", "Two? ", "(Three!) "], "Four"],
  ["Done. ", [], "Done. "],
])("a sentence is complete once another one begins: %j", (text, complete, tail) => {
  expect(completedCaptionParts(text, false)).toEqual(complete);
  expect(completedCaptionParts(text, true)).toEqual([...complete, tail]);
});

// "zhx" is not Chinese, as only the end or a hyphen may follow "zh". With "Hello" there are 8
// Chinese characters among 13 letters, more than the 5.2 that make 40 percent. Seven are too few
// for a whole message, but a sentence is already Chinese with four among its first twelve letters.
// In the last case 8 of 34 letters fall short of 13.6, and none is among the first twelve.
test.each([
  ["es", "你好你好你好你好", true, true],
  ["zhx", "你好你好你好你好", true, true],
  ["ZH-tw", "你好你好你好你好 Hello", false, false],
  ["zh", "你好你好你好你 is hello", true, false],
  ["zh", "Whenever you meet somebody say 你好你好你好你好", true, true],
])("in %s, %j needs a translation: %s, and as one sentence: %s", (language, text, whole, sentence) => {
  expect(captionNeedsTranslation(text, language)).toBe(whole);
  expect(captionRowNeedsTranslation(text, language)).toBe(sentence);
});

test("rows keep their place in the text, and its paragraphs", () => {
  const lines = ["Hi. ", "\n\n", "You?\n\n", "Me."].map((source) => ({ source, translation: `${source}` }));
  // The blank line gets no row but still counts: it marks a paragraph after "Hi.", key 1 is left
  // out, and "You?" begins at 4 + 2 = 6.
  expect(captionDisplayRows(lines)).toEqual([
    { key: 0, offset: 0, source: "Hi.", translation: "Hi.", paragraphAfter: true },
    { key: 2, offset: 6, source: "You?", translation: "You?", paragraphAfter: true },
    { key: 3, offset: 12, source: "Me.", translation: "Me.", paragraphAfter: false },
  ]);
  const text = "One. Two. Thr";
  const partly = progressiveCaptionDisplayRows(text, [{ source: "One. ", translation: "Eins." }]);
  expect(partly.map(({ translation }) => translation)).toEqual(["Eins.", "", ""]);
  // "Uno. " is not how the text begins, so that line is dropped and the whole text is cut anew,
  // into three rows without translation.
  expect(progressiveCaptionDisplayRows(text, [{ source: "Uno. ", translation: "Eins." }])).toHaveLength(3);
  expect(captionSourceLines(text).map(({ source }) => source)).toEqual(["One. ", "Two. ", "Thr"]);
});

// The time limit guards against a pattern that starts over at each blank, whose work grows with
// the square of their number. In the first text the line breaks stand inside the row, so they are
// no paragraph after it; in the second they end it.
test("thousands of empty lines don't hold up a message", () => {
  const source = `Hi.${"\n".repeat(5000)}`;
  const begun = performance.now();
  expect(captionDisplayRows([{ source: `${source}You?`, translation: "" }])).toMatchObject([{ paragraphAfter: false }]);
  expect(captionDisplayRows([{ source, translation: "" }])).toMatchObject([{ source: "Hi.", paragraphAfter: true }]);
  expect(performance.now() - begun).toBeLessThan(1000);
});

describe("a reply that is translated while it grows", () => {
  /** Translates when it is told to. */
  function captions() {
    const states: ProgressiveCaptionState[] = [];
    const asked: { part: string; answer(translation?: string): Promise<void> }[] = [];
    // The executor runs at once, so a request is in asked as soon as the queue makes it, and stays
    // open until the test answers.
    const translate = (part: string) =>
      new Promise<string>((resolve, reject) => {
        const answer = async (translation?: string) => {
          if (translation === undefined) reject(new Error("offline"));
          else resolve(translation);
          // Gives the queue a few microtasks to take in the answer and ask for the next sentence
          // before the test goes on.
          for (let step = 0; step < 5; step++) await Promise.resolve();
        };
        asked.push({ part, answer });
      });
    const queue = new ProgressiveCaptions(translate, (state) => void states.push(state));
    return { queue, asked, state: () => states.at(-1), states };
  }

  test("is asked for sentence by sentence, the last one when it is finished", async () => {
    const { queue, asked, state } = captions();
    queue.update("One. Tw", false, true);
    // "Two. " is complete now, but it has to wait until "One. " is answered.
    queue.update("One. Two. Thr", false, true);
    expect(asked.map(({ part }) => part)).toEqual(["One. "]);
    await asked[0]?.answer("Eins.");
    await asked[1]?.answer("Zwei.");
    expect(state()).toMatchObject({ loading: false, error: false, lines: [{ source: "One. " }, { source: "Two. " }] });
    // Finished, but not to be translated at the moment: "Three." is asked for only by the next
    // update, which allows it.
    queue.update("One. Two. Three.", true, false);
    expect(asked).toHaveLength(2);
    queue.update("One. Two. Three.", true, true);
    await asked[2]?.answer("Drei.");
    expect(state()?.lines).toHaveLength(3);
  });

  test.each([
    ["the translation fails", undefined, "One. Two."],
    ["there is none", " ", "One. Two."],
    ["the text was changed meanwhile", "Eins.", "Uno. Two."],
  ])("stops for good when %s", async (_case, answer, text) => {
    const { queue, asked, state } = captions();
    queue.update("One. Two.", true, true);
    // In the last case this changes the text while "One. " is still being translated, so the
    // answer no longer belongs to it.
    queue.update(text, true, true);
    await asked[0]?.answer(answer);
    // The same text once more must not start another try.
    queue.update(text, true, true);
    expect(state()).toEqual({ lines: [], loading: false, error: true });
    expect(asked).toHaveLength(1);
  });

  test("drops what is translated of a text that was changed, and tells nobody once it is closed", async () => {
    const { queue, asked, state, states } = captions();
    queue.update("One. Two. Three", false, true);
    // The answer also sends off "Two. ", which is still open when the beginning of the text
    // changes below.
    await asked[0]?.answer("Eins.");
    queue.update("Uno. Two. Three", false, true);
    await asked[1]?.answer("Zwei.");
    expect(state()).toEqual({ lines: [], loading: false, error: true });
    queue.close();
    const told = states.length;
    queue.update("Uno. Two. Three", true, true);
    expect(states).toHaveLength(told);
  });
});

const caption = (source: string, nativeLanguage = "de") => ({
  source,
  nativeLanguage,
  lines: [{ source, translation: `${source} auf Deutsch` }],
});

test("a caption stands for a message only if it is that message to the letter", () => {
  const lines = [
    { source: "Hi.", translation: "Hallo." },
    { source: " ", translation: "" },
  ];
  // The two lines join to "Hi. " exactly. The second is blank and may therefore go without a
  // translation.
  const whole = { source: "Hi. ", nativeLanguage: "de", lines };
  expect(matchingFreeChatCaption(whole, "Hi. ", "de")).toBe(true);
  expect(matchingFreeChatCaption(whole, "Hi.", "de")).toBe(false);
  expect(matchingFreeChatCaption(whole, "Hi. ", "es")).toBe(false);
  // Without the blank line the rest joins to "Hi.", one character short of the message.
  expect(matchingFreeChatCaption({ ...whole, lines: lines.slice(0, 1) }, "Hi. ", "de")).toBe(false);
  const untranslated = [{ source: "Hi. ", translation: " " }];
  expect(matchingFreeChatCaption({ ...whole, lines: untranslated }, "Hi. ", "de")).toBe(false);
  expect(matchingFreeChatCaption({ ...whole, lines: [] }, "Hi. ", "de")).toBe(false);
});

test("a finished caption is kept on the device for its account, if it may be and fits", async () => {
  const identity = { accountId: "ann@example.com", sessionId: "a/b", messageId: "a_1", nativeLanguage: "de" };
  // The slash in the session id is encoded, while the account stands at the end unchanged.
  const key = "quorvel.progressive-captions.v1:a%2Fb:a_1:de:ann@example.com";
  const set = vi.fn(async () => {});
  expect(progressiveCaptionCacheKey(identity)).toBe(key);
  expect(await writeProgressiveCaptionCache(identity, caption("Hi."), () => false, { set })).toBe(false);
  // The caption is in "es" but the identity says "de", so it would not be accepted when read back.
  expect(await writeProgressiveCaptionCache(identity, caption("Hi.", "es"), () => true, { set })).toBe(false);
  // One character over the limit for a message. The stored text holds it three times, about 48,000
  // characters, and so stays below its own limit of 65,536.
  const long = "x".repeat(16_001);
  expect(await writeProgressiveCaptionCache(identity, caption(long), () => true, { set })).toBe(false);
  expect(await writeProgressiveCaptionCache(identity, caption("Hi."), () => true, { set })).toBe(true);
  const [[place, text]] = set.mock.calls as unknown as [[string, string]];
  // toMatchObject overlooks keptAt, which is written along with the caption.
  expect([place, parseProgressiveCaptionCache(text, "Hi.", "de")]).toMatchObject([key, caption("Hi.")]);
  expect(parseProgressiveCaptionCache(JSON.stringify(caption("Hi.")), "Hi.", "de")).toEqual(caption("Hi."));
  expect(parseProgressiveCaptionCache("{", "Hi.", "de")).toBeUndefined();
});

test("the backend's captions are fetched by the hundred, and what failed is asked for again", async () => {
  const messages = Array.from({ length: 250 }, (_, index) => {
    return { id: `a_${index}`, role: "assistant", content: `Sentence ${index}.` };
  });
  const contents = new Map(messages.map(({ id, content }) => [id, content]));
  const asked: string[][] = [];
  let online = false;
  const restore = new CaptionRestore(
    { accountId: "ann", sessionId: "s", nativeLanguage: "de" },
    async (_account, _session, ids) => {
      asked.push(ids);
      // The second request fails while offline, and the third is then not made at all.
      if (!online && asked.length === 2) throw new Error("offline");
      // The backend has no caption for a_3, so the first hundred bring only 99.
      const known = ids.filter((id) => id !== "a_3").map((id) => [id, caption(contents.get(id)!)]);
      return { nativeLanguage: "de", captions: Object.fromEntries(known) };
    },
  );
  await restore.restore(messages);
  expect(asked.map((ids) => ids.length)).toEqual([100, 100]);
  expect(restore.state.get().error).toBe(true);
  expect(Object.keys(restore.state.get().captions)).toHaveLength(99);

  online = true;
  // a_249 comes twice, and the later text counts. It is asked for once, which leaves 50 in the
  // last request, and the caption that comes back is for the old text and is not taken.
  await restore.restore([...messages, { ...messages[249]!, content: "Revised." }]);
  expect(asked.slice(2).map((ids) => [ids[0], ids.length])).toEqual([
    ["a_100", 100],
    ["a_200", 50],
  ]);
  expect(restore.state.get().error).toBe(false);
  expect(restore.state.get().captions).not.toHaveProperty("a_249");
  // a_3 is among these and still has no caption, but it was answered once and is not asked for
  // again.
  await restore.restore(messages.slice(0, 9));
  expect(asked).toHaveLength(4);
});

test("the caption of one message is loaded once at a time, and counts only while it is wanted", async () => {
  const identity = { accountId: "ann", sessionId: "s", messageId: "a_1", nativeLanguage: "de" };
  const answers: ((value: unknown) => void)[] = [];
  const loader = new CaptionLoader(identity, "Hi.", () => new Promise((resolve) => answers.push(resolve)));
  // Nobody wants the caption yet, so no request goes out.
  await loader.load();
  expect(answers).toHaveLength(0);
  loader.wanted = true;
  const loading = loader.load();
  // Returns at once while the first load is under way. If it waited for that load, the test would
  // hang here, because the answer is given only below.
  await loader.load();
  // This caption is for another text than "Hi.", which counts as a failure.
  answers[0]?.(caption("Hello."));
  await loading;
  expect(loader.state.get()).toMatchObject({ loading: false, error: true });
  const unwanted = loader.load();
  // The answer fits this time but comes too late: no caption is taken, and the error of the last
  // try is gone as well.
  loader.wanted = false;
  answers[1]?.(caption("Hi."));
  await unwanted;
  expect(loader.state.get()).toEqual({ loading: false, error: false });
});
