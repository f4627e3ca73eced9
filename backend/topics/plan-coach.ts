import { wordForm, words } from "../../src/learning/text-forms";
import { isExplicitConversationStop } from "../../src/realtime/session/turns/stop-phrases";
import type { LeadingCoach, Reply } from "../conversations/leading-coach";
import { denied, encouragements, littleSaid, onlyProgram } from "../free-chat/coach/answer";
import { betterVersion, corrected, isRight } from "../free-chat/coach/corrections/mistakes";
import { asksForEnglish, englishHelp, helpWithEnglish, meaningInEnglish } from "../free-chat/coach/english-help";
import { type Phrase, spoken } from "../free-chat/coach/phrase";
import { smallTalk, type Wish } from "../free-chat/coach/small-talk";
import { sentences } from "../free-chat/coach/split-sentences";
import { heardWish, isQuestion, type TalkWish } from "./about-the-talk";
import { planSpeech } from "./plan-speech";
import type { PlannedTopic, Step, TopicQuestion } from "./planned-topic";
import { questionCard, sentenceCard, sentenceDone } from "./topic-cards";

export type PlanPlace = {
  /** The step of the plan that is open, counted from 0. */
  step: number;
  /** How often it was put, and in which words the last time. */
  put: number;
  question?: string;
  /** Answers given so far; they vary the wording. */
  answers: number;
  /** What the learner has told, the newest last. */
  told?: readonly string[];
  /** They wanted another topic, and were asked whether to stop. */
  leaving?: boolean;
};

type Said = Reply<PlanPlace>;

