import { corrected } from "./corrections/mistakes";
import { type Phrase, type Speech, spoken } from "./phrase";
import { closeReflections, looseReflections, type Reflection } from "./reflections";
import { smallTalk, type Wish } from "./small-talk";
import { threads } from "./threads/all-threads";
import type { ScriptedExchange, Thread } from "./threads/thread";

/** Where the conversation stands. The coach knows nothing else, so the same words always get the same answer. */
export type CoachMemory = {
  thread: string;
  /** Exchanges of the thread's script that are over. */
  line: number;
  /** Answers given so far; they vary the wording. */
  answers: number;
  /** Answers since the open question that had nothing to do with it. */
  asides: number;
};

export type Answer = { text: string; memory: CoachMemory; wish?: Wish };

export const freshMemory: CoachMemory = { thread: "food", line: 0, answers: 0, asides: 0 };

export function threadOf({ thread }: CoachMemory): Thread {
  return threads.find(({ id }) => id === thread) ?? (threads[0] as Thread);
}

/** What the next take counts for. */
export function nextLine(memory: CoachMemory): string {
  return nextExchange(memory).learner;
}

/** The question that the next take answers. */
export function openQuestion(memory: CoachMemory): Speech {
  const { script, opening } = threadOf(memory);
  return script[memory.line - 1]?.coach.slice(-1) ?? opening;
}

export function changeThread(memory: CoachMemory): CoachMemory {
  const place = threads.indexOf(threadOf(memory));
  const { id } = threads[(place + 1) % threads.length] as Thread;
  return { ...memory, thread: id, line: 0, asides: 0 };
}

/** Answers typed words for what they are, and the line of the script as it is written. */
export function answer(before: CoachMemory, words: string): Answer {
  const memory = { ...before, answers: before.answers + 1, asides: before.asides + 1 };
  if (words === nextLine(before)) return scripted(memory);
  const text = corrected(words.trim());
  return (
    smallTalkAbout(memory, text) ??
    wantedSubject(memory, text) ??
    reflected(memory, text, closeReflections) ??
    echoed(memory, text, [threadOf(memory)]) ??
    reflected(memory, text, looseReflections) ??
    echoed(memory, text, threads) ??
    wordInChinese(memory, text) ?? {
      text: spoken([turnTaking(encouragements, memory), anotherQuestion(memory)]),
      memory,
    }
  );
}

function nextExchange(memory: CoachMemory): ScriptedExchange {
  const { script } = threadOf(memory);
  return script[memory.line % script.length] as ScriptedExchange;
}

/** After its last line a thread leads on to the next one. */
function scripted(memory: CoachMemory): Answer {
  const { coach } = nextExchange(memory);
  const moved = { ...memory, line: memory.line + 1, asides: 0 };
  if (moved.line < threadOf(memory).script.length) return { text: spoken(coach), memory: moved };
  const next = changeThread(memory);
  return { text: spoken([...coach, ...threadOf(next).opening]), memory: next };
}

function smallTalkAbout(memory: CoachMemory, text: string): Answer | undefined {
  const heard = text.toLowerCase().replaceAll("’", "'");
  const row = smallTalk.find((entry) => entry.heard.test(heard));
  if (!row) return undefined;
  const { say, wish, goesOn } = row;
  if (wish !== "new_topic") return { text: spoken(goesOn ? [...say, question(memory)] : say), memory, wish };
  const next = changeThread(memory);
  return { text: spoken([...say, ...threadOf(next).opening]), memory: next };
}

/** "Can we talk about films?" */
function wantedSubject(memory: CoachMemory, text: string): Answer | undefined {
  const [, subject = ""] = /\b(?:talk|chat|speak|tell you) about (.+)/i.exec(text) ?? [];
  const eachInSingular = subject.replace(/s\b/g, "");
  const thread = threads.find((other) => wordOf(other, `${subject} ${eachInSingular}`));
  if (!thread) return undefined;
  return { text: spoken([...gladly, ...thread.opening]), memory: { ...memory, thread: thread.id, line: 0, asides: 0 } };
}

/** Takes up a word that belongs to one of the subjects, which then is the subject in hand. */
function echoed(memory: CoachMemory, text: string, subjects: readonly Thread[]): Answer | undefined {
  for (const thread of subjects) {
    const word = wordOf(thread, text);
    if (!word) continue;
    const line = thread.id === memory.thread ? memory.line : 0;
    return {
      text: spoken(turnTaking(thread.echoes, memory), { word }),
      memory: { ...memory, thread: thread.id, line },
    };
  }
  return undefined;
}

function wordOf({ words }: Thread, text: string): string | undefined {
  const said = text.toLowerCase().match(/[\p{L}'-]+/gu) ?? [];
  return said.find((word) => Object.hasOwn(words, word));
}

function wordInChinese(memory: CoachMemory, text: string): Answer | undefined {
  if (!/\p{Script=Han}/u.test(text)) return undefined;
  const known = threads.flatMap(({ words }) => Object.entries(words)).find(([, chinese]) => text.includes(chinese));
  const [word = "", chinese = ""] = known ?? [];
  return { text: known ? spoken(inEnglish, { word, chinese }) : spoken(onlyEnglish), memory };
}

function reflected(memory: CoachMemory, text: string, tried: readonly Reflection[]): Answer | undefined {
  for (const reflection of tried) {
    const found = reflection.heard.exec(text);
    if (found) return { text: spoken(reflection.say, taken(reflection, found[1])), memory };
  }
  return undefined;
}

function taken({ place }: Reflection, words = ""): Record<string, string> {
  return place ? { [place]: fromTheOtherSide(words) } : {};
}

/** The learner's words as the coach says them: my dog is your dog. */
function fromTheOtherSide(words: string): string {
  const sides: Record<string, string> = {
    my: "your",
    our: "your",
    your: "my",
    me: "you",
    i: "you",
    myself: "yourself",
  };
  return words.replace(/[\p{L}']+/gu, (word) => sides[word.toLowerCase()] ?? word);
}

/** After an aside the coach comes back to its question, unless they have talked about other things since. */
export function question(memory: CoachMemory): Phrase {
  const [open] = openQuestion(memory).slice(-1);
  return memory.asides < 2 && open ? open : anotherQuestion(memory);
}

function anotherQuestion(memory: CoachMemory): Phrase {
  return turnTaking(threadOf(memory).questions, memory);
}

function turnTaking<Item>(items: readonly Item[], { answers }: CoachMemory): Item {
  return items[answers % items.length] as Item;
}

export const encouragements: readonly Phrase[] = [
  ["I see.", "明白了。"],
  ["Good to know.", "原来如此。"],
  ["All right.", "好的。"],
];

export const gladly: Speech = [["Gladly.", "好啊。"]];

export const inEnglish: Speech = [
  ['In English, {chinese} is "{word}".', "{chinese} 的英语是“{word}”。"],
  ["Can you use it in a sentence?", "你能用它造个句子吗？"],
];

export const onlyEnglish: Speech = [
  ["I understand English best.", "我最懂英语。"],
  ["Try it with easy words; mistakes are welcome.", "用简单的词试试，说错也没关系。"],
];
