import type { DailyArticle } from "../daily/article-records";
import type { DailyLevel } from "../daily/levels";
import type { StorySegment } from "../realtime/protocol/story-segments";
import type { VoiceState } from "../realtime/session/voice-state";

export type StoryPhase =
  | "loading"
  | "paused"
  /** A part is being prepared, up to its first sound. */
  | "starting"
  /** The coach introduces the story. */
  | "introducing"
  | "listening"
  /** Stopped after a part or within it, to talk. */
  | "checkpoint"
  | "completed";

/** What the learner asked for beside listening. It runs alone. */
export type StoryWork = "choosing" | "changing" | "leaving" | "retrying";

export type StoryState = {
  phase: StoryPhase;
  article?: DailyArticle;
  /** The parts in which the story is heard. */
  segments: readonly StorySegment[];
  /** The part that plays, or was played last. */
  index: number;
  /** That part was heard to its end. */
  heard: boolean;
  /** The line about what went wrong; empty for none. */
  error: string;
  /** Parts play without the coach until the learner wants to talk. */
  savedAudio: boolean;
  /** The learner only wants to listen: no part stops for a talk. */
  onlyListens: boolean;
  /** The story may go on by itself. */
  armed: boolean;
  /** The seconds until it does. */
  secondsLeft?: number;
  /** The learner types instead of talking. */
  typing: boolean;
  reply: string;
  work?: StoryWork;
  pickerOpen: boolean;
  /** Whose stories the picker shows first: as the learner last chose it there, or for all that they hear. */
  pickerLevel: DailyLevel;
};

export const storyAtFirst: StoryState = {
  phase: "loading",
  segments: [],
  index: 0,
  heard: false,
  error: "",
  savedAudio: false,
  armed: false,
  onlyListens: false,
  typing: false,
  reply: "",
  pickerOpen: false,
  pickerLevel: "A1",
};

/** How the story stops after a part. */
export function storyCheckpointMode(index: number, isLast: boolean): "narration" | "discussion" | "closing" {
  if (isLast) return "closing";
  return (index + 1) % 3 === 0 ? "discussion" : "narration";
}

type Story = Pick<StoryState, "segments" | "index">;

export const isLastPart = ({ segments, index }: Story) => index === segments.length - 1;

/** The story waits for the learner after this part. */
export const isDiscussionBreak = (story: Story & Pick<StoryState, "onlyListens">) =>
  !story.onlyListens && storyCheckpointMode(story.index, isLastPart(story)) === "discussion";

/** Nothing plays, and the story can be talked about. */
export const isTalkTime = ({ phase, work }: StoryState) =>
  work !== "leaving" && (phase === "checkpoint" || phase === "completed");

type Voice = Pick<VoiceState, "status">;

/** Somebody talks or is about to. */
export const voiceBusy = ({ work }: StoryState, { status }: Voice) =>
  work === "leaving" || !["idle", "ready", "error"].includes(status);

/** The learner can say something about the story now. */
export const readyToTalk = (story: StoryState, { status }: Voice) => isTalkTime(story) && status === "ready";
