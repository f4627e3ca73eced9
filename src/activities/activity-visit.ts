import { apiForAccount } from "../api/client";
import { captureLearningContext } from "../api/learner";
import { stopReplay } from "../audio/replay-store";
import type { JsonRecord } from "../common/read-json";
import { Store } from "../common/store";
import { randomUuid } from "../platform/ids";
import type { StandardActivityPorts, StandardActivityState } from "./activity-client";

export type ActivityProps = {
  /** The chat whose card opened the activity. */
  parentSessionId: string;
  /** This visit of the card. */
  selectionId: string;
  /** Lets the chat look at its state again. */
  onReturn: () => Promise<unknown>;
};

/** A learner's visit of an activity. What arrives after it has ended, or for another account, is dropped. */
export class ActivityVisit<Snapshot> {
  readonly state = new Store<StandardActivityState<Snapshot>>({ busy: false, error: "" });
  readonly #learner = captureLearningContext();
  readonly #props: ActivityProps;
  #open = true;

  constructor(props: ActivityProps) {
    this.#props = props;
  }

  get account(): string | undefined {
    return this.#learner.accountId;
  }

  readonly current = (): boolean => this.#open && this.#learner.current();

  readonly post = (path: string, body: JsonRecord): Promise<JsonRecord> =>
    apiForAccount(this.account ?? "", path, { expectedAccount: this.account, ...body });

  /** Returns the function that ends it. */
  enter(client: { dispose(): void }): () => void {
    stopReplay();
    return () => {
      this.#open = false;
      client.dispose();
      stopReplay();
    };
  }

  /** How a client reaches the backend and the chat; `silence` ends every sound of the activity. */
  ports(path: string, silence: () => void): StandardActivityPorts<Snapshot> {
    const { parentSessionId, selectionId } = this.#props;
    return {
      parentSessionId,
      selectionId,
      id: randomUuid,
      current: this.current,
      request: (body) => this.post(path, body),
      returnToParent: async (standardRoundId) => {
        silence();
        await this.post("chat2/action", { action: "return", sessionId: parentSessionId, selectionId, standardRoundId });
        if (this.current()) await this.#props.onReturn();
      },
      publish: (state) => this.state.set(state),
    };
  }
}
