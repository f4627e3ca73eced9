import { expect, test, vi } from "vitest";
import type { Achievement } from "./achievement/achievement";
import { achievementCount, milestoneFact } from "./achievement/achievement-copy";
import { mediaUrl } from "./media-url";
import { uiText } from "./ui-text";
import { connectionWaitingStage, turnWaitingStage, waitingStatus } from "./waiting-stages";

// Vitest lifts these mocks above the imports, so the modules under test already see them. The
// fixed origin is what the media addresses below are compared with.
vi.mock("../api/backend-address", () => ({ API_URL: "http://localhost:4173" }));
vi.mock("../platform/key-value-store", () => ({}));

test("only the interface language zh is Chinese, but any Chinese locale reads Chinese waiting lines", () => {
  expect([uiText("zh", "a", "b"), uiText("zh-CN", "a", "b"), uiText(undefined, "a", "b")]).toEqual(["b", "a", "a"]);
  const lines = ["zh-CN", "ZH", "en-GB", ""].map((locale) => waitingStatus("response_wait", 0, locale).text);
  expect(lines).toEqual(["正在等待回复…", "正在等待回复…", "Waiting for a reply…", "Waiting for a reply…"]);
});

// 2500 is the first moment of the second line, and at 5000 two intervals have passed, so the first
// returns. With reduced motion the same change comes at 10,000. Negative and unreadable times
// count as the start.
test.each([
  [0, false, 0],
  [2499, false, 0],
  [2500, false, 1],
  [5000, false, 0],
  [9999, true, 0],
  [10_000, true, 1],
  [-5, false, 0],
  [Number.NaN, false, 0],
])("after %d ms (reduced motion %s) line %d shows", (elapsed, reduced, index) => {
  expect(waitingStatus("voice_connect", elapsed, "en", reduced).index).toBe(index);
});

// Names that every plain object inherits must not be found, and a mark of a turn means nothing to
// a connection.
test("a timing mark without a stage gives none", () => {
  expect(connectionWaitingStage("server_answer_received")).toBe("channel_wait");
  expect(turnWaitingStage("audio_packet_arrived")).toBe("audio_buffer");
  for (const mark of ["toString", "constructor", "input_submitted"])
    expect(connectionWaitingStage(mark)).toBeUndefined();
});

// Plain http passes for the backend's own origin alone, port included: 4173 is accepted, 4174 is
// not.
test.each([
  ["/media/a.jpg", "http://localhost:4173/media/a.jpg"],
  ["https://pictures.test/a b.jpg", "https://pictures.test/a%20b.jpg"],
  ["http://localhost:4173/a.jpg", "http://localhost:4173/a.jpg"],
  ["http://localhost:4174/a.jpg", undefined],
  ["http://pictures.test/a.jpg", undefined],
  ["data:image/png;base64,AA", undefined],
  ["file:///a.jpg", undefined],
  ["https://", undefined],
  ["", undefined],
  [undefined, undefined],
])("the media path %s gives %s", (path, address) => {
  expect(mediaUrl(path)).toBe(address);
});

// Nothing here counts reviews or a streak. The review expects 0, while the streak milestone falls
// back to the total of chats.
test("an achievement counts what its mode or its milestone is about", () => {
  const total = { chats: 1, dailies: 10, topics: 1 };
  const achievement: Achievement = { show: true, counted: true, chat: { turns: 3 }, today: { chats: 1 }, total };
  expect(achievementCount(achievement, "chat", "zh")).toEqual({ count: 1, caption: "chat in total" });
  expect(achievementCount(achievement, "topic", "en").caption).toBe("Topic completed");
  expect(achievementCount(achievement, "review", "zh")).toEqual({ count: 0, caption: "轮专属回顾" });
  expect(achievementCount(achievement, "review", "en").caption).toBe("personalized reviews completed");
  expect(milestoneFact(achievement, "dailies", "en")).toBe("10 daily readings completed");
  expect(milestoneFact(achievement, "streak", "en")).toBe("1 chat in total");
});
