import { registerAccountCleanup } from "../api/account-cleanup";
import { keepNewest } from "../common/keep-newest";
import { pollUntil } from "../common/poll-until";
import { parseJson, record } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { wavFile } from "../common/wav-file";
import { documentFolder, files } from "../platform/files";
import { keyValueStore } from "../platform/key-value-store";

/** A recording on this device. */
export type LocalVoiceFile = {
  uri: string;
  durationMs: number;
  bytes: number;
  /** Epoch milliseconds. */
  createdAt: number;
  /** The account that saved it. */
  owner: string;
};

/** The recordings of every account on this device, by recording id. */
type LocalVoiceIndex = Record<string, LocalVoiceFile>;

type SpokenMessage = { id: string; audioUri?: string; durationMs?: number; spoken?: boolean };

const indexKey = "quorvel.local-voice.v1";
const sampleRate = 48_000;
export const LOCAL_VOICE_RETENTION_MS = 3 * 86_400_000;
const maxBytes = 250 * 1024 * 1024;

const changes = new SerialChain();
/** What is being saved or renamed, by the id that it will have. */
const arriving = new Map<string, Promise<LocalVoiceFile | undefined>>();
let swept = false;

/** Keeps 16-bit mono PCM at 48,000 Hz as a WAV file; gives nothing when there is no sound, or no place for it. */
export async function saveLocalAudio(owner: string, id: string, pcm: Uint8Array): Promise<LocalVoiceFile | undefined> {
  const wav = wavFile(pcm, sampleRate);
  const documents = documentFolder();
  if (!wav || !documents) return undefined;
  return arrive(id, async () => {
    const folder = `${documents}voice/`;
    const uri = `${folder}${id.replace(/[^A-Za-z0-9_.-]/g, "_")}.wav`;
    await files.makeFolder(folder);
    await files.writeBytes(uri, wav);
    const durationMs = Math.round((pcm.length / 2 / sampleRate) * 1000);
    const file = { uri, durationMs, bytes: wav.length, createdAt: Date.now(), owner };
    const index = await pruned({ ...(await readIndex()), [id]: file });
    await writeIndex(index);
    if (!swept) await sweep(folder, index).catch(() => {});
    return file;
  });
}

/** Gives each message its owner's recording, if there is one. Changes the messages themselves. */
export function restoreLocalAudio<Message extends SpokenMessage>(
  owner: string,
  messages: Message[],
): Promise<Message[]> {
  return changes.run(async () => {
    const index = await readIndex();
    let lost = false;
    for (const message of messages) {
      const file = owned(index, owner, message.id);
      if (!file) continue;
      if (await exists(file)) {
        Object.assign(message, { audioUri: file.uri, durationMs: file.durationMs, spoken: true });
      } else {
        delete index[message.id];
        lost = true;
      }
    }
    if (lost) await writeIndex(index);
    return messages;
  });
}

/** Moves a recording from a provisional id to the one that the backend gave. */
export function rekeyLocalAudio(owner: string, oldId: string, newId: string): Promise<LocalVoiceFile | undefined> {
  if (oldId === newId) return waitForLocalAudio(oldId);
  return arrive(newId, async () => {
    const { [oldId]: file, ...others } = await readIndex();
    if (file?.owner !== owner) return undefined;
    await writeIndex({ ...others, [newId]: file });
    return file;
  });
}

export function removeLocalAudio(owner: string, id: string): Promise<void> {
  return removeOwned(owner, (other) => other === id);
}

/** The recording of an id, also while it is still being saved; nothing when it hasn't come in time. */
export async function waitForLocalAudio(id: string, timeoutMs = 2500): Promise<LocalVoiceFile | undefined> {
  let file: LocalVoiceFile | undefined;
  const saved = async () => {
    file = await (arriving.get(id) ?? changes.run(() => stored(id)));
    return file !== undefined;
  };
  const every = 50;
  await pollUntil(saved, { attempts: 1 + Math.ceil(Math.max(0, timeoutMs) / every), every });
  return file;
}

registerAccountCleanup((accountId) => removeOwned(accountId, () => true));

function arrive(id: string, step: () => Promise<LocalVoiceFile | undefined>): Promise<LocalVoiceFile | undefined> {
  const arrival = changes.run(step);
  arriving.set(id, arrival);
  const arrived = () => {
    if (arriving.get(id) === arrival) arriving.delete(id);
  };
  arrival.then(arrived, arrived);
  return arrival;
}

function removeOwned(owner: string, which: (id: string) => boolean): Promise<void> {
  return changes.run(async () => {
    const index = await readIndex();
    const ids = Object.keys(index).filter((id) => which(id) && owned(index, owner, id));
    for (const id of ids) {
      await files.remove(index[id]!.uri);
      delete index[id];
    }
    if (ids.length > 0) await writeIndex(index);
  });
}

function owned(index: LocalVoiceIndex, owner: string, id: string): LocalVoiceFile | undefined {
  return index[id]?.owner === owner ? index[id] : undefined;
}

async function pruned(index: LocalVoiceIndex): Promise<LocalVoiceIndex> {
  const present: (LocalVoiceFile & { id: string })[] = [];
  for (const [id, file] of Object.entries(index)) if (await exists(file)) present.push({ ...file, id });
  const kept = new Set(keepNewest(present, { maxAgeMs: LOCAL_VOICE_RETENTION_MS, maxBytes }).map(({ id }) => id));
  for (const { id, uri } of present) if (!kept.has(id)) await files.remove(uri);
  return Object.fromEntries(Object.entries(index).filter(([id]) => kept.has(id)));
}

/** Once in a run of the app: what the index doesn't name, because the app ended in between, nobody would ever find. */
async function sweep(folder: string, index: LocalVoiceIndex): Promise<void> {
  const named = new Set(Object.values(index).map(({ uri }) => uri));
  for (const name of await files.list(folder)) if (!named.has(folder + name)) await files.remove(folder + name);
  swept = true;
}

async function stored(id: string): Promise<LocalVoiceFile | undefined> {
  const file = (await readIndex())[id];
  return file && (await exists(file)) ? file : undefined;
}

async function exists(file: LocalVoiceFile): Promise<boolean> {
  return (await files.info(file.uri)).exists;
}

async function readIndex(): Promise<LocalVoiceIndex> {
  return { ...(record(parseJson(await keyValueStore.get(indexKey))) as LocalVoiceIndex | undefined) };
}

function writeIndex(index: LocalVoiceIndex): Promise<void> {
  return keyValueStore.set(indexKey, JSON.stringify(index));
}
