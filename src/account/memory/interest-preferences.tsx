/*
 * Shows the interests section of the memory page: a switch for personalization, permission to
 * relearn, and a row for each interest with a button to forget it. The controller holds the data
 * and the status; the components here read it through subscriptions and pass its methods to the
 * controls. Controls work in status ready alone, so a tap during a save starts nothing.
 */
import { useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { firstTap } from "../../common/first-tap";
import { useStore } from "../../common/store";
import type { FreeChatInterest } from "../../learning/interests";
import { Button } from "../../ui/button";
import { FailureLine } from "../../ui/failure-line";
import { Spinner } from "../../ui/spinner";
import { Text } from "../../ui/text";
import { TextButton } from "../../ui/text-button";
import { Toggle } from "../../ui/toggle";
import { typography } from "../../ui/typography";
import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { freeChatInterestLabel } from "./interest-label";
import { InterestPreferencesController } from "./interest-memory";
import { MemoryRow, MemorySection } from "./memory-section";
import { type MemoryProps, useMemory } from "./use-memory";

/** What the learner likes and dislikes, as the coach has heard it. */
export function InterestPreferences(props: MemoryProps) {
  const { locale } = props;
  const memory = useMemory(InterestPreferencesController, "chat2/interests", props);
  // React compares what the second function returns by identity, so the state has to be replaced
  // on a change and never altered in place. The subscribe function is a field of the controller
  // and stays the same between renders, which spares a new subscription each time.
  const { status, data, error } = useSyncExternalStore(memory.subscribe, () => memory.state);
  const t = (english: string, chinese: string) => uiText(locale, english, chinese);
  // Also true after a failed save or a conflict, because the controller goes back to ready with an
  // error. The controls then work again beside the message.
  const ready = status === "ready";
  // While loading there is no data, so the list gives way to the spinner. While saving the old
  // data stays on show with its controls disabled. Data and an error can appear together, which is
  // why these blocks are separate conditions and not one choice.
  return (
    <MemorySection title={t("Interests", "兴趣偏好")}>
      {data && (
        <>
          <Toggle
            title={t("Allow interest personalization", "允许兴趣个性化")}
            on={data.settings.enabled}
            disabled={!ready}
            onChange={memory.setEnabled}
          />
          <Text style={typography.muted}>
            {t("Personalize content by interest. Turn off to pause.", "按喜好推荐内容；关闭即暂停。")}
          </Text>
          <Relearning memory={memory} ready={ready} locale={locale} />
          {data.interests.map((interest) => (
            <Interest
              key={interest.id}
              interest={interest}
              locale={locale}
              disabled={!ready}
              onForget={() => firstTap(() => memory.forget(interest.id))}
            />
          ))}
          <Text style={typography.muted}>{listNote(data.interests.length > 0, data.settings.enabled, locale)}</Text>
        </>
      )}
      {status === "loading" && <Spinner label={t("Loading interests…", "正在读取兴趣偏好…")} />}
      {status === "saving" && (
        <Text aria-live="polite" style={typography.muted}>
          {t("Saving…", "正在保存…")}
        </Text>
      )}
      {error && (
        <>
          <FailureLine text={failures[error][locale]} />
          <TextButton title={t("Reload", "重新读取")} onPress={memory.load} style={styles.start} />
        </>
      )}
    </MemorySection>
  );
}

/**
 * Looked up by the controller's error code and then by language; a new code needs both texts here.
 */
const failures = {
  load: { en: "Interests could not be loaded.", zh: "暂时无法读取兴趣偏好。" },
  save: { en: "Your change was not saved. Please retry.", zh: "没有保存成功，请重试。" },
  conflict: {
    en: "Preferences changed elsewhere. Please check them and retry.",
    zh: "偏好已在其他地方更改，请检查后重试。",
  },
};

/**
 * The order matters: a filled list gets the note on forgetting even when learning is paused, and
 * the pause is mentioned just for an empty list.
 */
function listNote(filled: boolean, learning: boolean, locale: InterfaceLanguage): string {
  if (filled) return uiText(locale, "Forgotten interests stay forgotten.", "忘记后不会自动重新记录。");
  if (!learning) return uiText(locale, "Interest learning paused. Turn it on anytime.", "兴趣记录已暂停，可随时开启。");
  return uiText(
    locale,
    "No interests yet. Share in chat; saved when learning is available.",
    "暂无兴趣记录；可在聊天中分享，功能启用后记录。",
  );
}

type RelearningProps = { memory: InterestPreferencesController; ready: boolean; locale: InterfaceLanguage };

function Relearning({ memory, ready, locale }: RelearningProps) {
  // This progress lives in the controller, not in the component. Reloading the interests takes
  // this part off the screen for a moment, and "done" is still there when it comes back.
  const relearning = useStore(memory.relearning);
  const t = (english: string, chinese: string) => uiText(locale, english, chinese);
  // After "done" the button stays disabled, while after "error" it can be pressed again.
  return (
    <>
      <Button
        quiet
        compact
        title={t("Allow learning forgotten interests again", "允许重新了解已忘记的兴趣")}
        disabled={!ready || relearning === "saving" || relearning === "done"}
        busy={relearning === "saving"}
        onPress={memory.allowRelearning}
      />
      <Text style={typography.muted}>
        {t(
          "Learn only future interests; old records stay forgotten. Allow personal facts again by category.",
          "只了解今后新分享的兴趣，不恢复旧记录。个人资料需按类别单独允许。",
        )}
      </Text>
      {relearning === "done" && (
        <Text aria-live="polite" style={typography.small}>
          {t("Allowed. Only future new sharing may be learned.", "已允许，只有之后的新分享可被重新了解。")}
        </Text>
      )}
      {relearning === "error" && (
        <FailureLine text={t("Saving was not confirmed. Please retry.", "未确认保存，请重试。")} />
      )}
    </>
  );
}

type InterestProps = { interest: FreeChatInterest; locale: InterfaceLanguage; disabled: boolean; onForget: () => void };

/**
 * Puts the learner's own quoted words under the label, so they can see what the interest was taken
 * from. The button's name includes the label, since its title alone is the same in all rows.
 */
function Interest({ interest, locale, disabled, onForget }: InterestProps) {
  const { tag, polarity, source } = interest;
  const label = freeChatInterestLabel(tag, locale);
  // Whatever is not "like" reads as a dislike.
  const stance = polarity === "like" ? uiText(locale, "Likes", "喜欢") : uiText(locale, "Dislikes", "不喜欢");
  const forget = uiText(locale, "Forget", "忘记");
  return (
    <MemoryRow>
      <View style={styles.interest}>
        <View style={styles.words}>
          <Text style={typography.body}>{`${stance} · ${label}`}</Text>
          <Text style={typography.muted}>{`“${source.quote}”`}</Text>
        </View>
        <TextButton title={forget} name={`${forget} ${label}`} disabled={disabled} onPress={onForget} />
      </View>
    </MemoryRow>
  );
}

/**
 * The words take the width that the button leaves, so a long quote wraps and does not push the
 * button out of the row.
 */
const styles = StyleSheet.create({
  start: { alignSelf: "flex-start" },
  interest: { flexDirection: "row", alignItems: "center", gap: 12 },
  words: { flex: 1, gap: 2 },
});
