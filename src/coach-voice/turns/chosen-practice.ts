/*
 * Starts a practice picked on the screen: the backend is asked for it, and the realtime model is
 * then told of it as a tool call with its output. requestPractice gives up the turn in progress
 * and turns failures into a visible error, while introduce does the exchange. Both share the check
 * from beginRequest; once it says no, neither a result nor an error touches the conversation.
 */
import { broughtIntoView } from "../../chat/in-view";
import { failureText } from "../../common/failure-text";
import { randomUuid } from "../../platform/ids";
import type { VoiceConnection } from "../connection/voice-connection";
import type { CoachVoiceContext } from "../connection/voice-context";
import { sendToModel } from "../model/send-to-model";
import { practiceSelectionRequest } from "../tools/practice-selection";
import type { VoiceToolResult } from "../tools/voice-tool-result";
import { beginRequest } from "./learner-actions";

/** Begins the practice that the learner chose on the screen; "conversation:continue" leaves the running one. */
export async function requestPractice({ connection }: CoachVoiceContext, selection: string): Promise<void> {
  if (!connection?.takesTurn || connection.work === "thinking") return;
  const current = beginRequest(connection);
  connection.takes.drop();
  // What the coach says next introduces the practice; it answers nothing.
  connection.topicTurn = undefined;
  connection.reply.answers("practice");
  try {
    await introduce(connection, selection, current);
  } catch (error) {
    const reason = failureText(error, "The practice failed to load. Please try again.");
    if (current()) connection.setStatus("listening", { error: reason });
  }
}

async function introduce(connection: VoiceConnection, selection: string, current: () => boolean): Promise<void> {
  const { context, conversation, topicPolicyScene } = connection;
  // The backend request, the call and its output share this id, which is what pairs the two items
  // for the model.
  const callId = `ui_${randomUuid().replaceAll("-", "").slice(0, 24)}`;
  const { path, body } = practiceSelectionRequest(conversation.id ?? "", callId, selection);
  const { message, ...result } = await context.ask<VoiceToolResult>(path, body);
  // One check is enough, since nothing below waits again.
  if (!current()) return;
  if (!result.ok) throw new Error("This practice isn't available right now. Please try again.");
  if (message) conversation.transcript.addCard(message);
  Object.assign(conversation, broughtIntoView(result));
  // A null activity counts as a change too and sets the source anew; undefined leaves it alone.
  if (result.activity !== undefined) conversation.reading.setSource(result.reference?.text);
  connection.setStatus("thinking", conversation.shown());

  // As if the model had called the tool itself.
  const call = { name: "offer_practice", call_id: callId };
  const args = JSON.stringify({ id: practiceId(result) ?? selection });
  connection.send({ type: "conversation.item.create", item: { type: "function_call", ...call, arguments: args } });
  // The message was split off above, so the model doesn't get the card.
  const output = { type: "function_call_output", call_id: callId, output: JSON.stringify(result) } as const;
  connection.send({ type: "conversation.item.create", item: output });
  sendToModel(connection, { type: "response.create", ...(topicPolicyScene && { response: { tool_choice: "none" } }) });
}

function practiceId({ activity, picture }: VoiceToolResult): string | undefined {
  // The prefix is removed before it is added, so "bees" and "picture_recognition:bees" both give
  // "picture_recognition:bees".
  return activity?.id ?? (picture && `picture_recognition:${picture.id.replace(/^picture_recognition:/, "")}`);
}
