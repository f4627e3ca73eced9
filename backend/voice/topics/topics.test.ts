/*
 * Plays talks about a topic against one backend that all tests share, in the place of the app. A
 * test takes its own learner, connects it to a topic and then either speaks over that connection
 * with take and type, or asks voice/tool itself to see what a speech model would be told to say.
 * What was said reaches the conversation by save, so a test that reads kept messages saves first.
 * Settings changed on the topic engine are put back after each test. The table at the end needs no
 * backend: it checks how a snapshot is merged into known messages.
 */
import { randomUUID } from "node:crypto";
import { afterAll, afterEach, expect, test } from "vitest";
import type { ChatMessage } from "../../../src/chat/chat-message";
import { createBackend } from "../../backend";
import { changeSpokenSettings } from "../../free-chat/change-spoken-settings";
import { rememberFacts } from "../../memory/known-facts";
import type { TalkWish } from "../../topics/about-the-talk";
import { topicPlay } from "../../topics/topic-play.fixture";
import { liveLearner } from "./live-learner.fixture";
import { withSnapshot } from "./saved-messages";
import { topicScript } from "./topic-script";

/**
 * The log callback is an expectation: a line that doesn't contain "One-time code" throws in the
 * middle of the call that logged it.
 */
const backend = createBackend({ log: (line) => expect(line).toContain("One-time code") });
/**
 * This copy is shallow. It restores fields such as liveTurns and openingBy, but a test that
 * changed something inside a nested object would change the copy as well.
 */
const usual = { ...backend.topicEngine };
// The values are written back into the same object instead of replacing it, so whoever holds the
// engine sees them again. void drops what Object.assign returns.
afterEach(() => void Object.assign(backend.topicEngine, usual));
afterAll(() => backend.close());

const topicId = "lost-luggage";

test.each(["compiled", "gated", "plain"] as const)("a topic is talked through with a live voice: %s", async (turns) => {
  backend.topicEngine.liveTurns = turns;
  const learner = await liveLearner(backend);
  const answer = await learner.connect({ topicId });
  // The three ways differ by these flags: "compiled" gives true, true, false, "gated" gives false,
  // true, false and "plain" gives false, false, true. The gate is compared as it is, so for
  // "plain" it has to be false and not just absent.
  expect([answer.topicPolicyScene !== undefined, answer.realtimeNextTurnGate, answer.course !== undefined]).toEqual([
    turns === "compiled",
    turns !== "plain",
    turns === "plain",
  ]);
  const { opening, card: first, turns: played } = topicPlay(topicId);
  // The replies are compared word for word and one after the other, since each take moves the talk
  // on by one turn.
  for (const { coach } of played) expect(await learner.take()).toBe(coach);
  const isCard = ({ id }: ChatMessage) => id.startsWith("card_");
  // Cards are messages of their own, known by their "card_" ids, so the opening is the first
  // message that isn't one.
  expect([learner.messages.find((message) => !isCard(message))?.content, learner.ended()]).toEqual([opening, true]);
  // A turn without a card becomes an empty array, which flatMap drops. What is left is the topic's
  // first card and then those of the turns, in the order of the talk; one card too many would fail
  // as well.
  expect(learner.messages.filter(isCard)).toMatchObject([{ card: first }, ...played].flatMap(({ card }) => card ?? []));

  await learner.save();
  // The second save sends what is already there. The ids below then have to match one for one, so
  // a message stored twice or in another place would show.
  await learner.save();
  const kept = await learner.ask(`conversations/${answer.sessionId}`);
  expect(kept.messages.map(({ id }: ChatMessage) => id)).toEqual(learner.messages.map(({ id }) => id));
});

test("a reply that was never spoken is given again, and a connection takes up where the last one stopped", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  const args = {
    latestLearnerText: "I lost my bag.",
    recognition: null,
  };
  // The call id is the only thing that varies. That way a repeated request can be told from a new
  // one with the same words.
  const call = (callId: string) =>
    learner.ask("voice/tool", { sessionId, name: "resolve_realtime_next_turn", callId, args });
  const first = await call("call_1");
  // The same call id gets the same answer again, as for an app that repeats a request.
  expect(await call("call_1")).toEqual(first);
  // Under a new call id the words are judged anew. As the first reply was never spoken, the talk
  // still stands at its first question and the coach gives that reply again.
  expect((await call("call_2")).instructions).toContain("that's no way to begin a trip.");
  // The same holds for the connection: two answers given by voice/tool haven't moved the talk on.
  expect((await learner.type("I lost my bag.")).startsWith("I'm sorry, that's no way to begin a trip.")).toBe(true);
  // Without recognition and with no words the call is answered with ok: false, and the request
  // itself doesn't fail.
  const wrong = { sessionId, name: "resolve_realtime_next_turn", callId: "call_3", args: { latestLearnerText: "" } };
  expect(await learner.ask("voice/tool", wrong)).toMatchObject({ ok: false });

  await learner.save();
  const device = "conversations/current?clientInstanceId=phone";
  const { conversation } = await learner.ask(device);
  // The kept conversation knows where the talk stands: the coach has asked for a sentence to be
  // said after it, so the task is "repeat".
  expect(conversation).toMatchObject({ id: sessionId, topicId, task: { kind: "repeat" } });
  expect((await learner.connect({ resumeSessionId: sessionId, fresh: false })).sessionId).toBe(sessionId);
  // The new connection goes on behind the sentence to repeat. Had the talk begun again, this turn
  // would be about the lost bag.
  expect(await learner.take()).toContain("What does your suitcase look like?");
});

