/*
 * Loads the account's conversation and shows it, or a loading or failure page until there is one.
 * Keys separate the layers: another account or another session id mounts afresh, so no state
 * carries over.
 */
import { useState } from "react";
import { FailurePage, LoadingPage } from "../ui/page-state";
import { uiText } from "../ui/ui-text";
import type { FreeChatProps } from "./free-chat-props";
import { FreeChatSession } from "./free-chat-session";
import type { FreeChatConversation } from "./session/open-free-chat";
import { useConversation, useFreeChat } from "./use-free-chat";

/** The free-chat tab: the learner's one long conversation with the coach. */
export function FreeChat(props: FreeChatProps) {
  return <ChatOfAccount key={props.accountId} {...props} />;
}

function ChatOfAccount(props: FreeChatProps) {
  const { interfaceLanguage } = props;
  const { conversation, loadError, retry } = useFreeChat(props);
  // A loaded conversation goes first, so an error shows only when there is no chat to display.
  if (conversation) {
    return <Conversation key={conversation.sessionId} conversation={conversation} host={props} />;
  }
  if (!loadError) return <LoadingPage text={uiText(interfaceLanguage, "Loading your chat…", "正在加载聊天…")} />;
  return <FailurePage text={loadError} language={interfaceLanguage} retry="Retry / 重试" onRetry={retry} />;
}

function Conversation({ conversation, host }: { conversation: FreeChatConversation; host: FreeChatProps }) {
  const { interfaceLanguage, speed, pauseSeconds, newRequest, resumeFromMaterial } = host;
  const chat = useConversation(conversation);
  const { selectionId } = chat.state;
  // Remembers the selection present at mount, so it doesn't play by itself: starting with "a"
  // stays quiet, and a later "b" plays. After a return from a card nothing is remembered, so an
  // existing selection plays at once.
  const [openBefore] = useState(resumeFromMaterial ? undefined : selectionId);
  const story = { speed, pauseSeconds, newChatRequest: newRequest, autoPlay: selectionId !== openBefore };
  return <FreeChatSession chat={chat} actions={conversation.actions} language={interfaceLanguage} story={story} />;
}
