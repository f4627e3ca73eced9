/*
 * Shows the photo or text that waits for the next message, with a button to take it away. It keeps
 * no state: the attachment comes in from the caller and taps go back out, so the row changes when
 * the caller passes something else. A photo is a plain preview, while the preview of a text is
 * itself a button that leads back to editing.
 */
import { Image, Pressable, StyleSheet, View } from "react-native";
import type { MaterialAttachment } from "../../chat/chat-message";
import { intentLabel } from "../../chat/sharing/text-intents";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";

type StagedAttachmentProps = {
  attachment: MaterialAttachment;
  language: InterfaceLanguage;
  /**
   * Stops editing and removing alike, though only the remove button fades to show it.
   */
  disabled: boolean;
  /** Only a text can be changed. */
  onEdit: () => void;
  /**
   * Called on the tap itself, without a question first. The row stays until the caller drops the
   * attachment.
   */
  onRemove: () => void;
};

/** What will go with the next message. */
export function StagedAttachment({ attachment, language, disabled, onEdit, onRemove }: StagedAttachmentProps) {
  // The image has to be bare base64 of a JPEG, because the data prefix is put before it here; with
  // a prefix of its own it wouldn't load. The thumbnail is silent for screen readers, as the words
  // beside it tell what was added.
  return (
    <View style={styles.row}>
      {attachment.kind === "photo" ? (
        <View style={styles.preview}>
          <Image
            source={{ uri: `data:image/jpeg;base64,${attachment.image}` }}
            alt=""
            aria-hidden
            style={styles.thumbnail}
          />
          <View style={styles.words}>
            <Text style={typography.small}>Photo added</Text>
            <Text style={typography.muted}>Add a line about what you want to talk about</Text>
          </View>
        </View>
      ) : (
        <Pressable role="button" disabled={disabled} onPress={onEdit} style={styles.preview}>
          <View style={[styles.thumbnail, styles.sign]}>
            <Text aria-hidden style={typography.heading}>
              Aa
            </Text>
          </View>
          <View style={styles.words}>
            <Text numberOfLines={2} style={typography.small}>
              {attachment.text}
            </Text>
            <Text style={typography.muted}>{`${intentLabel(attachment.intent)} · Tap to edit`}</Text>
          </View>
        </Pressable>
      )}
      <Pressable
        role="button"
        aria-label={uiText(language, "Remove attachment", "移除附件")}
        disabled={disabled}
        onPress={onRemove}
        style={({ pressed }) => [styles.remove, { opacity: disabled ? 0.4 : pressed ? 0.7 : 1 }]}
      >
        <Text style={typography.heading}>×</Text>
      </Pressable>
    </View>
  );
}

/**
 * `words` takes the room that the thumbnail and the remove button leave, so a long text is cut
 * within it and doesn't push the button out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    padding: 8,
    borderRadius: mobileUi.cardRadius,
    backgroundColor: colors.surface,
  },
  preview: { flex: 1, flexDirection: "row", alignItems: "center", gap: 12 },
  thumbnail: { width: 54, height: 54, borderRadius: 10, backgroundColor: colors.imageFallback },
  sign: { alignItems: "center", justifyContent: "center" },
  words: { flex: 1 },
  remove: { width: 44, height: 44, alignItems: "center", justifyContent: "center" },
});
