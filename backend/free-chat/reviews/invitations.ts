import { plainForm } from "../../../src/learning/text-forms";
import type { BackendContext } from "../../context";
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
  const said = plainForm(words.trim());
  const meant = notes.review?.status === "offered" || /\b(?:invit|practi[cs]|review)|练|邀请|复习/.test(said);
  if (meant && noMore.test(said)) return "pause_invitations";
  return meant && again.test(said) ? "resume_invitations" : undefined;
}

const noMore =
  /^(?:(?:no|ok(?:ay)?|please),? )*(?:never|don't(?: ever)?|do not(?: ever)?|stop) (?:ask|invit)(?:e|ing)?\b|(?:别|不要)再?(?:问|邀请)/;
const again = /^(?:please |you can |you may )+(?:ask|invite) me\b.*\bagain\b/;
