import type { DBSchema } from "idb";
import { databaseOf } from "./database";
import type { SecureStore } from "./secure-store-type";

type Sealed = { nonce: Uint8Array<ArrayBuffer>; text: ArrayBuffer };

/** The sealed texts, and the key that the browser itself can use but never shows. */
interface Tables extends DBSchema {
  keys: { key: string; value: CryptoKey };
  texts: { key: string; value: Sealed };
}

const database = databaseOf<Tables>("quorvel-secure-store", ["keys", "texts"]);

/** Looked up each time: a browser may clear its databases, and another page then makes a new key. */
async function sealingKey(): Promise<CryptoKey> {
  const candidate = await crypto.subtle.generateKey({ name: "AES-GCM", length: 256 }, false, ["encrypt", "decrypt"]);
  const keys = (await database()).transaction("keys", "readwrite").store;
  // Another page of the app may have made the key meanwhile; this transaction lets only the first one in.
  const known = await keys.get("sealing");
  if (!known) await keys.add(candidate, "sealing");
  return known ?? candidate;
}

export const secureStore: SecureStore = {
  shared: true,
  async get(name) {
    const sealed = await (await database()).get("texts", name);
    if (!sealed) return null;
    const text = await crypto.subtle.decrypt(sealing(name, sealed.nonce), await sealingKey(), sealed.text);
    return new TextDecoder().decode(text);
  },
  async set(name, value) {
    const nonce = crypto.getRandomValues(new Uint8Array(12));
    const text = await crypto.subtle.encrypt(sealing(name, nonce), await sealingKey(), new TextEncoder().encode(value));
    await (await database()).put("texts", { nonce, text }, name);
  },
  async remove(name) {
    await (await database()).delete("texts", name);
  },
};

/** A text opens only under the name that it was sealed for. */
function sealing(name: string, iv: Uint8Array<ArrayBuffer>): AesGcmParams {
  return { name: "AES-GCM", iv, additionalData: new TextEncoder().encode(name) };
}
