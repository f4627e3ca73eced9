import { randomUUID } from "node:crypto";
import { uuid } from "../../../src/common/read-json";
import { withoutRecognitionPrefix } from "../../../src/realtime/protocol/recognition/recognition-tools";
import { allRight } from "../../coach/answer";
import { spoken } from "../../coach/phrase";
import { cardWishes, comfort } from "../../coach/small-talk";
import type { BackendContext } from "../../context";
import { readsChinese } from "../../conversations/lead";
import { articleReply } from "../../library/article-talk";
import type { LibraryArticle } from "../../library/library";
import { newestSaid } from "../../mind/newest-said";
import type { WrittenWish } from "../../mind/understood";
import { planSpeech } from "../../topics/plan-speech";
import { articleInstructions } from "./article-instructions";
import { talkIn, turnsIn } from "./article-script";

/** What the app does only in the free chat. */
const inTheChat: readonly (WrittenWish | undefined)[] = [
  ...cardWishes,
  "card",
  "review",
  "pause_invitations",
  "resume_invitations",
];

/** Answers words that were typed beside an article. */
export async function writtenAnswerAbout(
  context: BackendContext,
  learner: string,
  article: LibraryArticle,
  { request, asked, history }: { request: unknown; asked: string; history: unknown },
): Promise<string> {
  const before = () => talkIn(history);
  const message = { id: uuid(request) ?? randomUUID(), words: asked, before };
  if (await context.mind.inDanger(message)) return spoken(comfort);
  const { wish, coach } = await context.mind.understands({
    script: () => ({ coach: articleReply(article, turnsIn(history), asked, readsChinese(context, learner)) }),
    question: () => ({
      instructions: withoutRecognitionPrefix(articleInstructions(context, learner, article, [], { inWriting: true })),
      said: newestSaid([...before(), { role: "user", content: asked }]),
    }),
  });
  return inTheChat.includes(wish) ? spoken([planSpeech.later]) : coach || spoken([allRight]);
}
