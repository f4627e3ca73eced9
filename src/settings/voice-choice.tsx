/*
 * Shows the chosen voice on a button that opens a sheet with all voices, each with a radio button
 * and a preview. The choice belongs to the parent: a press reports the id and the mark moves once
 * `chosen` changes; only the sheet's open state is kept here. Previews run through the shared
 * replay store, which each preview button watches to learn whether its own voice is being heard.
 */
import { useState } from "react";
import { Pressable, ScrollView, StyleSheet, View } from "react-native";
import { playVoicePreview, voicePreviewId } from "../audio/message-replay";
import { replayState, stopReplay, subscribeReplay } from "../audio/replay-store";
import { failureText } from "../common/failure-text";
import { useStore } from "../common/store";
import { showAlert } from "../platform/alerts";
import { useLargeText } from "../ui/large-text";
import { Sheet } from "../ui/sheet";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { VoiceOption } from "./preferences";
import { Setting } from "./setting";
import { settingsStyles } from "./settings-styles";

type VoiceChoiceProps = {
  language: InterfaceLanguage;
  voices: readonly VoiceOption[];
  chosen: string;
  /**
   * Locks the opening button and the choices; previews can still be played.
   */
  disabled: boolean;
  onChoose: (id: string) => void;
};

/** Names the coach's voice and opens the list of all of them. */
export function VoiceChoice({ language, chosen, disabled, onChoose, ...offered }: VoiceChoiceProps) {
  const [open, setOpen] = useState(false);
  const title = uiText(language, "AI voice", "AI 音色");
  // Puts each label into the interface language once, so that the button, the rows and the preview
  // names below all read `label`. A voice without a Chinese label keeps its general one.
  const voices = offered.voices.map((voice) => {
    const { label, chineseLabel = label } = voice;
    return { ...voice, label: uiText(language, label, chineseLabel) };
  });
  // An id that isn't in the list, as when no voices are loaded, is shown as it is.
  const voice = voices.find(({ id }) => id === chosen)?.label || chosen;
  const close = () => {
    // The sheet takes the Stop buttons with it, so a sample must not play on after it closes.
    stopReplay();
    setOpen(false);
  };
  return (
    <Setting title={title} language={language}>
      <Pressable
        role="button"
        aria-label={`${uiText(language, "Choose AI voice", "选择 AI 音色")}: ${voice}`}
        aria-expanded={open}
        disabled={disabled}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [
          settingsStyles.opener,
          pressed && settingsStyles.pressed,
          disabled && settingsStyles.disabled,
        ]}
      >
        <Text style={[typography.body, styles.text]}>{voice}</Text>
        <Text aria-hidden style={styles.chevron}>
          ›
        </Text>
      </Pressable>
      <Sheet
        visible={open}
        title={title}
        note={uiText(language, "AI-generated voice · tap Preview to listen", "AI 合成声音，点“试听”即可收听")}
        language={language}
        closeLabel={uiText(language, "Close voice chooser", "关闭声音选择")}
        onClose={close}
      >
        <ScrollView role="radiogroup" aria-label={title} contentContainerStyle={styles.list}>
          {voices.map((voice) => (
            <Voice
              key={voice.id}
              voice={voice}
              language={language}
              checked={voice.id === chosen}
              disabled={disabled}
              onPress={() => onChoose(voice.id)}
            />
          ))}
        </ScrollView>
      </Sheet>
    </Setting>
  );
}

type VoiceProps = {
  voice: VoiceOption;
  language: InterfaceLanguage;
  checked: boolean;
  disabled: boolean;
  onPress: () => void;
};

/**
 * The choice and the preview lie side by side, not one inside the other, so listening to a voice
 * doesn't choose it.
 */
function Voice({ voice, language, checked, disabled, onPress }: VoiceProps) {
  // With large text the choice takes the whole line and the preview wraps below it. `wholeLine`
  // has to come after `choice` in the style list to override the basis set by `flex: 1`.
  const largeText = useLargeText();
  return (
    <View style={[styles.voice, checked && styles.checked]}>
      <Pressable
        role="radio"
        aria-checked={checked}
        disabled={disabled}
        onPress={onPress}
        style={({ pressed }) => [
          styles.choice,
          largeText && styles.wholeLine,
          pressed && settingsStyles.pressed,
          disabled && settingsStyles.disabled,
        ]}
      >
        <Text style={typography.body}>{voice.label}</Text>
        {voice.recommended && <Text style={typography.eyebrow}>{uiText(language, "Recommended", "推荐")}</Text>}
      </Pressable>
      <PreviewButton voice={voice} language={language} />
    </View>
  );
}

/**
 * Made once outside the component, so every render hands `useStore` the same object.
 */
const replay = { get: replayState, subscribe: subscribeReplay };

/** Plays a sample of the voice, or stops it. */
function PreviewButton({ voice, language }: { voice: VoiceOption; language: InterfaceLanguage }) {
  const { id, status } = useStore(replay);
  // The store's id may belong to another voice's sample; only the button whose own id matches
  // turns into Stop.
  const heard = id === voicePreviewId(voice.id);
  const action = heard ? uiText(language, "Stop", "停止") : uiText(language, "Preview", "试听");
  // Empty unless this voice is loading, so it drops out of both texts below. While Nova loads, the
  // button shows "Loading…" and its spoken name starts with "Stop Nova", which tells what a press
  // is for.
  const loading = heard && status === "loading" ? uiText(language, "Loading…", "加载中…") : "";
  return (
    <TextButton
      title={loading || (heard ? action : `▷ ${action}`)}
      name={`${action} ${voice.label} ${loading}`.trim()}
      onPress={() => preview(voice.id, language)}
      style={styles.preview}
    />
  );
}

/**
 * Called alike for Preview and Stop; which of them happens isn't decided here. The button doesn't
 * wait for the promise, so a failure has to be caught here, or the learner would hear nothing and
 * get no reason.
 */
async function preview(voice: string, language: InterfaceLanguage): Promise<void> {
  try {
    await playVoicePreview(voice);
  } catch (error) {
    const fallback = uiText(language, "Couldn't play this voice.", "暂时无法播放。");
    showAlert(uiText(language, "Voice preview", "语音试听"), failureText(error, fallback));
  }
}

/**
 * A choice needs at least 180 and a preview 92, so in a row narrower than 272 the preview wraps
 * onto a second line.
 */
const styles = StyleSheet.create({
  text: { flex: 1, gap: 2 },
  chevron: { color: colors.accent, fontSize: 26, lineHeight: 30 },
  list: { padding: 12, gap: 4 },
  voice: { minHeight: 52, flexDirection: "row", flexWrap: "wrap", alignItems: "center", borderRadius: 12 },
  checked: { backgroundColor: colors.tint },
  choice: {
    flex: 1,
    minWidth: 180,
    minHeight: 52,
    justifyContent: "center",
    gap: 2,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  wholeLine: { flexBasis: "100%" },
  preview: { minWidth: 92, paddingHorizontal: 12 },
});
