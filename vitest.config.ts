import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { browserGlobals, browserModules } from "./scripts/browser-modules.ts";
import { talkingChromium } from "./scripts/chromium.ts";

type Commands = typeof import("./backend/speech-model/browser-commands.ts");

/** Waits end with an event, not with the clock: a busy machine may take its time, and only a fault uses it up. */
const patient = {
  testTimeout: 60_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 30_000 } },
  setupFiles: "scripts/patient-waits.ts",
};

export default defineConfig({
  test: {
    // Half of the cores run files in Node while the other half draw pages.
    maxWorkers: "50%",
    projects: [
      {
        define: { __DEV__: "true" },
        resolve: browserModules,
        test: {
          ...patient,
          name: "rules",
          include: ["{src,backend,scripts}/**/*.test.ts"],
          environment: "node",
        },
      },
      {
        define: browserGlobals("test"),
        resolve: browserModules,
        optimizeDeps: {
          // Vitest would name the tests by whole paths, which are read as patterns: brackets in them find nothing.
          entries: ["src/**/*.test.tsx"],
          rolldownOptions: { shimMissingExports: true, resolve: { extensions: browserModules.extensions } },
        },
        test: {
          ...patient,
          name: "screens",
          include: ["src/**/*.test.tsx"],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 412, height: 915 },
            provider: playwright({ launchOptions: talkingChromium() }),
            instances: [{ browser: "chromium" }],
            // Tests in the browser reach the speech model through this; it is loaded only for them.
            commands: {
              async answerVoiceOffer({ project }, ...order: Parameters<Commands["answerVoiceOffer"]>) {
                const { answerVoiceOffer } = await project.import<Commands>(
                  "/backend/speech-model/browser-commands.ts",
                );
                return answerVoiceOffer(...order);
              },
              async speechOf({ project }, text: string) {
                const { speechOf } = await project.import<Commands>("/backend/speech-model/browser-commands.ts");
                return speechOf(text);
              },
            },
          },
        },
      },
      {
        test: {
          ...patient,
          name: "journeys",
          include: ["journeys/**/*.test.ts"],
          environment: "node",
          testTimeout: 240_000,
          expect: { poll: { timeout: 60_000 } },
        },
      },
    ],
  },
});
