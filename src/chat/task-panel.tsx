/*
 * Draws the card for one practice task, either as a bubble in the conversation or as the body of a
 * page of its own. TaskPanel looks at which fields the task has and draws only the matching parts:
 * picture, title, instruction, sentences and goals. What it is told about the round goes on to
 * Lines, which holds the only state here, whether the sentence can be read. Goals draws the same
 * content in both layouts; only the scrolling box around it differs.
 */
import { useState } from "react";
import { Image, ScrollView, StyleSheet, View } from "react-native";
import { mediaUrl } from "../ui/media-url";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import type { PracticeTask } from "./chat-message";

/**
 * Every field of Round is optional, so a task without sentences can be drawn from the task alone.
 * Nothing of a round shows unless the task has lines.
 */
type TaskPanelProps = {
  task: PracticeTask;
  /** Fills a page that scrolls and has a title itself, instead of standing in the conversation. */
  expanded?: boolean;
} & Round;

/** How far the learner is with the sentences of a task. */
type Round = {
  /**
   * Counts from zero, and 0 stands in when it is left out. Any value from the number of sentences
   * upwards means that the round is over.
   */
  index?: number;
  /** What the learner reads about their last try. */
  feedback?: string;
  /** “Listen again”. Without it, the learner has to ask the coach to say the sentence again. */
  onReplay?: () => void;
  /**
   * Blocks “Listen again” only; showing or hiding the sentence stays possible.
   */
  disabled?: boolean;
};

/**
 * Looked up by the kind of a task. A kind without an entry gives undefined, and the panel then
 * leaves the instruction out.
 */
const instructions = new Map([
  [
    "construction",
    'Hear a word, then hold to talk and try it in a sentence. Say "give me a hint" or "another word" anytime. 听一个词，按住说话试着造句。随时可以用上面的英文要提示或换一个词。',
  ],
  [
    "sentence",
    'Hear a sentence, then answer a question about it. Hold to talk to answer, or say "another sentence" or "explain in Chinese".',
  ],
  ["numbers", "Hear numbers, then hold to talk and say what you heard."],
  ["story", "Listen to the story; say continue, read it again, or read the whole thing."],
  ["listen", "Hear a sentence, then answer questions about who did what; you can also ask the AI."],
  ["repeat", "Hear a sentence and say it back. Ask the AI to repeat it or switch practice any time."],
]);

/** What a practice task asks of the learner. */
export function TaskPanel({ task, expanded = false, index = 0, ...round }: TaskPanelProps) {
  const { id, kind, title, hasImage, imageSrc, lines, goals } = task;
  // The flag decides first: without it, an image source in the task is ignored.
  const picture = hasImage ? mediaUrl(imageSrc) : undefined;
  // A repeat task with sentences gets its directions from the progress line in Lines, which
  // already says to listen and hold, so the general text would say it twice. A repeat task without
  // lines still needs it.
  const instruction = lines && kind === "repeat" ? undefined : instructions.get(kind);
  return (
    <View style={[styles.panel, !expanded && styles.embedded]}>
      {picture && <Image source={{ uri: picture }} alt="" aria-hidden style={styles.picture} />}
      {!expanded && <Text style={typography.heading}>{title}</Text>}
      {instruction && <Text style={typography.muted}>{instruction}</Text>}
      {lines && <Lines key={`${id} ${index}`} lines={lines} index={index} {...round} />}
      {goals &&
        (expanded ? (
          <Goals {...task} />
        ) : (
          <ScrollView nestedScrollEnabled tabIndex={0} style={styles.goals}>
            <Goals {...task} />
          </ScrollView>
        ))}
    </View>
  );
}

/** The sentence to say stays hidden until the learner wants to read it. */
function Lines({ lines, index, feedback, onReplay, disabled }: Round & { lines: readonly string[]; index: number }) {
  // TaskPanel builds the key of Lines from the task's id and the index, so a new sentence mounts
  // it afresh and this is false again. Without that key, a sentence revealed once would leave the
  // next one revealed too. New feedback on the same sentence changes nothing here.
  const [shown, setShown] = useState(false);
  // With five sentences, index 4 reads “Sentence 5 / 5” and index 5 reads “Round complete”. An
  // empty list is complete at once, as 0 >= 0. Past the end there is no sentence to look up, so
  // the buttons go as well.
  const complete = index >= lines.length;
  const place = complete ? "Round complete" : `Sentence ${index + 1} / ${lines.length} · Listen, then hold to repeat`;
  return (
    <>
      <Text style={typography.muted}>{place}</Text>
      {feedback && (
        <Text aria-live="polite" style={typography.body}>
          {feedback}
        </Text>
      )}
      {!complete && (
        <>
          {shown && (
            <Text selectable style={styles.sentence}>
              {lines[index]}
            </Text>
          )}
          <View style={styles.actions}>
            <TextButton title="↻ Listen again" disabled={disabled || !onReplay} onPress={() => onReplay?.()} />
            <TextButton
              title={shown ? "Hide sentence" : "Show sentence"}
              expanded={shown}
              onPress={() => setShown(!shown)}
            />
          </View>
        </>
      )}
    </>
  );
}

/**
 * The menu comes before the goals, and TaskPanel draws neither unless the task has goals. A dish
 * “Tea” at price 3 with currency “$” and note “hot” reads “Tea · $3 (hot)”; without a note the
 * brackets go too. Goals are numbered by their place in the list, not by their id.
 */
function Goals({ goals = [], menu }: Pick<PracticeTask, "goals" | "menu">) {
  return (
    <View style={styles.list}>
      {menu && (
        <>
          <Text style={styles.title}>{menu.title}</Text>
          {menu.sections.map(({ name, items }) => (
            <View key={name}>
              <Text style={typography.muted}>{name}</Text>
              {items.map((item) => (
                <Text key={item.name} style={typography.small}>
                  {`${item.name} · ${menu.currency}${item.price}${item.note ? ` (${item.note})` : ""}`}
                </Text>
              ))}
            </View>
          ))}
        </>
      )}
      <Text style={styles.title}>Your goal</Text>
      {goals.map(({ id, text }, place) => (
        <Text key={id} style={typography.small}>{`${place + 1}. ${text}`}</Text>
      ))}
    </View>
  );
}

/**
 * The frame in embedded and the height limit in goals apply only inside the conversation, where a
 * long list scrolls within 180 points. An expanded panel leaves both out and grows with its
 * content.
 */
const styles = StyleSheet.create({
  panel: { gap: 8 },
  embedded: {
    width: "94%",
    padding: mobileUi.cardPadding,
    borderRadius: mobileUi.cardRadius,
    borderLeftWidth: 3,
    borderLeftColor: colors.accent,
    backgroundColor: colors.tint,
  },
  picture: { width: "100%", height: 150, borderRadius: 10, backgroundColor: colors.imageFallback },
  goals: { maxHeight: 180 },
  list: { gap: 6 },
  title: { fontSize: 14, lineHeight: 20, fontWeight: "600" },
  sentence: { fontSize: 20, lineHeight: 28, fontWeight: "600" },
  actions: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", columnGap: 16 },
});
