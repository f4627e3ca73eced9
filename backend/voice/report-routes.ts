import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import {
  finite,
  type JsonRecord,
  listOf,
  oneOf,
  optional,
  type Reader,
  record,
  recordOf,
  text,
} from "../../src/common/read-json";
import type { BackendContext, LearnerEnv } from "../context";
import { requestBody } from "../request-body";
import { noteSpoken } from "./note-spoken";

const id = text({ min: 1, max: 200 });
const seconds = finite({ min: 0, max: 600 });

/** What the app reports of a voice connection. It is checked, so that a wrong report shows up. */
const reports: Readonly<Record<string, Reader<JsonRecord>>> = {
  "voice/prompt-audit": recordOf("kept", {
    captureVersion: oneOf([2]),
    connectionId: id,
    sequence: finite({ min: 1 }),
    direction: oneOf(["outgoing", "incoming"]),
    events: listOf(record),
  }),
  "voice/timings": recordOf("kept", { attemptId: id, mode: id, samples: listOf(record) }),
  "voice/meter": recordOf("kept", { callId: id, turnId: id, seconds, utteranceSeconds: optional(seconds) }),
  "voice/closed": recordOf("kept", { callId: id }),
  "voice/error": recordOf("kept", {
    category: oneOf([
      "connection_timeout",
      "connection_failed",
      "no_audio",
      "transcription_failed",
      "send_failed",
      "realtime_rejected",
    ]),
  }),
  "usage/realtime": recordOf("kept", { callId: id, responseId: id, kind: oneOf(["response", "transcription"]) }),
  "analytics/funnel": recordOf("kept", { id, event: id }),
};

/** What follows from a report. */
const consequences: { [path in string]?: (context: BackendContext, learner: string, report: JsonRecord) => void } = {
  "voice/prompt-audit": noteSpoken,
  // A service that talks with the app itself tells nobody here.
  "voice/closed": ({ voices }, _learner, { callId }) => voices.end(String(callId)),
};

export function reportRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();
  for (const [path, read] of Object.entries(reports)) {
    routes.post(path, async (c) => {
      const report = read(await requestBody(c));
      if (!report) throw new ApiError("This report can't be read.", 400);
      context.keepReport(path, report);
      consequences[path]?.(context, c.get("learner"), report);
      return c.json({});
    });
  }
  return routes;
}
