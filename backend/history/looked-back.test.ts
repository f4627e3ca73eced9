import { beforeEach, expect, test } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";

const { server, backend } = await thinkingBackend();

type Found = [said: string, better: string, lesson: string, kind: string];
let mistakes: Found[];
let lookBack: JsonRecord;
const looks = () => server.asked.filter(({ form }) => form === "look_back");

beforeEach(() => {
  server.asked.length = 0;
  mistakes = [];
  lookBack = { well: "You told me about “the night train”.", foreign: [] };
  server.answers = ({ form, said }) => {
    if (form === "look_back") return lookBack;
    if (form !== "mistakes") return { wish: "none", words: "I see." };
    const messages: { message: number; said: string }[] = JSON.parse(said[0]?.content ?? "[]");
    const found = messages.flatMap(({ message, said: words }) =>
      mistakes
        .filter(([wrong]) => words.includes(wrong))
        .map(([wrong, better, lesson, kind]) => ({ message, said: wrong, better, why: "So.", lesson, kind })),
    );
    return { mistakes: found };
  };
});

async function talkOf(...words: string[]) {
  const { say, ask, request, state } = await chattingLearner(backend);
  for (const said of words) await say(said);
  return {
    say,
    async review(brief: boolean) {
      const response = await request("review-stream", { sessionId: state.sessionId, brief });
      const { data } = JSON.parse((await response.text()).trim().split("\n").at(-1) ?? "");
      return data.brief ?? data.review;
    },
    kept: () => ask(`conversations/${state.sessionId}`),
  };
}

test("a review says what went well, and a sentence in another language gets its English one there", async () => {
  lookBack = {
    ...lookBack,
    foreign: [{ said: "¿qué significa? No sé.", english: "What does it mean? I don't know." }],
  };
  const { review, say } = await talkOf("I took the night train.", "¿Qué significa? No sé. Thank you.");
  expect((await review(true)).spoken).toBe("You told me about “the night train”.");
  const { summary, focus, sentences } = await review(false);
  expect([summary, focus]).toEqual(["You told me about “the night train”.", []]);
  const listed = sentences.map(({ ok, corrected, natural }: Record<string, unknown>) => [ok, corrected, natural]);
  expect(listed).toEqual([
    [true, "I took the night train.", "I took the night train."],
    [false, "¿Qué significa?", "What does it mean?"],
    [false, "No sé.", "I don't know."],
    [true, "Thank you.", "Thank you."],
  ]);
  expect(looks()).toHaveLength(1);
  await say("It was late.");
  await review(false);
  expect(looks()).toHaveLength(2);
});

test("a review that the model can't write comes all the same", async () => {
  lookBack = { status: 500 };
  const { review } = await talkOf("I took the night train.");
  expect((await review(true)).spoken).toBe("Next time, try to add a reason or an example.");
  expect((await review(false)).summary).toBe("You said 1 sentence, and I have no suggestions.");
});

test("a quick review begins with what matters most, and then needs no praise", async () => {
  mistakes = [
    ["I am agree.", "I agree.", "missing_verb", "minor_polish"],
    ["She have a dog.", "She has a dog.", "third_person", "correction"],
    ["I goed home.", "I went home.", "past_simple", "correction"],
    ["I eated soup.", "I ate soup.", "past_simple", "correction"],
    ["I want a cuchara.", "I want a spoon.", "missing_word", "expression_gap"],
  ];
  const { review } = await talkOf(...mistakes.map(([said]) => said));
  expect((await review(true)).highlights.map(({ better }: { better: string }) => better)).toEqual([
    "I want a spoon.",
    "I went home.",
    "I ate soup.",
  ]);
  expect(looks()).toHaveLength(0);
});
