import { StyleSheet } from "react-native";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { typography } from "../../ui/typography";
import { uiText } from "../../ui/ui-text";
import { useLasting } from "../../ui/use-settled";

type CaptionStatusProps = {
  /** How the translation of a live reply gets on; absent for every other message. */
  progress?: { loading: boolean; error: boolean };
  streaming: boolean;
  /** The same for the caption of the whole message. */
  loading: boolean;
  error: boolean;
  zh: boolean;
  onLoad: () => void;
};

/** A translation that comes sooner needs no word. */
const shortestMs = 500;

/** Stands under a message for as long as translations are missing. */
export function CaptionStatus({ progress, streaming, loading, error, zh, onLoad }: CaptionStatusProps) {
  const language = zh ? "zh" : "en";
  const missing = useLasting(!progress || progress.loading || progress.error, shortestMs);
  const translating = uiText(language, "Translating…", "译文准备中…");
  const retry = uiText(language, "Translation unavailable · Retry", "译文暂不可用 · 重试");
  if (!missing) return null;
  // In the very place and size of the translation that will follow.
  if (progress && !progress.error) return <Text style={typography.muted}>{translating}</Text>;
  if (progress && streaming) {
    return (
      <Text style={typography.muted}>
        {uiText(language, "Translation is delayed; the original remains visible.", "译文稍后补齐，原文继续显示")}
      </Text>
    );
  }
  const failed = progress !== undefined || (error && !loading);
  const title = failed ? retry : loading ? translating : uiText(language, "Show translation", "显示译文");
  return <TextButton title={title} disabled={loading} onPress={onLoad} style={styles.link} />;
}

const styles = StyleSheet.create({
  link: { alignSelf: "flex-start", marginBottom: -8 },
});
