/*
 * Answers questions about the forms of English words with ready sentences: a past, a plural, an
 * opposite, the verb that goes with a noun, or which of two forms is right. When the module loads,
 * the plain word lists become maps, and from these comes a further map of wrong forms that
 * learners make by rule. The exported functions take the question as a list of words and return
 * the spoken answer, or undefined if the question isn't theirs. Their patterns know neither
 * capitals nor commas, so the words have to come in lower case and without punctuation, but with
 * apostrophes.
 */
import { type Speech, spoken } from "../phrase";
import { goesWith } from "../words/goes-with";
import { irregularPlurals, irregularVerbs, otherPasts, uncountable } from "../words/irregular-words";
import { isWritten, meaningOf } from "../words/meaning-of";
import { opposites } from "../words/useful-phrases";
import { comesFrom, irregularlyFrom, isBritishFor } from "../words/word-forms";

/**
 * Each entry pairs an English sentence with its Chinese one. The names in braces have to be the
 * same in both, and the same as the keys handed to `spoken` below.
 */
export const formSpeech = {
  right: [['It\'s "{right}", not "{wrong}".', "应该说“{right}”，不说“{wrong}”。"]],
  past: [['The past of "{word}" is "{past}".', "“{word}”的过去式是“{past}”。"]],
  done: [['After "have" it\'s "{done}".', "在 have 后面用“{done}”。"]],
  plural: [['The plural of "{word}" is "{plural}".', "“{word}”的复数是“{plural}”。"]],
  noPlural: [
    [
      '"{word}" has no plural and no "a" before it, so say "some {noun}".',
      "“{word}”没有复数，前面也不加 a，可以说“some {noun}”。",
    ],
  ],
  afterHelper: [['After "{helper}" the verb stays plain: "{plain}".', "在“{helper}”后面用动词原形：“{plain}”。"]],
  afterSmallWord: [
    ['After "{small}" the verb ends in "-ing": "{form}".', "在“{small}”后面，动词用 ing 形式：“{form}”。"],
  ],
  withS: [
    [
      'Say "{form}" with "he", "she" and "it", and "{plain}" with all others.',
      "he、she、it 后面说“{form}”，其他人称后面说“{plain}”。",
    ],
  ],
  opposite: [['The opposite of "{word}" is "{opposite}".', "“{word}”的反义词是“{opposite}”。"]],
  goesWith: [['Say "{phrase}".', "可以说“{phrase}”。"]],
  sameAs: [['You can also say "{word}".', "也可以说“{word}”。"]],
  withoutS: [
    ['"{plain}" never takes an "s", also after "he" or "she".', "“{plain}”从不加 s，在 he 和 she 后面也一样。"],
  ],
  afterVerb: [['After "{verb}" comes "to": "to {plain}".', "在“{verb}”后面用 to：“to {plain}”。"]],
  spelling: [
    [
      'Both are right: "{british}" is the British spelling, and "{american}" the American one.',
      "两个都对：“{british}”是英国拼法，“{american}”是美国拼法。",
    ],
  ],
} satisfies Record<string, Speech>;

const rowsOf = (text: string) => text.trim().split("\n");
const pasts = new Map(
  rowsOf(irregularVerbs).map((row) => {
    // A row with only two words, such as "buy bought", uses its past after "have" as well.
    const [word = "", past = "", done = past] = row.split(" ");
    return [word, { past, done }];
  }),
);
const regular = new Map(
  rowsOf(otherPasts).map((row) => {
    const [word = "", ...forms] = row.split(" ");
    // All that follows the first word is the past, so it may consist of several words.
    const past = forms.join(" ");
    return [word, { past, done: past }];
  }),
);
const plurals = new Map(rowsOf(irregularPlurals).map((row) => row.split(" ") as [word: string, plural: string]));
const withoutPlural = new Set(uncountable.trim().split(/\s+/));

/**
 * Begins with a space because it is added to a finished sentence. It is empty if past and
 * participle are the same, so nobody hears "bought" twice.
 */
