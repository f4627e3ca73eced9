import type { ServiceTalk, VoiceCall } from "./mind";

/** The answer to an app's offer, and the name of the call that has begun with it. */
export type Opened = { sdp: string; call: string | undefined };

export type Switchboard = {
  open(offer: string, talk: ServiceTalk): Promise<Opened>;
  hangUp(call: string): Promise<void>;
};

/** The service ends each call after an hour, and tells the app. */
const longestCall = 61 * 60_000;
/** The app may still wait for its last answer on an older line. */
const longestFarewell = 30_000;

/** One call. Nobody tells this backend when it ends, so that it is hung up here at the latest. */
export class ServiceCall implements VoiceCall {
  readonly ended: Promise<void>;
  readonly #service: Switchboard;
  readonly #talk: ServiceTalk;
  #opened: Promise<Opened> | undefined;
  #limit: NodeJS.Timeout | undefined;
  #closed = false;
  #end = () => {};

  constructor(service: Switchboard, talk: ServiceTalk) {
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
