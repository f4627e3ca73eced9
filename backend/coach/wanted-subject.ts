import { scenesIn } from "../topics/named-scenes";
import { heard } from "../wishes/heard";
import { sentences } from "./split-sentences";
import { threads } from "./threads/all-threads";
import type { Thread } from "./threads/thread";

/** Whether the learner would like to talk about something else, and about what, if the coach has that. */
export function wantedSubject(text: string): { thread?: Thread } | undefined {
  const leaves = heard(text, ["another_topic"]);
  const wishes = [
    ...partsOf(text).filter((part) => leaves || heard(part, ["subject"])),
    ...sentences(text).filter((sentence) => wantsToPlay(sentence, text)),
  ];
  if (wishes.length === 0) return undefined;
  const about = threadAbout(wishes.join(". "));
  // "I eat alone. Ask me not about food" leaves what it also names.
  const named = about && leaves && refusedIn(text).includes(about) ? undefined : about;
  return { thread: named ?? (wishes.some((wish) => namedBefore.test(wish)) ? threadAbout(text) : undefined) };
}

/** Whoever would like to play what no scene is about, such as a presentation, can at least talk about it. */
function wantsToPlay(wish: string, text: string): boolean {
  const thread = threadAbout(wish.replace(trains, ""));
  if (!thread || !heard(wish, ["scenes"])) return false;
  // "A presentation at work" names no scene, but "something for work" would do with any of them.
  const whole = wordsOf(thread.name[0]);
  const closer = wordsOf(text).filter((word) => Object.hasOwn(thread.words, word) && !whole.includes(word));
  return (
    scenesIn([...wordsOf(wish).filter((word) => closer.length === 0 || !whole.includes(word)), ...closer].join(" "))
      .length === 0
  );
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

/** The subject that a text names last, unless it refuses it; "My father died" chooses none. */
export function threadAbout(text: string): Thread | undefined {
  if (sad.test(text)) return undefined;
  const named = partsOf(text).flatMap((part) => wordsOf(part.replace(refused, "")));
  return named
    .flatMap((word) => [word, word.replace(/s$/, "")])
    .flatMap((word) => threads.find(({ words }) => Object.hasOwn(words, word)) ?? [])
    .at(-1);
}

/** The subject that an answer begins with: "My work. Many tourists come" isn't about a trip. */
export const firstAbout = (text: string) => sentences(text).map(threadAbout).find(Boolean);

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
