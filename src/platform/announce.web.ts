/** A screen reader has to know of a region before something appears in it. */
const noticeMs = 100;
const readMs = 1000;

/** Has a screen reader say what has appeared in writing alone. */
export function announce(text: string): void {
  const region = document.createElement("div");
  region.ariaLive = "polite";
  // The coach speaks English on a Chinese page, too.
  region.lang = "en";
  Object.assign(region.style, {
    position: "fixed",
    width: "1px",
    height: "1px",
    overflow: "hidden",
    color: "transparent",
  });
  // Nothing is heard from outside an open alert, and in some screen readers from outside any dialog. Alerts come first.
  (document.querySelector("dialog, [role=dialog]") ?? document.body).append(region);
  setTimeout(() => (region.textContent = text), noticeMs);
  // Whoever reads through the page has the text where it stands.
  setTimeout(() => region.remove(), noticeMs + readMs);
}
