import { failureText } from "../../src/common/failure-text";
import { abortable, pause } from "../../src/common/pause";
import { parseJson, record } from "../../src/common/read-json";
import { SerialChain } from "../../src/common/serial-chain";
import type { RealtimeEvent, RealtimeSession } from "../../src/realtime/protocol/realtime-event";
import type { LineEvent } from "./model-line";
import { RemoteLine } from "./remote-line";
import type { Script } from "./script";
import { type ModelFault, ScriptedModel } from "./scripted-model";
import { ServiceRules } from "./service-rules";
import { speechSamples } from "./speech";

/** The text of a reply runs ahead of its sound. */
const WORD_MS = 60;
/** The last of a reply's sound is on its way for a moment after it was sent. */
const SOUND_DELAY_MS = 200;

type VoiceOptions = {
  script: Script;
  session: RealtimeSession;
  /** Which of the learner's voices the coach has. */
  voice?: string;
};

/** The speech model's end of a live voice connection: `answer` an app's offer, and it plays its script until `ended`. */
export class ModelConnection {
  /** Resolves when the connection is over, whoever ended it. */
  readonly ended: Promise<void>;
  readonly #line = new RemoteLine((event) => this.#hear(event));
  readonly #model: ScriptedModel;
  readonly #rules = new ServiceRules();
  readonly #voice: string | undefined;
  readonly #replies = new SerialChain();
  /** Cuts the reply that is being spoken. */
  #reply: AbortController | undefined;
  #speed = 1;
  #closed = false;
  #end = () => {};

  constructor({ script, session, voice }: VoiceOptions) {
    this.#model = new ScriptedModel(script, session);
    this.#voice = voice;
    this.ended = new Promise((resolve) => {
      this.#end = resolve;
    });
  }

  /** The SDP answer to an offer; nothing for a caller who has hung up meanwhile. */
  async answer(offer: string): Promise<string> {
    try {
      return await this.#line.answer(offer);
    } catch (error) {
      if (this.#closed) return "";
      this.close();
      throw error;
    }
  }

  /** Spoils what comes next. */
  misbehave(fault: ModelFault | "dropped"): void {
    if (fault === "dropped") this.close();
    else this.#model.misbehave(fault);
  }

  close(): void {
    this.#closed = true;
    this.#reply?.abort();
    this.#line.close();
    this.#end();
  }

  #hear(event: LineEvent): void {
    if (event.type === "closed") this.close();
    if (event.type === "open") for (const greeting of this.#model.open()) this.#send(greeting);
    if (event.type !== "message") return;
    const received = record(parseJson(event.text));
    if (received) this.#receive(received as RealtimeEvent);
  }

  /** A fault in the script, or over an event that is no proper one, reaches the app as a fault of the service. */
  #receive(event: RealtimeEvent): void {
    try {
      this.#answer(event);
    } catch (error) {
      const message = failureText(error, "The script broke off");
      this.#send({ type: "error", error: { type: "server_error", message } });
    }
  }

  #answer(event: RealtimeEvent): void {
    const error = this.#rules.refusal(event);
    if (error) {
      this.#line.send(JSON.stringify({ type: "error", error }));
      return;
    }
    const interrupts = event.type === "response.cancel" || event.type === "output_audio_buffer.clear";
    if (interrupts && this.#reply) {
      this.#reply.abort();
      return;
    }
    const answers = this.#model.receive(event);
    const spoken = answers.some(({ type }) => type === "output_audio_buffer.started");
    if (spoken) this.#replies.run(() => this.#speak(answers));
    else for (const answer of answers) this.#send(answer);
  }

  /** Sends the events of a spoken reply in time with its sound. */
  async #speak(events: RealtimeEvent[]): Promise<void> {
    if (this.#closed) return;
    this.#reply = new AbortController();
    const { signal } = this.#reply;
    const words = events.map(({ delta = "" }) => delta).join("");
    let open = events[0]?.response;
    let sound = Promise.resolve();
    try {
      for (const event of events) {
        if (event.type === "output_audio_buffer.started") {
          const samples = await speechSamples(words, { voice: this.#voice, speed: this.#speed });
          sound = this.#line.say(samples).then(() => pause(SOUND_DELAY_MS));
          // The line may break while nobody waits for the sound yet.
          sound.catch(() => {});
        }
        if (event.type === "output_audio_buffer.stopped") await abortable(sound, signal);
        if (event.delta) await pause(WORD_MS, signal);
        this.#send(event);
        if (event.type === "response.done") open = undefined;
      }
    } catch {
      this.#line.cut();
      const status = signal.aborted ? "cancelled" : "failed";
      if (open) this.#send({ type: "response.done", response: { ...open, status, output: [] } });
      this.#send({ type: "output_audio_buffer.cleared", response_id: events[0]?.response?.id });
    } finally {
      this.#reply = undefined;
    }
  }

  #send(event: RealtimeEvent): void {
    this.#rules.follow(event);
    this.#speed = event.session?.audio?.output?.speed ?? this.#speed;
    this.#line.send(JSON.stringify(event));
  }
}
