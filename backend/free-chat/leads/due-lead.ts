import { freeChatReviewReadyText } from "../../../src/learning/backend-rules/review-texts";
import type { BackendContext } from "../../context";
import type { ChatSession } from "../chat-sessions";
import { duePoints, freshPoints } from "../reviews/choose-points";
import { reviewContext } from "../reviews/session-review";
import { mayLead } from "./pace";

/** What the coach would bring up now, if the moment is good, and in which words. */
export type DueLead = { kind: "review"; sentence: string; words: string };

/** The one place that decides what the coach brings up by itself, typed and aloud. Whether the moment is good is seen later. */
export function dueLead(context: BackendContext, session: ChatSession): DueLead | undefined {
  if (!mayLead(context, session)) return undefined;
  const sentence = sentenceToPractise(context, session);
  return sentence === undefined ? undefined : { kind: "review", sentence, words: invitationTo(sentence) };
}

/** A new sentence, or else one that is due again, if it is time for either. */
function sentenceToPractise(context: BackendContext, session: ChatSession): string | undefined {
  if (reviewContext(context, session).invitation === "not_due") return undefined;
  const [point = duePoints(context, session)[0]] = freshPoints(context, session);
  return point?.original;
}

const invitationTo = (sentence: string) =>
  freeChatReviewReadyText(undefined, undefined, false, sentence.replace(/[.!]+$/, ""));
