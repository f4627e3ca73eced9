import type { ReactNode } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show, testPieces } from "../ui/test-stage";
import { Text } from "../ui/text";
import { CheckingScreen } from "./checking-screen";
import { storeOffer } from "./offered-update.fixture";
import { RestartBanner } from "./restart-banner";
import { openRelease } from "./store-delivery";
import { AppUpdateBadge } from "./update-badge";
import { UpdateGate } from "./update-gate";
import { UpdateScreen } from "./update-screen";
import { AppUpdateSettings } from "./update-settings";
import { updateState, useUpdateBlocker, useUpdateHome } from "./update-store";

vi.mock("./store-delivery", { spy: true });

const nothing = () => {};
const policy = {
  ...storeOffer,
  message: "The coach now waits for you to finish your sentence, and stories open faster on a slow network.",
};

beforeEach(() => updateState({ policy: null, contentReady: false, home: false, language: "en" }));

testPieces([
  { name: "optional update", piece: <UpdateScreen policy={policy} onLater={nothing} /> },
  { name: "checking", piece: <CheckingScreen /> },
  { name: "restart banner", piece: <RestartBanner failed onRestart={nothing} /> },
  { name: "settings", piece: <AppUpdateSettings language="zh" /> },
]);

test("the way back from an update leads to the app only where the learner may put it off", async () => {
  const onLater = vi.fn();
  const { rerender } = await show(<UpdateScreen policy={{ ...policy, updateMode: "required" }} onLater={onLater} />);
  await userEvent.keyboard("{Escape}");
  expect(onLater).not.toHaveBeenCalled();
  await rerender(<UpdateScreen policy={policy} onLater={onLater} />);
  await userEvent.keyboard("{Escape}");
  expect(onLater).toHaveBeenCalledOnce();
});

test("a required update takes the place of the app, which begins afresh once it is gone", async () => {
  await show(
    <UpdateGate>
      <Text>Lesson</Text>
    </UpdateGate>,
  );
  await expect.element(page.getByText("Lesson")).toBeVisible();
  updateState({ policy: { ...policy, updateMode: "required" }, language: "zh" });
  await expect.element(page.getByRole("heading", { name: "更新 Quorvel · 1.5.0" })).toBeVisible();
  await expect.element(page.getByText("Lesson")).not.toBeInTheDocument();
  expect(page.getByRole("button", { name: "以后再说" }).elements()).toEqual([]);
  updateState({ policy });
  await expect.element(page.getByText("Lesson")).toBeVisible();
});

function FreeChat({ home, talking }: { home: boolean; talking: boolean }) {
  useUpdateHome(home);
  useUpdateBlocker(talking);
  return null;
}

test("the banner offers a restart only while the free chat rests at home and nobody talks", async () => {
  const gate = (chat: ReactNode) => <UpdateGate>{chat}</UpdateGate>;
  const { rerender } = await show(gate(<FreeChat home={false} talking={false} />));
  const restart = page.getByRole("button", { name: "Restart now" });
  updateState({ contentReady: true });
  for (const [home, talking, offered] of [
    [false, false, false],
    [true, false, true],
    [true, true, false],
    [true, false, true],
  ] as const) {
    await rerender(gate(<FreeChat home={home} talking={talking} />));
    await expect.poll(() => restart.elements().length).toBe(offered ? 1 : 0);
  }
  await rerender(gate(null));
  await expect.element(restart).not.toBeInTheDocument();
});

test("the settings show what is on offer, and the build's details after five presses", async () => {
  await show(
    <>
      <AppUpdateBadge />
      <AppUpdateSettings />
    </>,
  );
  expect(page.getByRole("img", { name: "Update available" }).elements()).toEqual([]);
  updateState({ policy });
  await expect.element(page.getByRole("img", { name: "Update available" })).toBeVisible();
  await expect.element(page.getByText(`1.5.0 · ${policy.message}`)).toBeVisible();
  const version = page.getByRole("button", { name: /^Version/ });
  for (let press = 1; press < 5; press++) await version.click();
  expect(page.getByText(/embedded$/).elements()).toEqual([]);
  await version.click();
  await expect.element(page.getByText(/embedded$/)).toBeVisible();
});

test("whoever looks at something else while an update downloads finds it there again, and starts no second one", async () => {
  let end = (_result: string) => {};
  vi.mocked(openRelease).mockImplementation((_policy, onProgress) => {
    onProgress(0.37);
    return new Promise((resolve) => (end = resolve));
  });
  updateState({ policy });
  const { rerender } = await show(<AppUpdateSettings />);
  await page.getByRole("button", { name: "Update now" }).click();
  const progress = page.getByRole("button", { name: "Downloading 37%" });
  await expect.element(progress).toBeVisible();
  await rerender(<Text>Lesson</Text>);
  await rerender(<AppUpdateSettings />);
  await expect.element(progress).toBeDisabled();
  end("started");
  await expect.element(page.getByRole("button", { name: "Update now" })).toBeVisible();
});

test("that an update failed isn't said of a later one", async () => {
  vi.mocked(openRelease).mockRejectedValue(new Error("No space left"));
  const { rerender } = await show(<UpdateScreen policy={policy} onLater={nothing} />);
  await page.getByRole("button", { name: "Update now" }).click();
  const failure = page.getByRole("alert").getByText(/^Couldn't update/);
  await expect.element(failure).toBeVisible();
  await rerender(<UpdateScreen policy={{ ...policy, latestVersion: "1.6.0" }} onLater={nothing} />);
  await expect.element(failure).not.toBeInTheDocument();
});
