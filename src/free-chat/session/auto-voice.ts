import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { deferFreeChatVoiceResume } from "../../realtime/session/free-chat/voice-resume";
import type { ReadingRealtimeStatus } from "../../realtime/session/voice-state";
import type { CardAction } from "./chat-actions";

export type AutoVoiceSnapshot = Pick<
  FreeChatSessionState,
  "closed" | "child" | "resumeVoice" | "cardVoiceReturn" | "cardReview"
> & {
  /** Voice can be used. */
  enabled: boolean;
  foreground: boolean;
  busy: boolean;
  saving: boolean;
  reviewPending: boolean;
  status: ReadingRealtimeStatus;
};

/**
 * Connects voice by itself, once for each occasion: entering the chat, a card's review that starts by itself, and coming
 * back from a card. Whatever the learner does with the voice settles the occasions of that moment.
 */
export class FreeChatAutoVoice {
  #entered = false;
  readonly #reviews = new Set<string>();
  readonly #returns = new Set<string>();

  manual(reviewSessionId?: string, returnId?: string): void {
    this.#entered = true;
    if (reviewSessionId) this.#reviews.add(reviewSessionId);
    if (returnId) this.#returns.add(returnId);
  }

  /** Leaving a card leads to the next occasion. */
  navigate(action: CardAction, reviewSessionId?: string, returnId?: string): void {
    if (action === "return") this.manual();
    else this.manual(reviewSessionId, returnId);
  }

  /** Connects in a moment if an occasion is due; the result, if any, calls that off. `greet` lets the coach begin. */
  resume(
    snapshot: AutoVoiceSnapshot,
    stillValid: () => boolean,
    connect: (greet: boolean) => void,
  ): (() => void) | undefined {
    const { enabled, foreground, closed, child, busy, saving, reviewPending, status } = snapshot;
    const { resumeVoice, cardVoiceReturn, cardReview } = snapshot;
    if (!stillValid() || !enabled || !foreground || closed || child || busy || saving || reviewPending)
      return undefined;

    const review = cardReview?.status === "offered" && cardReview.autoStart ? cardReview.sessionId : undefined;
    const back = cardVoiceReturn?.id;
    if (!review && cardVoiceReturn && !cardVoiceReturn.enabled) {
      this.manual(undefined, back);
      return undefined;
    }
    const settled = () => (review ? this.#reviews.has(review) : back ? this.#returns.has(back) : this.#entered);
    if (settled()) return undefined;
    if (status !== "idle") {
      this.manual(review, back);
      return undefined;
    }
    return deferFreeChatVoiceResume({ current: false }, () => {
      if (!stillValid() || settled()) return;
      this.manual(review, back);
      connect(!cardReview && (cardVoiceReturn != null || resumeVoice !== true));
    });
  }
}

type ChatEntry = { resumeFromMaterial: boolean; reviewSessionId?: string; returnId?: string };

/** What the learner left behind earlier is no occasion, unless they come from there now. */
export function chatEntryVoice({ resumeFromMaterial, reviewSessionId, returnId }: ChatEntry): FreeChatAutoVoice {
  const autoVoice = new FreeChatAutoVoice();
  if (!resumeFromMaterial && (reviewSessionId || returnId)) autoVoice.manual(reviewSessionId, returnId);
  return autoVoice;
}
