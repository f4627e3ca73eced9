/** What the backend answers when a chat, daily article, topic or review is complete. */
export type Achievement = {
  /** Whether the completion is celebrated at all. */
  show: boolean;
  counted: boolean;
  chat: { turns: number };
  today: { chats: number };
  total: { chats: number; dailies: number; topics: number; reviews?: number };
  milestone?: { kind: string; title: string; threshold: number };
  praise?: string;
};
