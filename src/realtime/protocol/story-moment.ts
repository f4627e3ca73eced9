import { type PromptName, promptText } from "../../prompt-policy/prompt-text";
import type { StoryAction } from "./turn-client-types";

/** Where in its telling a story is when the model is asked. */
export type StoryPhase = "introduction" | "checkpoint" | "reply";

/** What a request during a compiled story is about. */
export type StoryTurnData = {
  opening: boolean;
  introduction: boolean;
  discussionBreak: boolean;
  action: StoryAction | null;
};

/** What the app knows of the moment besides. */
export type StoryMoment = {
  lastPart: boolean;
  /** What was played of the current part: all of it, all of it once more, or its beginning. */
  heard: "once" | "again" | "partly";
  /** The coach's last words on this connection. */
  coachSaid: string | null;
};

const followed: Readonly<Record<StoryAction, PromptName>> = {
  wait: "storyWaits",
  advance: "storyGoesOn",
  replay: "storyRepeats",
  pause: "storyRests",
  stop: "storyRests",
};

/** The data in words, as far as they don't explain themselves. What to make of it is the backend's. */
export function storyMomentText(
  { opening, introduction, action }: StoryTurnData,
  { lastPart, heard }: StoryMoment,
  spoken: boolean,
): string {
  if (introduction) return promptText("storyNotBegun");
  if (opening) return promptText("storyJustPlayed", heard === "again" && "storyHeardAgain");
  if (spoken) {
    const over = lastPart && action !== null && !["wait", "replay"].includes(action);
    return promptText(over ? "storyIsOver" : followed[action ?? "wait"]);
  }
  return promptText(heard === "partly" ? "storyCutShort" : lastPart ? "storyHeardToEnd" : "storyHeard");
}
