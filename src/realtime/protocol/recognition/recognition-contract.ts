import { z } from "zod";
import { FREE_CHAT_MODEL_PRACTICE_MODES } from "../../../learning/cards/practice-modes";
import { promptText } from "../../../prompt-policy/prompt-text";
import { preferenceValues } from "../../../settings/preferences";

// What the model says about a learner's words: what they want the app to do, how they feel, what they like and what
// they tell about themselves. The backend checks the same contract.
export const RECOGNITION_VERSION = "intent-v3";

const text = z.string().trim().min(1).max(500);
const subjects = z.array(z.string().trim().min(1).max(60)).max(4);
const operation = z.enum(["increase", "decrease", "set"]);
const shown = z.enum(["show", "hide"]).nullable();

function intent<const Id extends string, Parameters extends z.ZodRawShape>(id: Id, parameters: Parameters) {
  return z.strictObject({ id: z.literal(id), parameters: z.strictObject(parameters), evidence: text });
}

/** One request to the app. `evidence` quotes the learner's words that carry it. */
export const recognitionIntentSchema = z.discriminatedUnion("id", [
  intent("set_volume", {
    operation,
    value: z.number().min(0).max(100).nullable(),
    target: z.literal("app_audio"),
  }),
  intent("set_speech_rate", {
    operation,
    value: z.number().positive().nullable(),
    target: z.enum(["current_playback", "future_speech"]),
  }),
  intent("set_mute", { muted: z.boolean(), target: z.literal("app_audio") }),
  intent("control_playback", { action: z.enum(["pause", "resume", "replay"]) }),
  intent("set_captions", { captions: shown, translation: shown }),
  intent("set_input_mode", { mode: z.enum(["text", "voice"]) }),
  intent("update_preferences", {
    level: z.enum(preferenceValues.freeChatLevel).nullable(),
    balance: z.enum(preferenceValues.chinese).nullable(),
  }),
  intent("change_topic", { topic: text.nullable() }),
  intent("pause_invitations", {}),
  intent("resume_invitations", {}),
  intent("stop_activity", {}),
  intent("request_content", {
    query: z.string().trim().min(1).max(200),
    mode: z.enum([...FREE_CHAT_MODEL_PRACTICE_MODES, "mixed"]),
    unseenOnly: z.boolean(),
    subjects,
    excludedSubjects: subjects,
  }),
  intent("open_content", { title: text }),
  intent("navigate_app", { destination: text }),
  intent("respond_to_profile_question", {
    status: z.enum(["answered", "skip_session", "declined", "clarification"]),
  }),
  intent("accept_invitation", {}),
  intent("decline_invitation", {}),
  intent("skip_invitation", {}),
  intent("request_review", { source: text.nullable() }),
  intent("decline_review", { action: z.enum(["decline", "finish"]) }),
  intent("practice_review", { quote: text, source: text }),
  intent("language_help", { quote: text }),
]);

export const emotionValues = ["happy", "excited", "confused", "frustrated", "tired", "calm"] as const;
export const interestValues = ["engaged", "disengaged", "like", "dislike"] as const;

export const recognitionSignalFields = {
  topic: text.nullable(),
  basis: z.enum(["self_report", "inferred"]),
  evidence: z
    .array(z.strictObject({ source: z.enum(["text", "audio"]), detail: text }))
    .min(1)
    .max(4),
  confidence: z.enum(["low", "medium", "high"]),
  scope: z.enum(["turn", "session", "durable"]),
};

const recognitionSignalSchema = z.discriminatedUnion("kind", [
  z.strictObject({ kind: z.literal("emotion"), value: z.enum(emotionValues), ...recognitionSignalFields }),
  z.strictObject({ kind: z.literal("interest"), value: z.enum(interestValues), ...recognitionSignalFields }),
]);

const recognitionProfileFactSchema = z.strictObject({
  field: text,
  value: text,
  scope: z.enum(["durable", "dated"]).nullable(),
  operation: z.enum(["provide", "correct"]),
  evidence: text,
});

export const recognitionModelSchema = z.strictObject({
  intent: recognitionIntentSchema.nullable(),
  needsClarification: z.boolean(),
  signals: z.array(recognitionSignalSchema).max(10),
  profileFacts: z.array(recognitionProfileFactSchema).max(3),
});

export const recognitionSchema = recognitionModelSchema;
export const recognitionExecutionSchema = recognitionModelSchema;

export type Recognition = z.infer<typeof recognitionModelSchema>;
export type RecognitionIntent = z.infer<typeof recognitionIntentSchema>;
export type RecognitionSignal = z.infer<typeof recognitionSignalSchema>;
export type RecognitionProfileFact = z.infer<typeof recognitionProfileFactSchema>;

/** What was done with a recognition. The app hands it on unchanged and reads only these members. */
export type RecognitionExecution = {
  protocol?: string;
  recognizedIntent?: RecognitionIntent | null;
  recognitionObservation?: Recognition;
  routing?: {
    status?: "routed" | "rejected" | "unsupported" | "needs_clarification" | "no_intent";
    handler?: string | null;
    reason?: string | null;
  };
  program?: {
    outcome?: string;
    reviewAssessmentBasis?: unknown;
    liveDelivery?: { status?: string; source?: string };
    [member: string]: unknown;
  };
};

/** The coach does these by answering. Whoever answers an invitation that nobody made is only talking. */
export const ANSWERED_IN_TALK: readonly RecognitionIntent["id"][] = [
  "change_topic",
  "language_help",
  "respond_to_profile_question",
  "accept_invitation",
  "decline_invitation",
  "skip_invitation",
  "decline_review",
  "practice_review",
];

/** Where the conversation stands. It belongs to the root of the tool's arguments, never into the recognition. */
export const NATIVE_CONVERSATION_FLOW_VALUES = ["continuing", "needs_topic"] as const;

export const nativeConversationFlowSchema = {
  type: "string",
  enum: NATIVE_CONVERSATION_FLOW_VALUES,
  description: promptText("flowField"),
} as const;

/**
 * What speaks against acting on a recognition, in the words of the execution record. The learner's text takes no part:
 * a spoken quotation seldom matches its caption to the letter.
 */
export function recognitionEvidenceIssues(
  { intent, signals }: Recognition,
  _learnerText: string,
  audioAvailable = false,
): string[] {
  const parameters = intent?.parameters;
  const unset = parameters && "operation" in parameters && parameters.operation === "set" && parameters.value === null;
  return [...(unset ? ["指定数值缺失"] : []), ...signals.flatMap((signal) => signalIssues(signal, audioAvailable))];
}

function signalIssues({ kind, basis, value, scope, evidence }: RecognitionSignal, audioAvailable: boolean): string[] {
  const ownTaste = kind === "interest" && basis === "self_report" && (value === "like" || value === "dislike");
  const unheard = audioAvailable ? [] : evidence.filter(({ source }) => source === "audio");
  return [
    ...(scope === "durable" && !ownTaste ? ["长期兴趣必须明确自述"] : []),
    ...unheard.map(() => "音频依据不属于当前可用输入"),
  ];
}

/** The recognition without the signals that nothing supports. One without such signals comes back as it is. */
export function groundedRecognitionObservations(
  recognition: Recognition,
  _learnerText: string,
  audioAvailable = false,
): Recognition {
  const signals = recognition.signals.filter((signal) => signalIssues(signal, audioAvailable).length === 0);
  return signals.length === recognition.signals.length ? recognition : { ...recognition, signals };
}
