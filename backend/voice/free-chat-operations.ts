import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import { reviewAssessmentBasis } from "../../src/realtime/protocol/requests/review-tool-schemas";
import type { SpokenPreferenceReceipt } from "../../src/realtime/protocol/turn-client-types";
import { suggestedThreads } from "../coach/memory";
import { spoken } from "../coach/phrase";
import { farewell, haveALook } from "../coach/small-talk";
import type { BackendContext } from "../context";
import { cameBack } from "../free-chat/came-back";
import { type ChatSession, noted, sessionOf } from "../free-chat/chat-sessions";
import { lastTurn } from "../free-chat/current-session";
import { earlierChats } from "../free-chat/earlier-chats";
import { earlierTalk } from "../free-chat/earlier-talk";
import { conversationInstructions, tellResult } from "../free-chat/instructions";
import { dueLead } from "../free-chat/leads/due-lead";
import { offeredBy, openOffer } from "../free-chat/leads/lead";
import { practiceOfferedIn } from "../free-chat/offers/kinds";
import { type InvitationsWish, keepInvitationsWish, promised } from "../free-chat/reviews/invitations";
import { prepareFurther } from "../free-chat/reviews/prepare-further";
import { decided, reviewContext } from "../free-chat/reviews/session-review";
import { questionsFor } from "../free-chat/reviews/stored-reviews";
import { firstSentence } from "../free-chat/reviews/typed-review";
import { sessionAnswer } from "../free-chat/session-answer";
import { keepTurn, turnOf } from "../free-chat/turns";
import { rememberFacts } from "../memory/known-facts";
import { toldOf } from "../mind/written-answer";
import { sayThis } from "../speech-model/exact-words";
import { withHowThingsStand } from "../speech-model/how-things-stand";
import { cardsOffered } from "./found-cards";
import { carriedOut, inTheReply, routed } from "./operations";
import { standing } from "./spoken-turn";

type Wish = {
  recognition: Recognition;
  requestId: string;
  learnerText: string;
  /** The learner doesn't know what to talk about. */
  needsTopic: boolean;
  /** The coach may say something before it carries out the wish. */
  acknowledges: boolean;
  /** It would like to tell the learner of a kind of practice that is new to them. */
  invites: boolean;
};

/** Does what the learner wants in free chat, and prepares what the coach answers. */
export async function carriedOutInChat(
  context: BackendContext,
  before: ChatSession,
  wish: Wish,
): Promise<SpokenPreferenceReceipt> {
  const { requestId, recognition } = wish;
  const heard = noted(context, before, { spokenWish: { request: requestId, id: recognition.intent?.id } });
  rememberFacts(context, heard.learner, recognition, { sessionId: heard.id, requestId });
  const names = recognition.intent?.id === "request_review" && heard.notes.review?.status === "practice";
  const done = names ? await goOnWithNamed(context, heard, wish) : operation(context, heard, wish);
  const session = sessionOf(context, heard.learner, heard.id);
  const told = done.recognitionExecution?.program?.tellLearner !== undefined;
  const leaves = session.notes.leaving?.request === requestId;
  const due = recognition.intent ? undefined : dueLead(context, session);
  const introduces = wish.invites && due?.kind === "onboarding" && due.words;
  const rules = [conversationInstructions(context, session.learner), earlierChats(context, session)];
  const now = [
    earlierTalk(context, session),
    told && tellResult,
    !names && !leaves && practiceWaits(context, session),
    cameBack(context, session),
    whatWasOffered(context, session),
    wish.needsTopic && subjectsFor(session),
    leaves && sayGoodbye,
    introduces && `End with this, in your own words, in place of another question: “${introduces}”`,
    due?.kind === "profile" && askAboutLearner,
  ];
  return {
    ok: true,
    persisted: false,
    ...done,
    ...(introduces && { nativeProactiveInvitation: true }),
    conversationReply: {
      requestId: wish.requestId,
      status: "prepared",
      instructions: withHowThingsStand(rules.filter(Boolean).join("\n"), now),
    },
  };
}

const askAboutLearner =
  "If the data has a `profileQuestion`, answer the learner first, and then ask exactly that, in place of another question.";

const sayGoodbye = "The learner is leaving: answer what else they said, say goodbye, and ask nothing.";

/** "A picture of what?" asks about what the coach has offered by itself. */
function whatWasOffered(context: BackendContext, { learner, notes }: ChatSession): string | undefined {
  const offered = offeredBy(notes.leads?.open);
  return offered && `You have just offered them something to do: ${toldOf(cardsOffered(context, learner, offered))}.`;
}

function subjectsFor({ notes }: ChatSession): string {
  const [first, second] = suggestedThreads(notes.coach).map(({ name: [subject] }) =>
    subject.replace(/^your /, "their "),
  );
  return `They don't know what to talk about, so choose for them: something that they like or have told you about, or ${first} or ${second}, but nothing that they dislike. Begin with it at once, and end with one easy question.`;
}

/** For a reply that has nothing to do with the sentence in hand. */
function practiceWaits(context: BackendContext, session: ChatSession): string | undefined {
  const { review } = session.notes;
  const point = review?.status === "practice" && review.points[review.index];
  if (!point) return undefined;
  const sentence = JSON.stringify(point.improved);
  const question = questionsFor(context, session, [point])[point.improved];
  const task =
    review.promptMode === "application"
      ? `your invitation to a sentence of their own that is made like ${sentence}${question ? `, and your question for it: ${question}` : ""}`
      : `that sentence, so that they can say it: ${sentence}`;
  return `The learner is in the middle of practising a sentence. Answer in a few words only, and end with ${task}`;
}

