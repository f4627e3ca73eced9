/*
 * Lets the learner switch the interface between English and Chinese. The title follows the current
 * `value`, but each label stays in its own language, so that someone who can't read the current
 * one still finds theirs. The parent holds the choice.
 */
import { View } from "react-native";
import { Choices } from "../ui/choices";
import { Text } from "../ui/text";
import { typography } from "../ui/typography";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type InterfaceLanguageSettingProps = { value: InterfaceLanguage; onChange: (language: InterfaceLanguage) => void };

export function InterfaceLanguageSetting({ value, onChange }: InterfaceLanguageSettingProps) {
  const title = uiText(value, "Interface language", "界面语言");
  return (
    <View style={{ gap: 8 }}>
      <Text style={typography.body}>{title}</Text>
      <Choices
        label={title}
        perLine={2}
        choices={[
          { value: "en", label: "English" },
          { value: "zh", label: "中文" },
        ]}
        chosen={value}
        onChoose={onChange}
      />
    </View>
  );
}