const afterHave = ({ past, done }: { past: string; done: string }) =>
  done === past ? "" : ` ${spoken(formSpeech.done, { done })}`;
const withSome = (word: string) => spoken(formSpeech.noPlural, { word, noun: word });

/** "Goed", "childs" and "informations", which learners make by rule, with what is right. */
const wrongForms = new Map<string, { right: string; help: string }>();
for (const [word, verb] of pasts) {
  for (const wrong of regularPasts(word)) {
    const help = spoken(formSpeech.right, { right: verb.past, wrong }) + afterHave(verb);
    wrongForms.set(wrong, { right: verb.past, help });
  }
}
for (const [word, plural] of plurals) {
  // From "child children" come "childs" and "childrens", both answered with "children".
  for (const wrong of [`${word}s`, `${plural}s`]) {
    wrongForms.set(wrong, { right: plural, help: spoken(formSpeech.right, { right: plural, wrong }) });
  }
}
for (const word of withoutPlural) wrongForms.set(`${word}s`, { right: word, help: withSome(word) });
// "Seed" and "bed" are words of their own.
for (const form of [...wrongForms.keys()].filter(isWritten)) wrongForms.delete(form);

/**
 * The pasts that a learner would make of an irregular verb by the regular rules: "maked" for
 * "make", "flied" for "fly". "Buy" has a vowel before its "y" and so gets "buyed".
 */
function regularPasts(word: string): string[] {
  if (word.endsWith("e")) return [`${word}d`];
  if (/[^aeiou]y$/.test(word)) return [word.replace(/y$/, "ied")];
  // Whether the last letter is doubled isn't worked out, so both spellings are made: "cuted" and
  // "cutted". Odd ones such as "gooed" only lie unused in the map.
  return [`${word}ed`, `${word}${word.at(-1)}ed`];
}

/** The form for which somebody asks, or the right one of two, or the one in place of "goed". */
export function formAsked(words: readonly string[], asksAboutEnglish: boolean): string | undefined {
  // The patterns for past and plural are tied to the end of the question, so a closing "please" or
  // "again" has to go first.
  const asked = pastOrPlural(words.join(" ").replace(/ (?:please|again)$/, ""));
  if (asked) return asked;
  const rule = asksAboutEnglish || words.includes("or") ? ruleForOneOfTwo(words, asksAboutEnglish) : undefined;
  if (rule) return rule;
  const wrong = words.map((word) => wrongForms.get(word)).find(Boolean);
  // Outside a question about English, a wrong form alone isn't enough: the right one has to be
  // offered too, as in "goed or went".
  return wrong && (asksAboutEnglish || isChosen(words, wrong.right)) ? wrong.help : undefined;
}

/**
 * Catches the person and the verb. Behind the verb only a pronoun such as "it" and a word such as
 * "right" may follow, so longer sentences don't match.
 */
const judgedVerb =
  /\b(?:(?:is|was) (?:it )?(?:(?:correct|right|ok|okay|wrong) )?(?:to say )?|(?:can|do|must|should) (?:i|you|we) say )(i|you|he|she|it|we|they) ([a-z]+)(?: (?:it|them|him|her|this|that))?(?: (?:correct|right|ok|okay|wrong|good))?$/;

/** "Is “I broke” right?" That depends on what is meant, so the coach tells the forms of the verb. */
export function formJudged(words: readonly string[]): string | undefined {
  const [, who = "", form = ""] = judgedVerb.exec(words.join(" ")) ?? [];
  // The form itself is tried before the verbs it may come from, so a plain form finds its own row.
  const word = [form, ...irregularlyFrom(form)].find((plain) => pasts.has(plain)) ?? "";
  const verb = pasts.get(word);
  // "Be" has two pasts, "was" and "were", and one row can't tell which of them fits.
  if (!verb || word === "be") return undefined;
  // With "he go" the missing "s" is the trouble, and the past would be no answer. "He cut" ends
  // here too, as its past looks like the plain form.
  if (form === word && /^(?:he|she|it)$/.test(who)) return undefined;
  return spoken(formSpeech.past, { word, past: verb.past }) + afterHave(verb);
}

