/*
 * Plays whole conversations with the coach against a test backend and a played realtime line, and
 * checks what learners see and hear when they type, talk, share a photo, choose a practice or
 * silence the coach. A test opens a coach, acts through get(), and lets time go on with reach,
 * pass or until. What went to the model is read from line.sent, and what went to the backend from
 * requests and bodies. Faults are set before the act that should meet them, since they wait for
 * the next request or take.
 */
import "../played-coach.fixture";
import { expect, test } from "vitest";
import { backend, network, requests } from "../../../backend/test-device";
import { ApiError } from "../../api/api-error";
import { api } from "../../api/client";
import { publishReplay, replayState } from "../../audio/replay-store";
import type { ChatMessage } from "../../chat/chat-message";
import { line, tell } from "../../realtime/session/played-line.fixture";
import { bodies, pass, until } from "../../realtime/session/played-voice.fixture";
import { coachVoice, speech } from "../played-coach.fixture";

const sent = () => line.sent.map(({ type }) => type);
/**
 * The text given here is what the tests later expect as the visible error. With times at 0 nothing
 * is refused, which lets one test body serve both of its cases.
 */
const refuse = (path: string, times = 1) => backend.faults.fail(path, new ApiError("Closed for a moment.", 429), times);

async function talkingCoach(liveTurns: "compiled" | "gated" | "plain" = "compiled") {
  // The mode has to be set before the coach opens, so that the conversation begins in it.
  backend.topicEngine.liveTurns = liveTurns;
  const coach = await coachVoice();
  await coach.open();
  // Forgets what opening the conversation sent, so that later checks see what the learner's own
  // acts caused.
  line.sent.length = 0;
  return coach;
}

const newest = (coach: Awaited<ReturnType<typeof coachVoice>>) => coach.get().messages.at(-1);

test("typed words show at once and are answered like spoken ones", async () => {
  const coach = await talkingCoach("plain");
  // Blank material is turned down with false and sends nothing; the list of sent events below
  // still begins with the cancel of the real message.
  expect(await coach.get().sendMaterial("  ")).toBe(false);
  expect(await coach.get().sendMaterial(" It's green. ")).toBe(true);
  expect(newest(coach)).toMatchObject({ role: "user", content: "It's green." });
  await coach.reach("speaking");
  await coach.reach("listening");
  expect(newest(coach)?.role).toBe("assistant");
  // The running reply is cancelled and its sound cleared before the typed words go in as an item.
  expect(sent().slice(0, 3)).toEqual(["response.cancel", "output_audio_buffer.clear", "conversation.item.create"]);
});

test("a turn whose context doesn't arrive is sent by the next press, and keeps later words waiting", async () => {
  const coach = await talkingCoach();
  // Two refusals: the spoken turn meets the first, the attempt to send typed words meets the
  // second. The press after them then gets through.
  refuse("voice/topic-context", 2);
  await coach.hold();
  await coach.reach("listening", { error: "Closed for a moment.", canFinish: true });
  expect(await coach.get().sendMaterial("It's green.")).toBe(false);
  await coach.reach("listening", { error: "Closed for a moment." });
  // The coach's opening message and the spoken turn. The words that were turned down have left no
  // message, so the learner can send them again later.
  expect(coach.get().messages).toHaveLength(2);
  // This press sends the waiting turn again instead of beginning a take: the coach speaks without
  // a release of the button.
  coach.get().pressToTalk();
  await coach.reach("speaking", { error: "" });
  await coach.reach("listening");
  expect(await coach.get().sendMaterial("It's green.")).toBe(true);
  await coach.reach("speaking");
});

/**
 * Counts the requests made so far, whether they were refused, are held or were answered.
 */
const contexts = () => requests.filter(({ url }) => url.endsWith("voice/topic-context")).length;

