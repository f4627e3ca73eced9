import { type JsonRecord, record } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { declaredFields, requiredFields } from "../../src/realtime/protocol/offered-tools";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import type { Form, Question } from "../mind/language-model";
import { ifJustChatting } from "../mind/written-answer";

/** The model needn't copy the learner's words: what was heard counts, and in a copy, mistakes may be gone. */
export const ownWords = "latestLearnerText";

/** The questions that a script has for the learner to tap. */
export const toTap = "extensions";

/** What a model may offer in its reply. In a quiet moment it is asked whether that fits, so it needn't think of it each time. */
export const ownInvitation = "onboarding";

/** A question about the learner, which the app approves before it is asked. */
export const aboutLearner = "profile";

/** Lets the model think of that question. */
export const wouldLikeToKnow = (what: string) =>
  `You would like to know ${what}. ${ifJustChatting}, write your \`question\` into \`${aboutLearner}\`, else null.`;

/** What the coach teaches is found in the talk later: nobody waits for that. The app misses the field, though. */
export const taught = "expressionHelp";

/** The app describes this field in Chinese, and a model may then go on in that. */
const flow = "`needs_topic` if they don't know what to talk about, else `continuing`.";

type Report = { question: Question; form: Form };

/**
 * How a model is asked for the arguments of a silent call: only for those that it has to find. Many servers see to it that an
 * answer has the right form, and never show that to the model: what its fields mean must stand in the instructions.
 */
export function askedReport(
  { name = "", parameters = {} }: RealtimeTool,
  question: Question,
  leftOut: readonly string[],
): Report {
  const known = [ownWords, taught, ...leftOut];
  const rules = ofForms(without(leftOut, withoutOwnWords(question.instructions)));
  const told = rules + question.said?.at(-1)?.content;
  const meanings: string[] = [];
  const schema = toFind(parameters, (field, value) => {
    if (known.includes(field) || hasOneValue(value)) return undefined;
    const { description, ...plain } = field === "flow" ? { ...value, description: flow } : value;
    if (description) meanings.push(`\`${field}\`: ${description}`);
    return field === "id" ? explained(plain, told) : plain;
  });
  const instructions = [rules, ...meanings].join("\n");
  return { question: { ...question, instructions }, form: { name, schema } };
}

type Choice = (name: string, schema: JsonRecord) => JsonRecord | undefined;

/** The schema of an object with those fields, at any depth, that are chosen. */
function toFind(schema: JsonRecord, choice: Choice): JsonRecord {
  if (!record(schema.properties)) return schema;
  const fields = Object.entries(declaredFields(schema)).flatMap(([name, value]) => {
    const chosen = choice(name, record(value) ?? {});
    return chosen ? [[name, toFind(chosen, choice)] as const] : [];
  });
  const properties = Object.fromEntries(fields);
  return { ...schema, properties, required: requiredFields(schema).filter((name) => name in properties) };
}

const hasOneValue = ({ type, maxItems }: JsonRecord) => type === "null" || maxItems === 0;

/** Without the wishes that this very request doesn't explain. */
function explained(schema: JsonRecord, told: string): JsonRecord {
  const names = Array.isArray(schema.enum) ? schema.enum.filter((name) => told.includes(`\`${name}\``)) : [];
  return names.length > 0 ? { ...schema, enum: names } : schema;
}

/** A field that isn't asked for needs no explanation: each has a line of its own. */
const without = (fields: readonly string[], instructions: string) =>
  instructions
    .split("\n")
    .filter((line) => !fields.some((name) => line.startsWith(`\`${name}\``)))
    .join("\n");

/** What the app says of its tools, for a model that has none. */
const ofForms = (instructions: string) =>
  instructions
    .replace("in the tool's fields", "in this form")
    .replace(/\bCall `\w+` once\b/, "Fill in this form")
    .replace(/\bwith one silent `\w+` call\b/, "in this form");

/** Nobody has to write down again what was heard. */
function withoutOwnWords(instructions: string): string {
  const wanted = [promptText("writeDownWords"), promptText("nextTurnWords")];
  const rest = wanted.reduce((text, words) => text.replace(words.trim(), ""), instructions).trim();
  return rest.includes(ownWords) ? `${rest}\n\n\`${ownWords}\` is known already: leave it out.` : rest;
}
