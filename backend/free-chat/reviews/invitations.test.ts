import { expect, test } from "vitest";
import { acceptsInvitation, refusesInvitation } from "./invitations";

test.each([
  ["accept", "Yes, let's practise this sentence.|Yes, I want to.|yeah go ahead|是的|是的，我们练吧|OK"],
  [
    "accept",
    "Ok. Yes, we practise|It's a pity. But yes, why not, let's see what I said bad.|I said yes!|My mistakes, please|Sure! Which one?|Yes. But will you tell me what I say wrong?",
  ],
  ["accept", "What?|Sorry, I don't understand.|Oh, where is the mistake?|什么意思？"],
  ["refuse", "No, thanks.|Yes, I want to die.|Not now.|I'm done.|That's all for today.|Yes, but later.|够了"],
  ["want something else", "Ok, bye!|是的，明天吧|Yes, I can't now.|yes i cant now|Yes, what is it?|Yes. I'm tired."],
  ["ask, and don't want to", "Not now. I didn't hear it.|No. What?|What? Tell me a story."],
  [
    "just talk on",
    "Yesterday I went home.|I don't like my sentences.|It's ok there.|I like trains.|Goodbye!|I don't understand. I like trains.|再见|Tschüss|До свидания|我爸爸开出租车|我喜欢狗|Every time I open the fridge, the cat comes running.|Many tourists come to my stand and ask me what it is",
  ],
])("asked whether they want to practise, learners %s", (what, texts) => {
  const taken = (words: string) => [acceptsInvitation(words), refusesInvitation(words)];
  const expected = [what === "accept", what === "refuse"];
  expect(texts.split("|").map(taken)).toEqual(texts.split("|").map(() => expected));
});
