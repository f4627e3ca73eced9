import type { BackendContext } from "../../context";
import { conversationOf } from "../../conversations/conversations";
import { meantIn } from "../../conversations/lead";
import { readableAfter, readableMessages } from "../../free-chat/readable-talk";
import type { Script, ScriptedCall } from "../../speech-model/script";
import { cardId, replyAloud, replyFailed } from "./reply-aloud";
import { END_TOOL, PRACTICE_TOOL } from "./topic-tools";

type Line = { learner: string; conversation: string; gated: boolean };

/** A conversation with a coach who leads it, as the speech model plays it. */
export function topicScript(context: BackendContext, { learner, conversation: id, gated }: Line): Script {
  return {
    before: () => readableMessages(context, conversationOf(context, learner, id)),
    lastDeletion: () => readableAfter(context, learner),
    goesOn: true,
    unasked: () => conversationOf(context, learner, id).aloud?.text ?? "",
    unsaid: () => replyFailed(context, learner, id),
    meant: (heard) => meantIn(context, conversationOf(context, learner, id), heard),
    turn(said) {
      const words = said.trim();
      const acts = gated ? undefined : ownActs(() => replyAloud(context, learner, id, words));
      return {
        // Nobody understands here, so that the words alone must tell.
        call: () => (gated ? { values: { recognition: null } } : undefined),
        act: () => acts?.next().value,
        coach: () => replyAloud(context, learner, id, words).text,
      };
    },
  };
}

/** Without a silent call before each reply, the model itself shows what belongs to its reply, and ends the conversation. */
function* ownActs(reply: () => ReturnType<typeof replyAloud>): Generator<ScriptedCall, undefined> {
  const { card, ends } = reply();
  if (card) yield { tool: PRACTICE_TOOL, values: { id: cardId(card) } };
  if (ends) yield { tool: END_TOOL };
}
