import { spawn } from "node:child_process";
import { readFileSync } from "node:fs";
import type { Socket } from "node:net";
import { createInterface } from "node:readline";
import { BackgroundWorker, type Place } from "../background-worker";
import type { SpeakingSystem, SystemVoice } from "./computer-voice";
import { samplesOf } from "./sound-file";

type Order = { text?: string; voice?: string; rate?: number };
type Answer = { sound?: string; voices?: string };

/** The voices of Windows. Only its own PowerShell has them, and not the newer one that people install. */
export function windowsVoices(powerShell: readonly string[] = ["powershell.exe"]): SpeakingSystem {
  const speaker = new BackgroundWorker<Order, Answer>(
    new URL("./windows-voices.ps1", import.meta.url),
    inPowerShell(powerShell),
  );
  return {
    name: "the voice of Windows",

    async voices() {
      const { voices = "" } = await speaker.run({});
      return voices.split("|").flatMap(englishVoice);
    },

    async say(text, voice, speed) {
      // Ten steps make it three times as fast.
      const rate = Math.round((10 * Math.log(speed)) / Math.log(3));
      const { sound = "" } = await speaker.run({ text, voice, rate });
      return { samples: samplesOf(Buffer.from(sound, "base64")), rate: 22_050 };
    },

    end: () => speaker.rest(),
  };
}

/** "en-US Microsoft Zira Desktop" is Zira. */
function englishVoice(listed: string): SystemVoice[] {
  const [, id] = /^en-\S+ (.+)$/.exec(listed) ?? [];
  return id ? [{ id, name: /^Microsoft (\S+)/.exec(id)?.[1] ?? id }] : [];
}

/** Runs a script in PowerShell, which answers line by line. What else it prints tells why it has ended. */
function inPowerShell([program = "", ...first]: readonly string[]): Place {
  return (script, { answered, broken }) => {
    const order = ["-NoProfile", "-NonInteractive", "-Command", readFileSync(script, "utf8")];
    // Started from a newer PowerShell, this one would look for its commands among modules that it can't load.
    const env = { ...process.env, PSModulePath: undefined };
    const shell = spawn(program, [...first, ...order], { windowsHide: true, env });
    let printed = "";
    const hear = (line: string) => {
      const [, id, kind = "", rest = ""] = /^(\d+) (sound|voices|error) (.*)$/.exec(line) ?? [];
      if (!id) printed = `${printed} ${line}`.slice(0, 500);
      else answered({ id: Number(id), [kind]: kind === "error" ? new Error(rest) : rest });
    };
    for (const output of [shell.stdout, shell.stderr]) createInterface({ input: output }).on("line", hear);
    shell.on("error", broken).on("close", () => broken(new Error(`PowerShell has ended.${printed}`)));
    shell.stdin.on("error", () => {});
    shell.unref();
    for (const end of [shell.stdin, shell.stdout, shell.stderr]) (end as Socket).unref();
    return { send: (each) => shell.stdin.write(`${JSON.stringify(each)}\n`), end: () => shell.kill("SIGKILL") };
  };
}
