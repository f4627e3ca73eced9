/*
 * Fetches, keeps and shows the translation of a message. The hook useTranslation holds the state,
 * and its result goes to two parts: the button at the end of the text, which calls toggle, and the
 * block under it, which shows the translation or the failure. What was fetched is kept by message
 * object and tied to the exact source text, so a late answer or a changed text can't show the
 * wrong translation.
 */
import { useState } from "react";
import { Platform, Pressable, StyleSheet, type TextStyle } from "react-native";
import Svg, { Path } from "react-native-svg";
import { api } from "../../api/client";
import { unreadableAnswer } from "../../api/unreadable-answer";
import { failureText } from "../../common/failure-text";
import { filled } from "../../common/read-json";
import { FailureLine } from "../../ui/failure-line";
import { HitArea } from "../../ui/hit-area";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { colors } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { insideBubble } from "../chat-bubble";
import type { ChatMessage } from "../chat-message";
import { useKeptState } from "./kept-state";

/**
 * When closed, the text stays, so opening it again needs no request.
 */
export type Translation = { open: boolean; loading: boolean; text?: string; error?: string; toggle(): void };

/**
 * The field named of holds the source text that the rest belongs to.
 */
type Known = Pick<Translation, "open" | "text" | "error"> & { of: string };

/**
 * Held weakly: an entry doesn't keep its message in memory.
 */
const translations = new WeakMap<object, Known>();

/** The translation of a text, fetched when it is first asked for. Another text begins without one. */
export function useTranslation(message: ChatMessage): Translation {
  const { content: source } = message;
  const [latest, setLatest] = useKeptState<Known>(translations, message, { of: source, open: false });
  // The text whose request is under way. It isn't kept beyond the drawing, unlike the result.
  const [asked, setAsked] = useState<string>();
  // If the content has changed, what is held for the old text counts as nothing.
  const known: Known = latest.of === source ? latest : { of: source, open: false };
  // Compared by text, so a request for the old content doesn't make the new one look busy.
  const loading = asked === source;

  const toggle = async () => {
    if (loading) return;
    // Only a success has a text. After a failure this is passed over, and the next press asks
    // again.
    if (known.text) return setLatest({ ...known, open: !known.open });
    setLatest({ ...known, error: undefined });
    setAsked(source);
    const outcome = await translated(source);
    // Suppose A is asked for, the message changes to B, and B is asked for too. When A's answer
    // comes, asked is B and stays, so B goes on loading.
    setAsked((now) => (now === source ? undefined : now));
    // The same test on the result: once B has taken the place of A, A's answer is dropped.
    setLatest((now) => (now.of === source ? { of: source, ...outcome } : now));
  };
  return { ...known, loading, toggle };
}

/**
 * Turns each failure into an error text instead of throwing, so toggle always gets to clear its
 * loading state.
 */
async function translated(source: string): Promise<Pick<Translation, "open" | "text" | "error">> {
  try {
    const translation = filled((await api("translate", { text: source })).translation);
    // An answer without a usable translation takes the same way as a failed request.
    if (!translation) throw unreadableAnswer();
    return { open: true, text: translation };
  } catch (error) {
    return { open: false, error: failureText(error, "Translation failed. Please try again.") };
  }
}

/** How far beside the small sign a finger may press. */
const around = { top: 12, bottom: 12, left: 6, right: 12 };

/** Stands at the end of the text, beside its last word. */
export function TranslateButton({ translation: { open, loading, toggle } }: { translation: Translation }) {
  // The no-break space ties the sign to the last word, so the two wrap together.
  return (
    <Text style={onOneLine}>
      {"\u00a0"}
      <Pressable
        role="button"
        aria-label={open ? "Hide translation" : "Translate"}
        aria-expanded={open}
        aria-busy={loading}
        disabled={loading}
        onPress={toggle}
        hitSlop={around}
        style={({ pressed }) => [styles.button, { opacity: pressed ? 0.5 : open ? 1 : 0.75 }]}
      >
        {loading ? (
          <Spinner size="small" />
        ) : (
          <Svg width={16} height={16} viewBox="0 0 24 24" fill="none">
            <Path d={glyph} stroke={colors.accent} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
          </Svg>
        )}
        {/* Beyond the end of the text it would count as text that is cut off. */}
        <HitArea {...around} right={0} />
      </Pressable>
    </Text>
  );
}

/** Stands under the text. */
export function TranslationBlock({ translation: { open, text, error } }: { translation: Translation }) {
  // A failure comes with open false, so the error stands without a translation under it.
  return (
    <>
      <FailureLine text={error} />
      {open && (
        <Text selectable style={[typography.body, styles.translation, insideBubble]}>
          {text}
        </Text>
      )}
    </>
  );
}

/** Else a browser may put the sign on a line of its own; a phone doesn't. */
const onOneLine = Platform.OS === "web" && ({ whiteSpace: "nowrap" } as unknown as TextStyle);

/**
 * Drawn in a box of 24 by 24 and scaled to 16 by 16.
 */
const glyph =
  "M4 5.5h9M8.5 3.5v2M11 5.5c-.8 4-3.2 6.8-7 8.5M6 8.5c1.2 2.6 3.3 4.4 6 5.5M12.5 20.5l4-9.5 4 9.5M14 17.5h5";

const styles = StyleSheet.create({
  button: { paddingLeft: 2 },
  translation: { marginTop: 6, color: colors.muted },
});
