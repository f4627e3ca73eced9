/*
 * Runs the number, listening and text activities in a real browser page against a scripted
 * backend. Requests made through `apiForAccount` are recorded in `posted` and answered by the
 * functions in `answers`, which tests swap to delay, fail or change a reply. Audio comes from a
 * fixture whose players the tests can inspect and move by hand. Tests press Start first, since a
 * piece sends nothing before that, and then compare what the learner reads with what was posted.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { api } from "../api/client";
import { phone } from "../audio/phone.fixture";
import { pause } from "../common/pause";
import type { JsonRecord } from "../common/read-json";
import { mendPresses } from "../platform/presses";
import { doubleTap, middleOf } from "../ui/test-input";
import { drawAsWideAsPhones, expectUsable, show } from "../ui/test-stage";
import type { ActivityProps } from "./activity-visit";
import { StandardListeningActivity } from "./listening-activity";
import { StandardNumberActivity } from "./number-activity";
import { StandardTextActivity } from "./text-activity";

mendPresses();

const account = "mei@example.com";
/**
 * The progress that the scripted backend reports. As `index` and `correct` don't move by
 * themselves, an answer sent against the unchanged script counts as wrong; a right one needs both
 * to go up, for example to 2 and 2.
 */
const round = { roundId: "r", status: "active", index: 1, correct: 1, canContinue: true };
/**
 * The words are the same for all items and just the id differs, so the id is what marks a new
 * sentence.
 */
const sentence = (itemId: string) => ({ itemId, audioText: "I'll be there in ten minutes." });
const text = {
  ...round,
  account,
  total: 3,
  attempts: 1,
  correctWords: 9,
  totalWords: 15,
  showOriginalAvailable: true,
  audioSource: "tts",
  isHumanVoice: false,
};
/**
 * A listening session counts as running just after `play_start`; the reply to any other action
 * says that it has stopped.
 */
const sessionAfter = (action: unknown) =>
  action === "play_start" ? { running: true, playSessionId: "s" } : { running: false };
/**
 * Maps a path to a function of the posted body. The object is shared by the whole file and isn't
 * reset between tests, so a test that swaps an entry keeps the old function as `working` and puts
 * it back.
 */
const answers: Record<string, (body: JsonRecord) => object> = {
  "chat2/activity": () => ({ ...round, total: 5, prompt: sentence("a") }),
  "chat2/activity-listening": ({ kind, action }) => ({
    ...round,
    account,
    kind,
    revision: 1,
    total: 5,
    attempts: 1,
    answered: false,
    prompt: {
      ...sentence("a"),
      question: "When does the bus leave?",
      options: ["7:45", "8:15", "8:45"].map((time) => ({ id: time, text: time })),
    },
    playback: { audioUrl: "/a.wav", durationMs: 9000, positionMs: 3000, creditedMs: 3000, ...sessionAfter(action) },
  }),
  "chat2/activity-text": ({ kind }) => ({
    ...text,
    kind,
    ...(kind === "dictation" ? { prompts: ["a", "b", "c"].map(sentence) } : { prompt: sentence("a") }),
  }),
};
/**
 * Emptied before each test. The first entry is normally the request behind Start, which makes
 * `posted[1]` the first thing the learner did after it.
 */
const posted: [path: string, body: JsonRecord][] = [];
// Vitest lifts `vi.mock` above the imports, so `account` doesn't exist yet when the factory runs.
// It may be read just inside the functions, which are called later.
vi.mock("../api/learner", () => ({
  currentAccountId: () => account,
  captureLearningContext: () => ({ accountId: account, current: () => true }),
}));
// Two ways out are replaced: `api`, which the tests below use to let speech hang or fail, and
// `apiForAccount`, which carries the progress of the activities.
vi.mock("../api/client", () => ({
  api: vi.fn(),
  apiForAccount: async (_account: string, path: string, body: JsonRecord) => {
    // Recorded before the answer is made, so requests that fail are counted too.
    posted.push([path, body]);
    // A path without a script gets an empty object.
    return answers[path]?.(body) ?? {};
  },
}));
// Both audio modules become the same fixture, so `phone` sees the players that the activities
// create.
vi.mock("../platform/audio-player", () => import("../audio/phone.fixture"));
vi.mock("../platform/audio-session", () => import("../audio/phone.fixture"));
beforeEach(() => {
  posted.length = 0;
  phone.reset();
});

