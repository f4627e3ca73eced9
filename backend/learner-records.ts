import type { SQLTagStore } from "node:sqlite";

/** Small JSON values of a learner, by name; they go when the learner's account does. */
export class Records {
  readonly #sql: SQLTagStore;

  constructor(sql: SQLTagStore) {
    this.#sql = sql;
  }

  get<T>(learner: string, name: string): T | undefined {
    const row = this.#sql.get`select value from records where learner = ${learner} and name = ${name}`;
    return row && (JSON.parse(row.value as string) as T);
  }

  set(learner: string, name: string, value: unknown): void {
    this.#sql.run`insert or replace into records values (${learner}, ${name}, ${JSON.stringify(value)})`;
  }
}
