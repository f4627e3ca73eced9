/*
 * Renders EndOfTopic from a bare state, with no conversation behind it, and checks which choice
 * each button passes on. The helper lays the given fields over noTopic, waits for the dialog and
 * returns a list that later clicks fill, so a test reads it only after clicking.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { Store } from "../../../common/store";
import { show } from "../../../ui/test-stage";
import { EndOfTopic } from "./end-of-topic";
import type { TopicConversation } from "./topic-conversation";
import { noTopic, type TopicState } from "./topic-state";

const record = {
  show: true,
  counted: true,
  chat: { turns: 4 },
  today: { chats: 1 },
  total: { chats: 3, dailies: 0, topics: 2 },
};

/** Shows what follows a conversation, and writes down what the learner chooses. */
async function end(state: Partial<TopicState>) {
  const chosen: unknown[] = [];
  const choices = (name: string) =>
    new Proxy(
      {},
      {
        // Any method the component asks for is answered with a function that writes down its call.
        // Only booleans are kept of the arguments, so a click event passed to openReview would
        // still leave just "end" and "openReview".
        get:
          (_target, choice) =>
          (...details: unknown[]) =>
            chosen.push([name, choice, ...details.filter((detail) => typeof detail === "boolean")]),
      },
    );
  const topics = { state: new Store({ ...noTopic, ...state }), end: choices("end"), cards: choices("cards") };
  await show(<EndOfTopic topics={topics as unknown as TopicConversation} language="en" />);
  await vi.waitFor(() => expect(page.getByRole("dialog").elements()).toHaveLength(1));
  await page.screenshot();
  return chosen;
}

test("a card's conversation leads back to the chat, with a review or without", async () => {
  const returnError = "Closed for a moment.";
  const chosen = await end({ cardAchievement: { record, confirm: async () => true }, returnError });
  await expect.element(page.getByRole("dialog").getByRole("alert")).toHaveTextContent(returnError);
  await userEvent.click(page.getByRole("button", { name: "Continue" }).first());
  await userEvent.click(page.getByRole("button", { name: "See review" }));
  // Nothing changes the store here, so the card stays open after "Continue" and takes the second
  // click as well.
  expect(chosen).toEqual([
    ["cards", "confirm", false],
    ["cards", "confirm", true],
  ]);
});

test("any other conversation leads to its review, and on from there", async () => {
  const chosen = await end({ achievement: { record, loading: false } });
  await userEvent.click(page.getByRole("button", { name: "See review" }).first());
  expect(chosen).toEqual([["end", "openReview"]]);
});

test("the review leads on to a new topic", async () => {
  const chosen = await end({ reviewOpen: true, endedFor: "recap" });
  await expect.element(page.getByRole("heading", { name: "1-minute recap" })).toBeVisible();
  await userEvent.click(page.getByRole("button", { name: "Start a new topic" }));
  // Only the number of calls is checked, not which one it was.
  expect(chosen).toHaveLength(1);
});
