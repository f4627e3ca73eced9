import { expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { shownEarly } from "./shown-early";

const schema = (...names: string[]) => ({ properties: Object.fromEntries(names.map((name) => [name, {}])) });

const reply = schema("wish", "about", "words");
const invitation = schema("wish", "about", "invites", "words");

/** All that somebody has read until an answer is whole, letter by letter. */
function readOf(written: string, form?: JsonRecord): string[] {
  const soFar = Array.from(written, (_, end) => shownEarly(written.slice(0, end + 1), form));
  return [...new Set(soFar)].flatMap((text) => text ?? []);
}

const saying = (words: string, more: JsonRecord = {}) => JSON.stringify({ wish: "none", about: "", ...more, words });

test.each<[string, written: string, form: JsonRecord | undefined, last: string | undefined]>([
  ["an ordinary reply", saying("A cat? How nice!"), reply, "A cat? How nice!"],
  ["a quotation, a smile and a new line", saying('Say "\\so" 🙂\nNow.'), reply, 'Say "\\so" 🙂\nNow.'],
  ["a smile in other letters", saying("I see. ☺").replace("☺", "\\ud83d\\ude42"), reply, "I see. 🙂"],
  ["a wish", saying("Here are some.", { wish: "stories" }), reply, undefined],
  ["words that come before the wish", '{"words": "Here are some.", "about": "", "wish": "stories"}', reply, undefined],
  ["words without the form", "How nice!", reply, undefined],
  [
    "a question before an invitation",
    saying("So nice! And why? I see. Where is it?", { invites: true }),
    invitation,
    "So nice! And why? I see.",
  ],
  ["no invitation", saying("Where is it?", { invites: false }), invitation, "Where is it?"],
  ["what a photo shows", '{"seen": "A cat.", "words": "Sweet!"}', schema("seen", "words"), "Sweet!"],
  ["an answer that has no form", "It is a bird.", undefined, "It is a bird."],
  ["a form that nobody asked for", '```json\n{"words": "It is a bird."}', undefined, undefined],
])("%s: only what stays is read early", (_name, written, form, last) => {
  const read = readOf(written, form);
  expect(read.at(-1)).toBe(last);
  for (const text of read) expect(last).toContain(text);
});
