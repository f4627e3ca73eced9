import { oneOf } from "../../src/common/read-json";
import { wordForm } from "../../src/learning/text-forms";
import type { SpokenPreferenceCommand } from "../../src/realtime/protocol/spoken-preferences";
import { preferenceValues } from "../../src/settings/preferences";
import { askedMeaning } from "../coach/about-english/asked-meaning";
import { asks, onlyOpens } from "../coach/asks";
import { heard } from "../wishes/heard";
import type { AnyWish } from "../wishes/wishes";

/** What a learner wants of the talk itself, whatever its subject is, as the speech model is told of it. */
export const talkWishes = {
  repeat: "to hear the coach's last words again",
  slower: "slower speech",
  faster: "faster speech",
  louder: "another volume",
  level: "another level of English from now on, and not just an easier question: `about` is that level, A1 to C2",
  own_language: "more or less of their own language from now on: `about` is none, little, medium, more or adaptive",
  meaning: "to know what a word or the coach's words mean, or they didn't understand",
  english: "the English for something, or they used a word of another language",
  correction: "to know what is right or wrong in their English, or how to say it better",
  rule: "to know a rule of English grammar: `about` is its usual name, such as “present perfect”",
  idea: "to know what they could say",
  time: "a moment to think, or to do something else",
  question: "to know or get something else, from the coach or the person whom the coach plays",
  complaint: "they are unhappy with the coach or with this talk, not with something in the scene",
  start_over: "to do this talk again, or in another way",
  another_topic: "to talk about something else",
  stop: "to end the talk, or they say goodbye",
} as const;

export type TalkWish = {
  id: keyof typeof talkWishes;
  /** The word or words that it is about, or the setting that they name. */
  about?: string;
};

/** What a wish changes for good. */
export function settingsFor(wish: TalkWish | undefined): SpokenPreferenceCommand["changes"] | undefined {
  if (wish?.id === "slower" || wish?.id === "faster") return { speed: wish.id };
  const freeChatLevel = wish?.id === "level" && oneOf(preferenceValues.freeChatLevel)(wish.about?.toUpperCase());
  if (freeChatLevel) return { freeChatLevel };
  const chinese = wish?.id === "own_language" && oneOf(preferenceValues.chinese)(wish.about?.toLowerCase());
  return chinese ? { chinese } : undefined;
}

/** What a speech model has understood. Where none listens, the words alone must tell. */
export type Heard = {
  wish?: TalkWish;
  /** The steps of the plan that the words settle, counted from 0. */
  answered: readonly number[];
};

/** The wishes that patterns hear in the learner's words. The first that fits counts. */
const listened = {
  start_over: "start_over",
  goodbye: "stop",
  stop: "stop",
  end_chat: "stop",
  another_topic: "another_topic",
  chat: "another_topic",
  correction: "correction",
  slower: "slower",
  faster: "faster",
  repeat: "repeat",
  meaning: "meaning",
  easier: "meaning",
  idea: "idea",
  help: "idea",
  time: "time",
  complaint: "complaint",
  not_answered: "complaint",
} satisfies { [W in AnyWish]?: TalkWish["id"] };

/** What the learner wants, as far as their words alone tell it, and the question that they have heard before. */
export function heardWish(text: string, question?: string): TalkWish | undefined {
  const about = askedMeaning(text, question);
  if (about) return { id: "meaning", about };
  const [, letter, digit] = namedLevel.exec(wordForm(text)) ?? [];
  if (digit) return { id: "level", about: letter + digit.replace("one", "1").replace("two", "2") };
  const wish = heard(text, Object.keys(listened) as (keyof typeof listened)[]);
  if (!wish && judgesWords.test(text) && heard(text, ["about_english"])) return { id: "correction" };
  return wish && { id: listened[wish] };
}

/** Who names a level and tells nothing besides: "I'm at level B1" is news. */
const namedLevel =
  /^(?=.*\b(?:level|english|speak|talk)\b)(?:(?:please|can|could|you|we|i|want|would like|to|let s|now|set|change|switch|go|speak|talk|use|my|your|the|english|at|in|on|level) )*([abc]) ?([12]|one|two)(?: (?:level|english|please|now|with me))*$/;

/** "Is 'medicine' right, or 'medicament'?" */
const judgesWords =
  /["“'‘][^"”'’]+["”'’].*\b(?:right|correct|wrong|or)\b|\b(?:right|correct|wrong)\b.*["“'‘][^"”'’]+["”'’]/;

/** The learner asks something, other than by guessing an answer aloud. */
export const isQuestion = (text: string): boolean => parts(text).some(asks);

/** What the learner tells before a question or after it; nothing if they ask nothing. */
export function toldBesideQuestion(text: string): string {
  const all = parts(text);
  const question = all.findIndex(asks);
  // After a wish comes its reason: "Can we stop? This is boring."
  const told = heardWish(text) ? all.slice(0, question) : all.filter((part) => !asks(part));
  return question < 0 ? "" : told.filter((part) => !onlyOpens(part)).join(" ");
}

/** The sentences of a text. Aloud, a question often follows in the same one: "The red one, but when will I get it back?" */
const parts = (text: string) =>
  text.trim().split(/(?<=[.!?])\s+|,? (?=(?:and|but) (?:what|when|where|why|how|can|do|is) .*\?)/i);
