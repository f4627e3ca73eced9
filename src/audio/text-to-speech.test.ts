/*
 * Follows read-aloud texts from request to player on a pretend phone. Player, audio session, files
 * and client are mocked by the same fixture module, so one phone object holds the requests, the
 * files and what was heard, and tests steer it through fields such as answer, held and onWrite.
 * After each test playback is stopped first, and then the phone is reset.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { forgetAccount } from "../api/account-cleanup";
import { phone } from "./phone.fixture";
import { replayState, stopReplay } from "./replay-store";
import { replyTextKey } from "./reply-cache";
import { speakLocalText } from "./text-to-speech";

vi.mock("../platform/audio-player", () => import("./phone.fixture"));
vi.mock("../platform/audio-session", () => import("./phone.fixture"));
vi.mock("../platform/files", () => import("./phone.fixture"));
vi.mock("../api/client", () => import("./phone.fixture"));

beforeEach(() => void vi.spyOn(console, "info").mockReturnValue());
afterEach(() => {
  stopReplay();
  phone.reset();
});

const asked = () => phone.requests.map(({ body }) => body?.text);
const manifest = "file:///documents/voice-replies/review.json";

test("a text is spoken piece by piece, and from the device the next time", async () => {
  const old = "file:///documents/voice-replies/old-0.mp3";
  phone.files.set(old, "Old.");
  phone.oldFiles.add(old);
  const pieces = ["One. ", "Two. Three."];
  await speakLocalText("review", pieces.join(""));
  expect([phone.heard, asked()]).toEqual([pieces, pieces]);
  expect(phone.files.get(manifest)).toBe(`{"count":2,"textKey":"${replyTextKey("One. Two. Three.")}","format":"mp3"}`);
  await speakLocalText("review", "One. Two. Three.");
  expect([phone.heard, asked()]).toEqual([[...pieces, ...pieces], pieces]);
  // Manifests on the device hold this key, so computing it differently would leave them unmatched.
  expect(replyTextKey("abc")).toBe("3-1a47e90b");
  expect(phone.files.has(old)).toBe(false);

  await forgetAccount("ann@example.com");
  // An empty text has no pieces and asks for nothing; the two further requests come from the full
  // text after it.
  await speakLocalText("review", "");
  await speakLocalText("review", "One. Two. Three.");
  expect(asked()).toHaveLength(4);
});

test("speech of one text is never heard in another", async () => {
  await speakLocalText("review", "Old one. Old two.");
  phone.held = true;
  const second = speakLocalText("review", "New one. New two.");
  // Piece 0 of the new text is kept under the same id by now, piece 1 is not; the old text must
  // not be spoken from such a mix.
  await vi.waitUntil(() => phone.heard.includes("New one. "));
  stopReplay();
  await second;
  Object.assign(phone, { heard: [], held: false });
  await speakLocalText("review", "Old one. Old two.");
  expect(phone.heard).toEqual(["Old one. ", "Old two."]);
});

test("a stop ends the request, and what is written at that moment goes again", async () => {
  phone.answer = () => new Promise(() => {});
  void speakLocalText("a", "One. Two.");
  await vi.waitUntil(() => phone.requests.length === 1);
  stopReplay();
  expect(phone.requests[0]?.signal?.aborted).toBe(true);

  phone.answer = () => undefined;
  // The stop now falls in the middle of keeping piece 0. The call still resolves, because
  // playSpeechChunks drops errors once nobody listens.
  phone.onWrite = stopReplay;
  await speakLocalText("b", "One. Two.");
  expect([phone.heard, [...phone.files.keys()], replayState().status]).toEqual([[], [], "idle"]);
});

test("a piece that failed ahead of its time is asked for once more; then the failure is heard of", async () => {
  let failures = 1;
  phone.answer = (_path, body) => {
    // With failures at 1, the fetch ahead throws and the second try gets through; at 2, both
    // throw.
    if (body?.text === "Two." && failures-- > 0) throw new Error("Can't connect.");
    return undefined;
  };
  await speakLocalText("a", "One. Two.");
  expect([phone.heard, asked()]).toEqual([
    ["One. ", "Two."],
    ["One. ", "Two.", "Two."],
  ]);
  failures = 2;
  await expect(speakLocalText("b", "One. Two.")).rejects.toThrow("Can't connect.");
  // The first piece was kept and heard, yet no manifest may be left, or half a text would pass for
  // a whole one.
  expect([replayState().status, [...phone.files.keys()].filter((file) => file.endsWith("b.json"))]).toEqual([
    "idle",
    [],
  ]);
});

test("a format from outside can't name another place", async () => {
  phone.answer = () => ({ audio: btoa("x"), format: "/../../evil" });
  await expect(speakLocalText("a", "One.")).rejects.toThrow("Invalid audio format");
  // Count and key fit the text, so the format alone must rule this manifest out; otherwise the
  // file planted next would be played.
  phone.files.set(manifest, JSON.stringify({ count: 1, textKey: replyTextKey("One."), format: "mp3/../../evil" }));
  phone.files.set("file:///documents/voice-replies/review-0.mp3/../../evil", "evil");
  phone.answer = () => undefined;
  await speakLocalText("review", "One.");
  expect(phone.heard).toEqual(["One."]);
});
