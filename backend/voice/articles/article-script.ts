import { type JsonRecord, listOf, oneOf, record, recordOf, text } from "../../../src/common/read-json";
import { spoken } from "../../coach/phrase";
import { answerToDespair, smallTalk } from "../../coach/small-talk";
import {
  articleReply,
  introductionTo,
  onlyListens,
  storyReply,
  wantsToGoOn,
  wordsAfter,
} from "../../library/article-talk";
import type { LibraryArticle } from "../../library/library";
import { questionsToTap } from "../../library/questions-to-tap";
import { type StoryPart, storyParts } from "../../library/story-parts";
import type { Said } from "../../mind/language-model";
import { quotedText, type Script, type ScriptedTurn } from "../../speech-model/script";
import { heard } from "../../wishes/heard";
import { recognised, speechRate } from "../recognised";

/** A talk about an article as the speech model plays it. It goes on where the earlier connections left it. */
export function articleScript(article: LibraryArticle, conversationHistory?: unknown, language = "zh"): Script {
  let turns = turnsIn(conversationHistory);
  const asked = askedIn(conversationHistory);
  const toTap = (said: string) => {
    asked.push(said);
    return answerToDespair(said) ? [] : questionsToTap(article, asked);
  };
  return {
    before: () => talkIn(conversationHistory),
    toTap,
    turn: (said) => turnOf(said, articleReply(article, turns++, said, language), { extensions: toTap(said) }),
  };
}

const message = recordOf("dropped", { role: oneOf(["user", "assistant"]), content: text() });

/** What was said about an article before, as the app tells it. */
export function talkIn(conversationHistory: unknown): Said[] {
  return listOf(message)(conversationHistory) ?? [];
}

/** What the learner has said or written. */
export const askedIn = (conversationHistory: unknown): string[] =>
  talkIn(conversationHistory).flatMap(({ role, content }) => (role === "user" ? [content] : []));

/** How often the learner has spoken or written. */
export function turnsIn(conversationHistory: unknown): number {
  return (listOf(record)(conversationHistory) ?? []).filter(({ role }) => role === "user").length;
}

/** A story that stops to be talked about. The learner has come to one of its parts when this connection begins. */
export function storyScript(
  article: LibraryArticle,
  conversationHistory?: unknown,
  language = "zh",
  current = 0,
): Script {
  const parts = storyParts(article);
  let heard = current;
  let stopped: StoryPart | undefined;
  return {
    before: () => talkIn(conversationHistory),
    unasked(request) {
      const { story_phase: phase, story_segment: segment } = request.metadata ?? {};
      if (phase === "introduction") return introductionTo(article);
      stopped = phase === "checkpoint" ? parts[Number(segment)] : undefined;
      heard = stopped?.index ?? heard;
      return stopped ? wordsAfter(stopped) : quotedText(request);
    },
    turn(said) {
      const coach = storyReply(article, stopped, said, { language, heard });
      stopped = undefined;
      const goOn = { id: "control_playback", parameters: { action: "resume" }, evidence: said } as const;
      const listen = { id: "pause_invitations", parameters: {}, evidence: said } as const;
      const intent = onlyListens(said) ? listen : wantsToGoOn(said) && goOn;
      if (!intent) return turnOf(said, coach);
      return { call: () => ({ values: { recognition: recognised(intent) } }), coach: () => coach };
    },
  };
}

/** A turn in which the learner may also ask for another pace. */
function turnOf(said: string, coach: string, more: JsonRecord = {}): ScriptedTurn {
  const pace = heard(said, ["slower", "faster"]);
  const intent = speechRate(pace, said);
  return {
    call: () => ({ values: { recognition: recognised(intent), ...more } }),
    coach: () => (pace ? spoken(smallTalk[pace].say.flat()) : coach),
  };
}
