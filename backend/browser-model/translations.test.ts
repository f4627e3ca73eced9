import { expect, test } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { Browsers } from "./browsers";
import { lentMind } from "./lent-mind";

const browsers = new Browsers(() => {});

/** A page whose browser translates into some languages; one that knows all but is silent sleeps. */
function opens(name: string, languages: readonly string[], isSilent = false) {
  const asked: string[] = [];
  const page = browsers.open("at home", (message) => {
    if (message.type !== "translate" || isSilent) return;
    const { id, texts, language } = message;
    asked.push(...texts);
    const answer = languages.includes(language)
      ? ({ type: "done", id, translations: texts.map((text) => `${name}: ${text}`) } as const)
      : ({ type: "failed", id, reason: "NotAllowedError", refused: false } as const);
    queueMicrotask(() => browsers.hear(page, answer));
  });
  const lends = () => browsers.hear(page, { type: "lends", writes: [], translator: languages.length > 0 });
  return { asked, lends, close: () => browsers.close(page) };
}

test("a page translates that can, and what it has translated stays when it is closed", async () => {
  const backend = createBackend({ mind: lentMind(browsers) });
  const learner = await chattingLearner(backend);
  await learner.ask("languages", { nativeLanguage: "es", targetLanguage: "en" });
  const translation = async (text: string) => {
    const answer = await learner.request("translate", { text });
    return answer.ok ? (await answer.json()).translation : answer.status;
  };
  expect(await translation("I like soup.")).toBe(429);

  // Its page is being loaded.
  browsers.signedIn("at home", { owner: learner.email, signIn: "" });
  const early = translation("I like soup.");
  const spanish = opens("Spanish", ["es"]);
  const others = [opens("French", ["fr"]), opens("None", []), opens("Asleep", ["es"], true)];
  for (const page of [spanish, ...others]) page.lends();
  expect(await early).toBe("Spanish: I like soup.");
  expect(others.map(({ asked }) => asked.length)).toEqual([1, 0, 0]);

  for (const page of [spanish, ...others]) page.close();
  expect([await translation("I like soup."), await translation("I like tea.")]).toEqual(["Spanish: I like soup.", 429]);
  opens("Next", ["es"]).lends();
  expect(await translation("I like tea.")).toBe("Next: I like tea.");
  await backend.close();
});