/** Leads through the plan of a topic. Whatever else the learner says is answered first, and the plan waits. */
export function planCoach(topic: PlannedTopic): LeadingCoach<PlanPlace> {
  const { plan, remarks = {}, asked = [] } = topic;

  /** Puts the open step: as it stands, then in an easier form, and then the next one in its place. */
  function put(place: PlanPlace, say: string): Said {
    const step = plan[place.step];
    if (!step) return { text: joined(say, spoken(topic.ending)), place, ends: true };
    if (place.put > 1 || isSaid(place, step)) return put(onwards(place), say);
    const first = place.put === 0;
    const question =
      "practise" in step
        ? spoken([first ? planSpeech.sayIt : planSpeech.onceMore], { sentence: step.practise[0] })
        : spoken([first ? firstForm(place, step) : step.choice]);
    const card = "practise" in step ? sentenceCard(topic, step) : questionCard(topic, step);
    return {
      text: joined(say, question),
      place: { ...place, put: place.put + 1, question },
      card: first ? card : undefined,
    };
  }

  /** A sentence that the learner has found by themselves. */
  const isSaid = ({ told = [] }: PlanPlace, step: Step) =>
    "practise" in step && told.some((text) => shareOf(step.practise[0], text) >= exactly);

  /** Nobody is asked for what they have told already. */
  const firstForm = ({ told = [] }: PlanPlace, { ask, known }: TopicQuestion) =>
    known && told.some((text) => known.heard.test(text)) ? known.ask : ask;

  const easier = (place: PlanPlace, say: string) => put({ ...place, put: Math.max(1, place.put) }, say);
  const next = (place: PlanPlace, say: string) => put(onwards(place), say);

  /** Once more the same question. */
  function again(place: PlanPlace, say: string): Said {
    return place.question && plan[place.step] ? { text: joined(say, place.question), place } : put(place, say);
  }

  /** Answers what isn't about the subject but about the talk itself. */
  function aboutTheTalk(place: PlanPlace, said: string, { id, about }: TalkWish): Said | undefined {
    switch (id) {
      case "another_topic":
        return { text: spoken([planSpeech.otherTopics, planSpeech.orStay]), place: { ...place, leaving: true } };
      case "stop":
        return { text: spoken([planSpeech.farewell]), place, ends: true };
      case "repeat":
        return again(place, spoken([planSpeech.repeat]));
      case "louder":
        return again(place, spoken([planSpeech.sound]));
      case "slower":
      case "faster":
        return { ...again(place, spoken([planSpeech[id]])), pace: id };
      case "correction":
        return judged(place, said);
      case "meaning":
        return about ? explained(place, about.toLowerCase()) : easier(place, spoken([planSpeech.easier]));
      case "english":
        return inEnglish(place, said, about);
      case "idea":
        return hinted(place);
      case "complaint":
        return ownAnswer(again(place, ""), spoken([planSpeech.sorry]));
      case "question":
      case "remark":
        return undefined;
    }
  }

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
    const reply = toldTheRest ? next({ ...place, told: [...(place.told ?? []), said] }, "") : again(place, "");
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
    if (word) return again(place, spoken([planSpeech.thisOne], { word }));
    const [newest] = told;
    if (!newest) return again(place, spoken([planSpeech.nothingYet]));
    const better = (/mistakes/i.test(asking) ? told : [newest]).map(betterVersion).find(Boolean);
    if (better) return again(place, spoken([planSpeech.better], { sentence: better }));
    if (/\bbetter\b/i.test(asking)) return { ...hinted(place), afterOwnAnswer: place.question };
    const right = sentences(newest).every((part) => isRight(part.trim()));
    return right
      ? again(place, spoken([planSpeech.noMistake]))
      : ownAnswer(again(place, ""), spoken([planSpeech.unsure]));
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

  function afterPractice(place: PlanPlace, say: string): Said {
    const reply = next(place, say);
    return { ...reply, card: { ...sentenceDone(topic), ...reply.card } };
  }

  /** Whoever talks on in place of trying the sentence hears it once more, and then the talk goes on. */
  function practised(place: PlanPlace, right: number, said: string): Said {
    if (right >= exactly) return afterPractice(place, spoken([planSpeech.exactly]));
    const tried = right >= 0.4;
    const aside = tried ? undefined : besideTheSubject(place, said);
    if (aside) return aside;
    const say = spoken([tried ? (place.put < 2 ? planSpeech.almost : planSpeech.goodTry) : planSpeech.heard]);
    if (place.put > 1) return afterPractice(place, say);
    return tried ? put(place, say) : { ...again(place, say), place: { ...place, put: 2 } };
  }

  /** Takes what was said for what it is. */
  function reaction(place: PlanPlace, step: TopicQuestion, said: string): Said {
    const aside = besideTheSubject(place, said);
    if (aside) return aside;
    if (isQuestion(said) && asksTheLearnerToAsk(step)) {
      return ownAnswer(afterAnswer(place, step)(place, ""), spoken([step.toAny]));
    }
    const yesOrNo = /^(?:is|are|do|does|did|has|have|would|should|may)\b/i.test(
      (place.question ?? "").replace(/^.*[,;:] /, ""),
    );
    const little = littleSaid.test(said) && !(yesOrNo && /^(?:yes|yeah|yep|no|nope)\b/i.test(said));
    if (little && place.put < 2) return easier(place, spoken([byTurns(encouragements, place)]));
    return next(place, spoken([step.toAny]));
  }

  /** How the plan goes on after the answer to a question. It never ends with one: the learner may want to know more. */
  function afterAnswer(place: PlanPlace, step: Step): typeof next {
    const wanted = "ask" in step && asksTheLearnerToAsk(step);
    return wanted && place.step + 1 < plan.length ? next : again;
  }

  /** Answers what the topic has a remark for, and what would mean the same in any conversation. */
  function besideTheSubject(place: PlanPlace, said: string): Said | undefined {
    const text = corrected(said.trim());
    if (foreignWords.test(said) || asksForWord.test(said)) return inEnglish(place, said);
    const heard = text.toLowerCase().replaceAll("’", "'");
    const step = plan[place.step];
    const question = step && "ask" in step ? step : undefined;
    const remark = words(heard).find((word) => Object.hasOwn(remarks, word) && !denied(text, word));
    if (remark) {
      const answers = question && !isQuestion(said) && (question.known?.heard.test(text) ?? true);
      return (answers ? next : again)(place, spoken([remarks[remark] as Phrase]));
    }
    return (
      smallTalkAbout(place, heard) ?? (question && asksTheLearnerToAsk(question) ? undefined : askedBack(place, heard))
    );
  }

  /** Long sentences belong to the subject, unless they tell of a feeling. */
  function smallTalkAbout(place: PlanPlace, heard: string): Said | undefined {
    const short = words(heard).length <= 6;
    const row = smallTalk.find((entry) => (short || typeof entry.goesOn === "object") && entry.heard.test(heard));
    if (!row) return undefined;
    const { goesOn, wish } = row;
    if (wish === "review" || wish === "subjects") return again(place, spoken([planSpeech.later]));
    if (goesOn === "next_subject") return next(place, spoken([planSpeech.nextQuestion]));
    const say = spoken(byTurns(row.say, place));
    if (wish === "goodbye") return { text: say, place, ends: true };
    const goOn = typeof goesOn === "object" ? next : goesOn === "easier_question" ? easier : again;
    return { ...goOn(place, say), pace: paceOf(wish) };
  }

  function askedBack(place: PlanPlace, heard: string): Said | undefined {
    if (!isQuestion(heard)) return undefined;
    const aboutCoach = /\b(?:do|did|are|were|have) you\b|\byours?\b/.test(heard)
      ? byTurns(onlyProgram, place)
      : planSpeech.unknown;
    return ownAnswer(again(place, ""), spoken([aboutCoach]));
  }

  return {
    open: () => put({ step: 0, put: 0, answers: 0 }, spoken(topic.opening)),
    answer({ leaving, ...before }, said, reported) {
      const place = { ...before, answers: before.answers + 1 };
      const step = plan[place.step];
      const leaves = isExplicitConversationStop(said) || (leaving && noMore.test(said));
      if (!step || leaves) return { text: spoken([planSpeech.farewell]), place, ends: true };
      if (leaving && goOn.test(said)) return again(place, "");
      const answered = { ...place, told: [...(place.told ?? []), said] };
      if ("take" in step && said === step.take) return next(answered, spoken([step.toTake ?? step.toAny]));
      const right = "practise" in step ? shareOf(step.practise[0], said) : 0;
      if (right >= exactly) return practised(answered, right, said);
      const wish = reported ?? heardWish(said);
      const ofTheScene = !wish || ["question", "remark", "complaint"].includes(wish.id);
      const [, known] = (ofTheScene && asked.find(([words]) => words.test(said))) || [];
      if (known) return afterAnswer(place, step)(answered, spoken([known]));
      const aside = wish && aboutTheTalk(place, said, wish);
      if (aside) return aside;
      if ("practise" in step) {
        const reply = practised(answered, right, said);
        return wish?.id === "remark" ? { ...reply, afterOwnAnswer: reply.place.question } : reply;
      }
      if (wish?.id === "remark") return ownAnswer(easier(answered, ""), spoken([planSpeech.heard]));
      if (wish?.id === "question" && !asksTheLearnerToAsk(step)) {
        return ownAnswer(again(place, ""), spoken([planSpeech.unknown]));
      }
      return reaction(answered, step, said);
    },
    goOn(place, say) {
      const step = plan[place.step];
      return step && "practise" in step ? afterPractice(place, say) : again(place, say);
    },
    nextLine({ step }) {
      const open = plan[step];
      if (!open) return "Thank you, goodbye!";
      return "practise" in open ? open.practise[0] : open.take;
    },
  };
}

