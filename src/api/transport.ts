import { connected, noConnection } from "../common/connected";
import { withDeadline } from "../common/deadline";
import { filled, finite, type JsonRecord, parseJson, record, text } from "../common/read-json";
import { httpFetch } from "../platform/http";
import { ApiError } from "./api-error";
import { productHeaders, requestAddress } from "./backend-address";
import { held } from "./session-store";
import { timeLimit } from "./time-limit";
import { unreadableAnswer } from "./unreadable-answer";

/**
 * One JSON exchange. A success with an empty body, or with one that isn't JSON, gives an empty record; a web page comes
 * from somebody else, such as a network that wants a sign-in of its own first.
 */
export function raw(
  path: string,
  body?: unknown,
  accessToken?: string,
  method = body === undefined ? "GET" : "POST",
  caller?: AbortSignal,
): Promise<JsonRecord> {
  return withDeadline(
    timeLimit(path, body),
    async (signal) => {
      const headers = { "Content-Type": "application/json", ...requestHeaders(path, accessToken) };
      const init = { method, headers, signal, ...(body !== undefined && { body: JSON.stringify(body) }) };
      const response = await connected(httpFetch(requestAddress(path), init));
      const content = await connected(response.text());
      const answer = record(parseJson(content)) ?? {};
      if (!response.ok) throw refusal(response.status, answer);
      if (/^\s*</.test(content)) throw unreadableAnswer();
      return answer;
    },
    caller,
  );
}

/**
 * One streamed exchange: every object of the answer goes to `onEvent` as soon as its line is complete. What that throws
 * ends the exchange; without a message of its own it reads like a broken connection.
 */
export function rawNdjson(
  path: string,
  body: unknown,
  accessToken: string,
  onEvent: (event: JsonRecord) => void,
  accept?: string,
): Promise<void> {
  return withDeadline(120_000, async (signal) => {
    const headers = {
      "Content-Type": "application/json",
      ...(accept && { Accept: accept }),
      ...requestHeaders(path, accessToken),
    };
    const init = { method: "POST", headers, signal, body: JSON.stringify(body) };
    const response = await connected(httpFetch(requestAddress(path), init));
    if (!response.ok) throw refusal(response.status, record(parseJson(await connected(response.text()))) ?? {});
    if (!response.body) throw new Error("The server did not return a response stream.");
    await readLines(response.body, signal, (line) => onEvent(streamObject(line)));
  }).catch((error) => {
    throw error.message ? error : noConnection();
  });
}

/** The headers of every request below the API version, whoever sends it. */
export function requestHeaders(path: string, accessToken?: string): Record<string, string> {
  const ownAccount = /^(auth|oauth|cycle-test)\//.test(path);
  return {
    ...productHeaders,
    ...(held.testRun && !ownAccount && { "X-Quorvel-Test-Run": held.testRun.id }),
    ...(accessToken && { Authorization: `Bearer ${accessToken}` }),
  };
}

async function readLines(body: ReadableStream<Uint8Array>, signal: AbortSignal, onLine: (line: string) => void) {
  const reader = body.getReader();
  const decoder = new TextDecoder();
  let pending = "";
  try {
    for (;;) {
      const { done, value } = await connected(reader.read());
      signal.throwIfAborted();
      const lines = (pending + decoder.decode(value, { stream: !done })).split("\n");
      pending = done ? "" : (lines.pop() ?? "");
      for (const line of lines) if (line.trim()) onLine(line);
      if (done) return;
    }
  } finally {
    reader.cancel().catch(() => {});
  }
}

function streamObject(line: string): JsonRecord {
  const object = record(parseJson(line));
  if (!object) throw unreadableAnswer();
  return object;
}

function refusal(status: number, answer: JsonRecord): ApiError {
  const message = filled(answer.error) ?? `Request failed (${status})`;
  const maxSeconds = finite()(answer.maxSeconds);
  return new ApiError(message, status, text()(answer.code), maxSeconds && maxSeconds > 0 ? maxSeconds : undefined);
}
