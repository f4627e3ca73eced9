/*
 * Plays questions about an article and talks about a story against the test backend, and checks
 * what stays on the screen, what the backend keeps and what the learner reads when something gets
 * lost. Most tests hold back or fail one address, let the test's clock run with `pass`, and then
 * let go. Spoken questions wait for their context and go through the voice connection, while
 * written ones go through `ask-stream` and are recognised by their request id when they are tried
 * again. The marks in the key-value store carry over what a later visit or a later run of the app
 * has to know.
 */
import { expect, test } from "vitest";
import { backend, keyValueStore, network, requests } from "../../../../backend/test-device";
import { ApiError } from "../../../api/api-error";
import { api } from "../../../api/client";
import { currentAccountId } from "../../../api/learner";
import { pause } from "../../../common/pause";
import { appRun } from "../../../platform/app-run";
import { randomUuid } from "../../../platform/ids";
import { line } from "../played-line.fixture";
import { articleVoice, bodies, pass, storyVoice, until } from "../played-voice.fixture";
import { readingOutbox } from "../saving/reading-outbox";
import { articleTalk, TakeMark } from "../saving/take-mark";
import { unansweredQuestions } from "./unanswered-questions";

const article = "daily/articles/blue-umbrella-a2";
const sayAgain = "Your last sentence didn't get through. Please say it again.";
/**
 * Only entries whose key names the current account, so that what other accounts have stored
 * doesn't count.
 */
const marks = () => [...keyValueStore.entries].filter(([key]) => key.includes(`:${currentAccountId()}:`));
type Voice = Pick<
  Awaited<ReturnType<typeof articleVoice>>,
  "state" | "connect" | "disconnect" | "reach" | "hold" | "sendText"
>;

async function askAloud(voice: Voice): Promise<void> {
  void voice.connect();
  await voice.reach("ready");
  await voice.hold(1);
  await voice.reach("speaking");
  await voice.reach("ready");
  await voice.disconnect();
}

/** A story that stops to be talked about; what the coach has to know for that loads until it is released. */
async function stoppingStory() {
  // The first connection must be ready before the context is held, and the second `connect` is the
  // one that stops the story. After a second of waiting it hangs on that context, and the caller
  // decides when to release it.
  const voice = await storyVoice();
  void voice.connect();
  await voice.reach("ready");
  const release = backend.faults.hold(`${article}/story-context`);
  void voice.connect(true);
  await pass(1);
  return { voice, release };
}

/** Everything that the backend keeps of the talk. */
async function kept({ state }: Voice): Promise<string[]> {
  const { messages } = await api(`conversations/${state().sessionId}`);
  return (messages as { content: string }[]).map(({ content }) => content);
}

test("a question about an article waits for its context, and is not asked for twice", async () => {
  const voice = await articleVoice();
  void voice.connect();
  await voice.reach("ready");
  // Fails the context once, so the spoken question is kept as pending and isn't yet a turn. While
  // it waits, a second question is turned down.
  backend.faults.fail(`${article}/realtime-context`, new ApiError("Busy. Please retry.", 400));
  await voice.hold(2);
  await voice.reach("ready", "Busy. Please retry.");
  expect(voice.state()).toMatchObject({ dailyCompiled: true, pendingDailyInput: true, turns: [] });
  expect(voice.sendText("Another one")).toBe(false);

  // Ten minutes go by before the retry. The meter must report less than 30 seconds, so this wait
  // isn't counted as talk.
  await pass(600);
  void voice.retryDailyInput();
  await voice.reach("speaking");
  await voice.reach("ready");
  const [meter] = await bodies("voice/meter");
  expect(meter.seconds).toBeLessThan(30);
  expect(voice.state().pendingDailyInput).toBe(false);
  expect(voice.sendText("What is the article about?")).toBe(true);
  await voice.reach("speaking");
  await voice.reach("ready");
  expect(await kept(voice)).toEqual(voice.state().turns.flatMap(({ user, assistant }) => [user, assistant]));
  // The numbers run on from 1 to 4 over both questions: the retry neither repeats a number nor
  // leaves one out.
  const places = line.sent.flatMap(({ response }) => response?.metadata?.daily_request_index ?? []);
  expect(places).toEqual(["1", "2", "3", "4"]);

  await voice.disconnect();
  expect(requests.find(({ method }) => method === "DELETE")?.url).toContain(`${article}/realtime-recognition`);
});

