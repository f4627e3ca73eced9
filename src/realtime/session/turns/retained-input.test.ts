/*
 * Drives one retained input through failure, a change of owner and success, with a switchable
 * owner and mocks that count the calls.
 */
import { expect, test, vi } from "vitest";
import { retainedNativeInput } from "./retained-input";

test("a retained input goes out once, after its context, for its own connection", async () => {
  const owner = { current: true, offline: true };
  const commit = vi.fn();
  const refresh = vi.fn(async () => {
    if (owner.offline) throw new Error("Offline");
  });
  const input = retainedNativeInput({ current: () => owner.current, refresh, commit });
  await expect(Promise.all([input.submit(), input.submit()])).rejects.toThrow("Offline");
  // Both submits shared one run, so both saw its failure.
  expect(refresh).toHaveBeenCalledOnce();
  owner.current = false;
  await expect(input.submit()).rejects.toThrow("Native input owner changed");
  Object.assign(owner, { current: true, offline: false });
  await Promise.all([input.submit(), input.submit()]);
  await input.submit();
  // The refused attempt never reached refresh: one failed and one successful refresh make two, and
  // the submit after success repeated nothing.
  expect([refresh, commit].map((call) => call.mock.calls.length)).toEqual([2, 1]);
});
