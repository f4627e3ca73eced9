/*
 * Plays whole conversations against one backend that all the tests share, through the same routes
 * as the app. Each test makes its own learner, so that their conversations don't mix. Recorded
 * turns go through the fixture's take, typed ones through turn or type, and the kept conversation
 * is then read back and compared with what was answered. Some tests replace the hearing or let a
 * stream fail at a named point, to see what is kept when a request is sent again.
 */
import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import { ApiError } from "../../src/api/api-error";
import type { ChatMessage } from "../../src/chat/chat-message";
import { createBackend } from "../backend";
import { ModelFailure } from "../mind/model-failure";
import { offerTopic, topicPlay } from "../topics/topic-play.fixture";
import { recordedLearner, recording } from "./recorded-learner.fixture";

/**
 * The log checks its own lines: anything but a one-time code that is logged fails an expectation.
 */
const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
afterAll(() => backend.close());

const topicId = "lost-luggage";
const texts = (messages: ChatMessage[]) => messages.map(({ content }) => content);

test("a topic is talked through on recorded turns, from the opening to its end", async () => {
  const learner = await recordedLearner(backend);
  const { open, take, ask } = learner;
  const { opening, turns } = topicPlay(topicId);
  const { topicOpening, messages, resumed } = await open({ topicId });
  expect([messages.at(-1), topicOpening.content, resumed]).toEqual([topicOpening, opening, false]);
  // Collects contents in the order in which they must be kept: the opening, then for each turn the
  // learner's words, the cards and the coach's answer.
  const said = texts(messages);
  for (const [place, turn] of turns.entries()) {
    const { message, result } = await take();
    said.push(...texts([message, ...result.cards, result.message]));
    expect([message.content, result.message.content]).toEqual([turn.learner, turn.coach]);
    // The end may be reported with the last turn of the play and not before.
    expect([result.cards, result.end]).toMatchObject([turn.card ? [turn.card] : [], place === turns.length - 1]);
  }
  const { sessionId } = learner;
  const current = `conversations/current?topicId=${topicId}`;
  const { conversation } = await ask(current);
  expect(conversation).toMatchObject({ id: sessionId, topicId, task: { kind: "roleplay" }, picture: { id: topicId } });
  expect(texts(conversation.messages)).toEqual(said);

  await ask(`conversations/${sessionId}/finish`, { activeMilliseconds: 90_000 });
  // A finished conversation is no longer the current one for its topic, yet it can still be
  // resumed by its id with everything that was said.
  expect((await ask(current)).conversation).toBeUndefined();
  expect((await open({ resumeSessionId: sessionId })).messages).toHaveLength(said.length);
  const { chat } = await ask("achievements/chat", { conversationId: sessionId, quiet: false });
  expect(chat.turns).toBe(turns.length);
});

test("a card of the free chat leads to a topic, and its words come back to be practised", async () => {
  const learner = await recordedLearner(backend);
  const { open, take, ask, email, chat } = learner;
  // Puts the topic among the offers, so that the first offer of the visit is a card for it.
  offerTopic(backend, email, topicId);
  const { offers, sessionId } = await chat.visit();
  const card = { sessionId, cardId: offers[0]?.id, resumeVoice: false };
  const { selectionId } = await ask("chat2/action", { action: "select", ...card });
  await open({ topicId });
  // Three turns are enough to have words to review, without playing the topic to its end.
  for (let turn = 0; turn < 3; turn++) await take();
  // The way back names both conversations: the free chat with its selection, and the topic that
  // was opened from it, which is the learner's session by now.
  await ask("chat2/action", {
    action: "return",
    sessionId,
    selectionId,
    childSessionId: learner.sessionId,
    review: true,
  });
  const started = await ask("chat2/start-review", { sessionId, requestId: randomUUID() });
  expect(started.messages.at(-1).content).toContain('"It has a yellow ribbon."');
});

