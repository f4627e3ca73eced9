import { WorkerThread } from "../worker-thread";
import type { FliteOrder } from "./flite-worker";

type FliteAnswer = { wav: Uint8Array; printed: string };

/** A thread with the speech synthesiser. */
export class FliteThread extends WorkerThread<FliteOrder, FliteAnswer> {
  constructor() {
    super(new URL("./flite-worker.ts", import.meta.url));
  }
}
