import { joined } from "../mouth/whole-sound";

/** For so many samples each, it's known how surely somebody speaks in them. */
const moment = 512;
/** A voice is as sure as this, for so many moments. Music sounds like one for a few. */
const [surely, lasting] = [0.4, 5];
/** What leads to it, or from it, may be less sure: words begin and end softly. */
const perhaps = 0.1;
/**
 * A quarter of a second stays on each side of a voice: recognisers miss what stands between long silences, or at the very
 * beginning, and write a short answer several times where nothing follows it.
 */
const margin = 8;
/** So many moments are heard at once, 28 seconds. What is longer is cut in their second half. */
const most = 875;

/** The sound of a take without its long silences, and the samples at which it's cut to be heard; empty where nobody speaks. */
export type SpokenSound = { sound: Int16Array; cuts: number[] };

export function spokenSound(take: Int16Array, voiceInTake: readonly number[]): SpokenSound {
  // The take may begin and end with a word.
  const silence = Array<number>(margin).fill(0);
  const voice = [...silence, ...voiceInTake, ...silence];
  const whole = joined([new Int16Array(margin * moment), take]);
  const isVoice = voicedMoments(voice);
  const isSpoken = (place: number) => isVoice.slice(Math.max(0, place - margin), place + margin + 1).includes(true);
  const spoken = voice.flatMap((_, place) => (isSpoken(place) ? [place] : []));
  const sound = new Int16Array(spoken.length * moment);
  for (const [place, from] of spoken.entries())
    sound.set(whole.subarray(from * moment, (from + 1) * moment), place * moment);
  return { sound, cuts: cutsIn(spoken.map((place) => voice[place] ?? 0)).map((place) => place * moment) };
}

/** Whether each moment belongs to a voice. */
function voicedMoments(voice: readonly number[]): boolean[] {
  const isVoice = voice.map((_, place) => voice.slice(place, place + lasting).every((sure) => sure > surely));
  const follow = (place: number, neighbour: number) => {
    isVoice[place] ||= isVoice[neighbour] === true && (voice[place] ?? 0) > perhaps;
  };
  for (let place = 1; place < voice.length; place++) follow(place, place - 1);
  for (let place = voice.length - 2; place >= 0; place--) follow(place, place + 1);
  return isVoice;
}

function cutsIn(voice: readonly number[]): number[] {
  const cuts: number[] = [];
  for (let start = 0; voice.length - start > most; start = cuts.at(-1) ?? 0)
    cuts.push(leastVoice(voice, start + Math.ceil(most / 2), start + most));
  return cuts;
}

/** The middle of the longest pause, or of the softest words. */
function leastVoice(voice: readonly number[], from: number, to: number): number {
  const around = (place: number) => voice.slice(place - margin, place + margin).reduce((sum, sure) => sum + sure, 0);
  let place = from;
  for (let other = from; other <= to; other++) if (around(other) <= around(place)) place = other;
  return place;
}
