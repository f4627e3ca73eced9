import type { Edit } from "../coach/corrections/edits";

export type Part = { from: number; to: number };

/** What somebody sees in a text: the edits that it surely needs, and the parts that are surely right after them. */
export type Seen = { edits: Edit[]; right: Part[] };

/** Sees mistakes in what learners write or say, where no language model looks for them. */
export type Eyes = {
  see(text: string): Promise<Seen>;
  /** Whether they see at once. To wake takes them some seconds, for which nobody in a talk waits. */
  readonly areAwake: boolean;
};
