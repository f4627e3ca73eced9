import type { Asked } from "../mind/language-model";

/** Where a page of the app tells what its browser has on board, and gets what it is asked. */
export const SOCKET_PATH = "/api/browser-model";

/** The coach speaks English, and helps in the others; browsers learn them one by one. */
export const coachLanguages = ["en", "es", "de", "fr", "ja"];

/** What a model in a browser is to answer. What was read of a talk may stay there, even if `said` begins later. */
export type PageQuestion = Omit<Asked, "picture">;

export type ToPage =
  | { type: "ask"; id: number; question: PageQuestion }
  /** Reads all but the newest message of what may be asked soon. */
  | { type: "read"; question: PageQuestion }
  | { type: "translate"; id: number; texts: readonly string[]; language: string }
  | { type: "stop"; id: number }
  /** Whoever was signed in has gone, and all that was read for them. */
  | { type: "forget" };

export type Lent = {
  /** The languages that its browser's model writes, by their codes; none where no model answers now. */
  writes: readonly string[];
  translator: boolean;
};

/** The browser can't take the question as it is, or takes its answer for harmful. Another may well get one. */
export type QuestionFault = "refused" | "withheld";

export type FromPage =
  /** At the beginning, at each change, and when a page that slept is back. */
  | ({ type: "lends" } & Lent)
  /** The page is awake, and works on it. */
  | { type: "taken"; id: number }
  | { type: "part"; id: number; text: string }
  | { type: "done"; id: number; translations?: readonly string[] }
  | { type: "failed"; id: number; reason: string; fault?: QuestionFault };
