import { withWeekday } from "../calendar";
import type { BackendContext } from "../context";
import { localDay } from "../learner/today";
import { memoryOf } from "../memory/learner-memory";
import { farthest, type Reach } from "../mind/reach";

export const today = (context: BackendContext, learner: string) =>
  `Today is ${withWeekday(localDay(context, learner))}.`;

/** What the coach would have to make up: which day it is, and what becomes of the learner's words. */
export function honestAnswers(context: BackendContext, learner: string): string {
  const { profile, interests } = memoryOf(context, learner);
  const remembered = [
    profile.enabled && "what they tell about their life",
    interests.settings.enabled && "what they like or dislike",
  ].filter(Boolean);
  const { mind, mouth } = context;
  const { reach: spoken = "computer" } = mouth;
  const speaker = farthest([mind.reach, spoken]) === mind.reach ? "" : speakers[spoken];
  return [
    today(context, learner),
    `If they ask what happens to their words: ${readers[mind.reach]}${speaker} You remember ${remembered.join(" and ") || "nothing new about them, as they have chosen"}: they see and delete that under “AI memory & preferences” on the page “Account”. Their chats stay until they delete their account there.`,
  ].join(" ");
}

const readers: Readonly<Record<Reach, string>> = {
  computer: "they stay on the computer that runs this app, where its owner could read them. No service gets them.",
  server: "they go to an AI model on a server of whoever runs this app, who could read them. No other learner can.",
  service:
    "they go to the service of an AI model. The people who run it and this app could read them, but no other learner.",
};

/** Told where the coach's voice is farther away than whoever hears and understands the learner. */
const speakers: typeof readers = {
  computer: "",
  server: " What you say aloud goes to a voice on a server of whoever runs this app.",
  service: " What you say aloud goes to the service that gives you your voice.",
};
