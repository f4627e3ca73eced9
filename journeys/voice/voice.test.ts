import type { Page } from "playwright";
import { expect, test } from "vitest";
import { ApiError } from "../../src/api/api-error";
import type { ReadingRealtimeStatus } from "../../src/realtime/session/voice-state";
import { openStage, type Stage } from "../stage";
import { buildVoicePage } from "./voice-page";

/** A new learner in the free chat, without its screen. */
async function openVoice(stage: Stage) {
  const page = await stage.open();
  await page.addInitScript(() => {
    globalThis.RTCPeerConnection = class extends RTCPeerConnection {
      constructor() {
        super();
        globalThis.peer = this;
      }
    };
  });
  await page.reload();
  // A test that lets half an hour pass stays in one day, whenever it runs.
  const { clock } = stage.backend;
  clock.advanceToNoon();
  await page.clock.install({ time: clock.now() });
  const { email, password } = await stage.register();
  const enter = async () => {
    await page.evaluate(([email = "", password = ""]) => openChat(email, password), [email, password]);
    await page.waitForFunction(() => globalThis.voice);
  };
  await enter();

  const reach = async (status: ReadingRealtimeStatus) => {
    await page.waitForFunction((status) => voice.status === status, status);
  };
  return {
    page,
    enter,
    reach,
    async connect({ greeting = false } = {}) {
      await page.evaluate((greeting) => voice.connect(false, greeting), greeting);
      if (!greeting) await reach("ready");
    },
    async hold(milliseconds: number) {
      await page.evaluate(() => voice.startTalk());
      await reach("talking");
      await page.waitForTimeout(milliseconds);
      await page.evaluate(() => voice.stopTalk());
    },
    error: () => page.evaluate(() => voice.error),
    sound: () => soundSoFar(page),
  };
}

/** How loud both sides have been on the newest connection: what the microphone gave, and what the browser played. */
function soundSoFar(page: Page): Promise<{ learner: number; coach: number }> {
  return page.evaluate(async () => {
    const reports = [...(await peer.getStats()).values()];
    const loudness = (type: string): number =>
      reports.find((report) => report.type === type && report.kind === "audio")?.totalAudioEnergy ?? 0;
    return { learner: loudness("media-source"), coach: loudness("inbound-rtp") };
  });
}

const DAY_MS = 86_400_000;

declare global {
  var peer: RTCPeerConnection;
}

test("learner and coach hear each other, turn after turn", async () => {
  await using stage = await openStage({ app: await buildVoicePage() });
  const { page, connect, reach, hold, sound } = await openVoice(stage);
  await connect({ greeting: true });
  await reach("speaking");
  await expect.poll(async () => (await sound()).coach).toBeGreaterThan(0.01);
  expect((await sound()).learner).toBe(0);
  await page.evaluate(() => voice.disconnect());

  await connect();
  let before = await sound();
  for (const turns of [1, 2]) {
    await hold(800);
    await reach("speaking");
    const { learner } = await sound();
    expect(learner).toBeGreaterThan(before.learner);
    await reach("ready");
    const after = await sound();
    expect(after.learner).toBe(learner);
    expect(after.coach).toBeGreaterThan(before.coach + 0.01);
    expect(await page.evaluate(() => voice.turns.filter(({ done }) => done).length)).toBe(turns);
    before = after;
  }
  const recordings = () => page.evaluate(() => JSON.parse(localStorage["quorvel.local-voice.v1"] ?? "{}"));
  await expect.poll(async () => Object.keys(await recordings())).toHaveLength(2);
  expect(stage.complaints).toEqual([]);
});

test("whatever ends a conversation, the learner reads why and the next one works", async () => {
  await using stage = await openStage({ app: await buildVoicePage() });
  const { page, enter, connect, reach, hold, error } = await openVoice(stage);
  const { clock, voices, faults } = stage.backend;

  await connect();
  await hold(100);
  await expect.poll(error).toContain("Too short.");
  await page.evaluate(() => voice.startTalk());
  await reach("talking");
  await page.evaluate(() => voice.stopTalk(true));
  await reach("ready");

  await page.evaluate(() => voice.startTalk());
  await reach("talking");
  await page.clock.fastForward(60_000);
  await reach("speaking");
  await page.evaluate(() => voice.disconnect());

  await connect();
  voices.misbehave("no_answer");
  await hold(500);
  await reach("thinking");
  await page.waitForTimeout(500);
  await page.clock.fastForward(60_000);
  await reach("error");
  expect(await error()).toContain("No response. Please reconnect.");

  await connect();
  voices.misbehave("dropped");
  await reach("error");
  // The sentence that got no answer is asked for until the learner speaks again.
  expect(await error()).toMatch(/^Connection lost. Please reconnect./);

  await connect();
  await page.clock.fastForward(1_800_000);
  await reach("idle");
  expect(await error()).toContain("Voice paused after inactivity");

  await connect();
  faults.fail("voice/prompt-audit", new ApiError("", 401), 9);
  faults.fail("auth/refresh", new ApiError("", 401));
  await hold(500);
  await reach("idle");
  await enter();

  const session = await page.evaluate(() => voice.sessionId);
  clock.advance(DAY_MS - (clock.now() % DAY_MS) - 5000);
  await connect();
  clock.advance(10_000);
  await page.clock.fastForward(10_000);
  await page.waitForFunction((session) => voice.sessionId !== session && voice.status === "idle", session);

  await connect();
  await page.evaluate(() => voice.startTalk());
  await reach("talking");
  await page.evaluate(() => leaveChat());
  const left = () => page.evaluate(() => [peer.connectionState, peer.getSenders()[0]?.track?.readyState]);
  await expect.poll(left).toEqual(["closed", "ended"]);
  await enter();
  await connect();
  await hold(500);
  await reach("speaking");
});
