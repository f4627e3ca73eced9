const begins = "<think>";
const ends = "</think>";

/** What a model writes, without the thoughts that some put before it. */
export async function* withoutThoughts(written: AsyncIterable<string>): AsyncGenerator<string, void> {
  /** Until it is clear whether thoughts come, and until they are over. */
  let held: string | undefined = "";
  for await (const part of written) {
    if (held === undefined) {
      yield part;
      continue;
    }
    held = (held + part).trimStart();
    const over = held.indexOf(ends);
    if (held.startsWith(begins) ? over < 0 : begins.startsWith(held)) continue;
    const words = held.startsWith(begins) ? held.slice(over + ends.length).trimStart() : held;
    held = undefined;
    if (words) yield words;
  }
  if (held && !held.startsWith(begins)) yield held;
}