const collocations = rowsOf(goesWith).map((phrase) => {
  const [verb = "", ...thing] = phrase.split(" ");
  // Articles and "your" are left out, so "make a reservation" is also found in a question that
  // says "the reservation".
  return { phrase, verb, noun: thing.filter((word) => !/^(?:an?|the|your)$/.test(word)) };
});
const lightVerbs = ["make", "do", "take", "have", "give", "hold"];

/** "Do I make or do a reservation?" and "I did a photo. Is this correct?" */
export function verbAsked(words: readonly string[]): string | undefined {
  // "What does “homework” mean?" has no verb to judge.
  if (words.length > longestJudged || words.at(-1) === "mean") return undefined;
  for (const { phrase, verb, noun } of collocations) {
    const place = words.findLastIndex((_word, from) => noun.every((word, next) => words[from + next] === word));
    if (place < 0) continue;
    // "Do" often only asks: "Do you say it like this?"
    const used = words.slice(0, place).flatMap((word, from) => {
      if (people.has(words[from + 1] ?? "") || place - from > (words.includes("or") ? place : 3)) return [];
      return lightVerbs.filter((light) => word === light || irregularlyFrom(word).includes(light));
    });
    // Only "make" and "do" are taken as wrong by themselves. Another verb, such as "have" instead
    // of "take", may be just as good.
    const isWrong = used.some((light) => light !== verb && /^(?:make|do)$/.test(light));
    // With "or", the right verb has to be among those offered, next to a rival other than "have".
    const isEither =
      words.includes("or") && used.includes(verb) && used.some((light) => light !== verb && light !== "have");
    if (isWrong || isEither) return spoken(formSpeech.goesWith, { phrase });
  }
  return undefined;
}

/** The more there is besides, the more likely it asks something else. */
const longestJudged = 14;

/**
 * Works in both directions. A map keeps the last value for a key, so the list is reversed to let
 * the earliest row win: with "hot cold" before "warm cold", the opposite of "cold" is "hot".
 */
const oppositeOf = new Map(
  rowsOf(opposites)
    .map((row) => row.split(" ") as [word: string, opposite: string])
    .flatMap(([word, opposite]) => [[opposite, word] as const, [word, opposite] as const])
    .reverse(),
);

export function oppositeAsked(words: readonly string[]): string | undefined {
  const [, word = ""] = /\bopposite (?:word )?(?:of|for|from) (?:the word )?(?:to )?(\S+)$/.exec(words.join(" ")) ?? [];
  const opposite = oppositeOf.get(word);
  return opposite && spoken(formSpeech.opposite, { word, opposite });
}

const isChosen = (words: readonly string[], right: string) => words.includes("or") && words.includes(right);

/**
 * Each of the two wordings has its own group for the verb, and only one of them is filled. The
 * first also allows a choice at the end: "past of go goed or went".
 */
const asksForPast =
  /\b(?:past|preterite|participle|(?:second|third|2nd|3rd) form)(?: (?:tense|simple|form|participle))* (?:of|for|from) (?:the )?(?:verb |word )?(?:to )?(\w+)(?: \w+ or \w+)?$|\b(?:is|say) (?:to )?(\w+) in (?:the )?(?:simple )?past(?: (?:tense|simple))?$/;
const asksForPlural =
  /\bplural(?: form)? (?:of|for|from) (?:the )?(?:noun |word )?(\w+)$|\b(?:is|say) (\w+) in (?:the )?plural$/;

