import { plainForm } from "../../../src/learning/text-forms";
import { spoken } from "../../coach/phrase";
import { sentences } from "../../coach/split-sentences";
import type { BackendContext } from "../../context";
import { inDanger } from "../../wishes/danger";
import { endsTalk } from "../../wishes/ends-talk";
import { heard, onlyHeard } from "../../wishes/heard";
import { plainWords } from "../../wishes/plain-words";
import { type AnyWish, alone, inClause } from "../../wishes/wishes";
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

/** "Sorry, what?" or "Where is the mistake?": the practice shows it, and the better sentence. */
function asksWhatIsMeant(words: string): boolean {
  return onlyHeard(words, ["repeat", "meaning", "correction"]) && !refusesInvitation(firstClause(words));
}

const agrees = /\b(?:yes|yeah)\b|(?:^|, )ok(?:ay)?\b|是的/;
const aboutPractice = /\b(?:practi[sc]|mistakes?\b|errors?\b|sentences?\b|correct|which one\b(?! )|wrong\b.*\?)/;
const objection = /\b(?:no|not|later|tomorrow|but)\b|n't\b|[?不但]|明天|没时间/;
const practising: readonly AnyWish[] = ["review", "correction", "corrects", "about_english", "begin", "yes"];
const others = (Object.keys({ ...inClause, ...alone }) as AnyWish[]).filter((wish) => !practising.includes(wish));

/**
 * A yes in any company accepts, and so does any talk of practising, unless the learner wants something else or has an
 * objection: "Yes, but not today."
 */
export function acceptsInvitation(words: string): boolean {
  if (inDanger(words)) return false;
  if (heard(words, ["yes"]) || asksWhatIsMeant(words)) return true;
  // "Yes, but which one?" has no objection: the learner only wants to see the sentence.
  const said = sentences(
    plainForm(words)
      .replace(/\bwhy not\b/g, "yes")
      .trim(),
  ).map((sentence) => (aboutPractice.test(sentence) ? sentence.replace(/\bbut (?=.*\?)|\?/g, "") : sentence));
  const first = said.findIndex((sentence) => agrees.test(sentence) || aboutPractice.test(sentence));
  const meant = said.slice(first).join("").replace(/^but /, "");
  return first >= 0 && !objection.test(`${meant} ${plainWords(meant)}`) && !heard(words, others);
}

/** Whoever just talks on declines, too, but gets an answer to that. "I'm done" is about the invitation while one is open. */
export function refusesInvitation(words: string): boolean {
  if (inDanger(words) || heard(words, ["no", "not_now", "stop"])) return true;
  return endsTalk(words) && !heard(words, ["goodbye", "end_chat"]);
}
