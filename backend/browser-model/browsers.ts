import type { SignIn } from "../accounts/sessions";
import { LendingPage } from "./lending-page";
import { LendingPages } from "./lending-pages";
import type { FromPage, ToPage } from "./wire";

/** The browsers in which the app is open. What one has on board serves the learner who is signed in there, and nobody else. */
export class Browsers {
  /** The newest comes last. */
  #pages: LendingPage[] = [];
  readonly #signIns = new Map<string, SignIn>();
  readonly #lent = new Map<string, LendingPages>();
  readonly #log: (line: string) => void;

  constructor(log: (line: string) => void) {
    this.#log = log;
  }

  /** What the pages of a learner lend; nobody signed in has any. */
  lentTo(owner = ""): LendingPages {
    const isTheirs = ({ browser }: LendingPage) => this.#signIns.get(browser)?.owner === owner;
    const lent = this.#lent.get(owner) ?? new LendingPages(() => this.#pages.filter(isTheirs), this.#log);
    this.#lent.set(owner, lent);
    return lent;
  }

  #lentBy(browser: string): LendingPages | undefined {
    const signIn = this.#signIns.get(browser);
    return signIn && this.lentTo(signIn.owner);
  }

  /** A browser is being sent the page, perhaps anew. */
  expect(browser: string | undefined): void {
    if (browser) this.#lentBy(browser)?.expect();
  }

  open(browser: string, send: (message: ToPage) => void): LendingPage {
    const page = new LendingPage(browser, send);
    this.#pages.push(page);
    return page;
  }

  hear(page: LendingPage, told: FromPage): void {
    const slept = page.asleep;
    page.hear(told);
    if (slept || told.type === "lends") this.#lentBy(page.browser)?.changed(page);
  }

  close(page: LendingPage): void {
    this.#pages = this.#pages.filter((other) => other !== page);
    this.#lentBy(page.browser)?.closed(page);
    page.close();
  }

  /** A signed-in learner asks for something from there. */
  signedIn(browser: string | undefined, signIn: SignIn): void {
    if (!browser || this.#signIns.get(browser)?.signIn === signIn.signIn) return;
    this.#signIns.set(browser, signIn);
    const theirs = this.lentTo(signIn.owner);
    const pages = this.#pagesIn(browser);
    if (!pages.some(({ lent }) => lent)) theirs.expect();
    for (const page of pages) theirs.changed(page);
  }

  /** Forgets what was asked under a sign-in that is over. */
  signedOut(isOver: (signIn: SignIn) => boolean): void {
    for (const [browser, signIn] of this.#signIns) {
      if (!isOver(signIn)) continue;
      this.#signIns.delete(browser);
      this.lentTo(signIn.owner).forget();
      for (const page of this.#pagesIn(browser)) page.forget();
    }
  }

  #pagesIn(browser: string): LendingPage[] {
    return this.#pages.filter((page) => page.browser === browser);
  }
}
