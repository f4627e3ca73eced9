// Reads the stored speaking reviews: what was taught, and which turns say something about it.
import { filled, type JsonRecord, oneOf, record, text } from "../../common/read-json";
import { freeChatDay, freeChatTimeZone } from "../local-day";
import type { FreeChatLearningEvidence, FreeChatLearningPoint } from "../review/learning-archive";
import { parseFreeChatApplication, parseFreeChatLearningTarget } from "../review/learning-target";
import type { FreeChatReviewPoint } from "../review/review-point";
import { wordForm } from "../text-forms";

export type ArchiveMessage = { id: string; content: string; occurredAt?: string | null };

export type ArchiveSources = {
  now: Date;
  /** The archive's own zone. */
  timeZone: string;
  messages: ReadonlyMap<string, ArchiveMessage>;
  /** Finds the message of a source id that is none itself. */
  resolveSource?: (sourceId: string) => string | undefined;
  /**
   * Not enough alone: version 2 applies to a turn only from the time its review gives in
   * learningEvidenceV2From.
   */
  policyV2: boolean;
};

/** A learning point while its evidence is collected and scored. */
export type Lesson = { point: FreeChatLearningPoint; earliestSource?: Date };

/** One assessed turn, with what scoring needs to know of its review. */
export type AssessedTurn = {
  lesson: Lesson;
  /** The review that it belongs to. */
  episode: string;
  /**
   * This and modelProvided are passed on as stored. Scoring compares them with exact values, and
   * an independent success of version 2 that fits none of its cases becomes unclassified.
   */
  promptMode: unknown;
  modelProvided: unknown;
  evidence: FreeChatLearningEvidence;
};

/**
 * Turns hold the same Lesson objects as the map, so scoring a turn changes the point that is found
 * under its key.
 */
export type CollectedArchive = { lessons: Map<string, Lesson>; turns: AssessedTurn[]; unclassifiedPoints: number };

const ASSESSED_KINDS = [
  "independent_success",
  "supported_success",
  "needs_work",
  "spontaneous_use",
  "supported_use",
] as const;

/** Malformed reviews, points and turns are passed over; only points without a usable target are counted. */
export function collectArchive(episodes: readonly unknown[], sources: ArchiveSources): CollectedArchive {
  const archive: CollectedArchive = { lessons: new Map(), turns: [], unclassifiedPoints: 0 };
  for (const entry of episodes) {
    const episode = record(entry);
    if (!episode || !Array.isArray(episode.points) || !Array.isArray(episode.events)) continue;
    // Keeps a gap for each point that was passed over, because an event names its point by
    // position. With a bad first point, index 1 must still find the second.
    const taught = episode.points.map((point) => collectPoint(record(point), episode, sources, archive));
    for (const event of episode.events) {
      const turn = assessedTurn(record(event) ?? {}, episode, taught, sources);
      if (turn) archive.turns.push(turn);
    }
  }
  return archive;
}

type Taught = { lesson: Lesson; sourceId: string };

function collectPoint(
  point: JsonRecord | undefined,
  episode: JsonRecord,
  sources: ArchiveSources,
  archive: CollectedArchive,
): Taught | undefined {
  const example = point && groundedPoint(point, sources);
  if (!example) return undefined;
  const learning = parseFreeChatLearningTarget(example.learning);
  if (!learning) {
    archive.unclassifiedPoints++;
    return undefined;
  }
  // Points with one key share a lesson, also across reviews, and the first of them sets its
  // target.
  const lesson = archive.lessons.get(learning.key) ?? { point: newLearningPoint(learning, sources.timeZone) };
  archive.lessons.set(learning.key, lesson);
  const { target, examples } = lesson.point;
  // A different label or set of types under the same key makes the mastery null. Scoring then
  // still records evidence for the point but no longer moves it.
  if (!sameTarget(target, learning)) Object.assign(lesson.point, { mastery: null, basis: "classification_conflict" });

  const { sourceId, original } = example;
  // The time of the message comes first; the start of the review is only the fallback.
  const said = readTime(sources.messages.get(sourceId)?.occurredAt) ?? readTime(episode.startedAt);
  // Starting from now keeps a time in the future from being taken. Scoring uses the earliest day
  // found to tell whether the learner met the point before the day of a use.
  const earliest = lesson.earliestSource ?? sources.now;
  if (said && said <= earliest) lesson.earliestSource = said;
  // The same words of the same message, reviewed twice, give one example.
  if (!examples.some((other) => other.sourceId === sourceId && other.original === original)) {
    examples.push({ ...example, learning });
  }
  return { lesson, sourceId };
}

