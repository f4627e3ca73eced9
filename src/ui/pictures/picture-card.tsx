/*
 * Shows a chat picture as a card that is itself one large button, with a full view behind it. The
 * address made from `picture.imageSrc` goes both to the small image and to `EnlargedPicture`. What
 * the image reports back steers the rest: a load gives the shape, an error swaps the image for a
 * retry text. `press` reads that same failure to decide between trying again and enlarging.
 */
import { useState } from "react";
import { Image, Pressable, StyleSheet, View } from "react-native";
import { mediaUrl } from "../media-url";
import { Text } from "../text";
import { colors, mobileUi } from "../theme";
import { typography } from "../typography";
import type { ChatPicture } from "./chat-picture";
import { EnlargedPicture } from "./enlarged-picture";
import { takeLoadedSize } from "./loaded-size";

type PictureCardProps = {
  picture: ChatPicture;
  compact?: boolean;
  /** Takes the place of the card's own full view. */
  onEnlarge?: () => void;
};

/**
 * Width divided by height, below which the frame narrows to 70%: 600 by 800 gives 0.75 and is
 * narrowed, 1200 by 800 gives 1.5 and takes the full width.
 */
const portrait = 0.9;

export function PictureCard({ picture, compact = false, onEnlarge }: PictureCardProps) {
  const uri = mediaUrl(picture.imageSrc);
  const [ratio, setRatio] = useState(4 / 3);
  const [failedUri, setFailedUri] = useState<string>();
  const [attempt, setAttempt] = useState(0);
  const [enlarged, setEnlarged] = useState(false);
  // The failure is kept as an address rather than a flag, so a card given another picture isn't
  // held back by the old one's error.
  const failed = uri !== undefined && uri === failedUri;
  const press = () => {
    if (failed) {
      setFailedUri(undefined);
      // The image's key changes with this count, so the same address is loaded by a new image.
      setAttempt(attempt + 1);
    } else if (onEnlarge) onEnlarge();
    else setEnlarged(true);
  };
  return (
    <>
      <View>
        <View aria-hidden style={styles.card}>
          {uri && !failed ? (
            <>
              <View
                style={[styles.frame, { width: ratio < portrait ? "70%" : "100%", maxHeight: compact ? 180 : 260 }]}
              >
                <Image
                  key={attempt}
                  source={{ uri }}
                  resizeMode="cover"
                  onLoad={(event) => takeLoadedSize(event, uri, ({ width, height }) => setRatio(width / height))}
                  onError={() => setFailedUri(uri)}
                  style={[styles.picture, { aspectRatio: ratio }]}
                />
              </View>
              <Text style={styles.caption}>Tap to enlarge</Text>
            </>
          ) : (
            <Text style={[typography.muted, styles.failure]}>Picture failed to load. Tap to retry</Text>
          )}
        </View>
        <Pressable
          role="button"
          aria-label={failed ? "Retry picture" : "View full picture"}
          onPress={press}
          style={({ pressed }) => [styles.surface, pressed && styles.pressed]}
        />
      </View>
      <EnlargedPicture visible={enlarged} uri={uri} title={picture.title} onClose={() => setEnlarged(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  card: { minHeight: 44, gap: 6 },
  /** One button over the whole card. */
  surface: { ...StyleSheet.absoluteFill, borderRadius: mobileUi.cardRadius },
  pressed: { backgroundColor: colors.canvas, opacity: 0.3 },
  /** Cuts a tall picture evenly at its top and bottom. */
  frame: {
    alignSelf: "center",
    justifyContent: "center",
    overflow: "hidden",
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.imageFallback,
  },
  picture: { width: "100%" },
  caption: { color: colors.muted, fontSize: 12, lineHeight: 17, textAlign: "center" },
  failure: {
    padding: mobileUi.cardPadding,
    textAlign: "center",
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.surface,
  },
});
