/*
 * Plays 300 random moves against one CoachHome, for both pipelines and eight seeds each, while the
 * phone and the network stall and fail. Moves aren't awaited, so they overlap as a hasty learner's
 * would. After each move the test checks sounds and alerts. Then it calms the network, opens a
 * topic in the ordinary way and compares the accepted lines with what the backend or the device
 * has kept. The backend, the network and the line are shared by the games, so each game sets them
 * up and the hook after it resets them.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import type { KeptConversation } from "../../../../backend/conversations/conversations";
import { backend, keyValueStore, network } from "../../../../backend/test-device";
import { playAlone } from "../../../audio/playback";
import { replayState } from "../../../audio/replay-store";
import { type ChatMessage, hasBegun } from "../../../chat/chat-message";
import { coachVoice } from "../../../coach-voice/played-coach.fixture";
import { type Dice, dice } from "../../../common/dice.fixture";
import { pause } from "../../../common/pause";
import { showAlert } from "../../../platform/alerts";
import { moveApp } from "../../../platform/app-state.fixture";
import { line } from "../../../realtime/session/played-line.fixture";
import { pass, until } from "../../../realtime/session/played-voice.fixture";
import { TextVoice } from "../../../text-voice/text-voice";
import { CoachHome } from "../coach-home";
import { isLeaving, isUnderWay } from "./topic-state";

vi.mock("../../../platform/alerts", () => ({ showAlert: vi.fn() }));
vi.mock("../../../platform/audio-player", () => ({}));
// Who goes on in writing needs none.
vi.mock("../../../platform/audio-recorder", () => ({}));
// A replay makes no sound here, but takes its turn through playAlone for four seconds, and its
// signal reaches the pause.
vi.mock("../../../audio/message-replay", () => ({
  replayMessage: ({ id }: ChatMessage) => playAlone(id, "replay", ({ signal }) => pause(4000, signal)),
}));
vi.spyOn(console, "info").mockReturnValue();

afterEach(() => {
  network.answer = undefined;
  line.step = async () => {};
  moveApp("active");
});

/** What the learner wrote and a conversation accepted. */
const accepted: string[] = [];
/**
 * Counts on through all games, so that no two lines share their words and a lost or doubled one
 * can be told by its text.
 */
let lines = 0;

/**
 * Reads the table directly instead of asking over the network, so the slow and failing answers of
 * a game can't touch it.
 */
function conversationsOf(learner: string): KeptConversation[] {
  const rows = backend.sql.all`select conversation from conversations where learner = ${learner}`;
  return rows.map(({ conversation }) => JSON.parse(String(conversation)));
}

const topics = ["lost-luggage", "two-offers", "wrong-bill", "gone"];
const card = { sessionId: "chat", selectionId: "visit" };

/** What can be done with a conversation in sight, each as often as its number says. */
const turns: Record<string, [times: number, move: (home: CoachHome, luck: Dice, learner: string) => unknown]> = {
  hold: [
    25,
    ({ topics: { session } }, { below }) => {
      // The release looks up the session again, up to three seconds later, since other moves may
      // have changed the record by then.
      session.get().pressToTalk();
      setTimeout(() => session.get().releaseToTalk(), below(3000));
    },
  ],
  type: [
    15,
    async ({ topics }) => {
      // Only a line that sendMaterial took has to be found at the end; nothing is claimed about
      // one that was refused or failed.
      const text = `Line ${++lines}.`;
      if (await topics.session.get().sendMaterial(text)) accepted.push(text);
    },
  ],
  listen: [
    16,
    ({ topics }, { pick }) => {
      const said = topics.session.get().messages.filter((message) => hasBegun([message]));
      return said.length > 0 && topics.tapMessage(pick(said));
    },
  ],
  reconnect: [
    6,
    ({ topics }) => {
      const { status, start } = topics.session.get();
      return (status === "idle" || status === "error") && start();
    },
  ],
  end: [3, ({ topics }, { pick }) => topics.end.finish(pick([undefined, "recap"]))],
};

/** What can happen at any moment. */
const moves: typeof turns = {
  open: [6, ({ topics: { opening } }, { pick }) => opening.open(pick(topics))],
  openCard: [
    2,
    (home, { pick, chance }) => home.topics.openFromCard(pick(topics), { ...card, resumeVoice: chance(0.5) }),
  ],
  takeUp: [
    4,
    ({ topics: { opening } }, { pick }, learner) => {
      // The topic is drawn apart from the conversation, so the two need not belong together.
      const past = conversationsOf(learner);
      return past.length > 0 && opening.resume(pick(past).id, pick(topics));
    },
  ],
  learnAgain: [2, ({ topics: { opening } }, { pick }) => opening.relearn(pick(topics))],
  go: [12, (home, { pick }) => home.navigateTo(pick(["coach", "coach", "coach", "daily", "chat2", "settings"]))],
  goBack: [2, (home) => home.goBack()],
  browse: [1, ({ topics }) => topics.browse()],
  startNew: [2, (home) => home.startNew()],
  review: [6, ({ topics }) => topics.state.get().achievement?.loading === false && topics.end.openReview()],
  closeReview: [6, ({ topics }) => topics.end.closeReview()],
  confirm: [6, ({ topics }) => topics.cards.confirm(false)],
  leaveApp: [
    2,
    () => {
      moveApp("background");
      setTimeout(() => moveApp("active"), 3000);
    },
  ],
  loseChannel: [5, () => line.peer?.channel.close()],
  silenceModel: [1, () => line.model?.misbehave("no_answer")],
};

/**
 * Each name stands here as often as its number says, so a plain pick is weighted: "hold" fills 25
 * of 122 places and comes about one time in five.
 */
