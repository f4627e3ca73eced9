import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";
import { factsInstructions } from "../memory/known-facts";
import type { Said } from "../mind/language-model";
import type { WrittenQuestion } from "../mind/latest-words";
import { newestSaid } from "../mind/newest-said";
import { seesCards, wasInvited, wasOffered } from "../mind/written-answer";
import { cardsOffered } from "../voice/found-cards";
import { cameBack } from "./came-back";
import type { ChatSession, SessionNotes } from "./chat-sessions";
import { earlierChats } from "./earlier-chats";
import {
  conversationInstructions,
  nextSentenceWaits,
  sentenceInstructions,
  writtenPracticeInstructions,
} from "./instructions";
import { offeredBy } from "./leads/lead";
import { readableAfter, readableTalk } from "./readable-talk";
import { isStillToCome, reviewContext } from "./reviews/session-review";
import { questionsFor } from "./reviews/stored-reviews";
import { messagesOf, turnOf } from "./turns";

/** A try is about the sentence in hand: so many letters of the talk tell enough. */
const mostInPractice = 6000;

/** The learner may write soon: a slow model already reads what there is. */
export function getReady(context: BackendContext, session: ChatSession): void {
  const practises = session.notes.review?.status === "practice";
  context.mind.getReady?.(typedQuestion(context, session, undefined, practises), practises);
}

/** What a model has to know to answer typed words. What often changes stands behind the talk, in `now`. */
export function typedQuestion(
  context: BackendContext,
  session: ChatSession,
  request?: string,
  practises = false,
  asks: string | false = false,
): WrittenQuestion {
  const { learner, notes } = session;
  const { offers, cardsLeft } = notes;
  const said = saidUpTo(context, session, request);
  const talk = `${session.id} ${readableAfter(context, learner)}`;
  if (practises) {
    // A try that the coach never answered isn't judged together with the next one.
    const answered = said.filter(({ role }, place) => role === "assistant" || said[place + 1]?.role !== "user");
    const latest = newestSaid(answered, mostInPractice / 3, mostInPractice);
    const review = reviewContext(context, session);
    const questions = questionsFor(context, session, review.points);
    const now = [isStillToCome(session) ? nextSentenceWaits : sentenceInstructions(review, questions)];
    return { instructions: writtenPracticeInstructions(context, learner), said: latest, talk, now };
  }
  const facts = factsInstructions(context, learner, ({ sessionId }) => sessionId !== session.id);
  const instructions = [
    conversationInstructions(context, learner, { inWriting: true, knowsApp: true, facts }),
    earlierChats(context, session),
  ];
  const offered = offeredBy(notes.leads?.open);
  const now = [
    factsInstructions(context, learner, ({ sessionId }) => sessionId === session.id),
    cameBack(context, session),
    (offers ?? cardsLeft) && cardsSeen(context, learner, notes),
    notes.review?.status === "offered" && wasInvited,
    offered && wasOffered(cardsOffered(context, learner, offered).map(inShort)),
    asks,
  ];
  return {
    instructions: instructions.filter(Boolean).join("\n"),
    said,
    talk,
    now: now.flatMap((note) => note || []),
  };
}

/** The first one is named in the offer. Of the others, titles must do: a model at home reads this while the learner waits. */
const inShort = ({ title, description }: FreeChatCard, place: number) =>
  place === 0 ? { title, description: sentences(description)[0]?.trim() } : { title };

/** The cards on the screen, or just gone from it, with what the coach can tell of them. */
function cardsSeen(context: BackendContext, learner: string, { offers, cardsLeft }: SessionNotes): string {
  const cards = (offers ?? cardsLeft)?.cards ?? [];
  return seesCards(
    cards.map((card) => cardsOffered(context, learner, [card.id])[0] ?? card),
    !offers,
  );
}

/** The chat up to the words of a request, or to its end, as far as a model may read it. Those words are always there. */
export function saidUpTo(context: BackendContext, session: ChatSession, request?: string): Said[] {
  const turn = turnOf(context, session.learner, request);
  const messages = messagesOf([...readableTalk(context, session, turn?.position), ...(turn ? [turn] : [])]);
  return newestSaid(messages.map(({ role, content }) => ({ role, content })));
}
