import { backend, network } from "../../../backend/test-device";
import type { Dice } from "../../common/dice.fixture";
import { pause } from "../../common/pause";
import { line } from "./played-line.fixture";

/** A phone and a network that are slow, fail and lose answers, until the function that it gives is called. */
export function badTimes({ below, chance }: Dice, answerTo = backend.fetch): () => void {
  const suffer = async () => {
    if (chance(0.3)) await pause(below(3000));
    if (chance(0.04)) throw new Error("It failed");
  };
  line.step = suffer;
  network.answer = async (request) => {
    await suffer();
    // What the app gives up on the way there doesn't arrive.
    request.signal.throwIfAborted();
    const answer = await answerTo(request);
    await suffer();
    return answer;
  };
  return () => {
    line.step = async () => {};
    network.answer = undefined;
  };
}
