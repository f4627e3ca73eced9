/*
 * Checks what a model is asked during a spoken turn, and not only what the learner hears. A
 * fixture server records each request in `server.asked` and answers by its `form`: a request
 * without one wants spoken words, the others want a report or a judgement. Tests empty that record
 * before the turn they look at.
 */
import { beforeEach, expect, test } from "vitest";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { articleById } from "../library/library";
import type { Asked } from "../mind/model-server.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { storyTools } from "../speech-model/session-tools";
import { spokenLine } from "../speech-model/spoken-line.fixture";
import { storyInstructions } from "./articles/article-instructions";
import { talkingLearner } from "./talking-learner.fixture";
import { voiceLine } from "./voice-line.fixture";

const { server, backend } = await thinkingBackend();
const connect = voiceLine();

const wrong = "My sister work in a hospital.";
const better = "My sister works in a hospital.";

beforeEach(() => {
  const mistakes = [
    { message: 1, said: wrong, better, why: "She “works”.", lesson: "third_person", kind: "correction" },
  ];
  server.aside = {
    told: () => ({}),
    // A mistake is found only in a talk that begins with the wrong sentence.
    mistakes: ({ said }) => ({ mistakes: said[0]?.content.includes(wrong) ? mistakes : [] }),
    practice: () => ({ sentences: [1] }),
    questions: () => ({ 1: "What does your brother do?" }),
  };
});

const reported = (id?: string, parameters = {}) => ({
  recognition: { intent: id ? { id, parameters, evidence: "…" } : null, needsClarification: false },
});
/**
 * Cuts the first `"id":{…}` out of the schema, up to the nearest closing brace, to see which
 * wishes the report may name.
 */
const wishesIn = ({ schema }: Asked) => JSON.stringify(schema).match(/"id":\{[^}]*\}/)?.[0];

test("in a practice, the model judges a try by the sentence in hand, and isn't asked about a sentence that is right as it stands", async () => {
  const learner = await chattingLearner(backend);
  const { take } = talkingLearner(backend, learner, await connect(learner));
  // `server.answers` reads this variable when it is called, so assigning it between two turns
  // changes what the next report says.
  let wish = reported();
  const attempt = { kind: "needs_work", quote: "My sister working.", requested: false, application: null };
  server.answers = ({ form }) =>
    !form
      ? `Say it: “${better}”`
      : form === "set_free_chat_review"
        ? { action: "none", requested: false, attempt }
        : { ...wish, flow: "continuing" };
  await take(wrong);
  wish = reported("request_review", { source: null });
  await take("Can we practise my mistakes?");

  // Emptying the array in place drops the requests of the turns that led into the practice, so the
  // three below belong to this try alone.
  server.asked.length = 0;
  wish = reported("practice_review", { quote: "My sister working.", source: "" });
  expect((await take("My sister working.")).review?.attempt?.kind).toBe("needs_work");
  const [report, judgement, reply] = server.asked;
  expect(wishesIn(report!)).toContain("practice_review");
  expect(wishesIn(report!)).not.toContain("control_playback");
  // All three requests must carry the sentence in hand in their last message, and none may show
  // internal field names or a bare `null` there.
  for (const asked of [report, judgement, reply]) {
    expect(asked?.said.at(-1)?.content).toContain(better);
    expect(asked?.said.at(-1)?.content).not.toMatch(/null|learning|attempts/);
  }

  server.asked.length = 0;
  expect((await take(better)).review?.attempt?.kind).toBe("supported_success");
  // The one request has no form: the right sentence was accepted without a report or a judgement,
  // and the model only words the reply.
  expect(server.asked.map(({ form }) => form)).toEqual([undefined]);
});

test("in a story, a report isn't told how to speak, nor a reply how to report", async () => {
  const { email } = await chattingLearner(backend);
  const instructions = storyInstructions(backend, email, articleById("blue-umbrella-a2"), 0);
  server.answers = ({ form }) => (form ? reported() : "It is raining.");
  server.asked.length = 0;
  const [tool] = storyTools();
  // The line gets the full story instructions, which hold rules for speaking and for reporting.
  // The words heard are fixed, so the two requests of the turn differ only in what the backend
  // makes of them.
  const talk = spokenLine((line) => backend.mind.speechModel({ ...line, session: { instructions } }), {
    ears: { hear: async () => "Why is she sad?" },
    tool,
  });
  await talk.turn();
  // The report is asked for first and the reply second, and each must lack the rules that belong
  // to the other.
  const [report, reply] = server.asked.map((asked) => asked.instructions);
  expect(report).toContain("`control_playback`");
  expect(report).not.toContain("warm, curious");
  expect(reply).toContain("warm, curious");
  expect(reply).not.toContain("When you report");
});
