import { afterEach, expect, test, vi } from "vitest";
import { backend, keyValueStore, network } from "../../backend/test-device";
import { held, remember } from "../api/session-store";
import { pause } from "../common/pause";
import { moveApp } from "../platform/app-state.fixture";
import { askInBrowser, line } from "../realtime/session/played-line.fixture";
import { newLearner, pass, until } from "../realtime/session/played-voice.fixture";
import { narration } from "./played-narration.fixture";
import { heardParts, kept, narrated, playedStory, saidIn, umbrella } from "./played-story.fixture";

// The fixture takes the module's place for the code under test as well, so that `moveApp` reaches
// the story as if the phone had sent the app away.
vi.mock("../platform/app-state", () => import("../platform/app-state.fixture"));
vi.mock("../../backend/mouth/narration", () => import("../../backend/mouth/silent-narration.fixture"));

afterEach(() => {
  // What was heard piles up in a shared list; without a new one, a test would also count the parts
  // of those before it.
  narration.heard = [];
  moveApp("active");
});

// Part 1 is cut short three times: by a pause, then by two discussions, one ended in words and one
// by the button. It must start again after each of them, and yet be saved as one turn. The paused
// minute shows that no countdown runs while the story rests.
test("a story is told from its introduction to its end, and the backend has every word of it", async () => {
  const accountId = await newLearner();
  const article = await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("introducing");
  await story.reach("listening", 0);
  await story.reach("checkpoint", 0);
  // The coach says something; then the story goes on by itself.
  await story.reach("listening", 1);
  await pass(4);
  void story.playback.pause();
  await pass(60);
  expect(story.state()).toMatchObject({ phase: "paused", index: 1 });
  void story.playback.play(1);
  await story.reach("listening", 1);
  await pass(4);
  void story.playback.discuss();
  await story.canTalk();
  // Whether the learner says or presses that it goes on: the part that was cut short is heard again.
  await story.say("Please go on.");
  await story.reach("listening", 1);
  await pass(4);
  void story.playback.discuss();
  await story.canTalk();
  story.playback.continueStory();
  await story.reach("listening", 1);

  // The third part waits for the learner.
  await story.reach("checkpoint", 2);
  await pass(60);
  expect(story.state()).toMatchObject({ phase: "checkpoint", index: 2 });
  await story.say("I always forget mine, too.");
  await story.canTalk();
  await story.say("Please go on.");
  await story.reach("listening", 3);
  await story.reach("completed");
  // The coach may or may not have a last word after the end. Either outcome is fine here; the wait
  // is there so that the talk is compared when it is complete.
  await story.canTalk().catch(() => {});

  const { sessionId, turns } = story.voice.state();
  const parts = story.state().segments.map(({ text }) => text);
  const isPart = (words: string) => parts.includes(words);
  const talk = await kept(sessionId);
  // Three accounts must agree. The parts that sounded are all the segments in order, and the saved
  // talk holds the same parts in that order. What remains of the saved talk, the conversation,
  // equals what the voice shows on the page.
  expect(heardParts(article)).toEqual(parts);
  expect(talk.filter(isPart)).toEqual(parts);
  expect(talk.filter((words) => !isPart(words))).toEqual(saidIn(turns).filter((words) => !isPart(words)));
  story.leave();
});

