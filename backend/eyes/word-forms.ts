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

function plainOf(word: string): string {
  if (/[^s]s$/.test(word) && word.length > 3) return verb.toInfinitive(word, model, "PresentTense");
  if (/...ing$/.test(word)) return verb.toInfinitive(word, model, "Gerund");
  for (const tense of ["PastTense", "Participle"] as const) {
    const plain = verb.toInfinitive(word, model, tense);
    const back = verb.conjugate(plain, model)[tense];
    if (plain !== word && (back === word || word.endsWith("ed"))) return plain;
  }
  return word;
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
