import type { FreeChatMessage } from "../../../learning/free-chat-state";
import type { RealtimeEvent } from "../../protocol/realtime-event";
import { onceAudible } from "../connection/once-audible";
import { openForInput } from "../turns/voice-turns";
import type { RealtimeConnection } from "../voice-session";
import type { FreeChatTerms } from "./free-chat-terms";
import type { LiveFreeChat } from "./live-free-chat";
import { FreeChatGreeting } from "./spoken-greeting";

/** What the coach says unasked on one connection of free chat: the first words, and later that a review is ready. */
export class UnaskedWords {
  readonly #connection: RealtimeConnection;
  readonly #chat: LiveFreeChat;
  #greeting: FreeChatGreeting | undefined;
  #stopWaiting = () => {};

  constructor(connection: RealtimeConnection, chat: LiveFreeChat) {
    this.#connection = connection;
    this.#chat = chat;
  }

  /** The coach knows what was said before, answered or not, and greets if it has a greeting. */
  begin({ connectionId, greetingId, greetingText, recallsAfter }: FreeChatTerms): void {
    const { greetingsHeard } = this.#chat;
    const isForgotten = ({ createdAt }: FreeChatMessage) => Date.parse(createdAt ?? "") <= recallsAfter;
    const messages = this.#chat.inSight().messages.filter((message) => !isForgotten(message));
    const { client, sessionId, speakGreeting, line } = this.#connection;
    for (const { learner, coach } of exchanges(messages)) client.recall(coach, learner);
    const key = `${sessionId}:${greetingId}`;
    if (!speakGreeting || !connectionId || !greetingText.trim() || greetingsHeard.has(key)) return;
    this.#onceAudible(() =>
      this.say(connectionId, greetingText, {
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
