import { allTopics } from "../../../topics/all-topics";
import { correctionLessons } from "../correction-lessons";
import { sentences } from "../split-sentences";
import { threads } from "../threads/all-threads";

const inThreads = threads.flatMap(({ questions }) => questions);
const steps = allTopics.flatMap(({ plan }) => plan);
const takes = [...inThreads, ...steps].flatMap((step) => ("take" in step ? sentences(step.take) : []));

/** What the scripts say for the learner. Whoever wrote it has read its corrections, too. */
export const takenSentences: ReadonlySet<string> = new Set(takes.map((sentence) => sentence.trim()));

/** Their mistakes that no rule would find. */
export const scriptedMistakes = new Map(
  inThreads.flatMap(({ mistake }) => (mistake ? [[mistake.said, mistake] as const] : [])),
);

/** What the coach itself gives as an example. */
export const models: ReadonlySet<string> = new Set([
  ...[...scriptedMistakes.values()].map(({ better }) => better),
  ...Object.values(correctionLessons).map(({ own }) => own),
  ...steps.flatMap((step) => ("practise" in step ? step.practise[0] : [])),
]);