const often = Object.entries({ ...turns, ...moves }).flatMap(([name, [times]]) => Array<string>(times).fill(name));

/** A phone and a network that are slow and fail, until the function that it gives is called. */
function badTimes({ below, chance }: Dice): () => void {
  let bad = true;
  const failed = new Set<string>();
  line.step = async () => {
    if (bad && chance(0.2)) await pause(below(600));
  };
  network.answer = async (request) => {
    // Free chat gets an empty answer at once, in bad times and after them, and its requests don't
    // reach the backend.
    if (request.url.includes("/chat2/")) return Response.json({});
    if (bad && chance(0.2)) await pause(below(6000));
    // These two kinds of request are spared this failure, but not the delay above.
    if (bad && chance(0.04) && !/ai.runtime|turn-stream/.test(request.url))
      throw new TypeError("Network request failed");
    // What is sent once more arrives.
    const [text] = /Line \d+/.exec(await request.clone().text()) ?? [];
    if (bad && text && !failed.has(text) && chance(0.3)) {
      failed.add(text);
      throw new TypeError("Network request failed");
    }
    return backend.fetch(request);
  };
  // The hooks stay in place and only the flag falls, so free chat is still answered with an empty
  // object afterwards.
  return () => {
    bad = false;
  };
}

const games = (["realtime", "text"] as const).flatMap((pipeline) =>
  [1, 2, 3, 4, 5, 6, 7, 8].map((seed) => [pipeline, seed] as const),
);

test.each(games)(
  "whatever is done around a topic, one sound plays at a time, nothing written is lost, and the learner can always go on (%s, %i)",
  async (pipeline, seed) => {
    backend.topicEngine.pipeline = pipeline;
    accepted.length = 0;
    const luck = dice(seed);
    const { engine: voice, accountId } = await coachVoice();
    const home = new CoachHome({
      accountId,
      languageProfile: { nativeLanguage: "zh", targetLanguage: "en" },
      onLogout() {},
      engines: { voice, text: new TextVoice({ accountId }) },
    });
    const { state, session, end, cards, opening } = home.topics;
    const calmDown = badTimes(luck);
    const stop = home.start();
    onTestFinished(stop);
    const done: string[] = [];
    for (let moment = 0; moment < 300; moment++) {
      const name = luck.pick(often);
      done.push(name);
      const { tab } = home.navigator.state.get();
      // A turn needs a conversation in sight. Drawn at any other time it does nothing, and the
      // moment only lets time go by.
      const inSight = tab === "coach" && isUnderWay(state.get()) && !isLeaving(state.get());
      const move = moves[name] ?? (inSight ? turns[name] : undefined);
      vi.mocked(showAlert).mockClear();
      // The async wrapper turns a synchronous throw into a rejection too, so one catch covers
      // both. A move may fail; what counts is the state it leaves.
      (async () => move?.[1](home, luck, accountId))().catch(() => {});
      // Picking the limit first mixes hurried and slow moments: a draw of 2500 below 5000 lets 2.5
      // seconds pass.
      await pass(luck.below(luck.pick([100, 1000, 5000])) / 1000);
      const told = `${home.navigator.state.get().tab}, ${session.get().status} after ${done.slice(-12)}`;
      const sounds = line.audible().length + (replayState().status === "idle" ? 0 : 1);
      // A replay counts as one sound beside those on the line. While the learner is being
      // recorded, even one is too many.
      expect(sounds, told).toBeLessThanOrEqual(session.get().recording ? 0 : 1);
      if (["daily", "chat2"].includes(home.navigator.state.get().tab)) expect(line.audible(), told).toEqual([]);
      expect(vi.mocked(showAlert).mock.calls.length, told).toBeLessThan(3);
    }

    calmDown();
    await pass(90);
    // Each of these flags marks a step on its way. One that still stood now, with the network
    // calm, would keep the learner waiting.
    const { finishing, returning, startingFresh, loading } = state.get();
    expect({ opening: state.get().opening, finishing, returning, startingFresh, loading }).toEqual({
      opening: false,
      finishing: false,
      returning: false,
      startingFresh: false,
      loading: false,
    });
    // Puts away what the game may have left open, a card's achievement or a review, before a topic
    // is opened in the ordinary way.
    void cards.confirm(false);
    await pass(5);
    end.openReview();
    void end.closeReview();
    await pass(5);
    home.navigateTo("coach");
    await pass(5);
    void opening.open("lost-luggage");
    await until(() => {
      // A save that waits for a retry would hold up the topic, so it is asked for again on each
      // look.
      if (session.get().waitingForRetry) session.get().retrySave();
      expect(session.get()).toMatchObject({ status: "listening", canFinish: true });
      expect(state.get().opening).toBe(false);
    });
    // The coach may still have to begin.
    while (!(await session.get().sendMaterial("I came from Rome."))) await pass(1);
    await until(() => expect(state.get().ended || session.get().messages.at(-1)?.role === "assistant").toBe(true));
    stop();
    await pass(120);
    const kept = conversationsOf(accountId).flatMap(({ messages }) => messages.map(({ content }) => content));
    // What has failed in a conversation that was left waits there for its "Retry".
    const onDevice = [...keyValueStore.entries.values()].join();
    // Counts the copies in the backend, and looks on the device only if there are none. Two copies
    // give 2 and fail just as 0 does. The quotes make the match exact.
    const times = (text: string) => kept.filter((words) => words === text).length || +onDevice.includes(`"${text}"`);
    expect(accepted.filter((text) => times(text) !== 1)).toEqual([]);
    // After the stop, no timer, microphone or voice audio may be left over.
    expect([vi.getTimerCount(), line.microphones.size, line.voiceAudio]).toEqual([0, 0, false]);
  },
);
