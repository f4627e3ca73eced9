/*
 * Runs the key-value store, the secure store and the file store against a real browser's storage,
 * through the same calls that the app makes. The tests share that storage and leave things behind,
 * so some begin by clearing what an earlier one may have written, and one wipes IndexedDB through
 * the browser's debugging protocol. The secure store's database is also opened directly, to see
 * what really lies in it.
 */
import { expect, test } from "vitest";
import { cdp } from "vitest/browser";
import { cacheFolder, documentFolder, files } from "./files";
import { keyValueStore } from "./key-value-store";
import { secureStore } from "./secure-store";

test("a secret comes back, and lies in the browser's database sealed", async () => {
  const token = "a token that nobody may read";
  await Promise.all([secureStore.set("session", token), secureStore.set("run", "é你")]);
  expect(await secureStore.get("session")).toBe(token);
  // These characters take two and three bytes in UTF-8, so a store that kept one byte for each
  // would garble them.
  expect(await secureStore.get("run")).toBe("é你");
  // Must run while both secrets are still there, because `storedTexts` expects exactly two sealed
  // records.
  expect(await storedTexts()).not.toContain("token");
  await secureStore.remove("session");
  expect(await secureStore.get("session")).toBeNull();
});

/** Everything that the database holds, keys included, as far as a script can see it. */
async function storedTexts(): Promise<string> {
  const database = await new Promise<IDBDatabase>((resolve) => {
    const opening = indexedDB.open("quorvel-secure-store");
    opening.onsuccess = () => resolve(opening.result);
  });
  // One transaction over every table; its requests are all made at once, since it ends by itself
  // when none is pending.
  const transaction = database.transaction([...database.objectStoreNames]);
  const tables = await Promise.all(
    [...database.objectStoreNames].map(
      (name) =>
        new Promise<unknown[]>((resolve) => {
          const reading = transaction.objectStore(name).getAll();
          reading.onsuccess = () => resolve(reading.result);
        }),
    ),
  );
  // A connection left open could hold up a later deletion or upgrade of the database.
  database.close();
  // Object store names come sorted, so the table with the key has to sort before the one with the
  // sealed texts.
  const [key] = tables[0] as CryptoKey[];
  await expect(crypto.subtle.exportKey("raw", key!)).rejects.toThrow();
  const sealed = tables[1] as { text: ArrayBuffer }[];
  expect(sealed).toHaveLength(2);
  // Bytes that are no valid UTF-8 become replacement signs instead of an error, while plain text
  // would stay readable.
  return sealed.map(({ text }) => new TextDecoder().decode(text)).join();
}

test("what is kept after the browser has cleared its databases is there for other pages, too", async () => {
  await secureStore.set("session", "a token");
  const file = `${cacheFolder()}note.txt`;
  await files.writeText(file, "a note");
  await cdp().send("Storage.clearDataForOrigin", { origin: location.origin, storageTypes: "indexeddb" });
  // The file may still be seen for a moment after the command returns, so this asks until it is
  // gone.
  await expect.poll(async () => (await files.info(file)).exists).toBe(false);
  expect(await secureStore.get("session")).toBeNull();

  await files.writeText(file, "a new note");
  await secureStore.set("session", "a new token");
  // The query makes the browser load the module a second time, with its own state but the same
  // database, as another page would have it.
  const anotherPage = "./secure-store.web?page=2";
  const { secureStore: sameStore }: typeof import("./secure-store") = await import(/* @vite-ignore */ anotherPage);
  expect([await files.readText(file), await sameStore.get("session")]).toEqual(["a new note", "a new token"]);
});

test("keys are listed in one order and removed together", async () => {
  await keyValueStore.removeMany(await keyValueStore.keys());
  // Written out of order, so that a list in order of writing would fail.
  for (const key of ["b", "a", "c"]) await keyValueStore.set(key, key);
  expect(await keyValueStore.keys()).toEqual(["a", "b", "c"]);
  await keyValueStore.removeMany(["a", "c"]);
  expect([await keyValueStore.get("a"), await keyValueStore.get("b")]).toEqual([null, "b"]);
});

