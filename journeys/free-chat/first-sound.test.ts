/*
 * Checks the greeting in a browser that won't play sound before a press. A first visit shows the
 * greeting's text but never gets a voice connection, so after the reload the greeting is still
 * due. The test then counts the requests that ask for it, presses, measures that sound really
 * arrives, and reloads once more to see that the hint stays away.
 */
import type { Page } from "playwright";
import { expect, test } from "vitest";
import { openStage, signIn } from "../stage";

declare global {
  // Only a `var` declared globally becomes a property of `globalThis`, which the assignment in the
  // init script needs.
  var peer: RTCPeerConnection;
}

/** What a screen reader would read. Whatever else looks into a page counts as a press on it, and lets it sound. */
async function untouched(page: Page): Promise<string> {
  // Reads through a DevTools session, which Playwright offers for Chromium browsers only.
  const devtools = await page.context().newCDPSession(page);
  const { nodes } = await devtools.send("Accessibility.getFullAXTree");
  await devtools.detach();
  return nodes.map(({ name }) => name?.value ?? "").join("\n");
}

test("where a browser refuses sound, the coach greets once the learner presses anything, and only once", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  // Init scripts run before the page's own scripts at each load, so after the next reload its
  // connections are made with this class, and the latest can be reached as `peer`.
  await page.addInitScript(() => {
    globalThis.RTCPeerConnection = class extends RTCPeerConnection {
      constructor() {
        super();
        globalThis.peer = this;
      }
    };
  });
  // What the coach has said once isn't said again: the first visit ends before the voice connects.
  await page.route(/chat2\/realtime$/, () => {});
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await page.getByText(/^Hi, I'm your English coach!/).waitFor();
  await page.unrouteAll();

  const greetings: string[] = [];
  // Listening starts before the reload, so a greeting asked for too early would be counted and
  // fail the check for none.
  page.on("request", (request) => {
    if (request.postData()?.includes('"free_chat_phase":"greeting"')) greetings.push(request.url());
  });
  await page.reload();
  await expect.poll(() => untouched(page)).toContain("Tap anywhere to hear your coach.");
  expect(greetings).toEqual([]);

  await page.mouse.click(200, 500);
  await expect.poll(() => greetings.length).toBeGreaterThan(0);
  const loudness = () =>
    page.evaluate(async () => {
      const reports = [...(await peer.getStats()).values()];
      // Energy adds up only when the received sound isn't silent, so a mere connection isn't
      // enough. Before there is an incoming stream the value is 0, and the poll goes on.
      return reports.find(({ type }) => type === "inbound-rtp")?.totalAudioEnergy ?? 0;
    });
  await expect.poll(loudness).toBeGreaterThan(0.01);
  expect(await untouched(page)).not.toContain("Tap anywhere");

  await page.reload();
  await expect.poll(() => untouched(page)).toContain("Hold to talk");
  expect(await untouched(page)).not.toContain("Tap anywhere");
  expect(stage.complaints).toEqual([]);
});
