/*
 * Signs a new learner in and measures two things about the daily article: how fast it opens, and
 * how smoothly the page runs while it is read aloud. The openings come first, as they go back and
 * forth between list and article. For the reading it switches to the last of the article's
 * versions and counts frames inside the page.
 */
import { transcript, versionsOf } from "../backend/library/library";
import { publishedPieces } from "../backend/library/published";
import { button, openStage, signIn } from "../journeys/stage";

export const title = "A daily article in a browser";

const TIMES = 7;
const WATCHED_MS = 30_000;
const FRAME_MS = 1000 / 60;

export async function run(): Promise<string[]> {
  await using stage = await openStage();
  const page = await stage.open();
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await page.getByRole("heading", { name: "Chat", exact: true }).waitFor();
  await button(page, /^More/).click();
  await button(page, "Daily").click();
  const read = button(page, "Read and chat");
  const open = async () => {
    await read.click();
    await page.getByText("Double-tap").waitFor();
  };
  // The first narration is spoken when somebody asks for it.
  await open();
  const times: number[] = [];
  while (times.length < TIMES) {
    // Going back isn't timed: the clock starts once the button to open the article is there again.
    await button(page, "‹ Daily").click();
    await read.waitFor();
    const pressedAt = performance.now();
    await open();
    times.push(performance.now() - pressedAt);
  }
  const [featured] = publishedPieces(Date.now());
  const hardest = versionsOf(featured!.piece).at(-1)!;
  await button(page, /^Article level/).click();
  await page.getByRole("radio", { name: hardest.level }).click();
  await page.getByText(`${hardest.level} · `).first().waitFor();
  // The button to pause shows that the narration is running; watching sooner would count quiet
  // frames.
  await button(page, /^Pause article/).waitFor();
  // The function is sent to the browser as text and can't see this module's constants, so they go
  // along as an argument.
  const { late, frames, redrawn } = await page.evaluate(watchFrames, { watched: WATCHED_MS, frame: FRAME_MS });
  const words = transcript(hardest).split(/\s+/).length;
  return [
    `from pressing an article to its text, median of ${TIMES}   ${times.sort((a, b) => a - b)[TIMES >> 1]!.toFixed()} ms`,
    `${words} words read aloud for ${WATCHED_MS / 1000} s: ${late} of ${frames} frames came late; ${redrawn} words redrawn for each step`,
  ];
}

/** Runs in the page. A step of the highlight takes the light from one word and gives it to another. */
async function watchFrames({ watched, frame }: { watched: number; frame: number }) {
  let [late, frames, redrawn, steps] = [0, 0, 0, 0];
  // The changes of one step arrive together in one call. A word whose class changes twice in it
  // counts once.
  const observer = new MutationObserver((changes) => {
    redrawn += new Set(changes.map(({ target }) => target)).size;
    steps++;
  });
  // Watches the first element in main whose content is taller than itself, or the whole body if
  // there is none.
  const text = [...document.querySelectorAll("main *")].find((element) => element.scrollHeight > element.clientHeight);
  observer.observe(text ?? document.body, { subtree: true, attributes: true, attributeFilter: ["class"] });
  const begun = performance.now();
  for (let before = begun; before < begun + watched; ) {
    const now = await new Promise<number>((resolve) => requestAnimationFrame(resolve));
    frames++;
    // At 60 frames a second a frame takes 16.7 ms, so one counts as late after more than 25 ms.
    if (now - before > 1.5 * frame) late++;
    before = now;
  }
  observer.disconnect();
  // Without any step the divisor is 1, which gives 0.0 instead of NaN.
  return { late, frames, redrawn: (redrawn / Math.max(1, steps)).toFixed(1) };
}
