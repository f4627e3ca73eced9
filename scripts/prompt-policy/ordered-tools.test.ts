// A model that does exactly what a silent request tells it must end in a call that the request allows.
import { expect, test } from "vitest";
import { type JsonRecord, record } from "../../src/common/read-json";
import { silentRequests } from "./silent-requests.fixture";

/** The names of the tools and of their fields and values, at any depth. */
function declared(value: unknown): string[] {
  if (Array.isArray(value)) return value.flatMap(declared);
  const { name, properties, enum: values = [], const: only, ...rest } = record(value) ?? {};
  const names = [name, only, ...(values as unknown[]), ...Object.keys(record(properties) ?? {})];
  const nested = [...Object.values(record(properties) ?? {}), ...Object.values(rest)];
  return [...names.filter((word) => typeof word === "string"), ...nested.flatMap(declared)];
}

/** What the tools say about themselves and their fields. */
function descriptions(value: unknown): string[] {
  const object: JsonRecord = (Array.isArray(value) ? { ...value } : record(value)) ?? {};
  const own = typeof object.description === "string" ? [object.description] : [];
  return [...own, ...Object.values(object).flatMap(descriptions)];
}

const CHINESE = /\p{Script=Han}/u;
/** Such a clause orders nothing, or only where the tool or the field is there. */
const UNORDERED = /\b(?:declared?s?|where|never|don't|leave out)\b|声明/i;

/** The words of tools that a text orders without a condition. A list stands under the condition of its heading. */
function ordered(text: string): string[] {
  const conditional = (heading: string) => UNORDERED.test(heading.split(". ").at(-1) ?? "");
  return text
    .replace(/(.*):\n(?:- .*(?:\n|$))+/g, (list, heading: string) => (conditional(heading) ? heading : list))
    .split(/(?<=[.;])\s|\n|[。；"]/)
    .filter((clause) => !UNORDERED.test(clause))
    .flatMap((clause) =>
      CHINESE.test(clause)
        ? (clause.match(/\b(?:recognition|flow|latestLearnerText)\b/g) ?? [])
        : [...clause.matchAll(/`([\w.]+)`/g)].flatMap(([, word = ""]) => word.split(".")),
    );
}

/** The parameters of the intents, which stand in the text where the tool leaves their form open. */
function spelledOut(text: string): string[] {
  return [...text.matchAll(/"(\w+)":|[{,] ?`(\w+)`/g)].map(([, key, listed]) => key ?? listed ?? "");
}

test("a silent request orders only tools and fields that it offers", async () => {
  const requests = await silentRequests();
  const known = new Set(requests.flatMap(({ tools }) => declared(tools)));
  const wrong = requests.map(({ name, instructions, tools, answers }) => {
    const texts = [instructions, ...answers, ...descriptions(tools)];
    const offered = [...declared(tools), ...texts.flatMap(spelledOut)];
    const words = new Set(texts.flatMap(ordered).filter((word) => known.has(word) && !offered.includes(word)));
    return [name, ...words].join(" ");
  });
  expect(wrong).toEqual(requests.map(({ name }) => name));
});
