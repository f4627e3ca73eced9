import { Platform } from "react-native";

/** What begins every line that says that the app may not listen. */
export const refusedMicrophone = {
  voice: "Voice chat needs microphone access.",
  recording: "Microphone access is required",
  recordingZh: "请允许麦克风权限",
} as const;

/**
 * The line says that the app may not listen, and only the settings can change that: a phone that was told so twice asks
 * nobody again. A browser has a sign for it beside the address.
 */
export function leadsToSettings(line: string): boolean {
  return Platform.OS !== "web" && Object.values(refusedMicrophone).some((reason) => line.includes(reason));
}

export class MissingMicrophone extends Error {
  constructor() {
    super("No microphone input is available. Check your microphone and try again.");
  }
}

/** A browser says in words of its own that there is no microphone. */
export function microphoneFailure(error: unknown): unknown {
  return (error as { name?: unknown } | undefined)?.name === "NotFoundError" ? new MissingMicrophone() : error;
}
