/*
 * Holds the article and story protocols to the requests, schemas, instructions and plans that they
 * build. `ask` makes a client's event and `wish` a recognised intent; the tests pass them through
 * functions directly, without opening a connection. A request needs a turn and a connection, and
 * the backend's instructions replace the client's. The later tests cover the state around a story:
 * which place a turn belongs to, what was heard so far, and the order in which leaving it saves
 * and exits.
 */
import { expect, test } from "vitest";
import { promptText } from "../../prompt-policy/prompt-text";
import {
  dailyOperationResultContext,
  dailyProgramCapabilities,
  dailyRealtimeInstructions,
  dailyRealtimeMetadataSchema,
  dailyRealtimeTools,
  mobileDailyResponse,
} from "./daily-protocol";
import type { SentEvent } from "./realtime-event";
import type { Recognition, RecognitionIntent } from "./recognition/recognition-contract";
import { RECOGNITION_PREFIX } from "./recognition/recognition-tools";
import type { StoryMoment, StoryPhase } from "./story-moment";
import {
  compiledStoryMetadataSchema,
  compiledStoryTools,
  mobileStoryResponse,
  STORY_NATIVE_PROTOCOL_PREFIX,
  stopStoryAfterSave,
  storyAction,
  storyProgressStorageKey,
  storyRecognitionPlan,
  storyTaskInstructions,
  storyTurnOwnership,
} from "./story-protocol";

const turn = { id: "turn", voiceTurnIndex: 3 };
/**
 * The client's own instructions are there to be replaced. The metadata and `tool_choice` have to
 * survive, which is why they are set here.
 */
const ask = (modality: "audio" | "text", instructions = "the client's own"): SentEvent => ({
  type: "response.create",
  response: { output_modalities: [modality], instructions, metadata: { free: "1" }, tool_choice: "none" },
});
const recognition: Recognition = { intent: null, needsClarification: false, signals: [], profileFacts: [] };
/**
 * The cast lets a test pass parameters that a sound intent wouldn't have, such as a speed to set
 * without a value.
 */
const wish = (id: string, parameters: object = {}): Recognition => ({
  ...recognition,
  intent: { id, parameters, evidence: "please" } as RecognitionIntent,
});

test("a request about an article carries the backend's instructions and the turn's identity", () => {
  // Both prefixes are for the silent request alone: the spoken one below starts with "Answer."
  // straight away.
  const prefixed = `${STORY_NATIVE_PROTOCOL_PREFIX}${RECOGNITION_PREFIX}Answer.`;
  const execution = { routing: { status: "routed" as const } };
  const silent = mobileDailyResponse(prefixed, ask("text"), undefined, turn, "daily", 1);
  const spoken = mobileDailyResponse(prefixed, ask("audio"), execution, turn, "daily", 2);
  // Metadata values are strings, so the voice turn 3 becomes "3". An execution that is still
  // absent is written as null, not left out.
  expect(silent.response).toEqual({
    output_modalities: ["text"],
    tool_choice: "none",
    instructions: `${prefixed}\n\nDAILY TURN DATA:\n{"phase":"metadata","programExecution":null}`,
    metadata: {
      free: "1",
      daily_turn: "turn",
      daily_phase: "recognition",
      daily_connection: "daily",
      daily_turn_index: "3",
      daily_request_index: "1",
    },
  });
  expect(spoken.response).toMatchObject({
    instructions: `Answer.\n\nDAILY TURN DATA:\n{"phase":"spoken_reply","programExecution":{"routing":{"status":"routed"}}}`,
    metadata: { daily_phase: "speech", daily_request_index: "2" },
  });
});

