import type { Store } from "../../common/store";
import { UpkeepRunner } from "../../common/upkeep";
import { activityRuns, type FreeChatSessionState } from "../../learning/free-chat-state";
import { onAppState } from "../../platform/app-state";
import { freeChatNewAvailability, requestNewFreeChat } from "../chat-switch";
import type { FreeChatProps } from "../free-chat-props";
import { backgroundChecks } from "./background-checks";
import { CaptionSwitch } from "./caption-switch";
import { CardOpenings } from "./card-openings";
import type { FreeChatActions } from "./chat-actions";
import { ChatContext } from "./chat-context";
import type { FreeChatView } from "./chat-view";
import { conversationActions } from "./conversation-actions";
import { LastReply } from "./last-reply";
import { startNewChat } from "./new-chat";
import { ReviewStarts } from "./review-starts";
import type { TypedInput } from "./typed-input";
import { TypedTurns } from "./typed-turns";
import type { FreeChatClaims } from "./view-gate";
import { VoiceStarts } from "./voice-starts";

/** One conversation on screen: what there is to draw, and what the learner can do. */
export type FreeChatConversation = {
  sessionId: string;
  view: Pick<Store<FreeChatView>, "get" | "subscribe">;
  actions: FreeChatActions;
  /** Takes over what the backend says now. */
  follow(state: FreeChatSessionState): void;
  followProps(props: FreeChatProps): void;
  newChatAvailability(): { visible: boolean; enabled: boolean };
  requestNewChat(): void;
  /** They belong to the chat, which can't be seen while an activity runs. */
  hasSettings(): boolean;
  openSettings(): void;
  close(): void;
};

/** Opens a conversation with its voice, and lets it do by itself what the learner expects, until it is closed. */
export function openFreeChat(
  state: FreeChatSessionState,
  props: () => FreeChatProps,
  claims: FreeChatClaims,
  input?: TypedInput,
): FreeChatConversation {
  const chat = new ChatContext(state, props, claims, input);
  const typing = new TypedTurns(chat);
  const lastReply = new LastReply(chat);
  const reviews = new ReviewStarts(chat);
  const voiceStarts = new VoiceStarts(chat);
  const captions = new CaptionSwitch(chat);
  const checks = backgroundChecks(chat).map((check) => new UpkeepRunner(check));
  const followers = [voiceStarts, new CardOpenings(chat), reviews, typing];
  let closed = false;
  let proceeding = false;

  /** A step of work may change several things: what follows from them waits until it is done. */
  const proceed = () => {
    if (proceeding) return;
    proceeding = true;
    queueMicrotask(() => {
      proceeding = false;
      if (closed) return;
      for (const check of checks) check.follow(chat.view.get());
      for (const follower of followers) follower.proceed(chat.view.get());
    });
  };

  const endings = [
    chat.view.subscribe(proceed),
    onAppState((appState) => chat.know({ foreground: appState === "active" })),
    captions.open(),
    () => typing.pause(),
    () => chat.view.get().replaying && lastReply.stop(),
    () => voiceStarts.close(),
    ...checks.map((check) => () => check.close()),
    () => chat.close(),
  ];
  proceed();
  void typing.restore();

  const newChatState = () => ({ current: chat.isShown, busy: chat.view.get().busy });

  return {
    sessionId: chat.sessionId,
    view: chat.view,
    actions: conversationActions(chat, { typing, lastReply, reviews, voiceStarts, captions }),
    follow: (next) => chat.follow(next),
    followProps: ({ voiceEnabled, settingsFailed }) => chat.know({ voiceEnabled, settingsFailed }),
    newChatAvailability: () => freeChatNewAvailability(newChatState()),
    requestNewChat() {
      // A story takes care of its own end, and then asks for the new chat itself.
      if (chat.state.child?.kind === "daily") return;
      void requestNewFreeChat(newChatState(), () => chat.work((claim) => startNewChat(chat, claim)));
    },
    hasSettings: () => !activityRuns(chat.state),
    openSettings: () => chat.know({ settingsVisible: !activityRuns(chat.state) }),
    close() {
      if (closed) return;
      closed = true;
      for (const end of endings) end();
    },
  };
}
