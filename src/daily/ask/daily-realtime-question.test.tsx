import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { apiNdjson } from "../../api/client";
import { show } from "../../ui/test-stage";
import { DailyRealtimeQuestion } from "./daily-realtime-question";

vi.mock(import("../../api/client"), async (original) => ({ ...(await original()), apiNdjson: vi.fn() }));

test.each([
  ["", "What is it about?"],
  ["Who wrote it?", "What is it about?\nWho wrote it?"],
])("a question that fails later comes back into the field, before what stands there: %j", async (next, comesBack) => {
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
