import { stopReplay } from "../../audio/replay-store";
import type { LanguageProfile } from "../../settings/language-profile";
import { AccountActions } from "./account-actions";
import { type CoachTab, coachTabs } from "./header/coach-tab";
import { adoptInterfaceLanguage } from "./interface-language";
import { LanguageSettings } from "./language-settings";
import { planMove } from "./navigation";
import { Navigator } from "./navigator";
import { PreferenceSettings } from "./preference-settings";
import { sendWaitingWords } from "./send-waiting-words";
import type { Engines } from "./topic/topic-context";
import { TopicConversation } from "./topic/topic-conversation";

type CoachHomeOptions = {
  accountId: string;
  languageProfile: LanguageProfile | null | undefined;
  onLogout(): void;
  engines: Engines;
};

/** Everything that one learner's coach home does; its screens only draw it. */
export class CoachHome {
  readonly navigator = new Navigator();
  readonly languages: LanguageSettings;
  readonly preferences: PreferenceSettings;
  readonly topics: TopicConversation;
  readonly account: AccountActions;
  readonly #accountId: string;

  constructor({ accountId, languageProfile, onLogout, engines }: CoachHomeOptions) {
    this.#accountId = accountId;
    const { navigator } = this;
    const session = () => this.topics.session.get();
    this.languages = new LanguageSettings({
      accountId,
      known: languageProfile,
      session,
      onSaved: () => {
        this.topics.forget();
        if (navigator.state.get().tab === coachTabs.settings)
          navigator.show({ tab: coachTabs.freeChat, backTab: coachTabs.freeChat });
      },
    });
    this.preferences = new PreferenceSettings(accountId);
    this.topics = new TopicConversation({
      accountId,
      engines,
      navigator,
      languages: this.languages.state,
      preferences: this.preferences,
    });
    this.account = new AccountActions({ session, onLogout });
  }

  /** Returns the function that ends it. */
  start(): () => void {
    const stops = [
      this.preferences.start(),
      this.navigator.onEnter((tab) => {
        if (tab === coachTabs.freeChat) this.preferences.loadIfMissing();
      }),
      sendWaitingWords(this.#accountId, this.navigator),
      this.topics.start(),
      this.languages.start(),
    ];
    adoptInterfaceLanguage();
    return () => {
      for (const stop of stops) stop();
    };
  }

  /** The learner's own way through the tabs. */
  readonly navigateTo = (target: CoachTab): void => {
    const { navigator, topics } = this;
    const from = navigator.state.get();
    const move = planMove(from, target, topics.state.get());
    if (move.returnsCard) {
      void topics.cards.leave({ to: target });
      return;
    }
    if (move.cancelsOpening) topics.opening.cancel();
    const session = topics.session.get();
    session.cancelTalk();
    if (move.silences) {
      stopReplay();
      // The coach of a topic may answer to the end, but not into another room's sound.
      session.suppressReplyPlayback();
    }
    if (target === coachTabs.topics) topics.enter(from.tab);
    navigator.show(move.place);
  };

  /** True when the back arrow has done more than to lead to the tab before. */
  readonly goBack = (): boolean => {
    const fromCard =
      this.navigator.state.get().tab === coachTabs.topics && this.topics.state.get().parent !== undefined;
    if (fromCard) void this.topics.cards.leave();
    return fromCard;
  };

  /** The way back leads to the conversation, which is silent meanwhile. */
  readonly showPractice = (): void => {
    this.topics.opening.cancel();
    this.topics.session.get().stop(undefined, true);
    this.navigator.show({ tab: coachTabs.practice, backTab: coachTabs.topics });
  };

  readonly startNew = (): void => {
    if (this.navigator.state.get().tab === coachTabs.topics) void this.topics.startNew();
    else this.navigator.requestNewChat();
  };
}
