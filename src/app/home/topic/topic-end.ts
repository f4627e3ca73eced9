import { failureText } from "../../../common/failure-text";
import { showAlert } from "../../../platform/alerts";
import { completedTurns } from "../../../topics/summary-reminder";
import { reviewExit } from "../../../topics/topic-ways";
import type { Achievement } from "../../../ui/achievement/achievement";
import { coachTabs } from "../header/coach-tab";
import type { CardReturn } from "./card-return";
import { chatAchievement } from "./chat-achievement";
import type { TopicContext } from "./topic-context";
import type { TopicState } from "./topic-state";
import type { TopicSuggestions } from "./topic-suggestions";

type Flows = { suggestions: TopicSuggestions; cards: CardReturn; activeMilliseconds(): number };

/** Ends a conversation, celebrates it, and leads on to its review and whatever follows. */
export class TopicEnd {
  readonly #context: TopicContext;
  readonly #flows: Flows;

  constructor(context: TopicContext, flows: Flows) {
    this.#context = context;
    this.#flows = flows;
  }

  /** A card's conversation ends with the card. A new topic is waited for, so that its achievement is only a passing line. */
  readonly finish = async (endedFor?: TopicState["endedFor"]): Promise<void> => {
    const { state, session } = this.#context;
    const { parent, finishing, startingFresh, opening } = state.get();
    if (finishing || startingFresh || opening) return;
    if (parent) return this.#flows.cards.finish(endedFor === "recap");
    const current = this.#context.sameVisit();
    const quiet = endedFor === "new-topic";
    // Counting ends with the conversation.
    const activeMilliseconds = this.#flows.activeMilliseconds();
    const achievement = quiet
      ? undefined
      : { record: provisional(completedTurns(session.get().messages)), loading: true };
    state.patch({ finishing: true, endedFor, achievement });
    session.get().cancelTalk();
    try {
      const id = await this.#context.endConversation(activeMilliseconds);
      if (!current()) return;
      state.patch({ ended: true, reviewSessionId: id });
      const record = id ? await chatAchievement(this.#context, id, quiet) : undefined;
      if (!current()) return;
      if (record && !quiet) state.patch({ achievement: { record, loading: false } });
      else state.patch({ achievement: undefined, toast: record, reviewOpen: true });
    } catch (error) {
      if (!current()) return;
      state.patch({ achievement: undefined, endedFor: undefined });
      showAlert("Couldn't end the conversation", failureText(error, "Please try again."));
    } finally {
      // The next conversation may be ending by now.
      if (current()) state.patch({ finishing: false });
    }
  };

  /** Ends the conversation for a new topic; without a word said there is nothing to end. */
  readonly newConversation = async (): Promise<void> => {
    const { finishing, startingFresh, opening, ended } = this.#context.state.get();
    if (finishing || startingFresh || opening) return;
    if (ended || this.#context.session.get().messages.length === 0) await this.startFresh();
    else await this.finish("new-topic");
  };

  /** Leads to the topics, with a new one suggested. */
  async startFresh(): Promise<void> {
    const { state, session, ports } = this.#context;
    const { suggestions } = this.#flows;
    const current = this.#context.sameVisit();
    state.patch({ startingFresh: true });
    // At once: on a slow network the learner may have gone elsewhere by the time that everything is ready.
    ports.navigator.show({ tab: coachTabs.topics });
    try {
      if (!state.get().ended) await session.get().prepareReview();
      if (!current()) return;
      suggestions.startOver({ startingFresh: true });
      await suggestions.load();
    } catch (error) {
      if (current()) showAlert("Couldn't start a new conversation", failureText(error, "Please try again."));
    } finally {
      state.patch({ startingFresh: false });
    }
  }

  readonly closeToast = (): void => this.#context.state.patch({ toast: undefined });

  readonly openReview = (): void => {
    this.#context.state.patch({ achievement: undefined, reviewOpen: true, returningToReview: false });
  };

  /** The review waits until the learner comes back. */
  readonly showAllAchievements = (): void => {
    this.#context.state.patch({ achievement: undefined, returningToReview: true });
    this.#context.ports.navigator.show({ tab: coachTabs.achievements, backTab: coachTabs.topics });
  };

  readonly closeReview = async (): Promise<void> => {
    const { state, ports } = this.#context;
    const { reviewOpen, endedFor, reviewSessionId, article } = state.get();
    // The sheet can be pressed once more while it fades.
    if (!reviewOpen) return;
    state.patch({ reviewOpen: false, endedFor: undefined });
    const { destination } = reviewExit({
      startNew: endedFor === "new-topic",
      followUpSessionId: endedFor === "recap" ? reviewSessionId : undefined,
      dailyArticleId: article?.id,
    });
    if (destination === "new-topic") await this.startFresh();
    else ports.navigator.show({ tab: destination, backTab: coachTabs.daily });
  };
}

/** Celebrates at once; the totals follow. */
function provisional(turns: number): Achievement {
  return {
    show: true,
    counted: false,
    chat: { turns },
    today: { chats: 0 },
    total: { chats: 0, dailies: 0, topics: 0 },
  };
}
