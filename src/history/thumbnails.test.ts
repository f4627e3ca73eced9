/*
 * Checks which picture addresses are kept on the device, how leases share and free downloads in
 * the cache, how a row retries, and how the file loader keeps its folder in order. In the cache
 * and row tests, device() takes the place of the loader, so the test itself ends each download. In
 * the file tests, folder() gives the real loader a map as its file system and a fixed clock.
 */
import { expect, test, vi } from "vitest";
import "../../backend/test-device";
import { publicHistoryThumbnail } from "./public-thumbnail";
import { HistoryThumbnailCache } from "./thumbnail-cache";
import { thumbnailFileLoader } from "./thumbnail-files";
import { ThumbnailView } from "./thumbnail-view";

// Vitest lifts this call above the imports, so the modules under test get the replacement when
// they load.
vi.mock("../platform/files", () => ({ files: { remove() {} }, cacheFolder: () => undefined }));

const base = "https://api.example.com";

// The last part of the path is kept at 0 and 20 but not at 21 or as 07. Port 443 is the default of
// https, so the second address has the same origin as the base. The last one can't be parsed as a
// URL and has to give undefined, not an exception.
test.for<[source: string, kept: boolean]>([
  ["/api/media/image/abc_-9/20", true],
  ["https://api.example.com:443/api/media/image/a/0", true],
  ["/api/media/image/a/21", false],
  ["/api/media/image/a/07", false],
  ["/api/media/image/a/7?size=2", false],
  ["/api/media/image/a/7#top", false],
  ["https://me@api.example.com/api/media/image/a/7", false],
  ["http://api.example.com/api/media/image/a/7", false],
  ["https://other.example.com/api/media/image/a/7", false],
  ["https://", false],
])("%s is kept on the device: %j", ([source, kept]) => {
  expect(publicHistoryThumbnail(source, base) !== undefined).toBe(kept);
});

/** A device whose downloads end when the test says so. */
function device({ capacity = 32 } = {}) {
  const loads: { url: string; signal: AbortSignal; end(uri?: string): void }[] = [];
  const removed: string[] = [];
  const cache = new HistoryThumbnailCache(
    {
      // Ignores the signal: an aborted load stays pending until the test calls end. With a uri,
      // end resolves the load; without one it rejects.
      load: (url, signal) =>
        new Promise((resolve, reject) => {
          loads.push({ url, signal, end: (uri) => (uri ? resolve(uri) : reject(new Error("No network."))) });
        }),
      remove: async (uri) => void removed.push(uri),
    },
    capacity,
  );
  const next = async (count: number) => vi.waitFor(() => expect(loads.length).toBeGreaterThanOrEqual(count));
  return { cache, loads, removed, next };
}

test("rows that show one picture share one download; two run at a time", async () => {
  const { cache, loads, next } = device();
  // Four leases make three downloads, since both rows of "a" share one. With two at a time, "a"
  // and "b" start and "c" waits.
  const [a, twin, b, c] = ["a", "a", "b", "c"].map((url) => cache.acquire(url));
  await next(2);
  expect(loads.map(({ url }) => url)).toEqual(["a", "b"]);
  b!.release();
  expect(loads[1]!.signal.aborted).toBe(true);
  await expect(b!.promise).rejects.toThrow("Thumbnail owner left");
  // The release only aborted the signal, so the second load is ended by hand before the test waits
  // for the third to start.
  loads[1]!.end();
  await next(3);
  loads[0]!.end("a.image");
  expect(await Promise.all([a!.promise, twin!.promise])).toEqual(["a.image", "a.image"]);
  loads[2]!.end();
  await expect(c!.promise).rejects.toThrow("No network.");
});

test("a file that is no picture goes once nobody shows it, and is fetched again when somebody tries", async () => {
  const { cache, loads, removed, next } = device();
  const [first, second] = [cache.acquire("a"), cache.acquire("a")];
  await next(1);
  loads[0]!.end("a.image");
  await first.promise;
  // Only the first report changes anything; the second finds the file already invalid and gives
  // false. The file stays for now, because two leases still hold it.
  expect([cache.invalidate("a", "a.image"), cache.invalidate("a", "a.image")]).toEqual([true, false]);
  expect([cache.usableFile("a.image"), removed]).toEqual([false, []]);
  // A lease on an invalid picture is rejected, yet it is a lease and is given back like the
  // others.
  const late = cache.acquire("a");
  await expect(late.promise).rejects.toThrow("Thumbnail could not be decoded");
  late.release();
  first.release();
  // A second release of the same lease must not count for the other row, so nothing is removed
  // until second lets go.
  first.release();
  expect(removed).toEqual([]);
  second.release();
  expect(removed).toEqual(["a.image"]);
  expect(await first.retry()).toBe(true);
  const again = cache.acquire("a");
  await next(2);
  loads[1]!.end("a2.image");
  expect(await again.promise).toBe("a2.image");
  // The new download ends the ban on the old file name as well.
  expect(cache.usableFile("a.image")).toBe(true);
});

test("a full cache lets go of what nobody shows, and refuses when all is shown", async () => {
  const { cache, loads, removed, next } = device({ capacity: 2 });
  // The lease on "b" is never released, so after a.release() only "a" can make room for "c".
  const [a] = [cache.acquire("a"), cache.acquire("b")];
  await expect(cache.acquire("c").promise).rejects.toThrow("Thumbnail cache is busy");
  await next(2);
  loads[0]!.end("a.image");
  await a.promise;
  a.release();
  // The removal is checked without waiting, so acquire has to evict "a" within this very call.
  cache.acquire("c");
  expect(removed).toEqual(["a.image"]);
});

