import { filled } from "../common/read-json";
import { withinCoachSpeeds } from "../learning/coach-speed";

/**
 * What Settings offers, in the order of its buttons and of the speech model's schemas. The model's texts spell it out
 * once more: `recognition-contract-texts.ts`, `silent-phase-texts.ts` and `wishes.ts`.
 */
export const preferenceValues = {
  freeChatLevel: ["A1", "A2", "B1", "B2", "C1", "C2"],
  chinese: ["none", "little", "medium", "more", "adaptive"],
  correctionMode: ["review", "immediate_and_review"],
  explanation: ["brief", "detailed"],
  storyPauseSeconds: [3, 5, 8, 10, 15, 30],
} as const;

/** In seconds. By voice, a story's pause can also lie between its buttons. */
export const storyPauseLimits = { min: 3, max: 30 };

type Offered<Field extends keyof typeof preferenceValues> = (typeof preferenceValues)[Field][number];

export type Preferences = {
  /** English level of free talk and its speaking review. */
  freeChatLevel: Offered<"freeChatLevel">;
  /** The coach's speaking speed as the learner set it. */
  speed: "auto" | number | "very_slow" | "slow" | "gentle" | "normal";
  ttsVoice: string;
  /** How much of the learner's native language the coach uses. */
  chinese: Offered<"chinese">;
  correctionMode: Offered<"correctionMode">;
  explanation: Offered<"explanation">;
  /** Whether the text of voice messages shows by default. */
  captions: boolean;
  reviewAutoplay: boolean;
  autoEndConversation: boolean;
  summaryReminder: boolean;
  maxConversationTurns: number;
  maxConversationMinutes: number;
  /** Countdown between story sections, within `storyPauseLimits`. */
  storyPauseSeconds?: number;
  /** The rate that the backend computed from `speed`; the app only carries it. */
  playbackSpeed?: number;
};

export type VoiceOption = { id: string; label: string; chineseLabel?: string; recommended: boolean };

export const defaultPreferences: Preferences = {
  freeChatLevel: "A1",
  speed: "auto",
  ttsVoice: "nova",
  chinese: "adaptive",
  correctionMode: "review",
  explanation: "brief",
  captions: false,
  reviewAutoplay: true,
  autoEndConversation: false,
  summaryReminder: true,
  maxConversationTurns: 10,
  maxConversationMinutes: 20,
};

const steadyRate = 0.6;

/** The words that older records hold in place of a number. */
const namedSpeeds = new Map<unknown, number>([
  ["very_slow", 0.4],
  ["slow", 0.6],
  ["gentle", 0.8],
  ["normal", 1],
]);

/** The playback rate for a speed setting, with two decimals; 0.6 for whatever gives none. */
export function playbackSpeed(speed: unknown, auto = steadyRate): number {
  const rate = speed === "auto" ? auto : (namedSpeeds.get(speed) ?? speed);
  if (typeof rate !== "number" || !Number.isFinite(rate)) return steadyRate;
  return roundedSpeed(withinCoachSpeeds(rate));
}

export function roundedSpeed(speed: number): number {
  return Math.round(speed * 100) / 100;
}

type CaptionedMessage = {
  role: "user" | "assistant";
  content: string;
  audioUri?: string;
  audio?: { id: string; durationMs: number };
  /** The backend can say it once more. */
  speechSessionId?: string;
};

/** Whether a message shows as a voice message, may hide its text, and shows it now. */
export function messageCaptionPresentation(message: CaptionedMessage, voiceOn: boolean, showText: boolean) {
  const { role, content, audioUri, audio, speechSessionId } = message;
  const stored = notBlank(audio?.id) && Number.isFinite(audio?.durationMs) && Number(audio?.durationMs) > 0;
  const voiceMessage = voiceOn && notBlank(content) && (notBlank(audioUri) || stored || notBlank(speechSessionId));
  const canCollapse = voiceMessage && role === "assistant";
  return { voiceMessage, canCollapse, textVisible: !canCollapse || showText };
}

function notBlank(value: unknown): boolean {
  return filled(value) !== undefined;
}
