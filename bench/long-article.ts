import type { Page } from "playwright";
import { button, buttonBelow, openStage, signIn } from "../journeys/stage";
import { followNarration } from "../journeys/story/follow-narration";
import type { DailyArticle } from "../src/daily/article-records";

export const title = "An article of 1,500 words that is read aloud, in a browser";

const articleId = "swifts-a1";
const leastWords = 1500;
const seconds = 20;

export async function run(): Promise<string[]> {
  await using stage = await openStage();
  const page = await stage.open();
  await followNarration(page);
  await lengthenArticles(page);
  await signIn(page, await stage.register({ nativeLanguage: "zh" }));
  await button(page, /^More/).click();
  await button(page, "Daily").click();
  await button(page, "More › View all Daily").click();
  // The narration is made when somebody opens the article for the first time; nobody else waits for it.
  const open = async () => {
    await (await buttonBelow(page, "Open The bird that lives in the air at A1")).click();
    await button(page, "Finished reading").waitFor();
  };
  await open();
  await button(page, "‹ Daily").click();
  const start = Date.now();
  await open();
  const opened = Date.now() - start;
  await button(page, "Pause article").waitFor();
  const { frames, lost, longest, steps, redrawn, back } = await page.evaluate(readAlong, seconds * 1000);
  return [
    `from a tap until the article shows             ${opened} ms`,
    `frames lost in ${seconds} s of following the voice      ${lost} of ${frames}; the longest took ${longest} ms`,
    `elements redrawn for each step of the highlight  ${(redrawn / steps).toFixed(1)}, in ${steps} steps`,
    `times that the page moved back                 ${back}`,
  ];
}

/** Repeats the text of an article while the voice goes through it once, so that its words also come faster. */
async function lengthenArticles(page: Page): Promise<void> {
  await page.route(`**/daily/articles/${articleId}*`, async (route) => {
    const response = await route.fetch();
    const { article }: { article: DailyArticle } = await response.json();
    const { words, translations } = article;
    const times = Array.from({ length: Math.ceil(leastWords / words.length) }, (_, time) => time);
    const end = words.at(-1)!.end;
    const paragraphs = (words.at(-1)!.para ?? 0) + 1;
    const long = times.flatMap((time) =>
      words.map((word, place) => ({
        ...word,
        i: time * words.length + place,
        start: (word.start + time * end) / 3,
        end: (word.end + time * end) / 3,
        para: (word.para ?? 0) + time * paragraphs,
      })),
    );
    const json = { article: { ...article, words: long, translations: times.flatMap(() => translations) } };
    await route.fulfill({ response, json });
  });
}

/** Watches the article while the voice moves through it. */
async function readAlong(milliseconds: number) {
  const text = [...document.querySelectorAll("div")].findLast(
    ({ scrollHeight, clientHeight }) => clientHeight > 0 && scrollHeight > clientHeight + 3000,
  )!;
  let steps = 0;
  let redrawn = 0;
  const changes = new MutationObserver((mutations) => {
    steps++;
    redrawn += new Set(mutations.map(({ target }) => target)).size;
  });
  changes.observe(text, { subtree: true, attributes: true, childList: true, characterData: true });
  const frames: number[] = [];
  let back = 0;
  let place = text.scrollTop;
  const start = performance.now();
  for (let last = start; last < start + milliseconds; ) {
    const now = await new Promise<number>(requestAnimationFrame);
    frames.push(now - last);
    last = now;
    if (text.scrollTop < place) back++;
    place = text.scrollTop;
  }
  changes.disconnect();
  const lost = frames.reduce((sum, time) => sum + Math.max(0, Math.round((time * 60) / 1000) - 1), 0);
  return { frames: frames.length + lost, lost, longest: Math.round(Math.max(...frames)), steps, redrawn, back };
}
