import { failureText } from "../common/failure-text";
import type { JsonRecord } from "../common/read-json";

export const ACTIVITY_STATUSES = ["active", "completed", "retry_available", "stopped"] as const;

/** What every kind of activity says of its round. */
export type Round = { roundId: string; status: (typeof ACTIVITY_STATUSES)[number] };

export type StandardActivityState<Snapshot> = {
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

export type StandardActivityPorts<Snapshot> = {
  /** The chat whose card opened the activity. */
  parentSessionId: string;
  /** This visit of the card. */
  selectionId: string;
  /** Names a request. */
  id(): string;
  /** The learner is still there. */
  current(): boolean;
  request(body: JsonRecord): Promise<unknown>;
  /** Leads back to the chat, and names the round if that is known. */
  returnToParent(roundId: string | undefined): Promise<void>;
  /** Shows how it stands. */
  publish(state: StandardActivityState<Snapshot>): void;
};

/**
 * One visit of a short activity, one request at a time. A request that nobody confirmed is sent again as it was, or the
 * saved state is read instead; nothing is ever guessed or counted twice.
 */
export abstract class ActivityClient<Snapshot extends Round, Ports extends StandardActivityPorts<Snapshot>> {
  readonly ports: Ports;
  /** Resolves once nothing is under way. */
  settled: Promise<void> = Promise.resolve();
  #state: StandardActivityState<Snapshot> = { busy: false, error: "" };
  #closed = false;
  #pending: JsonRecord | undefined;
  #returning = false;
  /** The round is in doubt: the visit is left as a whole. */
  #withoutRound = false;

  constructor(ports: Ports) {
    this.ports = ports;
  }

  get state(): StandardActivityState<Snapshot> {
    return this.#state;
  }

  get snapshot(): Snapshot | undefined {
    return this.#state.snapshot;
  }

  current(): boolean {
    return !this.#closed && this.ports.current();
  }

  /** The visit has ended: what still arrives is dropped. */
  dispose(): void {
    this.#closed = true;
  }

  /** One step of the learner; nothing happens while another is unconfirmed, or where the round doesn't allow it. */
  abstract send(action: string, detail?: unknown): Promise<void>;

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
    return this.unsettled || this.state.error !== "" || !this.snapshot;
  }

  /** Whether a read that succeeds also settles which round the visit is left with. */
  protected readonly readSettlesRound: boolean = false;

  /** Nobody knows yet whether the last answer has arrived. */
  get answerPending(): boolean {
    return this.#pending?.action === "answer";
  }

  protected get unsettled(): boolean {
    return this.#pending !== undefined;
  }

  protected get free(): boolean {
    return this.current() && !this.state.busy && !this.#pending && !this.#returning;
  }

  /** Names the visit in every request. */
  protected visit(): JsonRecord {
    const { parentSessionId, selectionId } = this.ports;
    return { parentSessionId, selectionId };
  }

  protected async act(action: string, fields: JsonRecord = {}): Promise<void> {
    if (!this.free) return;
    const round = this.snapshot && { roundId: this.snapshot.roundId };
    await this.#perform({ action, ...this.visit(), requestId: this.ports.id(), ...round, ...fields });
  }

  readonly checkSavedProgress = (): Promise<void> =>
    this.work(
      async () => {
        const body = { action: "read", ...this.visit(), requestId: this.ports.id() };
        const snapshot = this.read(await this.ports.request(body), true);
        if (!this.current()) return;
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
    if (!this.current() || this.state.busy) return;
    if (this.inDoubt()) {
      this.settleDoubt();
      this.#withoutRound = true;
    }
    if (this.snapshot?.status === "active" && !this.#withoutRound) await this.send("stop");
    else await this.#leave();
  };

  protected async accept(snapshot: Snapshot): Promise<void> {
    this.show({ snapshot });
    if (this.isOver(snapshot)) await this.#return();
  }

  /** Runs alone, and shows how it goes. */
  protected async work(step: () => Promise<void>, failure: (error: unknown) => string): Promise<void> {
    if (!this.current() || this.state.busy) return;
    this.show({ busy: true, error: "", checked: undefined });
    this.settled = step()
      .catch((error) => this.show({ error: failure(error) }))
      .then(() => this.show({ busy: false }));
    await this.settled;
  }

  protected show(change: Partial<StandardActivityState<Snapshot>>): void {
    if (!this.current()) return;
    const retry = this.#returning ? "return" : this.#pending && "request";
    this.#state = { ...this.#state, ...change, retry };
    this.ports.publish(this.#state);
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
        if (!this.current()) return;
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
    if (!this.current()) return;
    this.#returning = true;
    this.show({});
    await this.ports.returnToParent(this.#withoutRound ? undefined : this.snapshot?.roundId);
    this.#returning = false;
  }
}
