import type { Context } from "hono";
import { ApiError } from "../src/api/api-error";
import { filled, type JsonRecord, parseJson, record } from "../src/common/read-json";

const longestText = 4000;

/** The JSON record that a request carries. */
export async function requestBody(c: Context): Promise<JsonRecord> {
  const body = record(parseJson(await c.req.text()));
  if (!body) throw new ApiError("The request could not be read.", 400);
  return body;
}

/** What the learner has written; nothing for what says nothing. */
export function writtenWords(value: unknown): string | undefined {
  const words = filled(value);
  if (words && words.length > longestText)
    throw new ApiError("This text is too long. Please send at most 4,000 characters at a time.", 400);
  return words;
}
