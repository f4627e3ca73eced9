/*
 * Renders the whole session screen in a real browser from sample chats, and checks what a learner
 * can press, read and reach with keys. Actions are recorded instead of carried out, so a press
 * changes nothing by itself: tests that need a later state render it themselves. The backend is
 * replaced by a mock that answers with an empty object. The recorded calls sit in one array shared
 * by the tests, which the `chat` helper empties before it shows a sample.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { pause } from "../common/pause";
import { sayAgain } from "../realtime/session/turns/take-notices";
import { tabTo } from "../ui/test-input";
import { show } from "../ui/test-stage";
import { FreeChatSession } from "./free-chat-session";
import { recordedActions, sampleChat, sampleMessages } from "./sample-chat.fixture";

/**
 * Vitest moves `vi.mock` above the imports, so the mock function has to be hoisted too, or the
 * factory could reach it before it exists.
 */
const requests = vi.hoisted(() => vi.fn(async () => ({})));
vi.mock("../api/client", () => ({ apiForAccount: requests }));

type Sample = NonNullable<Parameters<typeof sampleChat>[0]>;
/**
 * A name matches as a part and in any case: "Start voice" also finds "Start voice conversation".
 * Several buttons can match, which is why some tests take the first.
 */
const button = (name: string) => page.getByRole("button", { name, exact: false });

const { actions, calls } = recordedActions();
const screen = (sample: Sample) => (
  <FreeChatSession chat={sampleChat(sample)} actions={actions} language="en" story={{ speed: 1, pauseSeconds: 2 }} />
);

async function chat(sample: Sample, size?: { width: number; height: number }) {
  // Emptied in place, because the recorder and the tests hold the same array; a new one would stay
  // empty.
  calls.length = 0;
  await show(screen(sample), size);
  return calls;
}

/**
 * The request id "r" ties the next three samples together: the same message as staged, as being
 * sent, and as saved without a reply.
 */
const staged = { sessionId: "session", text: "Hello", requestId: "r", preserveDraft: true, accountId: "me" };
const sendingText = { text: "Hello", requestId: "r", preserveDraft: false };
const unanswered = { id: "u_r", role: "user", content: "Hello", unansweredRequestId: "r" } as const;
const offer = { id: "c", kind: "topic", resourceId: "t", title: "A weekend away" } as const;
/**
 * The same card as the offer, but used as `state.child`, where it has been opened and is no longer
 * a choice.
 */
const child = { id: "c", kind: "topic", resourceId: "t", title: "A weekend away" } as const;
const settings = { settingsVisible: true };

// Each row gives a button, the chat it appears in, and the beginning of the call it must cause.
test.each<[string, Sample, unknown[]]>([
  ["Start voice conversation", { voice: { status: "idle" } }, ["connectVoice"]],
  ["Start voice conversation", { voice: { status: "error", error: "Lost" } }, ["connectVoice"]],
  ["Use keyboard", {}, ["switchInput"]],
  ["Retry loading your settings", { voiceEnabled: false, settingsFailed: true }, ["retrySettings"]],
  ["Send message", { keyboardMode: true, draft: " Hi " }, ["sendDraft"]],
  ["Retry pending message", { stagedTexts: [staged] }, ["sendText", "Hello", "r", true]],
  ["Retry pending message", { stagedTexts: [staged], sendingText }, ["sendText", "Hello", "r"]],
  ["Discard pending message", { stagedTexts: [staged] }, ["discardText", "r"]],
  ["Discard pending message", { stagedTexts: [staged], sendingText }, ["discardText", "r"]],
  ["Message saved · Retry reply", { state: { messages: [unanswered] } }, ["sendText", "Hello", "r"]],
  ["Load earlier messages", { historyCursor: "9" }, ["loadEarlier"]],
  ["A weekend away", { state: { offers: [offer] } }, ["act", "select", offer]],
  ["Keep chatting", { state: { offers: [offer] } }, ["act", "dismiss"]],
  ["Back to free conversation", { state: { child } }, ["act", "return"]],
  ["Resume topic", { state: { child } }, ["resumeTopic"]],
  [
    "Back to chat",
    { state: { child: { ...child, kind: "standard_activity", practiceMode: "retelling" } } },
    ["leavePractice"],
  ],
  ["‹ Back to Chat", { state: { child: { ...child, kind: "daily" } } }, ["storyReturned"]],
  ["Pause review preparation", { preparingReview: true }, ["pausePreparation"]],
  [
    "Not now",
    { ...settings, unfinishedReview: { sourceSessionId: "s", index: 0, total: 2 } },
    ["postponeUnfinishedReview"],
  ],
  ["Stop voice", settings, ["stopChatVoice"]],
])("a press on %s does what it says", async (name, sample, call) => {
  const calls = await chat(sample);
  await button(name).first().click();
  // Only as many arguments are compared as the row lists. The staged message without `sendingText`
  // checks four, up to `true`; the one with it checks three, so a further argument is left open.
  // If nothing was called, the left side is undefined and the test fails.
  expect(calls[0]?.slice(0, call.length)).toEqual(call);
});

