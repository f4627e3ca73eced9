import type { DailyLevel } from "../daily/levels";
import type { InterfaceLanguage } from "../ui/ui-text";
import type { NarrationEvent } from "./story-observations";

/** What happened to the story of a visit. */
export type StoryLifecycleEvent = "content_ready" | "controller_completed" | NarrationEvent;

/** What a story gets from whoever shows it. */
export type StoryChatProps = {
  accountId: string;
  /** The level of a story that begins here, and of those to choose from. One that is under way keeps its own. */
  level: DailyLevel;
  /** The coach may talk about the story. */
  voiceEnabled: boolean;
  /** Playback rate of the narration. */
  speed: number;
  /** How long the story waits before it goes on by itself. */
  pauseSeconds: number;
  /** The story to hear. Without one the learner goes on with their last, and can choose another. */
  initialArticleId?: string;
  /** The visit from a free-chat card: the place in its story is its own. */
  visitId?: string;
  /** Leads back to the free chat, which may review the conversation or begin a new one. */
  onReturn?: (sessionId: string, review: boolean, newChat: boolean) => Promise<unknown>;
  /** Leads back to the article that the learner was reading. */
  onExit?: () => unknown;
  interfaceLanguage?: InterfaceLanguage;
  /** Hears what happens to the story of the visit, each thing once. */
  onLifecycle?: (event: StoryLifecycleEvent) => void;
  /** Another number leaves the story for a new chat. */
  newChatRequest?: number;
  /** The story begins by itself once it is loaded. */
  autoPlay?: boolean;
};
