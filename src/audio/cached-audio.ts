import { cacheFolder, files } from "../platform/files";
import type { Sound } from "./answered-sound";

const playable = ["wav", "mp3", "aac", "mp4", "ogg", "webm"];

/** Writes a sound from the backend where a player finds it, and gives the address. */
export async function cacheAudio(id: string, { bytes, format }: Sound): Promise<string> {
  if (!/^[A-Za-z0-9_.-]+$/.test(id) || !playable.includes(format)) throw new Error("Invalid audio format");
  const address = `${cacheFolder()}coach-${id}.${format}`;
  await files.writeBytes(address, bytes);
  return address;
}
