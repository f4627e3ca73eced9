import type { ImageManipulatorContext } from "expo-image-manipulator";
import type { ImagePickerOptions } from "expo-image-picker";
import { Platform } from "react-native";

/** Pictures travel as the base64 text of a JPEG, which is empty when one can't be read. */
type Size = { width: number; height: number };

/** Lets the learner choose a picture and cut a square out of it; nothing when they change their mind. */
export async function chooseSquarePicture(edge: number): Promise<string | undefined> {
  const picture = await choose("library", { allowsEditing: true, aspect: [1, 1] });
  if (!picture) return undefined;
  const size = withShortestEdge(picture, edge);
  return jpeg(picture.uri, size, 0.8, (work) => work.resize(size).crop(centredSquare(size)));
}

/** The same for a whole picture, made smaller when it is larger than `longestEdge`. */
export async function choosePicture(from: "camera" | "library", longestEdge: number): Promise<string | undefined> {
  const picture = await choose(from, {});
  return picture && jpeg(picture.uri, { width: longestEdge, height: longestEdge }, 0.75);
}

export async function askForCamera(): Promise<boolean> {
  const { requestCameraPermissionsAsync } = await import("expo-image-picker");
  return (await requestCameraPermissionsAsync()).granted;
}

async function choose(from: "camera" | "library", options: ImagePickerOptions) {
  const { launchCameraAsync, launchImageLibraryAsync } = await import("expo-image-picker");
  const wish: ImagePickerOptions = { mediaTypes: "images", quality: 1, ...options };
  // A browser lets learners choose any file.
  const choice = from === "camera" ? launchCameraAsync(wish) : launchImageLibraryAsync(wish).catch(noPicture);
  return (await choice).assets?.[0];
}

function noPicture(): never {
  throw new Error("Please choose a picture.");
}

/** Opens the picture no larger than `most`: whole, a large one can take more memory than a phone has. */
async function jpeg(uri: string, most: Size, compress: number, change = (work: ImageManipulatorContext) => work) {
  const { ImageManipulator, SaveFormat } = await import("expo-image-manipulator");
  const work = ImageManipulator.manipulate(uri, { maxWidth: most.width, maxHeight: most.height });
  let image = await change(work).renderAsync().catch(noPicture);
  // What is transparent would turn black. The phone's half of the library can't lay a ground.
  if (Platform.OS === "web") {
    const transparent = image;
    const { width, height } = image;
    image = await ImageManipulator.manipulate(image).extent({ width, height, backgroundColor: "white" }).renderAsync();
    transparent.release();
  }
  const { base64 = "", uri: saved } = await image.saveAsync({ format: SaveFormat.JPEG, compress, base64: true });
  image.release();
  for (const address of [uri, saved]) URL.revokeObjectURL(address);
  return base64.replace(/^data:.*?,/, "");
}

/** A browser has no editor to cut with, so the middle counts. */
export function centredSquare({ width, height }: Size) {
  const edge = Math.min(width, height);
  return {
    originX: Math.floor((width - edge) / 2),
    originY: Math.floor((height - edge) / 2),
    width: edge,
    height: edge,
  };
}

export function withShortestEdge({ width, height }: Size, shortestEdge: number): Size {
  const scale = shortestEdge / Math.min(width, height);
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
