/** What is known of one kind, such as a learner's plans, stands in one text, which they can read and change. */
export const between = "; ";
export const longest = 300;

/** People also write one below the other. */
export const partsIn = (text: string) => text.split(/\s*[;\n]\s*/).filter(Boolean);

/** As many of the others as there is room for beside what stays; the first ones matter most. */
export function withRoomFor(staying: readonly string[], others: readonly string[]): string[] {
  const chosen = [...staying];
  for (const part of others) if ([...chosen, part].join(between).length <= longest) chosen.push(part);
  return chosen;
}
