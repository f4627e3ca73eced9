import type { RealtimeEvent, RealtimeTool, SentItem } from "./realtime-event";
import { requestSpokenAnswer } from "./requests/spoken-request";
import { dispatchEvent } from "./turn/event-dispatch";
import { acknowledgeSave, settleUnfinished } from "./turn/settle-turn";
import { startResponse } from "./turn/start-response";
import { continueSilently } from "./turn/story-turn";
import { TurnEngine } from "./turn/turn-engine";
import { TurnWork } from "./turn/turn-work";
import type { InputType, ReadingRealtimeDependencies, ReadingTurn } from "./turn-client-types";
import { RealtimeTurnTimings } from "./turn-timings";

/**
 * The model-facing turn engine of one voice connection, whatever kind of conversation it is. Every learner turn is
 * answered in two phases: a silent one, in which the model says with one tool call what it heard and what the learner
 * wants, and a spoken one.
 */
export class ReadingRealtimeClient {
  readonly #engine: TurnEngine;

  constructor(port: ReadingRealtimeDependencies) {
    this.#engine = new TurnEngine(port);
  }

  /** Every turn of the connection, in the order begun. */
  get turns(): ReadingTurn[] {
    return this.#engine.turns;
  }

  /** A review change, or a turn without an assessment, still has to be saved. */
  get reviewPending(): boolean {
    return this.#engine.reviewSaves.pending;
  }

  get inputReady(): boolean {
    const { active, closed, ended } = this.#engine;
    const busy = active?.practice?.stage ?? active?.acknowledgement ?? active?.dispatching;
    return !closed && !ended && !this.reviewPending && !busy;
  }

  /** The coach still owes the learner words. */
  get answering(): boolean {
    const { active, closed } = this.#engine;
    return !closed && active !== undefined && !active.story?.opening && !active.turn.failed && !active.turn.done;
  }

  /** What the learner said last isn't known yet. */
  get hearing(): boolean {
    const { active } = this.#engine;
    return this.answering && !active?.captionFinal && !active?.heard;
  }

  /** Takes one event of the data channel. */
  handle(event: RealtimeEvent): void {
    dispatchEvent(this.#engine, event);
  }

  /** Submits the take that the learner just spoke. */
  commitAudio(): void {
    if (!this.inputReady) return;
    this.#engine.audioCommits.push(this.#begin());
    this.#engine.send({ type: "input_audio_buffer.commit" });
  }

  /** Whoever shows the turn already gives its id. */
  sendText(text: string, inputType: InputType = "user_question", id?: string): void {
    const user = text.trim();
    if (!user || !this.inputReady) return;
    const engine = this.#engine;
    const work = this.#begin({ user, inputType, id });
    const prefix = inputType === "extension" ? "[extension] " : "";
    const item: SentItem = {
      type: "message",
      role: "user",
      content: [{ type: "input_text", text: prefix + user }],
    };
    work.input = [item];
    work.captionFinal = true;
    engine.send({ type: "conversation.item.create", item });
    if (!continueSilently(engine, work)) startResponse(engine, work);
  }

  /** Lets the model know what was said beside the turns: by the coach unasked, or before the connection. */
  recall(assistant: string, user = ""): void {
    this.#engine.said.push({ id: "", user, assistant, done: true });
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
    const engine = this.#engine;
    const available = () => {
      if (engine.closed || !engine.compiledDaily) throw new Error("Daily connection unavailable");
    };
    available();
    await engine.livePreferences.apply({ ...context, replaceInstructions: true });
    available();
  }

  /** The backend saved the turn: a review that waited for it can go on. */
  acknowledgeReview(turnId: string): void {
    acknowledgeSave(this.#engine, turnId);
  }

  /** The current turn's input while it has no answer. */
  unansweredDailyInput(): { requestId: string; user: string; source: "typed" | "final_caption" } | undefined {
    const { active: work } = this.#engine;
    if (!work?.captionFinal || work.turn.done || work.saved) return undefined;
    const { id, user, inputType } = work.turn;
    const typed = inputType === "user_question" && work.input?.[0]?.type === "message";
    return { requestId: id, user, source: typed ? "typed" : "final_caption" };
  }

  /** Ends everything that waits and keeps the learner's words of turns that were never answered. */
  close(): void {
    const engine = this.#engine;
    if (engine.closed) return;
    engine.closed = true;
    const { active } = engine;
    active?.acknowledgement?.fail(new Error("Connection closed during operation acknowledgement"));
    engine.livePreferences.close();
    engine.reviewSaves.close();
    if (engine.freeChat) {
      for (const work of [...engine.unfinished, ...(active ? [active] : [])]) settleUnfinished(engine, work);
    }
    engine.audioCommits = [];
  }

  #speakOpening(introduction?: string): void {
    const work = this.#begin();
    work.silent = false;
    work.story = { action: "wait", opening: { introduction } };
    requestSpokenAnswer(this.#engine, work);
    this.#engine.port.status("thinking");
  }

  #begin(given: Partial<Pick<ReadingTurn, "id" | "user" | "inputType">> = {}): TurnWork {
    const engine = this.#engine;
    const { port, turns, active } = engine;
    const { id = port.id(), user = "", inputType = "user_question" } = given;
    const unanswered = engine.freeChat && active?.words && !active.saved && !active.turn.done;
    if (unanswered) engine.unfinished.push(active);
    const index = turns.length + 1;
    const counted = engine.freeChat || engine.compiledDaily || engine.compiledStory;
    const turn: ReadingTurn = {
      id,
      user,
      assistant: "",
      extensions: [],
      inputType,
      done: false,
      ...(counted && { voiceTurnIndex: index }),
    };
    const timings = port.timing && new RealtimeTurnTimings(turn.id, (sample) => port.timing?.(sample));
    const work = new TurnWork(turn, index, timings);
    turns.push(turn);
    engine.said.push(turn);
    engine.active = work;
    engine.publish();
    return work;
  }
}
