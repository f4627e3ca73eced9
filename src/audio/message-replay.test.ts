/*
 * Plays replies, single messages and voice samples on a simulated phone and compares what was
 * heard, written and requested. The path under test leads from a message to a stream, a kept file,
 * a recording or new speech, and on to the shared replay state, which must be idle again at the
 * end. Sounds are plain letters here, so a list of what was heard reads as text. Setting
 * `phone.held` keeps a sound from ending, which gives a test the time to stop it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ChatMessage } from "../chat/chat-message";
import { playVoicePreview, replayMessage } from "./message-replay";
import { pcmStreamPlayer, phone } from "./phone.fixture";
import { replayState, stopReplay } from "./replay-store";
import { expandSpeechMessages } from "./speech-messages";
import { playTextReply } from "./text-reply";

const recordings = vi.hoisted(() => new Map<string, { uri: string; durationMs: number }>());
// These modules all resolve to the same fixture, so players, files, streams and requests meet in
// one `phone`.
vi.mock("../platform/audio-player", () => import("./phone.fixture"));
vi.mock("../platform/audio-session", () => import("./phone.fixture"));
vi.mock("../platform/files", () => import("./phone.fixture"));
vi.mock("../platform/pcm-stream-player", () => import("./phone.fixture"));
vi.mock("../api/client", () => import("./phone.fixture"));
vi.mock("./local-voice-files", () => ({
  waitForLocalAudio: async (id: string) => recordings.get(id),
}));

/** What the backend speaks, by reply. */
let speech: Record<string, string[]>;

beforeEach(() => {
  vi.spyOn(console, "info").mockReturnValue();
  speech = { short: ["Hi there"], long: ["First.", "Second", "Third."] };
  phone.answer = (path, body) => {
    if (path !== "text-voice/speech") return undefined;
    // The sound is its own text in Base64. An unknown reply, or an index past its last piece, has
    // no text and fails.
    const sourceText = speech[String(body?.itemId)]?.[Number(body?.index)];
    if (!sourceText) throw new Error("no speech");
    return { audio: btoa(sourceText), sourceText };
  };
});
afterEach(() => {
  stopReplay();
  phone.reset();
  recordings.clear();
  pcmStreamPlayer.implementationVersion = 2;
});

const message = (fields: Partial<ChatMessage>): ChatMessage => {
  return { id: "m", role: "assistant", content: "Hi there", createdAt: "", ...fields };
};
const short = message({ id: "short", speechSessionId: "s" });
/**
 * The empty segment counts for nothing and the others are trimmed, which leaves three pieces with
 * the indexes 0 to 2, matching `speech.long`.
 */
const segments = [" First.", "Second ", "", "Third."];
const long = message({ id: "long", speechSessionId: "s", content: segments.join(""), speechSegments: segments });

/** The streams, and the letters in each file. */
const heard = () => phone.heard.map((sound) => sound.replace(/^RIFF.*data.{4}/s, ""));
const stream = (id: string, format = "pcm", index = 0) =>
  `text-voice/speech-stream?sessionId=s&itemId=${id}&format=${format}&index=${index}`;
/**
 * A reply is kept in the background, and `playTextReply` may be done before that, so tests wait
 * for the file to appear.
 */
const kept = (manifest: string) => vi.waitUntil(() => phone.files.has(`file:///documents/voice-replies/${manifest}`));

test("a reply is streamed, kept, and spoken from the device the next time", async () => {
  expect(await playTextReply(short)).toBe(true);
  await kept("pcm_v1__s__short.json");
  expect(await playTextReply(short)).toBe(true);
  expect(heard()).toEqual([stream("short"), "Hi there"]);

  expect(await playTextReply(long)).toBe(true);
  await kept("pcm_v1__s__long.json");
  await playTextReply(long);
  // The first time only the first piece is streamed and the rest comes from files; the second time
  // all three do. The slice leaves out the two sounds of the short reply.
  expect(heard().slice(2)).toEqual([stream("long"), "Second", "Third.", "First.", "Second", "Third."]);
});

