import { useEffect, useRef } from "react";
import { announce } from "../../platform/announce";
import type { FreeChatView } from "../session/chat-view";

/** What the coach answers in writing alone is for a screen reader to say, once all of it is there. */
export function useWrittenAnswers({ displayMessages, voice }: FreeChatView): void {
  const answer = displayMessages.findLast(({ role }) => role === "assistant");
  const known = useRef(answer?.id);
  useEffect(() => {
    if (answer?.id === known.current) return;
    known.current = answer?.id;
    if (answer && (voice.status === "idle" || voice.status === "error")) announce(answer.content);
  }, [answer, voice.status]);
}
