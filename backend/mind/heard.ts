/** Something that a learner said. */
export type Heard = {
  said: string;
  /** The words of the coach before it. */
  answers?: string;
  /** What the coach said to it, where that may teach how to say something. */
  reply?: string;
};

/** With the day on which they said it, where they were, such as 2026-12-28. */
export type HeardOnDay = Heard & {
  day: string;
  /** They practised sentences just then. */
  practises?: boolean;
};
