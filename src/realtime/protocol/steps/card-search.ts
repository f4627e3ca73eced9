/*
 * Runs the card search of a free-chat turn, from the model's query to the request in which it
 * picks from the cards. `cardQueryOrAskAgain` reads the query and may ask for it once more;
 * `searchCardsOrAskAgain` takes that query, searches, fetches the backend's wording where that
 * applies, and leaves the outcome on `work` for the selection. `work.search` is the state they
 * share: once it is set, an unreadable query is no longer repaired. After a wait the turn is
 * checked again, since the learner may have gone on.
 */
import { boolean, filled, hasOnlyKeys, type JsonRecord, listOf, oneOf, record, text } from "../../../common/read-json";
import { freeChatPromptCards } from "../../../learning/cards/card-recommendation";
import {
  FREE_CHAT_PRACTICE_MODES,
  type FreeChatCard,
  normalizeFreeChatPractice,
} from "../../../learning/cards/practice-modes";
import { parseExpressionHelp } from "../../../learning/expression-help";
import { EMPTY_PROFILE } from "../../../learning/learner-profile";
import { promptText } from "../../../prompt-policy/prompt-text";
import { reportedFailure } from "../../../ui/reported-failures";
import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { requestSilentAnswer } from "../requests/silent-request";
import { failTurn } from "../turn/settle-turn";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { whileCurrent } from "../turn/while-current";
import type { FreeChatCardQuery, FreeChatCardSearchResult } from "../turn-client-types";

/** What to search for. A query that can't be read is asked for once more; then nothing is searched, and nothing found. */
export function cardQueryOrAskAgain(answer: SilentAnswer): { query: FreeChatCardQuery | undefined } | undefined {
  const { engine, work, call } = answer;
  if (work.searched) {
    failTurn(engine, work, "Card search repeated unexpectedly. Please reconnect.");
    return undefined;
  }
  const query = cardQuery(engine, call.arguments ?? {});
  // Undefined means that the turn failed or a retry was requested; `{ query: undefined }` means
  // that the retry was unreadable too, and the search step then reports a failure without calling
  // the port.
  return query || work.search ? { query } : repairQuery(answer);
}

/** Searches the content cards, once in a turn, and lets the model pick from what was found. */
export async function searchCardsOrAskAgain(
  { engine, work, call }: SilentAnswer,
  query: FreeChatCardQuery | undefined,
): Promise<JsonRecord | undefined> {
  const search = async () => {
    const found = query && (await findCards(engine, work, query));
    if (!engine.isCurrent(work)) return undefined;
    if (call.expressionHelp) work.turn.expressionHelp = parseExpressionHelp(call.expressionHelp);
    // Read before `takeOperationResult`, which replaces the receipt that this looks at.
    const recognised = searchedByBackend(engine, work);
    if (engine.port.prepareOperationResult && (recognised || work.acknowledgement)) {
      await takeOperationResult(engine, work);
      if (!engine.isCurrent(work)) return undefined;
    }
    const { cards = [], spokenCardInvitation, cardInvitationContext } = found ?? {};
    work.instructions = found?.sessionInstructions;
    // Kept on the engine and not on the turn, so that a later question about a card can be
    // answered.
    for (const { title, description } of cards) {
      if (description) engine.cardDescriptions.set(title, description);
    }
    // Here `made` is true also for a search that failed or found nothing; it is false only when
    // there was no readable query.
    work.search = {
      made: query !== undefined,
      found: { cards, spokenInvitation: spokenCardInvitation, invitationContext: cardInvitationContext },
    };
    work.choices = searchOutput(found);
    const chatting = (work.review?.status ?? "chat") === "chat";
    // With no cards and a reply worded by the backend there is nothing to pick, so the output is
    // returned and no selection is requested. Outside plain chat, as with an offered review, the
    // selection still follows.
    if (recognised && work.operationReply && cards.length === 0 && chatting) {
      Object.assign(work.turn, { extensions: [], profile: { ...EMPTY_PROFILE }, expressionHelp: undefined });
      return work.choices;
    }
    answerCall(engine, call, work.choices);
    requestSilentAnswer(engine, work, { selection: true });
    return undefined;
  };
  // A result that can't be confirmed ends here. The message depends on whether the coach has
  // already said something in this turn.
  return whileCurrent(engine, work, search, () =>
    failTurn(engine, work, reportedFailure(work.turn.assistant.trim() ? "savedWithoutResult" : "noResult")),
  );
}

