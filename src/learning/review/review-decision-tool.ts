import { promptText } from "../../prompt-policy/prompt-text";
import { handlePlace } from "../handles";
import { closedObject } from "../tool-schema";
import { freeChatApplicationParameters } from "./learning-target";
import { FREE_CHAT_REVIEW_ATTEMPT_KINDS } from "./practice-attempts";
import { FREE_CHAT_REVIEW_ACTIONS } from "./review-actions";
import { freeChatReviewPointParameters } from "./review-point";
import type { FreeChatReviewContext, FreeChatReviewEvent } from "./review-records";
import { reviewableFreeChatSource } from "./review-sources";
import { freeChatReviewEvent, noReview, plainNone } from "./review-state";

/** A review decision as the model gives it. Its required keys stand in another order than its properties. */
export const freeChatReviewParameters = closedObject(
  {
    practiceMode: { type: "null", const: null, description: promptText("practiceModeField") },
    action: { type: "string", enum: FREE_CHAT_REVIEW_ACTIONS },
    requested: { type: "boolean", description: promptText("reviewRequestedField") },
    points: { type: "array", maxItems: 3, items: freeChatReviewPointParameters },
    attempt: {
      type: ["object", "null"],
      description: promptText("attemptField"),
      properties: {
        kind: { type: "string", enum: FREE_CHAT_REVIEW_ATTEMPT_KINDS },
        quote: { type: ["string", "null"], maxLength: 800, description: promptText("attemptQuoteField") },
        requested: { type: "boolean", description: promptText("morePracticeField") },
        application: freeChatApplicationParameters,
      },
      required: ["kind", "quote", "requested", "application"],
      additionalProperties: false,
    },
  },
  ["action", "requested", "points", "attempt", "practiceMode"],
);

/** The context as the model sees it: sources go by their place, R1, R2, ... and P1, P2, ... for those from practice. */
export function freeChatReviewSourceHandles(context: FreeChatReviewContext) {
  const { sources, practiceSources, history } = context;
  const handles = new Map<string, string>();
  const renamed = <Source extends { id: string }>(list: readonly Source[], letter: string) =>
    list.map((source, place) => {
      const handle = `${letter}${place + 1}`;
      if (!handles.has(source.id)) handles.set(source.id, handle);
      return { ...source, id: handle };
    });
  const named = { sources: renamed(sources, "R"), practiceSources: renamed(practiceSources ?? [], "P") };
  const proposedPoints = history?.proposedPoints?.map((point) => ({
    ...point,
    sourceId: handles.get(point.sourceId) ?? point.sourceId,
  }));
  return {
    ...context,
    ...named,
    sourceIdFormat: "current_turn_handles" as const,
    ...(history && { history: { ...history, ...(proposedPoints && { proposedPoints }) } }),
  };
}

/** The model's decision with the handles of its points turned back into source ids. Needs the context itself. */
export function resolveFreeChatReviewSources(
  context: FreeChatReviewContext,
  value: unknown,
): FreeChatReviewEvent | undefined {
  const event = plainNone(context, value) ?? freeChatReviewEvent(value);
  if (!event) return undefined;
  const { sources, practiceSources } = context;
  const sourceId = (id: string) =>
    (sources[handlePlace(id, "R") ?? -1] ?? practiceSources?.[handlePlace(id, "P") ?? -1])?.id ?? id;
  return { ...event, points: event.points.map((point) => ({ ...point, sourceId: sourceId(point.sourceId) })) };
}

/**
 * What a realtime model may not decide by itself: an invitation becomes "nothing", and an assessment of words that no
 * caption bears out becomes an uncertain one.
 */
export function gateRealtimeFreeChatReview(
  event: FreeChatReviewEvent | undefined,
  learnerCaption: string,
): { event: FreeChatReviewEvent | undefined; basis: "none" | "caption" | "native_unverified" } {
  if (event?.action === "offer") return { event: noReview(), basis: "none" };
  if (!event?.attempt?.quote) return { event, basis: "none" };
  if (reviewableFreeChatSource(learnerCaption)) return { event, basis: "caption" };
  const attempt = { kind: "recognition_uncertain", quote: null, requested: false, application: null } as const;
  return { event: { ...noReview(), attempt, practiceMode: null }, basis: "native_unverified" };
}
