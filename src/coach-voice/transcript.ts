import type { ChatMessage } from "../chat/chat-message";
import type { RealtimeEvent } from "../realtime/protocol/realtime-event";

/** Stands in place of words that can't be right; the message then disappears. */
export const NOT_CAUGHT = "(Didn't catch that)";

/** A client-made id for an item of the conversation, in the form and length that the speech model takes. */
export function realtimeItemId(uuid: string): string {
  return `item_${uuid.replaceAll("-", "").slice(0, 27)}`;
}

/**
 * The messages of one coach conversation as its events tell them. A resumed connection works on with the same one. The
 * session writes further fields, such as a recording, into the messages; screens get copies.
 */
export class Transcript {
  status: "listening" | "thinking" | "speaking" = "listening";
  messages: ChatMessage[] = [];
  /** The coach's message whose speech arrives now. */
  playingId: string | undefined;
  /** The learner's messages whose words are final, and removed messages: later events about them change nothing. */
  readonly #settled = new Set<string>();
  readonly #firstItems = new Map<string, string>();
  readonly #mergedInto = new Map<string, string>();
  /** The texts of the items that make up one message of the coach. */
  readonly #parts = new Map<string, Map<string, string>>();

  find(id: string | undefined): ChatMessage | undefined {
    return this.messages.find((message) => message.id === id);
  }

  /** The message that shows an item: one reply can come in several. */
  target(itemId: string): string {
    return this.#mergedInto.get(itemId) ?? itemId;
  }

  setAssistantPart(itemId: string, text: string): string {
    const id = this.target(itemId);
    const parts = this.#parts.get(id) ?? new Map<string, string>();
    this.#parts.set(id, parts.set(itemId, text));
    const said = [...parts.values()].filter((part) => part.trim()).join(" ");
    if (!this.#settled.has(id)) this.upsert(id, "assistant", said);
    return id;
  }

  /** Takes the learner's words as a tool call of the model reports them; false when it reports none. */
  finalizeModelTranscript(itemId: string, text: string): boolean {
    const words = text.trim();
    if (words) this.#settle(itemId, words);
    return words !== "";
  }

  addCard(message: ChatMessage): void {
    if (!this.find(message.id)) this.messages.push(message);
  }

  discard(itemId: string): void {
    this.messages = this.messages.filter(({ id }) => id !== itemId);
    this.#settled.add(itemId);
  }

  interrupt(): void {
    this.#mark(this.playingId, { interrupted: true });
  }

  /** The learner has silenced the coach in order to write: they read the rest of the message. */
  leaveToRead(id = this.playingId): void {
    this.#mark(id, { toRead: true });
  }

  upsert(id: string, role: ChatMessage["role"], content: string): void {
    const message = this.find(id);
    if (message) message.content = content;
    else this.messages.push({ id, role, content, createdAt: new Date().toISOString() });
  }

  /** True when what was said has changed so that it is worth saving. */
  apply(event: RealtimeEvent): boolean {
    const { type } = event;
    const itemId = event.item_id ?? event.item?.id;
    switch (type) {
      case "response.output_item.added":
        this.#joinReply(event, itemId);
        break;
      case "conversation.item.added":
      case "conversation.item.created":
        this.#addItem(event, itemId);
        break;
      case "input_audio_buffer.speech_started":
        this.interrupt();
        this.status = "listening";
        break;
      case "response.created":
        this.status = "thinking";
        break;
      case "output_audio_buffer.started":
        this.status = "speaking";
        break;
      case "output_audio_buffer.stopped":
      case "output_audio_buffer.cleared":
        this.status = "listening";
        this.playingId = undefined;
        break;
    }
    if (itemId) this.#followWords(event, itemId);
    return /\.(completed|done)$/.test(type) || type === "conversation.item.truncated";
  }

  #followWords(event: RealtimeEvent, itemId: string): void {
    switch (event.type) {
      case "input_audio_buffer.committed":
        this.upsert(itemId, "user", "");
        this.#mark(itemId, { delivery: "transcribing", spoken: true });
        break;
      case "conversation.item.input_audio_transcription.completed": {
        const words = event.transcript?.trim() ?? "";
        if (!words || words === NOT_CAUGHT) this.discard(itemId);
        else this.#settle(itemId, words);
        break;
      }
      case "response.output_audio_transcript.delta": {
        const said = (this.#partOf(itemId) ?? "") + (event.delta ?? "");
        this.playingId = this.setAssistantPart(itemId, said);
        this.#mark(this.playingId, { spoken: true });
        break;
      }
      case "response.output_audio_transcript.done":
        this.#mark(this.setAssistantPart(itemId, event.transcript ?? ""), { spoken: true });
        break;
      case "conversation.item.truncated":
        this.#mark(this.target(itemId), { interrupted: true });
        break;
    }
  }

  /** Later items of one reply go into the message of its first. */
  #joinReply({ response_id: response, item }: RealtimeEvent, id: string | undefined): void {
    if (!response || !id || item?.type !== "message" || item.role !== "assistant") return;
    const first = this.#firstItems.get(response);
    if (first === undefined) this.#firstItems.set(response, id);
    if (first === undefined || first === id) return;
    this.#mergedInto.set(id, this.target(first));
    const own = this.find(id);
    if (!own) return;
    this.messages = this.messages.filter((message) => message !== own);
    this.setAssistantPart(id, own.content);
  }

  #addItem({ item }: RealtimeEvent, itemId: string | undefined): void {
    if (!itemId || item?.type !== "message") return;
    const content = item.content ?? [];
    const text = content.map((part) => part.text ?? "").join("");
    let id = itemId;
    if (item.role === "assistant") id = this.setAssistantPart(id, text || (this.#partOf(id) ?? ""));
    else if (item.role !== "user") return;
    else if (!this.#settled.has(id)) this.upsert(id, "user", text);
    if (content.some((part) => part.type?.includes("audio"))) this.#mark(id, { spoken: true });
  }

  #settle(itemId: string, words: string): void {
    this.#settled.add(itemId);
    this.upsert(itemId, "user", words);
    this.#mark(itemId, { spoken: true });
    delete this.find(itemId)?.delivery;
  }

  #partOf(itemId: string): string | undefined {
    return this.#parts.get(this.target(itemId))?.get(itemId);
  }

  #mark(id: string | undefined, marks: Partial<ChatMessage>): void {
    const message = this.find(id);
    if (message) Object.assign(message, marks);
  }
}
