import { mkdirSync } from "node:fs";
import axe from "axe-core";
import { chromium, type Locator, type Page } from "playwright";
import { type Backend, createBackend } from "../backend/backend";
import type { Browsers } from "../backend/browser-model/browsers";
import { putOwnModel } from "../backend/browser-model/own-model.fixture";
import { earsFor } from "../backend/hearing/named-words.fixture";
import type { Mind } from "../backend/mind/mind";
import { scriptedMind } from "../backend/mind/scripted-mind";
import type { Mouth } from "../backend/mouth/mouth";
import { buildApp } from "../scripts/build-app";
import { talkingChromium } from "../scripts/chromium";

export type Learner = { email: string; password: string };

export type Stage = AsyncDisposable & {
  backend: Backend;
  /** What learners say, one text for each take and the last one for all that follow; a mind of its own has its own ears. */
  ears: ReturnType<typeof earsFor>;
  origin: string;
  /** A fresh browser profile at phone size, with a microphone that beeps. */
  open(viewport?: { width: number; height: number }): Promise<Page>;
  /**
   * Registers a learner without the screens; `nativeLanguage` spares them the language setup, `captions` the long press on
   * a coach's voice message in a topic.
   */
  register(options?: { email?: string; nativeLanguage?: string; captions?: boolean }): Promise<Learner>;
  /** What any page has complained about so far: console errors and uncaught exceptions. */
  complaints: string[];
};

type Setting = {
  app?: string;
  mind?: Mind;
  /** Lets the pages lend the mind what their browsers have on board. */
  browsers?: Browsers;
  mouth?: Mouth;
  /** A sound file in place of the microphone's beeps; it begins with each take. */
  microphone?: string;
};

/** A built app, its backend and a browser; `await using stage = await openStage()` closes them all at the end. */
export async function openStage({ app, mind, browsers, mouth, microphone }: Setting = {}): Promise<Stage> {
  const ears = earsFor("I like cooking.");
  const backend = createBackend({
    app: app ?? buildApp("web"),
    mind: mind ?? { ...scriptedMind, ears },
    browsers,
    mouth,
    administrators: ["admin@example.com"],
  });
  const origin = await backend.listen();
  const browser = await chromium.launch({ ...talkingChromium(microphone), headless: !process.env.HEADED });
  const complaints: string[] = [];
  let learners = 0;

  const post = async (path: string, body: unknown, token?: string) => {
    const response = await fetch(`${origin}/api/mobile/v1/${path}`, {
      method: "POST",
      headers: token ? { Authorization: `Bearer ${token}` } : {},
      body: JSON.stringify(body),
    });
    if (!response.ok) throw new Error(`${path}: ${await response.text()}`);
    return response.json();
  };

  return {
    backend,
    ears,
    origin,
    complaints,
    async open(viewport = { width: 412, height: 915 }) {
      const page = await browser.newPage({ viewport, permissions: ["microphone"], locale: "en-US" });
      page.setDefaultTimeout(60_000);
      page.on("console", (message) => message.type() === "error" && complaints.push(message.text()));
      page.on("pageerror", (error) => complaints.push(error.message));
      // The computer may really have one.
      if (browsers) await page.addInitScript(putOwnModel, { state: "unavailable" as const });
      await page.goto(origin);
      return page;
    },
    async register({ email = `learner${++learners}@example.com`, nativeLanguage, captions } = {}) {
      const password = "correct horse";
      await post("auth/register/code", { email });
      const session = await post("auth/register", { email, password, code: backend.codes.get(email) });
      if (nativeLanguage) await post("languages", { nativeLanguage, targetLanguage: "en" }, session.accessToken);
      if (captions) await post("preferences", { captions }, session.accessToken);
      return { email, password };
    },
    async [Symbol.asyncDispose]() {
      await browser.close();
      await backend.close();
    },
  };
}

export async function signIn(page: Page, { email, password }: Learner): Promise<void> {
  await page.getByLabel("Email", { exact: true }).fill(email);
  await page.getByLabel("Password", { exact: true }).fill(password);
  await page.getByRole("button", { name: "Sign in with email" }).click();
}

/** The button with exactly this name. */
export const button = (page: Page, name: string | RegExp) => page.getByRole("button", { name, exact: true });

/**
 * The same, in a long list: goes down to it, one button after the other. Such a list only draws what is near, and takes
 * away again what it drew too soon; what is in sight stays.
 */
export async function buttonBelow(page: Page, name: string | RegExp): Promise<Locator> {
  const wanted = button(page, name);
  // One that was just taken away has no place: all its figures are 0.
  const inSight = () =>
    wanted.evaluateAll((found) => {
      const { top, bottom } = found[0]?.getBoundingClientRect() ?? { top: 0, bottom: 0 };
      return top > 0 && bottom <= innerHeight;
    });
  while (!(await inSight())) {
    await page.getByRole("button").evaluateAll((drawn) => {
      const next = drawn.find((one) => one.getBoundingClientRect().bottom > innerHeight);
      next?.scrollIntoView({ block: "nearest" });
    });
    await page.waitForTimeout(50);
  }
  return wanted;
}

/** Keeps a picture of the page under `journeys/__screenshots__/`, to be looked at; nothing compares it. */
export async function takePicture(page: Page, name: string): Promise<void> {
  mkdirSync("journeys/__screenshots__", { recursive: true });
  await page.screenshot({ path: `journeys/__screenshots__/${name}.png` });
}

/** What keeps people with a screen reader or weak sight from using the page, or makes it hard for them. */
export async function accessFaults(page: Page): Promise<string[]> {
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate(() => (globalThis as unknown as { axe: typeof axe }).axe.run());
  return violations
    .filter(({ impact }) => impact !== "minor")
    .flatMap(({ id, nodes }) => nodes.map((node) => `${id}: ${node.html}`));
}
