/*
 * Plays the browser and the app in turn against one backend: address, code, redirect, token
 * exchange, then a request with the new access token. `signIn` gives the learner's chat total,
 * which is compared for a new account, the same one again, and one that was there before.
 */
import { createHash, randomBytes } from "node:crypto";
import { expect, onTestFinished, test } from "vitest";
import { createBackend } from "../backend";

const site = "http://localhost";

test("on the browser's page, a code counts however it is grouped, and a new administrator has three weeks behind them", async () => {
  const administrators = ["old@example.com", "new@example.com"];
  const backend = createBackend({ administrators, sampleWeeks: true });
  onTestFinished(() => backend.close());
  // Because this row exists already, the page's `insert or ignore` changes nothing, and no sample
  // weeks are added.
  backend.sql.run`insert into learners (email) values ('old@example.com')`;

  const verifier = randomBytes(32).toString("base64url");
  // 32 random bytes hash to the 43 base64url characters that the page requires of a challenge.
  const challenge = createHash("sha256").update(verifier).digest("base64url");
  const page = `${site}/api/mobile/oauth/authorize?${new URLSearchParams({ challenge, state: "s", redirectUri: `${site}/signed-in.html` })}`;
  const post = (path: string, body: BodyInit) => backend.fetch(new Request(path, { method: "POST", body }));
  const signIn = async (email: string) => {
    await post(page, new URLSearchParams({ email }));
    const sent = backend.codes.get(email) ?? "";
    // A code of 123456 becomes 123, a no-break space, 456 and a space.
    const code = `${sent.slice(0, 3)}\u00a0${sent.slice(3)} `;
    // The extra 0 makes seven digits; this costs a try but leaves the code usable for the next
    // post.
    expect((await post(page, new URLSearchParams({ email, code: `${code}0` }))).status).toBe(400);
    const back = await post(page, new URLSearchParams({ email, code }));
    const given = new URL(back.headers.get("Location") ?? "").searchParams.get("code");
    const session = await post(`${site}/api/mobile/v1/oauth/exchange`, JSON.stringify({ code: given, verifier }));
    const { accessToken } = await session.json();
    const request = new Request(`${site}/api/mobile/v1/achievements`, {
      headers: { Authorization: `Bearer ${accessToken}` },
    });
    return (await (await backend.fetch(request)).json()).totals.chats;
  };
  const chats = await signIn("new@example.com");
  expect(chats).toBeGreaterThan(0);
  expect(await signIn("new@example.com")).toBe(chats);
  expect(await signIn("old@example.com")).toBe(0);
});
