/*
 * Floats the picture or the task of a message over the top of the conversation. A message whose
 * picture has an address gets a thumbnail, which a tap widens and a further tap opens in a
 * zoomable view. Without such an address it gets a one-line pill, which opens a sheet with the
 * practice, the task or the plain words. The choice follows from the message at every drawing,
 * while how far the learner has opened it is local state of the chosen part. Hiding it from
 * outside leaves that state alone.
 */
import { useState } from "react";
import { Image, Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import type { ChatMessage } from "../../chat/chat-message";
import { TaskPanel } from "../../chat/task-panel";
import { PracticeCard } from "../../lessons/practice-card";
import { mediaUrl } from "../../ui/media-url";
import { EnlargedPicture } from "../../ui/pictures/enlarged-picture";
import { takeLoadedSize } from "../../ui/pictures/loaded-size";
import { Sheet } from "../../ui/sheet";
import { Text } from "../../ui/text";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { fitImageWithin } from "./current-context";

type PinnedContextProps = {
  message: ChatMessage;
  /** The message itself is in sight. */
  hidden: boolean;
  interfaceLanguage: InterfaceLanguage;
};

/** Keeps the picture or the task of the conversation in view. Each message needs a `key` of its own. */
export function PinnedContext({ message, hidden, interfaceLanguage }: PinnedContextProps) {
  const { content, practice, activity } = message;
  // The message's own picture goes before that of its activity.
  const picture = message.picture ?? activity?.picture;
  // `||` passes over empty titles as well as absent ones. Without a picture or a practice, an
  // activity titled "Call the locksmith" gives that title; a message with none of the three falls
  // back to its words.
  const label = picture?.title || practice?.title || activity?.title || content;
  // The address decides, not the picture: if none comes out, the pill is drawn, still under the
  // picture's title.
  const uri = mediaUrl(picture?.imageSrc);
  return (
    <View style={[styles.layer, hidden && styles.hidden]}>
      {uri ? (
        <PinnedPicture uri={uri} label={label} />
      ) : (
        <PinnedBrief message={message} label={label} interfaceLanguage={interfaceLanguage} />
      )}
    </View>
  );
}

/**
 * `wide` moves between the corner and the broad view, and `enlarged` opens the zoomable one over
 * it. Closing the zoomable view leaves `wide` set, so the learner comes back to the broad picture.
 */
function PinnedPicture({ uri, label }: { uri: string; label: string }) {
  const window = useWindowDimensions();
  const [wide, setWide] = useState(false);
  const [enlarged, setEnlarged] = useState(false);
  // Width divided by height, known once the picture has loaded: 800 by 500 gives 1.6. React would
  // keep it for another `uri` under the same key and size the new picture by the old shape until
  // that one loads.
  const [aspect, setAspect] = useState<number>();
  // In a window of 400 by 800, the broad picture may take up to 380 by 267. The corner takes 133
  // by 150, because a fifth of the height, 160, is capped; in a window 400 high it would be 80.
  const size = wide
    ? fitImageWithin(Math.round(window.width * 0.95), Math.round(window.height / 3), aspect)
    : { width: Math.round(window.width / 3), height: Math.min(150, Math.round(window.height / 5)) };
  // One `Image` serves both sizes, so a change of size doesn't load it again. In the corner it is
  // silent for screen readers, since the button that covers it has a name; when broad, it carries
  // the label itself. The zoomable view stands outside the frame, which cuts off what overflows.
  return (
    <>
      <View style={[styles.frame, size, wide ? styles.wide : styles.corner]}>
        <Image
          source={{ uri }}
          alt={wide ? label : ""}
          aria-hidden={!wide}
          resizeMode={wide ? "contain" : "cover"}
          onLoad={(event) => takeLoadedSize(event, uri, ({ width, height }) => setAspect(width / height))}
          style={styles.picture}
        />
        {wide ? (
          <>
            <PictureButton
              title="↘ Close"
              name="Close, minimize picture"
              place={styles.atTop}
              onPress={() => setWide(false)}
            />
            <PictureButton
              title="⤢ Enlarge"
              name="Enlarge, open zoomable picture"
              place={styles.atBottom}
              onPress={() => setEnlarged(true)}
            />
          </>
        ) : (
          <Pressable
            role="button"
            aria-label="Show larger picture"
            onPress={() => setWide(true)}
            style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
          >
            <View style={styles.mark}>
              <Text style={styles.sign}>⤢</Text>
            </View>
          </Pressable>
        )}
      </View>
      <EnlargedPicture visible={enlarged} uri={uri} title={label} onClose={() => setEnlarged(false)} />
    </>
  );
}

/**
 * `title` is what the eye sees, with its sign; `name` is what a screen reader says. The name
 * begins with the visible word, so that whoever steers by voice can say what they see.
 */
type PictureButtonProps = { title: string; name: string; place: object; onPress: () => void };

function PictureButton({ title, name, place, onPress }: PictureButtonProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      onPress={onPress}
      style={({ pressed }) => [styles.button, place, { opacity: pressed ? 0.7 : 1 }]}
    >
      <Text style={styles.buttonTitle}>{title}</Text>
    </Pressable>
  );
}

