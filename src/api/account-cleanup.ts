type AccountCleanup = (accountId: string) => void | Promise<void>;

const cleanups = new Set<AccountCleanup>();

/** Registers, once and while modules load, what must go from the device when an account is deleted. */
export function registerAccountCleanup(cleanup: AccountCleanup): void {
  cleanups.add(cleanup);
}

/** Runs every cleanup in order of registration; false when one of them failed. */
export async function runAccountCleanups(accountId: string): Promise<boolean> {
  let clean = true;
  for (const cleanup of cleanups) {
    try {
      await cleanup(accountId);
    } catch {
      clean = false;
    }
  }
  return clean;
}
