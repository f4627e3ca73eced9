import { createAudioPlayer } from "./audio-player";
import type { SoundAsset } from "./audio-player-type";

/**
 * Plays a short sound of the app once; whatever goes wrong, there is just no sound. Gives back what cuts it off.
 */
export function playSound(sound: SoundAsset, options?: { volume?: number }): () => void {
  let player: ReturnType<typeof createAudioPlayer> | undefined;
  const end = () => {
    player?.release();
    player = undefined;
  };
  try {
    player = createAudioPlayer(sound, options);
    player.onStatus(({ didJustFinish, error, interrupted }) => {
      if (didJustFinish || error || interrupted) end();
    });
    player.play();
  } catch {
    end();
  }
  return end;
}