test("once a question that waits has arrived by itself, or is refused, its learner no longer reads that it waits", async () => {
  const voice = await articleVoice();
  // Only the log of finished turns is disturbed. Everything else still reaches the backend, so the
  // answer itself arrives.
  const fail = (answer: () => Response) => {
    network.answer = (request) => (request.url.endsWith("/realtime-log") ? answer() : backend.fetch(request));
  };
  // The outbox is flushed from outside the voice, which therefore has to notice by itself that its
  // question has gone through or been refused.
  const elsewhere = readingOutbox(currentAccountId() ?? "");
  for (const refused of [false, true]) {
    // `Response.error` makes the response that stands for a failed network, after which the words
    // go on waiting. The 400 below is a real answer, and it ends the waiting with a refused turn.
    fail(Response.error);
    void voice.connect();
    await voice.reach("ready");
    await voice.hold(1);
    await until(() => expect(voice.state()).toMatchObject({ saving: true, error: expect.stringMatching("waiting") }));
    if (refused) fail(() => Response.json({ error: "No." }, { status: 400 }));
    else network.answer = undefined;
    await elsewhere.flushAll();
    const { id, user } = voice.state().turns.at(-1) ?? {};
    await until(() =>
      expect(voice.state()).toMatchObject({ saving: false, error: "", refusedTurns: refused ? [{ id, user }] : [] }),
    );
  }
});

test("an attempt that was given up on its way takes nothing from the voice that is open", async () => {
  const voice = await articleVoice();
  let slow = true;
  network.answer = async (request) => {
    if (slow && request.url.endsWith("/realtime")) {
      slow = false;
      await pause(5000);
      request.signal.throwIfAborted();
    }
    return backend.fetch(request);
  };
  void voice.connect();
  await pass(1);
  await voice.disconnect();
  void voice.connect();
  await voice.reach("ready");
  // Goes past the moment at which the first attempt comes back, when the second connection is
  // already in use.
  await pass(5);
  await voice.hold(1);
  await voice.reach("speaking");
});

test.each([
  ["an article", articleVoice],
  ["a story", storyVoice],
])(
  "words about %s that stand on the screen without a whole answer aren't kept, and their learner reads that once",
  async (_, open) => {
    const voice = await open();
    // The connection breaks once when only the learner's words have come and once when the answer
    // has begun. In the third round it stays open and the reply itself fails.
    for (const half of ["user", "assistant", undefined] as const) {
      void voice.connect();
      // Looks at the status alone, because from the second round on the request to say it again
      // may still stand beside it.
      await until(() => expect(voice.state().status).toBe("ready"));
      if (!half) line.model?.misbehave("failed_reply");
      await voice.hold(1);
      if (half) {
        await until(() => expect(voice.state().turns.at(-1)?.[half]).toBeTruthy());
        line.peer?.channel.close();
      }
      const reason = half ? "Connection lost. Please reconnect." : "The answer was interrupted. Please try again.";
      await voice.reach("error", `${reason} ${sayAgain}`);
    }
    // The next visit is a new voice for the same talk, which must become ready after the learner
    // has already read about the loss.
    voice.close();
    const again = voice.again();
    void again.connect();
    await again.reach("ready");
    await again.disconnect();
  },
);

test("nobody is asked to repeat a suggestion that they tapped, whatever becomes of it", async () => {
  const voice = await articleVoice();
  const release = backend.faults.hold(`${article}/realtime-context`);
  // In the first round the context is still held, so the suggestion waits. It is released at the
  // end of that round, and in the second the suggestion goes out at once.
  for (const waits of [true, false]) {
    void voice.connect();
    await voice.reach("ready");
    voice.sendText("Who are they?", "extension");
    await pass(1);
    expect(voice.state().pendingDailyInput).toBe(waits);
    // No mark of a lost take is stored for a tap, which is why the error below comes without the
    // request to say it again.
    expect(marks()).toEqual([]);
    line.peer?.channel.close();
    await voice.reach("error", "Connection lost. Please reconnect.");
    release();
  }
});

