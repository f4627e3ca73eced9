import { type JsonRecord, parseJson, record } from "../../src/common/read-json";

/** The app's data stand in a line of their own, below what they are. */
const data = /^([A-Z ]+:)\n(\{.*\})$/gm;

/** They say only which of a turn's two requests this is, or that there is nothing to do. */
const idle: Readonly<Record<string, readonly unknown[]>> = {
  phase: ["metadata", "spoken_reply", "none"],
  status: ["no_intent"],
  outcome: ["no_business_intent"],
};

/** What stands there in the words of the two as well, or is for the app's own counting. */
const forTheApp = ["practiceTeaching", "practice", "progress", "learning", "learningArchive", "programCapabilities"];

/** The instructions with the app's data cut down to what there is to tell: a model at home reads them anew each time. */
export function withBriefData(instructions: string): string {
  const told = instructions.replace(data, (_all, heading: string, json: string) => {
    const { event, exercise, spoken, ...rest } = record(parseJson(json)) ?? {};
    const left = brief({ exercise: inHand(record(exercise)), spoken: eachOnce(record(spoken)), ...rest });
    return left ? `${heading}\n${JSON.stringify(left)}` : "";
  });
  return told.trim();
}

/** Of a practice, the sentence that the learner tries now. */
function inHand(exercise: JsonRecord | undefined): JsonRecord | undefined {
  const { points, index, promptMode, modelProvided, practice } = exercise ?? {};
  if (!Array.isArray(points)) return exercise;
  const { choiceRequired } = record(practice) ?? {};
  return { points: [points[Number(index)]], index: 0, promptMode, modelProvided, choiceRequired };
}

/** Of a reply in a practice, the sentence that was tried only if another one comes now, and the outcome only at the end. */
function eachOnce(spoken: JsonRecord | undefined): JsonRecord | undefined {
  const { point, feedback, outcome, ...rest } = spoken ?? {};
  if (!point) return spoken;
  const { point: tried, ...assessed } = record(feedback) ?? {};
  const isSame = JSON.stringify(tried) === JSON.stringify(point);
  return { ...rest, point, feedback: isSame ? assessed : feedback };
}

/** Without what is empty or untrue; nothing if that is all. */
function brief(value: unknown): unknown {
  if (Array.isArray(value)) return value.length > 0 ? value.map(brief) : undefined;
  const fields = record(value);
  if (!fields) return value || value === 0 ? value : undefined;
  const left = Object.entries(fields).flatMap(([name, inner]) => {
    const isTold = !forTheApp.includes(name) && !idle[name]?.includes(inner);
    const rest = isTold ? brief(inner) : undefined;
    return rest === undefined ? [] : [[name, rest] as const];
  });
  return left.length > 0 ? Object.fromEntries(left) : undefined;
}
