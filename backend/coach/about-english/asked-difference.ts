import type { Phrase } from "../phrase";
import { likeForms, likeWords } from "../words/mixed-up";
import { oftenWrong } from "../words/often-wrong";
import { usefulPhrases } from "../words/useful-phrases";
import { comesFrom, irregularlyFrom, regularlyFrom } from "../words/word-forms";

type Entry = {
  /** What stands in the question; the last two are put side by side. */
  about: readonly (readonly string[])[];
  /** It is no English, and explained wherever somebody asks whether it is right. */
  wrong?: readonly string[];
  answer: readonly Phrase[];
  areForms: boolean;
  /** Only these very words count, and no other forms of them. */
  asWritten: boolean;
};

function entriesOf(text: string, areForms: boolean, asWritten = false): Entry[] {
  return text
    .trim()
    .split("\n\n")
    .flatMap((entry) => {
      const [words = "", ...lines] = entry.split("\n");
      const answer = lines.flatMap((line, place): Phrase[] => (place % 2 ? [] : [[line, lines[place + 1] ?? ""]]));
      return words.split(" | ").map((all) => {
        const wrong = all.startsWith("*") ? all.slice(1).split(", ")[0]?.split(" ") : undefined;
        const about = all
          .replace("*", "")
          .split(", ")
          .map((words) => words.split(" "));
        return { about, wrong, answer, areForms, asWritten };
      });
    });
}

const entries = [
  ...entriesOf(likeForms, true),
  ...entriesOf(oftenWrong, true, true),
  ...entriesOf(likeWords, false),
].sort((one, other) => other.about.flat().join().length - one.about.flat().join().length);

const whatToSay = entriesOf(usefulPhrases, true);

/** All that the coach says about what is mixed up, and about what to say when. */
export const differences: readonly Phrase[] = [...new Set([...entries, ...whatToSay].flatMap(({ answer }) => answer))];

/** What tells apart the words that a question puts side by side. */
export function differenceAsked(all: readonly string[], asksAboutEnglish: boolean): readonly Phrase[] | undefined {
  // "Is it the same as an opinion?" doesn't put "the" beside "an".
  const words = all.filter((word, place) => word !== "the" || all[place + 1] !== "same");
  if (!asksAboutEnglish && !words.some((word) => chooses.has(word))) return undefined;
  const time = timeAsked(words);
  if (time) return ruleFor(time);
  const text = words.join(" ");
  if (asksAboutEnglish && overButHave.test(text)) return ruleFor("past simple");
  const isComparedTwice = words.some(
    (word, place) =>
      /^(?:more|most)$/.test(words[place - 1] ?? "") &&
      words.some((form) => /(?:er|est)$/.test(form) && comesFrom(form, word)),
  );
  if (isComparedTwice && (asksAboutEnglish || words.includes("or"))) return ruleFor("more big");
  if (asksAboutEnglish && sinceHowLong.test(text)) return ruleFor("since two years");
  const said = new Set(words.flatMap((word) => [word, ...irregularlyFrom(word), ...regularlyFrom(word)]));
  const asked = entries.find(({ about, wrong, areForms, asWritten }) => {
    if (asWritten && !` ${text} `.includes(` ${wrong?.join(" ")} `)) return false;
    if (!(wrong ?? about.flat()).every((word) => said.has(word))) return false;
    const isAsked = [words.findLastIndex, words.findIndex].some((search) => {
      const places = placesOf(words, about, search);
      return places && areSideBySide(words, places, asksAboutEnglish, areForms);
    });
    if (isAsked) return true;
    const judged = wrong && asksAboutEnglish ? wordsJudged(text) : [];
    return (
      wrong !== undefined &&
      judged.length - wrong.length <= longestJudged &&
      placesOf(judged, [wrong], judged.findLastIndex) !== undefined
    );
  });
  return asked?.answer;
}

/** "On July or in July?" gives the entry for its kind of time. */
function timeAsked(words: readonly string[]): string | undefined {
  // "On 3rd of March" is as good as "on March" here.
  const bare = words.filter(
    (word, place) => !ordinal.test(word) && !(word === "of" && ordinal.test(words[place - 1] ?? "")),
  );
  const smallWords = (time: string) =>
    bare.flatMap((word, place) => (word === time ? bare.slice(Math.max(0, place - 2), place) : []));
  const isAsked = (time: string) => new Set(smallWords(time).filter((small) => inOnAt.has(small))).size > 1;
  return times.find(([kind]) => words.some((word) => kind.test(word) && isAsked(word)))?.[1];
}

