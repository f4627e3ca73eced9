import { SingleFlight } from "../../../common/single-flight";
import { whileOwned } from "../../../common/while-owned";

export type NativeInputOwner = {
  /** The input still belongs to the live connection. */
  current(): boolean;
  /** Fetches and applies the context that the backend compiles for this input. */
  refresh(): Promise<void>;
  commit(): void;
};

/** A learner's input that waits for its context and then goes out exactly once; a failed `submit` can be repeated. */
export function retainedNativeInput({ current, refresh, commit }: NativeInputOwner): { submit(): Promise<void> } {
  const submission = new SingleFlight<void>({ remember: true });
  const submit = async () => {
    await whileOwned(current, "Native input owner changed", refresh);
    commit();
  };
  return { submit: () => submission.run(submit) };
}
