import { renameSync } from "node:fs";
import { DatabaseSync } from "node:sqlite";
import { type BackendOptions, createBackend } from "../backend/backend";

/** A file whose tables the backend can't use any more makes way for a new one. What it can add to them, it adds itself. */
export function setAsideOldData(file: string): void {
  if (!isReadable(file)) {
    const aside = `${file}.${Date.now()}`;
    renameSync(file, aside);
    console.log(`The learners in ${file} are from an older version. They are now in ${aside}, and you begin afresh.`);
  }
}

/** Lets a backend take over the tables of a file, without the learners in them, and compares them with new ones. */
function isReadable(file: string): boolean {
  const stored = new DatabaseSync(file);
  const tables = new DatabaseSync(":memory:");
  for (const sql of statementsOf(stored)) tables.exec(sql);
  stored.close();
  try {
    const known = new Set(madeBy({ database: tables }));
    return madeBy({}).every((sql) => known.has(sql));
  } catch {
    return false;
  }
}

function madeBy(options: BackendOptions): string[] {
  const backend = createBackend(options);
  const statements = statementsOf(backend.database);
  void backend.close();
  return statements;
}

/** How the tables were made, and then their indexes; SQLite's own ones make themselves. */
const statementsOf = (database: DatabaseSync): string[] =>
  database
    .prepare("select sql from sqlite_schema where sql is not null and name not glob 'sqlite_*' order by type desc")
    .all()
    .map(({ sql }) => String(sql).replace(/\s+/g, " "));
