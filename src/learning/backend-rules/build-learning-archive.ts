/*
 * Builds the learner's archive in two steps: collectArchive reads the stored episodes into lessons
 * and turns, then scoreArchive rates them. One clock value and one resolved time zone serve both
 * steps and are reported in the result.
 */
import { freeChatTimeZone } from "../local-day";
import type { FreeChatLearningArchive } from "../review/learning-archive";
import { type ArchiveMessage, type ArchiveSources, collectArchive } from "./archive-evidence";
import { scoreArchive } from "./archive-scoring";

export type ArchiveOptions = {
  now?: Date;
  /** The learner's zone. */
  timeZone?: string;
  resolveSource?: ArchiveSources["resolveSource"];
  /**
   * On unless this is explicitly false; leaving it out keeps the second policy available.
   */
  policyV2?: boolean;
};

/** What the learner's stored speaking reviews say about every learning point, and when each is due again. */
export function buildFreeChatLearningArchive(
  episodes: readonly unknown[],
  messages: readonly ArchiveMessage[],
  { now = new Date(), timeZone, resolveSource, policyV2 }: ArchiveOptions = {},
): FreeChatLearningArchive {
  const zone = freeChatTimeZone(timeZone);
  const { lessons, turns, unclassifiedPoints } = collectArchive(episodes, {
    now,
    timeZone: zone,
    messages: new Map(messages.map((message) => [message.id, message])),
    resolveSource,
    policyV2: policyV2 !== false,
  });
  // Has to come before the result is assembled. Its return value isn't used, so the scores arrive
  // through the objects it is given.
  scoreArchive(turns, now, zone);
  const points = [...lessons.values()].map((lesson) => lesson.point);
  // A single turn judged by the second policy makes the whole archive version 2; an archive
  // without turns is version 1.
  const version = turns.some((turn) => turn.evidence.policyVersion === 2) ? 2 : 1;
  return {
    version,
    policy: `learning-evidence/v${version}`,
    asOf: now.toISOString(),
    timeZone: zone,
    totalPoints: points.length,
    unclassifiedPoints,
    points,
  };
}
