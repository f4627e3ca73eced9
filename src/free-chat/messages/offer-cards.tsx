/*
 * Draws the offered cards and lets the observation controller know about them. A card registers
 * its view when it is mounted, asks for a look whenever its layout changes, and reports a press
 * before the choice is acted on. The controller leaves out repeats, so the cards can report freely
 * and keep no count themselves.
 */
import { useLayoutEffect, useState } from "react";
import { Image, Pressable, StyleSheet, View } from "react-native";
import { freeChatPracticeLabel } from "../../learning/cards/practice-modes";
import type { FreeChatOffer } from "../../learning/free-chat-state";
import { useKeptFocus } from "../../ui/kept-focus";
import { mediaUrl } from "../../ui/media-url";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { colors, mobileUi } from "../../ui/theme";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import type { OfferObservationController } from "../offer-observations";

type OfferCardsProps = {
  offers: readonly FreeChatOffer[];
  language: InterfaceLanguage;
  disabled: boolean;
  observations: OfferObservationController;
  onSelect: (offer: FreeChatOffer) => void;
  onDismiss: () => void;
};

/** The cards that the coach offers; “Keep chatting” takes them away. */
export function OfferCards({ offers, language, disabled, observations, onSelect, onDismiss }: OfferCardsProps) {
  return (
    <View style={styles.cards}>
      {offers.map((offer) => (
        <OfferCard
          key={offer.id}
          offer={offer}
          language={language}
          disabled={disabled}
          observations={observations}
          onPress={() => {
            // The press is recorded first because the selection may change what is offered, and
            // the controller ignores a card that isn't in its current group.
            observations.pressed(offer.id);
            onSelect(offer);
          }}
        />
      ))}
      <TextButton title={uiText(language, "Keep chatting", "继续聊天")} disabled={disabled} onPress={onDismiss} />
    </View>
  );
}

type OfferCardProps = Pick<OfferCardsProps, "language" | "disabled" | "observations"> & {
  offer: FreeChatOffer;
  onPress: () => void;
};

function OfferCard({ offer, language, disabled, observations, onPress }: OfferCardProps) {
  const { id, imageUrl, alternative, title } = offer;
  // One ref serves two purposes: the focus hook holds on to the card through it while disabled
  // changes, and the effect below measures the same view.
  const card = useKeptFocus(disabled);
  // Layout effects run after the ref is set, so card.current is there. The function that register
  // returns becomes the cleanup: when the card goes or its id changes, the old entry leaves the
  // controller's map and is no longer measured.
  useLayoutEffect(() => observations.register(id, card.current!), [observations, id, card]);
  const practice = freeChatPracticeLabel(offer, language);
  return (
    <Pressable
      ref={card}
      role="button"
      disabled={disabled}
      onPress={onPress}
      onLayout={observations.check}
      style={({ pressed }) => [styles.card, { opacity: disabled ? 0.55 : pressed ? 0.75 : 1 }]}
    >
      {imageUrl && <CardThumbnail key={imageUrl} imageUrl={imageUrl} />}
      <View style={styles.text}>
        <Text style={typography.muted}>
          {alternative ? practice + uiText(language, " · Another option", " · 其他选择") : practice}
        </Text>
        <Text style={typography.heading}>{title}</Text>
      </View>
    </Pressable>
  );
}

/** Decorates a card; a picture that can't be shown leaves no gap. */
export function CardThumbnail({ imageUrl }: { imageUrl: string }) {
  // OfferCard keys this component by imageUrl, so another picture starts with a fresh state.
  // Without the key, one failed picture would also hide the next.
  const [failed, setFailed] = useState(false);
  const uri = mediaUrl(imageUrl);
  // An address that mediaUrl can't resolve and a picture that fails to load end alike: no element
  // is drawn, so the card's row adds no gap and the text takes the whole width.
  if (!uri || failed) return null;
  return <Image source={{ uri }} aria-hidden alt="" onError={() => setFailed(true)} style={styles.thumbnail} />;
}

const styles = StyleSheet.create({
  cards: { gap: 10, paddingBottom: 8 },
  card: {
    minHeight: 76,
    flexDirection: "row",
    alignItems: "center",
    gap: 14,
    padding: 14,
    borderRadius: mobileUi.cardRadius,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.tint,
  },
  text: { flex: 1, gap: 2 },
  thumbnail: { width: 68, height: 48, borderRadius: 8, backgroundColor: colors.imageFallback },
});
