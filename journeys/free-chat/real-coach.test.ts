/*
 * Runs the coach on a model server that the test controls, for both thinking and hearing.
 * `understands` plays the model: it answers each request by the form asked for, and `server.heard`
 * sets what the next recording is understood as. The learner talks, types, opens a topic, meets a
 * refused key and goes on.
 */
import { expect, test } from "vitest";
import { Transcriber } from "../../backend/hearing/transcriber";
import { modelMind } from "../../backend/mind/model-mind";
import { type Asked, modelServer } from "../../backend/mind/model-server.fixture";
import { neutralArguments } from "../../backend/speech-model/neutral-values";
import { button, openStage, signIn } from "../stage";
import { openTopic } from "../topics/open-topic";
import { say } from "../topics/say";

/** Understands a wish for a story, and takes anything else for talk, or for the answer to a topic's first question. */
function understands({ form, schema, said }: Asked) {
  const words = said.at(-1)?.content ?? "";
  // Without a form, plain text is wanted. The bag is mentioned only in the topic, so one
  // expression tells the two conversations apart.
  if (!form) return /bag/.test(words) ? "That's bad luck!" : "Here is something about rain.";
  if (form === "reply") return { wish: "none", about: "", words: "Frogs love it." };
  // Neutral values fill whatever the schema asks for, so the cases below need to replace only what
  // matters to the test.
  const talk = neutralArguments(schema);
  // Every place to be translated gets the same greeting: keys "a" and "b" give { a: "¡Hola!", b:
  // "¡Hola!" }.
  if (form === "translations") return Object.fromEntries(Object.keys(talk).map((place) => [place, "¡Hola!"]));
  if (form === "resolve_realtime_next_turn")
    return { ...talk, recognition: { wish: null, about: null, answered: [0] } };
  // The order counts: this takes the remaining forms that have nothing to recognise, and what
  // passes it is read as a wish for a story, with the learner's own words as query and evidence.
  if (!("recognition" in talk)) return { ...talk, extensions: ["C1"] };
  const parameters = { query: words, mode: "story", unseenOnly: false, subjects: [], excludedSubjects: [] };
  const recognition = { intent: { id: "request_content", parameters, evidence: words }, needsClarification: false };
  return { ...talk, recognition };
}

test("a learner types and talks with a coach who hears and understands them", async () => {
  const server = await modelServer();
  const { url } = server;
  // Their computer has no memory for the app's own ears.
  const others = { hear: () => Promise.reject(new Error("Out of memory")) };
  const ears = new Transcriber({ url, model: "ears" }, { others, log: () => {} });
  // The later key wins in a spread, so these ears replace any that `modelMind` brings along.
  const mind = { ...modelMind({ thinker: { url, model: "thinker" } }, () => {}), ears };
  await using stage = await openStage({ mind });
  const page = await stage.open();
  const sees = (text: string | RegExp) => page.getByText(text).last().waitFor();
  server.answers = understands;
  await signIn(page, await stage.register({ nativeLanguage: "es", captions: true }));

  server.heard = "Can you tell me a story about rain?";
  // Nobody says that in half a second.
  await say(page, 1500);
  await sees("Can you tell me a story about rain?");
  await sees("Here is something about rain.");
  await sees("The blue umbrella");

  await button(page, "Use keyboard").click();
  await page.getByLabel("Free chat message").fill("I like rain.");
  await button(page, "Send message").click();
  await sees("Frogs love it.");

  await openTopic(page);
  // A status in place of words makes the server refuse the recording. The learner must be told
  // about the key, and after the next line the same topic goes on.
  server.heard = { status: 401 };
  await say(page);
  await sees(/doesn't accept the key/);
  server.heard = "I lost my bag.";
  await say(page);
  await sees("I lost my bag.");
  await sees("Say it after me");
  await sees("That's bad luck!");
  expect(stage.complaints).toEqual([]);
  await server.close();
});
