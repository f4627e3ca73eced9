import { afterEach, vi } from "vitest";
import type { LiveTalk } from "../../../backend/mind/mind";
import { isSpoken } from "../../../backend/speech-model/model-events";
import type { Script } from "../../../backend/speech-model/script";
import { ScriptedModel } from "../../../backend/speech-model/scripted-model";
import { ServiceRules } from "../../../backend/speech-model/service-rules";
import type { SpeechModel } from "../../../backend/speech-model/speech-model";
import { backend } from "../../../backend/test-device";
import { pause } from "../../common/pause";
import type { RealtimeEvent, RealtimeSession } from "../protocol/realtime-event";

// Connections without sound, on which the backend's speech model plays its script in this process. Whatever a test
// imports after this file finds them in the place of the phone's.
vi.mock("../../platform/webrtc", () => import("./played-line.fixture"));
vi.mock("../../platform/audio-session", () => import("./played-line.fixture"));

const EVENT_MS = 20;
const REPLY_MS = 2000;

/** What the learner says in each take, and how long it takes to write that down. */
const heard = { words: "I like cooking.", hearingMs: 500 };
afterEach(() => void Object.assign(line, heard));

/** What a test can see and spoil of the newest connection. */
export const line = {
  ...heard,
  model: undefined as ScriptedModel | undefined,
  /** Who answers on new connections. */
  speechModel: (talk: LiveTalk): SpeechModel => new ScriptedModel(talk),
  peer: undefined as PlayedPeer | undefined,
  /** What the app sent to the model. */
  sent: [] as RealtimeEvent[],
  microphones: new Set<object>(),
  microphoneRefusal: undefined as Error | undefined,
  /** As on a phone, whose question whether the app may listen comes in front of it. */
  questionCallsAway: true,
  /** The learner hasn't answered that question before this resolves. */
  question: undefined as Promise<void> | undefined,
  /** The browser can carry a voice at all. */
  possible: true,
  /** The model's end never opens its channel. */
  opens: true,
  /** While the network is gone, nothing gets through either way before this resolves. */
  outage: undefined as Promise<void> | undefined,
  /** What an event takes to get through, each way. */
  delayMs: 0,
  muted: false,
  /** The voices that speak at this moment, and aren't muted. */
  audible: () => [...speaking].filter((voice) => !mutedVoices.has(voice)),
  /** The phone's sound is turned to the conversation. */
  voiceAudio: false,
  /** Every step of the device waits for this, so that a test can slow it down or break it. */
  step: async (): Promise<void> => {},
};

/** A browser asks whether it may listen; gives what answers, and makes a phone of it again. */
export function askInBrowser(): () => void {
  let answer = () => {};
  const question = new Promise<void>((resolve) => {
    answer = resolve;
  });
  Object.assign(line, { questionCallsAway: false, question });
  return () => {
    Object.assign(line, { questionCallsAway: true, question: undefined });
    answer();
  };
}

/** Something that the model's service tells. */
export function tell(event: RealtimeEvent): void {
  line.peer?.channel.tell(event);
}

vi.spyOn(backend.voices, "answer").mockImplementation(async (_id, offer, options) => {
  models.set(offer, options as { script: Script; session: RealtimeSession });
  return offer;
});
const models = new Map<string, { script: Script; session: RealtimeSession }>();
let offers = 0;

const speaking = new Set<object>();
const mutedVoices = new Set<object>();

class PlayedChannel extends EventTarget {
  readyState = "connecting";
  /** The coach's. */
  readonly voice = {};
  /** What the model said before one isn't heard any more. */
  #silences = 0;
  #replies = Promise.resolve();
  #model: SpeechModel | undefined;
  readonly #rules = new ServiceRules();

  open(model: SpeechModel): void {
    if (this.readyState !== "connecting") return;
    this.#model = model;
    this.readyState = "open";
    this.dispatchEvent(new Event("open"));
    void this.#play(model.open());
  }

