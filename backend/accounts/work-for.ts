import { AsyncLocalStorage } from "node:async_hooks";

/** The account whose request has led to the work at hand, however late that is done; in a test run, the administrator's. */
export const workFor = new AsyncLocalStorage<string>();
