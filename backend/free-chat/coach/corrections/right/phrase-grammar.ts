/**
 * Phrases by name. A name begins with a capital letter, a word doesn't; `|` stands between ways to say it,
 * `?` after what may be left out.
 */
export type Phrases = Readonly<Record<string, string>>;

type Part = { name: string; optional: boolean };
/** Single words apart from the rest: there are many of them. */
type Phrase = { words: ReadonlySet<string>; ways: readonly Part[][] };

/** Tells whether words, from the first to the last, are the phrase of that name. */
export function phraseGrammar(phrases: Phrases): (name: string, words: readonly string[]) => boolean {
  const grammar = new Map(Object.entries(phrases).map(([name, text]) => [name, phraseOf(text)]));
  for (const { name } of [...grammar.values()].flatMap(({ ways }) => ways.flat()))
    if (isName(name) && !grammar.has(name)) throw new Error(`The grammar has no phrase "${name}".`);

  return (wanted, words) => {
    const known = new Map<string, readonly number[]>();

    /** The places where a phrase can end that begins here. */
    function ends(name: string, at: number): readonly number[] {
      const phrase = grammar.get(name);
      if (!phrase) return words[at] === name ? [at + 1] : [];
      const key = `${name} ${at}`;
      const before = known.get(key);
      if (before) return before;
      const single = phrase.words.has(words[at] ?? "") ? [at + 1] : [];
      const found = [...new Set([...single, ...phrase.ways.flatMap((way) => endsOfWay(way, at))])];
      known.set(key, found);
      return found;
    }

    function endsOfWay(way: readonly Part[], from: number): readonly number[] {
      let places: readonly number[] = [from];
      for (const { name, optional } of way) {
        const next = places.flatMap((at) => ends(name, at));
        places = optional ? [...new Set([...places, ...next])] : next;
        if (places.length === 0) break;
      }
      return places;
    }

    return ends(wanted, 0).includes(words.length);
  };
}

const isName = (text: string) => /^[A-Z]/.test(text);

function phraseOf(text: string): Phrase {
  const ways = text
    .split("|")
    .map((way) =>
      (way.match(/\S+/g) ?? []).map((part) => ({ name: part.replace(/\?$/, ""), optional: part.endsWith("?") })),
    );
  const isWord = (way: readonly Part[]) =>
    way.length === 1 && way.every(({ name, optional }) => !optional && !isName(name));
  return {
    words: new Set(ways.filter(isWord).flatMap((way) => way.map(({ name }) => name))),
    ways: ways.filter((way) => !isWord(way)),
  };
}
