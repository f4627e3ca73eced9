import { freeChatDay } from "../../src/learning/local-day";
import { SPEAKING_REVIEW_SKIP_REQUEST } from "../../src/learning/review/review-records";
import { reviewableFreeChatSource } from "../../src/learning/review/review-sources";
import { seenFrom } from "../calendar";
import { sentences } from "../coach/split-sentences";
import type { BackendContext } from "../context";
import { isRefused } from "../corrections/kept-mistakes";
import { memoryOf } from "../memory/learner-memory";
import type { ChatSession } from "./chat-sessions";
import { shortened } from "./earlier-talk";
import { mayRead, readableTalk } from "./readable-talk";
import { repeatedSentence } from "./reviews/repeated-sentence";

const mostTurns = 30;
/** Few messages as they were said tell more than many in part: somebody who is cut off may seem to speak of somebody else. */
const mostLetters = 3000;
const longestText = 1000;

/**
 * What the learner said last in the chats before this one: they come back to a name or a joke of yesterday that nobody would
 * note down as a fact. Nothing for who doesn't want to be known.
 */
export function earlierChats(
  context: BackendContext,
  { id, learner, day }: ChatSession,
  most = mostLetters,
): string | undefined {
  if (!memoryOf(context, learner).profile.enabled) return undefined;
  const turns = context.sql.iterate`
    select turn.learner as words, practice, at, time_zone as zone
    from free_chat_turns as turn join free_chat_sessions on session = id
    where free_chat_sessions.learner = ${learner} and id != ${id} and turn.learner is not null and coach is not null
    order by at desc`;
  const tells = ownWords(context, learner);
  const readable = mayRead(context, learner);
  const newest: { words: string; told: string }[] = [];
  let letters = 0;
  for (const { words, practice, at, zone } of turns) {
    if (!readable({ at: Number(at) })) break;
    if (!tells(String(words), Boolean(practice))) continue;
    const said = shortened(String(words), longestText);
    letters += said.length;
    if (letters > most) break;
    newest.push({ words: said, told: seenFrom(day, freeChatDay(new Date(Number(at)), String(zone))) });
    if (newest.length === mostTurns) break;
  }
  const said: Record<string, string[]> = {};
  for (const { words, told } of newest.reverse()) {
    said[told] = [...(said[told] ?? []), words];
  }
  return Object.keys(said).length > 0 ? `What they said in your last chats: ${JSON.stringify(said)}` : undefined;
}

/** So much tells enough of their life: it is read anew for each practice, while the learner waits. */
const mostOfLife = 1500;

/** The same with what they have said in this chat, for whoever asks about their life. What the coach had asked says of whom. */
export function saidLately(context: BackendContext, session: ChatSession): string {
  const tells = ownWords(context, session.learner);
  const turns = readableTalk(context, session);
  const said: { coach?: string; learner: string }[] = [];
  let left = mostOfLife;
  for (const [place, { learner = "", practice }] of [...turns.entries()].reverse()) {
    if (!tells(learner, practice)) continue;
    const coach = sentences(turns[place - 1]?.coach ?? "").at(-1);
    left -= (coach?.length ?? 0) + learner.length;
    if (left < 0 && said.length > 0) break;
    said.unshift({ coach, learner: shortened(learner, longestText) });
  }
  const before = left > 0 && earlierChats(context, session, left);
  return [before, `In this chat: ${JSON.stringify(said)}`].filter(Boolean).join("\n");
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
