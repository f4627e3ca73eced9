import { listOf, optional, parseJson, recordOf, text } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { beginsTurnData } from "../../src/realtime/protocol/turn-data";
import { EARLIER_TALK } from "../free-chat/earlier-talk";
import type { Said } from "../mind/language-model";
import { withBriefData } from "./brief-data";
import { HOW_THINGS_STAND } from "./how-things-stand";

const recentDialogue = promptText("recentDialogue").trim();

/** Begins what a talk is about, as long as that stays the same. */
const material = "STORY DATA:";

/** The app's other texts that come with what holds for one turn. */
const ofTheApp = (["recentDialogue", "cardsOnScreen", "taughtExpressions", "spokenPhase"] as const).map((name) =>
  promptText(name).trim(),
);

/** Whatever stands from such a line on holds for one reply. */
const changes = (line: string) =>
  line === HOW_THINGS_STAND || beginsTurnData(line) || ofTheApp.some((beginning) => line.startsWith(beginning));

/** In some, only one of the two has spoken. */
const exchanges = listOf(recordOf("dropped", { user: optional(text()), assistant: optional(text()) }));
const earlier = listOf(recordOf("dropped", { learner: text(), you: text() }));

/** Begins a rule for certain data alone, such as those of the last reply of a practice, or a question that may not be there. */
const condition = /^When `[\w.]*?(\w+)` is `(\w+)`: |^(?:If|Where) the data has (?:an? )?`(\w+)`/;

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
  const change = lines.findIndex(changes);
  const first = change < 0 ? lines.length : change;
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
    const [, name, value, field] = condition.exec(line) ?? [];
    const wanted = field ? `"${field}":` : `"${name}":"${value}"`;
    return now.some((data) => data.includes(wanted));
  };
  const told = whole([...conditional.filter(holds), ...now.filter((line) => !condition.test(line) || holds(line))]);
  return {
    rules: whole(lines.slice(0, end).filter((line) => !conditional.includes(line))),
    material: whole(lines.slice(end, first)),
    talk,
    now: told === HOW_THINGS_STAND ? "" : told,
  };
}

const exchange = (learner?: string, coach?: string): Said[] => [
  ...(learner ? [{ role: "user", content: learner } as const] : []),
  ...(coach ? [{ role: "assistant", content: coach } as const] : []),
];
