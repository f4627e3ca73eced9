import { words } from "../../src/learning/text-forms";
import { openTopics } from "./all-topics";
import type { PlannedTopic } from "./planned-topic";

const scenes = openTopics.filter(({ task }) => task.kind === "roleplay");

/** The scenes to play that a text names, such as “a phone call with a doctor”, the one with most of its words first. */
export function scenesIn(text: string): PlannedTopic[] {
  const said = new Set(wordsOf(text.replace(refused, "")));
  const shared = ({ subjects }: PlannedTopic) =>
    subjects.filter((subject) => wordsOf(subject).every((word) => said.has(word))).length;
  return scenes.filter(shared).sort((one, other) => shared(other) - shared(one));
}

/** "Another scene, but not the hotel" */
const refused = /\b(?:not|no|without|than) (?:(?:the|an?|in|at) )*\w+/gi;

const wordsOf = (text: string) => words(text.toLowerCase()).map((word) => word.replace(/(?<=\w{3})s$/, ""));
