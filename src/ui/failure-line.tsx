import type { StyleProp, TextStyle } from "react-native";
import { openAppSettings } from "../platform/app-settings";
import { leadsToSettings } from "../platform/microphone-access";
import { useUpdates } from "../update/update-store";
import { readableFailure } from "./reported-failures";
import { Text } from "./text";
import { TextButton } from "./text-button";
import { typography } from "./typography";
import { uiText } from "./ui-text";

type FailureLineProps = { text: string | undefined; style?: StyleProp<TextStyle> };

/**
 * What went wrong, read aloud as soon as it shows, with the way to the settings if only they help; nothing while all is
 * well.
 */
export function FailureLine({ text, style }: FailureLineProps) {
  const { language } = useUpdates();
  if (!text) return null;
  return (
    <>
      <Text role="alert" style={[typography.error, style]}>
        {readableFailure(text, language)}
      </Text>
      {leadsToSettings(text) && (
        <TextButton title={uiText(language, "Open Settings", "打开设置")} onPress={openAppSettings} />
      )}
    </>
  );
}
