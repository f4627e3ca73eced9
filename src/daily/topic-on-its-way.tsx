import type { ViewProps } from "react-native";
import { OnItsWay } from "../ui/on-its-way";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";

type TopicOnItsWayProps = Pick<ViewProps, "style"> & { opening?: boolean; language: InterfaceLanguage };

/** The learner has chosen a topic. Only the page or sheet in front says so, or a screen reader would say it twice. */
export function TopicOnItsWay({ opening = false, language, style }: TopicOnItsWayProps) {
  const text = uiText(language, "Opening the conversation…", "正在打开对话…");
  return <OnItsWay leaving={opening} text={text} style={style} />;
}
