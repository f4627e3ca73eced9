import { type ZodType, z } from "zod";
import type { JsonRecord } from "../../../common/read-json";

/** A validator's JSON Schema, as a tool declares it. */
export function declaredSchema(validator: ZodType): JsonRecord {
  const { $schema: _dialect, ...schema } = z.toJSONSchema(validator);
  return schema;
}
