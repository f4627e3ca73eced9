import { pause } from "../../../src/common/pause";
import { colors } from "../../../src/ui/theme";
import { openSession, ownModel } from "./own-model";

/** What the strip below the app tells. */
type Phase = "offered" | "coming" | "failed" | "there";

/** Somebody on another computer may hear the learner, or speak to them. */
const { reach } = (document.currentScript as HTMLScriptElement | null)?.dataset ?? {};
const stays = reach === "computer";

const texts: Record<Phase, [english: string, chinese: string]> = {
  offered: [
    `With your browser's own language model, the coach really understands you. It is downloaded once, some gigabytes${stays ? ", and your words stay on this computer" : ""}.`,
    `用浏览器自带的语言模型，教练就能真正听懂你。只需下载一次，有几个 GB${stays ? "，你说的话都留在这台电脑上" : ""}。`,
  ],
  coming: [
    "The coach's language model is being downloaded. You can chat on meanwhile.",
    "正在下载教练的语言模型，你可以继续聊天。",
  ],
  failed: [
    "The download has failed. It needs 22 GB of free space, and a network without a data limit.",
    "下载失败。需要 22 GB 的可用空间，以及不限流量的网络。",
  ],
  there: ["From now on, the coach really understands you.", "从现在起，教练能真正听懂你了。"],
};

/** So often a page looks whether the model has come. */
const lookAgain = 1000;
/** A browser that has just been started may not know yet that it has one. */
const lookLater = 30_000;
const readMs = 6000;
/** The second tap of a double tap was meant for what stood here before. */
const firstMomentMs = 300;

const quietUntil = "quorvel.browser-model.quiet-until";
const week = 7 * 24 * 3_600_000;
/** For privacy, a browser may hide from a reloaded page that the download goes on. */
const longDownload = 3_600_000;

const strip = document.createElement("section");
const add = <Name extends keyof HTMLElementTagNameMap>(name: Name) => strip.appendChild(document.createElement(name));
add("style").textContent = `
  html { display: flex; flex-direction: column; }
  /* Whatever covers the window, such as a sheet, then ends above the strip. */
  body { flex: 1; min-height: 0; translate: 0; }
  html > section {
    z-index: 1; display: flex; flex-wrap: wrap; align-items: center; gap: 8px; box-sizing: border-box;
    padding: 12px max(16px, 50% - 344px); border-top: 1px solid ${colors.line};
    background: ${colors.surface}; color: ${colors.ink};
    font: 14px/20px -apple-system, "Segoe UI", Roboto, Helvetica, Arial, sans-serif;
  }
  html > section:has(p:empty) { padding: 0; border: 0; }
  html > section p { flex: 1 1 344px; margin: 0; }
  html > section progress { flex: 1 1 100%; height: 8px; accent-color: ${colors.accent}; }
  html > section button {
    min-height: 44px; padding: 10px 14px; border: 1px solid transparent; border-radius: 16px;
    background: ${colors.tint}; color: ${colors.ink}; font: inherit; font-weight: 600; cursor: pointer;
  }
  html > section p + progress + button { background: ${colors.button}; color: ${colors.onButton}; }
  html > section [hidden] { display: none; }
  /* Where a keyboard on the screen or large letters leave little room, the app has it all. */
  @media (max-height: 480px) { html > section { display: none; } }`;
const told = add("p");
const bar = add("progress");
const use = add("button");
const later = add("button");
told.role = "status";

let phase: Phase | undefined;
/** Ends a download that hasn't begun: a browser may let it wait for long, and never say so. */
let waiting: AbortController | undefined;
let settling: ReturnType<typeof setTimeout> | undefined;

function write(): void {
  const t = (english: string, chinese: string) => (document.documentElement.lang === "zh" ? chinese : english);
  const asks = phase === "offered" || phase === "failed";
  told.textContent = phase ? t(...texts[phase]) : "";
  strip.ariaLabel = phase ? t("The coach's language model", "教练的语言模型") : null;
  bar.ariaLabel = t("Download", "下载");
  use.textContent = phase === "failed" ? t("Try again", "重试") : t("Use it", "使用");
  later.textContent = t("Not now", "以后再说");
  bar.hidden = phase !== "coming";
  use.hidden = !asks;
  later.hidden = !asks && !(phase === "coming" && waiting);
}

function show(next: Phase | undefined): void {
  phase = next;
  if (phase) write();
  strip.style.pointerEvents = "none";
  clearTimeout(settling);
  settling = setTimeout(() => {
    if (!phase) write();
    strip.style.pointerEvents = "";
  }, firstMomentMs);
}

const beQuiet = (time: number) => localStorage.setItem(quietUntil, String(Date.now() + time));

function begun(): void {
  waiting = undefined;
  write();
}

async function download(): Promise<void> {
  waiting = new AbortController();
  const { signal } = waiting;
  const following = (progress: EventTarget) =>
    progress.addEventListener("downloadprogress", (event) => {
      const { loaded } = event as ProgressEvent;
      if (loaded > 0) begun();
      // What has come must still be unpacked, and nobody knows how long that takes.
      if (loaded < 1) bar.value = loaded;
      else bar.removeAttribute("value");
    });
  show("coming");
  beQuiet(longDownload);
  try {
    (await openSession({ monitor: following, signal })).destroy();
  } catch {
    if (signal.aborted) return;
    beQuiet(0);
    show("failed");
  }
}

/** Where the learner was before they came here. */
let before: EventTarget | null = null;
strip.addEventListener("focusin", ({ relatedTarget }) => {
  if (!strip.contains(relatedTarget as Node | null)) before = relatedTarget;
});
function press(button: HTMLButtonElement, does: () => void): void {
  button.onclick = () => {
    does();
    if (before instanceof HTMLElement) before.focus({ preventScroll: true });
  };
}
press(use, () => void download());
press(later, () => {
  waiting?.abort();
  beQuiet(week);
  show(undefined);
});

/** Only then, the app asks for the chat. */
let isSignedIn = false;

/** A page that moves under a press makes it miss. */
let isPressed = false;
for (const type of ["pointerdown", "pointerup", "pointercancel"])
  addEventListener(type, () => (isPressed = type === "pointerdown"), { capture: true });

/** Tells whenever the model has come or gone. Where it has to be downloaded first, the learner is asked. */
export async function followModel(changed: () => void): Promise<never> {
  new MutationObserver(write).observe(document.documentElement, { attributeFilter: ["lang"] });
  new PerformanceObserver((loaded) => {
    isSignedIn ||= loaded.getEntries().some(({ name }) => name.includes("/chat2/"));
  }).observe({ type: "resource", buffered: true });
  let wasThere = false;
  while (true) {
    const { state } = await ownModel();
    const isThere = state === "available";
    if (isThere !== wasThere) changed();
    wasThere = isThere;
    const offers = state === "downloadable" && isSignedIn && Date.now() > Number(localStorage.getItem(quietUntil));
    // A screen reader has to know of the strip before something appears in it.
    if (offers && !strip.isConnected) document.documentElement.append(strip);
    else if (!isPressed) {
      const asked = phase === "coming" || phase === "failed" ? phase : offers ? "offered" : undefined;
      const next = !isThere ? asked : phase === "coming" ? "there" : undefined;
      if (next !== phase) show(next);
      if (next === "there") await pause(readMs);
    }
    await pause(state === "unavailable" ? lookLater : lookAgain);
  }
}
