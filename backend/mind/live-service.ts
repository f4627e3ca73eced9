import type OpenAI from "openai";
import { APIError } from "openai";
import type { RealtimeSession, RealtimeSessionCreateRequest } from "openai/resources/realtime/realtime";
import { ApiError } from "../../src/api/api-error";
import type { VoiceOption } from "../../src/settings/preferences";
import { transcriptionBy } from "./ears";
import { clientOf, type Server } from "./language-model";
import type { ServiceTalk, VoiceCall } from "./mind";
import { causeOf } from "./model-failure";

/** A model that hears, thinks and speaks by itself, and who writes down there what learners say. */
export type LiveServer = Server & { transcriber: string };

type Named<T> = T extends string ? (string extends T ? never : T) : never;
type ServiceVoice = Named<RealtimeSession["voice"]>;

/** The best two come first. */
const voices: readonly ServiceVoice[] = [
  "marin",
  "cedar",
  "alloy",
  "ash",
  "ballad",
  "coral",
  "echo",
  "sage",
  "shimmer",
  "verse",
];

/** The app waits a little longer for its connection. */
const longestAnswer = 25_000;
const longestHangUp = 5000;

type Opened = { sdp: string; call: string | undefined };

/** Answers an app's offer; from then on, app and service talk without this backend. */
export class LiveService {
  readonly voices: readonly VoiceOption[] = voices.map((id, place) => ({
    id,
    label: id.charAt(0).toUpperCase() + id.slice(1),
    recommended: place < 2,
  }));
  readonly #client: OpenAI;
  readonly #server: LiveServer;
  readonly #log: (line: string) => void;

  constructor(server: LiveServer, log: (line: string) => void) {
    this.#client = clientOf(server);
    this.#server = server;
    this.#log = log;
  }

  call(talk: ServiceTalk): VoiceCall {
    return new ServiceCall(this, talk);
  }

  /** The library has no method for this. A second try might leave a call open of which nobody knows. */
  async open(offer: string, talk: ServiceTalk): Promise<Opened> {
    const form = new FormData();
    form.set("sdp", offer);
    form.set("session", JSON.stringify(this.#session(talk)));
    const options = { body: form, headers: { Accept: "application/sdp" }, maxRetries: 0, timeout: longestAnswer };
    try {
      const answer = await this.#client.post("/realtime/calls", options).asResponse();
      const call = answer.headers.get("Location")?.split("/").at(-1);
      if (!call) this.#log(`${this.#server.model} doesn't name its call, which can't be ended from here.`);
      return { sdp: await answer.text(), call };
    } catch (error) {
      this.#log(`${this.#server.model} didn't take the call: ${this.#cause(error)}`);
      throw new ApiError("Could not connect", mayPass(error) ? 429 : 424);
    }
  }

  async hangUp(call: string): Promise<void> {
    try {
      await this.#client.realtime.calls.hangup(call, { timeout: longestHangUp });
    } catch (error) {
      // It was over already.
      if (error instanceof APIError && error.status === 404) return;
      this.#log(`A call to ${this.#server.model} couldn't be ended, and may go on for a while: ${this.#cause(error)}`);
    }
  }

  #session({ session, voice }: ServiceTalk): RealtimeSessionCreateRequest {
    const { model, transcriber } = this.#server;
    const { instructions, tools, audio } = session;
    return {
      type: "realtime",
      model,
      instructions,
      tools,
      audio: {
        // The app says itself where a take ends.
        input: { transcription: transcriptionBy(transcriber), turn_detection: null },
        output: { voice, speed: audio?.output?.speed },
      },
    };
  }

  #cause(error: unknown): string {
    return causeOf(error, this.#server.key ?? "");
  }
}

/** Whether the same call may be taken a moment later. */
function mayPass(error: unknown): boolean {
  const { status = 500, code } = error instanceof APIError ? error : {};
  return status >= 500 || [408, 409].includes(status) || (status === 429 && code !== "insufficient_quota");
}

/** The service ends each call after an hour, and tells the app. */
const longestCall = 61 * 60_000;
/** The app may still wait for its last answer on an older line. */
const longestFarewell = 30_000;

/** One call. Nobody tells this backend when it ends, so that it is hung up here at the latest. */
class ServiceCall implements VoiceCall {
  readonly ended: Promise<void>;
  readonly #service: LiveService;
  readonly #talk: ServiceTalk;
  #opened: Promise<Opened> | undefined;
  #limit: NodeJS.Timeout | undefined;
  #closed = false;
  #end = () => {};

  constructor(service: LiveService, talk: ServiceTalk) {
    this.#service = service;
    this.#talk = talk;
    this.ended = new Promise((resolve) => {
      this.#end = resolve;
    });
  }

  async answer(offer: string): Promise<string> {
    this.#opened = this.#service.open(offer, this.#talk);
    this.#closeAfter(longestCall);
    try {
      const { sdp } = await this.#opened;
      return this.#closed ? "" : sdp;
    } catch (error) {
      this.close();
      throw error;
    }
  }

  replaced(): void {
    if (!this.#closed) this.#closeAfter(longestFarewell);
  }

  close(): void {
    if (this.#closed) return;
    this.#closed = true;
    clearTimeout(this.#limit);
    void this.#hangUp().finally(this.#end);
  }

  /** Whoever hangs up while the service still thinks about the offer has a call all the same. */
  async #hangUp(): Promise<void> {
    const opened = await this.#opened?.catch(() => undefined);
    if (opened?.call) await this.#service.hangUp(opened.call);
  }

  #closeAfter(milliseconds: number): void {
    clearTimeout(this.#limit);
    this.#limit = setTimeout(() => this.close(), milliseconds).unref();
  }
}