// The same split word, "suit case", is refused when typed and accepted when it was heard, because
// a transcription may write a word differently from what was said.
test("a sentence to repeat may be misheard, but not mistyped", async () => {
  const { open, turn, take } = await recordedLearner(backend);
  const text = "Could you tell me where my suit case is?";
  // Two ways to say it: words that come marked as spoken, and a recorded take.
  for (const say of [
    () => turn({ text, spoken: true }),
    async () => {
      const { message, result } = await take({ words: text });
      // A take already has the expected spelling in its message, before the coach answers it.
      expect(message.content).toBe("Could you tell me where my suitcase is?");
      return result;
    },
  ]) {
    // Starts the topic again for each way, so that both meet the same sentence to repeat.
    await open({ topicId });
    await turn({ text: "I lost my bag." });
    expect((await turn({ text })).message.content).toMatch(/^Almost!/);
    expect((await say()).message.content).toMatch(/^Exactly!/);
  }
});

test("a repeated request gets the same answer, and nothing is said twice", async () => {
  const learner = await recordedLearner(backend);
  const { open, ask, turn, take } = learner;
  const start = { requestId: randomUUID(), topicId };
  const { sessionId } = await open(start);
  // A start that is repeated with its request id opens no second conversation.
  expect((await open(start)).sessionId).toBe(sessionId);

  const requestId = randomUUID();
  // The first attempt fails after a part of the answer was sent, the second is cut off. Both use
  // the request id that the third one then succeeds with.
  backend.faults.fail("text-voice/turn-stream/sentence", new ApiError("The line is busy.", 503));
  await expect(turn({ text: "I lost my bag." }, requestId)).rejects.toThrow("The line is busy.");
  backend.faults.cut("text-voice/turn-stream");
  await expect(turn({ text: "I lost my bag." }, requestId)).rejects.toThrow();
  const result = await turn({ text: "I lost my bag." }, requestId);
  // The message id is made from the request id, so a repeated turn can't get a second one.
  expect(result.message.id).toBe(`a_topic_${requestId}`);
  expect(await turn({ text: "I lost my bag." }, requestId)).toEqual(result);
  // A request id stands for one message: with other words it is refused rather than answered with
  // the old reply.
  await expect(turn({ text: "I lost my cat." }, requestId)).rejects.toThrow("belongs to another message");

  const held = { requestId: randomUUID() };
  expect((await take(held)).message).toEqual((await take(held)).message);
  const { messages } = await ask(`conversations/${learner.sessionId}`);
  // The same text was sent four times and the same take twice, which must leave two messages of
  // the learner.
  expect(messages.filter(({ role }: ChatMessage) => role === "user")).toHaveLength(2);
  expect(new Set(messages.map(({ id }: ChatMessage) => id)).size).toBe(messages.length);
});

test("the coach answers what a learner says, and whoever isn't heard reads why and can send it again", async () => {
  const { open, ask, take, request } = await recordedLearner(backend);
  const { sessionId } = await open({ topicId });
  const { message, result } = await take({ words: "Slower please" });
  // A wish about the speed is answered with the changed preferences, though it came as a recording
  // in the middle of a topic.
  expect([message.content, result.preferences?.playbackSpeed]).toEqual(["Slower please", expect.any(Number)]);

  const { ears } = backend.mind;
  const recorded = { sessionId, requestId: randomUUID(), audio: recording, durationMs: 1500 };
  // Uses the bare request, so that a refusal comes back as a status and a body to compare.
  const transcribe = async () => {
    const answer = await request("text-voice/transcribe", recorded);
    return [answer.status, await answer.json()];
  };
  // The two failures and the success below share one request id: a take that wasn't heard must not
  // count as answered.
  ears.hear = async () => "";
  expect(await transcribe()).toEqual([422, { error: expect.stringContaining("didn't catch any words") }]);
  ears.hear = () => Promise.reject(new ModelFailure("Nobody hears you here."));
  expect(await transcribe()).toEqual([429, { error: "Nobody hears you here." }]);

  let heard = 0;
  // Counts the hearings. If a repeated request were answered with a hearing of its own, its words
  // would be "Word 2".
  ears.hear = async () => `Word ${++heard}`;
  const [first, again] = await Promise.all([transcribe(), transcribe()]);
  expect(first).toMatchObject([200, { message: { content: "Word 1" } }]);
  expect([again, await transcribe()]).toEqual([first, first]);
  const { messages } = await ask(`conversations/${sessionId}`);
  expect(texts(messages).filter((text) => text.startsWith("Word"))).toEqual(["Word 1"]);

  // Needs a new id, as the old one would be answered with "Word 1".
  recorded.requestId = randomUUID();
  ears.hear = async () => {
    // The conversation vanishes while the take is being heard, so it has to be looked for again
    // before anything is written into it.
    backend.sql.run`delete from conversations where id = ${sessionId}`;
    return "Is anybody there?";
  };
  expect(await transcribe()).toEqual([404, { error: "This conversation no longer exists." }]);
});

