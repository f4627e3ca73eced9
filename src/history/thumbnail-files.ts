/*
 * Supplies the thumbnail cache with files on the device. A load first clears out the folder, then
 * looks for a fresh file of the same address, and only then downloads one and publishes it. Loader
 * and cache work both ways: the cache calls load, and the loader asks the cache which files are
 * usable, reserves the one it will return and asks leave before deleting another. Steps that read
 * and change the folder's contents on behalf of a load take turns, while downloads run outside
 * that queue.
 */
import { registerAccountCleanup } from "../api/account-cleanup";
import { withDeadline } from "../common/deadline";
import { SerialChain } from "../common/serial-chain";
import { SingleFlight } from "../common/single-flight";
import { cacheFolder, files } from "../platform/files";
import type { Files } from "../platform/files-type";
import { httpFetch } from "../platform/http";
import { randomUuid, sha256 } from "../platform/ids";
import { HistoryThumbnailCache } from "./thumbnail-cache";

const mostFiles = 32;
const largestFile = 8_388_608;
/**
 * One day in milliseconds; a file of exactly that age is no longer fresh.
 */
const freshMs = 86_400_000;
/**
 * The end anchor keeps out names ending in ".image.part", so an unfinished download is never
 * listed as a picture.
 */
const imageName = /^[0-9a-f]{64}(?:-[0-9A-Za-z-]+)?\.image$/;

type LoaderPorts = {
  files: Pick<Files, "info" | "list" | "makeFolder" | "move" | "remove" | "writeBytes">;
  folder: string | undefined;
  fetch: typeof httpFetch;
  now(): number;
  timeoutMs: number;
} & Pick<HistoryThumbnailCache, "forgetFile" | "reserveFile" | "usableFile">;

const ownerLeft = () => new Error("Thumbnail owner left");

/**
 * Finds or fetches the file of a picture. The folder itself is the index: a file is named for the digest of its address,
 * is written beside its place and moved there whole.
 */
