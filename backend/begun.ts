/** Waits for the first part: what fails before that fails at once. */
export async function begun<Part>(all: AsyncIterable<Part>): Promise<AsyncIterable<Part>> {
  const parts = all[Symbol.asyncIterator]();
  const first = await parts.next();
  return (async function* () {
    if (first.done) return;
    yield first.value;
    yield* { [Symbol.asyncIterator]: () => parts };
  })();
}
