import { registerAccountCleanup } from "../api/account-cleanup";
import type { ChatMessage } from "../chat/chat-message";
import { keepNewest } from "../common/keep-newest";
import { integer, matching, optional, parseJson, recordOf, text } from "../common/read-json";
import { SerialChain } from "../common/serial-chain";
import { documentFolder, files } from "../platform/files";
import type { Sound } from "./answered-sound";

// Spoken texts are kept as numbered parts. Once all of them are there, a manifest beside them says which text they speak.

const budget = { maxAgeMs: 3 * 86_400_000, maxBytes: 150 * 1024 * 1024 };
const fileFormat = matching(/^[a-z0-9]+$/i);
const readManifest = recordOf("dropped", {
  count: integer({ min: 1, max: 31 }),
  textKey: text(),
  format: optional(fileFormat),
});

const changes = new SerialChain();
let cleared = false;
/** The parts of this run, by id: who wrote them doesn't matter. */
const written = new Map<string, { textKey: string; format: string; parts: Set<number> }>();

type PartPlace = { index: number; count: number; words: string };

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

/** Writes one part of a text, which comes in Base64, and gives its address. */
export async function saveReplyPart(id: string, index: number, audio: string, format = "aac"): Promise<string> {
  if (!fileFormat(format)) throw new Error("Invalid audio format");
  const part = partOf(id, index, format);
  await files.makeFolder(replyFolder());
  await files.writeBase64(part, audio);
  return part;
}

/** Says that all parts of a text are there. */
export async function saveReplyManifest(id: string, count: number, words: string, format = "aac"): Promise<void> {
  await files.makeFolder(replyFolder());
  await files.writeText(manifestOf(id), JSON.stringify({ count, textKey: replyTextKey(words), format }));
}

/** Keeps one part of a text and gives its address. Once the signal has aborted, it fails and leaves no file. */
export async function keepReplyPart(
  id: string,
  { index, count, words }: PartPlace,
  { audio, format }: Sound,
  signal?: AbortSignal,
): Promise<string> {
  const textKey = replyTextKey(words);
  return changes.run(async () => {
    signal?.throwIfAborted();
    const parts = await partsOf(id, textKey, format);
    const part = await saveReplyPart(id, index, audio, format);
    if (signal?.aborted) {
      parts.delete(index);
      await files.remove(part);
    }
    signal?.throwIfAborted();
    parts.add(index);
    if (parts.size === count) await saveReplyManifest(id, count, words, format);
    clearOldReplies();
    return part;
  });
}

/** Which parts of the text are there. The parts of another one are replaced now, so its manifest goes. */
async function partsOf(id: string, textKey: string, format: string): Promise<Set<number>> {
  const known = written.get(id);
  if (known?.textKey === textKey && known.format === format) return known.parts;
  await files.remove(manifestOf(id));
  const parts = new Set<number>();
  written.set(id, { textKey, format, parts });
  return parts;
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
registerAccountCleanup(() =>
  changes.run(() => {
    written.clear();
    return files.remove(replyFolder());
  }),
);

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
