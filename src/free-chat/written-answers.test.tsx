import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { show } from "../ui/test-stage";
import { FreeChatSession } from "./free-chat-session";
import { recordedActions, sampleChat, sampleMessages } from "./sample-chat.fixture";

const { actions } = recordedActions();

test("a screen reader says the answers that no voice does, and nothing that was there before", async () => {
  const messages = sampleMessages();
  const chat = (status: "idle" | "speaking") => (
    <FreeChatSession
      chat={sampleChat({ state: { messages: [...messages] }, voice: { status } })}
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
  answer("I like it hot.");
  await rerender(chat("idle"));
  await expect.poll(() => said).toContain("I like it hot.");
  await expect.poll(() => page.getByText("I like it hot.").elements()).toHaveLength(1);
  expect(said).toEqual(["I like it hot."]);
});
