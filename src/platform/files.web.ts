import type { DBSchema } from "idb";
import { base64OfBytes, bytesOfBase64 } from "../common/base64";
import { databaseOf } from "./database";
import type { FileInfo, Files } from "./files-type";

/**
 * Files lie in a database, because many browsers let no page write into a folder, least of all in a private window. They
 * get addresses like those of a phone: "file:///documents/voice/1.wav".
 */
export function documentFolder(): string | undefined {
  return "file:///documents/";
}

export function cacheFolder(): string | undefined {
  return "file:///cache/";
}

/** What is in a file lies apart, so that a look at many files doesn't load them. */
interface Tables extends DBSchema {
  files: { key: string; value: Pick<FileInfo, "size" | "modifiedAt"> };
  contents: { key: string; value: Uint8Array<ArrayBuffer> };
}

const tables = ["files", "contents"] as const;
const database = databaseOf<Tables>("quorvel-files", tables, removeOldFolders);

export const files: Files = {
  async info(address) {
    const file = await (await database()).get("files", address);
    if (file) return { exists: true, isFile: true, ...file };
    return { exists: (await files.list(address)).length > 0, isFile: false, size: 0, modifiedAt: 0 };
  },
  /** A folder is there as long as something lies in it. */
  async makeFolder() {},
  async list(address) {
    const folder = folderOf(address);
    const found = await (await database()).getAllKeys("files", inside(folder));
    return [...new Set(found.map((file) => file.slice(folder.length).replace(/\/.*/, "")))];
  },
  readText: async (address) => new TextDecoder().decode(await read(address)),
  readBase64: async (address) => base64OfBytes(await read(address)),
  readBytes: read,
  writeText: (address, text) => write(address, new TextEncoder().encode(text)),
  writeBase64: (address, base64) => write(address, bytesOfBase64(base64)),
  writeBytes: (address, bytes) => write(address, bytes as Uint8Array<ArrayBuffer>),
  async remove(address) {
    const change = (await database()).transaction(tables, "readwrite");
    const removed = tables.flatMap((name) => {
      const table = change.objectStore(name);
      return [table.delete(address), table.delete(inside(folderOf(address)))];
    });
    await Promise.all([...removed, change.done]);
  },
  async move(from, to) {
    await write(to, await read(from));
    await files.remove(from);
  },
  async playable(address) {
    // Safari plays no sound without its type.
    const [, format] = /\.(aac|mp3|mp4|ogg|wav|webm)$/.exec(address) ?? [];
    return URL.createObjectURL(new Blob([await read(address)], { type: format && `audio/${format}` }));
  },
  async download(url, to, { headers, onProgress, signal } = {}) {
    const response = await fetch(url, { headers, signal });
    if (!response.ok || !response.body) throw new Error(`The download failed (${response.status})`);
    const size = Number(response.headers.get("Content-Length"));
    let arrived = 0;
    const counter = new TransformStream<Uint8Array<ArrayBuffer>, Uint8Array<ArrayBuffer>>({
      transform(chunk, output) {
        arrived += chunk.length;
        if (size > 0) onProgress?.(Math.min(1, arrived / size));
        output.enqueue(chunk);
      },
    });
    const content = await new Response(response.body.pipeThrough(counter)).arrayBuffer();
    await write(to, new Uint8Array(content));
  },
};

async function read(address: string): Promise<Uint8Array<ArrayBuffer>> {
  const content = await (await database()).get("contents", address);
  if (!content) throw new Error(`There is no file ${address}`);
  return content;
}

/** Replaces the file, whole or not at all. */
async function write(address: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
  const change = (await database()).transaction(tables, "readwrite");
  await Promise.all([
    change.objectStore("contents").put(content, address),
    change.objectStore("files").put({ size: content.length, modifiedAt: Date.now() }, address),
    change.done,
  ]);
}

const folderOf = (address: string) => address.replace(/\/?$/, "/");

const inside = (folder: string) => IDBKeyRange.bound(folder, `${folder}\uffff`);

/** Files lay in real folders once. Nobody finds them there any more. */
function removeOldFolders(): void {
  const removed = ["documents", "cache"].map(async (name) => {
    const place = await navigator.storage.getDirectory();
    await place.removeEntry(name, { recursive: true });
  });
  void Promise.allSettled(removed);
}
