import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { show, testPieces } from "../ui/test-stage";
import { Text } from "../ui/text";
import { ConversationHistory } from "./conversation-history";
import type { HistorySession } from "./history-records";
import { ReviewSheet } from "./review-sheet";

/**
 * The day follows from the length of the id, which gives different dates without spelling them
 * out: "ended" has 5 characters and falls on 5 May, "going on" has 8 and falls on 8 May, so it is
 * listed first.
 */
const session = (id: string, change: Partial<HistorySession> = {}): HistorySession => ({
  id,
  title: `A talk about ${id}`,
  createdAt: `2026-05-0${id.length % 9}T10:00:00.000Z`,
  count: 1,
  kind: "topic",
  hasCorrections: true,
  hasReview: false,
  ...change,
});
const brief = {
  highlights: [{ said: "Yesterday I go to the market.", better: "Yesterday I went to the market." }],
  spoken: "",
};
const sentence = { index: 1, ok: false, said: "I go there.", corrected: "I went there.", natural: "I've been there." };
/**
 * Three sentences for three cases: one corrected with a note, one that was fine, and one marked
 * not ok although its correction equals what was said and it has no notes. The last must appear
 * without a verdict.
 */
const review = {
  summary: "You told a whole story. Look at the past of finished things.",
  strengths: [],
  focus: [{ pattern: "The past", tip: "It is over, so the verb takes its past form." }],
  sentences: [
    { ...sentence, notes: [{ explain: "It is over.", wrong: "go", right: "went" }] },
    { ...sentence, index: 2, ok: true, said: "I liked it.", corrected: "", natural: "I liked it", notes: [] },
    { index: 3, ok: false, said: "It was far.", corrected: "It was far.", natural: "It was far.", notes: [] },
  ],
  learned: [{ kind: "word", text: "stall", meaning: "a small shop on a market", evidence: "the fish stall" }],
};

const asked: string[] = [];
/**
 * The answer to a relearn request waits for this promise. It is settled by default; a test that
 * needs a late answer puts in one it settles itself.
 */
let relearnt: Promise<unknown> = Promise.resolve();
let listed: HistorySession[] = [];
// The variables are read when a call is made, not when the mock is set up, so changing them before
// drawing is enough. The list is recognised first, then relearning; any other path gets the same
// single conversation, whose empty title makes the listed one stay. No nextOffset is sent, so the
// page reader fills in null.
vi.mock("../api/client", () => ({
  api: async (path: string) => {
    asked.push(path);
    if (path.startsWith("conversations?")) return { sessions: listed };
    if (path.endsWith("/relearn")) return relearnt.then(() => ({ topicId: "market" }));
    const messages = [{ id: "u1", role: "user", content: "I went there.", createdAt: "" }];
    return { messages, title: "", topicId: "market", saved: { brief, review } };
  },
  // The review arrives as a single done event, so no preview is shown in these tests.
  apiNdjson: async (_path: string, { brief: quick }: { brief: boolean }, onEvent: (event: object) => void) =>
    onEvent({ type: "done", data: quick ? { brief } : { review } }),
}));

beforeEach(() => {
  asked.length = 0;
  // One conversation has an end and one has none. The second title has 76 characters and no
  // closing mark, long enough for shownTitle to add an ellipsis.
  listed = [
    session("ended", { endedAt: "2026-05-01T10:00:00.000Z" }),
    session("going on", { title: "What would you take along to an island where nobody has ever been before you" }),
  ];
});

/**
 * These two are shared and not cleared before each test; a test that expects no call must clear
 * them itself.
 */
const onResume = vi.fn();
const onRelearn = vi.fn();
const history = (language: "en" | "zh" = "en") => (
  <ConversationHistory
    interfaceLanguage={language}
    renderMessage={({ content }) => <Text>{content}</Text>}
    onResume={onResume}
    onRelearn={onRelearn}
  />
);

testPieces([
  { name: "history", piece: history() },
  { name: "history in Chinese", piece: history("zh") },
  { name: "quick review", piece: <ReviewSheet visible sessionId="a" onClose={() => {}} /> },
  {
    name: "choice of reviews",
    piece: <ReviewSheet visible historical sessionId="a" interfaceLanguage="zh" onClose={() => {}} />,
  },
]);

