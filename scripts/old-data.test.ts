import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { expect, onTestFinished, test } from "vitest";
import { createBackend } from "../backend/backend";
import { isInUse, isUnusable } from "../backend/database";
import { articleMessages } from "../backend/voice/articles/article-turns";
import { setAsideOldData } from "./old-data";

function newFile(): string {
  const folder = mkdtempSync(join(tmpdir(), "quorvel-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  return join(folder, "learners.sqlite");
}

const searchTable = `
  create virtual table found using fts5 (words);
  create trigger finds after insert on conversations begin insert into found values (new.conversation); end;
  create view lost as select * from gone;`;

test.each([
  ["stays where the backend can add what it lacks", "drop table taught_wordings", true],
  ["stays where a tool has left its statistics there", "analyze", true],
  ["stays where a tool has left tables, triggers and views there", searchTable, true],
  ["makes way where it can't be read any more", "alter table conversations rename column conversation to talk", false],
])("a file of an older version %s", async (_name, older, stays) => {
  const file = newFile();
  await createBackend({ database: file }).close();
  const database = new DatabaseSync(file);
  database.exec(older);
  database.close();
  setAsideOldData(file);
  expect(existsSync(file)).toBe(stays);
  await createBackend({ database: file }).close();
});

/** Versions set a file aside for any other form of these tables: a new one gets its line here, and no line ever changes. */
const olderTables = readFileSync(join(import.meta.dirname, "older-tables.txt"), "utf8")
  .trim()
  .split("\n");

test("who goes back to an older version finds its tables there, also after one that had added a column", async () => {
  const file = newFile();
  await createBackend({ database: file }).close();
  const database = new DatabaseSync(file);
  database.exec(`
    drop table spoken_article_turns;
    alter table article_turns add aloud integer not null default 0;
    insert into learners values ('ann', null);
    insert into article_turns values
      (1, 'ann', 'swifts-b1', 'talk', 'one', 'Hi!', '', 0, 1),
      (2, 'ann', 'swifts-b1', 'talk', 'two', 'Why?', '', 0, 0);`);
  database.close();
  setAsideOldData(file);
  const backend = createBackend({ database: file });
  onTestFinished(() => backend.close());
  const tables = backend.database.prepare("select sql from sqlite_schema").all();
  const statements = tables.map(({ sql }) => String(sql).replace(/\s+/g, " ").trim());
  expect(statements).toEqual(expect.arrayContaining(olderTables));
  expect(articleMessages(backend, "ann", "talk")).toMatchObject([{ spoken: true }, { spoken: false }]);
});

test.each([
  ["is none", false, (file: string) => writeFileSync(file, "Dear diary, today I learnt nothing about databases.")],
  [
    "somebody keeps to themselves",
    true,
    (file: string) => {
      const tool = new DatabaseSync(file);
      tool.exec("create table notes (note text); begin exclusive");
      onTestFinished(() => tool.close());
    },
  ],
])("a database that %s stays where it is, and the failure says so", (_name, inUse, spoil) => {
  const file = newFile();
  spoil(file);
  let failure: unknown;
  try {
    setAsideOldData(file);
  } catch (error) {
    failure = error;
  }
  expect([isUnusable(failure), isInUse(failure), existsSync(file)]).toEqual([true, inUse, true]);
});