test.each([
  ["", 0],
  [", also after a first try", 1],
])("whoever has written can write and speak on while the turn's context is on its way%s", async (_which, failures) => {
  const { get, reach } = await talkingCoach();
  refuse("voice/topic-context", failures);
  // Two answers are held back, one for each typed message, so the second message and the take both
  // begin while contexts are still on their way.
  const answers = [1, 2].map(() => backend.faults.hold("voice/topic-context"));
  expect(await get().sendMaterial("I lost my bag.")).toBe(true);
  if (failures > 0) {
    await reach("listening", { error: "Closed for a moment." });
    get().pressToTalk();
  }
  // Waiting for the count makes sure that this request is out before the next act. With one
  // failure it is 2 here and 3 after the second message.
  await until(() => expect(contexts()).toBe(failures + 1));
  expect(await get().sendMaterial("It's green.")).toBe(true);
  await until(() => expect(contexts()).toBe(failures + 2));
  get().pressToTalk();
  await pass(2);
  expect(get().recording).toBe(true);
  get().releaseToTalk();
  // Let go only after the take has ended, so all three turns are open when the contexts arrive.
  for (const answer of answers) answer();
  await reach("speaking");
  await reach("listening");
  const own = (messages: readonly ChatMessage[]) =>
    messages.flatMap(({ role, content }) => (role === "user" ? [content] : []));
  // The order is that of the learner's acts, not of the answers. The last entry was spoken, so the
  // test asks for some word rather than a fixed text.
  expect(own(get().messages)).toEqual(["I lost my bag.", "It's green.", expect.stringMatching(/\w/)]);
  // Saves have to be finished before the conversation is read back from the backend, or the
  // comparison could miss the latest messages.
  await get().flushSaves();
  const { messages } = await api(`conversations/${get().sessionId}`);
  expect(own(messages as ChatMessage[])).toEqual(own(get().messages));
});

test("a sentence that nobody has written down yet is understood before the next one", async () => {
  const { get, hold, reach } = await talkingCoach();
  // Writing words down takes five seconds here, so the second hold begins while the first take has
  // no text yet.
  line.hearingMs = 5000;
  const answer = backend.faults.hold("voice/topic-context");
  await hold();
  await until(() => expect(contexts()).toBe(1));
  await hold();
  answer();
  await reach("speaking");
  // An array given to toMatchObject must match in length too: there is exactly one learner message
  // at this moment, and it has words.
  expect(get().messages.filter(({ role }) => role === "user")).toMatchObject([
    { content: expect.stringMatching(/\w/) },
  ]);
});

test("a turn that the talk button tries again is heard, though the learner had turned to the keyboard", async () => {
  const { get, reach } = await talkingCoach();
  refuse("voice/topic-context");
  await get().sendMaterial("Goodbye!");
  // Turning to the keyboard asks for a reply that is read. The press below has to undo that for
  // the turn it tries again.
  get().interruptReply();
  await reach("listening", { error: "Closed for a moment." });
  // Acts as if an old message were being played, to show that the press stops it before the coach
  // speaks.
  publishReplay({ status: "playing", id: "an earlier message" });
  get().pressToTalk();
  expect(replayState().status).toBe("idle");
  await reach("speaking");
  expect(line.audible()).toHaveLength(1);
  await until(() => expect(get().reviewRequested).toBe(1));
});

test("a message that is heard again stops when the learner turns to the keyboard, also while the coach thinks", async () => {
  const { get, reach } = await talkingCoach();
  await get().sendMaterial("I lost my bag.");
  await reach("thinking");
  // Playing an old message mutes the coach first, so both calls together make up what happens when
  // the learner taps one.
  get().suppressReplyPlayback();
  publishReplay({ status: "playing", id: "an earlier message" });
  get().interruptReply();
  expect(replayState().status).toBe("idle");
  await reach("speaking");
  // Stopping the old message must not bring the coach's sound back: the learner is at the keyboard
  // and reads the reply.
  expect(line.audible()).toEqual([]);
});

