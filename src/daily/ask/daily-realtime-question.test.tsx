/*
 * Drives the question sheet in a real browser page with the streaming request replaced, so that
 * each test decides when an answer arrives, ends or fails. The tests cover what outlives the
 * sheet's being closed or unmounted: the words in the field, an answer still on its way, and the
 * keyboard focus. Drafts are kept outside the component by article, so each case uses an article
 * id of its own and none finds the words of another.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { apiNdjson } from "../../api/client";
import { pause } from "../../common/pause";
import { keyValueStore } from "../../platform/key-value-store";
import { tabTo } from "../../ui/test-input";
import { show } from "../../ui/test-stage";
import { DailyRealtimeQuestion } from "./daily-realtime-question";

// Only `apiNdjson` is replaced; the rest of the module stays real.
vi.mock(import("../../api/client"), async (original) => ({ ...(await original()), apiNdjson: vi.fn() }));

// The failed question is put before the newer words with a line break between them. With an empty
// field that break is trimmed away, as the first row shows.
test.each([
  ["", "What is it about?"],
  ["Who wrote it?", "What is it about?\nWho wrote it?"],
])("a question that fails later comes back into the field, before what stands there: %j", async (next, comesBack) => {
  // The promise below runs its executor at once, so `fail` is the real rejection before the sheet
  // is first shown.
  let fail = (_reason: Error) => {};
  vi.mocked(apiNdjson).mockReturnValue(new Promise((_resolve, reject) => (fail = reject)));
  const question = <DailyRealtimeQuestion visible article={{ id: `news ${next}`, title: "News" }} onClose={() => {}} />;
  const field = page.getByLabelText("Your question");
  const { unmount } = await show(question);
  await userEvent.click(page.getByRole("button", { name: "Type" }));
  await userEvent.fill(field, "What is it about?");
  await userEvent.click(page.getByRole("button", { name: "Send message" }));
  await userEvent.fill(field, next);
  // Also when the learner has left the article by then.
  await unmount();
  fail(new Error("The line broke."));
  await show(question);
  await expect.element(field).toHaveValue(comesBack);
});

// The stored question has to be there before the sheet is mounted, because it looks for such
// leftovers in an effect that runs on mounting. Nobody presses "Type" here: finding one opens the
// field by itself.
test("a question that an earlier run of the app left without an answer stands in its field", async () => {
  const currentInput = { type: "user_question", content: "Who wrote it?" };
  const question = { sessionId: "a visit", requestId: "a question", conversationHistory: [], currentInput };
  await keyValueStore.set("quorvel.question.v1::an earlier run:letters", JSON.stringify(question));
  await show(<DailyRealtimeQuestion visible article={{ id: "letters", title: "Letters" }} onClose={() => {}} />);
  await expect.element(page.getByLabelText("Your question")).toHaveValue("Who wrote it?");
});

test("an answer in writing is said within the sheet once it is complete, but not after that is closed", async () => {
  // Collects the text of a polite live area each time its child nodes change, and only inside the
  // dialog, since an announcement outside it would not count.
  const said: (string | null)[] = [];
  const listener = new MutationObserver((changes) => {
    for (const { target } of changes)
      if (target instanceof Element && target.ariaLive === "polite" && target.closest("[role=dialog]"))
        said.push(target.textContent);
  });
  listener.observe(document.body, { childList: true, subtree: true });
  onTestFinished(() => listener.disconnect());
  // Each request replaces both functions: `tell` hands an event to the sheet as the server would,
  // and `end` settles the request.
  let tell: Parameters<typeof apiNdjson>[2] = () => {};
  let end = () => {};
  vi.mocked(apiNdjson).mockImplementation((_path, _body, onEvent) => {
    tell = onEvent;
    return new Promise((resolve) => (end = resolve));
  });
  const sheet = (visible: boolean) => (
    <DailyRealtimeQuestion visible={visible} article={{ id: "swifts", title: "Swifts" }} onClose={() => {}} />
  );
  const ask = async () => {
    await userEvent.fill(page.getByLabelText("Your question"), "Where do they sleep?");
    await userEvent.keyboard("{Enter}");
    await expect.element(page.getByText("Thinking…")).toBeVisible();
  };
  // The first six characters, such as "In the", must be on screen before the answer is complete.
  // The final list then proves that this piece was not announced.
  const answer = async (say: string) => {
    await tell({ type: "delta", text: say.slice(0, 6) });
    await expect.element(page.getByText(say.slice(0, 6), { exact: true })).toBeInTheDocument();
    await tell({ type: "done", answer: { say } });
    end();
  };
  const { rerender } = await show(sheet(true));
  await expect.element(page.getByRole("dialog")).toBeVisible();
  await userEvent.click(page.getByRole("button", { name: "Type" }));
  await ask();
  await answer("In the air.");
  await expect.poll(() => said).toContain("In the air.");
  await ask();
  // The sheet is hidden but stays mounted, so the answer still arrives and is there to read on
  // reopening.
  await rerender(sheet(false));
  await tell({ type: "done", answer: { say: "High above the sea." } });
  end();
  await rerender(sheet(true));
  await expect.element(page.getByText("High above the sea.")).toBeVisible();
  // Leaves time for a late announcement, which would otherwise come after the check and go
  // unnoticed.
  await pause(200);
  expect(said.filter((words) => words !== "Thinking…")).toEqual(["In the air."]);
});

test("whoever connects by key, in vain, is at the button for the next try", async () => {
  await show(<DailyRealtimeQuestion visible article={{ id: "voices", title: "Voices" }} onClose={() => {}} />);
  const again = page.getByRole("button", { name: "Reconnect voice" });
  await expect.element(again).toBeVisible();
  // As soon as it has opened, the sheet takes a focus that is nowhere.
  await pause(500);
  // Holds the element itself, not the query. That way the test can see this button leave the page,
  // and then require the focus on the new one of the same name.
  const pressed = again.element();
  await tabTo(pressed);
  await userEvent.keyboard("{Enter}");
  await expect.poll(() => pressed.isConnected).toBe(false);
  await expect.element(again).toHaveFocus();
});
