import { type InterfaceLanguage, uiText } from "../../ui/ui-text";
import { type CoachTab, coachTabs, isPrimaryTab } from "./header/coach-tab";
import type { TopicState } from "./topic/topic-state";

export type Place = {
  tab: CoachTab;
  /** The primary tab that the back arrow leads to. */
  backTab: CoachTab;
};

/** Whether free chat offers “New chat”, and whether that can be pressed now; both false until the chat is there. */
export type NewChat = { visible: boolean; enabled: boolean };

export type Move =
  /** The learner leaves a topic that a card of the free chat had opened: first, the card is returned to that chat. */
  { returnsCard: true } | { returnsCard: false; cancelsOpening: boolean; silences: boolean; place: Place };

export function planMove(
  { tab, backTab }: Place,
  target: CoachTab,
  topic: Pick<TopicState, "parent" | "opening">,
): Move {
  if (topic.parent && tab === coachTabs.topics && target !== coachTabs.topics) return { returnsCard: true };
  return {
    returnsCard: false,
    cancelsOpening: topic.opening && target !== tab,
    silences: isPrimaryTab(target) && target !== coachTabs.topics,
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

type Topic = Pick<TopicState, "parent" | "topic" | "accepted" | "finishing" | "startingFresh" | "creatingNewChat">;

/** What the header shows. A free chat that is busy locks the menu; one that can't load never does. */
export function headerValues(
  { tab, backTab }: Place,
  state: Topic,
  newChat: NewChat,
  language: InterfaceLanguage,
): HeaderValues {
  const { parent, topic, accepted } = state;
  const newChatLabel = uiText(language, "New chat", "新对话");
  const busy = state.finishing || state.startingFresh || state.creatingNewChat;
  if (tab === coachTabs.freeChat) {
    const { visible, enabled } = newChat;
    return { backTab, busy: busy || (visible && !enabled), showNew: visible, newLabel: newChatLabel };
  }
  if (tab !== coachTabs.topics) return { backTab, busy, showNew: false };
  if (parent) return { backTab, screenTitle: "Topic · Chat", busy, showNew: true, newLabel: newChatLabel };
  if (accepted && topic?.dailyFamilyId)
    return { backTab: coachTabs.daily, screenTitle: "Daily chat", busy, showNew: false };
  const newLabel = accepted && topic ? uiText(language, "Restart this Topic", "重新开始这个话题") : undefined;
  return { backTab, busy, showNew: accepted, newLabel };
}