export function thumbnailFileLoader(ports: LoaderPorts) {
  const { files, folder, fetch, now, timeoutMs, forgetFile, reserveFile, usableFile } = ports;
  // Keeps looking up and publishing apart. If two loads counted 31 files at the same time, both
  // would move theirs in and leave 33. It also stops a file from being evicted between being found
  // and being reserved.
  const exclusive = new SerialChain();
  // Pruning deletes every ".part" file, so each load waits for it before writing its own; a later
  // run could delete a download in progress.
  const pruning = new SingleFlight<void>({ remember: true });

  // Newest first: keptFile takes the first match, prune keeps the front of the list, and publish
  // reverses it to evict the oldest.
  async function images(names: readonly string[]) {
    const found = names.map(async (name) => ({ uri: folder + name, name, ...(await files.info(folder + name)) }));
    return (await Promise.all(found)).filter((file) => file.isFile).sort((a, b) => b.modifiedAt - a.modifiedAt);
  }

  const isFresh = ({ modifiedAt }: { modifiedAt: number }) => now() - modifiedAt < freshMs;
  const isUsable = ({ size }: { size: number }) => size >= 1 && size <= largestFile;
  const listed = async () => (await files.list(folder!)).filter((name) => imageName.test(name));

  /** What earlier runs left: halves of downloads, old and surplus pictures. */
  async function prune(): Promise<void> {
    const kept = (await images(await listed())).filter(isFresh).slice(0, mostFiles);
    const names = new Set(kept.map(({ name }) => name));
    // Lists the whole folder again without the name filter, so that partial files and anything
    // else not kept go too.
    const rest = (await files.list(folder!)).filter((name) => !names.has(name));
    await Promise.all(rest.map((name) => files.remove(folder + name)));
  }

  async function keptFile(url: string, digest: string, signal: AbortSignal): Promise<string | undefined> {
    // The load may have waited its turn in the queue, and its owner may have left meanwhile.
    if (signal.aborted) throw ownerLeft();
    const own = (await listed()).filter((name) => name.startsWith(digest));
    const newest = (await images(own)).find((file) => usableFile(file.uri) && isUsable(file) && isFresh(file));
    // Reserving writes the file's address into the cache entry, so that forgetFile refuses to give
    // it up before the load has returned.
    if (newest && !reserveFile(url, signal, newest.uri)) throw ownerLeft();
    return newest?.uri;
  }

  // Makes room, then moves the finished file in. With 32 files present, the oldest one that
  // forgetFile releases is deleted, the count falls to 31 and the loop stops. Files in use are
  // skipped; if none can go, the load fails rather than exceed the limit.
  async function publish(url: string, part: string, target: string, signal: AbortSignal): Promise<void> {
    if (signal.aborted) throw ownerLeft();
    const present = await images(await listed());
    let count = present.length;
    for (const { uri } of present.reverse()) {
      if (count < mostFiles) break;
      if (!forgetFile(uri)) continue;
      await files.remove(uri);
      count--;
    }
    if (count >= mostFiles) throw new Error("Thumbnail file cache is busy");
    if (signal.aborted) throw ownerLeft();
    await files.move(part, target);
    // The owner can leave during the move, so the reservation decides: if it fails, the file just
    // placed is deleted again.
    if (reserveFile(url, signal, target)) return;
    await files.remove(target);
    throw ownerLeft();
  }

  return async (url: string, signal: AbortSignal): Promise<string> => {
    if (!folder) throw new Error("Device image cache unavailable");
    await files.makeFolder(folder);
    await pruning.run(prune);
    const digest = await sha256(url, "hex");
    const kept = await exclusive.run(() => keptFile(url, digest, signal));
    if (kept) return kept;
    // The random part gives each download its own path, so a new copy isn't mistaken for an
    // earlier file of the same address that was marked invalid.
    const target = `${folder}${digest}-${randomUuid()}.image`;
    const part = `${target}.part`;
    try {
      await files.writeBytes(part, await download(fetch, url, signal, timeoutMs));
      await exclusive.run(() => publish(url, part, target, signal));
      return target;
    } finally {
      // After a successful move nothing is left at this path, so a failed removal is ignored.
      files.remove(part).catch(() => {});
    }
  };
}

function download(fetch: typeof httpFetch, url: string, owner: AbortSignal, timeoutMs: number): Promise<Uint8Array> {
  const whole = async (signal: AbortSignal) => {
    const response = await fetch(url, { signal });
    const type = response.headers.get("Content-Type") ?? "";
    // Other success codes, such as 206 for partial content, are refused as well.
    if (response.status !== 200 || !/^image\//i.test(type)) throw new Error("Thumbnail unavailable");
    const bytes = new Uint8Array(await response.arrayBuffer());
    if (bytes.length < 1 || bytes.length > largestFile) throw new Error("Thumbnail file invalid");
    return bytes;
  };
  return withDeadline(timeoutMs, whole, owner);
}

/** The pictures of the history, for the whole app. */
export const historyThumbnailFiles: HistoryThumbnailCache = new HistoryThumbnailCache({
  // The arrow function puts off reading load, which is declared further down; passing it directly
  // would throw while the module loads.
  load: (url, signal) => load(url, signal),
  remove: files.remove,
});

registerAccountCleanup(() => historyThumbnailFiles.forgetFiles());

/**
 * Without a cache folder the path stays empty and each load rejects, while the module itself still
 * loads.
 */
const cache = cacheFolder();
const load = thumbnailFileLoader({
  files,
  folder: cache && `${cache}${cache.endsWith("/") ? "" : "/"}history-thumbnails/`,
  fetch: httpFetch,
  now: Date.now,
  timeoutMs: 30_000,
  forgetFile: historyThumbnailFiles.forgetFile,
  reserveFile: historyThumbnailFiles.reserveFile,
  usableFile: historyThumbnailFiles.usableFile,
});
