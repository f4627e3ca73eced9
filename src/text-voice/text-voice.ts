import { ApiError } from "../api/api-error";
import { apiForAccount } from "../api/client";
import { installationId } from "../api/installation-id";
import { unreadableAnswer } from "../api/unreadable-answer";
import { expandSpeechMessages } from "../audio/speech-messages";
import type { ChatMessage, PracticeTask } from "../chat/chat-message";
import { failureText } from "../common/failure-text";
import { LatestOnly } from "../common/latest-only";
import { patience } from "../common/patience";
import { filled, listOf, record, recordOf } from "../common/read-json";
import { Store } from "../common/store";
import { appState, onAppState } from "../platform/app-state";
import { randomUuid } from "../platform/ids";
import { lostTake } from "../realtime/session/saving/take-mark";
import { sayAgain } from "../realtime/session/turns/take-notices";
import { waitForChatSwitchReady } from "../topics/chat-switch-ready";
import {
  type ConversationChoice,
  type ConversationEngine,
  type ConversationSession,
  noConversation,
} from "../topics/conversation-session";
import type { ChatPicture } from "../ui/pictures/chat-picture";
import { hasAnswer } from "./pending-turn";
import { PlayedAcknowledgements } from "./played-acknowledgements";
import { conversationBusy, RecordedConversation } from "./recorded-conversation";
import { StoredTurns } from "./stored-turns";

type TextVoiceOptions = {
  accountId: string;
  /** A single practice, which lasts as long as its screen; else conversations, which can be taken up again. */
  practice?: string;
};

/** A conversation as the backend opens it. */
type TextVoiceSessionStart = {
  sessionId: string;
  messages: ChatMessage[];
  /** The coach's first words on a topic, or in a plan. */
  topicOpening?: ChatMessage;
  planOpening?: ChatMessage;
  /** It was begun earlier. */
  resumed?: boolean;
  task?: PracticeTask;
  picture?: ChatPicture;
};

const readStart = recordOf("kept", { sessionId: filled, messages: listOf(record) });

const nothingSaid = {
  sessionId: undefined,
  status: "idle",
  messages: [],
  task: undefined,
  picture: undefined,
  error: "",
  sync: "",
  canFinish: true,
  waitingForRetry: false,
  mayDiscard: false,
} satisfies Partial<ConversationSession>;

/**
 * Carries conversations without a live voice: what the learner says is recorded, transcribed and answered by a text that
 * is then spoken.
 */
export class TextVoice implements ConversationEngine {
  readonly session: Store<ConversationSession>;
  readonly #options: TextVoiceOptions;
  readonly #stored: StoredTurns;
  readonly #openings = new LatestOnly();
  #conversation: RecordedConversation | undefined;
  /** What was chosen, and isn't open yet: whoever tries again means this. */
  #chosen: (ConversationChoice & { requestId: string }) | undefined;
  /** The conversations that the learner has left before the coach had answered, by their ids. */
  readonly #unanswered = new Map<string | undefined, RecordedConversation>();
  /** What was heard in each conversation, by its id: it may still have to be told when its learner is back. */
  readonly #played = new Map<string, PlayedAcknowledgements>();
  #active = false;
  #closed = false;
  #stopFollowing = () => {};

