import type { LanguageProfile } from "../../settings/language-profile";
import { AccountActions } from "./account-actions";
import { adoptInterfaceLanguage } from "./interface-language";
import { LanguageSettings } from "./language-settings";
import { Navigator } from "./navigator";
import { PreferenceSettings } from "./preference-settings";
import { noTopicConversation } from "./topic-conversation";

type CoachHomeOptions = {
  accountId: string;
  languageProfile: LanguageProfile | null | undefined;
  onLogout(): void;
};

/** Everything that one learner's coach home does; its screens only draw it. */
export class CoachHome {
  readonly topics = noTopicConversation;
  readonly navigator = new Navigator(this.topics);
  readonly languages: LanguageSettings;
  readonly preferences: PreferenceSettings;
  readonly account: AccountActions;

  constructor({ accountId, languageProfile, onLogout }: CoachHomeOptions) {
    const { session } = this.topics;
    this.languages = new LanguageSettings({
      accountId,
      known: languageProfile,
      session,
      onSaved: () => this.navigator.show({ tab: "chat2", backTab: "chat2" }),
    });
    this.preferences = new PreferenceSettings(accountId);
    this.account = new AccountActions({ session, onLogout });
  }

  /** Gives back what ends it. */
  start(): () => void {
    const stopPreferences = this.preferences.start();
    const stopFollowing = this.navigator.onEnter("chat2", () => this.preferences.loadIfMissing());
    adoptInterfaceLanguage();
    return () => {
      stopFollowing();
      stopPreferences();
      this.languages.stop();
    };
  }
}