test.each<[string, (coach: Awaited<ReturnType<typeof coachVoice>>) => unknown]>([
  [
    "an answer",
    async ({ get, reach }) => {
      await reach("listening");
      await get().sendMaterial("I lost my bag.");
    },
  ],
  ["the rest of the coach's first words", () => pass(0.1)],
])("%s that the learner reads doesn't turn into a voice message", async (_what, begin) => {
  const coach = await coachVoice();
  const { get, reach } = coach;
  // Not awaited, because the test has to act while the coach's first words are still being spoken.
  void get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  await reach("speaking");
  await begin(coach);
  get().interruptReply();
  await reach("speaking");
  await reach("listening");
  // Leaves time for a recording to be attached, so that its absence below means something.
  await pass(1);
  // The closing question or quotation mark shows that the text is whole, although its sound was
  // cut off.
  expect(newest(coach)).toMatchObject({ role: "assistant", content: expect.stringMatching(/\S[?"]$/), toRead: true });
  expect(newest(coach)?.audioUri).toBeUndefined();
  // Speaking again ends the reading: the next answer has its recording, so the choice doesn't
  // stick to the conversation.
  await coach.talk();
  expect(newest(coach)?.audioUri).toBeDefined();
});

test("the rest of the coach's first words stays a voice message for whoever only silences them", async () => {
  const coach = await coachVoice();
  void coach.get().start({ restart: true, topicId: "dancing-bees" });
  coach.engine.follow({ active: true });
  await coach.reach("speaking");
  await pass(0.1);
  // With false the call silences the coach without telling that the learner wants to write, so the
  // message keeps its recording and isn't marked for reading.
  coach.get().interruptReply(false);
  await coach.reach("listening");
  await pass(1);
  expect(coach.get().messages).toMatchObject([{ content: expect.stringMatching(/\?$/), audioUri: expect.anything() }]);
  expect(newest(coach)?.toRead).toBeUndefined();
});

// The second value is the expected toRead. It is undefined rather than false because the mark is
// never set on such a message.
test.each<[string, true | undefined, (coach: Awaited<ReturnType<typeof coachVoice>>) => unknown]>([
  ["begins to write", true, ({ get }) => get().interruptReply()],
  ["sends what they wrote before", true, ({ get }) => get().sendMaterial("It's green.")],
  ["talks", undefined, ({ get }) => get().pressToTalk()],
  ["turns to something else", undefined, ({ get }) => get().interruptReply(false)],
])("the text of an answer that is cut short shows only to whoever writes: one %s", async (_what, toRead, act) => {
  const coach = await talkingCoach();
  await coach.get().sendMaterial("I lost my bag.");
  await coach.reach("speaking");
  await pass(1);
  // The id is kept because acting can add newer messages, and newest would then look at the wrong
  // one.
  const { id } = newest(coach)!;
  await act(coach);
  await pass(1);
  expect(coach.get().messages.find((message) => message.id === id)?.toRead).toBe(toRead);
});

test("an answer that comes unheard stays a voice message unless its learner writes", async () => {
  const coach = await talkingCoach();
  // Both rounds use one coach, so the second also shows that the first has left nothing behind.
  for (const toRead of [undefined, true] as const) {
    await coach.get().sendMaterial("I lost my bag.");
    await coach.reach("thinking");
    coach.get().interruptReply();
    // In the first round this second call takes back the wish to read while the coach is still
    // thinking. In the other round the wish stands.
    if (!toRead) coach.get().interruptReply(false);
    await coach.reach("speaking");
    await coach.reach("listening");
    await pass(1);
    expect(newest(coach)?.toRead).toBe(toRead);
    // The recording is missing exactly when the answer was meant to be read.
    expect(newest(coach)?.audioUri === undefined).toBe(toRead === true);
  }
});

test.each<[string, (coach: Awaited<ReturnType<typeof coachVoice>>) => unknown, string]>([
  ["holds too short", (coach) => coach.hold(0.1), "Too short. Hold the button while you say a full sentence."],
  [
    "says nothing",
    (coach) => {
      // Has to be set before the hold, as it spoils the take that follows.
      line.model?.misbehave("empty_take");
      return coach.hold();
    },
    "I didn't hear enough. Hold the button and say it again.",
  ],
  [
    "isn't heard",
    (coach) => {
      line.model?.misbehave("unheard_take");
      return coach.hold();
    },
    "Nobody heard this.",
  ],
])("nothing stays of a take when the learner %s", async (_what, take, error) => {
  const coach = await talkingCoach("plain");
  await take(coach);
  await coach.reach("listening", { error, canFinish: true, recording: false });
  // Gives late events time to come in; none of them may bring the dropped take back.
  await pass(5);
  // The coach's opening message is all that is left, and the microphone must be free again.
  expect(coach.get().messages).toHaveLength(1);
  expect(line.microphones.size).toBe(0);
  await coach.talk();
  expect(coach.get()).toMatchObject({ error: "" });
});

const photo = { kind: "photo", image: "a".repeat(40) } as const;

test("shared material is answered by the backend, once, and the app speaks the answer", async () => {
  const coach = await talkingCoach();
  refuse("text-voice/turn");
  expect(await coach.get().sendMaterial("Look!", photo)).toBe(false);
  expect(coach.get()).toMatchObject({ status: "listening", error: "Closed for a moment." });
  // Not awaited yet, so that the next line can see the thinking status and the cleared error at
  // once, before the backend has answered.
  const sharing = coach.get().sendMaterial("Look!", photo);
  expect(coach.get()).toMatchObject({ status: "thinking", error: "" });
  expect(await sharing).toBe(true);
  const [first, second] = await bodies("text-voice/turn");
  // The second try repeats the first body exactly, so whatever names the turn in it stays the same
  // too.
  expect(second).toEqual(first);
  // The opening message is skipped. That the shared one comes second and its answer third shows
  // that the refused try has left no message.
  const [, shared, answer] = coach.get().messages;
  expect(shared).toMatchObject({ role: "user", content: "Look!", attachment: { kind: "photo" } });
  expect(answer).toMatchObject({ role: "assistant", speechSessionId: coach.get().sessionId });
  expect(speech.texts).toEqual([answer?.content]);
  // The model didn't speak this answer, so its text goes to it as the last event; otherwise the
  // next spoken turn would build on a gap.
  expect(JSON.stringify(line.sent.at(-1))).toContain(answer?.content);
  expect(coach.get().status).toBe("listening");
  await coach.talk();
});

test("the model hears of a photo without words as some material", async () => {
  const coach = await talkingCoach();
  // Passes requests on to the test backend and empties the learner's text in the answer about
  // shared material, as for a photo without words.
  network.answer = async (request) => {
    const answer = await backend.fetch(request);
    if (!request.url.endsWith("text-voice/turn")) return answer;
    const { userMessage, ...rest } = await answer.json();
    return Response.json({ ...rest, userMessage: { ...userMessage, content: "" } });
  };
  expect(await coach.get().sendMaterial("", photo)).toBe(true);
  expect(JSON.stringify(line.sent.at(-1))).toContain("some material");
});

test.each<[string, (coach: Awaited<ReturnType<typeof coachVoice>>) => unknown]>([
  ["goes to another screen", ({ engine }) => engine.follow({ active: false })],
  ["plays another message", ({ get }) => get().suppressReplyPlayback()],
])("the answer to shared material is only written if the learner %s before it comes", async (_what, turnAway) => {
  const coach = await talkingCoach();
  const answer = backend.faults.hold("text-voice/turn");
  const sharing = coach.get().sendMaterial("Look!", photo);
  // The learner has to turn away between the request and its answer, so the test waits until the
  // request is out.
  await until(() => expect(requests.some(({ url }) => url.endsWith("text-voice/turn"))).toBe(true));
  turnAway(coach);
  answer();
  expect(await sharing).toBe(true);
  expect(newest(coach)).toMatchObject({ role: "assistant", toRead: true });
  // Nothing was handed over to be spoken, neither before nor after the answer came.
  expect(speech.texts).toEqual([]);
});

test.each(["compiled", "gated", "plain"] as const)(
  "a practice is begun and left on the screen: %s",
  async (liveTurns) => {
    const coach = await talkingCoach(liveTurns);
    // Two spoken turns bring the coach to a repeat task, which gives the first choice below
    // something to leave.
    await coach.talk();
    await coach.talk();
    expect(coach.get().task?.kind).toBe("repeat");
    line.sent.length = 0;
    const asked = coach.get().requestPractice("conversation:continue");
    // A second tap right after the first. The single pair of items found below shows that it
    // started nothing of its own.
    void coach.get().requestPractice("conversation:continue");
    await asked;
    expect(coach.get()).toMatchObject({ status: "thinking", error: "", task: undefined });
    await coach.reach("speaking");
    await coach.reach("listening");
    // Keeps the types that begin with "function_call", which covers the call and its output and
    // leaves out ordinary messages.
    const asIfCalled = line.sent.flatMap(({ item }) => (item?.type?.startsWith("function_call") ? [item.type] : []));
    expect(asIfCalled).toEqual(["function_call", "function_call_output"]);
    await coach.get().requestPractice("picture");
    expect(coach.get().picture?.id).toBe("dancing-bees");
    // A selection that the backend doesn't offer ends in the fixed text from introduce, and the
    // conversation can go on after it.
    await coach.get().requestPractice("numbers:random");
    await coach.reach("listening", { error: "This practice isn't available right now. Please try again." });
    await coach.talk();
  },
);

/** A response that failed because the model is busy. */
function failReply(): void {
  // The wait is named in the text of the error: "2s" is what the times in the test below are
  // measured against.
  const error = { code: "rate_limit_exceeded", message: "Please try again in 2s." };
  tell({ type: "response.done", response: { id: "busy", status: "failed", status_details: { error } } });
}

test("a reply that failed is asked for again, unless the learner speaks by then", async () => {
  const coach = await talkingCoach("plain");
  failReply();
  // Nothing is sent after 2.2 seconds, but the request is there at 2.3: the repeat comes a little
  // later than the two seconds that were named.
  await pass(2.2);
  expect(sent()).toEqual([]);
  await pass(0.1);
  expect(sent()).toContain("response.create");
  await coach.reach("listening");
  failReply();
  // Pressing within the wait calls the repeat off. The count below stays at 1, which is the
  // request from the first failure, as line.sent wasn't emptied between them.
  coach.get().pressToTalk();
  await pass(3);
  expect(sent().filter((type) => type === "response.create")).toHaveLength(1);
  coach.get().releaseToTalk();
  await coach.reach("speaking");
  await coach.reach("listening");
  // No time passes between these failures, so no repeat gets the chance to succeed, and the
  // learner is asked to say it again.
  for (let failures = 0; failures < 3; failures++) failReply();
  expect(coach.get().error).toBe("The AI didn't respond. Please say it again.");
});

test.each(["compiled", "gated", "plain"] as const)(
  "a reply that begins only once the learner speaks is silenced: %s",
  async (liveTurns) => {
    const coach = await talkingCoach(liveTurns);
    // The played model stays silent, so the late reply can be told by hand once the learner is
    // already speaking.
    line.model?.misbehave("no_answer");
    await coach.get().sendText("It's green.");
    await until(() => expect(sent()).toContain("response.create"));
    coach.get().pressToTalk();
    await pass(1);
    // Kept for the comparison below: the late reply must add no message and change none.
    const { messages } = coach.get();
    line.sent.length = 0;
    const late = { response_id: "late", item_id: "unheard" };
    tell({ type: "response.created", response: { id: "late" } });
    // The cancel names the response, so it can't hit another one, and the sound that has already
    // been buffered is cleared with it.
    expect(line.sent).toEqual([
      { type: "response.cancel", response_id: "late" },
      { type: "output_audio_buffer.clear" },
    ]);
    // Events of a cancelled response can still arrive. Its sound, its words and even a finished
    // tool call must all pass without effect.
    tell({ type: "output_audio_buffer.started", ...late });
    tell({ type: "response.output_audio_transcript.delta", delta: "Green is", ...late });
    const call = { type: "function_call", name: "offer_practice", call_id: "unwanted", arguments: '{"id":"picture"}' };
    tell({ type: "response.done", response: { id: "late", status: "completed", output: [call] } });
    await pass(1);
    expect(coach.get()).toMatchObject({ status: "listening", recording: true, messages });
    // The unwanted call never reached the backend, although its response was reported as
    // completed.
    expect(await bodies("voice/tool")).toEqual([]);
    coach.get().releaseToTalk();
    await coach.reach("speaking");
  },
);

test("a take whose words the model never reports keeps nobody from saying it again", async () => {
  const coach = await talkingCoach();
  const { hearingMs } = line;
  // A minute is longer than this part of the test lasts, so the words of the take don't arrive
  // before the response fails.
  line.hearingMs = 60_000;
  line.model?.misbehave("no_answer");
  await coach.hold();
  await coach.reach("thinking");
  await until(() => expect(sent()).toContain("response.create"));
  tell({ type: "response.done", response: { id: "broken", status: "failed" } });
  const error = "The AI didn't respond. Please say it again.";
  // The opening message alone is left: a take without words goes away together with its failed
  // reply, and the learner can try again.
  expect(coach.get()).toMatchObject({ status: "listening", error, canFinish: true, messages: { length: 1 } });
  // The next take needs its words in the usual time again.
  line.hearingMs = hearingMs;
  await coach.talk();
  expect(coach.get()).toMatchObject({ error: "" });
});

test("words in a script that the learner doesn't write count as not understood", async () => {
  const coach = await talkingCoach("plain");
  const told = (item_id: string, transcript: string) => {
    tell({ type: "input_audio_buffer.committed", item_id });
    tell({ type: "conversation.item.input_audio_transcription.completed", item_id, transcript });
  };
  told("a", "Привет");
  told("b", "Hello!");
  await pass(1);
  // The opening message is cut off by the slice. Of the two takes just b is left, since a came in
  // Cyrillic letters.
  expect(
    coach
      .get()
      .messages.map(({ id }) => id)
      .slice(1),
  ).toEqual(["b"]);
});

test("the coach goes on unheard while another message is played, and is heard again afterwards", async () => {
  const coach = await talkingCoach();
  // The coach isn't speaking yet, so there is nothing to silence and the answer is false.
  expect(coach.get().suppressReplyPlayback()).toBe(false);
  await coach.hold();
  await coach.reach("speaking");
  expect([coach.get().suppressReplyPlayback(), line.muted]).toEqual([true, true]);
  await coach.reach("listening");
  // The mute ends with the reply, and the recording is there although nobody heard it live.
  expect([line.muted, newest(coach)?.audioUri !== undefined]).toEqual([false, true]);
  await coach.hold();
  await coach.reach("speaking");
  coach.get().suppressReplyPlayback();
  // Interrupting ends the reply at once, so the mute has to go with it instead of waiting for an
  // end that was cut off.
  coach.get().interruptReply();
  expect(line.muted).toBe(false);
  expect(coach.get()).toMatchObject({ status: "listening" });
});

test("the end of a reply that was cut short doesn't let the next one be heard", async () => {
  const coach = await talkingCoach();
  await coach.hold();
  await coach.reach("speaking");
  // Cuts the spoken reply short. Its end is still to come when the next line mutes the coach.
  await coach.get().sendMaterial("I came from Rome.");
  expect([coach.get().suppressReplyPlayback(), line.muted]).toEqual([true, true]);
  await coach.reach("listening");
  await coach.reach("speaking");
  // The listening status in between belongs to the old reply. Had its end lifted the mute, the new
  // one would be audible here.
  expect(line.muted).toBe(true);
  await coach.reach("listening");
  expect(line.muted).toBe(false);
});

test.each(["compiled", "gated"] as const)("a silent call that fails is repeated once: %s", async (liveTurns) => {
  const coach = await talkingCoach(liveTurns);
  // A single refusal is made good by the repeat, so the learner gets an answer and sees no error.
  refuse("voice/tool");
  await coach.talk();
  expect(coach.get()).toMatchObject({ error: "", messages: { length: 4 } });
  // Two refusals use up the call and its one repeat. That the repeat is granted again shows that
  // the success before has reset the count.
  refuse("voice/tool", 2);
  await coach.hold();
  await coach.reach("listening", { error: "Couldn't prepare this reply. Please try again.", canFinish: true });
  await coach.talk();
  expect(coach.get().error).toBe("");
});