// `held.session` is whoever is signed in now, and `newLearner` signs the next one in. Bob's
// session is therefore taken down before Ann's is made, so that the test can go back and forth
// between them.
test("who comes back finds their place and what was said, and nobody else does", async () => {
  const bob = await newLearner();
  const bobIsHere = held.session;
  const ann = await newLearner();
  const annIsHere = held.session;
  await narrated(umbrella);
  const first = await playedStory({ accountId: ann });
  await first.reach("listening", 1);
  await pass(4);
  const { sessionId } = first.voice.state();
  // A reply half written is part of the place, too: the story opened next must bring back the text
  // and the typing.
  first.story.state.patch({ reply: "I would" });
  first.leave();
  await pass(60);
  const said = await kept(sessionId);

  const again = await playedStory({ accountId: ann });
  await again.reach("listening", 1);
  expect(again.voice.state().sessionId).toBe(sessionId);
  expect(again.state()).toMatchObject({ reply: "I would", typing: true });
  again.story.state.patch({ reply: "", typing: false });
  // The last turn is the part that is being told again just now, so it is left out of the
  // comparison with what had been saved.
  expect(saidIn(again.voice.state().turns).slice(0, -1)).toEqual(said);

  // Somebody else signs in while a part is being told: it stays Ann's, and is saved when she is back.
  await pass(4);
  // The session changes under a story that still belongs to Ann. Part 1 is heard to its end, but
  // saving it as Bob would put her words into the wrong account, so the story reports that its
  // history isn't saved.
  await remember(bobIsHere);
  await again.reach("checkpoint", 1);
  await until(() => expect(again.state().error).toBe("Story played, but history could not be saved."));
  again.leave();
  const other = await playedStory({ accountId: bob });
  await other.reach("introducing");
  expect(saidIn(other.voice.state().turns)).toEqual([]);
  other.leave();
  // Bob is still signed in here, and Ann's conversation must not open for him.
  await expect(kept(sessionId)).rejects.toThrow();

  await remember(annIsHere);
  const last = await playedStory({ accountId: ann });
  await last.reach("listening", 1);
  // The part that couldn't be saved, index 1, has been added after Ann's return, behind everything
  // that was there before.
  expect(await kept(sessionId)).toEqual([...said, last.state().segments[1]?.text]);
  last.leave();
});

// The learner picks an A2 story of their own accord. Opening the story again names no article and
// no level, so both must come from the place kept on the device, along with the same conversation.
test("a story of another level than the learner's own stays theirs", async () => {
  const accountId = await newLearner();
  await narrated("swifts-a2");
  const first = await playedStory({ accountId });
  await first.reach("introducing");
  await settled(first.story.chooseStory({ id: "swifts-a2", level: "A2" }));
  await first.reach("listening", 1);
  const { sessionId } = first.voice.state();
  first.leave();
  const again = await playedStory({ accountId });
  await again.reach("listening", 1);
  expect(again.state().article).toMatchObject({ id: "swifts-a2", level: "A2" });
  expect(again.voice.state().sessionId).toBe(sessionId);

  // Choosing the same story once more and then changing it makes the next one differ from the one
  // that was kept. Opened without `autoPlay`, the story rests at once, and its id tells whether
  // the change was kept as well.
  await settled(again.story.chooseStory({ id: "swifts-a2", level: "A2" }));
  await settled(again.story.changeStory());
  const next = again.state().article?.id;
  again.leave();
  const last = await playedStory({ accountId, autoPlay: false });
  await last.reach("paused");
  expect(last.state().article?.id).toBe(next);
  last.leave();
});

// `give` hands new props to a story that runs. The new level must not touch the A1 story, neither
// while it plays nor when it is opened again under C1; it counts from the next `changeStory` on.
test("after a learner's level has changed, the story under way stays, and the next is told at theirs", async () => {
  const accountId = await newLearner();
  await narrated("swifts-a1");
  const place = { articleId: "swifts-a1", index: 2, segmentPlan: "words20-v1" };
  keyValueStore.entries.set(`quorvel.story-listening.v1:${accountId}`, JSON.stringify(place));
  const first = await playedStory({ accountId });
  await first.reach("listening", 2);
  first.give({ level: "C1" });
  await pass(1);
  expect(first.state()).toMatchObject({ phase: "listening", article: { level: "A1" }, index: 2 });
  first.leave();
  const later = await playedStory({ accountId, level: "C1" });
  await later.reach("listening", 2);
  expect(later.state().article).toMatchObject({ id: "swifts-a1", level: "A1" });
  await settled(later.story.changeStory());
  // Not every story is told at every level.
  expect(later.state().article?.level).toMatch(/B|C/);
  later.give({ level: "A1" });
  await settled(later.story.changeStory());
  expect(later.state().article?.level).toMatch(/A/);
  later.leave();
});

