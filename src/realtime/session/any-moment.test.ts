/*
 * Puts each kind of conversation through 80 random moves while requests hang or are refused and
 * screens close, and after each move compares the status with the connection, the sound and the
 * microphones of the played line. One seeded dice chooses the moves, the waits and the failures.
 * After that the bad times end, nothing may be left waiting, and a next turn must work as usual.
 * The voice is replaced whenever a screen closes, so all visits are remembered and their turns are
 * looked up in the backend at the end.
 */
import { expect, test, vi } from "vitest";
import { backend } from "../../../backend/test-device";
import { api } from "../../api/client";
import { type Dice, dice } from "../../common/dice.fixture";
import type { FreeChatMessage } from "../../learning/free-chat-state";
import type { ArticleQuestions } from "./article/article-questions";
import { badTimes } from "./bad-times.fixture";
import type { Conversation } from "./conversation-kind";
import type { LiveFreeChat } from "./free-chat/live-free-chat";
import { line } from "./played-line.fixture";
import { articleVoice, freeChatVoice, pass, type playedVoice, storyVoice, until } from "./played-voice.fixture";
import type { Story } from "./story/story";
import type { VoiceOptions } from "./voice-session";

type Operations = LiveFreeChat["operations"] & ArticleQuestions["operations"] & Story["operations"];
/** Of any kind of conversation, though each has only its own operations. */
type Voice = ReturnType<typeof playedVoice<VoiceOptions, Conversation, Operations>>;
type Moves = Record<string, [times: number, move: (voice: Voice, luck: Dice) => unknown]>;

/** What can happen at any moment, each as often as its number says. */
const talk: Moves = {
  connect: [12, (voice) => voice.connect(false, true)],
  disconnect: [2, (voice) => voice.disconnect()],
  hold: [
    20,
    (voice, { below }) => {
      // The move itself is over at once, while the button stays down for up to three seconds of
      // the test's clock, so other moves can fall into the middle of a hold.
      voice.startTalk();
      setTimeout(() => voice.stopTalk(), below(3000));
    },
  ],
  press: [2, (voice) => voice.startTalk()],
  cancel: [2, (voice) => voice.stopTalk(true)],
  type: [5, (voice) => voice.sendText("And you?")],
  retrySaving: [1, (voice) => voice.retrySaving()],
  loseChannel: [1, () => line.peer?.channel.close()],
  loseNetwork: [1, () => line.peer?.change("disconnected")],
  findNetwork: [2, () => line.peer?.change("connected")],
  silenceModel: [1, () => line.model?.misbehave("no_answer")],
};
const kinds = {
  "a free chat": {
    ...talk,
    checkReview: [3, (voice) => voice.checkReadyReview()],
  },
  "a question about an article": {
    ...talk,
    retryInput: [5, (voice) => voice.retryDailyInput()],
    ask: [3, (voice) => voice.sendTextOnly("What is it about?")],
  },
  "a story": {
    ...talk,
    speakAfterSegment: [4, (voice) => voice.connect(true)],
    introduce: [3, (voice) => voice.introduceStory()],
    discuss: [4, (voice) => voice.prepareStoryDiscussion()],
    listen: [4, (voice, { chance }) => voice.setStoryListening(chance(0.5))],
  },
} satisfies Record<string, Moves>;
type Kind = keyof typeof kinds;
const screens = { "a free chat": freeChatVoice, "a question about an article": articleVoice, "a story": storyVoice };

/** Whether there is what the status promises. */
function isTrue({ state }: Voice, kind: Kind): boolean {
  const { status } = state();
  // Before the first connection there is no peer, which counts as a closed one.
  const { channel, connectionState = "closed" } = line.peer ?? {};
  const open = channel?.readyState === "open" && line.voiceAudio;
  // Exactly one microphone: none would mean that nobody hears the learner, two that an earlier one
  // was never released.
  if (status === "talking") return open && line.microphones.size === 1;
  if (status === "idle" || status === "error") return connectionState === "closed";
  // A question in writing needs no connection.
  return status === "connecting" || open || (connectionState === "closed" && kind !== "a free chat");
}

/** The turns whose words the learner sees and the backend must have. */
function knownTurns({ state }: Voice, kind: Kind): string[] {
  // A question sent only in writing has no `voiceTurnIndex` and is left out. Free chat must keep
  // the learner's words even before the reply is done, the other kinds only those of a finished
  // turn.
  const known = state().turns.filter(
    ({ voiceTurnIndex, user, done }) => voiceTurnIndex && user && (done || kind === "a free chat"),
  );
  return known.map(({ id }) => id);
}

