import { record } from "../../../src/common/read-json";
import { dailyRealtimeInstructions } from "../../../src/realtime/protocol/daily-protocol";
import {
  ARTICLE_RECOGNITION_PREFIX,
  STORY_RECOGNITION_PREFIX,
  withoutRecognitionPrefix,
} from "../../../src/realtime/protocol/recognition/recognition-tools";
import { storyTaskInstructions } from "../../../src/realtime/protocol/story-protocol";
import type { BackendContext } from "../../context";
import { conversationInstructions, presentSpeech, reportInstructions, tellResult } from "../../free-chat/instructions";
import { introductionTo } from "../../library/article-talk";
import { type LibraryArticle, transcript } from "../../library/library";
import { storyParts } from "../../library/story-parts";
import { roughlyTimedWords } from "../../library/word-timing";
import { WHEN_REPORTING, WHEN_SPEAKING } from "../../speech-model/phase-rules";
import { reportRules, tellingRules } from "./story-rules";

/** What the coach has to know to talk about an article. */
export function articleInstructions(
  context: BackendContext,
  learner: string,
  article: LibraryArticle,
  history?: unknown,
): string {
  const policy = { instructions: rulesFor(context, learner, { telling: aboutArticle }) };
  const { id, title, level: cefr } = article;
  const instructions = dailyRealtimeInstructions(
    policy,
    { id, title, transcript: transcript(article), cefr },
    listed(history),
  );
  return ARTICLE_RECOGNITION_PREFIX + withoutRecognitionPrefix(instructions);
}

type Rules = { about?: string; telling: string; report?: string };

/** The app sends them with every request, silent ones as well. */
function rulesFor(context: BackendContext, learner: string, { about, telling, report }: Rules): string {
  const speaking = [WHEN_SPEAKING, conversationInstructions(context, learner), tellResult, telling];
  const reporting = [WHEN_REPORTING, presentSpeech(context, learner), reportInstructions(context), report];
  return [speaking.join("\n"), about, reporting.filter(Boolean).join(" ")].filter(Boolean).join("\n\n");
}

/** The same for who answers in writing, where there is nothing but talk. */
export function writtenArticleInstructions(context: BackendContext, learner: string, article: LibraryArticle): string {
  const { title } = article;
  const coach = conversationInstructions(context, learner, { inWriting: true });
  return [coach, aboutArticle, "", title, "", transcript(article)].join("\n");
}

const aboutArticle =
  "The learner has read or heard the article below, and talks with you about it. Answer questions about it from there; where it doesn't tell, say so, and add what is commonly known. Just answer what has nothing to do with it.";

/** The same for a story that the learner has heard up to a part. */
export function storyInstructions(
  context: BackendContext,
  learner: string,
  article: LibraryArticle,
  part: number,
  history?: unknown,
): string {
  const telling = tellingRules(introductionTo(article));
  const policy = {
    instructions: rulesFor(context, learner, { about: aboutParts(article), telling, report: reportRules }),
  };
  const story = { title: article.title, words: roughlyTimedWords(article) };
  const instructions = storyTaskInstructions(policy, story, part, withoutNarration(article, listed(history)));
  return STORY_RECOGNITION_PREFIX + withoutRecognitionPrefix(instructions);
}

const aboutParts = (article: LibraryArticle) =>
  `The app plays the story in the data to the learner in ${storyParts(article).length} parts, and they talk with you about it. What comes after \`currentSegment\` you don't know either. STORY TURN DATA says what this reply or report is about.`;

/** Leaves out the parts that were read aloud, which the data has already, and old lines, which the model still remembers. */
function withoutNarration(article: LibraryArticle, history: readonly unknown[]): unknown[] {
  const told = storyParts(article).map(({ text }) => text);
  return history.filter((entry) => !told.includes(String(record(entry)?.content))).slice(-6);
}

const listed = (history: unknown): unknown[] => (Array.isArray(history) ? history : []);
