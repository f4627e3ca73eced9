import { inDanger } from "../../wishes/danger";
import { endsTalk } from "../../wishes/ends-talk";
import { heard } from "../../wishes/heard";
import { corrected } from "./corrections/mistakes";
import { asksForEnglish, helpWithEnglish, judgedEnglish } from "./english-help";
import { answered, aside, type CoachMemory, changeThread, easier, openQuestion, put, threadOf, turnTo } from "./memory";
import { type Phrase, spoken } from "./phrase";
import {
  comfort,
  type SmallTalk,
  smallTalk,
  smallTalkIn,
  somethingDifferent,
  type Wish,
  whatHelps,
} from "./small-talk";
import { sentences } from "./split-sentences";
import { threads } from "./threads/all-threads";
import type { Thread } from "./threads/thread";
import { whatNext } from "./threads/what-next";

export type Answer = { text: string; memory: CoachMemory; wish?: Wish };

/** Answers the learner's words; an answer that the script expects, as it is written there. */
export function answer(before: CoachMemory, words: string, endangered = inDanger(words)): Answer {
  const memory = { ...before, answers: before.answers + 1 };
  if (endangered) return { text: spoken(comfort), memory: aside(memory, whatHelps) };
  const { take, toTake } = openQuestion(before);
  const next = before.put === 0 ? memory : answered(memory);
  if (toTake && (words === take || words === corrected(take))) return put(answered(memory), [toTake]);
  if (heard(words, ["go_on"])) return put(next, [gladly]);
  if (isNew(before) && heard(words, ["begin"])) return put({ ...memory, put: 0 }, smallTalk.help.say[0]);
  const judged = judgedEnglish(words.trim());
  if (judged) return put({ ...memory, put: 0 }, judged);
  const text = corrected(words.trim());
  return (
    (asksForEnglish.test(text) ? helped(memory, text) : undefined) ??
    smallTalkAbout(memory, words) ??
    wantedSubject(memory, text) ??
    helped(memory, text) ??
    askedBack(memory, text) ??
    encouraged(memory, text) ??
    takenUp(memory, text)
  );
}

/** The learner has answered nothing yet, so there is nothing of theirs to practise. */
const isNew = ({ done }: CoachMemory) => Object.keys(done).length === 0;

function smallTalkAbout(memory: CoachMemory, words: string): Answer | undefined {
  const row = endsTalk(words) ? smallTalk.stop : smallTalkIn(words);
  if (!row) return undefined;
  const { wish, goesOn } = row;
  // The easier form was the last that the coach had.
  const movesOn = goesOn === "easier_question" && memory.put > 1;
  const say = movesOn ? [somethingDifferent] : byTurns(row.say, memory);
  // What comes after a choice of subjects is a new one, or the talk would go round in a circle.
  if (wish === "subjects") return { text: spoken(say), memory: changeThread(memory), wish };
  if (goesOn === "nothing") return { text: spoken(say), memory: { ...memory, put: 0 }, wish };
  return { ...put(afterSmallTalk(memory, goesOn), say), wish };
}

function afterSmallTalk(memory: CoachMemory, goesOn: SmallTalk["goesOn"]): CoachMemory {
  if (typeof goesOn === "object") return openQuestion(memory) === goesOn ? memory : aside(memory, goesOn);
  if (goesOn === "easier_question") return easier(memory);
  if (goesOn === "next_question") return memory.put === 0 ? memory : answered(memory);
  if (goesOn === "next_subject") return changeThread(memory);
  return goesOn === "same_question" ? { ...memory, put: 0 } : memory;
}

/** "Can we talk about films?", or just "films", when the coach has asked for a subject. Who is tired of one gets another. */
function wantedSubject(memory: CoachMemory, text: string): Answer | undefined {
  const [refused = ""] = refusedSubject.exec(text) ?? [];
  const rest = text.replace(refused, "");
  const [, subject = ""] = /\b(?:talk|chat|speak|tell you) about (.+)/i.exec(rest) ?? [];
  const thread = threadAbout(openQuestion(memory) === whatNext ? rest : subject);
  if (thread) return put(turnTo(memory, thread.id), [gladly]);
  if (!wordOf(threadOf(memory), refused)) return undefined;
  return put(changeThread(memory), byTurns(smallTalk.another_topic.say, memory));
}

