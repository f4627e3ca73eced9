import { renameSync } from "node:fs";
import { DatabaseSync } from "node:sqlite";
import { createBackend } from "../backend/backend";
import { openFile } from "../backend/database";
import { asideOf } from "../backend/set-aside";

/**
 * A file whose tables the backend can't use any more makes way for a new one. Older versions do the same, and take a table
 * only as they made it themselves. So whoever has something new to keep leaves the tables that there are as they are, and
 * makes one of its own: then learners can go back to an older version, and return.
 */
export function setAsideOldData(file: string): void {
  if (!isReadable(file)) {
    const aside = asideOf(file);
    renameSync(file, aside);
    console.log(`The learners in ${file} are from an older version. They are now in ${aside}, and you begin afresh.`);
  }
}

/** Lets a backend take over the tables of a file, without the learners in them, and compares them with new ones. */
function isReadable(file: string): boolean {
  const made = madeBy();
  const tables = new DatabaseSync(":memory:");
  // What somebody's tool has added is no concern of the backend's, and may not work here.
  for (const [name, sql] of storedIn(file)) if (made.has(name)) tables.exec(sql);
  try {
    const known = madeBy(tables);
    return [...made].every(([name, sql]) => known.get(name) === sql);
  } catch {
    return false;
  }
}

function storedIn(file: string): Map<string, string> {
  const stored = openFile(file);
  try {
    // Fails here and now where nothing can be written.
    stored.exec("begin immediate; rollback");
    return statementsOf(stored);
  } finally {
    stored.close();
  }
}

function madeBy(database?: DatabaseSync): Map<string, string> {
  const backend = createBackend({ database });
  const statements = statementsOf(backend.database);
  void backend.close();
  return statements;
}

/** How the tables were made, and then their indexes, by their names. */
function statementsOf(database: DatabaseSync): Map<string, string> {
  const rows = database.prepare("select name, sql from sqlite_schema where sql is not null order by type desc").all();
  return new Map(rows.map(({ name, sql }) => [String(name), String(sql).replace(/\s+/g, " ")]));
}
