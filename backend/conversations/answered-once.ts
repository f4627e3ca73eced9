import { createHash } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import type { JsonRecord } from "../../src/common/read-json";
import type { BackendContext } from "../context";

export function createAnswerTable({ database }: BackendContext): void {
  database.exec(`
    create table if not exists answers (
      learner text not null references learners on delete cascade,
      request text not null,
      asked text not null,
      answer text not null,
      primary key (learner, request)
    ) strict, without rowid;
  `);
}

/** Whether a request has its answer already: whoever prepares one outside of the database needn't. */
export function isAnswered({ sql }: BackendContext, learner: string, request: string): boolean {
  return sql.get`select 1 from answers where learner = ${learner} and request = ${request}` !== undefined;
}

/** Does the work of a request once and whole: whoever repeats it gets the same answer, even when the first was lost. */
export function answeredOnce<T>(
  { database, sql }: BackendContext,
  learner: string,
  request: string,
  body: JsonRecord,
  work: () => T,
): T {
  const asked = createHash("sha256").update(JSON.stringify(body)).digest("hex");
  const known = sql.get`select asked, answer from answers where learner = ${learner} and request = ${request}`;
  if (known && known.asked !== asked) throw new ApiError("This request belongs to another message.", 409);
  if (known) return JSON.parse(String(known.answer));
  // Whoever reads first and writes later isn't let in after another writer.
  database.exec("begin immediate");
  try {
    const answer = JSON.stringify(work());
    sql.run`insert into answers values (${learner}, ${request}, ${asked}, ${answer})`;
    database.exec("commit");
    return JSON.parse(answer);
  } catch (error) {
    database.exec("rollback");
    throw error;
  }
}
