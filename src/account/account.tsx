import { type ReactNode, useState } from "react";
import { ScrollView, StyleSheet, View } from "react-native";
import type { User } from "../api/user";
import { showAlert } from "../platform/alerts";
import { SettingsDisclosure } from "../settings/settings-disclosure";
import { settingsStyles } from "../settings/settings-styles";
import { Button } from "../ui/button";
import { column } from "../ui/column";
import { Heading } from "../ui/heading";
import { Text } from "../ui/text";
import { colors, mobileUi } from "../ui/theme";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { AboutLinks } from "./about-links";
import { CycleTestTools } from "./cycle-test-tools";
import { InterestPreferences } from "./memory/interest-preferences";
import { ProfilePreferences } from "./memory/profile-preferences";
import { ProfileSettings } from "./profile-settings";
import { ReviewPreparationSettings } from "./review-preparation-settings";

type AccountProps = {
  /** Whose account shows: during a test run, the test learner's. */
  user: User;
  onUserChange: (user: User) => void;
  /** Settles once the learner is signed out, or knows why not. */
  onSignOut: () => Promise<void>;
  /** Called once the learner has confirmed. */
  onDelete: () => void;
  deletingAccount: boolean;
  interfaceLanguage: InterfaceLanguage;
};

export function Account(props: AccountProps) {
  const { user, onUserChange, onDelete, deletingAccount, interfaceLanguage: language } = props;
  const [signingOut, setSigningOut] = useState(false);
  const leaving = signingOut || deletingAccount;
  const t = (english: string, chinese: string) => uiText(language, english, chinese);
  const signOut = async () => {
    setSigningOut(true);
    try {
      await props.onSignOut();
    } finally {
      setSigningOut(false);
    }
  };
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.page}>
      <CycleTestTools user={user} onChange={onUserChange} style={[styles.section, styles.divided]} />
      <Section heading={t("Personal information", "个人资料")}>
        <ProfileSettings user={user} onChange={onUserChange} interfaceLanguage={language} />
      </Section>
      <SettingsDisclosure title={t("AI memory & preferences", "AI 记忆与个人偏好")}>
        <ProfilePreferences accountId={user.email} locale={language} />
        <View style={settingsStyles.divider} />
        <InterestPreferences accountId={user.email} locale={language} />
      </SettingsDisclosure>
      {user.role === "admin" && (
        <Section>
          <ReviewPreparationSettings account={user.email} interfaceLanguage={language} disabled={leaving} />
        </Section>
      )}
      <Section heading={t("Sign out", "退出登录")}>
        <Text style={typography.muted}>
          {t(
            "Sign out on this device. Your account and learning records will be kept.",
            "退出当前设备上的登录。你的账户和学习记录会保留。",
          )}
        </Text>
        <Button
          quiet
          title={signingOut ? t("Signing out…", "正在退出…") : t("Sign out", "退出登录")}
          name={signingOut ? undefined : t("Sign out of Quorvel", "退出登录 Quorvel")}
          disabled={leaving}
          onPress={signOut}
        />
      </Section>
      <Section heading={t("Delete account", "注销账户")}>
        <Text style={typography.muted}>
          {t(
            "Permanently delete your account and all personal learning data. This cannot be undone.",
            "永久删除账户和全部个人学习数据，此操作无法恢复。",
          )}
        </Text>
        <Button
          danger
          title={deletingAccount ? t("Deleting…", "正在注销…") : t("Delete my account", "注销我的账户")}
          disabled={leaving}
          onPress={() => confirmDeletion(user.testRun?.ownerEmail ?? user.email, language, onDelete)}
        />
      </Section>
      <Section last heading={t("About", "关于")}>
        <AboutLinks language={language} />
      </Section>
    </ScrollView>
  );
}

function confirmDeletion(email: string, language: InterfaceLanguage, onDelete: () => void): void {
  showAlert(
    uiText(language, "Delete your account permanently?", "确认永久注销账户？"),
    uiText(
      language,
      `This permanently deletes ${email}, including your profile photo, settings, learning records, AI memories and recordings. This cannot be undone. Public learning materials stay. To use Quorvel again, you will need a new account.`,
      `此操作将永久删除 ${email} 的头像、设置、学习记录、AI 记忆和录音，无法恢复。公共学习资料会保留。若再次使用 Quorvel，需要重新建立账户。`,
    ),
    [
      { text: uiText(language, "Cancel", "取消"), style: "cancel" },
      { text: uiText(language, "Delete permanently", "永久注销"), style: "destructive", onPress: onDelete },
    ],
  );
}

type SectionProps = { heading?: string; last?: boolean; children: ReactNode };

function Section({ heading, last = false, children }: SectionProps) {
  return (
    <View style={[styles.section, !last && styles.divided]}>
      {heading && <Heading style={typography.heading}>{heading}</Heading>}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { ...column, padding: mobileUi.pagePadding, gap: 20 },
  section: { gap: 10 },
  divided: { paddingBottom: 20, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: colors.line },
});
