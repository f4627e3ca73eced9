import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { dirname, join } from "node:path";
import { fileURLToPath } from "node:url";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { computerMouth } from "./computer-mouth";
import { FLITE_RATE } from "./flite";
import { macVoices } from "./mac-voices";
import type { Manner, Mouth } from "./mouth";
import { wholeSound } from "./whole-sound";
import { windowsVoices } from "./windows-voices";

const freshMac = `Albert              en_US    # Hello! My name is Albert.
Alice               it_IT    # Ciao! Mi chiamo Alice.
Bad News            en_US    # Hello! My name is Bad News.
Daniel              en_GB    # Hello! My name is Daniel.
Eddy (English (UK)) en_GB    # Hello! My name is Eddy.
Grandma (French (France)) fr_FR    # Bonjour, je m’appelle Grandma.
Karen               en_AU    # Hello! My name is Karen.
Moira               en_IE    # Hello! My name is Moira.
Rocko (English (US)) en_US    # Hello! My name is Rocko.
Samantha            en_US    # Hello! My name is Samantha.
Zarvox              en_US    # Hello! My name is Zarvox.`;

const freshWindows = `en-US Microsoft David Desktop
zh-CN Microsoft Huihui Desktop
en-US Microsoft Zira Desktop`;

const computers = {
  "a Mac": { fixture: "./say.fixture.ts", system: macVoices, voices: freshMac, second: ["daniel", "Daniel"] },
  Windows: {
    fixture: "./power-shell.fixture.ts",
    system: windowsVoices,
    voices: freshWindows,
    second: ["zira", "Microsoft Zira Desktop"],
  },
} as const;
const eachComputer = ["a Mac", "Windows"] as const;
type Computer = (typeof eachComputer)[number];

const printed: string[] = [];

const waitReally = setTimeout;

// However busy this computer is, nobody who waits for a program gives it up.
beforeEach(() => {
  vi.useFakeTimers({ toFake: ["performance", "setTimeout", "clearTimeout"] });
  vi.stubEnv("PSModulePath", "C:\\Program Files\\PowerShell\\7\\Modules");
});
afterEach(() => {
  vi.unstubAllEnvs();
  printed.length = 0;
  vi.useRealTimers();
});

async function until(isSo: () => boolean): Promise<void> {
  while (!isSo()) await new Promise((resolve) => waitReally(resolve, 20));
}

/** A computer whose speaker is played by a program that has this fault. */
async function speaking(computer: Computer, fault = "", voices: string = computers[computer].voices) {
  const folder = mkdtempSync(join(tmpdir(), "it's a folder "));
  writeFileSync(join(folder, "voices"), voices);
  const has = (wrong: string) => writeFileSync(join(folder, "fault"), wrong);
  has(fault);
  const { fixture, system } = computers[computer];
  const program = [process.execPath, fileURLToPath(new URL(fixture, import.meta.url)), folder];
  const mouth = await computerMouth((line) => printed.push(line), system(program));
  onTestFinished(async () => {
    await mouth?.end?.();
    rmSync(folder, { recursive: true });
  });
  const asked = (): { voice: string; text: string; file?: string; pid: number }[] => {
    const notes = join(folder, "asked");
    return existsSync(notes)
      ? readFileSync(notes, "utf8")
          .trim()
          .split("\n")
          .map((line) => JSON.parse(line))
      : [];
  };
  return { mouth: mouth as Mouth, asked, has };
}

async function seconds(mouth: Mouth, text: string, manner?: Manner): Promise<number> {
  const { samples, rate } = await mouth.read(text, manner);
  expect(rate).toBe(22_050);
  return samples.length / rate;
}

test.each<[string, Computer, string, string[]]>([
  ["a fresh Mac", "a Mac", freshMac, ["Samantha", "Daniel", "Karen", "Moira"]],
  [
    "better ones",
    "a Mac",
    `${freshMac}\nAva (Enhanced)      en_US    # Hi!\nAva (Premium)       en_US    # Hi!\nKaren (Enhanced)    en_AU    # Hi!`,
    ["Ava", "Karen", "Samantha", "Daniel"],
  ],
  [
    "a Chinese Mac",
    "a Mac",
    "Ava（高音质） en_US # Hi!\nEddy（英语（英国）） en_GB # Hi!\nTingting zh_CN # 你好",
    ["Ava"],
  ],
  ["a fresh Windows", "Windows", freshWindows, ["David", "Zira"]],
])("%s: learners choose among good English voices", async (_name, computer, voices, names) => {
  const { mouth } = await speaking(computer, "", voices);
  expect(mouth.voices.map(({ label }) => label)).toEqual(names);
  expect(mouth.voices.filter(({ recommended }) => recommended)).toEqual([mouth.voices[0]]);
  expect(printed).toEqual([expect.stringContaining(names[0]!)]);
});

