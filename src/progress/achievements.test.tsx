/*
 * Draws the achievements page and the settings for what the app knows of a learner, all from
 * canned answers. The mocked client looks up each answer by its path, so a test changes what the
 * server says by replacing an entry in `answers`. The entries are shared by the whole file, and a
 * test that replaces one puts it back at its end.
 */
import { ScrollView } from "react-native";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { InterestPreferences } from "../account/memory/interest-preferences";
import { ProfilePreferences } from "../account/memory/profile-preferences";
import { ReviewPreparationSettings } from "../account/review-preparation-settings";
import { show, testPieces } from "../ui/test-stage";
import { Achievements } from "./achievements";

/**
 * The answers carry the same account, because the loader refuses figures that name another one.
 */
const account = "mei@example.com";
/**
 * Where a fact or an interest was learned; the interest below adds a few fields to it.
 */
const source = {
  sessionId: "5b0d3c0e-6f0a-4d6e-9a57-6f1f3c0d1a11",
  requestId: "5b0d3c0e-6f0a-4d6e-9a57-6f1f3c0d1a12",
  capturedAt: "2026-03-07T12:00:00.000Z",
  quote: "I live in Rome, and I like old maps.",
};
const step = (threshold: number, achievedAt?: string) => ({ threshold, achievedAt });
/**
 * Keys are the full paths with their queries, and must match what the code asks for letter by
 * letter.
 */
const answers: Record<string, object> = {
  "achievements?includeReviews=1": {
    account,
    totals: { chats: 28, dailies: 4, topics: 9 },
    learning: {
      current: { attempts: 14, practicedPoints: 6, independentPoints: 3, supportedPoints: 2 },
      topIssues: [{ type: "tense", examples: ["Yesterday I go to the market."] }],
    },
    lines: [
      {
        kind: "chats",
        steps: [
          step(1, "2026-03-01T12:00:00Z"),
          step(5, "2026-03-09T12:00:00Z"),
          ...[10, 25, 50, 100, 1000].map((n) => step(n)),
        ],
        next: { threshold: 10, remaining: 2, progress: 0.8 },
      },
    ],
  },
  "chat2/learning-progress": {
    account,
    total: 1,
    omitted: 0,
    timeZone: "Europe/Berlin",
    points: [
      {
        key: "past",
        label: "The past of finished things",
        stage: "supported",
        attempts: 3,
        masteryStage: 1,
        masteryLabelKey: "initial_practice",
        nextReviewDueAt: "2026-03-09T12:00:00Z",
        isDueNow: true,
      },
    ],
  },
  "chat2/profile": {
    account,
    revision: 2,
    enabled: true,
    facts: [{ dimension: "city", value: "Rome", scope: "dated", source }],
    paused: ["food"],
  },
  "chat2/interests": {
    account,
    settings: { enabled: true, revision: 1 },
    interests: [
      {
        version: 1,
        id: "0123456789abcdef",
        tag: { kind: "subject", value: "old maps" },
        polarity: "like",
        scope: "long_term",
        certainty: "explicit",
        source: { ...source, position: 3, contentHash: "a".repeat(64), ruleRevision: "b".repeat(16) },
      },
    ],
  },
  "chat2/review-preparation-settings": {
    account,
    enabled: true,
    dailyCallLimit: 60,
    revision: 0,
    perJobCallLimit: 5,
    budgetTimezone: "UTC",
  },
};

// The entry is read at the time of the call, not when the mock is set up. As the function is
// async, an entry may also be a promise, which holds the answer back until the test resolves it.
vi.mock("../api/client", () => ({ apiForAccount: async (_account: string, path: string) => answers[path] }));

