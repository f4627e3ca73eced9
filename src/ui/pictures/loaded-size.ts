import { Image, type ImageLoadEvent } from "react-native";

export type Size = { width: number; height: number };

/** Hands on the size of a picture that has just loaded. A browser's load event doesn't carry it. */
export function takeLoadedSize({ nativeEvent }: ImageLoadEvent, uri: string, take: (size: Size) => void): void {
  const { source } = nativeEvent as Partial<ImageLoadEvent["nativeEvent"]>;
  if (source) take(source);
  else
    Image.getSize(
      uri,
      (width, height) => take({ width, height }),
      () => {},
    );
}
