import { mistakesIn } from "../corrections/mistakes";
import { fromChinese, vocabulary } from "../own-words/chinese-words";
import { isEnglish as isEnglishWord, type Wording } from "../own-words/own-words-in";
import { type Phrase, type Speech, spoken } from "../phrase";
import { closed } from "../split-sentences";
import { threads } from "../threads/all-threads";
import { explainedWords, idiomIn, isEasiest, meaningOf, phraseIn } from "../words/meaning-of";
import { comesFrom } from "../words/word-forms";
import { sentencesJudged } from "./asked-judgement";
import { askedMeaning } from "./asked-meaning";
import { onlyStrangeWord, wordingSaid, wordingsAsked } from "./asked-wording";
import { bothAsked, wordsCompared } from "./asked-words";

export const englishHelp = {
  word: [['In English, {chinese} is "{word}".', "{chinese} 的英语是“{word}”。"]],
  ownWord: [['In English, "{said}" is "{word}".', "“{said}”的英语是“{word}”。"]],
  usual: [["That's what people usually say.", "大家平时就这么说。"]],
  noWord: [
    [
      'I don\'t know the English for "{word}", but you can say it in other words.',
      "我不知道“{word}”的英语，不过你可以换个说法。",
    ],
  ],
  meaning: [['"{word}" means: {meaning}.', "“{word}”的意思是：{meaning}。"]] as const,
  form: [['"{word}" comes from "{plain}".', "“{word}”是“{plain}”的一种形式。"]],
  unknown: [['I can\'t explain "{word}".', "我解释不了“{word}”。"]],
  better: [['English says it like this: "{sentence}"', "英语这样说：“{sentence}”"]],
  unsure: [["I can't say for certain, but I understand it.", "我不能肯定，不过我看得懂。"]],
  unsureWhich: [["I understand both, but I can't say which one is better.", "两种说法我都看得懂，但说不准哪种更好。"]],
  onlyEnglish: [
    ["I understand English best.", "我还是更懂英语。"],
    ["Try it with easy words; mistakes are welcome.", "用简单的词试试，说错也没关系。"],
  ],
} satisfies Record<string, Speech>;

/** Each with the Chinese of its word: others may have the same meaning. */
export const explanations: readonly Phrase[] = explainedWords.map(({ word, english, chinese }) => {
  const [[said, translation]] = englishHelp.meaning;
  const fill = (text: string, meaning: string) =>
    text.replace("{word}", () => word).replace("{meaning}", () => meaning);
  return [fill(said, english), fill(translation, chinese)];
});

/** A word in easier ones. */
export function meaningInEnglish(word: string): string | undefined {
  const meaning = meaningOf(word) ?? phraseIn(word);
  if (!meaning) return undefined;
  const explained = spoken(englishHelp.meaning, { word: meaning.word, meaning: meaning.english });
  return comesFrom(word.toLowerCase(), meaning.word)
    ? `${spoken(englishHelp.form, { word, plain: meaning.word })} ${explained}`
    : explained;
}

/** Names the English for what somebody asks how to say. */
export function namedInEnglish(text: string, language?: string): string | undefined {
  const named = wordingsAsked(text, language)?.wordings.map(inEnglishIs).join(" ");
  return named || undefined;
}

const inEnglishIs = ({ said, english: word }: Wording) =>
  /^\p{Script=Han}+$/u.test(said)
    ? spoken(englishHelp.word, { chinese: said, word })
    : spoken(englishHelp.ownWord, { said, word });

/** Whether somebody asks for English that nobody may know here. */
export const lacksEnglish = (text: string, language?: string): boolean =>
  asksForEnglish.test(text) || wordingsAsked(text, language)?.unknown !== undefined;

