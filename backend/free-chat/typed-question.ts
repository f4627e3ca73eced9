import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import type { BackendContext } from "../context";
import { isStory, libraryCards } from "../library/library-cards";
import { factsInstructions } from "../memory/known-facts";
import { storedMemory } from "../memory/stored-memory";
import type { Said } from "../mind/language-model";
import type { WrittenQuestion } from "../mind/latest-words";
import { newestSaid } from "../mind/newest-said";
import { cameBack } from "./cards";
import type { ChatSession } from "./chat-sessions";
import { earlierChats } from "./earlier-chats";
import { conversationInstructions, sentenceInstructions, writtenPracticeInstructions } from "./instructions";
import { readableTalk } from "./readable-talk";
import { reviewContext } from "./reviews/session-review";
import { questionsFor } from "./reviews/stored-reviews";
import { messagesOf, turnOf } from "./turns";

/** What a model has to know to answer typed words. What often changes stands behind the talk, in `now`. */
export function typedQuestion(
  context: BackendContext,
  session: ChatSession,
  request: string,
  practises: boolean,
): WrittenQuestion {
  const { learner, notes } = session;
  const { offers } = notes;
  const said = saidUpTo(context, session, request);
  if (practises) {
    // A try that the coach never answered isn't judged together with the next one.
    const answered = said.filter(({ role }, place) => role === "assistant" || said[place + 1]?.role !== "user");
    const review = reviewContext(context, session);
    const questions = questionsFor(context, session, review.points);
    const now = [sentenceInstructions(review, questions)];
    return { instructions: writtenPracticeInstructions(context, learner), said: answered, now };
  }
  const titles = offers?.cards.map(({ title }) => JSON.stringify(title));
  const facts = factsInstructions(context, learner, ({ sessionId }) => sessionId !== session.id);
  const instructions = [
    conversationInstructions(context, learner, { inWriting: true, facts }),
    earlierChats(context, session),
    textsOf(context, learner),
  ];
  const now = [
    factsInstructions(context, learner, ({ sessionId }) => sessionId === session.id),
    cameBack(context, session),
    titles && `They see these cards: ${titles.join(", ")}.`,
    // The invitation itself isn't there any more if the learner has deleted something since.
    said.length === 1 &&
      notes.review?.status === "offered" &&
      "You have just offered to practise a sentence of theirs.",
  ];
  return {
    instructions: instructions.filter(Boolean).join("\n"),
    said,
    talk: `${session.id} ${storedMemory(context, learner).changedAt ?? ""}`,
    now: now.flatMap((note) => note || []),
  };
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

/** The chat up to the words of a request, or to its end, as far as a model may read it. Those words are always there. */
export function saidUpTo(context: BackendContext, session: ChatSession, request?: string): Said[] {
  const turn = turnOf(context, session.learner, request);
  const messages = messagesOf([...readableTalk(context, session, turn?.position), ...(turn ? [turn] : [])]);
  return newestSaid(messages.map(({ role, content }) => ({ role, content })));
}
