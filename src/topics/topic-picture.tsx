/*
 * Covers its parent with a topic's image, or with an icon when there is no address or the image
 * failed to load. A spinner can lie over either while the topic opens.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { mediaUrl } from "../ui/media-url";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type TopicPictureProps = {
  imageUrl: string;
  interfaceLanguage: InterfaceLanguage;
  /** Says in words that there is no picture, where there is room for them. */
  large?: boolean;
  /** The topic is being opened. */
  opening?: boolean;
};

/** Fills its place with the picture of a topic. */
export function TopicPicture({ imageUrl, interfaceLanguage, large = false, opening = false }: TopicPictureProps) {
  // Remembers the address that failed instead of a flag. When `imageUrl` changes, the new address
  // differs from the remembered one and is tried without any reset.
  const [failedUri, setFailedUri] = useState<string>();
  const uri = mediaUrl(imageUrl);
  return (
    <View style={styles.place}>
      {uri && uri !== failedUri ? (
        <Image source={{ uri }} alt="" aria-hidden onError={() => setFailedUri(uri)} style={styles.picture} />
      ) : (
        <>
          <ChatIcon name="photos" size={large ? 40 : 28} />
          {large && (
            <Text style={typography.muted}>{uiText(interfaceLanguage, "Image unavailable", "图片暂不可用")}</Text>
          )}
        </>
      )}
      {opening && <Spinner style={styles.opening} />}
    </View>
  );
}

/**
 * `place` is positioned absolutely, so the parent must have a size of its own. `opening` sets no
 * offsets and is centred by the alignment of `place`.
 */
const styles = StyleSheet.create({
  place: {
    ...StyleSheet.absoluteFill,
    alignItems: "center",
    justifyContent: "center",
    gap: 8,
    backgroundColor: colors.imageFallback,
  },
  picture: { ...StyleSheet.absoluteFill },
  opening: { position: "absolute", padding: 10, borderRadius: 30, backgroundColor: colors.canvas },
});
