import { TimerSlot } from "../common/timer-slot";
import { createAudioPlayer } from "../platform/audio-player";
import type { AudioPlayerStatus } from "../platform/audio-player-type";
import { reportedFailure } from "../ui/reported-failures";

/** The real length of a recording on this device, in whole milliseconds. */
export async function recordedDurationMs(
  uri: string,
  createPlayer = createAudioPlayer,
  timeoutMs = 5000,
): Promise<number> {
  if (!uri.startsWith("file://")) throw new Error(reportedFailure("recordingElsewhere"));
  const player = createPlayer({ uri }, { volume: 0 });
  const timer = new TimerSlot();
  try {
    const seconds = await new Promise<number>((resolve, reject) => {
      const look = ({ loaded, duration, error }: AudioPlayerStatus) => {
        if (loaded || error) resolve(error ? 0 : duration);
      };
      player.onStatus(look);
      look(player.status());
      timer.arm(timeoutMs, () => reject(new Error(reportedFailure("lengthTooLate"))));
    });
    if (!(Number.isFinite(seconds) && seconds > 0)) throw new Error(reportedFailure("lengthUnknown"));
    return Math.round(seconds * 1000);
  } finally {
    timer.cancel();
    player.release();
  }
}
