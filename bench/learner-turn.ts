import { setFlagsFromString } from "node:v8";
import { runInNewContext } from "node:vm";
import { freeChat, NO_RECOGNITION, settled } from "../src/realtime/protocol/played-connection.fixture";

export const title = "The turn client's own time for a voice turn, median of 1,000, and what a long connection holds";

const WORDS = "I usually take the train because it is cheaper than flying.";

export async function run(): Promise<string[]> {
  setFlagsFromString("--expose-gc");
  const collectGarbage: () => void = runInNewContext("gc");
  const heapAfter = new Map<number, number>();
  const turns: number[][] = [];
  const chat = freeChat();
  const { client } = chat;
  const handle = client.handle.bind(client);
  client.handle = (event) => {
    const start = performance.now();
    handle(event);
    turns.at(-1)?.push(performance.now() - start);
  };

  while (turns.length < 1000) {
    turns.push([]);
    chat.take();
    chat.call("set_reading_extensions", { recognition: NO_RECOGNITION, latestLearnerText: WORDS, flow: "continuing" });
    await settled();
    chat.speak(WORDS);
    chat.sent.length = 0;
    if (turns.length === 10 || turns.length === 1000) {
      collectGarbage();
      heapAfter.set(turns.length, process.memoryUsage().heapUsed);
    }
  }
  const held = ((heapAfter.get(1000) ?? 0) - (heapAfter.get(10) ?? 0)) / 990;
  return [
    `all events      ${median(turns.map((events) => events.reduce((sum, time) => sum + time)))} ms`,
    `slowest event   ${median(turns.map((events) => Math.max(...events)))} ms`,
    `held per turn   ${Math.round(held)} bytes, the published turn included`,
  ];
}

function median(times: number[]): string {
  return (times.sort((one, other) => one - other)[times.length >> 1] ?? 0).toFixed(2);
}
