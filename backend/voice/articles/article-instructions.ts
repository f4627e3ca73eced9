import { dailyRealtimeInstructions } from "../../../src/realtime/protocol/daily-protocol";
import { storyTaskInstructions } from "../../../src/realtime/protocol/story-protocol";
import type { BackendContext } from "../../context";
import { conversationInstructions, tellResult } from "../../free-chat/instructions";
import { type LibraryArticle, transcript } from "../../library/library";
import { roughlyTimedWords } from "../../library/word-timing";

/** What the coach has to know to talk about an article. */
export function articleInstructions(
  context: BackendContext,
  learner: string,
  article: LibraryArticle,
  history?: unknown,
): string {
  const policy = { instructions: [conversationInstructions(context, learner), aboutArticle, tellResult].join("\n") };
  const { id, title, level: cefr } = article;
  return dailyRealtimeInstructions(policy, { id, title, transcript: transcript(article), cefr }, listed(history));
}

const aboutArticle =
  "The learner has read or heard the article in the data, and talks with you about it. Answer questions about it from its `transcript`, and say so when it doesn't tell. `extensions` is always [].";

/** The same for a story that has been heard up to a part. */
export function storyInstructions(
  context: BackendContext,
  learner: string,
  article: LibraryArticle,
  part: number,
  history?: unknown,
): string {
  const policy = { instructions: conversationInstructions(context, learner) };
  const story = { title: article.title, words: roughlyTimedWords(article) };
  return storyTaskInstructions(policy, story, part, listed(history));
}

const listed = (history: unknown): unknown[] => (Array.isArray(history) ? history : []);