test("a copy that comes late leaves the file alone that the learner hears by then", async () => {
  const copies: (() => void)[] = [];
  const { answer } = phone;
  // Every answer hangs until the test releases it, so the test decides when each copy arrives.
  phone.answer = async (path, body) => {
    await new Promise<void>((resolve) => copies.push(resolve));
    return answer(path, body);
  };
  const written: string[] = [];
  phone.onWrite = (address) => written.push(address);
  await playTextReply(short);
  await playTextReply(short);
  // This copy writes the sound and its manifest, two files. The one released later finds the reply
  // already kept and must add no third write.
  copies[0]?.();
  await kept("pcm_v1__s__short.json");
  await playTextReply(short);
  copies[1]?.();
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect([heard().at(-1), written.length]).toEqual(["Hi there", 2]);
});

test("a reply is kept once all its pieces are there, whenever each of them came", async () => {
  // Once the second piece is written the phone holds its sounds, so the reply is cut in the middle
  // of that piece, after the first has been kept.
  phone.onWrite = (address) => {
    if (address.endsWith("-1.wav")) phone.held = true;
  };
  const cut = playTextReply(long);
  await vi.waitUntil(() => heard().includes("Second"));
  await kept("pcm_v1__s__long-0.wav");
  stopReplay();
  await cut;
  Object.assign(phone, { held: false, onWrite() {} });
  // From now on the backend has a different text for the first piece. A file that says "First."
  // can therefore only be the one kept before the cut.
  speech.long = ["not to be had again", "Second", "Third."];
  await playTextReply(long);
  await playTextReply(long);
  expect(heard().slice(-3)).toEqual(["First.", "Second", "Third."]);
});

test("without a player for raw speech a reply comes as MP3", async () => {
  pcmStreamPlayer.implementationVersion = 1;
  await playTextReply(short);
  await kept("pcm_v1__s__short.json");
  expect([heard(), phone.files.get("file:///documents/voice-replies/pcm_v1__s__short-0.mp3")]).toEqual([
    [stream("short", "mp3")],
    "Hi there",
  ]);
});

test("a piece that speaks something else, or can't be had, is told and not kept", async () => {
  const reply = (id: string) => ({ ...long, id });
  // `ho` and `c` go wrong in their first piece, `a` in its second, and `b` has no second piece at
  // all. A first piece is streamed and heard regardless, so only its copy is dropped; a later
  // piece is played from its file, so the reply itself fails.
  speech = { ho: ["Ho there"], a: ["First.", "Sekond", "Third."], b: ["First."], c: ["Firzt.", "Second", "Third."] };
  await expect(playTextReply(reply("a"))).rejects.toThrow("The voice did not match this story segment.");
  await expect(playTextReply(reply("b"))).rejects.toThrow("This story segment could not be prepared.");
  expect([await playTextReply({ ...short, id: "ho" }), await playTextReply(reply("c"))]).toEqual([true, true]);
  // Gives copies still under way a turn, so that the check for missing manifests doesn't merely
  // come too early.
  await new Promise((resolve) => setTimeout(resolve));
  expect([...phone.files.keys()].filter((file) => file.endsWith(".json"))).toEqual([]);
});

test("a stream that was refused an old token gets one more try", async () => {
  const refuse = (times: number) => {
    const { play } = pcmStreamPlayer;
    vi.spyOn(pcmStreamPlayer, "play").mockImplementation(async (uri) => {
      if (times-- <= 0) return play(uri);
      // Puts the error off by a turn, so that it comes after the caller has its promise back, as
      // an event would.
      await undefined;
      pcmStreamPlayer.emit({ type: "pcmError", message: "Speech request failed (401)" });
    });
  };
  refuse(1);
  expect(await playTextReply(short)).toBe(true);
  expect(phone.requests.map(({ path }) => path)).toContain("me");
  // Two refusals in a row use up the one extra try, so the error reaches the caller.
  refuse(2);
  await expect(playTextReply(long)).rejects.toThrow("Speech request failed (401)");
  vi.restoreAllMocks();
});

