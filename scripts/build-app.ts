import { execFileSync } from "node:child_process";
import { createHash } from "node:crypto";
import { existsSync, globSync, mkdirSync, readFileSync, renameSync, rmSync, statSync } from "node:fs";
import { dirname } from "node:path";
import { settings } from "./settings";

/** Run by Node itself: on Windows, that can't start what stands in `node_modules/.bin`. */
export const expoScript = "node_modules/expo/bin/cli";

const inputs = ["{src,assets,public}/**/*", "*.{ts,js,cjs,json}", "scripts/build-app.ts"];
/** Tests and the pictures that they take come and go without changing the app. */
const exclude = ["**/__screenshots__", "**/*.test.*"];
/** Settings of the backend here, which change nothing in the app. */
const ofBackend = /^QUORVEL_(PIPELINE|REPORTS|(AI|EARS|LIVE|VOICE)_.*)$/;
const day = 24 * 3_600_000;

/**
 * Builds the app for the browser or the phone and gives its folder. The folder is named for the sources, so a build is
 * made once, never changes, and several may be made and used side by side.
 */
export function buildApp(platform: "web" | "phone"): string {
  const builds = `dist/${platform}`;
  const folder = `${builds}/${fingerprint()}`;
  if (existsSync(folder)) return folder;
  console.log(`Building the app for the ${platform === "web" ? "browser" : "phone"}…`);
  mkdirSync(builds, { recursive: true });
  for (const old of globSync(`${builds}/*`))
    if (Date.now() - statSync(old).mtimeMs > day) rmSync(old, { recursive: true });
  const unfinished = `${folder}-${process.pid}`;
  try {
    if (platform === "web") runExpo("export", "--platform=web", `--output-dir=${unfinished}`, "--source-maps");
    else buildForPhone(phoneScript(unfinished));
    renameInTime(unfinished, folder);
  } catch (error) {
    // Another process may have finished the same build first.
    if (!existsSync(folder)) throw error;
  } finally {
    rmSync(unfinished, { recursive: true, force: true });
  }
  return folder;
}

/** The phone's app as one readable script, with its source map beside it. */
export const phoneScript = (build: string) => `${build}/_expo/static/js/android/index.js`;

/** In the two steps in which an Android project does it: the script, and the bytecode made of it. */
function buildForPhone(script: string): void {
  const files = [`--bundle-output=${script}`, `--sourcemap-output=${script}.map`, "--entry-file=index.ts"];
  mkdirSync(dirname(script), { recursive: true });
  runExpo("export:embed", "--platform=android", "--dev=false", "--minify=false", ...files);
  const machine = { darwin: "osx-bin", win32: "win64-bin" }[process.platform as string] ?? "linux64-bin";
  const compiler = `node_modules/hermes-compiler/hermesc/${machine}/hermesc`;
  run(compiler, "-w", "-emit-binary", "-O", "-output-source-map", "-out", script.replace(/js$/, "hbc"), script);
}

/** On Windows, a virus scanner may hold on to new files for a moment. */
function renameInTime(from: string, to: string, tries = 100): void {
  try {
    renameSync(from, to);
  } catch (error) {
    const held = ["EPERM", "EACCES", "EBUSY"].includes((error as NodeJS.ErrnoException).code ?? "");
    if (!held || existsSync(to) || tries === 0) throw error;
    Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 100);
    renameInTime(from, to, tries - 1);
  }
}

const runExpo = (...options: string[]) => run(process.execPath, expoScript, ...options);

function run(command: string, ...options: string[]): void {
  execFileSync(command, options, {
    stdio: ["ignore", "ignore", "inherit"],
    env: { ...settings, NODE_ENV: "production" },
  });
}

/** Changes with everything that a build depends on: the sources, the installed packages and the build settings. */
function fingerprint(): string {
  const hash = createHash("sha256");
  for (const [name, value] of Object.entries(settings).sort())
    if (/^(QUORVEL|EXPO_PUBLIC|NEXT_PUBLIC)_/.test(name) && !ofBackend.test(name)) hash.update(`${name}=${value}\n`);
  for (const file of globSync(inputs, { exclude }).sort())
    if (statSync(file).isFile()) hash.update(`${file}\n`).update(readFileSync(file));
  return hash.digest("hex").slice(0, 12);
}
