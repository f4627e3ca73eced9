import {
  type ExpressionHelpState,
  parseExpressionHelp,
  recordExpressionHelp,
} from "../../src/learning/expression-help";
import type { BackendContext } from "../context";
import { keepWordings } from "../corrections/taught-wordings";
import { mayRead } from "../free-chat/readable-talk";
import { quotedFrom } from "../mind/quoted-from";

type Kept = { state: ExpressionHelpState; at: number };

const record = "taught_expressions";

/** What the coach has taught aloud, for the next connection; nothing that the learner has deleted since, as far as is known. */
export function expressionsTaught(context: BackendContext, learner: string): ExpressionHelpState | undefined {
  const kept = context.records.get<Kept>(learner, record);
  return kept && mayRead(context, learner)(kept) ? kept.state : undefined;
}

type Exchange = { user: string; assistant: string; expressionHelp: unknown };

/** Keeps what a spoken turn has taught. What the learner had asked for comes back in a practice. */
export function keepTaught(
  context: BackendContext,
  learner: string,
  { user, assistant, expressionHelp }: Exchange,
): void {
  const { status, gap, example } = parseExpressionHelp(expressionHelp);
  if (status === "none") return;
  const state = recordExpressionHelp(expressionsTaught(context, learner), expressionHelp, user, assistant);
  context.records.set(learner, record, { state: newest(state), at: context.clock.now() });
  // A correction comes back by itself.
  if (!gap?.learning.types.includes("expression_gap")) return;
  const original = quotedFrom(user, gap.quote);
  const improved = quotedFrom(assistant, example ?? "");
  if (original && improved)
    keepWordings(context, learner, user, [{ original, improved, explanation: gap.explanation }]);
}

/** So many go with each reply to the model. */
const most = 5;

const newest = ({ items, ...state }: ExpressionHelpState): ExpressionHelpState => ({
  ...state,
  items: Object.fromEntries(Object.entries(items ?? {}).slice(-most)),
});
