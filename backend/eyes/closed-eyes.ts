import type { Eyes } from "./eyes";

/**
 * The app's own eyes, closed until somebody needs them: what they know takes 0.1 GB and a second in which the backend does
 * nothing else. Where a language model looks, they never open.
 */
export function closedEyes(): Eyes {
  let opening: Promise<Eyes> | undefined;
  let open: Eyes | undefined;
  const own = async () => new (await import("./own-eyes")).OwnEyes();
  return {
    get areAwake() {
      return open?.areAwake ?? false;
    },
    see: async (text) => {
      opening ??= own();
      open = await opening;
      return open.see(text);
    },
  };
}
