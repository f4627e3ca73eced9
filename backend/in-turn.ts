import { SerialChain } from "../src/common/serial-chain";
import type { BackendContext } from "./context";

const chains = new WeakMap<BackendContext["database"], Map<string, SerialChain>>();

/** What a model does in the background for a learner, one after another: a small one on their own computer can't do more. */
export function inTurn<T>({ database }: BackendContext, learner: string, work: () => Promise<T>): Promise<T> {
  const all = chains.get(database) ?? new Map<string, SerialChain>();
  const chain = all.get(learner) ?? new SerialChain();
  chains.set(database, all.set(learner, chain));
  return chain.run(work);
}
