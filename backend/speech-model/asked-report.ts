import { record } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { withoutFields } from "../../src/realtime/protocol/offered-tools";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import type { Form, Question } from "../mind/language-model";

/** The model needn't copy the learner's words: what was heard counts, and in a copy, mistakes may be gone. */
export const ownWords = "latestLearnerText";

/** The questions that a script has for the learner to tap. */
export const toTap = "extensions";

/** What a small model needn't decide in each turn: the app does without it. */
const forLargeModels = "expressionHelp";

/** The app describes this field in Chinese, and a small model may then go on in that. */
const flow = { description: "`needs_topic` if they don't know what to talk about, else `continuing`." };

type Report = {
  question: Question;
  form: Form;
  /** The fields that aren't asked for, though the tool has them: they stay null. */
  leftOut: readonly string[];
};

/** How a model is asked for the arguments of a silent call: only for those that it has to find. */
export function askedReport(
  tool: RealtimeTool,
  question: Question,
  { isSmall, known = [] }: { isSmall: boolean; known?: readonly string[] },
): Report {
  const leftOut = isSmall && forLargeModels in (record(tool.parameters?.properties) ?? {}) ? [forLargeModels] : [];
  const { name = "", parameters = {} } = withoutFields(tool, [ownWords, ...known, ...leftOut]);
  const properties = record(parameters.properties);
  const schema =
    isSmall && properties?.flow
      ? { ...parameters, properties: { ...properties, flow: { ...record(properties.flow), ...flow } } }
      : parameters;
  const instructions = withoutOwnWords(question.instructions);
  return { question: { ...question, instructions }, form: { name, schema }, leftOut };
}

/** Nobody has to write down again what was heard. */
function withoutOwnWords(instructions: string): string {
  const wanted = [promptText("writeDownWords"), promptText("nextTurnWords")];
  const rest = wanted.reduce((text, words) => text.replace(words.trim(), ""), instructions).trim();
  return rest.includes(ownWords) ? `${rest}\n\n\`${ownWords}\` is known already: leave it out.` : rest;
}