// The place is put into the store's entries directly, before writing starts to fail. The story can
// thus read where it was, but can't write down that it moves on to another article.
test("a device that can't write keeps nobody from listening", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  keyValueStore.entries.set(`quorvel.story-listening.v1:${accountId}`, JSON.stringify({ articleId: umbrella }));
  const full = vi.spyOn(keyValueStore, "set").mockRejectedValue(new Error("SQLITE_FULL"));
  const story = await playedStory({ accountId });
  await story.reach("introducing");
  await settled(story.story.changeStory());
  expect(story.state().article?.id).not.toBe(umbrella);
  expect(story.state().error).toBe("");
  story.leave();
  // The store is shared, so the tests that follow need its real `set` back.
  full.mockRestore();
});

// The article has five parts, so 99 is brought back to the last index, 4, and isn't taken for the
// end because `completed` is missing. Under another `segmentPlan`, index 3 would mean a different
// part; the place falls back to 0 and even `completed` is dropped. For an article that is gone no
// index is expected, only that some story opens.
test.each([
  ["a place in this story", { index: 3, segmentPlan: "words20-v1" }, { phase: "paused", index: 3 }],
  ["a place behind its end", { index: 99, segmentPlan: "words20-v1" }, { phase: "paused", index: 4 }],
  ["the end", { index: 4, segmentPlan: "words20-v1", completed: true }, { phase: "completed", index: 4 }],
  ["a place among other parts", { index: 3, segmentPlan: "words9", completed: true }, { phase: "paused", index: 0 }],
  ["a place in a story that is gone", { articleId: "gone", index: 3, segmentPlan: "words20-v1" }, { phase: "paused" }],
  ["nothing that can be read", "{", { phase: "paused", index: 0 }],
])("with %s on the device, the story opens there", async (_name, stored, expected) => {
  const accountId = await newLearner();
  await narrated(umbrella);
  // `stored` is spread last, so a row can replace the article's id. A row that is a string goes in
  // as it is, which allows JSON that can't be parsed.
  const text = typeof stored === "string" ? stored : JSON.stringify({ articleId: umbrella, ...stored });
  keyValueStore.entries.set(`quorvel.story-listening.v1:${accountId}`, text);
  const story = await playedStory({ accountId, autoPlay: false });
  await until(() => expect(story.state()).toMatchObject({ ...expected, error: "" }));
  expect(story.state().article).toBeTruthy();
  story.leave();
});

// Only paths that end in “/realtime” are refused, so the article and the log still work. Without a
// coach the story stays at the stop for the whole minute, and the learner has to press to go on.
// After the connection at part 1 it goes on to part 2 by itself.
test("a coach who can't come keeps nobody from listening, and comes when the learner wants to talk", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  refuse("/realtime");
  const story = await playedStory({ accountId });
  await story.reach("checkpoint", 0);
  await pass(60);
  expect(story.state()).toMatchObject({ phase: "checkpoint", index: 0, savedAudio: true });
  story.playback.continueStory();
  await story.reach("checkpoint", 1);
  network.answer = undefined;
  story.playback.talk.connectToDiscuss();
  await story.canTalk();
  await story.reach("listening", 2);
  expect(story.state().savedAudio).toBe(false);
  story.leave();
});

// The two cases end in the same conversation but differ in what is said at first: a refusal is
// reported, while an open question brings no message and must not hold up the story. `allow`
// answers that question at the end, when the story has been left.
test.each(["refused", "not answered"])(
  "with the microphone %s, a story can still be talked about in writing",
  async (how) => {
    const allow = how === "refused" ? undefined : askInBrowser();
    if (!allow) line.microphoneRefusal = new DOMException("Permission denied", "NotAllowedError");
    const story = await playedStory();
    const error = allow ? "" : "Voice chat needs microphone access. Allow it and try again.";
    await story.reach("introducing");
    expect(story.voice.state().error).toBe(error);
    await story.reach("listening");
    void story.playback.discuss();
    await story.canTalk();
    story.story.state.patch({ reply: "Where is the umbrella?" });
    story.playback.talk.sendReply();
    await until(() => expect(story.voice.state().status).toBe("speaking"));
    // `saidIn` puts “> ” before the learner's words, which tells them from the coach's.
    expect(saidIn(story.voice.state().turns)).toContain("> Where is the umbrella?");
    story.leave();
    // The refusal sits on the shared line and would meet the next test otherwise.
    line.microphoneRefusal = undefined;
    allow?.();
  },
);

