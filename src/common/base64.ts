/**
 * Converts between base64 and bytes through strings in which each character stands for one byte.
 */
export function bytesOfBase64(base64: string): Uint8Array<ArrayBuffer> {
  const letters = atob(base64);
  const bytes = new Uint8Array(letters.length);
  for (let index = 0; index < letters.length; index++) bytes[index] = letters.charCodeAt(index);
  return bytes;
}

export function base64OfBytes(bytes: Uint8Array): string {
  const someBytes = 8192; // A call takes only so many arguments.
  let letters = "";
  // 20,000 bytes take three rounds: 8192, 8192 and 3616.
  for (let index = 0; index < bytes.length; index += someBytes)
    letters += String.fromCharCode(...bytes.subarray(index, index + someBytes));
  return btoa(letters);
}
