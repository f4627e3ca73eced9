import { withWeekday } from "../calendar";
import type { BackendContext } from "../context";
import { localDay } from "../learner/today";
import { memoryOf } from "../memory/learner-memory";

/** What the coach would have to make up: which day it is, and what becomes of the learner's words. */
export function honestAnswers(context: BackendContext, learner: string): string {
  const { profile, interests } = memoryOf(context, learner);
  const remembered = [
    profile.enabled && "what they tell about their life",
    interests.settings.enabled && "what they like or dislike",
  ].filter(Boolean);
  return [
    `Today is ${withWeekday(localDay(context, learner))}.`,
    `If they ask what happens to their words: you remember ${remembered.join(" and ") || "nothing new about them, as they have chosen"}; they see and delete that, or switch it off, on the page “Account” under “AI memory & preferences”.`,
    "Their chats stay until they delete their account there.",
    `The servers of the AI models that answer them get what they write and say. No other learner can read it; the people who run the app and those servers could.`,
  ].join(" ");
}
