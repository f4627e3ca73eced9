import { afterAll, expect, test } from "vitest";
import { modelMind } from "../../backend/mind/model-mind";
import { latestWords, modelServer } from "../../backend/mind/model-server.fixture";
import { topicPlay } from "../../backend/topics/topic-play.fixture";
import { button, openStage, signIn } from "../stage";
import { openTopic } from "../topics/open-topic";
import { say } from "../topics/say";

const server = await modelServer();
afterAll(() => server.close());

test("a speech service talks with the learner in the free chat, and through a topic to its end", async () => {
  const thinker = { url: server.url, model: "thinker" };
  const live = { ...thinker, model: "talker", transcriber: "hearer" };
  // Repeats what it gets, and says what it is told to lead over to.
  server.answers = (asked) => {
    const newest = asked.said.at(-1)?.content ?? "";
    if (asked.form) return asked.form === "translations" ? newest : {};
    const [, next = '""'] = /Then lead over to .*?: (".*")$/m.exec(newest) ?? [];
    return `You say: ${latestWords(asked)} ${JSON.parse(next)}`;
  };
  await using stage = await openStage({ mind: modelMind({ thinker, live }, console.log) });
  const page = await stage.open();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  const talk = async (words: string, reply: string) => {
    server.heard = words;
    // Nobody says more than five words in a second.
    await say(page, words.split(" ").length * 200);
    await sees(reply);
  };
  await signIn(page, await stage.register({ nativeLanguage: "es", captions: true }));
  await talk("I have a dog.", "You say: I have a dog.");
  expect(server.calls).toMatchObject([{ goesOn: true }]);

  await openTopic(page);
  await sees(/how can I help you\?/);
  await expect.poll(() => server.calls).toMatchObject([{ goesOn: false }, { goesOn: true }]);
  const lastSentence = (words: string) => words.split(/(?<=[.!?]) /).at(-1) ?? "";
  for (const { learner, coach } of topicPlay("lost-luggage").turns) await talk(learner, lastSentence(coach));
  await button(page, "See review").first().click();
  await page.getByRole("heading", { name: "Quick review" }).waitFor();
  await expect.poll(() => server.calls.filter(({ goesOn }) => goesOn)).toEqual([]);
  expect(stage.complaints).toEqual([]);
});
