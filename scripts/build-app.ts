import { execFileSync } from "node:child_process";
import { createHash } from "node:crypto";
import { globSync, readFileSync, rmSync, statSync, writeFileSync } from "node:fs";

const inputs = ["{src,assets,public}/**/*", "*.{ts,js,cjs,json}"];

/** Builds the app for the browser or the phone into its folder, unless nothing has changed since the last time. */
export function buildApp(platform: "web" | "phone"): string {
  const folder = `dist/${platform}`;
  const stampFile = `${folder}.stamp`;
  const stamp = fingerprint();
  if (readStamp(stampFile) === stamp) return folder;
  rmSync(folder, { recursive: true, force: true });
  const target = platform === "web" ? "web" : "android";
  execFileSync("expo", ["export", "--platform", target, "--output-dir", folder, "--source-maps"], {
    stdio: "inherit",
    env: { ...process.env, NODE_ENV: "production" },
  });
  writeFileSync(stampFile, stamp);
  return folder;
}

function fingerprint(): string {
  const hash = createHash("sha256");
  for (const [name, value] of Object.entries(process.env).sort())
    if (/^(QUORVEL|EXPO_PUBLIC|NEXT_PUBLIC)_/.test(name)) hash.update(`${name}=${value}\n`);
  for (const file of globSync(inputs).sort())
    if (statSync(file).isFile()) hash.update(`${file}\n`).update(readFileSync(file));
  return hash.digest("hex");
}

function readStamp(file: string): string | undefined {
  try {
    return readFileSync(file, "utf8");
  } catch {
    return undefined;
  }
}
