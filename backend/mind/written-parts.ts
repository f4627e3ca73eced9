import type { ChatCompletionChunk } from "openai/resources/chat/completions";
import { parseJson, record, text } from "../../src/common/read-json";

const words = text();

/** Nothing more comes: some servers write blanks without an end before, within or after a form. */
export const neverEnds = (written: string) => /\s{100}$/.test(written);

/** What a model writes, part by part. Some servers take a form for its thoughts: then those are the answer. */
export async function* writtenParts(
  answer: AsyncIterable<ChatCompletionChunk>,
  inForm: boolean,
): AsyncGenerator<string> {
  let [written, thought] = ["", ""];
  for await (const { choices } of answer) {
    const delta = record(choices[0]?.delta);
    const part = words(delta?.content) ?? "";
    if (part) yield part;
    if (!inForm) continue;
    written += part;
    thought += words(delta?.reasoning_content) ?? words(delta?.reasoning) ?? "";
    if (neverEnds(written.trim() ? written : thought + written)) break;
  }
  if (!written.trim() && record(parseJson(thought))) yield thought;
}
