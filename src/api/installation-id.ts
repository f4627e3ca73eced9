import { randomUuid } from "../platform/ids";
import { keyValueStore } from "../platform/key-value-store";

const key = "quorvel:installation-id:v1";
let task: Promise<string> | undefined;

/** One id for this installation of the app, read once a run; a store that can't be read stays so for the run too. */
export function installationId(): Promise<string> {
  task ??= readOrMake();
  return task;
}

async function readOrMake(): Promise<string> {
  const stored = await keyValueStore.get(key);
  if (stored && /^[0-9a-f-]{36}$/i.test(stored)) return stored;
  const made = randomUuid();
  // A device that can't write has another one in the next run.
  await keyValueStore.set(key, made).catch(() => {});
  return made;
}
