import type { StyleProp, TextStyle } from "react-native";
import { openAppSettings } from "../platform/app-settings";
import { leadsToSettings } from "../platform/microphone-access";
import { Text } from "./text";
import { TextButton } from "./text-button";
import { typography } from "./typography";
import { type InterfaceLanguage, uiText } from "./ui-text";

type FailureLineProps = { text: string | undefined; language?: InterfaceLanguage; style?: StyleProp<TextStyle> };

/**
 * What went wrong, read aloud as soon as it shows, with the way to the settings if only they help; nothing while all is
 * well.
 */
export function FailureLine({ text, language = "en", style }: FailureLineProps) {
  if (!text) return null;
  return (
    <>
      <Text role="alert" style={[typography.error, style]}>
        {text}
      </Text>
      {leadsToSettings(text) && (
        <TextButton title={uiText(language, "Open Settings", "打开设置")} onPress={openAppSettings} />
      )}
    </>
  );
}