test("without an identity nothing is asked, while other events pass", () => {
  const commit = { type: "input_audio_buffer.commit" } as const;
  // `toBe` asks for the very same object: an event that requests no response goes through
  // untouched, even without a turn.
  expect(mobileDailyResponse("", commit, undefined, undefined, undefined, 0)).toBe(commit);
  expect(mobileStoryResponse("", commit, undefined, "story", 0, "reply", false)).toBe(commit);
  // The request index must be a safe integer from 1 up; 2 ** 53 is the first whole number beyond
  // that range.
  for (const index of [0, 1.5, 2 ** 53])
    expect(() => mobileDailyResponse("", ask("text"), undefined, turn, "daily", index)).toThrow("request index");
  // One gap is enough to refuse: no turn, an empty connection, or a turn without its voice index.
  for (const [owner, connection] of [
    [undefined, "daily"],
    [turn, ""],
    [{ id: "turn" }, "daily"],
  ] as const)
    expect(() => mobileDailyResponse("", ask("text"), undefined, owner, connection)).toThrow("turn identity");
  // The 0 is the story's segment, which counts from 0, so the connection is what is refused here.
  expect(() => mobileStoryResponse("", ask("text"), turn, "", 0, "reply", false)).toThrow("Story turn identity");
});

test("of the client's own text only the repair feedback goes along", () => {
  const header = "\n\nSTRUCTURE VALIDATION DATA:\n";
  const sent = (feedback: string) =>
    mobileDailyResponse("Answer.", ask("text", `Answer.${header}${feedback}`), undefined, turn, "daily").response
      ?.instructions;
  // The JSON in front of the repair line is parsed and written anew, which is why its spaces are
  // gone.
  expect(sent('{ "a": 1 }\nMETADATA REPAIR: again')).toContain(`null}${header}{"a":1}`);
  // With its two quotes this string has 16,000 characters and still goes along. One letter more,
  // or text that is no JSON, drops the header as well.
  expect(sent(`"${"a".repeat(15_998)}"`)).toContain(header);
  for (const dropped of [`"${"a".repeat(15_999)}"`, "not JSON"]) expect(sent(dropped)).not.toContain(header);
});

test("an article's session has its tool, its text and what the program can do", () => {
  const valid = (extensions: unknown, more = {}) =>
    dailyRealtimeMetadataSchema.safeParse({ recognition, extensions, ...more });
  // Ids are trimmed before they are judged, so a blank one is as wrong as three ids or one of 81
  // characters.
  expect(valid([" news "]).data?.extensions).toEqual(["news"]);
  for (const wrong of [["a", "b", "c"], [" "], ["a".repeat(81)]]) expect(valid(wrong).success).toBe(false);
  // The tool declares `latestLearnerText`, but this schema refuses it. The words have to be taken
  // out of a call before it is parsed.
  expect(valid([], { latestLearnerText: "x" }).success).toBe(false);

  const [full] = dailyRealtimeTools();
  const [compact] = dailyRealtimeTools({ compact: true });
  expect(Object.keys(full?.parameters?.properties ?? {})).toEqual(["latestLearnerText", "extensions", "recognition"]);
  // The learner's words are declared but not required, so a call without them still fits the tool.
  expect(full?.parameters?.required).toEqual(["recognition", "extensions"]);
  expect(JSON.stringify(compact).length).toBeLessThan(JSON.stringify(full).length / 2);

  // Of 70 entries the last 60 are kept, 10 to 69: the oldest ones go.
  const history = Array.from({ length: 70 }, (_, place) => place);
  const text = dailyRealtimeInstructions({ instructions: "Teach." }, { title: "T", transcript: "Text" }, history);
  const [head, data] = text.split("\n\nDAILY ARTICLE DATA:\n");
  expect(head).toBe(`${STORY_NATIVE_PROTOCOL_PREFIX}Teach.`);
  expect(JSON.parse(data ?? "")).toMatchObject({
    itemId: null,
    articleLevel: null,
    conversationHistory: history.slice(10),
  });
  expect([false, true].map((exit) => dailyProgramCapabilities(exit).supportedHandlers.length)).toEqual([3, 4]);

  // Routing alone gives no result to report. A program with an outcome does, even when that
  // outcome is "not_executed".
  const helped = {
    recognizedIntent: wish("language_help", { quote: "x" }).intent,
    routing: { status: "routed" as const },
  };
  expect(dailyOperationResultContext(helped, "r")).toBeUndefined();
  expect(dailyOperationResultContext({ ...helped, program: { outcome: "not_executed" } }, "r")?.requestId).toBe("r");
});

