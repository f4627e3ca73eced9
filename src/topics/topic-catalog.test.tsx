/*
 * Runs the catalogue with its suggestion card in a browser, against a mocked backend. One shared
 * failure text decides whether requests fail, so a test can break the connection, see what the
 * learner is told, and mend it again. The pieces are drawn as they stand, while the tests click
 * through choosing a topic, loading more and loading again.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { drawing, show, testPieces } from "../ui/test-stage";
import type { Topic } from "./topic";
import { TopicCard } from "./topic-card";
import { TopicCatalog } from "./topic-catalog";

/**
 * The position lies beyond the pool size on purpose: the card has to show 11/11.
 */
const topic: Topic = {
  id: "locked-out",
  title: "Locked out in slippers",
  summary: "The door has closed behind you. The key is inside, and so is the soup on the stove. Call for help.",
  imageUrl: drawing(800, 450),
  type: "role_play",
  estimatedMinutes: 7,
  youWillLearn: "Explain a problem quickly and clearly",
  poolSize: 11,
  poolPosition: 12,
};
/**
 * The second topic has its own id and title, so a test can tell the rows apart, and an empty
 * address for its picture.
 */
const topics = [topic, { ...topic, id: "picture", title: "No picture yet", imageUrl: "", type: "dance" }];

/**
 * Hoisted together with the mocks, so it exists before the modules that use it are loaded. A test
 * that sets a failure has to empty it again, as the next test shares it.
 */
const backend = vi.hoisted(() => ({ failure: "" }));
vi.mock("../api/client", () => ({
  async api(path: string) {
    if (backend.failure) throw new Error(backend.failure);
    // The first page holds two of three topics, which leaves one to ask for; any other offset
    // gives that last one.
    const items = path.includes("offset=0") ? topics : [{ ...topic, id: "last", title: "The last one" }];
    return { items, total: 3 };
  },
}));
vi.mock("../ui/media-url", () => ({ mediaUrl: (address?: string) => address || undefined }));

const changed = "The selected topic changed. Please tap it to try again.";
const nothing = async () => {};
const actions = { onStart: nothing, onReplace: nothing, onRetry: nothing };
const card = { interfaceLanguage: "en", loading: false, opening: false, error: "", ...actions } as const;
/**
 * The suggestion can be replaced, so the list can be tested beside a card without a topic.
 */
const catalogue = (hero = <TopicCard {...card} topic={topic} />) => (
  <TopicCatalog
    hero={hero}
    interfaceLanguage="en"
    onChoose={async () => {
      // Each choice fails, so a click on a row always ends in the message that the first test
      // looks for.
      throw new Error(changed);
    }}
  />
);

testPieces([
  { name: "the topics", piece: catalogue() },
  {
    name: "the topics without a suggestion",
    piece: catalogue(<TopicCard {...card} topic={undefined} />),
  },
  { name: "the topics while another one is fetched", piece: catalogue(<TopicCard {...card} loading topic={topic} />) },
]);

test("a topic that can't be opened says so in its place, and the others can be chosen again", async () => {
  await show(catalogue());
  const row = page.getByRole("button", { name: "Open topic Locked out in slippers" });
  await row.click();
  await expect.element(page.getByRole("alert")).toHaveTextContent(changed);
  // The other row must not stay disabled once the first attempt is over.
  await expect.element(page.getByRole("button", { name: "Open topic No picture yet" })).toBeEnabled();
  await expect.element(page.getByText("11/11")).toBeVisible();
});

test("further topics that can't be loaded say so at the end of the list, where the learner asks for them again", async () => {
  await show(catalogue());
  const more = page.getByRole("button", { name: "Show more" });
  await expect.element(more).toBeVisible();
  // Set only after the first page has been shown, so that just the request for more fails.
  backend.failure = "Can't connect.";
  await more.click();
  const failure = page.getByRole("alert");
  await expect.element(failure).toHaveTextContent("Can't connect.");
  await expect.element(failure).toBeInViewport();
  backend.failure = "";
  await more.click();
  await expect.element(page.getByText("The last one")).toBeVisible();
  // With all three topics listed, neither the failure nor the button may remain.
  expect([failure.all(), more.all()]).toEqual([[], []]);
});

test("a list that couldn't be loaded is asked for again, whatever became of the suggestion above it", async () => {
  backend.failure = "Can't connect.";
  await show(catalogue(<TopicCard {...card} topic={undefined} error="Can't connect." />));
  // One button belongs to the card without a topic and one to the list that failed.
  await expect.poll(() => page.getByRole("button", { name: "Try again" }).all()).toHaveLength(2);
  backend.failure = "";
  // The last one is that of the list. The card's button does nothing here, so the topics can only
  // come from the list's own request.
  await page.getByRole("button", { name: "Try again" }).last().click();
  await expect.element(page.getByText("No picture yet")).toBeVisible();
});
