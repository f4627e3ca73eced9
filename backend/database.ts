import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { accountTables } from "./accounts/tables";

/** Opens the database with what every area builds on; each adds its own tables. */
export function openDatabase(file: string): DatabaseSync {
  if (file !== ":memory:") mkdirSync(dirname(file), { recursive: true });
  const database = new DatabaseSync(file);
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
