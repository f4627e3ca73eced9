import { filled, type JsonRecord } from "../common/read-json";

export type Sound = {
  /** In Base64. */
  audio: string;
  /** The file extension. */
  format: string;
};

/** The sound in an answer of the backend. */
export function answeredSound({ audio, format }: JsonRecord, usualFormat: string): Sound {
  const base64 = filled(audio);
  if (!base64) throw new Error("Playback failed. Please try again.");
  return { audio: base64, format: filled(format) ?? usualFormat };
}
