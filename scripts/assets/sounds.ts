import { wavFile } from "../../src/common/wav-file";

const sampleRate = 32_000;

type Note = {
  /** Hertz. */
  pitch: number;
  /** Seconds after the start of the sound. */
  at: number;
  /** Seconds until the note has lost most of its strength. */
  ring: number;
  strength?: number;
};

/** The partials of a struck wooden bar: how high above the note, how strong, how much sooner they fade. */
const partials = [
  { times: 1, strength: 1, fades: 1 },
  { times: 2, strength: 0.12, fades: 1.6 },
  { times: 3.932, strength: 0.16, fades: 5 },
];

const attack = 0.004;
const release = 0.06;

function sound(seconds: number, notes: readonly Note[]): Uint8Array {
  const samples = Float32Array.from({ length: Math.round(seconds * sampleRate) }, (_, index) => {
    const now = index / sampleRate;
    const level = notes.reduce((sum, note) => sum + levelOf(note, now - note.at), 0);
    return level * Math.min(1, (seconds - now) / release);
  });
  const peak = samples.reduce((highest, level) => Math.max(highest, Math.abs(level)), 0);
  const pcm = new DataView(new ArrayBuffer(samples.length * 2));
  for (const [index, level] of samples.entries()) pcm.setInt16(index * 2, (level / peak) * 0.6 * 32_767, true);
  return wavFile(new Uint8Array(pcm.buffer), sampleRate)!;
}

function levelOf({ pitch, ring, strength = 1 }: Note, age: number): number {
  if (age <= 0) return 0;
  const tone = partials.reduce((sum, partial) => {
    const fading = Math.exp((-3 * age * partial.fades) / ring);
    return sum + partial.strength * fading * Math.sin(2 * Math.PI * pitch * partial.times * age);
  }, 0);
  return strength * Math.min(1, age / attack) * tone;
}

export const sounds = {
  /** Two steps up, light and short. */
  "achievement-ding": sound(0.9, [
    { pitch: 880, at: 0, ring: 0.5, strength: 0.7 },
    { pitch: 1318.5, at: 0.09, ring: 0.8 },
  ]),
  /** A chord that opens from below and stays for a moment. */
  "achievement-milestone": sound(1.9, [
    { pitch: 523.3, at: 0, ring: 1, strength: 0.8 },
    { pitch: 659.3, at: 0.11, ring: 1, strength: 0.8 },
    { pitch: 784, at: 0.22, ring: 1.2, strength: 0.9 },
    { pitch: 1046.5, at: 0.36, ring: 1.7 },
    { pitch: 1568, at: 0.36, ring: 1.2, strength: 0.25 },
  ]),
  /** Low and calm, over before the first word of a story. */
  "story-start": sound(0.48, [
    { pitch: 392, at: 0, ring: 0.4, strength: 0.8 },
    { pitch: 587.3, at: 0.1, ring: 0.5 },
  ]),
};
