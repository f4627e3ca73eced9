/*
 * Checks the review's panels in a browser and the skip request as a plain function. The panels are
 * mounted with `show` and found by their accessible names or texts, so a change of wording there
 * breaks these tests. Expectations on elements are awaited because they retry until the screen has
 * caught up.
 */
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { FreeChatReviewOutcome } from "../../learning/review/practice-attempts";
import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../learning/review/review-records";
import { mendPresses } from "../../platform/presses";
import { doubleTap, middleOf } from "../../ui/test-input";
import { show } from "../../ui/test-stage";
import { FreeChatPracticeSummary } from "./practice-summary";
import { ReviewPreparationStatus } from "./review-preparation-status";
import { skipSpeakingReview } from "./skip-speaking-review";
import { SpeakingReviewDock } from "./speaking-review-dock";

mendPresses();

// Gives `Date.now` back after the first test, which replaces it; the clock would otherwise stand
// still for the tests that follow.
afterEach(() => vi.restoreAllMocks());
const nothing = () => {};
/**
 * Matches part of a name, so "Skip" finds "Skip current expression" and "End" finds the longer
 * name that starts with it.
 */
const button = (name: string) => page.getByRole("button", { name, exact: false });

test("tells how far a review is, for how long it has been prepared, and that it takes longer than usual", async () => {
  const start = Date.now();
  // Only the reading of the clock is replaced. The panel's interval still runs in real time, and
  // its next tick picks up whatever time is set here.
  const now = vi.spyOn(Date, "now").mockReturnValue(start);
  await show(<ReviewPreparationStatus progress={{ phase: "select" }} zh={false} onPause={nothing} />);
  await expect.element(page.getByText("Choosing an expression for this review…").first()).toBeVisible();
  // 19.9 seconds round down to 0:19, just below the limit of 20, so the first note must still
  // stand. 75 seconds give 1:15 and the note for a long wait.
  for (const [seconds, clock, note] of [
    [19.9, "0:19", "Your first expression will begin when it is ready."],
    [75, "1:15", "This history is taking a little longer. You can keep chatting."],
  ] as const) {
    now.mockReturnValue(start + seconds * 1000);
    await expect.element(page.getByText(clock, { exact: true })).toBeVisible();
    await expect.element(page.getByText(note)).toBeVisible();
  }
});

/**
 * One try with one independent use: enough for the singular "1 spoken try" and for exactly one
 * tile.
 */
const review: FreeChatReviewOutcome = {
  ...{ total: 2, attempts: 1, independent: 1, supported: 0, needsPractice: 0, skipped: 0, unassessed: 0 },
  ...{ notPracticed: 0, mastery: "not_assessed" },
};

test("folds the summary away while the chat goes on, and offers another review there", async () => {
  const onReview = vi.fn();
  const screen = await show(
    <FreeChatPracticeSummary review={review} closed={false} zh={false} onReview={onReview} reviewDisabled={false} />,
  );
  // The conversation isn't closed, so the summary starts folded and the card's heading isn't
  // rendered at all.
  await expect.element(page.getByText("Back to chat")).not.toBeInTheDocument();
  const fold = button("Your practice 1 spoken try");
  await fold.hover();
  // Two quick presses must leave the summary open; the second may not fold it again.
  await doubleTap(middleOf(fold.element()));
  await expect.element(page.getByLabelText("1 Used independently")).toBeVisible();
  await button("Review again").click();
  expect(onReview).toHaveBeenCalledOnce();

  // The second case is a closed conversation without results. Its card must be there without a
  // press, and the footer must be missing.
  await screen.unmount();
  await show(
    <FreeChatPracticeSummary review={{ ...review, attempts: 0, independent: 0 }} closed zh={false} reviewDisabled />,
  );
  await expect.element(page.getByText("No practice recorded yet.")).toBeVisible();
  await expect.element(page.getByText("Keep chatting whenever you like.")).not.toBeInTheDocument();
});

// Each row gives the phase, the props that differ from the defaults, the buttons that must be
// disabled and those that must stay enabled. Leaving the review stays possible while the coach
// can't take input, but not while `busy` is set.
test.each([
  ["practice", { inputBusy: true }, ["Replay", "Skip"], ["End"]],
  ["practice", { canReplay: false }, ["Replay"], ["Skip", "End"]],
  ["practice", { busy: true }, ["Replay", "Skip", "End"], []],
  ["offered", { inputBusy: true }, ["Start review"], ["Keep chatting"]],
  ["offered", {}, [], ["Start review", "Keep chatting"]],
])("in a review that is in %s, with %o, %j can't be pressed", async (phase, change, disabled, enabled) => {
  const actions = { onReplay: nothing, onSkip: nothing, onFinish: nothing, onStart: nothing };
  const dock = { phase, index: 1, total: 3, zh: false, busy: false, inputBusy: false, canReplay: true, ...actions };
  await show(<SpeakingReviewDock {...dock} {...change} />);
  // The dock starts folded, and its buttons don't exist until it is opened.
  await button("Expand speaking review controls").click();
  for (const name of disabled) await expect.element(button(name)).toBeDisabled();
  for (const name of enabled) await expect.element(button(name)).toBeEnabled();
});

// Each row gives the voice status, what `sendVoice` answers, the way the request goes, and the
// error if there is one. The answer matters only for "ready"; while "speaking", neither way may be
// tried.
test.each([
  ["ready", true, "voice", undefined],
  ["ready", false, "voice", "Voice changed. Wait until it is ready, then skip again."],
  ["idle", true, "text", undefined],
  ["error", true, "text", undefined],
  ["speaking", true, "", "Wait for the current reply before skipping."],
] as const)("skips while voice is %s", async (voiceStatus, taken, way, failure) => {
  const ways: string[] = [];
  // Builds a sender that notes which way was used and checks that the text is the exact skip
  // request.
  const said = (by: string) => (text: string) => {
    expect(text).toBe(SPEAKING_REVIEW_SKIP_REQUEST);
    ways.push(by);
    return taken;
  };
  const sendText = async (text: string) => said("text")(text);
  const skip = { voiceStatus, sendVoice: said("voice"), sendText };
  const outcome = skipSpeakingReview({ ...skip, current: () => true });
  await (failure ? expect(outcome).rejects.toThrow(failure) : outcome);
  expect(ways.join()).toBe(way);
  // Once the review isn't current any more, the same call must send nothing. It must not throw
  // either, even for the statuses that failed a moment ago.
  await skipSpeakingReview({ ...skip, current: () => false });
  expect(ways.join()).toBe(way);
});
