import { apiForAccount } from "../../api/client";
import { failureText } from "../../common/failure-text";
import { patience } from "../../common/patience";
import { Store } from "../../common/store";
import type { FreeChatSessionState } from "../../learning/free-chat-state";
import { randomUuid } from "../../platform/ids";
import { freeChatOutbox } from "../../realtime/session/saving/free-chat-outbox";
import type { FreeChatProps } from "../free-chat-props";
import { type FreeChatConversation, openFreeChat } from "./open-free-chat";
import { waitForFreeChatOpening } from "./opening-wait";
import { halfWritten, inputAfterRollover, inputLeftBy, leaveInput, type TypedInput } from "./typed-input";
import { FreeChatClaims } from "./view-gate";

/** Neither a conversation nor an error: it is being loaded. */
export type FreeChatTabState = { conversation?: FreeChatConversation; loadError: string };

/** Whether a new chat can be asked for. */
type NewChatState = { visible: boolean; enabled: boolean };
const unavailable: NewChatState = { visible: false, enabled: false };

/** The free-chat tab of one learner: loads their conversation, and follows them when they move on to another one. */
export class FreeChatTab {
  readonly state = new Store<FreeChatTabState>({ loadError: "" });
  readonly #claims: FreeChatClaims;
  #props: FreeChatProps;
  /** This visit of the tab: the backend decides by it whether the coach begins. */
  #entryId = "";
  #stopReporting = () => {};
  #reported: NewChatState | undefined;

  constructor(props: FreeChatProps) {
    this.#props = props;
    this.#claims = new FreeChatClaims(props.accountId, (state) => this.#show(state));
  }

  /** Loads the conversation; the result leaves the tab. */
  readonly open = (): (() => void) => {
    this.#entryId = randomUuid();
    this.#report(unavailable);
    this.#claims.open();
    void this.load();
    return () => {
      this.#claims.close();
      const { conversation } = this.state.get();
      if (conversation) leaveInput(conversation.view.get());
      this.#replace(undefined);
    };
  };

  /** Takes what the tab is given now. */
  follow(props: FreeChatProps): void {
    const before = this.#props;
    this.#props = props;
    const { conversation } = this.state.get();
    conversation?.followProps(props);
    if (props.newRequest !== before.newRequest) conversation?.requestNewChat();
    if (props.optionsRequest !== before.optionsRequest) conversation?.openSettings();
  }

  readonly load = async (): Promise<void> => {
    const { accountId, resumeFromMaterial } = this.#props;
    const { current, take } = this.#claims.beginLoad();
    if (!current()) return;
    let entryId = this.#entryId;
    const ask = async (kind: string, body: object) =>
      (await apiForAccount(accountId, `chat2/${kind}`, body)) as FreeChatSessionState;
    this.state.patch({ loadError: "" });
    try {
      // What was said earlier belongs into the conversation before it is read.
      await patience()(freeChatOutbox(accountId).flush());
      if (!current()) return;
      const { timeZone } = Intl.DateTimeFormat().resolvedOptions();
      const enter = (opening: boolean) => ask("session", { timeZone, entryId, opening });
      let opening = !resumeFromMaterial;
      let state = await enter(opening);
      if (!opening && state.messages?.length === 0 && current()) {
        // Midnight came while the learner was with the card: the coach begins the new day's chat.
        entryId = randomUuid();
        opening = true;
        state = await enter(opening);
      }
      if (opening && state.openingStatus === "pending" && current()) {
        const { sessionId } = state;
        state = await waitForFreeChatOpening(() => ask("opening", { sessionId, entryId }), { current });
      }
      if (!take(state)) throw new Error();
    } catch (error) {
      if (current()) this.state.patch({ loadError: failureText(error, "Could not load chat") });
    }
  };

  #show(state: FreeChatSessionState): void {
    const { conversation } = this.state.get();
    if (conversation?.sessionId === state.sessionId) {
      conversation.follow(state);
      return;
    }
    const input = this.#inputFor(state);
    const next = openFreeChat(state, () => this.#props, this.#claims, input);
    // At midnight no voice breaks in on who is writing.
    if (conversation && input?.keyboardMode) next.actions.stopChatVoice();
    this.#replace(next);
  }

  /** Midnight takes nothing out of the learner's field, and whoever wrote goes on writing. */
  #inputFor({ sessionId, textRequestRollover }: FreeChatSessionState): TypedInput | undefined {
    const { conversation } = this.state.get();
    if (!conversation) return inputLeftBy(this.#props.accountId, sessionId);
    const chat = conversation.view.get();
    return textRequestRollover ? inputAfterRollover(chat) : halfWritten(chat);
  }

  #replace(next: FreeChatConversation | undefined): void {
    const { conversation } = this.state.get();
    this.#stopReporting();
    conversation?.close();
    this.state.set({ conversation: next, loadError: "" });
    const report = () => {
      this.#report(next?.newChatAvailability() ?? unavailable);
      this.#props.onSettingsChange(next?.hasSettings() ?? false);
    };
    report();
    this.#stopReporting = next?.view.subscribe(report) ?? (() => {});
  }

  #report(state: NewChatState): void {
    const { visible, enabled } = this.#reported ?? {};
    if (state.visible === visible && state.enabled === enabled) return;
    this.#reported = state;
    this.#props.onNewStateChange(state);
  }
}
