import { execFileSync } from "node:child_process";
import { existsSync } from "node:fs";
import { delimiter, join } from "node:path";
import { chromium } from "playwright";

/** The Chromium of the tests: `CHROMIUM`, else one on the path, else Playwright's own download. */
export function chromiumPath(): string | undefined {
  const named = process.env.CHROMIUM;
  if (named) return named;
  const folders = (process.env.PATH ?? "").split(delimiter);
  for (const name of ["chromium", "chromium-browser", "google-chrome"])
    for (const folder of folders) if (existsSync(join(folder, name))) return join(folder, name);
  return existsSync(chromium.executablePath()) ? chromium.executablePath() : undefined;
}

/** How tests launch it: with a microphone that beeps or plays a file once, and nobody to ask for permission. */
export const talkingChromium = (microphone?: string) => ({
  executablePath: chromiumPath(),
  args: [
    "--use-fake-ui-for-media-stream",
    "--use-fake-device-for-media-stream",
    ...(microphone ? [`--use-file-for-fake-audio-capture=${microphone}%noloop`] : []),
  ],
});

/** Installs a Chromium where there is none: from the distribution for root on Debian, else Playwright's. */
export function installChromium(): void {
  if (chromiumPath()) return;
  const run = (command: string, ...options: string[]) => execFileSync(command, options, { stdio: "inherit" });
  if (process.getuid?.() === 0 && existsSync("/etc/debian_version")) {
    run("apt-get", "update");
    run("apt-get", "install", "--yes", "--no-install-recommends", "chromium");
  } else run(process.execPath, "node_modules/playwright/cli.js", "install", "chromium");
}
