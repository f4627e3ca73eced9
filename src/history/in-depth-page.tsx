/*
 * Lays out the in-depth review of a conversation: a summary card, new words, grammar and
 * expressions, then the learner's sentences in order. Each of the two middle sections reports
 * where it was laid out, and the buttons in the summary card hand that position to the caller,
 * which does the scrolling. The page holds no other state; what it shows follows from the review
 * it is given.
 */
import { useRef } from "react";
import { type LayoutChangeEvent, StyleSheet, View } from "react-native";
import { Button } from "../ui/button";
import { Heading } from "../ui/heading";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { DifferenceText } from "./difference-text";
import { ReviewCard, ReviewLabel } from "./review-card";
import { focusPreview, type InDepthReview, type ReviewSentence, sameText, spokenCount } from "./review-results";

type InDepthPageProps = {
  review: InDepthReview;
  /** Scrolls to a place on the page. */
  onJump: (y: number) => void;
};

/** The whole conversation: what to look at, new words, grammar, and every sentence of the learner. */
export function InDepthPage({ review, onJump }: InDepthPageProps) {
  // A review may come without learned items; the empty default lets the filters and counts below
  // work regardless.
  const { summary, focus, sentences, learned = [] } = review;
  // Words get a section of their own, while patterns join the focus points under grammar. An item
  // of another kind would be shown in neither.
  const words = learned.filter(({ kind }) => kind === "word");
  const patterns = learned.filter(({ kind }) => kind === "pattern");
  // A ref, since a measured position changes nothing that is drawn and needn't cause a render.
  const places = useRef<{ words?: number; language?: number }>({});
  // Layout positions are relative to the parent. The sections sit directly in the fragment, so
  // their y counts from the top of whatever container the caller puts the page in, and onJump has
  // to read it that way.
  const placeOf = (section: "words" | "language") => (event: LayoutChangeEvent) => {
    places.current[section] = event.nativeEvent.layout.y;
  };
  const jump = (section: "words" | "language") => {
    const y = places.current[section];
    // Until a section has been laid out there is nowhere to go and the press does nothing. The
    // test is against undefined because 0 is a valid position.
    if (y !== undefined) onJump(y);
  };
  // The words section and its button appear together or not at all. The grammar section is there
  // even when empty, to say that nothing major came up, but its button needs at least one entry.
  // Sentences are keyed by their index, so the indexes have to differ; the other cards have no id
  // and use their position.
  return (
    <>
      <ReviewCard>
        <ReviewLabel accent text="REVIEW FOCUS" />
        <Text selectable aria-live="polite" style={typography.body}>
          {summary}
        </Text>
        <View style={styles.chips}>
          <Text style={styles.count}>{spokenCount(review)}</Text>
          {words.length > 0 && (
            <Button
              quiet
              compact
              title={`${words.length} new ${words.length === 1 ? "word" : "words"} ↓`}
              onPress={() => jump("words")}
            />
          )}
          {focus.length + patterns.length > 0 && (
            <Button quiet compact title="Language focus ↓" onPress={() => jump("language")} />
          )}
        </View>
        {focusPreview(review).map((line) => (
          <Text key={line} style={typography.small}>
            {`• ${line}`}
          </Text>
        ))}
      </ReviewCard>
      {words.length > 0 && (
        <View onLayout={placeOf("words")} style={styles.section}>
          <Heading style={styles.heading}>NEW WORDS</Heading>
          {words.map(({ text, meaning, example, evidence }, position) => (
            <ReviewCard key={position}>
              <Text selectable style={typography.title}>
                {text}
              </Text>
              <Text style={typography.body}>{meaning}</Text>
              {example && <Text style={typography.small}>{`Try: ${example}`}</Text>}
              <Text style={typography.muted}>{`From this topic: “${evidence}”`}</Text>
            </ReviewCard>
          ))}
        </View>
      )}
      <View onLayout={placeOf("language")} style={styles.section}>
        <Heading style={styles.heading}>GRAMMAR &amp; EXPRESSIONS</Heading>
        {focus.map(({ pattern, tip }, position) => (
          <ReviewCard key={position}>
            <Text style={typography.heading}>{pattern}</Text>
            {!sameText(tip, pattern) && <Text style={typography.body}>{tip}</Text>}
          </ReviewCard>
        ))}
        {patterns.map(({ text, meaning, example }, position) => (
          <ReviewCard key={position}>
            <Text style={typography.heading}>{text}</Text>
            <Text style={typography.body}>{meaning}</Text>
            {example && <Text style={typography.small}>{`Try: ${example}`}</Text>}
          </ReviewCard>
        ))}
        {focus.length + patterns.length === 0 && (
          <Text style={typography.muted}>No major language issues this time.</Text>
        )}
      </View>
      <View style={styles.section}>
        <Heading style={styles.heading}>YOUR SENTENCES · IN ORDER</Heading>
        {sentences.map((sentence) => (
          <Sentence key={sentence.index} sentence={sentence} />
        ))}
      </View>
    </>
  );
}

/**
 * Shows one sentence in one of three ways: fine as said, corrected, or only listed when there is
 * no verdict on it.
 */
function Sentence({ sentence }: { sentence: ReviewSentence }) {
  const { index, ok, said, corrected, natural, notes } = sentence;
  const better = ok ? said : corrected;
  // The backend couldn't judge this sentence: it is only listed.
  const open = !ok && corrected === said && notes.length === 0;
  // Only a sentence with a real correction has its original greyed and a correction below it. The
  // natural option is left out when it says the same as the version above it, so nothing is shown
  // twice.
  return (
    <ReviewCard>
      <View style={styles.title}>
        <Text style={typography.small}>{`Sentence ${index}`}</Text>
        {!open && (
          <Text style={[typography.small, { color: ok ? colors.accent : colors.warning }]}>
            {ok ? "✓ Clear and natural" : "Could be better"}
          </Text>
        )}
      </View>
      <ReviewLabel text="You said" />
      <Text selectable style={[typography.body, !ok && !open && { color: colors.muted }]}>
        {said}
      </Text>
      {!ok && !open && (
        <>
          <ReviewLabel text="Correction" />
          <DifferenceText said={said} better={corrected} style={typography.body} />
        </>
      )}
      {natural && !sameText(natural, better) && (
        <>
          <ReviewLabel accent text="Natural option" />
          <DifferenceText said={better} better={natural} style={typography.body} />
        </>
      )}
      {notes.map(({ explain }, position) => (
        <Text key={position} style={typography.muted}>
          {`• ${explain}`}
        </Text>
      ))}
    </ReviewCard>
  );
}

/**
 * The count needs its overflow hidden because iOS doesn't otherwise clip the background of a text
 * to rounded corners.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 8 },
  count: {
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 12,
    backgroundColor: colors.canvas,
    fontSize: 14,
    lineHeight: 20,
    overflow: "hidden",
  },
  section: { gap: 10 },
  heading: { ...typography.eyebrow, marginTop: 8 },
  title: { flexDirection: "row", flexWrap: "wrap", justifyContent: "space-between", gap: 8 },
});
