import { requireNativeModule } from "expo";
import type { ExpoConfig } from "expo/config";

/** What the installed app was built with. Expo's own constants tell a content update's settings, or none, once one runs. */
export const installedConfig: ExpoConfig = JSON.parse(
  requireNativeModule<{ manifest: string }>("ExponentConstants").manifest,
);
