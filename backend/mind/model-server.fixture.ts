import type { IncomingMessage, ServerResponse } from "node:http";
import type { RealtimeSessionCreateRequest } from "openai/resources/realtime/realtime";
import type { JsonRecord } from "../../src/common/read-json";
import type { RealtimeSession } from "../../src/realtime/protocol/realtime-event";
import type { ModelConnection } from "../speech-model/model-connection";
import { playedTalk } from "../speech-model/script";
import { ServiceRules } from "../speech-model/service-rules";
import { localServer } from "./local-server.fixture";

/** A request as a language model gets it. */
export type Asked = {
  model: string;
  /** Where its rules stand. */
  instructions: string;
  /** The rest of the conversation; the newest words are the last. */
  said: { role: string; content: string }[];
  /** The name of the form that the answer must have, and its schema. */
  form?: string;
  schema?: JsonRecord;
  key?: string;
  body: JsonRecord;
};

/** What the learner has just written, without what the app tells beside it. */
export function latestWords({ said }: Asked): string {
  const [, words = '""'] = /^Their latest words: (.*)$/m.exec(said.at(-1)?.content.split("\n").at(-1) ?? "") ?? [];
  return JSON.parse(words);
}

/** A voice connection that the service has taken. */
export type Call = { session: RealtimeSessionCreateRequest; key?: string; goesOn: boolean };

/** What the service answers in place of words. */
export type Refusal = { status: number; error?: JsonRecord };

type Reply = string | JsonRecord | Refusal;

/** Where a server differs from the service that the interface comes from. */
export type Habit = {
  /** What it answers with 400, and why: a question, a recording's fields or a call's session. */
  refuses?(request: JsonRecord): string | false | undefined;
  /** It says so in the midst of an answer that seemed to begin well, with these details. */
  refusesLate?: JsonRecord;
  /** Stands before all that it writes without a form. */
  thinks?: string;
  /** Where thoughts have a place of their own, they come before a form, too. */
  thinksIn?: "reasoning" | "reasoning_content";
  /** Into which parts it puts an answer that has a form. */
  inForm?(words: string): Iterable<JsonRecord>;
  /** What it does after its last word, in place of ending the answer. */
  ends?(response: ServerResponse): void;
  /** Takes one request after another on the same connection. */
  staysOpen?: boolean;
};

/**
 * A server with the interface of language models, in this process. `answers` says what a model would; by default it
 * repeats the learner, or leaves a form empty. A transcriber hears `heard`, or refuses. Both also talk aloud, with whoever
 * makes a call.
 */
