/*
 * Plays the coach's side of a spoken free chat by rules: it reads the learner's words as an intent
 * and finds the words that the coach says. Only the learner and the session id are held on to, and
 * the session is read anew for each use, so notes made between turns count. Within a turn, `call`
 * answers with structured values and `coach` with text, both from the same words. The order of the
 * checks in `wishOf` decides what words mean that could be read in several ways.
 */
import { listOf, parseJson, record, text } from "../../src/common/read-json";
import { type FreeChatPracticeMode, normalizeFreeChatPractice } from "../../src/learning/cards/practice-modes";
import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../src/learning/review/review-records";
import type { RealtimeResponse } from "../../src/realtime/protocol/realtime-event";
import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import { asksToPronounce } from "../coach/about-english/asks-to-pronounce";
import { spoken } from "../coach/phrase";
import { answerToDespair, farewell, smallTalk, type Wish } from "../coach/small-talk";
import type { BackendContext } from "../context";
import { askedCard } from "../free-chat/asked-card";
import { type ChatSession, sessionOf } from "../free-chat/chat-sessions";
import { ordinaryAnswer, promisedBeside, withoutCards } from "../free-chat/conversation";
import { connectionInstructions } from "../free-chat/instructions";
import { wantsToKnow } from "../free-chat/leads/about-learner";
import { dueLead } from "../free-chat/leads/due-lead";
import { answerToOpenOffer } from "../free-chat/offers/answer-to-offer";
import { readableAfter } from "../free-chat/readable-talk";
import { assessedTry, wantedPace, wantsCards, wantsNoInvitation } from "../free-chat/reviews/assess-try";
import { acceptsInvitation, invitationsWish, refusesInvitation } from "../free-chat/reviews/invitations";
import { type Plan, reviewSpeech, reviewWords, sentenceInHand } from "../free-chat/reviews/review-speech";
import { meantInPractice, reviewContext, saysSentenceInHand } from "../free-chat/reviews/session-review";
import { saidUpTo } from "../free-chat/typed-question";
import type { Script } from "../speech-model/script";
import { scenesIn } from "../topics/named-scenes";
import { heard } from "../wishes/heard";
import { recognised, speechRate } from "./recognised";

/** The free chat of a learner as the speech model plays it: the coach is the same as in writing. */
export function freeChatScript(context: BackendContext, learner: string, sessionId: string): Script {
  /** Nobody is kept from leaving, also where only a model had understood that they are. */
  const goodbye = () => (isLeaving(sessionOf(context, learner, sessionId)) ? spoken([farewell]) : undefined);
  return {
    before: () => saidUpTo(context, sessionOf(context, learner, sessionId)),
    report: () => connectionInstructions(context, learner).recognitionInstructions,
    // Whoever listens for facts reads the whole talk.
    leftOut: context.mind.listen && ["signals", "profileFacts"],
    lastDeletion: () => readableAfter(context, learner),
    meant: (heard) => meantInPractice(sessionOf(context, learner, sessionId), heard),
    wanted: (words) => saysSentenceInHand(sessionOf(context, learner, sessionId), words),
    wantsToKnow() {
      const due = dueLead(context, sessionOf(context, learner, sessionId));
      // Leads of another kind give undefined here, as does having none, so only a question about
      // the learner is listened for.
      return due?.kind === "profile" ? wantsToKnow[due.about] : undefined;
    },
    // The words must equal the request exactly; a sentence that merely contains it counts as
    // speech.
    isButton: (words) => words === SPEAKING_REVIEW_SKIP_REQUEST,
    unsaid: goodbye,
    turn(words) {
      // Read once, so that `call` and `coach` start from the same session. `goodbye` reads it
      // again and so also notices a leaving that is noted after this point.
      const session = sessionOf(context, learner, sessionId);
      return {
        call({ metadata, tools }) {
          // Picks the first three cards that the tool allows, or fewer if it lists fewer, whatever
          // the learner has said.
          if (metadata?.free_chat_decision === "selection")
            return { values: { extensions: handles(tools).slice(0, 3) } };
          return metadata?.review_phase === "assessment"
            ? { values: assessedTry(reviewContext(context, session), words) }
            : { values: { recognition: recognised(wishOf(context, session, words)) } };
        },
        // The first source that isn't undefined wins. Despair is answered even before a goodbye,
        // and a goodbye comes before words given in the request. `talk` returns a text in any
        // case, so the coach is never left without an answer.
        coach: (request) =>
          answerToDespair(words) ??
          goodbye() ??
          givenWords(context, session, words, request) ??
          talk(context, session, words),
      };
    },
  };
}

/** The learner's newest words were a goodbye. */
const isLeaving = ({ notes: { leaving, spokenWish } }: ChatSession) =>
  leaving !== undefined && leaving.request === spokenWish?.request;

/** The scene that the learner would like to play, if they name one. */
function sceneToFind(words: string): { query: string; mode: FreeChatPracticeMode } {
  const [scene] = scenesIn(words);
  // Without a named scene this asks for "a scene to play" as a role play. A scene whose type isn't
  // a known practice mode keeps its title and is searched as a role play, too.
  return { query: scene?.title ?? "a scene to play", mode: normalizeFreeChatPractice(scene?.type) ?? "role_play" };
}

/** What there is to find for whoever would rather do something else; a text may be about what they say. */
const searches: { [W in Wish]?: { query?: string; mode: FreeChatPracticeMode } } = {
  subjects: { query: "something to talk about", mode: "any" },
  activities: { mode: "mixed" },
  grammar: { query: "a short grammar lesson", mode: "sentence_building" },
  pictures: { query: "a picture to talk about", mode: "picture_talk" },
  stories: { mode: "story" },
  articles: { mode: "read_and_listen" },
};

