/*
 * Throws random moves at a story being told, with a failing network, sound and app state, and
 * checks after each one that narration and voice don't talk over each other. One seeded dice
 * drives the moves, the waits and the refused answers. After 100 moments the disturbances end, and
 * the umbrella story has to be heard from its first part to its last, be kept by the backend and
 * leave no player or timer behind.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { backend } from "../../backend/test-device";
import { type Dice, dice } from "../common/dice.fixture";
import { moveApp } from "../platform/app-state.fixture";
import { badTimes } from "../realtime/session/bad-times.fixture";
import { line } from "../realtime/session/played-line.fixture";
import { newLearner, pass, until } from "../realtime/session/played-voice.fixture";
import { narration } from "./played-narration.fixture";
import { heardParts, kept, narrated, playedStory, umbrella } from "./played-story.fixture";
import { voiceBusy } from "./story-state";

vi.mock("../platform/app-state", () => import("../platform/app-state.fixture"));
vi.mock("../../backend/mouth/narration", () => import("../../backend/mouth/silent-narration.fixture"));

type Listener = Awaited<ReturnType<typeof playedStory>>;

/** What can happen at any moment, each as often as its number says. */
const moves: Record<string, [times: number, move: (listener: Listener, luck: Dice) => unknown]> = {
  play: [8, ({ playback, state, voice }) => !voiceBusy(state(), voice.state()) && playback.play(state().index)],
  goOn: [12, ({ playback }) => playback.continueStory()],
  pause: [3, ({ playback }) => playback.pause()],
  discuss: [4, ({ playback, state, voice }) => !voiceBusy(state(), voice.state()) && playback.discuss()],
  connect: [3, ({ playback }) => playback.talk.connectToDiscuss()],
  hold: [
    10,
    ({ playback, voice }, { below }) => {
      // Talking begins at once and ends within three seconds, so other moves can fall in between.
      playback.talk.startTalk();
      setTimeout(() => voice.stopTalk(), below(3000));
    },
  ],
  type: [
    5,
    ({ playback, story }, { pick }) => {
      story.state.patch({ reply: pick(["And then?", "Continue", "Let's stop here."]) });
      playback.talk.sendReply();
    },
  ],
  choose: [2, ({ story }, { pick }) => story.chooseStory({ id: pick([umbrella, "swifts-a1", "gone"]), level: "A1" })],
  change: [2, ({ story }) => story.changeStory()],
  retry: [2, ({ story }) => story.retryStorySaving()],
  load: [2, ({ story, state }) => !state().article && story.load()],
  leaveApp: [
    2,
    (_, { below }) => {
      // The return comes up to 20 seconds later, so several moves may happen while the app is in
      // the background.
      moveApp("background");
      setTimeout(() => moveApp("active"), below(20_000));
    },
  ],
  loseChannel: [1, () => line.peer?.channel.close()],
  silenceModel: [1, () => line.model?.misbehave("no_answer")],
  breakSound: [
    1,
    () => {
      // It waits in the shared narration object until a playing sound's next tick takes it up,
      // which may be a chime's.
      narration.failure = "Offline";
    },
  ],
  unplugHeadphones: [
    1,
    () => {
      narration.interrupted = true;
    },
  ],
};
/**
 * Each name is repeated by its weight: goOn fills 12 of the 59 places, loseChannel just one.
 */
const often = Object.entries(moves).flatMap(([name, [times]]) => Array<string>(times).fill(name));

test.each([1, 2, 3, 4, 5, 6])(
  "whatever happens at whatever moment, the story can be heard to its end (%i)",
  async (seed) => {
    const luck = dice(seed);
    const accountId = await newLearner();
    await narrated("swifts-a1");
    // The umbrella comes last because narrated overwrites the one shared narration length, and the
    // closing run needs this story's.
    const article = await narrated(umbrella);
    const listener = await playedStory({ accountId });
    onTestFinished(listener.leave);
    const calmDown = badTimes(luck, async (request) => {
      const answer = await backend.fetch(request);
      // The backend has already handled the request when its answer is replaced, so the app may be
      // told of a refusal for something that was done.
      return luck.chance(0.04) ? Response.json({ error: "Refused" }, { status: 400 }) : answer;
    });
    const done: string[] = [];
    for (let moment = 0; moment < 100; moment++) {
      const name = luck.pick(often);
      done.push(name);
      // Not awaited, so that the next moves can cut into one that is still at work.
      void moves[name]?.[1](listener, luck);
      // The limit is drawn first, then the wait below it, in milliseconds: a limit of 100 gives
      // rapid moves, 20,000 gives time for whole answers.
      await pass(luck.below(luck.pick([100, 3000, 20_000])) / 1000);
      const { phase } = listener.state();
      const { status } = listener.voice.state();
      const told = `${phase}, ${status} after ${done.slice(-12)}`;
      // Chimes don't count here. A 2 would mean two players telling the story at once, a 1 outside
      // listening a narration that runs on unnoticed.
      expect(narration.sounding, told).toBe(phase === "listening" ? 1 : 0);
      if (phase === "listening") expect(["speaking", "talking", "thinking"], told).not.toContain(status);
    }

    calmDown();
    // A failure or interruption still pending would break off the closing run at its first tick.
    Object.assign(narration, { failure: undefined, interrupted: false });
    moveApp("active");
    // Longer than any delay set by the moves, so the last stopTalk and return to the app are
    // behind us.
    await pass(120);
    expect(listener.state().work).toBeUndefined();
    if (!listener.state().article) await listener.story.load();
    await listener.voice.retrySaving();
    void listener.story.chooseStory({ id: umbrella, level: "A1" });
    await until(() => expect(listener.state()).toMatchObject({ article: { id: umbrella }, work: undefined }));
    // Forgets what was heard during the random moves, so that only the closing run is compared.
    narration.heard = [];
    void listener.playback.play(0);
    while (listener.state().phase !== "completed") {
      await pass(10);
      listener.playback.continueStory();
    }
    await pass(60);
    const parts = listener.state().segments.map(({ text }) => text);
    // A part counts only if one unbroken stretch of sound covers it, so this fails on a part that
    // is skipped, cut or repeated.
    expect(heardParts(article)).toEqual(parts);
    const talk = await kept(listener.voice.state().sessionId);
    // Earlier tellings may have left the same parts in the conversation, so just the last full set
    // is compared. The learner's own words start with "> " and drop out.
    expect(talk.filter((words) => parts.includes(words)).slice(-parts.length)).toEqual(parts);
    listener.leave();
    await pass(200);
    expect([narration.sounding, narration.players, vi.getTimerCount()]).toEqual([0, 0, 0]);
  },
);
