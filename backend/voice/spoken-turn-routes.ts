import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import type { FreeChatCard } from "../../src/learning/cards/practice-modes";
import { parseProfileProposal } from "../../src/learning/learner-profile";
import { spoken } from "../coach/phrase";
import { hereItIs, shortThings, someStories, somethingToRead, takeOne } from "../coach/small-talk";
import type { BackendContext, LearnerEnv } from "../context";
import { answeredOnce } from "../conversations/answered-once";
import { lookSoon } from "../corrections/look-at-words";
import { titledCard } from "../free-chat/asked-card";
import { noted, sessionOf } from "../free-chat/chat-sessions";
import { broughtUpAloud } from "../free-chat/leads/due-lead";
import { openOffer } from "../free-chat/leads/lead";
import { cardsOnCondition, noneLikeThat } from "../free-chat/offers/on-condition";
import { ownSession } from "../free-chat/own-request";
import { countExchanges } from "../free-chat/turns";
import { listenSoon } from "../memory/learner-memory";
import { foundCards } from "./found-cards";
import { findGoodMoment, invitedBetweenTurns } from "./invitation";
import { keepSpokenTurn, readSpokenTurn, spokenTurnAnswer } from "./spoken-turn";

function invitationsTo(cards: readonly FreeChatCard[], mode: unknown) {
  const [kind, otherKind] = new Set(cards.map((card) => card.kind));
  if (otherKind || kind === "topic") return [takeOne];
  if (kind === "standard_activity") return shortThings;
  return mode === "story" && !cards.some(({ alternative }) => alternative) ? someStories : somethingToRead;
}

/** Under these the model only picks among the cards found; for its reply it gets others. */
const sessionInstructions = "A learner of English has asked their coach for something to do. You choose it for them.";

/** Spoken turns, and what a connection asks for while one goes on. */
export function spokenTurnRoutes(context: BackendContext): Hono<LearnerEnv> {
  const routes = new Hono<LearnerEnv>();

  routes.post("chat2/realtime-log", async (c) => {
    const { body, session } = await ownSession(context, c);
    const turn = readSpokenTurn(body);
    if (!turn) throw new ApiError("This turn can't be saved.", 400);
    const { id, learner } = session;
    answeredOnce(context, learner, `spoken ${turn.requestId}`, body, () => {
      keepSpokenTurn(context, session, turn);
      findGoodMoment(context, session, turn);
      return {};
    });
    lookSoon(context, learner);
    listenSoon(context, learner);
    return c.json(spokenTurnAnswer(context, sessionOf(context, learner, id), turn.connectionId));
  });

  routes.post("chat2/review-ready", async (c) => {
    const { session } = await ownSession(context, c);
    return c.json(invitedBetweenTurns(context, session));
  });

  routes.post("chat2/card-search", async (c) => {
    const { body, session } = await ownSession(context, c);
    const asked = titledCard(session, body.query);
    if (asked) {
      return c.json({ sessionInstructions, cards: [asked], spokenCardInvitation: spoken([hereItIs]) });
    }
    const { leads, spokenWish } = session.notes;
    const offer = spokenWish?.id === "accept_invitation" ? openOffer(leads?.open) : undefined;
    const accepted = offer && cardsOnCondition(context, session, offer, String(body.query));
    // The app shows those first that score highest.
    const cards =
      accepted?.cards.map((card, at) => ({ ...card, retrievalScore: -at })) ?? foundCards(context, session, body);
    noted(context, session, { comeClose: cards.flatMap(({ id, alternative }) => (alternative ? id : [])) });
    const invitations = invitationsTo(cards, body.mode);
    const byTurns = invitations[countExchanges(context, session) % invitations.length]!;
    const invitation = accepted?.fits === false ? noneLikeThat : byTurns;
    return c.json({ sessionInstructions, cards, spokenCardInvitation: spoken([invitation]) });
  });

  routes.post("chat2/profile-plan", async (c) => {
    const { body, session } = await ownSession(context, c);
    const profile = body.ordinary === true ? parseProfileProposal(body.profile) : undefined;
    // The app asks only what comes back word for word.
    const mayAsk = broughtUpAloud(context, session, { profile })?.kind === "profile";
    return c.json({ question: mayAsk ? profile?.question : null });
  });

  return routes;
}