async function keptTurns({ state }: Voice, kind: Kind): Promise<string[]> {
  const { sessionId } = state();
  const { messages = [] } =
    kind === "a free chat"
      ? await api("chat2/snapshot", { sessionId })
      : await api(`conversations/${sessionId}`).catch(() => ({ messages: [] }));
  // The greedy pattern drops all up to the last underscore, so that `a_b_7` becomes `7` and can be
  // compared with the id of a turn on the screen.
  return (messages as FreeChatMessage[]).filter(({ role }) => role === "user").map(({ id }) => id.replace(/^.*_/, ""));
}

test.each((Object.keys(kinds) as Kind[]).flatMap((kind) => [1, 2, 3, 4].map((seed) => [kind, seed] as const)))(
  "whatever happens at whatever moment of %s, it ends well and the next one begins (%i)",
  async (kind, seed) => {
    const luck = dice(seed);
    const moves: Moves = kinds[kind];
    // Each name stands in the list as often as its weight. In a free chat the weights add up to
    // 52, so a hold comes up 20 times in 52.
    const often = Object.entries(moves).flatMap(([name, [times]]) => Array<string>(times).fill(name));
    const screen = (await screens[kind]()) as unknown as Voice & { again(): Voice; closed(): Promise<void> };
    let voice: Voice = screen;
    const visits = [voice];
    const done: string[] = [];
    const waiting = new Set<string>();
    let stillAnswered = 0;
    const conflicts: string[] = [];
    const calmDown = badTimes(luck, async (request) => {
      // This request never settles. A move that waits for it without a limit of its own would
      // still be in `waiting` at the end.
      if (luck.chance(0.02)) await new Promise(() => {});
      const answer = await backend.fetch(request);
      // It knows the request's id with another body.
      if (answer.status === 409) conflicts.push(request.url);
      // The backend has already dealt with the request when the app reads this refusal, so the two
      // may disagree about what was done.
      return luck.chance(0.04) ? Response.json({ error: "Refused" }, { status: 400 }) : answer;
    });
    for (let moment = 0; moment < 80; moment++) {
      const name = luck.pick(often);
      done.push(name);
      const wait = `${moment} ${name}`;
      waiting.add(wait);
      const over = () => void waiting.delete(wait);
      // The async wrapper turns a move that throws at once into a rejection. Failing is allowed
      // here, but never settling is not.
      (async () => moves[name]?.[1](voice, luck))().then(over, over);
      if (luck.chance(0.02)) {
        voice.close();
        // What was said there is still answered, unheard.
        stillAnswered++;
        void screen.closed().then(() => stillAnswered--);
        // What the screen had begun may still ask for voice.
        void voice.connect();
        voice = screen.again();
        visits.push(voice);
      }
      await pass(luck.below(luck.pick([100, 3000, 3000, 20_000])) / 1000);
      expect(stillAnswered > 0 || isTrue(voice, kind), `${voice.state().status} after ${done.slice(-20)}`).toBe(true);
    }

    calmDown();
    expect(conflicts).toEqual([]);
    await pass(200);
    // Not awaited yet: the clock moves only through `pass`, and leaving may need time to finish.
    const left = voice.disconnect();
    await pass(200);
    await left;
    const { microphones, voiceAudio } = line;
    expect([...waiting, ...microphones]).toEqual([]);
    expect({ voiceAudio, timers: vi.getTimerCount() }).toEqual({ voiceAudio: false, timers: 0 });

    await voice.retrySaving();
    void voice.connect();
    await until(() => expect(voice.state()).toMatchObject({ status: "ready", saving: false }));
    await voice.hold(1);
    await voice.reach("speaking");
    await voice.reach("ready");
    expect(voice.state().turns.at(-1)?.done).toBe(true);
    for (const visit of visits) {
      const kept = await keptTurns(visit, kind);
      const known = knownTurns(visit, kind);
      // Turns that only the backend knows may be extra, but the known ones must each be there once
      // and in order: `a, x, b` fits the known `a, b`, while `a, a, b` doesn't.
      expect(kept.filter((id) => known.includes(id))).toEqual(known);
    }
    voice.close();
  },
  30_000,
);
