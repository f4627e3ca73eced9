import { nowAbout } from "../coach/answer";
import { put, turnTo } from "../coach/memory";
import { newsIn } from "../coach/news";
import { spoken } from "../coach/phrase";
import { cardWishes, chooseSpeed } from "../coach/small-talk";
import { sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";
import type { Understood } from "../mind/understood";
import { heard } from "../wishes/heard";
import { askedCard, stillChooses } from "./asked-card";
import { chosenSubject } from "./cards";
import type { ChatSession } from "./chat-sessions";
import { immediateCorrection, isGoodMoment, ordinaryAnswer, promisedBeside } from "./conversation";
import { besideTry, otherSubject, takesLeave, wantsCards, wantsNoInvitation, wantsToStop } from "./reviews/assess-try";
import { acceptsInvitation, declinesReview, invitationsWish, refusesInvitation } from "./reviews/invitations";
import { reviewContext } from "./reviews/session-review";

/** What typed words ask for, as far as patterns tell, and the script's answer. */
export function scriptedWishes(context: BackendContext, session: ChatSession, words: string): Understood {
  const declines = declinesReview(session, words);
  const understood = wishIn(context, session, words);
  // A subject that has just been named comes first, and so does news.
  const goesOn = understood.memory?.thread === session.notes.coach.thread && !newsIn(words);
  return { declines, invites: goesOn && isGoodMoment(context, session), ...understood };
}

function wishIn(context: BackendContext, session: ChatSession, said: string): Understood {
  const { coach: memory, review } = session.notes;
  const { status = "chat" } = review ?? {};
  const inPractice = status === "practice" && wishInPractice(context, session, said);
  if (inPractice) return inPractice;
  // "I don't understand. Do you have a story?" leaves what it was about.
  const leaves = status === "practice" || heard(said, ["meaning"]) !== undefined;
  const words = (leaves && sentences(said).filter(asksForCards).join("")) || said;
  if (status === "offered" && acceptsInvitation(words)) return { wish: "review", coach: "" };
  const invitations = invitationsWish(session, words);
  if (!invitations && status !== "chat" && refusesInvitation(words)) return { wish: "not_now", coach: "" };
  const card = askedCard(session, words);
  if (card && !chosenSubject(session, words)) return { wish: "card", about: card.title, coach: "", memory };

  const answer = ordinaryAnswer(context, session, words);
  const wish = invitations ?? answer.wish;
  if (wish !== "review" && stillChooses(session, words)) return { wish: "choosing", coach: answer.text, memory };
  if (wish === "slower" || wish === "faster") {
    // The app wouldn't hear of a change.
    const said = [...immediateCorrection(context, session, words), spoken([chooseSpeed])].join(" ");
    const { text: coach, memory: after } = put(memory, said);
    return { wish, coach, memory: after };
  }
  const { text, memory: after, lead } = answer;
  return { wish, about: words, coach: text, memory: after, lead };
}

const asksForCards = (sentence: string) => heard(sentence, cardWishes) !== undefined;

/** Nothing where the learner would rather see cards than practise. */
function wishInPractice(context: BackendContext, session: ChatSession, words: string): Understood | undefined {
  const review = reviewContext(context, session);
  if (wantsCards(review, words)) return undefined;
  if (wantsNoInvitation(review, words)) {
    const { text: coach, memory } = promisedBeside(session, "pause_invitations");
    return { wish: "pause_invitations", coach, memory };
  }
  const beside = besideTry(review, words);
  if (wantsToStop(beside)) return { wish: takesLeave(beside) ? "goodbye" : "not_now", coach: "" };
  const subject = otherSubject(review, words);
  if (!subject) return { coach: "" };
  const turned = turnTo(session.notes.coach, subject.id);
  const { text: coach, memory } = put(turned, spoken(nowAbout, { subject: subject.name[0] }));
  return { wish: "not_now", coach, memory };
}
