/*
 * Shows the settings controls in a real browser and uses them as a learner would, by click, key
 * and slider. `testPieces` takes a list of named states to show; the tests after it check what is
 * saved, where the focus goes and which text is visible. The props come from the test and nothing
 * here stores a change, so a saved value or a running save appears only through `rerender`.
 */
import type { ComponentProps } from "react";
import { ScrollView, StyleSheet } from "react-native";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { pause } from "../common/pause";
import { tabTo } from "../ui/test-input";
import { expectUsable, show, testPieces } from "../ui/test-stage";
import { CoachPreferences } from "./coach-preferences";
import { InterfaceLanguageSetting } from "./interface-language-setting";
import { LanguageSetup } from "./language-setup";
import { defaultPreferences } from "./preferences";
import { SettingsDisclosure } from "./settings-disclosure";

const nothing = () => {};
const styles = StyleSheet.create({ page: { padding: 16, gap: 16 } });
/**
 * The second label is long on purpose, to put the layout of a row under strain.
 */
const voices = [
  { id: "nova", label: "Nova · calm, female", recommended: true },
  { id: "echo", label: "Echo · calm, male, with a remarkably long description", recommended: false },
];

/**
 * `props` is spread last, so a test names just what differs from settings that are loaded and
 * idle.
 */
function Panel(props: Partial<ComponentProps<typeof CoachPreferences>>) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <CoachPreferences
        languageControls={<InterfaceLanguageSetting value={props.interfaceLanguage ?? "en"} onChange={nothing} />}
        value={defaultPreferences}
        busy={false}
        ready
        error=""
        voiceOptions={voices}
        onChange={nothing}
        onRetry={nothing}
        {...props}
      />
    </ScrollView>
  );
}

// Besides the four states of the panel, the last piece stacks a failed save, a running save and a
// card held open by its `open` prop, which needs no click to show its content.
testPieces([
  { name: "settings", piece: <Panel /> },
  { name: "settings in Chinese", piece: <Panel interfaceLanguage="zh" /> },
  { name: "settings that can't be loaded", piece: <Panel ready={false} error="Couldn't load settings" /> },
  { name: "settings that are being saved", piece: <Panel busy /> },
  {
    name: "a new learner's language",
    piece: (
      <ScrollView contentContainerStyle={styles.page}>
        <LanguageSetup saving={false} error="Couldn't save. Please try again." onSave={nothing} />
        <LanguageSetup saving error="" onSave={nothing} />
        <SettingsDisclosure title="App updates" open>
          <InterfaceLanguageSetting value="zh" onChange={nothing} />
        </SettingsDisclosure>
      </ScrollView>
    ),
  },
]);

/**
 * Serves twice: as what the new learner's choice must save, and as the starting point of the known
 * learner.
 */
const profile = { nativeLanguage: "ja", targetLanguage: "en" } as const;

test("a new learner chooses first and goes on then; a known one changes the language at once", async () => {
  const onSave = vi.fn();
  const screen = await show(<LanguageSetup key="new" saving={false} error="" onSave={onSave} />);
  await userEvent.click(page.getByRole("button", { name: /Native language/ }));
  await userEvent.click(page.getByRole("radio", { name: "日本語" }));
  // Picking a language saves nothing yet for a new learner; only the button to continue does.
  expect(onSave).not.toHaveBeenCalled();
  await userEvent.click(page.getByRole("button", { name: /Continue with this native language/ }));
  expect(onSave.mock.calls).toEqual([[profile]]);

  // The other `key` makes React mount a new component, so nothing that the first one held carries
  // over.
  await screen.rerender(
    <LanguageSetup key="known" compact initial={profile} saving={false} error="" onSave={onSave} />,
  );
  // The first round picks the language that the profile already has, the second a different one.
  for (const language of ["日本語", "한국어"]) {
    await userEvent.click(page.getByRole("button", { name: /Native language/ }));
    await userEvent.click(page.getByRole("radio", { name: language }));
  }
  // `slice(1)` drops the new learner's save. A single call is left, for Korean, so picking the
  // current language again saved nothing.
  expect(onSave.mock.calls.slice(1)).toEqual([[{ ...profile, nativeLanguage: "ko" }]]);
});

test("whoever chooses a language by key is at the choice again, and sees it, also once it has been saved for a while", async () => {
  const setup = (saving: boolean) => (
    <LanguageSetup compact initial={profile} saving={saving} error="" onSave={nothing} />
  );
  const { rerender } = await show(setup(false));
  const opener = page.getByRole("button", { name: /Native language/ });
  // Looks at the page anew at each call, as `expect.poll` needs.
  const focused = () => document.activeElement === opener.element();
  await tabTo(opener.element());
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("radio").first()).toBeVisible();
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.poll(focused).toBe(true);
  // A running save takes the focus off the button, so its end has to bring the focus back.
  await rerender(setup(true));
  await expect.poll(focused).toBe(false);
  // Lets the save last a while, so that a focus handed back only right after the choice wouldn't
  // pass.
  await pause(200);
  await rerender(setup(false));
  await expect.poll(focused).toBe(true);
  // `auto` is the outline that browsers draw for keyboard focus: the learner must see the focus,
  // not just have it.
  expect(getComputedStyle(opener.element()).outlineStyle).toBe("auto");
});

