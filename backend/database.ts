import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { accountTables } from "./accounts/tables";

/** Opens a file in which others may write, too, such as a database tool: each waits for the other for a moment. */
export const openFile = (file: string): DatabaseSync => new DatabaseSync(file, { timeout: 2000 });

/** Somebody else has kept the file to themselves for longer than that. */
export const isInUse = (error: unknown): boolean => resultOf(error) === 5;

/** The file, its folder or its disk is at fault, not what was asked of the database. */
export function isUnusable(error: unknown): boolean {
  const result = resultOf(error);
  const { syscall } = (error ?? {}) as NodeJS.ErrnoException;
  return result === undefined ? syscall !== undefined : result !== 1;
}

/** What SQLite calls its result code, without the details that it adds in higher bits. */
function resultOf(error: unknown): number | undefined {
  const { errcode } = (error ?? {}) as { errcode?: number };
  return errcode === undefined ? undefined : errcode & 0xff;
}

/** Opens the database with what every area builds on; each adds its own tables. */
export function openDatabase(file: string | DatabaseSync): DatabaseSync {
  if (typeof file === "string" && file !== ":memory:") mkdirSync(dirname(file), { recursive: true });
  const database = typeof file === "string" ? openFile(file) : file;
  database.exec(`
    pragma journal_mode = wal;
    ${accountTables}
    create table if not exists records (
      learner text not null references learners on delete cascade,
      name text not null,
      value text not null,
      primary key (learner, name)
    ) strict, without rowid;
  `);
  return database;
}

/**
 * Leaves nothing to read of what was deleted, in the file or in its log. `secure_delete` isn't enough: rows that once
 * moved to another page leave remains behind, which go only when the file is written anew.
 */
export function wipeDeleted(database: DatabaseSync): void {
  database.exec("vacuum; pragma wal_checkpoint(truncate);");
}
