/*
 * Sends a recognised wish to the backend and lets the turn go on only with what the receipt
 * confirms. The receipt is checked, its replies are taken or spoken, live settings are applied,
 * and the rest is kept on the turn's work, where the later decision and the tool output read it.
 * The call's arguments are then narrowed to the offers and invitations that the backend allows. An
 * error on the way becomes one of two failures, depending on whether a change is known to be
 * saved.
 */
import { type JsonRecord, record } from "../../../common/read-json";
import { reportedFailure } from "../../../ui/reported-failures";
import type { Decision } from "../calls/decision";
import type { SilentAnswer } from "../calls/silent-answer";
import type { ToolCall } from "../calls/tool-call";
import { READING_TOOL } from "../offered-tools";
import { type Recognition, recognitionEvidenceIssues } from "../recognition/recognition-contract";
import { reviewAssessmentBasis } from "../requests/review-tool-schemas";
import { commitCaption, failTurn } from "../turn/settle-turn";
import { speakAcknowledgement } from "../turn/spoken-acknowledgement";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { whileCurrent, whileDispatching } from "../turn/while-current";
import type { PreparedReply, SpokenPreferenceReceipt } from "../turn-client-types";

/**
 * Has the backend carry out what the learner wants, before anything else comes of the call. Of its arguments stays what
 * the backend allows.
 */
export async function carryOutOrEnd(
  { engine, work, call }: SilentAnswer,
  recognition: Recognition,
  decision: Decision,
): Promise<boolean> {
  const { port } = engine;
  call.recognition = undefined;
  if (recognitionEvidenceIssues(recognition, work.words, true).length > 0) {
    failTurn(engine, work, reportedFailure("unclearWish"));
    return false;
  }
  commitCaption(engine, work);

  // Kept outside the closure because the failure handler reads it. If applying the live settings
  // throws after a saved change, the learner hears that it was done; an error before this is set
  // reports an unknown outcome.
  let persisted = false;
  const carryOut = async () => {
    const receipt = await port.dispatchRecognition?.(
      work.turn.id,
      recognition,
      work.words,
      record(call.arguments?.onboarding)?.action === "invite",
      port.operationAcknowledgementEnabled?.() === true,
      call.flow,
      call.goalEvidence,
    );
    // The turn can be replaced during any wait, so this check follows each one before shared state
    // is touched.
    if (!engine.isCurrent(work)) return false;
    if (!receipt?.ok) throw new Error("The recognition was not carried out");
    // Compared before any reply is taken, so nothing is spoken or stored for a sentence that the
    // backend saw in another state.
    if (work.practice && aimsAtPractice(recognition)) requireSameBasis(work, receipt);
    // Set before the steps that can still throw, so that their failure isn't reported as an
    // unknown outcome.
    persisted = receipt.persisted === true;
    await takeReplies(engine, work, receipt);
    if (!engine.isCurrent(work)) return false;
    // This yields false although nothing failed: the caller must stop here as well.
    if (receipt.conversationEnded) return endConversation(engine, work, receipt);
    if (persisted && receipt.livePreferences) await engine.livePreferences.apply(receipt.livePreferences);
    if (!engine.isCurrent(work)) return false;
    // Comes after the live settings were applied, because the kept receipt states them as
    // acknowledged.
    keepReceipt(engine, work, recognition, receipt);
    // A try keeps its arguments, but the receipt has to show that the review is waiting for it.
    if (decision.case === "try") confirmTry(work);
    else call.arguments = grantedArguments(engine, work, call, recognition, receipt);
    return true;
  };
  const unconfirmed = () => failTurn(engine, work, reportedFailure(persisted ? "doneUntold" : "unknownOutcome"));
  const carriedOut = await whileCurrent(engine, work, () => whileDispatching(work, carryOut), unconfirmed);
  return carriedOut === true;
}

/** In practice: the learner tries the sentence in hand, or at least asks for nothing else. */
export function aimsAtPractice({ intent, needsClarification }: Recognition): boolean {
  // No intent at all counts as staying with the practice; a clear set_mute doesn't, nor does a
  // practice_review that needs clarification.
  return !needsClarification && (intent === null || intent.id === "practice_review");
}

function requireSameBasis(work: TurnWork, { recognitionExecution }: SpokenPreferenceReceipt): void {
  const basis = reviewAssessmentBasis(work.review);
  // Serialised forms are compared, so the order of keys matters as well as the values. A receipt
  // without a basis differs from an existing one and is refused too.
  if (!basis || JSON.stringify(basis) !== JSON.stringify(recognitionExecution?.program?.reviewAssessmentBasis)) {
    throw new Error("Review assessment basis changed");
  }
}

async function takeReplies(engine: TurnEngine, work: TurnWork, receipt: SpokenPreferenceReceipt): Promise<void> {
  const { conversationReply: conversation, operationReply: operation } = receipt;
  if (conversation) {
    // A conversation reply must have instructions, whereas an operation reply without them is
    // passed over below.
    if (!belongs(work, conversation) || !conversation.instructions) throw new Error("No reply was prepared");
    work.conversationReply = conversation.instructions;
  }
  if (!operation) return;
  if (!belongs(work, operation)) throw new Error("No operation reply was prepared");
  if (!operation.instructions) return;
  // An acknowledgement is spoken now and awaited, which puts it ahead of the main reply. One with
  // a status other than prepared is neither stored nor spoken.
  if (operation.phase !== "acknowledgement") work.operationReply = operation.instructions;
  else if (operation.status === "prepared") await speakAcknowledgement(engine, work, operation.instructions);
}