/** What the learner may want of a review that is offered or under way. */
const reviewWishes = [
  "practice_review",
  "accept_invitation",
  "decline_invitation",
  "skip_invitation",
  "decline_review",
];

function operation(context: BackendContext, session: ChatSession, wish: Wish): SpokenPreferenceReceipt {
  const { intent, needsClarification } = wish.recognition;
  const { id } = intent ?? {};
  const { status = "chat" } = session.notes.review ?? {};
  if (!needsClarification) {
    const aboutReview = id ? status !== "chat" && reviewWishes.includes(id) : status === "practice";
    const looks = wish.acknowledges && context.mind.speaksFreely ? { operationReply: looksFor(wish) } : undefined;
    if (id === "request_review") return { ...reviewDecision(context, session), ...looks };
    if (aboutReview) return reviewDecision(context, session);
    if (id === "request_content" || id === "open_content") {
      const recognitionExecution = routed("freeChatCardSearch", { outcome: "native_search_pending" });
      return { recognitionExecution, ...(id === "request_content" && looks) };
    }
    const offered = answerToOffer(context, session, wish);
    if (offered) return offered;
    if (id === "stop_activity") return goodbye(context, session, wish);
    if (id === "pause_invitations" || id === "resume_invitations") return invitations(context, session, id);
  }
  return carriedOut(context, session.learner, wish.recognition);
}

/** A model takes a while to choose cards, and longer for sentences to practise. */
const looksFor = ({ requestId }: Wish) => ({
  requestId,
  phase: "acknowledgement",
  status: "prepared",
  instructions: sayThis(spoken([haveALook])),
});

/** A yes to what the coach has offered by itself, or in a model's own words, brings the cards: the app finds them by this query. */
function answerToOffer(
  context: BackendContext,
  session: ChatSession,
  { recognition, learnerText }: Wish,
): SpokenPreferenceReceipt | undefined {
  const open = openOffer(session.notes.leads?.open);
  const { id } = recognition.intent ?? {};
  const introduced = open?.kind === "onboarding";
  const mode = open ? "any" : practiceOfferedIn(lastTurn(context, session)?.coach);
  if (!mode) return undefined;
  if (id === "accept_invitation") {
    const query = {
      query: learnerText.trim().slice(0, 200) || "what you have offered",
      mode,
      subjects: [],
      excludedSubjects: [],
      unseenOnly: false,
      requested: true,
    };
    const recognitionExecution = routed("freeChatCardSearch", { outcome: "native_search_pending" });
    return introduced
      ? { recognitionExecution, nativeOnboarding: { onboarding: null, query } }
      : { recognitionExecution, nativeCardInvitation: { query } };
  }
  if (id !== "decline_invitation" || !introduced) return undefined;
  const onboarding = { action: "decline", quote: learnerText.slice(0, 300) } as const;
  return { recognitionExecution: inTheReply, nativeOnboarding: { onboarding } };
}

/** Who wants no more invitations declines the open one, too, or ends the practice, and still gets one when they ask for it. */
function invitations(context: BackendContext, session: ChatSession, wish: InvitationsWish): SpokenPreferenceReceipt {
  const declines = wish === "pause_invitations" && (session.notes.review?.status ?? "chat") !== "chat";
  const exchange = { request: "", learner: "", coach: "" };
  if (declines)
    noted(context, session, decided(context, session, { action: "decline", requested: true, points: [] }, exchange));
  keepInvitationsWish(context, session.learner, wish);
  const program = { outcome: "applied", tellLearner: promised(wish) };
  return { recognitionExecution: routed("reviewInvitations", program) };
}

/** So long the choice may take; the app gives up a little later. */
const patience = 25_000;

/** The learner would rather practise another sentence: the coach comes to it at once. */
async function goOnWithNamed(
  context: BackendContext,
  before: ChatSession,
  { requestId, learnerText }: Wish,
): Promise<SpokenPreferenceReceipt> {
  const choice = { requestId, completed: 0, scans: 0, wish: learnerText };
  await prepareFurther(context, before, choice, { patience });
  const session = sessionOf(context, before.learner, before.id);
  // Whoever has hung up meanwhile goes on with the sentence that they see.
  if (turnOf(context, session.learner, requestId)) return reviewDecision(context, session);
  const { coach, notes } = firstSentence(context, session, requestId, learnerText, { typed: false });
  noted(context, session, notes);
  return { recognitionExecution: routed("applyFreeChatReview", { outcome: "applied", tellLearner: coach }) };
}

/** The app decides on the review itself; in practice it checks that both sides mean the same sentence. */
function reviewDecision(context: BackendContext, session: ChatSession): SpokenPreferenceReceipt {
  const basis = reviewAssessmentBasis(reviewContext(context, session));
  const program = { outcome: "native_review_pending", ...(basis && { reviewAssessmentBasis: basis }) };
  return { recognitionExecution: routed("applyFreeChatReview", program) };
}

/**
 * Once the app hears that the conversation is over, nobody speaks any more, and it doesn't save this turn. So a coach with
 * words of its own says goodbye first, and the conversation is over when that is saved.
 */
function goodbye(
  context: BackendContext,
  session: ChatSession,
  { requestId, learnerText }: Wish,
): SpokenPreferenceReceipt {
  if (context.mind.speaksFreely) {
    noted(context, session, { leaving: { request: requestId, from: standing(context, session) } });
    return { recognitionExecution: inTheReply };
  }
  keepTurn(context, { session: session.id, request: requestId, learner: learnerText, coach: spoken([farewell]) });
  const ended = noted(context, session, { closedAt: context.clock.now() });
  return {
    recognitionExecution: routed("endConversation", { outcome: "ended" }),
    conversationEnded: true,
    conversationState: sessionAnswer(context, ended),
  };
}
