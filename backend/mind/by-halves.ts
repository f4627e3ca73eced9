import type { Heard } from "./heard";
import { ModelFailure } from "./model-failure";

/**
 * Asks the same about several texts at once. Where that leads to nothing, each half is asked about by itself; a single text
 * that gets no answer either has nothing to tell. Fails only where nothing can be asked now.
 */
export async function byHalves<Words extends Heard, Found>(
  heard: readonly Words[],
  ask: (some: readonly Words[]) => Promise<Found[]>,
): Promise<(Found | undefined)[]> {
  try {
    return await ask(heard);
  } catch (error) {
    if (!(error instanceof ModelFailure) || !error.words) throw error;
    if (heard.length === 1) {
      // The server may refuse everything.
      if (error.words === "refused")
        await ask(heard.map((words) => ({ ...words, ...harmless }))).catch(unlessUnanswered);
      return [undefined];
    }
    const middle = Math.ceil(heard.length / 2);
    const first = await byHalves(heard.slice(0, middle), ask);
    return [...first, ...(await byHalves(heard.slice(middle), ask))];
  }
}

/** Even nonsense shows that the server takes questions. */
function unlessUnanswered(error: unknown): void {
  if (!(error instanceof ModelFailure) || error.words !== "unanswered") throw error;
}

const harmless: Heard = { said: "Hello.", answers: undefined, reply: undefined };
