/*
 * Shows the learner's avatar, name and email, with controls to upload a picture or go back to the
 * default one. A `ProfilePicture` does the work and its store supplies `busy` and `error`; a saved
 * change leaves through `onChange` as a new user, which the parent passes back in as `user`. While
 * a change runs, the controls are disabled and a spinner shows.
 */
import { useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import type { User } from "../api/user";
import { useStore } from "../common/store";
import { FailureLine } from "../ui/failure-line";
import { Spinner } from "../ui/spinner";
import { Text } from "../ui/text";
import { TextButton } from "../ui/text-button";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import { Avatar } from "./avatar";
import { ProfilePicture } from "./profile-picture";

type ProfileSettingsProps = { user: User; onChange: (user: User) => void; interfaceLanguage: InterfaceLanguage };

/** Who the learner is, with their picture to change. */
export function ProfileSettings({ user, onChange, interfaceLanguage: language }: ProfileSettingsProps) {
  // The initializer runs once per mount, so redraws keep the same store and a running upload isn't
  // lost. It also means that the `onChange` of the first render is the one that gets called, even
  // if the parent passes another later.
  const [picture] = useState(() => new ProfilePicture(onChange));
  const { busy, error } = useStore(picture.state);
  const uploadLabel = uiText(language, "Upload avatar", "上传头像");
  // Shared by the text button and the invisible button laid over the avatar, so both start the
  // same upload.
  const upload = () => picture.upload(language);
  return (
    <View style={styles.section}>
      <View style={styles.row}>
        <View>
          <Avatar user={user} size={64} language={language} />
          <Pressable
            role="button"
            aria-label={uploadLabel}
            disabled={busy}
            onPress={upload}
            style={StyleSheet.absoluteFill}
          />
        </View>
        <View style={styles.names}>
          <Text style={typography.heading}>{user.name || uiText(language, "My account", "我的账户")}</Text>
          <Text style={typography.muted}>{user.email}</Text>
        </View>
      </View>
      <View style={styles.row}>
        <TextButton title={uploadLabel} disabled={busy} onPress={upload} />
        {user.avatarSource === "custom" && (
          <TextButton
            title={uiText(language, "Use default avatar", "恢复默认头像")}
            disabled={busy}
            onPress={() => picture.reset(language)}
          />
        )}
        {busy && (
          <View role="progressbar" aria-label={uiText(language, "Saving avatar", "正在保存头像")}>
            <Spinner />
          </View>
        )}
      </View>
      <FailureLine text={error} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  row: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 16 },
  names: { flex: 1, gap: 2 },
});