const visit: ActivityProps = { parentSessionId: "chat", selectionId: "visit", onReturn: async () => {} };

test.for([
  { name: "numbers", piece: <StandardNumberActivity {...visit} /> },
  { name: "news in Chinese", piece: <StandardListeningActivity {...visit} kind="news" interfaceLanguage="zh" /> },
  { name: "a sentence to hear", piece: <StandardListeningActivity {...visit} kind="sentence" /> },
  { name: "shadowing", piece: <StandardTextActivity {...visit} kind="shadowing" /> },
  { name: "dictation in Chinese", piece: <StandardTextActivity {...visit} kind="dictation" interfaceLanguage="zh" /> },
])("$name can be used once it has started", async ({ piece }) => {
  drawAsWideAsPhones();
  await show(piece);
  // Showing an activity must not open a round; that takes a press on Start.
  expect(posted).toEqual([]);
  await page.getByRole("button", { name: /^(Start|开始)/ }).click();
  // Once the stop button is enabled, the answer to Start has arrived and the screenshot shows the
  // activity in use.
  await expect.element(page.getByRole("button", { name: /^(Stop|停止)/ })).toBeEnabled();
  await page.screenshot();
  await expectUsable();
});

test("a slow answer is waited for in words, and a look at what is saved says so", async () => {
  const { "chat2/activity": working } = answers;
  let answer = () => {};
  // The promise stays open until the test calls `answer`, which leaves time to see the waiting
  // text. `answer` does nothing until a request has been made and has put its own resolver there.
  answers["chat2/activity"] = (body) => new Promise((resolve) => (answer = () => resolve(working!(body))));
  await show(<StandardNumberActivity {...visit} />);
  await page.getByRole("button", { name: "Start this group" }).click();
  const waiting = page.getByText("Working on your request…").first();
  await expect.element(waiting).toBeVisible();
  answer();
  await expect.element(waiting).not.toBeInTheDocument();

  const check = page.getByRole("button", { name: "Check saved progress" });
  const submit = async () => {
    await page.getByRole("textbox").fill("7");
    await page.getByRole("button", { name: "Submit answer" }).click();
  };
  answers["chat2/activity"] = () => {
    throw new Error("The line broke.");
  };
  // This submission fails, and that brings up the button for checking what is saved. The working
  // script returns before the button is pressed, so the check itself succeeds.
  await submit();
  answers["chat2/activity"] = working!;
  await check.click();
  await expect.element(page.getByText("Checked. This is your saved progress.")).toBeVisible();
  await expect.element(check).not.toBeInTheDocument();
});

test("a wrong number is asked for again and then left, and the learner is told so until they write", async () => {
  await show(<StandardNumberActivity {...visit} />);
  await page.getByRole("button", { name: "Start this group" }).click();
  const field = page.getByRole("textbox", { name: "Your number answer" });
  const hint = page.getByText("Not quite. Listen again.");
  await field.fill("13");
  // Writing an answer doesn't judge it: the hint may appear after the submission and not before.
  await expect.element(hint).not.toBeInTheDocument();
  await page.getByRole("button", { name: "Submit answer" }).click();
  await expect.element(hint).toBeVisible();
  await field.fill("30");
  await expect.element(hint).not.toBeInTheDocument();

  const { "chat2/activity": working } = answers;
  // The index goes from 1 to 2 while `correct` stays at 1, which means that the number was wrong
  // and the round has moved on to item "b".
  answers["chat2/activity"] = (body) => ({ ...working!(body), index: 2, prompt: sentence("b") });
  await page.getByRole("button", { name: "Submit answer" }).click();
  await expect.element(page.getByText("Not quite. Here is the next one.")).toBeVisible();
  // Once the round has moved on, the learner is shown the words of the sentence they got wrong.
  await expect.element(page.getByText("You heard: “I'll be there in ten minutes.”")).toBeVisible();
  await field.fill("1");
  await expect.element(page.getByText("Not quite.", { exact: false })).not.toBeInTheDocument();
  answers["chat2/activity"] = working!;
});

