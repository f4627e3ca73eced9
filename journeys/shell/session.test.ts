import { expect, test } from "vitest";
import { button, openStage, signIn } from "../stage";

test("an expired token is renewed once for all who need it; a closed session leads to the sign-in screen", async () => {
  await using stage = await openStage();
  const { backend } = stage;
  const page = await stage.open();
  const asked: string[] = [];
  page.on("request", (request) => asked.push(request.url().split("/v1/")[1] ?? ""));
  const times = (path: string) => asked.filter((url) => url === path).length;

  // The token expires while the app still waits for its first languages; the coach home then asks for two things at once.
  const release = backend.faults.hold("languages");
  const learner = await stage.register();
  await signIn(page, learner);
  await expect.poll(() => times("languages")).toBe(1);
  backend.clock.advance(24 * 3_600_000);
  release();
  await page.getByRole("button", { name: /Continue with this native language/ }).click();
  const home = page.getByRole("heading", { name: "Chat", exact: true });
  await home.waitFor();
  // By then everything that the home and the chat need has come, whichever request met the expired token first.
  await button(page, "Use keyboard").waitFor();
  await expect.poll(() => times("preferences")).toBeGreaterThan(0);
  expect(times("auth/refresh")).toBe(1);

  backend.database.prepare("delete from sessions").run();
  await page.reload();
  await page.getByRole("button", { name: "Sign in with email" }).waitFor();
  await page.reload();
  await page.getByRole("button", { name: "Sign in with email" }).waitFor();
  expect(times("me")).toBe(1);
});

test("a learner whose network breaks before all of the app has come reads why, and tries again", async () => {
  await using stage = await openStage();
  const page = await stage.open();
  const rest = "**/coach-*.js";
  await page.route(rest, (route) => route.abort());
  await page.reload();
  await signIn(page, await stage.register());
  await page.getByRole("alert").getByText("Can't connect. Check your network and try again.").waitFor();
  await page.unroute(rest);
  await button(page, "Reconnect").click();
  await button(page, /Continue with this native language/).waitFor();
});
