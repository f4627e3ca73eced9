import { usePlayback } from "../../audio/use-playback";
import { Bubble, type BubbleProps } from "../../chat/messages/bubble";

type PlayableMessageProps = Omit<BubbleProps, "playback"> & {
  /** The session itself says it now. */
  speaking?: boolean;
};

/**
 * A message that shows what becomes of its sound. It hands on each value by its name: then only a message that has changed
 * is drawn anew, however often the conversation does.
 */
export function PlayableMessage(props: PlayableMessageProps) {
  const { item, showText, audioEnabled, interfaceLanguage, speaking = false, onReplay } = props;
  const playback = usePlayback(item.id);
  return (
    <Bubble
      item={item}
      showText={showText}
      audioEnabled={audioEnabled}
      interfaceLanguage={interfaceLanguage}
      playback={playback === "idle" && speaking ? "loading" : playback}
      onReplay={onReplay}
    />
  );
}
