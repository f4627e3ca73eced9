const begins = "<think>";
const ends = "</think>";

type Options = {
  /** This model is known to think without saying so at the beginning: nothing counts before the end of its thoughts. */
  thinksFirst: boolean;
  /** What was handed on before has turned out to be thoughts. */
  wereThoughts(): void;
  /** So many letters of thoughts have come so far. */
  shown(letters: number): void;
};

/** What a model writes, without the thoughts that some put before it. */
export async function* withoutThoughts(
  written: AsyncIterable<string>,
  { thinksFirst, wereThoughts, shown }: Options,
): AsyncGenerator<string, void> {
  /** What waits until it is clear whether thoughts come, and until they are over; then the newest letters. */
  let held = "";
  let letters = 0;
  let [waits, begun] = [true, false];
  for await (const part of written) {
    letters += part.length;
    held = waits ? (held + part).trimStart() : held.slice(1 - ends.length) + part;
    const over = held.indexOf(ends);
    if (over >= 0) shown(letters - held.length + over);
    else if (waits && held.startsWith(begins)) shown(held.length);
    if (waits && over < 0 && (thinksFirst || held.startsWith(begins) || begins.startsWith(held))) continue;
    let words = waits ? held : part;
    if (over >= 0) {
      if (!held.startsWith(begins)) wereThoughts();
      words = held.slice(over + ends.length);
      held = words;
      begun = false;
    }
    waits = false;
    if (!begun) words = words.trimStart();
    begun ||= words !== "";
    if (words) yield words;
  }
  if (waits && held && !held.startsWith(begins)) yield held;
}
