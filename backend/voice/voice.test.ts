/*
 * Holds free conversations aloud with a coach whose mind is scripted, and checks what is said,
 * saved and offered. A learner from chattingLearner is connected by the voice line, and
 * talkingLearner then carries the turns over that connection. Other tests send the app's own
 * requests instead: preferences/spoken before the coach replies, and chat2/realtime-log once it
 * has. Most results are read from the state that visit or a save gives back. The shared backend
 * has one clock that some tests move forward, so each test makes its own learner and counts time
 * from where it finds it.
 */
import { randomUUID } from "node:crypto";
import { afterAll, describe, expect, test, vi } from "vitest";
import type { JsonRecord } from "../../src/common/read-json";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { createBackend } from "../backend";
import { type ChattingLearner, chattingLearner, knowsApp } from "../free-chat/chatting-learner.fixture";
import { earsFor } from "../hearing/named-words.fixture";
import { leavesCards } from "../mind/leaves-cards";
import { scriptedMind } from "../mind/scripted-mind";
import { RTCPeerConnection } from "../speech-model/node-webrtc";
import { freeChatScript } from "./free-chat-script";
import { talkingLearner } from "./talking-learner.fixture";
import { voiceLine } from "./voice-line.fixture";

const mind = { ...scriptedMind, ears: earsFor() };
const backend = createBackend({ mind, log: (line) => expect(line).toContain("One-time code") });
/**
 * Called here and not in a test, because it registers an afterAll hook that closes its peer. Its
 * single offer serves for all connections; what tells them apart is the connectionId made for
 * each.
 */
const connect = voiceLine();
afterAll(() => backend.close());

/**
 * The connection is made first, since talkingLearner needs its answer to speak over. It is bound
 * to the shared backend: tests with a backend of their own call talkingLearner themselves.
 */
const talking = async (learner: ChattingLearner) => talkingLearner(backend, learner, await connect(learner));

/** What the chat shows, one line for each message. */
const shown = ({ messages }: ChattingLearner["state"]) => messages.map(({ content }) => content);

test("learner and coach talk aloud and practise what was said", async () => {
  const learner = await chattingLearner(backend);
  const { take, type, reports } = await talking(learner);
  await take();
  const { user } = await take();
  expect(user).toContain("She know every restaurant");

  const asked = await type("Can we review my sentences?");
  expect(asked.assistant).toContain('This is better: "She knows every restaurant near the office." With one other');
  // The two turns run one after the other, as each await ends before the next begins. The first
  // repeats what the coach has just said, so it counts as supported; the second is the learner's
  // own and lets the practice go on.
  const tries = [await take(), await take()];
  expect(tries.map(({ review }) => [review?.action, review?.attempt?.kind])).toEqual([
    ["none", "supported_success"],
    ["next", "independent_success"],
  ]);
  const onwards = await take();
  // After the practice the scripted talk goes on with its next sentence instead of beginning
  // again.
  expect(onwards.user).toContain("interesting in Italian food");

  const state = await learner.visit();
  expect(state.outcome?.review).toMatchObject({ total: 1, independent: 1 });
  expect(shown(state).slice(-2)).toEqual([onwards.user, onwards.assistant]);
  // One opening and six exchanges of two messages each: three before the tries, two tries and one
  // after them. Turns of a practice are therefore kept like the others.
  expect(state.messages).toHaveLength(1 + 2 * 6);
  // As a set, since the reports repeat with each turn. A report of any other kind, such as an end,
  // would fail here.
  expect(new Set(reports)).toEqual(new Set(["thinking", "speaking", "ready"]));

  // Days later the coach wants to hear it before it says it.
  backend.clock.advance(2 * 24 * 3_600_000);
  // The conversation of two days ago is over by now, so the learner visits the chat again and gets
  // a new connection. The old take and type belong to the first one.
  await learner.visit();
  const later = await talking(learner);
  const again = await later.type("Can we review my sentences?");
  // The sentence is asked for before the coach gives it away. That is why a right answer counts as
  // independent at the first try here, while it was only supported on the first day.
  expect(again.assistant).toContain('You said: "She know every restaurant near the office." How do you say it now?');
  const remembered = await later.take();
  expect(remembered.review).toMatchObject({ action: "next", attempt: { kind: "independent_success" } });
  expect(remembered.assistant).toContain("Exactly right!");
  const { points } = await learner.ask("chat2/learning-progress");
  expect(points).toContainEqual(expect.objectContaining({ key: "third_person", masteryStage: 2 }));
});

test("ears that split a word of a practised sentence neither spoil the try nor hear a goodbye in it; what is typed counts as it is", async () => {
  const learner = await chattingLearner(backend);
  const { take, type, reports } = await talking(learner);
  // These two turns bring the sentence with the mistake into the conversation. Without them there
  // would be nothing to review.
  await take();
  await take();
  await type("Can we review my sentences?");
  const misheard = "She knows every restaurant near the off-ice.";
  // Typed, "off-ice" isn't mended. It doesn't pass as a right sentence, and it is put down as
  // uncertain.
  expect((await type(misheard)).review?.attempt?.kind).toBe("recognition_uncertain");
  const almost = await take("She know every restaurant near. Bye.");
  // The reports are joined into one string so that a single check covers them all, whatever
  // follows the word "ended". The action "none" shows that the practice stays at this sentence.
  expect([almost.review?.action, reports.join()]).toEqual(["none", expect.not.stringContaining("ended")]);
  const right = await take(misheard);
  // Spoken, the split word is mended with the help of the sentence that was expected, and the
  // mended text is what gets saved.
  expect(right.user).toBe("She knows every restaurant near the office.");
  expect(right.review?.attempt?.kind).toBe("supported_success");
  // They are asked for a sentence of their own now.
  expect((await take(misheard)).user).toBe(misheard);
});

