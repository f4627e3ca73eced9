import { execFileSync } from "node:child_process";
import { createServer, type RequestListener } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, test } from "vitest";
import { modelHere, startWith } from "./model-here";

const offers =
  (...names: string[]): RequestListener =>
  (_, answer) =>
    answer.end(JSON.stringify({ object: "list", data: names.map((id) => ({ id, object: "model" })) }));

const sendsOn: RequestListener = (request, answer) =>
  request.url === "/v1/models" ? answer.writeHead(302, { Location: "/v1/others" }).end() : offers("a")(request, answer);

async function foundAt(servers: RequestListener[], patience: number) {
  const open = servers.map((hear) => createServer(hear).listen(0, "127.0.0.1"));
  try {
    await Promise.all(open.map((server) => server.listening || new Promise((done) => server.once("listening", done))));
    const found = await modelHere(
      open.map((server) => `http://127.0.0.1:${(server.address() as AddressInfo).port}/v1`),
      patience,
    );
    return found?.model;
  } finally {
    for (const server of open) {
      server.closeAllConnections();
      server.close();
    }
  }
}

test.each<[what: string, servers: RequestListener[], model?: string, patience?: number]>([
  ["one that writes", [offers("nomic-embed-text:latest", "bge-m3", "qwen3:8b", "llama3.2")], "qwen3:8b"],
  ["none that answers on another computer", [offers("gpt-oss:120b-cloud", "kimi-k2:cloud")]],
  ["the one behind a server that has none", [offers("text-embedding-e5"), offers("gemma-3.gguf")], "gemma-3.gguf"],
  ["none in a page", [(_, answer) => answer.end("<!doctype html>")]],
  ["none behind a server that never answers", [() => {}], undefined, 100],
  ["none where another address would have to be asked", [sendsOn]],
])("of the models here, it finds %s", async (_what, servers, model, patience = 10_000) => {
  expect(await foundAt(servers, patience)).toBe(model);
});

test("a line for the shell here names the model, whatever it is called", () => {
  const server = { url: "http://127.0.0.1:8080/v1", model: "/models/Ann's own $HOME.gguf" };
  expect(startWith(server, "win32")).toBe(
    "$env:QUORVEL_AI_URL = 'http://127.0.0.1:8080/v1'; $env:QUORVEL_AI_MODEL = '/models/Ann''s own $HOME.gguf'; npm start",
  );
  const told = startWith(server).replace("npm start", "node -p process.env.QUORVEL_AI_MODEL");
  const shell = process.platform === "win32" ? "powershell" : "sh";
  expect(execFileSync(shell, ["-c", told], { encoding: "utf8" }).trim()).toBe(server.model);
});
