import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { User } from "../api/user";
import { AlertHost } from "../platform/alerts";
import { drawing, show, testPieces } from "../ui/test-stage";
import { colors } from "../ui/theme";
import { Account } from "./account";

vi.mock("../api/client", () => ({ api: async () => ({ enabled: false }) }));

const mei: User = {
  email: "a.remarkably.long.address.that.somebody.really.uses@mail.department.university.example.com",
  name: "",
  role: "user",
};
const actions = {
  onUserChange() {},
  onSignOut: async () => {},
  onDelete() {},
  deletingAccount: false,
  interfaceLanguage: "en",
} as const;

testPieces([
  { name: "account", piece: <Account {...actions} user={mei} /> },
  {
    name: "account in Chinese, being deleted",
    piece: (
      <Account
        {...actions}
        user={{ ...mei, name: "王小明", image: drawing(512, 512), avatarSource: "custom" }}
        interfaceLanguage="zh"
        deletingAccount
      />
    ),
  },
]);

test("nobody can delete the account while they are being signed out", async () => {
  let finish = () => {};
  const onSignOut = vi.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  await show(<Account {...actions} user={mei} onSignOut={onSignOut} />);
  await userEvent.click(page.getByRole("button", { name: "Sign out of Quorvel" }));
  const remove = page.getByRole("button", { name: "Delete my account" });
  await expect.element(remove).toBeDisabled();
  finish();
  await expect.element(remove).toBeEnabled();
});

test("in a test run, the question names the account that goes", async () => {
  const testRun = { id: "run", learnerEmail: "run@test.example.com", ownerEmail: "owner@example.com", createdAt: "" };
  await show(
    <>
      <Account {...actions} user={{ ...mei, email: testRun.learnerEmail, testRun }} />
      <AlertHost colors={colors} />
    </>,
  );
  await userEvent.click(page.getByRole("button", { name: "Delete my account" }));
  await expect.element(page.getByRole("alertdialog")).toHaveAccessibleDescription(/deletes owner@example\.com,/);
  await userEvent.click(page.getByRole("button", { name: "Cancel" }));
});

test("a picture that doesn't load gives way to the initials, until there is another one", async () => {
  const account = (image: string) => <Account {...actions} user={{ ...mei, image }} />;
  const { rerender } = await show(account("/missing.jpg"));
  await expect.element(page.getByLabelText("My initials")).toHaveTextContent("A.");
  await rerender(account(drawing(64, 64)));
  await expect.element(page.getByLabelText("My avatar")).toBeVisible();
});

test("an answer without the learner changes nobody", async () => {
  const onUserChange = vi.fn();
  await show(<Account {...actions} user={{ ...mei, avatarSource: "custom" }} onUserChange={onUserChange} />);
  await userEvent.click(page.getByRole("button", { name: "Use default avatar" }));
  await expect.element(page.getByRole("alert").getByText(/could not be read/)).toBeVisible();
  expect(onUserChange).not.toHaveBeenCalled();
});
