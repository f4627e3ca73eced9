/** Sounds that people and recognisers take for one another; so are any two vowels. */
const similar = ["p b", "t d", "k g", "f v th dh", "s z sh zh ch jh", "m n ng", "l r w y"].map((one) => one.split(" "));
const vowel = /^[aeiou]/;

/**
 * Whether a word is easily heard as another one, by their sounds: “Tisco” as “Tesco”. Short ones have to sound the same, since
 * Tom isn't Tim.
 */
export function soundsLike(one: readonly string[], other: readonly string[]): boolean {
  if (String(one) === String(other)) return true;
  const longest = Math.max(one.length, other.length);
  return longest > 3 && difference(one, other) / longest < 0.25;
}

/** How many sounds have to be changed, left out or put in; a change into a similar one counts half. */
function difference(one: readonly string[], other: readonly string[]): number {
  let before = Array.from({ length: other.length + 1 }, (_, place) => place);
  for (const [row, sound] of one.entries()) {
    const now = [row + 1];
    for (const [place, heard] of other.entries()) {
      const [skipped = 0, above = 0, left = 0] = [before[place], before[place + 1], now[place]];
      now.push(Math.min(above + 1, left + 1, skipped + change(sound, heard)));
    }
    before = now;
  }
  return before[other.length] ?? 0;
}

function change(sound: string, heard: string): number {
  if (sound === heard) return 0;
  const areVowels = vowel.test(sound) && vowel.test(heard);
  return areVowels || similar.some((group) => group.includes(sound) && group.includes(heard)) ? 0.5 : 1;
}
