/*
 * Checks the two pure functions that plan a tab change and work out the header. Both take plain
 * values, so each test builds a place and a topic state by hand and compares the answer, with no
 * store or rendered screen. Where a row names only some fields, toMatchObject leaves the others
 * unchecked.
 */
import { expect, test } from "vitest";
import type { Topic } from "../../topics/topic";
import type { CoachTab } from "./header/coach-tab";
import { headerValues, type NewChat, planMove } from "./navigation";
import { noTopic, type TopicState } from "./topic/topic-state";

/**
 * Whatever a case leaves out comes from noTopic, so a row shows just what matters to it.
 */
const state = (set: Partial<TopicState> = {}): TopicState => ({ ...noTopic, ...set });
const topic = { id: "tea" } as Topic;
const accepted = { topic, accepted: true };
/**
 * Both functions ask only whether there is a parent, so these ids don't affect the result.
 */
const parent = { sessionId: "s", selectionId: "c", resumeVoice: true };

type Tabs = [tab: CoachTab, backTab: CoachTab];

// The second pair holds the target and the back tab expected after the move. From history with
// daily behind it to account, neither tab is primary, so daily stays behind. A primary target
// becomes its own back tab, and silences what plays unless it is the topics tab, "coach".
test.for<[from: Tabs, to: Tabs, silences: boolean]>([
  [["chat2", "chat2"], ["history", "chat2"], false],
  [["coach", "coach"], ["settings", "coach"], false],
  [["history", "daily"], ["account", "daily"], false],
  [["settings", "coach"], ["coach", "coach"], false],
  [["chat2", "chat2"], ["daily", "daily"], true],
  [["achievements", "daily"], ["chat", "chat"], true],
  [["practice", "coach"], ["chat2", "chat2"], true],
])("a move from %j leads to %j", ([[tab, backTab], [target, nextBackTab], silences]) => {
  const place = { tab: target, backTab: nextBackTab };
  expect(planMove({ tab, backTab }, target, state())).toEqual({
    returnsCard: false,
    cancelsOpening: false,
    silences,
    place,
  });
});

test("whoever leaves a card's topic hands the card back first, and whoever leaves an opening cancels it", () => {
  const place = { tab: "coach", backTab: "daily" } as const;
  // The exact match proves that this move carries no place: the learner stays until the card is
  // returned.
  expect(planMove(place, "settings", state({ parent, ...accepted }))).toEqual({ returnsCard: true });
  // The target is the tab itself, so nobody leaves: neither the parent nor the opening counts.
  expect(planMove(place, "coach", state({ parent, opening: true }))).toMatchObject({ cancelsOpening: false });
  expect(planMove(place, "history", state({ opening: true }))).toMatchObject({ cancelsOpening: true });
});

const loading = { visible: false, enabled: false };
/**
 * Visible but not enabled is what makes the header busy, and only on the free-chat tab.
 */
const working = { visible: true, enabled: false };
const free = { visible: true, enabled: true };

test.for<[name: string, tab: CoachTab, Partial<TopicState>, NewChat, expected: object]>([
  ["free chat that loads, or can't", "chat2", {}, loading, { busy: false, showNew: false }],
  ["free chat at work", "chat2", {}, working, { busy: true, showNew: true }],
  ["free chat at rest", "chat2", {}, free, { busy: false, showNew: true, newLabel: "New chat" }],
  ["another tab while free chat worked", "history", {}, working, { busy: false, showNew: false }],
  ["a choice of topics", "coach", {}, free, { showNew: false, backTab: "chat2" }],
  ["a topic", "coach", accepted, free, { showNew: true, newLabel: "Restart this Topic" }],
  [
    "a card's topic",
    "coach",
    { ...accepted, parent },
    free,
    { showNew: true, newLabel: "New chat", screenTitle: "Topic · Chat" },
  ],
  [
    "a daily discussion",
    "coach",
    { accepted: true, topic: { ...topic, dailyFamilyId: "d" } },
    free,
    { showNew: false, screenTitle: "Daily chat", backTab: "daily" },
  ],
  ["a conversation without a topic", "coach", { accepted: true }, free, { showNew: true, newLabel: undefined }],
  ["a topic that is being finished", "coach", { ...accepted, finishing: true }, free, { busy: true }],
])("the header over %s", ([, tab, topicState, newChat, expected]) => {
  // The back tab is chat2 in each row, so the daily row's "daily" can only come from headerValues
  // itself.
  expect(headerValues({ tab, backTab: "chat2" }, state(topicState), newChat, "en")).toMatchObject(expected);
});
