import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { chromiumPath } from "./scripts/chromium.ts";

type Commands = typeof import("./backend/speech-model/browser-commands.ts");

const extensions = [".web.tsx", ".web.ts", ".web.js", ".tsx", ".ts", ".mjs", ".js", ".json"];
const define = {
  __DEV__: "true",
  "process.env.EXPO_OS": '"web"',
  "process.env.NODE_ENV": '"test"',
  global: "globalThis",
};
const alias = [
  { find: /^react-native$/, replacement: "react-native-web" },
  { find: "@react-native/assets-registry/registry", replacement: "react-native-web/dist/modules/AssetRegistry" },
];

export default defineConfig({
  test: {
    projects: [
      {
        define: { __DEV__: "true" },
        resolve: { extensions, alias },
        test: {
          name: "rules",
          include: ["{src,backend,scripts}/**/*.test.ts"],
          environment: "node",
          testTimeout: 20_000,
        },
      },
      {
        define,
        resolve: { extensions, alias },
        optimizeDeps: { rolldownOptions: { shimMissingExports: true, resolve: { extensions } } },
        test: {
          name: "screens",
          include: ["src/**/*.test.tsx"],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            viewport: { width: 412, height: 915 },
            provider: playwright({
              launchOptions: {
                executablePath: chromiumPath(),
                args: ["--use-fake-ui-for-media-stream", "--use-fake-device-for-media-stream"],
              },
            }),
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
