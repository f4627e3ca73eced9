/*
 * Draws a card for a shared photo or text and a full-screen sheet that shows the whole of it. A
 * SharedMaterialRecord holds the material with its loading and error state, and the card and the
 * sheet both draw from that store. Mounting asks for a photo's thumbnail; a press opens the sheet
 * and fetches what is still missing. The sheet shows loading first, then an error, then the photo
 * or text.
 */
import { useEffect, useState } from "react";
import { Image, Pressable, ScrollView, StyleSheet, View } from "react-native";
import { useStore } from "../../common/store";
import { ChatIcon } from "../../ui/chat-icon";
import { column } from "../../ui/column";
import { FailurePage, LoadingPage } from "../../ui/page-state";
import { ZoomablePicture } from "../../ui/pictures/zoomable-picture";
import { Sheet } from "../../ui/sheet";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import type { SharedMaterial } from "../chat-message";
import { SharedMaterialRecord } from "../sharing/shared-material";
import { intentLabel } from "../sharing/text-intents";

/** A photo or text that the learner shared, to be opened. Each has a card of its own. */
export function ChatAttachment({ attachment }: { attachment: SharedMaterial }) {
  // Made once for each mounted card, so a later attachment prop isn't taken up. Bubble therefore
  // gives the card the attachment's id as its key, and another attachment gets a record of its
  // own.
  const [record] = useState(() => new SharedMaterialRecord(attachment));
  const { material, loading, error } = useStore(record.state);
  const [open, setOpen] = useState(false);
  // Fetches only for a photo that has no image yet. A failure here stays silent, and the card
  // keeps its icon.
  useEffect(() => record.preview(), [record]);
  // Read from the store and not from the prop, because a fetch replaces the material, which may at
  // first be little more than a name.
  const { title, kind, image, text, intent } = material;
  // Any other kind is drawn as text.
  const photo = kind === "photo";
  return (
    <>
      <Pressable
        role="button"
        onPress={() => {
          // Open first, so that the sheet is there while the material loads. The record turns a
          // failed fetch into its error state, so the promise can be left alone, and a retry calls
          // the same function.
          setOpen(true);
          void record.open();
        }}
        style={({ pressed }) => [styles.card, { opacity: pressed ? 0.75 : 1 }]}
      >
        {image ? (
          <Image source={{ uri: image }} alt="" aria-hidden style={styles.thumbnail} />
        ) : (
          <View aria-hidden style={[styles.thumbnail, styles.sign]}>
            {photo ? <ChatIcon name="photos" /> : <Text style={typography.heading}>Aa</Text>}
          </View>
        )}
        <View style={styles.words}>
          <Text numberOfLines={2} style={typography.body}>
            {title}
          </Text>
          <Text style={typography.muted}>
            {photo ? "Photo · Tap to view" : `${intentLabel(intent) ?? "Text"} · View original`}
          </Text>
        </View>
      </Pressable>
      <Sheet
        fullScreen
        visible={open}
        title={title}
        language="en"
        done="Close"
        closeLabel="Close attachment"
        onClose={() => setOpen(false)}
      >
        {loading ? (
          <LoadingPage text="Loading…" />
        ) : error ? (
          <FailurePage text={error} language="en" onRetry={record.open} />
        ) : photo ? (
          <View style={styles.whole}>{image && <ZoomablePicture uri={image} label={title} />}</View>
        ) : (
          <ScrollView contentContainerStyle={styles.page}>
            <Text selectable style={typography.body}>
              {text}
            </Text>
          </ScrollView>
        )}
      </Sheet>
    </>
  );
}

/**
 * The sign shares the thumbnail's 58 by 58 box, so the words don't move when the image arrives.
 */
const styles = StyleSheet.create({
  card: {
    minWidth: 220,
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    padding: 10,
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  thumbnail: { width: 58, height: 58, borderRadius: 10, backgroundColor: colors.imageFallback },
  sign: { alignItems: "center", justifyContent: "center" },
  words: { flexShrink: 1 },
  whole: { flex: 1 },
  page: { ...column, padding: mobileUi.pagePadding },
});
