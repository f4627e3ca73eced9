import { afterAll } from "vitest";
import { createBackend } from "../backend";
import { modelMind } from "./model-mind";
import { modelServer } from "./model-server.fixture";
import { RightOfWay } from "./right-of-way";

/** A backend that thinks with the double of a model's server, for all tests of the file that asks for it. */
export async function thinkingBackend() {
  const server = await modelServer();
  // A search that comes later than its test would disturb the next one.
  const way = new RightOfWay(0);
  const backend = createBackend({ mind: modelMind({ thinker: { url: server.url, model: "m" } }, () => {}, way) });
  afterAll(async () => {
    await backend.close();
    await server.close();
  });
  return { server, backend };
}