test("a request during a story carries where the story is, in data and in words", () => {
  const moment = { lastPart: false, heard: "once", coachSaid: null } as const;
  const asked = (modality: "audio" | "text", phase: StoryPhase = "reply", more: Partial<StoryMoment> = {}) => {
    const known = { ...moment, ...more };
    return mobileStoryResponse("Tell.", ask(modality), turn, "story", 2, phase, true, known).response ?? {};
  };
  // The checkpoint sets `discussionBreak` and adds the text for a segment that just played;
  // `heard: "again"` adds the second one.
  const checkpoint = asked("audio", "checkpoint", { heard: "again" });
  expect(checkpoint.metadata).toMatchObject({
    ...{ story_turn: "turn", story_connection: "story", story_segment: "2" },
    story_phase: "checkpoint",
  });
  // Compared as text, so the order of the keys counts. `coachSaid` is left out while it is null
  // and comes last when it is set, as in the silent request below.
  const data = '{"opening":true,"introduction":false,"discussionBreak":true,"action":null,"phase":"spoken_reply"}';
  const words = promptText("storyJustPlayed", "storyHeardAgain");
  expect(checkpoint.instructions).toBe(`Tell.\n\nSTORY TURN DATA:\n${data}${words}`);
  const silent = asked("text", "reply", { coachSaid: "Shall we go on?", heard: "partly" });
  // A silent request is marked as recognition, although the phase passed in is "reply".
  expect(silent.metadata?.story_phase).toBe("recognition");
  expect(silent.instructions).toContain('"phase":"metadata","coachSaid":"Shall we go on?"}');
  expect(silent.instructions).toContain(promptText("storyCutShort"));
  expect(asked("text", "reply", { lastPart: true }).instructions).toContain(promptText("storyHeardToEnd"));
});

// The four expected values are the routing status, the story's action, the handler and the
// program's outcome. A wish that isn't routed leaves the story at "wait" without a handler. That
// also holds for a wish to leave that needs clarification: it must not stop the story.
test.each([
  ["nothing", recognition, ["no_intent", "wait", null, "no_business_intent"]],
  [
    "a pause",
    wish("control_playback", { action: "pause" }),
    ["routed", "pause", "original_story_controller", "story_action_prepared"],
  ],
  [
    "to go on",
    wish("control_playback", { action: "resume" }),
    ["routed", "replay", "original_story_controller", "story_action_prepared"],
  ],
  ["an explanation", wish("language_help", { quote: "x" }), ["routed", "wait", "Story.reply", "story_action_prepared"]],
  ["to leave", wish("stop_activity"), ["routed", "stop", "original_story_exit", "story_stop_prepared"]],
  [
    "another level",
    wish("update_preferences", { level: "B1", balance: null }),
    ["routed", "wait", "updateSpokenPreferences", "story_action_prepared"],
  ],
  [
    "an unknown speed",
    wish("set_speech_rate", { operation: "set", value: null, target: "future_speech" }),
    ["rejected", "wait", null, "not_executed"],
  ],
  [
    "a faster recording",
    wish("set_speech_rate", { operation: "increase", value: null, target: "current_playback" }),
    ["unsupported", "wait", null, "not_executed"],
  ],
  ["another subject", wish("change_topic", { topic: null }), ["unsupported", "wait", null, "not_executed"]],
  ["silence", wish("set_mute", { muted: true, target: "app_audio" }), ["unsupported", "wait", null, "not_executed"]],
  [
    "something unclear",
    { ...wish("stop_activity"), needsClarification: true },
    ["needs_clarification", "wait", null, "not_executed"],
  ],
])("a learner in a story wants %s", (_name, heard, expected) => {
  const { action, command, execution } = storyRecognitionPlan(heard, "");
  const { routing, program } = execution;
  expect([routing?.status, action, routing?.handler, program?.outcome]).toEqual(expected);
  // Only a change of preferences yields a command besides the action. A reason is given only for a
  // rejected wish, here the speed to set without a value.
  expect(command !== null).toBe(routing?.handler === "updateSpokenPreferences");
  expect(routing?.reason).toBe(routing?.status === "rejected" ? "指定数值缺失" : null);
});

