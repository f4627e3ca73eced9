import { wordForm, words } from "../../src/learning/text-forms";
import { betterVersion, corrected, isRight } from "../free-chat/coach/corrections/mistakes";
import { asksForEnglish, englishHelp, helpWithEnglish, meaningInEnglish } from "../free-chat/coach/english-help";
import { type Phrase, spoken } from "../free-chat/coach/phrase";
import { sentences } from "../free-chat/coach/split-sentences";
import { planSpeech } from "./plan-speech";
import { ownAnswer, type PlanPlace, type PlanSteps, type Said } from "./plan-steps";
import type { PlannedTopic } from "./planned-topic";

/** Helps with the English of a talk about a topic, and leads back to the plan. */
export function planHelp(topic: PlannedTopic, { again, back, easier, next }: PlanSteps) {
  const { plan } = topic;

  /** A difficult word in easy ones, or else the Chinese of the sentence in which it was heard. */
  function explained(place: PlanPlace, word: string): Said {
    const known = meaningInEnglish(word);
    if (known) return again(place, known);
    const heard = phrasesOfPlan(topic, place.step).find(([english]) => ` ${wordForm(english)} `.includes(` ${word} `));
    const simpler = place.put < 2 ? easier : again;
    if (!heard) return ownAnswer(simpler(place, ""), spoken(englishHelp.unknown, { word }));
    const [sentence, chinese] = heard;
    const translated = spoken([planSpeech.translated], { sentence, chinese });
    const reply = ownAnswer(again(place, ""), translated);
    // The open question needn't be put again after its translation.
    return place.question?.includes(sentence) ? { ...reply, text: translated } : reply;
  }

  /** The English for what the learner can't say; if they have said the rest, that is their answer. */
  function inEnglish(place: PlanPlace, said: string, about?: string): Said {
    const english = helpWithEnglish(said);
    const unknown = english?.help === spoken(englishHelp.onlyEnglish);
    if (english && !unknown) return (english.answered ? next : easier)(place, english.help);
    const word = about ?? foreignWords.exec(said)?.[0];
    const toldTheRest = !asksForWord.test(said) && words(said).length > 4;
    const reply = toldTheRest ? next({ ...place, told: [...(place.told ?? []), said] }, "") : back(place, "");
    return ownAnswer(reply, unknown || !word ? spoken(englishHelp.onlyEnglish) : spoken([planSpeech.noWord], { word }));
  }

  /** What was wrong in what the learner has told, or in their try at a sentence. */
  function judged(place: PlanPlace, asking: string): Said {
    const step = plan[place.step];
    const told = (place.told ?? []).toReversed();
    const wanted = step && "practise" in step && place.put > 1 ? step.practise[0] : undefined;
    if (wanted) {
      return { text: spoken([planSpeech.better], { sentence: wanted }), place, afterOwnAnswer: place.question };
    }
    const word = oneOfTwo(asking);
    if (word) return back(place, spoken([planSpeech.thisOne], { word }));
    const [newest] = told;
    if (!newest) return back(place, spoken([planSpeech.nothingYet]));
    const better = (/mistakes/i.test(asking) ? told : [newest]).map(betterVersion).find(Boolean);
    if (better) return back(place, spoken([planSpeech.better], { sentence: better }));
    if (/\bbetter\b/i.test(asking)) return { ...hinted(place), afterOwnAnswer: place.question };
    const right = sentences(newest).every((part) => isRight(part.trim()));
    return right
      ? back(place, spoken([planSpeech.noMistake]))
      : ownAnswer(back(place, ""), spoken([planSpeech.unsure]));
  }

  /** "Is it A or B?": the one that the coach uses. */
  function oneOfTwo(asking: string): string | undefined {
    const [, ...both] = /["“']([^"”]+?)["”']\W.*?\bor ["“']([^"”]+?)["”']/.exec(asking) ?? [];
    const ours = ` ${wordForm(
      phrasesOfPlan(topic, 0)
        .map(([english]) => english)
        .join(" "),
    )} `;
    const used = both.filter((word) => ours.includes(` ${wordForm(word)} `));
    return used.length === 1 ? used[0] : undefined;
  }

  function hinted(place: PlanPlace): Said {
    const step = plan[place.step];
    if (!step || "practise" in step) return again(place, "");
    const example = longestSentence(corrected(step.take));
    return { text: spoken([planSpeech.hint], { example }), place };
  }

  return { explained, inEnglish, judged, hinted };
}

/** Words of another script, or the question for an English one. */
export const needsEnglish = (said: string) => foreignWords.test(said) || asksForWord.test(said);

const foreignWords = /(?!\p{Script=Latin})\p{L}{2,}/u;
const asksForWord = new RegExp(
  `${asksForEnglish.source}|\\b(?:know|what is|what's) the (?:english )?word\\b|\\bcalled\\b.*\\?|\\b(?:wie sagt man|c[oó]mo se di(?:ce|z)|comment dit-on|come si dice)\\b`,
  "i",
);
/** What the coach has said or is about to say, beginning with the open step. */
function phrasesOfPlan({ opening, plan, remarks = {} }: PlannedTopic, step: number): Phrase[] {
  const steps = [...plan.slice(step), ...plan.slice(0, step)];
  const asked = steps.flatMap((entry) =>
    "practise" in entry ? [entry.practise] : [entry.ask, entry.choice, entry.toAny],
  );
  return [...asked, ...opening, ...Object.values(remarks)];
}

const longestSentence = (text: string) =>
  sentences(text)
    .reduce((longest, sentence) => (sentence.length > longest.length ? sentence : longest))
    .trim();
