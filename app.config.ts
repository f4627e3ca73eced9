import type { ExpoConfig } from "expo/config";

/** One build variant each; the scheme is also the address that the browser sign-in returns to. */
const variants = {
  production: { name: "Quorvel", scheme: "quorvel", id: "com.quorvel.chat" },
  preview: { name: "Quorvel Preview", scheme: "quorvel-preview", id: "com.quorvel.chat.preview" },
  development: { name: "Quorvel Dev", scheme: "quorvel-dev", id: "com.quorvel.chat.dev" },
};

const variant = variants[(process.env.QUORVEL_VARIANT as keyof typeof variants) ?? "development"];
if (!variant) throw new Error("QUORVEL_VARIANT must be production, preview or development");

const config: ExpoConfig = {
  name: variant.name,
  slug: "quorvel",
  scheme: variant.scheme,
  version: "1.0.0",
  orientation: "portrait",
  userInterfaceStyle: "dark",
  backgroundColor: "#101418",
  platforms: ["android", "web"],
  android: { package: variant.id, versionCode: 1 },
  web: { bundler: "metro", output: "single" },
  experiments: { reactCompiler: true },
  plugins: [],
};

export default config;
