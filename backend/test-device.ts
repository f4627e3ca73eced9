import { createHash } from "node:crypto";
import { vi } from "vitest";
import { abortable } from "../src/common/pause";
import { createBackend } from "./backend";
import { earsFor } from "./hearing/named-words.fixture";
import { scriptedMind } from "./mind/scripted-mind";

// A device and its backend in one process, for tests of the app's client. Whatever a test imports after this file finds
// them in the place of the phone.
vi.mock("../src/platform/app-info", () => import("./test-device"));
vi.mock("../src/platform/content-updates", () => import("./test-device"));
vi.mock("../src/platform/http", () => import("./test-device"));
vi.mock("../src/platform/ids", () => import("./test-device"));
vi.mock("../src/platform/key-value-store", () => import("./test-device"));
vi.mock("../src/platform/secure-store", () => import("./test-device"));

// To read a recording takes real time, while a test may let an hour pass.
vi.mock("./hearing/recorded-sound", async (original) => ({
  ...(await original<object>()),
  soundOf: async () => new Int16Array(),
}));

/** Hears the same in all recordings. */
const mind = { ...scriptedMind, ears: earsFor("I have lost my suitcase.") };

export const backend = createBackend({ mind, administrators: ["admin@example.com"], log: unexpected });

/** Every request that left the device, oldest first. */
export const requests: Request[] = [];

/** Answers in place of the backend while it is set. */
export const network: { answer?: (request: Request) => Response | Promise<Response> } = {};

export async function httpFetch(url: string, init?: RequestInit): Promise<Response> {
  const request = new Request(url, init);
  requests.push(request.clone());
  const answer = (async () => (network.answer ?? backend.fetch)(request))();
  return abortable(answer, init?.signal ?? undefined);
}

export const secureStore = { ...memoryStore(), shared: false };
export const keyValueStore = memoryStore();

export { randomUUID as randomUuid } from "node:crypto";

/** At once: a browser's own digest takes real time, while a test may let an hour pass. */
export const sha256 = async (text: string, encoding: "hex" | "base64") =>
  createHash("sha256").update(text).digest(encoding);

export const appInfo = {
  version: "1.4.0",
  build: "52",
  configuredVersion: "1.4.0",
  applicationId: "com.quorvel.chat",
  scheme: ["exp+quorvel", "quorvel-preview"],
  channel: undefined,
  backendOrigin: "https://backend.test/",
  testLearnerDomain: "cycle-test.invalid",
  transcribeModel: "gpt-transcribe",
};

export const contentUpdates = { runtimeVersion: undefined, channel: undefined };

function memoryStore() {
  const entries = new Map<string, string>();
  return {
    entries,
    get: async (key: string) => entries.get(key) ?? null,
    set: async (key: string, value: string) => void entries.set(key, value),
    remove: async (key: string) => void entries.delete(key),
    keys: async () => [...entries.keys()],
    removeMany: async (keys: readonly string[]) => {
      for (const key of keys) entries.delete(key);
    },
  };
}

/** Codes are read from `backend.codes`; anything else in the log is a fault of the backend. */
function unexpected(line: string): void {
  if (/failed|Error/.test(line)) console.error(line);
}
