import { randomUUID } from "node:crypto";
import { z } from "zod";
import { abortable } from "../../src/common/pause";
import type { JsonRecord } from "../../src/common/read-json";
import type {
  RealtimeEvent,
  RealtimeItem,
  RealtimeResponse,
  RealtimeSession,
  RealtimeTool,
} from "../../src/realtime/protocol/realtime-event";
import { answerToDespair } from "../free-chat/coach/small-talk";
import type { Ears } from "../mind/ears";
import type { LanguageModel, Question, Said } from "../mind/language-model";
import type { LiveTalk } from "../mind/mind";
import { ModelFailure } from "../mind/model-failure";
import { exactWords } from "./exact-words";
import {
  added,
  beginsToSpeak,
  called,
  created,
  done,
  hasSpoken,
  isSpoken,
  merged,
  says,
  typedText,
} from "./model-events";
import { neutralArguments } from "./neutral-values";
import { SPEECH_RATE } from "./speech";
import type { SpeechModel } from "./speech-model";

/** A message of the conversation. The words of a take are still being written down for a while. */
type Message = { id: string; role: string; words: string | Promise<string> };

export type Thinker = {
  model: LanguageModel;
  /** Without them, a take counts as a sample sentence. */
  ears?: Ears;
};

/**
 * A speech model made of two: one writes down what the learner says, the other answers the app's own requests, a silent
 * one with the arguments of its tool, a spoken one with words.
 */
export class ThinkingModel implements SpeechModel {
  readonly #thinker: Thinker;
  readonly #talk: LiveTalk;
  #session: RealtimeSession;
  /** The conversation so far, oldest first. */
  #messages: Message[] = [];
  /** Why the silent half of a turn failed; the learner hears it in place of the reply. */
  #failure: ModelFailure | undefined;
  /** Begins every id: no other connection of a conversation has the same. */
  readonly #connection = randomUUID().slice(0, 8);
  #ids = 0;

  constructor(thinker: Thinker, talk: LiveTalk) {
    this.#thinker = thinker;
    this.#talk = talk;
    this.#session = talk.session;
  }

  open(): RealtimeEvent[] {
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
    if (type === "message") this.#messages.push({ id, role, words: typedText(item) });
    return added({ ...item, id });
  }

  /** Nothing but its end keeps a take from being written down: the learner may talk on meanwhile. */
  async *#hear(signal: AbortSignal): AsyncGenerator<RealtimeEvent> {
    const item_id = this.#id("item");
    const words = this.#words(signal);
    // Whoever needs them hears of a failure, too.
    words.catch(() => {});
    this.#messages.push({ id: item_id, role: "user", words });
    yield { type: "input_audio_buffer.committed", item_id };
    yield* added({ id: item_id, type: "message", role: "user", content: [{ type: "input_audio" }] });
    const transcription = "conversation.item.input_audio_transcription";
    try {
      yield { type: `${transcription}.completed`, item_id, transcript: await words };
    } catch (error) {
      if (!(error instanceof ModelFailure)) throw error;
      const { message } = error;
      this.#messages = this.#messages.filter(({ id }) => id !== item_id);
      yield { type: `${transcription}.failed`, item_id, error: { type: "transcription_error", message } };
    }
  }

  async #words(signal: AbortSignal): Promise<string> {
    const { script, take } = this.#talk;
    const { ears, model } = this.#thinker;
    if (ears) return ears.hear(await take(), SPEECH_RATE, signal);
    const sample = script.sample?.();
    return sample ? (await model.filled({ ...sample, signal })).text : script.turn(undefined).learner;
  }

  async *#respond(request: RealtimeResponse, signal: AbortSignal): AsyncGenerator<RealtimeEvent> {
    const conversation_id = request.conversation === "none" ? null : this.#connection;
    const response = { id: this.#id("resp"), metadata: request.metadata, conversation_id };
    yield created(response);
    yield* isSpoken(request) ? this.#speak(request, response, signal) : this.#call(request, response, signal);
    yield { type: "rate_limits.updated" };
  }

  /** What the request rests on: its own input, or else the conversation. */
  async #question(request: RealtimeResponse, signal: AbortSignal): Promise<Question & { latest: string | undefined }> {
    const asked = request.input?.flatMap((item) => {
      if (item.type === "item_reference") return this.#messages.filter(({ id }) => id === item.id);
      return item.type === "message" ? [{ id: "", role: item.role ?? "user", words: typedText(item) }] : [];
    });
    const messages = await abortable(
      Promise.all((asked ?? this.#messages).map(async ({ role, words }) => ({ role, content: await words }))),
      signal,
    );
    const { instructions = this.#session.instructions ?? "" } = request;
    const notes = messages.flatMap(({ role, content }) => (role === "system" ? [content] : []));
    const said = messages.filter(({ role, content }) => role !== "system" && content) as Said[];
    const latest = messages.findLast(({ role }) => role === "user")?.content;
    return { instructions: [instructions, ...notes].join("\n\n"), said, signal, latest };
  }

  async *#call(request: RealtimeResponse, response: RealtimeResponse, signal: AbortSignal) {
    const { tools = this.#session.tools ?? [], tool_choice: choice } = request;
    const tool = tools.find(({ name }) => typeof choice !== "object" || name === choice.name);
    const question = await this.#question(request, signal);
    const { latest } = question;
    this.#failure = undefined;
    const talk = neutralArguments(tool?.parameters);
    const understands = tool && latest !== "" && !answerToDespair(latest ?? "");
    const values = understands ? ((await this.#arguments(tool, question)) ?? talk) : talk;
    // What was heard counts, not the model's copy of it, in which mistakes may be gone.
    if (latest !== undefined && "latestLearnerText" in talk) values.latestLearnerText = latest;
    yield* called(response, {
      id: this.#id("item"),
      type: "function_call",
      name: tool?.name,
      call_id: this.#id("call"),
      arguments: JSON.stringify(values),
    });
  }

  /** Nothing where the answer doesn't fit the tool: then the learner just talks. */
  async #arguments({ name = "", parameters = {} }: RealtimeTool, question: Question): Promise<JsonRecord | undefined> {
    try {
      const { fields } = await this.#thinker.model.filled(question, { name, schema: parameters });
      return fields && z.fromJSONSchema(parameters as never).safeParse(fields).success ? fields : undefined;
    } catch (error) {
      if (!(error instanceof ModelFailure)) throw error;
      this.#failure = error;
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
      yield* transcript ? hasSpoken(response, id, transcript) : [done(response, [], "failed")];
      yield { type: "output_audio_buffer.stopped", response_id: response.id };
    } finally {
      if (transcript && request.conversation !== "none")
        this.#messages.push({ id, role: "assistant", words: transcript });
    }
  }

  /** The words of a reply as they come; in their place, why there are none. */
  async *#reply(request: RealtimeResponse, signal: AbortSignal): AsyncGenerator<string, void> {
    const given = exactWords(request);
    const failure = this.#failure;
    this.#failure = undefined;
    if (given ?? failure) return yield given ?? failure?.message ?? "";
    let begun = false;
    try {
      const { latest = "", ...question } = await this.#question(request, signal);
      const comfort = answerToDespair(latest);
      if (comfort) return yield comfort;
      for await (const part of this.#thinker.model.words(question)) {
        begun = true;
        yield part;
      }
    } catch (error) {
      if (begun || !(error instanceof ModelFailure)) throw error;
      yield error.message;
    }
  }

  #id(kind: string): string {
    return `${kind}_${this.#connection}_${++this.#ids}`;
  }
}