test("three sentences are saved together, and only when each has words", async () => {
  const screen = await show(<StandardTextActivity {...visit} kind="dictation" />);
  await page.getByRole("button", { name: "Start this group" }).click();
  const save = page.getByRole("button", { name: "Save this group" });
  for (const number of [1, 2, 3]) {
    // Checked before each field is filled, so Save is seen disabled with none, one and two
    // sentences written. The click after the loop shows that the third one enables it.
    await expect.element(save).toBeDisabled();
    await page.getByRole("textbox", { name: `Your sentence ${number}` }).fill(`sentence ${number}`);
  }
  await save.click();
  // One request for Start and one for the whole group: the three sentences travel together.
  await vi.waitFor(() => expect(posted).toHaveLength(2));
  expect(posted[1]?.[1]).toMatchObject({
    action: "submit",
    answers: ["sentence 1", "sentence 2", "sentence 3"],
    attemptIndex: 1,
  });
  const first = page.getByRole("textbox", { name: "Your sentence 1" });
  // Saving doesn't empty the fields, so the learner can improve the same sentences.
  await expect.element(first).toHaveValue("sentence 1");

  // A failure and the way on stand below a long page.
  const { "chat2/activity-text": working } = answers;
  answers["chat2/activity-text"] = () => {
    throw new Error("The line broke.");
  };
  // A window this low can't show the whole page, so the next checks pass just if the failure and
  // the retry button are brought into view.
  await page.viewport(412, 600);
  await save.click();
  await expect.element(page.getByRole("button", { name: "Retry the same saved request" })).toBeInViewport();
  await expect.element(page.getByText("The line broke.")).toBeInViewport();
  answers["chat2/activity-text"] = working!;

  // After a look at something else they are still there.
  await screen.rerender(<StandardTextActivity key="again" {...visit} kind="dictation" />);
  // The new key above makes React build the component afresh, so the text found next can't come
  // from its old state.
  await page.getByRole("button", { name: "Start this group" }).click();
  await expect.element(first).toHaveValue("sentence 1");
});

test("a browser that still asks whether the app may listen keeps nobody from the chat", async () => {
  await show(<StandardTextActivity {...visit} kind="shadowing" />);
  await page.getByRole("button", { name: "Start this group" }).click();
  // The permission question is never answered, so the recording can't begin and its button stays
  // disabled. Stopping must not wait for that answer.
  const question = vi.spyOn(navigator.permissions, "query").mockReturnValue(new Promise(() => {}));
  await page.getByRole("button", { name: "Record this sentence" }).click();
  await expect.element(page.getByRole("button", { name: "Saving recording…" })).toBeDisabled();
  await page.getByRole("button", { name: "Stop and return to chat" }).click();
  await expect.poll(() => posted.at(-1)?.[1]).toMatchObject({ action: "stop" });
  // Without this, the recordings in later tests would wait for permission forever.
  question.mockRestore();
});