test("a question that waits for its context isn't lost with its connection without a word", async () => {
  const voice = await articleVoice();
  void voice.connect();
  await voice.reach("ready");
  // The context never comes, so the typed words exist only in the app when the channel closes.
  // They then stand as an unfinished turn, trimmed.
  backend.faults.hold(`${article}/realtime-context`);
  expect(voice.sendText(" Who are they? ")).toBe(true);
  await pass(1);
  line.peer?.channel.close();
  await voice.reach("error", `Connection lost. Please reconnect. ${sayAgain}`);
  expect(voice.state().turns).toMatchObject([{ user: "Who are they?", done: false }]);

  void voice.connect();
  await voice.reach("ready", sayAgain);
  // The same loss with spoken words, which had not become a turn yet: the number of turns stays at
  // one.
  backend.faults.hold(`${article}/realtime-context`);
  await voice.hold(1);
  line.peer?.channel.close();
  await voice.reach("error", `Connection lost. Please reconnect. ${sayAgain}`);
  expect(voice.state().turns).toHaveLength(1);

  void voice.connect();
  await voice.reach("ready", sayAgain);
  // Here the model is silent, so a turn without words shows up first. It has nothing for the
  // learner to read and must be gone after the loss.
  line.model?.misbehave("no_answer");
  await voice.hold(1);
  await until(() => expect(voice.state().turns).toMatchObject([{}, { user: "" }]));
  line.peer?.channel.close();
  await voice.reach("error", `Connection lost. Please reconnect. ${sayAgain}`);
  expect(voice.state().turns).toHaveLength(1);
});

test("a question that the backend couldn't carry out stands there, and the learner reads why it has no answer", async () => {
  const voice = await articleVoice();
  void voice.connect();
  await voice.reach("ready");
  backend.faults.fail(`${article}/realtime-recognition`, new ApiError("Busy. Please retry.", 400));
  await voice.hold(1);
  await voice.reach("error", `Daily execution receipt unavailable. Reconnect before retrying. ${sayAgain}`);
  // The words were understood before the backend failed, so they stay on the screen with an empty
  // answer.
  expect(voice.state().turns).toMatchObject([{ user: expect.stringMatching(/\w/), assistant: "" }]);
  await voice.disconnect();
});

test.each([
  ["that was typed", "user_question", ""],
  ["with half of its answer", "user_question", "It"],
  ["that was only tapped", "extension", ""],
] as const)("a question %s is kept once, though its answer got lost before", async (_which, inputType, half) => {
  const voice = await articleVoice();
  const ask = ({ sendTextOnly }: typeof voice) => sendTextOnly("Why?", inputType);
  network.answer = async (request) => {
    const answer = await backend.fetch(request);
    if (!request.url.endsWith("ask-stream")) return answer;
    // Reading the stream to its end lets the backend finish and keep the question before the app
    // is told that the line broke.
    await answer.text();
    return lines({ type: "delta", text: half }, { type: "error", error: "The line broke." });
  };
  // `sendTextOnly` gives true as soon as there is any answer, so `It` counts and the empty text
  // doesn't.
  expect(await ask(voice)).toBe(half !== "");
  network.answer = undefined;
  // What was typed in vain stands in its field at the next visit, too.
  const later = inputType === "user_question" && !half ? voice.again() : voice;
  expect(await ask(later)).toBe(true);
  expect(later.state().turns).toMatchObject([{ user: "Why?", done: true }]);
  // One question and one answer: the second try carried the request id of the first, so the
  // backend didn't keep it again. After a whole answer the same words are a new question, which
  // makes four messages below.
  expect(await kept(voice)).toHaveLength(2);
  expect(await ask(voice)).toBe(true);
  expect(await kept(voice)).toHaveLength(4);
});

