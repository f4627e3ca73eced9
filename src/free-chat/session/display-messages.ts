import type { FreeChatMessage } from "../../learning/free-chat-state";
import { mergeFreeChatMessages } from "../../learning/messages/merge-messages";
import { CONNECTION_GREETING, learnerId, replyId } from "../../learning/messages/turn-ids";

/** What the list shows of a voice turn. */
export type LiveTurn = { id: string; user: string; assistant: string };

/** Adds what the coach said when the connection opened, until the backend has stored the same words. */
export function withConnectionGreeting(
  messages: readonly FreeChatMessage[],
  greetingText: string,
): readonly FreeChatMessage[] {
  const content = greetingText.trim();
  const known = messages.some((message) => message.role === "assistant" && message.content.trim() === content);
  if (!content || known) return messages;
  const position = largest(finitePositions(messages)) + 0.25;
  return [...messages, { id: CONNECTION_GREETING, role: "assistant", content, position }];
}

/**
 * Stored messages, live voice turns and the text on its way as one list. A turn that isn't stored stands where the turns
 * around it have their places; at the end if none follows.
 */
export function freeChatDisplayMessages(
  messages: readonly FreeChatMessage[],
  turns: readonly LiveTurn[],
  pending?: { requestId: string; text: string },
): FreeChatMessage[] {
  const stored = new Map(messages.map((message) => [message.id, message]));
  const positions = finitePositions(messages);
  const added: FreeChatMessage[] = [];
  const place = (id: string, role: FreeChatMessage["role"], content: string, position: number) => {
    const known = stored.get(id);
    if (known ? !Number.isFinite(known.position) : content)
      added.push({ ...(known ?? { id, role, content }), position });
  };

  let end = largest(positions) + 1;
  for (const [index, { position = end, gap }] of turnPlaces(turns, stored, positions).entries()) {
    const { id, user, assistant } = turns[index]!;
    place(learnerId(id), "user", user, position);
    place(replyId(id), "assistant", assistant, position + gap);
    end = Math.max(end, position + 1);
  }
  if (pending && !stored.has(learnerId(pending.requestId))) {
    place(learnerId(pending.requestId), "user", pending.text, end);
  }
  return mergeFreeChatMessages(messages, added);
}

type TurnPlace = { position?: number; gap: number };

/** Turns without a place of their own share the space before the next one that has one. */
function turnPlaces(
  turns: readonly LiveTurn[],
  stored: ReadonlyMap<string, FreeChatMessage>,
  positions: readonly number[],
): TurnPlace[] {
  const places: TurnPlace[] = turns.map(({ id }) => ({ position: storedPlace(id, stored), gap: 0.5 }));
  let run: TurnPlace[] = [];
  for (const place of places) {
    if (place.position === undefined) {
      run.push(place);
      continue;
    }
    const next = place.position;
    const low = run.length > 0 ? largest(positions, next - 1, next) : next;
    const step = (next - low) / (2 * run.length + 1);
    for (const [index, waiting] of run.entries()) {
      waiting.position = low + step * (2 * index + 1);
      waiting.gap = step;
    }
    run = [];
  }
  return places;
}

function storedPlace(turnId: string, stored: ReadonlyMap<string, FreeChatMessage>): number | undefined {
  const asked = stored.get(learnerId(turnId))?.position;
  if (isPlace(asked)) return asked;
  const answered = stored.get(replyId(turnId))?.position;
  return isPlace(answered) ? answered - 0.5 : undefined;
}

/** The largest position below a limit, but at least `least`. */
function largest(positions: readonly number[], least = -1, below = Number.POSITIVE_INFINITY): number {
  return positions.reduce((most, position) => (position > most && position < below ? position : most), least);
}

function finitePositions(messages: readonly FreeChatMessage[]): number[] {
  return messages.map(({ position }) => position).filter(isPlace);
}

function isPlace(value: unknown): value is number {
  return Number.isFinite(value);
}
