/*
 * Runs replies through the filter one word at a time, each against the learner's “i go home by
 * bus”, and collects what comes out.
 */
import { expect, test } from "vitest";
import { withoutEmptyCorrections } from "./empty-correction";

/** As a model writes: word by word. */
async function* written(reply: string) {
  yield* reply.split(/(?<=\s)/);
}

// Without an expected list, the reply has to come through unchanged.
test.each([
  ['Nice! You could say: "I go home by bus." Is it far?', ["Nice! ", "Yes, that works. Is it far?"]],
  ["You can say: I go home by bus.", ["Yes, that works."]],
  ['You could say: "I take the bus home." Is it far?', undefined],
  ['You could say: "I go home by bus every day."', undefined],
  ["You can tell me. You", undefined],
  ["Who would you say is the driver? Try the tram.", undefined],
])("to “I go home by bus”, the coach says as it comes: %s", async (reply, expected) => {
  const said: string[] = [];
  for await (const part of withoutEmptyCorrections("i go home by bus", written(reply))) said.push(part);
  // Compared part by part: “Nice! ” has to be out before the lead begins.
  if (expected) expect(said).toEqual(expected);
  else expect(said.join("")).toBe(reply);
});
