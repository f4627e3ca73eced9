import { recognitionProposals } from "../../src/realtime/protocol/recognition/recognition-actions";
import type { Recognition } from "../../src/realtime/protocol/recognition/recognition-contract";
import type { BackendContext } from "../context";
import { latestSession } from "../free-chat/chat-sessions";
import { localDay } from "../learner/today";
import { withDistances } from "./days-of-plans";
import { type Fact, formOf, isPlan, shown } from "./fact";
import { memoryOf } from "./learner-memory";
import { keepMemory } from "./stored-memory";
import { withFacts } from "./taking-in";
import { textsOf } from "./texts";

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
  // The model that looks for facts in the chat notes plans, too, and works out their days.
  const isHeard = context.mind.listen && latestSession(context, learner)?.id === said.sessionId;
  const facts = recognitionProposals(recognition)
    .facts.filter((fact) => !isHeard || !isPlan(fact))
    .map((fact) => ({ ...fact, corrects: isCorrected(fact.dimension) }));
  const place = { ...said, capturedAt: new Date(context.clock.now()).toISOString() };
  const memory = memoryOf(context, learner);
  const now = withFacts(memory, facts, { place, day: localDay(context, learner) });
  if (now !== memory) keepMemory(context, learner, now);
}

/** Whether a fact counts, by the chat in which the learner told it. */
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

/** A name and what the learner wrote stay, however much is told later. */
function knownFacts(context: BackendContext, learner: string, toldIn = anywhere) {
  const today = localDay(context, learner);
  const facts = memoryOf(context, learner).profile.facts.filter(({ source }) => toldIn(source));
  const texts = textsOf(facts);
  const many = facts.filter((fact) => formOf(fact) === "several" && !fact.editedAt);
  const older = many.slice(0, Math.max(0, texts.length - most));
  return texts
    .filter(([fact]) => !older.includes(fact))
    .map((text) => ({ dimension: text[0].dimension, value: text.map((fact) => seenFrom(today, fact)).join("; ") }));
}

/** The coach has to know when the learner wrote of a plan, too. */
function seenFrom(today: string, fact: Fact): string {
  const wrote = isPlan(fact) && fact.editedAt && !fact.words.includes("(told ") ? ` (told ${fact.told})` : "";
  return withDistances(shown(fact) + wrote, today);
}
