import { expect, test } from "vitest";
import { mendsOfHearing } from "./misheard";

test.each([
  ["lives in Leads", "lives in Leeds"],
  ["interview at Tisco", "interview at Tesco"],
  ["a sister called Selma", "a sister called Salma"],
  ["moves to New Castle", "moves to Newcastle"],
  ["has 2 cats", "has two cats"],
])("“%s” was misheard for “%s”", async (heard, meant) => {
  const mended = await mendsOfHearing(heard, meant);
  expect(meant.split(" ")).toEqual(expect.arrayContaining(mended(heard).split(" ")));
});

test.each([
  ["lives in Leeds", "lives in York"],
  ["a brother called Tom", "a brother called Tim"],
  ["a brother, 15", "a brother, 50"],
  ["fifteen cats", "fifty cats"],
  ["four cats for company", "cats for company"],
  ["李", "黎"],
])("“%s” is something else than “%s”", async (heard, meant) => {
  const mended = await mendsOfHearing(heard, meant);
  expect(mended(heard)).toBe(heard);
});
