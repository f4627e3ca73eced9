/*
 * Holds a round of three sentences to the backend's word and decides what may be sent. An answer
 * becomes a snapshot only through `standardTextSnapshot`, which refuses another account or kind.
 * Written answers and plain actions go through the base class's `act`; a recording goes through
 * `upload` instead. When its fate is unknown, `audioUnknown` lets `send` pass nothing but a stop,
 * until an accepted snapshot or a settled doubt clears it.
 */
import { ApiError } from "../api/api-error";
import { failureText } from "../common/failure-text";
import {
  boolean,
  filled,
  integer,
  type JsonRecord,
  listOf,
  oneOf,
  optional,
  record,
  recordOf,
  text,
} from "../common/read-json";
import { ACTIVITY_STATUSES, ActivityClient, type Round, type StandardActivityPorts } from "./activity-client";
import { spokenPrompt } from "./number-client";
import type { SpokenPrompt } from "./prompt-speech";

export type TextKind = "shadowing" | "dictation";

export type StandardTextSnapshot = Round & {
  account: string;
  kind: TextKind;
  total: 3;
  index: number;
  attempts: number;
  correctWords: number;
  totalWords: number;
  showOriginalAvailable: boolean;
  /** The sentence to repeat now. */
  prompt?: SpokenPrompt;
  /** The sentences to write down. */
  prompts?: SpokenPrompt[];
  originals?: string[];
  originalsRevealed?: boolean;
};

export type Recording = { audio: string; durationMs: number; mimeType: string };

/**
 * Checks the fields that don't depend on the status. Prompts and originals are left to
 * `standardTextSnapshot`, since the status and kind decide whether they must or may be there.
 */
const round = recordOf("kept", {
  account: text(),
  kind: oneOf(["shadowing", "dictation"]),
  roundId: filled,
  status: oneOf(ACTIVITY_STATUSES),
  total: oneOf([3]),
  index: integer({ min: 0, max: 3 }),
  attempts: integer({ min: 0, max: 4 }),
  correctWords: integer({ min: 0 }),
  totalWords: integer({ min: 0 }),
  showOriginalAvailable: boolean,
  audioSource: oneOf(["tts"]),
  isHumanVoice: oneOf([false]),
});
const three = { min: 3, max: 3 };
const readPrompts = listOf(spokenPrompt, three);
const readOriginals = listOf(filled, three);

export function standardTextSnapshot(answer: unknown, account: string, kind: TextKind): StandardTextSnapshot {
  const given = record(answer);
  if (!given) throw new Error("Invalid activity response");
  const known = round(given);
  // Besides a foreign account or kind this refuses impossible scores, such as 7 correct words of
  // 5.
  if (known?.account !== account || known.kind !== kind || known.correctWords > known.totalWords)
    throw new Error("Invalid or foreign activity response");
  const active = known.status === "active";
  if (active && kind === "shadowing" && !spokenPrompt(given.prompt))
    throw new Error("The current source sentence is unavailable");
  const prompts = readPrompts(given.prompts);
  // Three different ids are required. Ids `a`, `b`, `a` leave a set of 2, and a list that couldn't
  // be read leaves 0; both are refused.
  if (active && kind === "dictation" && new Set(prompts?.map(({ itemId }) => itemId)).size !== 3)
    throw new Error("The three dictation sentences are unavailable");
  // The originals give the answers away, so they are accepted only in a dictation that is
  // completed or explicitly revealed, and not while a retry is open. An empty list is also
  // checked, and fails for not having three.
  if (given.originals) {
    const revealed = known.status === "completed" || given.originalsRevealed === true;
    const allowed = kind === "dictation" && known.status !== "retry_available" && revealed;
    if (!allowed || !readOriginals(given.originals)) throw new Error("Invalid originals after explicit reveal");
  }
  return answer as StandardTextSnapshot;
}

type TextPorts = StandardActivityPorts<StandardTextSnapshot> & {
  kind: TextKind;
  account: string;
  /** Sends a recording; one that wasn't taken up comes back as its `refusal`. */
  requestAudio(body: JsonRecord): Promise<unknown>;
};

/** Sentences to repeat or to write down. A recording is sent once: if nobody knows what became of it, only a look helps. */
export class StandardTextClient extends ActivityClient<StandardTextSnapshot, TextPorts> {
  protected readonly unconfirmed = "Could not confirm the activity. Retry the same request.";
  /**
   * The sentence whose recording has an unknown fate; set by a failed `upload` and read by
   * `accept`.
   */
  #unknownItem: string | undefined;

  /**
   * An unsettled answer never becomes a snapshot: it ends in `StillUnknown`. Unless `saved` is
   * set, the doubt of the base class is settled first, through `super` because this class's own
   * version would also forget the item in question.
   */
  protected read(answer: unknown, saved = false): StandardTextSnapshot {
    if (!isUnsettled(answer)) return standardTextSnapshot(answer, this.ports.account, this.ports.kind);
    if (!saved) {
      super.settleDoubt();
      this.show({ audioUnknown: true });
    }
    throw new StillUnknown(saved ? "saved progress later" : "status");
  }

