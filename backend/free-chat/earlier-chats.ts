import { freeChatDay } from "../../src/learning/local-day";
import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../src/learning/review/review-records";
import { reviewableFreeChatSource } from "../../src/learning/review/review-sources";
import { seenFrom } from "../calendar";
import type { BackendContext } from "../context";
import { isRefused } from "../corrections/kept-mistakes";
import { memoryOf } from "../memory/learner-memory";
import type { ChatSession } from "./chat-sessions";
import { shortened } from "./earlier-talk";
import { mayRead, readableTalk } from "./readable-talk";
import { repeatedSentence } from "./reviews/repeated-sentence";

const mostTurns = 30;
/** Many answer first and tell their news at the end. */
const longestText = 150;

/**
 * What the learner said last in the chats before this one: they come back to a name or a joke of yesterday that nobody would
 * note down as a fact. Nothing for who doesn't want to be known.
 */
export function earlierChats(context: BackendContext, { id, learner, day }: ChatSession): string | undefined {
  if (!memoryOf(context, learner).profile.enabled) return undefined;
  const turns = context.sql.iterate`
    select turn.learner as words, practice, at, time_zone as zone
    from free_chat_turns as turn join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and id != ${id} and turn.learner is not null and coach is not null
    order by at desc`;
  const tells = ownWords(context, learner);
  const readable = mayRead(context, learner);
  const newest: { words: string; told: string }[] = [];
  for (const { words, practice, at, zone } of turns) {
    if (!readable({ at: Number(at) })) break;
    const said = String(words);
    if (!tells(said, Boolean(practice))) continue;
    newest.push({ words: said, told: seenFrom(day, freeChatDay(new Date(Number(at)), String(zone))) });
    if (newest.length === mostTurns) break;
  }
  const said: Record<string, string[]> = {};
  for (const { words, told } of newest.reverse()) {
    said[told] = [...(said[told] ?? []), shortened(words, longestText)];
  }
  return Object.keys(said).length > 0
    ? `What they said in your last chats, shortened: ${JSON.stringify(said)}`
    : undefined;
}

/** The same with what they have said in this chat, for whoever asks about their life. */
export function saidLately(context: BackendContext, session: ChatSession): string {
  const tells = ownWords(context, session.learner);
  const said = readableTalk(context, session)
    .filter(({ learner = "", practice }) => tells(learner, practice))
    .slice(-mostTurns)
    .map(({ learner = "" }) => shortened(learner, longestText));
  const here = `What they have said in this chat, shortened: ${JSON.stringify(said)}`;
  return [earlierChats(context, session), here].filter(Boolean).join("\n");
}

/** Whether words tell anything of the learner: the app said some for them, and others only repeat a practised sentence. */
function ownWords(context: BackendContext, learner: string): (words: string, practice?: boolean) => boolean {
  const repeats = repeatedSentence(context, learner);
  return (words, practice) =>
    reviewableFreeChatSource(words) &&
    words !== SPEAKING_REVIEW_SKIP_REQUEST &&
    !(practice && repeats(words)) &&
    !isRefused(context, learner, words);
}
