const dialogs = "[role=dialog], [role=alertdialog]";
const pressedBySpace = "[role=switch], [role=radio], [role=tab]";
/** Where arrow keys lead from one part to the next. */
const arrowGroups = "[role=radiogroup], [role=tablist]";
const arrows: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };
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
    if (!(target instanceof HTMLElement) || !target.matches(pressedBySpace)) return;
    const next = key in arrows ? neighbour(target, arrows[key]!) : undefined;
    if (key !== " " && !next) return;
    event.preventDefault(); // Or the page would scroll.
    if (next) next.focus();
    else if (!event.repeat) target.click();
  });
}

/** The choice or tab so many places further, around the end; it is only chosen once it is pressed. */
function neighbour(from: HTMLElement, step: number): HTMLElement | undefined {
  const role = from.getAttribute("role");
  const all = from.closest(arrowGroups)?.querySelectorAll<HTMLElement>(`[role=${role}]:not([aria-disabled=true])`);
  return all && [...all].at(([...all].indexOf(from) + step) % all.length);
}

/** Not every browser counts the taps by itself. A key's click has no place. */
function follows(event: MouseEvent, first: MouseEvent): boolean {
  const distance = Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY);
  const soon = event.timeStamp - first.timeStamp < doubleTap.milliseconds;
  return event.detail > 0 && soon && distance < doubleTap.pixels;
}
