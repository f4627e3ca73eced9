import * as Updates from "expo-updates";
import type { ContentUpdates } from "./content-updates-type";
import { voiceAudio } from "./voice-audio.native";

export const contentUpdates: ContentUpdates = {
  enabled: Updates.isEnabled,
  embeddedLaunch: Updates.isEmbeddedLaunch,
  emergencyLaunch: Updates.isEmergencyLaunch,
  createdAt: Updates.createdAt,
  updateId: Updates.updateId,
  channel: Updates.channel,
  runtimeVersion: Updates.runtimeVersion,
  check: async () => {
    const { isAvailable, isRollBackToEmbedded } = await Updates.checkForUpdateAsync();
    return isAvailable || isRollBackToEmbedded;
  },
  fetch: async () => {
    const { isNew, isRollBackToEmbedded } = await Updates.fetchUpdateAsync();
    return isNew || isRollBackToEmbedded;
  },
  reload() {
    // A live voice uses up the phone's audio device. Only this module renews it, and only if it has been asked for.
    voiceAudio();
    return Updates.reloadAsync();
  },
};
