import { z } from "zod";
import { oneOf, record } from "../../common/read-json";
import { asksForSpeech, compiledRequest, withMetadata } from "./compiled-request";
import { READING_TOOL } from "./offered-tools";
import type { RealtimeTool, SentEvent } from "./realtime-event";
import { declaredSchema } from "./recognition/declared-schema";
import {
  groundedRecognitionObservations,
  RECOGNITION_VERSION,
  type Recognition,
  type RecognitionExecution,
  recognitionEvidenceIssues,
  recognitionExecutionSchema,
} from "./recognition/recognition-contract";
import { RECOGNITION_PREAMBLE } from "./recognition/recognition-tools";
import { recognitionSpokenCommand, type SpokenPreferenceCommand } from "./spoken-preferences";
import { type StoryMoment, type StoryPhase, type StoryTurnData, storyMomentText } from "./story-moment";
import { storySegments } from "./story-segments";
import type { ReadingTurn, StoryAction } from "./turn-client-types";
import { turnData } from "./turn-data";

export const STORY_NATIVE_PROTOCOL_PREFIX = RECOGNITION_PREAMBLE;

/** The ways in which a coach can talk about a stretch of a story. */
export const STORY_STYLES = [
  "opinion",
  "choice",
  "motivation",
  "meaning",
  "prediction",
  "perspective",
  "feeling",
  "experience",
  "agreement",
  "questions",
  "difficulty",
  "retell",
  "help",
  "pace",
  "continue",
  "callback",
  "notice",
] as const;

/** What the model may ask the story player to do after its reply. */
export const storyAction = oneOf(["wait", "advance", "replay", "pause"]);

/** The app keeps the place under another key: `keyOf` in `story/story-progress.ts`. */
export function storyProgressStorageKey(accountId: string, articleId: string): string {
  return `quorvel.story-listening.web.v2:${encodeURIComponent(accountId)}:${encodeURIComponent(articleId)}`;
}

/** Where in which story the learner is. The epoch grows each time listening starts. */
export type StoryOwner = { account: string; item: string; segment: number; epoch: number; active: boolean };

/** Remembers at which story position each turn began, so that a late reply never moves a story that has gone on. */
export function storyTurnOwnership(current: () => StoryOwner) {
  const owners = new Map<string, StoryOwner>();
  return {
    bind(turnId: string): void {
      if (!owners.has(turnId)) owners.set(turnId, { ...current() });
    },

    owns(turnId: string): boolean {
      const bound = owners.get(turnId);
      const now = current();
      const unchanged = (["account", "item", "segment", "epoch"] as const).every((key) => bound?.[key] === now[key]);
      return bound?.active === true && now.active && unchanged;
    },

    /** What is saved of the story's part in a turn. */
    execution({ id, storyRecognitionExecution }: Pick<ReadingTurn, "id" | "storyRecognitionExecution">) {
      const bound = owners.get(id);
      if (!bound || !storyRecognitionExecution) return undefined;
      return {
        source: "original_story_controller",
        action: storyRecognitionExecution.program?.action,
        segmentIndex: bound.segment,
        metadata: null,
        recognitionExecution: storyRecognitionExecution,
        physicalPlaybackVerified: false,
      };
    },
  };
}

/** A request for a response with the story's instructions, and behind them what it is about. */
export function compiledStoryResponse(
  instructions: string,
  event: SentEvent,
  turn: StoryTurnData,
  moment?: StoryMoment,
): SentEvent {
  return compiledRequest(event, instructions, (phase) => {
    const said = moment && !turn.opening && { coachSaid: moment.coachSaid };
    const words = moment && storyMomentText(turn, moment, phase === "spoken_reply");
    return turnData("STORY TURN DATA", { ...turn, phase, ...said }) + (words ?? "");
  });
}

/** What the voice session sends in place of an event on a compiled story connection. */
export function mobileStoryResponse(
  instructions: string,
  event: SentEvent,
  turn: Pick<ReadingTurn, "id" | "storyRecognitionExecution"> | undefined,
  storyConnectionId: string | undefined,
  segmentIndex: number,
  phase: StoryPhase,
  discussionBreak: boolean,
  moment?: StoryMoment,
): SentEvent {
  const action = (turn?.storyRecognitionExecution?.program?.action as StoryAction | undefined) ?? null;
  const data = { opening: phase !== "reply", introduction: phase === "introduction", discussionBreak, action };
  const request = compiledStoryResponse(instructions, event, data, moment);
  if (request.type !== "response.create" || !request.response) return request;
  if (!turn || !storyConnectionId) throw new Error("Story turn identity unavailable");
  const replyPhase = asksForSpeech(event) ? "speech" : "recognition";
  return withMetadata(request, {
    story_turn: turn.id,
    story_connection: storyConnectionId,
    story_segment: String(segmentIndex),
    story_phase: phase === "reply" ? replyPhase : phase,
  });
}

