import { visibleSpeechMessages } from "../audio/speech-messages";
import type { ChatMessage, MaterialAttachment } from "../chat/chat-message";
import { failureText } from "../common/failure-text";
import type { Store } from "../common/store";
import { files } from "../platform/files";
import { randomUuid } from "../platform/ids";
import { TakeMark } from "../realtime/session/saving/take-mark";
import { notRecorded } from "../realtime/session/turns/take-notices";
import type { ConversationSession } from "../topics/conversation-session";
import { ConversationView } from "./conversation-view";
import { HoldToTalkCapture } from "./hold-to-talk-capture";
import { LearnerTurns } from "./learner-turns";
import { type PendingTextVoiceTurn, pendingVoiceMessage } from "./pending-turn";
import type { PlayedAcknowledgements } from "./played-acknowledgements";
import { SpokenReplies } from "./spoken-replies";
import type { StoredTurns } from "./stored-turns";
import { shouldRequestReview, type TextVoiceTurnResult } from "./turn-requests";

type ConversationPort = {
  accountId: string;
  sessionId: string;
  stored: StoredTurns;
  acknowledgements: PlayedAcknowledgements;
  state: Pick<Store<ConversationSession>, "get" | "patch">;
  /** It is a practice, which no review follows. */
  practice: boolean;
  /** The learner has it in front of them. */
  visible(): boolean;
  /** Its screen shows, if only behind another app. */
  onScreen(): boolean;
};

export const conversationBusy = "Wait for the current reply to finish, then send.";

/** One open conversation on recorded turns. */
export class RecordedConversation {
  /** Nothing more can be said in it. */
  ended = false;
  readonly sessionId: string;
  readonly #practice: boolean;
  readonly #visible: () => boolean;
  readonly #view: ConversationView;
  readonly #turns: LearnerTurns;
  readonly #acknowledgements: PlayedAcknowledgements;
  readonly #coach: SpokenReplies;
  /** What the learner says isn't on the device yet. */
  readonly #mark: TakeMark;
  #take: HoldToTalkCapture | undefined;
  #microphoneFree: Promise<unknown> = Promise.resolve();
  /** A turn is under way from the moment the learner lets go of the button until it is answered or has failed. */
  #turn: Promise<unknown> | undefined;
  /** The learner has begun to write before the coach answered: neither its voice nor a goodbye keeps them from it. */
  #goesOn = false;
  /** The coach has said goodbye, and the learner wasn't there to hear all of it. */
  #through = false;

  constructor(port: ConversationPort) {
    const { accountId, sessionId, stored, acknowledgements, state, practice, visible, onScreen } = port;
    const view = new ConversationView(state);
    this.sessionId = sessionId;
    this.#practice = practice;
    this.#visible = () => !view.left && !this.ended && visible();
    this.#view = view;
    this.#mark = new TakeMark(accountId, sessionId);
    this.#acknowledgements = acknowledgements;
    this.#turns = new LearnerTurns({ accountId, sessionId, stored, view, acknowledgements, lost: this.#loseTake });
    this.#coach = new SpokenReplies({ view, acknowledgements, visible: this.#visible, onScreen });
  }

  get busy(): boolean {
    return this.#turn !== undefined;
  }

  /** A turn is under way, or waits for its retry. */
  get unfinished(): boolean {
    return this.busy || this.#turns.waits;
  }

  /** The coach may still answer what the learner has said. */
  get awaitsAnswer(): boolean {
    return this.busy || this.#turns.mayArrive;
  }

  /** Completes once no turn is under way. */
  async settled(): Promise<void> {
    await this.#turn;
  }

  /** The coach speaks first. */
  async greet(opening: ChatMessage): Promise<void> {
    await this.#coach.speak(visibleSpeechMessages({ ...opening, speechSessionId: this.sessionId }));
  }

  /** Asks for an opening where the backend has none yet. */
  askForOpening(taskId: string | undefined): Promise<void> {
    return this.#submit({ opening: true, taskId });
  }

