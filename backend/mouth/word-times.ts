export type HeardTime = { start: number; end: number };

const PAUSE = "pau";

/** The sounds of each line that the synthesiser printed, without the pauses: "pau:0.251 ay:0.362" with its times. */
export function printedSounds(printed: string): (HeardTime & { name: string })[][] {
  const lines = printed.split("\n").filter((line) => line.startsWith(PAUSE));
  return lines.map((line) => {
    const sounds = line.trim().split(" ");
    const ends = sounds.map((sound) => Number(sound.split(":")[1]));
    return sounds
      .map((sound, place) => ({ name: sound.replace(/:.*/, ""), start: ends[place - 1] ?? 0, end: ends[place] ?? 0 }))
      .filter(({ name }) => name !== PAUSE);
  });
}

/**
 * When each word of a sentence is heard: it has as many sounds there as when it is said alone. A few have more, such as
 * the "Dr." of a name, and then all words of the sentence share the difference.
 */
export function wordTimes(soundsAlone: readonly number[], heard: readonly HeardTime[]): HeardTime[] {
  const share = heard.length / soundsAlone.reduce((sum, count) => sum + count, 0);
  let passed = 0;
  let end = 0;
  return soundsAlone.map((count) => {
    const first = heard[Math.round(passed * share)];
    passed += count;
    const last = heard[Math.round(passed * share) - 1];
    // What has no sound of its own, such as a dash, takes no time.
    const start = count > 0 ? (first?.start ?? end) : end;
    end = Math.max(start, count > 0 ? (last?.end ?? start) : end);
    return { start, end };
  });
}
