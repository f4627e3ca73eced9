/** A text cut after each sentence, blanks included: the pieces joined give it back. */
export function sentences(text: string): string[] {
  return text.split(/(?<=[.!?]["')\]]*\s+)(?=\S)/);
}
