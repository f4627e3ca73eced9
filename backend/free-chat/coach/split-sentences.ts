/** A text cut after each sentence, blanks included: the pieces joined give it back. */
export function sentences(text: string): string[] {
  return text.split(/(?<=[.!?]["')\]]*\s+)(?=\S)/);
}

/** Learners often leave out the last full stop; a quotation has to end like a sentence. */
export const closed = (sentence: string) => (/[.!?]$/.test(sentence) ? sentence : `${sentence}.`);
