import type { JsonRecord } from "../../../common/read-json";
import type { Achievement } from "../../../ui/achievement/achievement";
import type { TopicContext } from "./topic-context";

/** What there is to celebrate of a finished conversation, if anything. A failure spoils no end. */
export async function chatAchievement(
  context: TopicContext,
  conversationId: string,
  quiet: boolean,
): Promise<Achievement | undefined> {
  const answer: JsonRecord = await context.ask("achievements/chat", { conversationId, quiet }).catch(() => ({}));
  return answer.show === true ? (answer as Achievement) : undefined;
}
