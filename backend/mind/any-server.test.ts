import { afterAll, beforeAll, beforeEach, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { spokenLine } from "../speech-model/spoken-line.fixture";
import { gateTool } from "../voice/topics/topic-tools";
import { modelMind } from "./model-mind";
import { type Habit, type ModelServer, modelServer } from "./model-server.fixture";

let server: ModelServer;
beforeAll(async () => {
  server = await modelServer();
});
beforeEach(() => {
  server.answers = ({ form, instructions }) => {
    if (form === "reply" || instructions.includes('"words"')) return { wish: "none", about: "", words: "A bag!" };
    if (form || instructions.includes('"recognition"'))
      return { recognition: { wish: "idea", about: null, answered: [] } };
    return "What colour is it?";
  };
  server.heard = "I lost my bag.";
});
afterAll(() => server.close());

/** In free chat, the app lets the model copy up to 4,000 letters of the learner's words. */
const chatTool = {
  ...gateTool,
  parameters: JSON.parse(JSON.stringify(gateTool.parameters).replace('"maxLength":500', '"maxLength":4000')),
};

const knowsNoForm = ({ response_format: form }: JsonRecord) =>
  form !== undefined && "This response_format is unavailable";

function* endless(words: string) {
  yield { content: words };
  while (true) yield { content: "\n  " };
}

test.each<[string, Habit]>([
  ["keeps to no form", { refuses: knowsNoForm }],
  ["says so only in its answer", { refuses: knowsNoForm, refusesLate: {} }],
  [
    "neither keeps to a form nor can be told not to think",
    { refuses: (request) => knowsNoForm(request) || (request.reasoning_effort !== undefined && "Unknown field") },
  ],
  [
    "takes no long texts into a form",
    { refuses: (request) => /"maxLength":\d{4}/.test(JSON.stringify(request)) && "failed to parse grammar" },
  ],
  ["writes a form where its thoughts belong", { inForm: (words) => [{ reasoning_content: words }] }],
  ["has another name for that place", { inForm: (words) => [{ content: "\n" }, { reasoning: words }] }],
  ["thinks about a form, and writes none", { inForm: () => [{ reasoning_content: "They lost a {bag}." }] }],
  ["writes blanks in place of a form", { inForm: () => endless("") }],
  ["never ends a form", { inForm: (words) => endless(words.slice(0, -1)) }],
  ["writes on after a form", { inForm: endless }],
  ["tells only where its thoughts end", { thinks: "They lost a bag. I ask for its {colour}. </think>\n\n" }],
])("a server that %s answers what is typed and what is said", async (_name, habit) => {
  server.habit = habit;
  const { url } = server;
  const mind = modelMind({ thinker: { url, model: "thinker" }, ears: { url, model: "ears" } }, () => {});
  await mind.greet?.();
  const question = () => ({ instructions: "Be kind.", said: [{ role: "user", content: "I lost my bag." }] as const });
  const script = () => ({ coach: "" });
  expect(await mind.understands({ script, question })).toMatchObject({ coach: "A bag!" });

  const line = spokenLine((talk) => mind.speechModel(talk), { ears: mind.ears, tool: chatTool });
  const heard = { latestLearnerText: "I lost my bag.", recognition: { wish: "idea" } };
  expect(await line.turn()).toMatchObject({ ...heard, said: "What colour is it?" });
  const asked = server.asked.length;
  await line.turn();
  expect(server.asked).toHaveLength(asked + 2);
});