test("a question with half of an answer stands last when it is tried again, and is a new one after another", async () => {
  const voice = await articleVoice();
  const tries: string[] = [];
  const ask = async (words: string, inputType?: "extension") => {
    await voice.sendTextOnly(words, inputType);
    // The id that was really sent tells whether the app took the words for another try or for a
    // new question.
    tries.push((await bodies("ask-stream")).at(-1)?.requestId as string);
    return voice.state().turns.map(({ user }) => user);
  };
  const askHalf = async () => {
    network.answer = () => lines({ type: "delta", text: "It" }, { type: "error", error: "The line broke." });
    await ask("Why?");
    network.answer = undefined;
  };
  await askHalf();
  await ask("Who are they?", "extension");
  // The second try takes the first one's place away and stands last, so there is one `Why?` and
  // not two.
  expect(await ask("Why?")).toEqual(["Who are they?", "Why?"]);
  await askHalf();
  await ask("Where are they?");
  expect(await ask("Why?")).toEqual(["Who are they?", "Why?", "Why?", "Where are they?", "Why?"]);
  // Each number is the place where an id first occurred. The third request repeats the id of the
  // first, since only a tapped suggestion came between them. The last one has an id of its own,
  // because another typed question came after the half answer.
  expect(tries.map((id) => tries.indexOf(id))).toEqual([0, 1, 0, 3, 4, 5]);
});

test("what was typed without an answer comes back after the app has ended, unless its learner has deleted it", async () => {
  const voice = await articleVoice();
  const unanswered = unansweredQuestions(currentAccountId() ?? "");
  const fail = async (words: string, inputType?: "extension") => {
    backend.faults.fail(`${article}/ask-stream`, new ApiError("Too much to do.", 429));
    expect(await voice.sendTextOnly(words, inputType)).toBe(false);
    // Lets the store finish its writing before the marks are read.
    await pass(0);
    return marks();
  };
  // A tapped suggestion leaves nothing behind, whereas the typed question after it leaves one
  // entry, whose key and content are used again below.
  expect(await fail("Who are they?", "extension")).toEqual([]);
  const [[key = "", question = ""] = []] = await fail("Why?");
  // Without a particular question, `giveUp` drops whatever is unanswered for the article, as when
  // the learner empties the field.
  unanswered.giveUp("blue-umbrella-a2");
  await until(() => expect(marks()).toEqual([]));
  expect(await fail("Why?")).toHaveLength(1);
  await askAloud(voice);
  expect(await voice.sendTextOnly("Why?")).toBe(true);
  await until(() => expect(marks()).toEqual([]));

  const requestId = randomUuid();
  const asked = { ...JSON.parse(question), requestId };
  // Plays an earlier run of the app by putting its name into the key in place of the current one.
  // The new request id makes sure that the comparison at the end can't be met by a question of
  // this run.
  keyValueStore.entries.set(key.replace(appRun, "an earlier run"), JSON.stringify(asked));
  expect(await unanswered.fromBefore("swifts-a1")).toEqual([]);
  // The question is given back for its own article only, and once: the second call finds nothing.
  expect(await unanswered.fromBefore("blue-umbrella-a2")).toEqual(["Why?"]);
  expect(await unanswered.fromBefore("blue-umbrella-a2")).toEqual([]);
  await voice.sendTextOnly("Why?");
  // The whole old request goes out, with its id, session and history, rather than one built from
  // the turns that have come since. The backend can thus tell that it is the same question.
  expect((await bodies("ask-stream")).at(-1)).toEqual(asked);
});

test("what was lost earlier isn't asked for once a written question has its answer", async () => {
  const voice = await articleVoice();
  // Sets the mark as if an earlier take had been lost. The written answer clears it, so connecting
  // afterwards shows no request to repeat anything.
  new TakeMark(currentAccountId() ?? "", articleTalk("daily", "blue-umbrella-a2")).lose();
  await voice.sendTextOnly("Why?");
  void voice.connect();
  await voice.reach("ready");
  await pass(1);
  expect(voice.state().error).toBe("");
  await voice.disconnect();
});

const speak = (voice: Voice) => voice.hold(1);
const write = async (voice: Voice) => void voice.sendText("Is it true?");

