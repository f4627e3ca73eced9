/*
 * Checks which of three cards a learner's words choose, if any. Each sentence goes through
 * `askedCard` and, where that finds no card, through `stillChooses`, so it ends as a title, "one
 * of them" or "none".
 */
import { expect, test } from "vitest";
import { askedCard, stillChooses } from "./asked-card";
import type { ChatSession } from "./chat-sessions";

/**
 * The order is part of the test: “first”, “2” and “last” mean places in this list, counted from
 * one, while the ids count from zero.
 */
const cards = ["A trip", "The slow race", "The green glove"].map((title, at) => ({ id: `card:${at}`, title }));
/**
 * Holds just the notes that these tests need; the cast hides that the rest of a session is absent,
 * so code that reads more of it needs more here.
 */
const session = { notes: { offers: { cards }, coach: { put: 0 } } } as unknown as ChatSession;

/**
 * A found card comes first: `stillChooses` isn't even asked then, so these rows don't show what it
 * would say.
 */
const chosen = (words: string) =>
  askedCard(session, words)?.title ?? (stillChooses(session, words) ? "one of them" : "none");

test.each([
  ["A trip", "I like the first one.|First one!|1|I will take the first one.|I'll take the first one. It sounds nice."],
  ["The slow race", "The second one, because it's short.|2|Two, please.|Number two!|the 2nd one|The second.|第二个"],
  [
    "The green glove",
    "the third, please|I like the last one.|The third one sounds good.|The green glove|The glove, please.|I want the green one.|I choose the green glove! I had one, too.|I'll take the green glove, I had one, too.|Perfect, I'll take the green one, it's my colour.|The green glove, please. It is a long story?|Okay. The glove! I had one, too.|The story of the glove, please.|But I want the story about the green glove! Where is it?",
  ],
  [
    "one of them",
    "That one, please.|This one.|Which one is the shortest?|The one with the cat.|Hm, which one do you like?",
  ],
  ["none", "Give me a second.|A second, please.|One second.|In a second.|I want a second one."],
  ["none", "Let me try first.|The first time I tried it, it rained.|First, it rained.|My second job is in a bar."],
  [
    "none",
    "I like the first one, but it's too long.|The last one. No.|No, not that one.|One story, please.|Two brothers.",
  ],
  [
    "none",
    "I go to the sea every summer.|Our trips are long.|My glove is old.|The race was long.|I have two dogs. The first one, Tom, is old.|I know that one.|The green glove? What is that?|I took the green glove. It was nice.|I'll take the green glove, no, the red one.|The glove is green. I see it.|I saw the picture of the glove. It was nice.|The green glove, the hat and the coat were in my bag.",
  ],
])("of the cards on the screen, the learner chooses %s: %s", (title, texts) => {
  // Compares whole lists, so a failure shows at which position a sentence went wrong, and all
  // wrong ones of a row at once.
  expect(texts.split("|").map(chosen)).toEqual(texts.split("|").map(() => title));
});
