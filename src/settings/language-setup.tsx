import { useEffect, useRef, useState } from "react";
import { type HostInstance, Pressable, StyleSheet, View } from "react-native";
import { NATIVE_LANGUAGES, nativeLanguageFromLocales } from "../learning/native-languages";
import { FirstMoment } from "../platform/first-moment";
import { regainFocus } from "../platform/reading-place";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import type { LanguageProfile } from "./language-profile";
import { settingsStyles } from "./settings-styles";

type LanguageSetupProps = {
  /** Without a card of its own, to stand in a panel. */
  compact?: boolean;
  /** The saved profile; without one, the choice is saved only by "Next". */
  initial?: LanguageProfile | null;
  saving: boolean;
  error: string;
  onSave: (profile: LanguageProfile) => void;
};

/** Asks for the learner's native language, in English, since nothing is known of them yet. */
export function LanguageSetup({ compact = false, initial, saving, error, onSave }: LanguageSetupProps) {
  const [picked, setPicked] = useState<string>();
  const [open, setOpen] = useState(false);
  const opener = useRef<HostInstance>(null);
  // A choice closes the list, and while it is saved, the button that opens the list is disabled.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of them takes the focus away.
  useEffect(() => regainFocus(opener.current), [open, saving]);
  const chosen = picked ?? initial?.nativeLanguage ?? deviceLanguage();
  const label = NATIVE_LANGUAGES.find(({ code }) => code === chosen)?.label ?? "Choose your native language";
  const save = (nativeLanguage: string) => onSave({ nativeLanguage, targetLanguage: "en" });
  const pick = (code: string) => {
    setPicked(code);
    setOpen(false);
    // After a failed save, the language that was saved before is saved once more: that takes the error away.
    if (initial && (error || code !== initial.nativeLanguage)) save(code);
  };
  return (
    <FirstMoment of={open} style={compact ? styles.compact : settingsStyles.card}>
      <Heading level={compact ? 2 : 1} style={compact ? typography.body : typography.heading}>
        Native language
      </Heading>
      <Pressable
        ref={opener}
        role="button"
        aria-label={`Native language: ${label}`}
        aria-expanded={open}
        disabled={saving}
        onPress={() => setOpen(!open)}
        style={({ pressed }) => [settingsStyles.opener, pressed && settingsStyles.pressed]}
      >
        <Text style={[typography.body, styles.chosen]}>{label}</Text>
        {saving ? <Spinner /> : <Text aria-hidden>{open ? "▴" : "▾"}</Text>}
      </Pressable>
      {open && <LanguageList chosen={chosen} disabled={saving} onPick={pick} />}
      {!initial && (
        <Button
          title="Next"
          name="Next: Continue with this native language"
          disabled={saving || !chosen}
          busy={saving}
          spinning={saving}
          onPress={() => chosen && save(chosen)}
        />
      )}
      <FailureLine text={error} />
    </FirstMoment>
  );
}

type LanguageListProps = { chosen: string | undefined; disabled: boolean; onPick: (code: string) => void };

function LanguageList({ chosen, disabled, onPick }: LanguageListProps) {
  return (
    <View role="radiogroup" aria-label="Native language" style={styles.list}>
      {NATIVE_LANGUAGES.map(({ code, label }) => (
        <Pressable
          key={code}
          role="radio"
          aria-checked={code === chosen}
          disabled={disabled}
          onPress={() => onPick(code)}
          style={({ pressed }) => [
            styles.language,
            code === chosen && styles.chosenLanguage,
            pressed && settingsStyles.pressed,
          ]}
        >
          <Text style={[typography.body, styles.label, code === chosen && styles.chosenLabel]}>{label}</Text>
        </Pressable>
      ))}
    </View>
  );
}

function deviceLanguage(): string | undefined {
  return nativeLanguageFromLocales([Intl.DateTimeFormat().resolvedOptions().locale]);
}

const styles = StyleSheet.create({
  compact: { gap: 8 },
  chosen: { flex: 1 },
  list: { gap: 6 },
  language: {
    minHeight: mobileUi.controlMinHeight,
    justifyContent: "center",
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 12,
    backgroundColor: colors.tint,
  },
  chosenLanguage: { backgroundColor: colors.button },
  /** Else Arabic, which is written from right to left, would stand at the right. */
  label: { textAlign: "left" },
  chosenLabel: { color: colors.onButton, fontWeight: "600" },
});
