import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { LendingPages } from "./lending-pages";
import { lentMind } from "./lent-mind";
import { SOCKET_PATH } from "./wire";

const app = mkdtempSync(join(tmpdir(), "app-"));
writeFileSync(join(app, "index.html"), "<html><head></head><body></body></html>");
const pages = new LendingPages(() => {});
const backend = createBackend({ app, pages, mind: lentMind(pages) });
let port: string;
beforeAll(async () => {
  port = new URL(await backend.listen()).port;
});
afterAll(async () => {
  await backend.close();
  rmSync(app, { recursive: true });
});

/** What a browser gets that asks under some name, for a page of some origin. */
function ask(path: string, host: string, origin?: string): Promise<{ status?: number; body: string }> {
  const upgrade = { Connection: "Upgrade", Upgrade: "websocket", "Sec-WebSocket-Version": "13" };
  const line = path === SOCKET_PATH && { ...upgrade, "Sec-WebSocket-Key": btoa("0123456789abcdef") };
  const headers = { Host: host, ...(origin && { Origin: origin }), ...line };
  return new Promise((resolve, reject) => {
    const asked = request({ host: "127.0.0.1", port, path, headers }, async (answer) => {
      resolve({ status: answer.statusCode, body: (await answer.toArray()).join("") });
    });
    asked.on("upgrade", ({ statusCode }, socket) => {
      socket.destroy();
      resolve({ status: statusCode, body: "" });
    });
    asked.on("error", reject).end();
  });
}

test.each([
  ["the app's own page", "localhost", "localhost", true],
  ["the same by its number", "127.0.0.1", "127.0.0.1", true],
  ["another site", "localhost", "evil.example", false],
  ["another site under a name that leads here", "evil.example", "evil.example", false],
  ["another server here", "localhost", "localhost:1", false],
  ["a program without a page", "localhost", undefined, false],
])("%s lends a model: %s, %s: %s", async (_who, host, site, lends) => {
  const named = (name: string) => (name.includes(":") ? name : `${name}:${port}`);
  const { status } = await ask(SOCKET_PATH, named(host), site && `http://${named(site)}`);
  expect(status).toBe(lends ? 101 : 403);
});

test("only under its own name, the page gets the script", async () => {
  const script = `${SOCKET_PATH}.js`;
  expect((await ask("/", `localhost:${port}`)).body).toContain(script);
  expect((await ask("/", `evil.example:${port}`)).body).not.toContain(script);
  expect((await ask(script, `localhost:${port}`)).body).toContain("LanguageModel");
});
