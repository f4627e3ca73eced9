/** One placeholder of a template: the span of its text, in UTF-16 units, that a value replaces. */
export interface TemplateSlot {
  start: number;
  end: number;
  expression?: string;
}

export interface PromptUnitRecord {
  text: string;
  sha256: string;
  dependencyHash: string;
  slots?: TemplateSlot[];
  version?: number;
  contentHash?: string;
  sourceRevision?: string;
  sourceSequence?: number;
  valueOrder?: number[];
  valueCount?: number;
}

export type PromptUnitRecords = Readonly<Record<string, PromptUnitRecord>>;

/** Inherited entries don't count: an id may be the name of anything. */
export function ownRecord(records: PromptUnitRecords, unitId: string): PromptUnitRecord | undefined {
  return Object.hasOwn(records, unitId) ? records[unitId] : undefined;
}

export function isMap(value: unknown): value is Record<string, unknown> {
  return typeof value === "object" && value !== null && !Array.isArray(value);
}

export function hasOnlyKeys(value: object, keys: readonly string[]): boolean {
  return Object.keys(value).every((key) => keys.includes(key));
}

export function isDigest(value: unknown): value is string {
  return typeof value === "string" && /^[0-9a-f]{64}$/.test(value);
}

export function isWholeNumber(value: unknown, least: number): value is number {
  return Number.isSafeInteger(value) && (value as number) >= least;
}

/** Freezes a value of JSON and everything in it. */
export function freezeDeep(value: unknown): void {
  if (typeof value !== "object" || value === null) return;
  Object.freeze(value);
  for (const member of Object.values(value)) freezeDeep(member);
}
