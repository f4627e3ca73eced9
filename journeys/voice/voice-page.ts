import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build } from "vite";

const extensions = [".web.tsx", ".web.ts", ".web.js", ".tsx", ".ts", ".mjs", ".js", ".json"];

/** Builds a page that is only the live voice; gives its folder. */
export async function buildVoicePage(): Promise<string> {
  const outDir = mkdtempSync(join(tmpdir(), "voice-page-"));
  await build({
    configFile: false,
    root: import.meta.dirname,
    logLevel: "error",
    resolve: {
      extensions,
      alias: [
        { find: /^react-native$/, replacement: "react-native-web" },
        { find: "@react-native/assets-registry/registry", replacement: "react-native-web/dist/modules/AssetRegistry" },
      ],
    },
    define: {
      __DEV__: "true",
      "process.env.EXPO_OS": '"web"',
      "process.env.NODE_ENV": '"production"',
      global: "globalThis",
    },
    oxc: { jsx: { runtime: "automatic", development: false } },
    build: { outDir, target: "esnext", rolldownOptions: { shimMissingExports: true } },
  });
  return outDir;
}
