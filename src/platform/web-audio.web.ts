export async function openAudioContext(sampleRate: number): Promise<AudioContext> {
  return new AudioContext({ sampleRate });
}
