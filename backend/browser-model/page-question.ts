import { type JsonRecord, record } from "../../src/common/read-json";
import type { Asked } from "../mind/language-model";
import { NotTaken } from "../mind/model-failure";
import type { PageQuestion } from "./wire";

/** A question as a page gets it. The browser keeps the answer to its form, so that the model reads only what that says in words. */
export function pageQuestion({ picture, ...asked }: Asked): PageQuestion {
  if (picture) throw new NotTaken("It is asked about words alone");
  const fields = explained(asked.form?.schema).join("\n");
  return { ...asked, rules: [asked.rules, fields && `Answer with JSON:\n${fields}`].filter(Boolean).join("\n\n") };
}

/** What a form says of its fields, those within others included. */
function explained(schema: unknown): string[] {
  const fields = Object.entries(record(record(schema)?.properties) ?? {});
  return fields.flatMap(([name, field]) => {
    const { description, items } = record(field) ?? ({} as JsonRecord);
    return [...(description ? [`- \`${name}\`: ${description}`] : []), ...explained(field), ...explained(items)];
  });
}
