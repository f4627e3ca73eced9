import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { BackendContext } from "../context";
import { isStory, libraryCards } from "../library/library-cards";
import type { Question, Said } from "../mind/language-model";
import { newestSaid } from "../mind/newest-said";
import { cameBack } from "./cards";
import type { ChatSession } from "./chat-sessions";
import { earlierChats } from "./earlier-chats";
import { conversationInstructions, writtenPracticeInstructions } from "./instructions";
import { reviewContext } from "./reviews/session-review";
import { questionsFor } from "./reviews/stored-reviews";
import { messagesOf, turnOf, turnsBefore } from "./turns";

/** The newest of the chat. */
const mostTurns = 30;

/** What a model has to know to answer typed words. */
export function typedQuestion(
  context: BackendContext,
  session: ChatSession,
  request: string,
  practises: boolean,
): Question {
  const { learner, notes } = session;
  const { offers } = notes;
  const said = saidUpTo(context, session, request);
  if (practises) {
    // A try that got no answer is no part of the next one.
    const answered = said.filter(({ role }, place) => role === "assistant" || said[place + 1]?.role !== "user");
    const review = reviewContext(context, session);
    const questions = questionsFor(context, session, review.points);
    const instructions = writtenPracticeInstructions(context, learner, review, questions);
    return { instructions, said: answered };
  }
  const titles = offers?.cards.map(({ title }) => JSON.stringify(title));
  const instructions = [
    conversationInstructions(context, learner, { inWriting: true }),
    textsOf(context, learner),
    earlierChats(context, session),
    cameBack(context, session),
    titles && `They see these cards: ${titles.join(", ")}.`,
  ];
  return { instructions: instructions.filter(Boolean).join("\n"), said };
}

/** What there is to read and to hear, so that the coach promises nothing else. */
function textsOf(context: BackendContext, learner: string): string {
  const cards = libraryCards(context, learner);
  const listed = (chosen: readonly FreeChatCard[]) =>
    chosen
      .map(
        ({ title, verifiedTagTerms = [] }) => `${JSON.stringify(title)} (${verifiedTagTerms.slice(0, 3).join(", ")})`,
      )
      .join("; ");
  const articles = cards.filter((card) => !isStory(card));
  return `The stories, with their subjects: ${listed(cards.filter(isStory))}.\nThe articles: ${listed(articles)}.`;
}

/** The chat up to the words of a request, or to its end. */
export function saidUpTo(context: BackendContext, session: ChatSession, request?: string): Said[] {
  const { position = Number.MAX_SAFE_INTEGER } = turnOf(context, session.learner, request) ?? {};
  const messages = messagesOf(turnsBefore(context, session.id, position + 0.5, mostTurns));
  return newestSaid(messages.map(({ role, content }) => ({ role, content })));
}
