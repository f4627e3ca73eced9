/*
 * Picks the tools for a silent request and says which of them must be called. The tool list and
 * the tool choice are worked out by separate functions from the same plan, so a case changed in
 * one has to be changed in the other. The chosen tools then pass through inheritance from the
 * session, a narrowing for card selection after recognition, and at last transcriptTools, which
 * adds the fields that the turn still lacks.
 */
import { freeChatFindCardsTool } from "../../../learning/cards/card-search-tool";
import {
  CARD_SEARCH_TOOL,
  declaredFields,
  declaresRecognition,
  forced,
  namedTool,
  READING_TOOL,
  REVIEW_TOOL,
  withoutFields,
} from "../offered-tools";
import type { RealtimeTool, ToolChoice } from "../realtime-event";
import { unifiedNativeDecisionTool } from "../recognition/free-talk-goals";
import { inheritRealtimeRecognitionTools } from "../recognition/recognition-tools";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { cardSelectionTool, reviewDecisionTool } from "./free-chat-tools";
import type { SilentPlan } from "./silent-plan";
import { transcriptTools } from "./transcript-tools";

/** The tools that the model may call; nothing when the session's own serve and it has none. */
export function silentTools(engine: TurnEngine, work: TurnWork, plan: SilentPlan): RealtimeTool[] | undefined {
  // Only undefined falls back to the session's tools. An empty list from unifiedTools stays empty
  // and becomes undefined on the next line, which makes the caller refuse the unified request.
  const tools = chosenTools(engine, work, plan) ?? engine.sessionTools;
  if (tools.length === 0) return undefined;
  const inherited = inheritRealtimeRecognitionTools(tools, engine.sessionTools);
  const recognised = plan.selection && work.recognition !== undefined;
  return transcriptTools(engine, work, recognised ? inherited.map(choiceAlone) : inherited);
}

/**
 * Undefined means that the session's own tools serve. In a separate review the narrow cases come
 * first and offer one tool each; what remains offers the review decision, with card selection only
 * while the review is in chat and card search only where the engine has it.
 */
function chosenTools(engine: TurnEngine, work: TurnWork, plan: SilentPlan): RealtimeTool[] | undefined {
  if (!engine.freeChat) return undefined;
  if (plan.unified) return unifiedTools(engine);
  // Older backends.
  if (!plan.separateReview) return plan.selection || plan.repair ? [cardSelectionTool(engine, work)] : undefined;
  if (plan.queryRepair) return [freeChatFindCardsTool(3)];
  if (plan.reviewOnly) return [reviewDecisionTool(work)];
  if (plan.selection) return [cardSelectionTool(engine, work)];
  const chat = work.review?.status === "chat" ? [cardSelectionTool(engine, work)] : [];
  return [...chat, reviewDecisionTool(work), ...(engine.canSearchCards ? [freeChatFindCardsTool(3)] : [])];
}

function unifiedTools(engine: TurnEngine): RealtimeTool[] {
  // Evidence for goals needs both: a reading tool that declares the field and a port that answers
  // exactly true. A port without that method counts as no.
  const declaresEvidence = "evidence" in declaredFields(namedTool(engine.sessionTools, READING_TOOL)?.parameters);
  const goalEvidenceEnabled = declaresEvidence && engine.port.freeTalkGoalEvidenceEnabled?.() === true;
  const tool = unifiedNativeDecisionTool(engine.sessionTools, { goalEvidenceEnabled });
  return tool ? [tool] : [];
}

/**
 * For a separate review, query repair, review alone and selection are tested in the same order as
 * in chosenTools. With another order the forced name could belong to a tool that isn't in the
 * list.
 */
export function silentToolChoice(engine: TurnEngine, plan: SilentPlan): ToolChoice {
  if (plan.unified) return forced(READING_TOOL);
  if (plan.queryRepair) return forced(CARD_SEARCH_TOOL);
  if (plan.reviewOnly) return forced(REVIEW_TOOL);
  if (plan.selection || (plan.repair && !plan.separateReview)) return forced(READING_TOOL);
  // With "required" the model has to call a tool but picks which one, as several may be on offer
  // here.
  return engine.canSearchCards || plan.separateReview ? "required" : forced(READING_TOOL);
}

/** What was recognised before isn't told twice, and nothing else is decided beside the choice of cards. */
function choiceAlone(tool: RealtimeTool): RealtimeTool {
  // A tool without recognition has nothing to take away and is passed on as it is.
  if (!declaresRecognition(tool)) return tool;
  const { parameters, ...choice } = withoutFields(tool, ["recognition", "evidence"]);
  // The two fields stay in the schema but admit only null, so a tool that lists them as required
  // still gets a valid call. Other fields, such as extensions, keep their schema.
  const fields = Object.entries(declaredFields(parameters)).map(([name, schema]) => {
    return [name, name === "expressionHelp" || name === "onboarding" ? { type: "null" } : schema];
  });
  return { ...choice, parameters: { ...parameters, properties: Object.fromEntries(fields) } };
}
