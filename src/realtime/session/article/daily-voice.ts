/*
 * Puts questions about an article through one realtime connection, in one of two ways that the
 * backend's answer to the offer decides. Uncompiled, a question is committed at once and outgoing
 * events pass unchanged. Compiled, `submit` parks the question, `#refresh` fetches the context and
 * hands it to the client, and after that the question is committed. The backend's reply to the
 * recognised words then sets `#execution` and the connection's instructions, which `outgoing`
 * works into the events that follow. `answered` has to run before the first question, since it
 * sets the mode and the connection id that the other steps read.
 */
import { failureText } from "../../../common/failure-text";
import { filled, finite, type JsonRecord } from "../../../common/read-json";
import { whileOwned } from "../../../common/while-owned";
import { COACH_SPEEDS } from "../../../learning/coach-speed";
import { mobileDailyResponse } from "../../protocol/daily-protocol";
import type { RealtimeTool, SentEvent } from "../../protocol/realtime-event";
import type { RecognitionExecution } from "../../protocol/recognition/recognition-contract";
import type { DailyConnection, DailyDispatchAnswer, ReadingTurn } from "../../protocol/turn-client-types";
import type { Conversation } from "../conversation-kind";
import { trackFunnel } from "../reports/connection-reports";
import { materialTurn } from "../saving/material-saves";
import { retainedNativeInput } from "../turns/retained-input";
import { announcePreferences } from "../turns/spoken-settings";
import type { RealtimeConnection } from "../voice-session";
import { articlePath } from "./article-path";
import type { ArticleQuestions } from "./article-questions";
import { isCompiled } from "./compiled-policy";

const coachSpeed = finite(COACH_SPEEDS);

/**
 * Questions about an article on one connection. When the backend compiles the conversation, each question first waits
 * until the model has the article's newest context, and the backend acts on it before the coach answers.
 */
export class DailyVoice implements Conversation {
  readonly mode = "daily";
  readonly dependencies: { daily: DailyConnection };
  readonly #connection: RealtimeConnection;
  readonly #questions: ArticleQuestions;
  /** The backend prepares every instruction. */
  #compiled = false;
  /**
   * Undefined until `answered` stores it. It goes along with the requests of `#ask`, and
   * `#refresh` refuses a context that names another id.
   */
  #connectionId: string | undefined;
  /** What the backend did with the last question. */
  #execution: RecognitionExecution | undefined;
  #requests = 0;
  /**
   * Set from `submit` until the commit has run. A failed attempt leaves it in place, so `retry`
   * can send the same question again.
   */
  #waiting: ReturnType<typeof retainedNativeInput> | undefined;

  constructor(connection: RealtimeConnection, questions: ArticleQuestions) {
    this.#connection = connection;
    this.#questions = questions;
    this.dependencies = {
      daily: {
        // Functions instead of values, because this object is built in the constructor, before
        // `answered` knows the mode and the id.
        compiled: () => this.#compiled,
        connection: () => this.#connectionId,
        dispatch: (requestId, recognition, learnerText, turnIndex) =>
          this.#dispatch({ requestId, turnIndex, recognition, learnerText }),
        acknowledgeLivePreferences: (requestId, learnerText, turnIndex, receipt) =>
          this.#acknowledge({ requestId, turnIndex, learnerText, ...receipt }),
      },
    };
  }

  get holdsWords(): boolean {
    return this.#waiting !== undefined;
  }

