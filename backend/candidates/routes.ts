import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { ArticleCandidate, ArticleCandidatePool } from "../../src/daily/candidates/article-candidate";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";
import { sources } from "./candidates";

/** What an administrator decided about a candidate, and when. */
type Decision = { action: "admit" | "dismiss" | "publish"; at: number };

const queuedMs = 10_000;
const producedMs = 40_000;

/** The pool from which articles are made. The production is played: it takes its time and adds nothing to the library. */
export function routes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  const { database, sql } = context;
  database.exec(`
    create table if not exists candidate_decisions (
      candidate text primary key,
      action text not null,
      at integer not null
    ) strict;
  `);
  const decisionOn = (id: string) =>
    sql.get`select action, at from candidate_decisions where candidate = ${id}` as Decision | undefined;

  const candidates = (): ArticleCandidate[] =>
    sources.map((source) => ({
      qaPassed: false,
      sourceChecked: false,
      candidateDate: "2026-12-20",
      wordCount: source.text.split(/\s+/).length,
      ...source,
      status: statusOf(decisionOn(source.id), context.clock.now()),
    }));

  routes.use("admin/article-candidates", async (c, next) => {
    if (!context.administrators.includes(c.get("owner")))
      throw new ApiError("Article candidates are not open to this account.", 403);
    await next();
  });

  routes.get("admin/article-candidates", (c) => {
    const all = candidates();
    const pendingAdmission = all.filter(({ status }) => status === "new");
    const pendingPublication = all.filter(({ status }) => !["new", "dismissed", "published"].includes(status));
    const pool: ArticleCandidatePool = {
      pendingAdmission,
      pendingPublication,
      count: pendingAdmission.length,
      target: 5,
      generating: false,
    };
    return c.json(pool);
  });

  routes.post("admin/article-candidates", async (c) => {
    const { id, action } = await requestBody(c);
    const candidate = candidates().find((other) => other.id === id);
    const from = { admit: "new", dismiss: "new", publish: "draft" }[String(action)];
    if (!candidate || !from) throw new ApiError("没有这篇候选文章。", 404);
    if (candidate.status !== from) throw new ApiError("这篇文章的状态已经变了，请刷新。", 409);
    sql.run`
      insert or replace into candidate_decisions values (${candidate.id}, ${String(action)}, ${context.clock.now()})`;
    return c.json({});
  });

  return routes;
}

function statusOf(decision: Decision | undefined, now: number): string {
  if (!decision) return "new";
  const { action, at } = decision;
  if (action === "dismiss") return "dismissed";
  if (action === "publish") return "published";
  return now < at + queuedMs ? "queued" : now < at + producedMs ? "working" : "draft";
}
