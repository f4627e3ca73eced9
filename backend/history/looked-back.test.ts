/*
 * Plays whole talks against one backend whose model server is a fake, then asks for their reviews
 * over the same streaming route that the app uses. The tests share `mistakes` and `lookBack`,
 * which the fake reads only when it is asked, so a test can set them after the talk has begun.
 * `server.asked` logs the requests, and its length shows whether a look back was reused or begun
 * anew. Where timing matters, a look or a search is held open by hand while fake timers run.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import type { LookBack } from "../mind/look-back";
import { thinkingBackend } from "../mind/thinking-backend.fixture";

const { server, backend } = await thinkingBackend();

/**
 * `said` is sought word for word in the learner's message, so it has to match what the test says,
 * full stop included.
 */
type Found = [said: string, better: string, lesson: string, kind: string];
let mistakes: Found[];
let lookBack: JsonRecord;
const looks = () => server.asked.filter(({ form }) => form === "look_back");

// The backend outlives each test, so the log and the canned answers start afresh here.
beforeEach(() => {
  server.asked.length = 0;
  mistakes = [];
  lookBack = { well: "You told me about “the night train”.", foreign: [] };
  server.answers = ({ form, said }) => {
    if (form === "look_back") return lookBack;
    if (form !== "mistakes") return { wish: "none", words: "I see." };
    const messages: { message: number; said: string }[] = JSON.parse(said[0]?.content ?? "[]");
    const found = messages.flatMap(({ message, said: words }) =>
      mistakes
        .filter(([wrong]) => words.includes(wrong))
        .map(([wrong, better, lesson, kind]) => ({ message, said: wrong, better, why: "So.", lesson, kind })),
    );
    return { mistakes: found };
  };
});

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Looks back until the function is called that each look leaves here, with what went well. */
function slowLooks() {
  // Holds one function for each look begun, so its length counts the looks. None of them ends
  // until a test calls its function.
  const ends: ((well: string) => void)[] = [];
  vi.spyOn(backend.mind, "lookBack").mockImplementation(
    () => new Promise<LookBack>((resolve) => ends.push((well) => resolve({ well, foreign: [] }))),
  );
  // The array is still empty here and fills as looks begin, so tests wait for its length before
  // they use an entry.
  return ends;
}

async function talkOf(...words: string[]) {
  const { say, ask, request, state } = await chattingLearner(backend);
  for (const said of words) await say(said);
  // Reads the stream to its end before parsing, one event to a line, so this resolves only when
  // the review is over.
  const events = async (brief: boolean) => {
    const response = await request("review-stream", { sessionId: state.sessionId, brief });
    return (await response.text())
      .trim()
      .split("\n")
      .map((line) => JSON.parse(line));
  };
  return {
    say,
    async review(brief: boolean) {
      // The last event is the finished review or an error. An error is returned rather than
      // thrown, so that a test can match its text.
      const { data, error } = (await events(brief)).at(-1);
      return error ?? data.brief ?? data.review;
    },
    events,
    kept: () => ask(`conversations/${state.sessionId}`),
  };
}

test("a review says what went well, and a sentence in another language gets its English one there", async () => {
  lookBack = {
    ...lookBack,
    foreign: [{ said: "¿qué significa? No sé.", english: "What does it mean? I don't know." }],
  };
  const { review, say } = await talkOf("I took the night train.", "¿Qué significa? No sé. Thank you.");
  expect((await review(true)).spoken).toBe("You told me about “the night train”.");
  const { summary, focus, sentences } = await review(false);
  expect([summary, focus]).toEqual(["You told me about “the night train”.", []]);
  const listed = sentences.map(({ ok, corrected, natural }: Record<string, unknown>) => [ok, corrected, natural]);
  expect(listed).toEqual([
    [true, "I took the night train.", "I took the night train."],
    [false, "¿Qué significa?", "What does it mean?"],
    [false, "No sé.", "I don't know."],
    [true, "Thank you.", "Thank you."],
  ]);
  // The quick review kept its look back for two learner messages, and the in-depth one found it
  // there. A third message changes that count, so the next review has to look again.
  expect(looks()).toHaveLength(1);
  await say("It was late.");
  await review(false);
  expect(looks()).toHaveLength(2);
});

test("an in-depth review shows its corrections while the model still looks back, and then what people would rather say", async () => {
  mistakes = [["She have a dog.", "She has a dog.", "third_person", "correction"]];
  lookBack = {
    ...lookBack,
    natural: [
      { said: "I was in the cinema with my friends yesterday.", english: "I went to the cinema with friends." },
      { said: "I am tired.", english: "I'm tired." },
    ],
    words: [
      { word: "see", meaning: "to understand", example: "I see what you mean.", said: "I see." },
      { word: "made up", meaning: "not real", example: "It's made up.", said: "Nobody said this." },
    ],
  };
  const { events } = await talkOf("I was in the cinema with my friends yesterday.", "She have a dog.", "I am tired.");
  const [early, ...later] = await events(false);
  expect(early).toMatchObject({ type: "partial", data: { sentences: [{ corrected: "She has a dog." }] } });
  // The early part carries only focus and the corrected sentences. A summary at this point would
  // mean that it had waited for the look back.
  expect(early.data.summary).toBeUndefined();
  expect(early.data.focus).toHaveLength(1);
  const { sentences, learned } = later.at(-1).data.review;
  expect(sentences.map(({ natural }: { natural: string }) => natural)).toEqual([
    "I went to the cinema with friends.",
    "She has a dog.",
    "I am tired.",
  ]);
  expect(learned).toMatchObject([{ kind: "word", text: "see", evidence: "I see." }]);
});