/** The point under the id of the message that it quotes; nothing when that message doesn't hold its words. */
function groundedPoint(
  point: JsonRecord,
  { messages, resolveSource }: ArchiveSources,
): FreeChatReviewPoint | undefined {
  const named = text()(point.sourceId);
  // An id that is no message goes through resolveSource, and the returned point carries the id
  // found. An id that leads to no message drops the point.
  const sourceId = named === undefined || messages.has(named) ? named : resolveSource?.(named);
  const message = sourceId === undefined ? undefined : messages.get(sourceId);
  const original = filled(point.original);
  const improved = filled(point.improved);
  const explanation = text()(point.explanation);
  if (!message || !sourceId || !original || !improved || explanation === undefined) return undefined;
  const useful = message.content.includes(original) && original.trim() !== improved.trim();
  return useful ? { ...point, sourceId, original, improved, explanation } : undefined;
}

/**
 * The state of a point that no turn has moved yet: mastery 0, no review date and due at once.
 */
function newLearningPoint(target: FreeChatLearningPoint["target"], timeZone: string): FreeChatLearningPoint {
  return {
    target,
    mastery: 0,
    basis: "not_practiced",
    examples: [],
    evidence: [],
    lastPracticedAt: null,
    nextReviewAt: null,
    timeZone,
    due: true,
  };
}

function sameTarget(a: FreeChatLearningPoint["target"], b: FreeChatLearningPoint["target"]): boolean {
  // Sorts a copy, so the order of the types doesn't matter and the target itself keeps its own.
  const types = (target: typeof a) => [...target.types].sort().join();
  return wordForm(a.label) === wordForm(b.label) && types(a) === types(b);
}

function assessedTurn(
  event: JsonRecord,
  episode: JsonRecord,
  taught: readonly (Taught | undefined)[],
  { now, timeZone, policyV2 }: ArchiveSources,
): AssessedTurn | undefined {
  // A negative or too large index finds nothing, and an index stored as the string "1" is no
  // integer.
  const about = Number.isInteger(event.index) ? taught[event.index as number] : undefined;
  const assessment = record(event.assessment);
  const kind = oneOf(ASSESSED_KINDS)(assessment?.kind);
  const quote = filled(assessment?.quote);
  const requestId = filled(event.requestId);
  const at = readTime(event.at);
  // A turn dated after now is dropped, so it can't move a review date ahead of time.
  if (!about || !kind || !quote || !requestId || !at || at > now) return undefined;

  const workout = isSavedWorkout(event, kind);
  // A workout needs no reply from the assistant, while other turns do. Both need words from the
  // user.
  const answered = workout || filled(event.assistant) !== undefined;
  if (event.kind === "navigation" || filled(event.user) === undefined || !answered) return undefined;
  // Supported use counts from a saved workout only.
  if (kind === "supported_use" && !workout) return undefined;

  const version2From = readTime(episode.learningEvidenceV2From);
  // With a start of 10:00, a turn at 09:59 follows the old rules and one at 10:00 the new. A
  // review without a readable start time never gets version 2.
  const version2 = policyV2 && version2From !== undefined && at >= version2From;
  const literal = event.kind === "spontaneous_use" && event.assessmentBasis === "program_literal_match";
  // Spontaneous use needs both version 2 and a literal match found by the program.
  if (kind === "spontaneous_use" && !(version2 && literal)) return undefined;

  // Version 2 counts days in the archive's zone. Older turns keep the zone of the event, then that
  // of the review, and take the archive's last, so the same moment can fall on another day.
  const zone = version2 ? timeZone : freeChatTimeZone(filled(event.timeZone) ?? filled(episode.timeZone) ?? timeZone);
  const application = parseFreeChatApplication(assessment?.application);
  return {
    lesson: about.lesson,
    episode: JSON.stringify([episode.sessionId, episode.id]),
    promptMode: event.promptModeBefore,
    modelProvided: event.modelProvidedBefore,
    evidence: {
      requestId,
      sessionId: filled(event.sessionId) ?? filled(episode.sessionId) ?? "",
      sourceId: about.sourceId,
      at: at.toISOString(),
      day: freeChatDay(at, zone),
      timeZone: zone,
      kind,
      quote,
      ...(application && { application }),
      ...(version2 && { policyVersion: 2 }),
    },
  };
}

/** An exercise that the learner handed in. It has no coach's reply, and names itself in its request id. */
function isSavedWorkout(
  { kind, assessmentBasis, roundId, exerciseId, requestId }: JsonRecord,
  assessed: string,
): boolean {
  // The request id must repeat the round and exercise of the event itself, as in "workout:", the
  // round id, then ":exercise_03". Exercises 01 to 05 pass and 06 doesn't. A missing round id
  // becomes the text "undefined" and fails the pattern.
  return (
    kind === "supported_use" &&
    assessed === "supported_use" &&
    assessmentBasis === "saved_workout_submission" &&
    /^[0-9a-f-]{36}$/i.test(String(roundId)) &&
    /^exercise_0[1-5]$/.test(String(exerciseId)) &&
    requestId === `workout:${roundId}:${exerciseId}`
  );
}

/**
 * An unreadable string gives an invalid Date, on which toISOString would throw, so it becomes
 * undefined here.
 */
function readTime(value: unknown): Date | undefined {
  const time = typeof value === "string" ? new Date(value) : undefined;
  return time && !Number.isNaN(time.getTime()) ? time : undefined;
}