test.each<[string, () => Promise<Voice>, (voice: Voice) => Promise<void>]>([
  ["asked aloud about an article", articleVoice, speak],
  ["written about an article", articleVoice, write],
  ["said about a story", storyVoice, speak],
  ["written about a story", storyVoice, write],
])("what was %s is kept with its answer, however soon the learner leaves", async (_, open, say) => {
  const voice = await open();
  // Looks at the second turn, because the first round has already left one.
  const understood = () => expect(voice.state().turns[1]?.user).toBeTruthy();
  // The learner leaves straight after speaking in the first round, and in the second as soon as
  // their words are on the screen. Both questions must still get their answers, which makes the
  // four texts below.
  for (const moment of [async () => {}, () => until(understood)]) {
    void voice.connect();
    await voice.reach("ready");
    await say(voice);
    await moment();
    void voice.disconnect();
    await voice.reach("idle");
  }
  const said = voice.state().turns.flatMap(({ user, assistant }) => [user, assistant]);
  expect(said).toHaveLength(4);
  expect(await kept(voice)).toEqual(said);
});

test.each([
  ["leaves", "disconnect", `No response. Please reconnect. ${sayAgain}`],
  ["saves an earlier one", "retrySaving", sayAgain],
] as const)("a question whose context failed is tried once more when its learner %s", async (_when, way, lost) => {
  const voice = await articleVoice();
  // With one failure the try on leaving or saving succeeds, and no error is left. With two that
  // try fails as well, and the question is lost.
  for (const [failures, error] of [
    [1, ""],
    [2, lost],
  ] as const) {
    void voice.connect();
    await voice.reach("ready");
    backend.faults.fail(`${article}/realtime-context`, new ApiError("Busy. Please retry.", 400), failures);
    await voice.hold(1);
    await voice.reach("ready", "Busy. Please retry.");
    void voice[way]();
    await until(() => expect(voice.state()).toMatchObject({ status: error ? "error" : "idle", error }), 10);
  }
  // Only the question of the first round and its answer: the lost one leaves nothing in the
  // backend.
  expect(await kept(voice)).toHaveLength(2);
});

test("the coach introduces a story and talks about it where it stops", async () => {
  const voice = await storyVoice();
  voice.setStoryListening(true);
  // Asked for twice at the same time, the introduction is still given once, as the turns and the
  // kept messages below show.
  const introduced = Promise.all([voice.introduceStory(), voice.introduceStory()]);
  await until(() => expect(voice.state().status).toBe("speaking"));
  await pass(3);
  await introduced;
  // The narration is shown first and recorded after that, so that it stands among the turns and
  // the backend knows it before the coach talks about it.
  voice.showNarration("Once upon a time.", 0);
  await voice.recordNarration("Once upon a time.");
  voice.setStoryListening(false);

  void voice.connect(true);
  await voice.reach("speaking");
  await voice.reach("ready");
  await voice.hold(1);
  await voice.reach("speaking");
  await voice.reach("ready");
  expect(voice.actions).toEqual(["checkpoint", "checkpoint", "wait", "wait"]);
  const [introduction, narration, remark, turn] = voice.state().turns;
  const asked = line.sent.flatMap(({ response }) => response?.instructions ?? []);
  expect(asked[0]).toContain('Here comes "');
  // The third instructions are those for the learner's turn. They repeat the coach's own remark,
  // so the answer can refer to it.
  expect(asked[2]).toContain(`"coachSaid":${JSON.stringify(remark?.assistant)}`);
  expect(narration).toMatchObject({ narrationPart: 0 });
  expect(await kept(voice)).toEqual([
    introduction?.assistant,
    "Once upon a time.",
    remark?.assistant,
    turn?.user,
    turn?.assistant,
  ]);
  // Silence alone doesn't end the talk: after 45 seconds it is still ready.
  await pass(45);
  expect(voice.state().status).toBe("ready");
  await voice.disconnect();
});