function cardQuery(engine: TurnEngine, args: JsonRecord): FreeChatCardQuery | undefined {
  const novelty = engine.noveltyEnabled;
  // `unseenOnly` is required where novelty is enabled; elsewhere its mere presence makes the query
  // unsound.
  const fields = ["query", "mode", "requested", "subjects", "excludedSubjects", ...(novelty ? ["unseenOnly"] : [])];
  // One bad subject refuses the list, and with it the query: `["", "travel"]` gives undefined,
  // because a subject needs at least one character.
  const subjects = listOf(text({ min: 1, max: 60 }), { max: 4 });
  const query = text({ min: 1, max: 200, trim: true })(args.query);
  const mode =
    engine.cardSearchVersion === 3
      ? normalizeFreeChatPractice(args.mode === "mixed" ? undefined : args.mode)
      : oneOf(FREE_CHAT_PRACTICE_MODES)(args.mode);
  const requested = boolean(args.requested);
  const unseenOnly = novelty ? boolean(args.unseenOnly) : false;
  const wanted = subjects(args.subjects);
  const excludedSubjects = subjects(args.excludedSubjects);
  // Compared with undefined because false is a valid answer for both.
  const sound = hasOnlyKeys(args, fields) && unseenOnly !== undefined && requested !== undefined;
  if (!sound || !query || !mode || !wanted || !excludedSubjects) return undefined;
  return { query, mode, requested, ...(novelty && { unseenOnly }), subjects: wanted, excludedSubjects };
}

function repairQuery({ engine, work, call }: SilentAnswer): undefined {
  // Marks the single retry as used; `cardQueryOrAskAgain` looks for this when the next query
  // arrives.
  work.search = { made: false };
  const unseenOnly = engine.noveltyEnabled ? " and unseenOnly" : "";
  const error = `Missing or invalid required arguments. Retry once with query, mode, subjects, excludedSubjects, requested${unseenOnly}, based on the original learner audio.`;
  answerCall(engine, call, { ok: false, error });
  requestSilentAnswer(engine, work, { queryRepair: true });
}

/** What the backend found; nothing when the search failed, which the learner hears as an answer, not as an error. */
async function findCards(
  engine: TurnEngine,
  work: TurnWork,
  query: FreeChatCardQuery,
): Promise<FreeChatCardSearchResult | undefined> {
  // Set before the wait, so the search counts as made even when the port throws.
  work.search = { made: true };
  work.turn.requestedContent = query.requested;
  work.turn.unseenOnly = query.unseenOnly === true;
  try {
    const found = await engine.port.searchCards?.(query, work.turn.id, work.index);
    // More than 24 cards, or one without a usable id, count as a failed search; the list isn't cut
    // to fit.
    const cards = listOf(card, { max: 24 })(found?.cards);
    if (!found || !cards || !filled(found.sessionInstructions)) return undefined;
    // Known cards go before the output is built, so the model never sees them as a choice.
    return { ...found, cards: cards.filter((card) => !query.unseenOnly || !card.seenBefore) };
  } catch {
    return undefined;
  }
}

function card(value: unknown): FreeChatCard | undefined {
  return text({ max: 240 })(record(value)?.id) === undefined ? undefined : (value as FreeChatCard);
}

/**
 * An empty find is still `ok: true` with no cards; `ok: false` is for a search that failed or
 * never had a query.
 */
function searchOutput(found: FreeChatCardSearchResult | undefined): JsonRecord {
  return found
    ? { ok: true, cards: freeChatPromptCards(found.cards, true) }
    : { ok: false, cards: [], error: promptText("cardSearchFailed") };
}

/** The backend took the request as a card search, so it also words the result. */
function searchedByBackend(engine: TurnEngine, { executionReceipt }: TurnWork): boolean {
  const routing = executionReceipt?.execution?.routing;
  return engine.minimalPolicy && routing?.status === "routed" && routing.handler === "freeChatCardSearch";
}

/**
 * Throws unless the backend confirms a prepared result for this very turn, so that the coach
 * doesn't report an outcome nobody confirmed.
 */
async function takeOperationResult(engine: TurnEngine, work: TurnWork): Promise<void> {
  const { recognition, turn } = work;
  if (!recognition) throw new Error("No operation was recognised");
  const result = await engine.port.prepareOperationResult?.(turn.id, recognition, turn.user);
  const reply = result?.operationReply;
  // A missing reply fails here as well, since its undefined id can't equal that of the turn.
  const prepared = reply?.requestId === turn.id && reply.phase !== "acknowledgement" && reply.status === "prepared";
  if (!result?.ok || !prepared || !reply.instructions) throw new Error("The operation's result is unknown");
  work.operationReply = reply.instructions;
  // Takes the place of the earlier receipt: an execution that isn't reported becomes null, and
  // `persisted` is true only if the backend says so.
  work.executionReceipt = {
    recognizedIntent: recognition.intent,
    execution: result.recognitionExecution ?? null,
    persisted: result.persisted === true,
  };
}
