/*
 * Checks which fields survive when a value is cut down to what its schema declares; a table of
 * named cases supplies the value, the schema and the result, and `free` is the opaque field in
 * them all.
 */
import { expect, test } from "vitest";
import { projectSchemaDeclaredFields } from "./schema-projection";

const point = { type: "object", properties: { x: { type: "number" } } };
/**
 * Leaves out `type`, so that only the constant of `kind` can tell two such alternatives apart.
 */
const tag = (kind: string) => ({ properties: { kind: { const: kind }, value: {} } });

// In the last row `typeof 3` is `number`, which matches neither `integer` nor `null`, so the value
// comes back as it was.
test.each([
  ["an undeclared field", { a: 1, b: 2 }, { properties: { a: {} } }, { a: 1 }],
  ["fields inside a list", [{ x: 1, y: 2 }], { items: point }, [{ x: 1 }]],
  ["a list without a rule", [{ x: 1, y: 2 }], {}, [{ x: 1, y: 2 }]],
  [
    "an opaque field",
    { free: { y: 1 }, at: { free: { y: 1 }, y: 1 } },
    { properties: { free: point, at: { properties: { free: point } } } },
    { free: { y: 1 }, at: { free: { y: 1 } } },
  ],
  ["null or an object: null", null, { anyOf: [{ type: "null" }, point] }, null],
  ["null or an object: the object", { x: 1, y: 2 }, { anyOf: [{ type: ["null"] }, point] }, { x: 1 }],
  ["two alternatives alike", { x: 1, y: 2 }, { oneOf: [point, point] }, { x: 1, y: 2 }],
  ["told apart by a constant", { kind: "b", z: 1 }, { oneOf: [tag("a"), tag("b")] }, { kind: "b" }],
  ["a number that must be whole", 3, { anyOf: [{ type: "integer" }, { type: "null" }] }, 3],
])("%s", (_name, value, schema, projected) => {
  expect(projectSchemaDeclaredFields(value, schema, { opaqueFields: ["free"] })).toEqual(projected);
});
