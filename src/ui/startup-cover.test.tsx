/*
 * Checks that the app can be used while the cover still lies over it, and that the cover is
 * removed afterwards.
 */
import { useEffect } from "react";
import { Pressable } from "react-native";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { StartupCover, useCoverReady } from "./startup-cover";
import { show } from "./test-stage";
import { Text } from "./text";

// Later tests get the real timers back even when this one fails.
afterEach(() => void vi.useRealTimers());

function FirstScreen({ onPress }: { onPress: () => void }) {
  const ready = useCoverReady();
  useEffect(ready, [ready]);
  return (
    <Pressable role="button" onPress={onPress}>
      <Text>Begin</Text>
    </Pressable>
  );
}

test("the app works under the cover, which goes once the first screen shows", async () => {
  // Animation frames stay real, so the fade can still run.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const onPress = vi.fn();
  await show(
    <StartupCover>
      <FirstScreen onPress={onPress} />
    </StartupCover>,
  );
  const cover = page.getByRole("img", { name: "Quorvel speaking topics" }).first();
  await expect.element(cover).toBeVisible();
  // The press has to pass through the cover, which is still there.
  await page.getByRole("button", { name: "Begin" }).click();
  expect(onPress).toHaveBeenCalledOnce();
  vi.advanceTimersByTime(1500);
  await expect.element(cover).not.toBeInTheDocument();
});
