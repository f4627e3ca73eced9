/*
 * Checks spoken turns in which a model has to choose something, sentences to practise or cards,
 * before the coach can answer. The fixture server tells the requests apart by form and schema. The
 * tests follow the result to what the learner hears and to the offers that are found on the next
 * visit.
 */
import { expect, test, vi } from "vitest";
import { chattingLearner } from "../free-chat/chatting-learner.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { talkingLearner } from "./talking-learner.fixture";
import { voiceLine } from "./voice-line.fixture";

// The coach takes a breath between its sentences.
vi.mock("../../src/common/pause", async (real) => ({ ...(await real<object>()), pause: async () => {} }));

const { server, backend } = await thinkingBackend();
const connect = voiceLine();

test("whoever asks for a practice hears the same while a model chooses the sentences", async () => {
  const learner = await chattingLearner(backend);
  const wrong = "My sister work in a hospital.";
  const better = "My sister works in a hospital.";
  const mistake = { message: 1, said: wrong, better, why: "She “works”.", lesson: "third_person", kind: "correction" };
  server.aside = {
    told: () => ({}),
    mistakes: ({ said }) => ({ mistakes: said[0]?.content.includes(wrong) ? [mistake] : [] }),
    practice: () => ({ sentences: [1] }),
    questions: () => ({ 1: "What does your brother do?" }),
  };
  // The intent stays null for the first turn, which only puts the mistake into the talk. It is set
  // before the second turn, and the answer function reads it then.
  let intent: object | null = null;
  server.answers = ({ form }) =>
    form ? { recognition: { intent, needsClarification: false }, flow: "continuing" } : `Say it: “${better}”`;
  const { take } = talkingLearner(backend, learner, await connect(learner));
  await take(wrong);
  intent = { id: "request_review", parameters: { source: null }, evidence: "practise" };
  const { assistant, review } = await take("Can we practise my mistakes?");
  // The first sentence doesn't come from the fixture's reply. The coach says it in front, and both
  // reach the learner as one answer.
  expect(assistant).toBe(`Let me have a look. Say it: “${better}”`);
  expect(review?.action).toBe("accept");
});

test("while a model searches for cards, the coach says that it is looking", async () => {
  const learner = await chattingLearner(backend);
  const parameters = { mode: "story", query: "a story", subjects: [], excludedSubjects: [], unseenOnly: false };
  const evidence = "Tell me a story.";
  const recognition = {
    intent: { id: "request_content", parameters, evidence },
    needsClarification: false,
  };
  const chosen = { extensions: ["C1", "C2", "C3"], cardOpening: null };
  server.answers = ({ form, schema }) => {
    if (form === "moment") return { good: false };
    if (!form) return "Here are three stories.";
    // The choice of cards has a form, as the report has, so only the card ids in its schema tell
    // them apart. The check for a missing form must come earlier, since spoken replies would
    // otherwise get a report.
    return JSON.stringify(schema).includes('"C1"') ? chosen : { recognition, flow: "continuing" };
  };
  const { take } = talkingLearner(backend, learner, await connect(learner));
  expect((await take(evidence)).assistant).toBe("Let me have a look. Here are three stories.");
  // The three chosen ids must arrive as three offers in the learner's chat, not just be mentioned
  // aloud.
  expect((await learner.visit()).offers).toHaveLength(3);
});

test("whoever accepts aloud what a model has offered in its own words gets the cards, too", async () => {
  const learner = await chattingLearner(backend);
  // This offer is plain text from the model. No cards belong to it yet, so accepting it has to
  // start the search.
  const offer = "Nice! Would you like to hear a short story?";
  const accepts = { id: "accept_invitation", parameters: {}, evidence: "Yes" };
  const chosen = { extensions: ["C1", "C2", "C3"], cardOpening: null };
  server.answers = ({ form, schema, said }) => {
    if (form === "moment") return { good: false };
    const isYes = said.at(-1)?.content.includes("Yes, gladly");
    if (!form) return isYes ? "Here are some stories." : offer;
    if (JSON.stringify(schema).includes('"C1"')) return chosen;
    return { recognition: { intent: isYes ? accepts : null, needsClarification: false }, flow: "continuing" };
  };
  const { take } = talkingLearner(backend, learner, await connect(learner));
  expect((await take("I like soup.")).assistant).toBe(offer);
  await take("Yes, gladly");
  const { offers } = await learner.visit();
  // All three cards must be of the kind `daily`, which shows that the accepted offer of a story
  // led to the choice.
  expect(offers.map(({ kind }: { kind: string }) => kind)).toEqual(["daily", "daily", "daily"]);
});