// The phone stops the sound without any call from the app. The story has to notice this by itself,
// rest at the same part without an error, and let go of the voice.
test("a part that the phone pauses rests on the page, too, and can be heard again", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("listening", 0);
  await pass(4);
  narration.interrupted = true;
  await pass(1);
  expect(story.state()).toMatchObject({ phase: "paused", index: 0, error: "" });
  expect(story.voice.state().status).toBe("idle");
  story.playback.listen();
  await story.reach("checkpoint", 0);
  story.leave();
});

// With 2 seconds left, the countdown is running. After 200 more, the index is unchanged, no sound
// is playing and no timer is left, so leaving has cleared the countdown and not just hidden it.
test("whoever leaves while the story is about to go on hears no more of it", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await until(() => expect(story.state().secondsLeft).toBe(2));
  story.leave();
  await pass(200);
  expect([story.state().index, narration.sounding, vi.getTimerCount()]).toEqual([0, 0, 0]);
});

// Part 0 gets a tap of 0.1 seconds, part 1 a hold of a second that is called off. Neither sends a
// sentence, and both must still end the countdown for good at this stop. That the second round
// sees 2 seconds left again proves that the next part counts anew.
test("once the learner has touched the talk button, the story waits for them; the next part goes on by itself", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  for (const [part, holdSeconds, cancelled] of [
    [0, 0.1, false],
    [1, 1, true],
  ] as const) {
    await until(() => expect(story.state().secondsLeft).toBe(2));
    story.playback.talk.startTalk();
    await pass(holdSeconds);
    story.playback.talk.stopTalk(cancelled);
    await pass(60);
    expect(story.state()).toMatchObject({ phase: "checkpoint", index: part, secondsLeft: undefined });
    story.playback.continueStory();
    await story.reach("listening", part + 1);
  }
  story.leave();
});

const sayAgain = "Your last sentence didn't get through. Please say it again.";
const nothingHeard = "I didn't hear you say anything. Hold the button and try again.";

test.each([
  ["a sentence is lost", `Connection lost. Please reconnect. ${sayAgain}`],
  ["nobody has spoken", nothingHeard],
])("after %s, the story goes on by itself once the learner has gone on, here and elsewhere", async (_what, notice) => {
  // Goes through the four ways to go on after a failed sentence: continuing, hearing the part
  // again, choosing another story and opening the story anew. After each of them the countdown
  // must run again, which `say` checks by waiting for 2 seconds left, or the story must move on
  // unaided.
  const accountId = await newLearner();
  await narrated("swifts-a1");
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  // Speaks during the countdown, has the model fail in the way of the row, and then waits a minute
  // to see that the story stays at its stop. To lose a sentence the channel is closed as well;
  // when nobody has spoken the connection stays open.
  const say = async () => {
    await until(() => expect(story.state().secondsLeft).toBe(2));
    line.model?.misbehave(notice === nothingHeard ? "nobody_speaks" : "no_answer");
    story.playback.talk.startTalk();
    await pass(1);
    story.playback.talk.stopTalk();
    await pass(1);
    if (notice !== nothingHeard) line.peer?.channel.close();
    await until(() => expect(story.voice.state().error).toBe(notice));
    await pass(60);
    expect(story.state().phase).toBe("checkpoint");
  };
  await say();
  story.playback.continueStory();
  expect(story.voice.state().error).toBe("");
  await story.reach("checkpoint", 1);
  // The lost sentence took its connection with it, and without a coach no countdown would start at
  // this stop.
  if (notice !== nothingHeard) story.playback.talk.connectToDiscuss();
  await say();
  story.playback.listen();
  await story.reach("listening", 1);
  await say();
  // The notice belongs to the story before. If it came along, the new story would wait at its
  // first stop and not reach part 1 by itself.
  await settled(story.story.chooseStory({ id: "swifts-a1", level: "A1" }));
  await story.reach("listening", 1);
  await say();
  story.leave();
  await pass(20);
  const again = await playedStory({ accountId });
  await again.reach("checkpoint", 1);
  await again.reach("listening", 2);
  again.leave();
});

