import { boolean, filled, integer, optional, parseJson, recordOf, text } from "../common/read-json";
import { type DailyLevel, dailyLevel } from "../daily/levels";
import { keyValueStore } from "../platform/key-value-store";

/** Where the learner is in the story that they heard last. */
export type StoryListeningProgress = {
  articleId: string;
  /** Each level has a text of its own: the place is in one of them. */
  level?: DailyLevel;
  /** The conversation about it; none before the story was opened. */
  sessionId?: string;
  /** The part. */
  index?: number;
  /** How the story was cut into parts. */
  segmentPlan?: string;
  completed?: boolean;
};

export const SEGMENT_PLAN = "words20-v1";

const progress = recordOf("dropped", {
  articleId: filled,
  level: optional(dailyLevel),
  sessionId: optional(text()),
  index: optional(integer({ min: 0 })),
  segmentPlan: optional(text()),
  completed: optional(boolean),
});

/** The learner's place, or their place in the story of one visit from free chat. */
export type StoryPlaceOwner = { accountId: string; visitId?: string };

function keyOf({ accountId, visitId }: StoryPlaceOwner): string {
  return `quorvel.story-listening.v1:${accountId}${visitId ? `:chat2:${visitId}` : ""}`;
}

export async function loadStoryProgress(owner: StoryPlaceOwner): Promise<StoryListeningProgress | undefined> {
  return progress(parseJson(await keyValueStore.get(keyOf(owner))));
}

export function saveStoryProgress(owner: StoryPlaceOwner, place: StoryListeningProgress): Promise<void> {
  return keyValueStore.set(keyOf(owner), JSON.stringify(place));
}
