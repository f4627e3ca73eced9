import { applicationId, nativeApplicationVersion, nativeBuildVersion } from "expo-application";
import { Platform } from "react-native";
import { allowedBackendOrigin } from "./backend-origin";
import { installedConfig } from "./installed-config";

/** The build settings under `extra` in the app's configuration. */
type BuildSettings = {
  channel?: string;
  backendOrigin: string;
  websiteOrigin: string;
  supportEmail: string;
  testLearnerDomain: string;
  transcribeModel: string;
};

const { version, scheme, extra = {} } = installedConfig;
const settings = extra as BuildSettings;

/** The facts of this build. */
export const appInfo = {
  /** Of the installed app; a browser has none. */
  version: nativeApplicationVersion ?? undefined,
  build: nativeBuildVersion ?? undefined,
  configuredVersion: version,
  applicationId: applicationId ?? undefined,
  /** What opens this app: `scheme://...`. */
  scheme,
  /** How this build reaches its learners: "website-apk", "external-test", or nothing for the store. */
  channel: settings.channel,
  /** In a browser the page comes from the backend itself. */
  backendOrigin: Platform.OS === "web" ? location.origin : allowedBackendOrigin(settings.backendOrigin, __DEV__),
  /** Where the privacy policy and the terms stand. */
  websiteOrigin: settings.websiteOrigin,
  supportEmail: settings.supportEmail,
  /** The e-mail domain of the learners of test runs; the backend has the same one. */
  testLearnerDomain: settings.testLearnerDomain,
  /** The speech model that writes down what learners say to the coach of a topic. */
  transcribeModel: settings.transcribeModel,
};
