import { expect, vi } from "vitest";
import { newLearner, pass, until } from "../../realtime/session/played-voice.fixture";
import type { ReadingRealtimeStatus } from "../../realtime/session/voice-state";
import type { FreeChatProps } from "../free-chat-props";
import { FreeChatTab } from "./free-chat-tab";

/** The free-chat tab of a new learner, without its screen. Time stands still until it is let pass. */
export async function playedChat(given: Partial<FreeChatProps> = {}) {
  const accountId = given.accountId ?? (await newLearner());
  const toFake = ["setTimeout", "clearTimeout", "setInterval", "clearInterval", "Date", "performance"] as const;
  // Done twice, it would forget the timers that run.
  if (!vi.isFakeTimers()) vi.useFakeTimers({ toFake: [...toFake] });
  let props: FreeChatProps = {
    accountId,
    interfaceLanguage: "en",
    voiceEnabled: true,
    settingsFailed: false,
    onRetrySettings: vi.fn(),
    speed: 1,
    pauseSeconds: 2,
    resumeFromMaterial: false,
    newRequest: 0,
    optionsRequest: 0,
    onNewStateChange: vi.fn(),
    onSettingsChange: vi.fn(),
    onTopic: vi.fn(async () => {}),
    ...given,
  };
  const tab = new FreeChatTab(props);
  const leave = tab.open();
  const conversation = () => tab.state.get().conversation!;
  const view = () => conversation().view.get();
  await until(() => expect(conversation() ?? tab.state.get().loadError).toBeTruthy());

  return {
    accountId,
    props,
    tab,
    leave,
    conversation,
    view,
    get actions() {
      return conversation().actions;
    },
    give(more: Partial<FreeChatProps>) {
      props = { ...props, ...more };
      tab.follow(props);
    },
    /** Lets time pass until nothing is under way, and voice is in this state. */
    async settled(status: ReadingRealtimeStatus = "ready") {
      await until(() => expect(view()).toMatchObject({ busy: false, voice: { status, saving: false } }));
    },
    /** Talks instead of the learner, until the coach has answered and all is saved. */
    async say(seconds = 2) {
      conversation().actions.startTalk();
      await pass(seconds);
      conversation().actions.stopTalk(false);
      await until(() => expect(view().voice.status).toBe("speaking"));
    },
    /** Types and sends; true once the chat has taken it. */
    async type(text: string) {
      conversation().actions.setDraft(text);
      const sent = conversation().actions.sendDraft();
      await until(() => expect(view().working).toBe(false));
      return sent;
    },
    /** Who said what, from top to bottom; without the coach's opening. */
    lines() {
      const speakers = view().displayMessages.map(({ role, content }) => (role === "user" ? content : "…"));
      const begins = speakers.findIndex((said) => said !== "…");
      return begins < 0 ? [] : speakers.slice(begins);
    },
  };
}
