import { withDeadline } from "../../src/common/deadline";
import type { BackendContext } from "../context";
import { isOwnWords, withoutCards } from "../conversations/own-words";
import { explanationInstructions } from "../free-chat/instructions";
import type { LookBack } from "../mind/look-back";
import { kept } from "./kept-reviews";
import type { PastSession } from "./past-sessions";

/** So long a review waits for more than its mistakes. */
const patience = 40_000;

/** What a model tells of a talk, once for all its reviews; nothing where it can't just now. */
export async function lookedBack(
  context: BackendContext,
  learner: string,
  session: PastSession,
): Promise<LookBack | undefined> {
  const { lookBack } = context.mind;
  const known = kept(context, learner, session).lookBack;
  if (known || !lookBack) return known;
  const talk = withoutCards(session.messages).filter((message) => message.role === "assistant" || isOwnWords(message));
  const explain = explanationInstructions(context, learner);
  return withDeadline(patience, (signal) => lookBack(talk, explain, signal)).catch(() => undefined);
}
