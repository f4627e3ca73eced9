import { expressionHelpContext } from "../../../learning/expression-help";
import { promptText } from "../../../prompt-policy/prompt-text";
import { declaresRecognition, offeredTools, REVIEW_TOOL } from "../offered-tools";
import type { ResponseRequest } from "../realtime-event";
import { freeChatDecisionDialogue } from "../review-delivery";
import { separateReviewTools } from "../review-stage";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";

/** The limits of every silent request of free chat. */
export const ONE_CALL = {
  max_output_tokens: 2048,
  parallel_tool_calls: false,
  reasoning: { effort: "low" },
} as const satisfies ResponseRequest;

const EXPRESSIONS = 5;

/**
 * The one way out for a turn's requests. Adds what every request of its kind carries: context, repair feedback, and
 * the metadata by which the response is known again. `feedback` says what the previous silent call got wrong.
 */
export function sendResponse(engine: TurnEngine, work: TurnWork, request: ResponseRequest, feedback?: string): void {
  if (engine.closed) return;
  const response = { ...request };
  if (work.silent) {
    if (feedback) response.instructions = `${response.instructions ?? ""}\nMETADATA REPAIR: ${feedback}`;
    work.offered = offeredTools(response.tools ?? engine.sessionTools, response.tool_choice);
    work.mark("metadata_requested");
  }
  // Whoever is only to write down the learner's words needs nothing but their sound.
  if (!response.metadata?.review_phase && !work.captionRepair) {
    if (separateReviewTools(engine, work)) addRecentDialogue(engine, work, response);
    if (engine.freeChat && !work.silent) addExpressionHelp(engine, work, response);
    if (engine.recognises && !work.search?.found) addTaughtExpressions(engine, work, response);
  }
  if (!work.silent && !engine.minimalPolicy) addDelivery(engine, work, response);
  askModel(engine, work, { ...response, metadata: { ...response.metadata, ...turnMetadata(engine, work) } });
}

/** Sends a request, which stays at hand until the model service takes it up. */
export function askModel(engine: TurnEngine, work: TurnWork, request: ResponseRequest, repeated = false): void {
  work.request = { request, repeated, taken: false };
  const metadata = { ...request.metadata, ...reviewIndex(engine, request) };
  const named = Object.keys(metadata).length > 0;
  engine.send({ type: "response.create", response: { ...request, metadata: named ? metadata : undefined } });
}

function addRecentDialogue(engine: TurnEngine, work: TurnWork, response: ResponseRequest): void {
  if (!work.input) return;
  response.input ??= work.input;
  if (response.input.length === 0 || response.instructions === undefined) return;
  const dialogue = freeChatDecisionDialogue(engine.said, work.turn.id);
  if (dialogue.length > 0) response.instructions += promptText("recentDialogue") + JSON.stringify(dialogue);
  const cards = work.search?.found ? [] : (engine.port.cardsOnScreen?.() ?? []);
  if (cards.length === 0) return;
  const named = cards.map(({ title }) => {
    const description = !work.silent && engine.cardDescriptions.get(title);
    return description ? `${title}: ${description}` : title;
  });
  const tools = response.tools ?? engine.sessionTools;
  const chooses = work.silent && tools.some((tool) => tool.name !== REVIEW_TOOL && declaresRecognition(tool));
  response.instructions +=
    promptText("cardsOnScreen") + JSON.stringify(named) + promptText(chooses && "openCardOnScreen");
}

/** Whether a reply is told all that is remembered: to older backends, and to those that keep the memory themselves. */
function repliesFromMemory({ minimalPolicy, port }: TurnEngine): boolean {
  return !minimalPolicy || port.expressionHelpState?.() !== undefined;
}

/** The newest ones, by the keys under which the model reports that one is asked for or used again. */
function addTaughtExpressions(engine: TurnEngine, { silent }: TurnWork, response: ResponseRequest): void {
  // The reply has them among its expression help.
  if (!silent && repliesFromMemory(engine)) return;
  const taught = Object.entries(engine.expressionHelp?.items ?? {}).slice(-EXPRESSIONS);
  if (taught.length === 0 || response.instructions === undefined) return;
  const examples = Object.fromEntries(taught.map(([key, { example }]) => [key, example]));
  response.instructions += promptText("taughtExpressions") + JSON.stringify(examples);
}

/** Other replies are told only what to say now. */
function addExpressionHelp(engine: TurnEngine, { turn }: TurnWork, response: ResponseRequest): void {
  if (response.instructions === undefined) return;
  const remembered = repliesFromMemory(engine);
  const prior = expressionHelpContext(engine.expressionHelp, turn.user);
  const { instruction } = prior;
  const { expressionHelp: decision } = turn;
  if (!remembered && !instruction && !decision?.example && !decision?.followUp) return;
  const data = { prior: remembered ? prior : { instruction }, decision };
  response.instructions += promptText("expressionHelpData") + JSON.stringify(data);
}

/** Older backends: how to speak after a settings change, by the turn's own receipt, else by the last saved change. */
function addDelivery(engine: TurnEngine, work: TurnWork, response: ResponseRequest): void {
  const delivery = work.receiptText || engine.persistentDelivery;
  if (!delivery) return;
  response.instructions = `${response.instructions || engine.port.instructions() || ""}\n\n${delivery}`;
}

function reviewIndex(engine: TurnEngine, { metadata }: ResponseRequest): Record<string, string> {
  if (!metadata?.review_turn || !metadata.review_phase) return {};
  engine.reviewRequests += 1;
  return { review_request_index: String(engine.reviewRequests) };
}

function turnMetadata(engine: TurnEngine, work: TurnWork): Record<string, string> {
  if (!engine.freeChat) return {};
  const selects = work.silent && work.searched && work.recognition !== undefined;
  return {
    free_chat_turn: work.turn.id,
    free_chat_turn_index: String(work.index),
    free_chat_phase: work.silent ? "metadata" : "answer",
    ...(selects && { free_chat_decision: "selection" }),
  };
}
