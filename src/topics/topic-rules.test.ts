/*
 * Checks the request paths, the type names, the decisions on entry and exit, and the order in
 * which `openSelectedTopic` takes its steps. Most are plain calls with expected values. The
 * opening is tested by a table: fakes record their names in `steps`, and each row states which
 * steps must appear and how the call ends. A last test covers a matter of timing that the recorded
 * order doesn't show.
 */
import { expect, test, vi } from "vitest";
import { type OpenTopicDependencies, openSelectedTopic } from "./open-selected-topic";
import type { Topic } from "./topic";
import { topicTypeLabel } from "./topic-filters";
import { nextTopicPath, topicCatalogPath } from "./topic-paths";
import { reviewExit, topicEntry } from "./topic-ways";

// `URLSearchParams` encodes as forms do, so a space becomes `+` and `&` becomes `%26`. A missing
// seed or type leaves its parameter out altogether.
test("the requests for topics say what the learner has seen, and what they look for", () => {
  expect(nextTopicPath()).toBe("topics/next");
  expect(nextTopicPath({ id: "tea & milk" })).toBe("topics/next?excludeId=tea+%26+milk");
  expect(nextTopicPath({ id: "tea", rotationSeed: "7" })).toBe("topics/next?excludeId=tea&rotationSeed=7");
  expect(topicCatalogPath(undefined, 0, 24)).toBe("topics/catalog?offset=0&limit=24");
  expect(topicCatalogPath("role_play", 24, 24)).toBe("topics/catalog?offset=24&limit=24&type=role_play");
});

test("every kind of topic has its name, and an unknown one is just a topic", () => {
  // The arrow function passes on the type alone; given to `map` directly, `topicTypeLabel` would
  // receive the index as its language.
  expect(["news", undefined, "dance"].map((type) => topicTypeLabel(type))).toEqual(["News", "All", "Topic"]);
  expect(["news", undefined, "dance"].map((type) => topicTypeLabel(type, "zh"))).toEqual(["新闻", "全部", "Topic"]);
});

// The cases with several inputs set fix the precedence: a return to the review beats an ended
// conversation, and `startNew` beats the follow-up, which beats the article.
test("whoever comes to the topics, or closes a review, finds what comes next", () => {
  expect(topicEntry({ conversationEnded: true, returningToReview: true })).toBe("review");
  expect(topicEntry({ conversationEnded: true, returningToReview: false })).toBe("catalog");
  expect(topicEntry({ conversationEnded: false, returningToReview: false })).toBe("resume");
  const article = { dailyArticleId: "a" };
  // The answer must not carry the follow-up's id here, although one was given.
  expect(reviewExit({ startNew: true, followUpSessionId: "s", ...article })).toEqual({ destination: "new-topic" });
  expect(reviewExit({ startNew: false, followUpSessionId: "s", ...article })).toEqual({
    destination: "new-topic",
    followUpSessionId: "s",
  });
  expect(reviewExit({ startNew: false, ...article })).toEqual({ destination: "daily" });
  expect(reviewExit({ startNew: false })).toEqual({ destination: "history" });
});

/**
 * How a row departs from the plain case. `restart` and `textOnly` replace the defaults of the
 * dependencies; `loaded` is the id that the load answers with, `tea` unless given.
 */
type Given = Partial<Pick<OpenTopicDependencies, "restart" | "textOnly">> & {
  loaded?: string;
  running?: { id: string; topicId?: string };
  /** The step during which the learner goes elsewhere. */
  leftDuring?: string;
};

/**
 * The steps before the previous conversation is cleared. A restart doesn't ask for the current
 * conversation, so its row writes the steps out.
 */
const begin = ["preparePrevious", "loadTopic", "currentConversation"];

// The result is `true` for an opened topic, `false` for one that was left, and a string for the
// message of the rejection. A running conversation is passed to `start` only if its topic is the
// chosen one: `tea` gives `start tea c`, `milk` gives `start tea`. Leaving during `loadTopic`
// still records `currentConversation`, but nothing is cleared.
test.for<[name: string, Given, steps: string[], result: boolean | string]>([
  ["a new topic", {}, [...begin, "clearPrevious", "present", "start tea"], true],
  [
    "a topic that is under way",
    { running: { id: "c", topicId: "tea" } },
    [...begin, "clearPrevious", "present", "start tea c"],
    true,
  ],
  [
    "a topic after another one",
    { running: { id: "c", topicId: "milk" } },
    [...begin, "clearPrevious", "present", "start tea"],
    true,
  ],
  [
    "a topic anew, in writing",
    { restart: true, textOnly: true, running: { id: "c", topicId: "tea" } },
    ["preparePrevious", "loadTopic", "clearPrevious", "present", "startText tea"],
    true,
  ],
  ["a topic that was replaced", { loaded: "milk" }, begin, "The selected topic changed. Please tap it to try again."],
  ["a topic that is left at once", { leftDuring: "preparePrevious" }, ["preparePrevious"], false],
  ["a topic that is left while it loads", { leftDuring: "loadTopic" }, begin, false],
  ["a topic that is left as it shows", { leftDuring: "present" }, [...begin, "clearPrevious", "present"], false],
  [
    "a topic that is left as it begins",
    { leftDuring: "start tea" },
    [...begin, "clearPrevious", "present", "start tea"],
    false,
  ],
])("opening %s", async ([, { loaded = "tea", running, leftDuring, ...given }, expected, result]) => {
  const steps: string[] = [];
  // Joins a step with its arguments and drops the missing ones, so `start` with `tea` and
  // `undefined` is recorded as `start tea`.
  const take = (...step: (string | undefined)[]) => void steps.push(step.filter(Boolean).join(" "));
  const opening = openSelectedTopic("tea", {
    // Turns false once the step in `leftDuring` is recorded. The fakes record as they are entered,
    // so the learner is gone before that step has finished.
    current: () => !leftDuring || !steps.includes(leftDuring),
    textOnly: false,
    restart: false,
    preparePrevious: async () => take("preparePrevious"),
    async loadTopic() {
      take("loadTopic");
      return { id: loaded } as Topic;
    },
    async currentConversation() {
      take("currentConversation");
      return running;
    },
    clearPrevious: () => take("clearPrevious"),
    present: () => take("present"),
    start: async (...topic) => take("start", ...topic),
    startText: async (...topic) => take("startText", ...topic),
    ...given,
  });
  if (typeof result === "string") await expect(opening).rejects.toThrow(result);
  else expect(await opening).toBe(result);
  expect(steps).toEqual(expected);
});

// `present` queues a microtask that expects `start` to have been called. This holds only if
// `openSelectedTopic` calls it in the same synchronous run as `present`; an `await` between the
// two would let the microtask go first.
test("a session that connects by itself finds the topic already begun", async () => {
  const start = vi.fn(async () => {});
  const connectByItself = vi.fn(() => expect(start).toHaveBeenCalled());
  await openSelectedTopic("tea", {
    current: () => true,
    textOnly: false,
    restart: true,
    preparePrevious: async () => {},
    loadTopic: async () => ({ id: "tea" }) as Topic,
    currentConversation: async () => undefined,
    clearPrevious() {},
    present: () => queueMicrotask(connectByItself),
    start,
    startText: start,
  });
  // Makes sure that the microtask ran at all, as its inner expectation would otherwise go
  // unchecked.
  expect(connectByItself).toHaveBeenCalled();
});
