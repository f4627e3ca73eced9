import { Hono } from "hono";
import { ApiError } from "../../src/api/api-error";
import { activityCards } from "../activities/activity-cards";
import type { BackendContext, LearnerEnv } from "../context";
import { cardsToTalk } from "../free-chat/cards";
import { spoken } from "../free-chat/coach/phrase";
import { hereItIs, shortThings, someStories, somethingToRead } from "../free-chat/coach/small-talk";
import { chooseSubject } from "../free-chat/coach/threads/what-next";
import { ownSession } from "../free-chat/own-request";
import { countExchanges } from "../free-chat/turns";
import { cardsFound } from "../library/library-cards";
import { titledCard } from "./asked-card";
import { invitedBetweenTurns } from "./invitation";
import { keepSpokenTurn, readSpokenTurn, spokenTurnAnswer } from "./spoken-turn";

function offersOf(mode: unknown) {
  if (mode === "mixed") return shortThings;
  return mode === "story" ? someStories : somethingToRead;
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
    return c.json(spokenTurnAnswer(context, keepSpokenTurn(context, session, turn), turn.connectionId));
  });

  routes.post("chat2/review-ready", async (c) => {
    const { session } = await ownSession(context, c);
    return c.json(invitedBetweenTurns(context, session));
  });

  // Whoever doesn't ask for something to read or to hear gets the coach's own subjects.
  routes.post("chat2/card-search", async (c) => {
    const { body, session } = await ownSession(context, c);
    const asked = titledCard(session, body.query);
    if (asked) {
      return c.json({ sessionInstructions, cards: [asked], spokenCardInvitation: spoken(hereItIs) });
    }
    const found = body.mode === "mixed" ? activityCards : cardsFound(context, session.learner, body);
    const invitations = found.length > 0 ? offersOf(body.mode) : [chooseSubject.ask];
    const invitation = invitations[countExchanges(context, session) % invitations.length]!;
    const subjects = cardsToTalk(context, session).map((card) => ({
      ...card,
      description: "A little talk about it.",
    }));
    return c.json({
      sessionInstructions,
      cards: found.length > 0 ? found : subjects,
      spokenCardInvitation: spoken([invitation]),
    });
  });

  routes.post("chat2/profile-plan", async (c) => {
    await ownSession(context, c);
    return c.json({ question: null });
  });

  return routes;
}
