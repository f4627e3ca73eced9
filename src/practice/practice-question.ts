import type { ChatMessage } from "../chat/chat-message";

/** What is asked now, and what the learner last answered to it. */
export type PracticeQuestion = { target?: ChatMessage; user?: ChatMessage; answering: boolean };

const onwards = new Set(["Next question", "下一题", "换一道"]);

/** The coach's first words after a card or a wish for the next question are the question; what follows is feedback. */
export function practiceQuestion(messages: readonly ChatMessage[]): PracticeQuestion {
  let question: Omit<PracticeQuestion, "answering"> = {};
  for (const message of messages) {
    const { role, content, activity, picture, practice } = message;
    if (activity !== undefined || picture || practice) question = {};
    else if (role === "assistant") question.target ??= message;
    else question = onwards.has(content) ? {} : { ...question, user: message };
  }
  return { ...question, answering: question.user !== undefined };
}

/** The coach's newest words, whatever they are: a question or feedback. */
export function latestPrompt(messages: readonly ChatMessage[]): ChatMessage | undefined {
  return messages.findLast(
    ({ role, activity, picture, practice }) => role === "assistant" && !activity && !picture && !practice,
  );
}
