import { expect, test, vi } from "vitest";
import { type OwnTranslator, putOwnTranslator } from "../own-translator.fixture";

declare global {
  var ownTranslator: OwnTranslator;
}

test("nobody waits for files that don't come, and once they have come, they serve", async () => {
  vi.useFakeTimers();
  const window = new EventTarget();
  vi.stubGlobal("self", globalThis);
  vi.stubGlobal("addEventListener", window.addEventListener.bind(window));
  putOwnTranslator({ languages: { es: "downloadable", fr: "downloading", ja: "available" } });
  const { translate } = await import("./translator");
  const translation = (text: string, language: string) =>
    translate([text], language, new AbortController().signal).then(
      ([found]) => found,
      ({ message }: Error) => message,
    );

  expect(await translation("Hello!", "es")).toBe("NotAllowedError");
  window.dispatchEvent(new Event("mousedown"));
  window.dispatchEvent(new Event("click"));
  const spanish = translation("Hello!", "es");
  const french = translation("Hello!", "fr");
  await vi.advanceTimersByTimeAsync(5000);
  expect([await spanish, await french]).toEqual(["ES Hello!", "The download doesn't begin"]);
  expect(await translation("Hello!", "fr")).toBe("The download doesn't begin");
  ownTranslator.languages.fr = "available";
  await vi.advanceTimersByTimeAsync(100);
  expect(await translation("Say “went”. Hello!", "fr")).toBe("FR Say “went”. FR Hello!");
  expect(await translation("Hello!\n\nHow are you? Fine?", "ja")).toBe("JA Hello!\n\nJA How are you?JA Fine?");
  vi.useRealTimers();
});