  request() {
    return { path: articlePath(this.#connection.itemId, "realtime"), body: {} };
  }

  answered(answer: JsonRecord): void {
    const { session, sessionId, accountId } = this.#connection;
    // Mode and id are stored before the check below. If that throws, `close` still finds them and
    // can tell the backend to drop the connection, provided the account is known.
    this.#compiled = isCompiled(answer.dailyPolicyMode);
    this.#connectionId = filled(answer.dailyConnectionId);
    if (!this.#compiled) return;
    const complete = this.#connectionId && answer.dailyCompiledPolicy && answer.sessionId === sessionId;
    if (!complete || !accountId) throw new Error("Daily compiled connection identity unavailable");
    session.state.patch({ dailyCompiled: true });
  }

  outgoing(event: SentEvent): SentEvent {
    const { client, instructions } = this.#connection;
    if (!this.#compiled) return event;
    // Numbers the replies asked for on a compiled connection: the first `response.create` gets 1,
    // the next 2. Other events get undefined and leave the count alone.
    const request = event.type === "response.create" ? ++this.#requests : undefined;
    const turn = client.turns.at(-1);
    return mobileDailyResponse(instructions, event, this.#execution, turn, this.#connectionId, request);
  }

  submit(mode: "voice" | "text", commit: () => void): void {
    const { itemId, session } = this.#connection;
    // The funnel event sits inside `ask`, so a compiled question is counted when it is committed.
    // One whose context can't be fetched isn't counted yet.
    const ask = () => {
      trackFunnel("daily_question", { mode, itemId });
      commit();
    };
    if (!this.#compiled) {
      ask();
      return;
    }
    // Nothing is sent here; `retry` starts the work. The flag `pendingDailyInput` goes up together
    // with `#waiting` and comes down in the commit, after the question has gone out.
    this.#waiting = retainedNativeInput({
      current: this.#owned,
      refresh: () => this.#refresh(),
      commit: () => {
        ask();
        this.#waiting = undefined;
        session.state.patch({ pendingDailyInput: false });
      },
    });
    session.state.patch({ pendingDailyInput: true });
    // Not awaited, since `submit` returns at once; `retry` turns a failed submission into a status
    // by itself.
    void this.retry();
  }

  /** Sends the question that waits for its context, if there is one. */
  async retry(): Promise<void> {
    const { session, line } = this.#connection;
    // Without a waiting question this returns before it touches the meter or the status, so a
    // needless call changes nothing.
    if (!this.#waiting) return;
    line.meter.resume();
    session.setStatus("thinking", { error: "" });
    try {
      await this.#waiting.submit();
    } catch (error) {
      // The attempt may fail because the connection was closed meanwhile. The session may then
      // already show something else, which this error mustn't overwrite.
      if (this.#connection.closed) return;
      // The learner isn't charged for the time until they try again.
      line.meter.pause();
      const reason = failureText(error, "Daily context unavailable. Retry sending the saved input.");
      session.setStatus("ready", { error: reason });
    }
  }

  save(turn: ReadingTurn): Promise<void> {
    // The save names the connection just for a compiled conversation, even if an uncompiled one
    // was given an id too.
    const dailyConnectionId = this.#compiled ? this.#connectionId : undefined;
    const payload = { ...materialTurn(this.#connection, turn), dailyConnectionId };
    return this.#questions.save(this.#connection.accountId, payload);
  }

  close(): void {
    const { accountId, owned, session, client } = this.#connection;
    // A question that nobody understood would stand there without words.
    const wordless = client.turns.filter(({ user, assistant }) => !user && !assistant);
    session.showTurns(wordless.map((turn) => ({ ...turn, unheard: true })));
    // Asks `owned()` directly, because `#owned` also demands a connection that isn't closed. A
    // failed DELETE is dropped: the connection is ending and nothing here waits for the answer.
    if (this.#compiled && accountId && owned()) this.#ask("realtime-recognition", {}, "DELETE").catch(() => {});
  }

  /**
   * An arrow function in a field, so it can be handed on as a plain value and keep its `this`. It
   * reads the connection anew at each call, so a change of article or account counts from then on.
   */
  readonly #owned = (): boolean => {
    const { closed, session, itemId, accountId, owned } = this.#connection;
    return !closed && session.options.itemId === itemId && accountId !== undefined && owned();
  };

  #ask(operation: string, fields: JsonRecord, method?: string): Promise<JsonRecord> {
    const { itemId, sessionId } = this.#connection;
    const body = { sessionId, connectionId: this.#connectionId, ...fields };
    return this.#connection.post(articlePath(itemId, operation), body, method);
  }

  #whileOwned<Result>(work: () => Promise<Result>): Promise<Result> {
    return whileOwned(this.#owned, "Daily connection changed", work);
  }

  /** Gives the model the article's context as it is now. */
  async #refresh(): Promise<void> {
    const { client, sessionId } = this.#connection;
    const context = await this.#whileOwned(() => this.#ask("realtime-context", {}));
    const instructions = filled(context.sessionInstructions);
    const speed = coachSpeed(context.speed);
    const tools = Array.isArray(context.tools) ? (context.tools as RealtimeTool[]) : undefined;
    // The context must name both this session and this connection. Otherwise an answer meant for
    // another connection could replace the instructions here. An empty list of tools passes; a
    // missing one doesn't.
    const own = context.sessionId === sessionId && context.connectionId === this.#connectionId;
    if (!own || !instructions || !speed || !tools) throw new Error("Daily context identity changed");
    // The client takes the context first. If that fails, the instructions and the execution below
    // keep their old values and the question goes on waiting.
    await this.#whileOwned(() => client.refreshDailyContext({ instructions, speed, tools }));
    this.#connection.instructions = instructions;
    // The old execution belongs to the question before. Left in place, it would go out with events
    // of the new one until `#dispatch` or `#acknowledge` sets the next.
    this.#execution = undefined;
    // This event is made here and handed to the client's own handler, so that it learns of the new
    // tools.
    client.handle({ type: "session.updated", session: { tools } });
  }

  async #dispatch(recognised: JsonRecord): Promise<DailyDispatchAnswer> {
    const answer = await this.#whileOwned(() => this.#ask("realtime-recognition", recognised));
    const { ok, recognitionExecution, ...done }: DailyDispatchAnswer = answer;
    const instructions = filled(answer.dailyReplyInstructions);
    // The three parts are checked before anything is stored, so a refused answer leaves execution
    // and instructions as they were.
    if (!ok || !recognitionExecution || !instructions) throw new Error("Daily execution source unavailable");
    // Both are set before the answer is returned, so a reply that the caller asks for afterwards
    // already goes out with what belongs to this question.
    this.#execution = recognitionExecution;
    this.#connection.instructions = instructions;
    announcePreferences(this.#connection, done);
    return answer;
  }

  async #acknowledge(receipt: JsonRecord): Promise<DailyDispatchAnswer> {
    const answer: DailyDispatchAnswer = await this.#whileOwned(() => this.#ask("realtime-preferences-ack", receipt));
    const { ok, recognitionExecution } = answer;
    if (!ok || !recognitionExecution) throw new Error("Daily ACK receipt unavailable");
    // Replaces the execution alone; the instructions stay those that the connection already has.
    this.#execution = recognitionExecution;
    return answer;
  }
}
