import {
  FREE_CHAT_CARD_REVIEW_REQUEST,
  FREE_CHAT_DUE_REVIEW_REQUEST,
  SPEAKING_REVIEW_SKIP_REQUEST,
} from "../../src/learning/review/review-records";
import type { BackendContext } from "../context";
import type { Understood } from "../mind/understood";
import { asksAbout } from "../mind/written-answer";
import type { Show } from "../replies-in-the-making";
import type { ChatSession } from "./chat-sessions";
import { wantsToKnow } from "./leads/about-learner";
import { type DueLead, dueLead } from "./leads/due-lead";
import { saysSentenceInHand, taskInHand } from "./reviews/session-review";
import { scriptedWishes } from "./scripted-wishes";
import { typedQuestion } from "./typed-question";

export type UnderstoodWords = Understood & {
  /** What the coach then brings up. */
  brings?: DueLead;
  /** What they had to do in a practice: the judgement of a try is about that. */
  task?: string;
};

/** Finds out what typed words ask of the app, and what the coach says to them. Much may happen meanwhile. */
export async function understoodWords(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  show?: Show,
): Promise<UnderstoodWords> {
  const { preparation, review } = session.notes;
  const task = taskInHand(session);
  const asksForReview = words === FREE_CHAT_DUE_REVIEW_REQUEST || words === FREE_CHAT_CARD_REVIEW_REQUEST;
  // Once the app has had a review prepared, it sends the words again that began it.
  if (asksForReview || preparation?.requestId === request) return { wish: "review", coach: "", task };
  // A model might see an ordinary remark in what the button “Skip” says.
  if (words === SPEAKING_REVIEW_SKIP_REQUEST || saysSentenceInHand(session, words)) return { coach: "", task };
  const { status = "chat" } = review ?? {};
  const due = status === "chat" ? dueLead(context, session) : undefined;
  const asks = due?.kind === "profile" && asksAbout(wantsToKnow[due.about]);
  const practises = status === "practice";
  const understood = await context.mind.understands({
    script: () => scriptedWishes(context, session, words),
    practises,
    invitation: due?.words,
    // In a practice, the app has words of its own for what comes next.
    question: () => ({
      ...typedQuestion(context, session, request, practises, asks),
      show: practises ? undefined : show,
    }),
  });
  // A model was told to ask about the learner where that fits; a script wasn't.
  const isGood = asks ? !understood.memory : understood.invites;
  return { ...understood, brings: isGood ? due : undefined, task };
}
