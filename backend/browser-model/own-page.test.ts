import { mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { request } from "node:http";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { Browsers } from "./browsers";
import { lentMind } from "./lent-mind";
import { type FromPage, SOCKET_PATH, type ToPage } from "./wire";

const app = mkdtempSync(join(tmpdir(), "app-"));
writeFileSync(join(app, "index.html"), "<html><head></head><body></body></html>");
const browsers = new Browsers(() => {});
const backend = createBackend({ app, browsers, mind: lentMind(browsers) });
let origin: string;
let port: string;
beforeAll(async () => {
  origin = await backend.listen();
  port = new URL(origin).port;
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

/** Opens the app's page in a browser that has a model, which answers with the browser's name, and keeps what it is told. */
async function openBrowser(name: string, known = "") {
  const page = await fetch(origin, { headers: { Cookie: known } });
  const cookie = page.headers.getSetCookie()[0]?.split(";")[0] ?? known;
  const told: ToPage[] = [];
  const headers = { Cookie: cookie, Origin: origin };
  const line = new WebSocket(origin.replace("http", "ws") + SOCKET_PATH, { headers } as never);
  const tell = (message: FromPage) => line.send(JSON.stringify(message));
  line.onopen = () => tell({ type: "lends", writes: ["en"], translator: false });
  line.onmessage = ({ data }) => {
    const message = JSON.parse(String(data)) as ToPage;
    told.push(message);
    if (message.type !== "ask") return;
    const { id } = message;
    tell({ type: "part", id, text: JSON.stringify({ wish: "none", about: "", words: `I am ${name}.` }) });
    tell({ type: "done", id });
  };
  return { cookie, told, close: () => line.close() };
}

test("a browser hears and answers the learner who is signed in there alone, until they sign out", async () => {
  const browsers = [await openBrowser("the first"), await openBrowser("the second")] as const;
  const [first, second] = browsers;
  const anna = await chattingLearner(backend, { origin, ...first });
  const ben = await chattingLearner(backend, { origin, ...second });
  const stranger = await openBrowser("a stranger");
  const elsewhere = await chattingLearner(backend, { origin });
  expect(await anna.say("I like soup.")).toBe("I am the first.");
  expect(await ben.say("I like tea.")).toBe("I am the second.");
  expect(await elsewhere.say("I like rain.")).not.toContain("I am");
  expect(stranger.told).toEqual([]);
  expect(JSON.stringify(first.told)).not.toMatch(/tea|rain/);

  await anna.ask("auth/logout", { refreshToken: anna.refreshToken });
  await ben.request("account", { confirm: "DELETE" }, "DELETE");
  for (const { cookie, told, close } of browsers) {
    await expect.poll(() => told.at(-1)).toEqual({ type: "forget" });
    close();
    const again = await openBrowser("the same", cookie);
    const carol = await chattingLearner(backend, { origin, cookie });
    expect(await carol.say("I like snow.")).toBe("I am the same.");
    expect(JSON.stringify(again.told)).not.toMatch(/soup|tea/);
    again.close();
  }
  stranger.close();
});
