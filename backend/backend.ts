import type { DatabaseSync } from "node:sqlite";
import { createAdaptorServer, type ServerType } from "@hono/node-server";
import { serveStatic } from "@hono/node-server/serve-static";
import { type Context, Hono } from "hono";
import { bodyLimit } from "hono/body-limit";
import { compress } from "hono/compress";
import type { ContentfulStatusCode } from "hono/utils/http-status";
import { WebSocketServer } from "ws";
import { ApiError } from "../src/api/api-error";
import { authorizationPage } from "./accounts/authorization-page";
import { OneTimeCodes } from "./accounts/codes";
import { accountDeletion } from "./accounts/deletion";
import { signInRoutes } from "./accounts/sign-in-routes";
import { signedIn } from "./accounts/signed-in";
import { testRuns } from "./accounts/test-runs";
import { routes as activities } from "./activities/routes";
import type { Browsers } from "./browser-model/browsers";
import { browserModel } from "./browser-model/routes";
import { routes as candidates } from "./candidates/routes";
import { Clock } from "./clock";
import type { BackendContext, LearnerEnv, TopicEngine } from "./context";
import { routes as conversations } from "./conversations/routes";
import { openDatabase } from "./database";
import type { Eyes } from "./eyes/eyes";
import { failureToTell } from "./failure-to-tell";
import { Faults } from "./faults";
import { routes as freeChat } from "./free-chat/routes";
import { routes as history } from "./history/routes";
import { pictureFiles } from "./learner/picture";
import { routes as learner } from "./learner/routes";
import { Records } from "./learner-records";
import { dailyRoutes } from "./library/daily-routes";
import { mediaFiles } from "./library/media-routes";
import { Narrations } from "./library/narrations";
import { routes as memory } from "./memory/routes";
import type { Mind } from "./mind/mind";
import { farthest } from "./mind/reach";
import { scriptedMind } from "./mind/scripted-mind";
import { flite } from "./mouth/flite";
import type { Mouth } from "./mouth/mouth";
import { routes as progress } from "./progress/routes";
import { appVersion } from "./shell/app-version";
import { routes as shell } from "./shell/routes";
import { routes as textVoice } from "./text-voice/routes";
import { topicRoutes } from "./topics/topic-routes";
import { LiveConnections } from "./voice/live-connections";
import { routes as voice } from "./voice/routes";
import { routes as workout } from "./workout/routes";

export type BackendOptions = {
  /** The database, or its file; in memory by default. */
  database?: string | DatabaseSync;
  /** Folder of the built app, served beside the API. */
  app?: string;
  administrators?: string[];
  /** Carries topic conversations; by default a live voice. */
  pipeline?: TopicEngine["pipeline"];
  sampleWeeks?: boolean;
  /** Who hears and understands the learner; by default a script. */
  mind?: Mind;
  /** Those in which the app is open, and which lend a model; by default none is asked. */
  browsers?: Browsers;
  /** Who speaks to the learner; by default a synthesiser of its own. */
  mouth?: Mouth;
  /** Who sees mistakes where no model does; by default rules alone. */
  eyes?: Eyes;
  keepReport?: BackendContext["keepReport"];
  log?(line: string): void;
};

export type Backend = BackendContext & {
  fetch(request: Request): Response | Promise<Response>;
  /** Listens on this machine only, on a free port unless one is given; gives the origin. */
  listen(port?: number): Promise<string>;
  close(): Promise<void>;
};

const base = "/api/mobile/v1/";

/** The app sends recordings of up to 4 MB. Any page in the same browser can send more, to use up all memory. */
const largestBody = 8_000_000;

/** The stand-in for the app's backend. */
export function createBackend(options: BackendOptions = {}): Backend {
  const database = openDatabase(options.database ?? ":memory:");
  const sql = database.createTagStore();
  const clock = new Clock();
  const log = options.log ?? (() => {});
  const { mind = scriptedMind, mouth = flite } = options;
  const context: BackendContext = {
    database,
    sql,
    records: new Records(sql),
    clock,
    faults: new Faults(),
    mind,
    browsers: options.browsers,
    mouth,
    eyes: options.eyes,
    voices: new LiveConnections(mind, mouth),
    codes: new OneTimeCodes(clock, log),
    administrators: options.administrators ?? [],
    sampleWeeks: options.sampleWeeks ?? false,
    topicEngine: { pipeline: options.pipeline ?? "realtime", liveTurns: "compiled", openingBy: "model" },
    storeUpdate: { mode: "none" },
    keepReport: options.keepReport ?? (() => {}),
    log,
  };

  const narrations = new Narrations(context);
  const api = new Hono<LearnerEnv>()
    .use(context.faults.apply(base))
    .route("/", signInRoutes(context))
    .route("/", appVersion(context))
    .route("/", pictureFiles(context))
    .route("/", accountDeletion(context))
    // Everything below is asked by a signed-in learner.
    .use(signedIn(context))
    .route("/", testRuns(context))
    .route("/", learner(context))
    .route("/", shell(context))
    .route("/", freeChat(context))
    .route("/", memory(context))
    .route("/", progress(context))
    .route("/", dailyRoutes(context, narrations))
    .route("/", workout(context))
    .route("/", candidates(context))
    .route("/", conversations(context))
    .route("/", topicRoutes(context))
    .route("/", textVoice(context))
    .route("/", activities(context, narrations))
    .route("/", history(context))
    .route("/", voice(context));

  const site = new Hono<{ Variables: Partial<LearnerEnv["Variables"]> }>();
  site.use(bodyLimit({ maxSize: largestBody, onError: refuseLargeBody }));
  site.route(base, api).route("/api/mobile/oauth/authorize", authorizationPage(context));
  site.route("/api/media", mediaFiles(context, narrations));
  if (options.app && options.browsers)
    site.route("/", browserModel(options.browsers, options.app, farthest([mind.reach, mouth.reach ?? "computer"])));
  site.all("/api/*", () => {
    throw new ApiError("This backend doesn't offer that yet.", 404);
  });
  if (options.app) site.use(compress(), serveStatic({ root: options.app, onFound: cacheByName }));
  site.onError((error, c) => {
    const { message, status, code, maxSeconds } = failureToTell(context, c, error);
    return c.json({ error: message, code, maxSeconds }, status as ContentfulStatusCode);
  });

  const servers: ServerType[] = [];
  return {
    ...context,
    fetch: (request) => site.fetch(request),
    async listen(port = 0) {
      const websocket = { server: new WebSocketServer({ noServer: true }) };
      const server = createAdaptorServer({ fetch: site.fetch, websocket });
      await new Promise<void>((resolve, reject) => {
        server.once("error", reject).listen(port, "127.0.0.1", resolve);
      });
      servers.push(server);
      const address = server.address();
      return `http://localhost:${typeof address === "object" ? address?.port : port}`;
    },
    async close() {
      await context.voices.endAll();
      await Promise.all(servers.map((server) => new Promise((resolve) => server.close(resolve))));
      database.close();
    },
  };
}

function refuseLargeBody(): never {
  throw new ApiError("This is too large to be sent.", 413);
}

/** Files of the bundler carry a digest in their names; the page that names them is asked for again every time. */
function cacheByName(file: string, c: Context): void {
  c.header("Cache-Control", /[.-][0-9a-f]{32}\./.test(file) ? "public, max-age=31536000, immutable" : "no-cache");
}