test("a reply that is cut short ends quietly; one of a single piece is kept all the same", async () => {
  phone.held = true;
  for (const reply of [long, short]) {
    const playing = playTextReply(reply);
    await vi.waitUntil(() => phone.heard.includes(stream(reply.id)));
    stopReplay();
    expect(await playing).toBe(false);
  }
  // The copy of a single piece still arrives after the stop, whereas nothing of the long reply is
  // written, not even its first piece.
  await kept("pcm_v1__s__short.json");
  expect([...phone.files.keys()].filter((file) => file.includes("long"))).toEqual([]);
});

test("only a reply that was heard to its end counts as played", async () => {
  const played = () => phone.requests.filter(({ path }) => path === "text-voice/played").map(({ body }) => body);
  phone.held = true;
  const cut = replayMessage(short);
  await vi.waitUntil(() => phone.heard.length > 0);
  // Replaying the message that is already being heard stops it, which lets `cut` end as well.
  // Nothing is reported as played.
  await replayMessage(short);
  await cut;
  expect([replayState().status, played()]).toEqual(["idle", []]);

  phone.held = false;
  // Each piece becomes a message of its own, with an id such as `long__speech_1`. Its stream asks
  // for index 1, while the report afterwards names the whole reply, `long`.
  const [, second] = expandSpeechMessages([long]);
  expect(second).toMatchObject({ id: "long__speech_1", content: "Second", mustFinishPlayback: true });
  await replayMessage(second!);
  expect(heard().at(-1)).toBe(stream("long", "pcm", 1));
  expect(played()).toEqual([{ sessionId: "s", itemId: "long", heard: true }]);
});

// The rows show the order of choice. A recording named in the message comes before the backend's,
// and a missing file falls through to the next source. A recording that was cut short is passed
// over for new speech, although its file exists.
test.each<[string, Partial<ChatMessage>, string]>([
  ["its own recording", { audioUri: "file:///take.wav", audio: { id: "a/1", durationMs: 9 } }, "take"],
  ["the backend's recording", { audioUri: "file:///lost.wav", audio: { id: "a_1", durationMs: 9 } }, "voice/audio/a_1"],
  ["the recording on this device", { id: "recorded" }, "recording"],
  ["new speech", { serverStored: true }, "Hi there"],
  ["new speech, where its recording was cut short", { audioUri: "file:///take.wav", interrupted: true }, "Hi there"],
])("a message is heard from %s", async (_source, fields, sound) => {
  phone.files.set("file:///take.wav", "take").set("file:///recording.wav", "recording");
  recordings.set("recorded", { uri: "file:///recording.wav", durationMs: 1200 });
  const replayed = message(fields);
  await replayMessage(replayed);
  expect(heard()).toEqual([sound]);
  // A recording found by id is also written into the message, so its address and length are there
  // afterwards.
  if (sound === "recording") expect(replayed).toMatchObject({ audioUri: "file:///recording.wav", durationMs: 1200 });
});

test("a message without any sound says so, and an odd id reaches neither a path nor a file", async () => {
  await expect(replayMessage(message({}))).rejects.toThrow("wasn't saved. Please continue the conversation.");
  const own = message({ role: "user", serverStored: true });
  await expect(replayMessage(own)).rejects.toThrow("wasn't saved. Expand to see the transcript.");
  // The id is percent-encoded for the request, so `../me?` stays one segment of the path. As a
  // file name it is refused, since `/` and `?` are not among the characters allowed there.
  const odd = message({ audio: { id: "../me?", durationMs: 9 } });
  await expect(replayMessage(odd)).rejects.toThrow("Invalid audio format");
  expect(phone.requests.at(-1)?.path).toBe("voice/audio/..%2Fme%3F");
  expect(replayState().status).toBe("idle");
});

test("a voice's sample stops at its second tap, and gives way to another's", async () => {
  phone.held = true;
  const ends = [playVoicePreview("nova")];
  await vi.waitUntil(() => phone.players.length === 1);
  ends.push(playVoicePreview("echo"));
  await vi.waitUntil(() => phone.players.length === 2);
  expect([phone.players[0]?.asked.at(-1), replayState().id]).toEqual(["release", "voice-preview-echo"]);
  // The second tap on the same voice ends its sample and creates no player, so the count stays at
  // two.
  ends.push(playVoicePreview("echo"));
  await Promise.all(ends);
  expect([phone.players.length, replayState().status]).toEqual([2, "idle"]);
});
