import { failureText } from "../../src/common/failure-text";
import { parseJson, record } from "../../src/common/read-json";
import { SerialChain } from "../../src/common/serial-chain";
import type { RealtimeEvent } from "../../src/realtime/protocol/realtime-event";
import type { Mind, ServiceTalk } from "../mind/mind";
import { scriptedMind } from "../mind/scripted-mind";
import { flite } from "../mouth/flite";
import type { Mouth } from "../mouth/mouth";
import { isSpoken } from "./model-events";
import type { LineEvent } from "./model-line";
import { RemoteLine } from "./remote-line";
import type { Script } from "./script";
import type { ModelFault } from "./scripted-model";
import { ServiceRules } from "./service-rules";
import type { SpeechModel } from "./speech-model";
import { SpokenReply } from "./spoken-reply";

type VoiceOptions = ServiceTalk & {
  script: Script;
  mind?: Pick<Mind, "speechModel" | "ears">;
  mouth?: Mouth;
};

/** A response that the model works on, or that is still heard. */
type Answer = { ends: AbortController; spoken: boolean };

/** The speech model's end of a live voice connection: `answer` an app's offer, and it talks until `ended`. */
export class ModelConnection {
  /** Resolves when the connection is over, whoever ended it. */
  readonly ended: Promise<void>;
  readonly #line = new RemoteLine((event) => this.#hear(event));
  readonly #model: SpeechModel;
  readonly #rules = new ServiceRules();
  readonly #mouth: Mouth;
  readonly #voice: string | undefined;
  readonly #replies = new SerialChain();
  readonly #answers = new Set<Answer>();
  /** Whatever goes on ends with the line. */
  readonly #over = new AbortController();
  #speed = 1;
  #closed = false;
  #end = () => {};

  constructor({ script, session, voice, accent, mind = scriptedMind, mouth = flite }: VoiceOptions) {
    const hear = async (signal: AbortSignal) => mind.ears.hear(await this.#line.take(), { accent, signal });
    this.#model = mind.speechModel({ script, session, hear });
    this.#mouth = mouth;
    this.#voice = voice;
    this.ended = new Promise((resolve) => {
      this.#end = resolve;
    });
    mind.ears.attend?.(this.ended);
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
    else this.#model.misbehave?.(fault);
  }

  close(): void {
    this.#closed = true;
    this.#interrupt();
    this.#over.abort();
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

  #receive(event: RealtimeEvent): void {
    try {
      this.#answer(event);
    } catch (error) {
      this.#fail(error);
    }
  }

  #answer(event: RealtimeEvent): void {
    const { type, response = {} } = event;
    const error = this.#rules.refusal(event);
    if (error) {
      this.#line.send(JSON.stringify({ type: "error", error }));
      return;
    }
    if (type === "input_audio_buffer.clear") this.#line.listen();
    if (type === "response.cancel") this.#interrupt();
    if (type === "output_audio_buffer.clear") this.#interrupt(({ spoken }) => spoken);
    const asked = type === "response.create";
    const answer = { ends: asked ? new AbortController() : this.#over, spoken: asked && isSpoken(response) };
    const events = this.#model.receive(event, answer.ends.signal);
    // A take is written down whatever the learner does next.
    if (asked) this.#answers.add(answer);
    void (answer.spoken ? this.#replies.run(() => this.#play(events, answer)) : this.#play(events, answer));
  }

  /** A fault in the script, or over an event that is no proper one, reaches the app as a fault of the service. */
  #fail(error: unknown): void {
    const message = failureText(error, "The script broke off");
    this.#send({ type: "error", error: { type: "server_error", message } });
  }

  #interrupt(concerned: (answer: Answer) => boolean = () => true): void {
    for (const answer of this.#answers) if (concerned(answer)) answer.ends.abort();
  }

  /** Sends the answers to an event, those of a spoken reply in time with its sound. */
  async #play(events: Iterable<RealtimeEvent> | AsyncIterable<RealtimeEvent>, answer: Answer): Promise<void> {
    const { signal } = answer.ends;
    const send = (event: RealtimeEvent) => this.#send(event);
    const manner = { voice: this.#voice, speed: this.#speed, signal };
    const reply = new SpokenReply({ mouth: this.#mouth, manner, line: this.#line, send });
    let open: RealtimeEvent["response"];
    let response_id: string | undefined;
    try {
      for await (const event of events) {
        if (event.type === "response.created") {
          open = event.response;
          response_id = open?.id;
        }
        await reply.play(event);
        if (event.type === "response.done") open = undefined;
      }
    } catch (error) {
      // A reply that breaks off is told by its end alone.
      if (!signal.aborted && !answer.spoken) this.#fail(error);
      const status = signal.aborted ? "cancelled" : "failed";
      if (open) this.#send({ type: "response.done", response: { ...open, status, output: [] } });
      if (answer.spoken) {
        answer.ends.abort();
        this.#line.cut();
        this.#send({ type: "output_audio_buffer.cleared", response_id });
      }
    } finally {
      this.#answers.delete(answer);
    }
  }

  #send(event: RealtimeEvent): void {
    this.#rules.follow(event);
    this.#speed = event.session?.audio?.output?.speed ?? this.#speed;
    this.#line.send(JSON.stringify(event));
  }
}
