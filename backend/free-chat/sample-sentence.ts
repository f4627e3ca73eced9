import type { BackendContext } from "../context";
import { preferencesOf } from "../learner/stored-preferences";
import type { Question } from "../mind/language-model";
import type { ChatSession } from "./chat-sessions";
import { saidUpTo } from "./typed-question";

/**
 * Asks a model for the sentence that stands for a take, where nobody hears the learner. Whoever practises says what the
 * practice wants, which the script knows.
 */
export function sampleSentence(context: BackendContext, session: ChatSession): Question | undefined {
  if ((session.notes.review?.status ?? "chat") !== "chat") return undefined;
  const talk = saidUpTo(context, session).map(({ role, content }) => `${speaker[role]}: ${content}`);
  const { freeChatLevel: level } = preferencesOf(context, session.learner);
  return {
    instructions: `You play somebody who learns English, at CEFR level ${level}, and talks with a coach. Write only what the learner says next: one short sentence that answers the coach's last words.`,
    said: [{ role: "user", content: talk.join("\n") }],
  };
}

const speaker = { user: "Learner", assistant: "Coach" };