test("what was heard and recorded is known on the next device", async () => {
  const learner = await recordedLearner(backend);
  const { open, take, ask } = learner;
  const { topicOpening } = await open({ topicId });
  const { sessionId } = learner;
  const played = (itemId: string, heard: boolean) => ask("text-voice/played", { sessionId, itemId, heard });
  // Names one spoken piece of the opening. That it wasn't heard marks the whole message as
  // interrupted.
  await played(`${topicOpening.id}__speech_1`, false);
  const { message, result } = await take();
  await played(result.message.id, true);
  const { messages } = await ask(`conversations/${sessionId}`);
  expect(messages.find(({ id }: ChatMessage) => id === topicOpening.id)).toMatchObject({ interrupted: true });
  expect(messages.at(-1)).toMatchObject({ spoken: true, interrupted: false });
  expect(await ask(`voice/audio/${message.audio?.id}`)).toEqual({ audio: expect.any(String), format: "wav" });

  const [, question] = topicOpening.speechSegments;
  // The index counts from zero, so 1 is the second piece of the opening, the question.
  const piece = { sessionId, itemId: topicOpening.id, index: 1, format: "mp3" };
  expect((await ask("text-voice/speech", piece)).sourceText).toBe(question);
});

test("shared texts are corrected or taken up, and photos can be looked at again", async () => {
  const { open, turn, ask, request } = await recordedLearner(backend);
  const { sessionId } = await open({ topicId });
  const text = {
    kind: "text",
    text: "Dear Anna,\nyesterday I go to the museum. It was great! I make a cake every Sunday. Last night I make a cake.",
    intent: "correct",
  };
  const { userMessage, message } = await turn({ attachment: text });
  // Nothing was typed along with the text, so the message gets stock words as its content.
  expect(userMessage).toMatchObject({ content: "Shared some text", attachment: { kind: "text", intent: "correct" } });
  expect(userMessage?.correction).toMatchObject({
    correctedText:
      "Dear Anna,\nYesterday I went to the museum. It was great! I make a cake every Sunday. Last night I made a cake.",
  });
  // The comment on the text comes first, then the coach goes back to the question that was still
  // open.
  expect(message.content).toMatch(/most common mistakes\. Good evening, how can I help you\?$/);

  const practise = async (words: string) =>
    (await turn({ attachment: { kind: "text", text: words, intent: "practice" } })).message.content;
  // In turn: a sentence that is mended before it is practised, a faulty one that is passed over
  // for the next, and a text without a usable sentence.
  expect(await practise("Eh, I am agree with you.")).toContain('say aloud: "I agree with you."');
  expect(await practise("She very beautiful woman. It is late.")).toContain('say aloud: "It is late."');
  expect(await practise("My boss want that I work more.")).toContain("too hard for me");

  const unchanged = await turn({ attachment: { ...text, text: "Yesterday I went to the museum." } });
  // The learner's message still comes back because of its attachment, but without a correction.
  expect(unchanged.userMessage?.correction).toBeUndefined();
  expect(unchanged.message.content).toContain("found nothing to change");

  const photo = { kind: "photo", image: "/9j/".repeat(8) };
  const shared = await turn({ text: "This is my suitcase.", attachment: photo });
  expect(shared.userMessage).toMatchObject({ content: "This is my suitcase.", attachment: { kind: "photo" } });
  const { attachment } = await ask("text-voice/attachment", { id: shared.userMessage?.attachment?.id });
  expect(attachment.image).toBe(`data:image/jpeg;base64,${photo.image}`);

  // Of the seven turns here only "This is my suitcase." was said by the learner. Shared texts and
  // the stock words of a photo without a message must not be counted as sentences.
  await turn({ attachment: photo });
  const reviewed = await request("review-stream", { sessionId, brief: false });
  expect(await reviewed.text()).toContain("You said 1 sentence,");
});

