/*
 * Finds the word or sentence whose English a learner asks for in their own language. The text
 * first has to pass as a request: question words of that language are in it, it has no other
 * purpose, and it isn't mostly English. Then it is cut into clauses, the words that only ask are
 * set aside, and the rest is looked up. A text that asks nothing may still go on from an earlier
 * request, as "And the knife?" does. The patterns are built once, on loading; those with the g
 * flag are used with search, match and matchAll, because test would remember its last position.
 */
import { littleWords } from "./little-words";
import { englishOf } from "./own-word";
import { isEnglish, isSameInEnglish, type Word, type Wording, wordsIn } from "./own-words-in";
import { questionWords } from "./question-words";
import { bare, plain } from "./spelling";

/**
 * Marks count as letters: a Hindi vowel sign is one, and without \p{M} a word would seem to end
 * before it.
 */
const letter = "[\\p{L}\\p{M}]";

/** People leave accents out. */
const withOrWithoutAccents = (words: string) =>
  [...words].map((one) => (bare(one).length === 1 && bare(one) !== one ? `[${one}${bare(one)}]` : one)).join("");

const setsNoBlanks = (language: string) => language === "ja" || language === "th";

function patternOf(words: string, language: string): RegExp {
  // The first alternative that fits wins, so an entry that begins with another one has to stand
  // before it.
  const longestFirst = words
    .normalize("NFC")
    .split(setsNoBlanks(language) ? "|" : " ")
    .sort((one, other) => other.length - one.length)
    .join("|");
  // Without blanks there are no word edges to look for. These entries also go in unescaped, so a
  // "." in them would stand for any character.
  if (setsNoBlanks(language)) return new RegExp(longestFirst, "gu");
  // In an entry, "." is a plain dot, "*" stands for any further letters, and "_" for one or more
  // blanks inside a phrase.
  const any = withOrWithoutAccents(longestFirst)
    .replaceAll(".", "\\.")
    .replaceAll("*", `${letter}*`)
    .replaceAll("_", "\\s+");
  // \b knows only ASCII letters and would see an edge in the middle of "nói", so the edges are
  // spelled out.
  return new RegExp(`(?<!${letter})(?:${any})(?!${letter})`, "gu");
}

/**
 * The order of the kinds matters: the first three are read by their place in askedInOwnLanguage,
 * and all of them together mark the words that only ask.
 */
const patterns = new Map(
  Object.entries(questionWords).map(([language, kinds]) => [
    language,
    {
      kinds: kinds.map((words) => patternOf(words, language)),
      all: patternOf(kinds.join(setsNoBlanks(language) ? "|" : " "), language),
    },
  ]),
);

/**
 * Stems, so that any ending fits. The exceptions keep out words that merely contain one: "giao
 * dịch" is a transaction, แปลก means strange, and 申し訳 and 言い訳 are about excuses.
 */
const translates =
  /(?<!\p{L})(?:tradu|translate kar|übersetz|перев[её]д|перевест|перевод|çevir|tercüme|terjemah|anuvad)|(?<!giao )dịch|แปล(?![กง])|(?<![しい])訳|번역|영작|ترجم|अनुवाद|ट्रांसलेट/iu;
const namesWord =
  /(?<!\p{L})(?:palabra|palavra|parola|wort|kelime|shabd|слов[оа]|(?:mot|kata|từ)(?!\p{L}))|كلمة|शब्द|वर्ड|単語|言葉|단어|คำ/iu;

/** "How can I learn English?", "Why is English difficult?" and "What's your dog called?" ask for no word. */
const asksElse = new RegExp(
  `(?<!\\p{L})(?:${[
    "aprend|estudi[aoé]|estud[ao]r?|apprend|étudi|impar[ao]|studi(?:o|are)|lern(?:e|en)|belajar|öğrenm|öğreni|учить|учу|изуч|выуч|seekh|sikh",
    "practi[cq]|pratic|üben|spreche|parle|parlo|hablo|hablar|konuş|говорю|говорить|mejorar|melhorar|migliorare|améliorer|verbesser",
    "por qu[eéê]|porqu[eê]|pourquoi|warum|wieso|perch[eé]|почему|зачем|neden|niye|kenapa|mengapa|tại sao|kyon|kyun",
    "(?<!(?:se|si|on) )(?:dicen?|dicono|dit|dizem|diz|fala) (?:que|qu|che)(?!\\p{L})|говор[ия]т,? что|(?:kehti|kehta|kehte) hai ki",
    "traductora?(?!\\p{L})|tradutora?(?!\\p{L})|tradut(?:tore|trice)|traduct(?:eur|rice)|übersetzer|переводчи|çevirmen|penerjemah",
    "te digo|tu dis|você diz|sagst|dices|dici(?!\\p{L})",
    "(?:llama|heißt|chiama|appelle|chama) (?:tu|dein|il tuo|la tua|ton|ta|seu|sua)(?!\\p{L})",
  ].join(
    "|",
  )})|(?<!โรง|นัก)เรียน|คุย|ทำไม|勉強|習|話[しすせ]|なぜ|どうして|배우|공부|왜|सीख|क्यों|تعلم|أدرس|لماذا|ليش|कहत[ीाे] हैं? कि|何も|บอกว่า|번역가|翻訳[者家]|นักแปล|مترجم|अनुवादक`,
  "iu",
);

