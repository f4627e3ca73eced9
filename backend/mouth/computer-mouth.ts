import { BetterMouth, replacedBecause } from "./better-mouth";
import { computerVoice, type SpeakingSystem } from "./computer-voice";
import { macVoices } from "./mac-voices";
import type { Mouth } from "./mouth";
import { windowsVoices } from "./windows-voices";

/** Where the synthesiser here is the better one, nobody else is asked. */
function systemHere(): SpeakingSystem | undefined {
  if (process.platform === "darwin") return macVoices();
  return process.platform === "win32" ? windowsVoices() : undefined;
}

/** The computer speaks by itself, if it has a good voice. */
export async function computerMouth(log: (line: string) => void, system = systemHere()): Promise<Mouth | undefined> {
  if (!system) return undefined;
  try {
    const voice = await computerVoice(system);
    const mouth = new BetterMouth(voice, log);
    log(`The coach's voice is ${voice.voices[0]?.label}, which is installed on this computer.`);
    // The first sentence takes a while, and whoever can't say it is replaced before somebody listens.
    mouth.readAhead("Hello!").catch(() => {});
    return mouth;
  } catch (error) {
    log(replacedBecause(system.name, error));
    return undefined;
  }
}
