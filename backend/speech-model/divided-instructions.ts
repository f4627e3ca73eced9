import { listOf, optional, parseJson, recordOf, text } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { EARLIER_TALK } from "../free-chat/earlier-talk";
import { answerFirst } from "../free-chat/instructions";
import type { Said } from "../mind/language-model";
import { withBriefData } from "./brief-data";

/** Begins the part of the backend's own instructions that is written anew for each reply. */
export const HOW_THINGS_STAND = "How things stand now:";

const recentDialogue = promptText("recentDialogue").trim();

/** Begins what a talk is about, as long as that stays the same. */
const material = "STORY DATA:";

/** Whatever stands from the first of these on holds for one reply. */
const beginnings = [
  "STORY TURN DATA:",
  "DAILY TURN DATA:",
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

/** In some, only one of the two has spoken. */
const exchanges = listOf(recordOf("dropped", { user: optional(text()), assistant: optional(text()) }));
const earlier = listOf(recordOf("dropped", { learner: text(), you: text() }));

/** Begins a rule for certain data alone, such as those of the last reply of a practice. */
const condition = /^When `[\w.]*?(\w+)` is `(\w+)`: /;

type Divided = {
  /** What a model at home has to read only once. */
  rules: string;
  /** What the talk is about, where that changes in the middle of it. */
  material: string;
  /** What was said before, as far as the request tells. */
  talk: Said[];
  now: string;
};

/** Takes the instructions of a spoken turn apart: they end with what changes from turn to turn. */
export function dividedInstructions(instructions: string): Divided {
  const lines = withBriefData(instructions).split("\n");
  const changes = lines.findIndex((line) => beginnings.some((beginning) => line.startsWith(beginning)));
  const first = changes < 0 ? lines.length : changes;
  const about = lines.slice(0, first).lastIndexOf(material);
  const end = about < 0 ? first : about;
  const talk: Said[] = [];
  const now = lines.slice(first).filter((line, place, changing) => {
    const before = line.startsWith(EARLIER_TALK) && earlier(parseJson(line.slice(EARLIER_TALK.length)));
    const recent = changing[place - 1] === recentDialogue && exchanges(parseJson(line));
    for (const { learner, you } of before || []) talk.push(...exchange(learner, you));
    for (const { user, assistant } of recent || []) talk.push(...exchange(user, assistant));
    return !before && !recent && line !== recentDialogue;
  });
  const whole = (part: readonly string[]) => part.join("\n").trim();
  const conditional = lines.slice(0, end).filter((line) => condition.test(line));
  const holds = (line: string) => {
    const [, name, value] = condition.exec(line) ?? [];
    return now.some((data) => data.includes(`"${name}":"${value}"`));
  };
  return {
    rules: whole(lines.slice(0, end).filter((line) => !conditional.includes(line))),
    material: whole(lines.slice(end, first)),
    talk,
    now: whole([...conditional.filter(holds), ...now]),
  };
}

const exchange = (learner?: string, coach?: string): Said[] => [
  ...(learner ? [{ role: "user", content: learner } as const] : []),
  ...(coach ? [{ role: "assistant", content: coach } as const] : []),
];
