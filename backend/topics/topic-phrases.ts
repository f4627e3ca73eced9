import type { Phrase } from "../coach/phrase";
import { dictationSpeech } from "../conversations/dictation-coach";
import { justTalking } from "../conversations/requested-practice";
import { materialSpeech } from "../text-voice/stored-material";
import { allTopics } from "./all-topics";
import { planSpeech } from "./plan-speech";
import type { Step } from "./planned-topic";
import { cardTexts } from "./topic-cards";

/** All that the coach says in topic conversations. */
export const topicPhrases: readonly Phrase[] = [
  ...allTopics.flatMap(({ opening, plan, remarks = {}, asked = [], ending }) => [
    ...opening,
    ...plan.flatMap(phrasesOf),
    ...Object.values(remarks),
    ...asked.map(([, say]) => say),
    ...ending,
  ]),
  ...[planSpeech, dictationSpeech, materialSpeech, cardTexts].flatMap((speech): Phrase[] => Object.values(speech)),
  justTalking,
];

function phrasesOf(step: Step): Phrase[] {
  if ("practise" in step) return [step.practise];
  const { ask, choice, toTake, toAny, known } = step;
  return [ask, choice, toAny, ...(toTake ? [toTake] : []), ...(known ? [known.ask] : [])];
}
