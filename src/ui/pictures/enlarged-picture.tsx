/*
 * Lays a zoomable picture, its title and a close button over a backdrop inside an overlay. The
 * close button, the system's back action and Escape all end in `onClose`; the owner then has to
 * set `visible` to false, as nothing here closes by itself.
 */
import { StyleSheet, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Overlay } from "../overlay";
import { Text } from "../text";
import { TextButton } from "../text-button";
import { colors, mobileUi } from "../theme";
import { typography } from "../typography";
import { ZoomablePicture } from "./zoomable-picture";

type EnlargedPictureProps = {
  visible: boolean;
  /** Without an address the area stays empty. */
  uri: string | undefined;
  /**
   * Serves three times: as the name of the overlay, the label of the picture and the caption below
   * it.
   */
  title: string;
  onClose: () => void;
};

/** The full view of a picture over the whole window. */
export function EnlargedPicture({ visible, uri, title, onClose }: EnlargedPictureProps) {
  // The overlay reaches under the system bars, so the padding keeps button and caption clear of
  // them. The backdrop is positioned absolutely and still fills the whole window.
  const { top, bottom } = useSafeAreaInsets();
  return (
    <Overlay visible={visible} label={title} onRequestClose={onClose}>
      <View style={[styles.page, { paddingTop: top, paddingBottom: bottom }]}>
        <View style={styles.backdrop} />
        <TextButton title="Close ✕" onPress={onClose} style={styles.close} />
        <View style={styles.area}>{uri && <ZoomablePicture uri={uri} label={title} />}</View>
        <Text style={[typography.small, styles.caption]}>{title}</Text>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.canvas, opacity: 0.96 },
  close: { alignSelf: "flex-end", paddingHorizontal: mobileUi.pagePadding },
  area: { flex: 1 },
  caption: { padding: mobileUi.pagePadding, textAlign: "center" },
});
