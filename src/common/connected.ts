export const noConnection = () => new Error("Can't connect. Check your network and try again.");

/** Whatever the platform says of a broken connection, the learner reads one sentence. */
export async function connected<T>(step: Promise<T>): Promise<T> {
  try {
    return await step;
  } catch {
    throw noConnection();
  }
}
