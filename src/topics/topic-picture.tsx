import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { ChatIcon } from "../ui/chat-icon";
import { mediaUrl } from "../ui/media-url";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type TopicPictureProps = {
  imageUrl: string;
  interfaceLanguage: InterfaceLanguage;
  /** Says in words that there is no picture, where there is room for them. */
  large?: boolean;
};

/** Fills its place with the picture of a topic. */
export function TopicPicture({ imageUrl, interfaceLanguage, large = false }: TopicPictureProps) {
  const [failedUri, setFailedUri] = useState<string>();
  const uri = mediaUrl(imageUrl);
  if (uri && uri !== failedUri)
    return <Image source={{ uri }} alt="" aria-hidden onError={() => setFailedUri(uri)} style={styles.picture} />;
  return (
    <View style={[styles.picture, styles.missing]}>
      <ChatIcon name="photos" size={large ? 40 : 28} />
      {large && <Text style={typography.muted}>{uiText(interfaceLanguage, "Image unavailable", "图片暂不可用")}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, backgroundColor: colors.imageFallback },
  missing: { alignItems: "center", justifyContent: "center", gap: 8 },
});
