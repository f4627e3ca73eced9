/*
 * Plays whole turns against a connection and reads the instructions of the request that comes out,
 * so the tests cover the choice between kinds of replies as well as their wording. A turn has to
 * go through its silent tool call first; only then is the latest request the spoken one. Where
 * recognition is dispatched, the test must also wait for settled() before it looks.
 */
import { expect, test, vi } from "vitest";
import { freeChatTools } from "../../../../backend/speech-model/session-tools";
import { promptText } from "../../../prompt-policy/prompt-text";
import { freeChat, NO_RECOGNITION, plainTool, playedConnection, settled } from "../played-connection.fixture";
import type { ReadingRealtimeDependencies } from "../turn-client-types";

/**
 * Plays one turn without a policy mode and without dispatch, which leads to the replies for older
 * backends. The session argument is spread last, so a test can override these defaults too.
 */
function answer(session: Partial<ReadingRealtimeDependencies>) {
  const chat = freeChat({ freeChatPolicyMode: () => undefined, dispatchRecognition: undefined, ...session }, [
    plainTool,
  ]);
  chat.client.sendText("Hello");
  chat.call("set_reading_extensions", { extensions: [], requested: false, unseenOnly: false });
  return chat.request().instructions ?? "";
}

test("a plain free chat speaks by the session's rules, its delivery and what was taught before", () => {
  const item = { lastStatus: "taught", taught: 1, reused: 0, emptyCorrections: 0, example: "I am full." };
  const expressionHelpState = { items: { full: item }, latestKey: "full" };
  // Compared as an exact string, so the order of the keys counts. Nothing was taught in this turn,
  // hence the empty decision beside the prior item.
  const taught = `${promptText("expressionHelpData")}${JSON.stringify({
    prior: { items: { full: item }, literalReuse: false, key: "full", instruction: null },
    decision: { key: "", status: "none", example: null, followUp: null },
  })}`;
  // With neither a review nor a card search, freeTalk leaves out its selection part; without
  // conversation instructions there is no prepared reply that would come before it.
  const spoken = answer({
    expressionHelpState: () => expressionHelpState,
    learningReview: () => undefined,
    searchCards: undefined,
    freeChatConversationInstructions: () => undefined,
    freeChatSpokenDelivery: () => "Speak softly.",
  });
  // The text up to the delivery comes from freeTalk. What was taught before isn't added there and
  // has to follow it.
  expect(spoken).toBe(`Be kind.${promptText("silentStepComplete")}\n\nSpeak softly.${taught}`);
});

test("prepared conversation rules take the place of the session's", () => {
  const spoken = answer({ freeChatConversationInstructions: () => " Talk. " });
  expect(spoken).toMatch(/^Talk\./);
  // The default session has a review, here in phase "none". That is neither coaching nor resuming,
  // so the prepared rules lead and the review is told as data.
  expect(spoken).toContain('{"learningReview":{"event":null,"spoken":{"phase":"none"}}');
});

test("under the backend's policy a reply needs its preparation", async () => {
  // The receipt succeeds but carries no conversation reply, and the session has no conversation
  // rules either. So nothing is prepared, and the connection ends with the reason instead of
  // falling back to plain free talk.
  const dispatchRecognition = vi.fn(async () => ({ ok: true }));
  const chat = freeChat({ dispatchRecognition, freeChatConversationInstructions: () => undefined });
  chat.client.sendText("Hello");
  chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, flow: "continuing" });
  await settled();
  expect(chat.reports.at(-1)).toBe("error: Reviewed conversation reply preparation is unavailable. Please reconnect.");
});

const level = { id: "update_preferences", parameters: { level: "B1", balance: null }, evidence: "Harder." };
/**
 * Shapes the execution part of a receipt; only the outcome differs, as operationResult decides by
 * it.
 */
const routed = (outcome: string) => ({
  routing: { status: "routed" as const, handler: "app", reason: null },
  program: { outcome },
});

