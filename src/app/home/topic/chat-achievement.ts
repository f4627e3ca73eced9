import type { JsonRecord } from "../../../common/read-json";
import type { Achievement } from "../../../ui/achievement/achievement";
import type { TopicContext } from "./topic-context";

/** What there is to celebrate after a conversation, if anything. A request that fails is kept from the learner. */
export async function chatAchievement(
  context: TopicContext,
  conversationId: string,
  quiet: boolean,
): Promise<Achievement | undefined> {
  const answer: JsonRecord = await context.ask("achievements/chat", { conversationId, quiet }).catch(() => ({}));
  return answer.show === true ? (answer as Achievement) : undefined;
}
