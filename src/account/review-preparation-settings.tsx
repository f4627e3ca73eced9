/*
 * Shows the switch and the daily call limit for preparing reviews in the background, and saves
 * each change as soon as it is made. A `ReviewPreparation` per account holds the state; it is
 * loaded when the component mounts and stopped when it goes. The controls appear once settings
 * have been read and stay visible but disabled during a save. After a failure they give way to a
 * message and a reload button, because a change needs settings that are known to be current.
 */
import { useEffect, useMemo } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { useStore } from "../common/store";
import { settingsStyles } from "../settings/settings-styles";
import { Button } from "../ui/button";
import { FailureLine } from "../ui/failure-line";
import { Heading } from "../ui/heading";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { colors } from "../ui/theme";
import { Toggle } from "../ui/toggle";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { dailyCallLimits, ReviewPreparation } from "./review-preparation";

type ReviewPreparationSettingsProps = { account: string; interfaceLanguage: InterfaceLanguage; disabled: boolean };

/** For administrators. */
export function ReviewPreparationSettings(props: ReviewPreparationSettingsProps) {
  const { account, interfaceLanguage: language } = props;
  // Another account gets a new object with an empty state, so the settings of the previous account
  // are never shown or saved under the new one.
  const preparation = useMemo(() => new ReviewPreparation(account), [account]);
  // `settings` is undefined until a load succeeds and again after a failure. While it is there, a
  // limit of 20 makes the two steps save 19 or 21; at 1 the minus step is disabled, at 60 the plus
  // step.
  const { settings, busy, failed } = useStore(preparation.state);
  useEffect(() => {
    void preparation.load();
    // Runs on unmount and before the effect for another account, so that a late answer isn't put
    // into a store that is no longer drawn. `stop` can be handed over bare because it is an arrow
    // function bound to its object.
    return preparation.stop;
  }, [preparation]);
  // The parent can block the controls for reasons of its own, on top of a request that is under
  // way here.
  const disabled = busy || props.disabled;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  return (
    <>
      <Heading style={typography.heading}>{t("Review preparation", "回顾准备")}</Heading>
      <Text style={typography.muted}>
        {t(
          "Prepare from your saved conversations in the background to reduce review waiting time. Reading a long history may need several AI calls; cached results may need none.",
          "后台根据已保存的对话提前准备，减少回顾等待。历史较长时可能分批调用 AI；已有缓存时可能无需调用。",
        )}
      </Text>
      {settings && (
        <>
          <Toggle
            title={t("Prepare reviews early", "提前准备口语回顾")}
            on={settings.enabled}
            disabled={disabled}
            onChange={(enabled) => preparation.save({ enabled })}
          />
          <View style={styles.row}>
            <Text style={[typography.body, styles.title]}>
              {`${t("Daily call limit", "每日调用上限")}: ${settings.dailyCallLimit}`}
            </Text>
            <Step
              sign="−"
              name={t("Decrease daily limit", "减少每日上限")}
              disabled={disabled || settings.dailyCallLimit <= dailyCallLimits.min}
              onPress={() => preparation.save({ dailyCallLimit: settings.dailyCallLimit - 1 })}
            />
            <Step
              sign="+"
              name={t("Increase daily limit", "增加每日上限")}
              disabled={disabled || settings.dailyCallLimit >= dailyCallLimits.max}
              onPress={() => preparation.save({ dailyCallLimit: settings.dailyCallLimit + 1 })}
            />
          </View>
          <Text style={typography.muted}>
            {t(
              `Each preparation is limited to ${settings.perJobCallLimit} AI calls. Resets at midnight UTC. Turning this off stops future preparation; a request already sent may still finish.`,
              `每次后台准备最多调用 ${settings.perJobCallLimit} 次 AI。上限按 UTC 自然日重置。关闭后停止后续准备；已经发出的请求仍可能完成。`,
            )}
          </Text>
        </>
      )}
      {failed && (
        <>
          <FailureLine
            text={t(
              "Could not confirm settings. Reload before making changes.",
              "暂时无法确认设置，请重新加载后再修改。",
            )}
          />
          <Button
            quiet
            compact
            title={t("Reload settings", "重新加载设置")}
            disabled={disabled}
            onPress={preparation.load}
          />
        </>
      )}
      {busy && <Spinner label={t("Loading review settings", "正在加载回顾设置")} />}
    </>
  );
}

/**
 * `sign` is what is seen and `name` is what a screen reader says. The sign is hidden from it,
 * since a bare minus or plus doesn't tell what would change.
 */
type StepProps = { sign: string; name: string; disabled: boolean; onPress: () => void };

function Step({ sign, name, disabled, onPress }: StepProps) {
  return (
    <Pressable
      role="button"
      aria-label={name}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.step, pressed && settingsStyles.pressed, disabled && settingsStyles.disabled]}
    >
      <Text aria-hidden style={styles.sign}>
        {sign}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, flexDirection: "row", alignItems: "center", gap: 12 },
  title: { flex: 1 },
  step: {
    width: 44,
    height: 44,
    alignItems: "center",
    justifyContent: "center",
    borderRadius: 12,
    backgroundColor: colors.tint,
  },
  sign: { fontSize: 20, lineHeight: 26 },
});
