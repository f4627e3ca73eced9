/*
 * Draws one reply of the coach, with a translation where captions are enabled. Whether the reply
 * is stored or finished decides how the caption component treats its text. A caption known from
 * before comes in as cached, and a new one goes out through onCaption to the list that keeps it.
 */
import type { FreeChatCaption } from "../../chat/captions/caption";
import { FreeChatCaptionText } from "../../chat/captions/caption-text";
import { ChatText } from "../../chat/chat-bubble";
import type { ChatScroll } from "../../chat/list/chat-scroll";
import type { FreeChatMessage } from "../../learning/free-chat-state";
import type { FreeChatView } from "../session/chat-view";

export type CaptionedChat = Pick<
  FreeChatView,
  "accountId" | "captionPreferences" | "lastAnswerId" | "storedIds" | "finishedReplyIds"
> & { sessionId: string };

type CoachWordsProps = {
  message: FreeChatMessage;
  chat: CaptionedChat;
  zh: boolean;
  scroll: ChatScroll;
  cached: FreeChatCaption | undefined;
  onCaption: (caption: FreeChatCaption) => void;
};

/** What the coach said, with its translation where the learner wants one. */
export function CoachWords({ message: { id, content }, chat, zh, scroll, cached, onCaption }: CoachWordsProps) {
  const { accountId, sessionId, captionPreferences, lastAnswerId, storedIds, finishedReplyIds } = chat;
  // The greeting skips the caption component, so it gets no translation and mounts no sentences in
  // the scroll.
  if (id === "connection_greeting") return <ChatText>{content}</ChatText>;
  // A reply that is neither stored nor finished is streaming and incomplete; a finished one is
  // complete but still streaming until it is stored.
  const stored = storedIds.has(id);
  return (
    <FreeChatCaptionText
      accountId={accountId}
      sessionId={sessionId}
      messageId={id}
      nativeLanguage={captionPreferences?.nativeLanguage ?? "zh"}
      source={content}
      cached={cached}
      enabled={captionPreferences?.enabled === true}
      auto={id === lastAnswerId}
      streaming={!stored}
      complete={stored || finishedReplyIds.has(id)}
      zh={zh}
      onCaption={onCaption}
      onReadingInteraction={scroll.holdReading}
      onSentence={(sentence, view) => scroll.mountSentence(id, sentence, view)}
    />
  );
}
