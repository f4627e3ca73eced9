import { DIALOGUE_TURNS } from "../../src/realtime/protocol/review-delivery";
import type { BackendContext } from "../context";
import { isRefused } from "../corrections/kept-mistakes";
import type { ChatSession } from "./chat-sessions";
import { readableTalk } from "./readable-talk";

export const EARLIER_TALK = "Earlier in this chat, shortened: ";

const mostExchanges = 12;
const longestText = 160;

/** What was said in the chat, aloud or in writing, before the newest exchanges: those the app tells the speech model itself. */
export function earlierTalk(context: BackendContext, session: ChatSession): string | undefined {
  const turns = readableTalk(context, session).slice(-mostExchanges - DIALOGUE_TURNS);
  const exchanges = turns.filter(({ learner, coach }) => learner && coach);
  const earlier = exchanges
    .slice(0, -DIALOGUE_TURNS)
    .filter(({ learner = "" }) => !isRefused(context, session.learner, learner));
  if (earlier.length === 0) return undefined;
  const said = earlier.map(({ learner = "", coach = "" }) => ({ learner: shortened(learner), you: shortened(coach) }));
  return `${EARLIER_TALK}${JSON.stringify(said)}`;
}

export function shortened(text: string, longest = longestText): string {
  return text.length > longest ? `${text.slice(0, longest)}…` : text;
}
