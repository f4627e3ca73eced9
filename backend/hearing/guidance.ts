import { languageName } from "../../src/learning/native-languages";
import { containsPhrase, wordForm } from "../../src/learning/text-forms";
import { transcriptionHint } from "../../src/prompt-policy/transcription-hint";
import { isRefused } from "../mind/model-failure";

/** The fields that tell a transcriber whom it hears. No model takes all of them. */
export type Guidance = { prompt?: string; languages?: string[]; language?: string };

/** Left to choose, transcribers often take an accent, or a short word, for another language. */
export function guidanceFor(model: string, accent: string | undefined): Guidance {
  // Others take a hint for words that were said before, or none at all.
  if (!/^gpt-(?!realtime)/.test(model)) return forEnglish(model);
  const prompt = transcriptionHint(accent ? { learning: "English", native: languageName(accent) } : undefined);
  return accent && takesList(model) ? { prompt, languages: ["en", accent] } : { prompt };
}

export const forEnglish = (model: string): Guidance => (takesList(model) ? { languages: ["en"] } : { language: "en" });

const takesList = (model: string) => model.startsWith("gpt-transcribe");

/** Nobody says so many words of a hint in a row by chance. */
const mostByChance = 5;

/** Whether a transcriber has written down its hint, or a part of it. A learner may say a short one themselves. */
export function repeatsHint(transcript: string, { prompt = "" }: Guidance): boolean {
  const hint = wordForm(prompt);
  const words = wordForm(transcript).split(" ");
  const length = Math.min(words.length, mostByChance + 1);
  const parts = words.slice(length - 1).map((_, place) => words.slice(place, place + length).join(" "));
  return length > 2 && parts.some((part) => containsPhrase(hint, part));
}

/** Guides a server as far as it takes that. Once it has answered without what it refuses, it is always asked so. */
export class TakenGuidance {
  readonly #refused = new Set<string>();

  async ask<Answer>(guidance: Guidance, ask: (guidance: Guidance) => Promise<Answer>): Promise<Answer> {
    const fields = Object.keys(guidance).join();
    if (!this.#refused.has(fields)) {
      try {
        return await ask(guidance);
      } catch (error) {
        if (!isRefused(error)) throw error;
      }
    }
    const answer = await ask({});
    this.#refused.add(fields);
    return answer;
  }
}
