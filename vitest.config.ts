import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { browserGlobals, browserModules } from "./scripts/browser-modules.ts";
import { talkingChromium } from "./scripts/chromium.ts";

type Commands = typeof import("./backend/speech-model/browser-commands.ts");

export default defineConfig({
  test: {
    projects: [
      {
        define: { __DEV__: "true" },
        resolve: browserModules,
        test: {
          name: "rules",
          include: ["{src,backend,scripts}/**/*.test.ts"],
          environment: "node",
          testTimeout: 20_000,
        },
      },
      {
        define: browserGlobals("test"),
        resolve: browserModules,
        optimizeDeps: {
          rolldownOptions: { shimMissingExports: true, resolve: { extensions: browserModules.extensions } },
        },
        test: {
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
          name: "journeys",
          include: ["journeys/**/*.test.ts"],
          environment: "node",
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
});
