/*
 * Renders one chat again and again with new messages and voice states, and records what polite
 * live regions say. The steps build on each other, as the messages pile up in one array. The final
 * check compares the whole list in order, so an answer that should stay silent fails the test if
 * it turns up.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import type { FreeChatSessionState } from "../learning/free-chat-state";
import { show } from "../ui/test-stage";
import { FreeChatSession } from "./free-chat-session";
import { recordedActions, sampleChat, sampleMessages } from "./sample-chat.fixture";

const { actions } = recordedActions();

const child = {
  id: "c",
  kind: "standard_activity",
  practiceMode: "retelling",
  resourceId: "r",
  title: "Retell",
} as const;

test("a screen reader says the answers that no voice does, and nothing that was there before", async () => {
  // Shared and growing; each render gets a copy, so a pushed answer shows only with the next
  // rerender.
  const messages = sampleMessages();
  const chat = (status: "idle" | "speaking", state: Partial<FreeChatSessionState> = {}) => (
    <FreeChatSession
      chat={sampleChat({ state: { messages: [...messages], ...state }, voice: { status } })}
      actions={actions}
      language="en"
      story={{ speed: 1, pauseSeconds: 2 }}
    />
  );
  const answer = (content: string) =>
    messages.push({ id: `a_${content}`, role: "assistant", content, position: messages.length });
  const said: (string | null)[] = [];
  new MutationObserver((changes) => {
    for (const { target } of changes)
      if (target instanceof Element && target.ariaLive === "polite") said.push(target.textContent);
  }).observe(document.body, { childList: true, subtree: true });

  const { rerender } = await show(chat("idle"));
  answer("With noodles?");
  await rerender(chat("speaking"));
  answer("Me, too.");
  answer("I like it hot.");
  // Two answers come in one render and are said together, joined by a line break. The one before
  // them came while voice was speaking and stays unsaid.
  await rerender(chat("idle"));
  await expect.poll(() => said).toContain("Me, too.\nI like it hot.");
  await expect.poll(() => page.getByText("I like it hot.").elements()).toHaveLength(1);

  // What the coach says after an activity; voice that comes back with it says it itself.
  for (const enabled of [false, true]) {
    await rerender(chat("idle", { child }));
    answer(`You heard ${enabled ? "all" : "three"} of them.`);
    const cardVoiceReturn = { id: `${enabled}`, enabled };
    await rerender(chat("idle", { cardVoiceReturn }));
    // When voice comes back, the answer after the activity stays unsaid, but the next one under
    // the same return is said again.
    if (!enabled) continue;
    answer("Then let us write.");
    await rerender(chat("idle", { cardVoiceReturn }));
  }
  await expect.poll(() => said).toContain("Then let us write.");
  expect(said).toEqual(["Me, too.\nI like it hot.", "You heard three of them.", "Then let us write."]);
});
