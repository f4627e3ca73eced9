/*
 * Serves the `Files` calls from the phone's real folders through expo-file-system. Each call makes
 * a new `File` or `Directory` from the address, so no state is shared between calls. Addresses
 * begin with one of the two folders given here, and a player can open them as they are.
 */
import { Directory, File, Paths } from "expo-file-system";
import type { FileInfo, Files } from "./files-type";

/** Where what the learner made is kept. */
export function documentFolder(): string | undefined {
  return Paths.document.uri;
}

/** Where what can be fetched again is kept; the system may empty it. */
export function cacheFolder(): string | undefined {
  return Paths.cache.uri;
}

const missing: FileInfo = { exists: false, isFile: false, size: 0, modifiedAt: 0 };

export const files: Files = {
  async info(address) {
    const file = new File(address);
    // A folder leaves here too, with size 0; only `exists` tells it from an address with nothing
    // there.
    if (!file.exists) return { ...missing, exists: new Directory(address).exists };
    return { exists: true, isFile: true, size: file.size, modifiedAt: file.modificationTime ?? 0 };
  },
  async makeFolder(address) {
    new Directory(address).create({ intermediates: true, idempotent: true });
  },
  async list(folder) {
    const directory = new Directory(folder);
    return directory.exists ? directory.list().map(({ name }) => name) : [];
  },
  readText: (address) => new File(address).text(),
  readBase64: (address) => new File(address).base64(),
  readBytes: (address) => new File(address).bytes(),
  writeText: (address, text) => new File(address).write(text),
  writeBase64: (address, base64) => new File(address).write(base64, { encoding: "base64" }),
  writeBytes: (address, bytes) => new File(address).write(bytes),
  async remove(address) {
    // An address may name either kind, so both are tried, and the check makes a missing one no
    // error.
    for (const entry of [new File(address), new Directory(address)]) if (entry.exists) entry.delete();
  },
  move: (from, to) => new File(from).move(new File(to), { overwrite: true }),
  playable: async (address) => address,
  async download(url, to, { headers, onProgress, signal } = {}) {
    const file = new File(to);
    try {
      await File.downloadFileAsync(url, file, {
        headers,
        signal,
        idempotent: true,
        onProgress: ({ bytesWritten, totalBytes }) => {
          // With 50 of 200 bytes this tells 0.25; without a known total there is nothing to divide
          // by.
          if (totalBytes > 0) onProgress?.(bytesWritten / totalBytes);
        },
      });
    } catch (error) {
      // What arrived before a failure or an abort would otherwise pass for a whole file in `info`.
      if (file.exists) file.delete();
      throw error;
    }
  },
};
