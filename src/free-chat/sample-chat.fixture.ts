/*
 * Supplies tests with a conversation and with actions that only record their calls. `sampleChat`
 * fills in a complete chat state and voice state, lets the caller replace single fields, and
 * passes both through the real `chatViewer`, so the derived fields of the view are computed and
 * not made up. `recordedActions` stands in for the actions that a screen calls.
 */
import type { FreeChatMessage, FreeChatSessionState } from "../learning/free-chat-state";
import type { VoiceState } from "../realtime/session/voice-state";
import type { FreeChatActions } from "./session/chat-actions";
import { type ChatState, chatViewer, type FreeChatView } from "./session/chat-view";

/**
 * Pairs of what the learner says and what the coach answers. The first has no learner text,
 * because there the coach opens the talk.
 */
const talk: [learner: string, coach: string][] = [
  ["", "Hi, good to see you again! What did you do at the weekend?"],
  [
    "I go hiking with my sister in the mountains.",
    "That sounds lovely! I went hiking once, too. Did you reach the top, or did you turn back early?",
  ],
  [
    "We reach the top, but it was so cold that we eat our lunch in two minutes and run down again.",
    "Ha, a two-minute lunch! What did you bring to eat? I hope it was something warm.",
  ],
  ["Only bread and an apple.", "Next time, take some soup.\n\nWould you go there again in summer?"],
];

/** So many turns of an everyday talk, oldest first. */
export function sampleMessages(turns = talk.length): FreeChatMessage[] {
  // The default of 4 turns gives 7 messages, since the opening has only the coach's. `flat` joins
  // the turns into one list.
  return Array.from({ length: turns }, (_, turn) => {
    // Longer talks start over: turn 4 takes pair 4 % 4 = 0 and so is again a message of the coach
    // alone. The ids use the turn and not the pair, which keeps them unique.
    const [learner, coach] = talk[turn % talk.length]!;
    const asked = { id: `u_${turn}`, role: "user", content: learner, position: turn } as const;
    // Half a step after the learner's message: turn 2 has the positions 2 and 2.5, and turn 3 goes
    // on at 3.
    const answered = { id: `a_${turn}`, role: "assistant", content: coach, position: turn + 0.5 } as const;
    return learner ? [asked, answered] : [answered];
  }).flat();
}

/**
 * Fields of the chat state stand at the top level, while those of the session and the voice are
 * grouped under `state` and `voice`.
 */
type Sample = {
  state?: Partial<FreeChatSessionState>;
  voice?: Partial<VoiceState>;
} & Partial<Omit<ChatState, "state">>;

/** A conversation as the screen gets it, by default in the middle of a talk with voice ready. */
export function sampleChat({ state, voice, ...chat }: Sample = {}): FreeChatView {
  // The view takes messages in two places, in the session state and beside it. Both get this list,
  // so overriding `state.messages` keeps them in step.
  const messages = state?.messages ?? sampleMessages();
  // Each call makes its own viewer, so samples share nothing. The overrides are spread last in
  // each object and win over the defaults.
  return chatViewer()(
    {
      accountId: "learner@example.com",
      state: { sessionId: "session", messages, offers: [], stage: "chat", ...state },
      messages,
      loadingEarlier: false,
      historyError: "",
      voiceEnabled: true,
      settingsFailed: false,
      foreground: true,
      working: false,
      screenError: "",
      settingsVisible: false,
      draft: "",
      keyboardMode: false,
      stagedTexts: [],
      replyPreview: "",
      preparingReview: false,
      preparationPaused: false,
      captionToggling: false,
      captionSaveFailed: false,
      reviewDue: false,
      dueReviewRequested: false,
      cardReviewRequested: false,
      replaying: false,
      reconnectedNotice: false,
      ...chat,
    },
    {
      status: "ready",
      error: "",
      turns: [],
      sessionId: "session",
      greetingText: "",
      preparing: false,
      saving: false,
      refusedTurns: [],
      reviewPending: false,
      preparingReview: false,
      storyCompiled: false,
      dailyCompiled: false,
      pendingDailyInput: false,
      ...voice,
    },
    false,
  );
}

/** Actions that write down what was asked of them, in order. */
export function recordedActions(): { actions: FreeChatActions; calls: unknown[][] } {
  const calls: unknown[][] = [];
  // Answers to any property name with a recording function, so new actions need no change here.
  // `sendText("Hi", "r1")` is recorded as `["sendText", "Hi", "r1"]`.
  const actions = new Proxy({} as FreeChatActions, {
    get:
      (_actions, name) =>
      (...values: unknown[]) => {
        // `attachList` stays out of the record, so tests needn't expect it among what was asked.
        // Every call returns a function that does nothing, for callers that want something to call
        // when they clean up.
        if (name !== "attachList") calls.push([name, ...values]);
        return () => {};
      },
  });
  return { actions, calls };
}
