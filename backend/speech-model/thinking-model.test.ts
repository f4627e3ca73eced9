import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { parseFreeChatReviewAttempt } from "../../src/learning/review/practice-attempts";
import { FOR_LEARNER } from "../../src/realtime/protocol/realtime-errors";
import type { RealtimeEvent, RealtimeResponse } from "../../src/realtime/protocol/realtime-event";
import { reviewNativeAssessmentTool } from "../../src/realtime/protocol/requests/review-tool-schemas";
import { comfort } from "../free-chat/coach/small-talk";
import type { LanguageModel } from "../mind/language-model";
import { ModelFailure } from "../mind/model-failure";
import { modelMind } from "../mind/model-mind";
import { type Asked, type ModelServer, modelServer, type Refusal } from "../mind/model-server.fixture";
import { GATE_TOOL, gateTool } from "../voice/topics/topic-tools";
import { sayThis } from "./exact-words";
import { neutralArguments } from "./neutral-values";
import type { SpeechModel } from "./speech-model";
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
const loud = new Int16Array(16_000).map((_, place) => 3000 * Math.sin(place / 10));

/** A topic's line, without sound and app: each turn is a take, a silent call and a reply. */
function line({ sound = loud, thinks }: { sound?: Int16Array; thinks?: LanguageModel } = {}) {
  let takenBack = 0;
  const script = { turn: () => ({ learner: "", coach: () => "" }), unsaid: () => void takenBack++ };
  const talk = { script, session: { instructions: "Be kind." }, take: async () => sound };
  const { url } = server;
  const mind = modelMind({ thinker: { url, model: "thinker" }, ears: { url, model: "ears" } }, () => {});
  const model: SpeechModel = thinks ? new ThinkingModel({ model: thinks }, talk) : mind.speechModel(talk);

  async function tell(event: RealtimeEvent): Promise<RealtimeEvent[]> {
    const told: RealtimeEvent[] = [];
    for await (const answer of model.receive(event, new AbortController().signal)) told.push(answer);
    return told;
  }
  const ask = (response: RealtimeResponse) => tell({ type: "response.create", response });
  return {
    takenBack: () => takenBack,
    tell,
    async turn(reply: RealtimeResponse = {}) {
      const choice = { type: "function", name: GATE_TOOL } as const;
      const hearing = tell({ type: "input_audio_buffer.commit" });
      const call = await ask({ output_modalities: ["text"], tools: [gateTool], tool_choice: choice });
      const words = await ask({ tool_choice: "none", ...reply });
      const { arguments: args = "" } = call.at(-2)?.response?.output?.[0] ?? {};
      const { latestLearnerText, recognition }: JsonRecord = JSON.parse(args);
      return {
        transcription: (await hearing).at(-1),
        latestLearnerText,
        recognition,
        said: words.find(({ type }) => type.endsWith("transcript.done"))?.transcript,
      };
    },
  };
}

test.each<[string, (asked: Asked) => ReturnType<ModelServer["answers"]>, JsonRecord, string | RegExp, number]>([
  ["all goes well", ({ form }) => (form ? understood : "A bag!"), understood.recognition, "A bag!", 0],
  ["the form is ignored", ({ form }) => (form ? "Oh, your bag!" : "A bag!"), nothing, "A bag!", 0],
  [
    "the model's copy of the words is too long for the form",
    ({ form }) => (form ? { ...understood, latestLearnerText: "Oh. ".repeat(200) } : "A bag!"),
    understood.recognition,
    "A bag!",
    0,
  ],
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

test("a try at a sentence that nobody could judge counts neither for the learner nor against them", () => {
  const { parameters } = reviewNativeAssessmentTool();
  expect(parseFreeChatReviewAttempt(neutralArguments(parameters).attempt)).toMatchObject({
    kind: "recognition_uncertain",
  });
});

test("a reply that breaks off says why", async () => {
  const thinks = {
    async *words() {
      yield "It is ";
      throw new ModelFailure("The line is dead.");
    },
  } as unknown as LanguageModel;
  const topic = line({ thinks });
  const told = await topic.tell({ type: "response.create", response: { tool_choice: "none" } });
  expect(told.find(({ type }) => type.endsWith("transcript.done"))?.transcript).toBe("It is … The line is dead.");
  expect(topic.takenBack()).toBe(1);
});

test("of a conversation that has become too long for a small model, it is told the end", async () => {
  const topic = line();
  for (let place = 0; place < 9; place++) {
    const content = [{ type: "input_text", text: `${place} ${"word ".repeat(700)}` }];
    await topic.tell({ type: "conversation.item.create", item: { type: "message", role: "user", content } });
  }
  await topic.turn();
  const end = expect.stringMatching(/^5 .*\n8 .*\nI lost my bag\.$/s);
  expect(server.asked.map(({ said }) => said.at(-1)?.content)).toEqual([end, end]);
});

test("where nobody speaks or nobody can hear, the model isn't asked what was said", async () => {
  const silent = await line({ sound: new Int16Array(16_000) }).turn({ instructions: sayThis("Hello?") });
  expect(silent).toMatchObject({ transcription: { transcript: "" }, latestLearnerText: "", said: "Hello?" });
  server.heard = noCredit;
  const unheard = await line().turn({ instructions: sayThis("Hello?") });
  const error = { code: FOR_LEARNER, message: expect.stringContaining("no credit") };
  expect(unheard).toMatchObject({ transcription: { error }, latestLearnerText: "" });
  expect(server.asked).toEqual([]);
});

test("whoever tells of despair is comforted, whatever the reply was to rest on, and only then", async () => {
  server.heard = "I want to kill myself.";
  const topic = line();
  const { recognition, said } = await topic.turn({ input: [], instructions: "Praise their sentence." });
  expect([recognition, server.asked]).toEqual([nothing, []]);
  expect(said).toContain(comfort[0]?.[0]);
  server.heard = "Thank you.";
  expect((await topic.turn()).said).toBe("What colour is it?");
});
