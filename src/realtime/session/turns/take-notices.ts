import { uiText } from "../../../ui/ui-text";
import { updateSnapshot } from "../../../update/update-store";

/** What the learner reads when their last sentence is lost with its connection. */
export function sayAgain(): string {
  const { language } = updateSnapshot();
  const english = "Your last sentence didn't get through. Please say it again.";
  return uiText(language, english, "刚才那句话没有发送成功，请再说一遍。");
}

/** What the learner reads when a take held no words of theirs. */
export function nothingHeard(): string {
  const { language } = updateSnapshot();
  return uiText(
    language,
    "I didn't hear you say anything. Hold the button and try again.",
    "没有听到你说话。请按住按钮再说一次。",
  );
}

/** What the learner reads when they let go of the button before the microphone was open. */
export function notRecorded(): string {
  const { language } = updateSnapshot();
  return uiText(
    language,
    "The microphone was still starting, so nothing was recorded. Please hold the button, and say it again once the microphone is ready.",
    "麦克风还没准备好，刚才没有录到声音。请按住按钮，等麦克风就绪后再说一次。",
  );
}
