/** Prepares a connection step by step; a lane starts only while the connection is still wanted. */
export async function prepareConnectionLanes(
  settings: () => Promise<void>,
  audio: () => Promise<void>,
  current: () => boolean,
): Promise<void> {
  if (current()) await settings();
  if (current()) await audio();
}

/**
 * Stops the audio session after a teardown, and once more when a preparation that was still running has ended: it may
 * have started the audio again. Never fails; the next connection waits for it.
 */
export async function settleConnectionAudio(
  preparation: Promise<unknown> | undefined,
  stopAudio: () => Promise<unknown>,
): Promise<void> {
  const stop = async () => stopAudio();
  await Promise.allSettled([stop(), preparation]);
  if (preparation) await Promise.allSettled([stop()]);
}