function belongs(work: TurnWork, { requestId, status }: PreparedReply): boolean {
  return requestId === work.turn.id && status !== "unavailable";
}

function endConversation(engine: TurnEngine, work: TurnWork, receipt: SpokenPreferenceReceipt): false {
  // The flags are set before the status goes out, so whoever reacts to it already finds the
  // conversation ended and the turn settled.
  engine.ended = true;
  work.silent = false;
  work.turn.done = true;
  work.saved = true;
  engine.port.status("ready");
  engine.publish();
  engine.port.conversationEnded?.(receipt.conversationState);
  return false;
}

function keepReceipt(
  engine: TurnEngine,
  work: TurnWork,
  recognition: Recognition,
  receipt: SpokenPreferenceReceipt,
): void {
  const { preferences, recognitionExecution: execution, livePreferences } = receipt;
  const persisted = receipt.persisted === true;
  // An unsaved change leaves the earlier delivery instructions alone; a saved one without
  // instructions clears them.
  if (persisted) engine.persistentDelivery = receipt.deliveryInstructions ?? "";
  work.receiptText = receipt.instructions;
  work.recognition = recognition;
  work.executionReceipt = {
    recognizedIntent: recognition.intent,
    execution: execution ?? null,
    persisted,
    appliedPreferences: preferences ? { level: preferences.freeChatLevel, balance: preferences.chinese } : null,
    livePreferenceAcknowledged: persisted && Boolean(livePreferences),
  };
}

function confirmTry({ executionReceipt }: TurnWork): void {
  // Being routed isn't enough: the handler and the outcome must both be those of a pending review,
  // or the error fails the turn.
  const { routing, program } = executionReceipt?.execution ?? {};
  const routed = routing?.status === "routed" && routing.handler === "applyFreeChatReview";
  if (!routed || program?.outcome !== "native_review_pending") {
    throw new Error("Review target preparation was not confirmed");
  }
}

/** A decision that the backend's answer leaves no room for; nothing when the call is to be read again. */
export function endsWithReceipt({ work, call }: SilentAnswer, decision: Decision): Decision | undefined {
  if (decision.case === "try" || decision.case === "receipt") return decision;
  // A call of another tool whose wish wasn't routed ends with the receipt. A reading call, or a
  // routed wish, yields undefined.
  return call.name === READING_TOOL || wasRouted(work) ? undefined : { case: "receipt" };
}

/** What the model reads of a wish that leaves nothing else to decide. */
export function receiptOutput(work: TurnWork): JsonRecord {
  const ok = wasRouted(work);
  // The backend's explanation is passed on only for a wish that wasn't routed.
  const error = ok ? undefined : work.executionReceipt?.execution?.program?.tellLearner;
  return { ok, receipt: work.receiptText, error };
}

function wasRouted({ executionReceipt }: TurnWork): boolean {
  return executionReceipt?.execution?.routing?.status === "routed";
}

/** The call's arguments as far as the backend allows them. */
function grantedArguments(
  engine: TurnEngine,
  work: TurnWork,
  call: ToolCall,
  recognition: Recognition,
  receipt: SpokenPreferenceReceipt,
): JsonRecord {
  const args = invitedArguments(engine, work, call, recognition, receipt);
  // A missing status becomes empty text, which matches none of the three and leaves the arguments
  // as they are.
  const { status = "" } = receipt.recognitionExecution?.routing ?? {};
  return ["unsupported", "rejected", "needs_clarification"].includes(status) ? withoutRequests(args) : args;
}

/** Only those invitations that the backend allows. */
function invitedArguments(
  engine: TurnEngine,
  work: TurnWork,
  call: ToolCall,
  recognition: Recognition,
  receipt: SpokenPreferenceReceipt,
): JsonRecord {
  // A shallow copy, so that removing an invitation below doesn't alter the call's own arguments.
  const args: JsonRecord = { ...call.arguments };
  const { nativeOnboarding, nativeProactiveInvitation, nativeCardInvitation } = receipt;
  if (recognition.intent?.id === "accept_invitation" && nativeCardInvitation?.query) {
    work.invitationQuery = nativeCardInvitation.query;
  }
  if (nativeOnboarding) {
    const { onboarding, query } = nativeOnboarding;
    if (query) {
      work.invitationQuery = query;
      // The call becomes a search, which has no room for it.
      work.turn.onboarding = onboarding;
    }
    // The backend's onboarding replaces the model's and clears its offers. The review is set to
    // null only where the call had that key, so none is added to a call without one.
    return { ...args, ...("review" in args && { review: null }), extensions: [], requested: false, onboarding };
  }
  const action = record(args.onboarding)?.action;
  const refusesNothing = engine.minimalPolicy && (action === "decline" || action === "skip");
  // An invitation stands only if the backend granted one. Under the minimal policy a decline or
  // skip from the model is dropped as well, since without native onboarding the backend confirmed
  // no such answer.
  if (refusesNothing || (action === "invite" && !nativeProactiveInvitation)) args.onboarding = null;
  return args;
}

/** Nothing is offered or decided from a request that wasn't carried out. Facts are learnt: the recognition tells them. */
function withoutRequests(args: JsonRecord): JsonRecord {
  const empty = {
    review: null,
    onboarding: null,
    profile: { question: null, response: null, facts: [] },
    interestUpdates: [],
  };
  // With a review and extensions ["C1"], the result has a null review and an empty list but no
  // onboarding key, because only names already present are emptied.
  const present = Object.entries(empty).filter(([name]) => name in args);
  return { ...args, extensions: [], requested: false, ...Object.fromEntries(present) };
}
