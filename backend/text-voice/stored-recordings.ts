/*
 * Stores the sound of what a learner said under a fresh random id, together with its format, and
 * hands it back to that learner.
 */
import { randomUUID } from "node:crypto";
import type { BackendContext } from "../context";
import { formatOf } from "../hearing/recorded-sound";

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
export function storeRecording({ sql }: BackendContext, learner: string, audio: Uint8Array): string {
  const id = randomUUID();
  sql.run`insert into recordings values (${id}, ${learner}, ${formatOf(audio)}, ${audio})`;
  return id;
}

/**
 * Undefined when nothing matches, so another learner's recording looks the same as one that
 * doesn't exist. The format is the one found when it was stored.
 */
export function recordingOf({ sql }: BackendContext, learner: string, id: string) {
  const row = sql.get`select format, audio from recordings where learner = ${learner} and id = ${id}`;
  return row && { format: String(row.format), audio: row.audio as Uint8Array };
}
