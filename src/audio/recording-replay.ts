import { playUri } from "./file-player";
import { waitForLocalAudio } from "./local-voice-files";
import { playAlone } from "./playback";

type Recording = { id: string; owner: string };

/** Plays a recording of this device as it was made, and nothing else; false when it isn't wanted any more. */
export async function replayFreeChatAudio({ id, owner }: Recording, current: () => boolean): Promise<boolean> {
  // It may still be on its way to the device.
  const file = await waitForLocalAudio(id);
  if (!current()) return false;
  if (file?.owner !== owner) {
    throw new Error(
      "Original recording is unavailable. Continue the conversation; no replacement audio was generated.",
    );
  }
  return playAlone(id, "replay", (playback) => playUri(playback, file.uri));
}
