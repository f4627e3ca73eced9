/*
 * Plays the language-point view in a real browser against canned backend answers. The mocked api
 * looks up its path in one table, so the progress of a lesson lives only in the view's own state,
 * and a test can tell kept answers from reloaded ones. The tests cover a whole lesson, stepping
 * back, remounting within a chat, filtering, and the scroll position in a small chat.
 */
import { View } from "react-native";
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { api } from "../api/client";
import { ChatList } from "../chat/list/chat-list";
import { ChatScroll } from "../chat/list/chat-scroll";
import { mendPresses } from "../platform/presses";
import { doubleTap, middleOf } from "../ui/test-input";
import { show, testPieces } from "../ui/test-stage";
import { KnowledgeLearning } from "./knowledge-learning";
import type { KnowledgeNode } from "./lesson-records";
import { LessonsOfChat, OpenLessons } from "./open-lessons";

mendPresses();

// Vitest lifts this above the imports, so the flows under test receive the mock too.
vi.mock("../api/client", () => ({ api: vi.fn() }));

const past: KnowledgeNode = {
  id: "past",
  title: "Telling what happened",
  description: "The past simple in short stories",
  level: "A2",
  domain: "grammar",
  estimatedMinutes: 5,
  objectives: ["Say what you did yesterday without stopping at every verb"],
  active: true,
};
/**
 * Differs from the first node in level and domain, so either filter can separate the two.
 */
const polite: KnowledgeNode = {
  ...past,
  id: "polite",
  title: "Asking politely",
  level: "B1",
  domain: "questions",
  objectives: ["Ask a stranger for help"],
};
/**
 * Three nodes but only two active ones, and a single state with exposures: the list shows 2
 * lessons and the summary reads "1 practiced · 0 mastered".
 */
const catalogue = {
  nodes: [past, polite, { ...past, id: "old", title: "Retired", active: false }],
  states: [{ nodeId: "past", status: "practicing", exposures: 2 }],
  lessons: [
    { id: "running", title: "Telling what happened", status: "started" },
    { id: "finished", title: "Asking politely", status: "completed" },
  ],
  next: { node: polite },
};
const lesson = {
  explanation: "Use the past simple for what is over: the verb changes, the helper goes.",
  examples: ["I went home early.", "She didn't call."],
  guidedPractice: {
    prompt: "Where did you go on Sunday?",
    hint: "Start with “I went”.",
    sampleAnswer: "I went to the lake.",
  },
  independentPractice: ["What did you eat?", "Whom did you meet?", "What went wrong?", "What did you learn?"].map(
    (prompt) => ({ prompt }),
  ),
  quickCheck: "Which verb surprised you?",
};
/**
 * Four blank answers make the flow start at step 0, the introduction.
 */
const course = { id: "running", node: past, lesson, answers: ["", "", "", ""], completed: false };
const feedback = { corrected: "I had soup.", explanation: "“Ate soup” works too, “had” is what people say." };
/**
 * Keyed by the path given to api. In "exercise" the first answer is filled, so that lesson opens
 * at step 2. The cast lets a test add paths of its own.
 */
const answers = {
  "knowledge/state": catalogue,
  "knowledge/continue": course,
  "knowledge/lessons/running": course,
  "knowledge/lessons/exercise": { ...course, answers: ["I eat soup", "", "", ""] },
  "knowledge/lessons/finished": {
    ...course,
    completed: true,
    answers: ["I eat soup", "Anna", "The bus", "Patience"],
    assessment: { answers: [true, false, true, true].map((correct) => ({ correct, ...feedback })) },
  },
  "knowledge/complete": {
    assessment: { answers: [true, true, true, false].map((correct) => ({ correct, ...feedback })) },
  },
} as Record<string, object>;

beforeEach(() => {
  // Resetting also drops a one-time answer that an earlier test queued but didn't use.
  vi.mocked(api).mockReset();
  vi.mocked(api).mockImplementation(async (path) => {
    // Thrown inside an async function, this reaches the caller as a rejected promise, like a
    // failed request.
    if (path.endsWith("/never")) throw new Error("Can't connect. Check your network and try again.");
    // A path without an entry, such as "knowledge/draft", gives an empty object; the flow ignores
    // what a draft save returns.
    return { ...answers[path] };
  });
});

testPieces([
  { name: "catalogue", piece: <KnowledgeLearning /> },
  { name: "introduction", piece: <KnowledgeLearning embedded lessonId="running" /> },
  { name: "exercise", piece: <KnowledgeLearning embedded lessonId="exercise" /> },
  { name: "feedback", piece: <KnowledgeLearning lessonId="finished" /> },
  { name: "a lesson that can't open", piece: <KnowledgeLearning embedded lessonId="never" interfaceLanguage="zh" /> },
  { name: "collapsed", piece: <KnowledgeLearning embedded /> },
]);

const button = (name: string | RegExp) => page.getByRole("button", { name });

