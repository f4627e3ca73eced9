import { Platform } from "react-native";

/**
 * Fetches what lets the learner choose a picture. A browser opens that choice only at once after a tap: nothing can be
 * fetched by then. A phone has it at hand.
 */
export async function fetchPictureLibraries(): Promise<void> {
  if (Platform.OS === "web") await Promise.all([import("expo-image-picker"), import("expo-image-manipulator")]);
}
