import { profilePolicy } from "../../../src/learning/backend-rules/profile-questions";
import type { ProfileDimension } from "../../../src/learning/learner-profile";
import type { BackendContext } from "../../context";
import { memoryOf } from "../../memory/learner-memory";
import type { ChatSession } from "../chat-sessions";
import { countExchanges } from "../turns";

/** What the coach would like to know of a newcomer to help them well, in words for the model that asks. */
export const wantsToKnow = {
  learning_goal: "what they need English for",
  difficulty: "what is hard for them in English",
  practice: "how they like to learn",
  english_use: "where they speak English in their life",
} satisfies Partial<Record<ProfileDimension, string>>;

export type AboutLearner = keyof typeof wantsToKnow;

type Asked = { dimension: AboutLearner; session: string; at: number };

const record = "asked-about-learner";

/** Newest first. */
const questionsTo = ({ records }: BackendContext, learner: string) => records.get<Asked[]>(learner, record) ?? [];

/** One question a chat is enough. */
export const hasAsked = (context: BackendContext, { id, learner }: ChatSession): boolean =>
  questionsTo(context, learner).some(({ session }) => session === id);

/** What the coach may ask the learner about themselves now, the most useful first. A script wouldn't understand the answer. */
export function questionsAboutLearner(context: BackendContext, session: ChatSession): AboutLearner[] {
  if (!context.mind.speaksFreely) return [];
  const { enabled, facts, paused } = memoryOf(context, session.learner).profile;
  const recentQuestions = questionsTo(context, session.learner);
  const { allowed } = profilePolicy({
    enabled,
    known: facts.map(({ dimension }) => dimension),
    paused,
    skipped: [],
    recentQuestions,
    ordinary: true,
    reserved: false,
    turnsSinceQuestion: countExchanges(context, session),
    segmentQuestionAsked: hasAsked(context, session),
    deepQuestionThisWeek: false,
  });
  return (Object.keys(wantsToKnow) as AboutLearner[]).filter((dimension) => allowed.includes(dimension));
}

export function keepQuestion(context: BackendContext, { id, learner }: ChatSession, dimension: AboutLearner): void {
  const asked = { dimension, session: id, at: context.clock.now() };
  context.records.set(learner, record, [asked, ...questionsTo(context, learner)]);
}
