import type { ExpoConfig } from "expo/config";
import { withGradleProperties } from "expo/config-plugins";

/** One build variant each; the scheme is also the address that the browser sign-in returns to. */
const variants = {
  production: { name: "Quorvel", scheme: "quorvel", id: "com.quorvel.chat" },
  preview: { name: "Quorvel Preview", scheme: "quorvel-preview", id: "com.quorvel.chat.preview" },
  development: { name: "Quorvel Dev", scheme: "quorvel-dev", id: "com.quorvel.chat.dev" },
};

const variantName = process.env.QUORVEL_VARIANT ?? "development";
const variant = variants[variantName as keyof typeof variants];
if (!variant) throw new Error("QUORVEL_VARIANT must be production, preview or development");

/** How the build reaches its learners: "website-apk", "external-test", or nothing for the store. */
const channel = process.env.QUORVEL_CHANNEL || undefined;

const canvas = "#101714";

const config: ExpoConfig = {
  name: variant.name,
  slug: "quorvel",
  scheme: variant.scheme,
  version: "1.0.0",
  runtimeVersion: { policy: "appVersion" },
  orientation: "portrait",
  userInterfaceStyle: "dark",
  backgroundColor: canvas,
  icon: "./assets/icon.png",
  platforms: ["android", "web"],
  android: {
    package: variant.id,
    versionCode: Number(process.env.QUORVEL_BUILD ?? 1),
    adaptiveIcon: {
      foregroundImage: "./assets/icon-foreground.png",
      monochromeImage: "./assets/icon-monochrome.png",
      backgroundColor: "#1D3D31",
    },
    // Only a build that brings its own updates may ask to install them; the store allows it to no other.
    permissions: channel === "website-apk" ? ["android.permission.REQUEST_INSTALL_PACKAGES"] : [],
    blockedPermissions: ["android.permission.SYSTEM_ALERT_WINDOW"],
  },
  web: { bundler: "metro", output: "single", favicon: "./assets/icon.png" },
  updates: {
    url: "https://updates.quorvel.com/manifest",
    // The app looks for updates itself, while its cover still shows.
    checkAutomatically: "NEVER",
    requestHeaders: { "expo-channel-name": variantName },
  },
  experiments: { reactCompiler: true },
  extra: {
    channel,
    backendOrigin: process.env.QUORVEL_BACKEND ?? "https://api.quorvel.com",
    websiteOrigin: "https://quorvel.com",
    supportEmail: "support@quorvel.com",
    testLearnerDomain: "cycle-test.invalid",
    transcribeModel: process.env.NEXT_PUBLIC_COACH_TRANSCRIBE_MODEL?.trim() || "gpt-transcribe",
  },
  plugins: [
    ["expo-splash-screen", { image: "./assets/icon-foreground.png", imageWidth: 240, backgroundColor: canvas }],
    ["expo-audio", { enableBackgroundPlayback: false }],
    "@livekit/react-native-expo-plugin",
    ["react-native-audio-api", { androidPermissions: [], androidForegroundService: false, disableFFmpeg: true }],
    "expo-image-picker",
    "expo-secure-store",
    "expo-updates",
  ],
};

/** The key-value store holds what waits to be sent, and must not run full at its usual 6 MB. */
export default withGradleProperties(config, (project) => {
  project.modResults.push({ type: "property", key: "AsyncStorage_db_size_in_MB", value: "64" });
  return project;
});
