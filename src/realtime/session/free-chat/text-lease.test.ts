import { expect, test } from "vitest";
import { freeChatTextLease } from "./text-lease";

test("a text lease sends one text, and only while nothing has changed", () => {
  const connection = { ready: true, revision: 1, accepts: false };
  let current: typeof connection | undefined = connection;
  const sent: string[] = [];
  const lease = () =>
    freeChatTextLease(
      current,
      () => current,
      () => connection.ready,
      (text, kind) => {
        if (connection.accepts) sent.push(`${kind}: ${text}`);
        return connection.accepts;
      },
      () => connection.revision,
    );
  const first = lease();
  expect([first?.(" "), first?.("not taken")]).toEqual([false, false]);
  connection.accepts = true;
  expect([first?.("one"), first?.("two")]).toEqual([true, false]);
  const second = lease();
  connection.revision++;
  expect(second?.("after a turn")).toBe(false);
  const third = lease();
  current = undefined;
  expect(third?.("after a teardown")).toBe(false);
  expect(lease()).toBeUndefined();
  expect(sent).toEqual(["extension: one"]);
});
