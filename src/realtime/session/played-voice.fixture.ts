import { afterEach, expect, vi } from "vitest";
import "./played-line.fixture";
import { backend, network, requests } from "../../../backend/test-device";
import { api } from "../../api/client";
import { signUp } from "../../api/sign-up.fixture";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { ArticleQuestions } from "./article/article-questions";
import { closedVoicesEnded } from "./connection/leave-voice";
import type { Conversation, OpenKind } from "./conversation-kind";
import { LiveFreeChat } from "./free-chat/live-free-chat";
import { openVoice } from "./open-voice";
import { Story, type StoryRealtimeOptions } from "./story/story";
import type { VoiceOptions } from "./voice-session";
import type { ReadingRealtimeStatus } from "./voice-state";

// No test is surprised by midnight.
backend.clock.advanceToNoon();

// What a connection tells of itself.
vi.spyOn(console, "debug").mockImplementation(() => {});

afterEach(() => {
  network.answer = undefined;
  requests.length = 0;
});

/** Signs a new learner in; gives the account. */
export async function newLearner(): Promise<string> {
  vi.useRealTimers();
  return (await signUp()).email;
}

/** The learner's free chat as a screen has it, with its voice. */
export async function freeChatVoice() {
  const accountId = await newLearner();
  const entered = (await api("chat2/session", { timeZone: "UTC" })) as FreeChatSessionState;
  const states = [entered];
  const onSaved = (state: FreeChatSessionState) => void states.push(state);
  const { sessionId } = entered;
  const inSight = () => states.at(-1) ?? entered;
  const voice = playedVoice(LiveFreeChat, { accountId, sessionId, inSight, onSaved });
  return { ...voice, accountId, sessionId, states };
}

export async function articleVoice(limits: Pick<VoiceOptions, "maxVoiceSeconds"> = {}) {
  await newLearner();
  return playedVoice(ArticleQuestions, { itemId: "blue-umbrella-a2", ...limits });
}

export async function storyVoice(place: Partial<StoryRealtimeOptions> = {}) {
  const accountId = await newLearner();
  const actions: string[] = [];
  const voice = playedVoice(Story, {
    itemId: "blue-umbrella-a2",
    accountId,
    segmentIndex: 0,
    style: "contextual",
    discussionBreak: false,
    lastPart: false,
    onCheckpoint: () => void actions.push("checkpoint"),
    onAction: (action) => void actions.push(action),
    onTalkWanted: () => {},
    ...place,
  });
  return { ...voice, actions };
}

/** The voice of a screen. Time stands still from here on. */
export function playedVoice<Options extends VoiceOptions, Talk extends Conversation, Operations>(
  Kind: OpenKind<Options, Talk, Operations>,
  options: NoInfer<Options>,
) {
  const toFake = ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] as const;
  // Done twice, it would forget the timers that run.
  if (!vi.isFakeTimers()) vi.useFakeTimers({ toFake: [...toFake] });
  const voice = openVoice(Kind, options);
  const seen: ReadingRealtimeStatus[] = [];
  voice.subscribe(() => {
    const { status } = voice.state();
    if (seen.at(-1) !== status) seen.push(status);
  });

  /** Lets time pass until the session is in this state and everything is saved. */
  const reach = (status: ReadingRealtimeStatus, error = "") =>
    until(() => expect(voice.state()).toMatchObject({ status, error, saving: false }));

  return {
    ...voice,
    /** The screen is entered anew. */
    again: () => playedVoice(Kind, options),
    /** Resolves once everything that was said on closed screens has its answer. */
    closed: closedVoicesEnded,
    seen,
    reach,
    async hold(seconds: number): Promise<void> {
      voice.startTalk();
      await pass(seconds);
      voice.stopTalk();
      // The tail; the model hasn't answered yet.
      await pass(0.325);
    },
  };
}

/** What was posted to an endpoint so far. */
export const bodies = (path: string) =>
  Promise.all(requests.filter(({ url }) => url.endsWith(path)).map((request) => request.clone().json()));

export const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

/** Lets time pass, in small steps, until nothing fails any more. */
export async function until(check: () => void, seconds = 120): Promise<void> {
  for (let waited = 0; ; waited += 0.05) {
    try {
      check();
      return;
    } catch (error) {
      if (waited >= seconds) throw error;
    }
    await pass(0.05);
  }
}
