import { listOf, parseJson, recordOf, text } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { EARLIER_TALK } from "../free-chat/earlier-talk";
import { answerFirst } from "../free-chat/instructions";
import type { Said } from "../mind/language-model";

/** Begins the part of the backend's own instructions that is written anew for each reply. */
export const HOW_THINGS_STAND = "How things stand now:";

const recentDialogue = promptText("recentDialogue").trim();

/** Whatever stands from the first of these on holds for one reply. */
const beginnings = [
  HOW_THINGS_STAND,
  answerFirst,
  EARLIER_TALK,
  recentDialogue,
  promptText("cardsOnScreen").trim(),
  promptText("taughtExpressions").trim(),
  "APPLICATION ",
  "CURRENT PHASE:",
  "STRUCTURE VALIDATION DATA:",
];

const exchanges = listOf(recordOf("dropped", { user: text(), assistant: text() }));
const earlier = listOf(recordOf("dropped", { learner: text(), you: text() }));

type Divided = {
  /** What a model at home has to read only once. */
  rules: string;
  /** What was said before, as far as the request tells. */
  talk: Said[];
  now: string;
};

/** Takes the instructions of a spoken turn apart: they end with what changes from turn to turn. */
export function dividedInstructions(instructions: string): Divided {
  const lines = instructions.split("\n");
  const first = lines.findIndex((line) => beginnings.some((beginning) => line.startsWith(beginning)));
  if (first < 0) return { rules: instructions, talk: [], now: "" };
  const talk: Said[] = [];
  const now = lines.slice(first).filter((line, place, changing) => {
    const before = line.startsWith(EARLIER_TALK) && earlier(parseJson(line.slice(EARLIER_TALK.length)));
    const recent = changing[place - 1] === recentDialogue && exchanges(parseJson(line));
    for (const { learner, you } of before || []) talk.push(...exchange(learner, you));
    for (const { user, assistant } of recent || []) talk.push(...exchange(user, assistant));
    return !before && !recent && line !== recentDialogue;
  });
  return { rules: lines.slice(0, first).join("\n").trim(), talk, now: now.join("\n").trim() };
}

const exchange = (learner: string, coach: string): Said[] => [
  { role: "user", content: learner },
  { role: "assistant", content: coach },
];