test("what became of a recording stands where the next one would begin, and what is saved stays to the end", async () => {
  await show(<StandardTextActivity {...visit} kind="shadowing" />);
  await page.getByRole("button", { name: "Start this group" }).click();
  const record = page.getByRole("button", { name: "Record this sentence" });
  // Records one sentence and sends it. The button for finishing has to be enabled first, as
  // recording starts some time after the press.
  const repeat = async () => {
    await record.click();
    await expect.element(page.getByRole("button", { name: "Finish and send recording" })).toBeEnabled();
    await new Promise((resolve) => setTimeout(resolve, 300));
    await page.getByRole("button", { name: "Finish and send recording" }).click();
  };
  // The backend has the recording but can't say yet what became of it.
  answers["chat2/activity-audio"] = () => ({ pending: true });
  await repeat();
  await expect.element(page.getByText(/^Recording result is unknown/).first()).toBeVisible();
  const names = page
    .getByRole("button")
    .elements()
    .map((button) => button.textContent);
  // The exact list also shows what is absent: no new recording can start while the result of the
  // last one is unknown.
  expect(names).toEqual(["Listen to this sentence", "Check saved progress", "Stop and return to chat"]);

  // The check finds the second sentence waiting, so the recording did count and the learner can
  // record again.
  const next = { ...text, kind: "shadowing", index: 2, prompt: sentence("b") };
  const { "chat2/activity-text": working } = answers;
  answers["chat2/activity-text"] = () => next;
  await page.getByRole("button", { name: "Check saved progress" }).click();
  await expect.element(record).toBeEnabled();
  answers["chat2/activity-text"] = working!;
  // Index 3 of a total of 3 with the status `completed` is what the line "3 of 3 recordings saved"
  // is made from.
  answers["chat2/activity-audio"] = () => ({ ...next, index: 3, status: "completed" });
  await repeat();
  await expect.element(page.getByText(/^Completed/)).toBeVisible();
  await expect.element(page.getByText("3 of 3 recordings saved")).toBeVisible();
});

test("news goes on where it was left, and falls silent when a report of what was heard fails", async () => {
  phone.held = true;
  await show(<StandardListeningActivity {...visit} kind="news" />);
  await page.getByRole("button", { name: "Start group" }).click();
  const play = page.getByRole("button", { name: "Play / resume" });
  await play.click();
  // The script reports a position of 3000 ms, so the player has to jump to second 3 before it
  // plays.
  await vi.waitFor(() => expect(phone.players[0]?.asked).toEqual(["seek 3", "play"]));
  await expect.element(page.getByRole("button", { name: "Playing…" })).toBeDisabled();
  await page.getByRole("button", { name: "Pause" }).click();
  // The player hasn't reported any progress, so the pause is posted with the position it started
  // from.
  await vi.waitFor(() => expect(posted.at(-1)?.[1]).toMatchObject({ action: "play_pause", positionMs: 3000 }));

  await play.click();
  // Resuming creates a second player, hence index 1 from here on.
  await vi.waitFor(() => expect(phone.players[1]?.asked).toContain("play"));
  const { "chat2/activity-listening": working } = answers;
  answers["chat2/activity-listening"] = () => {
    throw new Error("The line broke.");
  };
  // One second past the 3 that are already credited, which makes the activity post a report. That
  // report fails.
  phone.players[1]?.report({ playing: true, currentTime: 4 });
  await expect.element(page.getByText("The line broke.")).toBeVisible();
  // Playback must not run on when what was heard can't be saved, so the player is let go.
  expect(phone.players[1]?.asked).toContain("release");
  answers["chat2/activity-listening"] = working!;
  // The report is all that arrives then: no answer was judged.
  await page.getByRole("button", { name: "Retry same request" }).click();
  await expect.element(page.getByText("The line broke.")).not.toBeInTheDocument();
  await expect.element(page.getByText("Not quite.", { exact: false })).not.toBeInTheDocument();
});

