/** Samples per second of what learners say. */
export const SPEECH_RATE = 16_000;

/** What somebody's words are heard for. */
export type Listening = {
  /** The code of the language whose accent their English has, and from which some of their words may come. */
  accent?: string;
  /** Nobody waits for the words any more. */
  signal?: AbortSignal;
};

/** Writes down what learners say. */
export type Ears = {
  /** The words of a take at `SPEECH_RATE`; none where nobody speaks. Fails with what the learner reads. */
  hear(take: Int16Array, listening?: Listening): Promise<string>;
  /** Somebody may speak soon, or at any moment until then. */
  attend?(until?: Promise<unknown>): void;
};
