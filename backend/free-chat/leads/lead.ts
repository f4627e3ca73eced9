/** What the coach brings up by itself, and waits for an answer to. An invitation to a sentence is the review's own. */
export type Lead =
  /** Where a script has no answer, it offers to practise instead. */
  { kind: "practice" };

/** What the coach has brought up in a chat. */
export type LeadNotes = {
  /** The exchanges that there were when it last did so, or got an answer. */
  at: number;
  /** How often the learner said no. */
  noes: number;
  open?: Lead;
};
