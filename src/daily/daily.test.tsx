import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { drawAsWideAsPhones, expectUsable, show } from "../ui/test-stage";
import type { InterfaceLanguage } from "../ui/ui-text";
import { minutes, newestFirst, publicationDate } from "./article-facts";
import type { DailyArticle, DailyArticleSummary } from "./article-records";
import { Daily } from "./daily";

const titles = ["The blue umbrella", "Swifts sleep on the wing", "Why old paper smells of vanilla"];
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
const text = "Swifts hardly ever land. They eat, drink and even sleep in the air.";
const article: DailyArticle = {
  id: "a1",
  level: "B1",
  title: titles[1]!,
  audioUrl: "/a1.m4a",
  transcript: text,
  words: text.split(" ").map((word, i) => ({ i, text: word, start: i, end: i + 1 })),
  translations: ["雨燕几乎从不落地。", "它们在空中吃、喝，甚至睡觉。"],
  exercises: [],
  availableLevels: [{ id: "a1", level: "B1" }],
};
vi.mock("./article-requests", () => ({
  fetchDailyArticles: async () => ({ articles }),
  fetchDailyArticle: async () => article,
}));
vi.mock("../api/client", () => ({ api: async () => ({ items: [{ id: "t", title: "Small talk at the bus stop" }] }) }));
vi.mock("../audio/text-to-speech", () => ({}));
vi.mock("../platform/audio-player", () => import("../audio/phone.fixture"));
vi.mock("../platform/audio-session", () => import("../audio/phone.fixture"));

test.for<InterfaceLanguage>(["en", "zh"])("today's reading, the library and an article in %s", async (language) => {
  drawAsWideAsPhones();
  const immersive: boolean[] = [];
  await show(
    <Daily
      interfaceLanguage={language}
      speechSpeed={1}
      onSpeechSpeedChange={() => {}}
      onImmersiveChange={(now) => immersive.push(now)}
      onBrowseTopics={() => {}}
      onStartTopic={() => {}}
      onStartDiscussion={() => {}}
      onResumeArticleClosed={() => {}}
    />,
  );
  const seen = async () => {
    await page.screenshot();
    await expectUsable();
  };
  await expect.element(page.getByText(titles[0]!).first()).toBeVisible();
  await seen();
  await page.getByRole("button", { name: /View all Daily/ }).click();
  await seen();
  await page.getByRole("button", { name: /^Swifts/ }).click();
  await expect.element(page.getByText("雨燕几乎从不落地。")).toBeVisible();
  expect(immersive.at(-1)).toBe(true);
  await seen();
  await page.getByRole("button", { name: "‹ Daily" }).click();
  expect(immersive.at(-1)).toBe(false);
});

test("lengths, dates and the order of the library", () => {
  expect([0, 59.6, 65, 600].map(minutes)).toEqual(["0:00", "1:00", "1:05", "10:00"]);
  const now = new Date("2026-12-23T12:00:00");
  expect(publicationDate("2026-12-03T12:00:00", "en", now)).toBe("Dec 3");
  expect(publicationDate("2025-12-03T12:00:00", "en", now)).toBe("Dec 3, 2025");
  expect(publicationDate("soon", "zh", now)).toBe("");
  const [first, second, third] = articles as [DailyArticleSummary, DailyArticleSummary, DailyArticleSummary];
  const undated = { ...third, publishedAt: "soon" };
  expect(newestFirst([undated, first, second])).toEqual([second, first, undated]);
});
