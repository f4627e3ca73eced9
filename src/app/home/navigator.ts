import { stopReplay } from "../../audio/replay-store";
import { Store } from "../../common/store";
import type { CoachTab } from "./header/coach-tab";
import { type NewChat, type Place, planMove } from "./navigation";
import type { TopicConversation } from "./topic-conversation";

export type NavigatorState = Place & {
  newChat: NewChat;
  /** Each increase asks the free-chat screen for a new chat, or for its settings. */
  newRequest: number;
  optionsRequest: number;
};

/** Where the learner is in the coach home. */
export class Navigator {
  readonly state = new Store<NavigatorState>({
    tab: "chat2",
    backTab: "chat2",
    newChat: { visible: false, enabled: false },
    newRequest: 0,
    optionsRequest: 0,
  });
  readonly #topics: TopicConversation;

  constructor(topics: TopicConversation) {
    this.#topics = topics;
  }

  readonly navigateTo = (target: CoachTab): void => {
    const move = planMove(this.state.get(), target, this.#topics.state.get());
    if (move.returnsCard) {
      this.#topics.returnCard(target);
      return;
    }
    if (move.cancelsOpening) this.#topics.cancelOpening();
    this.#topics.session().cancelTalk();
    if (move.silences) stopReplay();
    this.state.patch(move.place);
  };

  /** Goes there without the steps that a learner's own move takes. */
  show(place: Partial<Place>): void {
    this.state.patch(place);
  }

  /** Calls the listener whenever the learner comes to this tab from another one. */
  onEnter(tab: CoachTab, listener: () => void): () => void {
    let before = this.state.get().tab;
    return this.state.subscribe(() => {
      const now = this.state.get().tab;
      const entered = now === tab && before !== tab;
      before = now;
      if (entered) listener();
    });
  }

  readonly followNewChat = (newChat: NewChat): void => this.state.patch({ newChat });

  readonly requestNewChat = (): void => {
    const { newChat, newRequest } = this.state.get();
    if (newChat.enabled) this.state.patch({ newRequest: newRequest + 1 });
  };

  readonly requestChatOptions = (): void => {
    this.state.patch({ optionsRequest: this.state.get().optionsRequest + 1 });
  };
}
