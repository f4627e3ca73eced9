import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import { freeChat, NO_RECOGNITION, settled } from "../src/realtime/protocol/played-connection.fixture";
import type { ReadingTurn } from "../src/realtime/protocol/turn-client-types";
import { shownTurns } from "../src/realtime/session/turns/shown-turns";

export const title = "The app's own time for a voice turn, until its words are shown, and what a long connection holds";

const WORDS = "I usually take the train because it is cheaper than flying.";

export async function run(): Promise<string[]> {
  setFlagsFromString("--expose-gc");
  const collectGarbage: () => void = runInNewContext("gc");
  const heapAfter = new Map<number, number>();
  await talk(500);
  const turns = await talk(1000, (turn) => {
    if (turn !== 10 && turn !== 1000) return;
    collectGarbage();
    heapAfter.set(turn, process.memoryUsage().heapUsed);
  });

  // A single turn says little, so the nine before it count with it.
  const upTo = (turn: number, time: (events: number[]) => number) => median(turns.slice(turn - 10, turn).map(time));
  const both = (time: (events: number[]) => number) =>
    `turn 10 ${upTo(10, time)} ms, turn 1,000 ${upTo(1000, time)} ms`;
  const held = ((heapAfter.get(1000) ?? 0) - (heapAfter.get(10) ?? 0)) / 990;
  return [
    `all events      ${both((events) => events.reduce((sum, time) => sum + time))}`,
    `slowest event   ${both((events) => Math.max(...events))}`,
    `held per turn   ${Math.round(held)} bytes, the published turn included`,
  ];
}

/** Plays turns on one connection; gives the time that each event of each turn took. */
async function talk(count: number, ended: (turn: number) => void = () => {}): Promise<number[][]> {
  const turns: number[][] = [];
  let shown: readonly ReadingTurn[] = [];
  const chat = freeChat({
    changed: (published) => {
      shown = shownTurns(shown, published);
    },
  });
  const { client } = chat;
  const handle = client.handle.bind(client);
  client.handle = (event) => {
    const start = performance.now();
    handle(event);
    turns.at(-1)?.push(performance.now() - start);
  };
  while (turns.length < count) {
    turns.push([]);
    chat.take();
    chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, latestLearnerText: WORDS, flow: "continuing" });
    await settled();
    chat.speak(WORDS);
    chat.sent.length = 0;
    ended(turns.length);
  }
  return turns;
}

function median(times: number[]): string {
  return (times.sort((one, other) => one - other)[times.length >> 1] ?? 0).toFixed(2);
}
