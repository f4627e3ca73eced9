/**
 * The place, from 0, that a short handle names: "R2" is the second entry of R. The number has no leading zero.
 * `letters` lists the letters that may stand in front.
 */
export function handlePlace(text: string, letters: string): number | undefined {
  const [, letter, number] = /^([A-Za-z])([1-9]\d*)$/.exec(text) ?? [];
  return letter && letters.includes(letter) ? Number(number) - 1 : undefined;
}