test("an ended topic can be reviewed and learnt again; one that goes on is continued", async () => {
  await show(history());
  await page.getByRole("button", { name: /A talk about ended/ }).click();
  await expect.element(page.getByText("I went there.")).toBeVisible();
  await page.getByRole("button", { name: "Review", exact: true }).click();
  await page.getByRole("button", { name: "In-depth review" }).click();
  await expect.element(page.getByText("NEW WORDS", { exact: true })).toBeVisible();
  // Nobody knows about the third sentence.
  await expect.element(page.getByText("It was far.")).toBeInTheDocument();
  // Three sentences but two verdicts: the third is listed without one.
  expect(page.getByText(/^(✓ Clear and natural|Could be better)$/).elements()).toHaveLength(2);
  await page.screenshot();
  await page.getByRole("button", { name: "Close" }).click();
  await page.getByRole("button", { name: "Learn again" }).click();
  await vi.waitFor(() => expect(onRelearn).toHaveBeenCalledWith("market"));
  await page.getByRole("button", { name: "‹ Topic" }).click();
  await page.getByRole("button", { name: /an island/ }).click();
  await page.getByRole("button", { name: "Continue" }).click();
  // The topic isn't in the listed session; it comes with the opened conversation.
  expect(onResume).toHaveBeenCalledWith("going on", expect.objectContaining({ topicId: "market" }));
});

test("a topic that is available again late takes nobody away from the list", async () => {
  // The empty function gives the variable a callable value until the promise hands over its
  // resolve.
  let arrive = () => {};
  relearnt = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  onRelearn.mockClear();
  await show(history());
  const row = page.getByRole("button", { name: /A talk about ended/ });
  await row.click();
  await page.getByRole("button", { name: "Learn again" }).click();
  await page.getByRole("button", { name: "‹ Topic" }).click();
  // The answer must come while the list shows. If the row were opened again first, the same
  // conversation would be open when the answer came and onRelearn would rightly be called.
  arrive();
  await row.click();
  // The button is enabled again only after the request has settled, so the check below doesn't run
  // too early.
  await expect.element(page.getByRole("button", { name: "Learn again" })).toBeEnabled();
  expect(onRelearn).not.toHaveBeenCalled();
});

test("who comes back from a conversation finds the list where they left it", async () => {
  listed = Array.from({ length: 20 }, (_, number) => session(`number ${number}.`));
  await show(history());
  const last = page.getByRole("button", { name: /number 19\./ });
  await expect.element(last).toBeInTheDocument();
  // The list has to be scrolled away from its top, or returning to the start would pass as well.
  last.element().scrollIntoView();
  await last.click();
  await page.getByRole("button", { name: "‹ Topic" }).click();
  await expect.element(last).toBeInViewport();
  await expect.element(last).toHaveFocus();
});

test("a long list draws no more rows than there are pictures kept on the device", async () => {
  listed = Array.from({ length: 200 }, (_, number) => session(`number ${number}.`));
  await show(history());
  const rows = page.getByRole("button", { name: /number \d+\./ });
  for (let screen = 0; screen < 12; screen++) {
    // Scrolling to the last row drawn so far makes the list draw the ones after it; the pause
    // gives it time to do so and to drop those left behind.
    rows.elements().at(-1)?.scrollIntoView();
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect(rows.elements().length).toBeLessThanOrEqual(32);
  }
});

test("a conversation that can't be read hides no other one, and the last page leads no further", async () => {
  // The empty createdAt fails the check on a session, while the record around it is still a valid
  // one.
  listed = [session("whole"), { ...session("half"), createdAt: "" }];
  await show(history());
  await expect.element(page.getByRole("button", { name: /A talk about whole/ })).toBeVisible();
  // This looks once without waiting, which is enough because the page has arrived by the time the
  // row above is visible.
  expect(page.getByRole("button", { name: "Load more" }).elements()).toEqual([]);
});

test("a kind without conversations says so", async () => {
  listed = [];
  await show(history());
  await page.getByRole("tab", { name: "Chat", exact: true }).click();
  await expect.element(page.getByText("No conversations yet")).toBeVisible();
  // Choosing a tab asks the backend for that kind from the first page on.
  expect(asked.at(-1)).toBe("conversations?offset=0&kind=conversation");
});
