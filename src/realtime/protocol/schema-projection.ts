import { type JsonRecord, record } from "../../common/read-json";

/** The longest text that a free-chat turn takes from a learner, in UTF-16 units. */
export const LEARNER_TURN_TEXT_MAX_LENGTH = 4000;

type ProjectionOptions = {
  /** Declared fields whose values are kept whole, at any depth. */
  opaqueFields?: readonly string[];
};

/**
 * The value without the object fields that its JSON Schema doesn't declare. Where the schema doesn't say which of its
 * alternatives is meant, the value stays as it is. The order of its keys never changes.
 */
export function projectSchemaDeclaredFields(value: unknown, schema: unknown, options: ProjectionOptions = {}): unknown {
  const declared = record(schema);
  if (!declared) return value;
  const alternatives = [declared.anyOf, declared.oneOf].find(Array.isArray);
  if (alternatives) {
    const [match, ...others] = alternatives.filter((alternative) => accepts(record(alternative), value));
    return match && others.length === 0 ? projectSchemaDeclaredFields(value, match, options) : value;
  }
  const items = record(declared.items);
  if (Array.isArray(value))
    return items ? value.map((item) => projectSchemaDeclaredFields(item, items, options)) : value;
  const fields = record(value);
  const properties = record(declared.properties);
  if (!fields || !properties) return value;
  const kept = Object.entries(fields).filter(([name]) => Object.hasOwn(properties, name));
  return Object.fromEntries(
    kept.map(([name, field]) => [
      name,
      options.opaqueFields?.includes(name) ? field : projectSchemaDeclaredFields(field, properties[name], options),
    ]),
  );
}

function accepts(schema: JsonRecord | undefined, value: unknown): boolean {
  if (!schema) return false;
  const types = [schema.type].flat();
  if (value === null) return types.includes("null");
  if (Array.isArray(value)) return types.includes("array");
  const fields = record(value);
  if (!fields) return types.includes(typeof value);
  const properties = record(schema.properties);
  if (!properties) return types.includes("object");
  return Object.entries(properties).every(([name, property]) => {
    const allowed = record(property);
    if (!allowed || !Object.hasOwn(fields, name)) return true;
    if ("const" in allowed && fields[name] !== allowed.const) return false;
    return !Array.isArray(allowed.enum) || allowed.enum.includes(fields[name]);
  });
}
