/*
 * Checks the rules behind the settings without drawing a screen: the playback rate, how a message
 * with voice is shown, reading a cached language profile, and passing on a change made by voice.
 * The first three are tables of input and expected result; the last follows one receipt from its
 * making to its reading.
 */
import { expect, test, vi } from "vitest";
import { parseCachedLanguageProfile } from "./language-profile";
import { defaultPreferences, messageCaptionPresentation, playbackSpeed } from "./preferences";
import { ownedSpokenDisplay, spokenDisplayReceipt } from "./spoken-display";

vi.mock("../platform/key-value-store", () => ({}));
vi.mock("../platform/device-events", () => ({}));

// Finite numbers are held between 0.4 and 1.5 and then rounded, so 2 gives 1.5 and 0.555 gives
// 0.56. Infinity isn't cut to 1.5 but counts as no rate and gives 0.6. The automatic rate matters
// only for `auto`: `fast` ignores the 0.9 and gives 0.6 too.
test.for<[setting: unknown, auto: number | undefined, rate: number]>([
  [2, undefined, 1.5],
  [0.1, undefined, 0.4],
  [0.555, undefined, 0.56],
  [1, undefined, 1],
  ["auto", undefined, 0.6],
  ["auto", 0.9, 0.9],
  ["auto", 3, 1.5],
  ["gentle", undefined, 0.8],
  ["fast", 0.9, 0.6],
  [undefined, undefined, 0.6],
  [Number.POSITIVE_INFINITY, undefined, 0.6],
])("speed %j with the automatic rate %j plays at %j", ([setting, auto, rate]) => {
  expect(playbackSpeed(setting, auto)).toBe(rate);
});

const reply = { role: "assistant", content: "Hello there", audio: { id: "a1", durationMs: 900 } } as const;

// `shown` joins the flags that are true. Text is switched off in all rows, so `text` appears only
// where the message can't be folded, as with the learner's own recording.
test.for<[name: string, message: typeof reply | object, voiceOn: boolean, shown: string]>([
  ["a spoken reply", reply, true, "voice folded"],
  ["a reply that is said anew", { ...reply, audio: undefined, speechSessionId: "s" }, true, "voice folded"],
  ["a reply while voice is off", reply, false, "text"],
  ["a recording without length", { ...reply, audio: { id: "a1", durationMs: 0 } }, true, "text"],
  ["a reply without words", { ...reply, content: " " }, true, "text"],
  ["the learner's own recording", { role: "user", content: "Hi", audioUri: "file:///hi.wav" }, true, "voice text"],
])("%s", ([, message, voiceOn, shown]) => {
  const { voiceMessage, canCollapse, textVisible } = messageCaptionPresentation(
    message as typeof reply,
    voiceOn,
    false,
  );
  expect([voiceMessage && "voice", canCollapse && "folded", textVisible && "text"].filter(Boolean).join(" ")).toBe(
    shown,
  );
});

// `null` means that the cache holds a profile that is empty; `undefined` means that it holds
// nothing usable, be it missing, broken or with a language that isn't accepted.
test.for<[stored: string | null, profile: unknown]>([
  ['{"profile":{"nativeLanguage":"ja","targetLanguage":"en"}}', { nativeLanguage: "ja", targetLanguage: "en" }],
  ['{"profile":null}', null],
  ['{"profile":{"nativeLanguage":"ja","targetLanguage":"fr"}}', undefined],
  ['{"profile":{"nativeLanguage":"nb","targetLanguage":"en"}}', undefined],
  ["{}", undefined],
  ["{", undefined],
  [null, undefined],
])("the cached profile %s", ([stored, profile]) => {
  expect(parseCachedLanguageProfile(stored)).toEqual(profile);
});

test("a spoken change is passed on as the backend saved it, to its own account only", () => {
  // The command asks for captions and 8 seconds, but the answer holds no captions and 10 seconds.
  // The receipt must follow the answer.
  const command = { scope: "persistent", changes: { captions: true, storyPauseSeconds: 8 } };
  const answer = { ok: true, persisted: true, preferences: { ...defaultPreferences, storyPauseSeconds: 10 } };
  const receipt = spokenDisplayReceipt("mei@example.com", command, answer);
  expect(receipt).toEqual({ accountId: "mei@example.com", captions: false, storyPauseSeconds: 10 });
  expect(ownedSpokenDisplay(receipt, "mei@example.com")).toBe(receipt);
  expect(ownedSpokenDisplay(receipt, "lan@example.com")).toBeUndefined();
  // 31 is one above the longest pause, and one bad field voids the whole receipt.
  expect(ownedSpokenDisplay({ ...receipt, storyPauseSeconds: 31 }, "mei@example.com")).toBeUndefined();
  expect(spokenDisplayReceipt("", command, answer)).toBeUndefined();
  expect(spokenDisplayReceipt("mei@example.com", { ...command, scope: "session" }, answer)).toBeUndefined();
  expect(spokenDisplayReceipt("mei@example.com", command, { ...answer, persisted: false })).toBeUndefined();
  // Without a requested change there is no receipt, although the answer holds both values.
  expect(spokenDisplayReceipt("mei@example.com", { scope: "persistent", changes: {} }, answer)).toBeUndefined();
});
