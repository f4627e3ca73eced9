import { namedFirst, offeredActivities, sayItAfterMe } from "../activities/activity-cards";
import { asksToPronounce } from "../coach/about-english/asks-to-pronounce";
import { allRight } from "../coach/answer";
import { aside, ownWay, put, recalls } from "../coach/memory";
import { whatHelps } from "../coach/news-talk";
import { spoken } from "../coach/phrase";
import { cardWishes, comfort, farewell, hereItIs, takeOne } from "../coach/small-talk";
import { sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";
import { offeredTexts } from "../library/library-cards";
import type { WrittenWish } from "../mind/understood";
import { scenesIn } from "../topics/named-scenes";
import { shortLesson } from "../topics/subjects/short-lesson";
import { offerOfTopic } from "../topics/topic-cards";
import { chosenCards } from "../voice/found-cards";
import { meantCard } from "./asked-card";
import { cardsToTalk, offerOf, topicsToChoose } from "./cards";
import type { ChatSession, OfferedCard, SessionNotes } from "./chat-sessions";
import { broughtUp } from "./leads/bring-up";
import type { DueLead } from "./leads/due-lead";
import { openOffer } from "./leads/lead";
import { leadsAfter, mayLead } from "./leads/pace";
import { cardsOnCondition, noneLikeThat } from "./offers/on-condition";
import { keepInvitationsWish } from "./reviews/invitations";
import { reviewSpeech } from "./reviews/review-speech";
import { taskInHand } from "./reviews/session-review";
import { declineReview, type Preparing, practised, startReview, type TypedReply } from "./reviews/typed-review";
import type { UnderstoodWords } from "./understood-words";

/** The reply to a learner who may be in danger, whatever else they have asked for. */
export function comforted(context: BackendContext, session: ChatSession, request: string, words: string): TypedReply {
  const offered = session.notes.review?.status === "offered";
  const declined = offered ? declineReview(context, session, request, words).notes : {};
  // Nothing to play stands beside that.
  const cards = { offers: undefined, cardsLeft: undefined };
  return { coach: spoken(comfort), notes: { ...declined, ...cards, coach: aside(session.notes.coach, whatHelps) } };
}

/** During a practice, all other wishes are about the sentence that the learner practises. */
const leadsAway: readonly (WrittenWish | undefined)[] = [...cardWishes, "pause_invitations", "resume_invitations"];

/**
 * Does what typed words ask for, whether a script or a model has understood them, and answers. Nothing is kept yet, except
 * whether the learner wants to be invited to practise, and what they are invited to.
 */
export function replyTo(
  context: BackendContext,
  session: ChatSession,
  request: string,
  words: string,
  understood: UnderstoodWords,
): TypedReply | Preparing {
  const { wish, about = "", attempt, another, waits, coach, lead, brings } = understood;
  const { memory = ownWay(session.notes.coach) } = understood;
  const { closedAt, cardsLeft, offers, preparation, review } = session.notes;
  const { status = "chat" } = review ?? {};
  // The learner has ended the chat meanwhile.
  if (closedAt !== undefined) return { coach: coach || spoken([farewell]), notes: {} };
  const leaves = wish === "goodbye";
  const refuses = wish === "not_now";
  const stops = leaves || refuses;
  // If the learner has gone on in another tab meanwhile, the judgement of their try comes too late.
  const tooLate = (attempt || status === "practice") && understood.task !== taskInHand(session);
  if (tooLate && !stops && another === undefined && !leadsAway.includes(wish))
    return { coach: coach || spoken([allRight]), notes: {}, practice: attempt !== undefined };
  const named = another !== undefined || (preparation?.requestId === request && preparation.replaces);
  if (status === "practice" && named) {
    const beside = { attempt: tooLate ? undefined : attempt, remark: coach };
    return startReview(context, session, request, words, { wish: another, beside, replaces: true });
  }
  if (status === "practice" && !leadsAway.includes(wish)) {
    const judged = {
      stops,
      leaves,
      attempt: tooLate ? ("clarification" as const) : attempt,
      remark: refuses ? undefined : coach,
      waits,
    };
    const reply = practised(context, session, request, words, judged);
    if (!refuses || !coach || reply.notes.review?.status !== "chat") return reply;
    // The coach has taken up what they would rather talk about. A script says first that the practice is over.
    const over = understood.memory ? `${spoken(reviewSpeech.stopped)} ` : "";
    return { ...reply, coach: over + coach, notes: { ...reply.notes, coach: memory } };
  }
  if (wish === "review") {
    const reply = startReview(context, session, request, words, { wish: about, beside: { remark: coach } });
    // The coach's question is over: the learner answered it before they asked for the practice.
    const goesOn = understood.memory && { ...understood.memory, put: 1 };
    return "preparation" in reply ? { ...reply, goesOn } : reply;
  }
  const declined =
    status === "chat" ? undefined : declineReview(context, session, request, words, tooLate ? undefined : attempt);
  if (declined && wish === "not_now" && !coach) return declined;
  if (wish === "pause_invitations" || wish === "resume_invitations") {
    keepInvitationsWish(context, session.learner, wish);
  }

  const notes = { ...declined?.notes, coach: memory };
  const practice = declined?.practice;
  const card = wish === "card" && meantCard(session, about);
  if (card) {
    const cardOpening = { requestId: request, cardId: card.id };
    return {
      practice,
      coach: coach || spoken([hereItIs]),
      notes: { ...notes, offers: offerOf([card]), cardOpening },
    };
  }
  // Until it is clear which one they want, the cards stay.
  if (wish === "choosing" || (wish === "card" && offers)) {
    const shown = offers ?? (cardsLeft && offerOf(cardsLeft.cards));
    return { practice, coach: coach || spoken([takeOne]), notes: { ...notes, offers: shown } };
  }
  const offer = wish === "accepted" ? openOffer(session.notes.leads?.open) : undefined;
  const accepted = offer && cardsOnCondition(context, session, offer, words);
  const cards = accepted
    ? chosenCards(
        context,
        session,
        accepted.cards.map(({ id }) => id),
      )
    : wantedCards(context, session, wish, about);
  if (cards?.length === 0) {
    const goesOn = put(memory, [allRight]);
    return { practice, coach: goesOn.text, notes: { ...notes, coach: goesOn.memory, offers: undefined } };
  }
  const reply = {
    practice,
    coach: coach || spoken([leaves ? farewell : accepted?.fits === false ? noneLikeThat : cards ? takeOne : allRight]),
    notes: { ...notes, offers: cards && offerOf(cards), ...(lead && leadsAfter(context, session, { lead })) },
  };
  // Something else may have been brought up in another tab meanwhile.
  const leads = brings && !wish && !declined && mayLead(context, session);
  return leads ? withLead(context, session, { request, learner: words }, reply, brings) : reply;
}

function wantedCards(
  context: BackendContext,
  session: ChatSession,
  wish: WrittenWish | undefined,
  about: string,
): OfferedCard[] | undefined {
  if (wish === "subjects") return cardsToTalk(context, session);
  if (wish === "activities" && asksToPronounce(about)) return offeredActivities([sayItAfterMe]);
  if (wish === "activities") return namedFirst(offeredActivities(), about);
  if (wish === "grammar") return [offerOfTopic(shortLesson)];
  if (wish === "pictures") return topicsToChoose(context, session, "picture_talk");
  if (wish === "scenes") return topicsToChoose(context, session, "role_play", scenesIn(about));
  if (wish === "stories") return offeredTexts(context, session.learner, "story", about);
  // A card that isn't on the screen is a text, if it is anything.
  const texts = wish === "articles" || wish === "card";
  return texts ? offeredTexts(context, session.learner, "read_and_listen", about) : undefined;
}

/** At a natural pause the coach brings something up, in place of its next question. */
function withLead(
  context: BackendContext,
  session: ChatSession,
  said: { request: string; learner: string },
  { coach: answer, notes }: TypedReply & { notes: Pick<SessionNotes, "coach"> },
  lead: DueLead,
): TypedReply {
  if (!lead.words)
    return { coach: answer, notes: { ...notes, ...broughtUp(context, session, lead, { ...said, coach: answer }) } };
  const coach = [withoutQuestion(answer), lead.words].join(" ").trim();
  const after = broughtUp(context, session, lead, { ...said, coach });
  // Nobody has heard the question this time.
  const put = Math.max(0, notes.coach.put - 1);
  const place = { ...notes.coach, put, ...(put === 0 && { begun: undefined }) };
  return { coach, notes: { ...notes, coach: place, ...after } };
}

function withoutQuestion(text: string): string {
  const said = sentences(text);
  const kept = text.endsWith("?") ? said.slice(0, -1).filter((sentence) => !recalls(sentence)) : said;
  return kept.join("").trim();
}
