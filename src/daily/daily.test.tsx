/*
 * Renders the pages of Daily in a real browser and checks what a learner can see, press and reach
 * by keyboard. Requests, learner and audio are replaced by mocks, so the fixtures at the top
 * supply the content. The variable `opened` decides how the next request for an article ends, and
 * `phone` stands for the audio player, which lets a test report playing positions itself. Both are
 * shared between tests, so a test that changes `opened` puts the ready article back at its end,
 * and the playback test resets `phone` before it begins.
 */
import { Profiler } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { captureLearningContext } from "../api/learner";
import { phone } from "../audio/phone.fixture";
import { pause } from "../common/pause";
import { playingTime } from "../ui/duration-text";
import { drawAsWideAsPhones, expectUsable, show } from "../ui/test-stage";
import type { InterfaceLanguage } from "../ui/ui-text";
import { newestFirst, publicationDate } from "./article-facts";
import type { DailyArticle, DailyArticleSummary } from "./article-records";
import type { ArticleCandidate } from "./candidates/article-candidate";
import { ArticleCandidates } from "./candidates/article-candidates";
import { Cover } from "./cover";
import { Daily } from "./daily";
import { DailyDictation } from "./dictation/daily-dictation";
import { DailyPractice } from "./practice/daily-practice";
import { DailyReader } from "./reader/daily-reader";
import { CorrectionWorkoutScreen } from "./workout/correction-workout-screen";
import type { CorrectionWorkout } from "./workout/workout-records";

/**
 * Tests find articles by these titles, and the place in this list gives an article its id and
 * date.
 */
const titles = ["The blue umbrella", "Swifts sleep on the wing", "Why old paper smells of vanilla"];
/**
 * A later place means a later date: place 1 becomes id "a1", published on 21 December 2026 at
 * 08:00 UTC. So the last title is the newest.
 */
const articles = titles.map<DailyArticleSummary>((title, place) => ({
  id: `a${place}`,
  familyId: `a${place}`,
  level: "B1",
  title,
  description: "A small thing that turns out to be larger than everybody thought, told in a few minutes.",
  coverUrl: "",
  publishedAt: `2026-12-${20 + place}T08:00:00Z`,
  wordCount: 240,
  durationSec: 125,
  availableLevels: ["A2", "B1", "C1"],
}));
/**
 * Two sentences, to match the two translations below and the "1 / 2" and "2 / 2" that the
 * dictation test waits for.
 */
const text = "Swifts hardly ever land. They eat, drink and even sleep in the air.";
/**
 * Word i runs from second i to second i + 1, so "land." takes 3 to 4 and the 13 words last 13
 * seconds. The id is that of the second summary, "Swifts sleep on the wing", which the library
 * test opens.
 */
const article: DailyArticle = {
  id: "a1",
  level: "B1",
  title: titles[1]!,
  audioUrl: "/a1.m4a",
  transcript: text,
  words: text.split(" ").map((word, i) => ({ i, text: word, start: i, end: i + 1 })),
  translations: ["雨燕几乎从不落地。", "它们在空中吃、喝，甚至睡觉。"],
  exercises: [
    { id: "where", type: "choice", prompt: "Where do swifts sleep?", options: [{ id: "a", text: "In the air" }] },
    { id: "why", type: "writing", prompt: "Why would you like to fly?" },
  ],
  availableLevels: [{ id: "a1", level: "B1" }],
};
/**
 * What the mocked `fetchDailyArticle` returns. It is read at the time of the call, so a test must
 * replace it before the page asks for the article.
 */
let opened = Promise.resolve(article);
/**
 * One exercise of either type, built from the same sentence, so that both kinds are drawn with the
 * same content.
 */
const workout: CorrectionWorkout = {
  id: "w",
  status: "open",
  content: {
    title: "Your own sentences, said better",
    summary: "You meant the right thing.",
    estimatedMinutes: 2,
    focus: [{ label: "The past of finished things" }],
    exercises: (["choose", "rewrite"] as const).map((type) => ({
      id: type,
      type,
      prompt: "Which one would a native speaker say?",
      sourceQuote: "Yesterday I go home.",
      choices: ["Yesterday I go home.", "Yesterday I went home."],
      acceptedAnswers: ["Yesterday I went home."],
      explanation: "It is over, so the verb takes its past form.",
      evidenceIds: [],
    })),
  },
};
/**
 * `satisfies` checks the fields against the type without widening them, so a field that doesn't
 * fit fails to compile.
 */
