import { bytesOfBase64 } from "../common/base64";
import { filled, type JsonRecord } from "../common/read-json";

export type Sound = {
  bytes: Uint8Array;
  /** The file extension. */
  format: string;
};

/** The sound in an answer of the backend. */
export function answeredSound({ audio, format }: JsonRecord, usualFormat: string): Sound {
  const base64 = filled(audio);
  if (!base64) throw new Error("Playback failed. Please try again.");
  return { bytes: bytesOfBase64(base64), format: filled(format) ?? usualFormat };
}