test("a lesson from a card is played to its feedback, keeps its answers while hidden, and leads to the catalogue", async () => {
  await show(<KnowledgeLearning embedded lessonId="running" />);
  await button("Practice on your own · 4 questions →").click();
  for (const [index, answer] of ["Soup", "Anna", "The bus", "Patience"].entries()) {
    const forward = button(index < 3 ? "Save, next →" : "Finish and see feedback");
    await expect.element(forward).toBeDisabled();
    await page.getByRole("textbox", { name: `Answer for exercise ${index + 1}` }).fill(answer);
    // Hides the lesson after the second answer is written but before it is saved, so only the flow
    // can bring it back.
    if (index === 1) {
      await button("Hide").click();
      await expect.element(page.getByText("Telling what happened")).toBeVisible();
      await button("Open lesson").click();
    }
    await forward.click();
  }
  await expect.element(page.getByText("Lesson complete · 3 / 4 exercises done well")).toBeVisible();
  // The canned course has blank answers, so this text must come from what was typed.
  await expect.element(page.getByText("Your answer: Patience")).toBeInTheDocument();
  await button("Hide").click();
  await button("Open lesson").click();
  await expect.element(page.getByText("Your answer: Patience")).toBeInTheDocument();
  await button("Choose the next lesson →").click();
  await expect.element(page.getByRole("heading", { name: "Language points" })).toBeVisible();
  await expect.element(page.getByText("1 practiced · 0 mastered")).toBeVisible();
});

test("a double tap on the way back in a lesson takes one step", async () => {
  // With two answers given, the lesson opens at step 3. The entry stays in the shared table after
  // this test, so its path must not clash with another.
  answers["knowledge/lessons/third"] = { ...course, answers: ["Soup", "Anna", "", ""] };
  await show(<KnowledgeLearning lessonId="third" />);
  // Names match by part and without regard to case unless exact is set; "Back" would otherwise
  // also find "Finish and see feedback".
  const back = page.getByRole("button", { name: "Back", exact: true });
  await back.hover();
  await doubleTap(middleOf(back.element()));
  // From step 3 the double tap must end at 2; if both taps counted, it would be 1.
  await expect.element(page.getByText("On your own 2 / 4")).toBeVisible();
  await back.click();
  await expect.element(page.getByText("On your own 1 / 4")).toBeVisible();
});

test("an answer that is half written waits while the chat shows something else", async () => {
  // Created outside the rendered tree, so it outlives the remount below.
  const lessons = new OpenLessons();
  const chat = (message: string) => (
    <LessonsOfChat value={lessons}>
      <KnowledgeLearning key={message} embedded lessonId="exercise" />
    </LessonsOfChat>
  );
  const screen = await show(chat("in sight"));
  const field = page.getByRole("textbox", { name: "Answer for exercise 2" });
  await field.fill("I met");
  await screen.rerender(chat("back in sight"));
  await expect.element(field).toHaveValue("I met");
});

test("the catalogue filters, keeps its filter for the way back, and shows the learner's own lessons", async () => {
  await show(<KnowledgeLearning />, { width: 360, height: 400 });
  const points = () => page.getByText(/Choose this lesson/).elements().length;
  // Polls because the catalogue loads asynchronously; the later counts are read at once, after a
  // click has filtered the list already loaded.
  await expect.poll(points).toBe(2);
  await page.getByRole("radio", { name: "B1" }).click();
  expect(points()).toBe(1);
  let write = () => {};
  // Holds back the next api call, which is the start of the lesson, so the waiting text can be
  // seen. The promise's executor runs at once, so write is the real resolver before it is called.
  vi.mocked(api).mockReturnValueOnce(new Promise((resolve) => (write = () => resolve(course))));
  await button("Start / continue this lesson").click();
  await expect.element(page.getByText("Preparing your lesson…")).toBeInViewport();
  write();
  await expect.element(page.getByRole("heading", { name: "Telling what happened" })).toBeInViewport();
  await button("← Language points").click();
  await expect.element(page.getByRole("radio", { name: "B1" })).toBeChecked();
  await page.getByRole("radio", { name: "Grammar" }).click();
  // Both conditions apply together: the grammar point is A2 and the B1 point belongs to questions,
  // so none is left.
  expect(points()).toBe(0);
  await expect.element(page.getByText(/^No lessons found/)).toBeVisible();
  await button("My lessons · 2").click();
  await button(/See feedback/).click();
  await expect.element(page.getByText("Exercise 2 · Worth another try")).toBeVisible();
});

test("in a chat on a small phone, the catalogue and its lessons open at their top", async () => {
  const card = <KnowledgeLearning embedded />;
  const line = <View style={{ height: 150 }} />;
  // Three lines of 150 put the card about 450 down in a chat 492 high, so little of it is in view
  // before it opens.
  const rows = [line, line, line, card, line].map((row, place) => ({ id: `${place}`, row }));
  const scroll = new ChatScroll(() => {});
  await show(<ChatList scroll={scroll} label="Chat" rows={rows} drawRow={({ row }) => row} head={null} foot={null} />, {
    width: 360,
    height: 492,
  });
  await button("Browse language points →").click();
  // Waits for the loaded catalogue first, since its arrival changes the height of the card.
  await expect.element(page.getByText("1 practiced · 0 mastered")).toBeInTheDocument();
  await expect.element(page.getByRole("heading", { name: "Language points" })).toBeInViewport({ ratio: 1 });
  scroll.followLatest(false);
  await expect.element(page.getByRole("heading", { name: "Language points" })).not.toBeInViewport();
  // Clicks through the DOM, because a click by the locator would first scroll the button into view
  // and so disturb the position being tested.
  (button("Start / continue this lesson").element() as HTMLElement).click();
  await expect.element(page.getByRole("heading", { name: "Telling what happened" })).toBeInViewport({ ratio: 1 });
});