const candidate = {
  id: "bread",
  title: "What makes bread rise",
  status: "new",
  kind: "new",
  qaPassed: true,
  sourceChecked: false,
  wordCount: 50,
  text: "Flour and water alone make a flat and heavy loaf.",
  qaSummary: "Facts checked.",
} satisfies ArticleCandidate;
// Vitest moves `vi.mock` above the imports, before the fixtures have their values. That works
// because `articles` and `opened` are touched inside the functions, when a page calls them, and
// not while the factory runs.
vi.mock("./article-requests", () => ({
  fetchDailyArticles: async () => ({ articles }),
  fetchDailyArticle: () => opened,
}));
// Answers by path: whatever begins with "admin" gets the candidate, any other path gets a list
// with one topic.
vi.mock("../api/client", () => ({
  api: async (path: string) =>
    path.startsWith("admin")
      ? { pendingAdmission: [candidate] }
      : { items: [{ id: "t", title: "Small talk at the bus stop" }] },
  // The stream consists of a single "done" event that carries the workout and the result together,
  // so a page under test sees no steps in between.
  apiNdjson: async (_path: string, _body: unknown, onEvent: (event: object) => void) =>
    onEvent({ type: "done", workout, results: [], summary: { total: 1, correct: 1 } }),
}));
// A spy keeps the real functions working until a test overrides one, as the keyboard test does
// with `captureLearningContext`.
vi.mock("../api/learner", { spy: true });
vi.mock("../audio/text-to-speech", () => ({}));
// Both audio modules resolve to the same fixture that is imported above as `phone`, so the players
// that a page creates turn up in `phone.players`.
vi.mock("../platform/audio-player", () => import("../audio/phone.fixture"));
vi.mock("../platform/audio-session", () => import("../audio/phone.fixture"));

/**
 * Draws Daily with callbacks that do nothing. Only the language and the listener for immersive
 * changes differ between tests.
 */
const daily = (language: InterfaceLanguage, onImmersiveChange = (_now: boolean) => {}) => (
  <Daily
    interfaceLanguage={language}
    speechSpeed={1}
    onSpeechSpeedChange={() => {}}
    onImmersiveChange={onImmersiveChange}
    onBrowseTopics={() => {}}
    onStartTopic={() => {}}
    onStartDiscussion={() => {}}
    onResumeArticleClosed={() => {}}
  />
);

// The learner must be able to leave an article that is still loading, both from the reader and
// from dictation.
test("an article that takes long to open keeps nobody", async () => {
  // This promise never settles, so the pages stay in their loading state for the whole test.
  opened = new Promise(() => {});
  await show(daily("en"));
  for (const way of ["Read and chat", "Dictation"]) {
    await page.getByRole("button", { name: way }).first().click();
    // The pattern is open at its end, since the dictation header gives its back button a longer
    // name that also starts with "‹ Daily".
    await page.getByRole("button", { name: /^‹ Daily/ }).click();
  }
  await expect.element(page.getByRole("button", { name: "Read and chat" }).first()).toBeVisible();
  opened = Promise.resolve(article);
});

// Walks from the front page to the library, into an article and back, once in either language, and
// checks at each stop that the page is usable.
test.for<InterfaceLanguage>(["en", "zh"])("today's reading, the library and an article in %s", async (language) => {
  drawAsWideAsPhones();
  // Collects what Daily reports. The effect in Daily reports false in its cleanup before it
  // reports a new value, so the checks below look at the last entry and not at the number of
  // entries.
  const immersive: boolean[] = [];
  await show(daily(language, (now) => immersive.push(now)));
  const seen = async () => {
    await page.screenshot();
    await expectUsable();
  };
  await expect.element(page.getByText(titles[0]!).first()).toBeVisible();
  // The name of the button follows the language, while its description is expected in English in
  // both runs.
  const review = page.getByRole("button", { name: /^(PERSONALIZED REVIEW|专属复盘)/ });
  await expect.element(review).toHaveAccessibleDescription("Open personalized review");
  await seen();
  await page.getByRole("button", { name: /View all Daily/ }).click();
  await seen();
  await page.getByRole("button", { name: /^Swifts/ }).click();
  // The translation appears once the article has been opened, so waiting for it also makes sure
  // that the effect behind `immersive` had its chance to run.
  await expect.element(page.getByText("雨燕几乎从不落地。")).toBeVisible();
  expect(immersive.at(-1)).toBe(true);
  await seen();
  await page.getByRole("button", { name: "‹ Daily" }).click();
  expect(immersive.at(-1)).toBe(false);
});