test("after three tries the learner chooses how to go on, and is understood", async () => {
  const learner = await chattingLearner(backend);
  const { take, type } = await talking(learner);
  await take();
  await take();
  await type("Can we review my sentences?");
  const wrong = "She know every restaurant near the office.";
  await type(wrong);
  await type(wrong);
  // Only the third wrong try brings the choice; after the second the coach still goes on as
  // before.
  expect((await type(wrong)).assistant).toContain(
    "Shall we try this sentence once more, skip it or stop the practice?",
  );
  const goOn = await take();
  // The answer to the choice is taken as a wish and not judged as a try at the sentence, or it
  // would be a fourth mistake.
  expect([goOn.user, goOn.review?.attempt?.kind]).toEqual(["Once more, please.", "continue_requested"]);
  expect((await take()).review).toMatchObject({ action: "next", attempt: { kind: "supported_success" } });
});

test("between two turns the coach invites to practise, and a no is respected", async () => {
  const learner = await chattingLearner(backend);
  // Without this the learner would count as a newcomer and hear what the app offers instead of an
  // invitation to practise.
  knowsApp(backend, learner);
  const { take, type, invitation } = await talking(learner);
  for (let turn = 0; turn < 10; turn++) await take();
  await type("What can we talk about?");
  // The cards still wait for an answer.
  expect((await learner.visit()).offers).toHaveLength(3);
  // Ten turns would be enough for an invitation, but one more question on top of the open cards
  // would leave it unclear what a "yes" means.
  expect((await invitation()).text).toBeUndefined();
  await take();
  const { id, text, state } = await invitation();
  expect(state.speakingReview).toMatchObject({ status: "offered" });
  // The invitation is saved as a message under the id that the app was given, so what was heard
  // and what is shown stay one.
  expect(state.messages.at(-1)).toMatchObject({ id, content: text });
  // Asked again at once, the coach doesn't repeat itself.
  expect((await invitation()).text).toBeUndefined();
  expect((await type("No, thank you.")).assistant).toContain("Of course, let's just talk.");
  // A no takes the offered review away, so a later "yes" can't start it.
  expect((await learner.visit()).speakingReview).toBeUndefined();
});

test("aloud, too, a newcomer hears what there is, and a yes brings the cards", async () => {
  const learner = await chattingLearner(backend);
  const { take, type, invitation } = await talking(learner);
  // Asks for an invitation before each turn and gives the first that comes. After ten turns
  // without one it gives an empty string, so a missing invitation fails in the expectation and
  // doesn't loop on.
  const introduced = async () => {
    for (let turn = 0; turn < 10; turn++) {
      const { text } = await invitation();
      if (text) return String(text);
      await take();
    }
    return "";
  };
  expect(await introduced()).toContain("about a picture");
  expect((await type("Yes, please.")).extensions).toHaveLength(3);
  const { offers } = await learner.visit();
  expect(offers.map(({ kind }) => kind)).toEqual(["topic", "topic", "topic"]);
  const next = await introduced();
  expect(next).toContain("Would you like");
  expect((await type("No, thanks.")).assistant).toContain("Of course, let's just talk.");
  // What was refused isn't offered again. The coach may name something else or stay silent: an
  // empty string passes here too.
  expect(await introduced()).not.toBe(next);
});

test("spoken turns are kept once and in their order, whatever happens on the way", async () => {
  const learner = await chattingLearner(backend);
  const { connectionId } = await connect(learner);
  const { sessionId } = learner.state;
  // The extra fields come last, so they can replace the texts as well as add to them.
  const turn = (voiceTurnIndex: number, more: JsonRecord = {}) => {
    const texts = { user: `Take ${voiceTurnIndex}.`, assistant: `Answer ${voiceTurnIndex}.` };
    return { sessionId, connectionId, requestId: randomUUID(), voiceTurnIndex, extensions: [], ...texts, ...more };
  };
  // Kept in a constant because it is sent again below, and that needs the same requestId.
  const first = turn(1);
  const save = (payload: JsonRecord) => learner.ask("chat2/realtime-log", payload);
  await save(first);
  // The third turn arrives before the second, and with no answer of the coach.
  await save(turn(3, { assistant: "", unassessed: "assessment_unavailable" }));
  // A review that makes no sense doesn't cost the turn: its words are kept all the same.
  await save(turn(2, { review: { action: "nonsense" } }));
  // The same requestId with other words isn't a repetition, so it is refused and the first version
  // stays.
  await expect(save({ ...first, user: "Something else." })).rejects.toThrow("409");
  const state = await save(first);
  // Sent as 1, 3, 2 and 1 again, the turns stand by their index, each once. The opening is cut off
  // by slice, and the third turn adds one line only, as its answer is empty.
  expect(shown(state).slice(1)).toEqual(["Take 1.", "Answer 1.", "Take 2.", "Answer 2.", "Take 3."]);
  expect(state.messages.at(-1)).toMatchObject({ unassessed: true });
  expect(state).toMatchObject({ sessionId, nativeContextThrough: 4 });
  expect(state.voiceReplaced).toBeUndefined();

  await connect(learner);
  // The turn comes from the first connection after a second was made. It is still saved, but the
  // answer tells the app that its voice has been replaced.
  expect(await save(turn(4))).toMatchObject({ sessionId, voiceReplaced: true });
});

