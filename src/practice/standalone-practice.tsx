/*
 * Lets the learner pick a practice and runs it in the same place. The choice is the only state:
 * while it is undefined the list shows, and setting it puts the runner there instead. Going back
 * clears it, which unmounts the runner and so closes its engine.
 */
import { useState } from "react";
import { Pressable, ScrollView, StyleSheet, View } from "react-native";
import { FirstMoment } from "../platform/first-moment";
import { column } from "../ui/column";
import { Text } from "../ui/text";
import { cardSurface, colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type PracticeOption, PracticeRunner } from "./practice-runner";

/**
 * The id is handed on to the engine as the practice to run, and is the key in the list, so it must
 * be unique.
 */
export const practiceOptions: readonly PracticeOption[] = [
  { id: "dictation:random", title: "Dictation", detail: "Hear a sentence and type what you heard" },
];

/** Practices without a conversation around them. */
export function StandalonePractice({ email }: { email: string }) {
  const [choice, setChoice] = useState<PracticeOption>();
  // `of` changes with each switch between the list and a practice; for the list it is undefined.
  return (
    <FirstMoment of={choice?.id} style={styles.whole}>
      {choice ? (
        <PracticeRunner email={email} choice={choice} onBack={() => setChoice(undefined)} />
      ) : (
        <PracticeChoice onChoose={setChoice} />
      )}
    </FirstMoment>
  );
}

/**
 * Passes on the whole option, since the runner needs its title as well as its id.
 */
function PracticeChoice({ onChoose }: { onChoose: (choice: PracticeOption) => void }) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text style={typography.muted}>
        Pick one to start. You get instant feedback on each answer; no recap or review is created.
      </Text>
      {practiceOptions.map((option) => (
        <Pressable
          key={option.id}
          role="button"
          onPress={() => onChoose(option)}
          style={({ pressed }) => [styles.row, { opacity: pressed ? 0.75 : 1 }]}
        >
          <View style={styles.words}>
            <Text style={typography.heading}>{option.title}</Text>
            <Text style={typography.muted}>{option.detail}</Text>
          </View>
          <Text aria-hidden style={typography.title}>
            ›
          </Text>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/**
 * `words` takes the width left in a row, which keeps the arrow at the far edge.
 */
const styles = StyleSheet.create({
  whole: { flex: 1 },
  page: { ...column, gap: 12, padding: mobileUi.pagePadding },
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    ...cardSurface,
    borderWidth: 1,
    borderColor: colors.line,
  },
  words: { flex: 1, gap: 2 },
});