// The sentence is still without an answer when the learner goes. Its loss must not be shown in the
// place they went to; it waits for the story that it was said in.
test.each<[way: string, leave: (story: Awaited<ReturnType<typeof playedStory>>) => unknown]>([
  ["the next story", ({ story }) => story.changeStory()],
  ["the article", ({ story }) => story.exitToReader()],
])("a sentence that is lost behind a learner who has gone over to %s is asked for once", async (_way, leave) => {
  const accountId = await newLearner();
  await narrated(umbrella);
  // Plays the host's part: on the way to the article, the host takes the story off the page.
  const story = await playedStory({ accountId, onExit: () => story.leave() });
  await until(() => expect(story.state().secondsLeft).toBe(2));
  line.model?.misbehave("no_answer");
  story.playback.talk.startTalk();
  await pass(1);
  story.playback.talk.stopTalk();
  await pass(1);
  void leave(story);
  await pass(60);
  expect(story.voice.state().error).toBe("");
  story.leave();
  // Opened twice, the story asks for the sentence the first time and has forgotten it the second
  // time.
  for (const notice of [sayAgain, ""]) {
    const again = await playedStory({ accountId, initialArticleId: umbrella });
    await again.reach("listening");
    expect(again.voice.state().error).toBe(notice);
    again.leave();
    await pass(20);
  }
});

// The place on the device says that the story is over, at index 4. The action “replay” must turn a
// completed story back into one that is heard, at that last part and not at the beginning.
test("a part can be heard again after the story's end", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const place = { articleId: umbrella, index: 4, segmentPlan: "words20-v1", completed: true };
  keyValueStore.entries.set(`quorvel.story-listening.v1:${accountId}`, JSON.stringify(place));
  const story = await playedStory({ accountId });
  await story.reach("completed");
  story.playback.talk.connectToDiscuss();
  await story.canTalk();
  story.playback.handleAction("replay");
  await story.reach("listening", 4);
  story.leave();
});

// The pattern demands exactly one turn that already has words, so a second introduction would fail
// at once. A pause and a new start at part 0 follow, three times over.
test("an introduction that is cut short and heard again stands there once", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  for (let time = 0; time < 3; time++) {
    await until(() => expect(story.voice.state().turns).toMatchObject([{ assistant: expect.stringMatching(/./) }]));
    await story.playback.pause();
    void story.playback.play(0);
  }
  await story.reach("listening", 0);
  const [introduction, ...rest] = story.voice.state().turns;
  // The introduction isn't a part of the article and carries no number; the first numbered turn is
  // part 0, right behind it.
  expect(introduction?.narrationPart).toBeUndefined();
  expect(rest).toMatchObject([{ narrationPart: 0 }]);
  story.leave();
});

// “stop” at the first of several parts must not count as the end. The story rests at index 0, from
// where it can be taken up again.
test("a story that the learner asks to leave keeps their place", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("checkpoint");
  await story.canTalk();
  story.playback.handleAction("stop");
  await pass(10);
  expect(story.state()).toMatchObject({ phase: "paused", index: 0, error: "" });
  story.leave();
});

// Index 4 is the last part, so after this stop the story would be completed by itself. “pause” has
// to win over that: 10 seconds later the phase is still paused.
test("whoever wants a pause after the last part gets one, and the story isn't over", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const place = { articleId: umbrella, index: 4, segmentPlan: "words20-v1" };
  keyValueStore.entries.set(`quorvel.story-listening.v1:${accountId}`, JSON.stringify(place));
  const story = await playedStory({ accountId });
  await story.reach("checkpoint", 4);
  await story.canTalk();
  story.playback.handleAction("pause");
  await pass(10);
  expect(story.state()).toMatchObject({ phase: "paused", index: 4, error: "" });
  story.leave();
});

// The wish is sent in writing after part 0. Without it the story would stay at the stop after the
// third part; with it, each stop leads on until the last one.
test("whoever only wants to listen is asked nothing more, up to the end", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("checkpoint", 0);
  await story.canTalk();
  story.story.state.patch({ reply: "I don't want to speak, I only want to listen." });
  story.playback.talk.sendReply();
  // The third part would wait for the learner.
  await story.reach("checkpoint", 2);
  await story.reach("checkpoint", story.state().segments.length - 1);
  await story.canTalk();
  // A goodbye after the last part leaves a story that was heard to its end.
  story.playback.handleAction("stop");
  await story.reach("completed");
  story.leave();
});