test("who left in the middle of a reply reads all of it on their return", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  const reply = await learner.take();
  // This is what an app holds after an interruption: the first twelve characters, a space and the
  // mark. It is changed in the learner's own messages because save sends those.
  Object.assign(learner.messages.at(-1)!, { content: `${reply.slice(0, 12)} `, interrupted: true });
  await learner.save();
  const { messages } = await learner.ask(`conversations/${sessionId}`);
  // The server knows the whole reply, so it keeps that instead of the shortened one and takes the
  // mark away.
  expect(messages.at(-1)).toMatchObject({ content: reply, interrupted: false });
});

test("a model reads nothing that was said in a topic before the learner deleted something, but whom the coach plays", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  await learner.type("I lost my bag.");
  // Each call saves first and makes a new script, so the result comes from what is kept and not
  // from what an earlier script remembered.
  const talk = async () => {
    await learner.save();
    const script = topicScript(backend, { learner: learner.email, conversation: String(sessionId), gated: true });
    return (await script.before?.())?.map(({ content }) => content);
  };
  const [opening, ...others] = (await talk()) ?? [];
  // One exchange follows the opening: the learner's sentence and the coach's reply.
  expect(others).toHaveLength(2);
  await learner.ask("chat2/profile", { action: "forget", dimension: "plan", expectedRevision: 0 });
  // Forgetting the plan has nothing to do with the bag, and still the whole exchange is held back.
  // The opening stays, because it tells whom the coach plays.
  expect(await talk()).toEqual([opening]);
});

test("the same words answer the next question once the coach was heard", async () => {
  const learner = await liveLearner(backend);
  await learner.connect({ topicId });
  expect(await learner.type("I lost my suitcase.")).toContain("Say this after me");
  // Here the coach's reply was heard, so the talk has moved on and the same words count for the
  // next step. Compare the test above in which a reply was never spoken and is given again.
  expect(await learner.type("I lost my suitcase.")).toContain("What does your suitcase look like?");
});

test("who says the sentence rightly isn't told “Almost!” because of the ears, and doesn't leave with a “bye” in it", async () => {
  const learner = await liveLearner(backend);
  await learner.connect({ topicId });
  await learner.take();
  // Typed words count as they stand, so "suit case" in two words is a mistake.
  expect(await learner.type("Could you tell me where my suit case is?")).toMatch(/^Almost!/);
  // Spoken, the same split is put down to the ears, and the "Bye!" behind the sentence doesn't end
  // the talk before the try is judged.
  expect(await learner.take("Could you tell me where my suit case is? Bye!")).toMatch(/^Exactly!/);
});

test("after a reply that failed, the learner stands where they stood, whatever they say then", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  const script = topicScript(backend, { learner: learner.email, conversation: String(sessionId), gated: true });
  let calls = 0;
  async function heard(latestLearnerText: string, ...answered: number[]): Promise<string> {
    const args = { latestLearnerText, recognition: { wish: null, about: null, answered } };
    const call = { sessionId, name: "resolve_realtime_next_turn", callId: `call_${calls++}`, args };
    return (await learner.ask("voice/tool", call)).instructions;
  }
  const lost = await heard("I lost my bag.", 0);
  expect(lost).toContain("Say this after me");
  // This tells the script that the reply just given wasn't spoken, which takes the step back.
  script.unsaid?.();
  // Each round is taken back before the next. If one of them left a trace, the question would
  // change in the second or third round, or the last line would get another reply than the first
  // time.
  for (const _try of [1, 2, 3]) {
    expect(await heard("Hello? Are you there?")).toContain("Did you lose a suitcase or a ticket?");
    script.unsaid?.();
  }
  expect(await heard("I lost my bag.", 0)).toBe(lost);
});

