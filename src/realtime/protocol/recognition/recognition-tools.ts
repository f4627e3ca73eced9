import { type JsonRecord, record } from "../../../common/read-json";
import { promptText } from "../../../prompt-policy/prompt-text";
import {
  CARD_SEARCH_TOOL,
  declaredFields,
  declaresRecognition,
  namedTool,
  READING_TOOL,
  REVIEW_TOOL,
  requiredFields,
} from "../offered-tools";
import type { RealtimeTool } from "../realtime-event";
import { declaredSchema } from "./declared-schema";
import { nativeConversationFlowSchema, recognitionModelSchema } from "./recognition-contract";

export const RECOGNITION_PREFIX = promptText("plainRecognitionContract");
export const NATIVE_RECOGNITION_PREFIX = promptText("recognitionContract");
/** Names only what a story can do. */
export const STORY_RECOGNITION_PREFIX = promptText("storyRecognitionContract");
/** Names only what can be wanted in free chat. */
export const CHAT_RECOGNITION_PREFIX = promptText("chatRecognitionContract");
/** Names only what can be wanted while an article is talked about. */
export const ARTICLE_RECOGNITION_PREFIX = promptText("articleRecognitionContract");
export const REALTIME_RECOGNITION_RULE = promptText("recognitionRules");
export const NATIVE_EXPRESSION_HELP_CONTRACT = promptText("expressionHelpField");

/** What stands in front of the instructions of a silent request whose tools ask for a recognition. */
export const RECOGNITION_PREAMBLE = NATIVE_RECOGNITION_PREFIX + REALTIME_RECOGNITION_RULE;

const SILENT_TOOLS = [READING_TOOL, CARD_SEARCH_TOOL, REVIEW_TOOL];

const PREFIXES = [
  RECOGNITION_PREAMBLE,
  RECOGNITION_PREFIX,
  STORY_RECOGNITION_PREFIX,
  ARTICLE_RECOGNITION_PREFIX,
  CHAT_RECOGNITION_PREFIX,
];

const prefixOf = (instructions: string) => PREFIXES.find((text) => instructions.startsWith(text));

/** Instructions for the coach's voice: without the recognition contract at their head. One prefix goes at a time. */
export function withoutRecognitionPrefix(instructions: string): string {
  return instructions.slice(prefixOf(instructions)?.length ?? 0);
}

/** Gives the app's own silent tools the recognition that the session's tools declare. */
export function inheritRealtimeRecognitionTools(
  tools: readonly RealtimeTool[],
  sessionTools: readonly RealtimeTool[],
): RealtimeTool[] {
  return tools.map((tool) => {
    const name = record(tool)?.name;
    if (!tool?.parameters || typeof name !== "string" || !SILENT_TOOLS.includes(name)) return tool;
    const source =
      namedTool(sessionTools, name) ?? (name === REVIEW_TOOL ? namedTool(sessionTools, READING_TOOL) : undefined);
    const { recognition } = declaredFields(source?.parameters);
    return recognition ? withRecognition(tool, { recognition }, !isUnified(tool)) : tool;
  });
}

/** The contract stands in front of a request only where one of its tools asks for a recognition. */
export function inheritRealtimeRecognitionInstructions(instructions: string, tools: readonly RealtimeTool[]): string {
  const prefix = prefixOf(instructions);
  // The plain contract is for whoever reads the learner's words: a model that hears them gets its own.
  const prefixed = !tools.some(declaresRecognition) || (prefix !== undefined && prefix !== RECOGNITION_PREFIX);
  return prefixed ? instructions : RECOGNITION_PREAMBLE + instructions;
}

/** For a server that tries the protocol out without sessions that declare a recognition. */
export function recognitionRealtimeInstructions(instructions: string, test = recognitionTestEnabled()): string {
  return test ? RECOGNITION_PREAMBLE + instructions : instructions;
}

export function recognitionRealtimeTools(
  tools: readonly RealtimeTool[],
  instructions: string,
  test = recognitionTestEnabled(),
): RealtimeTool[] {
  if (!test || !instructions.startsWith(RECOGNITION_PREAMBLE)) return [...tools];
  const recognition = declaredSchema(recognitionModelSchema);
  return tools.map((tool) => {
    const name = record(tool)?.name;
    if (!tool?.parameters || typeof name !== "string" || !SILENT_TOOLS.includes(name)) return tool;
    const flow = name === READING_TOOL && { flow: nativeConversationFlowSchema };
    return withRecognition(tool, { recognition, ...flow }, true);
  });
}

/** True only on a developer's own test server with a database of its own; never on a phone. */
export function recognitionTestEnabled(environment: Record<string, string | undefined> = process.env): boolean {
  const { NODE_ENV, QUORVEL_MIN_V1_TEST_SERVER, QUORVEL_MIN_V1_ORIGINAL_FLOW, DATABASE_URL } = environment;
  if (NODE_ENV !== "development" || QUORVEL_MIN_V1_TEST_SERVER !== "1" || QUORVEL_MIN_V1_ORIGINAL_FLOW !== "1") {
    return false;
  }
  const database = URL.parse(DATABASE_URL ?? "");
  return database?.hostname === "127.0.0.1" && /^\/min_v1_[a-z0-9_]+$/.test(database.pathname);
}

/** The unified decision lists its own required fields. */
function isUnified({ parameters }: RealtimeTool): boolean {
  const fields = declaredFields(parameters);
  return "recognition" in fields && "flow" in fields && !("extensions" in fields) && !("requested" in fields);
}

function withRecognition(tool: RealtimeTool, added: JsonRecord, helpRequired: boolean): RealtimeTool {
  const fields = declaredFields(tool.parameters);
  const help = tool.name === READING_TOOL && record(fields.expressionHelp);
  const required = [...requiredFields(tool.parameters), ...Object.keys(added)];
  if (help && helpRequired) required.push("expressionHelp");
  return {
    ...tool,
    parameters: {
      ...tool.parameters,
      properties: {
        ...fields,
        ...(help && { expressionHelp: { ...help, description: NATIVE_EXPRESSION_HELP_CONTRACT } }),
        ...added,
      },
      required: [...new Set(required)],
    },
  };
}
