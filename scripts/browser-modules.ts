/** How Vite finds the app's modules for a browser: the twins made for it, and its own React Native. */
export const browserModules = {
  extensions: [".web.tsx", ".web.ts", ".web.js", ".tsx", ".ts", ".mjs", ".js", ".json"],
  alias: [
    { find: /^react-native$/, replacement: "react-native-web" },
    { find: "@react-native/assets-registry/registry", replacement: "react-native-web/dist/modules/AssetRegistry" },
  ],
};

/** What the bundler of the app would write into them. */
export const browserGlobals = (mode: "test" | "production") => ({
  __DEV__: "true",
  "process.env.EXPO_OS": '"web"',
  "process.env.NODE_ENV": JSON.stringify(mode),
  global: "globalThis",
});
