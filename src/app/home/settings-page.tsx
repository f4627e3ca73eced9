/*
 * Draws the settings from two stores, one for the learner's languages and one for the coach
 * preferences, and hands changes back to the methods of their owners. The interface language
 * arrives as a prop and is changed through the update store instead. The page keeps no copy of a
 * setting, so what it shows follows the stores.
 */
import { useEffect, useRef } from "react";
import { ScrollView, type ScrollViewInstance, StyleSheet } from "react-native";
import { useStore } from "../../common/store";
import { onceLetGo } from "../../platform/held-press";
import { CoachPreferences } from "../../settings/coach-preferences";
import { InterfaceLanguageSetting } from "../../settings/interface-language-setting";
import { LanguageSetup } from "../../settings/language-setup";
import { SettingsDisclosure } from "../../settings/settings-disclosure";
import { column } from "../../ui/column";
import { mobileUi } from "../../ui/theme";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { AppUpdateSettings } from "../../update/update-settings";
import { chooseInterfaceLanguage } from "./interface-language";
import type { LanguageSettings } from "./language-settings";
import type { PreferenceSettings } from "./preference-settings";

type SettingsPageProps = {
  language: InterfaceLanguage;
  languages: LanguageSettings;
  preferences: PreferenceSettings;
};

export function SettingsPage({ language, languages, preferences }: SettingsPageProps) {
  // The profile is also the key of the language form: when a load or save turns null into, say,
  // "zh:en", React mounts a new form that starts from that profile, and the old form's state is
  // gone.
  const { profile, saving, error } = useStore(languages.state);
  // These preferences already include changes that aren't saved yet. takeBack compares the
  // returned record with the same store, so only fields that differ are sent.
  const coach = useStore(preferences.state);
  const page = useRef<ScrollViewInstance>(null);
  // Runs when the text changes. A save clears the error before it asks, so a second failure
  // scrolls up again; a repeated failure of the first load keeps its text and doesn't.
  useEffect(() => {
    // It shows above the first setting.
    if (coach.error) onceLetGo(page.current, (shown) => shown.scrollTo({ y: 0 }));
  }, [coach.error]);
  return (
    <ScrollView ref={page} keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <CoachPreferences
        languageControls={[
          <InterfaceLanguageSetting key="interface" value={language} onChange={chooseInterfaceLanguage} />,
          <LanguageSetup
            key={profile && `${profile.nativeLanguage}:${profile.targetLanguage}`}
            compact
            initial={profile}
            saving={saving}
            error={error}
            onSave={languages.save}
          />,
        ]}
        interfaceLanguage={language}
        value={coach.preferences}
        busy={coach.busy}
        ready={coach.ready}
        error={coach.error}
        voiceOptions={coach.voiceOptions}
        onChange={preferences.takeBack}
        onRetry={preferences.load}
      />
      <SettingsDisclosure title={uiText(language, "App updates", "应用更新")}>
        <AppUpdateSettings language={language} />
      </SettingsDisclosure>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ page: { ...column, padding: mobileUi.pagePadding, gap: mobileUi.sectionGap } });