test("files keep what is written, in any of its forms", async () => {
  const folder = `${documentFolder()}voice/new/`;
  await files.makeFolder(folder);
  await files.writeBytes(`${folder}1.bin`, new Uint8Array([0, 250, 7]));
  // The bytes 0, 250, 7 split into the six-bit values 0, 15, 40, 7, which base64 writes as A, P,
  // o, H.
  expect(await files.readBase64(`${folder}1.bin`)).toBe("APoH");
  await files.writeBase64(`${folder}2.txt`, btoa("hello"));
  // Shorter than "hello", so a write that left the old end in place would read "hillo".
  await files.writeText(`${folder}2.txt`, "hi");
  expect(await files.readText(`${folder}2.txt`)).toBe("hi");
  expect((await files.list(folder)).sort()).toEqual(["1.bin", "2.txt"]);
  expect(await files.info(`${folder}1.bin`)).toMatchObject({ exists: true, isFile: true, size: 3 });
  // A precision of -4 allows a difference of less than 5,000 ms.
  expect((await files.info(`${folder}1.bin`)).modifiedAt).toBeCloseTo(Date.now(), -4);
  expect(await files.info(folder)).toMatchObject({ exists: true, isFile: false });

  // The target exists already: a move replaces it and takes the old name away.
  await files.move(`${folder}1.bin`, `${folder}2.txt`);
  expect(await files.readBytes(`${folder}2.txt`)).toEqual(new Uint8Array([0, 250, 7]));
  expect(await files.list(folder)).toEqual(["2.txt"]);

  const opened = async (name: string) => (await fetch(await files.playable(folder + name))).blob();
  expect((await opened("2.txt")).size).toBe(3);
  // Some browsers play no sound without its type.
  await files.writeBytes(`${folder}3.mp4`, new Uint8Array(1));
  expect((await opened("3.mp4")).type).toBe("audio/mp4");
});

test.each(["voice/", "voice"])("a folder goes with all that is in it, also by the address %s", async (address) => {
  const place = `${cacheFolder()}folders/`;
  // `voice.txt` starts like the folder's name, so removal by a bare prefix would take it too. No
  // folder is made beforehand.
  for (const name of ["voice.txt", "voice/1.txt", "voice/new/1.txt"]) await files.writeText(place + name, "a text");
  // Only direct children are listed: `voice/new/1.txt` shows up as `new`.
  expect((await files.list(`${place}voice/`)).sort()).toEqual(["1.txt", "new"]);
  await files.remove(place + address);
  expect(await files.list(place)).toEqual(["voice.txt"]);
});

test("what is missing is no surprise", async () => {
  await files.remove(`${documentFolder()}voice/`);
  const missing = `${documentFolder()}voice/new/1.bin`;
  await files.remove(missing);
  expect(await files.info(missing)).toEqual({ exists: false, isFile: false, size: 0, modifiedAt: 0 });
  expect(await files.list(`${cacheFolder()}nowhere/`)).toEqual([]);
  await expect(files.readText(missing)).rejects.toThrow("There is no file");
});

test("a download tells how far it is, and a refused one leaves the file as it was", async () => {
  const file = `${cacheFolder()}download`;
  const shares: number[] = [];
  await files.download("/signed-in.html", file, { onProgress: (share) => shares.push(share) });
  const page = await files.readText(file);
  expect(page).toContain("Quorvel");
  expect(shares.at(-1)).toBe(1);
  await expect(files.download("/src/no-such-file.png", file)).rejects.toThrow();
  // The signal is aborted before the download begins, and the earlier page must survive this as
  // well.
  await expect(files.download("/signed-in.html", file, { signal: AbortSignal.abort() })).rejects.toThrow();
  expect(await files.readText(file)).toBe(page);
});
