/*
 * Checks the letters and tile colours for names, emails and empty text.
 */
import { expect, test } from "vitest";
import { avatarColor, initials } from "./initials";

test.for<[name: string, email: string, letters: string]>([
  ["  mary ann lee ", "", "ML"],
  ["王小明", "", "王小"],
  ["", "li@example.com", "LI"],
  ["", "", "?"],
])("%j with %j shows as %s", ([name, email, letters]) => {
  expect(initials(name, email)).toBe(letters);
});

// "a" is 97, and 97 % 5 picks tile 2; "abcdefg" overflows to a negative hash.
test.for([
  ["", "#DCEBE3"],
  ["a", "#F2E2D2"],
  ["abc", "#EAEBCF"],
  ["abcdefg", "#E8E0F0"],
])("%j has the colour %s", ([text, color]) => {
  expect(avatarColor(text ?? "")).toBe(color);
});