test.each(eachComputer)("on %s, whatever is said comes through whole, and does nothing but sound", async (computer) => {
  const { mouth, asked } = await speaking(computer);
  const [chosen, id] = computers[computer].second;
  const text = 'It’s **true**:\n“$(exit)” –\r\na café; <b>5 €</b> [[volm 0]] 🙂 你好 "\\';
  for (const voice of [chosen, "gone"]) await wholeSound(mouth.say(text, { voice }));
  const said = asked().filter((each) => each.text.includes("café"));
  const whole = "It's true: $(exit), a café; b 5 € /b volm 0 \\";
  expect(said).toMatchObject([{ text: whole, voice: id }, { text: whole }]);
  expect(said[1]?.voice.toLowerCase()).toContain(mouth.voices[0]?.id);
  expect((await mouth.read("你好 🙂")).samples.some(Boolean)).toBe(false);
});

test.each(eachComputer)(
  "a voice of %s speaks as fast as it is told, also one that has a pace of its own",
  async (computer) => {
    for (const fault of ["", "has a pace of its own"]) {
      const { mouth } = await speaking(computer, fault);
      for (const speed of [0.7, 1.3]) {
        const expected = (8 * 60) / 170 / speed;
        const share = (await seconds(mouth, "I went to the park with my sister.", { speed })) / expected;
        expect([fault, speed, Math.abs(share - 1) < 0.09]).toEqual([fault, speed, true]);
      }
    }
  },
);

const isGone = (pid: number) => {
  try {
    return !process.kill(pid, 0);
  } catch {
    return true;
  }
};

test.each<[Computer, string, RegExp]>([
  ["a Mac", "fails", /Voice not found/],
  ["a Mac", "is silent", /silent/],
  ["a Mac", "hangs", /timed out/],
  ["Windows", "fails", /Voice not found/],
  ["Windows", "ends", /Out of memory/],
  ["Windows", "hangs", /timed out/],
])("where the voice of %s %s, the synthesiser speaks, and nothing stays behind", async (computer, fault, reason) => {
  const { mouth, asked, has } = await speaking(computer, fault);
  const saying = mouth.read("Good morning.");
  if (fault === "hangs") {
    await until(() => asked().length > 0);
    await vi.advanceTimersByTimeAsync(10_000);
  }
  expect((await saying).rate).toBe(FLITE_RATE);
  expect(printed.slice(1)).toEqual([expect.stringMatching(reason)]);
  const [{ pid, file = "" } = { pid: 0 }] = asked();
  if (fault !== "fails" || computer === "a Mac") await until(() => isGone(pid));
  await until(() => !file || !existsSync(dirname(file)));

  has("");
  vi.advanceTimersByTime(60_000);
  await seconds(mouth, "Good morning.");
});

test.each(eachComputer)(
  "on %s, many are heard at once, and nobody speaks after the end of the app",
  async (computer) => {
    const { mouth, asked, has } = await speaking(computer);
    const texts = Array.from({ length: 6 }, (_, place) => "word ".repeat(place + 1));
    const lengths = await Promise.all(texts.map((text) => seconds(mouth, text)));
    expect(lengths.map((length) => Math.round((length * 170) / 60))).toEqual(texts.map((_, place) => place + 1));
    has("hangs");
    const { length } = asked();
    mouth.read("Good night.").catch(() => {});
    await until(() => asked().length > length);
    await mouth.end?.();
    for (const { pid, file } of asked()) {
      await until(() => isGone(pid));
      expect(file && existsSync(dirname(file))).toBeFalsy();
    }
    expect(printed).toHaveLength(1);
  },
);

test("a computer without an English voice, or without any program that speaks, leaves it to the synthesiser", async () => {
  expect((await speaking("a Mac", "", "Tingting zh_CN # 你好")).mouth).toBeUndefined();
  const nobody = [join(tmpdir(), "nobody is here")];
  for (const { system } of Object.values(computers))
    expect(await computerMouth((line) => printed.push(line), system(nobody))).toBeUndefined();
  expect(printed).toEqual([/No English voice/, /ENOENT/, /ENOENT/].map((reason) => expect.stringMatching(reason)));
});
