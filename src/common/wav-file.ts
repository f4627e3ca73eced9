export const HEADER_BYTES = 44;

/** A WAV file of 16-bit little-endian mono sound; nothing when the bytes can't be that. */
export function wavFile(pcm: Uint8Array, sampleRate: number): Uint8Array<ArrayBuffer> | undefined {
  if (pcm.length === 0 || pcm.length % 2 !== 0) return undefined;
  const file = new Uint8Array(HEADER_BYTES + pcm.length);
  const header = new DataView(file.buffer);
  const text = (offset: number, letters: string) => file.set(new TextEncoder().encode(letters), offset);
  text(0, "RIFF");
  header.setUint32(4, file.length - 8, true);
  text(8, "WAVEfmt ");
  header.setUint32(16, 16, true);
  header.setUint16(20, 1, true); // PCM
  header.setUint16(22, 1, true); // one channel
  header.setUint32(24, sampleRate, true);
  header.setUint32(28, sampleRate * 2, true);
  header.setUint16(32, 2, true);
  header.setUint16(34, 16, true);
  text(36, "data");
  header.setUint32(40, pcm.length, true);
  file.set(pcm, HEADER_BYTES);
  return file;
}
