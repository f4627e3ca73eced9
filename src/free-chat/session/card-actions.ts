import { stopReplay } from "../../audio/replay-store";
import type { FreeChatOffer } from "../../learning/free-chat-state";
import { randomUuid } from "../../platform/ids";
import type { CardAction } from "./chat-actions";
import type { ChatContext } from "./chat-context";
import type { Claim } from "./view-gate";

type ActionDetails = {
  offer?: FreeChatOffer;
  /** The conversation that a story led to. */
  childSessionId?: string;
  /** The learner then wants to practise sentences from it. */
  review?: boolean;
};

const live: readonly string[] = ["ready", "thinking", "speaking", "talking"];

/** Whether the learner talks by voice: then the topic that opens now goes on by voice, too. */
const talks = (chat: ChatContext) => live.includes(chat.voice.state().status);

/** Takes up a card, leaves it aside, comes back from one, or ends a speaking review. */
export async function act(
  chat: ChatContext,
  claim: Claim,
  action: CardAction,
  { offer, childSessionId, review = false }: ActionDetails = {},
): Promise<void> {
  const { sessionId } = chat;
  const resumeVoice = action === "select" && talks(chat);
  if (action === "return") chat.followLatest(false);
  if (!(await leaveForCard(chat, claim, action))) return;
  // Read only now, after the learner's last words: they may have begun the review with a yes.
  const { selectionId, speakingReview } = chat.state;
  const answer = await claim.request("action", {
    sessionId,
    action,
    cardId: offer?.id,
    resumeVoice: action === "select" ? resumeVoice : undefined,
    selectionId,
    reviewToken: action === "review-finish" ? speakingReview?.token : undefined,
    childSessionId,
    review,
    wholeHistoryReview: action === "return" && review ? true : undefined,
  });
  if (!claim.take(answer, { forced: true })) return;
  if (action === "select" && offer?.kind === "topic" && answer.selectionId) {
    await chat.props.onTopic(offer.resourceId, { sessionId, selectionId: answer.selectionId, resumeVoice });
  }
}

/** Opens the discussion that the backend has prepared to follow this chat. */
export async function startPreparedNextChat(chat: ChatContext, claim: Claim): Promise<void> {
  const { nextChat } = chat.view.get().loopChoices;
  if (!nextChat) return;
  const resumeVoice = talks(chat);
  if (!(await leaveForCard(chat, claim, "select"))) return;
  const { sessionId } = chat;
  const answer = await claim.request("loop-next-start", {
    sessionId,
    cardId: nextChat.id,
    requestId: randomUuid(),
    resumeVoice,
  });
  const { child, selectionId } = answer;
  if (child?.kind !== "topic" || !selectionId) {
    throw new Error("The prepared discussion was not opened. Please retry.");
  }
  if (!claim.take(answer, { forced: true })) return;
  await chat.props.onTopic(child.resourceId, { sessionId: answer.sessionId, selectionId, resumeVoice });
}

/** Takes up the topic of a card that is still open. */
export async function resumeTopic(chat: ChatContext): Promise<void> {
  const { sessionId, selectionId, child, resumeVoice = false } = chat.state;
  if (!child || !selectionId) return;
  await chat.props.onTopic(child.resourceId, { sessionId, selectionId, resumeVoice });
}

/** Returns the card of a practice that this version of the app doesn't have. */
export async function leavePractice(chat: ChatContext, claim: Claim): Promise<void> {
  const { sessionId, selectionId } = chat.state;
  const answer = await claim.request("action", { sessionId, action: "return", selectionId, review: false });
  claim.take(answer, { forced: true });
}

/** False when the learner has gone elsewhere meanwhile. */
async function leaveForCard(chat: ChatContext, claim: Claim, action: CardAction): Promise<boolean> {
  chat.takeCharge(action);
  await chat.leaveVoice();
  if (!claim.current()) return false;
  stopReplay();
  return true;
}
