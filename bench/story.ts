import type { Page } from "playwright";
import { chattingLearner } from "../backend/free-chat/chatting-learner.fixture";
import { button, openStage, signIn } from "../journeys/stage";
import { followNarration } from "../journeys/story/follow-narration";
import { type ArticleWord, dailyWordParts } from "../src/daily/article-words";
import { colors } from "../src/ui/theme";

export const title = "A story in a browser";

const TIMES = 7;

declare global {
  /** Each word that was lit, with the narration's place at that moment. */
  var litWords: { word: string; place: number }[];
  var pressedAt: number;
}

export async function run(): Promise<string[]> {
  await using stage = await openStage();
  const { email, ask } = await chattingLearner(stage.backend);
  await ask("languages", { nativeLanguage: "zh", targetLanguage: "en" });
  await ask("preferences", { speed: 1 });
  const [first] = (await ask("daily/articles?level=A1")).articles;
  const { words }: { words: ArticleWord[] } = (await ask(`daily/articles/${first.id}`)).article;
  const page = await stage.open();
  await page.addInitScript(watchWordsAndPresses, colors.activeWordBg);
  await followNarration(page);
  await signIn(page, { email, password: "correct horse" });
  await button(page, /^More/).click();
  await button(page, "Story listening").click();

  const over = page.getByText("That's the end of the story.");
  const goOn = button(page, /^(Continue|Finish) story/).and(page.locator(":not([aria-disabled=true])"));
  await goOn.or(over).first().waitFor();
  while (!(await over.isVisible())) {
    await goOn.click();
    await goOn.or(over).first().waitFor();
  }
  const distances = await distancesOf(page, words);

  const starts: number[][] = [];
  for (let time = 0; time < TIMES; time++) {
    await button(page, /^Listen/).click();
    await page.waitForFunction(() => sounds.at(-1)?.address.includes("/narration/") && sounds.at(-1)!.at > pressedAt);
    starts.push(await page.evaluate(() => sounds.slice(-2).map(({ at }) => at - pressedAt)));
    await button(page, "Pause story").click();
  }
  const [chime, narration] = [0, 1].map((sound) => middle(starts.map((start) => start[sound] ?? Number.NaN)));
  return [
    `from pressing play to the chime, median of ${TIMES}  ${chime} ms; to the story, which follows it  ${narration} ms`,
    `lit word and heard word, median of ${distances.length}     ${middle(distances)} ms apart; at most  ${Math.max(...distances).toFixed()} ms`,
    `words of the story that were never lit       ${words.length - distances.length}`,
  ];
}

/** How far each word was heard from its light, in milliseconds. */
async function distancesOf(page: Page, words: readonly ArticleWord[]): Promise<number[]> {
  const lit = await page.evaluate(() => litWords);
  return words.flatMap(({ text, start }) => {
    const places = lit.filter(({ word }) => word === dailyWordParts(text).word).map(({ place }) => place);
    const away = Math.min(...places.map((place) => Math.abs(place - start) * 1000));
    return away < 1000 ? [away] : [];
  });
}

function middle(values: number[]): string {
  return (values.toSorted((one, other) => one - other)[values.length >> 1] ?? Number.NaN).toFixed();
}

/** Runs in the page before anything else. */
function watchWordsAndPresses(background: string): void {
  globalThis.litWords = [];
  document.addEventListener("click", () => (globalThis.pressedAt = performance.now()), { capture: true });
  const [red, green, blue] = [1, 3, 5].map((place) => Number.parseInt(background.slice(place, place + 2), 16));
  const light = `rgb(${red}, ${green}, ${blue})`;
  const observer = new MutationObserver((changes) => {
    const place = globalThis.narration?.currentTime;
    // The first word of a part comes as a new element.
    for (const node of changes.flatMap(({ target, addedNodes }) => [target, ...addedNodes])) {
      const element = node instanceof Element ? node : node.parentElement;
      const word = element?.textContent ?? "";
      if (!element || getComputedStyle(element).backgroundColor !== light || litWords.at(-1)?.word === word) continue;
      litWords.push({ word, place });
    }
  });
  observer.observe(document, { subtree: true, childList: true, characterData: true });
}
