/** Something that a learner said. */
export type Heard = {
  said: string;
  /** The words of the coach before it. */
  answers?: string;
};
