import { listOf, record, text, uuid } from "../common/read-json";
import type { ReadingTurn } from "../realtime/protocol/turn-client-types";
import type { StoryListeningProgress } from "./story-progress";

/** The conversation to go on with, when the learner's place is in this story. */
export function restoredReadingSession(
  progress: StoryListeningProgress | undefined,
  articleId: string,
): string | undefined {
  return progress?.articleId === articleId ? uuid(progress.sessionId) : undefined;
}

/** The turns of a talk about an article, from its messages as the backend keeps them. */
export function readingHistory(messages: unknown): ReadingTurn[] {
  const turns = new Map<string, ReadingTurn>();
  for (const { id, role, content } of listOf(record)(messages) ?? []) {
    const [, speaker, turnId] = /^daily_(user|assistant)_(.+)$/s.exec(String(id)) ?? [];
    if (!turnId || speaker !== role) continue;
    const turn = turns.get(turnId) ?? unsaid(turnId);
    turns.set(turnId, { ...turn, [speaker as "user" | "assistant"]: text()(content) ?? "" });
  }
  return [...turns.values()];
}

function unsaid(id: string): ReadingTurn {
  return { id, user: "", assistant: "", extensions: [], inputType: "user_question", done: true };
}
