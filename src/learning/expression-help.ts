import { oneOf, type Reader, record, recordOf, text } from "../common/read-json";
import { promptText } from "../prompt-policy/prompt-text";
import { containsExpression, sameExpression } from "./expression-form";
import {
  type FreeChatLearningTarget,
  freeChatLearningTargetParameters,
  parseFreeChatLearningTarget,
} from "./review/learning-target";
import { closedObject, closedObjectOrNull } from "./tool-schema";

const GAP_BASES = ["explicit_help", "confirmed_intent"] as const;
const STATUSES = ["none", "taught", "reused", "asked_again"] as const;

/** What the learner can't say yet. */
export type ExpressionGap = {
  basis: (typeof GAP_BASES)[number];
  quote: string;
  explanation: string;
  learning: FreeChatLearningTarget;
};

/** Which expression the coach taught in a turn, or the learner used again. */
export type ExpressionHelp = {
  gap?: ExpressionGap;
  key: string;
  status: (typeof STATUSES)[number];
  example: string | null;
  followUp: string | null;
};

export type ExpressionItem = {
  lastStatus: string;
  taught: number;
  reused: number;
  /** Turns in which the coach "corrected" the learner to just what they had said. */
  emptyCorrections: number;
  example: string;
};

/** What one connection remembers of the expressions it taught, first as the backend sends it. Keys come from the model. */
export type ExpressionHelpState = {
  emptyCorrections?: number | null;
  items?: Record<string, ExpressionItem> | null;
  latestKey?: string | null;
};

export const NO_EXPRESSION_HELP: ExpressionHelp = { key: "", status: "none", example: null, followUp: null };

export const parseExpressionGap: Reader<ExpressionGap> = recordOf("dropped", {
  basis: oneOf(GAP_BASES),
  quote: text({ min: 1, max: 800 }),
  explanation: text({ min: 1, max: 800 }),
  learning: parseFreeChatLearningTarget,
});

/** Always a help: anything invalid counts as none, while an invalid gap is only left out. */
export function parseExpressionHelp(value: unknown): ExpressionHelp {
  const given = record(value) ?? {};
  const status = oneOf(STATUSES)(given.status);
  const key = text({ max: 80, min: status === "none" ? 0 : 1, trim: true })(given.key);
  const example = wording(given.example, 500);
  const followUp = wording(given.followUp, 300);
  if (!status || key === undefined || example === undefined || followUp === undefined) return { ...NO_EXPRESSION_HELP };
  const gap = parseExpressionGap(given.gap);
  return { ...(gap && { gap }), key, status, example, followUp };
}

function wording(value: unknown, max: number): string | null | undefined {
  return value == null ? null : text({ max, trim: true })(value);
}

export const expressionGapParameters = closedObjectOrNull(
  {
    basis: { type: "string", enum: GAP_BASES },
    quote: { type: "string", maxLength: 800 },
    explanation: { type: "string", maxLength: 800 },
    learning: freeChatLearningTargetParameters,
  },
  ["basis", "quote", "explanation", "learning"],
);

export const expressionHelpParameters = closedObject(
  {
    gap: expressionGapParameters,
    key: { type: "string", maxLength: 80, description: promptText("expressionKeyField") },
    status: { type: "string", enum: STATUSES },
    example: { type: ["string", "null"], maxLength: 500, description: promptText("expressionExampleField") },
    followUp: { type: ["string", "null"], maxLength: 300, description: promptText("expressionFollowUpField") },
  },
  ["gap", "key", "status", "example", "followUp"],
);

/** What the spoken reply is told about earlier teaching. */
export type ExpressionContext = {
  items: Record<string, ExpressionItem>;
  /** The learner just said the latest taught wording. */
  literalReuse: boolean;
  key: string | null;
  instruction: string | null;
};

export function expressionHelpContext(state: ExpressionHelpState | undefined, learnerText: string): ExpressionContext {
  const key = state?.latestKey ?? null;
  const example = expressionItem(state, key)?.example;
  const literalReuse = !!example && sameExpression(learnerText, example);
  return {
    items: state?.items ?? {},
    literalReuse,
    key,
    instruction: literalReuse ? promptText("expressionReused") : null,
  };
}

export function expressionItem(
  state: ExpressionHelpState | undefined,
  key: string | null | undefined,
): ExpressionItem | undefined {
  const items = state?.items ?? {};
  return key != null && Object.hasOwn(items, key) ? items[key] : undefined;
}

/** The help that counts for the turn: a literal reuse overrides what the model reported. */
export function expressionHelpDecision(
  state: ExpressionHelpState | undefined,
  help: unknown,
  learnerText: string,
): ExpressionHelp {
  const parsed = parseExpressionHelp(help);
  const { literalReuse, key } = expressionHelpContext(state, learnerText);
  if (!literalReuse || key === null || parsed.status === "asked_again") return parsed;
  return { ...parsed, key, status: "reused", example: null };
}

const DEMONSTRATION =
  /(?:you (?:could|can|should) say|try saying|可以说|更自然的说法是?)\s*[:：]\s*["“]?([^.!?。！？\n"”]+[.!?。！？]?)/i;

/** The wording that a reply introduces with a phrase such as "You can say:". */
export function expressionDemonstration(reply: string): string | null {
  return DEMONSTRATION.exec(reply)?.[1]?.trim().slice(0, 500) || null;
}

/** The wording that the reply puts before the learner: the reported example if the reply holds it, else its own. */
export function demonstratedExpression({ example }: ExpressionHelp, reply: string): string | null {
  return example && containsExpression(reply, example) ? example : expressionDemonstration(reply);
}

/** The memory after a turn. A report that the reply or the memory doesn't bear out is ignored. */
export function recordExpressionHelp(
  state: ExpressionHelpState | undefined,
  help: unknown,
  learnerText: string,
  reply: string,
): ExpressionHelpState {
  const decision = expressionHelpDecision(state, help, learnerText);
  const demonstrated = demonstratedExpression(decision, reply);
  const empty = demonstrated !== null && sameExpression(learnerText, demonstrated);
  const next: ExpressionHelpState = {
    emptyCorrections: (state?.emptyCorrections ?? 0) + Number(empty),
    items: state?.items ?? {},
    latestKey: state?.latestKey,
  };

  const { key, status, example } = decision;
  if (status === "none") return next;
  const shown = example && containsExpression(reply, example) ? example : undefined;
  const known = expressionItem(state, key);
  const taughtBefore = known !== undefined && known.example !== "" && known.taught >= 1;
  if (status !== "taught" && !taughtBefore) return next;
  if (status !== "reused" && !shown) return next;

  const same = shown !== undefined && sameExpression(learnerText, shown);
  const taught = shown !== undefined && !same;
  const item: ExpressionItem = {
    lastStatus: status,
    taught: (known?.taught ?? 0) + Number(taught && status !== "reused"),
    reused: (known?.reused ?? 0) + Number(status === "reused"),
    emptyCorrections: (known?.emptyCorrections ?? 0) + Number(same),
    example: taught ? shown : (known?.example ?? ""),
  };
  return { ...next, items: withItem(next.items ?? {}, key, item), latestKey: key };
}

/**
 * Keeps about forty expressions. A plain object's own order, numbers first, decides which of them are the oldest; it is
 * built from entries, so that a key such as `__proto__` is a key like any other.
 */
function withItem(items: Record<string, ExpressionItem>, key: string, item: ExpressionItem) {
  const entries = Object.entries(Object.fromEntries([...Object.entries(items), [key, item]]));
  const surplus = entries.length - 40;
  return Object.fromEntries(entries.filter(([other], place) => place >= surplus || other === key));
}