test("a speech model says goodbye in its own words, and only where it finds none, in the plan's", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  const script = topicScript(backend, { learner: learner.email, conversation: String(sessionId), gated: true });
  const recognition = { wish: "stop", about: null, answered: [] };
  const args = { latestLearnerText: "My bus is here, bye!", recognition };
  const call = { sessionId, name: "resolve_realtime_next_turn", callId: "call_1", args };
  const { instructions, endAfterReply } = await learner.ask("voice/tool", call);
  expect(instructions).toMatch(/Ask nothing\. .*say goodbye/);
  const planned = "All right, we'll stop here, and thank you for the chat!";
  // unsaid comes last, as it needs the reply that the tool call has just prepared. The planned
  // goodbye isn't among the instructions; it is what the script falls back on when the model's own
  // words never came.
  expect([endAfterReply, instructions.includes(planned), script.unsaid?.()]).toEqual([true, false, planned]);
});

test("a speech model is told the pace and the corrections that were asked for, and all that was said where it is to judge that", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  // A known pace to start from: the steps below count from 1.
  changeSpokenSettings(backend, learner.email, { speed: 1 });
  let calls = 0;
  async function heard(latestLearnerText: string, wish: TalkWish["id"] | null): Promise<string> {
    const args = { latestLearnerText, recognition: { wish, about: null, answered: [] } };
    const call = { sessionId, name: "resolve_realtime_next_turn", callId: `call_${calls++}`, args };
    return (await learner.ask("voice/tool", call)).instructions;
  }
  expect(await heard("I come from Rome, but my suitcase didn't.", null)).not.toContain("slowly.");
  await heard("Slower, please.", "slower");
  await heard("Even slower, please.", "slower");
  // Two steps down are enough for the pace to be told in later turns too, not just in the one that
  // asked for it.
  expect(await heard("It has a sticker.", null)).toContain("Speak slowly.");
  expect(await heard("Can you speak faster?", "faster")).toMatch(/^Speak faster than before\. .*I'll speak faster\./);
  // One step back up from there already takes the hint away.
  expect(await heard("It is black.", null)).not.toContain("slowly");
  // The dot doesn't match a line break, so both halves have to stand in the same line of the
  // instructions.
  const correctsFirst = /clear mistake .* begin with/;
  expect(await heard("It have wheels.", null)).not.toMatch(correctsFirst);
  await learner.ask("preferences", { correctionMode: "immediate_and_review" });
  expect(await heard("It have two wheels.", null)).toMatch(correctsFirst);
  await learner.type("I wait since an hour.");
  await learner.type("It have a sticker.");
  await learner.save();
  // The list holds exactly the two sentences that were typed and saved. What was given to heard,
  // such as "It have wheels.", was judged but never became a message.
  expect(await heard("Did I make mistakes?", "correction")).toContain('["I wait since an hour.","It have a sticker."]');
  for (const wish of ["another_topic", null] as const) {
    const aboutFootball = await heard(`I ${wish ? "want talk about" : "likes"} football.`, wish);
    expect(aboutFootball).toMatch(/something else than the topic\. Do just that/);
    expect(aboutFootball).toMatch(correctsFirst);
    expect(aboutFootball).not.toContain("Ask nothing");
  }
});

test("the coach explains as the learner wants, and brings in their own life now and then, but not as a stranger", async () => {
  const learner = await liveLearner(backend);
  const { email, ask } = learner;
  const place = { sessionId: "chat", requestId: randomUUID() };
  const fact = {
    field: "pet",
    value: "a dog called Rex",
    scope: "durable",
    operation: "provide",
    evidence: "Rex",
  } as const;
  rememberFacts(backend, email, { intent: null, needsClarification: false, signals: [], profileFacts: [fact] }, place);
  let calls = 0;
  async function toldTurns(topicId: string): Promise<string[]> {
    const { sessionId } = await learner.connect({ topicId });
    const told: string[] = [];
    // The four turns differ in their words, and calls isn't set back between the two talks, so no
    // call id comes twice.
    for (let turn = 0; turn < 4; turn++) {
      const args = { latestLearnerText: `It is ${turn}.`, recognition: { wish: null, about: null, answered: [] } };
      const call = { sessionId, name: "resolve_realtime_next_turn", callId: `call_${calls++}`, args };
      told.push((await ask("voice/tool", call)).instructions);
    }
    return told;
  }
  const knowing = (told: readonly string[]) => told.map((text) => text.includes("Rex"));
  const told = await toldTurns("small-object");
  // The dog is mentioned in the third turn of four: not at once, and not twice in a row.
  expect(knowing(told)).toEqual([false, false, true, false]);
  expect(told.at(-1)).toContain("Explain in one short sentence");
  await ask("preferences", { explanation: "detailed" });
  const byStranger = await toldTurns(topicId);
  // In this topic the coach plays somebody who can't know the learner, so the same fact stays out
  // of all four turns.
  expect(knowing(byStranger)).toEqual([false, false, false, false]);
  expect(byStranger.at(-1)).toContain("Explain with the reason");
});

