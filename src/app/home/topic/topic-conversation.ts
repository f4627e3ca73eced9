import type { ChatMessage } from "../../../chat/chat-message";
import type { Store } from "../../../common/store";
import type { FreeChatCardParent } from "../../../free-chat/chat-switch";
import { ActiveTime } from "../../../topics/active-time";
import type { MessageDraft } from "../../../topics/conversation/message-draft";
import type { ConversationSession } from "../../../topics/conversation-session";
import { completedTurns, type SummaryReminder } from "../../../topics/summary-reminder";
import { topicEntry } from "../../../topics/topic-ways";
import { type CoachTab, coachTabs } from "../header/coach-tab";
import { CardReturn } from "./card-return";
import { tapMessage } from "./tap-message";
import { TopicContext, type TopicPorts } from "./topic-context";
import { TopicEnd } from "./topic-end";
import { TopicOpening } from "./topic-opening";
import { conversationMode, type TopicState } from "./topic-state";
import { TopicSuggestions } from "./topic-suggestions";
import { TopicUpkeep } from "./topic-upkeep";

type Watched<State> = Pick<Store<State>, "get" | "subscribe">;

/** The topic tab: from the suggestion of a topic to the way on from its review. */
export class TopicConversation {
  readonly state: Watched<TopicState>;
  /** The session that carries the conversation, whichever engine it is. */
  readonly session: Watched<ConversationSession>;
  /** Whether the live voice is on; what it says may go on after the learner has left the tab. */
  readonly live: Watched<boolean>;
  /** What the learner is about to send in the conversation. */
  readonly draft: Watched<MessageDraft>;
  /** The summary that can be offered now. */
  readonly reminder: Watched<SummaryReminder | undefined>;
  readonly suggestions: TopicSuggestions;
  readonly opening: TopicOpening;
  readonly cards: CardReturn;
  readonly end: TopicEnd;
  readonly #context: TopicContext;
  readonly #upkeep: TopicUpkeep;

  constructor(ports: TopicPorts) {
    const context = new TopicContext(ports);
    const activeTime = new ActiveTime(ports.accountId);
    const activeMilliseconds = activeTime.elapsed.get;
    const suggestions = new TopicSuggestions(context);
    const opening = new TopicOpening(context, suggestions);
    const cards = new CardReturn(context, { opening, suggestions, activeMilliseconds });
    const end = new TopicEnd(context, { cards, suggestions, activeMilliseconds });
    const upkeep = new TopicUpkeep(context, { activeTime, suggestions, onEndWished: () => end.finish() });
    this.state = context.state;
    this.session = context.session;
    const { session: voice } = ports.engines.voice;
    this.live = { get: () => !["idle", "error"].includes(voice.get().status), subscribe: voice.subscribe };
    this.draft = context.draft;
    this.reminder = upkeep.reminder;
    this.suggestions = suggestions;
    this.opening = opening;
    this.cards = cards;
    this.end = end;
    this.#context = context;
    this.#upkeep = upkeep;
  }

  /** Returns the function that ends it. */
  start(): () => void {
    void this.#context.engineKnown();
    const stopUpkeep = this.#upkeep.start();
    return () => {
      this.opening.cancel();
      stopUpkeep();
      const { voice, text } = this.#context.ports.engines;
      for (const engine of [voice, text]) engine.close();
    };
  }

  /** The learner comes to the tab by themselves. */
  enter(from: CoachTab): void {
    const { ended, returningToReview, accepted, finishing } = this.state.get();
    if (finishing) return;
    const entry = topicEntry({ conversationEnded: ended, returningToReview });
    if (entry === "review") this.end.openReview();
    else if (entry === "catalog") this.forget();
    else if (!accepted && from !== coachTabs.topics) this.suggestions.reset();
  }

  /** Leads from the daily articles to all topics. */
  readonly browse = (): void => {
    this.forget();
    this.#context.ports.navigator.show({ tab: coachTabs.topics, backTab: coachTabs.daily });
  };

  readonly openFromCard = (topicId: string, parent: FreeChatCardParent): Promise<void> =>
    this.opening.open(topicId, { parent });

  /** What the New button does: back to a new free chat, the same topic once more, or a new one. */
  readonly startNew = async (): Promise<void> => {
    const { parent, accepted, topic, article } = this.state.get();
    if (parent) await this.cards.leave({ fresh: true });
    else if (accepted && topic) await this.opening.restart(topic.id, article);
    else await this.end.newConversation();
  };

  /** Plays a message again, or stops it. */
  readonly tapMessage = (message: ChatMessage): Promise<void> =>
    tapMessage(message, this.session.get(), conversationMode(this.state.get()));

  readonly keepChatting = (): void => {
    const { sessionId, messages } = this.session.get();
    if (sessionId) this.#context.state.patch({ continuedAt: { sessionId, turns: completedTurns(messages) } });
  };

  readonly showTasks = (tasksOpen: boolean): void => this.#context.state.patch({ tasksOpen });

  /** The article has been closed that the learner came back to. */
  readonly closeArticle = (): void => this.#context.state.patch({ article: undefined });

  /** Whatever was talked about, or about to be, is over. */
  forget(): void {
    this.opening.cancel();
    this.suggestions.startOver();
  }
}
