const leftOut: readonly [RegExp, string][] = [
  [/\b(do|does|did|is|are|was|were|has|have|had|ca|could|should|would)nt\b/gi, "$1n't"],
  [/\b(i)m\b/gi, "$1'm"],
  [/\b(i|you|they)ve\b/gi, "$1've"],
  [/\b(you|they)re\b/gi, "$1're"],
  [/\b(he|she|that|what)s\b/gi, "$1's"],
  [/\b(it)s (?=(?:an?|my|not|so|the|too|very)\b)/gi, "$1's "],
];

/** People who type leave apostrophes out, too; they come back where nothing else can be meant. */
export function withApostrophes(sentence: string): string {
  return leftOut.reduce((text, [short, whole]) => text.replace(short, whole), sentence.replaceAll("’", "'"));
}