function pastOrPlural(question: string): string | undefined {
  const verb = asksForPast.exec(question)?.slice(1).find(Boolean) ?? "";
  const forms = pasts.get(verb) ?? regular.get(verb);
  // The verbs from the second list have the same form for both, so `afterHave` adds nothing to
  // them.
  if (forms) return spoken(formSpeech.past, { word: verb, past: forms.past }) + afterHave(forms);
  const noun = asksForPlural.exec(question)?.slice(1).find(Boolean) ?? "";
  if (withoutPlural.has(noun)) return withSome(noun);
  // "Is information countable?" names no noun in the place where the pattern looks, so any word
  // without a plural will do once the question speaks of plurals or counting.
  const counted =
    /\b(?:plural|countable|uncountable)\b/.test(question) &&
    question.split(" ").find((word) => withoutPlural.has(word));
  if (counted) return withSome(counted);
  const plural = plurals.get(noun);
  return plural && spoken(formSpeech.plural, { word: noun, plural });
}

const helpers = [
  "do",
  "don't",
  "does",
  "doesn't",
  "did",
  "didn't",
  "can",
  "can't",
  "could",
  "must",
  "should",
  "will",
  "would",
];
const neverWithS = new Set(["can", "could", "may", "might", "must", "should", "will", "would"]);
const people = new Set("i you he she it we they who people everybody".split(" "));
const smallWords = ["about", "after", "at", "before", "by", "for", "from", "in", "of", "without"];

/** What follows them: "I enjoy swimming", but "I want to swim". */
const withIng = ["avoid", "enjoy", "finish", "imagine", "keep", "mind", "miss", "practise", "practice", "suggest"];
const withTo = ["agree", "decide", "hope", "learn", "need", "offer", "plan", "promise", "refuse", "want"];

/**
 * The "s" at the end keeps out the other forms of the same verb.
 */
const isThird = (form: string, plain: string) => /s$/.test(form) && comesFrom(form, plain);
/** "Live or lives?" is about a verb, "apple or apples?" isn't. */
const isVerb = (word: string) => pasts.has(word) || (meaningOf(word)?.english.startsWith("to ") ?? false);

/** "I enjoy to swim or swimming?" */
function verbBeforeOneOfTwo(words: readonly string[]): string | undefined {
  // The verb may itself be changed, as in "she enjoys", and the answer then repeats it as it was
  // said.
  const verb = words.find((word) => [...withIng, ...withTo].some((plain) => word === plain || comesFrom(word, plain)));
  const form = words.find((word) => word.endsWith("ing") && words.some((plain) => comesFrom(word, plain)));
  const plain = words.find((word) => form && comesFrom(form, word));
  if (!verb || !form || !plain) return undefined;
  const again = `(?:(?:i|you|we|they) )?(?:${verb} )?(?:to )?`;
  const isEither = new RegExp(`\\b(?:${plain} or ${again}${form}|${form} or ${again}${plain})\\b`).test(
    words.join(" "),
  );
  if (!isEither) return undefined;
  // `verb` comes from one of the two lists, so whatever isn't followed by "-ing" is followed by
  // "to".
  return withIng.some((other) => verb === other || comesFrom(verb, other))
    ? spoken(formSpeech.afterSmallWord, { small: verb, form })
    : spoken(formSpeech.afterVerb, { verb, plain });
}

