/*
 * Checks the word comparison and the blank rule on their own, then drives whole dictations through
 * their public methods. Storage, account and backend are replaced by one in-memory `device`, while
 * the draft code runs for real on top of it. Timers are fake, so a test has to call `settle`
 * before it looks at anything that is loaded or written in the background. Opening a second
 * dictation on the same device stands for a reload of the page.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { phone } from "../../audio/phone.fixture";
import type { JsonRecord } from "../../common/read-json";
import type { DailyArticle } from "../article-records";
import { shuffledSentenceWords } from "../article-words";
import { Dictation, solves } from "./dictation";
import { dailyDictationSubmission } from "./dictation-drafts";

/**
 * Vitest moves `vi.mock` calls above the imports, so what their factories use has to be hoisted
 * too. The mocks read these fields at the time of each call, which lets a test change the account
 * or the network halfway.
 */
const device = vi.hoisted(() => ({
  kept: new Map<string, string>(),
  account: "mei@example.com" as string | undefined,
  records: [] as JsonRecord[],
  offline: false,
  /** Runs before a text is written. */
  onSet: () => {},
}));
vi.mock("../../platform/audio-player", () => import("../../audio/phone.fixture"));
vi.mock("../../platform/audio-session", () => import("../../audio/phone.fixture"));
vi.mock("../../platform/key-value-store", () => ({
  keyValueStore: {
    // A missing key gives null, and an overtaken save then removes what it wrote instead of
    // putting an older draft back.
    get: async (key: string) => device.kept.get(key) ?? null,
    async set(key: string, value: string) {
      device.onSet();
      device.kept.set(key, value);
    },
    remove: async (key: string) => void device.kept.delete(key),
  },
}));
vi.mock("../../api/learner", () => ({
  // The learner stays current throughout, so a save or load here is overtaken by what the
  // dictation itself does, such as an edit.
  captureLearningContext: () => ({ accountId: device.account, current: () => true }),
}));
vi.mock("../../api/client", () => ({
  apiForAccount: async (_account: string, _path: string, body: JsonRecord) => {
    // Throws before the push, so `records` holds just the reports that got through.
    if (device.offline) throw new Error("Can't connect. Check your network and try again.");
    device.records.push(body);
  },
}));
vi.mock("../../ui/media-url", () => ({ mediaUrl: (path: string) => path }));

/**
 * Two sentences of five words each. The second says "tea" twice, which the test with the two chips
 * needs.
 */
const said = "I like strong green tea. We drink tea after tea.".split(" ");
const article: DailyArticle = {
  id: "tea",
  level: "B1",
  title: "Tea",
  audioUrl: "tea.m4a",
  transcript: said.join(" "),
  words: said.map((text, i) => ({ i, text, start: i, end: i + 0.9 })),
  translations: [],
  exercises: [],
  availableLevels: [],
};
/**
 * Advancing by 0 runs the timers that are already due and lets waiting promises go on, without
 * moving the clock.
 */
const settle = () => vi.advanceTimersByTimeAsync(0);
const open = async () => {
  const dictation = new Dictation(article);
  dictation.enter();
  await settle();
  return dictation;
};

beforeEach(() => {
  vi.useFakeTimers();
  phone.held = true;
  // `offline` isn't reset here, so a test that turns it on has to turn it off again.
  Object.assign(device, { account: "mei@example.com", onSet: () => {} });
  device.kept.clear();
  device.records.length = 0;
});
afterEach(() => {
  vi.useRealTimers();
  phone.reset();
});

// In the first row "really" is one word ahead of "like", within the limit of two, and counts as
// extra. "green" isn't found, so the typed "tea" is used up as wrong, and the expected "tea" is
// then missing. In the second row "x" stands four words ahead, too far, so "a" is wrong and the
// rest is extra.
test.for([
  ["I really like tea", "I like green tea", "i really+ like tea! tea-"],
  ["a b c d x", "x", "a! b+ c+ d+ x+"],
  ["Ｈello, World!", "hello world", "hello world"],
  ["don't don’t café", "don't", "don't don+ t+ caf+"],
])("%s is compared with %s word by word", ([answer, expected, marked]) => {
  const marks = { correct: "", extra: "+", wrong: "!", missing: "-" };
  const found = dailyDictationSubmission(answer!, expected!)?.differences;
  expect(found?.map(({ text, mark }) => text + marks[mark]).join(" ")).toBe(marked);
});

// "colors" passes for "colours" as another spelling of the same word. "program" fails for
// "programme" because it is also the beginning of that word, and the learner may still be typing.
test.for([
  ["Tea.", "tea", true],
  ["don’t", "don't", true],
  ["bees", "bees'", true],
  ["i", "'I", true],
  ["dont", "don't", false],
  [undefined, "tea", false],
  ["12", "twelve,", true],
  ["twelve thousand", "12,000", true],
  ["color", "colours", false],
  ["colors", "colours", true],
  ["program", "programme", false],
] as const)("%s solves the blank of %s: %s", ([answer, word, solved]) => {
  expect(solves(answer, word)).toBe(solved);
});

