import { ApiError } from "../../src/api/api-error";
import { boolean, finite, integer, type JsonRecord, oneOf, recordOf, text } from "../../src/common/read-json";
import { COACH_SPEEDS } from "../../src/learning/coach-speed";
import {
  defaultPreferences,
  type Preferences,
  playbackSpeed,
  preferenceValues,
  storyPauseLimits,
} from "../../src/settings/preferences";
import type { BackendContext } from "../context";

/** Whom learners can choose from. A service that talks with them has voices of its own. */
export const voiceOptions = ({ mind, mouth }: BackendContext) => mind.service?.voices ?? mouth.voices;

/** The choice among those is kept beside the one among the speakers here: neither is lost while the others speak. */
const serviceVoice = "service-voice";

/** How fast the coach speaks to each level while the learner leaves the speed to it. */
const speeds = { A1: 0.7, A2: 0.8, B1: 0.9, B2: 1, C1: 1, C2: 1 };

/** `playbackSpeed` isn't among them: it follows from the others. */
const stored = recordOf("dropped", {
  freeChatLevel: oneOf(preferenceValues.freeChatLevel),
  speed: (value) => oneOf(["auto", "very_slow", "slow", "gentle", "normal"])(value) ?? finite(COACH_SPEEDS)(value),
  ttsVoice: text(),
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

export function preferencesOf(context: BackendContext, learner: string): Preferences {
  const preferences = savedPreferences(context, learner);
  return {
    ...preferences,
    ttsVoice: voiceAtWork(context, learner, preferences.ttsVoice),
    playbackSpeed: playbackSpeed(preferences.speed, speeds[preferences.freeChatLevel]),
  };
}

function savedPreferences({ records }: BackendContext, learner: string): Preferences {
  return { ...defaultPreferences, storyPauseSeconds: 5, ...records.get<Preferences>(learner, "preferences") };
}

function voiceAtWork(context: BackendContext, learner: string, speaker: string): string {
  const { mind, records } = context;
  if (!mind.service) return speaker;
  const ids = mind.service.voices.map(({ id }) => id);
  return [records.get(learner, serviceVoice), speaker].map(oneOf(ids)).find(Boolean) ?? ids[0] ?? speaker;
}

/** Changes the given fields, or none when one of them can't be read. */
export function savePreferences(context: BackendContext, learner: string, change: JsonRecord): Preferences {
  const next = stored({ ...preferencesOf(context, learner), ...change });
  const offered = voiceOptions(context).some(({ id }) => id === next?.ttsVoice);
  if (!next || !offered) throw new ApiError("These settings can't be saved.", 400);
  const { mind, records } = context;
  if (mind.service) {
    records.set(learner, serviceVoice, next.ttsVoice);
    next.ttsVoice = savedPreferences(context, learner).ttsVoice;
  }
  records.set(learner, "preferences", next);
  return preferencesOf(context, learner);
}
