/**
 * Work that belongs to an owner (a connection, an account, a screen) which may be gone when it ends.
 * Tests the owner before and after the work and fails with `changed` when it is no longer there.
 */
export async function whileOwned<T>(owns: () => boolean, changed: string, work: () => Promise<T>): Promise<T> {
  if (!owns()) throw new Error(changed);
  const result = await work();
  if (!owns()) throw new Error(changed);
  return result;
}
