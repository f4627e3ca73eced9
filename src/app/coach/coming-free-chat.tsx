import { useEffect } from "react";
import type { FreeChatCardParent } from "../../free-chat/chat-switch";
import { useCoverReady } from "../../ui/startup-cover";
import type { InterfaceLanguage } from "../../ui/ui-text";
import { useUpdateHome } from "../../update/update-store";
import { ComingScreen } from "./coming-screens";
import type { NewChat } from "./navigation";

type FreeChatProps = {
  accountId: string;
  interfaceLanguage: InterfaceLanguage;
  settingsReady: boolean;
  voiceEnabled: boolean;
  speed: number;
  pauseSeconds: number;
  resumeFromMaterial: boolean;
  newRequest: number;
  optionsRequest: number;
  onNewStateChange: (state: NewChat) => void;
  onTopic: (topicId: string, parent: FreeChatCardParent) => Promise<void>;
};

/** Holds the place of the free-chat screen: as the start tab it opens the app, and it rests at home. */
export function FreeChat({ interfaceLanguage }: FreeChatProps) {
  const ready = useCoverReady();
  useUpdateHome(true);
  useEffect(ready, [ready]);
  return <ComingScreen tab="chat2" language={interfaceLanguage} />;
}