// The answer with the coach's words is held back for 10 seconds. After 9 the countdown must not
// even be armed, or the story would go on over a question that is about to come.
test("the story waits for a coach who takes long to find words", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  network.answer = async (request) => {
    if (request.url.endsWith("/story-context")) await pause(10_000);
    return backend.fetch(request);
  };
  const story = await playedStory({ accountId });
  await story.reach("checkpoint");
  await pass(9);
  expect(story.state()).toMatchObject({ phase: "checkpoint", armed: false });
  await story.reach("listening", 1);
  // The last turn is part 1, which has just begun; the one before it is the coach's late question.
  expect(story.voice.state().turns.at(-2)?.assistant).toBe("What do you always forget?");
  story.leave();
});

// Three failures in a row, one of them for the story that is under way itself. After each the old
// story rests at index 1 with the same conversation, the picker stays open with the error, and no
// work is left pending that would lock the buttons.
test("a story that can't be chosen leaves the one before, as often as that happens", async () => {
  const accountId = await newLearner();
  await narrated("swifts-a1");
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("listening", 1);
  const before = story.voice.state();
  story.story.showPicker(true);
  for (const id of ["gone", umbrella, "gone"]) {
    refuse(`/articles/${id}`);
    await settled(story.story.chooseStory({ id, level: "A1" }));
    expect(story.state()).toMatchObject({
      phase: "paused",
      index: 1,
      pickerOpen: true,
      error: "Refused",
      work: undefined,
    });
    expect(story.voice.state()).toMatchObject({ sessionId: before.sessionId, turns: before.turns });
  }
  network.answer = undefined;
  await settled(story.story.chooseStory({ id: "swifts-a1", level: "A1" }));
  expect(story.state()).toMatchObject({ article: { id: "swifts-a1" }, pickerOpen: false, error: "" });
  await story.reach("introducing");
  await settled(story.story.changeStory());
  expect(story.state().article?.id).not.toBe("swifts-a1");
  await story.reach("introducing");
  story.leave();
});

// Every request now takes 1.5 seconds. The choice is made while part 0 is still being saved and
// the story is left a second later, so the new article can't have been taken over yet.
test("whoever leaves while another story is on its way finds the one before, and no player stays behind", async () => {
  const accountId = await newLearner();
  await narrated("swifts-a1");
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("listening");
  network.answer = async (request) => {
    await pause(1500);
    return backend.fetch(request);
  };
  // What was told last is still being saved.
  await story.reach("checkpoint");
  void story.story.chooseStory({ id: "swifts-a1", level: "A1" });
  await pass(1);
  expect(story.voice.state().saving).toBe(true);
  story.leave();
  await pass(30);
  network.answer = undefined;
  // A player made for the story that was on its way would count here, even if it never sounded.
  expect(narration.players).toBe(0);

  const again = await playedStory({ accountId });
  await again.reach("listening");
  // A place that was written too early would open the other story.
  expect(again.state().article?.id).toBe(umbrella);
  again.leave();
});

// Someone who types isn't hurried on, so a state of typing that came along would hold the new
// story at its first stop. Reaching part 1 without any press shows that it didn't.
test("half a reply waits in its own story while the learner hears another one", async () => {
  const accountId = await newLearner();
  await narrated("swifts-a1");
  await narrated(umbrella);
  const story = await playedStory({ accountId });
  await story.reach("checkpoint", 0);
  await story.canTalk();
  story.playback.talk.switchInput();
  story.story.state.patch({ reply: "I always forget" });
  await settled(story.story.chooseStory({ id: "swifts-a1", level: "A1" }));
  // Nothing keeps this one from going on by itself.
  await story.reach("listening", 1);
  expect(story.state()).toMatchObject({ reply: "", typing: false });
  story.leave();
});

