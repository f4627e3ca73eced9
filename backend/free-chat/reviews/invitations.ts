import type { BackendContext } from "../../context";
import { heard } from "../../ear/heard";
import type { ChatSession } from "../chat-sessions";
import { spoken } from "../coach/phrase";
import { reviewSpeech } from "./review-speech";

/** Whether the coach may invite to practise at all. The learner's word on it holds until they take it back. */
export type InvitationsWish = "pause_invitations" | "resume_invitations";

const record = "invitations";

export function invitationsPaused({ records }: BackendContext, learner: string): boolean {
  return records.get<InvitationsWish>(learner, record) === "pause_invitations";
}

export function keepInvitationsWish({ records }: BackendContext, learner: string, wish: InvitationsWish): void {
  records.set(learner, record, wish);
}

/** What the coach says to it. */
export function promised(wish: InvitationsWish): string {
  return spoken(wish === "pause_invitations" ? reviewSpeech.noInvitations : reviewSpeech.invitationsAgain);
}

/** "Never ask me that again" means invitations where one is open; else the learner has to name them. */
export function invitationsWish({ notes }: ChatSession, words: string): InvitationsWish | undefined {
  if (notes.review?.status === "offered" && heard(words, ["never_again"])) return "pause_invitations";
  return heard(words, ["pause_invitations", "resume_invitations"]);
}
