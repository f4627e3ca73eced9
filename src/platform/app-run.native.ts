import { randomUuid } from "./ids";

/** Names this run of the app. */
export const appRun = randomUuid();

/** A phone runs the app once at a time. */
export const runGoesOn = async (run: string): Promise<boolean> => run === appRun;
