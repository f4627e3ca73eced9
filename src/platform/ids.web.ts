/**
 * Takes UUIDs and digests from the browser's Web Crypto.
 */
export function randomUuid(): string {
  return crypto.randomUUID();
}

export async function sha256(text: string, encoding: "hex" | "base64"): Promise<string> {
  const digest = new Uint8Array(await crypto.subtle.digest("SHA-256", new TextEncoder().encode(text)));
  if (encoding === "base64") return btoa(String.fromCharCode(...digest));
  // Without the padding, byte 10 would give "a" instead of "0a".
  return Array.from(digest, (byte) => byte.toString(16).padStart(2, "0")).join("");
}
