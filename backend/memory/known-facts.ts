import { MULTI_VALUE_PROFILE_DIMENSIONS } from "../../src/learning/learner-profile";
import { recognitionProposals } from "../../src/realtime/protocol/recognition/recognition-actions";
import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import type { BackendContext } from "../context";
import { latestSession } from "../free-chat/chat-sessions";
import { localDay } from "../learner/today";
import { isPlan, keepMemory, memoryOf, type RememberedFact, withFacts } from "./learner-memory";
import { isOwn } from "./own-words";
import { plansSeenFrom } from "./plans";

/** So many facts and tastes, the newest, go with the instructions of a reply. */
const most = 15;
const mostTastes = 5;

/** Keeps what the speech model has understood of the learner's life. */
export function rememberFacts(
  context: BackendContext,
  learner: string,
  recognition: Recognition,
  said: { sessionId: string; requestId: string },
): void {
  const isCorrected = (dimension: string) =>
    recognition.profileFacts.some(({ field, operation }) => field === dimension && operation === "correct");
  // Whoever listens to the chat hears of plans, too, and works out their days.
  const isHeard = context.mind.listen && latestSession(context, learner)?.id === said.sessionId;
  const facts = recognitionProposals(recognition)
    .facts.filter((fact) => !isHeard || !isPlan(fact))
    .map((fact) => ({ ...fact, corrects: isCorrected(fact.dimension) }));
  if (facts.length === 0) return;
  const memory = memoryOf(context, learner);
  const place = { ...said, capturedAt: new Date(context.clock.now()).toISOString() };
  const profile = withFacts(memory.profile, facts, place, localDay(context, learner));
  keepMemory(context, learner, { ...memory, profile });
}

/** Chooses by the chat in which something was told. */
type ToldIn = (place: { sessionId: string }) => boolean;

const anywhere: ToldIn = () => true;

/** For the coach's replies; nothing while nothing is known. */
export function factsInstructions(context: BackendContext, learner: string, toldIn = anywhere): string {
  const facts = knownFacts(context, learner, toldIn);
  const { settings, list } = memoryOf(context, learner).interests;
  const tastes = settings.enabled ? list.filter(({ source }) => toldIn(source)).slice(-mostTastes) : [];
  const told = [
    ...facts.map(({ dimension, value }) => `${dimension}: ${value}`),
    ...tastes.map(({ polarity, tag }) => `${polarity}s: ${tag.value}`),
  ];
  if (told.length === 0) return "";
  const wishes = facts.some(isWish) ? " What `practice` says about how you talk goes before the settings." : "";
  return `What they have told you, in quotations: ${told.join("; ")}.${wishes}`;
}

/** For the report before a reply, which plans corrections: how the learner wants to practise. */
export function wishInstructions(context: BackendContext, learner: string): string {
  const wishes = knownFacts(context, learner).filter(isWish);
  return wishes.map(({ value }) => ` Their own wish goes before that: ${JSON.stringify(value)}.`).join("");
}

const isWish = ({ dimension }: { dimension: string }) => dimension === "practice";

/** What was true of one day goes with that day; a name and what the learner wrote stay, however much is told later. */
function knownFacts(context: BackendContext, learner: string, toldIn = anywhere) {
  const today = localDay(context, learner);
  const isKnown = (fact: RememberedFact) =>
    toldIn(fact.source) &&
    (fact.scope === "durable" ||
      isPlan(fact) ||
      isOwn(fact) ||
      localDay(context, learner, Date.parse(fact.source.capturedAt)) === today);
  const facts = memoryOf(context, learner)
    .profile.facts.filter(isKnown)
    .map((fact) => (isPlan(fact) ? { ...fact, value: plansSeenFrom(today, fact) } : fact));
  const isOneOfMany = (fact: RememberedFact) => MULTI_VALUE_PROFILE_DIMENSIONS.includes(fact.dimension) && !isOwn(fact);
  const many = facts.filter(isOneOfMany);
  const older = many.slice(0, Math.max(0, facts.length - most));
  return facts.filter((fact) => !older.includes(fact));
}
