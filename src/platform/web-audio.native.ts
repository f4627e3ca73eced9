/** The library is loaded with the first sound, because it starts a native engine of its own. */
export async function openAudioContext(sampleRate: number) {
  const { AudioContext } = await import("react-native-audio-api");
  return new AudioContext({ sampleRate });
}
