/*
 * Shows the picture of a past conversation, from a copy kept on the device where the source allows
 * it and straight from its address otherwise. For a kept picture, a view object outside React does
 * the loading and publishes its status, and the component draws a picture, an empty space or a
 * retry button to match. A loaded file is then turned into an address that an image can open, and
 * that address is released on unmount.
 */
import { useEffect, useState } from "react";
import { Image, type ImageStyle, Pressable, type StyleProp, StyleSheet, View } from "react-native";
import { API_URL } from "../api/backend-address";
import { useStore } from "../common/store";
import { files } from "../platform/files";
import { mediaUrl } from "../ui/media-url";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { publicHistoryThumbnail } from "./public-thumbnail";
import { historyThumbnailFiles } from "./thumbnail-files";
import { ThumbnailView } from "./thumbnail-view";

type HistoryThumbnailProps = { source: string; style: StyleProp<ImageStyle> };

/** The picture of a past conversation. Whoever mounts it gives every source its own. */
export function HistoryThumbnail({ source, style }: HistoryThumbnailProps) {
  const kept = publicHistoryThumbnail(source, API_URL);
  if (kept) return <OwnedHistoryThumbnail url={kept} style={style} />;
  const address = mediaUrl(source);
  // Without a usable address an empty view keeps the space.
  return address ? <Image alt="" source={{ uri: address }} resizeMode="cover" style={style} /> : <View style={style} />;
}

function OwnedHistoryThumbnail({ url, style }: { url: string; style: StyleProp<ImageStyle> }) {
  // The initializer runs once per mount, so a later change of url would go unnoticed. That is why
  // each source needs its own mounted thumbnail.
  const [view] = useState(() => new ThumbnailView(historyThumbnailFiles, url));
  const state = useStore(view.state);
  // Loading starts after mounting, and leave runs when the component goes away.
  useEffect(() => {
    view.show();
    return view.leave;
  }, [view]);
  // A file can be loaded and still not open as a picture; that is reported back to the view, whose
  // status then decides what shows here.
  if (state.status === "loaded") return <LocalPicture uri={state.uri} style={style} onError={view.unreadable} />;
  if (state.status === "loading") return <View style={style} />;
  // What remains is failure. The button retries until the view reports that its attempts are
  // exhausted, then stays disabled with a final text.
  return (
    <Pressable
      role="button"
      aria-label="Retry history thumbnail"
      disabled={state.exhausted}
      onPress={view.retry}
      style={[style, styles.failed]}
    >
      <Text maxFontSizeMultiplier={1.2} style={styles.note}>
        {state.exhausted ? "Image unavailable" : "Retry image"}
      </Text>
    </Pressable>
  );
}

type LocalPictureProps = { uri: string; style: StyleProp<ImageStyle>; onError: () => void };

/** A browser can't open a file by its address. */
function LocalPicture({ uri, style, onError }: LocalPictureProps) {
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    const playable = files.playable(uri);
    // A file that can't be made playable takes the same path as an image that fails to draw.
    playable.then(setAddress, onError);
    // Cleaning up goes through the promise, so an address that arrives only after unmounting is
    // revoked too. The empty handler is there because the failure has already been reported above.
    // As onError is a dependency, a caller passing a new function on each render would have the
    // address made anew every time.
    return () => void playable.then(URL.revokeObjectURL, () => {});
  }, [uri, onError]);
  return address ? (
    <Image alt="" source={{ uri: address }} resizeMode="cover" onError={onError} style={style} />
  ) : (
    <View style={style} />
  );
}

const styles = StyleSheet.create({
  failed: { alignItems: "center", justifyContent: "center", padding: 4 },
  note: { color: colors.muted, fontSize: 11, lineHeight: 15, textAlign: "center" },
});
