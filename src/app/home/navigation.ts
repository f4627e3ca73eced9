import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { type CoachTab, isPrimaryTab } from "./header/coach-tab";

export type Place = {
  tab: CoachTab;
  /** The primary tab that the back arrow leads to. */
  backTab: CoachTab;
};

/** What the way through the tabs depends on in a topic conversation. */
export type TopicState = {
  /** A free-chat card opened the topic; whoever leaves it hands the card back first. */
  fromCard: boolean;
  /** A topic is being opened. */
  opening: boolean;
  accepted: boolean;
  /** The accepted topic discusses a daily article. */
  daily: boolean;
  /** The conversation is being finished, left or replaced. */
  busy: boolean;
};

/** What free chat says of its New action; both false while it has nothing to show. */
export type NewChat = { visible: boolean; enabled: boolean };

export type Move =
  { returnsCard: true } | { returnsCard: false; cancelsOpening: boolean; silences: boolean; place: Place };

export function planMove({ tab, backTab }: Place, target: CoachTab, topic: TopicState): Move {
  if (topic.fromCard && tab === "coach" && target !== "coach") return { returnsCard: true };
  return {
    returnsCard: false,
    cancelsOpening: topic.opening && target !== tab,
    silences: target === "daily" || target === "chat" || target === "chat2",
    place: { tab: target, backTab: nextBackTab({ tab, backTab }, target) },
  };
}

function nextBackTab({ tab, backTab }: Place, target: CoachTab): CoachTab {
  if (isPrimaryTab(target)) return target;
  return isPrimaryTab(tab) ? tab : backTab;
}

export type HeaderValues = {
  backTab: CoachTab;
  screenTitle?: string;
  busy: boolean;
  showNew: boolean;
  newLabel?: string;
};

/** What the header shows. Only a free chat that reports itself busy closes the menu; one that can't load never does. */
export function headerValues(
  place: Place,
  topic: TopicState,
  newChat: NewChat,
  language: InterfaceLanguage,
): HeaderValues {
  const { tab, backTab } = place;
  const newChatLabel = uiText(language, "New chat", "新对话");
  if (tab === "chat2") {
    const busy = topic.busy || (newChat.visible && !newChat.enabled);
    return { backTab, busy, showNew: newChat.visible, newLabel: newChatLabel };
  }
  if (tab !== "coach") return { backTab, busy: topic.busy, showNew: false };
  if (topic.fromCard)
    return { backTab, screenTitle: "Topic · Chat", busy: topic.busy, showNew: true, newLabel: newChatLabel };
  if (topic.accepted && topic.daily)
    return { backTab: "daily", screenTitle: "Daily chat", busy: topic.busy, showNew: false };
  const newLabel = topic.accepted ? uiText(language, "Restart this Topic", "重新开始这个话题") : undefined;
  return { backTab, busy: topic.busy, showNew: topic.accepted, newLabel };
}
