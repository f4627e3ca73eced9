import { mkdirSync } from "node:fs";
import { dirname } from "node:path";
import { DatabaseSync } from "node:sqlite";
import { createAdaptorServer, type ServerType } from "@hono/node-server";
import { serveStatic } from "@hono/node-server/serve-static";
import { Hono } from "hono";
import type { ContentfulStatusCode } from "hono/utils/http-status";
import { ApiError } from "../src/api/api-error";
import { Clock } from "./clock";
import type { BackendContext, LearnerEnv } from "./context";
import { Faults } from "./faults";

export type BackendOptions = {
  /** File of the database; in memory by default. */
  database?: string;
  /** Folder of the built app, served beside the API. */
  app?: string;
  log?(line: string): void;
};

export type Backend = BackendContext & {
  fetch(request: Request): Response | Promise<Response>;
  /** Listens on this machine only, on a free port unless one is given; gives the origin. */
  listen(port?: number): Promise<string>;
  close(): Promise<void>;
};

const base = "/api/mobile/v1/";

/** The stand-in for the app's backend. */
export function createBackend({ database = ":memory:", app, log = () => {} }: BackendOptions = {}): Backend {
  if (database !== ":memory:") mkdirSync(dirname(database), { recursive: true });
  const context: BackendContext = {
    database: new DatabaseSync(database),
    clock: new Clock(),
    faults: new Faults(),
    codes: new Map(),
    log,
  };

  const api = new Hono<LearnerEnv>();
  const site = new Hono().use(`${base}*`, context.faults.apply(base)).route(base, api);
  if (app) site.use(serveStatic({ root: app }));
  site.onError((error, c) => {
    if (!(error instanceof ApiError)) {
      log(`${c.req.method} ${c.req.path} failed: ${error.stack}`);
      return c.json({ error: "Something went wrong. Please try again." }, 500);
    }
    const { message, status, code, maxSeconds } = error;
    return c.json({ error: message, code, maxSeconds }, status as ContentfulStatusCode);
  });

  let server: ServerType | undefined;
  return {
    ...context,
    fetch: site.fetch,
    async listen(port = 0) {
      server = createAdaptorServer({ fetch: site.fetch });
      const listening = server;
      await new Promise<void>((resolve, reject) => {
        listening.once("error", reject).listen(port, "127.0.0.1", resolve);
      });
      const address = listening.address();
      return `http://localhost:${typeof address === "object" ? address?.port : port}`;
    },
    async close() {
      await new Promise((resolve) => (server ? server.close(resolve) : resolve(undefined)));
      context.database.close();
    },
  };
}