test("a sentence starts again while it sounds, and one that can't be spoken leads to what is saved", async () => {
  // Speech that never arrives keeps the sentence in its loading state, in which the play button
  // must still respond.
  const speak = vi.mocked(api).mockReturnValue(new Promise(() => {}));
  await show(<StandardListeningActivity {...visit} kind="sentence" />);
  await page.getByRole("button", { name: "Start group" }).click();
  const play = page.getByRole("button", { name: "Play / resume" });
  // Each press asks for speech anew: one call after the first press, two after the second, though
  // the first is still open.
  for (const times of [1, 2]) {
    await play.click();
    await vi.waitFor(() => expect(speak).toHaveBeenCalledTimes(times));
  }
  speak.mockRejectedValue(new Error("Nobody can speak now."));
  await play.click();
  await expect.element(page.getByText("Nobody can speak now.")).toBeVisible();
  await page.getByRole("button", { name: "Check saved progress" }).click();
  // Checking sends `read`, so it looks up the progress without submitting anything.
  await vi.waitFor(() => expect(posted.at(-1)?.[1].action).toBe("read"));
  // Takes the rejection away again, because the mock is shared with the other tests.
  speak.mockReset();
});

test("news that ends during a report of what was heard is credited to its end", async () => {
  phone.held = true;
  await show(<StandardListeningActivity {...visit} kind="news" />);
  await page.getByRole("button", { name: "Start group" }).click();
  await page.getByRole("button", { name: "Play / resume" }).click();
  await vi.waitFor(() => expect(phone.players[0]?.asked).toContain("play"));
  const { "chat2/activity-listening": working } = answers;
  let answer = () => {};
  // Holds the reply to the progress report. It is made as if for `play_start`, since the script
  // would otherwise say that the session has stopped and there would be nothing left to credit.
  answers["chat2/activity-listening"] = (body) =>
    new Promise((resolve) => (answer = () => resolve(working!({ ...body, action: "play_start" }))));
  // Players report seconds while requests carry milliseconds: 8 here stands for 8000 there.
  phone.players[0]?.report({ playing: true, currentTime: 8 });
  await vi.waitFor(() => expect(posted.at(-1)?.[1].action).toBe("play_progress"));
  answers["chat2/activity-listening"] = working!;
  // The end arrives while the report from second 8 is still open. It has to be remembered and
  // posted once that reply is in.
  phone.players[0]?.report({ playing: false, currentTime: 9, didJustFinish: true });
  answer();
  // 9000 ms is the full duration in the script, so the last second isn't lost.
  await vi.waitFor(() => expect(posted.at(-1)?.[1]).toMatchObject({ action: "play_pause", positionMs: 9000 }));
});

test("news that the phone pauses rests and is credited, but not when the phone gives the sound back at once", async () => {
  phone.held = true;
  await show(<StandardListeningActivity {...visit} kind="news" />);
  await page.getByRole("button", { name: "Start group" }).click();
  await page.getByRole("button", { name: "Play / resume" }).click();
  await vi.waitFor(() => expect(phone.players[0]?.asked).toContain("play"));
  const [player] = phone.players;
  player?.report({ playing: true, currentTime: 4 });
  // A report without `playing`, followed by one that plays again: a short loss of sound that must
  // not release the player.
  player?.report({ currentTime: 5 });
  player?.report({ playing: true, currentTime: 6 });
  expect(player?.asked).not.toContain("release");
  // This time the phone marks an interruption. The activity pauses, credits the 6 seconds heard
  // and offers to resume.
  player?.report({ currentTime: 6, interrupted: true });
  await vi.waitFor(() => expect(posted.at(-1)?.[1]).toMatchObject({ action: "play_pause", positionMs: 6000 }));
  await expect.element(page.getByRole("button", { name: "Play / resume" })).toBeEnabled();
});

