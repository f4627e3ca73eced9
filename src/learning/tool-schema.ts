/** The JSON schema of an object without further members. The order of its keys is part of the contract with the model. */
export function closedObject<const Properties extends object, const Required extends readonly (keyof Properties)[]>(
  properties: Properties,
  required: Required,
) {
  return { type: "object", properties, required, additionalProperties: false } as const;
}

/** The same, where null may stand in place of the object. */
export function closedObjectOrNull<
  const Properties extends object,
  const Required extends readonly (keyof Properties)[],
>(properties: Properties, required: Required) {
  return { type: ["object", "null"], properties, required, additionalProperties: false } as const;
}
