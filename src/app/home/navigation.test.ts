import { expect, test } from "vitest";
import type { CoachTab } from "./header/coach-tab";
import { headerValues, type NewChat, planMove, type TopicState } from "./navigation";

const topic = (...set: (keyof TopicState)[]): TopicState => ({
  fromCard: false,
  opening: false,
  accepted: false,
  daily: false,
  busy: false,
  ...Object.fromEntries(set.map((key) => [key, true])),
});

type Tabs = [tab: CoachTab, backTab: CoachTab];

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
  expect(planMove({ tab, backTab }, target, topic())).toEqual({
    returnsCard: false,
    cancelsOpening: false,
    silences,
    place,
  });
});

test("whoever leaves a card's topic hands the card back first, and whoever leaves an opening cancels it", () => {
  const place = { tab: "coach", backTab: "daily" } as const;
  expect(planMove(place, "settings", topic("fromCard", "accepted"))).toEqual({ returnsCard: true });
  expect(planMove(place, "coach", topic("fromCard", "opening"))).toMatchObject({ cancelsOpening: false });
  expect(planMove(place, "history", topic("opening"))).toMatchObject({ cancelsOpening: true });
});

const loading = { visible: false, enabled: false };
const working = { visible: true, enabled: false };
const free = { visible: true, enabled: true };

test.for<[name: string, tab: CoachTab, TopicState, NewChat, expected: object]>([
  ["free chat that loads, or can't", "chat2", topic(), loading, { busy: false, showNew: false }],
  ["free chat at work", "chat2", topic(), working, { busy: true, showNew: true }],
  ["free chat at rest", "chat2", topic(), free, { busy: false, showNew: true, newLabel: "New chat" }],
  ["another tab while free chat worked", "history", topic(), working, { busy: false, showNew: false }],
  ["a choice of topics", "coach", topic(), free, { showNew: false, backTab: "chat2" }],
  ["a topic", "coach", topic("accepted"), free, { showNew: true, newLabel: "Restart this Topic" }],
  [
    "a card's topic",
    "coach",
    topic("accepted", "fromCard"),
    free,
    { showNew: true, newLabel: "New chat", screenTitle: "Topic · Chat" },
  ],
  [
    "a daily discussion",
    "coach",
    topic("accepted", "daily"),
    free,
    { showNew: false, screenTitle: "Daily chat", backTab: "daily" },
  ],
  ["a topic that is being finished", "coach", topic("accepted", "busy"), free, { busy: true }],
])("the header over %s", ([, tab, state, newChat, expected]) => {
  expect(headerValues({ tab, backTab: "chat2" }, state, newChat, "en")).toMatchObject(expected);
});
