/*
 * Checks how codes, device locales and typed names lead to a language, and what the model is told
 * about it.
 */
import { expect, test } from "vitest";
import { learningLanguageInstructions, nativeLanguageCode } from "./backend-rules/learning-language";
import { languageName, nativeLanguageFromLocales } from "./native-languages";

// Only the part before a hyphen counts, and case matters: "ZH" and "zh_CN" miss the table and fall
// back to English.
test.each([
  ["zh-Hans", "Simplified Chinese"],
  ["fr", "French"],
  ["und", "Unknown"],
  ["ZH", "English"],
  ["zh_CN", "English"],
  [undefined, "English"],
])("the name of %j", (code, name) => {
  expect(languageName(code)).toBe(name);
});

test("the first locale of the device that we know", () => {
  // "xx" is passed over, and "pt_BR" is cut at its underscore and wins over the later "zh".
  expect(nativeLanguageFromLocales(["xx-YY", "pt_BR", "zh"])).toBe("pt");
  expect(nativeLanguageFromLocales([" ZH-Hans-CN "])).toBe("zh");
  expect(nativeLanguageFromLocales(["xx"])).toBeUndefined();
});

test.each([
  [" Mandarin ", "zh"],
  ["中文", "zh"],
  ["ITALIAN", "it"],
  ["Bahasa Indonesia", "id"],
  ["tiếng việt", "vi"],
  ["ｆｒ", "fr"],
  ["Klingon", undefined],
])("the typed language %j", (typed, code) => {
  expect(nativeLanguageCode(typed)).toBe(code);
});

test("the model hears which language the learner speaks", () => {
  expect(learningLanguageInstructions(undefined)).toBe("");
  expect(learningLanguageInstructions({ nativeLanguage: "ko" }).match(/Korean/g)).toHaveLength(2);
});
