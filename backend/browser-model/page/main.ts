import { parseJson } from "../../../src/common/read-json";
import { type FromPage, type PageQuestion, SOCKET_PATH, type ToPage } from "../wire";
import { followModel } from "./offer";
import { modelState } from "./own-model";
import { Readings } from "./readings";
import { hasTranslator, translate } from "./translator";

/** Runs in the page beside the app, which knows nothing of it, and lends the backend what this browser has on board. */

/** So often a page looks whether the backend is back. */
const lookAgain = 2000;

/** The browser says so of a question that it will never take. */
const refusals = ["QuotaExceededError", "NotSupportedError", "TypeError", "SyntaxError"];

const readings = new Readings();
const underWay = new Map<number, AbortController>();
let line: WebSocket | undefined;

function tell(message: FromPage): void {
  if (line?.readyState === WebSocket.OPEN) line.send(JSON.stringify(message));
}

async function lend(): Promise<void> {
  tell({ type: "lends", model: (await modelState()) === "available", translator: hasTranslator });
}

function connect(): void {
  line = new WebSocket(SOCKET_PATH);
  line.onopen = () => void lend();
  line.onmessage = ({ data }) => hear(parseJson(data) as ToPage);
  line.onclose = () => {
    for (const work of underWay.values()) work.abort();
    setTimeout(connect, lookAgain);
  };
}

function hear(message: ToPage): void {
  if (message.type === "ask") void work(message, (signal) => answer(message.id, message.question, signal));
  if (message.type === "translate") void work(message, (signal) => translate(message.texts, message.language, signal));
  if (message.type === "read") void readings.ahead(message.question);
  if (message.type === "stop") underWay.get(message.id)?.abort();
}

async function work(
  { id, type }: { id: number; type: "ask" | "translate" },
  does: (signal: AbortSignal) => Promise<readonly string[] | undefined>,
): Promise<void> {
  const own = new AbortController();
  underWay.set(id, own);
  tell({ type: "taken", id });
  try {
    tell({ type: "done", id, translations: await does(own.signal) });
  } catch (error) {
    if (own.signal.aborted) return;
    const { name, message } = error as Error;
    const refused = refusals.includes(name);
    if (type === "ask" && !refused) readings.forget();
    tell({ type: "failed", id, reason: `${name}: ${message}`, refused });
  } finally {
    underWay.delete(id);
  }
}

async function answer(id: number, question: PageQuestion, signal: AbortSignal): Promise<undefined> {
  const session = await readings.knowing(question, signal);
  try {
    const newest = question.said.slice(-1);
    const form = { responseConstraint: question.schema, omitResponseConstraintInput: true };
    const parts = session.promptStreaming(newest, { ...(question.schema && form), signal });
    for await (const text of parts) tell({ type: "part", id, text });
  } finally {
    session.destroy();
  }
}

connect();
void followModel(lend);
