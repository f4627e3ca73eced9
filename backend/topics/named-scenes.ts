import { termsIn } from "../cards/query";
import { openTopics } from "./all-topics";
import type { PlannedTopic } from "./planned-topic";

const scenes = openTopics.filter(({ task }) => task.kind === "roleplay");

/** The scenes to play that a text names, such as “a phone call with a doctor”, the one with most of its words first. */
export function scenesIn(text: string): PlannedTopic[] {
  const shared = ({ subjects }: PlannedTopic) => termsIn(text.replace(refused, ""), subjects);
  return scenes.filter(shared).sort((one, other) => shared(other) - shared(one));
}

/** "Another scene, but not the hotel" */
const refused = /\b(?:not|no|without|than) (?:(?:the|an?|in|at) )*\w+/gi;
