import type { JsonRecord } from "../../src/common/read-json";
import {
  ANSWERED_IN_TALK,
  type Recognition,
  type RecognitionExecution,
} from "../../src/realtime/protocol/recognition/recognition-contract";
import { recognitionSpokenCommand, type SpokenPreferenceCommand } from "../../src/realtime/protocol/spoken-preferences";
import type { SpokenPreferenceReceipt } from "../../src/realtime/protocol/turn-client-types";
import type { BackendContext } from "../context";
import { changeSpokenSettings } from "../free-chat/change-spoken-settings";
import { preferenceInstructions } from "../free-chat/instructions";
import { canReadTranslations } from "../learner/own-language";
import { preferencesOf, speaksOnlyEnglish } from "../learner/stored-preferences";
import { changeTold, otherWay } from "./what-to-tell";

/** Does what can be done for a learner wherever they talk: answers them, or changes a setting. */
export function carriedOut(
  context: BackendContext,
  learner: string,
  recognition: Recognition,
  speakers = "I",
): SpokenPreferenceReceipt & { recognitionExecution: RecognitionExecution } {
  const { intent, needsClarification } = recognition;
  if (needsClarification) return { recognitionExecution: refused("needs_clarification", askedToExplain) };
  if (!intent) return { recognitionExecution: nothingAsked };
  const changes = changesOf(recognition);
  const canTranslate = canReadTranslations(context, learner);
  if (changes) {
    const before = preferencesOf(context, learner);
    const after = changeSpokenSettings(context, learner, changes);
    const onlyEnglish = speaksOnlyEnglish(context);
    const tellLearner = changeTold(before, after, intent, { speakers, onlyEnglish, canTranslate });
    const recognitionExecution = routed("updateSpokenPreferences", { outcome: "applied", tellLearner });
    return { ...savedSettings(context, learner), recognitionExecution };
  }
  const recognitionExecution = ANSWERED_IN_TALK.includes(intent.id)
    ? inTheReply
    : refused("unsupported", otherWay(intent.id, canTranslate));
  return { recognitionExecution };
}

/** What the running connection and the open screens take over. */
export function savedSettings(context: BackendContext, learner: string) {
  const preferences = preferencesOf(context, learner);
  const { playbackSpeed: speed = 1 } = preferences;
  const livePreferences = { instructions: preferenceInstructions(context, learner), speed };
  return { persisted: true, preferences, livePreferences };
}

export function routed(handler: string, program: JsonRecord): RecognitionExecution {
  return { routing: { status: "routed", handler, reason: null }, program };
}

const askedToExplain = "I'm not sure what you'd like. Can you tell me a little more?";

const nothingAsked: RecognitionExecution = {
  routing: { status: "no_intent", handler: null, reason: null },
  program: { outcome: "no_business_intent" },
};

export const inTheReply = routed("conversation", { outcome: "answered_in_reply" });

function refused(status: "unsupported" | "needs_clarification", tellLearner: string): RecognitionExecution {
  return { routing: { status, handler: null, reason: null }, program: { outcome: "not_executed", tellLearner } };
}

function changesOf(recognition: Recognition): SpokenPreferenceCommand["changes"] | undefined {
  const { intent } = recognition;
  if (intent?.id !== "set_captions") return recognitionSpokenCommand(recognition)?.changes;
  const { captions } = intent.parameters;
  return captions ? { captions: captions === "show" } : undefined;
}
