import type { Context } from "hono";
import { getCookie, setCookie } from "hono/cookie";
import { newSecret } from "../accounts/secrets";

/** All servers of a computer get the same cookies, whatever their ports. */
const nameIn = (c: Context) => `quorvel-browser-${new URL(c.req.url).port}`;

/** The browser that asks, by a name that only it knows. The app's requests carry it as well as the socket of its page. */
export const browserOf = (c: Context): string | undefined => getCookie(c, nameIn(c));

export function nameBrowser(c: Context): void {
  if (!browserOf(c)) setCookie(c, nameIn(c), newSecret(), { httpOnly: true, sameSite: "Strict" });
}
