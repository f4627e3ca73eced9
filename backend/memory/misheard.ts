import { words } from "../../src/learning/text-forms";
import { speakable, talkThread } from "../mouth/flite";
import { soundsAlone } from "../mouth/sounds-alone";
import { soundsLike } from "../mouth/sounds-like";

const asItStands = (text: string) => text;
const isSpeakable = (word: string) => words(speakable(word)).length > 0;
const isNumber = (word: string) => /\d|.teen$|^(?:twen|thir|for|fif|six|seven|eigh|nine)ty$/i.test(word);

/**
 * Tells which words of a text the learner has only mended, since the new ones sound like them: “Leads” to “Leeds”, or “New
 * Castle” to “Newcastle”. Gives a function that mends them in other texts, too. Another number is no mend, however it sounds.
 */
export async function mendsOfHearing(before: string, after: string): Promise<(text: string) => string> {
  const [old, now] = [words(before), words(after)];
  const gone = old.filter((word) => !now.includes(word) && isSpeakable(word));
  const come = now.filter((word) => !old.includes(word) && isSpeakable(word));
  if (gone.length === 0 || come.length === 0) return asItStands;
  const sounds = await soundsAlone(talkThread, [...gone, ...come]).catch(() => undefined);
  if (!sounds) return asItStands;
  const [heard, meant] = [sounds.slice(0, gone.length), sounds.slice(gone.length)];
  const areSame = String(heard.flat()) === String(meant.flat());
  const mends = gone.map((word, place): [string, string] => {
    const mend = come.find((other, its) => {
      const [one = [], another = []] = [heard[place], meant[its]];
      return areSame || ([word, other].some(isNumber) ? String(one) === String(another) : soundsLike(one, another));
    });
    return [word, mend ?? word];
  });
  const mendOf = new Map(mends);
  return (text) => text.replace(/[\p{L}\p{N}]+/gu, (word) => mendOf.get(word) ?? word);
}
