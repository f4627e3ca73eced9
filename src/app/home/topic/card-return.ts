import { stopReplay } from "../../../audio/replay-store";
import { failureText } from "../../../common/failure-text";
import { leaveCardForNewChat } from "../../../free-chat/chat-switch";
import { createMaterialAchievementReturn, finishMaterialVisit } from "../../../free-chat/material-visit";
import { showAlert } from "../../../platform/alerts";
import { type CoachTab, coachTabs } from "../header/coach-tab";
import { chatAchievement } from "./chat-achievement";
import type { TopicContext } from "./topic-context";
import type { TopicOpening } from "./topic-opening";
import type { TopicSuggestions } from "./topic-suggestions";

type Flows = { opening: TopicOpening; suggestions: TopicSuggestions; activeMilliseconds(): number };

type Way = {
  to?: CoachTab;
  /** Asks for a review of the learner's whole history. */
  review?: boolean;
  /** The card's conversation, if it has been ended already. */
  childSessionId?: string;
  /** A new free chat follows. */
  fresh?: boolean;
};

/** Leads from the conversation of a free-chat card back to the free chat that offered it. */
export class CardReturn {
  readonly #context: TopicContext;
  readonly #flows: Flows;

  constructor(context: TopicContext, flows: Flows) {
    this.#context = context;
    this.#flows = flows;
  }

  /** True when the learner is back. A failure leaves them with the card's conversation and says why. */
  readonly leave = async (way: Way = {}): Promise<boolean> => {
    const { state } = this.#context;
    return !state.get().finishing && this.#tryReturn(way);
  };

  async #tryReturn(way: Way): Promise<boolean> {
    try {
      return await this.#return(way);
    } catch (error) {
      this.#showFailure(failureText(error, "Could not return to Chat. Please retry."));
      return false;
    }
  }

  /** It stands until the learner tries again, be it to send their words, or talks on. */
  #showFailure(returnError: string): void {
    const { state, session } = this.#context;
    state.patch({ returnError });
    const done = () => {
      const { messages, waitingForRetry } = session.get();
      return `${waitingForRetry} ${messages.filter(({ role }) => role === "user").length}`;
    };
    const before = done();
    const stopFollowing = session.subscribe(() => {
      if (done() === before) return;
      stopFollowing();
      if (state.get().returnError === returnError) state.patch({ returnError: "" });
    });
  }

  /** Ends the card's conversation; an achievement waits for the learner's word before the way back. */
  async finish(review: boolean): Promise<void> {
    const { state } = this.#context;
    const activeMilliseconds = this.#flows.activeMilliseconds();
    const goBack = (review: boolean, childSessionId?: string) => this.#tryReturn({ review, childSessionId });
    await this.#work((current) =>
      finishMaterialVisit(
        {
          current,
          prepare: () => this.#context.endConversation(activeMilliseconds),
          finish: () => state.patch({ ended: true }),
          offerAchievement: async (id) => {
            const record = await chatAchievement(this.#context, id, false);
            if (!record || !current()) return false;
            const returnToParent = (review: boolean) => goBack(review, id);
            const { confirm } = createMaterialAchievementReturn({ current, returnToParent });
            state.patch({ cardAchievement: { record, confirm } });
            return true;
          },
          returnToParent: goBack,
        },
        review,
      ),
    );
  }

  /** The learner's word on the achievement. */
  readonly confirm = async (review: boolean): Promise<void> => {
    const { cardAchievement } = this.#context.state.get();
    if (cardAchievement) await this.#work(() => cardAchievement.confirm(review));
  };

  /** One step at a time; what fails once the learner is elsewhere is nobody's business. */
  async #work(step: (current: () => boolean) => Promise<unknown>): Promise<void> {
    const { state } = this.#context;
    const { parent, finishing, returning } = state.get();
    if (!parent || finishing || returning) return;
    const current = this.#context.sameVisit();
    state.patch({ finishing: true });
    try {
      await step(current);
    } catch (error) {
      if (current()) showAlert("Could not finish this activity", failureText(error, "Please retry."));
    } finally {
      state.patch({ finishing: false });
    }
  }

  async #return({ to = coachTabs.freeChat, review = false, childSessionId, fresh = false }: Way): Promise<boolean> {
    const { state, session, ports } = this.#context;
    const { parent, returning } = state.get();
    if (!parent || returning) return false;
    const current = this.#context.sameVisit();
    state.patch({ returning: true, creatingNewChat: fresh, returnError: "" });
    this.#flows.opening.cancel();
    session.get().cancelTalk();
    stopReplay();
    try {
      const left = await leaveCardForNewChat({
        current,
        save: async () => childSessionId ?? session.get().prepareReview(false, fresh),
        release: (id) => this.#release({ ...parent, childSessionId: id, review }),
        create: () => fresh && this.#context.ask("chat2/session", { fresh: true, opening: false }),
      });
      if (!left) return false;
      this.#flows.suggestions.startOver();
      ports.navigator.show({
        tab: to,
        backTab: coachTabs.freeChat,
        resumeFromMaterial: to === coachTabs.freeChat && !fresh,
      });
      return true;
    } catch (error) {
      if (!current()) return false;
      throw error;
    } finally {
      state.patch({ returning: false, creatingNewChat: false });
    }
  }

  #release(card: { childSessionId: string | undefined; review: boolean }) {
    const { review } = card;
    return this.#context.ask("chat2/action", {
      ...card,
      action: "return",
      ...(review && { wholeHistoryReview: true }),
    });
  }
}
