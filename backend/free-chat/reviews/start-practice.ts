import { SingleFlight } from "../../../src/common/single-flight";
import type { BackendContext } from "../../context";
import { lookFurther } from "../../corrections/look-at-words";
import { type ChatSession, noted, sessionOf } from "../chat-sessions";
import { hasTyped, keepTurn, turnOf } from "../turns";
import { getReady } from "../typed-question";
import { prepared } from "./preparation";
import { prepareFurther } from "./prepare-further";
import { firstSentence } from "./typed-review";

const starts = new SingleFlight<void>();

/** Begins a practice at the press of a button, and only one however often the press arrives. */
export function startPractice(context: BackendContext, session: ChatSession, request: string): Promise<void> {
  return starts.run(() => start(context, session, request), `${session.learner} ${request}`);
}

async function start(context: BackendContext, { learner, id }: ChatSession, request: string): Promise<void> {
  const current = () => sessionOf(context, learner, id);
  const { notes } = current();
  const known = turnOf(context, learner, request);
  if (notes.review?.status === "practice" || known?.coach !== undefined) return;
  const ready = notes.preparation?.requestId === request && prepared(notes.preparation, context.clock.now());
  if (!ready) {
    // What was said a moment ago can be practised at once.
    await lookFurther(context, learner).catch(() => {});
    await prepareFurther(context, current(), { requestId: request, completed: 0, scans: 0 });
  }
  const session = current();
  // Another practice has begun meanwhile.
  if (session.notes.review?.status === "practice") return;
  const voiceRests = known?.learner === undefined && !hasTyped(context, session);
  const reply = firstSentence(context, session, request, known?.learner, { voiceRests });
  keepTurn(context, { session: id, request, learner: known?.learner, coach: reply.coach, practice: true });
  getReady(context, noted(context, session, reply.notes));
}