/** "I don't know English well." */
const judges =
  /^(?:a lot|much|many|well|good|bad|badly|a little|a bit|difficult|hard|easy|very|only|everything|nothing)$/i;

const englishWords =
  /(?<![\p{L}\p{M}'])(?:the|is|are|my|how|what|you|it|for|of|i'm|don't|have|was|and)(?![\p{L}\p{M}])/giu;

/** What else stands behind a word that is named. */
const tails: { readonly [language: string]: RegExp } = {
  ja: /(?:という|って|[はをのがにとで])+$/u,
  ko: /(?:이?라는|이?라고|이란|(?<=다)고|[은는을를])$/u,
};

const particles = /^[はをのがにとでもか\s]+$/u;

type Part = Word & { isLeft: boolean };

/**
 * Without a wording, "said" holds words that no list knows, and only then is isClear set.
 */
export type AskedInOwnLanguage = {
  said: string;
  wording?: Wording;
  /** Whether it is surely English that they ask for. */
  isClear?: boolean;
};

/** "And the knife?", after another word. */
const andAnother =
  /^\P{L}*(?:(?:y|e|et|und|ed|а|и|peki|ve|kalau|kalo|dan|terus|còn|và|और|aur|그럼|그리고)\s+|じゃあ?|では|それと|แล้ว|และ|و(?=\p{L}{3}))(?<another>[^?？؟]+?)(?:ล่ะ|は|って|thì sao|ya)?\s*[?？؟]\P{L}*$/iu;
/**
 * Tested against the English, so that "And you?" in any language is no request for a word.
 */
const pronoun = /^(?:i|me|you|he|him|she|her|we|us|they|them|it|this|that|what|how|when|where|why|who|now|then)\b/i;

function askedNext(text: string, language: string): AskedInOwnLanguage | undefined {
  const said = andAnother.exec(text)?.groups?.["another"]?.trim();
  const wording = said && wordsIn(said).length < 4 ? wordingOf(said, language) : undefined;
  return wording && !pronoun.test(wording.english) ? { said: wording.said, wording } : undefined;
}

/**
 * Where nothing but the tail was said, it stays: "ナイフは" becomes "ナイフ", but "は" remains "は".
 */
const withoutTail = (said: string, language: string) => said.replace(tails[language] ?? /$^/, "") || said;

/** An exact match comes before one that only has another ending. */
function wordingOf(said: string, language: string): Wording | undefined {
  for (const exactly of [true, false]) {
    for (const named of new Set([said, withoutTail(said, language)])) {
      const english = englishOf(named, language, { exactly, onlyOwn: true });
      if (english && !littleWords.has(plain(named)) && !isSameInEnglish({ said: named, english })) {
        return { said: named, english };
      }
    }
  }
  return undefined;
}

/** The word or the sentence for which somebody asks in their own language, with its English if a list has it. */
export function askedInOwnLanguage(text: string, language: string): AskedInOwnLanguage | undefined {
  const pattern = patterns.get(language);
  const normal = text.normalize("NFC");
  // One English-looking word is let through, because German "was" also counts as one; two end it.
  if (!pattern || asksElse.test(normal) || (normal.match(englishWords) ?? []).length > 1) return undefined;
  const isForeign = ({ text: word }: { text: string }) => !isEnglish(word);
  const words = wordsIn(normal);
  // At least a third of the words must be foreign: of six words, two are enough and one isn't.
  if (words.filter(isForeign).length < words.length / 3) return undefined;
  const [english, says, lacks] = pattern.kinds.map((kind) => plain(normal).search(kind) >= 0);
  // A word for translating is enough by itself. Otherwise two signs have to meet: the first kind
  // with the second, the third or a question mark, or the second with the third.
  const isAsked = translates.test(normal) || (english && (says || lacks || /[?？؟]/.test(normal))) || (says && lacks);
  if (!isAsked) return askedNext(normal, language);
  // The place is counted before clauses without any remaining word are dropped, so "place > 0"
  // still means that something stood before the clause.
  const clauses = [...normal.matchAll(/[^.!?;:,()=\n"“”„«»「」『』…。！？、，؟،।]+/gu)]
    .map(([clause], place) => ({ clause, place, parts: partsOf(clause, language, pattern.all) }))
    .filter(({ parts }) => parts.some(({ isLeft }) => isLeft));
  const asks = (clause: string) => pattern.kinds.slice(0, 3).some((kind) => plain(clause).search(kind) >= 0);
  // "How do I tell my grandma that I'm tired?" asks for what she is told, and else it is the clause that asks which names the word.
  const told = clauses.filter(({ clause, place }) => place > 0 && that.test(clause));
  const inQuestion = clauses.filter(({ clause }) => asks(clause));
  const nearest = [told, inQuestion, clauses].find(({ length }) => length > 0) ?? [];
  const left = nearest.map(({ clause, parts }) => lookedUp(clause, parts, language));
  const found = left.find(({ wording }) => wording);
  if (found) {
    // "Was bedeutet gift?" may ask for the English word.
    const isMeant = english || wordsIn(found.said).some(isForeign);
    return isMeant && !judges.test(found.wording?.english ?? "") ? found : undefined;
  }
  // Unknown words are passed on only if a single clause is left, since nothing tells which of
  // several is meant.
  const [unknown, ...others] = left;
  const isClear = translates.test(normal) || namesWord.test(normal) || (english && says);
  // From "Wie sage ich auf Englisch, dass ich müde bin?" this takes "ich müde bin". The whole
  // clause is used, because words at its edge may also be words of asking.
  const said = told[0]?.clause.replace(that, "").trim() ?? unknown?.said ?? "";
  const strange = wordsIn(said);
  return unknown && others.length === 0 && strange.length <= longestUnknown && strange.some(isForeign)
    ? { said, isClear }
    : undefined;
}

/**
 * The blank after a comma may come first, and "queso" doesn't begin with "que" in this sense.
 */
const that = /^\s*(?:dass|что|che|que|कि|ki)(?!\p{L})/iu;

const longestUnknown = 5;

/** The words of a clause, and which of them don't only ask. */
function partsOf(clause: string, language: string, asks: RegExp): Part[] {
  // Positions found in the plain text are used on the clause itself, so plain must not change its
  // length.
  const asked = [...plain(clause).matchAll(asks)].map(({ 0: { length }, index }) => ({
    from: index,
    to: index + length,
  }));
  if (setsNoBlanks(language)) {
    // If 英語 is the only hit in "ナイフは英語で", the cuts are 0, 4, 6 and 7: "ナイフは" is left, 英語 asks, and
    // で is a mere particle.
    const cuts = [0, ...asked.flatMap(({ from, to }) => [from, to]), clause.length];
    return cuts.slice(1).flatMap((to, place) => {
      const from = cuts[place] ?? 0;
      const isLeft =
        !asked.some((one) => one.from === from && one.to === to) &&
        !(from > 0 && particles.test(clause.slice(from, to)));
      return [...clause.slice(from, to).matchAll(/\S+/gu)].map(({ 0: word, index }) => {
        return { from: from + index, to: from + index + word.length, text: word, isLeft };
      });
    });
  }
  // "L'ombrello" is two words.
  return [...clause.matchAll(/[\p{L}\p{M}\p{N}-]+/gu)].map(({ 0: word, index: from }) => {
    // A word asks only if one hit covers it completely; a hit of several words covers each of
    // them.
    const to = from + word.length;
    return { from, to, text: word, isLeft: !asked.some((one) => one.from <= from && to <= one.to) };
  });
}

/** What is left of a clause, together with the words of asking beside it if they belong to it: "no sé nadar". */
function lookedUp(clause: string, parts: readonly Part[], language: string): AskedInOwnLanguage {
  const [first, last] = [parts.findIndex(({ isLeft }) => isLeft), parts.findLastIndex(({ isLeft }) => isLeft)];
  const phrase = (from: number, to: number) => clause.slice(parts[from]?.from, parts[to]?.to);
  const said = phrase(first, last);
  // Tries up to three more words than are left, the longest stretch first. If only "nadar" is left
  // of "no sé nadar", first and last are 2, and the length starts at 3 from place 0, which is the
  // whole sentence.
  for (let length = Math.min(parts.length, last - first + 4); length > last - first + 1; length--) {
    for (let from = Math.max(0, last - length + 1); from <= first && from + length <= parts.length; from++) {
      const whole = phrase(from, from + length - 1);
      const english = englishOf(whole, language, { exactly: true, onlyOwn: true });
      if (english && !isSameInEnglish({ said: whole, english }))
        return { said: whole, wording: { said: whole, english } };
    }
  }
  const wording = wordingOf(said, language);
  return wording ? { said, wording } : { said: withoutTail(said, language) };
}
