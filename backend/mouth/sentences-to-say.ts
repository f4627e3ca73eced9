/** A sentence with something after it; "Dr. " ends none. Chinese has no blanks between two. */
const sentence = /^.{12,}?(?:[.!?](?<!\b(?:Dr|Mrs?|Ms|St)\.)["')\]]*\s+|[。！？]["”）]*\s*)(?=\S)/s;

/** Up to where a speaker takes a breath: the last or the first time. */
const toLastBreath = /^.{12,}[,;:–—]\s+/s;
const toFirstBreath = /^.{12,}?[,;:–—]\s+/s;

/** Cuts a text, which may still be coming, into what is said in one go: sentences, and parts of those that take long. */
export class SentencesToSay {
  #text = "";
  #lettersBefore = 0;

  /** Adds to the text, and gives what can be said by now. */
  *add(text: string): Generator<string, void> {
    this.#text += text;
    for (let next = this.#next(); next; next = this.#next()) {
      this.#text = this.#text.slice(next.length);
      this.#lettersBefore = next.length;
      yield next;
    }
  }

  /** What is left, once nothing follows. */
  rest(): string {
    const rest = this.#text;
    this.#text = "";
    return rest;
  }

  #next(): string | undefined {
    const [whole] = sentence.exec(this.#text) ?? [];
    // A server may make speech only five times as fast as it is heard, and no pause should be longer than a second.
    const madeInTime = 50 + 4 * this.#lettersBefore;
    const text = whole ?? this.#text;
    if (text.length <= madeInTime) return whole;
    const [part] = toLastBreath.exec(text.slice(0, madeInTime)) ?? toFirstBreath.exec(text) ?? [];
    return part ?? whole;
  }
}
