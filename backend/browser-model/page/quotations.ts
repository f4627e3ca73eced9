type Translate = (text: string) => Promise<string>;

const quotation = /“[^”]+”|"[^"]+"/g;

/** Somebody speaks in a story: “Left,” said Nils; “Can you play it?” asked a little girl. */
const speech = /^["“][^"”]+(?:,["”]|[!?]["”] (?:\w+ )?(?:ask|sa(?:y|id))\w*\b)/;

/**
 * Translates a sentence, but English that it quotes stays: the learner is to say “went”, not “go”. What the people in a
 * story say is translated with the rest.
 */
export async function aroundQuotations(text: string, translate: Translate): Promise<string> {
  const quoted = speech.test(text) ? [] : (text.match(quotation) ?? []);
  if (quoted.length === 0) return translate(text);
  const around = text.split(quotation);
  if (!around.some(hasLetters)) return text;
  return (await withNumbers(text, quoted, translate)) ?? (await inPieces(around, quoted, translate));
}

/**
 * Numbers stand for the quotations: translators leave them alone, and put them where the language wants them. Nothing if one
 * of them got lost.
 */
async function withNumbers(text: string, quoted: readonly string[], translate: Translate): Promise<string | undefined> {
  const words = new Map(quoted.map((marked, place) => [String(731 + place), marked.slice(1, -1)]));
  const numbers = words.keys();
  const numbered = text.replace(quotation, (marked) => `${marked[0]}${numbers.next().value}${marked.at(-1)}`);
  const translation = await translate(numbered);
  const found = (translation.match(/\d+/g) ?? []).filter((number) => words.has(number));
  if (found.length !== words.size || new Set(found).size !== words.size) return undefined;
  return translation.replace(/\d+/g, (number) => words.get(number) ?? number);
}

async function inPieces(around: readonly string[], quoted: readonly string[], translate: Translate): Promise<string> {
  const pieces = around.map(async (piece, place) => {
    const [, before = "", words = "", after = piece] = /^(\P{L}*)(\p{L}.*?)([\s\p{P}]*)$/su.exec(piece) ?? [];
    return before + (words && (await translate(words))) + after + (quoted[place] ?? "");
  });
  return (await Promise.all(pieces)).join("");
}

const hasLetters = (text: string) => /\p{L}/u.test(text);
