import type { RealtimeEvent, RealtimeItem, RealtimeTool } from "./realtime-event";
import { requestSpokenAnswer } from "./requests/spoken-request";
import { Connection } from "./turn/connection";
import { dispatchEvent } from "./turn/event-dispatch";
import { acknowledgeSave, settleUnfinished } from "./turn/settle-turn";
import { startResponse } from "./turn/start-response";
import { continueSilently } from "./turn/story-turn";
import { TurnWork } from "./turn/turn-work";
import type { InputType, ReadingRealtimeDependencies, ReadingTurn } from "./turn-client-types";
import { RealtimeTurnTimings } from "./turn-timings";

/**
 * The model-facing turn engine of one voice connection, whatever kind of conversation it is. Every learner turn is
 * answered in two phases: a silent one, in which the model says with one tool call what it heard and what the learner
 * wants, and a spoken one.
 */
export class ReadingRealtimeClient {
  readonly #connection: Connection;

  constructor(session: ReadingRealtimeDependencies) {
    this.#connection = new Connection(session);
  }

  /** Every turn of the connection, in the order begun. */
  get turns(): ReadingTurn[] {
    return this.#connection.turns;
  }

  /** A review change, or a turn without an assessment, still has to be saved. */
  get reviewPending(): boolean {
    return this.#connection.reviewSaves.pending;
  }

  get inputReady(): boolean {
    const { active, closed, ended } = this.#connection;
    const busy = active?.practiceStage ?? active?.acknowledgement ?? active?.dispatching;
    return !closed && !ended && !this.reviewPending && !busy;
  }

  /** The coach still owes the learner words. */
  get answering(): boolean {
    const { active, closed } = this.#connection;
    return !closed && active !== undefined && !active.opening && !active.turn.failed && !active.turn.done;
  }

  /** What the learner said last isn't known yet. */
  get hearing(): boolean {
    const { active } = this.#connection;
    return this.answering && !active?.captionFinal && !active?.heard;
  }

  /** Takes one event of the data channel. */
  handle(event: RealtimeEvent): void {
    dispatchEvent(this.#connection, event);
  }

  /** Submits the take that the learner just spoke. */
  commitAudio(): void {
    if (!this.inputReady) return;
    this.#connection.audioCommits.push(this.#begin());
    this.#connection.send({ type: "input_audio_buffer.commit" });
  }

  /** Whoever shows the turn already gives its id. */
  sendText(text: string, inputType: InputType = "user_question", id?: string): void {
    const user = text.trim();
    if (!user || !this.inputReady) return;
    const connection = this.#connection;
    const work = this.#begin({ user, inputType, id });
    const prefix = inputType === "extension" ? "[extension] " : "";
    const item: RealtimeItem = {
      type: "message",
      role: "user",
      content: [{ type: "input_text", text: prefix + user }],
    };
    work.input = [item];
    work.captionFinal = true;
    connection.send({ type: "conversation.item.create", item });
    if (!continueSilently(connection, work)) startResponse(connection, work);
  }

  /** Lets the model know what was said beside the turns: by the coach unasked, or before the connection. */
  recall(assistant: string, user = ""): void {
    this.#connection.said.push({ id: "", user, assistant, done: true });
  }

  /** Speaks the opening of a story. */
  startIntroduction(introductionText: string): void {
    this.#speakOpening(introductionText);
  }

  /** Speaks at a discussion checkpoint of a story. */
  startCheckpoint(): void {
    this.#speakOpening();
  }

  /** Replaces the instructions, speed and tools of a daily connection; resolves when the model has them. */
  async refreshDailyContext(context: { instructions: string; speed: number; tools: RealtimeTool[] }): Promise<void> {
    const connection = this.#connection;
    const available = () => {
      if (connection.closed || !connection.compiledDaily) throw new Error("Daily connection unavailable");
    };
    available();
    await connection.livePreferences.apply({ ...context, replaceInstructions: true });
    available();
  }

  /** The backend saved the turn: a review that waited for it can go on. */
  acknowledgeReview(turnId: string): void {
    acknowledgeSave(this.#connection, turnId);
  }

  /** The current turn's input while it has no answer. */
  unansweredDailyInput(): { requestId: string; user: string; source: "typed" | "final_caption" } | undefined {
    const { active: work } = this.#connection;
    if (!work?.captionFinal || work.turn.done || work.saved) return undefined;
    const { id, user, inputType } = work.turn;
    const typed = inputType === "user_question" && work.input?.[0]?.type === "message";
    return { requestId: id, user, source: typed ? "typed" : "final_caption" };
  }

  /** Ends everything that waits and keeps the learner's words of turns that were never answered. */
  close(): void {
    const connection = this.#connection;
    if (connection.closed) return;
    connection.closed = true;
    const { active } = connection;
    active?.acknowledgement?.fail(new Error("Connection closed during operation acknowledgement"));
    connection.livePreferences.close();
    connection.reviewSaves.close();
    if (connection.freeChat) {
      for (const work of [...connection.unfinished, ...(active ? [active] : [])]) settleUnfinished(connection, work);
    }
    connection.audioCommits = [];
  }

  #speakOpening(introductionText?: string): void {
    const work = this.#begin();
    work.opening = true;
    work.silent = false;
    work.storyAction = "wait";
    work.introductionText = introductionText;
    requestSpokenAnswer(this.#connection, work);
    this.#connection.session.status("thinking");
  }

  #begin(given: Partial<Pick<ReadingTurn, "id" | "user" | "inputType">> = {}): TurnWork {
    const connection = this.#connection;
    const { session, turns, active } = connection;
    const { id = session.id(), user = "", inputType = "user_question" } = given;
    const unanswered = connection.freeChat && active?.words && !active.saved && !active.turn.done;
    if (unanswered) connection.unfinished.push(active);
    const index = turns.length + 1;
    const counted = connection.freeChat || connection.compiledDaily || connection.compiledStory;
    const turn: ReadingTurn = {
      id,
      user,
      assistant: "",
      extensions: [],
      inputType,
      done: false,
      ...(counted && { voiceTurnIndex: index }),
    };
    const timings = session.timing && new RealtimeTurnTimings(turn.id, (sample) => session.timing?.(sample));
    const work = new TurnWork(turn, index, timings);
    turns.push(turn);
    connection.said.push(turn);
    connection.active = work;
    connection.publish();
    return work;
  }
}
