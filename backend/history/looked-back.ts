import { withDeadline } from "../../src/common/deadline";
import { SingleFlight } from "../../src/common/single-flight";
import type { BackendContext } from "../context";
import { isOwnWords, withoutCards } from "../conversations/own-words";
import { explanationInstructions } from "../free-chat/instructions";
import type { LookBack } from "../mind/look-back";
import { covered, keepLookBack, kept } from "./kept-reviews";
import type { PastSession } from "./past-sessions";

/** Whoever opens a review while a model still looks back waits for the same. */
const underWay = new SingleFlight<LookBack>();

/**
 * What a model tells of a talk, once for all its reviews; nothing where it can't just now. What takes longer than the
 * `patience` of whoever asks goes on, and is there for the next review.
 */
export async function lookedBack(
  context: BackendContext,
  learner: string,
  session: PastSession,
  patience: number,
): Promise<LookBack | undefined> {
  const { lookBack } = context.mind;
  const known = kept(context, learner, session).lookBack;
  if (known || !lookBack) return known;
  const look = async () => {
    const talk = withoutCards(session.messages).filter(
      (message) => message.role === "assistant" || isOwnWords(message),
    );
    const told = await lookBack(talk, explanationInstructions(context, learner));
    keepLookBack(context, learner, session, told);
    return told;
  };
  const talkSoFar = `${learner} ${session.id} ${covered(session)}`;
  return withDeadline(patience, () => underWay.run(look, talkSoFar)).catch(() => undefined);
}