/** "Why don't we talk about films?" refuses nothing. */
const refusedSubject = /(?<!\bwhy )(?:\bnot|\bdont|n['’]t)\b(?! (?:we|you)\b)[^.,!?;]* (?:talk|speak) about [^.,!?;]*/i;

/** The subject that a text chooses; "My father died" chooses none. */
export function threadAbout(text: string): Thread | undefined {
  if (sad.test(text)) return undefined;
  const named = wordsOf(text).flatMap((word) => [word, word.replace(/s$/, "")]);
  return named.flatMap((word) => threads.find(({ words }) => Object.hasOwn(words, word)) ?? [])[0];
}

function helped(memory: CoachMemory, text: string): Answer | undefined {
  const english = helpWithEnglish(text);
  return english && put(english.answered ? answered(memory) : easier(memory), english.help);
}

/** The learner asks back. What they said before that is their answer. */
function askedBack(memory: CoachMemory, text: string): Answer | undefined {
  const said = sentences(text);
  const asked = said.at(-1) ?? "";
  const question =
    /^(and |but |so )?(who|what|when|where|why|how|which|is|are|do|does|did|can|could|will|would)\b.*\?$/i;
  const sameToYou = /^(and|what about|how about) you\W*$/i.test(asked);
  if (!sameToYou && !question.test(asked)) return undefined;
  const aboutMe = /\b(and|about|do|did|are|have|would) you\b|\byour\b/i.test(asked);
  const whetherICan = /\bcan you\b(?!.* me\b)/i.test(asked);
  const answeredFirst = said.length > 1 && memory.put > 0;
  const { toAny: [reaction] = [""] } = openQuestion(memory);
  // What the coach says to the answer may tell of itself, and then that will do.
  if (answeredFirst && (aboutMe || whetherICan) && /\b(i|me|my)\b/i.test(reaction)) return undefined;
  const thread = threadOf(memory);
  const myself = sameToYou || wordOf(thread, asked) ? [thread.myself, ...onlyProgram] : onlyProgram;
  return put(said.length > 1 ? answered(memory) : memory, [byTurns(aboutMe ? myself : goodQuestions, memory)]);
}

/** Whoever says next to nothing gets the question in an easier form. */
function encouraged(memory: CoachMemory, text: string): Answer | undefined {
  return memory.put < 2 && littleSaid.test(text) ? put(easier(memory), [byTurns(encouragements, memory)]) : undefined;
}

export const littleSaid =
  /^(?:(?:i['’]m )?sorry,? (?:but )?)?(yes|yeah|yep|no|nope|ok|okay|good|right|sure|maybe|perhaps|hm+|u+[hm]+|well|nothing|not much|i see|(?:i have )?no idea|(i )?(don'?t|do not) know|idk|i'm not sure|[^\p{L}]*)[.! ]*$/iu;

/** What the learner tells is their answer. Where the coach has asked nothing, it may lead to another subject. */
function takenUp(memory: CoachMemory, text: string): Answer {
  if (memory.put === 0) {
    // Whoever is troubled isn't led to something else.
    if (memory.beside || sad.test(text)) return put(memory, [thankYou]);
    const thread = wordOf(threadOf(memory), text) ? undefined : threadAbout(text);
    return thread ? put(turnTo(memory, thread.id), [thankYou]) : put(memory, [allRight]);
  }
  const { toAny = thankYou } = openQuestion(memory);
  return put(answered(memory), [sad.test(text) ? thankYou : toAny]);
}

const sad = /\b(died|dead|death|funeral|cancer|ill|sick|in hospital)\b/i;

/** Whether a friendly remark about a word doesn't fit: the sentence says that it isn't so, or tells of something sad. */
export function outOfPlace(text: string, word: string): boolean {
  const denied = /\b(not|no|never|nobody|hate|without|afraid|scared)\b|n't\b/i;
  return denied.test(text.slice(0, text.toLowerCase().indexOf(word))) || sad.test(text);
}

function wordOf({ words }: Thread, text: string): string | undefined {
  return wordsOf(text).find((word) => Object.hasOwn(words, word));
}

const wordsOf = (text: string): string[] => text.toLowerCase().match(/[\p{L}'-]+/gu) ?? [];

function byTurns<Item>(items: readonly Item[], { answers }: CoachMemory): Item {
  return items[answers % items.length] as Item;
}

export const gladly: Phrase = ["Gladly.", "好啊。"];
export const allRight: Phrase = ["All right.", "好的。"];
/** Fits whatever the coach can't place. */
export const thankYou: Phrase = ["Thank you for telling me.", "谢谢你告诉我。"];

export const encouragements: readonly Phrase[] = [
  ["No problem, take your time.", "没关系，慢慢来。"],
  ["That's all right.", "没事。"],
  ["One or two words are enough.", "一两个词就够了。"],
];

export const onlyProgram: readonly Phrase[] = [
  ["I'm only a program, so your answers are better than mine.", "我只是个程序，你的回答比我的有意思。"],
];

export const goodQuestions: readonly Phrase[] = [
  ["That's a good question, but I don't know the answer.", "好问题，可我不知道答案。"],
  ["I can't tell you that, because I only know our chat.", "这个我说不了，我只知道我们聊的内容。"],
];