test("a level that the learner names holds from the next reply on, and an easier question needs none", async () => {
  const learner = await liveLearner(backend);
  await learner.connect({ topicId });
  const level = async () => (await learner.ask("preferences")).preferences.freeChatLevel;
  await learner.take("This is too difficult.");
  expect(await level()).toBe("A1");
  await learner.take("Can you speak at level B1, please?");
  expect(await level()).toBe("B1");
  await learner.take("I am at level C1 now.");
  // This sentence states a level but doesn't ask for one, so B1 from the turn before stays.
  expect(await level()).toBe("B1");
});

// Asked for something easier, the coach points to the settings and the level is A1 afterwards;
// asked for B2, it promises the change and the level is saved. The words and the saved level have
// to agree.
test.each([
  ["easier", "A1", "in the settings"],
  ["B2", "B2", "from now on"],
])("the coach promises another level only where it changes: “%s”", async (about, level, said) => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  const args = { latestLearnerText: "Use other English, please.", recognition: { wish: "level", about, answered: [] } };
  const call = { sessionId, name: "resolve_realtime_next_turn", callId: "call_1", args };
  expect((await learner.ask("voice/tool", call)).instructions).toContain(said);
  expect((await learner.ask("preferences")).preferences.freeChatLevel).toBe(level);
});

test("the app speaks the opening where it is told to, again for as long as nobody has answered", async () => {
  backend.topicEngine.openingBy = "app";
  const learner = await liveLearner(backend);
  const { opening } = topicPlay(topicId);
  const { sessionId, planOpening } = await learner.connect({ topicId });
  expect(planOpening).toMatchObject({ content: opening, serverStored: true });
  const { id: itemId } = planOpening as ChatMessage;
  expect((await learner.ask("text-voice/speech", { sessionId: "", itemId, index: 0 })).sourceText).toBe(opening);
  const again = { resumeSessionId: sessionId };
  // Nobody has answered yet, so the opening comes back as the same message with the same id, not
  // as a second one.
  expect((await learner.connect(again)).planOpening).toEqual(planOpening);
  await learner.take();
  await learner.save();
  // Once an answer is saved, a connection to the same conversation brings no opening.
  expect((await learner.connect(again)).planOpening).toBeUndefined();
});

test("the learner leaves a practice, asks for the picture, and gets no for what isn't there", async () => {
  const learner = await liveLearner(backend);
  const { sessionId } = await learner.connect({ topicId });
  await learner.take();
  const offer = (callId: string, id: string) =>
    learner.ask("voice/tool", { sessionId, name: "offer_practice", callId, args: { id } });
  expect(await offer("ui_1", "conversation:continue")).toMatchObject({ ok: true, activity: null });
  // An id that leads to nothing gets ok: false as its answer, so the app can go on.
  expect(await offer("ui_2", "numbers:random")).toMatchObject({ ok: false });
  const picture = await learner.ask("voice/practice", { sessionId, callId: "ui_3", kind: "picture" });
  expect(picture).toMatchObject({ ok: true, picture: { id: topicId } });
});

/**
 * The content is the id unless told otherwise, so the table below can name a message by one
 * letter.
 */
const message = (id: string, content = id): ChatMessage => ({
  id,
  role: "user",
  content,
  createdAt: "2026-01-01T00:00:00Z",
});
const ids = (messages: readonly ChatMessage[]) => messages.map(({ id }) => id).join("");

// Each letter is one message. In the last row "x" is known but not in the snapshot "abcd": it
// keeps its place behind "a", "b" goes between "x" and "c", and "d" goes to the end. So nothing
// known is lost, nothing comes twice, and both orders hold.
test.each([
  ["", "ab", "ab"],
  ["ab", "abc", "abc"],
  ["ab", "c", "abc"],
  ["ac", "abc", "abc"],
  ["axc", "abcd", "axbcd"],
])("of %s and the snapshot %s is kept: %s", (kept, snapshot, result) => {
  const known = [...kept].map((id) => message(id));
  expect(
    ids(
      withSnapshot(
        known,
        [...snapshot].map((id) => message(id)),
      ),
    ),
  ).toBe(result);
});
