/*
 * Walks through the rooms that sound in a drawn order and checks, at each small step of time, that
 * at most one voice is heard and none while the learner talks. Each room is wrapped in the same
 * small interface, so that one loop can enter it, press, release and leave. The coach's engine
 * lives through the whole walk, whereas the other rooms are made anew on each visit.
 */
import { expect, test, vi } from "vitest";
import { coachVoice, speech } from "../../coach-voice/played-coach.fixture";
import { dice } from "../../common/dice.fixture";
import { playedChat } from "../../free-chat/session/played-chat.fixture";
import { ArticleQuestions } from "../../realtime/session/article/article-questions";
import { line } from "../../realtime/session/played-line.fixture";
import { pass, playedVoice } from "../../realtime/session/played-voice.fixture";
import { narration } from "../../story/played-narration.fixture";
import { narrated, playedStory, umbrella } from "../../story/played-story.fixture";

vi.mock("../../../backend/mouth/narration", () => import("../../../backend/mouth/silent-narration.fixture"));

type Room = { press(): void; release(): void; status(): string; leave(): void };
type Coach = Awaited<ReturnType<typeof coachVoice>>;

/** The rooms that sound, each entered and left as the home does it. */
const rooms: Record<string, (coach: Coach) => Room | Promise<Room>> = {
  topic({ engine, get }) {
    // A conversation that an earlier visit began is kept; a later visit only makes the engine
    // active again.
    if (!get().sessionId) void get().start({ restart: true, topicId: "lost-luggage" });
    engine.follow({ active: true });
    return {
      press: () => get().pressToTalk(),
      release: () => get().releaseToTalk(),
      status: () => (get().recording ? "talking" : get().status),
      // The engine outlives the visit, so a running take is cancelled and the reply muted before
      // it stops being active.
      leave() {
        get().cancelTalk();
        get().suppressReplyPlayback();
        engine.follow({ active: false });
      },
    };
  },
  async freeChat({ accountId }) {
    const { actions, view, leave } = await playedChat({ accountId });
    const release = () => actions.stopTalk(false);
    return { press: actions.startTalk, release, status: () => view().voice.status, leave };
  },
  async story({ accountId }) {
    const { playback, voice, leave } = await playedStory({ accountId });
    const { startTalk, stopTalk } = playback.talk;
    return { press: startTalk, release: stopTalk, status: () => voice.state().status, leave };
  },
  article() {
    const voice = playedVoice(ArticleQuestions, { itemId: "blue-umbrella-a2" });
    void voice.connect();
    return { press: voice.startTalk, release: voice.stopTalk, status: () => voice.state().status, leave: voice.close };
  },
};

/**
 * The statuses in which the phone's voice audio has to be on.
 */
const open = ["ready", "listening", "talking", "thinking", "speaking"];

test.each([1, 2, 3])(
  "in whatever order the rooms are entered, only the one in front has the phone's sound (%i)",
  async (seed) => {
    const { below, pick } = dice(seed);
    const coach = await coachVoice();
    await narrated(umbrella);
    for (let visit = 0; visit < 25; visit++) {
      const name = pick(Object.keys(rooms));
      const room = await rooms[name]!(coach);
      // Counted on entering, to show later that a visit to a room other than the topic gave the
      // coach nothing to speak.
      const heard = speech.texts.length;
      const stay = async () => {
        for (let moments = below(50); moments > 0; moments--) {
          await pass(0.1);
          const status = room.status();
          const voices = line.audible().length + narration.sounding;
          const sound = line.voiceAudio || !open.includes(status);
          // The limit is 0 voices while talking and 1 otherwise: with “speaking”, 2 voices fail,
          // and so does 1 voice if the voice audio is off. The message names the room and the
          // moment.
          expect(voices <= (status === "talking" ? 0 : 1) && sound, `${name}: ${status}, ${voices} voices`).toBe(true);
        }
      };
      await stay();
      for (let takes = below(4); takes > 0; takes--) {
        room.press();
        await stay();
        room.release();
        await stay();
      }
      // The photo isn't awaited, so the topic is sometimes left while its answer is still to come.
      if (name !== "topic") expect(speech.texts).toHaveLength(heard);
      else if (pick([true, false])) void coach.get().sendMaterial("Look!", { kind: "photo", image: "a".repeat(40) });
      room.leave();
    }
    coach.engine.close();
    // With the engine closed and time for late work to end, the phone's voice audio must have been
    // given back.
    await pass(60);
    expect(line.voiceAudio).toBe(false);
  },
);
