/*
 * Checks what the backend answers about a listening round and decides which learner actions may be
 * sent. read() passes an answer to standardListeningSnapshot, which throws if it doesn't fit the
 * account, the kind or the state of the round. send() looks at the last snapshot and quietly drops
 * playing and answering that it doesn't allow, then leaves the request itself to the base class.
 */
import {
  boolean,
  filled,
  finite,
  integer,
  type JsonRecord,
  listOf,
  oneOf,
  record,
  recordOf,
  text,
  where,
} from "../common/read-json";
import { ACTIVITY_STATUSES, ActivityClient, type Round, type StandardActivityPorts } from "./activity-client";

export type ListeningKind = "news" | "sentence";

/**
 * `prompt` is certain only in an active round and `playback` only for news, because
 * standardListeningSnapshot refuses a round without them. Elsewhere both may be missing.
 */
export type StandardListeningSnapshot = Round & {
  account: string;
  kind: ListeningKind;
  revision: number;
  index: number;
  total: number;
  canContinue: boolean;
  correct: number;
  attempts: number;
  answered: boolean;
  prompt?: { itemId: string; question: string; options: { id: string; text: string }[]; audioText?: string };
  /** Only news has it: where listening resumes, and how much of it counts already. */
  playback?: {
    audioUrl: string;
    durationMs: number;
    positionMs: number;
    creditedMs: number;
    running: boolean;
    playSessionId?: string;
  };
};

const option = recordOf("kept", { id: filled, text: filled });
const round = recordOf("kept", {
  account: text(),
  kind: oneOf(["news", "sentence"]),
  roundId: filled,
  revision: integer(),
  status: oneOf(ACTIVITY_STATUSES),
  index: integer({ min: 0 }),
  total: integer({ min: 1 }),
  canContinue: boolean,
  correct: integer({ min: 0 }),
  attempts: integer({ min: 0 }),
  answered: boolean,
});
/**
 * Option ids must differ, since an answer is sent and matched by id alone: ids "a" and "a" make a
 * set of one for two options, and the question is refused.
 */
const question = recordOf("kept", {
  itemId: filled,
  question: filled,
  options: where(listOf(option, { min: 2 }), (all) => new Set(all.map(({ id }) => id)).size === all.length),
});
/**
 * A length of zero is refused because the page divides by it to show the saved progress.
 */
const played = recordOf("kept", {
  audioUrl: filled,
  durationMs: where(finite(), (length) => length > 0),
  positionMs: finite({ min: 0 }),
  creditedMs: finite({ min: 0 }),
  running: boolean,
});

export function standardListeningSnapshot(
  answer: unknown,
  kind: ListeningKind,
  account: string,
): StandardListeningSnapshot {
  const given = record(answer);
  if (!given) throw new Error("Invalid listening response");
  const known = round(given);
  const own = known?.account === account && known.kind === kind;
  // An index equal to the total is allowed, so 5 of 5 passes and 6 of 5 doesn't.
  if (!own || known.index > known.total || known.correct > known.total)
    throw new Error("Invalid listening response or changed account");
  const active = known.status === "active";
  if (active && !question(given.prompt)) throw new Error("Listening question is unavailable");
  if (active && kind === "sentence" && !filled(record(given.prompt)?.audioText))
    throw new Error("Sentence audio text is unavailable");
  const playback = played(given.playback);
  // Neither mark may lie beyond the end: with 60000 ms of audio, a position of 61000 makes the
  // news unavailable.
  const whole = playback && Math.max(playback.positionMs, playback.creditedMs) <= playback.durationMs;
  if (kind === "news" && !whole) throw new Error("Stored news audio is unavailable");
  // The answer itself is returned, not the parts picked out by the checks, so `playSessionId`,
  // which the news player needs, is still in it.
  return answer as StandardListeningSnapshot;
}

type ListeningPorts = StandardActivityPorts<StandardListeningSnapshot> & { kind: ListeningKind; account: string };

/** Something to hear, and questions about it. Only a stretch of news between "play_start" and "play_pause" counts. */
export class StandardListeningClient extends ActivityClient<StandardListeningSnapshot, ListeningPorts> {
  protected readonly unconfirmed = "Could not confirm this action. Retry the same request.";
  protected override readonly readSettlesRound = true;

  protected read(answer: unknown): StandardListeningSnapshot {
    return standardListeningSnapshot(answer, this.ports.kind, this.ports.account);
  }

  /**
   * The inherited fields are spread last and win where names coincide.
   */
  protected override visit(): JsonRecord {
    const { kind, account } = this.ports;
    return { kind, expectedAccount: account, ...super.visit() };
  }

  protected override inDoubt(): boolean {
    return this.unsettled;
  }

  /**
   * Actions other than answering and "play_…" pass straight through, so "start" works without a
   * snapshot. Playing needs active news, and an answer needs an active round whose current options
   * include the choice.
   */
  async send(action: string, fields: JsonRecord = {}): Promise<void> {
    const { status, prompt, playback } = this.snapshot ?? {};
    const plays = action.startsWith("play_");
    if (!plays && action !== "answer") return this.act(action, fields);
    const possible = plays ? this.ports.kind === "news" : prompt?.options.some(({ id }) => id === fields.choiceId);
    if (status !== "active" || !possible) return;
    // "play_start" resumes from the saved position unless the caller gives one. The item id comes
    // last, so `fields` can't replace it.
    const from = action === "play_start" && { positionMs: playback?.positionMs };
    await this.act(action, { ...from, ...fields, itemId: prompt?.itemId });
  }
}
