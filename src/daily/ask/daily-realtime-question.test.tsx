import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { show } from "../../ui/test-stage";
import { DailyRealtimeQuestion } from "./daily-realtime-question";

test("a question that fails after the learner has left the article stands in the field when they come back", async () => {
  const question = <DailyRealtimeQuestion visible article={{ id: "news", title: "News" }} onClose={() => {}} />;
  const field = page.getByLabelText("Your question");
  const { unmount } = await show(question);
  await userEvent.click(page.getByRole("button", { name: "Type" }));
  await userEvent.fill(field, "What is it about?");
  await userEvent.click(page.getByRole("button", { name: "Send message" }));
  await unmount();
  await show(question);
  await expect.element(field).toHaveValue("What is it about?");
});
