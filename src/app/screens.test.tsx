/*
 * Shows the screens around signing in, in a real browser, and plays through the moments where a
 * learner could get stuck. The pieces at the top are shown as they are; the tests after them work
 * the form by clicks and keys, or leave a chat that never finishes loading. The calls to the
 * backend are spied on, so each test sets the answers it needs, and a single shared mock records
 * when the start-up cover may go.
 */
import { View } from "react-native";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { apiForAccount } from "../api/client";
import * as signIn from "../api/sign-in";
import { CoachPreparing } from "../topics/conversation/coach-preparing";
import { LoadingPage } from "../ui/page-state";
import { expectUsable, show, testPieces } from "../ui/test-stage";
import { Coach } from "./home/coach";
import { Login } from "./sign-in/login";

// With `spy` the modules keep their real code until a test gives one of their functions another
// answer.
vi.mock("../api/sign-in", { spy: true });
vi.mock("../api/client", { spy: true });
/**
 * Mocks are moved above the imports, so what their factories use must be hoisted too; an ordinary
 * constant wouldn't be set yet.
 */
const cover = vi.hoisted(() => ({ ready: vi.fn() }));
vi.mock("../ui/startup-cover", () => ({ useCoverReady: () => cover.ready }));

const onLogin = vi.fn(async () => {});

testPieces([
  { name: "sign-in", piece: <Login onLogin={onLogin} /> },
  { name: "the start", piece: <LoadingPage text="Getting your space ready…" /> },
  {
    name: "the coach's reply on its way",
    piece: (
      <View style={{ padding: 16, gap: 16 }}>
        <CoachPreparing interfaceLanguage="en" stage="speech_prepare" />
        <CoachPreparing interfaceLanguage="zh" stage="response_wait" />
      </View>
    ),
  },
]);

test("a password reset tells what is missing and what went wrong", async () => {
  vi.mocked(signIn.sendPasswordResetCode).mockResolvedValue();
  vi.mocked(signIn.resetPassword).mockRejectedValue(new Error("This code has expired. Please ask for a new one."));
  await show(<Login onLogin={onLogin} />, { width: 360, height: 640 });
  const forgotten = page.getByRole("button", { name: "Forgot password?" });
  await userEvent.click(forgotten);
  // Going back leads from the reset to sign-in, where "Forgot password?" can be clicked again.
  history.back();
  await userEvent.click(forgotten);
  await userEvent.fill(page.getByRole("textbox", { name: "Email", exact: true }), "mei@example.com");
  await userEvent.click(page.getByRole("button", { name: "Send code" }));
  await expect.element(page.getByText(/^If this email has/)).toBeVisible();
  const code = page.getByLabelText("Email verification code");
  // Blanks, full-width digits and an Arabic one: they become Latin digits first, then all that
  // isn't a digit is dropped, which leaves 123456.
  await userEvent.fill(code, " １２３ ٤56");
  // Unlike going back, Escape must neither leave the form nor empty it.
  await userEvent.keyboard("{Escape}{Escape}");
  await expect.element(code).toHaveValue("123456");
  await userEvent.fill(page.getByLabelText("Password", { exact: true }), "correct horse");
  await userEvent.fill(page.getByLabelText("Confirm new password"), "correct house");
  await expect.element(page.getByText("The two passwords do not match.")).toBeVisible();
  await userEvent.click(page.getByRole("switch", { name: "Show password" }));
  await page.screenshot();
  await expectUsable();
  await userEvent.fill(page.getByLabelText("Confirm new password"), "correct horse");
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("alert").getByText(/expired/)).toBeVisible();
  await page.screenshot();
  expect(onLogin).not.toHaveBeenCalled();
});

test("whoever uses keys stays where they were when the code was wrong", async () => {
  // Holds the rejection of the latest registration, so that the test can wait for the busy state
  // before it lets the attempt fail.
  let refuse = (_reason: Error) => {};
  vi.mocked(signIn.register).mockImplementation(() => new Promise((_, reject) => (refuse = reject)));
  await show(<Login onLogin={onLogin} />);
  await userEvent.click(page.getByRole("button", { name: "Sign up with email" }));
  const password = page.getByLabelText("Password", { exact: true });
  await userEvent.fill(page.getByRole("textbox", { name: "Email", exact: true }), "mei@example.com");
  await userEvent.fill(password, "correct horse");
  await userEvent.fill(page.getByLabelText("Email verification code"), "123456");
  await userEvent.keyboard("{Enter}");
  // Enter in the code field only moves on to the password; it doesn't submit.
  await expect.element(password).toHaveFocus();
  // Tried from the field and from the button, as both are locked while the form is busy and could
  // lose the focus by it.
  for (const place of [password, page.getByRole("button", { name: "Sign up and start" })]) {
    (place.element() as HTMLElement).focus();
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByText("Creating account…")).toBeVisible();
    refuse(new Error("This code is wrong."));
    await expect.element(page.getByText("This code is wrong.")).toBeVisible();
    await expect.element(place).toHaveFocus();
  }
});

test("who leaves a chat that is still loading doesn't wait for it under the start-up cover", async () => {
  // Never answers, so the chat is still loading when the learner leaves it.
  vi.mocked(apiForAccount).mockReturnValue(new Promise(() => {}));
  const user = { email: "ann@example.com", name: "Ann", role: "user" } as const;
  const languageProfile = { nativeLanguage: "zh", targetLanguage: "en" } as const;
  await show(<Coach user={user} initialLanguageProfile={languageProfile} onUserChange={vi.fn()} onLogout={vi.fn()} />);
  await userEvent.click(page.getByRole("button", { name: /^More/ }));
  // The loading chat must not have lifted the cover yet; opening the settings has to.
  expect(cover.ready).not.toHaveBeenCalled();
  await userEvent.click(page.getByRole("button", { name: "Setting" }));
  await vi.waitFor(() => expect(cover.ready).toHaveBeenCalled());
});