// The source leads nowhere, so the image fails and the letter must take its place. The match is
// exact, as a text that merely contains a "d" would prove nothing.
test("a cover that can't be loaded gives way to the letter", async () => {
  await show(<Cover source="/nowhere.webp" style={{ width: 90, height: 90 }} />);
  await expect.element(page.getByText("D", { exact: true })).toBeVisible();
});

/**
 * Serves wherever a callback is required but its call doesn't matter.
 */
const close = () => {};
// `piece` is what is drawn. `open`, where given, names a button to press first, so that the part
// behind it is checked as well.
test.for([
  {
    name: "dictation in Chinese",
    piece: <DailyDictation article={article} backLabel="Daily" onBack={close} interfaceLanguage="zh" />,
  },
  { name: "a recap", piece: <DailyPractice visible article={article} onClose={close} onStartDiscussion={close} /> },
  {
    name: "a personalized review",
    piece: <CorrectionWorkoutScreen interfaceLanguage="en" onBack={close} />,
    open: "Show reference",
  },
  { name: "the article candidates", piece: <ArticleCandidates />, open: /What makes bread rise/ },
])("$name can be used", async ({ piece, open }) => {
  drawAsWideAsPhones();
  await show(piece);
  if (open) await page.getByRole("button", { name: open }).first().click();
  // A sheet is a dialog once it has risen.
  await vi.waitFor(() => expect(document.querySelector("[aria-modal]:not([role])")).toBeNull());
  await page.screenshot();
  await expectUsable();
});

// Scrolling must not take the focus from the field, because that would close the keyboard of a
// phone in the middle of a sentence.
test("a field keeps its keyboard while the page moves beneath it", async () => {
  await show(<DailyDictation article={article} backLabel="Daily" onBack={close} interfaceLanguage="en" />);
  const field = page.getByRole("textbox").first();
  await field.click();
  // Scroll events made this way don't bubble, so every ancestor gets its own. Inside the loop
  // `page` is the element and hides the import of that name.
  for (let page = field.element().parentElement; page; page = page.parentElement)
    page.dispatchEvent(new Event("scroll"));
  await expect.element(field).toHaveFocus();
});

// The button that was pressed disappears, and with it the focus. The pages have to put the focus
// on the text where reading goes on, or a keyboard user would start again at the top.
test("whoever uses keys goes on in the page after a check, and after “Practice again”", async () => {
  // Focus and Enter instead of a click, so that the button really holds the focus when it goes
  // away.
  const press = async (name: string) => {
    (page.getByRole("button", { name }).element() as HTMLElement).focus();
    await userEvent.keyboard("{Enter}");
  };
  const screen = await show(<DailyPractice visible article={article} onClose={close} onStartDiscussion={close} />);
  await page.getByRole("radio", { name: /In the air/ }).click();
  const prompt = page.getByText("Where do swifts sleep?");
  // "Check my answers" and "Practice again" replace each other, and after either one the focus
  // belongs on the prompt.
  for (const name of ["Check my answers", "Practice again"]) {
    await press(name);
    await expect.element(page.getByRole("button", { name })).not.toBeInTheDocument();
    await expect.element(prompt).toHaveFocus();
  }

  const learner = { accountId: "mei@example.com", current: () => true };
  // Saving in dictation needs a signed-in learner, so one is pretended until the reset at the end
  // of the test.
  const signedIn = vi.mocked(captureLearningContext).mockReturnValue(learner);
  await screen.rerender(<DailyDictation article={article} backLabel="Daily" onBack={close} />);
  await page.getByRole("tab", { name: "Write" }).click();
  // The counter is awaited before the field is filled. Otherwise the second text could land in the
  // first sentence while that is still being saved.
  for (const sentence of ["1 / 2", "2 / 2"]) {
    await expect.element(page.getByText(`Sentence ${sentence}`)).toBeVisible();
    await page.getByRole("textbox").fill("Swifts hardly ever land.");
    await press("Save and continue");
  }
  await expect.element(page.getByText("Dictation complete")).toHaveFocus();
  await press("Practice again");
  await expect.element(page.getByText("Listen and write the whole sentence.")).toHaveFocus();
  signedIn.mockReset();
});

