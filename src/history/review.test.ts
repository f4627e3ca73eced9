/*
 * Checks the review helpers on plain values, then drives a ConversationReview against a simulated
 * network. The stream's events come from a shared variable that each test fills before it opens a
 * review, and the recorded requests show whether the network was asked at all. Signing up once
 * comes before everything, and the network is set anew before each test.
 */
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import { network, requests } from "../../backend/test-device";
import { signUp } from "../api/sign-up.fixture";
import { ConversationReview } from "./conversation-review";
import { reviewDiffSegments, shouldHighlightReviewDiff } from "./review-difference";
import {
  focusPreview,
  type InDepthReview,
  partialReviewPreview,
  quickReviewFallback,
  spokenCount,
} from "./review-results";

// Square brackets mark changed words. Highlighting needs some words changed, but not all, and at
// most the larger of 2 and four tenths rounded up. With six words the limit is 3: "He doesn't like
// it at all" has 3 changed and passes, "He doesn't really like at all" has 4 and fails. "Hi."
// fails because its only word changed.
test.for<[said: string, better: string, marked: string, highlighted: boolean]>([
  ["I goed to school yesterday.", "I went to school yesterday.", "I [went] to school yesterday.", true],
  ["to go", "go to", "go [to]", true],
  ["Hello.", "Hi.", "[Hi.]", false],
  ["the cat", "The cat!", "The cat!", false],
  ["Yes - sure", "Yes — sure", "Yes — sure", false],
  ["He don't like it", "He doesn't like it at all", "He [doesn't] like it [at] [all]", true],
  ["He don't like it", "He doesn't really like at all", "He [doesn't] [really] like [at] [all]", false],
  ["", "One two three", "[One] [two] [three]", false],
  ["a  b", "a \n b", "a \n b", false],
])("%j beside %j", ([said, better, marked, highlighted]) => {
  const segments = reviewDiffSegments(said, better);
  // Joining the pieces also proves that white space survives exactly, as in the row with a line
  // break.
  expect(segments.map(({ text, changed }) => (changed ? `[${text}]` : text)).join("")).toBe(marked);
  expect(shouldHighlightReviewDiff(segments)).toBe(highlighted);
});

test("what can be read of a review that is being written", () => {
  // Covers pieces that must drop out without spoiling the rest: a number among the strengths, a
  // focus without a tip, a sentence that is no object. The second sentence has no natural wording,
  // so its corrected one is read.
  const sentences = [{ natural: "So do I." }, { corrected: "Me too." }, "?"];
  const review = { summary: " Well done. ", strengths: ["Clear", 3], focus: [{ tip: "Use the past." }, {}], sentences };
  expect(partialReviewPreview(false, review)).toBe("Well done.\n\nClear\n\nUse the past.\n\nSo do I.\n\nMe too.");
  expect(partialReviewPreview(true, { highlights: [{ better: " " }], spoken: "Good." })).toBe("Good.");
  expect(partialReviewPreview(true, "later")).toBe("");
});

test("the figures and the first lines of an in-depth review", () => {
  const sentence = { index: 1, ok: true, said: "", corrected: "", natural: "", notes: [] };
  const review: InDepthReview = {
    summary: "",
    strengths: [],
    focus: [{ pattern: "The past", tip: "" }],
    sentences: [{ ...sentence, notes: [{ explain: "", wrong: "go", right: "went" }] }, sentence],
  };
  // The focus is doubled on purpose: "The past" must come out once.
  expect(focusPreview({ ...review, focus: [...review.focus, ...review.focus] })).toEqual(["The past", "go → went"]);
  // No sentence is marked as spoken, so the count falls back to the two sentences.
  expect(spokenCount(review)).toBe("2 responses");
  expect(spokenCount({ ...review, classSummary: { spokenTurns: 1 } })).toBe("Spoke 1 time");
  expect(quickReviewFallback({ highlights: [], spoken: " " })).toMatch(/no expression suggestions/);
});

const brief = { highlights: [{ said: "I goed.", better: "I went." }], spoken: "" };
/**
 * Read when a request is answered, not when the network is set up, so a test can change it between
 * a failure and the retry.
 */
let lines: object[] = [];
beforeAll(async () => {
  await signUp();
});
beforeEach(() => {
  // Emptied in place, because the array is shared with the module that records into it.
  requests.length = 0;
  network.answer = ({ url }) => {
    if (!url.endsWith("review-stream")) return Response.json({ saved: { brief } });
    return new Response(lines.map((line) => `${JSON.stringify(line)}\n`).join(""));
  };
});

/**
 * Also waits for a first request. Without that, it could return before loading had begun and the
 * test would look at the untouched state.
 */
const settled = (review: ConversationReview) =>
  vi.waitFor(() => expect(review.state.get().loading || requests.length === 0).toBe(false));

test("after a conversation the quick review is written at once; in the history a kept one shows without asking", async () => {
  const review = new ConversationReview();
  lines = [
    { type: "partial", data: { spoken: "Well" } },
    { type: "done", data: { brief } },
  ];
  // The second opening below is historical: the kept review comes from the plain JSON answer, and
  // choosing the quick review afterwards must send no request.
  review.open("talk", false);
  await settled(review);
  expect(review.state.get()).toMatchObject({ mode: "corrections", results: { brief }, preview: "Well", error: "" });
  review.open("talk", true);
  await vi.waitFor(() => expect(review.state.get().results.brief).toEqual(brief));
  requests.length = 0;
  await review.load(true);
  expect([review.state.get().mode, requests.length]).toEqual(["corrections", 0]);
});

// Three ways to fail: the stream stops without a closing event, it carries its own error text, or
// it holds an event of unknown type, which is reported as a connection failure.
test.for<[name: string, lines: object[], error: string]>([
  ["breaks off", [{ type: "partial", data: {} }], "The review stream ended before it was complete."],
  ["reports a failure", [{ type: "error", error: "Too busy." }], "Too busy."],
  ["says something unknown", [{ type: "what" }], "Can't connect. Check your network and try again."],
])("a review that %s can be tried again, and one that was left shows nothing", async ([, events, error]) => {
  const review = new ConversationReview();
  lines = events;
  review.open("talk", false);
  await settled(review);
  expect(review.state.get().error).toBe(error);
  lines = [{ type: "done", data: { nothingNew: true } }];
  // Not awaited yet, so that close comes while the retry is under way. Its late answer must then
  // leave the results empty.
  const late = review.retry();
  review.close();
  await late;
  expect(review.state.get().results).toEqual({});
  // Without a conversation the error is there at once, so nothing is awaited.
  review.open(undefined, false);
  expect(review.state.get().error).toBe("There's nothing to review in this conversation yet.");
});
