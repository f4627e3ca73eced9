import { expect, vi } from "vitest";
import { keyValueStore } from "../../backend/test-device";
import { api } from "../api/client";
import type { DailyArticle } from "../daily/article-records";
import { fetchDailyArticle } from "../daily/article-requests";
import { storySegments } from "../realtime/protocol/story-segments";
import { line } from "../realtime/session/played-line.fixture";
import { newLearner, pass, until } from "../realtime/session/played-voice.fixture";
import type { VoiceTurn } from "../realtime/session/voice-state";
import { narration } from "./played-narration.fixture";
import type { StoryChatProps } from "./story-chat-props";
import { StoryListening } from "./story-listening";
import type { StoryPhase } from "./story-state";

export const umbrella = "blue-umbrella-a1";

/**
 * The story of a learner without its screen: it is told as fast as the test lets time pass. Whoever hasn't heard any yet
 * gets the one about the umbrella.
 */
export async function playedStory(given: Partial<StoryChatProps> = {}) {
  const accountId = given.accountId ?? (await newLearner());
  let props: StoryChatProps = { accountId, level: "A1", voiceEnabled: true, speed: 1, pauseSeconds: 3, ...given };
  const story = new StoryListening(props);
  const { playback } = story;
  const { voice } = playback;
  const place = `quorvel.story-listening.v1:${accountId}`;
  if (!keyValueStore.entries.has(place)) await keyValueStore.set(place, JSON.stringify({ articleId: umbrella }));
  const toFake = ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] as const;
  // Done twice, it would forget the timers that run.
  if (!vi.isFakeTimers()) vi.useFakeTimers({ toFake: [...toFake] });
  const leave = story.open();
  const state = () => story.state.get();

  return {
    accountId,
    story,
    playback,
    voice,
    leave,
    state,
    give(more: Partial<StoryChatProps>) {
      props = { ...props, ...more };
      story.follow(props);
    },
    /** Lets time pass until the story is there. */
    reach: (phase: StoryPhase, index?: number) =>
      until(() => expect(state()).toMatchObject(index === undefined ? { phase } : { phase, index })),
    /** Lets time pass until the coach has spoken and the learner can. */
    canTalk: () => until(() => expect(voice.state()).toMatchObject({ status: "ready", saving: false })),
    async say(words: string) {
      line.words = words;
      playback.talk.startTalk();
      await pass(2);
      playback.talk.stopTalk();
      await until(() => expect(voice.state().status).toBe("speaking"));
    },
  };
}

/** Gives an article to the loudspeaker. */
export async function narrated(id: string) {
  const article = await fetchDailyArticle(id);
  narration.length = (article.words.at(-1)?.end ?? 0) + 0.3;
  return article;
}

/** What the backend holds of a conversation, in order. */
export async function kept(sessionId: string): Promise<string[]> {
  const { messages } = await api(`conversations/${sessionId}`);
  return (messages as { role: string; content: string }[]).map(({ role, content }) =>
    role === "user" ? `> ${content}` : content,
  );
}

/** The parts that could be heard from their first word to their last. */
export function heardParts({ words }: DailyArticle): string[] {
  const parts = storySegments(words);
  return narration.heard.flatMap(({ from, to }) =>
    parts.filter(({ start, end }) => from <= start && end <= to).map(({ text }) => text),
  );
}

/** The same of the turns that are shown. */
export function saidIn(turns: readonly VoiceTurn[]): string[] {
  return turns.flatMap(({ user, assistant }) => [user && `> ${user}`, assistant].filter(Boolean));
}
