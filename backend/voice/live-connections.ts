import type { Mind, VoiceCall } from "../mind/mind";
import type { Mouth } from "../mouth/mouth";
import type { ModelConnection } from "../speech-model/model-connection";

type Fault = Parameters<ModelConnection["misbehave"]>[0];

/** Who talks, on which device, and in which conversation. */
export type Caller = { owner: string; signIn: string; conversation: string };

type Options = ConstructorParameters<typeof ModelConnection>[0] & { caller?: Caller };

type OpenCall = { call: VoiceCall; caller: Caller | undefined };

/** The voice connections that are open, by the id that the app knows. */
export class LiveConnections {
  readonly #open = new Map<string, OpenCall>();
  readonly #mind: Mind;
  readonly #mouth: Mouth;

  constructor(mind: Mind, mouth: Mouth) {
    this.#mind = mind;
    this.#mouth = mouth;
  }

  /** Answers an app's offer. */
  async answer(id: string, offer: string, { caller, ...talk }: Options): Promise<string> {
    const call = this.#mind.service?.call(talk) ?? (await this.#ownLine(talk));
    for (const older of this.#open.values()) if (sameVoice(older.caller, caller)) older.call.replaced?.();
    this.#open.set(id, { call, caller });
    void call.ended.then(() => this.#open.get(id)?.call === call && this.#open.delete(id));
    return call.answer(offer);
  }

  /** Loaded for the first call: most tests of the backend never talk. */
  async #ownLine(talk: Options): Promise<VoiceCall> {
    const { ModelConnection } = await import("../speech-model/model-connection");
    return new ModelConnection({ mind: this.#mind, mouth: this.#mouth, ...talk });
  }

  /** Resolves once nobody talks. */
  async silence(): Promise<void> {
    while (this.#open.size > 0) await Promise.all([...this.#open.values()].map(({ call }) => call.ended));
  }

  end(id: string): void {
    this.#open.get(id)?.call.close();
  }

  /** Ends the calls of some callers, by default of all; resolves when none of them goes on. */
  async endAll(concerned: (caller: Caller | undefined) => boolean = () => true): Promise<void> {
    const calls = [...this.#open.values()].filter(({ caller }) => concerned(caller));
    for (const { call } of calls) call.close();
    await Promise.all(calls.map(({ call }) => call.ended));
  }

  /** Lets a test spoil what the speech model does next on the newest connection, or drop the connection. */
  misbehave(fault: Fault): void {
    [...this.#open.values()].at(-1)?.call.misbehave?.(fault);
  }
}

/** Another device may go on with the same conversation. */
function sameVoice(older: Caller | undefined, newer: Caller | undefined): boolean {
  return older !== undefined && older.signIn === newer?.signIn && older.conversation === newer.conversation;
}
