/*
 * Keeps what is known of one conversation in a private store and derives the view from it. A
 * change goes through know into that store; a subscription then rebuilds the view from the known
 * facts, the voice state and the refused-sound state. Steps that the learner starts go through
 * work, which lets one run at a time and hands it a claim on the conversation. Messages from new
 * answers and from earlier pages are merged into one list, and close ends both the subscriptions
 * and the voice.
 */
import { failureText } from "../../common/failure-text";
import { patience } from "../../common/patience";
import { Store } from "../../common/store";
import { activityRuns, type FreeChatMessage, type FreeChatSessionState } from "../../learning/free-chat-state";
import { mergeFreeChatMessages } from "../../learning/messages/merge-messages";
import { appState } from "../../platform/app-state";
import { soundRefused } from "../../platform/refused-sound";
import { type FreeChatRealtimeOptions, LiveFreeChat } from "../../realtime/session/free-chat/live-free-chat";
import { type LiveVoice, openVoice } from "../../realtime/session/open-voice";
import { uiText } from "../../ui/ui-text";
import type { FreeChatProps } from "../free-chat-props";
import { chatEntryVoice, type FreeChatAutoVoice } from "./auto-voice";
import type { CardAction, ChatListPort } from "./chat-actions";
import { type ChatState, chatViewer, type FreeChatView } from "./chat-view";
import { keepUnchanged } from "./kept-messages";
import type { TypedInput } from "./typed-input";
import type { Claim, FreeChatClaims } from "./view-gate";

/** What the flows of one conversation share: all that is known of it, its voice, and one step of the learner at a time. */
export class ChatContext {
  readonly accountId: string;
  readonly sessionId: string;
  readonly voice: LiveVoice<FreeChatRealtimeOptions, LiveFreeChat["operations"]>;
  readonly autoVoice: FreeChatAutoVoice;
  /** Everything that can be said about the conversation at this moment. */
  readonly view: Store<FreeChatView>;
  list: ChatListPort | undefined;
  /**
   * A function, so that the props getter gives the current props; accountId alone is fixed at
   * construction.
   */
  readonly #props: () => FreeChatProps;
  readonly #claims: FreeChatClaims;
  readonly #known: Store<ChatState>;
  readonly #stopWatching: () => void;

  constructor(state: FreeChatSessionState, props: () => FreeChatProps, claims: FreeChatClaims, input?: TypedInput) {
    const { accountId, voiceEnabled, settingsFailed, resumeFromMaterial } = props();
    const { sessionId, cardReview, cardVoiceReturn } = state;
    this.accountId = accountId;
    this.sessionId = sessionId;
    this.#props = props;
    this.#claims = claims;
    this.autoVoice = chatEntryVoice({
      resumeFromMaterial,
      reviewSessionId: cardReview?.sessionId,
      returnId: cardVoiceReturn?.id,
    });
    this.voice = openVoice(LiveFreeChat, {
      accountId,
      sessionId,
      // Evaluated when voice asks, which must not be before the constructor has set view further
      // down.
      inSight: () => {
        const { displayMessages, visibleOffers } = this.view.get();
        return { messages: displayMessages, offers: visibleOffers };
      },
      onSaved: (saved) => void this.claim().take(saved),
    });
    // Spread last, so the fields that input carries win over the first values, such as the empty
    // draft.
    this.#known = new Store({ ...knownAtFirst(state, { accountId, voiceEnabled, settingsFailed }), ...input });
    const look = chatViewer();
    const view = () => look(this.#known.get(), this.voice.state(), soundRefused.get());
    this.view = new Store(view());
    const stopWatching = [this.#known, this.voice, soundRefused].map(({ subscribe }) =>
      subscribe(() => this.view.patch(view())),
    );
    this.#stopWatching = () => {
      for (const stop of stopWatching) stop();
    };
  }

  get props(): FreeChatProps {
    return this.#props();
  }

  /**
   * Compared by identity in readAgain: a different object after the request means that another
   * answer came in between. So replace the state, don't change it in place.
   */
  get state(): FreeChatSessionState {
    return this.#known.get().state;
  }

  know(change: Partial<ChatState>): void {
    // A new screenError, even an empty one, drops the request id of the failure before it. The id
    // stays only if the same change brings one, as fail does, because change is spread last.
    this.#known.patch("screenError" in change ? { failedRequestId: undefined, ...change } : change);
  }