/** What the coach has named in English, in its own words. */
export function wordingsNamed(coach: string): Wording[] {
  const named = coach.matchAll(/In English, (?:"([^"]+)"|(\S+)) is "([^"]+)"\./g);
  return [...named].map(([, quoted, chinese = "", english = ""]) => ({ said: quoted ?? chinese, english }));
}

/** Learners ask for another sense of these than the one that the coach explains. */
const severalSenses = new Set(
  `
    back up, board, boot, connection, court, crane, date, dates, fair, filling, form, garage, goal, interest, match, period,
    pitch, pool, quote, seal, shot, stay, tag, tense, tick, trunk, well, well done, wood, work
  `
    .trim()
    .split(/,\s+/),
);

/** What there is to know of an English wording: what it means, or else that it is right. */
export function usageOf(english: string): string {
  const word = english.replace(/^(?:to|an?) /, "");
  const meaning = meaningOf(word);
  // "A trip" doesn't explain "to trip", nor does "wind" the wound, or a shoe the boot of a car.
  const isSame =
    meaning?.word === word &&
    meaning.english.startsWith("to ") === english.startsWith("to ") &&
    !(english.startsWith("a ") && /^(?:not|very) /.test(meaning.english)) &&
    !severalSenses.has(word);
  return isSame
    ? spoken(englishHelp.meaning, { word: meaning.word, meaning: meaning.english })
    : spoken(englishHelp.usual);
}

/** Says it in English, or answers a question about English words. `answered` when the learner has said something rather than asked. */
export function helpWithEnglish(text: string, language?: string): { help: string; answered: boolean } | undefined {
  const asked = wordingsAsked(text, language);
  if (asked?.wordings.length) return { help: asked.wordings.map(inEnglishIs).join(" "), answered: false };
  if (asked?.unknown) return { help: spoken(englishHelp.noWord, { word: asked.unknown }), answered: false };
  const said = wordingSaid(text, language);
  if (said) return { help: inEnglishIs(said), answered: true };
  const help = helpWithWords(text);
  if (help) return { help, answered: false };
  if (/\p{Script=Han}/u.test(text) || allInAnotherScript.test(text)) return inEnglish(text);
  return asksForEnglish.test(text) ? unknownWord(text) : undefined;
}

/** Tells words apart that somebody mixes up, and which form of one is right. */
export const wordsToldApart = (text: string): string | undefined =>
  wordsCompared(text) || bothAsked(text).map(meaningInEnglish).join(" ") || undefined;

/** Answers questions that name their words, some of which may stand in what the coach said `before`. */
export function helpWithWords(text: string, before?: string): string | undefined {
  const known = wordsToldApart(text);
  if (known) return known;
  const word = askedMeaning(text, before) ?? (asksWhatItMeans.test(text) ? idiomIn(text) : undefined);
  if (!word) return undefined;
  // "What is zurdaza in English?"
  const lacksWord = /\bin english\b/i.test(text) && !word.split(" ").some(isEnglishWord);
  return meaningInEnglish(word) ?? spoken(lacksWord ? englishHelp.noWord : englishHelp.unknown, { word });
}

/** "We're on the same page, what does it mean?" */
const asksWhatItMeans =
  /\bwhat (?:does|do|did|is) (?:it|that|this|he|she|they) means?\b|\bwhat (?:it|that|this) means?\b|(?:\bnot|n['’]?t) understand(?: it| that| this)?\W*$/i;

function unknownWord(text: string): { help: string; answered: boolean } {
  const [, found] = foreignWord.exec(text) ?? [];
  const named = /^(?:it|this|that)(?: in)?$/i.test(found ?? "") ? onlyStrangeWord(text) : found;
  // "How do you say sorry politely?" is English already, but "pan en inglés" isn't about a pan.
  const isEnglish =
    !/engli|ingl|angl/i.test(text) &&
    named
      ?.toLowerCase()
      .split(" ")
      .every((word) => isEasiest(word) || /^\w+ly$/.test(word));
  const word = isEnglish ? undefined : named;
  return { help: word ? spoken(englishHelp.noWord, { word }) : spoken(englishHelp.onlyEnglish), answered: false };
}

/** Better forms of the parts of a sentence in which somebody sees a mistake. */
export type Mends = (sentence: string) => readonly string[];

/** A better form of an English sentence that the learner asks about, or of one of several. */
export function judgedEnglish(text: string, mends?: Mends): string | undefined {
  const asked = sentencesJudged(text);
  if (asked.length === 0) return undefined;
  const better = asked.map((sentence) => betterEnglish(sentence, mends)).find(Boolean);
  return better ?? spoken(asked.length > 1 ? englishHelp.unsureWhich : englishHelp.unsure);
}

/** Nothing where no mistake is known. */
export function betterEnglish(sentence: string, mends: Mends = () => []): string | undefined {
  const known = mistakesIn(sentence).map((mistake) => mistake.better);
  const better = known.length > 0 ? known : mends(sentence);
  return better.length > 0 ? spoken(englishHelp.better, { sentence: closed(better.join(" … ")) }) : undefined;
}

/** A better form of the only words that the learner quotes, wherever they ask about them. */
export function betterQuotation(text: string): string | undefined {
  const [sentence, ...others] = [...text.matchAll(/["“]([^"“”]+)["”]/g)].map(([, quoted = ""]) => quoted);
  return sentence && others.length === 0 ? betterEnglish(sentence) : undefined;
}

const allInAnotherScript = /^\P{Script=Latin}*(?!\p{Script=Latin})\p{L}{2}\P{Script=Latin}*$/u;

/** Chinese is written without blanks, and one character may be part of a longer word: there is no sea in 上海. */
const chineseWords = new Intl.Segmenter("zh", { granularity: "word" });
/** A short verb makes one word with what it is about: 喝茶, 下雨. */
const verbAndNoun = /^[吃喝养看读唱爬买下](.)$/u;

function mentions(text: string, known: string): boolean {
  if (known.length > 1) return text.includes(known);
  return [...chineseWords.segment(text)].some(
    ({ segment }) => segment === known || verbAndNoun.exec(segment)?.[1] === known,
  );
}

/** Nothing for an English sentence with a name or a word in it that nobody knows here. */
function inEnglish(text: string): { help: string; answered: boolean } | undefined {
  const answered = !asksForEnglish.test(text);
  const mostlyEnglish = answered && (text.match(/[a-z']+/gi) ?? []).length > 3;
  const asked = onlyChineseWord(text) ?? "";
  // One character in an English sentence may be a name, and a short answer such as “好” asks for nothing.
  const lacksWord = !answered || (mostlyEnglish && asked.length > 1);
  const word = lacksWord && fromChinese(asked);
  if (word) return { help: spoken(englishHelp.word, { word, chinese: asked }), answered };
  const [, chinese] = vocabulary.find(([, known]) => mentions(text, known)) ?? [];
  const [plain = ""] = vocabulary.findLast(([, known]) => known === chinese) ?? [];
  if (plain && chinese) return { help: spoken(englishHelp.word, { word: plain, chinese }), answered };
  return mostlyEnglish ? undefined : unknownWord(text);
}

/** What is left of “医院用英语怎么说？” and of "How do you say 医院 in English?" without the question. */
function onlyChineseWord(text: string): string | undefined {
  const left =
    text.replace(/的?(?:英语|英文)|请问|用(?=英)|怎么说|是什么|呢|吗/g, " ").match(/\p{Script=Han}+/gu) ?? [];
  return left.length === 1 ? left[0] : undefined;
}

/** "How do you say ...?" */
export const asksForEnglish =
  /怎么说|英语|英文|\bhow (?:do you|do i|can i|to) say\b|\b(?:wie sagt man|c[oó]mo se di(?:ce|z)|comment dit-on|come si dice)\b/i;
const foreignWord =
  /(?:say|man|di(?:ce|z)|dit-on) ["'“”«]?([\p{L}-]+(?: [\p{L}-]+)?)["'“”»]?(?: \p{L}+ (?:engli|ingl|angl)\p{L}+)?[?.! ]*$/iu;

/** The Chinese of what the coach fills into its phrases. */
export const translations = new Map<string, string>([...vocabulary, ...threads.map(({ name }) => name)]);