test("a live connection opens with the coach's instructions, and can be cancelled", async () => {
  const { ask, state } = await chattingLearner(backend);
  // This test needs a peer that really connects, while the shared one only lends its offer.
  const peer = new RTCPeerConnection();
  peer.addTransceiver("audio");
  // The audio and the channel are added before the offer is made, because the offer describes what
  // the peer has by then.
  const channel = peer.createDataChannel("oai-events");
  // The handler is set before the connection exists, so the first message can't arrive unheard.
  const opened = new Promise<string>((resolve) => {
    channel.onmessage = ({ data }) => resolve(data);
  });
  const closed = new Promise((resolve) => {
    channel.onclose = resolve;
  });
  await peer.setLocalDescription(await peer.createOffer());
  // The description is sent in one piece and nothing follows it, so it has to contain the network
  // candidates. They are complete only when gathering is.
  await vi.waitFor(() => expect(peer.iceGatheringState).toBe("complete"));
  const call = { sessionId: state.sessionId, connectionId: randomUUID() };
  const answer = await ask("chat2/realtime", { ...call, sdp: peer.localDescription?.sdp });
  const [opening] = state.messages;
  expect(answer).toMatchObject({ greetingText: opening?.content, greetingMessageId: opening?.id });
  await peer.setRemoteDescription({ type: "answer", sdp: answer.sdp });
  expect(JSON.parse(await opened)).toMatchObject({
    type: "session.created",
    session: { instructions: answer.sessionInstructions },
  });
  // The connection is named by the same two ids that it was opened with.
  await ask("chat2/realtime-cancel", call);
  // That the channel closes is the proof of the cancelling. If it stayed open, the test would wait
  // here until its time ran out.
  await closed;
  peer.close();
});

test("the coach reads its opening out once: whoever comes back can talk at once", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId, messages } = learner.state;
  const opening = messages.at(-1)?.content;
  // Connecting alone doesn't count as having read the opening out.
  expect((await connect(learner)).greetingText).toBe(opening);
  const response = { id: "resp_1", metadata: { free_chat_phase: "greeting" } };
  const journal = { captureVersion: 2, connectionId: randomUUID(), sequence: 1, direction: "incoming" };
  // The app reports that the reply marked as greeting has begun. The connectionId is a new one and
  // not that of the connection above, so what counts is the conversation.
  await learner.ask("voice/prompt-audit", { ...journal, sessionId, events: [{ type: "response.created", response }] });
  expect((await connect(learner)).greetingText).toBeUndefined();
});

test("whoever heard a story to its end while they were talking is asked about it aloud", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const act = (action: string, more: object) => learner.ask("chat2/action", { sessionId, action, ...more });
  await learner.say("Can you tell me a story?");
  // The defaults only satisfy the types. Without an offer the id would be empty, and the test
  // would fail further down.
  const [{ id: cardId, title } = { id: "", title: "" }] = learner.state.offers;
  // Choosing the card opens the visit, and its id is needed twice: to report the end of the story,
  // and to return.
  const { selectionId: visitId } = await act("select", { cardId, resumeVoice: true });
  const event = "narration_segments_finished";
  await learner.ask("chat2/material-visit-observation", { sessionId, visitId, event });
  expect(await act("return", { selectionId: visitId })).toMatchObject({ cardVoiceReturn: { enabled: true } });
  // The question needs all of that before it: the card chosen with resumeVoice, the story heard to
  // its end, and the return.
  expect((await connect(learner)).greetingText).toBe(`How did you like “${title}”?`);
});

test("a conversation of yesterday can't be continued aloud, but its last words are kept there", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const { connectionId } = await connect(learner);
  backend.clock.advance(24 * 3_600_000);
  // A day later the same request brings another conversation, and the answer says so with rotated
  // and the new state.
  const { rotated, state } = await connect(learner);
  expect(rotated).toBe(true);
  expect(state.sessionId).not.toBe(sessionId);
  expect(state.messages).toMatchObject([{ role: "assistant", content: expect.stringContaining("?") }]);
  // The words still carry the ids of yesterday, as from an app that saves late.
  const late = { sessionId, connectionId, requestId: randomUUID(), user: "Good night!", assistant: "Good night!" };
  // They go into the old conversation, not the new one.
  expect(await learner.ask("chat2/realtime-log", late)).toMatchObject({ sessionId });
  // Rolling over from the old conversation leads to the one that already exists, and doesn't open
  // a third.
  expect((await learner.ask("chat2/rollover", { sessionId })).sessionId).toBe(state.sessionId);
});

