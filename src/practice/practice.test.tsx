/*
 * Draws the practice pages from scripted session states and checks which texts and buttons the
 * learner gets. `practice` makes an engine, stores it under a fresh id and returns a runner that
 * picks it up through the mocked `TextVoice`. Sound is mocked to fail each time, which lets the
 * last test follow a retry.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { scriptedEngine } from "../app/home/topic/scripted-engine.fixture";
import type { ChatMessage } from "../chat/chat-message";
import type { ConversationState } from "../topics/conversation-session";
import { show, testPieces } from "../ui/test-stage";
import { PracticeRunner } from "./practice-runner";
import { StandalonePractice } from "./standalone-practice";

/** The sessions in the hands of the test, by the ids of their practices. */
const sessions = vi.hoisted(() => new Map<string, object>());
// Vitest lifts this call above the imports, so the map it uses has to be hoisted as well.
vi.mock("../text-voice/text-voice", () => ({
  TextVoice: class {
    constructor({ practice }: { practice: string }) {
      // The runner builds its own engine, so the scripted one's fields are copied onto the new
      // instance.
      Object.assign(this, sessions.get(practice));
    }
  },
}));
const played = vi.hoisted((): string[] => []);
vi.mock("../audio/message-replay", () => ({
  // Notes the words before it fails, so the list counts tries, not successes.
  async replayMessage({ content }: ChatMessage) {
    played.push(content);
    throw new Error("No sound.");
  },
}));

/**
 * The words are also the id, so two messages of one talk must differ in their words.
 */
const message = (role: ChatMessage["role"], content: string): ChatMessage => ({
  id: content,
  role,
  content,
  createdAt: "",
});
const sentence = message("assistant", "Omar is the fastest boy in the village.");
const answer = message("user", "Omar is the fastest boy.");
const comment = message("assistant", 'Almost, only "in the village" is missing.');
/**
 * Must be one of the exact phrases that `practiceQuestion` takes as a wish to go on; other words
 * would count as an answer.
 */
const next = message("user", "Next question");
const goodbye = message("assistant", "That was the last sentence, well done.");
/**
 * `waitingForRetry` takes away the ways onward, and `mayDiscard` brings the Discard button once
 * there is a prompt.
 */
const waits = {
  ...{ waitingForRetry: true, mayDiscard: true, canFinish: false },
  error: "Can't connect. Check your network and try again.",
};

function practice(state: Partial<ConversationState>) {
  const { engine, know } = scriptedEngine("practice", []);
  // With a session id, Retry repeats the save instead of starting the session. The given state
  // comes last and can override both defaults.
  know({ sessionId: "c", status: "listening", ...state });
  // The map's size numbers the ids: the first is "dictation:0", the next "dictation:1". No two
  // runners share an engine.
  const choice = { id: `dictation:${sessions.size}`, title: "Dictation", detail: "" };
  // Must happen before the runner is drawn, because it looks up its engine in the first render.
  sessions.set(choice.id, engine);
  return <PracticeRunner email="a@example.com" choice={choice} onBack={() => {}} />;
}

testPieces([
  { name: "the practices", piece: <StandalonePractice email="a@example.com" /> },
  { name: "an answer with its comment", piece: practice({ messages: [sentence, answer, comment] }) },
  { name: "an answer that waits", piece: practice({ messages: [sentence, answer], ...waits }) },
]);

/**
 * Copies of the runner's wording, matched exactly, so a change there has to be made here too.
 */
const listen = "Listen to the sentence and type what you hear below.";
const finished = "This practice is finished. Go back to choose another one.";

// In the unsent wish, "Next question" clears the question and the answer, so only the comment is
// left to read. In the unsent answer the sentence is still the prompt, so it stays hidden.
test.each<[name: string, Partial<ConversationState>, reads: string[], buttons: string[]]>([
  ["a sentence", { messages: [sentence] }, [listen], ["▷ Listen again", "Something else ↻"]],
  [
    "the comment on an answer",
    { messages: [sentence, answer, comment] },
    [answer.content, comment.content],
    ["▷ Listen again", "▷ Replay the question", "Something else ↻", "Next question →"],
  ],
  [
    "an answer that couldn't be sent",
    { messages: [sentence, answer], ...waits },
    [answer.content, listen, waits.error],
    ["▷ Listen again", "Discard", "Retry"],
  ],
  [
    "a wish for the next sentence that couldn't be sent",
    { messages: [sentence, answer, comment, next], ...waits },
    [comment.content, waits.error],
    ["▷ Listen again", "Discard", "Retry"],
  ],
  ["a first question that didn't load", { messages: [], ...waits }, [waits.error], ["Retry"]],
  [
    "the end",
    { messages: [sentence, answer, comment, next, goodbye], reviewRequested: 1, status: "speaking" },
    [goodbye.content, finished],
    ["▷ Listen again"],
  ],
])("the learner sees %s", async (_name, state, reads, buttons) => {
  await show(practice(state));
  const texts = [sentence, answer, comment, goodbye].map(({ content }) => content);
  // Looks for all known texts, not only the expected ones, so a sentence shown too early fails the
  // test.
  const seen = [...texts, listen, finished, waits.error].filter((text) =>
    page.getByText(text, { exact: true }).query(),
  );
  expect(seen.sort()).toEqual(reads.sort());
  const offered = page
    .getByRole("button")
    .elements()
    .map((button) => button.textContent);
  // Buttons are compared in page order, with Submit last. It is listed even while disabled and
  // goes only with the composer at the end.
  expect(offered).toEqual(["‹ All practice", ...buttons, ...(state.reviewRequested ? [] : ["Submit"])]);
});

test("a sentence that couldn't be played is played at the next try", async () => {
  await show(practice({ messages: [sentence] }));
  await page.getByRole("button", { name: "▷ Listen again" }).click();
  await expect.element(page.getByRole("alert")).toHaveTextContent("No sound.");
  await page.getByRole("button", { name: "Retry" }).click();
  // Both tries fail; what counts is that Retry asks for the same sentence again.
  await expect.poll(() => played).toEqual([sentence.content, sentence.content]);
});
