/*
 * Shows a retry hint in the learner's language for as long as the player's state says that the
 * narration failed, and nothing otherwise.
 */
import type { StyleProp, TextStyle } from "react-native";
import { usePart } from "../../common/store";
import { FailureLine } from "../../ui/failure-line";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { ArticlePlayer } from "./article-player";

type NarrationFailureProps = { player: ArticlePlayer; language: InterfaceLanguage; style?: StyleProp<TextStyle> };

/** Why an article stays silent, until it is played again. */
export function NarrationFailure({ player, language, style }: NarrationFailureProps) {
  // Picks out `failed` alone, since nothing else in the player's state matters to this line.
  const failed = usePart(player.state, (narration) => narration.failed);
  if (!failed) return null;
  return (
    <FailureLine
      text={uiText(
        language,
        "Couldn't load the narration. Play it again to retry.",
        "朗读没能加载，再播放一次即可重试。",
      )}
      style={style}
    />
  );
}
