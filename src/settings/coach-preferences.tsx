/*
 * Lays out the coach's settings in three groups and turns each press into a new preferences record
 * for the owner. The choices, the voice, the speed and the caption toggle all report a single
 * field, which is merged into the current `value` and handed to `onChange`. The new setting shows
 * once the owner passes the record back. The only state held here is which explanatory note is
 * open.
 */
import { Children, type ReactNode, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Heading } from "../ui/heading";
import { RetryLine } from "../ui/retry-line";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { Toggle } from "../ui/toggle";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { ChoiceSetting } from "./choice-setting";
import { type ChoiceField, preferenceChoices, preferenceNotes } from "./preference-choices";
import type { Preferences, VoiceOption } from "./preferences";
import { Setting, type SettingNote } from "./setting";
import { settingsStyles } from "./settings-styles";
import { SpeakingSpeed } from "./speaking-speed";
import { VoiceChoice } from "./voice-choice";

type CoachPreferencesProps = {
  /** Stand at the head of the language group. */
  languageControls: ReactNode;
  interfaceLanguage?: InterfaceLanguage;
  value: Preferences;
  /** A load or save runs. */
  busy: boolean;
  /** The learner's own settings have been loaded; until then, `value` holds the defaults. */
  ready: boolean;
  /**
   * Only whether it is empty matters here: the learner reads a fixed sentence, not this text.
   */
  error: string;
  voiceOptions: readonly VoiceOption[];
  /** Takes the whole record, with one field changed. */
  onChange: (preferences: Preferences) => void;
  onRetry: () => void;
};

/** How the coach talks, listens and corrects. Keeps no copy: what shows is what is stored. */
export function CoachPreferences(props: CoachPreferencesProps) {
  const { languageControls, interfaceLanguage: language = "en", value, busy, ready, error } = props;
  // Holds one name, not a set, so opening a note closes whichever was open before.
  const [openNote, setOpenNote] = useState<string>();
  // A change copies all of `value`. Before the load is done, that would send the defaults along as
  // if the learner had chosen them, so the controls wait for `ready`.
  const disabled = busy || !ready;
  // The field comes after the spread, so it wins over the old value; the other fields go along as
  // they are.
  const change = (field: Partial<Preferences>) => props.onChange({ ...value, ...field });
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  // The note explains the mode in force: "immediate_and_review" gets the immediate text, anything
  // else the later one.
  const corrections = value.correctionMode === "immediate_and_review" ? "immediateCorrections" : "laterCorrections";
  // Filed under the field's own name, so that `note("correctionMode")` finds it like the others.
  const notes = { ...preferenceNotes, correctionMode: preferenceNotes[corrections] };
  // Pressing the open note sets the state to undefined and closes it; pressing another puts its
  // name there instead.
  const note = (name: keyof typeof notes, atEnd = false): SettingNote => {
    const [english, chinese] = notes[name];
    const open = openNote === name;
    return { text: t(english, chinese), atEnd, open, onToggle: () => setOpenNote(open ? undefined : name) };
  };
  // One field name picks the texts, the current value and the key to change. The values offered
  // come from `preferenceChoices[field]`, so that table must list only what the field may hold.
  const choice = (field: ChoiceField, fieldNote?: SettingNote) => (
    <ChoiceSetting
      texts={preferenceChoices[field]}
      {...{ language, disabled }}
      note={fieldNote}
      chosen={value[field]}
      onChoose={(chosen) => change({ [field]: chosen })}
    />
  );
  // A retry after a failure can show the spinner and the failure line together; the retry is
  // disabled meanwhile. The synced text needs all three: loaded, idle and no error.
  return (
    <View style={styles.panel}>
      {busy && (
        <View role="progressbar" aria-label={t("Saving or loading settings", "正在保存或加载设置")} style={styles.busy}>
          <Spinner />
        </View>
      )}
      {error !== "" && (
        <RetryLine
          text={t("Could not load or save settings. Retry.", "设置读取或保存失败，请重试。")}
          disabled={busy}
          onRetry={props.onRetry}
          style={styles.failure}
        />
      )}
      <Group heading={t("Language & Level", "语言与水平")}>
        {languageControls}
        {choice("freeChatLevel", note("freeChatLevel"))}
        {choice("chinese", note("chinese"))}
      </Group>
      <Group heading={t("Voice & Audio", "AI 语音与播报")}>
        <VoiceChoice
          {...{ language, disabled }}
          voices={props.voiceOptions}
          chosen={value.ttsVoice}
          onChoose={(ttsVoice) => change({ ttsVoice })}
        />
        <SpeakingSpeed {...{ language, value, busy, ready }} onChange={(speed) => change({ speed })} />
        {choice("storyPauseSeconds", note("storyPauseSeconds", true))}
      </Group>
      <Group heading={t("Coaching Style", "对话与辅导偏好")}>
        {choice("correctionMode", note("correctionMode", true))}
        {choice("explanation")}
        <Setting title={t("Text display", "字幕显示")} language={language} note={note("captions", true)}>
          <Toggle
            title={t("Show voice text by default", "默认显示语音文字")}
            on={value.captions}
            disabled={disabled}
            onChange={(captions) => change({ captions })}
          />
        </Setting>
      </Group>
      <Text aria-live="polite" style={[typography.muted, styles.synced]}>
        {ready && !busy && !error ? t("Settings synced", "设置已同步") : ""}
      </Text>
    </View>
  );
}

/**
 * Puts a divider before each row but the first, so three children get two. `Children.map` counts a
 * fragment as one row and flattens an array into several, which matters for what is passed as
 * `languageControls`. It also gives the rows their keys.
 */
function Group({ heading, children }: { heading: string; children: ReactNode }) {
  return (
    <View role="group" aria-label={heading} style={settingsStyles.card}>
      <Heading style={typography.heading}>{heading}</Heading>
      {Children.map(children, (row, position) => (
        <>
          {position > 0 && <View style={settingsStyles.divider} />}
          {row}
        </>
      ))}
    </View>
  );
}

/**
 * `synced` keeps its minimum height while its text is empty, so the panel's end doesn't jump with
 * every save.
 */
const styles = StyleSheet.create({
  panel: { gap: mobileUi.sectionGap },
  failure: {
    padding: mobileUi.cardPadding,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.errorBg,
  },
  /** The spinner lies beside the first heading, so that nothing moves when it comes. */
  busy: { position: "absolute", top: mobileUi.cardPadding, right: mobileUi.cardPadding, zIndex: 1 },
  synced: { minHeight: 20, textAlign: "center" },
});
