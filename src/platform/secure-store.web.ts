import { SingleFlight } from "../common/single-flight";
import type { SecureStore } from "./secure-store-type";

const databases = new SingleFlight<IDBDatabase>({ remember: true });
const sealingKeys = new SingleFlight<CryptoKey>({ remember: true });

/** Two tables: the sealed texts, and the key that the browser itself can use but never shows. */
async function openDatabase(): Promise<IDBDatabase> {
  const opening = indexedDB.open("quorvel-secure-store", 1);
  opening.onupgradeneeded = () => {
    opening.result.createObjectStore("keys");
    opening.result.createObjectStore("texts");
  };
  return settled(opening);
}

async function findSealingKey(): Promise<CryptoKey> {
  const candidate = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  const keys = await table("keys", "readwrite");
  // Another page of the app may have made the key meanwhile; this transaction lets only the first one in.
  const known: CryptoKey | undefined = await settled(keys.get("sealing"));
  if (!known) await settled(keys.add(candidate, "sealing"));
  return known ?? candidate;
}

type Sealed = { nonce: Uint8Array<ArrayBuffer>; text: ArrayBuffer };

export const secureStore: SecureStore = {
  shared: true,
  async get(name) {
    const sealed: Sealed | undefined = await settled((await table("texts", "readonly")).get(name));
    if (!sealed) return null;
    const text = await crypto.subtle.decrypt(
      sealing(name, sealed.nonce),
      await sealingKeys.run(findSealingKey),
      sealed.text,
    );
    return new TextDecoder().decode(text);
  },
  async set(name, value) {
    const nonce = crypto.getRandomValues(new Uint8Array(12));
    const text = await crypto.subtle.encrypt(
      sealing(name, nonce),
      await sealingKeys.run(findSealingKey),
      new TextEncoder().encode(value),
    );
    await settled((await table("texts", "readwrite")).put({ nonce, text } satisfies Sealed, name));
  },
  async remove(name) {
    await settled((await table("texts", "readwrite")).delete(name));
  },
};

/** A text opens only under the name that it was sealed for. */
function sealing(name: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams {
  return { name: "AES-GCM", iv, additionalData: new TextEncoder().encode(name) };
}

async function table(name: "keys" | "texts", mode: IDBTransactionMode): Promise<IDBObjectStore> {
  return (await databases.run(openDatabase)).transaction(name, mode).objectStore(name);
}

function settled<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}