test("a review that the model can't write comes all the same", async () => {
  lookBack = { status: 500 };
  const { review } = await talkOf("I took the night train.");
  // Without a look back the closing words come from `nextStep`: five words are long enough, but
  // they give no reason.
  expect((await review(true)).spoken).toBe("Next time, try to add a reason or an example.");
  expect((await review(false)).summary).toBe("You said 1 sentence, and I have no suggestions.");
});

test("a quick review begins with what matters most, and then needs no praise", async () => {
  mistakes = [
    ["I am agree.", "I agree.", "missing_verb", "minor_polish"],
    ["She have a dog.", "She has a dog.", "third_person", "correction"],
    ["I goed home.", "I went home.", "past_simple", "correction"],
    ["I eated soup.", "I ate soup.", "past_simple", "correction"],
    ["I want a cuchara.", "I want a spoon.", "missing_word", "expression_gap"],
  ];
  const { review } = await talkOf(...mistakes.map(([said]) => said));
  // The missing word ranks first. Among the plain corrections the past tense goes ahead, being
  // needed twice against once for "She have", which comes fourth and is cut.
  expect((await review(true)).highlights.map(({ better }: { better: string }) => better)).toEqual([
    "I want a spoon.",
    "I went home.",
    "I ate soup.",
  ]);
  expect(looks()).toHaveLength(0);
});

test("a look back that takes longer than the app waits goes on: who opens the review meanwhile waits for it, and later ones have it", async () => {
  const { review, kept } = await talkOf("I took the night train.");
  const ends = slowLooks();
  // Only these two are faked, so `performance.now` keeps real time and the patience worked out in
  // the route stays near its full 110 seconds.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const first = review(false);
  await vi.waitFor(() => expect(ends).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(60_000);
  const second = review(false);
  // The first review has now waited 119 seconds, past its 110, and falls back to counting
  // sentences. The second has waited only 59 and still hangs on the same look.
  await vi.advanceTimersByTimeAsync(59_000);
  expect((await first).summary).toBe("You said 1 sentence, and I have no suggestions.");
  expect((await kept()).saved).toEqual({});
  ends[0]?.("You took the train.");
  expect((await second).summary).toBe("You took the train.");
  expect((await review(true)).spoken).toBe("You took the train.");
  expect(ends).toHaveLength(1);
});

test("a search for mistakes that takes longer than the app waits goes on, too: a review tells what is known, and isn't kept", async () => {
  const { answers } = server;
  // The search fails while the learner talks, so the mistake isn't known yet when the reviews
  // begin.
  server.answers = (asked) => (asked.form === "mistakes" ? { status: 401 } : answers(asked));
  const { review, kept } = await talkOf("I goed home.");
  mistakes = [["I goed home.", "I went home.", "past_simple", "correction"]];
  server.answers = answers;
  const wake = server.holdBack("mistakes");
  server.asked.length = 0;
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const [first, quick] = [review(false), review(true)];
  // One request for two reviews: they share the search under way.
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  await vi.advanceTimersByTimeAsync(119_000);
  // A quick review with nothing to show fails openly, while the in-depth one says that it can't
  // judge every sentence.
  expect(await quick).toMatch(/took too long/);
  expect((await first).focus).toMatchObject([{ pattern: "I can't judge every sentence." }]);
  expect((await kept()).saved).toEqual({});
  vi.useRealTimers();
  wake();
  expect((await review(false)).sentences).toMatchObject([{ corrected: "I went home." }]);
  expect((await kept()).saved).toMatchObject({ review: {} });
});

test("a talk that has gone on isn't told as it was, even if that look back comes last", async () => {
  const { review, say } = await talkOf("I took the night train.");
  const ends = slowLooks();
  const first = review(false);
  await vi.waitFor(() => expect(ends).toHaveLength(1));
  await say("Then I lost my bag.");
  const second = review(false);
  await vi.waitFor(() => expect(ends).toHaveLength(2));
  ends[1]?.("You told me of your bag.");
  expect((await second).summary).toBe("You told me of your bag.");
  // This look covers one message and the kept one covers two, so `keep` turns it away. The last
  // review then reads the newer one without a third look.
  ends[0]?.("You took the train.");
  await first;
  expect((await review(false)).summary).toBe("You told me of your bag.");
  expect(ends).toHaveLength(2);
});

test("a look back that has to make room for an answer begins again", async () => {
  const { review, say } = await talkOf("I took the night train.");
  const finish = server.holdBack("look_back");
  const told = review(false);
  await vi.waitFor(() => expect(looks()).toHaveLength(1));
  // The answer arrives although the look back is still held, so the learner doesn't wait for a
  // review.
  expect(await say("Are you there?")).toBe("I see.");
  finish();
  expect((await told).summary).toBe(lookBack.well);
});
