import { randomUUID } from "node:crypto";
import { z } from "zod";
import { abortable } from "../../src/common/pause";
import { type JsonRecord, parseJson, record } from "../../src/common/read-json";
import { promptText } from "../../src/prompt-policy/prompt-text";
import { declaredFields, READING_TOOL } from "../../src/realtime/protocol/offered-tools";
import type {
  RealtimeEvent,
  RealtimeItem,
  RealtimeResponse,
  RealtimeSession,
  RealtimeTool,
} from "../../src/realtime/protocol/realtime-event";
import { recognitionSchema } from "../../src/realtime/protocol/recognition/recognition-contract";
import { spoken } from "../coach/phrase";
import { comfort } from "../coach/small-talk";
import { withoutEmptyCorrections } from "../mind/empty-correction";
import type { LanguageModel, Question, Said } from "../mind/language-model";
import { withLatestWords } from "../mind/latest-words";
import type { LiveTalk, Mind } from "../mind/mind";
import { emptyAnswer, ModelFailure } from "../mind/model-failure";
import { newestSaid } from "../mind/newest-said";
import { aboutLearner, askedReport, ownInvitation, ownWords, taught, toTap, wouldLikeToKnow } from "./asked-report";
import { dividedInstructions } from "./divided-instructions";
import { exactWords } from "./exact-words";
import { heardTake, wordsOfTake } from "./heard-take";
import { added, beginsToSpeak, called, created, hasSpoken, isSpoken, merged, says, typedText } from "./model-events";
import { completed, neutralArguments } from "./neutral-values";
import { whenReporting, whenSpeaking } from "./phase-rules";
import { ScriptedAnswer } from "./scripted-answer";
import type { SpeechModel } from "./speech-model";

/** The words of a take are still being written down for a while. */
type Words = string | Promise<string>;

type Message = { id: string; role: string; words: Words };

export type Thinker = {
  model: LanguageModel;
  inDanger: Mind["inDanger"];
  /** The script answers takes for which no model is there, and what the model fails at. Else the learner hears why. */
  reserve?: { readonly isThere: boolean };
};

/**
 * A speech model made of two: one writes down what the learner says, the other answers the app's own requests, a silent
 * one with the arguments of its tool, a spoken one with words.
 */
export class ThinkingModel implements SpeechModel {
  readonly #thinker: Thinker;
  readonly #talk: LiveTalk;
  #session: RealtimeSession;
  /** What was said before this connection. */
  readonly #before: readonly Said[];
  /** The conversation so far, oldest first. */
  #messages: Message[] = [];
  /** The learner's newest words, until a reply answers them. */
  #unanswered: Message | undefined;
  /** The app couldn't use the newest call, and asks once more: after another such call, the turn would be lost. */
  #refused = false;
  /** Why the model couldn't take in the newest words. It isn't asked about them again, and the learner hears this. */
  #failure: ModelFailure | undefined;
  /** The script answers the newest words, until the reply to them has ended. */
  #scripted: ScriptedAnswer | undefined;
  /** Begins every id: no other connection of a conversation has the same. */
  readonly #connection = randomUUID().slice(0, 8);
  #ids = 0;

  constructor(thinker: Thinker, talk: LiveTalk) {
    this.#thinker = thinker;
    this.#talk = talk;
    this.#session = talk.session;
    this.#before = talk.script.before?.() ?? [];
  }

