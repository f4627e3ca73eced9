import { expect, test, vi } from "vitest";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import { SPEECH_RATE } from "../hearing/ears";
import { earsFor } from "../hearing/named-words.fixture";
import type { Mind } from "../mind/mind";
import { modelMind } from "../mind/model-mind";
import { modelServer } from "../mind/model-server.fixture";
import { scriptedMind } from "../mind/scripted-mind";
import { BetterMouth } from "../mouth/better-mouth";
import type { Mouth } from "../mouth/mouth";
import { samplesIn } from "../mouth/sound-file";
import { SpeechServer } from "../mouth/speech-server";
import { speechServer } from "../mouth/speech-server.fixture";
import { ModelConnection } from "./model-connection";
import { ModelLine } from "./model-line";
import { RTCAudioSource, RTCPeerConnection } from "./node-webrtc";
import { lineHost } from "./remote-line";
import { playedTalk } from "./script";

vi.setConfig({ testTimeout: 20_000 });

const session = { instructions: "Be kind.", tools: [], audio: { output: { speed: 1 } } };

/** A caller, who has a microphone if they are given one. */
async function call(coach = "Hello there, my friend.", { microphone, ...talk }: Caller = {}) {
  const peer = new RTCPeerConnection();
  if (microphone) peer.addTrack(microphone);
  else peer.addTransceiver("audio");
  const channel = peer.createDataChannel("oai-events");
  const heard: RealtimeEvent[] = [];
  channel.onmessage = ({ data }) => heard.push(JSON.parse(data));
  await peer.setLocalDescription(await peer.createOffer());
  await vi.waitFor(() => expect(peer.iceGatheringState).toBe("complete"));
  const model = new ModelConnection({ script: playedTalk([], () => coach).script, session, mind: deafMind, ...talk });
  const sdp = await model.answer(peer.localDescription?.sdp ?? "");
  await peer.setRemoteDescription({ type: "answer", sdp });
  await vi.waitFor(() => expect(heard).toMatchObject([{ type: "session.created", session }]));
  heard.length = 0;
  return {
    peer,
    channel,
    model,
    heard,
    send: (event: RealtimeEvent) => channel.send(JSON.stringify(event)),
    /** Without the parts of a response. */
    types: () => {
      const told = heard.filter(({ type }) => !/item\.|_item|_part|audio\.done|rate_limits/.test(type));
      return [...new Set(told.map(({ type }) => type.replace(/^.*_transcript/, "transcript")))];
    },
  };
}

const deafMind = { ...scriptedMind, ears: earsFor() };

type Caller = { microphone?: MediaStreamTrack; mind?: Mind; mouth?: Mouth; accent?: string };

const greet = { type: "response.create", response: { output_modalities: ["audio"], metadata: { greeting: "1" } } };

test("several learners are answered at once, each in time with the sound", async () => {
  const calls = await Promise.all([call(), call(), call()]);
  for (const { send } of calls) send(greet);
  for (const { heard, types } of calls) {
    await vi.waitFor(() => expect(types()).toContain("output_audio_buffer.stopped"));
    expect(types()).toEqual([
      "response.created",
      "output_audio_buffer.started",
      "transcript.delta",
      "transcript.done",
      "response.done",
      "output_audio_buffer.stopped",
    ]);
    expect(heard.find(({ type }) => type === "response.done")?.response?.metadata).toEqual({ greeting: "1" });
  }
  for (const { peer, model } of calls) {
    peer.close();
    await model.ended;
  }
});

test("a reply can be cut off, and the next one is whole", async () => {
  const { send, heard, types, peer } = await call(
    "This is a rather long sentence that nobody wants to hear to its end.",
  );
  send(greet);
  await vi.waitFor(() => expect(types()).toContain("transcript.delta"));
  send({ type: "response.cancel" });
  send({ type: "output_audio_buffer.clear" });
  await vi.waitFor(() => expect(types()).toContain("output_audio_buffer.cleared"));
  expect(heard.at(-2)).toMatchObject({ type: "response.done", response: { status: "cancelled" } });
  heard.length = 0;
  send(greet);
  await vi.waitFor(() => expect(types()).toContain("response.done"));
  expect(heard.at(-1)?.response?.status).toBe("completed");
  peer.close();
});

