import { type Speech, spoken } from "./phrase";
import type { Question } from "./question";
import { questionsOfSmallTalk } from "./small-talk";
import { questionsOf, threads } from "./threads/all-threads";
import { anything } from "./threads/anything";
import type { Thread } from "./threads/thread";
import { whatNext } from "./threads/what-next";

/** Where the conversation stands. The coach knows nothing else, so the same words always get the same answer. */
export type CoachMemory = {
  thread: string;
  /** How many questions of each subject are over; and by its words, each that came out of its order. */
  done: Readonly<Record<string, number>>;
  /** The open question, where it belongs to no subject. */
  beside?: string;
  /** The open question, where it comes out of its order: it is about the very thing that the learner has named. */
  first?: string;
  /** Things of their own that the learner has mentioned in this chat, such as "my dog", the latest first. */
  own?: readonly string[];
  /** The one of them that the coach has brought up by itself. */
  recalled?: string;
  /** What the learner is telling just now: no question comes that it answers. */
  told?: string;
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
  const { beside, first } = memory;
  const own = [...questionsOfSmallTalk, whatNext].find(({ ask: [english] }) => english === beside);
  return (
    own ?? questionsOf(threadOf(memory)).find(({ ask: [english] }) => english === first) ?? inOrder(memory) ?? whatNext
  );
}

const inOrder = (memory: CoachMemory): Question | undefined => leftIn(threadOf(memory), memory)[0];

/** The questions of a subject that are still to come. */
const leftIn = (thread: Thread, memory: CoachMemory): readonly Question[] =>
  thread.questions.filter((question) => !isOver(thread, question, memory));

function isOver({ id, questions }: Thread, question: Question, { done }: CoachMemory): boolean {
  const place = questions.indexOf(question);
  return done[question.ask[0]] !== undefined || (place >= 0 && place < (done[id] ?? 0));
}

/** Opens a question that belongs to no subject. The one in hand comes back after it. */
export function aside(memory: CoachMemory, { ask: [beside] }: Question): CoachMemory {
  return { ...memory, beside, put: 0 };
}

/**
 * The coach has said what stands in no script, to an answer that its open question has had. Whoever takes the chat up from
 * there asks what the learner would like.
 */
export const ownWay = (memory: CoachMemory): CoachMemory => aside(onward(memory), whatNext);

/** Whether the coach was talking about anything but its own subjects. */
export const wentOwnWay = ({ beside }: CoachMemory): boolean => beside === whatNext.ask[0];

/** How somebody may go on who follows the coach: with an answer to the question that was put last. */
export function nextLine(memory: CoachMemory): string {
  return memory.put === 0 ? "Let's go on." : openQuestion(memory).take;
}

/**
 * Puts the open question: as it stands, then with answers to choose from, and then the next one in its place. Beginners
 * get the answers at once. Left for a practice or a wish, it comes back once, in its easier form.
 */
export function put(memory: CoachMemory, before: Speech | string = ""): { text: string; memory: CoachMemory } {
  const open = openQuestion(memory);
  const { beside, beginner, told = "", recalled } = memory;
  const isFirst = memory.put === 0;
  const begins = isFirst && !beside;
  const times = begins && memory.begun?.question === open.ask[0] ? memory.begun.times : 0;
  const most = beginner && open !== whatNext ? 0 : 1;
  const isOver = memory.put > most || times > most || (isFirst && open.isTold?.test(told));
  if (isOver) return put(answered(memory), before);
  const isEasier = !isFirst || times > 0 || (beginner && open !== whatNext);
  const said = [
    typeof before === "string" ? before : spoken(before),
    begins && recalled ? spoken(youMentioned, { thing: recalled }) : "",
    spoken([isEasier ? open.choice : open.ask]),
  ];
  const begun = begins ? { question: open.ask[0], times: times + 1 } : memory.begun;
  return { text: said.filter(Boolean).join(" "), memory: { ...memory, told: undefined, put: memory.put + 1, begun } };
}

/** Before a question about something that the learner has mentioned a while ago. */
export const youMentioned: Speech = [["You mentioned your {thing}.", "你提到过你的{thing}。"]];
export const recalls = (sentence: string) => /^You mentioned your \w+\.\s*$/.test(sentence);

/** Puts the open question after something else, such as a practice. */
export const putAgain = (memory: CoachMemory, before: Speech | string = "") => put({ ...memory, put: 0 }, before);

/** Whether the learner has heard the easiest form of the open question. */
export const isEasiest = ({ put, beginner }: CoachMemory): boolean => put > (beginner ? 0 : 1);

