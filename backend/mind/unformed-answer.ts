import type { JsonRecord } from "../../src/common/read-json";
import { ModelFailure } from "./model-failure";

/** What a model has just written, where it was asked for a form. Half a form isn't for the learner. */
export function unformedAnswer({ fields, text }: { fields?: JsonRecord; text: string }): string {
  if (fields || /^\W*\{/.test(text)) throw new ModelFailure("The coach's AI gave no clear answer. Please try again.");
  return text;
}
