import { expect, test } from "vitest";
import { acceptNativeContext, freeChatTerms } from "./free-chat-terms";

test("a connection has no more than the backend clearly grants", () => {
  expect(freeChatTerms({ cardSearchVersion: 7, profileGuidance: "yes", connectionId: "", calendar: {} })).toMatchObject(
    {
      cardSearchVersion: 1,
      profileGuidance: false,
      reviewReadyEnabled: true,
      connectionId: undefined,
      calendar: undefined,
    },
  );
});

test.each([
  [undefined, undefined, true],
  [undefined, 0, true],
  [7, undefined, false],
  [7, 7, true],
  [7, 5, false],
  [undefined, -1, false],
  [undefined, 1.5, false],
])("instructions that know of %s turns, replaced by ones that know of %s: %s", (current, incoming, accepted) => {
  expect(acceptNativeContext(current, incoming)).toBe(accepted);
});
