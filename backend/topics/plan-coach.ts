import { wordForm, words } from "../../src/learning/text-forms";
import { isExplicitConversationStop } from "../../src/realtime/session/turns/stop-phrases";
import type { Coach, Reply } from "../conversations/coach";
import { denied, encouragements, goodQuestions, littleSaid, onlyProgram } from "../free-chat/coach/coach";
import { corrected } from "../free-chat/coach/corrections/mistakes";
import { helpWithEnglish } from "../free-chat/coach/english-help";
import { type Phrase, spoken } from "../free-chat/coach/phrase";
import { smallTalk } from "../free-chat/coach/small-talk";
import type { Topic, TopicQuestion } from "./topic";
import { questionCard, sentenceCard, sentenceDone } from "./topic-cards";

export type PlanPlace = {
  /** The step of the plan that is open, counted from 0. */
  step: number;
  /** How often it was put. */
  put: number;
  /** Answers given so far; they vary the wording. */
  answers: number;
};

type Said = Reply<PlanPlace>;

/** Leads through the plan of a topic. */
export function planCoach(topic: Topic): Coach<PlanPlace> {
  const { plan, remarks = {} } = topic;

  /** Puts the open step: as it stands, then in an easier form, and then the next one in its place. */
  function put(place: PlanPlace, say: string): Said {
    const step = plan[place.step];
    if (!step) return { text: joined(say, spoken(topic.ending)), place, ends: true };
    if (place.put > 1) return put(onwards(place), say);
    const asked = { ...place, put: place.put + 1 };
    const again = place.put > 0;
    if ("practise" in step) {
      const text = spoken([again ? planSpeech.onceMore : planSpeech.sayIt], { sentence: step.practise[0] });
      return { text: joined(say, text), place: asked, card: again ? undefined : sentenceCard(topic, step) };
    }
    const text = spoken([again ? step.choice : step.ask]);
    return { text: joined(say, text), place: asked, card: again ? undefined : questionCard(topic, step) };
  }

  const easier = (place: PlanPlace, say: string) => put({ ...place, put: Math.max(1, place.put) }, say);
  const next = (place: PlanPlace, say: string) => put(onwards(place), say);

  /** Once more the same question. */
  function again(place: PlanPlace, say: string): Said {
    const step = plan[place.step];
    if (!step || "practise" in step) return afterPractice(place, say);
    return { text: joined(say, spoken([step.ask])), place };
  }

  function afterPractice(place: PlanPlace, say: string): Said {
    const reply = next(place, say);
    return { ...reply, card: { ...sentenceDone, ...reply.card } };
  }

  function practised(place: PlanPlace, sentence: string, said: string): Said {
    const wanted = wordForm(sentence).split(" ");
    const heard = wordForm(said).split(" ");
    const right = wanted.filter((word) => heard.includes(word)).length / wanted.length;
    if (right < 0.8 && place.put < 2) return put(place, spoken([planSpeech.almost]));
    return afterPractice(place, spoken([right < 0.8 ? planSpeech.goodTry : planSpeech.exactly]));
  }

  /** Takes typed words for what they are. */
  function reaction(place: PlanPlace, { take, toAny }: TopicQuestion, typed: string): Said {
    const text = corrected(typed.trim());
    const heard = text.toLowerCase().replaceAll("’", "'");
    if (/\b(hint|help me|i need help)\b|提示/.test(heard)) {
      return { text: spoken([planSpeech.hint], { example: take }), place };
    }
    const english = helpWithEnglish(text);
    if (english) return (english.answered ? next : easier)(place, english.help);
    const talk = smallTalkAbout(place, heard);
    if (talk) return talk;
    if (text.endsWith("?") && !take.endsWith("?")) {
      const say = /\byou(?:r|rs)?\b/.test(heard) ? onlyProgram : goodQuestions;
      return again(place, spoken([byTurns(say, place)]));
    }
    if (littleSaid.test(text) && place.put < 2) return easier(place, spoken([byTurns(encouragements, place)]));
    const word = words(heard).find((said) => Object.hasOwn(remarks, said)) ?? "";
    return next(place, spoken([denied(text, word) ? toAny : (remarks[word] ?? toAny)]));
  }

  /** Answers words that mean the same in every conversation. */
  function smallTalkAbout(place: PlanPlace, heard: string): Said | undefined {
    const row = smallTalk.find((entry) => entry.heard.test(heard));
    if (!row) return undefined;
    const { goesOn, wish } = row;
    if (wish === "review" || wish === "subjects") return again(place, spoken([planSpeech.later]));
    if (goesOn === "next_subject") return next(place, spoken([planSpeech.nextQuestion]));
    const say = spoken(byTurns(row.say, place));
    if (wish === "goodbye") return { text: say, place, ends: true };
    // Who tells how they feel has answered.
    const goOn = typeof goesOn === "object" ? next : goesOn === "easier_question" ? easier : again;
    return { ...goOn(place, say), wish };
  }

  return {
    open: () => put({ step: 0, put: 0, answers: 0 }, spoken(topic.opening)),
    answer(before, said) {
      const place = { ...before, answers: before.answers + 1 };
      const step = plan[place.step];
      if (!step || isExplicitConversationStop(said)) return { text: spoken([planSpeech.farewell]), place, ends: true };
      if ("practise" in step) return practised(place, step.practise[0], said);
      return said === step.take ? next(place, spoken([step.toTake ?? step.toAny])) : reaction(place, step, said);
    },
    goOn: again,
    nextLine({ step }) {
      const open = plan[step];
      if (!open) return "Thank you, goodbye!";
      return "practise" in open ? open.practise[0] : open.take;
    },
  };
}

const onwards = (place: PlanPlace): PlanPlace => ({ ...place, step: place.step + 1, put: 0 });
const joined = (...texts: string[]) => texts.filter(Boolean).join(" ");

function byTurns<Item>(items: readonly Item[], { answers }: PlanPlace): Item {
  return items[answers % items.length] as Item;
}

export const planSpeech = {
  sayIt: ['Say this after me: "{sentence}"', "跟我说：“{sentence}”"],
  onceMore: ['Once more, slowly: "{sentence}"', "再来一遍，慢慢说：“{sentence}”"],
  almost: ["Almost!", "差一点！"],
  exactly: ["Exactly!", "就是这样！"],
  goodTry: ["Good, it gets easier every time.", "不错，每说一次都会更容易。"],
  hint: ['You could say something like this: "{example}"', "你可以这样说：“{example}”"],
  later: ["We can do that in the chat, after this.", "这个我们之后可以在聊天里做。"],
  nextQuestion: ["Then let's leave that one.", "那这个就先放一放。"],
  farewell: ["All right, we'll stop here.", "好的，那就到这里。"],
} satisfies Record<string, Phrase>;
