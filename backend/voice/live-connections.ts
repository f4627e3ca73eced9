import type { Mind } from "../mind/mind";
import type { ModelConnection } from "../speech-model/model-connection";

type Fault = Parameters<ModelConnection["misbehave"]>[0];

/** The speech model's ends of the voice connections that are open, by the id that the app gave each. */
export class LiveConnections {
  readonly #open = new Map<string, ModelConnection>();
  readonly #mind: Mind;

  constructor(mind: Mind) {
    this.#mind = mind;
  }

  /** Answers an app's offer. */
  async answer(id: string, offer: string, options: ConstructorParameters<typeof ModelConnection>[0]): Promise<string> {
    // Loaded for the first call: most tests of the backend never talk.
    const { ModelConnection } = await import("../speech-model/model-connection");
    const connection = new ModelConnection({ mind: this.#mind, ...options });
    this.#open.set(id, connection);
    void connection.ended.then(() => this.#open.get(id) === connection && this.#open.delete(id));
    return connection.answer(offer);
  }

  end(id: string): void {
    this.#open.get(id)?.close();
  }

  endAll(): void {
    for (const connection of this.#open.values()) connection.close();
  }

  /** Lets a test spoil what the speech model does next on the newest connection, or drop the connection. */
  misbehave(fault: Fault): void {
    [...this.#open.values()].at(-1)?.misbehave(fault);
  }
}
