/*
 * Checks what the backend answers about past conversations and turns it into the words shown in
 * the list. The readers at the top guard the shape of a page and of a single conversation; they
 * throw when the list itself is unusable. The functions below them are pure: they take a session
 * and a language and return the label, title or status line to draw.
 */
import { unreadableAnswer } from "../api/unreadable-answer";
import type { ChatMessage } from "../chat/chat-message";
import { date, filled, type JsonRecord, listOf, record, recordOf, text } from "../common/read-json";
import { dateText } from "../ui/date-text";
import { type InterfaceLanguage, uiText } from "../ui/ui-text";
import type { ReviewResults } from "./review-results";

/** One past conversation, as the backend lists it. */
export type HistorySession = {
  id: string;
  title: string;
  createdAt: string;
  endedAt?: string;
  /** How many messages it has. */
  count: number;
  kind: HistoryKind;
  imageSrc?: string;
  hasCorrections: boolean;
  hasReview: boolean;
  topicId?: string;
};

/** `nextOffset` leads to the next page. */
export type HistoryPage = { sessions: HistorySession[]; nextOffset: number | null };

export type HistoryDetail = { messages: ChatMessage[]; title: string; topicId?: string; saved?: ReviewResults };

/**
 * Only these three fields are checked. The others reach the rows as the backend sent them, in
 * spite of the type.
 */
const session = recordOf("kept", { id: filled, title: text(), createdAt: date });

/** A conversation that can't be read hides no other one. */
export function historyPage(answer: JsonRecord): HistoryPage {
  const sessions = listOf(record)(answer.sessions);
  if (!sessions) throw unreadableAnswer();
  // The order matters: null stands in only where the answer names no next offset, and the filtered
  // list replaces the raw one. A session with an empty createdAt is dropped here while its
  // neighbours stay.
  return { nextOffset: null, ...answer, sessions: sessions.filter(session) } as HistoryPage;
}

export function historyDetail(answer: JsonRecord): HistoryDetail {
  // Only the list of messages is required; title, topic and saved reviews are passed on unchecked.
  if (!listOf(record)(answer.messages)) throw unreadableAnswer();
  return answer as HistoryDetail;
}

export type HistoryKind = "reading_qa" | "article_chat" | "topic" | "conversation";

/**
 * The texts are pairs with English first, because they are spread straight into uiText after the
 * language.
 */
type KindTab = {
  kind: HistoryKind;
  label: [english: string, chinese: string];
  note?: [english: string, chinese: string];
};

export const HISTORY_KIND_TABS: readonly KindTab[] = [
  {
    kind: "reading_qa",
    label: ["AI Q&A", "阅读问答"],
    note: ["Questions you asked while reading a Daily article.", "阅读每日文章时提出的问题。"],
  },
  {
    kind: "article_chat",
    label: ["Article Chat", "文章讨论"],
    note: ["Chats you had with AI after finishing a Daily article.", "读完每日文章后与AI的讨论。"],
  },
  { kind: "topic", label: ["Topic", "主题"] },
  {
    kind: "conversation",
    label: ["Chat", "自由对话"],
    note: ["Your free conversations in Chat.", "你的自由对话记录。"],
  },
];

export function kindLabel(kind: HistoryKind, language: InterfaceLanguage): string {
  // The kind comes unchecked from the backend, so one without a tab gets a general label.
  const label = HISTORY_KIND_TABS.find((tab) => tab.kind === kind)?.label ?? ["History", "历史"];
  return uiText(language, ...label);
}

/** A long title that breaks off says so. */
export function shownTitle(title: string): string {
  // The length is taken before trimming, the last character after it. A title of 60 characters
  // that ends in a letter gets "…"; one of 59, or one that ends in "?", stays as it is.
  return title.length >= 60 && !/[.!?…]$/.test(title.trim()) ? `${title.trimEnd()}…` : title;
}

export function sessionLine({ createdAt, count, kind, endedAt }: HistorySession, language: InterfaceLanguage): string {
  const time = dateText(new Date(createdAt), language, {
    month: "numeric",
    day: "numeric",
    hour: "2-digit",
    minute: "2-digit",
  });
  // A free conversation counts as saved whether or not it has an end; for the other kinds endedAt
  // decides.
  const status =
    kind === "conversation"
      ? uiText(language, "Saved", "已保存")
      : endedAt
        ? uiText(language, "Ended", "已结束")
        : uiText(language, "Ongoing", "进行中");
  return [time, uiText(language, `${count} messages`, `${count}条消息`), status].join(" · ");
}

/** What there is to look at after a conversation has ended. */
export function reviewLine(session: HistorySession, language: InterfaceLanguage): string | undefined {
  const { kind, endedAt, hasCorrections, hasReview } = session;
  // Free conversations and those still going on have no review line, which lets the row leave it
  // out.
  if (!endedAt || kind === "conversation") return undefined;
  // With corrections made but no review yet, this reads "✓ Corrections · See review".
  return [
    hasCorrections ? uiText(language, "✓ Corrections", "✓ 纠错") : uiText(language, "See corrections", "查看纠错"),
    hasReview ? uiText(language, "✓ Review", "✓ 复盘") : uiText(language, "See review", "查看复盘"),
  ].join(" · ");
}
