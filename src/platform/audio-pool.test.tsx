/*
 * Tests in a browser how sounds share a few audio elements and one output for streams. The first
 * test plays files and streams in turn under a strict rule about presses, which is patched into
 * the browser's own classes. The second passes used elements through the pool and looks for traces
 * of their last sound. The third closes and reopens an output while resume() is still unanswered.
 */
import { afterEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { wavFile } from "../common/wav-file";
import { createAudioPlayer } from "./audio-player";
import { giveBackPlayer, takePlayer } from "./audio-pool";
import { pcmStreamPlayer } from "./pcm-stream-player";
import { openSoundOutput } from "./web-audio";

const speech = new Uint8Array(4800).fill(8);
// Every request gets the same bytes, so the stream needs no backend.
vi.mock("./http", () => ({ httpFetch: async () => new Response(speech) }));
const address = `data:audio/wav;base64,${btoa(String.fromCharCode(...wavFile(speech, 24_000)!))}`;

afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

/** Lets nothing sound but what was loaded or resumed at a press, as Safari does once the press is some seconds old. */
function refuseLateSounds(): void {
  // The browser sets window.event only while a listener runs, and mouse, touch and key events are
  // all UIEvents.
  const atPress = () => window.event instanceof UIEvent;
  const allowed = new WeakSet<HTMLMediaElement>();
  const { load, play } = HTMLMediaElement.prototype;
  vi.spyOn(HTMLMediaElement.prototype, "load").mockImplementation(function (this: HTMLMediaElement) {
    // An element stays allowed from then on, so the pool's load() at a press counts for sounds
    // that begin much later.
    if (atPress()) allowed.add(this);
    load.call(this);
  });
  vi.spyOn(HTMLMediaElement.prototype, "play").mockImplementation(async function (this: HTMLMediaElement) {
    if (!allowed.has(this)) throw new DOMException("", "NotAllowedError");
    await play.call(this);
  });
  class Context extends AudioContext {
    #allowed = false;
    override resume = async () => {
      this.#allowed ||= atPress();
      // Without a press so far, the context is suspended in place of being resumed.
      await (this.#allowed ? super.resume() : super.suspend());
    };
  }
  vi.stubGlobal("AudioContext", Context);
}

/**
 * Gives undefined if the sound reaches its end, else the error, or true for an interruption.
 */
function playedFile(): Promise<unknown> {
  const player = createAudioPlayer(address);
  const end = new Promise((resolve) =>
    player.onStatus(({ didJustFinish, error, interrupted }) => {
      if (didJustFinish || error || interrupted) resolve(error ?? interrupted);
    }),
  );
  player.play();
  // Puts the element back into the pool for the next round.
  return end.finally(player.release);
}

async function playedStream(): Promise<unknown> {
  const end = new Promise((resolve) => {
    const stop = pcmStreamPlayer.onEvent((event) => {
      if (event.type !== "pcmFinished" && event.type !== "pcmError") return;
      stop();
      resolve("message" in event ? event.message : undefined);
    });
  });
  pcmStreamPlayer.play("/speech", {});
  return end;
}

test("after one press, one sound may follow another for as long as there is something to hear", async () => {
  refuseLateSounds();
  // By then the browser has started its sound.
  await navigator.mediaDevices.enumerateDevices();
  await userEvent.click(document.body);
  // Six rounds are more than the four elements a press makes ready: the fifth file can only sound
  // from one that was given back.
  for (let time = 0; time < 6; time++)
    expect([await playedFile(), await playedStream()]).toEqual([undefined, undefined]);
});

test("a player keeps nothing of its last sound, nor hears whoever had it", async () => {
  await userEvent.click(document.body);
  const muted = takePlayer();
  Object.assign(muted, { srcObject: new MediaStream(), muted: true, currentTime: 1 });
  giveBackPlayer(muted);
  const released = createAudioPlayer(address, { volume: 0.2 });
  released.setRate(2);
  // This seek still waits for loading when the player is released, so it must not reach the
  // element that went back.
  const late = released.seekTo(0.05);
  released.release();
  await late;
  released.setRate(2);
  // In a pool of four, both used elements have gone to the end of the queue, so taking four brings
  // them out again.
  const next = Array.from({ length: 4 }, takePlayer);
  expect(next).toContain(muted);
  for (const player of next) {
    expect(player).toMatchObject({ srcObject: null, muted: false, volume: 1, playbackRate: 1, paused: true });
    player.src = address;
    await vi.waitFor(() => expect(player.readyState).toBeGreaterThan(1));
    expect(player.currentTime).toBe(0);
  }
});

test("an output for streams rests once it has told that it runs, unless it is wanted again by then", async () => {
  await userEvent.click(document.body);
  const { resume } = AudioContext.prototype;
  let tell = () => {};
  const told = new Promise<void>((resolve) => {
    tell = resolve;
  });
  // The context really resumes, but the answer is held back until tell() is called.
  vi.spyOn(AudioContext.prototype, "resume").mockImplementation(async function (this: AudioContext) {
    await resume.call(this);
    await told;
  });
  const rest = vi.spyOn(AudioContext.prototype, "suspend");
  const heard = async () => {
    const output = await openSoundOutput();
    const before = output.context.currentTime;
    // A moving clock proves that the context runs, whatever resume() has answered.
    await vi.waitFor(() => expect(output.context.currentTime).toBeGreaterThan(before));
    return output;
  };
  const first = await heard();
  void first.close();
  const second = await heard();
  expect(second.context).toBe(first.context);
  tell();
  await told;
  expect(rest).not.toHaveBeenCalled();
  await second.close();
  expect(second.context.state).toBe("suspended");
});
