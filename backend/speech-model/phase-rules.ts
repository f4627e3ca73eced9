/**
 * The app sends the same instructions with the silent and the spoken request of a turn. A paragraph of them that begins with
 * one of these serves only one of the two.
 */
export const WHEN_SPEAKING = "When you speak:";
export const WHEN_REPORTING = "When you report silently:";

/** A model that only reads needs just what serves the request in hand. */
export const whenReporting = (instructions: string) => without(WHEN_SPEAKING, instructions);
export const whenSpeaking = (instructions: string) => without(WHEN_REPORTING, instructions);

const without = (beginning: string, instructions: string) =>
  instructions
    .split("\n\n")
    .filter((paragraph) => !paragraph.startsWith(beginning))
    .join("\n\n");
