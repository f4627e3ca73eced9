import { words } from "../../src/learning/text-forms";
import { speakable, talkThread } from "../mouth/flite";
import { soundsAlone } from "../mouth/sounds-alone";

const asItStands = (text: string) => text;

/**
 * Tells which words of a text the learner has only mended, since the new ones sound the same: “Leads” to “Leeds”, or “New
 * Castle” to “Newcastle”. Gives a function that mends them in other texts, too.
 */
export async function mendsOfHearing(before: string, after: string): Promise<(text: string) => string> {
  const [old, now] = [words(before), words(after)];
  const isSpeakable = (word: string) => words(speakable(word)).length > 0;
  const gone = old.filter((word) => !now.includes(word) && isSpeakable(word));
  const come = now.filter((word) => !old.includes(word) && isSpeakable(word));
  if (gone.length === 0 || come.length === 0) return asItStands;
  const sounds = await soundsAlone(talkThread, [...gone, ...come]).catch(() => undefined);
  if (!sounds) return asItStands;
  const [heard, meant] = [sounds.slice(0, gone.length), sounds.slice(gone.length)];
  const areAlike = (one: unknown[], other: unknown[]) => String(one) === String(other);
  const isAllAlike = areAlike(heard.flat(), meant.flat());
  const mends = new Map(
    gone.map((word, place) => [
      word,
      come.find((_, other) => isAllAlike || areAlike(heard[place] ?? [], meant[other] ?? [])),
    ]),
  );
  return (text) => text.replace(/[\p{L}\p{N}]+/gu, (word) => mends.get(word) ?? word);
}
