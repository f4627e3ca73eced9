import { expect, test } from "vitest";
import { button, openStage, takePicture } from "./stage";

test("a learner goes once through the whole app, finds everything again, and leaves nothing behind", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  const email = "mei@example.com";
  const press = (name: string | RegExp) => button(page, name).first().click();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  const goTo = async (entry: string) => {
    await press(/^More/);
    await press(entry);
  };
  const write = async (field: string | RegExp, text: string) => {
    await page.getByRole("textbox", { name: field }).fill(text);
    await press(/^Send/);
    await page.getByRole("textbox", { name: field }).and(page.locator(":not([readonly])")).waitFor();
  };

  await press(/Sign up with email/);
  await page.getByLabel("Email", { exact: true }).fill(email);
  await press("Send code");
  await page.getByText(/code/i).and(page.locator("[aria-live]")).waitFor();
  await page.getByLabel("Email verification code").fill(stage.backend.codes.get(email) ?? "");
  await page.getByLabel("Password", { exact: true }).fill("correct horse");
  await press("Sign up and start");
  await press(/Continue with this native language/);

  // The chat offers a role play, which leads back to it.
  await press("Use keyboard");
  await write("Free chat message", "I love cooking. Yesterday I go to the market.");
  await write("Free chat message", "Can we play a scene about a lost suitcase?");
  await press(/^Role play/);
  await sees("how can I help you?");
  for (const text of [
    "She don't have my bag.",
    "Could you tell me where my suitcase is?",
    "It is blue and small.",
    "Goodbye!",
  ])
    if (await page.getByRole("textbox").isVisible()) await write(/./, text);
  await sees("Your first topic");
  await press("See review");
  await sees(/She doesn't have my bag/);

  await goTo("Daily");
  await press("Read and chat");
  await sees("Double-tap");
  await press("Finished reading");
  await sees("Reading saved");
  await press("‹ Daily");

  await page.getByRole("tab", { name: "Story listening" }).click();
  await sees("Listening to this part…");

  await goTo("History");
  const kind = (name: string) => page.getByRole("tab", { name, exact: true }).click();
  await kind("Chat");
  await sees(/^I love cooking/);
  await kind("Topic");
  await press(/Your suitcase didn't arrive/);
  await sees("She don't have my bag.");
  await takePicture(page, "whole-app-history");
  await goTo("Growth");
  await sees("Tense · Yesterday I go to the market.");
  await takePicture(page, "whole-app-growth");

  await goTo("Account");
  await press(/^AI memory/);
  await takePicture(page, "whole-app-memory");
  await press(/^Forget .*cooking/);
  await page.getByText("Likes · cooking").waitFor({ state: "detached" });
  await press("Delete my account");
  await press("Delete permanently");
  await button(page, "Sign in with email").waitFor();
  expect(await page.evaluate((owner) => JSON.stringify({ ...localStorage }).includes(owner), email)).toBe(false);
  const { database } = stage.backend;
  const tables = database.prepare("select name from sqlite_master where type = 'table'").all();
  const left = tables.filter(({ name }) =>
    JSON.stringify(database.prepare(`select * from "${name}"`).all()).includes(email),
  );
  expect(left).toEqual([]);
  expect(stage.complaints).toEqual([]);
});
