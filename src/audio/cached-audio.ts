import { cacheFolder, files } from "../platform/files";

const playable = ["wav", "mp3", "aac", "mp4", "ogg", "webm"];

/** Writes a sound from the backend, which comes in Base64, where a player finds it, and gives the address. */
export async function cacheAudio(id: string, audio: string, format = "wav"): Promise<string> {
  if (!/^[A-Za-z0-9_.-]+$/.test(id) || !playable.includes(format)) throw new Error("Invalid audio format");
  const address = `${cacheFolder()}coach-${id}.${format}`;
  await files.writeBase64(address, audio);
  return address;
}
