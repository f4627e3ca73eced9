import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { accountTables } from "./accounts/tables";

/** Opens the database with what every area builds on; each adds its own tables. */
export function openDatabase(file: string | DatabaseSync): DatabaseSync {
  if (typeof file === "string" && file !== ":memory:") mkdirSync(dirname(file), { recursive: true });
  const database = typeof file === "string" ? new DatabaseSync(file) : file;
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
