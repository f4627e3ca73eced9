import { type ReactNode, type Ref, useEffect, useRef } from "react";
import { type HostInstance, StyleSheet, View } from "react-native";
import { regainFocus } from "../platform/reading-place";
import { Button } from "./button";
import { FailureLine } from "./failure-line";
import { Spinner } from "./spinner";
import { Text } from "./text";
import { typography } from "./typography";
import { type InterfaceLanguage, uiText } from "./ui-text";

type LoadingPageProps = {
  text: string;
  /** What happens meanwhile, or if it takes long. */
  note?: string;
};

/** Fills the place of a screen that can't show yet. Until then, whoever uses keys or a screen reader is here. */
export function LoadingPage({ text, note }: LoadingPageProps) {
  const place = useRef<HostInstance>(null);
  useEffect(() => regainFocus(place.current), []);
  return (
    <View style={styles.page}>
      <Spinner size="large" />
      <Text ref={place} aria-live="polite" style={[typography.muted, styles.text]}>
        {text}
      </Text>
      {note !== undefined && <Text style={[typography.muted, styles.text]}>{note}</Text>}
    </View>
  );
}

type FailurePageProps = {
  text: string;
  language: InterfaceLanguage;
  /** The title of the button that tries again. */
  retry?: string;
  onRetry: () => void;
  /** Another way on. */
  children?: ReactNode;
};

/** Fills the place of a screen that couldn't load. */
export function FailurePage({ text, language, retry, onRetry, children }: FailurePageProps) {
  return (
    <View style={styles.page}>
      <FailureLine text={text} style={styles.text} />
      <View>
        <Button compact quiet title={retry ?? uiText(language, "Retry", "重试")} onPress={onRetry} />
      </View>
      {children}
    </View>
  );
}

type EmptyPageProps = {
  /** Leads to the title. */
  ref?: Ref<HostInstance>;
  title: string;
  /** What will appear here, and how. */
  text?: string;
  /** The way to it. */
  children?: ReactNode;
};

/** Fills the place of a list that has nothing in it yet. */
export function EmptyPage({ ref, title, text, children }: EmptyPageProps) {
  return (
    <View style={styles.page}>
      <Text ref={ref} aria-live="polite" style={[typography.heading, styles.text]}>
        {title}
      </Text>
      {text !== undefined && <Text style={[typography.muted, styles.text]}>{text}</Text>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1, alignItems: "center", justifyContent: "center", gap: 12, padding: 24 },
  text: { maxWidth: 420, textAlign: "center" },
});
