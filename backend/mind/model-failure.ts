import { APIConnectionError, APIError, APIUserAbortError } from "openai";
import { ApiError } from "../../src/api/api-error";
import { TimeOut } from "../../src/common/deadline";

/**
 * Why nobody hears or answers, in the learner's words. The app takes this status for a busy moment: the words are kept,
 * and can be sent again.
 */
export class ModelFailure extends ApiError {
  /** Whether other words may well get an answer: the model had none for these, or its server refused them. */
  readonly words?: "unanswered" | "refused";

  constructor(reason: string, words?: ModelFailure["words"]) {
    super(reason, 429);
    this.words = words;
  }
}

export const emptyAnswer = () =>
  new ModelFailure("The coach's AI gave an empty answer. Please try again.", "unanswered");

/** Whoever was answering has gone, and another may answer the same. */
export class AnswererGone extends Error {}

/** Whoever is asked can't take the question as it is. */
export class NotTaken extends Error {}

/** There is an answer, but it is taken for harmful and held back: it will be the next time, too. */
export class Withheld extends Error {}

class Endless extends TimeOut {}
export const endless = () => new Endless("The answer had no end");

/** A server says so of itself, and may well answer the same question later. */
const passing = /^(?:server_|overloaded|rate_limit|service_unavailable)/;

/** The server doesn't take what it was asked, or how it was asked. Some say so only in their answer, without a status. */
export function isRefused(error: unknown): boolean {
  if (error instanceof NotTaken) return true;
  if (!(error instanceof APIError) || error instanceof APIConnectionError || error instanceof APIUserAbortError)
    return false;
  const { status, code, type } = error;
  if (status !== undefined) return status === 400 || status === 422;
  const told = Number(code);
  return !(told === 408 || told === 429 || told > 499 || [code, type].some((name) => passing.test(String(name))));
}

/** The failure as the learner reads it. */
export function failureOf(error: unknown): ModelFailure {
  if (error instanceof ModelFailure) return error;
  const hasNone = error instanceof Endless || error instanceof Withheld;
  const words = hasNone ? "unanswered" : isRefused(error) ? "refused" : undefined;
  return new ModelFailure(reasonOf(error), words);
}

const again = "Please try again.";

function reasonOf(error: unknown): string {
  if (error instanceof TimeOut) return `The coach's AI took too long to answer. ${again}`;
  if (error instanceof APIConnectionError) return `The coach's AI can't be reached. ${again}`;
  if (!(error instanceof APIError)) return `The coach's AI couldn't answer. ${again}`;
  const { status = 0, code } = error;
  if (status === 401 || status === 403) return "The coach's AI doesn't accept the key that it was given.";
  if (status === 402 || code === "insufficient_quota") return "The account of the coach's AI has no credit left.";
  if (status === 429) return "The coach's AI has too much to do right now. Please try again in a minute.";
  if (status === 404) return "The coach's AI isn't there under the name or address that it was given.";
  return `The coach's AI couldn't answer. ${again}`;
}

/** The cause for the terminal. Services like to quote the key that they refuse, whole or in part. */
export function causeOf(error: unknown, key: string): string {
  const told = toldBy(error).filter(Boolean).join(" ");
  const secret = key.length > 4 ? told.replaceAll(key, "…") : told;
  return secret.replace(/\S*\*{2,}\S*/g, "…").slice(0, 500);
}

/** That a connection broke is all that an error says: why it did stands in the causes beneath it. */
function toldBy(error: unknown): unknown[] {
  if (!(error instanceof Error)) return [error];
  const { message, code, cause } = error as Error & { code?: string };
  return [message, code, ...toldBy(cause)];
}
