import { View } from "react-native";
import { showAlert } from "../platform/alerts";
import { appInfo } from "../platform/app-info";
import { openUrl } from "../platform/browser";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { updateInfo } from "../update/update-store";

/** The pages and the address that every learner can turn to, and the version to name there. */
export function AboutLinks({ language }: { language: InterfaceLanguage }) {
  const { version, build } = updateInfo();
  const page = `${appInfo.websiteOrigin}/${language}`;
  const links = [
    { title: uiText(language, "Privacy policy", "隐私政策"), address: `${page}/privacy` },
    { title: uiText(language, "Terms of service", "用户协议"), address: `${page}/terms` },
    { title: uiText(language, "Contact support", "联系客服"), address: `mailto:${appInfo.supportEmail}` },
  ];
  return (
    <View style={{ alignItems: "flex-start" }}>
      {links.map(({ title, address }) => (
        <TextButton key={title} role="link" title={title} onPress={() => open(address, language)} />
      ))}
      <Text style={typography.muted}>
        {`${uiText(language, "Version", "版本")} ${version} · ${uiText(language, "Build", "构建")} ${build}`}
      </Text>
    </View>
  );
}

function open(address: string, language: InterfaceLanguage): void {
  openUrl(address).catch(() =>
    showAlert(
      uiText(language, "Could not open link", "暂时无法打开链接"),
      uiText(language, "Please try again.", "请稍后重试。"),
    ),
  );
}
