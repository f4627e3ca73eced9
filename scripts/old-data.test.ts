import { existsSync, mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { expect, onTestFinished, test } from "vitest";
import { createBackend } from "../backend/backend";
import { setAsideOldData } from "./old-data";

test.each([
  ["stays where the backend can add what its tables lack", "alter table article_turns drop column aloud", true],
  ["stays where a tool has left its statistics there", "analyze", true],
  ["makes way where it can't be read any more", "alter table conversations rename column conversation to talk", false],
])("a file of an older version %s", async (_name, older, stays) => {
  const folder = mkdtempSync(join(tmpdir(), "quorvel-"));
  onTestFinished(() => rmSync(folder, { recursive: true }));
  const file = join(folder, "learners.sqlite");
  await createBackend({ database: file }).close();
  const database = new DatabaseSync(file);
  database.exec(older);
  database.close();
  setAsideOldData(file);
  expect(existsSync(file)).toBe(stays);
});
