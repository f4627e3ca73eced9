import { useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { dateText } from "../ui/date-text";
import { LiveArea } from "../ui/live-area";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { type CheckResult, checkForUpdates } from "./manual-check";
import { offeredUpdate, releaseLabel, releaseNotes } from "./store-policy";
import { UpdateButton } from "./update-button";
import { type UpdateInfo, updateInfo, useUpdates } from "./update-store";

const results: Record<CheckResult | "checking", [english: string, chinese: string]> = {
  checking: ["Checking…", "正在检查…"],
  native: ["A new version is available to install.", "有新版本可以安装。"],
  content: ["New content downloaded. It applies the next time you open the app.", "新内容已下载，下次打开应用生效。"],
  latest: ["You're on the latest version.", "已是最新版本。"],
  failed: ["Couldn't complete the update check. Please try again later.", "未能完成更新检查，请稍后重试。"],
};

/** The version that runs, a check on request and the update that is on offer. */
export function AppUpdateSettings({ language = "en" }: { language?: InterfaceLanguage }) {
  const info = updateInfo();
  const offered = offeredUpdate(useUpdates().policy);
  const [result, setResult] = useState<CheckResult | "checking">();
  const check = async () => {
    setResult("checking");
    setResult(await checkForUpdates());
  };
  return (
    <View style={styles.section}>
      <VersionLine info={info} language={language} />
      <Text style={typography.muted}>
        {uiText(language, "Content update: ", "内容更新：") + contentDate(info, language)}
      </Text>
      <Text style={typography.muted}>
        {info.enabled
          ? uiText(language, "Checked at launch; never restarts mid-lesson.", "启动时检查，练习中途不会重启。")
          : uiText(language, "Content updates aren't enabled for this build.", "此构建未启用内容更新。")}
      </Text>
      {info.emergency && (
        <Text style={typography.muted}>
          {uiText(
            language,
            "Restored the stable version. Content checks are paused this launch.",
            "已恢复稳定版本，本次暂停内容更新检查。",
          )}
        </Text>
      )}
      <TextButton
        title={uiText(language, "Check for updates", "检查更新")}
        disabled={result === "checking"}
        onPress={check}
        style={styles.check}
      />
      <LiveArea>{result && <Text style={typography.small}>{uiText(language, ...results[result])}</Text>}</LiveArea>
      {offered && (
        <View style={styles.offer}>
          <Text style={typography.small}>{`${releaseLabel(offered)} · ${releaseNotes(offered, language)}`}</Text>
          <UpdateButton policy={offered} />
        </View>
      )}
    </View>
  );
}

const pressesForDetails = 5;

/** The version. After five presses, it shows the details that are needed to help a learner. */
function VersionLine({ info, language }: { info: UpdateInfo; language: InterfaceLanguage }) {
  const [presses, setPresses] = useState(0);
  const details = [info.channel ?? "no channel", info.runtime ?? "embedded", info.id ?? "embedded"];
  return (
    <>
      <Pressable role="button" onPress={() => setPresses((count) => count + 1)} style={styles.version}>
        <Text style={typography.body}>{`${uiText(language, "Version", "版本")} ${info.version} (${info.build})`}</Text>
      </Pressable>
      {presses >= pressesForDetails && (
        <Text selectable style={typography.muted}>
          {details.join(" · ")}
        </Text>
      )}
    </>
  );
}

function contentDate({ embedded, createdAt }: UpdateInfo, language: InterfaceLanguage): string {
  if (embedded || !createdAt) return uiText(language, "Built-in version", "内置版本");
  return dateText(createdAt, language);
}

const styles = StyleSheet.create({
  section: { gap: 6 },
  version: { minHeight: 44, marginVertical: -8, justifyContent: "center" },
  check: { alignSelf: "flex-start" },
  offer: { gap: 12, marginTop: 8 },
});
