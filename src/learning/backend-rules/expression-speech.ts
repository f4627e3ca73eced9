/*
 * Turns the coach's reply into the words to be spoken, so that a learner who already put it well
 * isn't corrected. The help decision comes first and is returned beside the text. The text is then
 * a plain yes, the reply itself, or the reply with a follow-up question added.
 */
import { sameExpression } from "../expression-form";
import {
  demonstratedExpression,
  type ExpressionHelp,
  type ExpressionHelpState,
  expressionHelpDecision,
  expressionItem,
} from "../expression-help";

const CORRECTION = /you (?:could|should|can) say|more natural|better (?:way|version)|try saying|更自然|可以说/i;

/** What the coach says: a reply that corrects the learner to just what they said becomes a simple yes. */
export function expressionHelpText(
  state: ExpressionHelpState | undefined,
  reported: unknown,
  learnerText: string,
  reply: string,
): { help: ExpressionHelp; say: string } {
  const help = expressionHelpDecision(state, reported, learnerText);
  const demonstrated = demonstratedExpression(help, reply);
  const same = demonstrated !== null && sameExpression(learnerText, demonstrated);
  const followUp = isQuestion(help.followUp ?? "") ? help.followUp : lastQuestion(reply);
  // A reused expression counts as right even when the wording differs, so a reply that still
  // corrects is dropped whole and just the follow-up question survives.
  if (same || (help.status === "reused" && CORRECTION.test(reply))) {
    return { help, say: followUp ? `Yes, that works. ${followUp}` : "Yes, that works." };
  }
  const asksAlready = help.status === "none" || !followUp || isQuestion(reply.trim());
  return { help, say: asksAlready ? reply : `${reply.trim()} ${followUp}` };
}

function isQuestion(text: string): boolean {
  return /[?？]$/.test(text);
}

function lastQuestion(reply: string): string | undefined {
  const text = reply.trimEnd();
  // "Nice. Where was it?" splits after the full stop, and the last piece then loses its leading
  // space.
  const sentence = isQuestion(text) ? text.split(/(?<=[.!?。！])/).at(-1) : undefined;
  return sentence?.replace(/^[\s"'“”‘’]+/, "");
}

/** Whether the step between two states counted a teaching or a reuse, and its status. */
export function expressionHelpChange(before: ExpressionHelpState | undefined, after: ExpressionHelpState | undefined) {
  // Both lookups use the key from after the step, so an item that is new counts up from zero.
  const item = expressionItem(after, after?.latestKey);
  const previous = expressionItem(before, after?.latestKey);
  const grew = (count: "taught" | "reused") => (item?.[count] ?? 0) > (previous?.[count] ?? 0);
  return grew("taught") || grew("reused") ? { recorded: true, status: item?.lastStatus } : { recorded: false };
}
