/*
 * Runs the parsers of learning data against good, damaged and random values. The good samples
 * build on one another and feed a table of parsers, each of which must return its sample unchanged
 * and survive thousands of bad values. Single cases then pin down the limits, each changing little
 * in a good sample so that the outcome points to one rule. The last tests cover results that are
 * more than accepted or refused: key order, merged interests, fallbacks and normal forms.
 */
import { expect, test } from "vitest";
import { expressionHelpDecision, parseExpressionGap, parseExpressionHelp } from "./expression-help";
import {
  distinctFreeChatInterestUpdates,
  parseFreeChatInterest,
  parseFreeChatInterestSettings,
  parseFreeChatInterestTag,
  parseFreeChatInterestUpdate,
} from "./interests";
import { parseProfileProposal, profileFactIdentity, profileLabel } from "./learner-profile";
import { nonsenseMaker } from "./nonsense.fixture";
import { parseOnboardingEvent } from "./onboarding-event";
import { parseFreeChatApplication, parseFreeChatLearningTarget } from "./review/learning-target";
import { parseFreeChatReviewAttempt } from "./review/practice-attempts";
import { parseFreeChatReviewPoint } from "./review/review-point";
import { freeChatReviewEvent } from "./review/review-state";

/**
 * The spaces around the label are deliberate: the sample has to come back equal, so the parser may
 * check for a blank label but not trim this one.
 */
const target = { key: "past_simple", label: " Past simple ", types: ["tense"] };
const application = { context: "at work", contrast: { requestId: "r1", reason: "home" } };
/**
 * This kind needs its quote; the same attempt with a null quote is refused below.
 */
const attempt = { kind: "needs_work", quote: "I go yesterday", requested: false, application };
const point = {
  sourceId: "s1",
  original: "I go yesterday",
  improved: "I went yesterday",
  explanation: "It is over.",
  kind: "correction",
  learning: target,
};
const gap = { basis: "explicit_help", quote: "how do I say", explanation: "a word", learning: target };
const help = { gap, key: "greet", status: "taught", example: "Nice to meet you.", followUp: null };
/**
 * The value is already in small letters with single spaces, the form the tag parser produces, so
 * it can come back equal.
 */
const like = {
  tag: { kind: "subject", value: "table tennis" },
  polarity: "like",
  scope: "long_term",
  certainty: "explicit",
};
const update = { ...like, quote: "I love it" };
/**
 * The milliseconds in capturedAt are required, and the spaces around the quote must survive
 * parsing.
 */
const source = {
  sessionId: "0f8fad5b-d9cb-469f-a165-70867728950e",
  requestId: "7c9e6679-7425-40de-944b-e07fc1f90ae7",
  position: 3,
  capturedAt: "2026-01-05T10:00:00.000Z",
  quote: " I love it ",
  contentHash: "a".repeat(64),
  ruleRevision: "b".repeat(16),
};
const interest = { version: 1, id: "c".repeat(16), ...like, source };
const fact = { dimension: "food", value: "noodles", scope: "durable", quote: "I eat noodles" };
/**
 * A null response is stated openly, because a proposal that lacks the key is refused.
 */
const proposal = { question: { dimension: "city", text: "Where do you live?" }, response: null, facts: [fact] };
const event = { action: "accept", requested: true, points: [point], attempt: null, practiceMode: null };

/**
 * Each row holds a name, a parser and a value it must accept; a new row gets the whole random test
 * with it.
 */
const PARSERS: [string, (value: unknown) => unknown, unknown][] = [
  ["learning target", parseFreeChatLearningTarget, target],
  ["application", parseFreeChatApplication, application],
  ["attempt", parseFreeChatReviewAttempt, attempt],
  ["review point", parseFreeChatReviewPoint, point],
  ["review event", freeChatReviewEvent, event],
  ["expression gap", parseExpressionGap, gap],
  ["expression help", parseExpressionHelp, help],
  ["interest tag", parseFreeChatInterestTag, like.tag],
  ["interest update", parseFreeChatInterestUpdate, update],
  ["interest updates", distinctFreeChatInterestUpdates, [update]],
  ["interest", parseFreeChatInterest, interest],
  ["interest settings", parseFreeChatInterestSettings, { enabled: true, revision: 0 }],
  ["profile proposal", parseProfileProposal, proposal],
  ["onboarding event", parseOnboardingEvent, { action: "invite", quote: "" }],
];

test.each(PARSERS)("the %s parser takes a good value, and never throws", (_name, parse, good) => {
  // Equality also shows that no field was lost or altered on the way.
  expect(parse(good)).toEqual(good);
  // The fixed seed and a fresh maker for each parser make a failure come back on the next run.
  const { nonsense, nearMiss } = nonsenseMaker(7);
  for (let round = 0; round < 2_000; round++) {
    // Every fourth round, 500 of the 2,000, uses pure nonsense. The rest damage the good value,
    // which gets further into a parser than nonsense would.
    const parsed = parse(round % 4 === 0 ? nonsense() : nearMiss(good));
    // What was accepted once is a good value.
    if (parsed !== undefined) expect(parse(parsed)).toEqual(parsed);
  }
});

