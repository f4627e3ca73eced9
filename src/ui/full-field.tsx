import { useUpdates } from "../update/update-store";
import { Text } from "./text";
import { typography } from "./typography";
import { uiText } from "./ui-text";

/** Says that nothing more fits into a field: it leaves out the end of a pasted text without a word. */
export function FullField({ text, maxLength = Number.POSITIVE_INFINITY }: { text: string; maxLength?: number }) {
  const { language } = useUpdates();
  if (text.length < maxLength) return null;
  const longest = maxLength.toLocaleString("en");
  return (
    <Text aria-live="polite" style={typography.muted}>
      {uiText(
        language,
        `Only ${longest} characters fit here. What came after them was left out.`,
        `这里最多 ${longest} 个字符，后面的内容没有保留。`,
      )}
    </Text>
  );
}