  send(text: string): void {
    if (this.readyState !== "open") throw new Error("The channel is closed");
    const event: RealtimeEvent = JSON.parse(text);
    line.sent.push(event);
    arrive(() => this.#hear(event));
  }

  #hear(event: RealtimeEvent): void {
    if (event.type === "output_audio_buffer.clear") {
      this.#silences++;
      speaking.delete(this.voice);
    }
    const silences = this.#silences;
    const breaksOff = ({ message }: Error) => {
      if (this.readyState === "open") this.tell({ type: "error", error: { type: "server_error", message } });
    };
    const hear = () => {
      const error = this.#rules.refusal(event);
      if (error) return [{ type: "error", error }];
      return (this.readyState === "open" && this.#model?.receive(event, new AbortController().signal)) || [];
    };
    const answers = line.outage?.then(hear) ?? hear();
    const spoken = event.type === "response.create" && isSpoken(event.response ?? {});
    const play = async () => this.#play(await answers, spoken ? silences : undefined).catch(breaksOff);
    // A take is written down while the model goes on.
    if (event.type === "input_audio_buffer.commit") void play();
    else this.#replies = this.#replies.then(play);
  }

  close(): void {
    if (this.readyState === "closed") return;
    this.readyState = "closed";
    speaking.delete(this.voice);
    setTimeout(() => this.dispatchEvent(new Event("close")));
  }

  /** Tells what the model answers; a spoken reply only until there is one more silence. */
  async #play(events: Iterable<RealtimeEvent> | AsyncIterable<RealtimeEvent>, silences?: number): Promise<void> {
    let open: RealtimeEvent["response"];
    let response_id: string | undefined;
    for await (const event of events) {
      if (event.type === "response.created") {
        open = event.response;
        response_id = open?.id;
      }
      await pause(event.type === "output_audio_buffer.stopped" ? REPLY_MS : EVENT_MS);
      await line.outage;
      if (this.readyState !== "open") return;
      if (silences !== undefined && silences !== this.#silences) {
        // What is cut short ends there, with its words; the last of them was on its way.
        if (event.type === "response.output_audio_transcript.delta") this.tell(event);
        if (open) this.tell({ type: "response.done", response: { ...open, status: "cancelled", output: [] } });
        this.tell({ type: "output_audio_buffer.cleared", response_id });
        return;
      }
      if (event.type === "response.done") open = undefined;
      if (event.type === "output_audio_buffer.started") speaking.add(this.voice);
      if (event.type === "output_audio_buffer.stopped") speaking.delete(this.voice);
      this.tell(event);
    }
  }

  tell(event: RealtimeEvent): void {
    this.#rules.follow(event);
    arrive(() => this.dispatchEvent(new MessageEvent("message", { data: JSON.stringify(event) })));
  }
}

/** At once, unless the line is slow. */
function arrive(event: () => void): void {
  if (line.delayMs > 0) setTimeout(event, line.delayMs);
  else event();
}

export class PlayedPeer extends EventTarget {
  connectionState = "new";
  readonly channel = new PlayedChannel();
  readonly #offer = `offer ${++offers}`;

  addTransceiver() {
    const sender = {
      track: null as object | null,
      async replaceTrack(track: object | null) {
        await line.step();
        sender.track = track;
      },
      getStats: async () => [{ kind: "audio", type: "media-source", audioLevel: 0.5 }],
    };
    return { sender };
  }
  createDataChannel = () => this.channel;
  createOffer = () => line.step().then(() => ({ type: "offer", sdp: this.#offer }));
  setLocalDescription = () => line.step();

  async setRemoteDescription({ sdp }: { sdp: string }): Promise<void> {
    await line.step();
    const order = models.get(sdp);
    if (!order) throw new Error("Nobody answered this offer");
    const model = line.speechModel({ ...order, hear: () => pause(line.hearingMs).then(() => line.words) });
    line.model = model instanceof ScriptedModel ? model : undefined;
    setTimeout(() => {
      if (!line.opens) return;
      this.change("connected");
      this.dispatchEvent(Object.assign(new Event("track"), { streams: [this.channel.voice] }));
      this.channel.open(model);
    }, EVENT_MS);
  }

  change(state: string): void {
    if (this.connectionState === "closed") return;
    this.connectionState = state;
    this.dispatchEvent(new Event("connectionstatechange"));
  }

  close(): void {
    this.connectionState = "closed";
    this.channel.close();
  }
}

export function createPeerConnection(): PlayedPeer {
  line.sent = [];
  line.peer = new PlayedPeer();
  return line.peer;
}

export async function openMicrophone() {
  await line.step();
  await line.question;
  if (line.microphoneRefusal) throw line.microphoneRefusal;
  const track = { enabled: true, stop: () => void line.microphones.delete(track) };
  line.microphones.add(track);
  return { getTracks: () => [track], getAudioTracks: () => [track] };
}

export const setMicrophoneRecording = () => true;
export const hasVoiceCalls = () => line.possible;
export const microphoneQuestionCallsAway = () => line.questionCallsAway;

export function muteVoice(voice: object, muted: boolean): void {
  line.muted = muted;
  if (muted) mutedVoices.add(voice);
  else mutedVoices.delete(voice);
}

export const setAudioMode = () => line.step();

export async function startVoiceAudio(): Promise<void> {
  line.voiceAudio = true;
  await line.step();
}

export async function stopVoiceAudio(): Promise<void> {
  line.voiceAudio = false;
}