  restore(turn: PendingTextVoiceTurn): Promise<void> {
    return this.#converse(async () => {
      await this.#turns.restore(turn);
      return undefined;
    });
  }

  /** The learner is back. */
  wake(): void {
    if (this.#through && this.#free()) {
      // Once: should its end fail, it goes on.
      this.#through = false;
      this.#end();
      return;
    }
    if (this.#view.get().status !== "idle") return;
    this.#view.publish({ status: this.busy ? "thinking" : "listening" });
    this.#progress();
  }

  /** What has been said is still sent, unseen and unheard. */
  leave(): void {
    this.cancelTalk();
    this.interrupt();
    this.#view.publish({ recording: false, audioLevel: 0 });
    this.#view.leave();
    void this.settled().then(() => this.#removeRecordings());
  }

  /** The learner is back from another conversation before the coach has answered. */
  comeBack(): void {
    this.ended = false;
    this.#view.comeBack();
    this.wake();
  }

  interrupt(): void {
    this.#coach.interrupt();
  }

  /** The learner turns to the keyboard or, with nothing `toRead`, to another message; in a practice, only to that. */
  interruptReply(toRead = true): void {
    this.#goesOn ||= this.busy && !this.#practice;
    this.#coach.interrupt(toRead);
  }

  pressToTalk(): void {
    if (!this.#free() || !this.#visible() || !this.#view.get().voiceInputEnabled) return;
    this.interrupt();
    this.#view.publish({ error: "" });
    const take = new HoldToTalkCapture({
      microphoneFree: this.#microphoneFree,
      wanted: this.#visible,
      show: (state) => {
        if (state.recording) this.#mark.follow(true);
        this.#view.publish(state);
      },
      full: () => this.releaseToTalk(),
      failed: (error) => {
        // The learner may be talking again by now.
        if (this.#take === take) this.#take = undefined;
        this.#view.publish({ error });
      },
    });
    this.#take = take;
  }

  async releaseToTalk(): Promise<void> {
    const take = this.#take;
    // Nothing has to be sent, and the next hold only waits for the microphone.
    if (take && !take.begun) {
      if (take.missed) this.#view.publish({ error: notRecorded() });
      return this.cancelTalk();
    }
    this.#take = undefined;
    if (take) await this.#converse(() => this.#sendTake(take));
  }

  /** What the learner has let go of is sent all the same. */
  cancelTalk(): void {
    if (!this.#take) return;
    this.#microphoneFree = this.#take.cancel();
    this.#take = undefined;
    this.#mark.follow(false);
  }

  /** True once the turn is on the device, if that can write. */
  async sendMaterial(text: string, attachment?: MaterialAttachment): Promise<boolean> {
    if (!this.#free()) {
      this.#view.publish({ error: conversationBusy });
      return false;
    }
    if (!text.trim() && !attachment) return false;
    this.interruptReply();
    const kept = this.#keep({ text: text.trim() ? text : undefined, attachment });
    void this.#converse(async () => {
      await kept;
      return this.#turns.send();
    });
    await kept;
    return true;
  }

  async requestPractice(taskId: string): Promise<void> {
    if (!this.#free()) return;
    this.interrupt();
    await this.#submit({ taskId });
  }

  /** Tries again whatever has failed. */
  async retry(): Promise<void> {
    if (this.busy || this.#take) return;
    this.#view.publish({ error: "" });
    const soundless = this.#coach.takeSoundless();
    await this.#converse(async () => {
      await this.flush().then(
        () => this.#view.publish({ sync: "" }),
        () => {},
      );
      return this.#turns.send();
    });
    if (soundless.length > 0) await this.#coach.speak(soundless);
  }

  /** Gives up a turn that failed. */
  async discard(): Promise<void> {
    if (this.busy) return;
    await this.#turns.discard();
    this.#progress();
  }

  /** Completes once the backend knows what was heard. */
  flush(): Promise<void> {
    return this.#acknowledgements.flush();
  }

  /**
   * The backend has them, too, and whoever comes back hears those; only what isn't answered yet must stay. Nobody comes back
   * to a practice.
   */
  #removeRecordings(): void {
    if (!this.#view.left) return;
    const waits = this.#turns.recording;
    const said = this.#view.get().messages.map(({ audioUri }) => audioUri);
    const over = this.#practice ? [...said, waits] : said.filter((uri) => uri !== waits);
    for (const uri of over) if (uri) files.remove(uri).catch(() => {});
  }

  /** The learner can begin a turn. */
  #free(): boolean {
    return !this.ended && !this.unfinished && !this.#take;
  }

  async #sendTake(take: HoldToTalkCapture): Promise<TextVoiceTurnResult | undefined> {
    const requestId = randomUuid();
    const placeholder = pendingVoiceMessage(requestId);
    if (take.begun) this.#view.show(placeholder);
    let uri: string | undefined;
    try {
      uri = await take.release();
      if (uri) await this.#keep({ requestId, uri });
    } catch (error) {
      this.#view.publish({ error: failureText(error, "Can't record") });
      this.#loseTake();
    }
    // Whoever isn't there to read of a failure hears of it next time: a browser hides a page before it goes.
    if (this.#visible()) this.#mark.follow(false);
    if (uri) return this.#turns.send();
    this.#view.hide(placeholder.id);
    return undefined;
  }

  /** The learner must say it again. Whoever has gone over to another conversation reads so when they come back. */
  readonly #loseTake = (): void => {
    if (!this.#view.left || this.#practice) return;
    this.#mark.follow(false);
    this.#mark.lose();
  };

  #submit(turn: Partial<PendingTextVoiceTurn>): Promise<void> {
    return this.#converse(() => this.#send(turn));
  }

  async #send(turn: Partial<PendingTextVoiceTurn>): Promise<TextVoiceTurnResult | undefined> {
    await this.#keep(turn);
    return this.#turns.send();
  }

  /** Whatever was lost before, the learner has gone on. */
  async #keep(turn: Partial<PendingTextVoiceTurn>): Promise<void> {
    await this.#turns.add(turn);
    this.#mark.follow(false);
  }

  /** Speaks the coach's answer, once there is one. */
  async #converse(turn: () => Promise<TextVoiceTurnResult | undefined>): Promise<void> {
    const answered = Promise.resolve().then(turn);
    this.#turn = answered;
    this.#goesOn = false;
    this.#progress();
    const result = await answered;
    this.#turn = undefined;
    this.#progress();
    if (!result) return;
    const through = shouldRequestReview(result);
    const reply = { ...result.message, speechSessionId: this.sessionId, ...(this.#goesOn ? { toRead: true } : {}) };
    const silenced = !(await this.#coach.speak([reply]));
    if (through && this.#practice) this.#requestReview();
    if (!through || this.#goesOn || !this.#free()) return;
    if (!this.#visible()) this.#through = true;
    // Who goes on during the coach's goodbye, or is about to write, isn't through.
    else if (!silenced) this.#end();
  }

  #end(): void {
    this.ended = true;
    if (!this.#practice) this.#requestReview();
  }

  #requestReview(): void {
    this.#view.publish({ reviewRequested: this.#view.get().reviewRequested + 1 });
  }

  #progress(): void {
    const waits = this.#turns.waits && !this.busy;
    this.#view.publish({ canFinish: !this.unfinished, waitingForRetry: waits, mayDiscard: waits });
  }
}
