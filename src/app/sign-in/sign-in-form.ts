/*
 * Holds the state of a sign-in screen that can log in, register or reset a password, and the
 * actions behind its buttons. An action reads the state once, returns quietly if it isn't allowed,
 * and otherwise goes through `#run`, which marks the form busy and turns a failure into text in
 * the state. The backend is reached only through the ports that the constructor gets. Sending a
 * code also starts a countdown in `cooldown`, which blocks the next code until it reaches 0, a
 * change of mode resets and `stop` cancels.
 */
import type { User } from "../../api/user";
import { failureText } from "../../common/failure-text";
import { Store } from "../../common/store";
import { TimerSlot } from "../../common/timer-slot";

export type SignInMode = "login" | "register" | "reset";

export type SignInFields = { email: string; password: string; confirmation: string; code: string };

export type SignInState = SignInFields & {
  mode: SignInMode;
  busy: boolean;
  error: string;
  /** Confirms that a code was sent. */
  notice: string;
  /** Seconds until another code may be asked for. */
  cooldown: number;
};

export type SignInPorts = {
  /** Leads the signed-in user into the app; the form stays busy until that is done. */
  onLogin(user: User): Promise<void>;
  login(email: string, password: string): Promise<User>;
  /**
   * Undefined means that there is no user to go on with; the form then becomes idle without an
   * error.
   */
  googleLogin(): Promise<User | undefined>;
  sendSignupCode(email: string): Promise<void>;
  register(email: string, code: string, password: string): Promise<User>;
  sendPasswordResetCode(email: string): Promise<void>;
  resetPassword(email: string, code: string, password: string): Promise<User>;
};

/**
 * What a change of mode wipes. The address isn't among it, so it carries over to the next form.
 */
const secrets = { password: "", confirmation: "", code: "" };
const secondsBetweenCodes = 60;

function emailValid({ email }: Pick<SignInFields, "email">): boolean {
  return /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(email.trim());
}

export function passwordsDiffer({ mode, password, confirmation }: SignInState): boolean {
  // Registering never compares the two, so it goes through even with an empty confirmation.
  return mode === "reset" && confirmation !== password;
}

export function canSubmit(form: SignInState): boolean {
  if (form.busy) return false;
  // Sign-in applies neither the address pattern nor the minimum length: "mei" with the password
  // "x" may be submitted.
  if (form.mode === "login") return form.email !== "" && form.password !== "";
  return emailValid(form) && /^\d{6}$/.test(form.code.trim()) && form.password.length >= 8 && !passwordsDiffer(form);
}

export function canSendCode(form: SignInState): boolean {
  return !form.busy && form.cooldown === 0 && emailValid(form);
}

/** One sign-in screen: what stands in its fields and what its buttons do. */
export class SignInForm {
  readonly state = new Store<SignInState>({
    ...secrets,
    mode: "login",
    email: "",
    busy: false,
    error: "",
    notice: "",
    cooldown: 0,
  });
  readonly #ports: SignInPorts;
  readonly #countdown = new TimerSlot();

  constructor(ports: SignInPorts) {
    this.#ports = ports;
  }

  /**
   * The actions are arrow functions in fields, so they keep their `this` when they are passed on
   * as handlers.
   */
  readonly change = (fields: Partial<SignInFields>): void => this.state.patch(fields);

  readonly switchTo = (mode: SignInMode): void => {
    this.state.patch({ ...secrets, mode, error: "", notice: "" });
    // Also cancels the tick that is armed; otherwise it would write the old wait back into the new
    // form.
    this.#count(0);
  };

  readonly sendCode = async (): Promise<void> => {
    const form = this.state.get();
    if (!canSendCode(form)) return;
    // Read once, before the request, so that the port and the notice belong to the same mode.
    const reset = form.mode === "reset";
    const address = form.email.trim().toLowerCase();
    await this.#run(async () => {
      await (reset ? this.#ports.sendPasswordResetCode(address) : this.#ports.sendSignupCode(address));
      this.state.patch({
        notice: reset
          ? "If this email has a password account, a code is on its way. Check your spam folder too."
          : "Code sent. Check your email (and your spam folder).",
      });
      // A port that fails throws past this line, so a code that wasn't sent starts no wait.
      this.#count(secondsBetweenCodes);
    });
  };

  readonly submit = async (): Promise<void> => {
    const form = this.state.get();
    if (canSubmit(form)) await this.#run(async () => this.#ports.onLogin(await this.#signIn(form)));
  };

  readonly google = async (): Promise<void> => {
    if (this.state.get().busy) return;
    await this.#run(async () => {
      const user = await this.#ports.googleLogin();
      if (user) await this.#ports.onLogin(user);
    });
  };

  stop(): void {
    this.#countdown.cancel();
  }

  #signIn({ mode, email, code, password }: SignInState): Promise<User> {
    // Taken off their object, these three are called without a `this`, so an implementation must
    // not rely on one.
    const { login, register, resetPassword } = this.#ports;
    const address = email.trim();
    if (mode === "login") return login(address, password);
    return (mode === "reset" ? resetPassword : register)(address.toLowerCase(), code.trim(), password);
  }

  /**
   * Doesn't look at `busy` itself. Each caller does, and nothing is awaited between that check and
   * the patch here, so a double tap can't start two actions.
   */
  async #run(action: () => Promise<void>): Promise<void> {
    this.state.patch({ busy: true, error: "" });
    try {
      await action();
    } catch (error) {
      this.state.patch({ error: failureText(error, "Something went wrong. Please try again.") });
    } finally {
      this.state.patch({ busy: false });
    }
  }

  /**
   * Each tick arms the next with one second less: 60, 59, and so on to 0, where the slot is
   * cancelled instead.
   */
  #count(cooldown: number): void {
    this.state.patch({ cooldown });
    if (cooldown > 0) this.#countdown.arm(1000, () => this.#count(cooldown - 1));
    else this.#countdown.cancel();
  }
}
