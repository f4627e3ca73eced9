export async function openSoundOutput(sampleRate: number) {
  const context = new AudioContext({ sampleRate });
  return { context, close: () => context.close() };
}