test("a server makes each sentence while the one before is heard, and nothing for whoever has cut it off", async () => {
  const speaker = await speechServer();
  const mouth = new BetterMouth(new SpeechServer({ url: speaker.url, model: "tts-1" }), () => {});
  const { send, types, peer } = await call("This takes a little while to say. And this is never made.", { mouth });
  const { answers } = speaker;
  speaker.answers = (asked) => (speaker.asked.length === 1 ? answers(asked) : neverEnding());
  send(greet);
  await vi.waitFor(() => expect(speaker.asked).toHaveLength(2));
  expect(types()).not.toContain("output_audio_buffer.stopped");
  send({ type: "response.cancel" });
  await vi.waitFor(() => expect([speaker.gone, types().at(-1)]).toEqual([1, "output_audio_buffer.cleared"]));
  peer.close();
  await speaker.close();
});

async function* neverEnding(): AsyncGenerator<Uint8Array, void> {
  yield new Uint8Array(4800);
  await new Promise(() => {});
}

/** A microphone that hums for as long as it is told to. */
function hummingMicrophone() {
  const source = new RTCAudioSource();
  const begun = performance.now();
  let humming = 0;
  let frames = 0;
  let place = 0;
  const clock = setInterval(() => {
    const due = (performance.now() - begun) / 10;
    // Silence that a busy machine has missed would only hold up the next hum.
    if (humming <= 0) frames = Math.max(frames, due - 1);
    for (; frames < due; frames++) {
      const loud = humming-- > 0 ? 8000 : 0;
      const samples = new Int16Array(480).map(() => loud * Math.sin(place++ / 20));
      source.onData({ samples, sampleRate: 48_000 });
    }
  }, 10);
  return {
    track: source.createTrack(),
    hum(milliseconds: number) {
      humming = milliseconds / 10;
      return vi.waitFor(() => expect(humming).toBeLessThan(-30));
    },
    stop: () => clearInterval(clock),
  };
}

/** For how long a recording is loud, in milliseconds. */
function humIn(wav: Uint8Array): number {
  const samples = samplesIn(wav);
  const loud = [...samples.keys()].filter((place) => Math.abs(samples[place] ?? 0) > 1000);
  return (((loud.at(-1) ?? 0) - (loud[0] ?? 0)) / SPEECH_RATE) * 1000;
}

test("each take is heard whole and with its accent, and a press ends what the model thinks, but not what is being written down", async () => {
  const server = await modelServer();
  const { url } = server;
  const mind = modelMind({ thinker: { url, model: "thinker" }, ears: { url, model: "gpt-transcribe" } }, () => {});
  server.heard = ({ languages }) => `Hello in ${languages}.`;
  const microphone = hummingMicrophone();
  const caller = { microphone: microphone.track, mind, accent: "ko" };
  const { peer, model, send, heard, types } = await call("", caller);
  const press = ["response.cancel", "output_audio_buffer.clear", "input_audio_buffer.clear"];
  await microphone.hum(200);

  for (const length of [600, 300]) {
    heard.length = 0;
    for (const type of press) send({ type });
    await microphone.hum(length);
    send({ type: "input_audio_buffer.commit" });
    await vi.waitFor(() => expect(heard.some(({ transcript }) => transcript === "Hello in en,ko.")).toBe(true));
    expect(Math.abs(humIn(server.sounds.at(-1) ?? new Uint8Array()) - length)).toBeLessThan(length / 4);
  }

  server.answers = () => new Promise(() => {});
  send({ type: "response.create", response: {} });
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  for (const type of press) send({ type });
  await vi.waitFor(() => expect([server.gone, types().at(-1)]).toEqual([1, "output_audio_buffer.cleared"]));

  let write = (_words: string) => {};
  server.heard = new Promise((resolve) => {
    write = resolve;
  });
  await microphone.hum(300);
  send({ type: "input_audio_buffer.commit" });
  await vi.waitFor(() => expect(server.sounds).toHaveLength(3));
  heard.length = 0;
  for (const type of press) send({ type });
  // There is nothing to cancel, which tells that the press has arrived.
  await vi.waitFor(() => expect(types()).toEqual(["error"]));
  write("Late words.");
  await vi.waitFor(() => expect(heard.at(-1)?.transcript).toBe("Late words."));

  send({ type: "response.create", response: {} });
  await vi.waitFor(() => expect(server.asked).toHaveLength(2));
  peer.close();
  await model.ended;
  await vi.waitFor(() => expect(server.gone).toBe(2));
  microphone.stop();
  await server.close();
});

