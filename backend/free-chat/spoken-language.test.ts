import { afterAll, expect, test } from "vitest";
import { createBackend } from "../backend";
import { articleById } from "../library/library";
import type { Mind } from "../mind/mind";
import { scriptedMind } from "../mind/scripted-mind";
import { flite } from "../mouth/flite";
import {
  articleInstructions,
  storyInstructions,
  writtenArticleInstructions,
} from "../voice/articles/article-instructions";
import { replyInstructions } from "../voice/topics/topic-instructions";
import { chattingLearner } from "./chatting-learner.fixture";
import {
  connectionInstructions,
  conversationInstructions,
  explanationInstructions,
  writtenPracticeInstructions,
} from "./instructions";

const backend = createBackend();
afterAll(() => backend.close());
const onlyEnglish = "Speak only English here";
const service = { voices: flite.voices } as unknown as Mind["service"];

test.each([
  ["the synthesiser alone", {}, false],
  ["a server that speaks", { mouth: { ...flite, speaksOnlyEnglish: undefined } }, true],
  ["a service that talks by itself", { mind: { ...scriptedMind, service } }, true],
])("with %s, the coach is told which language can be heard; in writing, the setting holds", async (...row) => {
  const [_name, speakers, speaksAny] = row;
  const { ask, email } = await chattingLearner(backend);
  const context = { ...backend, ...speakers };
  const article = articleById("swifts-b1");
  const aloud = () => {
    const { sessionInstructions, reviewTaskPolicy } = connectionInstructions(context, email);
    return [
      sessionInstructions,
      reviewTaskPolicy.teaching.instructions,
      articleInstructions(context, email, article),
      storyInstructions(context, email, article, 0),
    ];
  };
  const written = () => [
    conversationInstructions(context, email, { inWriting: true }),
    writtenPracticeInstructions(context, email),
    writtenArticleInstructions(context, email, article),
  ];
  const inTopic = { learner: email, messages: [], place: {} };
  const reply = replyInstructions(context, inTopic, { words: "", text: "", afterOwnAnswer: "" }, undefined);
  expect(reply.includes(onlyEnglish)).toBe(!speaksAny);

  await ask("preferences", { chinese: "more" });
  const mostly = "settings: speak mostly their own language";
  for (const told of aloud()) expect(told).toContain(speaksAny ? mostly : onlyEnglish);
  for (const told of written()) expect(told).toContain(mostly);
  await ask("preferences", { chinese: "none" });
  for (const told of [...aloud(), ...written()]) expect(told).toContain("settings: speak only English, and explain");
});

test.each([
  ["es", "speak mostly Spanish", "Explain in Spanish"],
  ["ko", "speak only English", "Explain in English"],
])("a coach who writes a few languages is asked for no other: %s", async (nativeLanguage, speaks, explains) => {
  const { ask, email } = await chattingLearner(backend);
  await ask("languages", { nativeLanguage, targetLanguage: "en" });
  await ask("preferences", { chinese: "more" });
  const context = { ...backend, mind: { ...scriptedMind, writes: ["en", "es"] } };
  expect(conversationInstructions(context, email, { inWriting: true })).toContain(`settings: ${speaks}`);
  expect(explanationInstructions(context, email)).toContain(explains);
});
