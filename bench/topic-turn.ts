import type { BackendContext } from "../backend/context";
import { button, openStage, signIn } from "../journeys/stage";
import { openTopic } from "../journeys/topics/open-topic";
import { say } from "../journeys/topics/say";
import { listenToPage } from "../src/audio/loudness.fixture";

export const title = "From letting go of the button to the first sound of the coach's answer, in a topic conversation";

const TIMES = 3;

export async function run(): Promise<string[]> {
  return [`live voice      ${await answers("realtime")}`, `recorded turns  ${await answers("text")}`];
}

async function answers(pipeline: BackendContext["topicEngine"]["pipeline"]): Promise<string> {
  await using stage = await openStage();
  stage.backend.topicEngine.pipeline = pipeline;
  const page = await stage.open();
  // Functions that tsx compiles call this helper, also in the page.
  await page.addInitScript(`globalThis.__name = (value) => value; globalThis.sounding = (${listenToPage})();`);
  await page.addInitScript(hearCalls);
  await page.reload();
  await signIn(page, await stage.register({ nativeLanguage: "zh", captions: true }));
  await openTopic(page);
  await page.getByText(/how can I help you\?/).waitFor();
  const times: number[] = [];
  while (times.length < TIMES) {
    await page.waitForFunction(() => sounding() === 0);
    await say(page);
    const released = performance.now();
    await page.waitForFunction(() => sounding() > 0, undefined, { polling: 10 });
    times.push(performance.now() - released);
    await button(page, "Hold to talk").and(page.locator(":not([aria-disabled=true])")).waitFor();
  }
  return `${times.map((time) => time.toFixed()).join(", ")} ms`;
}

/** Runs in the page: a live voice doesn't pass through the players to which the page listens. */
function hearCalls(): void {
  globalThis.RTCPeerConnection = class extends RTCPeerConnection {
    constructor(configuration?: RTCConfiguration) {
      super(configuration);
      this.addEventListener("track", ({ track }) => {
        const context = new AudioContext();
        context.createMediaStreamSource(new MediaStream([track])).connect(context.destination);
      });
    }
  };
}