// The step stands still until `answer` is called, as a question on the screen would make it. Being
// in the background during “starting” changes nothing. The same move during “listening” pauses the
// story, which stays paused a minute after the app is back.
test("the phone's question whether the app may listen doesn't stop the story; leaving the app does", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  let answer = () => {};
  line.step = () =>
    new Promise((resolve) => {
      answer = resolve;
    });
  const story = await playedStory({ accountId });
  await story.reach("starting");
  moveApp("background");
  await pass(5);
  expect(story.state().phase).toBe("starting");
  // Comes before the answer, so that later steps pass without another question.
  line.step = async () => {};
  answer();
  moveApp("active");
  await story.reach("listening");
  moveApp("background");
  moveApp("active");
  await pass(60);
  expect(story.state()).toMatchObject({ phase: "paused", index: 0 });
  expect(story.voice.state().status).toBe("idle");
  story.leave();
});

// The first part is started twice and interrupted once, then all five are played one by one. The
// host still gets each event a single time. The calls of `play` don't wait for the countdown.
test("a visit tells its host once what happened, and goes back only when all is saved", async () => {
  const accountId = await newLearner();
  const article = await narrated(umbrella);
  const events: string[] = [];
  const onReturn = vi.fn(async () => {});
  const visit = { initialArticleId: umbrella, visitId: "a visit", onLifecycle: (event: string) => events.push(event) };
  const story = await playedStory({ accountId, ...visit, onReturn, newChatRequest: 4 });
  await story.reach("listening", 0);
  await pass(4);
  await settled(story.playback.pause());
  for (const part of story.state().segments.keys()) {
    void story.playback.play(part);
    await story.reach("listening", part);
    // From the last part on, the log is refused with status 429, so the conversation can't be
    // saved completely.
    if (part === 4) refuse("/realtime-log", 429);
    await story.reach("checkpoint", part);
  }
  await until(() => expect(story.voice.state().status).toBe("ready"));
  story.playback.continueStory();
  await story.reach("completed");
  expect(events).toEqual([
    ...["content_ready", "narration_started", "narration_interrupted"],
    ...["narration_segments_finished", "controller_completed"],
  ]);

  // Tries to go back and expects to stay. `settled` matters here: the attempt has to end with the
  // error, also in the second round, where no request is ever answered.
  const stays = async () => {
    await settled(story.story.returnToChat());
    expect(story.state().error).toContain("has not finished saving");
    expect(onReturn).not.toHaveBeenCalled();
  };
  await stays();
  network.answer = () => new Promise(() => {});
  await stays();
  network.answer = undefined;
  await pass(35);
  // Going from 4 to 5 asks for a new chat. The host then gets the conversation with `review` false
  // and `newChat` true, once, after everything has been saved.
  story.give({ newChatRequest: 5 });
  const { sessionId } = story.voice.state();
  await until(() => expect(onReturn).toHaveBeenCalledExactlyOnceWith(sessionId, false, true));
  expect((await kept(sessionId)).filter((words) => heardParts(article).includes(words))).toHaveLength(5);
  story.leave();
});

// Without the coach, the sound alone decides. A failure rests the story at the part it was in, and
// playing that part again clears the message. `savedAudio` stays false, as no coach was wanted
// here.
test("a sound that breaks off can be heard again", async () => {
  const accountId = await newLearner();
  await narrated(umbrella);
  const story = await playedStory({ accountId, voiceEnabled: false });
  await story.reach("listening");
  narration.failure = "Offline";
  await story.reach("paused");
  expect(story.state()).toMatchObject({ index: 0, error: "Could not play this part." });
  void story.playback.play(0);
  await story.reach("checkpoint");
  expect(story.state()).toMatchObject({ error: "", savedAudio: false });
  story.leave();
});

/**
 * Refuses requests whose path ends in `path` and passes the others on to the backend. This lasts
 * until `network.answer` is set again, and a second call takes the place of the first.
 */
function refuse(path: string, status = 409): void {
  network.answer = (request) =>
    new URL(request.url).pathname.endsWith(path)
      ? Response.json({ error: "Refused" }, { status })
      : backend.fetch(request);
}

/** Lets time pass until something is over. */
async function settled(step: Promise<unknown>): Promise<void> {
  let over = false;
  // Only a step that succeeds counts as over. One that rejects leaves `over` false, so a failed
  // step isn't taken for a finished one.
  step.then(() => {
    over = true;
  });
  await until(() => expect(over).toBe(true));
}