/** The plan knows no certain answer: a speech model gives one of its own, and any other voice says `text`. */
function ownAnswer(reply: Said, text: string): Said {
  return { ...reply, text: joined(text, reply.text), afterOwnAnswer: reply.text };
}

export function paceOf(wish: Wish | undefined): "slower" | "faster" | undefined {
  return wish === "slower" || wish === "faster" ? wish : undefined;
}

const exactly = 0.8;
const foreignWords = /(?!\p{Script=Latin})\p{L}{2,}/u;
const asksForWord = new RegExp(
  `${asksForEnglish.source}|\\b(?:know|what is|what's) the (?:english )?word\\b|\\bcalled\\b.*\\?|\\b(?:wie sagt man|c[oó]mo se di(?:ce|z)|comment dit-on|come si dice)\\b`,
  "i",
);
const goOn = /^(?:yes|yeah|ok(?:ay)?|sure|go on|continue|here|好|继续)\b[^?]{0,15}$/i;
/** A refusal and nothing else: "No? Then I'm in the hotel Central" goes on. */
const noMore =
  /^(?:no|nope|stop|another|other|不)\b(?:[\s,.!]+(?:thanks?|thank you|please|stop|another|other|topic|one|it|here|now))*[.!\s]*$/i;

const asksTheLearnerToAsk = ({ take, mayAsk }: TopicQuestion) => mayAsk || take.endsWith("?");

/** How much of a sentence was said. */
function shareOf(sentence: string, text: string): number {
  const wanted = wordForm(sentence).split(" ");
  const said = wordForm(text).split(" ");
  return wanted.filter((word) => said.includes(word)).length / wanted.length;
}

/** What the coach has said or is about to say, beginning with the open step. */
function phrasesOfPlan({ opening, plan, remarks = {} }: PlannedTopic, step: number): Phrase[] {
  const steps = [...plan.slice(step), ...plan.slice(0, step)];
  const asked = steps.flatMap((entry) =>
    "practise" in entry ? [entry.practise] : [entry.ask, entry.choice, entry.toAny],
  );
  return [...asked, ...opening, ...Object.values(remarks)];
}

const onwards = (place: PlanPlace): PlanPlace => ({ ...place, step: place.step + 1, put: 0 });
const longestSentence = (text: string) =>
  sentences(text)
    .reduce((longest, sentence) => (sentence.length > longest.length ? sentence : longest))
    .trim();
const joined = (...texts: string[]) => texts.filter(Boolean).join(" ");

function byTurns<Item>(items: readonly Item[], { answers }: PlanPlace): Item {
  return items[answers % items.length] as Item;
}