test("numbers that can't be spoken lead to what is saved, too", async () => {
  vi.mocked(api).mockRejectedValue(new Error("Nobody can speak now."));
  await show(<StandardNumberActivity {...visit} />);
  await page.getByRole("button", { name: "Start this group" }).click();
  await page.getByRole("button", { name: "Listen / replay current number" }).click();
  await expect.element(page.getByText("Nobody can speak now.")).toBeVisible();
  await page.getByRole("button", { name: "Check saved progress" }).click();
  await expect.element(page.getByText("Checked. This is your saved progress.")).toBeVisible();
  // No number was submitted here. The failure was one of speech, so the check must not speak of a
  // lost answer.
  await expect.element(page.getByText("Your answer didn't arrive.", { exact: false })).not.toBeInTheDocument();
  vi.mocked(api).mockReset();
});

/** Answers the first number; what becomes of that isn't heard. */
async function loseNumber(): Promise<void> {
  await show(<StandardNumberActivity {...visit} />);
  await page.getByRole("button", { name: "Start this group" }).click();
  // Stays in place after the function returns, so the caller has to install a working script
  // before it goes on.
  answers["chat2/activity"] = () => {
    throw new Error("The line broke.");
  };
  await page.getByRole("textbox").fill("13");
  await page.getByRole("button", { name: "Submit answer" }).click();
  await expect.element(page.getByText("The line broke.")).toBeVisible();
}

