import { useEffect, useRef } from "react";
import { announce } from "../platform/announce";

type WrittenAnswers = {
  /** The coach's latest one; nothing while another one is still being written. */
  answer: { id: string; content: string } | undefined;
  /** A voice says what comes now, or the learner is elsewhere. */
  heard: boolean;
  /** Names the last time that voice came back by itself: it begins with the answer that came along. */
  voiceReturn?: string;
};

/** What the coach answers in writing alone is for a screen reader to say, once all of it is there. */
export function useWrittenAnswers({ answer, heard, voiceReturn }: WrittenAnswers): void {
  const known = useRef({ id: answer?.id, voiceReturn });
  useEffect(() => {
    const before = known.current;
    known.current = { id: answer?.id ?? before.id, voiceReturn };
    const voiceBegins = voiceReturn !== undefined && voiceReturn !== before.voiceReturn;
    if (answer && answer.id !== before.id && !heard && !voiceBegins) announce(answer.content);
  }, [answer, heard, voiceReturn]);
}
