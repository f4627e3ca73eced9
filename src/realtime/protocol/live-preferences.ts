import { TimerSlot } from "../../common/timer-slot";
import { withinCoachSpeeds } from "../../learning/coach-speed";
import { reportedFailure } from "../../ui/reported-failures";
import type { RealtimeEvent, SentEvent } from "./realtime-event";
import type { LivePreferenceChange } from "./turn-client-types";

const MARKER = "\n[LATEST LEARNER PREFERENCES]\n";
const CONFIRMATION_MS = 8000;

/** What the model confirmed, to the letter. */
export type LivePreferenceReceipt = { requestEventId: string; instructions: string; speed: number };

type PendingChange = LivePreferenceReceipt & { confirm(): void; refuse(reason: string): void };

/**
 * Changes how the coach speaks while a connection is open. A change counts once the model service reports exactly the
 * instructions and the speed that were sent; a newer change takes the place of one that still waits.
 */
export class LivePreferences {
  readonly #send: (event: SentEvent) => void;
  readonly #timeout = new TimerSlot();
  #sequence = 0;
  /** The session's instructions as the service reported them last. */
  #instructions = "";
  #pending: PendingChange | undefined;

  constructor(send: (event: SentEvent) => void) {
    this.#send = send;
  }

  /** Takes every event of the data channel. True for the error that refuses the waiting change, and for nothing else. */
  handle(event: RealtimeEvent): boolean {
    const pending = this.#pending;
    if (event.type === "error" && pending && event.error?.event_id === pending.requestEventId) {
      pending.refuse(reportedFailure("settingRefused"));
      return true;
    }
    if (event.type !== "session.created" && event.type !== "session.updated") return false;
    const { instructions, audio } = event.session ?? {};
    if (typeof instructions === "string") this.#instructions = instructions;
    const confirmed = pending && instructions === pending.instructions && audio?.output?.speed === pending.speed;
    if (confirmed && event.type === "session.updated") pending.confirm();
    return false;
  }

  async apply(change: LivePreferenceChange): Promise<LivePreferenceReceipt> {
    if (!this.#instructions) throw new Error(reportedFailure("voiceNotReady"));
    this.#pending?.refuse(reportedFailure("settingReplaced"));
    const [base] = this.#instructions.split(MARKER, 1);
    const receipt = {
      requestEventId: `prefs_${++this.#sequence}`,
      instructions: change.replaceInstructions ? change.instructions : base + MARKER + change.instructions,
      speed: withinCoachSpeeds(change.speed),
    };
    const confirmation = this.#await(receipt);
    try {
      this.#send({
        type: "session.update",
        event_id: receipt.requestEventId,
        session: {
          type: "realtime",
          instructions: receipt.instructions,
          ...(change.tools && { tools: change.tools }),
          audio: { output: { speed: receipt.speed } },
        },
      });
    } catch {
      this.#pending?.refuse(reportedFailure("voiceLost"));
    }
    return confirmation;
  }

  close(): void {
    this.#pending?.refuse(reportedFailure("voiceEnded"));
    this.#instructions = "";
  }

  #await(receipt: LivePreferenceReceipt): Promise<LivePreferenceReceipt> {
    return new Promise((resolve, reject) => {
      const settle = () => {
        this.#timeout.cancel();
        this.#pending = undefined;
      };
      const refuse = (reason: string) => {
        settle();
        reject(new Error(reason));
      };
      const confirm = () => {
        settle();
        resolve(receipt);
      };
      this.#pending = { ...receipt, confirm, refuse };
      this.#timeout.arm(CONFIRMATION_MS, () => refuse(reportedFailure("settingUnconfirmed")));
    });
  }
}
