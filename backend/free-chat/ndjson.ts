import type { Context } from "hono";
import { stream } from "hono/streaming";
import { ApiError } from "../../src/api/api-error";

/** Streams one JSON object a line; a failure on the way is the last of them. */
export function ndjson(c: Context, events: AsyncIterable<unknown> | Iterable<unknown>): Response {
  c.header("Content-Type", "application/x-ndjson");
  return stream(c, async (lines) => {
    try {
      for await (const event of events) await lines.writeln(JSON.stringify(event));
    } catch (error) {
      if (!(error instanceof ApiError)) throw error;
      const { message, code } = error;
      await lines.writeln(JSON.stringify({ type: "error", error: message, code }));
    }
  });
}