/** Lets the next question come with answers to choose from. */
export function easier(memory: CoachMemory): CoachMemory {
  return inEasyWords(isEasiest(memory) ? answered(memory) : memory);
}

/** Lets the open question come in its easiest form, though the learner may have heard that. */
export const inEasyWords = (memory: CoachMemory): CoachMemory =>
  memory.beginner ? { ...memory, put: 0, begun: undefined } : { ...memory, put: 1 };

/** On to the next question, unless the learner hasn't heard the open one yet. */
export const onward = (memory: CoachMemory): CoachMemory => (memory.put > 0 ? answered(memory) : memory);

/** On to the next question. */
export function answered(memory: CoachMemory): CoachMemory {
  const { beside, done } = memory;
  if (beside) return { ...memory, done: { ...done, [beside]: 1 }, beside: undefined, put: 0 };
  const next = withoutOpen(memory);
  const isOver = openQuestion(memory) === whatNext || (!inOrder(next) && ownThing(next));
  return isOver ? changeThread(next) : next;
}

/** The open question of the subject is over. */
function withoutOpen(memory: CoachMemory): CoachMemory {
  const { thread, done, first } = memory;
  const { questions } = threadOf(memory);
  const over = first ? { [first]: 1 } : { [thread]: questions.indexOf(openQuestion(memory)) + 1 || questions.length };
  return { ...memory, done: { ...done, ...over }, first: undefined, recalled: undefined, put: 0 };
}

/** Whoever leaves a subject doesn't hear its open question again when they come back to it. */
const left = (memory: CoachMemory): CoachMemory =>
  memory.put > 0 && !memory.beside
    ? withoutOpen(memory)
    : { ...memory, beside: undefined, first: undefined, recalled: undefined, put: 0 };

/**
 * On to something of their own that the learner has mentioned, or else to the next subject that has questions left; after
 * the last of them everything begins again.
 */
export function changeThread(memory: CoachMemory): CoachMemory {
  const after = left(memory);
  const own = ownThing(after);
  if (own) return { ...turnTo(after, own.thread, own.thing), recalled: own.thing.replace("my ", "") };
  const others = suggestedThreads(memory);
  const next = others.find((thread) => leftIn(thread, after).length > 0);
  return { ...after, thread: (next ?? others[0] ?? threadOf(memory)).id, done: next ? after.done : {} };
}

/** What the learner has mentioned as their own, if the coach has asked nothing about it yet. */
function ownThing(memory: CoachMemory): { thread: string; thing: string } | undefined {
  const named = memory.own?.flatMap((thing) => otherThreads(memory).map((thread) => ({ thread, thing }))) ?? [];
  const [own] = named.filter(({ thread, thing }) => questionAbout(thread, thing, memory));
  return own && { thread: own.thread.id, thing: own.thing };
}

/** The question about the very thing that somebody has named, if it hasn't come yet. */
function questionAbout(thread: Thread, thing: string, memory: CoachMemory): Question | undefined {
  const names = [thing, thing.replace(/^my /, "")];
  return questionsOf(thread).find(
    (question) => question.about?.some((each) => names.includes(each)) && !isOver(thread, question, memory),
  );
}

/** The other subjects that have a name, in the order in which they lead on to one another. */
export function otherThreads(memory: CoachMemory): Thread[] {
  const place = threads.indexOf(threadOf(memory));
  return [...threads.slice(place + 1), ...threads.slice(0, place)].filter((thread) => thread !== anything);
}

/** Those of them that the coach brings up by itself. */
export const suggestedThreads = (memory: CoachMemory) => otherThreads(memory).filter(({ onlyWanted }) => !onlyWanted);

/** Begins to talk about a subject, or takes it up again; first about the very thing that the learner has named. */
export function turnTo(memory: CoachMemory, id: string, thing = ""): CoachMemory {
  const thread = threadOf({ ...memory, thread: id });
  const after = { ...left(memory), thread: thread.id };
  const about = questionAbout(thread, thing, after);
  // Who has told that they have a dog needn't hear which animal makes them smile.
  const done = { ...after.done, [thread.id]: Math.max(1, after.done[thread.id] ?? 0) };
  if (about) return { ...after, first: about.ask[0], done };
  return leftIn(thread, after).length > 0 ? after : { ...after, done: withoutQuestionsOf(thread, after) };
}

/** Whoever wants a subject again after its last question hears them all once more. */
function withoutQuestionsOf(thread: Thread, { done }: CoachMemory): CoachMemory["done"] {
  const own = [thread.id, ...questionsOf(thread).map(({ ask: [english] }) => english)];
  return Object.fromEntries(Object.entries(done).filter(([question]) => !own.includes(question)));
}
