/*
 * Shows how far a voice message has come on its way, with a spinner as long as it hasn't failed.
 */
import { StyleSheet, View } from "react-native";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { typography } from "../../ui/typography";
import type { ChatMessage } from "../chat-message";

type Delivery = NonNullable<ChatMessage["delivery"]>;

/**
 * The Record type makes the compiler ask for a line here whenever a new delivery state is added.
 */
const lines: Record<Delivery, string> = {
  preparing: "Processing voice…",
  transcribing: "Transcribing…",
  failed: "Voice message not sent. Please retry",
};

/** Stands for what the learner has said until its words are known. */
export function PendingVoiceMessage({ status }: { status: Delivery }) {
  // A failure is final for this line, so the spinner goes and the text takes the error style.
  const failed = status === "failed";
  return (
    <View style={styles.line}>
      {!failed && <Spinner size="small" />}
      <Text aria-live="polite" style={failed ? typography.error : typography.muted}>
        {lines[status]}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ line: { flexDirection: "row", alignItems: "center", gap: 10 } });