  open(): RealtimeEvent[] {
    const { model } = this.#thinker;
    const ahead = (instructions: string) =>
      withLatestWords({ instructions: whenSpeaking(dividedInstructions(instructions).rules), talk: this.#name() });
    const [tool] = this.#session.tools ?? [];
    const report = this.#talk.script.report?.();
    if (tool && report) {
      const { question, form } = this.#reporting(tool, ahead(report + promptText("writeDownWords")));
      model.readAhead(question, form);
    }
    model.readAhead(ahead(this.#session.instructions ?? ""));
    return [{ type: "session.created", session: this.#session }];
  }

  receive({ type, item, item_id: id, session, response = {} }: RealtimeEvent, signal: AbortSignal) {
    switch (type) {
      case "input_audio_buffer.commit":
        return this.#hear(signal);
      case "conversation.item.create":
        return item ? this.#take(item) : [];
      case "conversation.item.delete":
        this.#messages = this.#messages.filter((message) => message.id !== id);
        return [];
      case "session.update":
        this.#session = merged(this.#session, session);
        return [{ type: "session.updated", session: this.#session }];
      case "response.create":
        return this.#respond(response, signal);
      default:
        return [];
    }
  }

  #take(item: RealtimeItem): RealtimeEvent[] {
    const { id = this.#id("item"), type, role = "user" } = item;
    if (type === "message") this.#add({ id, role, words: typedText(item) });
    if (type === "function_call_output") this.#refused = record(parseJson(item.output))?.ok === false;
    return added({ ...item, id });
  }

  #add(message: Message): void {
    this.#messages.push(message);
    if (message.role !== "user") return;
    this.#unanswered = message;
    this.#refused = false;
    this.#failure = undefined;
    const { script } = this.#talk;
    const isButton = typeof message.words === "string" && script.isButton?.(message.words);
    this.#scripted = isButton || this.#thinker.reserve?.isThere === false ? new ScriptedAnswer(script) : undefined;
  }

  #hear(signal: AbortSignal): AsyncGenerator<RealtimeEvent> {
    const id = this.#id("item");
    const words = wordsOfTake(this.#talk, signal);
    this.#add({ id, role: "user", words: words.catch(() => "") });
    return heardTake(id, words);
  }

  async *#respond(request: RealtimeResponse, signal: AbortSignal): AsyncGenerator<RealtimeEvent> {
    const conversation_id = request.conversation === "none" ? null : this.#connection;
    const response = { id: this.#id("resp"), metadata: request.metadata, conversation_id };
    yield created(response);
    yield* isSpoken(request) ? this.#speak(request, response, signal) : this.#call(request, response, signal);
    yield { type: "rate_limits.updated" };
  }

  /** Names the talk, as far as the model may remember it. */
  #name(): string {
    return `${this.#connection} ${this.#talk.script.lastDeletion?.() ?? ""}`;
  }

  /** What the request rests on: its own input, or else the conversation. */
  async #question(request: RealtimeResponse, signal: AbortSignal, note = ""): Promise<Question> {
    const asked = request.input?.flatMap((item) => {
      if (item.type === "item_reference") return this.#messages.filter(({ id }) => id === item.id);
      return item.type === "message" ? [{ id: "", role: item.role ?? "user", words: typedText(item) }] : [];
    });
    const messages = await abortable(written(asked ?? this.#messages), signal);
    const { instructions = this.#session.instructions ?? "" } = request;
    const notes = messages.flatMap(({ role, content }) => (role === "system" ? [content] : []));
    const { rules, material, talk, now } = dividedInstructions(instructions);
    const before = this.#talk.script.goesOn ? this.#before : [];
    const said = [
      ...readFirst(material),
      ...talk,
      ...(asked ? saidIn(messages) : newestSaid([...before, ...saidIn(messages)])),
    ];
    return withLatestWords({
      instructions: isSpoken(request) ? whenSpeaking(rules) : whenReporting(rules),
      said,
      talk: `${this.#name()} ${material.length}`,
      signal,
      now: [now, ...notes, note].filter(Boolean),
    });
  }

  async *#call(request: RealtimeResponse, response: RealtimeResponse, signal: AbortSignal) {
    const { tools = this.#session.tools ?? [], tool_choice: choice } = request;
    const tool = tools.find(({ name }) => typeof choice !== "object" || name === choice.name);
    const asks = this.#asksAboutLearner(tool);
    const question = await this.#question(request, signal, asks && wouldLikeToKnow(asks));
    const latest = await this.#unanswered?.words;
    const inDanger = await this.#inDanger(this.#unanswered, request, signal);
    const talk = neutralArguments(tool?.parameters);
    const understands = tool && latest !== "" && !inDanger && !this.#failure;
    const sure = latest ? this.#sure(latest) : undefined;
    const reported = understands && !this.#scripted && !sure ? await this.#arguments(tool, question, asks) : undefined;
    const scripted = understands && latest ? (this.#scripted ?? sure)?.call(latest, request) : undefined;
    const isUsable = reported && (!this.#refused || isReadable(tool, reported));
    const values = isUsable ? reported : { ...talk, ...scripted?.values };
    if (ownWords in talk) values[ownWords] = latest ?? "";
    if (this.#talk.script.toTap) values[toTap] = understands && latest ? this.#talk.script.toTap(latest) : [];
    yield* called(response, {
      id: this.#id("item"),
      type: "function_call",
      name: scripted?.tool ?? tool?.name,
      call_id: this.#id("call"),
      arguments: JSON.stringify(values),
    });
  }

  /** Whoever says just what they were asked to say needs no model to be understood. */
  #sure(words: string): ScriptedAnswer | undefined {
    const { script } = this.#talk;
    return script.wanted?.(words) ? new ScriptedAnswer(script) : undefined;
  }

  /** What the coach would like to know of the learner now. A small model has enough to think of. */
  #asksAboutLearner(tool: RealtimeTool | undefined): string | undefined {
    const mayAsk = !this.#thinker.reserve && aboutLearner in declaredFields(tool?.parameters);
    return mayAsk ? this.#talk.script.wantsToKnow?.() : undefined;
  }

  #reporting(tool: RealtimeTool, question: Question, asks?: string) {
    const { script } = this.#talk;
    const needless = [ownInvitation, ...(asks ? [] : [aboutLearner]), ...(script.toTap ? [toTap] : [])];
    const leftOut = [...(script.leftOut ?? []), ...needless];
    return askedReport(tool, question, leftOut);
  }

  /** Undefined where the model's answer doesn't fit the tool: then the learner's words count as talk. */
  async #arguments(tool: RealtimeTool, question: Question, asks?: string): Promise<JsonRecord | undefined> {
    const { question: asked, form } = this.#reporting(tool, question, asks);
    try {
      const { fields = {} } = await this.#thinker.model.filled(asked, form);
      delete fields[ownWords];
      if (!z.fromJSONSchema(form.schema as never).safeParse(fields).success) return undefined;
      const unasked = taught in declaredFields(tool.parameters) ? { [taught]: null } : {};
      return completed(tool.parameters, { ...unasked, ...fields });
    } catch (error) {
      if (!(error instanceof ModelFailure)) throw error;
      if (this.#thinker.reserve) this.#scripted = new ScriptedAnswer(this.#talk.script);
      else this.#failure = error;
      return undefined;
    }
  }

  async *#speak(request: RealtimeResponse, response: RealtimeResponse, signal: AbortSignal) {
    const id = this.#id("item");
    let transcript = "";
    try {
      for await (const part of this.#reply(request, signal)) {
        if (!transcript) yield* beginsToSpeak(response, id);
        transcript += part;
        yield says(response, id, part);
      }
      yield* hasSpoken(response, id, transcript);
      yield { type: "output_audio_buffer.stopped", response_id: response.id };
    } finally {
      if (transcript && request.conversation !== "none")
        this.#messages.push({ id, role: "assistant", words: transcript });
    }
  }

  /**
   * The words of a reply as they come. If the model finds none, the script answers where it may; else the coach says why, and
   * the learner can try again.
   */
  async *#reply(request: RealtimeResponse, signal: AbortSignal): AsyncGenerator<string, void> {
    const given = exactWords(request);
    if (given) return yield given;
    const inDanger = await this.#inDanger(this.#unanswered, request, signal);
    const latest = (await this.#unanswered?.words) ?? "";
    const [failure, scripted] = [this.#failure, this.#scripted];
    this.#unanswered = undefined;
    this.#failure = undefined;
    this.#scripted = undefined;
    if (inDanger) return yield spoken(comfort);
    if (scripted) return yield scripted.reply(latest, request);
    let begun = false;
    try {
      if (failure) throw failure;
      const words = this.#thinker.model.words(await this.#question(request, signal));
      for await (const part of withoutEmptyCorrections(latest, words)) {
        begun = true;
        yield part;
      }
      if (!begun) throw emptyAnswer();
    } catch (error) {
      if (!(error instanceof ModelFailure)) throw error;
      const { script } = this.#talk;
      const instead = this.#thinker.reserve
        ? new ScriptedAnswer(script).reply(latest, request)
        : (script.unsaid?.() ?? error.message);
      yield begun ? `… ${instead}` : instead;
    }
  }

  /** Whether the learner tells of danger in a message. All requests of one turn get the same verdict. */
  async #inDanger(message: Message | undefined, { metadata = {} }: RealtimeResponse, signal: AbortSignal) {
    if (!message) return false;
    const words = await abortable(Promise.resolve(message.words), signal);
    if (this.#talk.script.wanted?.(words)) return false;
    const [, id = message.id] = Object.entries(metadata).find(([name]) => name.endsWith("_turn")) ?? [];
    const others = this.#messages.filter((other) => other !== message);
    const before = async () => [...this.#before, ...saidIn(await written(others))];
    return abortable(this.#thinker.inDanger({ id, words, before, aloud: true }), signal);
  }

  #id(kind: string): string {
    return `${kind}_${this.#connection}_${++this.#ids}`;
  }
}

/** Whether the app can read the report of what the learner wants. Some rooms ask for no `signals` and no `profileFacts`. */
function isReadable(tool: RealtimeTool | undefined, { recognition }: JsonRecord): boolean {
  if (tool?.name !== READING_TOOL || !recognition) return true;
  return recognitionSchema.safeParse({ signals: [], profileFacts: [], ...record(recognition) }).success;
}

const readFirst = (material: string): Said[] =>
  material
    ? [
        { role: "user", content: material },
        { role: "assistant", content: "I have read this." },
      ]
    : [];

/** Messages as soon as the words of all are there. */
const written = (messages: readonly Pick<Message, "role" | "words">[]) =>
  Promise.all(messages.map(async ({ role, words }) => ({ role, content: await words })));

const saidIn = (messages: Awaited<ReturnType<typeof written>>) =>
  messages.filter(({ role, content }) => role !== "system" && content) as Said[];
