import { type ChatMessage, hasBegun, type PracticeTask } from "../chat/chat-message";
import { broughtIntoView } from "../chat/in-view";
import { sameItems } from "../common/remembered";
import { SingleFlight } from "../common/single-flight";
import { randomUuid } from "../platform/ids";
import type { ChatPicture } from "../ui/pictures/chat-picture";
import { ReadingProgress } from "./model/reading-progress";
import type { VoiceToolResult } from "./tools/voice-tool-result";
import type { Call } from "./tools/voice-tools";
import { Transcript } from "./transcript";

type Origin = {
  /** A conversation to go on with. */
  id?: string;
  topicId?: string;
  /** Begins anew, whatever the backend still has open. */
  fresh: boolean;
};

/** One conversation with the coach, from its first connection to its end. */
export class CoachConversation {
  id: string | undefined;
  /** The backend has told what it holds of it. */
  known = false;
  readonly topicId: string | undefined;
  readonly fresh: boolean;
  ended = false;
  /** Something was said that isn't on the device yet. */
  dirty = false;
  /** What was kept last outlives the app; else it is in memory alone. */
  onDevice = true;

  readonly transcript = new Transcript();
  readonly reading = new ReadingProgress();
  task: PracticeTask | undefined;
  picture: ChatPicture | undefined;

  /** The learner's last sentence went with its connection, and they have said nothing since. */
  lostTake = false;
  /** Their last words, while they wait for an answer that went with its connection, and what the model called for them. */
  unanswered: { message: ChatMessage; called: readonly Call[] } | undefined;
  /** The backend's answers to tool calls. What is carried out once isn't asked for again, whatever becomes of the line. */
  readonly toolAnswers = new SingleFlight<VoiceToolResult>({ remember: true });
  /** The coach's last answer: the conversation ends once it is heard, unless the learner has begun to write meanwhile. */
  goodbye: "asked for" | "heard now" | "taken back" | undefined;
  /** The learner has silenced the coach in order to write, and reads what it says meanwhile. */
  toRead = false;

  /** All of the coach's first words have come. */
  opened = false;
  /** What it says then, if that is laid down; else how it is to begin. */
  planOpening: ChatMessage | undefined;
  openingInstructions: string | undefined;

  readonly #copies = new WeakMap<ChatMessage, ChatMessage>();
  #shown: readonly ChatMessage[] = [];
  #lastWish: { wish: string; id: string } | undefined;

  constructor({ id, topicId, fresh }: Origin) {
    this.id = id;
    this.topicId = topicId;
    this.fresh = fresh;
  }

  /** The coach still has to speak first, or to finish that: nobody else has said anything, as far as is known. */
  get openingDue(): boolean {
    const { messages } = this.transcript;
    return (
      !hasBegun(messages) || (!this.opened && !messages.some(({ role, delivery }) => role === "user" && !delivery))
    );
  }

  /** What has come of an opening that isn't all there yet. It isn't worth keeping: the coach begins anew if it breaks off. */
  get halfOpening(): readonly ChatMessage[] {
    const { messages } = this.transcript;
    return this.openingDue ? messages.filter(({ role, spoken }) => role === "assistant" && spoken) : [];
  }

  /** What a screen draws. The messages are copies, and whatever hasn't changed stays the same object. */
  shown(): { sessionId?: string; messages: readonly ChatMessage[]; task?: PracticeTask; picture?: ChatPicture } {
    const messages = this.transcript.messages.map((message) => {
      const last = this.#copies.get(message);
      if (last && sameItems(Object.entries(last).flat(), Object.entries(message).flat())) return last;
      const copy = { ...message };
      this.#copies.set(message, copy);
      return copy;
    });
    if (!sameItems(messages, this.#shown)) this.#shown = messages;
    return { sessionId: this.id, messages: this.#shown, task: this.task, picture: this.picture };
  }

  /** The learner has said or asked something: the coach answers that, and nothing from before it. */
  goOn(): void {
    this.unanswered = undefined;
  }

  /** Adds a message, with what it brings into view. */
  add(message: ChatMessage): void {
    this.transcript.addCard(message);
    Object.assign(this, broughtIntoView(message));
  }

  /** Whoever asks for the same once more repeats the id: the first answer may only have been lost. */
  requestId(wish: string): string {
    if (this.#lastWish?.wish !== wish) this.#lastWish = { wish, id: randomUuid() };
    return this.#lastWish.id;
  }

  requestDone(): void {
    this.#lastWish = undefined;
  }
}
