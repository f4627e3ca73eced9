/*
 * Takes a tester through starting, leaving, continuing and replacing a run, then checks a run that
 * changed elsewhere and an ordinary learner. The tests share `user`, which each successful switch
 * replaces, so their order matters: the second test begins inside the run that the first one left
 * open.
 */
import { beforeAll, expect, test } from "vitest";
import "../../backend/test-device";
import { currentAccountId } from "../api/learner";
import { signUp } from "../api/sign-up.fixture";
import type { User } from "../api/user";
import { TestRunTools } from "./test-run-tools";

let user: User;
/**
 * Built anew after a switch, because a `TestRunTools` keeps the run it was constructed with.
 */
const toolsOf = ({ testRun }: User) =>
  new TestRunTools(testRun, (next) => {
    user = next;
  });

beforeAll(async () => {
  user = await signUp("admin@example.com");
});

test("a tester starts a run, leaves it, continues it and begins another one", async () => {
  let tools = toolsOf(user);
  expect(tools.state.get().visible).toBe(false);
  await tools.load();
  expect(tools.state.get()).toMatchObject({ visible: true, status: { enabled: true } });
  await tools.startRun();
  const { testRun } = user;
  // Starting a run signs the tester in as the run's learner, who has no admin role.
  expect([user.email, user.role, currentAccountId()]).toEqual([testRun?.learnerEmail, "user", testRun?.learnerEmail]);

  tools = toolsOf(user);
  // Visible without a load, since the user is now inside a run.
  expect(tools.state.get().visible).toBe(true);
  await tools.leaveRun();
  expect(user).toMatchObject({ email: "admin@example.com", role: "admin" });

  tools = toolsOf(user);
  await tools.load();
  // Leaving doesn't end the run: the admin's status still names it, so it can be continued.
  expect(tools.state.get().status).toMatchObject({ run: testRun, progress: { savedExchanges: 0 } });
  await tools.continueRun();
  expect(user.testRun).toEqual(testRun);
  tools = toolsOf(user);
  await tools.load();
  await tools.startRun();
  expect(user.testRun?.id).not.toBe(testRun?.id);
});

test("a run that changed elsewhere is never guessed: the status must be loaded again, or the run left", async () => {
  const late = toolsOf(user);
  await late.load();
  const other = toolsOf(user);
  await other.load();
  await other.startRun();
  // `late` still expects the run it loaded before `other` replaced it, so the start is refused.
  await late.startRun();
  expect(late.state.get()).toMatchObject({ status: undefined, busy: false, error: expect.stringMatching(/changed/) });
  // Works without a status, as leaving uses the run given at construction.
  await late.leaveRun();
  expect([user.email, late.state.get().error]).toEqual(["admin@example.com", ""]);
});

test("nobody else sees the tools", async () => {
  user = await signUp("learner@example.com");
  const tools = toolsOf(user);
  await tools.load();
  expect(tools.state.get().visible).toBe(false);
});