/** "I didn't went or I didn't go?" If both forms stand behind the same word, that word tells which is right. */
function ruleForOneOfTwo(words: readonly string[], asksAboutEnglish: boolean): string | undefined {
  // The words right behind the given one, skipping a person between them: in "do you go", "go"
  // counts as behind "do".
  const behind = (word: string) =>
    words.filter((_form, place) => words[place - (people.has(words[place - 1] ?? "") ? 2 : 1)] === word);
  const isIn = (forms: readonly string[], plain: string) =>
    forms.some((form) => form !== plain && comesFrom(form, plain));
  for (const helper of helpers) {
    const plain = behind(helper).find((word) => isIn(behind(helper), word));
    if (plain) return spoken(formSpeech.afterHelper, { helper, plain });
  }
  for (const small of smallWords) {
    const verbs = behind(small);
    const form = verbs.find((word) => word.endsWith("ing") && verbs.some((verb) => comesFrom(word, verb)));
    if (form) return spoken(formSpeech.afterSmallWord, { small, form });
  }
  const followed = verbBeforeOneOfTwo(words);
  if (followed) return followed;
  // Whatever comes behind "she" is a verb. Without her, the question has to be short.
  const verbs = words.filter((word, place) => people.has(words[place - 1] ?? "") || (words.length < 6 && isVerb(word)));
  const plain = verbs.find((word) => words.some((form) => isThird(form, word)));
  // In "does she live or lives", only "live" stands behind a person. The word after "or" is
  // therefore taken as a candidate too.
  const chosen = words[words.indexOf(plain ?? "") + 1] === "or" ? words[words.indexOf(plain ?? "") + 2] : undefined;
  const third = [...verbs, chosen ?? ""].find((form) => plain && isThird(form, plain));
  // This has to come before the general rule, which would otherwise teach "cans" for "he" and
  // "she".
  if (plain && third && neverWithS.has(plain)) return spoken(formSpeech.withoutS, { plain });
  if (plain && third) return spoken(formSpeech.withS, { plain, form: third });
  // "I'm used to work or I'm used to working?"
  const [, , habit] = /\b(?:i'm|am|is|are|get|got) used to (\w+)\b.* used to (\w+ing)\b/.exec(words.join(" ")) ?? [];
  if (habit) return spoken(formSpeech.afterSmallWord, { small: "I'm used to", form: habit });
  const had = ["have", "has", "had", "i've"].flatMap(behind);
  const [, verb] =
    [...pasts].find(([plain, { past, done }]) => {
      return had.includes(done) && [plain, past].some((form) => form !== done && had.includes(form));
    }) ?? [];
  if (verb) return spoken(formSpeech.done, { done: verb.done });
  // "A traffic jam" is right.
  const uncounted = words.find(
    (word, place) =>
      withoutPlural.has(word) &&
      /^an?$/.test(words[place - 1] ?? "") &&
      /^(?:or|and|is|correct|right)?$/.test(words[place + 1] ?? ""),
  );
  // If the question isn't plainly about English, the noun has to appear twice, as in "an advice or
  // advice".
  if (uncounted && (asksAboutEnglish || words.indexOf(uncounted) < words.lastIndexOf(uncounted)))
    return withSome(uncounted);
  const changed = words.includes("or") ? formAmong(words, asksAboutEnglish) : undefined;
  if (changed) return changed;
  // Needs both spellings in the question, one being the British form of the other; a single
  // spelling gets no answer.
  const british = words.find((word) => words.some((other) => isBritishFor(word, other)));
  const american = british && words.find((word) => isBritishFor(british, word));
  return american && spoken(formSpeech.spelling, { british, american });
}

/** "I buy it yesterday or I bought it yesterday?" and "Woman or women?" Nobody chooses between two forms but in a language. */
function formAmong(words: readonly string[], asksAboutEnglish: boolean): string | undefined {
  const text = words.join(" ");
  const areAsked = (forms: readonly string[]) => {
    // Equal forms count once, so "cut", whose three forms are the same, never makes a choice.
    const either = forms.filter((form, place) => forms.indexOf(form) === place && words.includes(form));
    if (either.length < 2) return false;
    if (!asksAboutEnglish && words.length > 5) return false;
    return asksAboutEnglish || either.some((one) => either.some((other) => text.endsWith(`${one} or ${other}`)));
  };
  const noun = [...plurals].find(areAsked);
  if (noun) return spoken(formSpeech.plural, { word: noun[0], plural: noun[1] });
  // "Be" is left out here as in `formJudged`. The answer names the past whichever two forms were
  // offered, so "gone or went" also gets the whole row.
  const verb = [...pasts].find(([word, { past, done }]) => word !== "be" && areAsked([word, past, done]));
  return verb && spoken(formSpeech.past, { word: verb[0], past: verb[1].past }) + afterHave(verb[1]);
}
