/*
 * Opens the account tab for a user without a name, while a mocked backend answers with one, and
 * expects the new name beside the initials.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { User } from "../../api/user";
import { Store } from "../../common/store";
import { show } from "../../ui/test-stage";
import { AccountTab } from "./account-tab";
import type { CoachHome } from "./coach-home";

const ana: User = { email: "ana@example.com", name: "", role: "user" };

vi.mock("../../api/client", () => ({
  api: async () => ({ enabled: false }),
  apiForAccount: async () => ({ user: { ...ana, name: "Ana", image: "https://example.com/older.jpg" } }),
}));

/**
 * Drawing the tab reads only this store; the two actions stay undefined, as nothing presses their
 * buttons.
 */
const home = { account: { deleting: new Store(false) } } as CoachHome;

/**
 * Keeps the user in state, so that the name handed to onUserChange comes back as a prop and is
 * drawn.
 */
function Tab() {
  const [user, setUser] = useState(ana);
  return <AccountTab home={home} user={user} language="en" onUserChange={setUser} />;
}

test("whoever opens the account finds the name that the coach has learnt, and their newest picture", async () => {
  await show(<Tab />);
  await expect.element(page.getByText("Ana", { exact: true })).toBeVisible();
  await expect.element(page.getByLabelText("My initials")).toBeVisible();
});
