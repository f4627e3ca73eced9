/*
 * Holds in-memory fakes of the audio players, audio session, files and backend, which all read and
 * change one shared `phone` object. By default `api` answers with the Base64 of a text,
 * `writeBase64` decodes it into `phone.files`, and `play` puts the stored letters into
 * `phone.heard`, so a test can follow a text from request to sound. Tests steer the fakes through
 * fields such as `held`, `answer` and `onWrite`.
 */
import { ListenerSet } from "../common/listener-set";
import type { JsonRecord } from "../common/read-json";
import type { AudioPlayerOptions, AudioPlayerStatus, AudioSource } from "../platform/audio-player-type";
import type { AudioMode } from "../platform/audio-session-type";
import type { PcmEvent } from "../platform/pcm-stream-player";

// A phone without a loudspeaker, and a backend whose speech for a text is the letters of the text.

type FakePlayer = ReturnType<typeof createAudioPlayer>;

/**
 * Each call builds new arrays, maps and sets, so nothing that one test collected reaches the next.
 */
const untouched = () => ({
  /** What was played, as its letters. */
  heard: [] as string[],
  /** Sounds don't come to their end by themselves. */
  held: false,
  players: [] as FakePlayer[],
  streamStops: 0,
  session: [] as (AudioMode | string)[],
  files: new Map<string, string>(),
  folders: new Set(["file:///cache/", "file:///documents/"]),
  /** Those of them that were written long ago. */
  oldFiles: new Set<string>(),
  /** Runs while a file is being written. */
  onWrite: (_address: string) => {},
  requests: [] as { path: string; body?: JsonRecord; signal?: AbortSignal }[],
  answer: (_path: string, _body?: JsonRecord): JsonRecord | undefined | Promise<JsonRecord | undefined> => undefined,
});

/**
 * `reset` fills the same object again, because importers hold a reference to it. The fakes look up
 * its fields at each call and so find the new collections.
 */
export const phone = { ...untouched(), reset: () => void Object.assign(phone, untouched()) };

const silent = { loaded: true, playing: false, buffering: false, currentTime: 0, duration: 1, didJustFinish: false };

export function createAudioPlayer(source: AudioSource, options: AudioPlayerOptions = {}) {
  const listeners = new ListenerSet<[AudioPlayerStatus]>();
  let latest: AudioPlayerStatus = silent;
  const player = {
    source,
    options,
    asked: [] as string[],
    // Each report starts from `silent`, not from the report before: after `{ playing: true,
    // currentTime: 1 }`, a bare `{ currentTime: 1 }` means that the player no longer plays.
    report(status: Partial<AudioPlayerStatus>) {
      latest = { ...silent, ...status };
      listeners.emit(latest);
    },
    status: () => latest,
    seekTo: async (seconds: number) => void player.asked.push(`seek ${seconds}`),
    setRate: (rate: number) => void player.asked.push(`rate ${rate}`),
    onStatus: listeners.add,
    pause: () => player.asked.push("pause"),
    release: () => player.asked.push("release"),
    async play() {
      const uri = typeof source === "object" ? source.uri : String(source);
      player.asked.push("play");
      // An address without a stored file is heard as the address itself.
      phone.heard.push(phone.files.get(uri) ?? uri);
      if (phone.held) return;
      // Lets the caller go on before the reports come, as they would from a real player.
      await undefined;
      player.report({ playing: true, currentTime: 1 });
      player.report({ didJustFinish: true });
    },
  };
  phone.players.push(player);
  return player;
}

const pcmEvents = new ListenerSet<[PcmEvent]>();

export const pcmStreamPlayer = {
  implementationVersion: 2 as number | undefined,
  onEvent: pcmEvents.add,
  // Only counts: no event follows, so a stream's end has to be emitted by the test.
  stop: () => void phone.streamStops++,
  emit: pcmEvents.emit.bind(pcmEvents),
  async play(uri: string) {
    phone.heard.push(uri);
    if (phone.held) return;
    await undefined;
    for (const type of ["pcmStarted", "pcmProgressStarted", "pcmPlaybackEnded", "pcmFinished"] as const)
      pcmEvents.emit({ type });
  },
};

/**
 * Modes and the words "on" and "off" share one list, which keeps their order visible.
 */
export const setAudioMode = async (mode: AudioMode) => void phone.session.push(mode);
export const activateAudio = async () => void phone.session.push("on");
export const deactivateAudio = async () => void phone.session.push("off");

export const documentFolder = () => "file:///documents/";
export const cacheFolder = () => "file:///cache/";
export const files = {
  makeFolder: async (address: string) => void phone.folders.add(address),
  list: async (folder: string) =>
    [...phone.files.keys()].filter((file) => file.startsWith(folder)).map((file) => file.slice(folder.length)),
  // `size` counts characters, and an old file dates from 1970, beyond an age limit of days.
  info: async (address: string) => ({
    exists: phone.files.has(address),
    size: phone.files.get(address)?.length ?? 0,
    modifiedAt: phone.oldFiles.has(address) ? 0 : Date.now(),
  }),
  async readText(address: string) {
    const content = phone.files.get(address);
    if (content === undefined) throw new Error("no such file");
    return content;
  },
  async writeText(address: string, content: string) {
    // Cutting the name off leaves the folder with its slash, which must have been made before.
    if (!phone.folders.has(address.replace(/[^/]*$/, ""))) throw new Error("no such folder");
    // Runs before the content is stored, so a test can abort in the middle of a write.
    phone.onWrite(address);
    phone.files.set(address, content);
  },
  writeBytes: (address: string, bytes: Uint8Array) => files.writeText(address, new TextDecoder().decode(bytes)),
  writeBase64: (address: string, base64: string) => files.writeText(address, atob(base64)),
  async remove(address: string) {
    // An address that ends in a slash takes everything below it along; a missing one is no error.
    const within = (file: string) => address.endsWith("/") && file.startsWith(address);
    for (const file of phone.files.keys()) if (file === address || within(file)) phone.files.delete(file);
    phone.folders.delete(address);
  },
};

export async function api(path: string, body?: JsonRecord, _method?: string, signal?: AbortSignal) {
  // A request whose signal has already aborted throws here and isn't listed in `requests`.
  signal?.throwIfAborted();
  phone.requests.push({ path, body, signal });
  // Without an answer from the test, `{ text: "Hi" }` gives the audio "SGk=", which decodes to
  // "Hi" again.
  return (await phone.answer(path, body)) ?? { audio: btoa(String(body?.text ?? path)) };
}

export const authenticatedAudioSource = (path: string, params: Record<string, string>) => ({
  uri: `${path}?${new URLSearchParams(params)}`,
  headers: {},
});
