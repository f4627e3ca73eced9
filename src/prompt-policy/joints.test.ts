// Readers put these texts together without separators of their own.
import { describe, expect, test } from "vitest";
import { type PromptName, promptTemplate, promptText } from "./prompt-text";
import { RECOGNITION_DEFINITIONS } from "./recognition-definitions";

/**
 * Puts parts together with nothing between them. A string is a prompt name and gives its text; an
 * object gives its `json` written out, so `{ json: { selected: [] } }` adds `{"selected":[]}`.
 */
const join = (...parts: (PromptName | { json: unknown })[]) =>
  parts.map((part) => (typeof part === "string" ? promptText(part) : JSON.stringify(part.json))).join("");

// Each row holds a form, its pattern and the texts that must have it. Since texts are joined bare,
// the blank or break at a joint has to come from one side: from both it would double, from neither
// the words would run together. The `\S` or `[^\n]` beside the whitespace fixes its amount, so a
// third line break fails as well. A text such as `recentDialogue` stands in two rows because both
// of its ends matter.
test.each<[string, RegExp, PromptName[]]>([
  [
    "opens with a blank line",
    /^\n\n\S/,
    [
      "recentDialogue",
      "searchAgain",
      "chooseCards",
      "toolForEachDecision",
      "searchOrReport",
      "writeDownWords",
      "shortReply",
      "profileQuestion",
      "silentStepComplete",
      "reviewInReply",
      "cardsAndReviewInReply",
      "storyAction",
      "storyCheckpoint",
      "readingReply",
      "spokenPhase",
      "currentExercise",
      "correctCall",
      "historyReady",
      "cardReviewStarted",
      "cardReviewStartedWithPoints",
      "reviewInvitationOpen",
      "practiceRunning",
      "reviewTurn",
    ],
  ],
  [
    "opens with a line break",
    /^\n\S/,
    ["writeDownWordsAgain", "speakNow", "expressionHelpData", "reviewIntentFields", "reviewNotPrepared", "gateSchema"],
  ],
  ["opens with a blank", /^ \S/, ["reviewWithoutCards", "checkpointRules", "appGoesOn", "arcAlways", "chooseAtOnce"]],
  ["closes with a blank line", /[^\n]\n\n$/, ["plainRecognitionContract", "recognitionContract", "recognitionRules"]],
  [
    "closes with a line break",
    /\S\n$/,
    ["recentDialogue", "cardInvitation", "currentExercise", "reviewTurn", "gateSchema", "spokenPhase"],
  ],
  [
    "introduces JSON on its line",
    /: $/,
    ["shortReply", "profileQuestion", "reviewInReply", "savedGreeting", "expressionHelpData", "cardsAndReviewInReply"],
  ],
  ["closes with a blank", /\S $/, ["storyCheckpoint", "checkpointRules", "correctCall", "historyReady"]],
])("%s", (_, form, names) => {
  // The name goes along as the message, so a failure tells which text of the row is wrong.
  for (const name of names) expect(promptText(name), name).toMatch(form);
});

describe("joined texts read as one", () => {
  test("the repair of a card search, with and without its middle", () => {
    // `searchAgainByInput` has to continue the sentence after either neighbour, so the comma and
    // blank before "working" are checked at both joints.
    expect(join("searchAgain", "searchAgainByInput")).toMatch(/ and `requested`, working from /);
    expect(join("searchAgain", "searchAgainForUnseen", "searchAgainByInput")).toMatch(
      / and `requested`, and with `unseenOnly`, .* before, working /,
    );
  });

  test("data between its header and its rule", () => {
    const selected = { json: { selected: [] } };
    // Here the full stop after the data comes from `onlySelectedCards`. In the next check that
    // text is left out, and a blank alone follows the data.
    expect(join("cardsAndReviewInReply", selected, "onlySelectedCards", "reviewWithoutCards")).toMatch(
      /: \{"selected":\[\]\}\. Only .*\. An accepted /,
    );
    expect(join("reviewInReply", selected, "reviewWithoutCards")).toMatch(/: \{"selected":\[\]\} An accepted /);
    expect(join("profileQuestion", { json: { question: null } }, "askNoOtherProfileQuestion")).toMatch(
      /: \{"question":null\}\. If /,
    );
  });

  test("the remark at a story checkpoint", () => {
    // Both remarks have the same five places and share the rules and the ending; they differ in
    // the long text and its short repetition.
    for (const remark of [
      join("storyCheckpoint", "inviteDoubts", "checkpointRules", "inviteDoubtsInShort", "appGoesOn"),
      join("storyCheckpoint", "explainPassage", "checkpointRules", "explainPassageInShort", "appGoesOn"),
    ]) {
      // Two blanks in a row fail, and so does a full stop or colon with a character right after
      // it, as in "done.Next". A line break after the full stop passes.
      expect(remark).not.toMatch(/ {2}|[.:]\S/);
    }
  });

  test("the assessment of a review turn", () => {
    // With its last value empty, the text must still end in a full stop and one blank.
    const control = promptTemplate("acceptedAssessment", "needs_work", promptText("needsAdjustment"), "");
    expect(control).toContain("`needs_work`");
    expect(control).toMatch(/historical evidence\. Speak only .*\. $/);
  });
});

test("the reply to shared material comes before the material, so that a cut leaves it whole", () => {
  // The material alone is twice as long as the cut. If it came first, the reply would start after
  // character 4,000 and be lost.
  const note = promptTemplate("materialShared", "m".repeat(4_000), "the reply").slice(0, 2_000);
  expect(note).toContain("the reply");
});

test("the recognition contracts differ early, so that neither is taken for the other", () => {
  const [plain, native] = [promptText("plainRecognitionContract"), promptText("recognitionContract")];
  // Characters 0 to 12 agree and the one at index 13 differs, so the test pins the exact place
  // where the two part.
  expect(plain.slice(0, 13)).toBe(native.slice(0, 13));
  expect(plain[13]).not.toBe(native[13]);
  // These two entries are taken out of the comparison; the others must all be found in the
  // contract, which may hold more. Parsing also proves that the contract is valid JSON, its
  // closing blank line included.
  const { 任务: _, output: _form, ...shared } = RECOGNITION_DEFINITIONS;
  expect(JSON.parse(native)).toMatchObject(shared);
});
