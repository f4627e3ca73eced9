import { AsyncLocalStorage } from "node:async_hooks";
import { type ChildProcess, fork } from "node:child_process";
import { createRequire } from "node:module";
import { pathToFileURL } from "node:url";
import type { Sound } from "../mouth/mouth";
import type { LineEvent, ModelLine } from "./model-line";

export type LineOrder = {
  line: number;
  order: "answer" | "say" | "send" | "cut" | "listen" | "take" | "close";
  value?: unknown;
  /** Names the promise that waits for the result. */
  ask?: number;
};
export type LineReport = { line: number; event: LineEvent } | { ask: number; result?: unknown; error?: unknown };

type Waiting = { resolve(result: never): void; reject(error: unknown): void };

const listeners = new Map<number, (event: LineEvent) => void>();
const waiting = new Map<number, Waiting>();
let host: ChildProcess | undefined;
let count = 0;

/** The process in which the lines live, once there was a call. */
export const lineHost = () => host;

/** Each of a line's methods, whose answer comes later here. */
type RemoteEnd = { [Order in LineOrder["order"]]: (...given: Parameters<ModelLine[Order]>) => unknown };

/** A voice line in the process of all voice lines. When that process breaks, its lines are closed and a new one starts. */
export class RemoteLine implements RemoteEnd {
  readonly #line = ++count;

  /** Whatever its events lead to is done for whoever has opened the line. */
  constructor(tell: (event: LineEvent) => void) {
    listeners.set(this.#line, AsyncLocalStorage.bind(tell));
  }

  answer(offer: string): Promise<string> {
    return this.#ask("answer", offer);
  }

  say(sound: Sound): Promise<void> {
    return this.#ask("say", sound);
  }

  send(text: string): void {
    this.#order({ order: "send", value: text });
  }

  cut(): void {
    this.#order({ order: "cut" });
  }

  listen(): void {
    this.#order({ order: "listen" });
  }

  take(): Promise<Int16Array> {
    return this.#ask("take");
  }

  close(): void {
    listeners.delete(this.#line);
    this.#order({ order: "close" });
  }

  #ask<T>(order: LineOrder["order"], value?: unknown): Promise<T> {
    const ask = ++count;
    return new Promise<T>((resolve, reject) => {
      waiting.set(ask, { resolve, reject });
      this.#order({ order, value, ask });
    });
  }

  #order(order: Omit<LineOrder, "line">): void {
    if (order.order === "answer") host ??= startHost();
    // What no longer reaches a process that broke is told by the end of its lines.
    host?.send({ line: this.#line, ...order }, () => {});
  }
}

/** It never keeps this process alive, and ends with it. */
function startHost(): ChildProcess {
  const loader = pathToFileURL(createRequire(import.meta.url).resolve("tsx")).href;
  const started = fork(new URL("./line-process.ts", import.meta.url), {
    execArgv: ["--import", loader],
    serialization: "advanced",
  });
  started.on("message", (report: LineReport) => {
    if ("line" in report) {
      listeners.get(report.line)?.(report.event);
      return;
    }
    const { resolve, reject } = waiting.get(report.ask) ?? {};
    waiting.delete(report.ask);
    if (report.error) reject?.(report.error);
    else resolve?.(report.result as never);
  });
  started.on("exit", () => {
    host = undefined;
    for (const { reject } of waiting.values()) reject(new Error("The voice line broke"));
    waiting.clear();
    for (const tell of [...listeners.values()]) tell({ type: "closed" });
  });
  started.unref();
  started.channel?.unref();
  return started;
}
