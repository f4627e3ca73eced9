import type { ProfileProposal } from "../../../learning/learner-profile";
import type { FreeChatReviewEvent } from "../../../learning/review/review-records";
import type { Recognition } from "../recognition/recognition-contract";
import type { FreeChatCardQuery, ReadingTurn } from "../turn-client-types";

/** What a call of free chat comes to. */
export type Decision =
  /** Compiled practice: the learner tried the sentence in hand, which is to be assessed. */
  | { case: "try"; recognition: Recognition }
  /** What the backend made of the learner's wish is all that there is to answer. */
  | { case: "receipt" }
  /** A review of the learner's whole history begins, about `focus` if they named one. */
  | { case: "history"; focus: string | null | undefined }
  | { case: "search"; query: FreeChatCardQuery | undefined }
  | { case: "review"; event: FreeChatReviewEvent }
  /** Before the call is judged, the backend settles what it says of the learner. */
  | { case: "profile"; proposal: ProfileProposal; ordinary: boolean }
  /** `picked`: the model chose some of the cards found, or the learner named one. */
  | { case: "talk"; fields: Partial<ReadingTurn>; picked: boolean };
