import { randomUUID } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { BackendContext } from "../context";

export function createRecordingTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists recordings (
      id text primary key,
      learner text not null references learners on delete cascade,
      format text not null,
      audio blob not null
    ) strict;
  `);
}

/** Keeps what a learner has said, so that they can hear it again on another device. */
export function storeRecording({ sql }: BackendContext, learner: string, base64: string): string {
  const audio = Buffer.from(base64, "base64");
  if (audio.length === 0) throw new ApiError("This recording is empty. Please record it again.", 422);
  const id = randomUUID();
  sql.run`insert into recordings values (${id}, ${learner}, ${formatOf(audio)}, ${audio})`;
  return id;
}

export function recordingOf({ sql }: BackendContext, learner: string, id: string) {
  const row = sql.get`select format, audio from recordings where learner = ${learner} and id = ${id}`;
  return row && { format: String(row.format), audio: row.audio as Uint8Array };
}

/** Browsers record WebM, phones MP4. */
function formatOf(audio: Buffer): string {
  const beginning = audio.toString("latin1", 0, 4);
  if (beginning === "RIFF") return "wav";
  return beginning.endsWith("E\xdf\xa3") ? "webm" : "mp4";
}
