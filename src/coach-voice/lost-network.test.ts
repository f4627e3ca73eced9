/*
 * Plays conversations with the coach while the connection fails, and checks the state in which the
 * learner is left. The first test loses everything for a while, the second lets one kind of
 * request fail, and the third closes the channel during the goodbye. The failures are set on the
 * shared objects network and line, so each has to be undone before the conversation can go on.
 */
import "./played-coach.fixture";
import { expect, test } from "vitest";
import { backend, network } from "../../backend/test-device";
import { hasBegun } from "../chat/chat-message";
import { line } from "../realtime/session/played-line.fixture";
import { bodies, pass, until } from "../realtime/session/played-voice.fixture";
import { coachVoice } from "./played-coach.fixture";

type Coach = Awaited<ReturnType<typeof coachVoice>>;

/** A phone notices only after a while that nothing arrives any more. */
const UNNOTICED_MS = 7000;

/** Takes the whole network away for some time. */
async function loseNetwork(seconds: number): Promise<void> {
  // The peer is held from the start, so both state changes reach the connection that was there
  // when the outage began.
  const { peer } = line;
  let comeBack = () => {};
  line.outage = new Promise((resolve) => {
    comeBack = resolve;
  });
  network.answer = () => Promise.reject(new TypeError("Network request failed"));
  // An outage of 3 s ends before this timer fires, so the peer never reports it; one of 20 s is
  // reported after 7 s.
  const noticed = setTimeout(() => peer?.change("disconnected"), UNNOTICED_MS);
  await new Promise((resolve) => setTimeout(resolve, seconds * 1000));
  clearTimeout(noticed);
  // Requests work again before the waiting line is released and the peer reports the connection,
  // so whatever reacts to either can get through.
  network.answer = undefined;
  line.outage = undefined;
  comeBack();
  peer?.change("connected");
}

const turns: Record<string, (coach: Coach) => Promise<unknown>> = {
  "speaks for two seconds": ({ hold }) => hold(2),
  writes: ({ get }) => get().sendMaterial("I came from Rome."),
};
/** When the network goes, in seconds from the beginning of the turn: up to the coach's answer. */
const moments = [0, 1, 2.1, 2.4, 3, 3.4, 3.6, 4.5];

/**
 * Two turns, three modes and two lengths give 12 cases, and each plays all eight moments.
 */
const cases = Object.keys(turns).flatMap((turn) =>
  (["compiled", "gated", "plain"] as const).flatMap((mode) => [3, 20].map((seconds) => [turn, mode, seconds] as const)),
);

test.each(cases)(
  "a learner who %s is answered, or asked to say it again, whenever the network goes: %s, for %i s",
  async (turn, liveTurns, seconds) => {
    backend.topicEngine.liveTurns = liveTurns;
    const coach = await coachVoice();
    for (const moment of moments) {
      await coach.open();
      // Not awaited, because the outage has to run alongside the turn.
      setTimeout(() => void loseNetwork(seconds), moment * 1000);
      await turns[turn]?.(coach);
      // Counted from the end of the turn, so the outage is surely over: at least 24.5 s for moment
      // 4.5 and 20 s.
      await pass(moment + seconds);
      await until(() => {
        const { status, canFinish, error, messages } = coach.get();
        // The first begun message is skipped; the second counts as the learner's. Without it, the
        // request to say it again must show.
        const [, learner, ...answers] = messages.filter((message) => hasBegun([message]));
        expect({ moment, status, canFinish }).toEqual({ moment, status: "listening", canFinish: true });
        if (learner) expect(answers.at(-1)).toMatchObject({ role: "assistant" });
        else expect(error).toBe("Your last sentence didn't get through. Please say it again.");
      });
      coach.get().stop(undefined, true);
    }
  },
);

test.each([
  ["voice/prompt-audit", "error", "Prompt history could not be saved. Please reconnect before continuing."],
  ["voice/topic-context", "listening", "Can't connect. Check your network and try again."],
])(
  "a topic doesn't connect again and again because of one request that never gets through: %s",
  async (path, status, error) => {
    const coach = await coachVoice();
    await coach.open();
    network.answer = async (request) => {
      if (request.url.endsWith(path)) throw new TypeError("Network request failed");
      return backend.fetch(request);
    };
    await coach.get().sendText("I lost my bag.");
    await until(() => expect(coach.get()).toMatchObject({ status, error }));
    // Two minutes leave room for repeated attempts, which the count of session requests below
    // would reveal.
    await pass(120);
    expect(coach.get()).toMatchObject({ status, error });
    expect(await bodies("voice/session")).toHaveLength(1);

    network.answer = undefined;
    if (status === "error") void coach.get().start();
    else coach.get().pressToTalk();
    await coach.reach("speaking");
    await coach.reach("listening", { reviewRequested: 0 });
  },
);

test("a conversation whose last words were cut off ends as soon as the line is back", async () => {
  const coach = await coachVoice();
  await coach.open("lost-luggage");
  const { get, hold, reach } = coach;
  for (;;) {
    await hold();
    await reach("speaking");
    // The goodbye is recognised by its last words, so the loop leaves while the coach is still
    // speaking.
    await pass(1);
    if (get().messages.at(-1)?.content.endsWith("enjoy your trip!")) break;
    await reach("listening");
  }
  expect(get()).toMatchObject({ status: "speaking", reviewRequested: 0 });
  line.peer?.channel.close();
  await until(() => expect(get().reviewRequested).toBe(1));
});
