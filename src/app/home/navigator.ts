import { Store } from "../../common/store";
import { type CoachTab, coachTabs } from "./header/coach-tab";
import type { NewChat, Place } from "./navigation";

export type NavigatorState = Place & {
  /** The learner comes to free chat from one of its cards. */
  resumeFromMaterial: boolean;
  newChat: NewChat;
  /** Free chat has settings to open now. */
  chatOptions: boolean;
  /** Each increase asks the free-chat screen for a new chat, or for its settings. */
  newRequest: number;
  optionsRequest: number;
};

/** Where the learner is in the coach home. */
export class Navigator {
  readonly state = new Store<NavigatorState>({
    tab: coachTabs.freeChat,
    backTab: coachTabs.freeChat,
    resumeFromMaterial: false,
    newChat: { visible: false, enabled: false },
    chatOptions: false,
    newRequest: 0,
    optionsRequest: 0,
  });

  show(place: Partial<Pick<NavigatorState, "tab" | "backTab" | "resumeFromMaterial">>): void {
    this.state.patch({ resumeFromMaterial: false, ...place });
  }

  /** Calls the listener whenever the learner comes to another tab. */
  onEnter(listener: (tab: CoachTab) => void): () => void {
    let before = this.state.get().tab;
    return this.state.subscribe(() => {
      const { tab } = this.state.get();
      if (tab === before) return;
      before = tab;
      listener(tab);
    });
  }

  readonly followNewChat = (newChat: NewChat): void => this.state.patch({ newChat });

  readonly followChatOptions = (chatOptions: boolean): void => this.state.patch({ chatOptions });

  readonly requestNewChat = (): void => {
    const { newChat, newRequest } = this.state.get();
    if (newChat.enabled) this.state.patch({ newRequest: newRequest + 1 });
  };

  readonly requestChatOptions = (): void => {
    this.state.patch({ optionsRequest: this.state.get().optionsRequest + 1 });
  };
}