test("the line of a failure is itself the way to try again, except while that runs", async () => {
  const onRetry = vi.fn();
  const { rerender } = await show(<Panel error="Busy." onRetry={onRetry} />);
  // The button is found by a general sentence, not by the `Busy.` that was passed as the error.
  const line = page.getByRole("button", { name: "Could not load or save settings. Retry." });
  await userEvent.click(line);
  expect(onRetry).toHaveBeenCalledOnce();
  // The same line stays in place during the retry, but can't be pressed again.
  await rerender(<Panel busy error="Busy." onRetry={onRetry} />);
  await expect.element(line).toBeDisabled();
});

test("every control hands back the whole record with its own field changed", async () => {
  const onChange = vi.fn();
  await show(<Panel onChange={onChange} />);
  await userEvent.click(page.getByRole("radio", { name: "C1" }));
  await userEvent.click(page.getByRole("radio", { name: "8 s" }));
  await userEvent.click(page.getByRole("switch"));
  await userEvent.fill(page.getByRole("slider"), "0.87");
  await userEvent.click(page.getByRole("button", { name: /Choose AI voice/ }));
  await userEvent.click(page.getByRole("radio", { name: /^Echo/ }));
  const changes = [
    { freeChatLevel: "C1" },
    { storyPauseSeconds: 8 },
    { captions: true },
    { speed: 0.87 },
    { ttsVoice: "echo" },
  ];
  // The panel is never given a new value, so each change starts from `defaultPreferences` and they
  // don't add up. Comparing the whole list also proves that each control reported once, including
  // the slider.
  expect(onChange.mock.calls).toEqual(changes.map((change) => [{ ...defaultPreferences, ...change }]));
  // Choosing a voice leaves the list open.
  await expect.element(page.getByRole("dialog", { name: "AI voice" })).toBeVisible();
  await page.screenshot();
  await expectUsable();
});

test("keys that move the speed keep their focus while it is saved", async () => {
  const onChange = vi.fn();
  const { rerender } = await show(<Panel onChange={onChange} />);
  page.getByRole("slider").element().focus();
  // The second key comes while `busy` is still true from the first round. It must be reported as
  // well, hence two calls.
  for (const busy of [true, false]) {
    await userEvent.keyboard("{ArrowRight}");
    await rerender(<Panel onChange={onChange} busy={busy} />);
    await expect.element(page.getByRole("slider")).toHaveFocus();
  }
  expect(onChange).toHaveBeenCalledTimes(2);
});

test("a save that ends moves no slider under the learner's finger", async () => {
  const value = { ...defaultPreferences, speed: 0.8 };
  const { rerender } = await show(<Panel busy value={value} />);
  const slider = page.getByRole("slider").element() as HTMLInputElement;
  // React puts its own `value` setter on the input to notice changes made by code. Calling the
  // prototype's setter goes around that, so React takes the following `input` event for a real
  // move.
  const moveTo = Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, "value")!.set!;
  moveTo.call(slider, "1.2");
  slider.dispatchEvent(new Event("input", { bubbles: true }));
  // The save ends with 0.8 still stored while the finger is down: the slider must stay at 1.20.
  await rerender(<Panel value={value} />);
  await expect.element(page.getByText("1.20×")).toBeVisible();
  // The browser's `change` event stands for letting go. Once the next save is over with 0.8 still
  // stored, the slider goes back to 0.80.
  slider.dispatchEvent(new Event("change", { bubbles: true }));
  await rerender(<Panel busy value={value} />);
  await rerender(<Panel value={value} />);
  await expect.element(page.getByText("0.80×")).toBeVisible();
});

test("one note explains at a time, and follows the choice that it explains", async () => {
  const { rerender } = await show(<Panel />);
  await userEvent.click(page.getByRole("button", { name: "About Free Talk level" }));
  await expect.element(page.getByText(/^Starts at A1/)).toBeVisible();
  await userEvent.click(page.getByRole("button", { name: "About Corrections" }));
  await expect.element(page.getByText(/^Keep speaking naturally/)).toBeVisible();
  expect(page.getByText(/^Starts at A1/).query()).toBeNull();
  // The note on corrections is still open, and its text changes with the mode without another
  // click.
  await rerender(<Panel value={{ ...defaultPreferences, correctionMode: "immediate_and_review" }} />);
  await expect.element(page.getByText(/^Clear errors get one brief correction now/)).toBeVisible();
});
