import type { Page } from "playwright";
import { modelMind } from "../backend/mind/model-mind";
import { modelServer } from "../backend/mind/model-server.fixture";
import { BetterMouth } from "../backend/mouth/better-mouth";
import type { Mouth } from "../backend/mouth/mouth";
import { SpeechServer } from "../backend/mouth/speech-server";
import { speechServer, unhurried } from "../backend/mouth/speech-server.fixture";
import { RemoteLine } from "../backend/speech-model/remote-line";
import { type Learner, openStage, type Stage } from "../journeys/stage";
import { buildVoicePage } from "../journeys/voice/voice-page";

export const title = "A live voice beside a bare WebRTC page that does the same, median of 7 in ms";

const TIMES = 7;
const TAIL_MS = 320;

/** Chromium's way to read the sound of a track. */
declare class MediaStreamTrackProcessor {
  constructor(source: { track: MediaStreamTrack });
  readonly readable: ReadableStream<AudioData>;
}

declare global {
  /** When things happened on the newest connection, by the machine's clock. */
  var moments: Record<string, number>;
  var mark: (name: string) => void;
}

type Talk = (page: Page, learner: Learner) => Promise<void>;

export async function run(): Promise<string[]> {
  const built = await buildVoicePage();
  await using stage = await openStage({ app: built });
  const { page, learner } = await enterChat(stage);
  const firstSound = watchCoach();

  const measure = async (talk: Talk) => {
    await page.evaluate(() => {
      globalThis.moments = {};
    });
    firstSound.at = 0;
    await talk(page, learner);
    const { pressed = 0, opened = 0, released = 0, asked = 0, heard = 0 } = await page.evaluate(() => moments);
    return [opened - pressed, asked - released - TAIL_MS, heard - firstSound.at, heard - released];
  };

  const app: number[][] = [];
  const bare: number[][] = [];
  while (app.length < TIMES) {
    app.push(await measure(talkInApp));
    bare.push(await measure(talkBarely));
  }
  const understood = await withModel(built);
  const speaker = await speechServer();
  speaker.answers = unhurried;
  const spoken = await withModel(
    built,
    new BetterMouth(new SpeechServer({ url: speaker.url, model: "speaker" }), console.log),
  );
  await speaker.close();
  const line = (name: string, column: number) => `${name}  ${median(app, column)}   bare ${median(bare, column)}`;
  return [
    line("connect to open channel           ", 0),
    line("end of a take to the first request", 1),
    line("coach's first sound to the ear    ", 2),
    `end of a take to that first sound   ${median(app, 3)}   with a language model that answers at once ${median(understood, 0)}`,
    `the same with a server that makes whole sentences, five times as fast as they are heard   ${median(spoken, 0)}`,
  ];
}

async function enterChat(stage: Stage) {
  const page = await stage.open();
  // Functions that tsx compiles call this helper, also in the page.
  await page.addInitScript("globalThis.__name = (value) => value");
  await page.addInitScript(watchConnections);
  await page.reload();
  const learner = await stage.register();
  await page.evaluate(({ email, password }) => openChat(email, password), learner);
  await page.waitForFunction(() => globalThis.voice);
  return { page, learner };
}

/** From the end of a take to the coach's first sound, where a model hears and understands the learner. */
async function withModel(built: string, mouth?: Mouth): Promise<number[][]> {
  const server = await modelServer();
  const { url } = server;
  const mind = modelMind({ thinker: { url, model: "thinker" }, ears: { url, model: "ears" } }, console.log);
  await using stage = await openStage({ app: built, mind, mouth });
  const { page } = await enterChat(stage);
  const times: number[][] = [];
  // A server remembers what it has said.
  server.answers = ({ form }) => (form ? {} : `We have talked ${times.length} times today.`);
  while (times.length < TIMES) {
    await page.evaluate(() => {
      globalThis.moments = {};
    });
    await talkInApp(page);
    times.push([await page.evaluate(() => (moments.heard ?? 0) - (moments.released ?? 0))]);
  }
  await server.close();
  return times;
}

function median(rows: number[][], column: number): string {
  const values = rows.map((row) => row[column] ?? Number.NaN).sort((one, other) => one - other);
  return (values[TIMES >> 1] ?? Number.NaN).toFixed(1).padStart(6);
}

