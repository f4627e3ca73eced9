import { BackgroundWorker, inThread } from "../background-worker";
import type { FliteOrder } from "./flite-worker";

type FliteAnswer = { wav: Uint8Array; printed: string };

/** A thread with the speech synthesiser. */
export class FliteThread extends BackgroundWorker<FliteOrder, FliteAnswer> {
  constructor() {
    super(new URL("./flite-worker.ts", import.meta.url), inThread);
  }
}
