/*
 * Fills a learner's records with eleven visits over the last twenty days, by calling the backend's
 * own chat, conversation, article and workout functions with a clock set back and a scripted mind.
 * liveThreeWeeks goes from the oldest visit to the latest and awaits each chat before it goes on,
 * so later visits find what earlier ones left. Every visit has a chat; a conversation, an article
 * or a review may follow some hours after it. The list of untold tales is shared by all the chats
 * and shrinks as they use it.
 */
import { randomUUID } from "node:crypto";
import type { BackendContext } from "../context";
import { addConversation, changed } from "../conversations/conversations";
import { coachOf, followed, written } from "../conversations/lead";
import { noted, sessionOf } from "../free-chat/chat-sessions";
import { scriptedWords } from "../free-chat/conversation";
import { currentSession } from "../free-chat/current-session";
import { openedAtOnce } from "../free-chat/openings";
import { takeTypedTurn } from "../free-chat/typed-turn";
import { allPieces } from "../library/all-pieces";
import { finishReading } from "../library/finished-readings";
import { versionsOf } from "../library/library";
import { scriptedMind } from "../mind/scripted-mind";
import { onceWritten } from "../replies-in-the-making";
import { articleTopicId } from "../topics/article-topics";
import { suggestedTopics } from "../topics/suggested-topics";
import { keepArticleTurn } from "../voice/articles/article-turns";
import { finishRound, keepRounds, keptRounds, nextRound } from "../workout/workout-rounds";

const hour = 3600_000;
const day = 24 * hour;

/** What the learner tells of themselves, one thing a visit. */
const tales = ["My name is Lin and I live in Hangzhou.", "I like old maps.", "I have a cat.", "I don't like football."];

/** For a new account: only administrators have sample weeks, and only where the backend is told so. */
export async function beginWithSampleWeeks(context: BackendContext, account: string): Promise<void> {
  if (context.sampleWeeks && context.administrators.includes(account)) await liveThreeWeeks(context, account);
}

/** Lets a learner look back on three weeks of chats, reviews, topics and articles, as if they had been there. */
export async function liveThreeWeeks(now: BackendContext, learner: string): Promise<void> {
  // A copy, since the chats take tales off its front and the constant must stay whole for the next
  // learner.
  const untold = [...tales];
  const time = now.clock.now();
  // Around midnight, a chat would fall into two.
  const noon = time - (time % day) + 12 * hour;
  // The last visit was yesterday, so even a review three hours after noon lies in the past. The
  // index decides what a visit holds: visit 4 has a chat of 7 + 0 turns, a conversation an hour
  // later, an article after two hours and a review after three.
  for (const [visit, daysAgo] of [20, 18, 15, 13, 11, 8, 6, 5, 3, 2, 1].entries()) {
    const at = noon - daysAgo * day;
    await chat(daysBack(now, at), learner, 7 + (visit % 4), untold);
    if (visit % 2 === 0) talkThrough(daysBack(now, at + hour), learner, suggestedTopics(now, learner)[0]?.id);
    if (visit % 3 === 1) read(daysBack(now, at + 2 * hour), learner, visit);
    if (visit % 5 === 4) review(daysBack(now, at + 3 * hour), learner);
  }
}

/** The backend as it was then, with its script; every look at its clock is a second later. */
function daysBack(context: BackendContext, at: number): BackendContext {
  let time = at;
  const then = {
    // Time moves on with each look, so what is written one after another gets rising times
    // although hardly any real time passes.
    now: () => {
      time += 1000;
      return time;
    },
  };
  return { ...context, clock: then as BackendContext["clock"], mind: scriptedMind };
}

async function chat(then: BackendContext, learner: string, turns: number, untold: string[]): Promise<void> {
  const { id } = openedAtOnce(then, currentSession(then, learner, { timeZone: "UTC" }));
  for (let turn = 0; turn < turns; turn++) {
    // Read anew for each turn, because the turn before may have changed the session and its notes.
    const session = sessionOf(then, learner, id);
    const request = randomUUID();
    const practises = session.notes.review?.status === "practice";
    const asksForReview = turn === 3 && !practises;
    // A tale leaves the list only when it is told, so one that a practising session has no room
    // for waits for a later visit. Once all four are told, shift gives undefined and the script
    // speaks instead.
    const tale = turn === 1 && !practises ? untold.shift() : undefined;
    const words = asksForReview ? "Can we review my sentences?" : (tale ?? scriptedWords(then, session));
    await onceWritten(takeTypedTurn(then, session, request, words));
    const { preparation } = sessionOf(then, learner, id).notes;
    if (preparation?.requestId !== request) continue;
    // The search for sentences to practise takes several looks; here it is over at once.
    const ready = noted(then, session, { preparation: { ...preparation, completed: Number.MAX_SAFE_INTEGER } });
    // The same request and words once more, now from a session whose preparation counts as
    // complete.
    await onceWritten(takeTypedTurn(then, ready, request, words));
  }
}

/**
 * Plays a conversation to its end in one go: the coach supplies the learner's lines as well as its
 * own, and each reply gives the place from which the next line is taken. The messages gather in a
 * list here and are stored together with the end.
 */
function talkThrough(then: BackendContext, learner: string, topic: string | undefined): void {
  if (!topic) return;
  const coach = coachOf(then, { learner, topic });
  let reply = coach.open();
  let conversation = addConversation(then, { learner, topic, fromCard: false, place: reply.place });
  const messages = [written(then, { id: `c_${randomUUID()}`, role: "assistant", content: reply.text })];
  while (!reply.ends) {
    const words = coach.nextLine(reply.place);
    reply = coach.answer(reply.place, words);
    const turn = randomUUID();
    messages.push(
      written(then, { id: `u_${turn}`, role: "user", content: words, spoken: true }),
      written(then, { id: `a_${turn}`, role: "assistant", content: reply.text, spoken: true }),
    );
    conversation = followed(then, conversation, reply);
  }
  // Six minutes are put down outright, as the clock of this context only moves a second a look.
  changed(then, conversation, { messages, endedAt: then.clock.now(), activeMilliseconds: 6 * 60_000 });
}

function read(then: BackendContext, learner: string, visit: number): void {
  // Starts again from the first piece when there are fewer pieces than visits; without any pieces,
  // the remainder is NaN, and nothing is read.
  const piece = allPieces[visit % allPieces.length];
  const article = piece && versionsOf(piece)[0];
  if (!article) return;
  finishReading(then, learner, article);
  const turn = {
    sessionId: randomUUID(),
    requestId: randomUUID(),
    user: "What does the title mean?",
    assistant: `"${article.title}": read the first lines again, and you will see what it is about.`,
  };
  keepArticleTurn(then, learner, article.id, turn, { aloud: false });
  talkThrough(then, learner, articleTopicId(piece));
}

function review(then: BackendContext, learner: string): void {
  const rounds = keptRounds(then, learner);
  const round = nextRound(then, learner, rounds);
  if (!round) return;
  // Pairs each exercise with the first answer it accepts; the pairs become a record when the round
  // is finished.
  const answers = round.workout.content.exercises.map(({ id, acceptedAnswers }) => [id, acceptedAnswers[0]]);
  keepRounds(then, learner, [...rounds, round]);
  finishRound(then, learner, round, Object.fromEntries(answers));
}
