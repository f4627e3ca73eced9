import { scenesIn } from "../topics/named-scenes";
import { heard } from "../wishes/heard";
import { any } from "./corrections/common-words";
import { namesRoles } from "./named-scene";
import { sentences } from "./split-sentences";
import { threadQuestions, threads } from "./threads/all-threads";
import type { Thread } from "./threads/thread";

/** A subject, and what the learner has named of it: "garden", or "my garden" if they have one. */
export type Subject = { thread: Thread; thing: string };

/** Whether the learner would like to talk about something else, and about what, if the coach has that. */
export function wantedSubject(said: string): Partial<Subject> | undefined {
  const text = withoutAddress(said);
  const leaves = heard(text, ["another_topic"]);
  const wishes = [
    ...partsOf(text).filter((part) => leaves || heard(part, ["subject"])),
    ...sentences(text).filter((sentence) => wantsToPlay(sentence, text)),
  ];
  if (wishes.length === 0) return undefined;
  const about = subjectIn(wishes.join(". "));
  // "I eat alone. Ask me not about food" leaves what it also names.
  const named = about && leaves && refusedIn(text).includes(about.thread) ? undefined : about;
  return named ?? (wishes.some((wish) => namedBefore.test(wish)) ? subjectIn(text) : undefined) ?? {};
}

/** "Can we talk about something else, my friend?" is about no friend. */
const withoutAddress = (text: string) => text.replace(addressedLast, "").replace(addressedFirst, "$1");
const whom = "(?:dear )?(?:my )?(?:dear )?(?:friend|teacher|coach|brother|sister|boss|madam|sir)";
const addressedLast = new RegExp(
  `(?:,\\s*|(?<=\\b(?:else|more|now|ok|okay|please|thanks|today|topic|subject)) )${whom}(?=\\s*(?:[.!?;,]|$))|` +
    `(?<!\\b(?:about|and|as|for|from|is|of|or|than|to|was|with)) (?:my (?:dear )?friend)(?=\\s*[.!?]*\\s*$)`,
  "gi",
);
const addressedFirst = new RegExp(
  `(^|[.!?]\\s+)(?:(?:hello|hey|hi|ok|okay|please|sorry),? )?${whom}(?:,\\s*| (?=(?:can|could|may|shall) (?:i|we|you)\\b|let|please\\b))`,
  "gi",
);

/** Whoever would like to play what no scene is about, such as a presentation, can at least talk about it. */
function wantsToPlay(wish: string, text: string): boolean {
  const thread = threadAbout(wish.replace(trains, ""));
  if (!thread || namesRoles(wish) || !heard(wish, ["scenes"])) return false;
  // "A presentation at work" names no scene, but "something for work" would do with any of them.
  const whole = wordsOf(thread.name[0]);
  const closer = wordsOf(text).filter((word) => Object.hasOwn(thread.words, word) && !whole.includes(word));
  const named = wordsOf(wish).filter((word) => closer.length === 0 || !whole.includes(word));
  return scenesIn([...named, ...closer].join(" ")).length === 0;
}

/** "Can we train that?" is about no trip. */
const trains = /(?<!\b(?:an?|by|my|the) )\btrain\b/gi;

/** "I have a job interview. Can we talk about that?" */
const namedBefore = /\babout (?:it|that|this|him|her|them)\W*$/i;

/**
 * Whether the learner would rather talk about something of which a text says nothing, such as the question that is open.
 * "I want to tell you about my guitar" answers one.
 */
export function leavesText(text: string, said: string): boolean {
  if (/\btell\b/i.test(said) || !heard(said, ["subject"])) return false;
  const known = new Set(wordsOf(text));
  return !wordsOf(said.replace(talks, "")).some((word) => word.length > 3 && known.has(word));
}

const talks = /\b(?:about|can|could|have|let['’]?s|like|please|prefer|speak|talk|today|want|with|would)\b/gi;

export const threadAbout = (text: string): Thread | undefined => subjectIn(text)?.thread;

/** The subject that a text names last, unless it refuses it; "My father died" chooses none. */
export function subjectIn(text: string): Subject | undefined {
  if (sad.test(text)) return undefined;
  const parts = partsOf(withoutAddress(text)).map((part) => part.replace(refused, ""));
  // Of "about the weather in my city", the weather is meant.
  const closest = parts.flatMap((part) => afterAbout.exec(part)?.[1] ?? []).flatMap(subjectsIn);
  return (closest.length > 0 ? closest : parts.flatMap(subjectsIn)).at(-1);
}

const afterAbout = /\babout (.+?)(?= (?:at|because|for|from|in|on|that|when|with)\b|$)/i;

/** The things of their own that somebody mentions: "my dog", or "I have a garden". */
export const ownThingsIn = (text: string): string[] =>
  partsOf(withoutAddress(text))
    .map((part) => part.replace(refused, ""))
    .flatMap(subjectsIn)
    .flatMap(({ thing }) => (thing.startsWith("my ") && hasQuestion(thing) ? thing : []));

const hasQuestion = (thing: string) =>
  threadQuestions.some(({ about = [] }) => about.includes(thing) || about.includes(thing.replace("my ", "")));

function subjectsIn(text: string): Subject[] {
  const said = wordsOf(text);
  return said.flatMap((word, at) => {
    const named = [word, word.replace(/s$/, "")].find((form) =>
      threads.some(({ words }) => Object.hasOwn(words, form)),
    );
    const thread = threads.find(({ words }) => named && Object.hasOwn(words, named));
    return thread ? { thread, thing: `${owned.test(said.slice(0, at).join(" ")) ? "my " : ""}${named}` } : [];
  });
}

/** "My sister's garden" isn't the learner's, nor is football where "my brother likes football". */
const owned = new RegExp(
  `\\b(?:my|our|(?:i|we) have|(?:i|we)['’]ve got)(?: ${any(`
    a an one two three four five some many very own only first next last best new old young older younger little small big
    good great lovely beautiful sweet cute dear favourite favorite black white brown grey`)})*$`,
);

/** The subject that an answer begins with: "My work. Many tourists come" isn't about a trip. */
export const firstAbout = (text: string) => sentences(text).map(subjectIn).find(Boolean);

const partsOf = (text: string) => text.split(/[.,!?;\n]+|\bbut\b/);

const refusedIn = (text: string) =>
  partsOf(text).flatMap((part) => threadAbout(refused.exec(part)?.[0].replace(/^\S+/, "") ?? "") ?? []);

/** "Something else than food" is anything but that; "Why don't we talk about films?" refuses nothing. */
const refused = /(?:\b(?:not?|dont|instead of|(?:else|other|different) (?:than|from))|n['’]t)\b(?! (?:we|i|you)\b).*/i;

export const sad = /\b(died|dead|death|funeral|cancer|ill|sick|in hospital)\b/i;

export function wordOf({ words }: Thread, text: string): string | undefined {
  return wordsOf(text).find((word) => Object.hasOwn(words, word));
}

const wordsOf = (text: string): string[] => text.toLowerCase().match(/[\p{L}'-]+/gu) ?? [];