// Plays the wait for a discussion twice: the learner leaves it once by practising again and once
// by going back. Both must turn the discussion away exactly once.
test("a checked recap stays until its discussion is there, says that it is on its way, and gives it up for whoever goes on", async () => {
  // Keeps topic ids and refusals in one list, so that their order is checked along with their
  // number.
  const told: string[] = [];
  const turnAway = () => void told.push("turned away");
  const reader = (topicOpening: boolean) => (
    <DailyReader
      id={article.id}
      interfaceLanguage="en"
      speechSpeed={1}
      topicOpening={topicOpening}
      onStartDiscussion={(topicId) => void told.push(topicId)}
      onTurnAway={turnAway}
      onBack={close}
      onLevelChange={close}
      onSpeechSpeedChange={close}
    />
  );
  opened = Promise.resolve({ ...article, discussionTopicId: "birds" });
  const press = (name: string | RegExp) => page.getByRole("button", { name }).click();
  const screen = await show(reader(false));
  await press(/^Or try a quick recap/);
  // "Practice again" comes first because it leaves the recap open with fresh answers, which the
  // second round needs.
  for (const next of ["Practice again", /^Back/]) {
    await page.getByRole("radio", { name: /In the air/ }).click();
    await press("Check my answers");
    // Drops what the steps so far have told, so the expectations cover just this round, from the
    // request for the discussion on.
    told.length = 0;
    await press("Talk about this article");
    // The parent would set this once it starts to open the topic. Here the test does it by drawing
    // the reader again with `topicOpening`.
    await screen.rerender(reader(true));
    const recap = page.getByRole("dialog", { name: "Practice" });
    await expect.element(recap.getByText("Opening the conversation…")).toBeVisible();
    await expect.element(recap.getByText("Practiced 1 question")).toBeVisible();
    expect(told).toEqual(["birds"]);
    await press(next);
    expect(told).toEqual(["birds", "turned away"]);
    // Ends the pretended opening, so that the next round starts as the first one did.
    await screen.rerender(reader(false));
  }
  opened = Promise.resolve(article);
});

// Positions arrive many times a second, but the page shows whole seconds. The test counts the
// commits of React and allows none while the second stays the same.
test("while an article plays, its page is drawn anew once a second", async () => {
  phone.reset();
  phone.held = true;
  let drawn = 0;
  await show(
    <Profiler id="article" onRender={() => drawn++}>
      <DailyReader
        id="a1"
        interfaceLanguage="en"
        speechSpeed={1}
        onBack={close}
        onStartDiscussion={close}
        onLevelChange={close}
        onSpeechSpeedChange={close}
      />
    </Profiler>,
  );
  // Positions can be reported once a player exists and has been asked to play.
  await vi.waitFor(() => expect(phone.players.at(-1)?.asked).toContain("play"));
  const playAt = (currentTime: number) => phone.players.at(-1)?.report({ playing: true, currentTime });
  playAt(1);
  await expect.element(page.getByText("0:01")).toBeVisible();
  // Counts as settled when half a second passes without a new commit; otherwise late work from
  // opening would be blamed on the ticks.
  let before = 0;
  // The page is still being opened.
  while (before !== drawn) {
    before = drawn;
    await pause(500);
  }
  // Eleven reports from 1.08 to 1.88, all within second 1. Waiting for a frame after each gives
  // React the time to draw if it wanted to.
  for (let tick = 1; tick < 12; tick++) {
    playAt(1 + tick * 0.08);
    await new Promise(requestAnimationFrame);
  }
  expect(drawn).toBe(before);
  // Shows that the page still follows the player, so the quiet before wasn't a page that had
  // stopped listening.
  playAt(2);
  await expect.element(page.getByText("0:02")).toBeVisible();
});

test("lengths, dates and the order of the library", () => {
  // Seconds are rounded before they are split into minutes: 59.6 becomes 60 and reads "1:00", not
  // "0:60".
  expect([0, 59.6, 65, 600].map(playingTime)).toEqual(["0:00", "1:00", "1:05", "10:00"]);
  // This time and the dates below carry no zone and so count as local, which keeps the expected
  // days the same wherever the test runs.
  const now = new Date("2026-12-23T12:00:00");
  // The year is left out when it is that of `now`, and a date that can't be read gives an empty
  // text.
  expect(publicationDate("2026-12-03T12:00:00", "en", now)).toBe("Dec 3");
  expect(publicationDate("2025-12-03T12:00:00", "en", now)).toBe("Dec 3, 2025");
  expect(publicationDate("soon", "zh", now)).toBe("");
  const [first, second, third] = articles as [DailyArticleSummary, DailyArticleSummary, DailyArticleSummary];
  const undated = { ...third, publishedAt: "soon" };
  // The undated article is given first and must end up last, behind 21 and 20 December.
  expect(newestFirst([undated, first, second])).toEqual([second, first, undated]);
});
