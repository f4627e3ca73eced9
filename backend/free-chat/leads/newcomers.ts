import {
  applyOnboardingEvent,
  EMPTY_ONBOARDING,
  type OnboardingCatalogEntry,
  type OnboardingState,
  type OnboardingTurnContext,
  onboardingCatalog,
  onboardingContext,
  onboardingVisit,
} from "../../../src/learning/backend-rules/onboarding-progress";
import type { OnboardingEvent } from "../../../src/learning/onboarding-event";
import { activityCards } from "../../activities/activity-cards";
import type { Phrase } from "../../coach/phrase";
import type { BackendContext } from "../../context";
import { isStory, libraryCards } from "../../library/library-cards";
import { topicCardsOfKind } from "../../topics/topic-offers";
import type { ChatSession, OfferedCard } from "../chat-sessions";
import { countExchanges } from "../turns";

/** How a newcomer hears of each kind of practice. Others aren't introduced. */
export const introductions: Readonly<Record<string, readonly [offer: Phrase, question: Phrase]>> = {
  picture_talk: [
    ["We can also talk about a picture.", "我们还可以聊一张图片。"],
    ["Would you like to see one?", "想看一张吗？"],
  ],
  read_and_listen: [
    ["There are also short articles to read and to hear.", "这里还有可以读、也可以听的短文章。"],
    ["Would you like one?", "想来一篇吗？"],
  ],
  story: [
    ["You can also listen to stories here.", "这里还可以听故事。"],
    ["Would you like one?", "想来一篇吗？"],
  ],
  role_play: [
    ["We can also play a scene together, such as at a hotel.", "我们还可以一起演一个场景，比如在酒店。"],
    ["Would you like to try that?", "想试试吗？"],
  ],
  mixed: [
    ["There are also short exercises for your ears.", "这里还有练耳朵的小练习。"],
    ["Would you like to try one?", "想试一个吗？"],
  ],
};

export const record = "newcomer";

const stateOf = ({ records }: BackendContext, learner: string) =>
  records.get<OnboardingState>(learner, record) ?? EMPTY_ONBOARDING;

/** The kinds of practice that there are for this learner, and whether they know them, wherever they met them. */
function kindsFor(context: BackendContext, learner: string): OnboardingCatalogEntry[] {
  const topics = ["picture_talk", "role_play"].flatMap((kind) => topicCardsOfKind(context, learner, kind));
  const cards = [...libraryCards(context, learner), ...topics, ...activityCards(context, learner)];
  const seen = cards.flatMap(({ id, seenBefore }) => (seenBefore ? id : []));
  return onboardingCatalog(
    cards.map((card) => ({ id: card.id, mode: practiceOf(card) })),
    seen,
  );
}

/** Whoever hears a story doesn't know the articles yet. */
export function practiceOf({ id, kind, practiceMode = "" }: Pick<OfferedCard, "id" | "kind" | "practiceMode">): string {
  if (kind === "daily") return isStory({ id }) ? "story" : "read_and_listen";
  return kind === "topic" ? practiceMode : "mixed";
}

/** How far the learner has got to know the kinds of practice. The greeting asks something itself: nothing comes with it. */
export function newcomerNow(context: BackendContext, session: ChatSession): OnboardingTurnContext {
  const { learner, id } = session;
  const turns = countExchanges(context, session);
  return onboardingContext(kindsFor(context, learner), stateOf(context, learner), id, turns, false);
}

/** Keeps that the coach has introduced the next kind, or what the learner made of the last one, if that is still possible. */
export function keepOnboarding(context: BackendContext, session: ChatSession, event: OnboardingEvent): void {
  const { learner, id } = session;
  const state = stateOf(context, learner);
  const invites = event.action === "invite";
  if (!invites && (!state.offered || !event.quote.trim())) return;
  const now = newcomerNow(context, session);
  if (invites && !now.canInvite) return;
  const after = applyOnboardingEvent(state, event, now, id);
  // Whoever has said no to a kind doesn't hear of it again.
  const skipped = event.action === "decline" ? [...after.skipped, String(state.offered)] : after.skipped;
  context.records.set(learner, record, { ...after, skipped });
}

/** The learner has opened a card, and so knows that kind. */
export function keepVisit(context: BackendContext, learner: string, card: OfferedCard): void {
  context.records.set(learner, record, onboardingVisit(stateOf(context, learner), practiceOf(card)));
}