  /**
   * Adds the kind to what the base class sends. `upload` calls `super.visit()` directly, so its
   * body goes without it.
   */
  protected override visit(): JsonRecord {
    return { kind: this.ports.kind, ...super.visit() };
  }

  protected override readFailure(error: unknown): string {
    return error instanceof StillUnknown ? error.message : super.readFailure(error);
  }

  /** A finished dictation stays, so that the learner can read the sentences. */
  protected override isOver(snapshot: StandardTextSnapshot): boolean {
    return super.isOver(snapshot) && !(snapshot.status === "completed" && snapshot.originals);
  }

  protected override inDoubt(): boolean {
    return super.inDoubt() || this.state.audioUnknown === true;
  }

  protected override async accept(snapshot: StandardTextSnapshot): Promise<void> {
    // Compared before `super.accept` takes the new snapshot. If item `b` is in doubt, an active
    // answer for the same round that still asks for `b` proves nothing and keeps the doubt; one
    // that asks for `c`, or has ended, clears it.
    const sameRound = snapshot.status === "active" && snapshot.roundId === this.snapshot?.roundId;
    const stillUnknown = sameRound && this.#unknownItem !== undefined && snapshot.prompt?.itemId === this.#unknownItem;
    if (!stillUnknown) this.#know();
    await super.accept(snapshot);
  }

  protected override settleDoubt(): void {
    super.settleDoubt();
    this.#know();
  }

  async send(action: string, answers?: readonly string[]): Promise<void> {
    // Without a snapshot `attempts` counts as used up, so nothing can be submitted.
    const { status, attempts = 4, showOriginalAvailable } = this.snapshot ?? {};
    if (this.state.audioUnknown && action !== "stop") return;
    if (action === "show_original" && !showOriginalAvailable) return;
    if (action !== "submit") return this.act(action);
    const written = answers?.length === 3 && answers.every((answer) => answer.trim());
    // All three texts must hold more than spaces. `attemptIndex` is the number of attempts already
    // made, so the first submit carries 0 and the last one allowed carries 3.
    if (this.ports.kind === "dictation" && status === "active" && attempts < 4 && written)
      await this.act(action, { answers: [...answers], attemptIndex: attempts });
  }

  async upload(recording: Recording): Promise<void> {
    const { status, roundId, prompt } = this.snapshot ?? {};
    if (!this.free || this.state.audioUnknown || this.ports.kind !== "shadowing" || status !== "active" || !prompt)
      return;
    const { itemId } = prompt;
    // Put together before the work starts, so the recording stays tied to the round and sentence
    // shown at that moment. Each upload gets a new request id.
    const body = { ...recording, ...super.visit(), roundId, itemId, requestId: this.ports.id() };
    await this.work(
      async () => {
        const answer = await this.ports.requestAudio(body);
        const refused = refusedRecording(answer);
        if (refused)
          return this.show({
            error: refused.error || "This recording was not accepted. You may explicitly record again.",
          });
        if (isUnsettled(answer)) throw new Error(); // The text below says it.
        // The answer may arrive after the visit has ended, and is then dropped.
        if (this.current()) await this.accept(standardTextSnapshot(answer, this.ports.account, this.ports.kind));
      },
      (error) => {
        if (this.state.retry !== "return") {
          // Lets `accept` tell later whether the round has moved past this sentence.
          this.#unknownItem = itemId;
          this.show({ audioUnknown: true });
        }
        return failureText(
          error,
          "Recording result is unknown. Check status or stop and return; do not upload it again.",
        );
      },
    );
  }

  #know(): void {
    this.#unknownItem = undefined;
    this.show({ audioUnknown: false });
  }
}

/** The backend doesn't know yet what became of a recording. */
function isUnsettled(answer: unknown): boolean {
  return record(answer)?.pending === true;
}

/**
 * A class of its own, so that `readFailure` can recognize it and show its message unchanged.
 */
class StillUnknown extends Error {
  constructor(next: string) {
    super(`Recording result is still unknown. Check ${next} or stop and return; do not upload it again.`);
  }
}

/**
 * Only these two codes show that a recording wasn't taken up. A lost connection isn't among them
 * and leaves the result unknown.
 */
const refusedRecording = recordOf("dropped", {
  code: oneOf(["empty_audio", "failed_before_dispatch"]),
  error: optional(text()),
});

/** The answer to a recording that the backend didn't take up, so that the learner may record again. */
export function refusal(error: unknown): unknown {
  // Anything but an `ApiError` makes this `false`, which fails the check below, and the error is
  // thrown again.
  const answer = error instanceof ApiError && { code: error.code, error: failureText(error, "Recording not accepted") };
  if (!refusedRecording(answer)) throw error;
  return answer;
}
