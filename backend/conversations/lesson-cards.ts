import type { BackendContext } from "../context";
import { mayCorrectAtOnce } from "../corrections/at-once";
import { ruleCorrector } from "../corrections/corrector";
import { mistakesOf } from "../corrections/kept-mistakes";
import { preferencesOf } from "../learner/stored-preferences";
import { begunLesson, lessonsOf } from "../shell/begun-lessons";
import { lessonAgainst, lessonOnRule } from "../shell/lesson-on";
import { isQuestion, type TalkWish } from "../topics/about-the-talk";
import { cardTexts } from "../topics/topic-cards";
import type { KeptConversation } from "./conversations";
import { coachOf } from "./lead";
import type { Reply } from "./leading-coach";
import { withNextLesson } from "./next-lesson";

type Answered = {
  words: string;
  /** What a model has understood; nothing where the script answers. */
  heard?: { wish?: TalkWish };
};

/** In a topic, whoever asks about a rule, or wants corrections at once, gets the short lesson on it: each lesson once. */
export function withLesson(
  context: BackendContext,
  conversation: KeptConversation,
  reply: Reply<unknown>,
  { words, heard }: Answered,
): Reply<unknown> {
  const { learner, topic, picture, place } = conversation;
  if (!topic || reply.ends || reply.card?.practice) return withNextLesson(context, learner, reply);
  const asked = askedPoint(words, heard);
  const point = asked ?? pointAgainstMistakes(context, learner, words);
  if (!point || lessonsOf(context, learner).some(({ nodeId }) => nodeId === point.id)) return reply;
  const practice = { kind: "knowledge", title: point.title, lessonId: begunLesson(context, learner, point.id).id };
  // The script can't explain it, and only goes on.
  const said = asked && !heard ? coachOf(context, conversation).goOn(place, "") : reply;
  // A practice alone would take the picture out of view.
  const { card = { content: "", picture } } = said;
  const content = card.content ? `${card.content} ${cardTexts.alsoLesson[0]}` : cardTexts.rule[0];
  return { ...said, card: { ...card, content, practice } };
}

/** The rule that the learner asks about: a model names it, and else its name must stand in their question. */
function askedPoint(said: string, heard: Answered["heard"]) {
  if (heard) return heard.wish?.id === "rule" ? lessonOnRule(`${heard.wish.about} ${said}`) : undefined;
  return isQuestion(said) || wantsLesson.test(said) ? lessonOnRule(said) : undefined;
}

const wantsLesson = /\b(?:explain|learn|practi[sc]e|teach|understand)\b/i;

function pointAgainstMistakes(context: BackendContext, learner: string, said: string) {
  const { correctionMode, freeChatLevel } = preferencesOf(context, learner);
  if (correctionMode !== "immediate_and_review" || !mayCorrectAtOnce(said)) return undefined;
  // A model may not have looked for mistakes yet.
  const found = [...mistakesOf(context, learner, said), ...ruleCorrector.mistakesIn(said)];
  const lessons = found.flatMap(({ learning }) => learning?.key ?? []);
  return lessonAgainst(lessons, freeChatLevel);
}