// The limits are tried from both sides where it matters: 800 characters pass and 801 do not. The
// reason " abc " fails although it is five characters long, so the blanks around it don't count.
test.each([
  ["a key of three characters", parseFreeChatLearningTarget, { ...target, key: "a.b" }, true],
  ["a key with a capital", parseFreeChatLearningTarget, { ...target, key: "Past" }, false],
  ["a blank label", parseFreeChatLearningTarget, { ...target, label: "  " }, false],
  ["a repeated type", parseFreeChatLearningTarget, { ...target, types: ["tense", "tense"] }, false],
  ["a missing contrast", parseFreeChatApplication, { context: "at work" }, false],
  [
    "a reason of three characters",
    parseFreeChatApplication,
    { context: "a", contrast: { requestId: "r", reason: " abc " } },
    false,
  ],
  ["a point whose kind is null", parseFreeChatReviewPoint, { ...point, kind: null }, false],
  ["a point that teaches nothing", parseFreeChatReviewPoint, { ...point, learning: null }, true],
  ["the longest wording", parseFreeChatReviewPoint, { ...point, original: "x".repeat(800) }, true],
  ["a longer one", parseFreeChatReviewPoint, { ...point, original: "x".repeat(801) }, false],
  ["a counted try without its words", parseFreeChatReviewAttempt, { ...attempt, quote: null }, false],
  [
    "an unclear take without words",
    parseFreeChatReviewAttempt,
    { ...attempt, kind: "clarification", quote: null },
    true,
  ],
  [
    "more practice that nobody asked for",
    parseFreeChatReviewAttempt,
    { ...attempt, kind: "continue_requested" },
    false,
  ],
  [
    "a profile text with a space at its end",
    parseProfileProposal,
    { ...proposal, question: { dimension: "city", text: "Hi? " } },
    false,
  ],
  ["a proposal without a response", parseProfileProposal, { question: null, facts: [] }, false],
  ["two facts of one dimension", parseProfileProposal, { ...proposal, facts: [fact, fact] }, false],
  ["an interest with another key", parseFreeChatInterestUpdate, { ...update, note: "" }, false],
  ["a category in capitals", parseFreeChatInterestTag, { kind: "category", value: "MONEY_BASICS" }, false],
  ["any practice as an interest", parseFreeChatInterestTag, { kind: "practice", value: "any" }, false],
  ["a subject that begins with a digit", parseFreeChatInterestTag, { kind: "subject", value: "3d films" }, false],
  [
    "a time without milliseconds",
    parseFreeChatInterest,
    { ...interest, source: { ...source, capturedAt: "2026-01-05T10:00:00Z" } },
    false,
  ],
  ["an onboarding choice that is none", parseOnboardingEvent, { action: "accept", quote: "" }, false],
])("%s", (_case, parse, value, accepted) => {
  // Undefined is the sign of refusal. The cast gives the parsers, which return different types,
  // one signature to be called by.
  expect((parse as (value: unknown) => unknown)(value) !== undefined).toBe(accepted);
});

test("a review event keeps only what it may hold, in a fixed order", () => {
  const given = { attempt: null, points: [], extra: 1, requested: false, practiceMode: "repeat", action: "none" };
  // The text is compared because object equality would not notice a changed key order. "extra" is
  // gone, and the practice mode "repeat" has become null beside the action "none".
  expect(JSON.stringify(freeChatReviewEvent(given))).toBe(
    '{"action":"none","requested":false,"points":[],"practiceMode":null,"attempt":null}',
  );
  // A missing attempt stays missing and is not turned into null, so the two remain
  // distinguishable.
  expect(freeChatReviewEvent({ action: "none", requested: false, points: [] })).not.toHaveProperty("attempt");
});

test("interests of a turn: one of each thing, and none where the learner contradicts themselves", () => {
  // Builds updates that differ only in subject, polarity and quote, so that nothing else can
  // decide which of them stay.
  const about = (value: string, polarity = "like", quote = "I said so") => ({
    ...update,
    tag: { kind: "subject", value },
    polarity,
    quote,
  });
  // Outer blanks go, inner runs shrink to one space and capitals become small, which lets
  // differently typed subjects count as the same.
  expect(parseFreeChatInterestTag({ kind: "subject", value: "  Table   TENNIS " })).toEqual(like.tag);
  // "tea" and "Tea" are one subject with opposite polarities, so both are dropped and only the
  // dogs stay.
  expect(distinctFreeChatInterestUpdates([about("tea"), about("Tea", "dislike"), about("dogs")])).toEqual([
    about("dogs"),
  ]);
  // A repeated interest with the same polarity is kept once, with the quote of its first mention.
  expect(distinctFreeChatInterestUpdates([about("tea"), about("tea", "like", "again")])).toEqual([about("tea")]);
  // The scope "today" on one update empties the whole list, even though the one about tea is good
  // by itself.
  expect(distinctFreeChatInterestUpdates([about("tea"), { ...about("dogs"), scope: "today" }])).toEqual([]);
});

test("an expression help falls back to none, and loses only a bad gap", () => {
  // A blank key doesn't give undefined as in the other parsers but a complete help with the status
  // "none", so callers always have an object to read.
  expect(parseExpressionHelp({ ...help, key: "  " })).toEqual({
    key: "",
    status: "none",
    example: null,
    followUp: null,
  });
  // A bad gap costs only the gap; the key is absent, not present and undefined.
  expect(parseExpressionHelp({ ...help, gap: { ...gap, learning: null } })).not.toHaveProperty("gap");
  // The decision trims the key, so " greet " and "greet" name the same expression.
  expect(expressionHelpDecision(undefined, { ...help, key: " greet " }, "hello").key).toBe("greet");
});

test("one fact, however it is written", () => {
  const identity = (value: string) => profileFactIdentity({ dimension: "city", value });
  // Full-width letters, capitals and outer spaces make no difference to the identity, so the same
  // city is not taken for two facts.
  expect(identity("  ＴＯＫＹＯ ")).toBe(identity("Tokyo"));
  expect(profileLabel("plan", "zh")).toBe("近况与计划");
  // The label needs the bare code "zh"; a tag with a region gets the English words.
  expect(profileLabel("plan", "zh-CN")).toBe("Plans and recent events");
});