test("whoever wants to be corrected at once gets it with each turn, and settings change when they are asked for", async () => {
  const learner = await recordedLearner(backend);
  const { open, take, type, turn, ask } = learner;
  // Without this mode only texts shared for correction are corrected.
  await ask("preferences", { correctionMode: "immediate_and_review" });
  await open({ topicId: "word-blocks" });
  // The first take has nothing to correct, and plain words aren't sent back.
  expect((await take()).result.userMessage).toBeUndefined();
  const { message, result } = await take();
  expect(result.userMessage).toMatchObject({ id: message.id, correction: { notes: [expect.any(String)] } });
  const { playbackSpeed } = (await ask("preferences")).preferences;
  expect((await type("Slower please")).preferences?.playbackSpeed).toBeLessThan(playbackSpeed);

  // The practice ends, and the next question comes with a way to the lessons.
  const { cards } = await turn({ taskId: "conversation:continue" });
  expect(cards).toMatchObject([{ activity: null, practice: { kind: "knowledge" } }]);
  // A practice that exists elsewhere may still be closed to this conversation.
  await expect(turn({ taskId: "numbers:random" })).rejects.toThrow("isn't available here");
  const { messages } = await ask(`conversations/${learner.sessionId}`);
  // The corrected take replaces the one kept at its transcription instead of joining it.
  expect(messages.filter(({ id }: ChatMessage) => id === message.id)).toHaveLength(1);
});

test("whoever leaves a practice isn't told of the task that would have come next", async () => {
  const { open, take, turn } = await recordedLearner(backend);
  await open({ topicId });
  await take();
  // Leaves while a task is still open. The card must not carry the activity that would have
  // followed.
  const { cards } = await turn({ taskId: "conversation:continue" });
  expect(cards).toMatchObject([{ content: "From here on we just talk.", activity: null }]);
});

test("a dictation goes on until its last sentence", async () => {
  const { open, turn, type } = await recordedLearner(backend);
  const taskId = "dictation:random";
  const { messages } = await open({ taskId, mode: "practice" });
  // A practice opens empty; its first words come with the opening turn below.
  expect(messages).toEqual([]);
  const first = await turn({ opening: true, taskId });
  expect(first.cards).toMatchObject([{ activity: { id: taskId } }]);
  // Capital letters make no difference.
  expect((await type(first.message.content.toUpperCase())).message.content).toBe("Every word is right.");
  // Another sentence is wrong, and so is the right one with a word too many. Both times the answer
  // shows what was dictated.
  for (const wrong of ["I don't know.", `${first.message.content} Again`])
    expect((await type(wrong)).message.content).toContain(first.message.content);
  let last = await turn({ taskId });
  for (let sentence = 0; !last.sectionComplete; sentence++) {
    // Keeps a dictation that never ends from hanging the test.
    expect(sentence).toBeLessThan(10);
    last = await type("Next question");
  }
  // The end of a practice is told as a complete section; the end of a conversation is something
  // else.
  expect(last.end).toBe(false);
});

test("nobody reads, hears or continues another learner's conversation", async () => {
  const [one, other] = [await recordedLearner(backend), await recordedLearner(backend)];
  const { topicOpening } = await one.open({ topicId });
  const { message } = await one.take();
  const { sessionId } = one;
  const requestId = randomUUID();
  // Real ids of the first learner, sent by the second. Entries without a body are plain reads.
  const asked: [path: string, body?: object][] = [
    ["text-voice/session", { requestId, mode: "conversation", clientInstanceId: "x", resumeSessionId: sessionId }],
    ["text-voice/turn", { sessionId, requestId, text: "Hello!" }],
    ["text-voice/speech", { sessionId, itemId: topicOpening.id, index: 0 }],
    ["text-voice/played", { sessionId, itemId: topicOpening.id, heard: true }],
    ["text-voice/finish-practice", { sessionId }],
    [`conversations/${sessionId}/finish`, { activeMilliseconds: 1 }],
    [`conversations/${sessionId}`],
    [`voice/audio/${message.audio?.id}`],
  ];
  for (const [path, body] of asked)
    expect([path, (await other.request(path, body && { ...body })).status]).toEqual([path, 404]);
});
