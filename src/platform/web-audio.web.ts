export const AudioContext = globalThis.AudioContext;