testPieces([
  { name: "achievements", piece: <Achievements accountId={account} /> },
  { name: "achievements in Chinese", piece: <Achievements accountId={account} interfaceLanguage="zh" /> },
  {
    name: "what AI knows",
    piece: (
      <ScrollView>
        <ProfilePreferences accountId={account} locale="en" />
      </ScrollView>
    ),
  },
  {
    name: "interests in Chinese",
    piece: (
      <ScrollView>
        <InterestPreferences accountId={account} locale="zh" />
      </ScrollView>
    ),
  },
  {
    name: "review preparation",
    piece: <ReviewPreparationSettings account={account} interfaceLanguage="en" disabled={false} />,
  },
]);

test("expressions are shown when the learner asks for them, and a fact can be corrected", async () => {
  await show(<Achievements accountId={account} />);
  await page.getByRole("button", { name: "View practice progress" }).click();
  // The date comes from `nextReviewDueAt`, noon UTC on 9 March, which is the same day in the
  // answer's time zone, Berlin.
  await expect.element(page.getByText("Suggested review: 3/9/2026")).toBeVisible();
  await show(<ProfilePreferences accountId={account} locale="en" />);
  await page.getByRole("button", { name: "Edit Rome" }).click();
  await expect.element(page.getByRole("textbox", { name: "City" })).toHaveValue("Rome");
  // A single space counts as empty, so it can't be saved as a city.
  await page.getByRole("textbox", { name: "City" }).fill(" ");
  await expect.element(page.getByRole("button", { name: "Save" })).toBeDisabled();
});

test("progress comes into sight when it has loaded, but not for whoever has scrolled on meanwhile", async () => {
  // Kept so that it can be spread into the later answers and put back at the end.
  const known = answers["chat2/learning-progress"]!;
  let answer = () => {};
  // The promise's function runs at once, so `answer` already resolves this promise when the button
  // is clicked.
  answers["chat2/learning-progress"] = new Promise((resolve) => (answer = () => resolve({ ...known })));
  // Counts the scrolls that the page makes by itself. The `scrollIntoView` below is another method
  // and doesn't add to the count.
  const scroll = vi.spyOn(Element.prototype, "scroll");
  // A small window, so that there is something to scroll.
  await show(<Achievements accountId={account} />, { width: 360, height: 400 });
  await page.getByRole("button", { name: "View practice progress" }).click();
  answer();
  // Nothing has moved since the click, so the page brings the progress into sight.
  await vi.waitFor(() => expect(scroll).toHaveBeenCalledOnce());

  // The 7 omitted points give the second answer a text of its own, by which the test can tell that
  // it has been drawn.
  answers["chat2/learning-progress"] = new Promise((resolve) => (answer = () => resolve({ ...known, omitted: 7 })));
  await page.getByRole("button", { name: "Refresh practice progress" }).click();
  // Plays the learner who scrolls on while the refresh is still waiting for its answer.
  page.getByText("2 more chats to 10").element().scrollIntoView();
  // A page tells only every 100 ms where it has been scrolled to.
  await new Promise((resolve) => setTimeout(resolve, 250));
  answer();
  await expect.element(page.getByText(/^7 more points/)).toBeInTheDocument();
  // A scroll would come after the drawing, so without this wait the count could be read too early
  // and the check would prove nothing.
  await frames();
  // Still the one scroll from the first load.
  expect(scroll).toHaveBeenCalledOnce();
  scroll.mockRestore();
  answers["chat2/learning-progress"] = known;
});

/** Time for what follows a scroll or a drawing. */
const frames = () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve)));

test("figures that can't be read leave the learner a way on", async () => {
  const known = answers["achievements?includeReviews=1"]!;
  // Without totals and lines the answer is refused. With no figures from before, the page shows
  // the failure in place of its contents.
  answers["achievements?includeReviews=1"] = {};
  await show(<Achievements accountId={account} />);
  const retry = page.getByRole("button", { name: "Try again" });
  await expect.element(retry).toBeVisible();
  // The good answer must be back before the click, as the retry reads it right away.
  answers["achievements?includeReviews=1"] = known;
  await retry.click();
  await expect.element(page.getByText("Last 7 days")).toBeVisible();
});