test("a finished segment isn't heard again", () => {
  const resume = wish("control_playback", { action: "resume" });
  // The same wish gives "replay" in the table above, where the segment isn't finished.
  expect(storyRecognitionPlan(resume, "", { segmentCompleted: true }).action).toBe("advance");
  // `storyAction` lets "replay" through but not "stop", although a plan can have that as its
  // action.
  expect([storyAction("replay"), storyAction("stop"), storyAction("Wait")]).toEqual(["replay", undefined, undefined]);
});

test("a turn belongs to the place in the story where it began", () => {
  const place = { account: "a", item: "i", segment: 1, epoch: 1, active: true };
  const ownership = storyTurnOwnership(() => place);
  expect(ownership.owns("turn")).toBe(false);
  ownership.bind("turn");
  expect(ownership.owns("turn")).toBe(true);
  // `place` is changed in place, so the function handed to `storyTurnOwnership` sees the new epoch
  // and segment.
  Object.assign(place, { epoch: 2, segment: 4 });
  // Binding a turn again doesn't move it: it stays with segment 1, which the execution below still
  // reports, and it is no longer owned.
  ownership.bind("turn");
  expect(ownership.owns("turn")).toBe(false);
  const { execution } = storyRecognitionPlan(wish("stop_activity"), "");
  expect(ownership.execution({ id: "turn", storyRecognitionExecution: execution })).toMatchObject({
    source: "original_story_controller",
    action: "stop",
    segmentIndex: 1,
  });
  expect(ownership.execution({ id: "turn" })).toBeUndefined();
  // Account and item are encoded one by one, so a colon inside an id becomes %3A and can't be
  // mistaken for the separator.
  expect(storyProgressStorageKey("a b", "x/y:z")).toBe("quorvel.story-listening.web.v2:a%20b:x%2Fy%3Az");
});

test("a story's tool offers nothing beside the story", () => {
  // Unlike the article's schema, this one drops the learner's words silently instead of failing.
  // `extensions` must be there but empty.
  const parsed = compiledStoryMetadataSchema.safeParse({ recognition, extensions: [], latestLearnerText: "x" });
  expect(parsed.data).toEqual({ recognition, extensions: [] });
  expect(compiledStoryMetadataSchema.safeParse({ recognition, extensions: ["x"] }).success).toBe(false);
  const properties = compiledStoryTools()[0]?.parameters?.properties;
  expect(Object.keys(properties ?? {})).toEqual(["latestLearnerText", "extensions", "recognition"]);
});

test("a story's session tells what was heard so far", () => {
  // The two sentences, at 0 to 25 and 30 to 55, come out as two segments. Index 1 is therefore the
  // last, its heard text includes the current segment, and index 2 throws.
  const words = ["One.", "Two."].map((text, place) => ({ text, start: place * 30, end: place * 30 + 25 }));
  const tell = (segment: number) =>
    storyTaskInstructions({ instructions: "Tell." }, { title: "T", words }, segment, []);
  expect(tell(1)).toBe(
    `${STORY_NATIVE_PROTOCOL_PREFIX}Tell.\n\nSTORY DATA:\n{"title":"T","segmentIndex":1,"isLastSegment":true,"heardText":"One.\\nTwo.","currentSegment":"Two.","conversationHistory":[]}`,
  );
  expect(() => tell(2)).toThrow("Story segment unavailable");
});

test("a story is left only while it is still the learner's", async () => {
  const steps: string[] = [];
  const stop = (owned: boolean[]) =>
    stopStoryAfterSave({
      // Each question takes the next answer from the list. Ownership is asked before saving and
      // again before the exit, since it can be lost while the save runs.
      current: () => owned.shift() ?? false,
      save: async () => void steps.push("save"),
      exit: async () => void steps.push("exit"),
    });
  expect([await stop([true, true]), await stop([true, false]), await stop([false])]).toEqual([true, false, false]);
  // The first run saves and exits, the second only saves, and the third does neither.
  expect(steps).toEqual(["save", "exit", "save"]);
});
