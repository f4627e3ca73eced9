/*
 * Follows the realtime events of one conversation and records each answer to a turn while its
 * sound plays. A created reply is first tied to its turn, the start of its sound opens a recorder,
 * and the end of the sound saves the recording under an id made of session and turn. A reply that
 * is cancelled or silenced is settled and its recording thrown away. One recording runs at a time.
 */
import { freeChatAudioId } from "../../../learning/messages/turn-ids";
import type { RealtimeEvent } from "../../protocol/realtime-event";

export type ReplyRecorder = { start(): void; stop(): Promise<Uint8Array | undefined> };

export type ReplyCapturePort = {
  sessionId: string;
  /** The connection and its conversation are still the ones on screen. */
  current(): boolean;
  recorder(): ReplyRecorder;
  save(id: string, pcm: Uint8Array): Promise<unknown>;
};

/**
 * Keeps what the coach says in free chat, so that it can be heard again: the replies to a turn, whole ones only.
 * A reply that couldn't be recorded or kept is simply not there.
 */
export class FreeChatAudioCapture {
  readonly #port: ReplyCapturePort;
  /**
   * From response id to turn id, for answers only; a greeting has no entry and so is not recorded.
   */
  readonly #turns = new Map<string, string>();
  /** Replies that are over, whether kept or not. */
  readonly #settled = new Set<string>();
  #lastReply: string | undefined;
  #recording: { responseId: string; turnId: string; recorder: ReplyRecorder } | undefined;
  #closed = false;

  constructor(port: ReplyCapturePort) {
    this.#port = port;
  }

  handle(event: RealtimeEvent): void {
    if (this.#closed || !this.#port.current()) return;
    const { type, response } = event;
    if (type === "response.created" && response?.id) this.#follow(response.id, response.metadata);
    // Sound events may come without an id and then belong to the last reply. After a reply that
    // answers no turn there is none to fall back on.
    const responseId = event.response_id ?? response?.id ?? this.#lastReply;
    const recorded = this.#recording !== undefined && this.#recording.responseId === responseId;

    // A completed reply is left alone here, because its sound may still be playing; "stopped" is
    // what ends the recording.
    if (type === "response.done" && response?.status && response.status !== "completed") {
      this.#settle(responseId);
      if (recorded) this.#discard();
    } else if (type === "output_audio_buffer.started") {
      this.#record(responseId);
    } else if (type === "output_audio_buffer.cleared") {
      this.#settle(responseId);
      // When no reply can be named, the clearing applies to whatever is being recorded.
      if (recorded || !responseId) this.#discard();
    } else if (type === "output_audio_buffer.stopped" && recorded) {
      this.#settle(responseId);
      void this.#keep();
    }
  }

  close(): void {
    this.#closed = true;
    this.#discard();
  }

  #follow(responseId: string, metadata: Record<string, string> | null | undefined): void {
    const turnId = metadata?.free_chat_phase === "answer" ? metadata.free_chat_turn : undefined;
    if (turnId) this.#turns.set(responseId, turnId);
    // Becomes undefined for a greeting, so that its sound isn't taken for the answer before it.
    this.#lastReply = turnId && responseId;
  }

  #settle(responseId: string | undefined): void {
    if (responseId) this.#settled.add(responseId);
  }

  #record(responseId: string | undefined): void {
    const turnId = responseId && this.#turns.get(responseId);
    // A late "started" can follow a cancelled reply; without the settled check it would open a
    // second recording of it.
    if (!turnId || this.#recording || this.#settled.has(responseId)) return;
    const recorder = this.#port.recorder();
    this.#recording = { responseId, turnId, recorder };
    try {
      recorder.start();
    } catch {
      this.#discard();
    }
  }

  #discard(): void {
    // The recorder must be stopped even though its sound isn't wanted, and a failure to stop is of
    // no interest.
    this.#recording?.recorder.stop().catch(() => {});
    this.#recording = undefined;
  }

  async #keep(): Promise<void> {
    // These functions are called apart from their port, so they can't rely on "this".
    const { sessionId, current, save } = this.#port;
    const recording = this.#recording;
    // Given up before the wait, so that the next reply can start recording while this one is still
    // stopping.
    this.#recording = undefined;
    if (!recording) return;
    try {
      const pcm = await recording.recorder.stop();
      // Asked again, since the conversation may have left the screen while the recorder stopped.
      // An empty recording isn't saved.
      if (pcm?.length && current()) await save(freeChatAudioId(sessionId, recording.turnId), pcm);
    } catch {
      // The learner loses only the replay.
    }
  }
}
