/*
 * Presses the practice link in a real browser page and checks which address is opened, or that an
 * alert is shown instead. Opening and alerting are both mocked, so the test stays on its page.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { showAlert } from "../platform/alerts";
import { openPage } from "../platform/browser";
import { show } from "../ui/test-stage";
import { PracticeCard } from "./practice-card";

vi.mock("../platform/alerts", () => ({ showAlert: vi.fn() }));
vi.mock("../platform/browser", () => ({ openPage: vi.fn(async () => {}) }));
beforeEach(() => void vi.clearAllMocks());

test.each([
  ["/practice/1", `${location.origin}/practice/1`],
  ["https://elsewhere.test/practice", undefined],
  [`blob:${location.origin}/1`, undefined],
  ["https://", undefined],
])("the practice %s opens %s", async (href, opened) => {
  await show(<PracticeCard practice={{ kind: "web", title: "Ordering food", href }} />);
  await page.getByRole("link", { name: "Open practice on the web ↗" }).click();
  expect(vi.mocked(openPage).mock.calls).toEqual(opened ? [[opened]] : []);
  const alerts = opened ? [] : [["Couldn't open the practice", "Please try again later."]];
  // Polled, because the alert comes from an async function that the press doesn't wait for.
  await expect.poll(() => vi.mocked(showAlert).mock.calls).toEqual(alerts);
});