const idle: Sample = { voice: { status: "idle" } };
const connecting: Sample = { voice: { status: "connecting" } };
const offered: Sample = { ...idle, state: { offers: [offer] } };
/**
 * The offered card just after the press, while the chat is working on it.
 */
const opening: Sample = { ...offered, working: true };

// A row names the place, the button pressed, the chat before, during and after the work, and the
// label or text that must have focus at the end. In the first row the chat goes from idle through
// connecting to the default sample, and focus must land on "Hold to talk".
test.each<[string, string, Sample, Sample, Sample, string]>([
  ["the talk button", "Start voice", idle, connecting, {}, "Hold to talk"],
  ["another try", "Start voice", idle, connecting, idle, "Start voice conversation"],
  ["the messages", "A weekend away", offered, opening, idle, "Free chat history"],
  ["a card that didn't open", "A weekend away", offered, opening, offered, "TopicA weekend away"],
  ["the cards", "Keep chatting", offered, opening, offered, "Keep chatting"],
])(
  "whoever uses keys goes on from %s after a press on %s",
  async (_place, pressed, before, meanwhile, after, focused) => {
    // One mounted screen goes through all three states, since showing it anew would lose the focus
    // under test.
    const { rerender } = await show(screen(before));
    await tabTo(button(pressed).element());
    await userEvent.keyboard("{Enter}");
    await rerender(screen(meanwhile));
    // The state in between stays up for 200 ms, so focus has to survive a real gap and not just
    // two renders in a row.
    await pause(200);
    await rerender(screen(after));
    // Polled, as focus may move after the render. The text content counts only where there is no
    // label, and it joins nested texts without a space, hence "TopicA weekend away".
    await expect.poll(() => document.activeElement?.ariaLabel ?? document.activeElement?.textContent).toBe(focused);
  },
);

test("what fails in the settings says so there, since they cover the chat, and only their own button closes them", async () => {
  const calls = await chat({ ...settings, captionSaveFailed: true, screenError: "Not now." });
  const sheet = page.getByRole("dialog");
  await expect.element(sheet.getByText(/^Could not save caption preference/)).toBeVisible();
  await expect.element(sheet.getByText("Not now.")).toBeVisible();
  // Presses whatever lies on top at that point beside the sheet. The empty list afterwards shows
  // that neither the chat behind nor a press outside reacted.
  await userEvent.click(document.elementFromPoint(200, 20)!);
  expect(calls).toEqual([]);
  await button("Close chat settings").click();
  // The whole list is compared, so closing must be the one and only action.
  expect(calls.map(([name]) => name)).toEqual(["closeSettings"]);
});

// The screen error is the same in both rows. The voice error gives way to it, but the request to
// say the sentence again is kept and joined to it.
test.each([
  ["Connection lost. Please reconnect.", "Not now."],
  [`Connection lost. Please reconnect. ${sayAgain()}`, `Not now. ${sayAgain()}`],
])("what failed last is all there is to read, unless a spoken sentence is lost as well: %s", async (error, line) => {
  await chat({ screenError: "Not now.", voice: { status: "error", error } });
  // With an exact match, a text element that also held the connection error would not be found.
  await expect.element(page.getByText(line, { exact: true })).toBeVisible();
});

