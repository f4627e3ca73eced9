import { bytesOfBase64 } from "../common/base64";
import type { FileInfo, Files } from "./files-type";

/**
 * The browser keeps the files of each website apart from all others. They get addresses like those of a phone:
 * "file:///documents/voice/1.wav".
 */
export function documentFolder(): string | undefined {
  return "file:///documents/";
}

export function cacheFolder(): string | undefined {
  return "file:///cache/";
}

const missing: FileInfo = { exists: false, isFile: false, size: 0, modifiedAt: 0 };

export const files: Files = {
  async info(address) {
    const file = await find(address);
    if (!file) return (await findFolder(address)) ? { ...missing, exists: true } : missing;
    return { exists: true, isFile: true, size: file.size, modifiedAt: file.lastModified };
  },
  async makeFolder(address) {
    await folderOf(segments(address), true);
  },
  async list(address) {
    const names: string[] = [];
    for await (const name of (await findFolder(address))?.keys() ?? []) names.push(name);
    return names;
  },
  readText: async (address) => (await read(address)).text(),
  readBase64: async (address) => base64Of(await read(address)),
  readBytes: async (address) => new Uint8Array(await (await read(address)).arrayBuffer()),
  writeText: write,
  writeBase64: (address, base64) => write(address, bytesOfBase64(base64)),
  writeBytes: (address, bytes) => write(address, bytes as Uint8Array<ArrayBuffer>),
  async remove(address) {
    const { folder, name } = place(address);
    await orMissing(folderOf(folder).then((parent) => parent.removeEntry(name, { recursive: true })));
  },
  async move(from, to) {
    await write(to, await read(from));
    await files.remove(from);
  },
  playable: async (address) => URL.createObjectURL(await read(address)),
  async download(url, to, { headers, onProgress, signal } = {}) {
    const response = await fetch(url, { headers, signal });
    if (!response.ok || !response.body) throw new Error(`The download failed (${response.status})`);
    const size = Number(response.headers.get("Content-Length"));
    let arrived = 0;
    const counter = new TransformStream<Uint8Array, Uint8Array>({
      transform(chunk, output) {
        arrived += chunk.length;
        if (size > 0) onProgress?.(Math.min(1, arrived / size));
        output.enqueue(chunk);
      },
    });
    await response.body.pipeThrough(counter).pipeTo(await writer(to), { signal });
  },
};

async function write(address: string, content: FileSystemWriteChunkType): Promise<void> {
  const file = await writer(address);
  await file.write(content);
  await file.close();
}

/** What is written replaces the file at the end, whole or not at all. */
async function writer(address: string): Promise<FileSystemWritableFileStream> {
  const { folder, name } = place(address);
  const handle = await (await folderOf(folder)).getFileHandle(name, { create: true });
  return handle.createWritable();
}

async function read(address: string): Promise<File> {
  const file = await find(address);
  if (!file) throw new Error(`There is no file ${address}`);
  return file;
}

async function find(address: string): Promise<File | undefined> {
  const { folder, name } = place(address);
  const file = async () => (await (await folderOf(folder)).getFileHandle(name)).getFile();
  return orMissing(file());
}

function findFolder(address: string): Promise<FileSystemDirectoryHandle | undefined> {
  return orMissing(folderOf(segments(address)));
}

async function folderOf(names: readonly string[], create = false): Promise<FileSystemDirectoryHandle> {
  let folder = await navigator.storage.getDirectory();
  // The outermost ones are always there, as on a phone.
  for (const [depth, name] of names.entries())
    folder = await folder.getDirectoryHandle(name, { create: create || depth === 0 });
  return folder;
}

function place(address: string): { folder: string[]; name: string } {
  const folder = segments(address);
  return { name: folder.pop() ?? "", folder };
}

function segments(address: string): string[] {
  return address
    .replace(/^file:\/\//, "")
    .split("/")
    .filter(Boolean);
}

/** Nothing for what isn't there, or is a folder in place of a file. */
async function orMissing<T>(work: Promise<T>): Promise<T | undefined> {
  try {
    return await work;
  } catch (error) {
    if (error instanceof DOMException && /^(NotFound|TypeMismatch)Error$/.test(error.name)) return undefined;
    throw error;
  }
}

async function base64Of(file: Blob): Promise<string> {
  const reader = new FileReader();
  await new Promise((resolve, reject) => {
    reader.onload = resolve;
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
  return String(reader.result).replace(/^[^,]*,/, "");
}
