import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";

/** Opens the database with its one shared table; each area adds its own. */
export function openDatabase(file: string): DatabaseSync {
  if (file !== ":memory:") mkdirSync(dirname(file), { recursive: true });
  const database = new DatabaseSync(file);
  database.exec(`
    pragma journal_mode = wal;
    create table if not exists learners (
      email text primary key,
      password text
    ) strict;
    create table if not exists records (
      learner text not null references learners on delete cascade,
      name text not null,
      value text not null,
      primary key (learner, name)
    ) strict, without rowid;
  `);
  return database;
}
