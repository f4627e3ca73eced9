/*
 * Draws a story's conversation as one scrolling column, from the cover and title through the turns
 * to a line about what happens now and any failures. Turns that carry a part number become story
 * cards, and the others become the learner's words and the coach's bubble. Only the card of the
 * part that is playing gets word timings and reports its layout to the scrolling hook.
 */
import { Image, type LayoutChangeEvent, ScrollView, StyleSheet, View } from "react-native";
import { ChatBubble, ChatText } from "../chat/chat-bubble";
import { type Refusals, RefusedTurns, SpokenWords } from "../chat/unsent-words";
import type { VoiceTurn } from "../realtime/session/voice-state";
import { Button } from "../ui/button";
import { aboveBar, column } from "../ui/column";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { mediaUrl } from "../ui/media-url";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { uiText } from "../ui/ui-text";
import { StoryCard } from "./story-card";
import type { StoryView } from "./story-view";
import { useStoryScroll } from "./use-story-scroll";

/** What was told and said so far, down to what goes on now. */
export function StoryTranscript(view: StoryView) {
  const { story, state, voice, language } = view;
  const { article, segments, index, error } = state;
  const { body, bodyProps, onCardLayout } = useStoryScroll(view);
  const cover = mediaUrl(article?.coverUrl);
  const { saveAgain, discardTurn } = story.playback.voice;
  const refusals = { turns: voice.refusedTurns, language, onRetry: saveAgain, onDiscard: discardTurn };
  return (
    <ScrollView
      {...bodyProps}
      ref={body}
      tabIndex={0}
      keyboardShouldPersistTaps="handled"
      style={[styles.body, aboveBar]}
      contentContainerStyle={styles.content}
    >
      {cover && <Image alt="" source={{ uri: cover }} style={styles.cover} />}
      <View style={styles.title}>
        <Heading level={1} style={typography.title}>
          {article?.title ?? "Let's listen to a story"}
        </Heading>
        {article && <Text style={typography.muted}>{`Part ${index + 1} / ${segments.length} · ${article.level}`}</Text>}
      </View>
      {voice.turns.map((turn) => (
        <Turn key={turn.id} turn={turn} refusals={refusals} onCardLayout={onCardLayout} {...view} />
      ))}
      <RefusedTurns shown={voice.turns} {...refusals} />
      <Present {...view} />
      <FailureLine text={error} />
      <FailureLine text={voice.error} />
      {!article && error !== "" && (
        <Button compact quiet title={uiText(language, "Retry loading story", "重试加载故事")} onPress={story.load} />
      )}
    </ScrollView>
  );
}

type TurnProps = StoryView & {
  turn: VoiceTurn;
  refusals: Refusals;
  onCardLayout: (event: LayoutChangeEvent) => void;
};

function Turn({ turn, refusals, onCardLayout, story, state, voice }: TurnProps) {
  const { id, user, assistant, narrationPart } = turn;
  // Compared with undefined because the first part is number 0, which a plain truth test would
  // take for an ordinary turn.
  if (narrationPart !== undefined) {
    const { article, segments, index, phase } = state;
    // The same part may stand further up from an earlier hearing, so only the last turn is matched
    // with the sound, and only while it plays.
    const segment = phase === "listening" && turn === voice.turns.at(-1) ? segments[index] : undefined;
    // `soundingWord` is handed on as the store, not as its value, so the transcript itself needn't
    // subscribe to every word.
    const heard = article && segment && { segment, words: article.words, soundingWord: story.playback.soundingWord };
    return <StoryCard text={assistant} part={narrationPart} heard={heard} onLayout={heard && onCardLayout} />;
  }
  // Either side may be empty, as when the coach speaks first.
  return (
    <>
      {user !== "" && <SpokenWords turnId={id} words={user} refusals={refusals} />}
      {assistant !== "" && (
        <ChatBubble of="coach">
          <ChatText>{assistant}</ChatText>
        </ChatBubble>
      )}
    </>
  );
}

/** Says what happens now, such as “AI is speaking…”. */
function Present({ state: { phase }, voice: { status } }: StoryView) {
  // Goes first, so that the state of the voice doesn't show while the narration plays.
  if (phase === "listening") return <Text style={typography.muted}>Listening to this part…</Text>;
  // During `introducing` and at a checkpoint, the voice alone decides whether there is something
  // to wait for.
  const waits = phase === "loading" || phase === "starting" || status === "connecting" || status === "thinking";
  if (waits || status === "speaking") {
    return (
      <View style={styles.present}>
        <Spinner />
        <Text style={typography.muted}>{status === "speaking" ? "AI is speaking…" : "One moment…"}</Text>
      </View>
    );
  }
  // Reached only when the voice is neither busy nor speaking, so the farewell doesn't appear while
  // the coach still talks.
  if (phase !== "completed") return null;
  return <Text style={typography.body}>That's the end of the story. Thank you for listening together.</Text>;
}

/**
 * `flexGrow` lets a short talk fill the height of the screen, while a longer one still scrolls.
 */
const styles = StyleSheet.create({
  body: { flex: 1 },
  content: { ...column, flexGrow: 1, gap: 16, padding: mobileUi.pagePadding },
  /** Shows the whole picture: covers are drawn in this shape. */
  cover: {
    width: "100%",
    aspectRatio: 16 / 9,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.imageFallback,
  },
  title: { gap: 4 },
  present: { flexDirection: "row", alignItems: "center", gap: 10 },
});
