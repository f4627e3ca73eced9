/** Samples per second of what learners say: 16 bits each, one channel. */
export const SPEECH_RATE = 16_000;