// The first three receipts are told whole, since none of them says that nothing was wanted; even a
// missing execution is passed on as null. Only "answered_in_reply" makes the result null, because
// the reply itself settles the wish.
test.each([
  ["saved a change", { persisted: true, recognitionExecution: routed("applied") }, '"persisted":true'],
  [
    "found the wish unclear",
    { recognitionExecution: { routing: { status: "needs_clarification" } } },
    '"needs_clarification"',
  ],
  ["keeps no record", {}, '"execution":null'],
  ["leaves it to the reply", { recognitionExecution: routed("answered_in_reply") }, '"operationResult":null'],
] as const)("the coach is told what became of a wish: the backend %s", async (_case, receipt, told) => {
  // Each case adds its receipt to a prepared reply. Without that reply the turn would end with an
  // error before any result could be told.
  const conversationReply = { requestId: "turn-1", status: "prepared", instructions: "Answer." };
  const chat = freeChat({ dispatchRecognition: async () => ({ ok: true, conversationReply, ...receipt }) });
  chat.client.sendText("Harder.");
  chat.call("set_reading_extensions", { recognition: { ...NO_RECOGNITION, intent: level }, flow: "continuing" });
  await settled();
  expect(chat.request().instructions).toContain(told);
});

test("an ordinary reply has no result to tell, and the next silent call knows what was taught", async () => {
  const chat = freeChat({}, freeChatTools());
  // Returns the instructions of the silent request, read before its call is answered. Afterwards
  // chat.request() gives the spoken request, so one call of hear lets a test look at both.
  const hear = async (words: string, more = {}) => {
    chat.take();
    const { instructions } = chat.request();
    const report = { recognition: NO_RECOGNITION, latestLearnerText: words, flow: "continuing", ...more };
    chat.call("set_reading_extensions", report);
    await settled();
    return instructions;
  };
  await hear("Hello.");
  const nothing = { learningReview: { event: null, spoken: { phase: "none" } }, profileQuestion: null };
  // The exact match also shows that cardSearch is left out altogether when there was no search,
  // while the other empty entries are sent as null.
  expect(chat.request().instructions).toBe(
    `Answer in one sentence.\n\nAPPLICATION DELIVERY DATA:\n${JSON.stringify({ ...nothing, onboarding: null, operationResult: null })}`,
  );
  chat.speak("Hello!");
  const example = "There is a lot of snow.";
  // The help is reported as taught under the key "snow", and the reply of this same turn already
  // needs the example.
  await hear("Śnieg?", { expressionHelp: { gap: null, key: "snow", status: "taught", example, followUp: null } });
  expect(chat.request().instructions).toContain(example);
  chat.speak(`You can say: ${example}`);
  // The silent request lists what was taught as key and example, here "snow" with its sentence.
  expect(await hear("Thank you.")).toContain(promptText("taughtExpressions") + JSON.stringify({ snow: example }));
  expect(chat.request().instructions).toContain(example);
  // In the later turn the example is still known, but no longer as help that is to be given now.
  expect(chat.request().instructions).not.toContain("EXPRESSION HELP");
});

// The units are joined in the order given here and compared exactly. The two cases differ in the
// second and the fourth unit only; the rules around them are shared.
test.each([
  [true, ["storyCheckpoint", "inviteDoubts", "checkpointRules", "inviteDoubtsInShort", "appGoesOn", "readingReply"]],
  [
    false,
    ["storyCheckpoint", "explainPassage", "checkpointRules", "explainPassageInShort", "appGoesOn", "readingReply"],
  ],
] as const)("a checkpoint knows whether the story stops for a talk: %s", (discussionBreak, units) => {
  // A story reduced to what the connection asks of it. Only discussionBreak varies, and it alone
  // decides between inviting doubts and explaining the passage.
  const story = {
    compiled: () => false,
    connection: () => undefined,
    segmentCompleted: () => true,
    discussionBreak: () => discussionBreak,
    introduced: vi.fn(),
    action: vi.fn(),
    checkpoint: vi.fn(),
  };
  const played = playedConnection({ story });
  played.client.startCheckpoint();
  // This checkpoint has no introduction, so the session's rules are kept and the checkpoint text
  // follows them.
  expect(played.request().instructions).toBe(`Be kind.${promptText(...units)}`);
});
