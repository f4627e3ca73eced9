/*
 * Plays turns of a listening story over a simulated connection and checks when the story advances,
 * waits, replays or stops. The listening helper collects the story's callbacks in one list, so a
 * test can compare their order as well as their number. Stories come in two kinds, compiled and
 * not: the first needs a recognition from the model, while the second can go on without any reply.
 */
import { expect, test } from "vitest";
import { NO_RECOGNITION, playedConnection, recognisingTool, settled, toldStory } from "../played-connection.fixture";
import type { SentEvent } from "../realtime-event";
import type { ReadingTurn, SpokenPreferenceReceipt, StoryConnection } from "../turn-client-types";

/**
 * By default the story isn't compiled and a change of preferences yields an empty receipt. The
 * story always reports its segment as completed and never asks for a discussion break, so neither
 * varies between the tests.
 */
function listening({ compiled = false, changePreferences = async (): Promise<SpokenPreferenceReceipt> => ({}) } = {}) {
  const actions: string[] = [];
  const story: StoryConnection = {
    compiled: () => compiled,
    connection: () => "story",
    segmentCompleted: () => true,
    discussionBreak: () => false,
    introduced: () => actions.push("introduced"),
    action: (action) => actions.push(action),
    checkpoint: (turn) => actions.push(`checkpoint: ${turn.assistant}`),
  };
  // Only a compiled story has its sent events rewritten by toldStory; otherwise they pass through
  // as they are.
  const rewrite = (event: SentEvent, turn?: ReadingTurn) => (compiled ? toldStory(event, turn) : event);
  return { ...playedConnection({ changePreferences, story }, [recognisingTool], rewrite), actions };
}

test("a story opens, stops at its checkpoints and waits", () => {
  const { client, request, speak, actions, saved } = listening();
  client.startIntroduction("Once upon a time");
  expect(request()).toMatchObject({ input: [], tools: [], output_modalities: ["audio"] });
  speak("Welcome.");
  client.startCheckpoint();
  speak("What happened?");
  // The introduction produces a checkpoint and then "introduced", with no action after it, because
  // settleStory returns there. The later checkpoint has no introduction, so its action, "wait",
  // follows.
  expect(actions).toEqual(["checkpoint: Welcome.", "introduced", "checkpoint: What happened?", "wait"]);
  // Neither opening has words from a learner, and finishTurn hands over no turn whose user text is
  // blank.
  expect(saved).toEqual([]);
});

test("a learner who only asks to go on hears the story, not the coach", () => {
  const { client, requests, call, take, actions, saved } = listening();
  // The typed text matches the pattern in continueSilently, which permits closing punctuation, so
  // the story advances without a request to the model.
  client.sendText("Please continue!");
  expect(requests()).toEqual([]);
  take();
  // "Go on" doesn't match that pattern. It is the model's own report of the wish to continue that
  // lets this take pass without a reply.
  const goesOn = { silentContinue: true, learnerIntent: "continue", learnerContentQuote: "", storyAction: "advance" };
  call("set_reading_extensions", { extensions: [], latestLearnerText: "Go on", ...goesOn });
  // The one request is the silent one made for the take; accepting its call asks for no spoken
  // reply.
  expect(requests()).toHaveLength(1);
  expect(actions).toEqual(["advance", "advance"]);
  expect(saved).toMatchObject([{ silentContinue: true }, { user: "Go on", silentContinue: true }]);
});

test("an unknown story action is refused with the story's own error", () => {
  const { client, call, outputs } = listening();
  client.sendText("Why?");
  // "stop" is refused as a storyAction here, although a compiled story further down reaches that
  // same action through the stop_activity intent.
  call("set_reading_extensions", { extensions: [], storyAction: "stop" });
  expect(outputs()).toMatchObject([{ ok: false }]);
});

/**
 * Builds the arguments of a call that recognises one intent, with the evidence equal to the
 * learner's whole text.
 */
const wish = (id: string, parameters: object) => ({
  recognition: { ...NO_RECOGNITION, intent: { id, parameters, evidence: "Please." } },
  extensions: [],
  latestLearnerText: "Please.",
});

