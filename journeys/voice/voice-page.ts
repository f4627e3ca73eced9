import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build } from "vite";
import { browserGlobals, browserModules } from "../../scripts/browser-modules";

/** Builds a page that is only the live voice; gives its folder. */
export async function buildVoicePage(): Promise<string> {
  const outDir = mkdtempSync(join(tmpdir(), "voice-page-"));
  await build({
    configFile: false,
    root: import.meta.dirname,
    logLevel: "error",
    resolve: browserModules,
    define: browserGlobals("production"),
    oxc: { jsx: { runtime: "automatic", development: false } },
    build: { outDir, target: "esnext", rolldownOptions: { shimMissingExports: true } },
  });
  return outDir;
}
