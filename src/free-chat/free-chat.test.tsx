/*
 * Takes the whole tab through one visit: a failed load, a retry, the settings and leaving. The
 * steps build on each other, as one mounted tab is rerendered throughout.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { apiForAccount } from "../api/client";
import { show } from "../ui/test-stage";
import { updateSnapshot } from "../update/update-store";
import { FreeChat } from "./free-chat";
import type { FreeChatProps } from "./free-chat-props";

// Spying keeps the module's real functions until a test replaces what one of them does.
vi.mock("../api/client", { spy: true });

const chat = {
  sessionId: "6f1c1b7e-0f5b-4d0e-9d35-0a6b6ef5a001",
  messages: [{ id: "opening", role: "assistant", content: "Good to see you!", position: 0 }],
  offers: [],
  stage: "chat",
};

const props: FreeChatProps = {
  accountId: "ann@example.com",
  interfaceLanguage: "en",
  voiceEnabled: false,
  settingsFailed: false,
  onRetrySettings: vi.fn(),
  speed: 1,
  pauseSeconds: 2,
  resumeFromMaterial: false,
  newRequest: 0,
  optionsRequest: 0,
  onNewStateChange: vi.fn(),
  onSettingsChange: vi.fn(),
  onTopic: vi.fn(),
};

test("the tab says why there is no chat, shows it when there is one, and leaves nothing behind", async () => {
  // Set before the tab is shown, because the first load starts with it.
  vi.mocked(apiForAccount).mockRejectedValue(new Error("We are moving house."));
  const { rerender, unmount } = await show(<FreeChat {...props} />);
  await expect.element(page.getByRole("alert")).toHaveTextContent("We are moving house.");

  // Only the session path gets a chat; other requests get an empty object.
  vi.mocked(apiForAccount).mockImplementation(async (_account, path) => (path === "chat2/session" ? chat : {}));
  await userEvent.click(page.getByRole("button", { name: "Retry / 重试" }));
  await expect.element(page.getByText("Good to see you!")).toBeVisible();
  expect(updateSnapshot().home).toBe(true);
  expect(props.onNewStateChange).toHaveBeenLastCalledWith({ visible: true, enabled: true });

  // The request number goes from 0 to 1, and it is this change that opens the settings.
  await rerender(<FreeChat {...props} optionsRequest={1} />);
  await expect.element(page.getByText("Chat settings")).toBeVisible();
  await unmount();
  // Leaving must take back both things the open chat had announced.
  expect(updateSnapshot().home).toBe(false);
  expect(props.onNewStateChange).toHaveBeenLastCalledWith({ visible: false, enabled: false });
});
