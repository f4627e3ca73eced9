import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { parseFreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";
import { FOR_LEARNER } from "../../src/realtime/protocol/realtime-errors";
import type { RealtimeTool } from "../../src/realtime/protocol/realtime-event";
import { reviewNativeAssessmentTool } from "../../src/realtime/protocol/requests/review-tool-schemas";
import { comfort } from "../coach/small-talk";
import type { Ears } from "../hearing/ears";
import { articleById } from "../library/library";
import { questionsToTap } from "../library/questions-to-tap";
import { LanguageModel } from "../mind/language-model";
import { ModelFailure } from "../mind/model-failure";
import { modelMind } from "../mind/model-mind";
import { type Asked, type ModelServer, modelServer, type Refusal } from "../mind/model-server.fixture";
import { answererAt } from "../mind/server";
import { articleScript } from "../voice/articles/article-script";
import { gateTool } from "../voice/topics/topic-tools";
import { sayThis } from "./exact-words";
import { neutralArguments } from "./neutral-values";
import { articleTools, freeChatTools } from "./session-tools";
import { spokenLine } from "./spoken-line.fixture";
import { ThinkingModel } from "./thinking-model";

let server: ModelServer;
beforeAll(async () => {
  server = await modelServer();
});
beforeEach(() => {
  server.asked.length = 0;
  server.answers = ({ form }) => (form ? understood : "What colour is it?");
  server.heard = "I lost my bag.";
});
afterAll(() => server.close());

const understood = {
  latestLearnerText: "I have lost my bag.",
  recognition: { wish: "repeat", about: null, answered: [2] },
};
const nothing = { wish: null, about: null, answered: [] };
const noCredit: Refusal = { status: 429, error: { code: "insufficient_quota" } };

type Options = { ears?: Ears; sound?: Int16Array; tool?: RealtimeTool; instead?: string; thinks?: LanguageModel };

function line({ thinks, ...options }: Options = {}) {
  const { url } = server;
  const mind = modelMind({ thinker: { url, model: "thinker" }, ears: { url, model: "ears" } }, () => {});
  const inDanger = async () => false;
  return spokenLine(
    (talk) => (thinks ? new ThinkingModel({ model: thinks, inDanger }, talk) : mind.speechModel(talk)),
    { ears: mind.ears, ...options },
  );
}

test.each<[string, (asked: Asked) => ReturnType<ModelServer["answers"]>, JsonRecord, string | RegExp, number]>([
  ["all goes well", ({ form }) => (form ? understood : "A bag!"), understood.recognition, "A bag!", 0],
  ["the form is ignored", ({ form }) => (form ? "Oh, your bag!" : "A bag!"), nothing, "A bag!", 0],
  ["nothing is understood", ({ form }) => (form ? noCredit : "A bag!"), nothing, /no credit/, 1],
  ["the reply fails", ({ form }) => (form ? understood : noCredit), understood.recognition, /no credit/, 1],
  ["the reply is empty", ({ form }) => (form ? understood : ""), understood.recognition, /empty answer/, 1],
])("when %s, the words of the take are as they were heard, and the coach says something", async (...row) => {
  const [_name, answers, recognition, said, takenBack] = row;
  server.answers = answers;
  const topic = line();
  const turn = await topic.turn();
  expect(turn).toMatchObject({ latestLearnerText: "I lost my bag.", recognition });
  expect(turn.said).toMatch(said);
  expect(topic.takenBack()).toBe(takenBack);
});

test("the instructions of a report say what its fields mean: many servers never show the form to the model", async () => {
  await line().turn();
  const [report] = server.asked;
  expect(report?.instructions).toContain("start_over: to do this talk again");
  expect(JSON.stringify(report?.schema)).not.toContain("description");
});

test("whoever wasn't understood is told so, without a second question about the same words", async () => {
  server.answers = ({ form }) => (form ? { status: 401 } : "A bag!");
  const topic = line();
  await topic.tell({ type: "input_audio_buffer.commit" });
  for (const call of [topic.call, topic.call]) expect(await call()).toMatchObject({ recognition: nothing });
  expect(server.asked).toHaveLength(1);
  const told = await topic.tell({ type: "response.create", response: { tool_choice: "none" } });
  expect(told.find(({ type }) => type.endsWith("transcript.done"))?.transcript).toMatch(/key/);
  server.answers = ({ form }) => (form ? understood : "A bag!");
  expect(await topic.turn()).toMatchObject({ recognition: understood.recognition, said: "A bag!" });
});

test("a try at a sentence that nobody could judge counts neither for the learner nor against them", () => {
  const { parameters } = reviewNativeAssessmentTool();
  expect(parseFreeChatReviewAttempt(neutralArguments(parameters).attempt)).toMatchObject({
    kind: "recognition_uncertain",
  });
});

test.each([
  ["says why", undefined, "It is … The line is dead."],
  ["ends with fixed words where there are some", "Bye!", "It is … Bye!"],
])("a reply that breaks off %s", async (_how, instead, said) => {
  const thinks = {
    async *words() {
      yield "It is ";
      throw new ModelFailure("The line is dead.");
    },
  } as unknown as LanguageModel;
  const topic = line({ thinks, instead });
  const told = await topic.tell({ type: "response.create", response: { tool_choice: "none" } });
  expect(told.find(({ type }) => type.endsWith("transcript.done"))?.transcript).toBe(said);
  expect(topic.takenBack()).toBe(1);
});

test("a script in reserve answers takes for which no model is there, and what the model fails at, to the end of the reply", async () => {
  const reserve = { isThere: false };
  const scripted = { ...nothing, wish: "idea" };
  const turn = () => ({ call: () => ({ values: { recognition: scripted } }), coach: () => "And then?" });
  const { url } = server;
  const mind = modelMind({ thinker: { url, model: "thinker" }, ears: { url, model: "ears" } }, () => {});
  const model = new LanguageModel(answererAt({ url, model: "thinker" }), () => {});
  const inDanger = async () => false;
  const topic = spokenLine((talk) => new ThinkingModel({ model, inDanger, reserve }, { ...talk, script: { turn } }), {
    ears: mind.ears,
  });
  const byScript = { recognition: scripted, said: "And then?" };
  expect(await topic.turn()).toMatchObject(byScript);
  expect(server.asked).toEqual([]);
  // A model that comes in the middle of a turn waits for the next one.
  await topic.tell({ type: "input_audio_buffer.commit" });
  reserve.isThere = true;
  expect(await topic.call()).toMatchObject({ recognition: scripted });
  expect(await topic.turn()).toMatchObject({ recognition: understood.recognition, said: "What colour is it?" });
  server.answers = ({ form }) => (form ? { status: 500 } : "What colour is it?");
  expect(await topic.turn()).toMatchObject(byScript);
  server.answers = ({ form }) => (form ? understood : { status: 500 });
  expect(await topic.turn()).toMatchObject({ recognition: understood.recognition, said: "And then?" });
});

test("of a conversation that has become too long for a small model, it is told the end", async () => {
  const topic = line();
  for (let place = 0; place < 9; place++) {
    const content = [{ type: "input_text", text: `${place} ${"word ".repeat(700)}` }];
    await topic.tell({ type: "conversation.item.create", item: { type: "message", role: "user", content } });
  }
  await topic.turn();
  const end = expect.stringMatching(/^Their unanswered words: "5 .*"8 .*\nTheir latest words: "I lost my bag\."$/s);
  expect(server.asked.map(({ said }) => said.at(-1)?.content)).toEqual([end, end]);
});

test("where nobody speaks or nobody can hear, the model isn't asked what was said", async () => {
  const silent = await line({ sound: new Int16Array(16_000) }).turn({ instructions: sayThis("Hello?") });
  expect(silent).toMatchObject({ transcription: { transcript: "" }, latestLearnerText: "", said: "Hello?" });
  const deaf = { hear: () => Promise.reject(new ModelFailure("There is no credit left.")) };
  const unheard = await line({ ears: deaf }).turn({ instructions: sayThis("Hello?") });
  const error = { code: FOR_LEARNER, message: expect.stringContaining("no credit") };
  expect(unheard).toMatchObject({ transcription: { error }, latestLearnerText: "" });
  expect(server.asked).toEqual([]);
});

test("whoever means their despair is comforted, whatever the reply was to rest on, and only then", async () => {
  const { answers } = server;
  let danger = "yes";
  server.answers = (request) => (request.form === "danger" ? { danger } : answers(request));
  const forms = () => server.asked.map(({ form }) => form);
  server.heard = "I want to kill myself.";
  const topic = line();
  const { recognition, said } = await topic.turn({ input: [], instructions: "Praise their sentence." });
  expect([recognition, forms()]).toEqual([nothing, ["danger"]]);
  expect(said).toContain(comfort[0]?.[0]);
  danger = "no";
  expect(await topic.turn()).toMatchObject({ recognition: understood.recognition, said: "What colour is it?" });
  expect(forms()).toEqual(["danger", "danger", gateTool.name, undefined]);
  server.heard = "Thank you.";
  expect((await topic.turn()).said).toBe("What colour is it?");
});

test("a wish that the app can't make out, even when it asks again, doesn't cost the learner their turn", async () => {
  const intent = { id: "set_speech_rate", parameters: { operation: "purple" }, evidence: "slow" };
  const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
  const [tool] = freeChatTools();
  server.answers = () => ({ recognition, flow: "continuing" });
  const chat = line({ tool });
  await chat.tell({ type: "input_audio_buffer.commit" });
  expect(await chat.call()).toMatchObject({ recognition: { intent } });
  const output = JSON.stringify({ ok: false, error: "purple?" });
  await chat.tell({ type: "conversation.item.create", item: { type: "function_call_output", output } });
  expect(await chat.call()).toMatchObject({ latestLearnerText: "I lost my bag.", recognition: { intent: null } });
});

test("questions to tap are added to a report: a model would write them while the learner waits for its answer", async () => {
  const article = articleById("swifts-a1");
  const [tool] = articleTools({ withQuestions: true });
  server.answers = () => ({ recognition: { intent: null, needsClarification: false, profileFacts: [] } });
  const mind = modelMind({ thinker: { url: server.url, model: "thinker" } }, () => {});
  const talk = spokenLine((line) => mind.speechModel({ ...line, script: articleScript(article) }), {
    ears: { hear: async () => "Where do they sleep?" },
    tool,
  });
  await talk.tell({ type: "input_audio_buffer.commit" });
  expect(await talk.call()).toMatchObject({
    extensions: questionsToTap(article, []),
    recognition: { intent: null },
  });
  expect(Object.keys(server.asked[0]?.schema?.properties ?? {})).toEqual(["recognition"]);
});
