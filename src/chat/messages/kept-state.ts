import { useEffect, useState } from "react";

/** State that outlives its drawing: a message far out of sight isn't drawn, and comes back as the learner left it. */
export function useKeptState<State>(kept: WeakMap<object, State>, message: object, initial: State) {
  const [state, setState] = useState(() => kept.get(message) ?? initial);
  useEffect(() => {
    kept.set(message, state);
  }, [kept, message, state]);
  return [state, setState] as const;
}
