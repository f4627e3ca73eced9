/*
 * Builds short conversations from named cards and checks which message they are about and whether
 * it may stay in view, then checks how pictures are fitted.
 */
import { expect, test } from "vitest";
import type { ChatMessage } from "../../chat/chat-message";
import { currentContext, fitImageWithin, pinnable } from "./current-context";

/**
 * Serves as the session's picture and as a card; the id `active_picture:7` or `picture` tells
 * which one was chosen.
 */
const picture = { id: "7", title: "A market", imageSrc: "/market.jpg" };
const cards: Record<string, Partial<ChatMessage>> = {
  picture: { picture },
  lesson: { practice: { kind: "web", title: "Past tense" } },
  roleplay: { activity: { id: "r", kind: "roleplay", title: "Call the locksmith" } },
  repeat: { activity: { id: "s", kind: "repeat", title: "Say it after me" } },
  along: { activity: { id: "a", kind: "roleplay", title: "Meanwhile", ambient: true } },
  end: { activity: null },
};

/** Cards by their names; anything else is said, by the learner with a ">". */
const talk = (...lines: string[]) =>
  lines.map(
    (line): ChatMessage => ({
      id: line,
      role: line.startsWith(">") ? "user" : "assistant",
      content: line,
      createdAt: "",
      ...cards[line],
    }),
  );

// The newest card wins even if it can't be pinned: `roleplay` followed by `repeat` gives `repeat`
// and false.
test.for<[lines: string[], context: string | undefined, pinned: boolean]>([
  [["Hello!", ">Hi."], "active_picture:7", true],
  [["picture", "Hello!", ">Hi."], "picture", true],
  [["picture", "roleplay", "Hello!"], "roleplay", true],
  [["roleplay", "repeat", "Hello!"], "repeat", false],
  [["picture", "lesson"], "lesson", false],
  [["along"], "along", false],
  [["picture", "end", "Hello!"], undefined, false],
])("after %j the conversation is about %s", ([lines, id, pinned]) => {
  const context = currentContext(talk(...lines), picture);
  expect([context?.id, pinnable(context)]).toEqual([id, pinned]);
});

test("a picture is fitted into its place by its shape, once that is known", () => {
  // The box has an aspect of 1.14. A picture of 2 is wider, so its height is 342 / 2 = 171.
  expect(fitImageWithin(342, 300, 2)).toEqual({ width: 342, height: 171 });
  // Narrower than the box, so the height is full and the width is 300 * 0.5 = 150.
  expect(fitImageWithin(342, 300, 0.5)).toEqual({ width: 150, height: 300 });
  expect(fitImageWithin(342, 300)).toEqual({ width: 342, height: 300 });
});
