import { ApiError } from "../../src/api/api-error";
import { boolean, finite, integer, type JsonRecord, oneOf, recordOf } from "../../src/common/read-json";
import { COACH_SPEEDS } from "../../src/learning/coach-speed";
import {
  defaultPreferences,
  type Preferences,
  playbackSpeed,
  preferenceValues,
  storyPauseLimits,
  type VoiceOption,
} from "../../src/settings/preferences";
import type { BackendContext } from "../context";

/** One for each speaker of the stand-in's synthesiser. */
export const voiceOptions: VoiceOption[] = [
  { id: "nova", label: "Nova · American, female", chineseLabel: "Nova · 美式口音，女声", recommended: true },
  { id: "echo", label: "Echo · American, male", chineseLabel: "Echo · 美式口音，男声", recommended: false },
  { id: "fable", label: "Fable · Scottish, male", chineseLabel: "Fable · 苏格兰口音，男声", recommended: false },
];

/** How fast the coach speaks to each level while the learner leaves the speed to it. */
const speeds = { A1: 0.7, A2: 0.8, B1: 0.9, B2: 1, C1: 1, C2: 1 };

/** `playbackSpeed` isn't among them: it follows from the others. */
const stored = recordOf("dropped", {
  freeChatLevel: oneOf(preferenceValues.freeChatLevel),
  speed: (value) => oneOf(["auto", "very_slow", "slow", "gentle", "normal"])(value) ?? finite(COACH_SPEEDS)(value),
  ttsVoice: oneOf(voiceOptions.map((voice) => voice.id)),
  chinese: oneOf(preferenceValues.chinese),
  correctionMode: oneOf(preferenceValues.correctionMode),
  explanation: oneOf(preferenceValues.explanation),
  captions: boolean,
  reviewAutoplay: boolean,
  autoEndConversation: boolean,
  summaryReminder: boolean,
  maxConversationTurns: integer({ min: 1, max: 100 }),
  maxConversationMinutes: integer({ min: 1, max: 240 }),
  storyPauseSeconds: integer(storyPauseLimits),
});

export function preferencesOf({ records }: BackendContext, learner: string): Preferences {
  const saved = records.get<Preferences>(learner, "preferences");
  const preferences = { ...defaultPreferences, storyPauseSeconds: 5, ...saved };
  return { ...preferences, playbackSpeed: playbackSpeed(preferences.speed, speeds[preferences.freeChatLevel]) };
}

/** Changes the given fields, or none when one of them can't be read. */
export function savePreferences(context: BackendContext, learner: string, change: JsonRecord): Preferences {
  const next = stored({ ...preferencesOf(context, learner), ...change });
  if (!next) throw new ApiError("These settings can't be saved.", 400);
  context.records.set(learner, "preferences", next);
  return preferencesOf(context, learner);
}
