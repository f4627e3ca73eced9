/*
 * Takes lessons and a recap through the backend while a scripted model server plays the judge.
 * Each test sets `server.answers`, sends a learner's answers, and compares both what the learner
 * gets and what the model was asked. Backend and server are shared by the tests, so the list of
 * requests is emptied before each.
 */
import { beforeEach, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import type { DailyPracticeEvent } from "../../src/daily/article-records";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { exercisesOf } from "../library/check-recap";
import { articleById } from "../library/library";
import { languagePoints } from "../shell/lesson-content";
import type { Asked } from "./model-server.fixture";
import { thinkingBackend } from "./thinking-backend.fixture";

const { server, backend } = await thinkingBackend();
beforeEach(() => {
  server.asked.length = 0;
});

const broken = { status: 500, error: { message: "Broken" } };
/**
 * The items that the model got, keyed by their numbers from 1, as `eachOf` wrote them into the
 * first message.
 */
const itemsOf = ({ said }: Asked): Record<string, { answer: string }> => JSON.parse(said[0]?.content ?? "");
/**
 * Finds judgements by the text of the answer, so a test needn't know which number it got. An
 * answer that isn't listed has no judgement.
 */
const judging = (judgements: Record<string, JsonRecord>) => (asked: Asked) =>
  Object.fromEntries(Object.entries(itemsOf(asked)).map(([number, { answer }]) => [number, judgements[answer]]));

test("a lesson is judged by what is meant, once, and waits for a model that fails", async () => {
  const learner = await chattingLearner(backend);
  const [{ node, exercises }] = languagePoints as [(typeof languagePoints)[0]];
  const { id: lessonId } = await learner.ask("knowledge/continue", { nodeId: node.id });
  const [{ model: known }] = exercises;
  // The first is the known answer in small letters, which needs no model; the other three have to
  // be judged.
  const answers = [known.toLowerCase(), "At six they head home.", "Tea isn't for she.", "I own no car."];
  const finish = () => learner.request("knowledge/complete", { lessonId, answers });

  // Three ways to fail: an error of the server, words instead of a form, and a judgement without
  // its text. The learner is told to try again after each.
  for (const failure of [broken, "Well done!", { 1: { correct: false } }]) {
    server.answers = () => failure;
    const failed = await finish();
    expect([failed.status, (await failed.json()).error]).toEqual([429, expect.stringContaining("try again")]);
  }
  // A failed judgement must leave the lesson open, or the learner couldn't finish it afterwards.
  expect(await learner.ask(`knowledge/lessons/${lessonId}`)).toMatchObject({ completed: false });

  server.answers = judging({
    "At six they head home.": { corrected: "At six they head home.", explanation: "Well said.", correct: true },
    "Tea isn't for she.": { corrected: "Tea isn't for her.", explanation: "After “for”, say “her”.", correct: false },
    // Refused without a reason.
    "I own no car.": { corrected: "I own no car", explanation: "That is wrong.", correct: false },
  });
  // Drops the failed requests, so that the count at the end covers the good one alone.
  server.asked.length = 0;
  const { assessment } = await (await finish()).json();
  expect(assessment.answers).toEqual([
    { correct: true, corrected: known, explanation: exercises[0].why },
    { correct: true, corrected: "At six they head home.", explanation: "Well said." },
    { correct: false, corrected: "Tea isn't for her.", explanation: "After “for”, say “her”." },
    { correct: true, corrected: "I own no car.", explanation: exercises[3].why },
  ]);
  // Finishing once more returns the stored assessment; the single request below shows that the
  // model wasn't asked again.
  expect((await (await finish()).json()).assessment).toEqual(assessment);
  const judged = server.asked.filter(({ form }) => form === "judgements").map(itemsOf);
  expect(judged.map((items) => Object.values(items).map(({ answer }) => answer))).toEqual([answers.slice(1)]);
});

test("a lesson that is sent twice has one judgement, the one that came first", async () => {
  const learner = await chattingLearner(backend);
  const { id: lessonId } = await learner.ask("knowledge/continue", { nodeId: languagePoints[0]?.node.id });
  const answers = ["One.", "Two.", "Three.", "Four."];
  const finish = () => learner.ask("knowledge/complete", { lessonId, answers });
  let judgements = 0;
  // Numbers each judgement in its explanation, so that two of them can be told apart.
  server.answers = (asked) => {
    const explanation = `Judgement ${++judgements}.`;
    return judging(
      Object.fromEntries(answers.map((corrected) => [corrected, { corrected, explanation, correct: true }])),
    )(asked);
  };
  const [first, second] = await Promise.all([finish(), finish()]);
  // Both requests reached the model before either was stored, yet both return the same judgement,
  // and the lesson keeps that one.
  expect(judgements).toBe(2);
  expect(second).toEqual(first);
  expect(await learner.ask(`knowledge/lessons/${lessonId}`)).toMatchObject(first);
});

test("a recap tells at once what was chosen well, and judges what was written by the text", async () => {
  const learner = await chattingLearner(backend);
  const article = articleById("swifts-a1");
  const exercises = exercisesOf(article);
  const choice = exercises.find(({ type }) => type === "choice");
  const writing = exercises.find(({ type }) => type === "writing");
  // The written answer is sent first, so that the early result for the choice can't come from the
  // order of sending.
  const answers = [
    { questionId: writing?.id, answer: "It drink when it fly." },
    { questionId: choice?.id, answer: "a" },
  ];
  // The stream has one JSON event on each line.
  const check = async (): Promise<DailyPracticeEvent[]> => {
    const response = await learner.request(`daily/articles/${article.id}/practice-stream`, { answers });
    return (await response.text())
      .trim()
      .split("\n")
      .map((line) => JSON.parse(line));
  };
  server.answers = () => broken;
  const failed = await check();
  // The choice is reported before the model fails, so that its result isn't lost with the error.
  expect(failed.map(({ type }) => type)).toEqual(["partial", "progress", "error"]);
  expect(failed[1]).toMatchObject({ questionId: choice?.id });

  const corrected = "It drinks while it flies.";
  server.answers = judging({ "It drink when it fly.": { corrected, explanation: "Yes, in the air.", correct: true } });
  const result = {
    questionId: writing?.id,
    correct: true,
    correctedAnswer: corrected,
    explanation: "Yes, in the air.",
  };
  // The results stand in another order than the answers were sent: the choice first, then the
  // writing.
  expect((await check()).at(-1)).toMatchObject({ type: "done", results: [{}, result] });
  expect(server.asked.at(-1)?.instructions).toContain(article.sentences[0]?.english);
});
