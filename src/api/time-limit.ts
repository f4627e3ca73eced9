import { record } from "../common/read-json";

/** How long a JSON exchange may take, answer included: longer where a model works on it. */
export function timeLimit(path: string, body?: unknown): number {
  if (path === "admin/article-candidates" && record(body)?.action === "publish") return 180_000;
  return slowPaths.test(path) ? 120_000 : 35_000;
}

const slowPaths =
  /^(account$|review$|correction-workout|knowledge\/|text-voice\/|daily\/articles\/.*\/(ask|ask-stream|practice)$)/;