test("settings that are asked for aloud are saved, and take effect at once", async () => {
  const learner = await chattingLearner(backend);
  const { type } = await talking(learner);
  // Read before the wish, so the check measures the step and doesn't depend on the pace a new
  // learner has.
  const { playbackSpeed } = (await learner.ask("preferences")).preferences;
  expect((await type("Please speak slower.")).assistant).toContain("more slowly");
  const slower = (await learner.ask("preferences")).preferences;
  // One wish is one step of 0.2. The comparison is a loose one because such fractions aren't exact
  // in floating point.
  expect(slower.playbackSpeed).toBeCloseTo(playbackSpeed - 0.2);

  const asked = { sessionId: learner.state.sessionId, requestId: randomUUID(), learnerText: "Show me the text." };
  // The quote is a part of learnerText: the command shows with it which words asked for the
  // change.
  const command = { scope: "persistent", explicit: true, quote: "Show me the text", changes: { captions: true } };
  expect(await learner.ask("preferences/spoken", { ...asked, command })).toMatchObject({
    ok: true,
    persisted: true,
    preferences: { captions: true },
  });
});

test("who asks for another pace in a practice gets it, and then their sentence again", async () => {
  const learner = await chattingLearner(backend);
  const { type } = await talking(learner);
  await type("My sister have a car.");
  await type("Can we practise my sentences?");
  const { playbackSpeed } = (await learner.ask("preferences")).preferences;
  const { assistant } = await type("Please speak slower.");
  // The reply does two things, in this order: it confirms the pace and then gives the sentence
  // again. Without the second half the learner wouldn't know what to say next.
  expect(assistant).toMatch(/^Of course, I'll speak more slowly\. .*"My sister has a car\."/);
  expect((await learner.ask("preferences")).preferences.playbackSpeed).toBeLessThan(playbackSpeed);
  // That there is something to end shows that the practice went on in spite of the wish about the
  // pace.
  expect((await type("I want to go back to the chat.")).assistant).toMatch(/^Let's end the practice here\./);
});

test("who never wants to be asked to practise can say so in the middle of a practice, which ends", async () => {
  const learner = await chattingLearner(backend);
  const { type } = await talking(learner);
  await type("My sister have a car.");
  await type("Can we practise my sentences?");
  expect((await type("Never ask me that.")).assistant).toMatch(/^I won't suggest anything any more\./);
  expect((await learner.visit()).stage).toBe("chat");
});

// Each row has the learner's words, the intent they were understood as, its parameters and a part
// of what the coach has to tell. The last row has none, since asking for a meaning is a question
// to answer and not a setting to report on.
test.each([
  ["make it easier", "update_preferences", { level: "A1", balance: null }, "already. It is the easiest"],
  ["more Chinese", "update_preferences", { level: null, balance: "more" }, "write to me, I use mostly your language"],
  ["turn it up", "set_volume", { operation: "increase", value: null, target: "app_audio" }, "buttons on the side"],
  ["show me the Chinese", "set_captions", { captions: null, translation: "show" }, "Native captions"],
  ["what does that mean?", "language_help", { quote: "What" }, undefined],
])("to %s the coach knows what to say", async (words, id, parameters, told) => {
  const { ask, state } = await chattingLearner(backend);
  const intent = { id, parameters, evidence: words };
  const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
  const asked = { sessionId: state.sessionId, requestId: randomUUID(), learnerText: words, recognition };
  const { recognitionExecution, conversationReply } = await ask("preferences/spoken", asked);
  const { tellLearner } = recognitionExecution.program;
  // With told undefined the left side wins and the field has to be undefined; otherwise it must
  // contain the text.
  expect(tellLearner).toEqual(told && expect.stringContaining(told));
  // The instructions mention the field only where it has something in it.
  expect(conversationReply.instructions.includes("tellLearner")).toBe(told !== undefined);
});

test("the coach knows what it was told, and chooses a subject for who has none", async () => {
  const learner = await chattingLearner(backend);
  const { ask, state } = learner;
  // The given fact comes last in told, so it can replace the usual "provide" with "correct".
  // Without one the list of facts is empty, and the call just shows what the coach is told by now.
  const replyTo = async (fact?: JsonRecord, conversationFlow = "continuing"): Promise<string> => {
    const told = { scope: "durable", operation: "provide", evidence: "I said so.", ...fact };
    const recognition = { intent: null, needsClarification: false, signals: [], profileFacts: fact ? [told] : [] };
    const asked = { sessionId: state.sessionId, requestId: randomUUID(), learnerText: "Hm.", conversationFlow };
    return (await ask("preferences/spoken", { ...asked, recognition })).conversationReply.instructions;
  };
  expect(await replyTo()).not.toContain("told you");
  await replyTo({ field: "city", value: "Gdansk" });
  await replyTo({ field: "work_study", value: "drives a bus" });
  // A correction takes the place of the bus. As a second "provide" it would not test that.
  await replyTo({ field: "work_study", value: "drives a tram", operation: "correct" });
  expect(await replyTo()).toContain("city: Gdansk; work_study: drives a tram.");
  expect(await replyTo(undefined, "needs_topic")).toContain("or their weekend or a trip");

  // The learner finds it among what the coach knows, and can have it forgotten.
  const { account, revision, facts } = await ask("chat2/profile");
  expect(facts).toMatchObject([{ value: "Gdansk" }, { value: "drives a tram" }]);
  // The account and the revision just read are sent back, so the request says which state of the
  // profile it is about.
  const forget = { action: "forget", dimension: "city", expectedAccount: account, expectedRevision: revision };
  await ask("chat2/profile", forget);
  await replyTo({ field: "practice", value: "correct every mistake" });
  expect(await replyTo()).toContain(
    "told you, in quotations: work_study: drives a tram; practice: correct every mistake. What `practice` says",
  );
  // Facts come from the written chat too: this one is typed and then turns up among those for the
  // spoken reply.
  await learner.say("I really love noodles.");
  expect(await replyTo()).toContain("every mistake; likes: noodles.");
  const { recognitionInstructions, reviewTaskPolicy } = await connect(learner);
  expect(recognitionInstructions).toContain('goes before that: "correct every mistake".');
  // The connection carries two sets of recognition instructions, one for the chat and one for
  // reviews, and both have to name level and balance.
  for (const instructions of [recognitionInstructions, reviewTaskPolicy.recognition.instructions]) {
    expect(instructions).toContain("You speak English at level A1, with the balance “adaptive”.");
  }
});

test("whoever doesn't want to be asked isn't, and can still ask for a review", async () => {
  const learner = await chattingLearner(backend);
  knowsApp(backend, learner);
  const { take, type, invitation } = await talking(learner);
  // Enough turns for an invitation to be due, so that its absence below comes from the wish alone.
  for (let turn = 0; turn < 11; turn++) await take();
  const wish = (id: string) => {
    const intent = { id, parameters: {}, evidence: "Don't ask me every time." };
    const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
    const { sessionId } = learner.state;
    return learner.ask("preferences/spoken", { sessionId, requestId: randomUUID(), learnerText: "No.", recognition });
  };
  await wish("pause_invitations");
  expect((await invitation()).text).toBeUndefined();
  await wish("resume_invitations");
  // No turn lies between the two wishes. The invitation was due all the time and only held back by
  // the pause.
  expect((await invitation()).text).toContain("Shall we practice it?");
  expect((await type("Never ask me that again.")).assistant).toContain("I won't suggest anything any more.");
  // Refusing all invitations also takes back the one that was just made.
  expect((await learner.visit()).speakingReview).toBeUndefined();
});

test("subjects that are asked for aloud are shown as cards", async () => {
  const learner = await chattingLearner(backend);
  const { type, take, saved } = await talking(learner);
  expect((await type("What can we talk about?")).assistant).toContain("Take one of these");
  expect(saved.at(-1)?.extensions).toHaveLength(3);
  expect((await learner.visit()).offers.map(({ title }) => title)).toEqual([
    "Your weekend",
    "A trip",
    "Your suitcase didn't arrive",
  ]);
  // With three cards open "That one." could mean each of them, so the coach asks again and opens
  // none.
  expect((await type("That one.")).assistant).toBe("Take one of these, or just keep chatting.");
  const opening = await type("The second one, because it's short.");
  // The second card is "A trip", and the app learns from which turn it was chosen: requestId is
  // the id of that turn.
  expect((await learner.visit()).cardOpening).toEqual({ requestId: opening.id, cardId: "subject:trip" });
  expect((await take()).assistant).toBe("Gladly. Do you want to go out this weekend or stay at home?");
  // Once a subject is chosen and talked about, the cards have done their work and are gone.
  expect((await learner.visit()).offers).toEqual([]);
});

test("whoever gets no answer aloud may practise instead", async () => {
  const learner = await chattingLearner(backend);
  const { type } = await talking(learner);
  // The mistake is needed: without a sentence to practise the coach would have nothing to offer in
  // the next turn.
  await type("My sister have a car.");
  // The offer has to be the end of the reply, so that the "Yes, please." after it answers this and
  // nothing else.
  expect((await type("Who wrote Hamlet?")).assistant).toMatch(/Shall we practise one of your sentences\?$/);
  expect((await type("Yes, please.")).assistant).toContain("My sister has a car.");
  expect((await type("Stop.")).assistant).toMatch(/^Let's end the practice here\./);
  // The offer was used up by the practice. A later yes is just a word of the chat and doesn't
  // start it again.
  expect((await type("Yes.")).assistant).not.toContain("My sister");
});

test("a search that finds none isn't followed by words about cards", async () => {
  const learner = await chattingLearner(backend);
  const { type, take } = await talking(learner);
  // The search fails while the coach answers. It has to notice that before it speaks, or it would
  // point to cards that aren't there.
  backend.faults.fail("chat2/card-search");
  expect((await type("I would like to read something.")).assistant).toBe(
    "I can't find anything for you right now. Who do you eat with: family, friends or nobody?",
  );
  backend.faults.fail("chat2/card-search");
  expect((await type("What can we talk about?")).assistant).toBe(
    "All right. Do you want to go out this weekend or stay at home?",
  );
  // The talk goes on from the coach's last question, as if there had been no search.
  expect((await take()).assistant).toMatch(/^They'll be glad to see you\./);
});

test("the coach knows for a while which card the learner has come back from", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  const { take, type } = await talking(learner);
  await type("What can we talk about?");
  const { offers } = await learner.visit();
  // The defaults are for the types: at(-1) may give nothing.
  const { title = "", id: cardId } = offers.at(-1) ?? {};
  const { selectionId } = await learner.ask("chat2/action", { sessionId, action: "select", cardId });
  // The card is left by the selectionId that choosing it gave, not by the card's own id.
  await learner.ask("chat2/action", { sessionId, action: "return", selectionId });

  const recognition = { intent: null, needsClarification: false, signals: [], profileFacts: [] };
  const asked = { sessionId, learnerText: "It was good!", recognition };
  const reply = async () => {
    // A new requestId for each call makes it a new turn, though the words are the same.
    const { conversationReply } = await learner.ask("preferences/spoken", { ...asked, requestId: randomUUID() });
    return conversationReply.instructions;
  };
  expect(await reply()).toContain(`come back from "${title}"`);
  // Three turns are enough for the card to be no longer worth a mention.
  for (let turn = 0; turn < 3; turn++) await take();
  expect(await reply()).not.toContain("come back from");
});

test("whoever asks how to pronounce a word is offered to listen and repeat, in writing and aloud", async () => {
  const learner = await chattingLearner(backend);
  const offered = () => learner.state.offers.map(({ title }) => title);
  expect(await learner.say("How do you pronounce “vegetable”?")).toBe(
    "I can't explain sounds, but here you can listen and say it after me.",
  );
  expect(offered()).toEqual(["Say it after me"]);
  const { take } = await talking(learner);
  await take("How do I pronounce this word?");
  // The state is fetched again because offered reads what the learner last saw, and the spoken
  // turn was saved past it.
  await learner.visit();
  expect(offered()[0]).toBe("Say it after me");
});

test("a search follows the wish, and its cards stay while the learner may still mean them", async () => {
  const learner = await chattingLearner(backend);
  const { sessionId } = learner.state;
  // The wish overrides the fields of a search for anything, so each call names only what it is
  // about.
  const search = async (wish: object): Promise<FreeChatCard[]> => {
    const anything = { query: "something", mode: "any", subjects: [], excludedSubjects: [], unseenOnly: false };
    return (await learner.ask("chat2/card-search", { sessionId, ...anything, ...wish })).cards;
  };
  const moon = await search({ query: "the moon", subjects: ["moon"] });
  expect(moon.map(({ title }) => title)).toEqual(["Goodbye, moon"]);
  const modes = (cards: FreeChatCard[]) => new Set(cards.map(({ practiceMode }) => practiceMode));
  expect(modes(await search({ mode: "role_play" }))).toEqual(new Set(["role_play"]));
  // Without a wish the order is fixed as well: three subjects first, then an exercise, then
  // something from the library.
  expect((await search({})).map(({ kind }) => kind)).toEqual(["topic", "topic", "topic", "standard_activity", "daily"]);
  // What isn't wanted stands only in the words of the query. The list excludedSubjects is empty,
  // so the title in quotation marks and "no exercises" have to be understood from the text.
  const sport = await search({ query: "a text about sport, but not “The man who falls five times” and no exercises" });
  expect(sport.map(({ title }) => title)).not.toContain("The man who falls five times");
  expect(sport.map(({ kind }) => kind)).not.toContain("standard_activity");
  const withPictures = await search({ query: "something with pictures", subjects: ["pictures"] });
  expect(modes(withPictures)).toEqual(new Set(["picture_talk", "spot_difference"]));
  await learner.ask("preferences", { freeChatLevel: "B1" });
  const toRead = await search({ mode: "read_and_listen" });
  const [first, second] = toRead;
  // The level is read out of the description. A card whose text looks different gives undefined,
  // so the checks ask what the list contains and not what it equals.
  const levels = toRead.map(({ description }) => /listen to: \d min, level (\w+)/.exec(description)?.[1]);
  expect(levels).toContain("B1");
  expect(levels).not.toContain("A1");

  // Saves a turn, with the ids of the cards shown in it. Called without any, it is a turn that
  // shows nothing new.
  const said = (extensions: unknown[] = [], user = "What is the second about?") =>
    learner.ask("chat2/realtime-log", { sessionId, requestId: randomUUID(), user, assistant: "Birds.", extensions });
  // Second before first, to see that the cards stand in the order they were sent and not in that
  // of the search.
  const titles = [second?.title, first?.title];
  const { offers, offerGroupId } = await said([second?.id, first?.id]);
  expect(offers.map(({ title }: FreeChatCard) => title)).toEqual(titles);
  // Four turns are saved one after the other. The group of cards lasts for three of them and is
  // gone with the fourth.
  const kept = [await said(), await said(), await said(), await said()].map((state) => state.offerGroupId);
  expect(kept).toEqual([offerGroupId, offerGroupId, offerGroupId, undefined]);
  const again = await said([second?.id, first?.id]);
  for (let turn = 0; turn < 3; turn++) await said();
  // This is again the fourth turn after the cards, but its words ask about them, so they stay
  // where they were dropped before.
  expect((await said([], "Which one is the shortest?")).offerGroupId).toBe(again.offerGroupId);
  await said([first?.id]);
  // Whoever says they want to keep chatting loses even cards that were shown just now.
  expect((await said([], "Let's just keep chatting.")).offers).toEqual([]);
});

test("where the speech model understands, it tells which cards are refused, and is reminded of older words until some are deleted", async () => {
  // A backend of its own, because leavesCards changes how refused cards are handled and the shared
  // mind has to stay as it is.
  const understanding = createBackend({ mind: { ...mind, leavesCards } });
  const { ask, state } = await chattingLearner(understanding);
  const { sessionId } = state;
  // Goes the way of the app: it asks what to say, then saves the turn under the same requestId.
  // The instructions are therefore from before the save, and the number of offers from after it.
  async function turn(user: string, { wish, cards = [] }: { wish?: string; cards?: string[] } = {}) {
    const requestId = randomUUID();
    const intent = wish ? { id: wish, parameters: {}, evidence: user } : null;
    const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
    const told = await ask("preferences/spoken", { sessionId, requestId, recognition, learnerText: user });
    const saved = { sessionId, requestId, user, assistant: "I see.", extensions: cards };
    const { offers } = await ask("chat2/realtime-log", saved);
    return { offers: offers.length, instructions: told.conversationReply.instructions };
  }
  expect(await turn("A story, please.", { cards: ["library:blue-umbrella"] })).toMatchObject({ offers: 1 });
  // The words begin with "No", but no wish was recognised, so the card stays. In the next turn the
  // wish takes it away, not the word.
  expect(await turn("No idea. Is it long?")).toMatchObject({ offers: 1 });
  expect(await turn("No, not now.", { wish: "decline_invitation" })).toMatchObject({ offers: 0 });
  // These turns push the first one back, until it counts as older words.
  for (const words of ["I was in Rome.", "It was hot."]) await turn(words);
  const { instructions } = await turn("I ate ice cream.");
  expect(instructions).toContain("A story, please.");
  // Not everything old is repeated: the question about the card is left out.
  expect(instructions).not.toContain("Is it long?");
  await ask("chat2/profile", { action: "forget", dimension: "travel", expectedRevision: 0 });
  // Deleting one thing takes the older words away altogether, even those that have nothing to do
  // with travel.
  expect((await turn("It was good.")).instructions).not.toContain("A story, please.");
  await understanding.close();
});

test("the scene that somebody names aloud comes first, too", async () => {
  const learner = await chattingLearner(backend);
  const { type } = await talking(learner);
  await type("I'm a nurse, and I want to practise talking with patients.");
  const { offers } = await learner.visit();
  // The scene that fits comes first, and the other two places are still filled.
  expect([offers[0]?.title, offers.length]).toEqual(["The nurse and the new patient", 3]);
});

test("whoever asks for a story or an article gets some to choose from, aloud and in writing", async () => {
  const learner = await chattingLearner(backend);
  const { type } = await talking(learner);
  expect((await type("Can you tell me a story about rain?")).assistant).toContain("Here are some stories");
  const { offers } = await learner.visit();
  expect(offers[0]).toMatchObject({ kind: "daily", title: "The blue umbrella" });
  // Asked in writing this time, right after the same wish aloud: both ways have to lead to cards
  // of the same kind.
  await learner.say("I'd like to listen to another story.");
  expect(learner.state.offers.map(({ kind }) => kind)).toContain("daily");
  await type("Give me an article about food.");
  expect((await learner.visit()).offers[0]).toMatchObject({ title: "Hot food that isn't hot" });
  await learner.say("Give me an article about food.");
  expect(learner.state.offers[0]).toMatchObject({ title: "Hot food that isn't hot" });
});

test.each(["aloud", "in writing"])("whoever would rather have a story than practise gets some %s", async (how) => {
  const learner = await chattingLearner(backend);
  // The mistake is typed before the connection exists, and the review finds it all the same.
  await learner.say("My sister like cats.");
  const { type } = await talking(learner);
  await type("Can we review my sentences?");
  expect(await learner.visit()).toMatchObject({ stage: "practice", offers: [] });
  // The function is picked first and then called without its object, so say has to work without
  // this.
  await (how === "aloud" ? type : learner.say)("Can you tell me a story?");
  const { stage, offers } = await learner.visit();
  // The wish ends the practice and brings three stories in the same turn. One without the other
  // would leave the learner with cards in a practice or with an empty chat.
  expect([stage, ...offers.map(({ kind }) => kind)]).toEqual(["chat", "daily", "daily", "daily"]);
});

test("a learner can end the conversation aloud", async () => {
  const learner = await chattingLearner(backend);
  const { client, reports } = await talking(learner);
  // Sent directly through the client, and the end is then waited for among the reports.
  client.sendText("Let's end this conversation.");
  await vi.waitFor(() => expect(reports).toContain("ended: true"));
  const { messages } = await learner.ask("chat2/snapshot", { sessionId: learner.state.sessionId });
  // The last exchange is kept although the connection ended with it.
  expect(messages.slice(1)).toMatchObject([{ content: "Let's end this conversation." }, { role: "assistant" }]);
});

describe("a coach with words of its own says goodbye before the conversation is over", () => {
  // Here the goodbye is in the model's own words, so the backend can't know what was said until
  // the app saves it. That is what the tests of this block are about.
  const speaking = createBackend({ mind: { ...mind, speaksFreely: true } });
  afterAll(() => speaking.close());
  const goodbye = "Thank you, bye!";

  /** The learner takes leave; gives what the app saves once the coach has answered. */
  async function leaving(learner: ChattingLearner, user = goodbye) {
    // The turn holds a finished reply and its requestId, so a test can save it as it is or change
    // the reply first.
    const turn = { sessionId: learner.state.sessionId, requestId: randomUUID(), user, assistant: "Bye, Ana!" };
    const intent = { id: "stop_activity", parameters: {}, evidence: user };
    const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
    const told = await learner.ask("preferences/spoken", { ...turn, recognition, learnerText: user });
    // Taking leave doesn't yet end anything: the conversation is over only once the turn has been
    // saved.
    expect(told.conversationEnded).toBeUndefined();
    return { turn, instructions: told.conversationReply.instructions };
  }
  const save = ({ ask }: ChattingLearner, turn: JsonRecord) => ask("chat2/realtime-log", turn);
  const cutOff = { unassessed: "assessment_unavailable" };

  // Each row has what happened to the goodbye, how that changes the saved turn, whether the
  // conversation is over and which words remain. Only a goodbye that was heard ends it; where none
  // came, the planned one is put in its place, but the conversation stays open.
  test.each<[string, JsonRecord, over: boolean, said: string]>([
    ["was heard", {}, true, "Bye, Ana!"],
    ["was interrupted", { ...cutOff, partialReply: true, assistant: "Bye," }, false, "Bye,"],
    ["never came", { ...cutOff, assistant: "" }, false, "Goodbye, and thank you for the chat!"],
  ])("that %s", async (_how, reply, over, said) => {
    const learner = await chattingLearner(speaking);
    const { unsaid, turn: scripted } = freeChatScript(speaking, learner.email, learner.state.sessionId);
    // Before the first reply there is nothing to take back.
    expect(unsaid?.()).toBeUndefined();
    const { turn } = await leaving(learner);
    // Both ways to go on without the model's words lead to the planned goodbye: taking the reply
    // back, and a further turn of the learner.
    for (const instead of [unsaid?.(), scripted("My bus is here.").coach({})])
      expect(instead).toBe("Goodbye, and thank you for the chat!");
    // A repeated save changes nothing: the same state, and no message twice.
    for (const _time of [1, 2]) {
      const state = await save(learner, { ...turn, ...reply });
      expect([state.closed, ...shown(state).slice(1)]).toEqual([over, goodbye, said]);
    }
  });

  test("that ends a practice, too, which doesn't come back on the next day", async () => {
    const learner = await chattingLearner(speaking);
    await learner.say("My sister like cats.");
    // The helper talking would speak to the shared backend, so the connection is put together by
    // hand.
    const { type } = talkingLearner(speaking, learner, await connect(learner));
    await type("Can we review my sentences?");
    expect((await learner.visit()).stage).toBe("practice");
    // The right sentence and the leave come in one breath. The try still has to count, which is
    // why the outcome below has one attempt, a supported one.
    const { turn, instructions } = await leaving(learner, "My sister likes cats. Bye!");
    expect(instructions).not.toContain("in the middle of practising");
    const ended = { closed: true, stage: "chat", outcome: { review: { attempts: 1, supported: 1 } } };
    expect(await save(learner, turn)).toMatchObject(ended);
    speaking.clock.advance(24 * 3_600_000);
    // The practice was ended and not just left, so the new day begins with a plain chat.
    expect(await learner.visit()).toMatchObject({ closed: false, stage: "chat" });
  });

  // What a learner may do between the goodbye and its saving. Each shows that they haven't left,
  // so the late save must not close the conversation or the practice.
  test.each<[string, (learner: ChattingLearner) => unknown]>([
    ["typed on", ({ say }) => say("My sister likes cats.")],
    ["come back to the chat", ({ visit }) => visit()],
    ["begun to talk again", connect],
  ])("unless the learner has %s before it was saved: then a practice goes on, too", async (_how, goOn) => {
    const learner = await chattingLearner(speaking);
    await learner.say("My sister like cats.");
    // The practice has to be running before the leave is taken, or there would be nothing to go on
    // with.
    await talkingLearner(speaking, learner, await connect(learner)).type("Can we review my sentences?");
    const { turn } = await leaving(learner);
    await goOn(learner);
    expect(await save(learner, turn)).toMatchObject({ closed: false, stage: "practice" });
  });

  test("which is nothing to the chat of the next day", async () => {
    const learner = await chattingLearner(speaking);
    const { turn } = await leaving(learner);
    speaking.clock.advance(24 * 3_600_000);
    // The visit opens the chat of the new day first. The save after it then carries the id of the
    // old one and mustn't close this.
    const { sessionId } = await learner.visit();
    await save(learner, turn);
    expect(await learner.visit()).toMatchObject({ sessionId, closed: false });
  });
});

test("texts are read aloud in the learner's voice", async () => {
  const learner = await chattingLearner(backend);
  const { audio, format } = await learner.ask("voice/speak", { text: "Shall we go on?" });
  const file = Buffer.from(audio, "base64");
  // A WAV file begins with the four bytes RIFF. As latin1 each byte becomes one character, so they
  // can be compared as text.
  expect([format, file.toString("latin1", 0, 4)]).toEqual(["wav", "RIFF"]);

  const [message] = learner.state.messages;
  const whole = { sessionId: learner.state.sessionId, itemId: message?.id, index: 0, format: "pcm" };
  const spoken = await learner.ask("text-voice/speech", whole);
  expect(spoken.sourceText).toBe(message?.content);
  // Query values are strings, so index and a possibly missing id are given again as such. All else
  // is the same as in the request before, which makes the two comparable.
  const query = new URLSearchParams({ ...whole, itemId: message?.id ?? "", index: "0" });
  const stream = await (await learner.request(`text-voice/speech-stream?${query}`)).arrayBuffer();
  const { length } = Buffer.from(spoken.audio, "base64");
  // The whole and the stream may differ by less than 100 bytes, which is about 2 ms at the rate
  // used below.
  expect(Math.abs(stream.byteLength - length)).toBeLessThan(100);
  // Two bytes make a sample and 24,000 samples a second. The limits below thus mean between
  // 144,000 and 1,920,000 bytes: neither an almost empty sound nor an endless one.
  const seconds = stream.byteLength / 2 / 24_000;
  expect(seconds).toBeGreaterThan(3);
  expect(seconds).toBeLessThan(40);
});
