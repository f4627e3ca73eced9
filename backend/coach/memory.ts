import { type Speech, spoken } from "./phrase";
import type { Question } from "./question";
import { questionsOfSmallTalk } from "./small-talk";
import { threads } from "./threads/all-threads";
import type { Thread } from "./threads/thread";
import { whatNext } from "./threads/what-next";

/** Where the conversation stands. The coach knows nothing else, so the same words always get the same answer. */
export type CoachMemory = {
  thread: string;
  /** How many questions of each subject are over. */
  done: Readonly<Record<string, number>>;
  /** The open question, where it belongs to no subject. */
  beside?: string;
  /** How often the open question was put. */
  put: number;
  /** The last question of a subject, and how often the coach has begun with it. */
  begun?: { question: string; times: number };
  /** Answers given so far; they vary the wording. */
  answers: number;
  /** The learner's level is A1 or A2. */
  beginner?: boolean;
  /** The learner's own language. */
  language?: string;
};

export const freshMemory: CoachMemory = { thread: "food", done: {}, put: 0, answers: 0 };

export function threadOf({ thread }: CoachMemory): Thread {
  return threads.find(({ id }) => id === thread) ?? (threads[0] as Thread);
}

export function openQuestion(memory: CoachMemory): Question {
  const { beside, done, thread } = memory;
  const own = [...questionsOfSmallTalk, whatNext].find(({ ask: [english] }) => english === beside);
  return own ?? threadOf(memory).questions[done[thread] ?? 0] ?? whatNext;
}

/** Opens a question that belongs to no subject. The one in hand comes back after it. */
export function aside(memory: CoachMemory, { ask: [beside] }: Question): CoachMemory {
  return { ...memory, beside, put: 0 };
}

/** The coach has said what stands in no script. Whoever takes the chat up from there asks what the learner would like. */
export const ownWay = (memory: CoachMemory): CoachMemory => aside(memory, whatNext);

/** Whether the coach was talking about anything but its own subjects. */
export const wentOwnWay = ({ beside }: CoachMemory): boolean => beside === whatNext.ask[0];

/** How somebody may go on who follows the coach: with an answer to the question that was put last. */
export function nextLine(memory: CoachMemory): string {
  return memory.put === 0 ? "Let's go on." : openQuestion(memory).take;
}

/**
 * Puts the open question: as it stands, then with answers to choose from, and then the next one in its place. Beginners
 * get the answers both times. Left for a practice or a wish, it comes back once.
 */
export function put(memory: CoachMemory, before: Speech | string = ""): { text: string; memory: CoachMemory } {
  const open = openQuestion(memory);
  const times = memory.begun?.question === open.ask[0] ? memory.begun.times : 0;
  const begins = memory.put === 0 && !memory.beside;
  if (memory.put > 1 || (begins && times > 1)) return put(answered(memory), before);
  const isEasier = memory.put > 0 || (memory.beginner && open !== whatNext);
  const question = spoken([isEasier ? open.choice : open.ask]);
  const said = typeof before === "string" ? before : spoken(before);
  const begun = begins ? { question: open.ask[0], times: times + 1 } : memory.begun;
  return { text: `${said} ${question}`.trim(), memory: { ...memory, put: memory.put + 1, begun } };
}

/** Puts the open question after something else, such as a practice. */
export const putAgain = (memory: CoachMemory, before: Speech | string = "") => put({ ...memory, put: 0 }, before);

/** Whether the learner has heard the easiest form of the open question. */
export const isEasiest = ({ put, beginner }: CoachMemory): boolean => put > (beginner ? 0 : 1);

/** Lets the next question come with answers to choose from. */
export function easier(memory: CoachMemory): CoachMemory {
  return { ...(isEasiest(memory) ? answered(memory) : memory), put: 1 };
}

/** On to the next question, unless the learner hasn't heard the open one yet. */
export const onward = (memory: CoachMemory): CoachMemory => (memory.put > 0 ? answered(memory) : memory);

/** On to the next question. */
export function answered(memory: CoachMemory): CoachMemory {
  const { beside, thread, done } = memory;
  if (beside) return { ...memory, beside: undefined, put: 0 };
  const over = (done[thread] ?? 0) + 1;
  const next = { ...memory, done: { ...done, [thread]: over }, put: 0 };
  return over > threadOf(memory).questions.length ? changeThread(next) : next;
}

/** On to the next subject that has questions left; after the last of them everything begins again. */
export function changeThread(memory: CoachMemory): CoachMemory {
  const others = otherThreads(memory);
  const next = others.find(({ id, questions }) => (memory.done[id] ?? 0) < questions.length);
  const done = next ? memory.done : {};
  return { ...memory, thread: (next ?? others[0] ?? threadOf(memory)).id, done, beside: undefined, put: 0 };
}

/** The other subjects, in the order in which they lead on to one another. */
export function otherThreads(memory: CoachMemory): Thread[] {
  const place = threads.indexOf(threadOf(memory));
  return [...threads.slice(place + 1), ...threads.slice(0, place)];
}

/** Begins to talk about a subject, or takes it up again. */
export function turnTo(memory: CoachMemory, thread: string): CoachMemory {
  const over = (memory.done[thread] ?? 0) >= threadOf({ ...memory, thread }).questions.length;
  const done = over ? { ...memory.done, [thread]: 0 } : memory.done;
  return { ...memory, thread, done, beside: undefined, put: 0 };
}
