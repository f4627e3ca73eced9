/*
 * Reports the learner's words and up to six of the coach's latest messages to the backend, and
 * keeps the course state that comes back on the connection.
 */
import { randomUuid } from "../../platform/ids";
import type { VoiceConnection } from "../connection/voice-connection";

type Progress = { course?: unknown; instructions?: string };

/** Lets the learner's words count for the course they follow, if any. */
export async function followCourse(connection: VoiceConnection, text: string): Promise<void> {
  const { context, conversation, course } = connection;
  if (!course) return;
  const coach = conversation.transcript.messages.filter(({ role }) => role === "assistant");
  const recentAssistant = coach.slice(-6).map(({ content }) => content);
  const said = { sessionId: conversation.id, requestId: randomUuid(), text, recentAssistant };
  // A failed request counts as no answer: the course and its instructions stay as they were.
  const answer = await context.ask<Progress>("voice/course-progress", said).catch(() => undefined);
  if (!answer) return;
  connection.course = answer.course;
  connection.courseInstructions = answer.instructions;
}