test("a row tries once more, and only once", async () => {
  const { cache, loads, next } = device();
  const view = new ThumbnailView(cache, "a");
  view.show();
  await next(1);
  loads[0]!.end();
  await vi.waitFor(() => expect(view.state.get()).toEqual({ status: "failed", exhausted: false }));
  await view.retry();
  await next(2);
  loads[1]!.end("a.image");
  await vi.waitFor(() => expect(view.state.get()).toEqual({ status: "loaded", uri: "a.image" }));
  // The picture loaded on the second try turns out unreadable. The retry is already used, so the
  // next call to retry starts no third load and the state stays exhausted.
  view.unreadable();
  await view.retry();
  expect([view.state.get(), loads.length]).toEqual([{ status: "failed", exhausted: true }, 2]);
});

const day = 86_400_000;
/**
 * The capital in the type shows that its case doesn't matter, and the one byte keeps the file from
 * counting as empty.
 */
const png = () => new Response(new Uint8Array([1]), { headers: { "Content-Type": "Image/png" } });

/** A folder in memory: what stands in it, with its age in days. */
function folder(ages: Record<string, number> = {}) {
  // The clock stands at day 9, so an age of 2 gives a file modified on day 7.
  const entries = new Map(
    Object.entries(ages).map(([name, age]) => [`f/${name}`, { modifiedAt: 9 * day - age * day, size: 1 }]),
  );
  const fetch = vi.fn(async (): Promise<Response> => png());
  const ports = {
    files: {
      info: async (uri: string) => {
        const file = entries.get(uri);
        return { exists: !!file, isFile: !!file, size: file?.size ?? 0, modifiedAt: file?.modifiedAt ?? 0 };
      },
      // Cuts off the "f/" in front, since the loader lists bare names but uses full uris
      // elsewhere.
      list: async () => [...entries.keys()].map((uri) => uri.slice(2)),
      makeFolder: async () => {},
      move: async (from: string, to: string) => {
        entries.set(to, entries.get(from)!);
        entries.delete(from);
      },
      remove: async (uri: string) => void entries.delete(uri),
      writeBytes: async (uri: string, bytes: Uint8Array) =>
        void entries.set(uri, { modifiedAt: 9 * day, size: bytes.length }),
    },
    folder: "f/",
    fetch,
    now: () => 9 * day,
    timeoutMs: 50,
    forgetFile: vi.fn((_uri: string) => true),
    reserveFile: () => true,
    usableFile: () => true,
  };
  const load = thumbnailFileLoader(ports);
  return {
    ports,
    fetch,
    load: (url = "a") => load(url, new AbortController().signal),
    names: () => [...entries.keys()],
  };
}

/**
 * Builds a name of 64 digits and a suffix: 3 becomes "03" 32 times, then "-1.image". Two digits
 * are enough for the numbers 0 to 31 used below.
 */
const image = (digit: number) => `${String(digit).padStart(2, "0").repeat(32)}-1.image`;

test("a picture is fetched once a day; what earlier runs left over goes", async () => {
  // The foreign file and the partial download go in spite of their age of 0, and image 2 goes
  // because it is two days old. Image 3, at half a day, stays.
  const { load, fetch, names } = folder({ "notes.txt": 0, [`${image(1)}.part`]: 0, [image(2)]: 2, [image(3)]: 0.5 });
  const uri = await load();
  expect(names()).toEqual([`f/${image(3)}`, uri]);
  expect([await load(), fetch.mock.calls.length]).toEqual([uri, 1]);
});

test("the oldest pictures make room, unless somebody shows them", async () => {
  // Ages run from 0 to 0.31 days, so no file is too old and only the limit of 32 can push one out.
  const full = Object.fromEntries(Array.from({ length: 32 }, (_, number) => [image(number), number / 100]));
  const { load, names, ports } = folder(full);
  // Image 31 is the oldest but may not be forgotten, so image 30 goes instead. One out and one in
  // leaves 32.
  ports.forgetFile.mockImplementation((uri) => uri !== `f/${image(31)}`);
  await load();
  expect([names().length, names().includes(`f/${image(31)}`), names().includes(`f/${image(30)}`)]).toEqual([
    32,
    true,
    false,
  ]);
  // Now no file may be forgotten, so the download of "b" finds no room, and its partial file has
  // to disappear too.
  ports.forgetFile.mockReturnValue(false);
  await expect(load("b")).rejects.toThrow("Thumbnail file cache is busy");
  await vi.waitFor(() => expect(names().some((name) => name.endsWith(".part"))).toBe(false));
});

// The "<html>" answer gets a plain text type by default, which is no picture. The slow one never
// settles, so the timeout of 50 ms in folder() ends it.
test.for<[name: string, answer: () => Response | Promise<Response>, error: string]>([
  ["missing", () => new Response("", { status: 404 }), "Thumbnail unavailable"],
  ["no picture", () => new Response("<html>"), "Thumbnail unavailable"],
  ["empty", () => new Response("", { headers: { "Content-Type": "image/png" } }), "Thumbnail file invalid"],
  ["slow", () => new Promise(() => {}), "timed out"],
])("a download that is %s leaves nothing behind", async ([, answer, error]) => {
  const { load, fetch, names } = folder();
  fetch.mockImplementation(async () => answer());
  await expect(load()).rejects.toThrow(error);
  // Waits because the clean-up may finish after the load has been rejected.
  await vi.waitFor(() => expect(names()).toEqual([]));
});
