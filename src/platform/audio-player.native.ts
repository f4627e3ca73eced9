/*
 * Plays one sound through expo-audio and reports on it in the app's own terms. What was asked for
 * is kept apart from what the phone does: the controls set the wish, and each report from the
 * phone is held against it before listeners hear of it. A pause that wasn't asked for is told as
 * an interruption once it has lasted a while.
 */
import { type AudioStatus, createAudioPlayer as createExpoPlayer } from "expo-audio";
import { ListenerSet } from "../common/listener-set";
import { TimerSlot } from "../common/timer-slot";
import type { AudioPlayer, AudioPlayerOptions, AudioPlayerStatus, AudioSource } from "./audio-player-type";
import { keepScreenOn, letScreenSleep } from "./keep-screen-on";
import { briefRest } from "./sound-patience";

export function createAudioPlayer(source: AudioSource, options: AudioPlayerOptions = {}): AudioPlayer {
  const { updateInterval, keepSession, volume = 1 } = options;
  const player = createExpoPlayer(source, { updateInterval, keepAudioSessionActive: keepSession });
  player.volume = volume;
  const listeners = new ListenerSet<[AudioPlayerStatus]>();
  const longRest = new TimerSlot();
  let wanted = false;
  let sounding = false;

  const statusOf = (status: AudioStatus): AudioPlayerStatus => ({
    error: status.error ?? undefined,
    loaded: status.isLoaded,
    playing: wanted && status.playing,
    buffering: status.isBuffering,
    currentTime: status.currentTime,
    duration: status.duration,
    didJustFinish: status.didJustFinish,
  });
  const rest = () => {
    wanted = sounding = false;
    longRest.cancel();
    letScreenSleep(player);
  };
  // Looks at the player anew, as by now the sound may be back or waiting for data.
  const tellLongRest = () => {
    const status = statusOf(player.currentStatus);
    if (!status.playing && !status.buffering) listeners.emit({ ...status, interrupted: true });
  };
  /** The phone plays and pauses it, too: a headset has a key, headphones are unplugged, somebody calls. */
  const follow = ({ playing, isBuffering, didJustFinish }: AudioStatus) => {
    if (didJustFinish) rest();
    if (!wanted) {
      // Until it is paused, one that has ended plays as soon as it is set to another place.
      if (playing || didJustFinish) player.pause();
      return;
    }
    if (playing || isBuffering) keepScreenOn(player);
    else letScreenSleep(player);
    // Only the change from sound to silence arms it, so further silent reports don't put it off.
    if (sounding && !playing) longRest.arm(briefRest, tellLongRest);
    sounding = playing;
  };
  const reports = player.addListener("playbackStatusUpdate", (status) => {
    // Goes first, as it may clear `wanted`: the report of the end then says that nothing plays.
    follow(status);
    listeners.emit(statusOf(status));
  });
  const pause = () => {
    rest();
    player.pause();
  };
  return {
    play() {
      if (player.currentStatus.playbackState === "ended") void player.seekTo(0);
      wanted = true;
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
      // Clears `wanted` too, so the next sound waits for play().
      pause();
      player.replace(next);
    },
    release() {
      // Stops the timer, which would otherwise ask a released player for its status.
      rest();
      reports.remove();
      player.release();
    },
    status: () => statusOf(player.currentStatus),
    onStatus: listeners.add,
  };
}
