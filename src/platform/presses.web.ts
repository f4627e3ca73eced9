const dialogs = "[role=dialog], [role=alertdialog]";
const pressedBySpace = "[role=switch], [role=radio], [role=tab]";
const doubleTap = { milliseconds: 400, pixels: 24 };

/** Presses in a browser that screens made for a phone would get wrong. */
export function mendPresses(): void {
  let last: { dialog: Element | null; event: MouseEvent } | undefined;
  addEventListener(
    "click",
    (event) => {
      const dialog = (event.target as Element).closest(dialogs);
      // The first tap of a double tap has closed a dialog: the second isn't meant for what lay behind it.
      if (last?.dialog && last.dialog !== dialog && follows(event, last.event)) event.stopImmediatePropagation();
      else last = { dialog, event };
    },
    true,
  );
  addEventListener("keydown", (event) => {
    const { target, key } = event;
    if (key !== " " || !(target instanceof HTMLElement) || !target.matches(pressedBySpace)) return;
    event.preventDefault(); // Or the page would scroll.
    if (!event.repeat) target.click();
  });
}

/** Not every browser counts the taps by itself. A key's click has no place. */
function follows(event: MouseEvent, first: MouseEvent): boolean {
  const distance = Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY);
  const soon = event.timeStamp - first.timeStamp < doubleTap.milliseconds;
  return event.detail > 0 && soon && distance < doubleTap.pixels;
}
