import { execFile } from "node:child_process";
import { mkdtemp, readFile, rm } from "node:fs/promises";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { promisify } from "node:util";
import { SerialChain } from "../../src/common/serial-chain";
import { type SpeakingSystem, type SystemVoice, wordsAMinute } from "./computer-voice";
import type { Sound } from "./mouth";
import { soundIn } from "./received-sound";

const run = promisify(execFile);

/** So many sentences are said at once. */
const mostAtOnce = 4;

/** The good ones among those that each Mac has. Most of the others are for fun. */
const onEachMac = ["Samantha", "Daniel", "Karen", "Moira"];

/** The voices of a Mac, by its command `say`. */
export function macVoices([program = "", ...first]: readonly string[] = ["say"]): SpeakingSystem {
  const lines = Array.from({ length: mostAtOnce }, () => new SerialChain());
  let orders = 0;

  async function said(text: string, order: readonly string[], signal: AbortSignal): Promise<Sound> {
    signal.throwIfAborted();
    const folder = await mkdtemp(join(tmpdir(), "said-"));
    try {
      // The name of the file says that it is to be a WAV.
      const file = join(folder, "speech.wav");
      const format = ["-o", file, "--data-format=LEI16@22050", "-f", "-"];
      const saying = run(program, [...first, ...order, ...format], { signal, killSignal: "SIGKILL" });
      // It may end before it has read everything.
      saying.child.stdin?.on("error", () => {}).end(text);
      await saying;
      return soundIn(await readFile(file));
    } finally {
      await rm(folder, { recursive: true, force: true });
    }
  }

  return {
    name: "the Mac's own voice",

    async voices(signal) {
      const { stdout } = await run(program, [...first, "-v", "?"], { signal, killSignal: "SIGKILL" });
      return goodVoices(stdout);
    },

    say(text, voice, speed, signal) {
      const order = ["-v", voice, "-r", `${Math.round(speed * wordsAMinute)}`];
      return lines[orders++ % mostAtOnce]!.run(() => said(text, order, signal));
    },
  };
}

/** Those to choose from in what `say` lists: "Eddy (English (UK)) en_GB    # Hello! My name is Eddy." */
function goodVoices(list: string): SystemVoice[] {
  const english = [...list.matchAll(/^(.+?) +en[_-]\S+ +#/gm)].map(([, id = ""]) => {
    // Better ones are marked, in the language of the Mac: "Ava (Premium)", "Ava（高音质）".
    const [, name = id, mark = ""] = /^(.+?) ?[(（]([^()（）]+)[)）]$/.exec(id) ?? [];
    const rank = /premium|高音[质質]/i.test(mark) ? -2 : mark ? -1 : onEachMac.indexOf(name);
    return { id, name, rank, isGood: mark !== "" || rank >= 0 };
  });
  const good = english.filter(({ isGood }) => isGood).sort((one, other) => one.rank - other.rank);
  return good.map(({ id, name }) => ({ id, name }));
}
