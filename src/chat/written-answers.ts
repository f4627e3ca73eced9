import { useEffect, useRef } from "react";
import { announce } from "../platform/announce";

type Message = { id: string; role: string; content: string };

type WrittenAnswers = {
  /** The conversation; nothing while the coach is still writing. */
  messages: readonly Message[];
  /** A voice says what comes now, or the learner is elsewhere. */
  heard: boolean;
  /** Names the last time that voice came back by itself: it begins with the answer that came along. */
  voiceReturn?: string;
};

/** What the coach answers in writing alone is for a screen reader to say, once all of it is there. */
export function useWrittenAnswers({ messages, heard, voiceReturn }: WrittenAnswers): void {
  const known = useRef({ id: messages.findLast(isAnswer)?.id, voiceReturn });
  useEffect(() => {
    const before = known.current;
    const answers = answersAfter(before.id, messages);
    known.current = { id: answers.at(-1)?.id ?? before.id, voiceReturn };
    const voiceBegins = voiceReturn !== undefined && voiceReturn !== before.voiceReturn;
    if (answers.length > 0 && !heard && !voiceBegins) announce(answers.map(({ content }) => content).join("\n"));
  }, [messages, heard, voiceReturn]);
}

const isAnswer = ({ role }: Message): boolean => role === "assistant";

/**
 * The coach may say several things in a row, such as who they play and then their first words. What has no words is a
 * picture, or still to be said.
 */
function answersAfter(known: string | undefined, messages: readonly Message[]): Message[] {
  const said = messages.slice(0, messages.findLastIndex(isAnswer) + 1);
  const answers = said.slice(said.findLastIndex((message) => !isAnswer(message) || message.id === known) + 1);
  return answers.filter(({ content }) => content !== "");
}