test("the summary of a practice stays open while the chat goes on, and what was written until it is sent", async () => {
  const attempts = { total: 1, attempts: 1, independent: 1, supported: 0, needsPractice: 0, skipped: 0 };
  const review = { ...attempts, unassessed: 0, notPracticed: 0, mastery: "not_assessed" } as const;
  const outcome = { completedTurns: 1, review };
  // Kept mounted through every step below, because whether the summary is open lives in the screen
  // and not in the sample.
  const { rerender } = await show(screen({ state: { outcome } }));
  const result = page.getByText("Used independently");
  await button("Your practice").click();
  await expect.element(result).toBeVisible();
  const sendingText = { text: "Hello", requestId: "r", preserveDraft: false };
  const sends = { working: true, keyboardMode: true, draft: "Hello", sendingText };
  // Sending in keyboard mode while voice is saving: the result goes out of view, yet the text
  // stays in the field until it is sent.
  await rerender(screen({ state: { outcome }, voice: { saving: true }, ...sends }));
  await expect.element(result).not.toBeVisible();
  await expect.element(page.getByLabelText("Free chat message")).toHaveValue("Hello");
  await rerender(screen({ state: { outcome, messages: sampleMessages(2) } }));
  // Nobody pressed the summary again, so it must have remembered that it was open.
  await expect.element(result).toBeVisible();
});

test.each([false, true])("a page enlarged twice cuts nothing off, typing %s", async (keyboardMode) => {
  // Half of 412 by 914, which is the room a page of that size has at double zoom.
  await chat({ keyboardMode }, { width: 206, height: 457 });
  const controls = page.getByRole("button").or(page.getByRole("textbox")).elements();
  const places = controls.map((element) => element.getBoundingClientRect());
  // Checks the left and right edges only; controls may lie further down. Comparing the list itself
  // with an empty one prints the offending places on failure.
  expect(places.filter(({ left, right }) => left < 0 || right > 206)).toEqual([]);
});

test("the backend hears which card the learner saw, and which one they pressed", async () => {
  await chat({ state: { offerGroupId: "g", offers: [offer] } });
  await button("A weekend away").click();
  const card = { expectedAccount: "learner@example.com", sessionId: "session", offerGroupId: "g", cardId: "c" };
  for (const event of ["visible", "pressed"]) {
    // Account, path and body, as `apiForAccount` receives them. The mock is not cleared between
    // tests, so the calls are searched for a match and not counted.
    const observation = ["learner@example.com", "chat2/material-observation", { ...card, event }];
    await vi.waitFor(() => expect(requests.mock.calls).toContainEqual(observation));
  }
});

// Each row lists every button that must be disabled in its state. While the coach speaks, that
// includes the staged message and the cards, not just the talk button.
test.each<[string, string[], Sample]>([
  ["a reply is being made", ["Waiting for a reply…"], { state: { replyRequest: { id: "r", status: "pending" } } }],
  ["blanks are all there is to send", ["Send message"], { keyboardMode: true, draft: "  " }],
  ["the conversation is over", ["Start voice conversation"], { voice: { status: "idle" }, state: { closed: true } }],
  ["there is no voice", ["Switch to voice"], { voiceEnabled: false }],
  ["voice connects", ["Connecting…"], { voice: { status: "connecting" } }],
  [
    "the coach speaks",
    ["Playing reply…", "Retry pending message", "A weekend away", "Keep chatting"],
    { voice: { status: "speaking" }, stagedTexts: [staged], state: { offers: [offer] } },
  ],
])("while %s, nobody can press %j", async (_case, names, sample) => {
  await chat(sample);
  for (const name of names) await expect.element(button(name).first()).toBeDisabled();
});

const nothingNew = "No new review points this time.";
const prepared = { status: "completed", fullyPrepared: true };

// Each row gives the preparation, the line to read and the one button offered, if any. Without a
// status the learner can continue the preparation; "queued" shows the same line but no button.
test.each<[string, object, string, string | undefined]>([
  ["found nothing", { ...prepared, targetCount: 0 }, nothingNew, undefined],
  ["is ready", { ...prepared, targetCount: 2 }, "Your speaking review is ready.", "Start prepared speaking review"],
  ["goes on", { status: "running" }, "Preparing your review in the background.", undefined],
  ["waits for the learner", {}, "Your review request is saved", "Continue saved review preparation"],
  ["waits for its turn", { status: "queued" }, "Your review request is saved", undefined],
  ["has failed", { status: "failed" }, "Review preparation has not completed.", "Check review status"],
])("a review preparation that %s says so, with what can be done", async (_case, preparation, line, action) => {
  await chat({ ...settings, state: { reviewPreparation: { requestId: "r", background: true, ...preparation } } });
  await expect.element(page.getByText(line, { exact: false })).toBeVisible();
  const shown = ["Start prepared speaking review", "Continue saved review preparation", "Check review status"];
  // This query doesn't wait, so it must follow the visible line above. It looks for all three
  // buttons, so a wrong extra one fails as well.
  const offered = shown.filter((name) => button(name).elements().length > 0);
  expect(offered).toEqual(action ? [action] : []);
});
