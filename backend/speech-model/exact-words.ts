import { parseJson, text } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import type { RealtimeResponse } from "../../src/realtime/protocol/realtime-event";

const order = "Say exactly this to the learner now, and nothing else; no other note counts for this reply:";

/** Asks for words as they stand, whatever advice for a talk of its own goes out with them. */
export function sayThis(words: string): string {
  return `${order} ${JSON.stringify(words)}`;
}

/** The words that a request wants to be said as they stand; nothing where the model finds its own. */
export function exactWords({ instructions = "" }: RealtimeResponse): string | undefined {
  for (const asked of [order, promptText("savedGreeting")]) {
    const place = instructions.lastIndexOf(asked);
    const [quoted] = (place >= 0 && /^\s*"(?:[^"\\]|\\.)*"/.exec(instructions.slice(place + asked.length))) || [];
    if (quoted) return text()(parseJson(quoted));
  }
  return undefined;
}
