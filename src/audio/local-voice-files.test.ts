/*
 * Checks how recordings are saved, found, renamed, limited and removed, with a map from address to
 * bytes in place of the device's files. The index lives in the key-value store of the test device,
 * so both it and the map are emptied after each test. Fake timers set the ages of recordings and
 * let the wait for one pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { keyValueStore } from "../../backend/test-device";
import { forgetAccount } from "../api/account-cleanup";
import {
  rekeyLocalAudio,
  removeLocalAudio,
  restoreLocalAudio,
  saveLocalAudio,
  waitForLocalAudio,
} from "./local-voice-files";

/**
 * Vitest lifts `vi.mock` above the imports, so the map that its factory uses has to be lifted as
 * well.
 */
const device = vi.hoisted(() => ({ files: new Map<string, Uint8Array>() }));
vi.mock("../platform/files", () => ({
  documentFolder: () => "documents/",
  files: {
    makeFolder: async () => {},
    list: async (folder: string) =>
      [...device.files.keys()].filter((uri) => uri.startsWith(folder)).map((uri) => uri.slice(folder.length)),
    writeBytes: async (uri: string, bytes: Uint8Array) => void device.files.set(uri, bytes),
    info: async (uri: string) => ({ exists: device.files.has(uri) }),
    remove: async (uri: string) => void device.files.delete(uri),
  },
}));

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  device.files.clear();
  keyValueStore.entries.clear();
});

/**
 * One second of sound: 48,000 samples of two bytes each.
 */
const second = new Uint8Array(96_000).fill(7);
const day = 86_400_000;
const names = () => [...device.files.keys()];

test("a take becomes a playable file under a safe name, and one that was never named goes", async () => {
  // No index entry names this file, so the sweep removes it. The sweep runs once for the whole
  // module, with the first save, so this check belongs in the first test that saves.
  device.files.set("documents/voice/cut-off.wav", second);
  const file = await saveLocalAudio("ann", "fc_a/b:c__a_1", second);
  expect(file).toMatchObject({
    uri: "documents/voice/fc_a_b_c__a_1.wav",
    durationMs: 1000,
    bytes: 96_044,
    owner: "ann",
  });
  const wav = device.files.get(file?.uri ?? "") ?? new Uint8Array();
  const header = new DataView(wav.buffer);
  expect(new TextDecoder().decode(wav.slice(0, 16))).toMatch(/^RIFF.{4}WAVEfmt $/s);
  // In order: the file's length without its first eight bytes (96,044 - 8), the sample rate, the
  // bytes per second (48,000 × 2) and the length of the sound.
  expect([4, 24, 28, 40].map((offset) => header.getUint32(offset, true))).toEqual([96_036, 48_000, 96_000, 96_000]);
  expect(wav.slice(44)).toEqual(second);
  expect(await saveLocalAudio("ann", "odd", new Uint8Array(3))).toBeUndefined();
  expect(names()).toHaveLength(1);
});

test("recordings stay three days and within 250 MiB, newest first", async () => {
  // The header takes 44 bytes, so each file comes to a whole number of mebibytes.
  const mebibytes = (count: number) => new Uint8Array(count * 2 ** 20 - 44);
  for (const [id, size] of [
    ["old", 1],
    ["small", 40],
    ["large", 100],
    ["newest", 200],
  ] as const) {
    await saveLocalAudio("ann", id, mebibytes(size));
    // The clock moves between saves, so `old` is past three days by the time `large` is saved.
    // Saving `newest` then drops `large`, as 200 + 100 is over 250, but keeps the older `small`,
    // as 200 + 40 still fits.
    vi.setSystemTime(Date.now() + (id === "old" ? 3 * day : 1000));
  }
  // Another account saves here, and the same limits apply to all recordings together: 1 + 200 + 40
  // is 241, so nothing more has to go.
  await saveLocalAudio("ben", "next", mebibytes(1));
  expect(names()).toEqual(["small", "newest", "next"].map((id) => `documents/voice/${id}.wav`));
});

test("a learner finds, renames and removes only recordings of their own", async () => {
  // Neither this save nor the renaming below is awaited. Changes run one after another in the
  // order of their calls, so each finds the one before it done.
  void saveLocalAudio("ann", "take", second);
  expect(await rekeyLocalAudio("ben", "take", "stolen")).toBeUndefined();
  void rekeyLocalAudio("ann", "take", "item");
  expect(await waitForLocalAudio("item")).toMatchObject({ durationMs: 1000 });
  await saveLocalAudio("ben", "reply", second);
  // Made anew for each search, because restoring writes the address into the messages themselves.
  const messages = () => [{ id: "item" }, { id: "reply" }, { id: "take" }];
  const found = async (owner: string) =>
    (await restoreLocalAudio(owner, messages())).filter((message) => "audioUri" in message).map(({ id }) => id);
  expect([await found("ann"), await found("ben")]).toEqual([["item"], ["reply"]]);
  await removeLocalAudio("ben", "item");
  // The index still names this recording, but its file is gone, so the message gets none and the
  // entry is dropped.
  device.files.delete("documents/voice/reply.wav");
  expect([await found("ann"), await found("ben")]).toEqual([["item"], []]);
  await saveLocalAudio("ben", "reply", second);
  await forgetAccount("ann");
  expect([await found("ann"), await found("ben"), names()]).toEqual([[], ["reply"], ["documents/voice/reply.wav"]]);
});

test("waiting for a recording that never comes ends", async () => {
  const waiting = waitForLocalAudio("nothing");
  // The wait gives up after 2500 ms by default, in steps of 50; this goes just past it.
  await vi.advanceTimersByTimeAsync(2600);
  expect(await waiting).toBeUndefined();
});
