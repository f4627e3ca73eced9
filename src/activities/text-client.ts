import { ApiError } from "../api/api-error";
import { failureText } from "../common/failure-text";
import { boolean, filled, integer, type JsonRecord, listOf, oneOf, record, recordOf, text } from "../common/read-json";
import { randomUuid } from "../platform/ids";
import { ACTIVITY_STATUSES, ActivityClient, type ActivityPorts, type Round } from "./activity-client";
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
  if (known?.account !== account || known.kind !== kind || known.correctWords > known.totalWords)
    throw new Error("Invalid or foreign activity response");
  const active = known.status === "active";
  if (active && kind === "shadowing" && !spokenPrompt(given.prompt))
    throw new Error("The current source sentence is unavailable");
  const prompts = readPrompts(given.prompts);
  if (active && kind === "dictation" && new Set(prompts?.map(({ itemId }) => itemId)).size !== 3)
    throw new Error("The three dictation sentences are unavailable");
  if (given.originals !== undefined) {
    const revealed = known.status === "completed" || given.originalsRevealed === true;
    const allowed = kind === "dictation" && known.status !== "retry_available" && revealed;
    if (!allowed || !readOriginals(given.originals)) throw new Error("Invalid originals after explicit reveal");
  }
  return answer as StandardTextSnapshot;
}

/** Sentences to repeat or to write down. A recording is sent once: if nobody knows what became of it, only a look helps. */
export class StandardTextClient extends ActivityClient<StandardTextSnapshot> {
  protected readonly unconfirmed = "Could not confirm the activity. Retry the same request.";
  readonly #kind: TextKind;
  readonly #account: string;
  readonly #sendRecording: (body: JsonRecord) => Promise<unknown>;
  #unknownItem: string | undefined;

  constructor(
    ports: ActivityPorts,
    {
      kind,
      account,
      sendRecording,
    }: { kind: TextKind; account: string; sendRecording(body: JsonRecord): Promise<unknown> },
  ) {
    super(ports);
    this.#kind = kind;
    this.#account = account;
    this.#sendRecording = sendRecording;
  }

  protected read(answer: unknown, saved = false): StandardTextSnapshot {
    if (!isUnsettled(answer)) return standardTextSnapshot(answer, this.#account, this.#kind);
    if (!saved) {
      super.settleDoubt();
      this.show({ audioUnknown: true });
    }
    throw new StillUnknown(saved ? "saved progress later" : "status");
  }

  protected override readFailure(error: unknown): string {
    return error instanceof StillUnknown ? error.message : super.readFailure(error);
  }

  /** A finished dictation stays, so that the learner can read the sentences. */
  protected override isOver(snapshot: StandardTextSnapshot): boolean {
    return super.isOver(snapshot) && !(snapshot.status === "completed" && snapshot.originals);
  }

  protected override inDoubt(): boolean {
    return super.inDoubt() || this.state.get().audioUnknown === true;
  }

  protected override async accept(snapshot: StandardTextSnapshot): Promise<void> {
    const sameRound = snapshot.status === "active" && snapshot.roundId === this.state.get().snapshot?.roundId;
    const stillUnknown = sameRound && this.#unknownItem !== undefined && snapshot.prompt?.itemId === this.#unknownItem;
    if (!stillUnknown) this.#know();
    await super.accept(snapshot);
    if (stillUnknown) throw new StillUnknown("saved progress later");
  }

  protected override settleDoubt(): void {
    super.settleDoubt();
    this.#know();
  }

  protected override async send(action: string, fields?: JsonRecord): Promise<void> {
    if (!this.state.get().audioUnknown || action === "stop") await super.send(action, fields);
  }

  async submit(answers: readonly string[]): Promise<void> {
    const { status, attempts = 4 } = this.state.get().snapshot ?? {};
    const written = answers.length === 3 && answers.every((answer) => answer.trim());
    if (this.#kind === "dictation" && status === "active" && attempts < 4 && written)
      await this.send("submit", { answers: [...answers], attemptIndex: attempts });
  }

  async showOriginals(): Promise<void> {
    if (this.state.get().snapshot?.showOriginalAvailable) await this.send("show_original");
  }

  async upload(recording: Recording): Promise<void> {
    const { snapshot, audioUnknown } = this.state.get();
    const { status, roundId, prompt } = snapshot ?? {};
    if (!this.free || audioUnknown || this.#kind !== "shadowing" || status !== "active" || !prompt) return;
    const { itemId } = prompt;
    const { kind: _, ...visit } = this.ports.visit;
    const body = { ...recording, ...visit, roundId, itemId, requestId: randomUuid() };
    await this.work(
      async () => {
        const answer = await this.#sendRecording(body);
        if (isUnsettled(answer)) throw new Error(); // The text below says it.
        if (this.ports.current()) await this.accept(standardTextSnapshot(answer, this.#account, this.#kind));
      },
      (error) => {
        if (wasRefused(error))
          return failureText(error, "This recording was not accepted. You may explicitly record again.");
        if (this.state.get().retry !== "return") {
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
    this.show({ audioUnknown: undefined });
  }
}

/** The backend doesn't know yet what became of a recording. */
function isUnsettled(answer: unknown): boolean {
  return record(answer)?.pending === true;
}

class StillUnknown extends Error {
  constructor(next: string) {
    super(`Recording result is still unknown. Check ${next} or stop and return; do not upload it again.`);
  }
}

/** The backend didn't take the recording up: the learner may record again. */
function wasRefused(error: unknown): boolean {
  return error instanceof ApiError && (error.code === "empty_audio" || error.code === "failed_before_dispatch");
}
