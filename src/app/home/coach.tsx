import { useEffect, useRef, useState } from "react";
import { ScrollView, StyleSheet } from "react-native";
import type { User } from "../../api/user";
import { CoachVoice } from "../../coach-voice/coach-voice";
import { useStore } from "../../common/store";
import type { ConversationHistoryHandle } from "../../history/conversation-history";
import { useBackButton } from "../../platform/back-button";
import { FirstMoment } from "../../platform/first-moment";
import type { LanguageProfile } from "../../settings/language-profile";
import { LanguageSetup } from "../../settings/language-setup";
import { useSpokenDisplayPreferences } from "../../settings/spoken-display";
import { TextVoice } from "../../text-voice/text-voice";
import { column } from "../../ui/column";
import { FailureLine } from "../../ui/failure-line";
import { LoadingPage } from "../../ui/page-state";
import { useCoverReady } from "../../ui/startup-cover";
import { mobileUi } from "../../ui/theme";
import { useUpdateBlocker } from "../../update/update-store";
import { AboveKeyboard } from "../above-keyboard";
import { CoachHome } from "./coach-home";
import { ChatHeader } from "./header/chat-header";
import { type CoachTab, coachTabs } from "./header/coach-tab";
import { useInterfaceLanguage } from "./interface-language";
import { headerValues } from "./navigation";
import { TabScreen } from "./tab-screen";
import { EndOfTopic } from "./topic/end-of-topic";

export type CoachProps = {
  user: User;
  /** Null for a learner without one, undefined while nothing is known. */
  initialLanguageProfile: LanguageProfile | null | undefined;
  onUserChange: (user: User) => void;
  onLogout: () => void;
};

/** The signed-in app. Whoever mounts it gives every account its own. */
export function Coach({ user, initialLanguageProfile, onUserChange, onLogout }: CoachProps) {
  const [home] = useState(() => {
    const accountId = user.email;
    const engines = { voice: new CoachVoice(accountId), text: new TextVoice({ accountId }) };
    return new CoachHome({ accountId, languageProfile: initialLanguageProfile, onLogout, engines });
  });
  const { loaded, profile } = useStore(home.languages.state);
  const place = useStore(home.navigator.state);
  const topic = useStore(home.topics.state);
  const language = useInterfaceLanguage();
  const coverReady = useCoverReady();
  useUpdateBlocker(useStore(home.topics.live));
  const [immersive, setImmersive] = useState(false);
  const history = useRef<ConversationHistoryHandle>(null);
  useEffect(() => home.start(), [home]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a user who was activated anew may have other languages.
  useEffect(() => void home.languages.load(), [home, initialLanguageProfile]);
  useEffect(() => {
    // Free chat tells itself when it shows. Whoever leaves it before can see everything else at once.
    if (place.tab !== coachTabs.freeChat) coverReady();
  }, [place.tab, coverReady]);
  useBackButton(home.goBack);
  useSpokenDisplayPreferences(user.email, home.preferences.takeSpoken);
  const backOf = (tab: CoachTab, fromCard: boolean) => {
    if (tab === coachTabs.history) return () => history.current?.goBack() ?? false;
    return tab === coachTabs.topics && fromCard ? home.goBack : undefined;
  };
  if (!loaded) return <LoadingPage text="Loading language settings…" />;
  if (!profile) return <FirstLanguageSetup home={home} />;
  return (
    <AboveKeyboard>
      {!(immersive && place.tab === coachTabs.daily) && (
        <ChatHeader
          {...headerValues(place, topic, place.newChat, language)}
          tab={place.tab}
          isAdmin={user.role === "admin"}
          interfaceLanguage={language}
          onNavigate={home.navigateTo}
          onBack={backOf(place.tab, topic.parent !== undefined)}
          onNew={home.startNew}
          onChatOptions={place.chatOptions ? home.navigator.requestChatOptions : undefined}
        />
      )}
      <FailureLine text={topic.returnError} style={styles.error} />
      <EndOfTopic topics={home.topics} language={language} />
      <FirstMoment of={place.tab} style={styles.page}>
        <TabScreen
          home={home}
          user={user}
          language={language}
          onUserChange={onUserChange}
          history={history}
          onImmersiveChange={setImmersive}
        />
      </FirstMoment>
    </AboveKeyboard>
  );
}

/** Nothing can be taught before the learner's own language is known. */
function FirstLanguageSetup({ home }: { home: CoachHome }) {
  const { saving, error } = useStore(home.languages.state);
  const ready = useCoverReady();
  useEffect(ready, [ready]);
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.setup}>
      <LanguageSetup saving={saving} error={error} onSave={home.languages.save} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  error: { ...column, paddingHorizontal: mobileUi.pagePadding, paddingVertical: 8 },
  setup: { ...column, flexGrow: 1, justifyContent: "center", padding: mobileUi.pagePadding },
});
