import { readFileSync } from "node:fs";
import type { IncomingMessage } from "node:http";
import { join } from "node:path";
import { upgradeWebSocket } from "@hono/node-server";
import { buildSync } from "esbuild";
import { type Context, Hono, type Next } from "hono";
import { parseJson, record } from "../../src/common/read-json";
import type { Reach } from "../mind/reach";
import type { Browsers } from "./browsers";
import type { LendingPage } from "./lending-page";
import { browserOf, nameBrowser } from "./page-cookie";
import { type FromPage, SOCKET_PATH } from "./wire";

const scriptPath = `${SOCKET_PATH}.js`;

/**
 * Adds the script to the page of the app that lends what its browser has on board, and listens to it. `reach` tells how far
 * words go to be heard and spoken.
 */
export function browserModel(browsers: Browsers, app: string, reach: Reach): Hono {
  const routes = new Hono();
  const page = () => readFileSync(join(app, "index.html"), "utf8");

  routes.get("/", async (c, next) => {
    if (!isOwnPage(c)) return next();
    nameBrowser(c);
    browsers.expect(browserOf(c));
    c.header("Cache-Control", "no-cache");
    return c.html(
      page().replace("</head>", `<script async src="${scriptPath}" data-reach="${reach}"></script></head>`),
    );
  });

  routes.get(scriptPath, (c) =>
    c.body(pageScript(), 200, { "Content-Type": "text/javascript", "Cache-Control": "no-cache" }),
  );

  routes.get(
    SOCKET_PATH,
    async (c: Context, next: Next) => (isOwnPage(c) && c.req.header("origin") ? next() : c.body(null, 403)),
    upgradeWebSocket((c) => {
      const browser = browserOf(c) ?? "";
      let lending: LendingPage;
      return {
        onOpen: (_event, line) => {
          lending = browsers.open(browser, (message) => line.send(JSON.stringify(message)));
        },
        onMessage: ({ data }) => {
          const told = record(parseJson(String(data)));
          if (told) browsers.hear(lending, told as FromPage);
        },
        onClose: () => browsers.close(lending),
      };
    }),
  );

  return routes;
}

/**
 * Any site can reach this computer, also under a name of its own that leads here. Only the app's own page may lend a model,
 * and so see what it is asked.
 */
function isOwnPage(c: Context): boolean {
  const { incoming } = c.env as { incoming?: IncomingMessage };
  const own = ["localhost", "127.0.0.1"].map((name) => `${name}:${incoming?.socket.localPort}`);
  const { host = "", origin } = c.req.header();
  return own.includes(host) && (origin === undefined || own.some((name) => origin === `http://${name}`));
}

let built: string | undefined;

function pageScript(): string {
  built ??= buildSync({
    entryPoints: [join(import.meta.dirname, "page/main.ts")],
    bundle: true,
    write: false,
    minify: true,
    format: "iife",
    target: "es2022",
  }).outputFiles[0]?.text;
  return built ?? "";
}
