/** One sentence of the coach with its Chinese translation. Both may hold the same {places} for the learner's words. */
export type Phrase = readonly [english: string, chinese: string];

/** What the coach says, sentence by sentence. */
export type Speech = readonly Phrase[];

export function spoken(speech: Speech, words: Record<string, string> = {}): string {
  return speech.map(([english]) => filled(english, words)).join(" ");
}

function filled(sentence: string, words: Record<string, string>): string {
  return sentence.replace(/\{(\w+)\}/g, (place, name) => words[name] ?? place);
}
