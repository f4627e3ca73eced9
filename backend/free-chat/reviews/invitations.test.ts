import { expect, test } from "vitest";
import { acceptsInvitation, refusesInvitation } from "./invitations";

test.each([
  ["accept", "Yes, let's practise this sentence.|Yes, I want to.|yeah go ahead|是的|是的，我们练吧|OK"],
  ["refuse", "No, thanks.|Yes, I want to die.|Not now.|I'm done.|That's all for today.|够了"],
  [
    "want something else",
    "Ok, bye!|是的，明天吧|Yes, I can't now.|yes i cant now|Yes, but later.|Yes, what is it?|Yes. I'm tired.",
  ],
  ["just talk on", "Yesterday I went home.|I like trains.|Goodbye!"],
])("asked whether they want to practise, learners %s", (what, texts) => {
  const taken = (words: string) => [acceptsInvitation(words), refusesInvitation(words)];
  const expected = [what === "accept", what === "refuse"];
  expect(texts.split("|").map(taken)).toEqual(texts.split("|").map(() => expected));
});
