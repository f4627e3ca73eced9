import { SerialChain } from "../../common/serial-chain";
import { onAppState } from "../../platform/app-state";
import { freeChatOutbox } from "../../realtime/session/saving/free-chat-outbox";
import { readingOutbox } from "../../realtime/session/saving/reading-outbox";
import type { Navigator } from "./navigator";

/**
 * Sends what was said in one room and still waits on the device wherever its learner goes on: now, whenever they come to
 * another room, and when they return to the app. What fails waits for the next time. Returns the function that ends it.
 */
export function sendWaitingWords(accountId: string, navigator: Navigator): () => void {
  const deliveries = [
    onceAhead(() => freeChatOutbox(accountId).flush()),
    onceAhead(() => readingOutbox(accountId).flushAll()),
  ];
  const send = () => {
    for (const deliver of deliveries) deliver();
  };
  const stops = [
    navigator.onEnter(send),
    onAppState((state) => {
      if (state === "active") send();
    }),
  ];
  send();
  return () => {
    for (const stop of stops) stop();
  };
}

/** Whoever asks while the work runs gets it once more after that, however often they ask: a request may hang for long. */
function onceAhead(work: () => Promise<unknown>): () => void {
  const runs = new SerialChain();
  let ahead = false;
  return () => {
    if (ahead) return;
    ahead = true;
    const run = () => {
      ahead = false;
      return work();
    };
    runs.run(run).catch(() => {});
  };
}
