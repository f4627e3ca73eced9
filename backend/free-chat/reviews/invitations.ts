import { spoken } from "../../coach/phrase";
import type { BackendContext } from "../../context";
import { howLikely, sureNo, sureYes } from "../../wishes/answers";
import { inDanger } from "../../wishes/danger";
import { heard } from "../../wishes/heard";
import type { ChatSession } from "../chat-sessions";
import { answerToOpenOffer } from "../offers/answer-to-offer";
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
  const isInvited = notes.review?.status === "offered" || notes.leads?.open;
  if (isInvited && heard(words, ["never_again"])) return "pause_invitations";
  return heard(words, ["pause_invitations", "resume_invitations"]);
}

/** "No thanks, I'd rather talk" says so in its first clause. Once the coach has asked something else, "no" answers that. */
export function declinesReview(session: ChatSession, words: string): boolean {
  const { coach, leads, review } = session.notes;
  const toOffer = answerToOpenOffer(session, words);
  if (toOffer) return toOffer === "no" || invitationsWish(session, words) === "pause_invitations";
  const asked = coach.put > 0 && !leads?.open && (review?.status ?? "chat") === "chat";
  return (!asked && refusesInvitation(firstClause(words))) || invitationsWish(session, words) === "pause_invitations";
}

const firstClause = (words: string) => words.split(/[.,!?;。，！？；]/)[0] ?? "";

/** Whether somebody who is invited to practise wants to. Who asks what is meant does, too: the practice shows it. */
export const acceptsInvitation = (words: string): boolean => !inDanger(words) && answerToInvitation(words) === "yes";

/** Whoever just talks on declines, too, but gets an answer to that. "I'm done" is about the invitation while one is open. */
export const refusesInvitation = (words: string): boolean => inDanger(words) || answerToInvitation(words) === "no";

function answerToInvitation(words: string): "yes" | "no" | "talk" {
  const { yes = 0, no = 0 } = howLikely("invitations", words);
  if (yes > sureYes) return "yes";
  return no > sureNo ? "no" : "talk";
}
