import { expect, test, vi } from "vitest";
import { createBackend } from "../backend";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { canReadTranslations } from "../learner/own-language";
import { articleById } from "../library/library";
import { Browsers } from "./browsers";
import { lentMind } from "./lent-mind";

const browsers = new Browsers(() => {});

/** A page whose browser translates into some languages; one that knows all but is silent sleeps. */
function opens(name: string, languages: readonly string[], isSilent = false, browser = "at home") {
  const asked: string[] = [];
  const page = browsers.open(browser, (message) => {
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

test("what everybody reads is translated for each learner by their own browser, and nobody waits for another's", async () => {
  const backend = createBackend({ mind: lentMind(browsers) });
  const [silent, quick, none] = [
    await chattingLearner(backend),
    await chattingLearner(backend),
    await chattingLearner(backend),
  ];
  for (const [place, { ask, email }] of [silent, quick, none].entries()) {
    await ask("languages", { nativeLanguage: "es", targetLanguage: "en" });
    browsers.signedIn(`browser ${place}`, { owner: email, signIn: "" });
  }
  const pages = [opens("Silent", ["es"], true, "browser 0"), opens("Quick", ["es"], false, "browser 1")];
  const nothing = opens("None", [], false, "browser 2");
  for (const page of [...pages, nothing]) page.lends();

  // The list has today's articles translated ahead.
  await silent.ask("daily/articles?level=A1");
  const { articles } = await quick.ask("daily/articles?level=A1");
  const [{ english: text } = { english: "" }] = articleById(articles[0].id).sentences;
  await vi.waitFor(() => expect(pages[1]?.asked).toContain(text));
  const waiting = silent.request("translate", { text });
  expect((await quick.ask("translate", { text })).translation).toBe(`Quick: ${text}`);
  expect((await none.request("translate", { text })).status).toBe(429);
  for (const page of pages) page.close();
  await waiting;
  await backend.close();
});

test("translations are recommended where there are some: a browser translates, or the learner reads Chinese", async () => {
  const backend = createBackend({ mind: lentMind(browsers) });
  const learner = await chattingLearner(backend);
  const speaks = async (language: string) => {
    await learner.ask("languages", { nativeLanguage: language, targetLanguage: "en" });
    return learner.say("Can you speak my language, please? I need a translation.");
  };
  expect(await speaks("zh")).toMatch(/Native captions/);
  expect(await speaks("pt")).toMatch(/^I speak only English, .* but this browser can't translate them\./);
  browsers.signedIn("in Brazil", { owner: learner.email, signIn: "" });
  const [page, other] = [opens("Portuguese", ["pt"], false, "in Brazil"), opens("None", [], false, "in Brazil")];
  for (const { lends } of [page, other]) lends();
  expect(await speaks("pt")).toMatch(/Native captions/);
  expect(canReadTranslations(backend, learner.email)).toBe(true);
  page.close();
  expect(await speaks("pt")).toMatch(/can't translate/);
  other.close();
  await backend.close();
});
