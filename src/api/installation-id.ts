import { randomUuid } from "../platform/ids";
import { keyValueStore } from "../platform/key-value-store";

const key = "quorvel:installation-id:v1";
let task: Promise<string> | undefined;

/** One id for this installation of the app, read once a run; a failure of the store stays for the run too. */
export function installationId(): Promise<string> {
  task ??= readOrMake();
  return task;
}

async function readOrMake(): Promise<string> {
  const stored = await keyValueStore.get(key);
  if (stored && /^[0-9a-f-]{36}$/i.test(stored)) return stored;
  const made = randomUuid();
  await keyValueStore.set(key, made);
  return made;
}
