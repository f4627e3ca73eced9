import type { ExpoConfig } from "expo/config";
import {
  AndroidConfig,
  type ConfigPlugin,
  withAndroidManifest,
  withAndroidStyles,
  withGradleProperties,
} from "expo/config-plugins";

/** One build variant each; the scheme is also the address that the browser sign-in returns to. */
const variants = {
  production: { name: "Quorvel", scheme: "quorvel", id: "com.quorvel.chat" },
  preview: { name: "Quorvel Preview", scheme: "quorvel-preview", id: "com.quorvel.chat.preview" },
  development: { name: "Quorvel Dev", scheme: "quorvel-dev", id: "com.quorvel.chat.dev" },
};

const variantName = process.env.QUORVEL_VARIANT ?? "development";
const variant = variants[variantName as keyof typeof variants];
if (!variant) throw new Error("QUORVEL_VARIANT must be production, preview or development");

/** The certificate that content updates are signed for, a file in this project. Without one, the build takes none. */
const certificate = process.env.QUORVEL_UPDATE_CERTIFICATE;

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
    // Libraries ask for them on behalf of what this app doesn't do.
    blockedPermissions: [
      "android.permission.SYSTEM_ALERT_WINDOW",
      "android.permission.BLUETOOTH",
      "android.permission.BLUETOOTH_ADMIN",
      "android.permission.FOREGROUND_SERVICE",
    ],
    // Words and recordings that wait to be sent would come back from the cloud after their account was deleted.
    allowBackup: false,
  },
  web: { bundler: "metro", output: "single", favicon: "./assets/icon.png" },
  updates: certificate
    ? {
        url: "https://updates.quorvel.com/manifest",
        // The app looks for updates itself, while its cover still shows.
        checkAutomatically: "NEVER",
        requestHeaders: { "expo-channel-name": variantName },
        codeSigningCertificate: certificate,
        codeSigningMetadata: { keyid: "main", alg: "rsa-v1_5-sha256" },
      }
    : { enabled: false },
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
    [
      "react-native-audio-api",
      { androidPermissions: [], androidForegroundService: false, disableFFmpeg: true, disableStaticExternalLibs: true },
    ],
    "expo-image-picker",
    "expo-secure-store",
    "expo-updates",
  ],
};

const gradleProperties = {
  // The key-value store holds what waits to be sent, and must not run full at its usual 6 MB.
  AsyncStorage_db_size_in_MB: "64",
  // The others are for emulators, and a learner would download them all.
  ...(channel === "website-apk" && { reactNativeArchitectures: "armeabi-v7a,arm64-v8a" }),
};

const withOwnGradleProperties: ConfigPlugin = (project) =>
  withGradleProperties(project, (gradle) => {
    const others = gradle.modResults.filter((line) => line.type !== "property" || !(line.key in gradleProperties));
    const own = Object.entries(gradleProperties).map(([key, value]) => ({ type: "property" as const, key, value }));
    gradle.modResults = [...others, ...own];
    return gradle;
  });

/** English and Chinese run from left to right, also on a phone whose own language doesn't: each row would be mirrored. */
const withoutMirroring: ConfigPlugin = (project) =>
  withAndroidManifest(project, (manifest) => {
    AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults).$["android:supportsRtl"] = "false";
    return manifest;
  });

/** Behind three navigation buttons, a phone in light mode would put a white bar under the dark app. */
const withBareNavigationBar: ConfigPlugin = (project) =>
  withAndroidStyles(project, (styles) => {
    styles.modResults = AndroidConfig.Styles.assignStylesValue(styles.modResults, {
      add: true,
      parent: AndroidConfig.Styles.getAppThemeGroup(),
      name: "android:enforceNavigationBarContrast",
      value: "false",
      targetApi: "29",
    });
    return styles;
  });

export default withOwnGradleProperties(withoutMirroring(withBareNavigationBar(config)));
