import { afterAll, beforeAll, expect, test } from "vitest";
import { type ModelServer, modelServer } from "../mind/model-server.fixture";
import { Transcriber, wordsIn } from "./transcriber";

let server: ModelServer;
beforeAll(async () => {
  server = await modelServer();
});
afterAll(() => server.close());

test("a silent take isn't sent, and what is no speech counts as silence", async () => {
  const ears = new Transcriber({ url: server.url, key: "sk-1", model: "hearer" }, () => {});
  const loud = new Int16Array(16_000).map((_, place) => 3000 * Math.sin(place / 10));
  expect(await ears.hear(new Int16Array(16_000).fill(20))).toBe("");
  expect(server.sounds).toHaveLength(0);
  expect(await ears.hear(loud)).toBe("Hello.");
  const transcripts = ["[BLANK_AUDIO]", " (wind blowing) ", "", "...", "[noise] Yes, 3."];
  expect(transcripts.map(wordsIn)).toEqual(["", "", "", "", "Yes, 3."]);
  server.heard = { status: 401, error: { message: "Wrong key" } };
  await expect(ears.hear(loud)).rejects.toThrow(/key/);
});
