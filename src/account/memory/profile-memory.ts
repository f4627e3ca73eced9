import { ApiError } from "../../api/api-error";
import { LatestOnly } from "../../common/latest-only";
import { Store } from "../../common/store";
import type { MemoryRequest } from "./memory-request";
import { mutationConfirmed, type ProfileData, type ProfileMutation, parseProfileData } from "./profile-data";

export type ProfileView = {
  status: "loading" | "ready" | "saving" | "error";
  data?: ProfileData;
  /** "retirement": the fact is forgotten, but the live chat that knows it may still be going on. */
  error?: "load" | "save" | "conflict" | "retirement";
};

/** What the coach knows about the learner. A change counts only if the backend's answer shows it; else they reload. */
export class ProfilePreferencesController {
  readonly #view = new Store<ProfileView>({ status: "loading" });
  readonly #account: string;
  readonly #request: MemoryRequest;
  readonly #work = new LatestOnly();
  #disposed = false;

  constructor(account: string, request: MemoryRequest) {
    this.#account = account;
    this.#request = request;
  }

  get view(): ProfileView {
    return this.#view.get();
  }

  /** Calls the listener at once, and after each change. */
  readonly subscribe = (listener: (view: ProfileView) => void): (() => void) => {
    const tell = () => listener(this.view);
    tell();
    return this.#view.subscribe(tell);
  };

  /** Ends it for good, and drops whatever is still under way. */
  readonly dispose = (): void => {
    this.#disposed = true;
    this.#work.cancel();
  };

  readonly load = async (): Promise<void> => {
    if (this.#disposed || this.view.status === "saving") return;
    const work = this.#work.begin();
    this.#view.set({ status: "loading" });
    try {
      const data = await this.#ask();
      if (work.current()) this.#view.set({ status: "ready", data });
    } catch {
      if (work.current()) this.#view.set({ status: "error", error: "load" });
    }
  };

  /** True once the change is confirmed. */
  readonly mutate = async (mutation: ProfileMutation): Promise<boolean> => {
    const { status, data: base } = this.view;
    if (this.#disposed || status !== "ready" || !base) return false;
    const work = this.#work.begin();
    const confirmed = (data: ProfileData) => data.revision > base.revision && mutationConfirmed(data, mutation);
    this.#view.set({ status: "saving", data: base });
    try {
      const data = await this.#ask({ ...mutation, expectedAccount: this.#account, expectedRevision: base.revision });
      if (!confirmed(data)) throw new Error("Profile save was not confirmed");
      if (work.current()) this.#view.set({ status: "ready", data });
      return work.current();
    } catch (error) {
      const conflict = error instanceof ApiError && error.status === 409;
      if (mutation.action === "forget" && !conflict && work.current()) {
        const data = await this.#ask().catch(() => undefined);
        if (data && confirmed(data) && work.current()) {
          this.#view.set({ status: "ready", data, error: "retirement" });
          return true;
        }
      }
      if (work.current()) this.#view.set({ status: "error", data: base, error: conflict ? "conflict" : "save" });
      return false;
    }
  };

  async #ask(change?: object): Promise<ProfileData> {
    return parseProfileData(await this.#request(change ? "POST" : "GET", change), this.#account);
  }
}
