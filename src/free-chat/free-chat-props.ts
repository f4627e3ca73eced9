import type { InterfaceLanguage } from "../ui/ui-text";
import type { FreeChatCardParent } from "./chat-switch";

/** What the free chat gets from whoever shows it. */
export type FreeChatProps = {
  accountId: string;
  interfaceLanguage: InterfaceLanguage;
  /** The learner's settings are known, without which the coach can't speak. */
  voiceEnabled: boolean;
  /** They couldn't be loaded, and are tried again. */
  settingsFailed: boolean;
  onRetrySettings: () => void;
  /** How stories play that open here. */
  speed: number;
  pauseSeconds: number;
  /** The learner comes back from a card that ran elsewhere. */
  resumeFromMaterial: boolean;
  /** Another number asks for a new chat. */
  newRequest: number;
  /** Another number opens the chat settings. */
  optionsRequest: number;
  /** Hears whether a new chat can be asked for. */
  onNewStateChange: (state: { visible: boolean; enabled: boolean }) => void;
  /** Hears whether the chat settings can be opened. */
  onSettingsChange: (available: boolean) => void;
  /** Opens the topic of a card; fails with what the learner reads. */
  onTopic: (topicId: string, parent: FreeChatCardParent) => Promise<void>;
};
