/*
 * Compares a free chat that has just begun with one of 2500 turns, two messages each. It measures
 * a typed turn in the new chat, writes the history straight into the backend, and reloads the page
 * to see how soon the newest message shows. With all earlier messages loaded, it measures another
 * turn and then scrolls. The order matters, as the history can't be taken away again for the early
 * figure.
 */
import type { CDPSession, Page } from "playwright";
import { latestSession } from "../backend/free-chat/chat-sessions";
import { keepTurn } from "../backend/free-chat/turns";
import { openStage, type Stage, signIn } from "../journeys/stage";
import { busySeconds, followWork } from "./measures/page-work";

export const title = "Free chat with a history of 5,000 messages, in a browser";

const turns = 2500;
const newest = "That was the last of them.";

export async function run(): Promise<string[]> {
  await using stage = await openStage();
  const learner = await stage.register({ nativeLanguage: "de" });
  const page = await stage.open();
  const browser = await followWork(page);
  await signIn(page, learner);
  await page.getByRole("button", { name: "Use keyboard" }).click();
  // Taken before the history exists, as the figure to compare the later turn with.
  const early = await workOfTurn(page, browser);

  writeHistory(stage, learner.email);
  const start = Date.now();
  await page.reload();
  await page.getByText(newest).waitFor();
  const shown = Date.now() - start;

  // The page must hold all the messages before the second turn, or the figure would say little
  // about a long chat.
  await page.evaluate(loadEverything);
  await page.getByRole("button", { name: "Use keyboard" }).click();
  const late = await workOfTurn(page, browser);
  const { frames, lost, longest } = await scroll(page, browser);
  return [
    `from a reload until the newest message shows  ${shown} ms`,
    `frames lost in ${seconds} s of scrolling                ${lost} of ${frames}; the longest took ${longest} ms`,
    `work for a typed turn and its streamed reply  ${late} ms; ${early} ms in a new chat`,
  ];
}

/** A long talk, which the learner's conversation holds from now on. */
function writeHistory({ backend }: Stage, learner: string): void {
  const session = latestSession(backend, learner)!.id;
  for (let turn = 1; turn <= turns; turn++) {
    // The sentence stands one to three times, so that messages differ in height: turn 1 has it
    // twice, turn 2 three times and turn 3 once.
    const words = "I took the train, because it is cheaper than flying. ".repeat(1 + (turn % 3));
    // The last reply is a text of its own, which the reload can wait for without matching an older
    // message.
    const coach = turn === turns ? newest : `That makes sense. ${words}What did you see on the way?`;
    keepTurn(backend, { session, request: crypto.randomUUID(), learner: words, coach });
  }
}

/** Presses the button above the first message until there is none. */
const loadEverything = `(async () => {
  const earlier = () => [...document.querySelectorAll("button")].find((button) => /earlier messages/.test(button.textContent));
  for (let button = earlier(); button; button = earlier()) {
    button.click();
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
})()`;

/** Milliseconds for which scripts, styles and layout keep the page busy. */
async function workOfTurn(page: Page, browser: CDPSession): Promise<number> {
  // The counter keeps adding up, so the work of a turn is the difference between two readings,
  // turned from seconds into milliseconds.
  const before = await busySeconds(browser);
  await page.getByLabel("Free chat message").fill("I like long train rides.");
  await page.getByRole("button", { name: "Send message" }).click();
  await page.waitForFunction('document.querySelector("textarea")?.value === ""');
  // The emptied field only shows that the message was sent. The extra half second takes in work
  // for the streamed reply.
  await page.waitForTimeout(500);
  return Math.round(((await busySeconds(browser)) - before) * 1000);
}

const seconds = 8;
const pointsPerSecond = 4000;

async function scroll(page: Page, browser: CDPSession) {
  await page.evaluate(countFrames);
  // Eight seconds at 4000 points a second make 32,000 points. The distance is positive, which
  // moves towards the older messages.
  await browser.send("Input.synthesizeScrollGesture", {
    x: 200,
    y: 400,
    yDistance: seconds * pointsPerSecond,
    speed: pointsPerSecond,
    gestureSourceType: "mouse",
  });
  const times = (await page.evaluate("frames")) as number[];
  // A frame of 50 ms spans three sixtieths of a second, so two frames were lost; one of 17 ms
  // rounds to a single sixtieth and loses none.
  const lost = times.reduce((sum, time) => sum + Math.max(0, Math.round((time * 60) / 1000) - 1), 0);
  // The lost frames are added to those drawn, so the total is what a steady 60 a second would have
  // shown.
  return { frames: times.length + lost, lost, longest: Math.round(Math.max(...times)) };
}

/** Notes how long every frame takes from now on. */
const countFrames = `(() => {
  window.frames = [];
  let last = performance.now();
  const next = (now) => {
    window.frames.push(now - last);
    last = now;
    requestAnimationFrame(next);
  };
  requestAnimationFrame(next);
})()`;