export async function modelServer() {
  const asked: Asked[] = [];
  const sounds: Uint8Array[] = [];
  const calls: Call[] = [];
  const lines = new Map<string, ModelConnection>();
  let callCount = 0;
  const { server, url, close } = await localServer(serve, () => double.gone++);
  server.on("connection", () => double.connections++);
  const double = {
    asked,
    /** The recordings that were sent to be written down. */
    sounds,
    answers: (({ said, form }) => (form ? {} : (said.at(-1)?.content ?? "Hello."))) as (
      request: Asked,
    ) => Reply | Promise<Reply>,
    /** What is asked in the background, by the name of its form: it is answered without being noted. */
    aside: {} as Record<string, (request: Asked) => Reply>,
    calls,
    /** No call is answered before. */
    ringing: Promise.resolve(),
    /** In place of taking a call. */
    refusal: undefined as Refusal | undefined,
    heard: "Hello." as string | Refusal | Promise<string> | ((fields: JsonRecord) => string),
    /** How many connections were made to it. */
    connections: 0,
    /** How many have gone before they had their answer. */
    gone: 0,
    habit: {} as Habit,
    /** Between two words of an answer. */
    pause: 0,
    url,
    /** Keeps back the answers to a form until the function is called that this gives. */
    holdBack(form: string): () => void {
      const { answers } = double;
      let release = () => {};
      const released = new Promise<void>((resolve) => {
        release = resolve;
      });
      double.answers = async (request) => {
        if (request.form === form) await released;
        return answers(request);
      };
      return release;
    },
    close: () => {
      for (const line of lines.values()) line.close();
      return close();
    },
  };

  async function serve(request: IncomingMessage, response: ServerResponse, sent: Buffer<ArrayBuffer>): Promise<void> {
    if (double.habit.staysOpen) response.removeHeader("Connection");
    const refuse = ({ status, error }: Refusal) =>
      response.writeHead(status, { "Content-Type": "application/json" }).end(JSON.stringify({ error }));
    const refused = (asked: JsonRecord): Refusal | undefined => {
      const message = double.habit.refuses?.(asked);
      return message ? { status: 400, error: { message } } : undefined;
    };
    if (request.url?.endsWith("/audio/transcriptions")) {
      const fields = await fieldsIn(request, sent);
      const refusal = refused(fields);
      if (refusal) return void refuse(refusal);
      const start = sent.indexOf("RIFF");
      sounds.push(sent.subarray(start, start + 8 + sent.readUInt32LE(start + 4)));
      const text = typeof double.heard === "function" ? double.heard(fields) : await double.heard;
      if (typeof text !== "string") return void refuse(text);
      return void response.writeHead(200, { "Content-Type": "application/json" }).end(JSON.stringify({ text }));
    }
    const key = request.headers.authorization?.replace("Bearer ", "");
    const [, call] = /\/realtime\/calls\/(\w+)\/hangup$/.exec(request.url ?? "") ?? [];
    if (call) {
      const line = lines.get(call);
      line?.close();
      return void (line ? response.end() : refuse({ status: 404, error: { message: "No such call" } }));
    }
    if (request.url?.endsWith("/realtime/calls")) {
      const { sdp, session: sentSession } = await fieldsIn(request, sent);
      const session = JSON.parse(String(sentSession));
      const refusal = double.refusal ?? refusalOf(session) ?? refused(session);
      if (refusal) return void refuse(refusal);
      const id = `rtc_${++callCount}`;
      const answer = await take(id, String(sdp), { session, key, goesOn: true });
      const headers = { "Content-Type": "application/sdp", Location: `/v1/realtime/calls/${id}` };
      return void response.writeHead(201, headers).end(answer);
    }
    const body = JSON.parse(sent.toString());
    const [rules, ...said] = body.messages;
    const { name: form, schema } = body.response_format?.json_schema ?? {};
    const question = { model: body.model, instructions: rules.content, said, form, schema, key, body };
    const { refuses, refusesLate, thinks = "", thinksIn = "content", inForm, ends } = double.habit;
    const message = refuses?.(body);
    if (message && !refusesLate) return void refuse({ status: 400, error: { message } });
    if (message) {
      response.writeHead(200, { "Content-Type": "text/event-stream" });
      return void response.end(`data: ${JSON.stringify({ error: { message, ...refusesLate } })}\n\n`);
    }
    const aside = double.aside[form];
    if (!aside) asked.push(question);
    const answer = await (aside ?? double.answers)(question);
    if (typeof answer === "object" && "status" in answer) return void refuse(answer as Refusal);
    response.writeHead(200, { "Content-Type": "text/event-stream" });
    const words = typeof answer === "string" ? answer : JSON.stringify(answer);
    const parts = function* () {
      if (!form || thinksIn !== "content") yield* inParts(thinks, thinksIn);
      yield* form && inForm ? inForm(words) : inParts(words);
    };
    for (const delta of parts()) {
      if (double.pause) await new Promise((resolve) => setTimeout(resolve, double.pause));
      // It may never end by itself.
      else await new Promise((resolve) => setImmediate(resolve));
      if (response.destroyed) return;
      response.write(`data: ${JSON.stringify({ choices: [{ index: 0, delta }] })}\n\n`);
    }
    if (ends) return ends(response);
    response.end("data: [DONE]\n\n");
  }

  /** Its speech model is made of the other two. */
  async function take(id: string, offer: string, call: Call): Promise<string> {
    const { ModelConnection } = await import("../speech-model/model-connection");
    const { modelMind } = await import("./model-mind");
    const { session } = call;
    const model = { url: double.url, model: String(session.model) };
    const mind = modelMind({ thinker: model, ears: model }, () => {});
    const line = new ModelConnection({ script: playedTalk([]).script, session: session as RealtimeSession, mind });
    calls.push(call);
    lines.set(id, line);
    void line.ended.then(() => {
      call.goesOn = false;
      lines.delete(id);
    });
    await double.ringing;
    return line.answer(offer);
  }

  return double;
}

const inParts = (words: string, place = "content") => words.split(/(?<=\s)/).map((part) => ({ [place]: part }));

/** The fields of a form; a list is sent as several fields of one name, which ends in brackets. */
async function fieldsIn({ headers }: IncomingMessage, sent: Buffer<ArrayBuffer>): Promise<JsonRecord> {
  const type = headers["content-type"] ?? "";
  const form: unknown = await new Response(sent, { headers: { "Content-Type": type } }).formData();
  const fields: Record<string, string | string[]> = {};
  for (const [name, value] of form as Iterable<[string, string]>) {
    const list = name.endsWith("[]") && name.slice(0, -2);
    if (list) fields[list] = [...(fields[list] ?? []), value];
    else fields[name] = value;
  }
  return fields;
}

function refusalOf(session: RealtimeSession): Refusal | undefined {
  const error = new ServiceRules().refusal({ type: "session.update", session });
  return error && { status: 400, error };
}

export type ModelServer = Awaited<ReturnType<typeof modelServer>>;