/** Notes when the speech model begins to speak; the silence at the beginning of its speech doesn't count. */
function watchCoach(): { at: number } {
  const firstSound = { at: 0 };
  const { say } = RemoteLine.prototype;
  RemoteLine.prototype.say = function (sound) {
    const silence = sound.samples.findIndex((sample) => Math.abs(sample) > 0.01 * 32_768);
    firstSound.at ||= performance.timeOrigin + performance.now() + (silence / sound.rate) * 1000;
    return say.call(this, sound);
  };
  return firstSound;
}

async function talkInApp(page: Page): Promise<void> {
  await page.evaluate(() => {
    mark("pressed");
    return voice.connect();
  });
  await page.waitForFunction(() => voice.status === "ready");
  await page.evaluate(() => voice.startTalk());
  await page.waitForFunction(() => voice.status === "talking");
  await page.waitForTimeout(400);
  await page.evaluate(() => {
    mark("released");
    voice.stopTalk();
  });
  await page.waitForFunction(() => moments.heard);
  await page.evaluate(() => voice.disconnect());
}

/** The same with nothing but the browser. */
async function talkBarely(page: Page, learner: Learner): Promise<void> {
  await page.evaluate(async ({ email, password }) => {
    const ask = async (path: string, body: object, token = "") => {
      const headers = { Authorization: `Bearer ${token}` };
      const answer = await fetch(`/api/mobile/v1/${path}`, { method: "POST", headers, body: JSON.stringify(body) });
      return answer.json();
    };
    const { accessToken } = await ask("auth/login", { email, password });
    const { sessionId } = voice;

    mark("pressed");
    const peer = new RTCPeerConnection();
    const { sender } = peer.addTransceiver("audio");
    const channel = peer.createDataChannel("oai-events");
    peer.ontrack = ({ track }) => {
      const loudspeaker = new Audio();
      loudspeaker.srcObject = new MediaStream([track]);
      void loudspeaker.play();
    };
    const open = new Promise((resolve) => {
      channel.onopen = resolve;
    });
    const offer = await peer.createOffer();
    await peer.setLocalDescription(offer);
    const call = { sessionId, sdp: offer.sdp, connectionId: crypto.randomUUID(), expectedAccount: email };
    const { sdp } = await ask("chat2/realtime", call, accessToken);
    await peer.setRemoteDescription({ type: "answer", sdp });
    await open;

    const microphone = await navigator.mediaDevices.getUserMedia({ audio: true });
    await sender.replaceTrack(microphone.getAudioTracks()[0] ?? null);
    await new Promise((resolve) => setTimeout(resolve, 400));
    mark("released");
    await new Promise((resolve) => setTimeout(resolve, 320));
    channel.onmessage = ({ data }) => {
      const { type } = JSON.parse(data);
      const response = { output_modalities: ["audio"] };
      if (type === "input_audio_buffer.committed") channel.send(JSON.stringify({ type: "response.create", response }));
    };
    channel.send(JSON.stringify({ type: "input_audio_buffer.commit" }));
    while (!moments.heard) await new Promise((resolve) => setTimeout(resolve, 10));
    for (const track of microphone.getTracks()) track.stop();
    peer.close();
  }, learner);
}

/** Runs in the page before anything else: notes when a channel opens, asks the model and gives the first sound. */
function watchConnections(): void {
  globalThis.moments = {};
  globalThis.mark = (name) => {
    moments[name] ??= performance.timeOrigin + performance.now();
  };
  const listen = async (track: MediaStreamTrack) => {
    const frames = new MediaStreamTrackProcessor({ track }).readable.getReader();
    for (;;) {
      const { value: frame } = await frames.read();
      if (!frame) return;
      const samples = new Float32Array(frame.numberOfFrames);
      frame.copyTo(samples, { planeIndex: 0, format: "f32-planar" });
      frame.close();
      if (samples.some((sample) => Math.abs(sample) > 0.01)) mark("heard");
    }
  };
  globalThis.RTCPeerConnection = class extends RTCPeerConnection {
    constructor() {
      super();
      this.addEventListener("track", ({ track }) => void listen(track));
    }
    override createDataChannel(label: string) {
      const channel = super.createDataChannel(label);
      channel.addEventListener("open", () => mark("opened"));
      const send = channel.send.bind(channel);
      channel.send = (event: unknown) => {
        const text = String(event);
        if (JSON.parse(text).type === "response.create") mark("asked");
        send(text);
      };
      return channel;
    }
  };
}
