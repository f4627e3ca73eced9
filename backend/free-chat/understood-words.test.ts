/*
 * Sends typed words through a whole backend whose model is a scripted server, and checks what the
 * learner gets for each answer of that model: the coach's words, the cards, and whether a practice
 * begins, goes on or ends. A test sets `server.answers` before the words are sent, and reads in
 * `server.asked` what the model was told. Later tests cover what happens around the thinking:
 * repeated sendings, a chat or account that ends meanwhile, and a model that fails. Server and
 * backend are shared, so each test makes a new learner.
 */
import { randomUUID } from "node:crypto";
import { beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import { mistakesOf } from "../corrections/kept-mistakes";
import type { Asked, Refusal } from "../mind/model-server.fixture";
import { thinkingBackend } from "../mind/thinking-backend.fixture";
import { type ChattingLearner, chattingLearner, knowsApp } from "./chatting-learner.fixture";

const { server, backend } = await thinkingBackend();

beforeAll(() => {
  server.aside = { mistakes: inSisterSentence, told: () => ({}) };
  backend.clock.advanceToNoon();
});
beforeEach(() => {
  server.asked.length = 0;
  server.answers = () => reply("none");
});

const said = "My sister work in a hospital.";

function inSisterSentence({ said: [words] }: Asked): JsonRecord {
  const messages: { message: number }[] = JSON.parse(words?.content ?? "[]");
  const better = "My sister works in a hospital.";
  // One of the values has to equal the whole sentence, so a message that merely contains it isn't
  // counted. The type names only the number, hence the cast that lets `includes` take a string.
  const wrong = messages.filter((each) => Object.values(each).includes(said as never));
  return { mistakes: wrong.map(({ message }) => ({ message, said, better, why: "She “works”." })) };
}

/** Makes a mistake, which is found in the background. */
async function saysItWrong(learner: ChattingLearner, answer: JsonRecord) {
  await heardAs(learner, answer, said);
  // The mistake is kept some time after the reply. A practice asked for sooner might find nothing
  // to practise.
  await vi.waitFor(() => expect(mistakesOf(backend, learner.email, said)).toHaveLength(1));
}

const reply = (wish: string, words = "I see.", about = "") => ({ wish, about, words });

/** Says something that the model understands in a given way. */
function heardAs(learner: ChattingLearner, answer: JsonRecord | string, words = "Hm, well.") {
  server.answers = () => answer;
  return learner.say(words);
}

/** A review that was asked for begins once it is prepared. */
async function practise(learner: ChattingLearner) {
  const requestId = randomUUID();
  await saysItWrong(learner, reply("none"));
  server.answers = () => reply("review", "");
  await learner.say("Show me what was wrong.", requestId);
  const { sessionId } = learner.state;
  // The first sending gets a preparation in place of a reply. Only when it is no longer pending
  // can the same request id open the review.
  while ((await learner.ask("chat2/review-context", { sessionId, requestId })).pending);
  // The model names no wish from here on, and the second sending opens the practice all the same:
  // the wish doesn't come from a new answer.
  server.answers = () => reply("none");
  return learner.say("Show me what was wrong.", requestId);
}

const titles = ({ state }: ChattingLearner) => state.offers.map(({ title }) => title);

// A row holds the model's answer, a part of the expected reply, the number of cards and the title
// of the first. Where the model gives no words, a fixed line stands in, as with the dragons. With
// no cards on the screen, a card asked for by name is looked for among the texts to read and
// listen to, so “The slow race” comes first of three.
test.each<[string, JsonRecord | string, said: string, cards?: number, first?: string]>([
  ["ordinary talk", reply("none"), "I see."],
  ["a model that only writes", "Oh, how nice!", "Oh, how nice!"],
  ["a wish that nobody knows", reply("money"), "I see."],
  ["a story", reply("stories", "Listen to this.", "The blue umbrella"), "Listen to this.", 3, "The blue umbrella"],
  ["cards without a word", reply("articles", "", "dragons"), "Take one of these", 3],
  ["an exercise", reply("activities", "These are short."), "These are short.", 5],
  ["no idea", reply("subjects", "Here are some."), "Here are some.", 3],
  ["another pace", reply("slower", "I speak slowly now."), "in the settings"],
  ["a card that isn't there", reply("card", "", "The slow race"), "Take one of these", 3, "The slow race"],
])("%s: the app does what was wanted, and nothing else is promised", async (_name, answer, said, cards = 0, first) => {
  const learner = await chattingLearner(backend);
  expect(await heardAs(learner, answer)).toContain(said);
  expect(titles(learner)).toHaveLength(cards);
  if (first) expect(titles(learner)[0]).toBe(first);
});

// Three cards are on the screen when the row's answer comes. A card found among them becomes the
// only offer and sets `cardOpening`. One that isn't found leaves all three, as `choosing` does,
// and `not_now` takes them away.
test.each<[string, JsonRecord, { cards: number; opens?: boolean }]>([
  ["one of them", reply("card", "", "the blue umbrella"), { cards: 1, opens: true }],
  ["the first of them", reply("card", "", "the first one"), { cards: 1, opens: true }],
  ["one that they don't see", reply("card", "", "The bus driver"), { cards: 3 }],
  ["more about them", reply("choosing", "It is about a bus."), { cards: 3 }],
  ["none of them", reply("not_now", "Then tell me about your day."), { cards: 0 }],
])("a learner who sees cards wants %s", async (_name, answer, { cards, opens = false }) => {
  const learner = await chattingLearner(backend);
  await heardAs(learner, reply("stories", "Here.", "The blue umbrella"));
  await heardAs(learner, answer);
  // The model can only make sense of “the first one” if the second request lists the cards, and
  // they stand in its last message.
  expect(server.asked.at(-1)?.said.at(-1)?.content).toContain('They see these cards: "The blue umbrella"');
  expect(titles(learner)).toHaveLength(cards);
  expect(learner.state.cardOpening !== undefined).toBe(opens);
});

/**
 * Answers given during a practice carry an `attempt` beside the wish.
 */
const tried = (wish: string, words = "") => ({ attempt: "clarification", wish, words });

test.each<[string, JsonRecord, said: string, stays: boolean]>([
  ["talk about the sentence", tried("none"), "My sister works in a hospital.", true],
  ["something else to talk about", tried("stop", "What is your dog's name?"), "What is your dog", false],
  ["a story", tried("stories", "Here are some."), "Here are some.", false],
])(
  "in a practice, %s is understood by the model, and a right sentence needs none",
  async (_name, answer, said, stays) => {
    const learner = await chattingLearner(backend);
    expect(await practise(learner)).toContain("My sister works in a hospital.");
    server.answers = () => answer;
    // The words contain “stop”, yet in the first row the practice goes on: the wish that the model
    // names decides, not the word.
    expect(await learner.say("I don't want to stop the bus.")).toContain(said);
    expect(learner.state.speakingReview !== undefined).toBe(stays);
    if (!stays) return;
    // The count must not grow. For the sentence in hand, `answered` leaves out the question
    // whether the learner is in danger, and a right try is judged without the model.
    const { length } = server.asked;
    expect(await learner.say("My sister works in a hospital.")).toContain("Exactly right!");
    expect(server.asked).toHaveLength(length);
  },
);

test.each([
  ["in the model's own words", "Bye, and good luck with the exam!", "Bye, and good luck with the exam!"],
  ["in fixed ones where it has none", "", "Goodbye, and thank you for the chat!"],
])("a goodbye is answered %s, also in a practice, which ends", async (_how, words, said) => {
  const learner = await chattingLearner(backend);
  expect(await heardAs(learner, reply("goodbye", words))).toBe(said);
  await practise(learner);
  expect(learner.state.stage).toBe("practice");
  // Outside a practice `replyTo` answers the goodbye itself; here it passes through `practised`,
  // which also ends the practice. The words must be the same both ways.
  expect(await heardAs(learner, tried("goodbye", words))).toBe(said);
  expect(learner.state.stage).toBe("chat");
});

test("a try that the model couldn't judge isn't judged with the next one", async () => {
  const learner = await chattingLearner(backend);
  await practise(learner);
  // An empty answer fails the turn, but the learner's words were kept before the model was asked.
  // The try therefore stays in the talk without a reply.
  server.answers = () => "";
  await expect(learner.say("My sister work in the hospital.")).rejects.toThrow("empty answer");
  server.answers = () => tried("none", "Good.");
  await learner.say("My sister works at a hospital.");
  // `typedQuestion` drops a learner's message that is directly followed by another one, so the
  // failed try must not stand beside the new one.
  expect(server.asked.at(-1)?.said.at(-1)?.content).not.toContain("work in the hospital");
});

test("after a break the coach names no subject; it invites in place of a question when the moment is good, and takes a no for what it is", async () => {
  const learner = await chattingLearner(backend);
  knowsApp(backend, learner);
  await saysItWrong(learner, reply("none", "A hospital! Is it big?"));
  // One hour in milliseconds, enough for the next visit to be greeted as a return.
  backend.clock.advance(3_600_000);
  const { messages } = await learner.visit();
  expect(messages.at(-1)?.content).toBe("Good to see you again! What would you like to talk about next?");
  for (const words of ["I like trains.", "They are fast."]) await heardAs(learner, reply("none"), words);
  const busy = { ...reply("none", "Right! And what is a platform?"), invites: false };
  expect(await heardAs(learner, busy, "Trains have wheels.")).toBe("Right! And what is a platform?");
  // With `invites` true the coach's question gives way. “Trains are great. Where do you go?” ends
  // in a question mark, so its last sentence is dropped and the invitation follows “Trains are
  // great.”
  const pause = { ...reply("none", "Trains are great. Where do you go?"), invites: true };
  const invited = await heardAs(learner, pause, "They are quiet.");
  // Beside the talk, a practice is being prepared.
  const told = () => server.asked.findLast(({ form }) => form === "reply")?.said.at(-1)?.content;
  expect(told()).toContain("My sister work in a hospital”. We can");
  expect(invited).toMatch(/^Trains are great\. You said, “My sister work in a hospital”/);
  // Who deletes something meanwhile has still been invited.
  const { revision: expectedRevision } = await learner.ask("chat2/profile");
  await learner.ask("chat2/profile", { action: "forget", dimension: "pet", expectedRevision });
  backend.clock.advance(1000);
  // A refusal with words from the model keeps those words. The fixed answer to a declined review
  // is used only when the model has none.
  expect(await heardAs(learner, reply("not_now", "Back to the trains, then."))).toBe("Back to the trains, then.");
  expect(told()).toContain("You have just offered to practise");
  expect(learner.state.speakingReview).toBeUndefined();
});

/** Lets the model think until the function is called that this gives. */
function held(answer: JsonRecord) {
  server.answers = () => answer;
  return server.holdBack("reply");
}

test("words that are sent again while the model thinks are answered once", async () => {
  const learner = await chattingLearner(backend);
  const release = held(reply("none", "Toby!"));
  const requestId = randomUUID();
  // Both sendings share one request id, so the second follows the reply that is already being
  // made.
  const answers = [1, 2].map(() => learner.say("My dog is called Toby.", requestId));
  // The answer is settled once the request has arrived. Changing `server.answers` sooner could
  // give the story's answer to the dog.
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  // Another tab talks on meanwhile.
  server.answers = () => reply("stories", "Here.");
  await learner.say("Tell me a story.");
  release();
  expect(await Promise.all(answers)).toEqual(["Toby!", "Toby!"]);
  expect(await learner.say("My dog is called Toby.", requestId)).toBe("Toby!");
  // One request for the dog and one for the story. The third sending found the kept reply and
  // asked nothing.
  expect(server.asked).toHaveLength(2);
});

test("who ends the chat or deletes the account while the model thinks has nothing done to them", async () => {
  const learner = await chattingLearner(backend);
  let release = held(reply("stories", "Here are some."));
  const answer = learner.say("Tell me a story.");
  await vi.waitFor(() => expect(server.asked).toHaveLength(1));
  // Ending the chat sets no obstacle to the reply: `replyTo` still gives the model's words to a
  // closed session, but without notes, so no cards appear.
  await learner.ask("chat2/action", { sessionId: learner.state.sessionId, action: "end" });
  release();
  expect(await answer).toBe("Here are some.");
  expect(titles(learner)).toEqual([]);

  await learner.visit();
  release = held(reply("pause_invitations"));
  const lost = learner.say("Never ask me again.");
  // A rejection may come before the `expect` below listens for it. This empty handler keeps it
  // from being reported as unhandled.
  lost.catch(() => {});
  await vi.waitFor(() => expect(server.asked).toHaveLength(2));
  // After the thinking `answered` reads the session again, and for a deleted learner that must
  // fail before the wish about invitations is kept.
  backend.sql.run`delete from learners where email = ${learner.email}`;
  release();
  await expect(lost).rejects.toThrow("no longer exists");
});

test.each<[string, (request: Asked) => JsonRecord | string | Refusal, RegExp]>([
  ["a wrong key", () => ({ status: 401, error: { message: "No" } }), /key/],
  ["no credit", () => ({ status: 429, error: { code: "insufficient_quota" } }), /credit/],
  ["an unknown model", () => ({ status: 404, error: { message: "No" } }), /name or address/],
  ["silence", () => "", /empty answer/],
  ["half a form", () => '{"wish": "none", "wor', /no clear answer/],
  ["a form without words", () => reply("none", ""), /no clear answer/],
])("%s: the learner reads what is wrong, keeps their words and tries again", async (_name, answers, told) => {
  const learner = await chattingLearner(backend);
  const requestId = randomUUID();
  // Asks about an article with the same request id each time, so the last call repeats the refused
  // one. `request` gives the response itself, whose status can be read.
  const article = () =>
    learner.request("daily/articles/swifts-b1/ask-stream", {
      sessionId: randomUUID(),
      requestId,
      currentInput: { type: "user_question", content: "Where do they sleep?" },
    });
  server.answers = answers;
  await expect(learner.say("I like trains.", requestId)).rejects.toThrow(told);
  const refused = await article();
  // The learner's side gets 429 in every row, even where the model server said 401 or 404 or sent
  // an empty text.
  expect([refused.status, (await refused.json()).error]).toEqual([429, expect.stringMatching(told)]);

  const { sessionId } = learner.state;
  const { messages } = await learner.ask("chat2/snapshot", { sessionId, requestId });
  expect(messages.at(-1)).toMatchObject({ content: "I like trains.", unansweredRequestId: requestId });
  // The chat asks the model for a form, the article for plain text, so the answer has to suit
  // whichever request comes.
  server.answers = ({ form }) => (form ? reply("none", "In the air.") : "In the air.");
  // No reply was kept for this id, so sending it again asks the model anew.
  expect(await learner.say("I like trains.", requestId)).toBe("In the air.");
  expect(await (await article()).text()).toContain("In the air.");
});
