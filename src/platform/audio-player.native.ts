import { type AudioStatus, createAudioPlayer as createExpoPlayer } from "expo-audio";
import type { AudioPlayer, AudioPlayerOptions, AudioPlayerStatus, AudioSource } from "./audio-player-type";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";

export function createAudioPlayer(source: AudioSource, options: AudioPlayerOptions = {}): AudioPlayer {
  const { updateInterval, keepSession, volume = 1 } = options;
  const player = createExpoPlayer(source, { updateInterval, keepAudioSessionActive: keepSession });
  player.volume = volume;
  player.addListener("playbackStatusUpdate", ({ didJustFinish, error }) => {
    if (didJustFinish || error) letScreenSleep(player);
  });
  const pause = () => {
    letScreenSleep(player);
    player.pause();
  };
  return {
    play() {
      if (player.currentStatus.playbackState === "ended") void player.seekTo(0);
      player.play();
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
      letScreenSleep(player);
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
    position: status.currentTime,
    duration: status.duration,
    justFinished: status.didJustFinish,
  };
}
