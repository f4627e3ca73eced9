/**
 * A change to the app's sound; fields left out stay as they are.
 */
export type AudioMode = {
  playsInSilentMode?: boolean;
  allowsRecording?: boolean;
  shouldPlayInBackground?: boolean;
  shouldRouteThroughEarpiece?: boolean;
  interruptionMode?: "mixWithOthers" | "doNotMix" | "duckOthers";
};
