/*
 * Shows the page that belongs to the current view of one `AppSession`. The session's store drives
 * the rendering, and the pages get the session's own methods as callbacks, so a sign-in, retry or
 * sign-out goes back to the session and returns as a new view. Effects start the session, pass on
 * the language and lift the startup cover.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { SafeAreaView } from "react-native-safe-area-context";
import { useStore } from "../common/store";
import { FirstMoment } from "../platform/first-moment";
import { setPageLanguage } from "../platform/page-language";
import { LightStatusBar, setSystemBackground } from "../platform/system-colours";
import { DrawingGuard } from "../ui/drawing-guard";
import { FailurePage, LoadingPage } from "../ui/page-state";
import { useCoverReady } from "../ui/startup-cover";
import { colors } from "../ui/theme";
import { AppSession, type AppView } from "./app-session";
import { useInterfaceLanguage } from "./home/interface-language";
import { loadCoach } from "./load-coach";
import { Login } from "./sign-in/login";

/** Fills the screen with what the learner can use now: the coach home, or the way there. */
export function AppContent() {
  // The initializer function runs on mount only, so later renders keep the same session.
  const [session] = useState(() => new AppSession(loadCoach));
  const view = useStore(session.view);
  const coverReady = useCoverReady();
  const language = useInterfaceLanguage();
  useEffect(() => {
    setSystemBackground(colors.canvas).catch(() => {});
    // What `start` returns becomes the effect's cleanup.
    return session.start();
  }, [session]);
  useEffect(() => setPageLanguage(language), [language]);
  useEffect(() => {
    // In the other two views this effect leaves the cover alone.
    if (view.name === "signedOut" || view.name === "failed") coverReady();
  }, [view.name, coverReady]);
  return (
    <SafeAreaView style={styles.page}>
      <LightStatusBar />
      <FirstMoment of={view.name} style={styles.page}>
        <DrawingGuard>{contentOf(view, session)}</DrawingGuard>
      </FirstMoment>
    </SafeAreaView>
  );
}

/**
 * The methods are taken off the session here, so they must work without being called on it.
 */
function contentOf(view: AppView, { boot, activateUser, signedOut }: AppSession) {
  switch (view.name) {
    case "starting":
      return <LoadingPage text="Getting your space ready…" />;
    case "failed":
      return <FailurePage text={view.error} language="en" retry="Reconnect" onRetry={boot} />;
    case "signedOut":
      return <Login onLogin={activateUser} />;
    case "signedIn":
      return (
        <view.Coach
          key={view.user.email}
          user={view.user}
          initialLanguageProfile={view.languageProfile}
          onUserChange={activateUser}
          onLogout={signedOut}
        />
      );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.canvas },
});
