import { registerAccountCleanup } from "../api/account-cleanup";
import type { ChatMessage } from "../chat/chat-message";
import { keepNewest } from "../common/keep-newest";
import { integer, matching, optional, parseJson, recordOf, text } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { documentFolder, files } from "../platform/files";
import type { Sound } from "./answered-sound";

// Spoken texts are kept as numbered parts. A manifest beside them says which text they speak, and exists only while
// every part stands.

const budget = { maxAgeMs: 3 * 86_400_000, maxBytes: 150 * 1024 * 1024 };
const fileFormat = matching(/^[a-z0-9]+$/i);
const readManifest = recordOf("dropped", {
  count: integer({ min: 1, max: 31 }),
  textKey: text(),
  format: optional(fileFormat),
});

const changes = new SerialChain();
let cleared = false;

/** The files that speak this text, in order; nothing unless all of it is there. */
export function savedReplyParts(id: string, words: string): Promise<string[] | undefined> {
  return changes.run(async () => {
    try {
      const manifest = readManifest(parseJson(await files.readText(manifestOf(id))));
      if (manifest?.textKey !== replyTextKey(words)) return undefined;
      const parts = Array.from({ length: manifest.count }, (_, index) => partOf(id, index, manifest.format ?? "aac"));
      const found = await Promise.all(parts.map(files.info));
      return found.every(({ exists }) => exists) ? parts : undefined;
    } catch {
      return undefined;
    }
  });
}

/** Keeps one part and gives its address. Once the signal has aborted, it fails and leaves no file. */
export async function saveReplyPart(id: string, index: number, sound: Sound, signal?: AbortSignal): Promise<string> {
  if (!fileFormat(sound.format)) throw new Error("Invalid audio format");
  const part = partOf(id, index, sound.format);
  return write(signal, async () => {
    // It may tell of another text, whose parts are replaced now.
    await files.remove(manifestOf(id));
    await files.writeBytes(part, sound.bytes);
    if (signal?.aborted) await files.remove(part);
    signal?.throwIfAborted();
    clearOldReplies();
    return part;
  });
}

/** Says that all parts are there, and what they speak. */
export function saveReplyManifest(id: string, count: number, words: string, format: string, signal?: AbortSignal) {
  const manifest = JSON.stringify({ count, textKey: replyTextKey(words), format });
  return write(signal, () => files.writeText(manifestOf(id), manifest));
}

/** Runs a step that writes, in its turn; it fails when the signal has aborted by then. */
function write<T>(signal: AbortSignal | undefined, step: () => Promise<T>): Promise<T> {
  return changes.run(async () => {
    signal?.throwIfAborted();
    await files.makeFolder(replyFolder());
    return step();
  });
}

/** The id under which a coach's reply is kept. */
export function replyStorageId({ id, speechSessionId }: Pick<ChatMessage, "id" | "speechSessionId">): string {
  return speechSessionId ? `pcm_v1__${speechSessionId}__${id}` : `pcm_v1__${id}`;
}

/** The length of the text and the FNV-1a hash of its UTF-16 units. */
export function replyTextKey(words: string): string {
  let hash = 2_166_136_261;
  for (let index = 0; index < words.length; index++) hash = Math.imul(hash ^ words.charCodeAt(index), 16_777_619);
  return `${words.length}-${(hash >>> 0).toString(16)}`;
}

// They may repeat what the learner said, and anyone else's can be fetched again.
registerAccountCleanup(() => changes.run(() => files.remove(replyFolder())));

/** Once in a run of the app, while its first new sound is heard: no learner waits for it. */
function clearOldReplies(): void {
  if (cleared) return;
  cleared = true;
  changes.run(removeOldFiles).catch(() => {
    cleared = false;
  });
}

async function removeOldFiles(): Promise<void> {
  const addresses = (await files.list(replyFolder())).map((name) => replyFolder() + name);
  const found = await Promise.all(addresses.map(files.info));
  const entries = found.map(({ size, modifiedAt }, index) => {
    return { address: addresses[index] ?? "", bytes: size, createdAt: modifiedAt };
  });
  const kept = new Set(keepNewest(entries, budget));
  for (const entry of entries) if (!kept.has(entry)) await files.remove(entry.address);
}

const replyFolder = () => `${documentFolder()}voice-replies/`;
const manifestOf = (id: string) => `${replyFolder()}${safe(id)}.json`;
const partOf = (id: string, index: number, format: string) => `${replyFolder()}${safe(id)}-${index}.${format}`;
const safe = (id: string) => id.replace(/[^A-Za-z0-9_.-]/g, "_");
