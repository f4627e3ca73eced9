/*
 * Turns stored messages, a greeting, live turns and a typed text into rows, and keeps the last
 * result in the closure of messageRows. When only spoken words differ from the last call, it
 * replaces contents in the known rows; otherwise it rebuilds the list and notes anew where the
 * live rows stand.
 */
import { sameItems } from "../../common/remembered";
import type { FreeChatMessage } from "../../learning/free-chat-state";
import { learnerId, replyId } from "../../learning/messages/turn-ids";
import { freeChatDisplayMessages, type LiveTurn, withConnectionGreeting } from "./display-messages";
import { keepUnchanged } from "./kept-messages";

type Rows = readonly FreeChatMessage[];
/** A row that shows what is being said in one of the turns. */
type LiveRow = { index: number; turn: number; speaker: "user" | "assistant" };

/**
 * Gives the rows of one list, time after time. While somebody speaks, only their words change, many times a second: that
 * costs little, however long the list is.
 */
export function messageRows() {
  let rows: Rows = [];
  let liveRows: LiveRow[] = [];
  let arrangement: readonly unknown[] = [];
  return (
    messages: Rows,
    greetingText: string,
    turns: readonly LiveTurn[],
    typed: { requestId: string; text: string } | undefined,
  ): Rows => {
    // Only whether a side has words is compared: "Hel" growing to "Hello" keeps the arrangement,
    // while "" becoming "H" forces a rebuild.
    const speakers = turns.flatMap(({ id, user, assistant }) => [id, user !== "", assistant !== ""]);
    const next = [messages, greetingText, typed, ...speakers];
    if (sameItems(arrangement, next)) {
      rows = withNewWords(rows, liveRows, turns);
    } else {
      arrangement = next;
      const greeted = withConnectionGreeting(messages, greetingText);
      rows = keepUnchanged(rows, freeChatDisplayMessages(greeted, turns, typed));
      liveRows = rowsOfTurns(rows, messages, turns);
    }
    return rows;
  };
}

function rowsOfTurns(rows: Rows, stored: Rows, turns: readonly LiveTurn[]): LiveRow[] {
  const storedIds = new Set(stored.map(({ id }) => id));
  const indexes = new Map(rows.map(({ id }, index) => [id, index]));
  return turns.flatMap(({ id }, turn) =>
    (
      [
        ["user", learnerId(id)],
        ["assistant", replyId(id)],
      ] as const
    ).flatMap(([speaker, rowId]) => {
      const index = indexes.get(rowId);
      // A row that is already stored keeps its stored words, so it must not follow the turn.
      return index === undefined || storedIds.has(rowId) ? [] : [{ index, turn, speaker }];
    }),
  );
}

function withNewWords(rows: Rows, liveRows: readonly LiveRow[], turns: readonly LiveTurn[]): Rows {
  // The indexes hold because equal arrangements mean the same turn ids in the same order as at the
  // last rebuild.
  const changed = liveRows.filter(({ index, turn, speaker }) => rows[index]!.content !== turns[turn]![speaker]);
  // The same array comes back, so a comparison by identity sees no change.
  if (changed.length === 0) return rows;
  const next = [...rows];
  for (const { index, turn, speaker } of changed) next[index] = { ...next[index]!, content: turns[turn]![speaker] };
  return next;
}