  /** Says what went wrong, until the next step. */
  fail(error: unknown, failedRequestId?: string): void {
    this.know({ screenError: this.#failureOf(error), failedRequestId });
  }

  /** Takes over what the backend says now. Messages stay in the list for as long as the conversation is open. */
  follow(state: FreeChatSessionState): void {
    const { messages } = this.#known.get();
    const incoming = mergeFreeChatMessages(state.requestMessages ?? [], state.messages);
    // The answer's two message lists are merged with each other first, then into the known list,
    // so an answer with only recent messages removes none of the older ones.
    this.know({ state, messages: keepUnchanged(messages, mergeFreeChatMessages(messages, incoming)) });
    if (activityRuns(state)) this.know({ settingsVisible: false });
  }

  addEarlier(page: readonly FreeChatMessage[], historyCursor: string | null | undefined): void {
    const { messages } = this.#known.get();
    // The page goes first here, the other way round from follow, where the known list comes before
    // what arrives.
    this.know({ messages: keepUnchanged(messages, mergeFreeChatMessages(page, messages)), historyCursor });
  }

  claim(): Claim {
    return this.#claims.claim(this.sessionId);
  }

  /** The conversation is on screen. */
  get isShown(): boolean {
    return this.claim().current();
  }

  /** Runs a step that the learner started, unless another one runs, and shows in the chat what comes of it. */
  async work(step: (claim: Claim) => Promise<unknown>): Promise<void> {
    const claim = this.claim();
    // A second step is dropped, not queued. Nothing is awaited between this check and setting
    // working, so two calls in a row can't both get through.
    if (!claim.current() || this.#known.get().working) return;
    this.know({ working: true, screenError: "" });
    try {
      await step(claim);
    } catch (error) {
      this.fail(error);
    } finally {
      // Runs after a failure too; otherwise the working flag would stay set and block each later
      // step.
      this.know({ working: false });
    }
  }

  followLatest(animated = true): void {
    if (this.isShown) this.list?.followLatest(animated);
  }

  /** The learner decides about voice: it doesn't start by itself any more for anything that is on screen now. */
  takeCharge(action?: CardAction): void {
    const { cardReview, cardVoiceReturn } = this.state;
    // With "return" the two ids go unused, so a review or a return that the answer brings can
    // still connect voice by itself.
    if (action) this.autoVoice.navigate(action, cardReview?.sessionId, cardVoiceReturn?.id);
    else this.autoVoice.manual(cardReview?.sessionId, cardVoiceReturn?.id);
  }

  /** Ends voice, and whatever waited for it. */
  endVoice(wish?: { answered: boolean }): Promise<void> {
    // Cleared before the disconnect, so that a review that waited for voice isn't still requested
    // while voice ends.
    this.know({ dueReviewRequested: false, cardReviewRequested: false });
    return this.voice.disconnect(wish);
  }

  /** Ends voice and saves what was said; only then may anything else change the conversation. */
  async leaveVoice(): Promise<void> {
    const briefly = patience();
    // The order matters: voice ends first, then its saves are flushed. Callers that go on
    // afterwards must check their claim again, as leaveForCard does, since the learner may have
    // left during these waits.
    await briefly(this.endVoice());
    await briefly(this.voice.flushSaves());
  }

  close(): void {
    // The subscriptions end first, so what voice reports while it closes no longer changes the
    // view.
    this.#stopWatching();
    this.voice.close();
  }

  #failureOf(error: unknown): string {
    // The code is looked for on the error object itself; an error without this code gets its text
    // from failureText.
    if (error instanceof Error && (error as { code?: unknown }).code === "input_budget_exceeded") {
      return uiText(
        this.props.interfaceLanguage,
        "Your message is saved. There is a little too much context to process this request right now.",
        "内容已保存。这次需要处理的内容有点多，暂时没能继续。",
      );
    }
    return failureText(error, "Please try again");
  }
}

type Given = Pick<ChatState, "accountId" | "voiceEnabled" | "settingsFailed">;

/**
 * Gives the state before anything has been loaded. Fields left out here, such as loopEntry and
 * captionPreferences, are undefined until a check or a load brings them, which differs from a
 * known "no" such as reviewDue: false.
 */
function knownAtFirst(state: FreeChatSessionState, given: Given): ChatState {
  return {
    ...given,
    state,
    messages: mergeFreeChatMessages(state.requestMessages ?? [], state.messages),
    historyCursor: state.historyCursor,
    loadingEarlier: false,
    historyError: "",
    foreground: appState() === "active",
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
  };
}
