import { type PromptName, promptTemplate, promptText } from "../../prompt-policy/prompt-text";
import type { ReadingTurn, StoryAction } from "./turn-client-types";

/** Where a story stands when the model is asked. */
export type StoryMoment = {
  phase: "introduction" | "checkpoint" | "reply";
  /** The story stops here to be talked about. */
  discussionBreak: boolean;
  lastPart: boolean;
  /** What was played of the current part: all of it, all of it once more, or its beginning. */
  heard: "once" | "again" | "partly";
  /** The introduction that the backend has prepared. */
  introductionText: string;
  /** The coach's last words on this connection. */
  coachSaid: string | null;
};

type StoryTurn = Pick<ReadingTurn, "id" | "storyRecognitionExecution">;

const actions: Readonly<Record<StoryAction, PromptName>> = {
  wait: "storyWaits",
  advance: "storyGoesOn",
  replay: "storyRepeats",
  pause: "storyRests",
  stop: "storyRests",
};

/** What the story does after the reply, in words. */
export function storyActionText(action: StoryAction = "wait", lastPart = false): string {
  const told = lastPart && !["wait", "replay"].includes(action) ? "storyIsOver" : actions[action];
  return promptTemplate("storyAction", action) + promptText(told);
}

/** The moment in words: the data of a request doesn't explain itself. */
export function storyMomentText(
  { phase, discussionBreak, lastPart, heard, introductionText }: StoryMoment,
  { storyRecognitionExecution: execution }: Partial<StoryTurn>,
  spoken: boolean,
): string {
  if (phase === "introduction") return promptTemplate("storyIntroduction", introductionText);
  if (phase === "checkpoint") {
    const remark = discussionBreak ? "inviteDoubts" : lastPart ? "closeStory" : "explainPassage";
    return promptText("storyCheckpoint", heard === "again" && "storyHeardAgain", remark);
  }
  if (!spoken) {
    const stands = heard === "partly" ? "storyCutShort" : lastPart ? "storyHeardToEnd" : "storyHeard";
    return promptText(stands, "storyWishes", !lastPart && "storyGoOnWishes");
  }
  const { status, handler } = execution?.routing ?? {};
  const told = handler === "updateSpokenPreferences" && "storySettingChanged";
  const refused = status === "unsupported" && "storyCannot";
  return storyActionText(execution?.program?.action as StoryAction, lastPart) + promptText(told, refused);
}
