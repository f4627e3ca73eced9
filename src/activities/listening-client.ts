import { boolean, filled, finite, integer, listOf, oneOf, record, recordOf, text, where } from "../common/read-json";
import { ACTIVITY_STATUSES, ActivityClient, type ActivityPorts, type Round } from "./activity-client";

export type ListeningKind = "news" | "sentence";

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
  /** Of news: where listening resumes, and how much of it counts already. */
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
const question = recordOf("kept", {
  itemId: filled,
  question: filled,
  options: where(listOf(option, { min: 2 }), (all) => new Set(all.map(({ id }) => id)).size === all.length),
});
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
  if (!own || known.index > known.total || known.correct > known.total)
    throw new Error("Invalid listening response or changed account");
  const active = known.status === "active";
  if (active && !question(given.prompt)) throw new Error("Listening question is unavailable");
  if (active && kind === "sentence" && !filled(record(given.prompt)?.audioText))
    throw new Error("Sentence audio text is unavailable");
  const playback = played(given.playback);
  const whole = playback && Math.max(playback.positionMs, playback.creditedMs) <= playback.durationMs;
  if (kind === "news" && !whole) throw new Error("Stored news audio is unavailable");
  return answer as StandardListeningSnapshot;
}

/** Something to hear, and questions about it. */
export class StandardListeningClient extends ActivityClient<StandardListeningSnapshot> {
  protected readonly unconfirmed = "Could not confirm this action. Retry the same request.";
  protected override readonly readSettlesRound = true;
  readonly #kind: ListeningKind;
  readonly #account: string;

  constructor(ports: ActivityPorts, kind: ListeningKind, account: string) {
    super(ports);
    this.#kind = kind;
    this.#account = account;
  }

  protected read(answer: unknown): StandardListeningSnapshot {
    return standardListeningSnapshot(answer, this.#kind, this.#account);
  }

  protected override inDoubt(): boolean {
    return this.unsettled;
  }

  async answer(choiceId: string): Promise<void> {
    const { status, prompt } = this.state.get().snapshot ?? {};
    if (status === "active" && prompt?.options.some(({ id }) => id === choiceId))
      await this.send("answer", { choiceId, itemId: prompt.itemId });
  }

  /** Opens a stretch of listening, which alone counts. */
  async playStart(): Promise<void> {
    await this.#play("play_start", { positionMs: this.state.get().snapshot?.playback?.positionMs });
  }

  async playProgress(positionMs: number): Promise<void> {
    await this.#reportPlace("play_progress", positionMs);
  }

  /** The last word about a stretch, which a report under way must not keep back. */
  async playPause(positionMs: number): Promise<void> {
    await this.settled;
    await this.#reportPlace("play_pause", positionMs);
  }

  async #reportPlace(action: string, positionMs: number): Promise<void> {
    const playSessionId = this.state.get().snapshot?.playback?.playSessionId;
    if (playSessionId) await this.#play(action, { playSessionId, positionMs });
  }

  async #play(action: string, fields: object): Promise<void> {
    const { status, prompt } = this.state.get().snapshot ?? {};
    if (this.#kind === "news" && status === "active") await this.send(action, { ...fields, itemId: prompt?.itemId });
  }
}
