/*
 * Covers a scrolled page with another view, uncovers it again, and compares the list's measures at
 * each step. A button outside the kept page stays in place throughout and shows whether the hidden
 * page still catches presses.
 */
import { ScrollView, Text, View } from "react-native";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { Button } from "./button";
import { KeptPage } from "./kept-page";
import { show } from "./test-stage";

test("a page that is covered keeps its place and its measures, by which a list knows what to draw", async () => {
  const onMenu = vi.fn();
  const pages = (covered: boolean) => (
    <>
      <Button title="Menu" onPress={onMenu} />
      <KeptPage hidden={covered}>
        <ScrollView testID="list">
          <Text style={{ height: 9000 }}>Articles</Text>
        </ScrollView>
      </KeptPage>
      {covered && <View style={{ flex: 1 }} />}
    </>
  );
  const { rerender } = await show(pages(false));
  const list = page.getByTestId("list").element();
  // Well within the 9000 high content, so a lost place would show as another number.
  list.scrollTop = 4000;
  const measures = () => [list.clientWidth, list.clientHeight, list.scrollHeight, list.scrollTop];
  const before = measures();
  // The page learns its height a moment after it is drawn.
  for (let frame = 0; frame < 2; frame++) await new Promise(requestAnimationFrame);
  await rerender(pages(true));
  await expect.element(page.getByText("Articles")).not.toBeVisible();
  // With `display: none` these would all be 0; the hidden page keeps its last height instead.
  expect(measures()).toEqual(before);
  // The hidden page is positioned absolutely and could lie over the button, so the click must pass
  // through it.
  await page.getByRole("button", { name: "Menu" }).click();
  expect(onMenu).toHaveBeenCalledOnce();
  await rerender(pages(false));
  await expect.element(page.getByText("Articles")).toBeVisible();
  expect(measures()).toEqual(before);
});
