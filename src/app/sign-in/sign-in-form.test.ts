/*
 * Runs the sign-in form against ports that are mocks, so a test sees exactly what a backend would
 * be handed. Between them the tests cover the arguments of each call, which field values let a
 * button act, how the wait between two codes runs down, and what a failure leaves in the state.
 * Fake timers replace the seconds of that wait.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { User } from "../../api/user";
import { canSendCode, canSubmit, SignInForm, type SignInState } from "./sign-in-form";

const user: User = { email: "mei@example.com", name: "Mei", role: "user" };
const ports = {
  onLogin: vi.fn(async (_user: User) => {}),
  login: vi.fn(async () => user),
  googleLogin: vi.fn(async (): Promise<User | undefined> => user),
  sendSignupCode: vi.fn(async () => {}),
  register: vi.fn(async () => user),
  sendPasswordResetCode: vi.fn(async () => {}),
  resetPassword: vi.fn(async () => user),
};

beforeEach(() => vi.useFakeTimers());
// The mocks are shared by the tests, so their calls are cleared each time. Without that, the last
// test's check that `onLogin` was not called would see the calls of the first.
afterEach(() => {
  vi.useRealTimers();
  vi.clearAllMocks();
});

const typed = {
  email: "  Mei@Example.com ",
  password: " secret words ",
  confirmation: " secret words ",
  code: "123456 ",
};

test("the address is sent as typed for sign-in, in lower case otherwise, and the password always as typed", async () => {
  const form = new SignInForm(ports);
  form.change(typed);
  await form.submit();
  expect(ports.login).toHaveBeenCalledWith("Mei@Example.com", " secret words ");
  expect(ports.onLogin).toHaveBeenCalledWith(user);
  for (const [mode, call] of [
    ["register", ports.register],
    ["reset", ports.resetPassword],
  ] as const) {
    form.switchTo(mode);
    // `switchTo` empties the password, its confirmation and the code, so they are typed again for
    // each mode.
    form.change(typed);
    await form.submit();
    expect(call).toHaveBeenCalledWith("mei@example.com", "123456", " secret words ");
  }
});

/**
 * Later spreads win: the state of a fresh form, then fields that are valid, then what the row
 * changes. A row therefore names only what it is about.
 */
const state = (changes: Partial<SignInState>) => ({ ...new SignInForm(ports).state.get(), ...typed, ...changes });

// "7 chars" is itself seven characters long, one short of the minimum. The empty confirmation
// passes for registering because only a reset compares the two passwords.
test.for<[can: boolean, Partial<SignInState>]>([
  [true, { mode: "login", email: "mei", password: "x" }],
  [false, { mode: "login", password: "" }],
  [true, { mode: "register", confirmation: "" }],
  [false, { mode: "register", email: "mei@example" }],
  [false, { mode: "register", email: "mei@lan@example.com" }],
  [false, { mode: "register", code: "1234" }],
  [false, { mode: "register", password: "7 chars" }],
  [true, { mode: "reset" }],
  [false, { mode: "reset", confirmation: "another one" }],
  [false, { mode: "reset", busy: true }],
])("%s for a form with %j", ([can, changes]) => {
  expect(canSubmit(state(changes))).toBe(can);
});

test("a code can be asked for once a minute, and a change of form ends the wait", async () => {
  const form = new SignInForm(ports);
  form.switchTo("register");
  expect(canSendCode(form.state.get())).toBe(false);
  form.change(typed);
  await form.sendCode();
  // This call finds `cooldown` at 60 and returns before it reaches the port, hence the single call
  // below.
  await form.sendCode();
  expect(ports.sendSignupCode.mock.calls).toEqual([["mei@example.com"]]);
  expect(form.state.get()).toMatchObject({ cooldown: 60, notice: expect.stringContaining("Code sent") });
  // 59 ticks bring 60 down to 1; the next one ends the wait.
  vi.advanceTimersByTime(59_000);
  expect(form.state.get().cooldown).toBe(1);
  vi.advanceTimersByTime(1000);
  expect(canSendCode(form.state.get())).toBe(true);
  await form.sendCode();
  form.switchTo("reset");
  expect(form.state.get()).toMatchObject({ cooldown: 0, notice: "", password: "", code: "", email: typed.email });
});

test("a failure shows its text, keeps what was typed and starts no wait", async () => {
  const form = new SignInForm(ports);
  form.switchTo("register");
  form.change(typed);
  ports.sendSignupCode.mockRejectedValueOnce(new Error("This email already has an account. Please sign in."));
  await form.sendCode();
  expect(form.state.get()).toMatchObject({
    ...typed,
    cooldown: 0,
    busy: false,
    error: expect.stringMatching(/already/),
  });
  // No user is not a failure: the form just becomes idle. The error left by the refused code is
  // gone too, because each new action clears it at its start.
  ports.googleLogin.mockResolvedValueOnce(undefined);
  await form.google();
  expect(form.state.get()).toMatchObject({ busy: false, error: "" });
  expect(ports.onLogin).not.toHaveBeenCalled();
});
