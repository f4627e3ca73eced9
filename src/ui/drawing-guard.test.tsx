/*
 * Checks that a failure page replaces a child that throws while rendering, and that its button
 * draws the child again.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { DrawingGuard } from "./drawing-guard";
import { show } from "./test-stage";
import { Text } from "./text";

/**
 * Without days, join throws on undefined; filling them in before the press lets the second attempt
 * succeed.
 */
const answer: { days?: string[] } = {};

function Growth() {
  return <Text>{(answer.days as string[]).join()}</Text>;
}

test("a page that can't be drawn leaves a way on", async () => {
  vi.spyOn(console, "error").mockImplementation(() => {});
  await show(
    <DrawingGuard>
      <Growth />
    </DrawingGuard>,
  );
  const goOn = page.getByRole("button", { name: "Go on / 继续" });
  await expect.element(page.getByRole("alert")).toHaveTextContent("Something went wrong here. / 这里出错了。");
  answer.days = ["Monday"];
  await goOn.click();
  await expect.element(page.getByText("Monday")).toBeVisible();
});
