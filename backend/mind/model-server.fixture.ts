import { createServer, type IncomingMessage, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import type { JsonRecord } from "../../src/common/read-json";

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

/** What the service answers in place of words. */
export type Refusal = { status: number; error?: JsonRecord };

type Reply = string | JsonRecord | Refusal;

/**
 * A server with the interface of language models, in this process. `answers` says what a model would; by default it
 * repeats the learner, or leaves a form empty. A transcriber hears `heard`, or refuses.
 */
export async function modelServer() {
  const asked: Asked[] = [];
  const sounds: Uint8Array[] = [];
  const server = createServer((request, response) => void serve(request, response).catch(() => response.destroy()));
  const double = {
    asked,
    /** The recordings that were sent to be written down. */
    sounds,
    answers: (({ said, form }) => (form ? {} : (said.at(-1)?.content ?? "Hello."))) as (
      request: Asked,
    ) => Reply | Promise<Reply>,
    /** What is asked in the background, by the name of its form: it is answered without being noted. */
    aside: {} as Record<string, (request: Asked) => Reply>,
    heard: "Hello." as string | Refusal,
    /** Between two words of an answer. */
    pause: 0,
    url: "",
    close: () => {
      server.closeAllConnections();
      return new Promise<void>((resolve) => server.close(() => resolve()));
    },
  };

  async function serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const chunks: Uint8Array[] = [];
    for await (const chunk of request) chunks.push(chunk);
    const sent = Buffer.concat(chunks);
    const refuse = ({ status, error }: Refusal) =>
      response.writeHead(status, { "Content-Type": "application/json" }).end(JSON.stringify({ error }));
    if (request.url?.endsWith("/audio/transcriptions")) {
      const start = sent.indexOf("RIFF");
      sounds.push(sent.subarray(start, start + 8 + sent.readUInt32LE(start + 4)));
      if (typeof double.heard !== "string") return void refuse(double.heard);
      return void response
        .writeHead(200, { "Content-Type": "application/json" })
        .end(JSON.stringify({ text: double.heard }));
    }
    const body = JSON.parse(sent.toString());
    const [rules, ...said] = body.messages;
    const { name: form, schema } = body.response_format?.json_schema ?? {};
    const key = request.headers.authorization?.replace("Bearer ", "");
    const question = { model: body.model, instructions: rules.content, said, form, schema, key, body };
    const aside = double.aside[form];
    if (!aside) asked.push(question);
    const answer = await (aside ?? double.answers)(question);
    if (typeof answer === "object" && "status" in answer) return void refuse(answer as Refusal);
    response.writeHead(200, { "Content-Type": "text/event-stream" });
    const words = typeof answer === "string" ? answer : JSON.stringify(answer);
    for (const content of words.split(/(?<=\s)/)) {
      if (double.pause) await new Promise((resolve) => setTimeout(resolve, double.pause));
      response.write(`data: ${JSON.stringify({ choices: [{ index: 0, delta: { content } }] })}\n\n`);
    }
    response.end("data: [DONE]\n\n");
  }

  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  double.url = `http://localhost:${(server.address() as AddressInfo).port}/v1`;
  return double;
}

export type ModelServer = Awaited<ReturnType<typeof modelServer>>;
