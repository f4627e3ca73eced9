import { keyValueStore } from "../platform/key-value-store";

type AccountCleanup = (accountId: string) => void | Promise<void>;

const cleanups = new Set<AccountCleanup>();

/** Registers, once and while modules load, what must go from the device with an account, besides its keys. */
export function registerAccountCleanup(cleanup: AccountCleanup): void {
  cleanups.add(cleanup);
}

/** Removes what the device keeps for an account, the keys that name it last; false when some of it stays. */
export async function forgetAccount(accountId: string): Promise<boolean> {
  let clean = true;
  for (const cleanup of [...cleanups, removeKeys]) {
    try {
      await cleanup(accountId);
    } catch {
      clean = false;
    }
  }
  return clean;
}

async function removeKeys(accountId: string): Promise<void> {
  const keys = await keyValueStore.keys();
  await keyValueStore.removeMany(keys.filter((key) => belongsTo(key, accountId)));
}

/** Keys carry the account between colons or at their end, some of them trimmed and in lower case, or encoded. */
function belongsTo(key: string, accountId: string): boolean {
  const spellings = [accountId, accountId.trim().toLowerCase()].flatMap((email) => [email, encodeURIComponent(email)]);
  return spellings.some((email) => `${key}:`.includes(`:${email}:`));
}