/** "I have seen him yesterday." */
const overButHave =
  /\b(?:have|has|i've|we've) (?:been|seen|done|gone|made|had|\w+ed|\w+en|bought|met|got|lost|found) (?:\S+ ){0,4}(?:yesterday|last (?:night|week|month|year)|ago)\b/;
/** "I have lived here since two years." */
const sinceHowLong =
  /\bsince (?:an?|one|two|three|four|five|six|seven|eight|nine|ten|\d{1,2}|many|some|several|a few|a long|long) (?:minute|hour|day|week|month|year|time)s?\b(?! ago)/;
const ordinal = /^\d+(?:st|nd|rd|th)$/;
const inOnAt = new Set(["in", "on", "at"]);
const times: readonly [kind: RegExp, entry: string][] = [
  [/^(?:mon|tues|wednes|thurs|fri|satur|sun)day$/, "in monday"],
  [
    /^(?:january|february|march|april|may|june|july|august|september|october|november|december|spring|summer|autumn|winter)$/,
    "at july",
  ],
  [/^o'clock$/, "in o'clock"],
  [/^(?:morning|afternoon|evening)$/, "at morning"],
];

/** What somebody asks whether one can say it. "Can you say me the truth?" doesn't ask that of "say me". */
function wordsJudged(question: string): readonly string[] {
  const [, said] = asksWhetherOneSays.exec(question) ?? [];
  const judged = said ?? (asksWhetherRight.test(question) ? question : "");
  return judged.split(" ").filter(Boolean);
}

const asksWhetherOneSays =
  /\b(?:(?:can|could|do|does|may|must|should|would) (?:i|you|we|one|they|(?:\w+ )?people|americans|native speakers|the english)|(?:correct|fine|good|ok|okay|possible|right|wrong) to) (?:also |just |really )?(?:say|use|write)\b(.*)$/;
const asksWhetherRight =
  /\bis\b.*\b(?:correct|english|fine|good|grammatical|ok|okay|possible|right|wrong)\b|\b(?:correct|right|wrong)$|^is it \S/;

/** "Is it correct to say it depends of the weather?" The more there is besides, the more likely it asks something else. */
const longestJudged = 9;

/** What is known of one of the words: "When do I use “whom”?" */
export const ruleFor = (word: string): readonly Phrase[] | undefined =>
  entries.find(({ about, areForms }) => areForms && about.some((words) => words.join(" ") === word))?.answer;

/** Another word for the same, and what sets the two apart: "big" for "large". */
export function sameAs(word: string): { other: string; answer: readonly Phrase[] } | undefined {
  for (const { about, answer, areForms } of entries) {
    const words = about.map((phrase) => phrase.join(" "));
    const other = words.find((another) => another !== word);
    if (!areForms && words.includes(word) && other && /\bmean (?:nearly )?the same/.test(answer.join()))
      return { other, answer };
  }
  return undefined;
}

/** "How do I ask for the bill?" */
export function saidWhen(words: readonly string[]): readonly Phrase[] | undefined {
  const said = words.join(" ");
  if (!asksWhatToSay.test(said)) return undefined;
  const isSaid = (phrase: readonly string[]) =>
    ` ${said} . `.includes(` ${phrase.join(" ")} `) ||
    words.some((word) => phrase.length === 1 && comesFrom(word, phrase[0] ?? ""));
  return whatToSay.find(({ about }) => about.every(isSaid))?.answer;
}

export const asksWhatToSay =
  /^(?:how|what) (?:(?:i|we|to) )+(?:\w+ )?(?:say|ask|answer|tell)\b|\b(?:how|what) (?:do|can|could|should|must|would) (?:(?:i|you|we|one|people) (?:\w+ )?(?:say|answer|reply)|(?:i|we) (?:\w+ )?(?:ask|write|begin|start|finish|end|tell|offer|refuse|decline|disagree|apologi[sz]e|interrupt|introduce|invite|complain|congratulate|book|reserve|wish|leave|take))\b|\bhow to (?:\w+ )?(?:say|ask|answer|write)\b|\b(?:how|what|is)\b.* polite(?:ly)?\b|\bshould i (?:say|write)\b/;

/** "What do Americans say for “lift”?" and "Is “flat” British?" */
export function saidWhere(words: readonly string[]): readonly Phrase[] | undefined {
  if (!words.some((word) => places.test(word))) return undefined;
  const [asked = "", ...others] = words.filter((word) => !places.test(word) && !asksWhere.has(word));
  const isThing = /^(?:the|my|your|this|that)$/.test(words[words.indexOf(asked) - 1] ?? "");
  if (others.length > 0 || isThing) return undefined;
  const entry = entries.find(({ about, answer }) => about.flat().includes(asked) && /\bBrit/.test(answer.join()));
  return entry?.answer;
}

const places = /^(?:americans?|america|usa|us|british|britain|brits|england|uk|london)$/;
const asksWhere = new Set(
  "a an the is it do does how what which word people say call called for in or english use".split(" "),
);

type Place = { from: number; to: number };

/** Where the words of an entry stand. Most questions come behind what else is said, and some before it. */
function placesOf(
  words: readonly string[],
  about: Entry["about"],
  search: typeof words.findIndex,
): Place[] | undefined {
  const places = new Map<readonly string[], Place>();
  // The longest first: "look at" is also "look", and the rest has to have the other one.
  for (const phrase of about.toSorted((one, other) => other.join(" ").length - one.join(" ").length)) {
    const isFree = (from: number) =>
      [...places.values()].every((place) => from + phrase.length <= place.from || from >= place.to);
    const find = (same: (word: string, wanted: string) => boolean) =>
      search.call(
        words,
        (_word, from) => isFree(from) && phrase.every((wanted, place) => same(words[from + place] ?? "", wanted)),
      );
    const exact = find((word, wanted) => word === wanted);
    const from = exact < 0 ? find((word, wanted) => word === wanted || comesFrom(word, wanted)) : exact;
    if (from < 0) return undefined;
    places.set(phrase, { from, to: from + phrase.length });
  }
  return about.map((phrase) => places.get(phrase) as Place);
}

/** "Look my phone or look at my phone": what stands between them is said twice, or it is small. */
function areSideBySide(
  words: readonly string[],
  places: readonly Place[],
  asksAboutEnglish: boolean,
  areForms: boolean,
): boolean {
  const [one, other] = places.slice(-2).sort((one, other) => one.from - other.from) as [Place, Place];
  const between = words.slice(one.to, other.from);
  // "Borrow lend difference?", but not "It's spelled with an a."
  // "Can I sit, or is the seat taken?" asks nothing about English.
  const isSmall = (word: string) => (asksAboutEnglish ? small : articles).has(word);
  const isTelling = (word: string) => !isSmall(word);
  // "A phone call" puts nothing side by side, "Borrow lend difference?" does.
  if (between.length === 0)
    return asksAboutEnglish && words.some((word) => comparing.test(word)) && (!areForms || places.length > 2);
  return between.some((joint, place) => {
    if (!(asksAboutEnglish ? joins : chooses).has(joint)) return false;
    const behind = between.slice(0, place);
    const before = between.slice(place + 1);
    const isSaidTwice = behind.every((word, next) => words[other.to + next] === word);
    const isBegunTwice = before.every((word, next) => words[one.from - before.length + next] === word);
    const isSaidAgain =
      asksAboutEnglish && behind.filter(isTelling).every((word, next) => words[other.to + next] === word);
    const isCompared = (isSaidTwice || isSaidAgain || behind.every(isSmall)) && (isBegunTwice || before.every(isSmall));
    // "City or town?" and "I see TV or I watch TV?" ask for the word, "Do you live in a city or a town?" for the thing.
    const isAll =
      isSaidTwice && isBegunTwice && one.from === before.length && other.to + behind.length === words.length;
    return isCompared && (asksAboutEnglish || (areForms && joint !== "and") || isAll);
  });
}

const comparing = /^(?:differen\w+|distinction|same|equal|confus\w+|mix|explain)$/;
const chooses = new Set(["or", "vs", "versus", "and"]);
const joins = new Set(["or", "before", "like", "and", "vs", "versus", "from", "as", "not", "to", "with", "is"]);
const articles = new Set(["a", "an", "the", "to"]);
const small = new Set(
  "a an the to is are it i do must should can we you say use write mean when the word words also just with of and or same correct right wrong equal".split(
    " ",
  ),
);