// Before the loss the backend reports one attempt, index 1 and one correct. An unchanged count
// means that the answer never came; a higher count with the same index means wrong; a new index
// with the same `correct` means wrong and moved on; a higher `correct` means right. Without a
// count nothing can be concluded, so nothing is said.
test.for([
  { fate: "never arrived", saved: { attempts: 1 }, told: "Your answer didn't arrive. Please answer again." },
  { fate: "was wrong", saved: { attempts: 2 }, told: "Not quite. Listen again." },
  { fate: "was wrong again", saved: { attempts: 3, index: 2 }, told: "Not quite. Here is the next one." },
  { fate: "was right", saved: { attempts: 2, index: 2, correct: 2 }, told: undefined },
  { fate: "is known to nobody", saved: {}, told: undefined },
])("a look at what is saved tells of a lost answer that $fate", async ({ saved, told }) => {
  const { "chat2/activity": working } = answers;
  // Adds `attempts: 1` just for cases that speak of attempts, so in the last case the count is
  // missing both before and after the loss. `now` comes last and wins: `{ attempts: 3, index: 2 }`
  // gives three attempts at index 2.
  const known = (now: object) => () => ({ ...working!({}), ...("attempts" in saved && { attempts: 1 }), ...now });
  answers["chat2/activity"] = known({});
  await loseNumber();
  // A case that moves on to index 2 also needs another item, so it gets sentence "b".
  answers["chat2/activity"] = known({ ...saved, ...("index" in saved && { prompt: sentence("b") }) });
  await page.getByRole("button", { name: "Check saved progress" }).click();
  await expect.element(page.getByText("Checked. This is your saved progress.")).toBeVisible();
  if (told) await expect.element(page.getByText(told)).toBeVisible();
  else expect(page.getByText(/^(Not quite|Your answer didn't)/).query()).toBeNull();
  answers["chat2/activity"] = working!;
});

test("an answer that arrives only at the second try is told to be wrong, too", async () => {
  const { "chat2/activity": working } = answers;
  await loseNumber();
  // The retry is answered by the unchanged script, with index and `correct` still at 1, and that
  // is a wrong answer.
  answers["chat2/activity"] = working!;
  await page.getByRole("button", { name: "Retry the same saved request" }).click();
  await expect.element(page.getByText("Not quite. Listen again.")).toBeVisible();
});

test.for([
  { name: "numbers", piece: <StandardNumberActivity {...visit} /> },
  { name: "news", piece: <StandardListeningActivity {...visit} kind="news" /> },
  { name: "dictation", piece: <StandardTextActivity {...visit} kind="dictation" /> },
])("the way back from $name leads to the chat", async ({ piece }) => {
  await show(piece);
  await page.getByRole("button", { name: /^Start/ }).click();
  // Start has to be finished before the key is pressed; the enabled button shows that it is.
  await expect.element(page.getByRole("button", { name: "Stop and return to chat" })).toBeEnabled();
  // Escape has to do the same as the button for returning: end the round in the backend as well.
  await userEvent.keyboard("{Escape}");
  await vi.waitFor(() => expect(posted.at(-1)?.[1].action).toBe("stop"));
});

test("whoever reloads on the originals reads how much they had written", async () => {
  const { "chat2/activity-text": working } = answers;
  const first = await show(<StandardTextActivity {...visit} kind="dictation" />);
  await page.getByRole("button", { name: "Start this group" }).click();
  for (const number of [1, 2, 3])
    await page.getByRole("textbox", { name: `Your sentence ${number}` }).fill(`sentence ${number}`);
  // A dictation that is over because the learner asked for the originals. It is spread over the
  // regular reply, so the kind and the prompts stay.
  const over = {
    attempts: 4,
    showOriginalAvailable: false,
    originals: ["a", "b", "c"],
    originalsRevealed: true,
  };
  answers["chat2/activity-text"] = (body) => ({ ...working!(body), ...over });
  await page.getByRole("button", { name: /Show originals/ }).click();
  // The focus moves to the message, so that a screen reader announces how the round ended.
  await expect.element(page.getByText(/Finished with the text shown/)).toHaveFocus();
  // A new key mounts the component afresh, as a reload would.
  await first.rerender(<StandardTextActivity key="after a reload" {...visit} kind="dictation" />);
  await page.getByRole("button", { name: "Start this group" }).click();
  await expect.element(page.getByText(/Finished with the text shown/)).toBeVisible();
  answers["chat2/activity-text"] = working!;
  // The script never sends the written sentences back, so the count of 3 must come from what was
  // kept on the learner's side.
  await expect.element(page.getByText("3 of 3 sentences have your writing")).toBeVisible();
});

test("a dictation whose prompt is null offers no recording", async () => {
  const { "chat2/activity-text": working } = answers;
  // The regular dictation reply has no `prompt` at all; here it is present but null, which must be
  // treated the same way.
  answers["chat2/activity-text"] = (body) => ({ ...working!(body), prompt: null });
  await show(<StandardTextActivity {...visit} kind="dictation" />);
  await page.getByRole("button", { name: "Start this group" }).click();
  // Waits until the dictation is drawn. Looking for the absent button any earlier would prove
  // nothing.
  await expect.element(page.getByRole("textbox", { name: "Your sentence 1" })).toBeVisible();
  answers["chat2/activity-text"] = working!;
  expect(page.getByRole("button", { name: "Record this sentence" }).elements()).toEqual([]);
});

test.for([
  { name: "numbers", piece: <StandardNumberActivity {...visit} />, send: "Submit answer" },
  { name: "a dictation", piece: <StandardTextActivity {...visit} kind="dictation" />, send: "Save this group" },
])("a double tap sends an answer once, however fast it is judged: $name", async ({ piece, send }) => {
  await show(piece);
  await page.getByRole("button", { name: "Start this group" }).click();
  await expect.element(page.getByRole("textbox").first()).toBeVisible();
  // Fills whatever the activity offers: one field for a number, three for a dictation.
  for (const field of page.getByRole("textbox").all()) await field.fill("7");
  const button = page.getByRole("button", { name: send });
  // From now on the remark about a wrong answer has its place.
  await button.click();
  // Start and the first answer. The round stays on the same item, so the same text can be sent
  // again.
  await vi.waitFor(() => expect(posted).toHaveLength(2));
  await button.hover(); // As soon as it can be pressed.
  // Both taps go to a place and not to an element, so the second one lands there whatever the
  // first has changed.
  await doubleTap(middleOf(button.element()));
  await vi.waitFor(() => expect(posted).toHaveLength(3));
  // The count reaches 3 with the first tap. The pause gives a wrongly sent fourth request time to
  // show up before the count is checked again.
  await pause(500);
  expect(posted).toHaveLength(3);
});
