/**
 * Readers for JSON of unknown origin. Each gives the value, or undefined for anything else, and never throws.
 * Lengths are UTF-16 units.
 */
export type Reader<T> = (value: unknown) => T | undefined;
export type JsonRecord = Record<string, unknown>;

export function record(value: unknown): JsonRecord | undefined {
  return typeof value === "object" && value !== null && !Array.isArray(value) ? (value as JsonRecord) : undefined;
}

type Optional<T> = Reader<T> & { readonly optional: true };
type Shape = Record<string, Reader<unknown>>;
type Value<Read> = Read extends Reader<infer T> ? T : never;
type OptionalKeys<S> = { [Key in keyof S]: S[Key] extends Optional<unknown> ? Key : never }[keyof S];
type Fields<S> = { [Key in Exclude<keyof S, OptionalKeys<S>>]: Value<S[Key]> } & {
  [Key in OptionalKeys<S>]?: Value<S[Key]>;
};

/**
 * A new record whose every listed key reads. Its keys stand in the listed order; with other keys "kept" it is a copy
 * of the record as it came.
 */
export function recordOf<S extends Shape>(otherKeys: "dropped" | "kept" | "refused", shape: S): Reader<Fields<S>> {
  return (value) => {
    const source = record(value);
    if (!source || (otherKeys === "refused" && !hasOnlyKeys(source, Object.keys(shape)))) return undefined;
    const fields: JsonRecord = {};
    for (const [key, read] of Object.entries(shape)) {
      if (source[key] === undefined && "optional" in read) continue;
      const field = read(source[key]);
      if (field === undefined) return undefined;
      fields[key] = field;
    }
    return (otherKeys === "kept" ? { ...source } : fields) as Fields<S>;
  };
}

/** Marks a key of `recordOf` that may be absent, and then stays so. */
export function optional<T>(read: Reader<T>): Optional<T> {
  return Object.assign((value: unknown) => read(value), { optional: true } as const);
}

/** Null stays null. */
export function orNull<T>(read: Reader<T>): Reader<T | null> {
  return (value) => (value === null ? null : read(value));
}

/** What reads and also passes a test. */
export function where<T>(read: Reader<T>, test: (value: T) => boolean): Reader<T> {
  return (value) => {
    const found = read(value);
    return found !== undefined && test(found) ? found : undefined;
  };
}

export function hasOnlyKeys(value: JsonRecord, keys: readonly string[]): boolean {
  return Object.keys(value).every((key) => keys.includes(key));
}

export function boolean(value: unknown): boolean | undefined {
  return typeof value === "boolean" ? value : undefined;
}

export type TextRules = {
  /** Shortest length, counted after trimming. */
  min?: number;
  /** Longest length, counted as the text came. */
  max?: number;
  /** Gives the text trimmed instead of as it came. */
  trim?: boolean;
};

export function text({ min = 0, max = Number.POSITIVE_INFINITY, trim = false }: TextRules = {}): Reader<string> {
  return (value) => {
    if (typeof value !== "string" || value.length > max) return undefined;
    const trimmed = value.trim();
    if (trimmed.length < min) return undefined;
    return trim ? trimmed : value;
  };
}

/** Any text that isn't blank. */
export const filled = text({ min: 1 });

export function matching(pattern: RegExp): Reader<string> {
  return (value) => (typeof value === "string" && pattern.test(value) ? value : undefined);
}

export const uuid = matching(/^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i);

export function oneOf<const T>(values: readonly T[]): Reader<T> {
  return (value) => (values.includes(value as T) ? (value as T) : undefined);
}

type Range = { min?: number; max?: number };

export function integer({ min = Number.MIN_SAFE_INTEGER, max = Number.MAX_SAFE_INTEGER }: Range = {}): Reader<number> {
  return (value) => (Number.isSafeInteger(value) && between(value as number, min, max) ? (value as number) : undefined);
}

export function finite({ min = -Number.MAX_VALUE, max = Number.MAX_VALUE }: Range = {}): Reader<number> {
  return (value) => (Number.isFinite(value) && between(value as number, min, max) ? (value as number) : undefined);
}

/** A list whose every item reads; one bad item refuses the whole list. */
export function listOf<T>(read: Reader<T>, { min = 0, max = Number.POSITIVE_INFINITY }: Range = {}): Reader<T[]> {
  return (value) => {
    if (!Array.isArray(value) || !between(value.length, min, max)) return undefined;
    const items: T[] = [];
    for (const entry of value) {
      const item = read(entry);
      if (item === undefined) return undefined;
      items.push(item);
    }
    return items;
  };
}

/** A text that parses as a date. */
export function date(value: unknown): string | undefined {
  return typeof value === "string" && !Number.isNaN(Date.parse(value)) ? value : undefined;
}

/** A time in the one form that `Date.toISOString` writes. */
export function canonicalTime(value: unknown): string | undefined {
  const read = date(value);
  return read !== undefined && new Date(read).toISOString() === read ? read : undefined;
}

/** The value of a JSON text, or undefined when it is none. */
export function parseJson(value: unknown): unknown {
  if (typeof value !== "string") return undefined;
  try {
    return JSON.parse(value);
  } catch {
    return undefined;
  }
}

function between(value: number, min: number, max: number): boolean {
  return value >= min && value <= max;
}
