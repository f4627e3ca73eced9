import type { ExpoConfig } from "expo/config";
import Constants from "expo-constants";

/** Tests in a browser have none. */
export const installedConfig: Partial<ExpoConfig> = Constants.expoConfig ?? {};
