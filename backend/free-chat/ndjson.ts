import type { Context } from "hono";
import { stream } from "hono/streaming";
import type { BackendContext } from "../context";
import { failureToTell } from "../failure-to-tell";

/** Streams one JSON object a line; a failure on the way is the last of them. */
export function ndjson(
  context: BackendContext,
  c: Context,
  events: AsyncIterable<unknown> | Iterable<unknown>,
): Response {
  c.header("Content-Type", "application/x-ndjson");
  return stream(c, async (lines) => {
    try {
      for await (const event of events) await lines.writeln(JSON.stringify(event));
    } catch (error) {
      const { message, code } = failureToTell(context, c, error);
      await lines.writeln(JSON.stringify({ type: "error", error: message, code }));
    }
  });
}
