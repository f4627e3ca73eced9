import { expressionHelpContext } from "../../../learning/expression-help";
import { promptText } from "../../../prompt-policy/prompt-text";
import { offeredTools } from "../offered-tools";
import type { RealtimeResponse } from "../realtime-event";
import { freeChatDecisionDialogue } from "../review-delivery";
import { separateReviewTools } from "../review-stage";
import type { Connection } from "../turn/connection";
import type { TurnWork } from "../turn/turn-work";

/** The limits of every silent request of free chat. */
export const ONE_CALL = {
  max_output_tokens: 2048,
  parallel_tool_calls: false,
  reasoning: { effort: "low" },
} as const satisfies RealtimeResponse;

const EXPRESSIONS = 5;

/**
 * The one way out for a turn's requests. Adds what every request of its kind carries: context, repair feedback, and
 * the metadata by which the response is known again. `feedback` says what the previous silent call got wrong.
 */
export function sendResponse(
  connection: Connection,
  work: TurnWork,
  request: RealtimeResponse,
  feedback?: string,
): void {
  if (connection.closed) return;
  const response = { ...request };
  if (work.silent) {
    if (feedback) response.instructions = `${response.instructions ?? ""}\nMETADATA REPAIR: ${feedback}`;
    work.offered = offeredTools(response.tools ?? connection.sessionTools, response.tool_choice);
    work.mark("metadata_requested");
  }
  if (!response.metadata?.review_phase) {
    if (separateReviewTools(connection, work)) addRecentDialogue(connection, work, response);
    if (connection.freeChat && !work.silent) addExpressionHelp(connection, work, response);
    if (connection.recognises && !work.cards) addTaughtExpressions(connection, work, response);
  }
  if (!work.silent && !connection.minimalPolicy) addDelivery(connection, work, response);
  askModel(connection, work, { ...response, metadata: { ...response.metadata, ...turnMetadata(connection, work) } });
}

/** Sends a request, which stays at hand until the model service takes it up. */
export function askModel(connection: Connection, work: TurnWork, request: RealtimeResponse, repeated = false): void {
  work.request = { request, repeated };
  const metadata = { ...request.metadata, ...reviewIndex(connection, request) };
  const named = Object.keys(metadata).length > 0;
  connection.send({ type: "response.create", response: { ...request, metadata: named ? metadata : undefined } });
}

function addRecentDialogue(connection: Connection, work: TurnWork, response: RealtimeResponse): void {
  if (!work.input) return;
  response.input ??= work.input;
  if (response.input.length === 0 || response.instructions === undefined) return;
  const dialogue = freeChatDecisionDialogue(connection.said, work.turn.id);
  if (dialogue.length > 0) response.instructions += promptText("recentDialogue") + JSON.stringify(dialogue);
  const cards = work.cards ? [] : (connection.session.cardsOnScreen?.() ?? []);
  if (cards.length === 0) return;
  const named = cards.map(({ title }) => {
    const description = !work.silent && connection.cardDescriptions.get(title);
    return description ? `${title}: ${description}` : title;
  });
  response.instructions +=
    promptText("cardsOnScreen") + JSON.stringify(named) + promptText(work.silent && "openCardOnScreen");
}

/** The newest ones, by the keys under which the model reports that one is asked for or used again. */
function addTaughtExpressions(connection: Connection, { silent }: TurnWork, response: RealtimeResponse): void {
  const { expressionHelp, minimalPolicy } = connection;
  // An older backend's reply has them among its expression help.
  if (!silent && !minimalPolicy) return;
  const taught = Object.entries(expressionHelp?.items ?? {}).slice(-EXPRESSIONS);
  if (taught.length === 0 || response.instructions === undefined) return;
  const examples = Object.fromEntries(taught.map(([key, { example }]) => [key, example]));
  response.instructions += promptText("taughtExpressions") + JSON.stringify(examples);
}

/** A compiled backend's reply is told only what to say now, an older one's all that is remembered. */
function addExpressionHelp(connection: Connection, { turn }: TurnWork, response: RealtimeResponse): void {
  if (response.instructions === undefined) return;
  const { minimalPolicy } = connection;
  const prior = expressionHelpContext(connection.expressionHelp, turn.user);
  const { instruction } = prior;
  const { status = "none", example, followUp } = turn.expressionHelp ?? {};
  const helps = minimalPolicy
    ? Boolean(instruction || example || followUp)
    : status !== "none" || Object.keys(prior.items).length > 0;
  if (!helps) return;
  const data = minimalPolicy
    ? { ...(instruction && { prior: { instruction } }), decision: { example, followUp } }
    : { prior, decision: turn.expressionHelp };
  response.instructions += promptText("expressionHelpData") + JSON.stringify(data);
}

/** Older backends: how to speak after a settings change, by the turn's own receipt, else by the last saved change. */
function addDelivery(connection: Connection, work: TurnWork, response: RealtimeResponse): void {
  const delivery = work.receiptText || connection.persistentDelivery;
  if (!delivery) return;
  response.instructions = `${response.instructions || connection.session.instructions() || ""}\n\n${delivery}`;
}

function reviewIndex(connection: Connection, { metadata }: RealtimeResponse): Record<string, string> {
  if (!metadata?.review_turn || !metadata.review_phase) return {};
  connection.reviewRequests += 1;
  return { review_request_index: String(connection.reviewRequests) };
}

function turnMetadata(connection: Connection, work: TurnWork): Record<string, string> {
  if (!connection.freeChat) return {};
  const selects = work.silent && work.searched && work.recognition !== undefined;
  return {
    free_chat_turn: work.turn.id,
    free_chat_turn_index: String(work.index),
    free_chat_phase: work.silent ? "metadata" : "answer",
    ...(selects && { free_chat_decision: "selection" }),
  };
}
