import type { JsonRecord } from "../../common/read-json";

const headings = [
  "APPLICATION DELIVERY DATA",
  "APPLICATION CARD DELIVERY DATA",
  "APPLICATION REVIEW TURN DATA",
  "DAILY TURN DATA",
  "STORY TURN DATA",
  "STRUCTURE VALIDATION DATA",
] as const;

/** What a model needs for one turn, as JSON. It stands behind the instructions, which stay the same from turn to turn. */
export function turnData(heading: (typeof headings)[number], data: JsonRecord | string): string {
  return `\n\n${heading}:\n${typeof data === "string" ? data : JSON.stringify(data)}`;
}

/** Whether a line of a request's instructions begins such data. */
export const beginsTurnData = (line: string): boolean => headings.some((heading) => line === `${heading}:`);
