import type { JsonRecord } from "../../src/common/read-json";
import type { LanguageModel } from "./language-model";
import type { Search } from "./right-of-way";

type Request = {
  instructions: string;
  items: readonly unknown[];
  /** What is wanted of each item. */
  name: string;
  schema: JsonRecord;
  /** For what makes room for answers in a talk. */
  search?: Search;
};

/**
 * Asks for the same thing for each of some items, in one request. Numbers tie the two together, since a model may merge
 * two or leave one out; in the place of what didn't come is nothing.
 */
export async function eachOf(
  model: LanguageModel,
  { instructions, items, name, schema, search }: Request,
): Promise<unknown[]> {
  const numbered = Object.fromEntries(items.map((item, place) => [place + 1, item]));
  const numbers = Object.keys(numbered);
  const { fields } = await model.filled(
    {
      instructions: `${instructions}\nAnswer with a JSON object that has an entry for each number, and nothing else.`,
      said: [{ role: "user", content: JSON.stringify(numbered, undefined, 1) }],
      unhurried: !search,
      search,
    },
    {
      name,
      schema: {
        type: "object",
        properties: Object.fromEntries(numbers.map((number) => [number, schema])),
        required: numbers,
        additionalProperties: false,
      },
    },
  );
  return numbers.map((number) => fields?.[number]);
}
