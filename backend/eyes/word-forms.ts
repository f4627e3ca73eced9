import nlp from "compromise";

type Tense = "PastTense" | "PresentTense" | "Gerund" | "Participle";
/** What `compromise` knows of forms; its types leave it out. */
type Forms = {
  verb: {
    conjugate(plain: string, model: unknown): Record<string, string | undefined>;
    toInfinitive(form: string, model: unknown, tense: Tense): string;
  };
  adjective: { toComparative(plain: string, model: unknown): string; toAdverb(plain: string, model: unknown): string };
};

// biome-ignore lint/suspicious/noExplicitAny: see above
const { verb, adjective } = (nlp as any).methods().two.transform as Forms;
// biome-ignore lint/suspicious/noExplicitAny: see above
const model = (nlp as any).model();

/** `s` is for "cooks" as for "friends": what stands around tells which. */
export type FormName = "plain" | "s" | "past" | "done" | "ing" | "er" | "ly";

const known = new Map<string, Partial<Record<FormName, string>>>();

/** The other forms of a word, as far as it may have them: nobody knows yet whether it is a verb. */
export function formsOf(word: string): Partial<Record<FormName, string>> {
  const forms = known.get(word) ?? (/^[a-z]{2,}$/.test(word) ? madeOf(word) : {});
  // Nobody writes so many words; what is no word may come without an end.
  if (known.size < 20_000) known.set(word, forms);
  return forms;
}

const oddPlurals: Readonly<Record<string, string>> = {
  man: "men",
  woman: "women",
  child: "children",
  person: "people",
  wife: "wives",
  life: "lives",
  knife: "knives",
  tooth: "teeth",
  foot: "feet",
  half: "halves",
  leaf: "leaves",
  shelf: "shelves",
  mouse: "mice",
  thief: "thieves",
  childs: "children",
  childrens: "children",
  mans: "men",
  womans: "women",
  persons: "people",
  peoples: "people",
  wifes: "wives",
};
/** Whether a noun, or what somebody has made of it, becomes a plural that no rule gives. */
export const isOddPlural = (said: string, better: string): boolean => oddPlurals[said] === better;

const oddSingulars = new Map(
  Object.entries(oddPlurals)
    .map(([one, several]) => [several, one])
    .reverse() as [string, string][],
);

function madeOf(word: string): Partial<Record<FormName, string>> {
  const plain = oddSingulars.get(word) ?? plainOf(word);
  const { PresentTense: s, PastTense: past, Participle, Gerund: ing } = verb.conjugate(plain, model);
  const forms = {
    plain,
    s: oddPlurals[word] ?? oddPlurals[plain] ?? s,
    past,
    done: Participle ?? past,
    ing,
    er: adjective.toComparative(word, model),
    ly: adjective.toAdverb(word, model),
  };
  return Object.fromEntries(Object.entries(forms).filter(([, form]) => form && form !== word));
}

/** Verbs whose past has no "-ed". */
const irregular = `
  beat become begin bend bet bind bite bleed blow break breed bring broadcast build burst buy catch choose cling come creep deal dig
  do draw drink drive eat fall feed feel fight find flee fly forbid forget forgive freeze get give go grow hang have hear hide
  hold keep kneel know lay lead leave lend lose make mean meet pay ride ring rise run say see seek sell send sew shake shine shoot
  show shrink sing sink sit sleep slide speak spend spin spread stand steal stick sting stink strike swear sweep swim swing take
  teach tear tell think throw tread understand wake wear weep win write`
  .trim()
  .split(/\s+/);
const pasts = new Map(
  irregular.flatMap((plain) => {
    const { PastTense = plain, Participle = plain } = verb.conjugate(plain, model);
    return [PastTense, Participle].map((past) => [past, plain] as const);
  }),
);

function plainOf(word: string): string {
  const plain = pasts.get(word);
  if (plain) return plain;
  if (/[^s]s$/.test(word) && word.length > 3) return verb.toInfinitive(word, model, "PresentTense");
  if (/[aeiouy].*ing$/.test(word)) return verb.toInfinitive(word, model, "Gerund");
  // "Buyed" is no word, but somebody says it.
  const said = word.replace(/e?d$/, "");
  if (irregular.includes(said) && word.endsWith("ed")) return said;
  return /..[^e]ed$|^(?:used|died|lied|tied|agreed|freed)$/.test(word)
    ? verb.toInfinitive(word, model, "PastTense")
    : word;
}

const kinds = [
  "PresentTense",
  "PastTense",
  "Infinitive",
  "Gerund",
  "Participle",
  "Modal",
  "Copula",
  "Auxiliary",
  "Plural",
  "Singular",
  "ProperNoun",
  "Pronoun",
  "Possessive",
  "Determiner",
  "Adjective",
  "Comparative",
  "Adverb",
  "Preposition",
  "Conjunction",
  "QuestionWord",
  "Value",
  "Verb",
  "Noun",
];

/** The kind of each word in its sentence, as far as it can be told. */
export function kindsOf(words: readonly string[]): string[] {
  const found = words.map(() => "");
  let at = 0;
  const terms = (
    nlp(words.join(" ")).json({ terms: { tags: true } }) as { terms: { text: string; tags: string[] }[] }[]
  ).flatMap(({ terms }) => terms);
  for (const { text, tags } of terms) {
    while (at < words.length && !words[at]?.startsWith(text.toLowerCase())) at++;
    if (at < words.length) found[at] = kinds.find((kind) => tags.includes(kind)) ?? tags[0] ?? "";
  }
  return found;
}
