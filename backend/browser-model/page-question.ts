import type { ChatCompletionCreateParamsStreaming } from "openai/resources/chat/completions";
import { type JsonRecord, record } from "../../src/common/read-json";
import type { Form, Question, Said } from "../mind/language-model";
import { NotTaken } from "../mind/model-failure";
import type { PageQuestion } from "./wire";

/** A request as a page gets it. The browser keeps the answer to its form, so that the model reads only what that says in words. */
export function pageQuestion(
  { messages, response_format: format }: ChatCompletionCreateParamsStreaming,
  { talk, search }: Question,
): PageQuestion {
  const form = format?.type === "json_schema" ? (format.json_schema as Form) : undefined;
  const told = messages.map(({ role, content }) => {
    if (typeof content !== "string") throw new NotTaken("It is asked about words alone");
    return { role, content };
  });
  const [first] = told;
  const hasRules = first?.role === "system";
  const fields = explained(form?.schema).join("\n");
  const rules = [hasRules && first.content, fields && `Answer with JSON:\n${fields}`].filter(Boolean).join("\n\n");
  return { rules, said: (hasRules ? told.slice(1) : told) as Said[], talk, form, aside: search !== undefined };
}

/** What a form says of its fields, those within others included. */
function explained(schema: unknown): string[] {
  const fields = Object.entries(record(record(schema)?.properties) ?? {});
  return fields.flatMap(([name, field]) => {
    const { description, items } = record(field) ?? ({} as JsonRecord);
    return [...(description ? [`- \`${name}\`: ${description}`] : []), ...explained(field), ...explained(items)];
  });
}
