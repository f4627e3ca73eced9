/** A page of our own that hands the result of a sign-in to the window that opened it. */
const returnPage = "/signed-in.html";

/**
 * A browser can't follow the app's redirect address, so the sign-in returns to our own page; what it brought is given
 * back as if it had come by the redirect address.
 */
export async function openSignInPage(address: Promise<string>, redirectUri: string): Promise<string | undefined> {
  // Safari opens a window only at once after a press, so its page comes later.
  const popup = open("", "sign-in", "popup,width=480,height=680");
  if (!popup) throw new Error("Your browser blocked the sign-in window. Allow pop-ups for this page and try again.");
  const page = new URL(await address);
  page.searchParams.set("redirectUri", new URL(returnPage, location.origin).href);
  popup.location.href = page.href;
  const returned = await messageOf(popup);
  return returned?.replace(/^[^?]*/, redirectUri);
}

export async function openPage(url: string): Promise<void> {
  open(url, "_blank", "noopener");
}

export async function openUrl(url: string): Promise<void> {
  open(url, "_blank", "noopener");
}

/** The address that a page of ours sends from the window; nothing when the window closes without a word. */
function messageOf(popup: Window): Promise<string | undefined> {
  return new Promise((resolve) => {
    const settle = (address?: string) => {
      clearInterval(watch);
      removeEventListener("message", hear);
      resolve(address);
    };
    const hear = ({ source, origin, data }: MessageEvent) => {
      if (source === popup && origin === location.origin && typeof data === "string") settle(data);
    };
    // The last word of a window may arrive after its end.
    const watch = setInterval(() => popup.closed && setTimeout(settle, 100), 500);
    addEventListener("message", hear);
  });
}