test("every answer is kept and reported before the next sentence, and comes back with its own way to answer", async () => {
  const dictation = await open();
  const { blanks } = dictation.layout()!;
  expect(dictation.state.get().activeBlank).toBe(blanks[0]!.index);
  // The blanks are still empty, so their joined text is nothing but spaces and the save is
  // refused.
  await dictation.saveAndContinue();
  expect(dictation.state.get()).toMatchObject({ feedback: "notSaved", index: 0, saving: false });
  for (const { word, index } of blanks) dictation.fill(index, `${word.toUpperCase()}.`);
  expect(dictation.state.get().feedback).toBeUndefined();
  await dictation.saveAndContinue();
  expect(dictation.state.get()).toMatchObject({ index: 1, gaps: {} });
  expect(device.records).toEqual([expect.objectContaining({ action: "progress", itemId: "tea" })]);

  // Each mode has drafts of its own, so the words typed into the blanks don't show up here. Going
  // back to the blanks finds them again, since an unfinished round removes nothing.
  dictation.choose("order");
  await settle();
  expect(dictation.state.get().picked).toEqual([]);
  dictation.choose("gaps");
  await settle();
  expect(Object.values(dictation.state.get().gaps)).toContain(`${blanks[0]!.word.toUpperCase()}.`);
});

test("words that are said twice come back on two chips", async () => {
  const dictation = await open();
  dictation.choose("order");
  // One word is enough to go on: a save asks for an answer that isn't blank, not for a right one.
  dictation.pick(shuffledSentenceWords(dictation.sentences[0]!.words)[0]!);
  await dictation.saveAndContinue();
  const twice = shuffledSentenceWords(dictation.sentences[1]!.words).filter(({ word }) => word === "tea");
  for (const word of twice) dictation.pick(word);
  // Goes back to the first sentence and waits for its draft, because saving needs that one picked
  // word in place again. The save then leads to the second sentence, whose two chips are restored.
  dictation.choose("order");
  await settle();
  await dictation.saveAndContinue();
  await settle();
  expect(dictation.state.get()).toMatchObject({ index: 1, picked: twice });
});

test("whoever has done the last sentence begins the next round with nothing written", async () => {
  const first = await open();
  first.choose("sentence");
  for (const words of ["I like strong green tea.", "We drink tea after tea."]) {
    first.write(words);
    await first.saveAndContinue();
  }
  expect(first.state.get().completed).toBe(true);
  expect(device.records.map(({ action }) => action)).toEqual(["progress", "complete"]);
  first.startOver();
  await settle();
  expect(first.state.get()).toMatchObject({ completed: false, index: 0, text: "" });

  // Reads the first sentence on a fresh page, then tries to go on. If `here` is blank the save is
  // refused, and `next` is still the first sentence.
  const text = async () => {
    const dictation = await open();
    dictation.choose("sentence");
    await settle();
    const here = dictation.state.get().text;
    await dictation.saveAndContinue();
    await settle();
    return { here, next: dictation.state.get().text, dictation };
  };
  expect(await text()).toMatchObject({ here: "", next: "" });
  first.write("I");
  await settle();
  const { here, next, dictation } = await text();
  // The second sentence is empty because finishing the round removed its draft.
  expect([here, next, dictation.state.get().index]).toEqual(["I", "", 1]);
  // What was taken back to its last letter stays away.
  first.write("");
  await settle();
  expect(await text()).toMatchObject({ here: "" });
});

test("what couldn't be sent stands in the fields of the next round", async () => {
  const dictation = await open();
  dictation.choose("sentence");
  for (const words of ["I like strong green tea.", "We drink tea after tea."]) {
    // The report of the last sentence fails. The answer is still kept on the device, so the round
    // completes, but that draft isn't among those that arrived and stays.
    device.offline = words.startsWith("We");
    dictation.write(words);
    await dictation.saveAndContinue();
    await settle();
  }
  device.offline = false;
  dictation.startOver();
  await settle();
  expect(dictation.state.get().text).toBe("");
  dictation.write("I like strong green tea.");
  await dictation.saveAndContinue();
  await settle();
  expect(dictation.state.get().text).toBe("We drink tea after tea.");
});

test("an edit during a save keeps the learner on the sentence, and what they typed outlives the page", async () => {
  const dictation = await open();
  dictation.choose("sentence");
  await settle();
  dictation.write("I like green tea");
  await settle();
  device.onSet = () => {
    // Taken out before the edit, or the write that the edit itself queues would set off another
    // edit.
    device.onSet = () => {};
    dictation.write("I like green tea.");
  };
  await dictation.saveAndContinue();
  expect(dictation.state.get()).toMatchObject({ index: 0, text: "I like green tea.", saving: false });
  // The overtaken save puts the older draft back and sends nothing. The draft queued by the edit
  // is written after it, which is what the reload finds.
  expect(device.records).toEqual([]);
  await settle();
  const afterReload = await open();
  afterReload.choose("sentence");
  await settle();
  expect(afterReload.state.get().text).toBe("I like green tea.");
  device.account = undefined;
  await dictation.saveAndContinue();
  expect(dictation.state.get().feedback).toBe("signIn");
});
