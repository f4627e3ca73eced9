/*
 * Holds the recognition schema to its limits and then checks what is built on it: which signals
 * count as grounded, how tools and instructions take over a recognition, and when a test server
 * adds one itself. Small builders return fragments that are spread over an empty but valid
 * recognition, so a case shows only what departs from it. The later tests pass their tools and
 * environment in as plain objects, and no test depends on another having run.
 */
import { expect, test } from "vitest";
import {
  groundedRecognitionObservations,
  type Recognition,
  type RecognitionSignal,
  recognitionEvidenceIssues,
  recognitionModelSchema,
} from "./recognition-contract";
import {
  inheritRealtimeRecognitionInstructions,
  inheritRealtimeRecognitionTools,
  RECOGNITION_PREAMBLE,
  recognitionRealtimeTools,
  recognitionTestEnabled,
} from "./recognition-tools";

/**
 * The order of these keys matters too: the last test compares them with the required list that the
 * schema yields.
 */
const nothing: Recognition = { intent: null, needsClarification: false, signals: [], profileFacts: [] };
const evidence = "please";

/**
 * The defaults raise no issue only while audio is available: a durable interest is allowed because
 * it is a self-reported like, but its one piece of evidence was heard.
 */
const signal = (fields: Partial<RecognitionSignal> = {}) =>
  ({
    kind: "interest",
    value: "like",
    topic: "tennis",
    basis: "self_report",
    evidence: [{ source: "audio", detail: "I love tennis" }],
    confidence: "high",
    scope: "durable",
    ...fields,
  }) as RecognitionSignal;

const volume = (operation: string, value: number | null) => ({
  intent: { id: "set_volume", parameters: { operation, value, target: "app_audio" }, evidence },
});
const rate = (value: number) => ({
  intent: { id: "set_speech_rate", parameters: { operation: "set", value, target: "future_speech" }, evidence },
});
const content = (fields: object) => ({
  intent: {
    id: "request_content",
    parameters: { query: "trains", mode: "mixed", unseenOnly: false, subjects: [], excludedSubjects: [], ...fields },
    evidence,
  },
});
const help = (words: string) => ({ intent: { id: "language_help", parameters: { quote: "how" }, evidence: words } });

// Bounds are tried from both sides: 100 is still a volume and 100.5 is not, while a speed must be
// above 0. Texts are trimmed before they are measured, so 502 characters with a blank at either
// end count as 500 and pass, and three blanks count as 0 and fail.
test.each([
  ["nothing to do", {}, true],
  ["a key too many", { mood: "good" }, false],
  ["a key too few", { profileFacts: undefined }, false],
  ["ten signals", { signals: Array(10).fill(signal()) }, true],
  ["eleven signals", { signals: Array(11).fill(signal()) }, false],
  ["a signal without evidence", { signals: [signal({ evidence: [] })] }, false],
  ["the loudest volume", volume("set", 100), true],
  ["a volume beyond it", volume("set", 100.5), false],
  ["no speed at all", rate(0), false],
  ["a very slow speed", rate(0.01), true],
  ["four subjects", content({ subjects: ["a", "b", "c", "d"] }), true],
  ["five subjects", content({ subjects: ["a", "b", "c", "d", "e"] }), false],
  ["a subject of 61 letters", content({ subjects: ["a".repeat(61)] }), false],
  ["an unknown practice", content({ mode: "karaoke" }), false],
  ["an intent without its evidence", help("   "), false],
  ["501 letters of evidence", help("a".repeat(501)), false],
  ["500 letters between blanks", help(` ${"a".repeat(500)} `), true],
])("%s", (_name, fields, valid) => {
  expect(recognitionModelSchema.safeParse({ ...nothing, ...fields }).success).toBe(valid);
});

test("a validated recognition holds trimmed texts", () => {
  expect(recognitionModelSchema.parse({ ...nothing, ...help(" how do I say it ") }).intent?.evidence).toBe(
    "how do I say it",
  );
});

