/*
 * Checks the model's reading call against the learner's words, has the backend carry it out, and
 * only then answers the call and asks for the spoken reply. When the backend's answer carries a
 * change of live preferences, that change must first be applied to the session and acknowledged,
 * and the record returned then replaces the first one. The turn may be replaced during a wait, so
 * the code asks whether the work is still current before it writes to it. An error thrown in the
 * asynchronous part fails the turn with a single message.
 */
import { record } from "../../../common/read-json";
import { answerCall, type SilentAnswer } from "../calls/silent-answer";
import { repairCall } from "../calls/tool-call-repair";
import { dailyRealtimeMetadataSchema } from "../daily-protocol";
import { namedTool, READING_TOOL } from "../offered-tools";
import {
  groundedRecognitionObservations,
  type RecognitionExecution,
  recognitionEvidenceIssues,
} from "../recognition/recognition-contract";
import { nativeRecognitionValidationFeedback } from "../recognition/recognition-feedback";
import { speakAnswer } from "../requests/spoken-request";
import { projectSchemaDeclaredFields } from "../schema-projection";
import { commitCaption, failTurn } from "../turn/settle-turn";
import type { TurnEngine } from "../turn/turn-engine";
import type { TurnWork } from "../turn/turn-work";
import { whileCurrent, whileDispatching } from "../turn/while-current";
import type { DailyDispatchAnswer, DailyLivePreferenceReceipt } from "../turn-client-types";

/** On a compiled connection about an article the backend carries out every recognition and prepares the reply. */
export async function carryOutDailyRecognition(answer: SilentAnswer): Promise<void> {
  const { engine, work, call } = answer;
  const { daily } = engine.port;
  const schema = namedTool(engine.sessionTools, READING_TOOL)?.parameters;
  // The recognition is left as it came, so that the parse below can name the exact path of a fault
  // inside it.
  const declared = projectSchemaDeclaredFields(call.arguments, schema, { opaqueFields: ["recognition"] });
  const { extensions } = call.arguments ?? {};
  // The raw extensions come first and give way to the projected ones, so they are still judged
  // when the projection yields no record.
  const { data, error } = dailyRealtimeMetadataSchema.safeParse({ extensions, ...record(declared) });
  const heard = work.captionFinal || work.heard !== undefined;
  // Without a final caption or heard text there are no words to check the recognition against. If
  // the fields do parse, `error` is undefined and the call is repaired without detailed feedback.
  if (call.name !== READING_TOOL || !data || !heard) {
    const offered = work.offered.get(READING_TOOL);
    return repairCall(
      answer,
      error && nativeRecognitionValidationFeedback(error.issues, call.arguments ?? {}, offered, "root"),
    );
  }

  const recognition = groundedRecognitionObservations(data.recognition, work.words, true);
  // Unlike a malformed call, a recognition that the words don't bear out isn't asked for again:
  // the turn fails before the backend hears of it.
  if (recognitionEvidenceIssues(recognition, work.words, true).length > 0) {
    failTurn(engine, work, "Daily recognition did not match the current input.");
    return;
  }
  commitCaption(engine, work);

  const dispatch = async () => {
    const receipt = await daily?.dispatch(work.turn.id, recognition, work.words, work.index);
    // Comes before the check of the receipt, so that a late refusal for a replaced turn is dropped
    // and not raised as an error. A missing `daily` gives no receipt and throws below.
    if (!engine.isCurrent(work)) return undefined;
    if (!receipt?.ok) throw new Error("The recognition was not carried out");
    return receipt.livePreferences ? confirmLivePreferences(engine, work, receipt) : receipt.recognitionExecution;
  };
  const carryOut = async () => {
    const execution = await whileDispatching(work, dispatch);
    // An undefined execution can also mean that the turn was replaced meanwhile, so this is asked
    // again before the turn is changed.
    if (!engine.isCurrent(work)) return;
    work.recognition = recognition;
    work.turn.dailyRecognitionExecution = execution;
    // With the status "rejected", extensions of ["more"] become []. With "routed", or no routing
    // at all, they stay ["more"].
    const refused = ["rejected", "unsupported", "needs_clarification"].includes(execution?.routing?.status ?? "");
    work.turn.extensions = refused ? [] : data.extensions;
    // The call gets its output before the reply is requested.
    answerCall(engine, call, { ok: true, execution });
    speakAnswer(engine, work);
  };
  await whileCurrent(engine, work, carryOut, () =>
    failTurn(engine, work, "Daily execution receipt unavailable. Reconnect before retrying."),
  );
}

/** Applies a saved change to the running session and proves it to the backend, which answers with the final record. */
async function confirmLivePreferences(
  engine: TurnEngine,
  work: TurnWork,
  { livePreferences: change, livePreferenceProof: proof }: DailyDispatchAnswer,
): Promise<RecognitionExecution | undefined> {
  const { daily } = engine.port;
  // All of this is settled before the session changes: a change of 0.8 with a proof of 1 throws
  // here, and so does a connection that couldn't report the result.
  if (!change || proof?.version !== 1 || proof.speed !== change.speed || !daily?.acknowledgeLivePreferences) {
    throw new Error("The change can't be confirmed");
  }
  const { instructionsSha256 } = proof;
  const acknowledge = (receipt: DailyLivePreferenceReceipt) =>
    daily.acknowledgeLivePreferences?.(work.turn.id, work.words, work.index, receipt);

  const applied = await engine.livePreferences
    .apply({ ...change, replaceInstructions: true })
    .catch(async (error: unknown) => {
      // There is no applied speed to report, so the receipt carries the proved one. The error is
      // thrown on afterwards, because a reported failure still has to end the turn.
      if (engine.isCurrent(work)) await acknowledge({ status: "failed", speed: proof.speed, instructionsSha256 });
      throw error;
    });
  if (!engine.isCurrent(work)) return undefined;
  // The session may settle on something else without an error, as when 2 is asked for and 1.5
  // applied. No receipt is sent then.
  if (applied.instructions !== change.instructions || applied.speed !== proof.speed) {
    throw new Error("Another change was applied");
  }
  const { speed, requestEventId } = applied;
  const confirmed = await acknowledge({ status: "applied", speed, instructionsSha256, requestEventId });
  const delivery = confirmed?.recognitionExecution?.program?.liveDelivery;
  // An `ok` alone isn't enough: the backend's own record must say that the change was applied and
  // on what evidence.
  if (
    !confirmed?.ok ||
    delivery?.status !== "applied" ||
    delivery.source !== "client_matched_realtime_session_updated"
  ) {
    throw new Error("The change was not confirmed");
  }
  return confirmed.recognitionExecution;
}
