import { openAuthSessionAsync, openBrowserAsync } from "expo-web-browser";
import { Linking } from "react-native";

/** Opens a sign-in page over the app. Gives the address that it returned to, or nothing when the learner closed it. */
export async function openSignInPage(address: Promise<string>, redirectUri: string): Promise<string | undefined> {
  const result = await openAuthSessionAsync(await address, redirectUri);
  return result.type === "success" ? result.url : undefined;
}

/** Opens a web page over the app. */
export async function openPage(url: string): Promise<void> {
  await openBrowserAsync(url);
}

/** Leaves the app for whatever opens the address; fails when nothing does. */
export async function openUrl(url: string): Promise<void> {
  await Linking.openURL(url);
}
