/*
 * Plays the sheet for choosing an AI voice in a real browser with the API mocked, from opening it
 * to hearing a preview. Each test sets what the shared backend object answers, opens the sheet
 * through openVoices, and then checks buttons, texts and the replay store. A fresh working answer
 * before each test and a stop after it keep one test's sound and failures out of the next.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from "vitest";
import { commands, page, userEvent } from "vitest/browser";
import { replayState, stopReplay } from "../audio/replay-store";
import { AlertHost } from "../platform/alerts";
import { expectUsable, show } from "../ui/test-stage";
import { colors } from "../ui/theme";
import type { InterfaceLanguage } from "../ui/ui-text";
import { VoiceChoice } from "./voice-choice";

/**
 * Hoisted because vitest moves vi.mock above the imports, where an ordinary constant would not
 * exist yet. The mock looks up preview at each call, so a test can swap it at any time.
 */
const backend = vi.hoisted(() => ({ preview: async (): Promise<unknown> => ({}) }));
vi.mock("../api/client", () => ({ api: () => backend.preview() }));

const voices = [
  { id: "nova", label: "Nova · calm, female", chineseLabel: "Nova · 温和，女声", recommended: true },
  { id: "echo", label: "Echo · calm, male, with a remarkably long description", recommended: false },
  ...["alloy", "ash", "ballad", "cedar", "coral", "fable", "marin", "onyx", "sage", "shimmer", "verse"].map((id) => ({
    id,
    label: id,
    recommended: false,
  })),
];
/** Nothing here listens to its end. */
const speech = commands.speechOf("Hi, this is how I sound. Shall we have a little chat? ".repeat(4));

// Browsers may refuse to start sound until the page has had a user gesture.
beforeAll(() => userEvent.click(document.body));
beforeEach(() => {
  vi.spyOn(console, "info").mockReturnValue();
  backend.preview = async () => ({ audio: await speech, format: "wav" });
});
// The replay store lives outside the rendered tree, so a playing voice would otherwise last into
// the next test.
afterEach(stopReplay);

async function openVoices(language: InterfaceLanguage = "en", size = { width: 412, height: 915 }) {
  const choice = <VoiceChoice {...{ language, voices }} chosen="nova" disabled={false} onChoose={() => {}} />;
  await show(
    <>
      {choice}
      <AlertHost colors={colors} />
    </>,
    size,
  );
  // The pattern holds both languages, so the same helper opens the sheet in English and in
  // Chinese.
  await userEvent.click(button(/Choose AI voice|选择 AI 音色/));
  await expect.element(page.getByRole("dialog")).toBeVisible();
}
const button = (name: RegExp) => page.getByRole("button", { name });

test("a voice is heard before it is chosen, gives way to another, and is silent with the closed sheet", async () => {
  await openVoices();
  await userEvent.click(button(/^Preview Nova/));
  await vi.waitFor(() => expect(replayState()).toEqual({ status: "playing", id: "voice-preview-nova" }));
  await userEvent.click(button(/^Preview Echo/));
  await expect.element(button(/^Stop Echo/)).toHaveTextContent("Stop");
  await expect.element(button(/^Preview Nova/)).toBeVisible();
  await page.screenshot();
  await expectUsable();
  await userEvent.click(page.getByRole("button", { name: "Done" }));
  // Read without waiting: the sound has to be over as soon as the click on Done is.
  expect(replayState().status).toBe("idle");
});

test.each([
  ["en", 360, 640],
  ["zh", 412, 915],
] as const)("voices in %s at %i x %i, one of them on its way", async (language, width, height) => {
  // This promise never settles, which holds the preview in its loading state for the checks and
  // the screenshot.
  backend.preview = () => new Promise(() => {});
  await openVoices(language, { width, height });
  await expect.element(page.getByRole("radio", { name: language === "zh" ? /女声/ : /female/ })).toBeChecked();
  await expectUsable();
  await userEvent.click(button(/^(Preview|试听) Echo/));
  await expect.element(page.getByText(/^(Loading…|加载中…)$/)).toBeVisible();
  await page.screenshot();
});

test("a voice that can't be heard says why", async () => {
  backend.preview = async () => {
    throw new Error("Can't connect. Check your network and try again.");
  };
  await openVoices();
  await userEvent.click(button(/^Preview Nova/));
  const alert = page.getByRole("alertdialog", { name: "Voice preview" });
  await expect.element(alert.getByText(/^Can't connect/)).toBeVisible();
  await page.screenshot();
});
