import type OpenAI from "openai";
import { APIError } from "openai";
import type { RealtimeSession, RealtimeSessionCreateRequest } from "openai/resources/realtime/realtime";
import { ApiError } from "../../src/api/api-error";
import type { VoiceOption } from "../../src/settings/preferences";
import { type Guidance, guidanceFor, TakenGuidance } from "../hearing/guidance";
import type { ServiceTalk, VoiceCall } from "./mind";
import { causeOf } from "./model-failure";
import { clientOf, type Server } from "./server";
import { type Opened, ServiceCall, type Switchboard } from "./service-call";

/** A model that hears, thinks and speaks by itself. `transcriber` is the one that writes down there what learners say. */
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

/** Answers an app's offer; from then on, app and service talk without this backend. */
export class LiveService implements Switchboard {
  readonly voices: readonly VoiceOption[] = voices.map((id, place) => ({
    id,
    label: id.charAt(0).toUpperCase() + id.slice(1),
    recommended: place < 2,
  }));
  readonly #client: OpenAI;
  readonly #server: LiveServer;
  readonly #log: (line: string) => void;
  readonly #guidance = new TakenGuidance();

  constructor(server: LiveServer, log: (line: string) => void) {
    this.#client = clientOf(server);
    this.#server = server;
    this.#log = log;
  }

  call(talk: ServiceTalk): VoiceCall {
    return new ServiceCall(this, talk);
  }

  /**
   * The library has no method for this. Only a call that the service refused is tried again: any other may be open there,
   * and without its name, nobody could end it.
   */
  async open(offer: string, talk: ServiceTalk): Promise<Opened> {
    try {
      const guidance = guidanceFor(this.#server.transcriber, talk.accent);
      const answer = await this.#guidance.ask(guidance, (taken) => {
        const body = new FormData();
        body.set("sdp", offer);
        body.set("session", JSON.stringify(this.#session(talk, taken)));
        const options = { body, headers: { Accept: "application/sdp" }, maxRetries: 0, timeout: longestAnswer };
        return this.#client.post("/realtime/calls", options).asResponse();
      });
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
      // The call was over already.
      if (error instanceof APIError && error.status === 404) return;
      this.#log(`A call to ${this.#server.model} couldn't be ended, and may go on for a while: ${this.#cause(error)}`);
    }
  }

  #session({ session, voice }: ServiceTalk, guidance: Guidance): RealtimeSessionCreateRequest {
    const { model, transcriber } = this.#server;
    const { instructions, tools, audio } = session;
    return {
      type: "realtime",
      model,
      instructions,
      tools,
      audio: {
        // The app says itself where a take ends.
        input: { transcription: { model: transcriber, ...guidance }, turn_detection: null },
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
