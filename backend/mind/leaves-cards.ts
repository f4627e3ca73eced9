import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";

const elsewhere: readonly (RecognitionIntent["id"] | undefined)[] = [
  "decline_invitation",
  "skip_invitation",
  "decline_review",
  "request_review",
  "pause_invitations",
  "change_topic",
];

/** The speech model has understood already what the learner wants. */
export const leavesCards = (wish: RecognitionIntent["id"] | undefined) => elsewhere.includes(wish);
