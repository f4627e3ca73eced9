/*
 * Exercises talks about articles and stories in two ways. The first four tests send requests as a
 * freshly made learner, and check both what comes back and what the conversation history holds
 * afterwards. The last three call the scripts directly, because turn counts and stops live in the
 * closure that each script keeps. One backend with a scripted mind and one peer connection serve
 * the whole run, and the test that counts its thoughts makes a backend of its own.
 */
import { randomUUID } from "node:crypto";
import { afterAll, expect, test } from "vitest";
import { createBackend } from "../../backend";
import { chattingLearner } from "../../free-chat/chatting-learner.fixture";
import { earsFor } from "../../hearing/named-words.fixture";
import { articleById } from "../../library/library";
import { storyParts } from "../../library/story-parts";
import { scriptedMind } from "../../mind/scripted-mind";
import { RTCPeerConnection } from "../../speech-model/node-webrtc";
import { articleScript, storyScript } from "./article-script";

const mind = { ...scriptedMind, ears: earsFor() };
/**
 * A log line without “One-time code” makes the expectation throw at the place that logs it.
 */
const backend = createBackend({ mind, log: (line) => expect(line).toContain("One-time code") });
const phone = new RTCPeerConnection();
// An offer needs a media section, and without a transceiver `createOffer` would describe no audio.
phone.addTransceiver("audio");
afterAll(async () => {
  phone.close();
  await backend.close();
});

test("a talk about an article has its own rules, settings and record", async () => {
  const { ask } = await chattingLearner(backend);
  const { sdp } = await phone.createOffer();
  const sessionId = randomUUID();
  const article = "daily/articles/swifts-b1";
  // The connection's id is taken out under a shorter name because the later requests must send it
  // back together with the session's id.
  const { dailyConnectionId: connectionId, ...connection } = await ask(`${article}/realtime`, { sessionId, sdp });
  expect(connection).toMatchObject({ sessionId, dailyPolicyMode: "compiled_task" });
  const owned = { sessionId, connectionId };
  expect(await ask(`${article}/realtime-context`, owned)).toMatchObject({ ...owned, speed: expect.any(Number) });

  const parameters = { operation: "set", value: 0.5, target: "future_speech" };
  const intent = { id: "set_speech_rate", parameters, evidence: "Half as fast" };
  const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
  // The wish passes through two steps: the reported recognition yields a proof with the new speed,
  // here 0.5, and only the acknowledgement below brings the delivery to `applied`.
  const changed = await ask(`${article}/realtime-recognition`, { ...owned, requestId: randomUUID(), recognition });
  expect(changed.livePreferenceProof).toMatchObject({ version: 1, speed: 0.5 });
  const confirmed = await ask(`${article}/realtime-preferences-ack`, { ...owned, status: "applied" });
  expect(confirmed.recognitionExecution.program.liveDelivery.status).toBe("applied");

  const turn = { sessionId, requestId: randomUUID(), user: "It was short.", assistant: "What was it about?" };
  // The same request id goes out twice. The table is unique by learner, session and request and
  // ignores the second insert, so one row remains, which is read back as two messages and not
  // four.
  for (let time = 0; time < 2; time++) await ask(`${article}/realtime-log`, turn);
  const { messages } = await ask(`conversations/${sessionId}`);
  expect(messages.map(({ content }: { content: string }) => content)).toEqual(["It was short.", "What was it about?"]);
  expect(messages[0].spoken).toBe(true);
});

test("a question that was typed beside an article is in the history with its answer", async () => {
  const { ask, request } = await chattingLearner(backend);
  const [sessionId, requestId] = [randomUUID(), randomUUID()];
  const currentInput = { type: "user_question", content: "Where do swifts sleep?" };
  const asked = { sessionId, requestId, conversationHistory: [], currentInput };
  const answer = async () => (await request("daily/articles/swifts-b1/ask-stream", asked)).text();
  // The answer comes as lines of JSON whose last one holds the finished answer. Sending the same
  // ids twice must give two extensions each time and still leave one question and one answer in
  // the history.
  for (let time = 0; time < 2; time++)
    expect(JSON.parse((await answer()).trim().split("\n").at(-1) ?? "").answer.extensions).toHaveLength(2);
  const { sessions } = await ask("conversations?offset=0&kind=reading_qa");
  expect(sessions).toMatchObject([{ id: sessionId, title: "The bird that hardly ever lands", count: 2 }]);
  const { messages } = await ask(`conversations/${sessionId}`);
  // A typed turn gets no row in `spoken_article_turns`, and this is what makes `spoken` false.
  expect(messages[0]).toMatchObject({ role: "user", content: "Where do swifts sleep?", spoken: false });
});

