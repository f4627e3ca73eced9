/*
 * Answers typed words in a fixed order: the check for danger comes first and ends in comfort, and
 * only then is the mind given both a scripted answer and a question for a model. The history is
 * read anew wherever it is needed.
 */
import { randomUUID } from "node:crypto";
import { uuid } from "../../../src/common/read-json";
import { allRight } from "../../coach/answer";
import { spoken } from "../../coach/phrase";
import { comfort } from "../../coach/small-talk";
import type { BackendContext } from "../../context";
import { nativeLanguage, trueOfTranslations } from "../../learner/own-language";
import { articleReply } from "../../library/article-talk";
import type { LibraryArticle } from "../../library/library";
import { newestSaid } from "../../mind/newest-said";
import type { Show } from "../../replies-in-the-making";
import { writtenArticleInstructions } from "./article-instructions";
import { talkIn, turnsIn } from "./article-script";

/** Answers words that were typed beside an article. */
export async function writtenAnswerAbout(
  context: BackendContext,
  learner: string,
  article: LibraryArticle,
  { request, asked, history, show }: { request: unknown; asked: string; history: unknown; show: Show },
): Promise<string> {
  const before = () => talkIn(history);
  // A request id that is no UUID is replaced by a random one, so the message always has an id.
  const message = { id: uuid(request) ?? randomUUID(), words: asked, before };
  if (await context.mind.inDanger(message)) return spoken(comfort);
  // `turnsIn` counts earlier turns only, so the history must not yet contain `asked`. With two
  // earlier questions, the reply is the one for turn 2, counted from 0.
  const scripted = () => articleReply(article, turnsIn(history), asked, nativeLanguage(context, learner));
  const { coach } = await context.mind.understands({
    onlyTalks: true,
    script: () => ({ coach: trueOfTranslations(context, learner, scripted()) }),
    question: () => ({
      instructions: writtenArticleInstructions(context, learner, article),
      said: newestSaid([...before(), { role: "user", content: asked }]),
      show,
    }),
  });
  // An empty answer falls back, too, not just a missing one.
  return coach || spoken([allRight]);
}