test("a change without its value can't be carried out, and lasting interests need the learner's own word", () => {
  const guessed = signal({ basis: "inferred" });
  // The schema lets a null value through with "set"; the evidence check is what catches it.
  const asked = recognitionModelSchema.parse({ ...nothing, ...volume("set", null), signals: [signal(), guessed] });
  expect(recognitionEvidenceIssues(asked, "", true)).toEqual(["指定数值缺失", "长期兴趣必须明确自述"]);
  const grounded = groundedRecognitionObservations(asked, "", true);
  expect(grounded.signals).toEqual([signal()]);
  expect(recognitionEvidenceIssues(grounded, "", true)).toEqual(["指定数值缺失"]);
  // Audio counts as unavailable unless the third argument says otherwise, so here even the
  // self-reported signal goes.
  expect(groundedRecognitionObservations(asked, "").signals).toEqual([]);
  // Identity, not equality: with nothing to drop, the same object comes back.
  expect(groundedRecognitionObservations(grounded, "", true)).toBe(grounded);
  const louder = recognitionModelSchema.parse({ ...nothing, ...volume("increase", null) });
  expect(recognitionEvidenceIssues(louder, "")).toEqual([]);
});

const tool = (name: string, fields: string[], required = fields) => ({
  type: "function" as const,
  name,
  parameters: { type: "object", properties: Object.fromEntries(fields.map((field) => [field, { field }])), required },
});

test("the app's tools take over the recognition of the session's", () => {
  const session = [tool("set_reading_extensions", ["recognition", "flow"])];
  const offered = [
    tool("set_reading_extensions", ["extensions", "expressionHelp"], ["extensions"]),
    tool("set_free_chat_review", ["action"]),
    tool("find_free_chat_cards", ["query"]),
    tool("repair_learner_caption", ["latestLearnerText"]),
  ];
  const required = (tools: typeof offered) => tools.map(({ parameters }) => parameters.required);
  const inherited = inheritRealtimeRecognitionTools(offered, session) as typeof offered;
  // The session has no review tool, so that one borrows from the reading tool; the last two have
  // no namesake there and stay as they were. Only recognition is taken over, not flow.
  expect(required(inherited)).toEqual([
    ["extensions", "recognition", "expressionHelp"],
    ["action", "recognition"],
    ["query"],
    ["latestLearnerText"],
  ]);
  expect(inheritRealtimeRecognitionTools(offered, [])).toEqual(offered);
  // A tool with recognition and flow but no extensions keeps expressionHelp optional, and the
  // recognition added a second time is listed once.
  const unified = tool("set_reading_extensions", ["recognition", "flow", "expressionHelp"], ["recognition", "flow"]);
  expect(required(inheritRealtimeRecognitionTools([unified], session) as typeof offered)).toEqual([
    ["recognition", "flow"],
  ]);
  const instructions = inheritRealtimeRecognitionInstructions("Listen.", session);
  expect(instructions).toBe(`${RECOGNITION_PREAMBLE}Listen.`);
  // Instructions that already start with the preamble are left alone, so repeated calls don't
  // stack it.
  expect(inheritRealtimeRecognitionInstructions(instructions, session)).toBe(instructions);
  expect(inheritRealtimeRecognitionInstructions("Listen.", [])).toBe("Listen.");
});

test("only a developer's own test server adds the recognition itself", () => {
  const server = {
    NODE_ENV: "development",
    QUORVEL_MIN_V1_TEST_SERVER: "1",
    QUORVEL_MIN_V1_ORIGINAL_FLOW: "1",
    DATABASE_URL: "postgres://127.0.0.1/min_v1_trial",
  };
  expect(recognitionTestEnabled(server)).toBe(true);
  // Each entry spoils one setting of a valid environment; "?" doesn't parse as a URL and must give
  // false, not throw.
  for (const wrong of [
    { NODE_ENV: "production" },
    { DATABASE_URL: "postgres://db/min_v1_trial" },
    { DATABASE_URL: "?" },
  ])
    expect(recognitionTestEnabled({ ...server, ...wrong })).toBe(false);
  const [reading] = recognitionRealtimeTools(
    [tool("set_reading_extensions", ["extensions"])],
    RECOGNITION_PREAMBLE,
    true,
  );
  expect(reading?.parameters).toMatchObject({
    properties: { recognition: { required: Object.keys(nothing) }, flow: { enum: ["continuing", "needs_topic"] } },
    required: ["extensions", "recognition", "flow"],
  });
});
