/** Derives again only when an argument is another object, so that whatever didn't change stays the same object. */
export function remembered<Arguments extends readonly unknown[], Result>(
  derive: (...values: Arguments) => Result,
): (...values: Arguments) => Result {
  let last: { values: Arguments; result: Result } | undefined;
  return (...values) => {
    if (!last || !sameItems(last.values, values)) last = { values, result: derive(...values) };
    return last.result;
  };
}

export function sameItems(a: readonly unknown[], b: readonly unknown[]): boolean {
  return a.length === b.length && a.every((item, index) => Object.is(item, b[index]));
}
