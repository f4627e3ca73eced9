import type { ChatCompletionCreateParamsStreaming } from "openai/resources/chat/completions";
import type { Said } from "../mind/language-model";
import { NotTaken } from "../mind/model-failure";
import type { PageQuestion } from "./wire";

/**
 * A request as a page gets it. The browser keeps the answer to its form, but the model reads what the form says in words
 * only with its rules.
 */
export function pageQuestion(
  { messages, response_format: format }: ChatCompletionCreateParamsStreaming,
  talk: string | undefined,
): PageQuestion {
  const schema = format?.type === "json_schema" ? format.json_schema.schema : undefined;
  const told = messages.map(({ role, content }) => {
    if (typeof content !== "string") throw new NotTaken("It is asked about words alone");
    return { role, content };
  });
  const [first] = told;
  const rules = first?.role === "system" ? first.content : "";
  const said = (rules ? told.slice(1) : told) as Said[];
  const form = schema && JSON.stringify(schema);
  const explained = form?.includes('"description":') ? `\n\nAnswer only with JSON that fits this schema:\n${form}` : "";
  return { rules: rules + explained, said, talk, schema };
}
