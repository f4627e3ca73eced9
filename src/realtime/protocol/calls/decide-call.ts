/*
 * Turns one free-chat tool call into a single decision. The call is read, matched with what the
 * learner wants, checked for use and stage, and only then sorted into a case. The order matters:
 * `followRecognitionOrEnd` may rename the call and replace its arguments, and the tests of
 * `call.name` below rely on the new ones. An undefined result passes straight up, because the step
 * that gave it has already asked again or ended the turn.
 */
import { CARD_SEARCH_TOOL, REVIEW_TOOL } from "../offered-tools";
import { separateReviewTools } from "../review-stage";
import { cardQueryOrAskAgain } from "../steps/card-search";
import { talkOrAskAgain } from "../steps/free-chat-answer";
import { fitsStageOrAskAgain } from "../steps/free-chat-form";
import { readPracticeStageOrAskAgain } from "../steps/practice-stage";
import { proposedProfile } from "../steps/profile-question";
import { reviewEventOrAskAgain } from "../steps/speaking-review";
import { historyReviewStart } from "../steps/whole-history-review";
import type { Decision } from "./decision";
import { readCallOrAskAgain } from "./read-call";
import { followRecognitionOrEnd, interruptsPractice } from "./recognised-call";
import type { Reading, SilentAnswer } from "./silent-answer";
import { usableOrAskAgain } from "./tool-call-repair";

/**
 * What a call of free chat comes to. While it accepts the call nothing has happened yet; when it gives nothing, the
 * model has been asked for another one, or the turn has ended.
 */
export function decideOrAskAgain(answer: SilentAnswer, reading: Reading = {}): Decision | undefined {
  const { engine, work, call } = answer;
  const { stage: practiceStage } = work.practice ?? {};
  const stage = practiceStage ? readPracticeStageOrAskAgain(answer, practiceStage) : reading;
  // A stage with a `case` is already the decision; without one it is the `Reading` that tells how
  // strictly to read the call.
  if (!stage || "case" in stage) return stage;

  const read = readCallOrAskAgain(answer, stage);
  if (!read) return undefined;
  const { values, recognition } = read;
  // Must come before the recognition is followed, which would take the review call for a decision
  // and could refuse it.
  if (recognition && interruptsPractice(answer, recognition)) {
    if (!usableOrAskAgain(answer)) return undefined;
    call.want(recognition);
    return { case: "receipt" };
  }
  if (recognition && !followRecognitionOrEnd(answer, recognition, values)) return undefined;
  if (!usableOrAskAgain(answer) || !fitsStageOrAskAgain(answer)) return undefined;

  const start = historyReviewStart(answer);
  if (start) return { case: "history", ...start };
  if (call.name === REVIEW_TOOL && work.review && separateReviewTools(engine, work)) {
    const event = reviewEventOrAskAgain(answer, work.review);
    // A missing event ends here too; falling through would treat the review call as ordinary talk.
    return event && { case: "review", event };
  }
  if (call.name === CARD_SEARCH_TOOL && engine.canSearchCards) {
    const search = cardQueryOrAskAgain(answer);
    return search && { case: "search", ...search };
  }
  const profile = proposedProfile(answer);
  if (profile) return { case: "profile", ...profile };
  const talk = talkOrAskAgain(answer);
  return talk && { case: "talk", ...talk };
}