/** The arguments of a silent call during a compiled story, which offers nothing beside the story. */
export const compiledStoryMetadataSchema = z.object({
  recognition: recognitionExecutionSchema,
  extensions: z.array(z.string()).max(0),
});

export function compiledStoryTools(): RealtimeTool[] {
  const parameters = declaredSchema(compiledStoryMetadataSchema);
  const { extensions, recognition } = record(parameters.properties) ?? {};
  const properties = { latestLearnerText: { type: "string" }, extensions, recognition };
  return [{ type: "function", name: READING_TOOL, parameters: { ...parameters, properties } }];
}

type StoryText = { title: string; words: Parameters<typeof storySegments>[0] };

export function storyTaskInstructions(
  policy: { instructions: string },
  { title, words }: StoryText,
  segmentIndex: number,
  history: readonly unknown[],
): string {
  const segments = storySegments(words);
  const segment = segments[segmentIndex];
  if (!segment) throw new Error("Story segment unavailable");
  const heard = segments.slice(0, segmentIndex + 1);
  const data = {
    title,
    segmentIndex,
    isLastSegment: segmentIndex === segments.length - 1,
    heardText: heard.map(({ text }) => text).join("\n"),
    currentSegment: segment.text,
    conversationHistory: history.slice(-12),
  };
  return `${STORY_NATIVE_PROTOCOL_PREFIX}${policy.instructions}\n\nSTORY DATA:\n${JSON.stringify(data)}`;
}

type StoryRecognitionExecution = RecognitionExecution & { recognitionObservation: Recognition };

export type StoryPlan = {
  action: StoryAction;
  /** A change of settings that the learner asked for. */
  command: SpokenPreferenceCommand | null;
  execution: StoryRecognitionExecution;
};

/** What a learner's words do to the story. The recognition must be valid; whether it is sound is part of the plan. */
export function storyRecognitionPlan(
  recognition: Recognition,
  learnerText: string,
  { segmentCompleted = false } = {},
): StoryPlan {
  const heard = recognitionExecutionSchema.parse(recognition);
  const observation = groundedRecognitionObservations(heard, learnerText, true);
  const { intent, needsClarification } = observation;
  const issues = recognitionEvidenceIssues(observation, learnerText, true);
  const command = recognitionSpokenCommand(observation);
  const step = storyStep(observation, command, segmentCompleted);
  const refusal = issues.length > 0 ? "rejected" : needsClarification ? "needs_clarification" : undefined;
  const status = refusal ?? (intent ? (step ? "routed" : "unsupported") : "no_intent");
  const routed = status === "routed" ? step : undefined;
  const outcome = routed?.outcome ?? (status === "no_intent" ? "no_business_intent" : "not_executed");
  const action = routed?.action ?? "wait";
  return {
    action,
    command: routed ? command : null,
    execution: {
      protocol: RECOGNITION_VERSION,
      recognizedIntent: intent,
      recognitionObservation: observation,
      routing: { status, handler: routed?.handler ?? null, reason: issues.join("; ") || null },
      program: { segmentCompleted, outcome, action, messagePersisted: false, physicalPlaybackVerified: false },
    },
  };
}

type StoryStep = { action: StoryAction; handler: string; outcome: string };

/** What the story does with a request; nothing when it has no such function. */
function storyStep(
  { intent }: Recognition,
  command: SpokenPreferenceCommand | null,
  segmentCompleted: boolean,
): StoryStep | undefined {
  const outcome = "story_action_prepared";
  if (command) return { action: "wait", handler: "updateSpokenPreferences", outcome };
  switch (intent?.id) {
    case "control_playback": {
      const { action } = intent.parameters;
      const resumed = segmentCompleted ? "advance" : "replay";
      return { action: action === "resume" ? resumed : action, handler: "original_story_controller", outcome };
    }
    case "language_help":
      return { action: "wait", handler: "Story.reply", outcome };
    case "stop_activity":
      return { action: "stop", handler: "original_story_exit", outcome: "story_stop_prepared" };
    default:
      return undefined;
  }
}

type StoryStop = { current(): boolean; save(): Promise<void>; exit(): Promise<void> };

/** Saves the story's state and leaves it; false when it was lost to another owner on the way. */
export async function stopStoryAfterSave({ current, save, exit }: StoryStop): Promise<boolean> {
  if (!current()) return false;
  await save();
  if (!current()) return false;
  await exit();
  return true;
}