test("a checkpoint that comes late never interrupts the learner", async () => {
  const { voice, release } = await stoppingStory();
  // The learner starts before the context has come. Its arrival must leave both the status and the
  // one open microphone as they are.
  voice.startTalk();
  await pass(1);
  release();
  await pass(1);
  expect(voice.state().status).toBe("talking");
  expect(line.microphones.size).toBe(1);
  voice.stopTalk();
  await voice.reach("speaking");
  // A stop that is asked for while the coach is answering adds no remark either: the learner's own
  // turn remains the only one.
  void voice.connect(true);
  await voice.reach("ready");
  expect(voice.state().turns).toMatchObject([{ done: true, user: expect.stringMatching(/\w/) }]);
  await voice.disconnect();
});

test("a story that is left while it stops leaves the phone's sound alone", async () => {
  const voice = await storyVoice();
  void voice.connect();
  await voice.reach("ready");
  // Something has been said that is still to be answered, so the connection outlives the screen
  // for a while.
  await voice.hold(1);
  const release = backend.faults.hold(`${article}/story-context`);
  void voice.prepareStoryDiscussion();
  await pass(0.01);
  voice.close();
  release();
  await pass(0.1);
  // The phone's sound is given back although the peer is still connected. Releasing the context
  // afterwards must not take the sound again.
  expect(line).toMatchObject({ voiceAudio: false, peer: { connectionState: "connected" } });
  await pass(30);
  expect(line).toMatchObject({ voiceAudio: false, peer: { connectionState: "closed" } });
});

test("a story can be stopped to talk about it while an earlier stop still loads", async () => {
  const { voice, release } = await stoppingStory();
  // Goes back to listening while the first stop still hangs on its context, then stops once more.
  // When both are let go, the voice is ready and neither stop has made the coach speak.
  voice.setStoryListening(true);
  await pass(5);
  const prepared = voice.prepareStoryDiscussion();
  await pass(1);
  release();
  await prepared;
  await pass(5);
  expect(voice.state()).toMatchObject({ status: "ready", turns: [] });
  await voice.disconnect();
});

/**
 * A response in the form of the stream: one JSON object on each line. Tests above use it too,
 * which works because they run only after the whole file has been evaluated.
 */
const lines = (...events: object[]) => new Response(events.map((event) => JSON.stringify(event)).join("\n"));

test("a question in writing shows its answer as it comes, and leaves a voice connection alone", async () => {
  const voice = await articleVoice();
  network.answer = (request) =>
    request.url.endsWith("ask-stream")
      ? lines(
          { type: "delta", text: "It is" },
          { type: "progress" },
          { type: "delta", text: " about" },
          { type: "replace", text: "It's about trains." },
        )
      : backend.fetch(request);
  await voice.sendTextOnly("  What is it about? ");
  // The unknown `progress` event is skipped, and `replace` overwrites the joined pieces. There is
  // no `done` event, so the turn stays unfinished, yet having words is enough for the question to
  // count as answered.
  expect(voice.state()).toMatchObject({ status: "ready", error: "" });
  expect(voice.state().turns).toMatchObject([
    { user: "What is it about?", assistant: "It's about trains.", done: false },
  ]);

  network.answer = undefined;
  // The question starts first and the voice begins to open while its answer is held. When the
  // answer comes, the status belongs to the connection, so the question must not set it to ready.
  const release = backend.faults.hold(`${article}/ask-stream`);
  void voice.sendTextOnly("And now?");
  await pass(0.1);
  backend.faults.hold(`${article}/realtime`);
  void voice.connect();
  release();
  await pass(1);
  expect(voice.state().status).toBe("connecting");
  expect(voice.state().turns).toMatchObject([{}, { user: "And now?", done: true }]);
  await voice.sendTextOnly("And then?");
  expect(voice.state().status).toBe("connecting");

  // One that gets no answer isn't left standing: the learner has it back.
  const { turns } = voice.state();
  // An empty stream and one with only an error both end without words. The turn that was shown
  // meanwhile is taken away again, so the turns equal those from before.
  for (const events of [[], [{ type: "error", error: "Too many questions." }]]) {
    network.answer = () => lines(...events);
    expect(await voice.sendTextOnly("Why?")).toBe(false);
    expect(voice.state()).toMatchObject({ turns, error: expect.stringMatching(/Could not answer|Too many/) });
  }
  await voice.disconnect();
});
