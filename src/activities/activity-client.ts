import { failureText } from "../common/failure-text";
import type { JsonRecord } from "../common/read-json";
import { Store } from "../common/store";
import { randomUuid } from "../platform/ids";

export const ACTIVITY_STATUSES = ["active", "completed", "retry_available", "stopped"] as const;

/** What every kind of activity says of its round. */
export type Round = { roundId: string; status: (typeof ACTIVITY_STATUSES)[number] };

export type ActivityState<Snapshot> = {
  /** The round as the backend has it; the app computes none of it. */
  snapshot?: Snapshot;
  busy: boolean;
  error: string;
  /** The last step was a look at what is saved. */
  checked?: boolean;
  /** What was sent, or the way back, is still to be confirmed; nothing else can be done before. */
  retry?: "request" | "return";
  /** Nobody knows whether the last recording has arrived: it must not be sent again. */
  audioUnknown?: boolean;
};

export type ActivityPorts = {
  /** Names the visit in every request. */
  visit: JsonRecord;
  /** The learner is still there. */
  current(): boolean;
  request(body: JsonRecord): Promise<unknown>;
  /** Leads back to the chat, and names the round if that is known. */
  returnToParent(roundId: string | undefined): Promise<void>;
};

/**
 * One visit of a short activity, one request at a time. A request that nobody confirmed is sent again as it was, or the
 * saved state is read instead; nothing is ever guessed or counted twice.
 */
export abstract class ActivityClient<Snapshot extends Round> {
  readonly state = new Store<ActivityState<Snapshot>>({ busy: false, error: "" });
  protected readonly ports: ActivityPorts;
  /** Resolves once nothing is under way. */
  protected settled: Promise<void> = Promise.resolve();
  #pending: JsonRecord | undefined;
  #returning = false;
  /** The round is in doubt: the visit is left as a whole. */
  #withoutRound = false;

  constructor(ports: ActivityPorts) {
    this.ports = ports;
  }

  /** Shown when a request fails without a message. */
  protected abstract readonly unconfirmed: string;
  /** The round that an answer holds; fails with what is wrong. `saved` when the learner only looks at it again. */
  protected abstract read(answer: unknown, saved?: boolean): Snapshot;

  /** After this the learner is led back to the chat. */
  protected isOver({ status }: Snapshot): boolean {
    return status === "completed" || status === "stopped";
  }

  /** The visit is left without naming its round. */
  protected inDoubt(): boolean {
    const { snapshot, error } = this.state.get();
    return this.unsettled || error !== "" || !snapshot;
  }

  /** Whether a read that succeeds also settles which round the visit is left with. */
  protected readonly readSettlesRound: boolean = false;

  protected get unsettled(): boolean {
    return this.#pending !== undefined;
  }

  protected get free(): boolean {
    return this.ports.current() && !this.state.get().busy && !this.#pending && !this.#returning;
  }

  readonly start = (): Promise<void> => this.send("start");

  protected async send(action: string, fields: JsonRecord = {}): Promise<void> {
    if (!this.free) return;
    const { snapshot } = this.state.get();
    const round = snapshot && { roundId: snapshot.roundId };
    await this.#perform({ action, ...this.ports.visit, requestId: randomUuid(), ...round, ...fields });
  }

  readonly checkSavedProgress = (): Promise<void> =>
    this.work(
      async () => {
        const body = { action: "read", ...this.ports.visit, requestId: randomUuid() };
        const snapshot = this.read(await this.ports.request(body), true);
        if (!this.ports.current()) return;
        this.#pending = undefined;
        this.#returning = false;
        if (this.readSettlesRound) this.#withoutRound = false;
        await this.accept(snapshot);
        this.show({ checked: true });
      },
      (error) => this.readFailure(error),
    );

  protected readFailure(error: unknown): string {
    const reason = failureText(error, "Could not read saved progress").replace(/\.$/, "");
    return `${reason}. If this card visit changed, return to the parent chat and reopen it.`;
  }

  readonly retry = async (): Promise<void> => {
    if (this.#returning) await this.#leave();
    else if (this.#pending) await this.#perform(this.#pending);
  };

  /** An active round is stopped first. */
  readonly returnToParent = async (): Promise<void> => {
    if (!this.ports.current() || this.state.get().busy) return;
    if (this.inDoubt()) {
      this.settleDoubt();
      this.#withoutRound = true;
    }
    if (this.state.get().snapshot?.status === "active" && !this.#withoutRound) await this.send("stop");
    else await this.#leave();
  };

  protected async accept(snapshot: Snapshot): Promise<void> {
    this.show({ snapshot });
    if (this.isOver(snapshot)) await this.#return();
  }

  /** Runs alone, and shows how it goes. */
  protected async work(step: () => Promise<void>, failure: (error: unknown) => string): Promise<void> {
    if (!this.ports.current() || this.state.get().busy) return;
    this.show({ busy: true, error: "", checked: undefined });
    this.settled = step()
      .catch((error) => this.show({ error: failure(error) }))
      .then(() => this.show({ busy: false }));
    await this.settled;
  }

  protected show(change: Partial<ActivityState<Snapshot>>): void {
    if (!this.ports.current()) return;
    const retry = this.#returning ? "return" : this.#pending && "request";
    this.state.patch({ ...change, retry });
  }

  /** What nobody confirmed isn't sent again. */
  protected settleDoubt(): void {
    this.#pending = undefined;
  }

  #perform(body: JsonRecord): Promise<void> {
    this.#pending = body;
    return this.work(
      async () => {
        const snapshot = this.read(await this.ports.request(body));
        if (!this.ports.current()) return;
        this.#pending = undefined;
        await this.accept(snapshot);
      },
      (error) => failureText(error, this.unconfirmed),
    );
  }

  #leave(): Promise<void> {
    return this.work(
      () => this.#return(),
      (error) => failureText(error, "Could not return to chat."),
    );
  }

  async #return(): Promise<void> {
    if (!this.ports.current()) return;
    this.#returning = true;
    this.show({});
    await this.ports.returnToParent(this.#withoutRound ? undefined : this.state.get().snapshot?.roundId);
    this.#returning = false;
  }
}
