import { randomInt } from "node:crypto";
import { ApiError } from "../../src/api/api-error";
import { latinDigits } from "../../src/learning/text-forms";
import type { Clock } from "../clock";

type CodePurpose = "register" | "reset" | "browser";
type SentCode = { code: string; expires: number; triesLeft: number; sentInARow: number };

const lifetime = 10 * 60_000;
const tries = 5;
/** A new code brings new tries, so they are counted too. */
const mostInARow = 5;

/** The six-digit codes that prove an address. They are so short that they are kept nowhere but in memory. */
export class OneTimeCodes {
  readonly #sent = new Map<string, SentCode>();
  readonly #newest = new Map<string, string>();
  readonly #clock: Clock;
  readonly #log: (line: string) => void;

  constructor(clock: Clock, log: (line: string) => void) {
    this.#clock = clock;
    this.#log = log;
  }

  /** Sends a new code, in place of an earlier one. Nobody's post is reached: the terminal shows it. */
  send(email: string, purpose: CodePurpose): void {
    const sentInARow = (this.#valid(email, purpose)?.sentInARow ?? 0) + 1;
    if (sentInARow > mostInARow)
      throw new ApiError("Too many codes were sent to this address. Please wait ten minutes.", 429);
    const code = String(randomInt(1_000_000)).padStart(6, "0");
    const expires = this.#clock.now() + lifetime;
    this.#sent.set(`${purpose} ${email}`, { code, expires, triesLeft: tries, sentInARow });
    this.#newest.set(email, code);
    this.#log(`One-time code for ${email}: ${code}`);
  }

  /** Uses a code up; a wrong one costs a try. */
  take(email: string, purpose: CodePurpose, code: unknown): void {
    const sent = this.#valid(email, purpose);
    if (!sent || sent.triesLeft-- <= 0) throw new ApiError("This code has expired. Please ask for a new one.", 400);
    // Many write it in two groups, or paste it so.
    if (sent.code !== latinDigits(String(code)).replace(/\s/g, ""))
      throw new ApiError("This code isn't right. Please check it.", 400);
    this.#sent.delete(`${purpose} ${email}`);
  }

  /** The last code sent to an address, for tests. */
  get(email: string): string | undefined {
    return this.#newest.get(email);
  }

  #valid(email: string, purpose: CodePurpose): SentCode | undefined {
    const sent = this.#sent.get(`${purpose} ${email}`);
    return sent && sent.expires > this.#clock.now() ? sent : undefined;
  }
}
