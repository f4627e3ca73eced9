import { type ReactNode, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { initialWindowMetrics, SafeAreaProvider } from "react-native-safe-area-context";
import { useStore } from "../common/store";
import { CheckingScreen } from "./checking-screen";
import { RestartBanner } from "./restart-banner";
import { offeredUpdate } from "./store-policy";
import { UpdateGateFlow } from "./update-gate-flow";
import { UpdateScreen } from "./update-screen";
import { restartAllowed, useUpdates } from "./update-store";

/** Stands between the start-up cover and the app: shows a required update, the start-up check or the app itself. */
export function UpdateGate({ children }: { children: ReactNode }) {
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <Gate>{children}</Gate>
    </SafeAreaProvider>
  );
}

function Gate({ children }: { children: ReactNode }) {
  const [flow] = useState(() => new UpdateGateFlow());
  const gate = useStore(flow.state);
  const updates = useUpdates();
  useEffect(() => flow.start(), [flow]);
  const offered = offeredUpdate(updates.policy);
  if (offered && (offered.updateMode === "required" || gate.viewing)) {
    return <UpdateScreen policy={offered} onLater={() => flow.closeUpdate()} />;
  }
  if (!gate.released) return <CheckingScreen />;
  const waiting = updates.contentReady || gate.storeUpdateDownloaded;
  return (
    <View style={styles.column}>
      {waiting && restartAllowed(updates, gate.active) && (
        <RestartBanner failed={gate.restartFailed} onRestart={() => flow.restart()} />
      )}
      {/* Measures the insets anew, so that the app doesn't keep clear of a status bar that the banner covers. */}
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>{children}</SafeAreaProvider>
    </View>
  );
}

const styles = StyleSheet.create({ column: { flex: 1 } });
