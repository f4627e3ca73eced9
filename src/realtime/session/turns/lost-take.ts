import { uiText } from "../../../ui/ui-text";
import { updateSnapshot } from "../../../update/update-store";

/** What the learner reads when their last sentence is lost with its connection. */
export function sayAgain(): string {
  const { language } = updateSnapshot();
  const english = "Your last sentence didn't get through. Please say it again.";
  return uiText(language, english, "刚才那句话没有发送成功，请再说一遍。");
}