  constructor(options: TextVoiceOptions) {
    const { accountId, practice } = options;
    const owner = practice === undefined ? accountId : `${accountId}:practice:${practice}`;
    this.#options = options;
    this.#stored = new StoredTurns(`quorvel.text-voice.pending.v1:${owner}`);
    this.session = new Store<ConversationSession>({
      ...noConversation,
      start: (choice = {}) => this.#start(choice),
      resume: (resumeSessionId) => this.#start({ resumeSessionId }),
      stop: (_reason, keepOpen) => this.#stop(keepOpen),
      prepareReview: this.#prepareReview,
      park: this.#park,
      clearConversation: this.#clear,
      sendText: async (words) => void (await this.#sendMaterial(words)),
      sendMaterial: this.#sendMaterial,
      requestPractice: async (taskId) => this.#conversation?.requestPractice(taskId),
      pressToTalk: () => this.#conversation?.pressToTalk(),
      releaseToTalk: () => void this.#conversation?.releaseToTalk(),
      cancelTalk: () => this.#conversation?.cancelTalk(),
      interruptReply: (toRead) => this.#conversation?.interruptReply(toRead),
      suppressReplyPlayback: () => false,
      flushSaves: async () => this.#conversation?.flush(),
      retrySave: () => void this.#conversation?.retry(),
      discardUnsaved: () => void this.#conversation?.discard(),
    });
  }

  follow({ active, textOnly }: { active: boolean; textOnly: boolean }): void {
    this.session.patch({ voiceInputEnabled: !textOnly });
    if (active === this.#active) return;
    // What plays is still its own.
    if (!active) this.#rest();
    this.#active = active;
    this.#stopFollowing();
    this.#stopFollowing = active ? onAppState(this.#proceed) : () => {};
    if (active) this.#proceed();
  }

  close(): void {
    const conversation = this.#conversation;
    this.#closed = true;
    this.#openings.cancel();
    this.#stopFollowing();
    conversation?.leave();
    if (this.#options.practice === undefined) return;
    if (conversation) this.#finishPractice(conversation.sessionId);
    void this.#stored.forget();
  }

  /** The learner comes or goes. A practice that is over isn't begun again by itself. */
  readonly #proceed = (): void => {
    if (!this.#visible()) this.#rest();
    else if (!(this.#options.practice && this.#conversation?.ended)) void this.#start({});
  };

  readonly #visible = (): boolean => this.#active && !this.#closed && appState() === "active";

  #rest(): void {
    this.#conversation?.cancelTalk();
    this.#conversation?.interrupt();
  }

  async #start(choice: ConversationChoice): Promise<void> {
    const { taskId = this.#options.practice, restart, resumeSessionId, topicId } = choice;
    const before = this.#conversation;
    if (restart || resumeSessionId || topicId) {
      this.#clear();
      this.#chosen = { requestId: randomUuid(), resumeSessionId, taskId, topicId };
    } else if (before && !before.ended) {
      // Whoever comes back while it is about to be left stays.
      this.#openings.cancel();
      return before.wake();
    } else if (this.session.get().status === "connecting") {
      return;
    } else if (before) {
      // Nobody has followed its wish to end: it goes on.
      this.#chosen = { requestId: randomUuid(), resumeSessionId: before.sessionId };
    }
    const { current } = this.#openings.begin();
    this.#leave();
    this.session.patch({ status: "connecting", error: "" });
    try {
      await this.#open(taskId, current);
    } catch (error) {
      if (current())
        this.session.patch({ status: "error", error: failureText(error, "Couldn't load the conversation") });
    }
  }

  async #open(taskId: string | undefined, current: () => boolean): Promise<void> {
    const { accountId, practice } = this.#options;
    const clientInstanceId = await installationId();
    const choice = this.#chosen ?? {
      requestId: randomUuid(),
      taskId,
      resumeSessionId: await this.#underWay(clientInstanceId, taskId),
    };
    const request = {
      ...choice,
      // What begins anew mustn't begin twice; what is taken up may have gone on since the last try.
      requestId: choice.resumeSessionId ? randomUuid() : choice.requestId,
      restartCourse: false,
      mode: practice === undefined ? "conversation" : "practice",
      clientInstanceId,
    };
    const unanswered = this.#unanswered.get(choice.resumeSessionId);
    if (!current()) return;
    const answer = await apiForAccount(accountId, "text-voice/session", request).catch(async (error) => {
      // Nobody will ever answer what waits in a conversation that is gone. It must not lead there again.
      const gone = error instanceof ApiError && error.status === 404 ? choice.resumeSessionId : undefined;
      const waiting = gone && (await this.#stored.find(gone));
      if (waiting) await this.#stored.drop(waiting);
      throw error;
    });
    const start = readStart(answer);
    if (!start) throw unreadableAnswer();
    const { sessionId, messages, topicOpening, planOpening, resumed, task, picture } = start as TextVoiceSessionStart;
    if (practice !== undefined && this.#closed) this.#finishPractice(sessionId);
    const waiting = await this.#stored.find(sessionId);
    if (!current()) return;
    // What waits may be that very sentence: the app ended before it could take the mark back.
    const lost = (await lostTake(accountId, sessionId).catch(() => false)) && !waiting;
    if (!current()) return;
    if (unanswered && !(waiting && hasAnswer(messages, waiting))) {
      // It goes on as if the learner had stayed.
      this.#chosen = undefined;
      this.#conversation = unanswered;
      return unanswered.comeBack();
    }

    this.#unanswered.delete(sessionId);
    this.#chosen = undefined;
    const acknowledgements = this.#played.get(sessionId) ?? new PlayedAcknowledgements(accountId, sessionId);
    this.#played.set(sessionId, acknowledgements);
    const conversation = new RecordedConversation({
      accountId,
      sessionId,
      stored: this.#stored,
      acknowledgements,
      state: this.session,
      practice: practice !== undefined,
      visible: this.#visible,
      onScreen: () => this.#active,
    });
    this.#conversation = conversation;
    const opening = resumed ? undefined : (topicOpening ?? planOpening);
    const known = expandSpeechMessages(messages.filter(({ id }) => id !== opening?.id));
    const error = lost ? sayAgain() : "";
    this.session.patch({ ...nothingSaid, sessionId, messages: known, task, picture, error, status: "listening" });
    // The coach speaks as long as it likes; the conversation is open.
    if (waiting) await conversation.restore(waiting);
    else if (opening) void conversation.greet(opening);
    else if (messages.length === 0) void conversation.askForOpening(taskId);
  }

  /** The conversation that goes on when none was chosen: where something waits, or the last one on this device. */
  async #underWay(clientInstanceId: string, taskId: string | undefined): Promise<string | undefined> {
    const waiting = await this.#stored.find();
    if (waiting || taskId !== undefined) return waiting?.sessionId;
    const path = `conversations/current?clientInstanceId=${encodeURIComponent(clientInstanceId)}`;
    const { conversation } = await apiForAccount(this.#options.accountId, path);
    return filled(record(conversation)?.id);
  }

  #stop(keepOpen = false): void {
    this.#openings.cancel();
    this.#rest();
    if (this.#conversation && !keepOpen) this.#conversation.ended = true;
    this.session.patch({ status: "idle", waitingForRetry: false, mayDiscard: false });
  }

  readonly #prepareReview = async (ended = true, waitForIdle = false): Promise<string | undefined> => {
    const conversation = this.#conversation;
    const present = () => !this.#closed && this.#conversation === conversation;
    const briefly = patience();
    if (waitForIdle) await briefly(waitForChatSwitchReady(() => !conversation?.busy, { current: present }));
    if (conversation?.awaitsAnswer)
      throw new Error("Wait for the current reply, or tap retry at the bottom right, before ending.");
    const { current } = this.#openings.begin();
    this.#rest();
    // Until it has ended it can go on, also after the coach's goodbye.
    if (conversation) conversation.ended = false;
    if (conversation) await briefly(conversation.flush());
    if (conversation) conversation.ended = ended;
    if (current()) this.session.patch({ status: "idle" });
    return conversation?.sessionId;
  };

  /** What was heard of the coach is told to the backend while the learner goes on elsewhere. */
  readonly #park = async (): Promise<string | undefined> => {
    const conversation = this.#conversation;
    this.#openings.cancel();
    this.#rest();
    conversation?.flush().catch(() => {});
    this.session.patch({ status: "idle" });
    return conversation?.sessionId;
  };

  readonly #clear = (): void => {
    this.#openings.cancel();
    this.#leave();
    this.#chosen = undefined;
    this.session.patch(nothingSaid);
  };

  /** What was said there goes on being sent; what fails waits on the device until its learner is back. */
  #leave(): void {
    const conversation = this.#conversation;
    if (!conversation) return;
    conversation.leave();
    this.#conversation = undefined;
    if (!conversation.busy) return;
    const { sessionId } = conversation;
    this.#unanswered.set(sessionId, conversation);
    void conversation.settled().then(() => {
      if (this.#unanswered.get(sessionId) === conversation) this.#unanswered.delete(sessionId);
    });
  }

  readonly #sendMaterial: ConversationSession["sendMaterial"] = async (words, attachment) => {
    if (this.#conversation) return this.#conversation.sendMaterial(words, attachment);
    this.session.patch({ error: conversationBusy });
    return false;
  };

  #finishPractice(sessionId: string): void {
    apiForAccount(this.#options.accountId, "text-voice/finish-practice", { sessionId }).catch(() => {});
  }
}
