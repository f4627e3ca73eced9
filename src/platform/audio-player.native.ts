import { type AudioStatus, createAudioPlayer as createExpoPlayer } from "expo-audio";
import type { AudioPlayer, AudioPlayerOptions, AudioPlayerStatus, AudioSource } from "./audio-player-type";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";

export function createAudioPlayer(source: AudioSource, options: AudioPlayerOptions = {}): AudioPlayer {
  const { updateInterval, keepSession, volume = 1 } = options;
  const player = createExpoPlayer(source, { updateInterval, keepAudioSessionActive: keepSession });
  player.volume = volume;
  let wanted = false;
  player.addListener("playbackStatusUpdate", ({ playing, isBuffering }) => {
    if (!wanted) return;
    // The phone pauses it, too: for a call, or when headphones are unplugged.
    if (playing || isBuffering) keepScreenOn(player);
    else letScreenSleep(player);
  });
  const rest = () => {
    wanted = false;
    letScreenSleep(player);
  };
  const pause = () => {
    rest();
    player.pause();
  };
  return {
    play() {
      if (player.currentStatus.playbackState === "ended") void player.seekTo(0);
      player.play();
      wanted = true;
      keepScreenOn(player);
    },
    pause,
    seekTo: (seconds) => player.seekTo(seconds, 0, 0),
    setRate(rate) {
      player.shouldCorrectPitch = true;
      player.setPlaybackRate(rate, "high");
    },
    replace(next) {
      pause();
      player.replace(next);
    },
    release() {
      rest();
      player.release();
    },
    status: () => statusOf(player.currentStatus),
    onStatus(listener) {
      const subscription = player.addListener("playbackStatusUpdate", (status) => listener(statusOf(status)));
      return () => subscription.remove();
    },
  };
}

function statusOf(status: AudioStatus): AudioPlayerStatus {
  return {
    error: status.error ?? undefined,
    loaded: status.isLoaded,
    playing: status.playing,
    buffering: status.isBuffering,
    currentTime: status.currentTime,
    duration: status.duration,
    didJustFinish: status.didJustFinish,
  };
}
