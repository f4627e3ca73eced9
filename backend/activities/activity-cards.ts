import { freeChatVisitEvidence } from "../../src/learning/cards/card-recommendation";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { visitedCards } from "../cards/visited-cards";
import type { BackendContext } from "../context";
import type { OfferedCard } from "../free-chat/chat-sessions";
import type { ActivityMode } from "./rounds";

const activities: Record<ActivityMode, [title: string, description: string]> = {
  number_listening: ["Catch five numbers", "Hear a number and write it down."],
  sentence_listening: ["What did they say?", "Hear a sentence and answer a question about it."],
  shadowing: ["Say it after me", "Repeat three sentences aloud."],
  dictation: ["Write what you hear", "Write down three spoken sentences."],
  news_listening: ["Listen and answer", "Listen to an article and answer questions about it."],
};

const id = (mode: string) => `activity:${mode}`;

const cards: readonly FreeChatCard[] = Object.entries(activities).map(([mode, [title, description]]) => ({
  id: id(mode),
  kind: "standard_activity",
  title,
  description: `${description} A short exercise: 2 min, any level.`,
  practiceMode: mode,
}));

/** The cards that open the short exercises, with what the learner has tried. */
export function activityCards(context: BackendContext, learner: string): FreeChatCard[] {
  return freeChatVisitEvidence(cards, visitedCards(context, learner));
}

/** What learners call each exercise. */
const names: Record<ActivityMode, RegExp> = {
  number_listening: /\b(?:numbers?|digits?|prices?|phone numbers?)\b|数字/i,
  sentence_listening: /\blisten(?:ing)?\b(?!.*\bnews\b)|听力/i,
  shadowing:
    /\b(?:shadow(?:ing)?|repeat(?:ing)?|say (?:it |them |something )?after|aloud|pronunciation|pronounce)\b|跟读|发音/i,
  dictation: /\b(?:dictat\w+|spell(?:ing)?|write (?:down )?what|writing)\b|听写/i,
  news_listening: /\b(?:news|listen(?:ing)?)\b|新闻|听力/i,
};

/** Whoever names an exercise gets that one first. */
export function namedFirst<Card extends { practiceMode?: string }>(cards: readonly Card[], words: string): Card[] {
  const isNamed = ({ practiceMode }: Card) => names[practiceMode as ActivityMode]?.test(words) ?? false;
  return [...cards].sort((one, other) => Number(isNamed(other)) - Number(isNamed(one)));
}

/** To listen and repeat, for whoever asks how to pronounce a word. */
export const sayItAfterMe = id("shadowing");

export function offeredActivities(ids: readonly string[] = cards.map((card) => card.id)): OfferedCard[] {
  return cards
    .filter((card) => ids.includes(card.id))
    .map(({ id, title, practiceMode = "" }) => ({
      id,
      kind: "standard_activity",
      title,
      resourceId: practiceMode,
      practiceMode,
      alternative: false,
    }));
}
