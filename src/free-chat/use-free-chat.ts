import { useEffect, useLayoutEffect, useState } from "react";
import { useStore } from "../common/store";
import { useCoverReady } from "../ui/startup-cover";
import { useUpdateBlocker, useUpdateHome } from "../update/update-store";
import type { FreeChatProps } from "./free-chat-props";
import type { FreeChatView } from "./session/chat-view";
import { FreeChatTab, type FreeChatTabState } from "./session/free-chat-tab";
import type { FreeChatConversation } from "./session/open-free-chat";

/**
 * The free chat of one learner while its tab is shown; a component that uses it is keyed by the account. Its conversation
 * is another object whenever another conversation begins.
 */
export function useFreeChat(props: FreeChatProps): FreeChatTabState & { retry: () => Promise<void> } {
  const [tab] = useState(() => new FreeChatTab(props));
  useLayoutEffect(() => tab.follow(props));
  useEffect(() => tab.open(), [tab]);
  const state = useStore(tab.state);
  const coverReady = useCoverReady();
  useEffect(() => {
    if (state.loadError) coverReady();
  }, [state.loadError, coverReady]);
  return { ...state, retry: tab.load };
}

/** What there is to draw of a conversation. */
export function useConversation({ view }: FreeChatConversation): FreeChatView {
  const chat = useStore(view);
  const { settled, atRest, voice } = chat;
  const coverReady = useCoverReady();
  useEffect(() => {
    if (settled) coverReady();
  }, [settled, coverReady]);
  useUpdateHome(atRest);
  useUpdateBlocker(voice.status !== "idle" && voice.status !== "error");
  return chat;
}