/**
 * The layer deals with `hidden` for both forms. The label is worked out above, so the pill and the
 * title of its sheet say the same.
 */
type PinnedBriefProps = Omit<PinnedContextProps, "hidden"> & { label: string };

function PinnedBrief({ message, label, interfaceLanguage }: PinnedBriefProps) {
  const [open, setOpen] = useState(false);
  // The sheet shows one thing: the practice if there is one, else the task, else the words. The
  // label prefers a practice to a task in the same way, so title and content fit together.
  const { practice, activity, content } = message;
  return (
    <>
      <Pressable
        role="button"
        aria-label={`${label}, show current practice`}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [styles.pill, { opacity: pressed ? 0.75 : 1 }]}
      >
        <Text aria-hidden style={styles.sign}>
          ▤
        </Text>
        <Text numberOfLines={1} style={[typography.small, styles.label]}>
          {label}
        </Text>
        <Text style={typography.muted}>Show ⌄</Text>
      </Pressable>
      <Sheet
        visible={open}
        title={label}
        language={interfaceLanguage}
        cross="✕"
        closeLabel={uiText(interfaceLanguage, "Close practice details", "关闭练习详情")}
        onClose={() => setOpen(false)}
      >
        <ScrollView contentContainerStyle={styles.brief}>
          {practice ? (
            <PracticeCard practice={practice} interfaceLanguage={interfaceLanguage} />
          ) : activity ? (
            <TaskPanel expanded task={activity} />
          ) : (
            <Text style={typography.body}>{content}</Text>
          )}
        </ScrollView>
      </Sheet>
    </>
  );
}

/**
 * The layer spans the full width, but "box-none" lets touches beside the picture or pill through
 * to the messages below. The least height of `wide` comes from its buttons: 44, with 6 above and
 * below and a border of 1 on both sides, makes 58.
 */
const styles = StyleSheet.create({
  layer: { position: "absolute", top: 6, left: 0, right: 0, zIndex: 1, pointerEvents: "box-none" },
  /** Also hidden from screen readers, but still mounted, so that a picture keeps the size that the learner chose. */
  hidden: { display: "none" },
  corner: { alignSelf: "flex-end", marginRight: 12 },
  /** Its buttons have room also on the narrowest and the flattest picture. */
  wide: { alignSelf: "center", minWidth: 200, minHeight: 58 },
  frame: {
    overflow: "hidden",
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.imageFallback,
  },
  picture: { width: "100%", height: "100%" },
  pressed: { backgroundColor: colors.canvas, opacity: 0.3 },
  mark: {
    position: "absolute",
    right: 6,
    bottom: 6,
    width: 28,
    height: 28,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 14,
    backgroundColor: colors.canvas,
  },
  sign: { color: colors.accent, fontSize: 15, lineHeight: 20 },
  button: {
    position: "absolute",
    minHeight: 44,
    justifyContent: "center",
    paddingHorizontal: 14,
    borderRadius: mobileUi.pillRadius,
    backgroundColor: colors.canvas,
  },
  atTop: { top: 6, right: 6 },
  atBottom: { bottom: 6, left: 6 },
  buttonTitle: { color: colors.accent, fontSize: 14, lineHeight: 20, fontWeight: "600" },
  pill: {
    minHeight: 44,
    flexDirection: "row",
    alignItems: "center",
    gap: 10,
    marginHorizontal: 20,
    paddingHorizontal: 16,
    borderRadius: 22,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
  label: { flex: 1 },
  brief: { padding: mobileUi.pagePadding },
});
