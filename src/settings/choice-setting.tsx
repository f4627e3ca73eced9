/*
 * Turns one entry of choice texts into a titled setting with its choices. The language decides the
 * title and every label, while the chosen value, `disabled` and `onChoose` pass through unchanged,
 * so the caller holds the state.
 */
import { Choices } from "../ui/choices";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { ChoiceTexts } from "./preference-choices";
import { Setting, type SettingNote } from "./setting";

type ChoiceSettingProps = {
  texts: ChoiceTexts<string | number>;
  language: InterfaceLanguage;
  note?: SettingNote;
  chosen: string | number | undefined;
  disabled: boolean;
  onChoose: (value: string | number) => void;
};

export function ChoiceSetting({ texts, note, ...props }: ChoiceSettingProps) {
  const { language, chosen, disabled, onChoose } = props;
  const title = uiText(language, ...texts.title);
  // The first item of each entry is the value; the rest are the texts that `uiText` picks from.
  const choices = texts.choices.map(([value, ...label]) => ({ value, label: uiText(language, ...label) }));
  return (
    <Setting {...{ title, language, note }}>
      <Choices label={title} perLine={texts.perLine} {...{ choices, chosen, disabled, onChoose }} />
    </Setting>
  );
}
