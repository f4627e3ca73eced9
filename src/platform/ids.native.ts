/*
 * Both functions pass their work to expo-crypto, which does the hashing off the JavaScript code
 * and encodes the digest itself.
 */
import { CryptoDigestAlgorithm, CryptoEncoding, digestStringAsync, randomUUID } from "expo-crypto";

export function randomUuid(): string {
  return randomUUID();
}

/** The SHA-256 digest of the text in UTF-8. */
export function sha256(text: string, encoding: "hex" | "base64"): Promise<string> {
  const form = encoding === "hex" ? CryptoEncoding.HEX : CryptoEncoding.BASE64;
  return digestStringAsync(CryptoDigestAlgorithm.SHA256, text, { encoding: form });
}
