import type { Context } from "hono";
import { ApiError } from "../src/api/api-error";
import { type JsonRecord, parseJson, record } from "../src/common/read-json";

/** The JSON record that a request carries. */
export async function requestBody(c: Context): Promise<JsonRecord> {
  const body = record(parseJson(await c.req.text()));
  if (!body) throw new ApiError("The request could not be read.", 400);
  return body;
}