const listenAndRepeat = { query: "Say it after me", mode: "mixed" } as const;

/**
 * Someone who asks to pronounce something gets a fixed search instead of the general one for
 * activities. A wish that isn't in the table gives undefined, and so no search.
 */
const searchFor = (wish: Wish, words: string) =>
  wish === "activities" && asksToPronounce(words) ? listenAndRepeat : searches[wish];

/** What the learner wants the app to do. */
function wishOf(context: BackendContext, session: ChatSession, words: string): RecognitionIntent | null {
  const { status = "chat", points = [], index = 0 } = session.notes.review ?? {};
  // Only the quoted evidence is cut to 500 characters; the checks below read the full words.
  const evidence = words.slice(0, 500);
  // An index beyond the last point gives undefined, and the words are then read as in ordinary
  // talk.
  const point = status === "practice" ? points[index] : undefined;
  // With a sentence in hand, words count as a try at it unless they ask for cards, another pace,
  // no more invitations or an end. Asking for cards skips this block, so that the search further
  // down can be reached.
  if (point && !wantsCards(reviewContext(context, session), words)) {
    const pace = speechRate(wantedPace(reviewContext(context, session), words), evidence);
    if (pace) return pace;
    if (wantsNoInvitation(reviewContext(context, session), words))
      return { id: "pause_invitations", parameters: {}, evidence };
    return assessedTry(reviewContext(context, session), words)?.action === "finish"
      ? { id: "decline_review", parameters: { action: "finish" }, evidence }
      : { id: "practice_review", parameters: { quote: evidence, source: point.sourceId }, evidence };
  }
  // This comes before a plain yes or no, so that a wish about invitations in general isn't taken
  // as an answer to the one that is open.
  const invitations = invitationsWish(session, words);
  if (invitations) return { id: invitations, parameters: {}, evidence };
  if (status === "offered" && acceptsInvitation(words)) return { id: "accept_invitation", parameters: {}, evidence };
  const offered = answerToOpenOffer(session, words);
  const isInvited = status === "offered" || session.notes.leads?.open;
  // If the open offer has been answered, that answer alone decides: "no" declines, and anything
  // else goes on to the checks below. Only without such an answer are the words tested for a
  // refusal, and only while something is offered, so a stray "no" declines nothing.
  if (offered ? offered === "no" : isInvited && refusesInvitation(words))
    return { id: "decline_invitation", parameters: {}, evidence };
  if (heard(words, ["end_chat"])) {
    return { id: "stop_activity", parameters: {}, evidence };
  }
  const card = askedCard(session, words);
  if (card) return { id: "open_content", parameters: { title: card.title }, evidence };
  const { wish } = ordinaryAnswer(context, session, words);
  if (wish === "accepted") return { id: "accept_invitation", parameters: {}, evidence };
  if (wish === "review") return { id: "request_review", parameters: { source: null }, evidence };
  const search = wish === "scenes" ? sceneToFind(words) : wish && searchFor(wish, words);
  if (search) {
    // The learner's own words are the query unless the search brings one. "stories" has only a
    // mode and keeps them, while "grammar" replaces them with "a short grammar lesson".
    const parameters = { query: evidence, ...search, unseenOnly: false, subjects: [], excludedSubjects: [] };
    return { id: "request_content", parameters, evidence };
  }
  // What is left can only be a wish for another pace; otherwise no intent is recognised.
  return speechRate(wish, evidence);
}

/** The cards that the model can pick. */
function handles(tools: RealtimeResponse["tools"]): string[] {
  // Looks only at the first tool. If any step down to the list of allowed values is missing, the
  // result is an empty list.
  const extensions = record(record(tools?.[0]?.parameters?.properties)?.extensions);
  return listOf(text())(record(extensions?.items)?.enum) ?? [];
}

function talk(context: BackendContext, session: ChatSession, words: string): string {
  const isPractising = session.notes.review?.status === "practice";
  const pace = isPractising && wantedPace(reviewContext(context, session), words);
  // A change of pace interrupts the practice, so the coach confirms it and comes back to the
  // sentence in the same breath.
  if (pace) return `${spoken(smallTalk[pace].say[0] ?? [])} ${sentenceInHand(context, session)}`;
  if (isPractising && wantsNoInvitation(reviewContext(context, session), words))
    return promisedBeside(session, "pause_invitations").text;
  // An empty text counts as no answer here, so the coach still says something once the cards are
  // left out.
  return withoutCards(ordinaryAnswer(context, session, words)).text || spoken(reviewSpeech.notNow);
}

/** What the request tells the coach to say: an invitation to the cards, or its part of a review. */
function givenWords(
  context: BackendContext,
  session: ChatSession,
  words: string,
  { instructions = "" }: RealtimeResponse,
): string | undefined {
  // The JSON has to stand on the line right after the heading, and only that one line is read.
  // Without a heading `kind` stays undefined.
  const [, kind, json = ""] = /APPLICATION (CARD DELIVERY|REVIEW TURN) DATA:\n(.*)/.exec(instructions) ?? [];
  const data = record(parseJson(json));
  if (kind === "CARD DELIVERY") return text()(data?.invitation);
  const plan = record(data?.spoken);
  // `said` comes last, so the words of this turn replace any that the plan brings along. Without a
  // plan the result is undefined, and `coach` falls back on `talk`.
  return plan && reviewWords(context, session, { ...(plan as Plan), said: words });
}