test("a compiled story does what the learner asks for once the reply has ended and fallen silent", () => {
  const { client, take, call, outputs, request, actions, speak, saved } = listening({ compiled: true });
  take();
  call("set_reading_extensions", wish("control_playback", { action: "replay" }));
  expect(outputs()).toMatchObject([
    { ok: true, storyAction: "replay", recognitionExecution: { routing: { status: "routed" } } },
  ]);
  expect(request().instructions).toContain('"action":"replay","phase":"spoken_reply"}');
  speak("Listen again.");
  // The action is held in work.story until the reply is done and its sound has ended, which is why
  // it is checked after speak.
  expect(actions).toEqual(["replay"]);
  expect(saved).toMatchObject([{ user: "Please.", assistant: "Listen again." }]);
  // The same word that silently advances an ordinary story needs a request here, because
  // continueSilently turns compiled stories away.
  client.sendText("continue");
  expect(request().metadata?.story_phase).toBe("recognition");
});

// Of these four intents only pause_invitations moves the story on. Its "advance" survives
// settleStory because the learner's text, "Please.", isn't blank; with no words heard it would
// become "wait".
test.each([
  ["only wants to listen", "pause_invitations", {}, "advance"],
  ["wants to be asked again", "resume_invitations", {}, "wait"],
  ["talks about something else", "change_topic", { topic: null }, "wait"],
  ["says no to nothing", "decline_invitation", {}, "wait"],
])("a compiled story has a way for a learner who %s", (_case, id, parameters, action) => {
  const { take, call, speak, actions, saved } = listening({ compiled: true });
  take();
  call("set_reading_extensions", wish(id, parameters));
  speak("All right.");
  expect(actions).toEqual([action]);
  expect(saved[0]?.storyRecognitionExecution).toMatchObject({
    recognizedIntent: { id },
    routing: { status: "routed" },
  });
});

test("an answer to an earlier turn of a compiled story is ignored", () => {
  const { client, end, request, requests, reports, speak, actions } = listening({ compiled: true });
  client.sendText("First");
  // Carries the metadata of the first request, which ties this cancelled response to the turn that
  // the second message replaces.
  const late = { id: "late", status: "cancelled", output: [], metadata: request().metadata };
  client.sendText("Second");
  client.handle({ type: "response.done", response: late });
  // Still the two requests of the two messages: the late end caused neither a repeat nor a repair.
  expect(requests()).toHaveLength(2);
  // The current turn's response ends without a tool call, and that does lead to another request,
  // the third.
  end([]);
  expect(requests()).toHaveLength(3);
  client.startCheckpoint();
  // The same late response arrives again while the checkpoint is open, and must neither end it nor
  // raise an error.
  client.handle({ type: "response.done", response: late });
  speak("What happened?");
  expect(reports.join()).not.toContain("error");
  expect(actions).toEqual(["checkpoint: What happened?", "wait"]);
});

test("a wish to leave a compiled story is fulfilled after the goodbye", () => {
  const { take, call, speak, reports, saved, actions } = listening({ compiled: true });
  take();
  call("set_reading_extensions", wish("stop_activity", {}));
  speak("Goodbye.");
  // "stop" follows the goodbye, and the turn is still saved with its spoken words.
  expect(actions).toEqual(["stop"]);
  expect(reports.join()).not.toContain("error");
  expect(saved).toMatchObject([{ assistant: "Goodbye." }]);
});

test("settings change on the way through a compiled story", async () => {
  const livePreferences = { instructions: "Slowly.", speed: 0.8 };
  const changePreferences = async () => ({ ok: true, persisted: false, livePreferences });
  const { client, take, call, sent, outputs, actions, speak } = listening({ compiled: true, changePreferences });
  take();
  const slower = { operation: "decrease", value: null, target: "future_speech" };
  call("set_reading_extensions", wish("set_speech_rate", slower));
  await settled();
  // The service's confirmation is played by returning the session settings last sent. The first
  // wait lets the preference change finish and send them; the second lets the confirmation take
  // effect before the tool's output is checked.
  client.handle({ type: "session.updated", session: sent.at(-1)?.session });
  await settled();
  expect(outputs()).toMatchObject([{ ok: true }]);
  speak("Slower now.");
  // Changing the speed doesn't move the story on: it waits after the reply.
  expect(actions).toEqual(["wait"]);
});