test("a connection misbehaves when it is told to", async () => {
  const { model, send, heard, types, channel, peer } = await call();
  model.misbehave("no_answer");
  send(greet);
  send({ type: "session.update", session: { audio: { output: { speed: 1.5 } } } });
  await vi.waitFor(() => expect(types()).toEqual(["error"]));
  heard.length = 0;
  send({ type: "response.cancel" });
  send({ type: "session.update", session: { audio: { output: { speed: 1.5 } } } });
  await vi.waitFor(() => expect(types()).toEqual(["session.updated"]));
  model.misbehave("failed_reply");
  send(greet);
  await vi.waitFor(() => expect(types()).toContain("output_audio_buffer.stopped"));
  expect(heard.flatMap(({ response }) => response?.status ?? [])).toEqual(["in_progress", "failed"]);
  model.misbehave("dropped");
  await model.ended;
  await vi.waitFor(() => expect(channel.readyState).toBe("closed"));
  peer.close();
});

test("events that are no proper ones are answered as faults, and so is a take for which there is no script", async () => {
  const mind = { ...scriptedMind, ears: earsFor("I have no turn.") };
  const { channel, send, heard, types, peer } = await call(undefined, { mind });
  const nested = "[".repeat(30_000) + "]".repeat(30_000);
  channel.send('{"type":"response.create","response":null}');
  channel.send('{"type":"session.update","session":{"tools":5}}');
  channel.send(`{"type":"conversation.item.create","item":{"content":${nested}}}`);
  await vi.waitFor(() => expect(heard.map(({ error }) => error?.type)).toEqual(Array(3).fill("server_error")));
  send(greet);
  await vi.waitFor(() => expect(types()).toContain("output_audio_buffer.stopped"));
  heard.length = 0;
  send({ type: "input_audio_buffer.commit" });
  send({ type: "response.create", response: { output_modalities: ["text"] } });
  const broken = { type: "error", error: { type: "server_error", message: "The script has no further turn" } };
  await vi.waitFor(() => expect(heard).toContainEqual(broken));
  peer.close();
});

test("when the process of the voice lines breaks, its calls end and the next one is answered", async () => {
  const broken = await call();
  broken.send(greet);
  await vi.waitFor(() => expect(broken.types()).toContain("transcript.delta"));
  lineHost()?.kill("SIGSEGV");
  await broken.model.ended;
  const { send, types, peer, model } = await call();
  send(greet);
  await vi.waitFor(() => expect(types()).toContain("output_audio_buffer.stopped"));
  broken.peer.close();
  peer.close();
  await model.ended;
});

test("an offer that is none is refused, and nothing stays behind", async () => {
  const timers = () => process.getActiveResourcesInfo().filter((name) => name === "Timeout").length;
  const before = timers();
  const model = new ModelConnection({ script: playedTalk([]).script, session, mind: deafMind });
  await expect(model.answer("hello")).rejects.toThrow();
  await model.ended;
  // A timer of the test runner may run out meanwhile.
  expect(timers()).toBeLessThanOrEqual(before);
});

test("a line that is closed leaves no clock running", async () => {
  const begun = vi.spyOn(globalThis, "setInterval");
  const ended = vi.spyOn(globalThis, "clearInterval");
  const line = new ModelLine(() => {});
  const clock = begun.mock.results[0]?.value;
  expect(clock).toBeDefined();
  await expect(line.answer("hello")).rejects.toThrow();
  line.close();
  expect(ended).toHaveBeenCalledWith(clock);
  vi.restoreAllMocks();
});
