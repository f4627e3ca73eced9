/*
 * Checks how a recognition, meaning what the model heard the learner want and say, is turned into
 * app actions: review decisions, card searches, card openings and facts to remember. The helpers
 * build a recognition and a review context with harmless defaults, and each test overrides just
 * the parts it is about. Many cases also pass arguments proposed by the model that disagree with
 * the recognition, to show which of the two wins.
 */
import { expect, test } from "vitest";
import type { FreeChatCard } from "../../../learning/cards/practice-modes";
import { emptyReviewPractice } from "../../../learning/review/practice-attempts";
import type { FreeChatReviewContext } from "../../../learning/review/review-records";
import {
  nativeRecognitionCardQuery,
  nativeRecognitionOpening,
  nativeRecognitionReview,
  profileFactRejectionDiagnostics,
  recognitionMemoryFields,
  resolveCardOpening,
} from "./recognition-actions";
import type { Recognition, RecognitionIntent, RecognitionProfileFact, RecognitionSignal } from "./recognition-contract";

/**
 * Without an id there is no intent, which stands for plain talk. The cast lets a test give only
 * the parameters that its case reads.
 */
function heard(id?: string, parameters: object = {}, rest: Partial<Recognition> = {}): Recognition {
  const intent = id ? ({ id, parameters, evidence: "please" } as RecognitionIntent) : null;
  return { intent, needsClarification: false, signals: [], profileFacts: [], ...rest };
}

/**
 * One point, u_1, is in hand at index 0, with its progress at the same index. The rest argument
 * can add a history, which decides whether the model's own points are kept.
 */
function review(status: string, practice = {}, rest = {}): FreeChatReviewContext {
  const points = [{ sourceId: "u_1", original: "I go", improved: "I went", explanation: "" }];
  const progress = [{ ...emptyReviewPractice(), ...practice }];
  return { status, index: 0, points, progress, promptMode: "repeat", ...rest } as FreeChatReviewContext;
}

const attempt = (kind: string) => ({ kind, quote: "I went", requested: false, application: null });
const none = { action: "none", requested: false };
/**
 * What an acceptance puts over the model's own fields as long as the review has no history.
 */
const nothingChosen = { points: [], attempt: null, practiceMode: null };

// The last column holds the expected action and whether the learner requested it; null means that
// no review event results. The outcome depends on intent and status together: accepting counts
// only while an offer is open, and a review can't be requested inside a practice. In the row for
// another point, u_2 is not the source of the point in hand, so the try is not assessed.
test.each([
  ["an unclear wish decides nothing", heard("request_review", {}, { needsClarification: true }), "chat", none, null],
  ["a review is asked for", heard("request_review", { source: null }), "chat", none, ["accept", true]],
  ["but not within one", heard("request_review", { source: null }), "practice", none, null],
  ["an offer is accepted", heard("accept_invitation"), "offered", none, ["accept", false]],
  ["or there was none", heard("accept_invitation"), "chat", none, null],
  ["it is put off", heard("skip_invitation"), "offered", none, ["decline", true]],
  ["the learner stops", heard("decline_review", { action: "finish" }), "practice", none, ["finish", true]],
  ["plain talk", heard(), "chat", none, ["none", false]],
  ["an offer of the model's own", heard(), "chat", { action: "offer" }, null],
  ["another wish while practising", heard("open_content", { title: "x" }), "practice", none, null],
  ["a try at another point", heard("practice_review", { source: "u_2" }), "practice", none, null],
])("%s", (_name, recognition, status, args, decision) => {
  const event = nativeRecognitionReview(recognition, args, review(status), false);
  expect(event && [event.action, event.requested]).toEqual(decision);
});

test("the model's own points stay only once the whole history is at hand", () => {
  const chosen = { action: "accept", points: ["R1"], attempt: null, practiceMode: null };
  const asked = heard("request_review", { source: "u_1" });
  const decide = (context: FreeChatReviewContext, focus = false) =>
    nativeRecognitionReview(asked, chosen, context, focus);
  // Without a history the model's R1 is emptied out. Any history object, even an empty one, lets
  // the model's fields through. With focus enabled those fields are left out altogether, and the
  // source named in the intent becomes the focus.
  expect(decide(review("chat"))).toEqual({ action: "accept", requested: true, ...nothingChosen });
  expect(decide(review("chat", {}, { history: {} }))).toEqual({ ...chosen, requested: true });
  expect(decide(review("chat"), true)).toEqual({ action: "accept", requested: true, focus: "u_1" });
});

// A supported success stays on the point only in repeat mode, when it is the first such success
// and more than one try is left. The second row meets all of this and gives none; the third has
// too few tries left and the fourth has an earlier supported success, so both move on.
test.each([
  ["said alone", attempt("independent_success"), {}, "next"],
  ["said after the coach for the first time", attempt("supported_success"), {}, "none"],
  ["with one try left", attempt("supported_success"), { attempts: 2 }, "next"],
  ["said after the coach again", attempt("supported_success"), { attempts: 1, supported: 1 }, "next"],
  ["still wrong", attempt("needs_work"), {}, "none"],
  ["not assessed", null, {}, undefined],
])("a try that was %s", (_name, tried, practice, action) => {
  // The model says next for every assessed try, so a result of none shows that the kind of attempt
  // decides and not the model's action.
  const args = { action: tried ? "next" : "none", attempt: tried, points: ["x"] };
  const recognition = heard("practice_review", { quote: "I went", source: "u_1" });
  const event = nativeRecognitionReview(recognition, args, review("practice", practice), false);
  expect(event?.action).toBe(action);
  if (event) expect(event).toMatchObject({ requested: false, points: [], attempt: tried });
});