test("a question is thought about once, however often it is sent until its answer arrives", async () => {
  let thought = 0;
  // Each call numbers its answer, so thinking twice about one question would show in the text.
  const understands = async () => ({ coach: `Thought ${++thought}.` });
  const thinking = createBackend({ mind: { ...mind, understands } });
  const { ask, request } = await chattingLearner(thinking);
  const sessionId = randomUUID();
  const answerTo = async (requestId: string) => {
    const currentInput = { content: "Where do swifts sleep?" };
    const asked = { sessionId, requestId, conversationHistory: [], currentInput };
    const lines = (await (await request("daily/articles/swifts-b1/ask-stream", asked)).text()).trim().split("\n");
    return JSON.parse(lines.at(-1) ?? "").answer.say;
  };
  const question = randomUUID();
  // Both requests are under way together, so the second can't count on a stored answer and has to
  // share the first one's thought. The line after it asks once more when the answer is there.
  expect(await Promise.all([answerTo(question), answerTo(question)])).toEqual(["Thought 1.", "Thought 1."]);
  expect(await answerTo(question)).toBe("Thought 1.");
  // Whoever has read the answer wants another one.
  expect(await answerTo(randomUUID())).toBe("Thought 2.");
  const { messages } = await ask(`conversations/${sessionId}`);
  // Four requests with two different ids make two turns, each with a question and an answer.
  expect(messages).toHaveLength(4);
  await thinking.close();
});

test("in the middle of a story its coach knows what was said before, also after a change of settings", async () => {
  const { ask } = await chattingLearner(backend);
  const { sdp } = await phone.createOffer();
  const sessionId = randomUUID();
  const [part] = storyParts(articleById("blue-umbrella-a1"));
  const conversationHistory = [part?.text, "An umbrella can be a friend."].map((content) => ({
    role: "assistant",
    content,
  }));
  const story = { segmentIndex: 1 };
  const path = "daily/articles/blue-umbrella-a1";
  const opened = await ask(`${path}/realtime`, { sessionId, sdp, story, conversationHistory });
  // Of the two things the coach said, only the remark is expected: the first is the text of the
  // story's opening part, which isn't repeated as conversation.
  const remembered = [conversationHistory[1]];
  expect(opened.sessionInstructions).toContain(`"conversationHistory":${JSON.stringify(remembered)}}`);

  const { content } = conversationHistory[1] ?? {};
  // The learner's side is empty here, as when the coach speaks unasked. The turn is kept all the
  // same, and `articleMessages` leaves out the empty half.
  await ask(`${path}/realtime-log`, { sessionId, requestId: randomUUID(), user: "", assistant: content });
  const parameters = { operation: "decrease", value: null, target: "future_speech" };
  const intent = { id: "set_speech_rate", parameters, evidence: "Slower" };
  const recognition = { intent, needsClarification: false, signals: [], profileFacts: [] };
  // No history goes along with this wish, so the remark that the new instructions must contain has
  // to come from what the backend holds for the session.
  const wish = { sessionId, connectionId: opened.storyConnectionId, recognition, ...story };
  const { storyReplyInstructions, recognitionExecution } = await ask("story/preferences", wish);
  expect(recognitionExecution.program.tellLearner).toBe("The story and I speak more slowly now.");
  expect(storyReplyInstructions).toContain(`"conversationHistory":${JSON.stringify(remembered)}}`);
});

test("where a story stops the coach asks about it, and goes on when the learner wants to", () => {
  const { unasked, turn } = storyScript(articleById("blue-umbrella-a1"));
  const place = { story_phase: "checkpoint", story_segment: "1" };
  // `unasked` has to run before `turn`, since it sets the stop that the next reply refers to.
  // Segments count from 0, so “1” is the second part.
  expect(unasked?.({ metadata: place })).toBe("Do you like the bus driver?");
  const wish = ({ call }: ReturnType<typeof turn>) => call?.({}, 0)?.values;
  expect(wish(turn("Yes, he is a good man."))).toMatchObject({ recognition: { intent: null } });
  const goesOn = { recognition: { intent: { id: "control_playback", parameters: { action: "resume" } } } };
  // The first turn has already cleared the stop. Going on is recognised from the words alone, so
  // each of these still resumes the story.
  for (const said of ["Yes, please go on.", "Okay, let's continue!", "继续"])
    expect(wish(turn(said))).toMatchObject(goesOn);
});

test("at a stop, a second question is answered, too, and one on a new connection", () => {
  const story = articleById("slow-clock-a2");
  const { unasked, turn } = storyScript(story);
  unasked?.({ metadata: { story_phase: "checkpoint", story_segment: String(storyParts(story).length - 1) } });
  // The first turn answers at the stop and clears it, the second relies on the part last heard,
  // and the third is a new script that is told its place by `current`. All must find the same
  // sentence.
  for (const next of [turn, turn, storyScript(story, [], "zh", storyParts(story).length - 1).turn])
    expect(next("Who is Emil?").coach({})).toMatch(/^The text says: "It was Emil/);
  // Without a place the script starts at part 0 and with no stop, so the answer is taken from the
  // beginning.
  expect(storyScript(story).turn("What is it about?").coach({})).toMatch(/^It begins like this: "\w/);
});

test("a new connection goes on with the questions about an article where the last one ended", () => {
  const article = articleById("swifts-b1");
  const script = articleScript(article);
  const replies = Array.from({ length: 3 }, () => script.turn("I like birds.").coach({}));
  // Only the messages of the user count as turns. Two of them set the counter to 2, so the first
  // reply of the new script must equal the third of the old one, `replies[2]`.
  const conversationHistory = ["user", "assistant", "user", "assistant"].map((role) => ({ role, content: "…" }));
  expect(articleScript(article, conversationHistory).turn("I like birds.").coach({})).toBe(replies[2]);
});
