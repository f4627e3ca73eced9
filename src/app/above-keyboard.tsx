import type { ReactNode } from "react";
import { KeyboardAvoidingView, StyleSheet } from "react-native";
import { useSafeAreaFrame, useSafeAreaInsets } from "react-native-safe-area-context";

/** A page that ends where the keyboard begins. */
export function AboveKeyboard({ children }: { children: ReactNode }) {
  const { y } = useSafeAreaFrame();
  const { top } = useSafeAreaInsets();
  return (
    // It knows its place only within its parent, which begins below the status bar and the banner of an update.
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={y + top} style={styles.page}>
      {children}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
