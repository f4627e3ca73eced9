import type { FreeChatMessage } from "../../../learning/free-chat-state";
import { askedRequest, CONNECTION_GREETING } from "../../../learning/messages/turn-ids";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import { onceAudible } from "../connection/once-audible";
import { openForInput, sendText } from "../turns/voice-turns";
import type { SessionConnection } from "../voice-session";
import type { FreeChatTerms } from "./free-chat-terms";
import type { LiveFreeChat } from "./live-free-chat";
import { FreeChatGreeting } from "./spoken-greeting";

/** What the coach says unasked on one connection of free chat: the first words, and later that a review is ready. */
export class UnaskedWords {
  readonly #connection: SessionConnection;
  readonly #chat: LiveFreeChat;
  #greeting: FreeChatGreeting | undefined;
  #stopWaiting = () => {};

  constructor(connection: SessionConnection, chat: LiveFreeChat) {
    this.#connection = connection;
    this.#chat = chat;
  }

  /** The coach answers what the last connection left unanswered, or greets. */
  begin(terms: FreeChatTerms): void {
    const { greetingsHeard } = this.#chat;
    const { messages } = this.#chat.inSight();
    const { session, client, sessionId, speakGreeting, line } = this.#connection;
    const unanswered = unansweredWords(messages);
    if (unanswered) {
      // The coach has more to say than a greeting.
      session.state.patch({ greetingText: "" });
      this.#onceAudible(() => sendText(session, unanswered.content, "user_question", unanswered.request));
      return;
    }
    for (const { learner, coach } of exchanges(messages)) client.recall(coach, learner);
    const { connectionId } = terms;
    const key = `${sessionId}:${terms.greetingId}`;
    if (!speakGreeting || !connectionId || greetingsHeard.has(key)) return;
    this.#onceAudible(() =>
      this.say(connectionId, terms.greetingText, {
        outputStarted: () => line.timings.mark("greeting_output_signal"),
        completed: () => greetingsHeard.add(key),
      }),
    );
  }

  say(id: string, text: string, follow: { outputStarted?(): void; completed?(): void } = {}): void {
    const { session, send } = this.#connection;
    this.#greeting?.close();
    this.#greeting = new FreeChatGreeting(id, {
      send,
      status: (status) => session.setStatus(status),
      error: (message) => session.showError(message),
      ...follow,
    });
    this.#greeting.start(text);
  }

  handle(event: RealtimeEvent): void {
    this.#greeting?.handle(event);
  }

  close(): void {
    this.#greeting?.close();
    this.#stopWaiting();
  }

  /** Whoever says something first needs no more. */
  #onceAudible(speak: () => void): void {
    const { client, session } = this.#connection;
    const goesOn = () => client.turns.length > 0;
    const free = () => goesOn() || openForInput(session) !== undefined;
    const callOff = onceAudible(session.state, free, () => {
      this.#stopWaiting();
      if (!goesOn()) speak();
    });
    if (!callOff) return;
    session.state.patch({ greetingWaits: true });
    this.#stopWaiting = () => {
      callOff();
      session.state.patch({ greetingWaits: false });
    };
  }
}

/** What the learner has said, each with all that the coach said next; before their first words, its greeting alone. */
function exchanges(messages: readonly FreeChatMessage[]): { learner: string; coach: string }[] {
  const asked = messages.flatMap(({ role }, place) => (role === "user" ? [place] : []));
  if (asked.length === 0) return [{ learner: "", coach: messages.at(-1)?.content ?? "" }];
  return asked.map((place, index) => {
    const answers = messages.slice(place + 1, asked[index + 1]).map(({ content }) => content);
    return { learner: messages[place]?.content ?? "", coach: answers.join(" ") };
  });
}

/** What the learner said last, if the connection broke before the coach could answer it. */
function unansweredWords(messages: readonly FreeChatMessage[]): { request: string; content: string } | undefined {
  const last = messages.findLast(({ id }) => id !== CONNECTION_GREETING);
  const request = last?.unassessed ? askedRequest(last.id) : undefined;
  return last && request ? { request, content: last.content } : undefined;
}
