/*
 * Draws a practice that was sent in the chat. A practice of the kind "knowledge" becomes an
 * embedded lesson; any other becomes a card with an optional picture, a reason and a link to a web
 * page. The link is opened only after its address has been checked against the backend's, and
 * whatever fails on the way ends in the same alert.
 */
import { useState } from "react";
import { Image, StyleSheet, View } from "react-native";
import { API_URL } from "../api/backend-address";
import { showAlert } from "../platform/alerts";
import { openPage } from "../platform/browser";
import { mediaUrl } from "../ui/media-url";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import type { InterfaceLanguage } from "../ui/ui-text";
import type { ChatPractice } from "./chat-practice";
import { KnowledgeLearning } from "./knowledge-learning";

type PracticeCardProps = { practice: ChatPractice; interfaceLanguage?: InterfaceLanguage };

export function PracticeCard({ practice, interfaceLanguage = "en" }: PracticeCardProps) {
  const { kind, lessonId, href, imageSrc, title, reason } = practice;
  const [pictureMissing, setPictureMissing] = useState(false);
  // Returns after useState, since hooks must run in the same order at every render. The key makes
  // another lesson a new component: KnowledgeLearning picks its flow once and would otherwise keep
  // the old one.
  if (kind === "knowledge")
    return <KnowledgeLearning key={lessonId} embedded lessonId={lessonId} interfaceLanguage={interfaceLanguage} />;
  // After a failed load the picture is left out for as long as the card stays mounted, so no empty
  // frame remains.
  const picture = pictureMissing ? undefined : mediaUrl(imageSrc);
  return (
    <View style={styles.card}>
      {picture && (
        <Image
          source={{ uri: picture }}
          resizeMode="cover"
          onError={() => setPictureMissing(true)}
          style={styles.picture}
        />
      )}
      <View style={styles.text}>
        <Text style={typography.heading}>{title}</Text>
        {reason ? <Text style={typography.muted}>{reason}</Text> : null}
        {href ? (
          <TextButton
            role="link"
            title="Open practice on the web ↗"
            onPress={() => openPractice(href)}
            style={styles.open}
          />
        ) : null}
      </View>
    </View>
  );
}

/** Opens the practice's page, which must be one of the backend's own. */
async function openPractice(href: string): Promise<void> {
  // Covers an address that can't be parsed, one that leads elsewhere and a page that fails to
  // open. The press doesn't await this function, so an error that left it would be an unhandled
  // rejection.
  try {
    // A relative address such as "/practice/1" is completed from the backend's; a full one keeps
    // its own origin, which the next line compares.
    const page = new URL(href, API_URL);
    // The origin alone isn't enough: a blob address reports the origin of the address inside it,
    // so it would pass without the test of the protocol.
    const own = page.origin === new URL(API_URL).origin && /^https?:$/.test(page.protocol);
    if (!own) throw new Error("The practice leads away from the backend");
    await openPage(page.href);
  } catch {
    showAlert("Couldn't open the practice", "Please try again later.");
  }
}

const styles = StyleSheet.create({
  card: {
    minWidth: 230,
    overflow: "hidden",
    borderRadius: mobileUi.cardRadius,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.line,
    backgroundColor: colors.surface,
  },
  picture: { width: "100%", height: 110, backgroundColor: colors.imageFallback },
  text: { gap: 4, padding: mobileUi.cardPadding },
  open: { alignSelf: "flex-start" },
});