// A missing attempt is normally refused with null. It passes here because the model's action is
// none and the practice, with its tries used up, requires a choice.
test("without tries left the learner chooses, and nothing needs an assessment", () => {
  const event = nativeRecognitionReview(heard(), { action: "none" }, review("practice", { attempts: 3 }), false);
  expect(event).toEqual({ action: "none", requested: false, points: [] });
});

test("a search follows from what the learner asks for", () => {
  const asked = {
    query: "trains",
    mode: "single_mixed_exercise",
    subjects: [],
    excludedSubjects: [],
    unseenOnly: true,
  };
  expect(nativeRecognitionCardQuery(heard("request_content", asked))).toEqual({
    ...asked,
    mode: "mixed",
    requested: true,
  });
  // Opening by title becomes a search for that title in any mode. Seen cards are included, since
  // the learner may name one they know.
  expect(nativeRecognitionCardQuery(heard("open_content", { title: "A trip" }))).toMatchObject({
    query: "A trip",
    mode: "any",
    unseenOnly: false,
  });
  expect(nativeRecognitionCardQuery(heard())).toBeNull();
});

test("a card opens only when its title names it and no other", () => {
  const card = (id: string, title: string) => ({ id, title, kind: "topic", description: "" }) as FreeChatCard;
  const cards = [card("topic:1", "A train trip"), card("topic:2", "At the Café")];
  const open = (cardId: string, title: string, list = cards) => resolveCardOpening({ cardId, title }, list);
  // The handle c2 counts from one and so means the second card. The result carries the card's own
  // id and title, not the spelling that was passed in.
  expect(open("c2", " at  the CAFÉ ")).toEqual({ cardId: "topic:2", title: "At the Café" });
  expect(open("topic:1", "A train trip")).toEqual({ cardId: "topic:1", title: "A train trip" });
  // The title fits topic:2 each time, so it is the id that fails: C1 is the train card, and C3
  // lies past the end of the list. A fitting title alone opens nothing.
  for (const id of ["C0", "C02", "C3", "C1", "topic:9"]) expect(open(id, "At the Café")).toBeUndefined();
  // The third title differs only in case, so two cards now share it and even a clear handle is
  // refused.
  const twice = [...cards, card("topic:3", "At the café")];
  expect(open("C2", "At the Café", twice)).toBeUndefined();
  const status = (title: string, list = cards) =>
    nativeRecognitionOpening(heard("open_content", { title }), list).status;
  // Whole titles are compared, so Trains doesn't find the train trip.
  expect([status("a train trip"), status("Trains"), status("At the Café", twice)]).toEqual([
    "ready",
    "not_found",
    "ambiguous",
  ]);
});

test("the turn teaches what the learner said without contradiction", () => {
  const fact = (field: string, value: string): RecognitionProfileFact => ({
    field,
    value,
    scope: null,
    operation: "provide",
    evidence: `It's ${value}`,
  });
  const interest = (value: string, topic: string, source = "text") =>
    ({
      kind: "interest",
      value,
      topic,
      basis: "self_report",
      evidence: [{ source, detail: `I ${value} ${topic}` }],
      confidence: "high",
      scope: "durable",
    }) as RecognitionSignal;
  // Both cities drop out because they contradict each other, while the repeated cat is kept once.
  // The field x is no profile dimension. Of the interests, rain is both liked and disliked, jazz
  // has no evidence from text, and the topic x is shorter than two characters, which leaves
  // tennis.
  const recognition = heard(undefined, undefined, {
    profileFacts: [
      fact("city", "Oslo"),
      fact("city", "Bergen"),
      fact("pet", "a cat"),
      fact("pet", "a cat"),
      fact("x", "y"),
    ],
    signals: [
      interest("like", "tennis"),
      interest("like", "rain"),
      interest("dislike", "rain"),
      interest("like", "jazz", "audio"),
      interest("like", "x"),
    ],
  });
  const question = { dimension: "food", text: "What do you like to eat?" };
  // Only the question is taken from the model's proposal; its response and facts are ignored. A
  // fact heard without a scope is stored as dated.
  const { profile, interestUpdates } = recognitionMemoryFields(recognition, { question, response: "x", facts: ["x"] });
  const facts = [{ dimension: "pet", value: "a cat", scope: "dated", quote: "It's a cat" }];
  expect(profile).toEqual({ question, response: null, facts });
  expect(interestUpdates).toEqual([
    {
      tag: { kind: "subject", value: "tennis" },
      polarity: "like",
      scope: "long_term",
      certainty: "explicit",
      quote: "I like tennis",
    },
  ]);
  // A question about an unknown dimension is dropped, but the facts stay, as they come from the
  // recognition.
  const unknown = recognitionMemoryFields(recognition, { question: { dimension: "salary", text: "How much?" } });
  expect(unknown.profile).toEqual({ question: null, response: null, facts });
});

test("a refused profile field is named once", () => {
  const refused = (field: object) => ({ ...field, reason: "value_not_verbatim" });
  // The null entry and the list that is a plain string are skipped without an error. The pet has
  // another reason, and city appears once under field and once under dimension, which gives a
  // single entry.
  const lists = [
    [refused({ field: "city" }), { field: "pet", reason: "other" }, null],
    "x",
    [refused({ dimension: "city" })],
  ];
  expect(profileFactRejectionDiagnostics(...lists)).toEqual([{ field: "city", reason: "value_not_verbatim" }]);
});
