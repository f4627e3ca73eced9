import { expressionHelpText } from "../../src/learning/backend-rules/expression-speech";
import { normalizeExpression } from "../../src/learning/expression-form";
import { expressionDemonstration } from "../../src/learning/expression-help";

/** A reply that “corrects” the learner to just what they have said says yes instead, and keeps its question. */
export function withoutEmptyCorrection(said: string, reply: string): string {
  const settled = settledPart(said, reply);
  const rest = reply.slice(settled.length);
  return rest ? settled + agreed(said, rest) : settled;
}

const agreed = (said: string, words: string) => expressionHelpText(undefined, undefined, said, words).say;

const lead = /\b(?:you (?:could|can|should) say|try saying)\b/i;
const beginningOfLead = /\b(?:you(?: (?:could|can|should)(?: sa?)?)?|try(?: s\w*)?)\s*$/i;

/** The beginning of a reply that is still coming, as far as it can't become such a correction any more. */
export function settledPart(said: string, reply: string): string {
  const place = lead.exec(reply)?.index;
  if (place === undefined) return reply.replace(beginningOfLead, "");
  const shown = normalizeExpression(expressionDemonstration(reply.slice(place)) ?? "");
  return normalizeExpression(said).startsWith(shown) ? reply.slice(0, place) : reply;
}

/** The same for words that can't be taken back once they are spoken. */
export async function* withoutEmptyCorrections(
  said: string,
  words: AsyncIterable<string>,
): AsyncGenerator<string, void> {
  let reply = "";
  let given = "";
  for await (const part of words) {
    reply += part;
    const settled = settledPart(said, reply);
    if (settled.length > given.length) {
      yield settled.slice(given.length);
      given = settled;
    }
  }
  const rest = reply.slice(given.length);
  if (rest) yield agreed(said, rest);
}
