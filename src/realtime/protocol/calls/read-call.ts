import { type JsonRecord, record } from "../../../common/read-json";
import { declaredFields, READING_TOOL } from "../offered-tools";
import { type Recognition, recognitionExecutionSchema } from "../recognition/recognition-contract";
import { separateReviewTools } from "../review-stage";
import { isEmptySpokenPreference } from "../spoken-preferences";
import type { ConversationFlow } from "../turn-client-types";
import { carriesRecognition, formFeedback } from "./call-form";
import type { Reading, SilentAnswer } from "./silent-answer";
import { repairCall, usableOrAskAgain } from "./tool-call-repair";

/** The arguments that are for the tool, and what the learner wants beside them. */
export type ReadCall = { values: JsonRecord; recognition?: Recognition };

/**
 * Reads the call against what was offered and sets aside what isn't for the tool: what the learner wants, where the
 * conversation stands, goals that were hit, a change of settings.
 */
export function readCallOrAskAgain(answer: SilentAnswer, reading: Reading = {}): ReadCall | undefined {
  const { engine, work, call } = answer;
  if (!call.arguments) {
    usableOrAskAgain(answer);
    return undefined;
  }
  const received = engine.freeChat ? call.arguments : withUnaskedFields(call.arguments, work.offered.get(call.name));
  const feedback = formFeedback(answer, received, reading);
  if (feedback) return repairCall(answer, feedback);

  const {
    latestLearnerText: _heard,
    recognition,
    flow,
    evidence,
    preferenceUpdate,
    ...values
  } = tidied(answer, received);
  call.flow ??= flow as ConversationFlow | undefined;
  call.goalEvidence ??= evidence;
  if (carriesRecognition(engine, call)) {
    const heard = work.recognition ?? recognitionExecutionSchema.safeParse(recognition).data;
    if (heard) return { values, recognition: heard };
  }
  call.arguments = recognition === undefined ? values : { ...values, recognition };
  const changeable = engine.port.changePreferences && !engine.compiledStory && !work.settingsChanged;
  if (changeable && preferenceUpdate != null && !isEmptySpokenPreference(preferenceUpdate)) {
    call.preferenceUpdate = preferenceUpdate;
  }
  return { values: call.arguments };
}

/** A story or an article needn't ask for what it never reads: that is empty. */
function withUnaskedFields(received: JsonRecord, schema: JsonRecord | undefined): JsonRecord {
  const asked = declaredFields(schema);
  const { intent, signals, profileFacts } = declaredFields(asked.recognition);
  const recognition = record(received.recognition);
  if (!recognition || !intent) return received;
  return {
    ...received,
    ...(!asked.extensions && { extensions: [] }),
    recognition: { ...recognition, ...(!signals && { signals: [] }), ...(!profileFacts && { profileFacts: [] }) },
  };
}

/** Mends the slips of free-chat calls that carry no meaning: empty wrappers, and facts beside their profile. */
function tidied({ engine, work, call }: SilentAnswer, received: JsonRecord): JsonRecord {
  const args = { ...received };
  if (!engine.freeChat || call.name !== READING_TOOL) return args;
  const separate = separateReviewTools(engine, work) && work.review?.status !== "practice";
  if (separate && args.review === null) delete args.review;
  if (args.cardSearch === null) delete args.cardSearch;
  const profile = record(args.profile);
  if (profile && !("facts" in profile)) {
    args.profile = { question: null, response: null, facts: Array.isArray(args.facts) ? args.facts : [], ...profile };
    if (Array.isArray(args.facts)) delete args.facts;
  }
  if (work.learnsInterests) args.interestUpdates ??= [];
  return args;
}
