import { usePlayback } from "../../audio/use-playback";
import { Bubble, type BubbleProps } from "../../chat/messages/bubble";

type MessageRowProps = Omit<BubbleProps, "playback"> & {
  /** The session itself says it now. */
  speaking?: boolean;
};

/** A message that shows what becomes of its sound. */
export function MessageRow({ speaking = false, ...bubble }: MessageRowProps) {
  const playback = usePlayback(bubble.item.id);
  return <Bubble {...bubble} playback={playback === "idle" && speaking ? "loading" : playback} />;
}
