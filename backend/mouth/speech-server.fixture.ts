import type { IncomingMessage, ServerResponse } from "node:http";
import { pause } from "../../src/common/pause";
import type { JsonRecord } from "../../src/common/read-json";
import { localServer } from "../mind/local-server.fixture";
import type { Sound } from "./mouth";
import { soundBytes } from "./sound-file";

type Asked = { path?: string; key?: string; input: string; voice: string; speed?: number };
export type Answer = (
  asked: Asked,
) => Iterable<Uint8Array> | AsyncIterable<Uint8Array> | { status: number; told: JsonRecord };

/** A hum as long as it takes to say a text, with a little silence around it. */
export function humOf({ input, speed = 1 }: Asked, rate = 24_000): Sound {
  const silence = rate / 10;
  const samples = new Int16Array(Math.round((input.length * rate) / 15 / speed) + 2 * silence);
  for (let place = silence; place < samples.length - silence; place++)
    samples[place] = 8000 * Math.sin((place / rate) * 2 * Math.PI * 200);
  return { samples, rate };
}

/** Makes each sentence whole before it sends anything, five times as fast as it is heard. */
export async function* unhurried(asked: Asked): AsyncGenerator<Uint8Array, void> {
  const sound = humOf(asked);
  await pause((sound.samples.length / sound.rate / 5) * 1000);
  yield soundBytes(sound);
}

/** A server that speaks, in this process; `answers` says how. What it throws breaks the line. */
export async function speechServer() {
  const { url, close } = await localServer(serve, () => double.gone++);
  const double = {
    url,
    close,
    asked: [] as Asked[],
    answers: ((asked) => [soundBytes(humOf(asked))]) as Answer,
    /** How many have gone before they had heard everything. */
    gone: 0,
  };

  async function serve({ url: path, headers }: IncomingMessage, response: ServerResponse, sent: Buffer): Promise<void> {
    const asked = { path, key: headers.authorization, ...JSON.parse(sent.toString()) };
    double.asked.push(asked);
    const answer = double.answers(asked);
    if ("status" in answer) {
      response.writeHead(answer.status, { "Content-Type": "application/json" });
      return void response.end(JSON.stringify(answer.told));
    }
    for await (const part of answer) response.write(part);
    response.end();
  }

  return double;
}
