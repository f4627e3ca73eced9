import { sentenceEnds } from "../../src/audio/speech-chunks";

/** Very short sentences go with the next one. */
const fewestLetters = 12;

/** The number of a step, such as "1. " in a list. */
const stepNumber = /(?:^|[.!?:\n])\s*\d{1,2}\.\s*$/;

/** The first sentence of a text, as long as something follows it. */
function firstSentence(text: string): string | undefined {
  const end = sentenceEnds(text, text).find((place) => {
    const sentence = text.slice(0, place);
    return place < text.length && sentence.trim().length > fewestLetters && !stepNumber.test(sentence);
  });
  return end ? text.slice(0, end) : undefined;
}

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
    const whole = firstSentence(this.#text);
    // A server may make speech only five times as fast as it is heard, and no pause should be longer than a second.
    const madeInTime = 50 + 4 * this.#lettersBefore;
    const text = whole ?? this.#text;
    if (text.length <= madeInTime) return whole;
    const [part] = toLastBreath.exec(text.slice(0, madeInTime)) ?? toFirstBreath.exec(text) ?? [];
    return part ?? whole;
  }
}
