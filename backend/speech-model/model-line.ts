import type { Sound } from "../mouth/mouth";
import { HeardTrack } from "./heard-track";
import { RTCPeerConnection } from "./node-webrtc";
import { SpokenTrack } from "./spoken-track";

export type LineEvent = { type: "open" | "closed" } | { type: "message"; text: string };

/** The speech model's end of one WebRTC connection: a data channel, and a track that is silent until it says something. */
export class ModelLine {
  readonly #peer = new RTCPeerConnection();
  readonly #coach = new SpokenTrack();
  readonly #tell: (event: LineEvent) => void;
  #learner: HeardTrack | undefined;
  #channel: RTCDataChannel | undefined;

  constructor(tell: (event: LineEvent) => void) {
    this.#tell = tell;
  }

  /** The SDP answer to an offer. It names every address at which this end can be reached: no candidate follows later. */
  async answer(offer: string): Promise<string> {
    const peer = this.#peer;
    peer.onconnectionstatechange = () => {
      if (peer.connectionState === "failed") this.#tell({ type: "closed" });
    };
    peer.ondatachannel = ({ channel }) => this.#open(channel);
    peer.ontrack = ({ track }) => {
      if (track.kind === "audio") this.#learner ??= new HeardTrack(track);
    };
    await peer.setRemoteDescription({ type: "offer", sdp: offer });
    peer.addTrack(this.#coach.track);
    await peer.setLocalDescription(await peer.createAnswer());
    while (peer.iceGatheringState !== "complete" && peer.connectionState !== "closed") {
      await new Promise((resolve) => {
        peer.onicegatheringstatechange = resolve;
        peer.onsignalingstatechange = resolve;
      });
    }
    return peer.localDescription?.sdp ?? "";
  }

  send(text: string): void {
    if (this.#channel?.readyState === "open") this.#channel.send(text);
  }

  /** Resolves when everything was heard, or cut off. */
  say(sound: Sound): Promise<void> {
    return this.#coach.say(sound);
  }

  cut(): void {
    this.#coach.cut();
  }

  /** From here on the learner's sound is kept. */
  listen(): void {
    this.#learner?.listen();
  }

  /** What has been kept since then. */
  take(): Int16Array {
    return this.#learner?.take() ?? new Int16Array();
  }

  close(): void {
    this.#coach.stop();
    this.#learner?.stop();
    this.#peer.close();
  }

  #open(channel: RTCDataChannel): void {
    this.#channel = channel;
    channel.onclose = () => this.#tell({ type: "closed" });
    channel.onmessage = ({ data }) => this.#tell({ type: "message", text: data });
    // What is sent before the channel is open is lost: the model's first event would be.
    if (channel.readyState === "open") this.#tell({ type: "open" });
    else channel.onopen = () => this.#tell({ type: "open" });
  }
}
