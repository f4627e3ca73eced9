import type { ViewProps } from "react-native";

const pressedBySpace = "[role=switch], [role=radio], [role=tab]";
/** Where arrow keys lead from one part to the next. */
const arrowGroups = "[role=radiogroup], [role=tablist]";
const arrows: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

export const pressable =
  "a, button, input, textarea, [role=button], [role=link], [role=radio], [role=switch], [role=tab]";

/** Presses nothing inside but what has pointer events of its own; a finger can scroll there at once. */
export const untouched = { dataSet: { untouched: "" } } as ViewProps;

/** Presses in a browser that screens made for a phone would get wrong. */
export function mendPresses(): void {
  const sheet = document.createElement("style");
  sheet.textContent = `[data-untouched] :is(${pressable}) { pointer-events: none }`;
  document.head.append(sheet);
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
