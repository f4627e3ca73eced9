import { wordForm, words } from "../../src/learning/text-forms";
import { asksForEnglish, englishHelp, helpWithEnglish, meaningInEnglish } from "../coach/about-english/english-help";
import { corrected, isKnownAsRight, mistakesIn } from "../coach/corrections/mistakes";
import { shareOf } from "../coach/corrections/same-answers";
import { type Phrase, spoken } from "../coach/phrase";
import { sentences } from "../coach/split-sentences";
import { planSpeech } from "./plan-speech";
import { exactly, ownAnswer, type PlanPlace, type PlanSteps, type Said, tried } from "./plan-steps";
import type { PlannedTopic } from "./planned-topic";

/** Helps with the English of a talk about a topic, and leads back to the plan. */
export function planHelp(topic: PlannedTopic, { again, back, easier, rephrased, next }: PlanSteps, language: string) {
  const { plan } = topic;

  /** A difficult word in easy ones, or else, for who reads it, the Chinese of the sentence in which it was heard. */
  function explained(place: PlanPlace, word: string): Said {
    const heard = phrasesOfPlan(topic, place.step).find(([english]) => ` ${wordForm(english)} `.includes(` ${word} `));
    const isSentence = heard && wordForm(heard[0]) === word;
    const known = isSentence ? undefined : meaningInEnglish(word);
    if (known) return ownAnswer(again(place, ""), known);
    if (!heard || language !== "zh") {
      const asked = place.put < 2 ? rephrased(place) : again(place, "");
      const help = isSentence ? [planSpeech.translation] : [planSpeech.unexplained, planSpeech.translation];
      return ownAnswer(asked, spoken(help, { word }));
    }
    const [sentence, chinese] = heard;
    const translated = spoken([planSpeech.translated], { sentence, chinese });
    const reply = ownAnswer(again(place, ""), translated);
    // The open question needn't be put again after its translation.
    return place.question?.includes(sentence) ? { ...reply, text: translated } : reply;
  }

  /** The English for what the learner can't say; if they have said the rest, that is their answer. */
  function inEnglish(place: PlanPlace, said: string): Said {
    const english = helpWithEnglish(said, language);
    if (english && english.help !== spoken(englishHelp.onlyEnglish))
      return ownAnswer((english.answered ? next : easier)(place, ""), english.help);
    if (!/\p{Script=Latin}/u.test(said)) return onlyInEnglish(place);
    const toldTheRest = !asksForWord.test(said) && words(said).length > 4;
    const reply = toldTheRest ? next({ ...place, told: [...(place.told ?? []), said] }, "") : back(place, "");
    return ownAnswer(reply, englishFor(said));
  }

  /** Whoever writes in another language gets the open question again, in easier words. */
  const onlyInEnglish = (place: PlanPlace) => ownAnswer(easier(place, ""), spoken(englishHelp.onlyEnglish));

  function englishFor(said: string, about?: string): string {
    const onlyEnglish = spoken(englishHelp.onlyEnglish);
    const help = helpWithEnglish(said, language)?.help;
    if (help && help !== onlyEnglish) return help;
    const word = about ?? (help ? undefined : foreignWords.exec(said)?.[0]);
    return word ? spoken(englishHelp.noWord, { word }) : onlyEnglish;
  }

  /** What was wrong in what the learner has told, or in their try at a sentence. Only what is known to be right is called so. */
  function judged(place: PlanPlace, asking: string, about = quoted.exec(asking)?.[1]): Said {
    const { told = [] } = place;
    const said = about && (sentenceWith(told, about) ?? about);
    const step = plan[place.step];
    const wanted = step && "practise" in step ? step.practise[0] : "";
    const knows = { judged: said };
    if (wanted && shareOf(wanted, said ?? told.at(-1) ?? "") >= tried) {
      const text = spoken([planSpeech.better], { sentence: wanted });
      return { text, place, afterOwnAnswer: place.question, knows };
    }
    const all = /mistakes/i.test(asking);
    const verdict = verdictOn(said ? [said] : told.slice(all ? 0 : -1), asking);
    if (!verdict) return { ...hinted(place), knows };
    return { ...ownAnswer(back(place, ""), verdict), knows };
  }

  /** Nothing where a better wording is wanted and none is known. */
  function verdictOn(said: readonly string[], asking: string): string | undefined {
    const word = oneOfTwo(asking);
    if (word) return spoken([planSpeech.thisOne], { word });
    const newest = said.at(-1);
    if (!newest) return spoken([planSpeech.nothingYet]);
    const better = said
      .flatMap(mistakesIn)
      .map((mistake) => mistake.better)
      .slice(-2);
    if (better.length > 0) return spoken([planSpeech.better], { sentence: better.join(" … ") });
    if (/\bbetter\b/i.test(asking)) return undefined;
    const right = said.flatMap(sentences).every((part) => isKnownAsRight(part.trim()));
    return right ? spoken([planSpeech.noMistake], { sentence: newest }) : spoken([planSpeech.unsure]);
  }

  /** "Is it A or B?": the one that the coach uses. */
  function oneOfTwo(asking: string): string | undefined {
    const [, ...both] = eitherOr.exec(asking) ?? [];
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
    if (!step) return next(place, "");
    if ("practise" in step)
      return { text: spoken([planSpeech.beginning], { start: startOf(step.practise[0]) }), place };
    const hint = spoken([planSpeech.hint], { example: corrected(step.take) });
    return { text: hint, place, afterOwnAnswer: place.question };
  }

  return { explained, englishFor, inEnglish, onlyInEnglish, judged, hinted };
}

/** Words of another script, or the question for an English one. */
export const needsEnglish = (said: string) => foreignWords.test(said) || asksForWord.test(said);

const foreignWords = /(?!\p{Script=Latin})\p{L}{2,}/u;
const asksForWord = new RegExp(
  `${asksForEnglish.source}|\\b(?:know|what is|what's) the (?:english )?word\\b|\\bcalled\\b.*\\?`,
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

/** The sentence of the learner from which they quote. */
const sentenceWith = (told: readonly string[], words: string) =>
  told
    .flatMap(sentences)
    .findLast((sentence) => shareOf(words, sentence) >= exactly)
    ?.trim();

const quoted = /["“]([^"”]+)["”]/;
/** Looks back from each "or": to try each mark with each "or" behind it would take seconds where there are hundreds. */
const eitherOr = /\bor (?<=["“']([^"”]+)["”']\W.*or )["“']([^"”][^"”']*)["”']/;

/** Its first clause, or its first half. */
function startOf(sentence: string): string {
  const [, clause] = /^(\S+ \S+ [^,]+),/.exec(sentence) ?? [];
  const parts = sentence.split(" ");
  return clause ?? parts.slice(0, Math.ceil(parts.length / 2)).join(" ");
}
