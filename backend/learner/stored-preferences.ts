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

/** The voices that learners can choose from. A live service has its own. */
export const voiceOptions = ({ mind, mouth }: BackendContext) => mind.service?.voices ?? mouth.voices;

/** The coach can use the learner's own language in writing alone. */
export const speaksOnlyEnglish = ({ mind, mouth }: BackendContext) => !mind.service && !!mouth.speaksOnlyEnglish;

/**
 * The voice that the learner chose for a live service is kept apart from the one for the backend's own speech: neither
 * choice is lost while the other one holds.
 */
const serviceVoice = "service-voice";

/** How fast the coach speaks to each level while the learner leaves the speed to it. */
const speeds = { A1: 0.7, A2: 0.8, B1: 0.9, B2: 1, C1: 1, C2: 1 };

/** The settings that are stored. `playbackSpeed` isn't among them: it follows from the others. */
const stored = recordOf("dropped", {
  freeChatLevel: oneOf(preferenceValues.freeChatLevel),
  speed: (value) => oneOf(["auto", "very_slow", "slow", "gentle", "normal"])(value) ?? finite(COACH_SPEEDS)(value),
  // An app that is still open may name a voice that has gone.
  ttsVoice: text({ min: 1, max: 40 }),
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

export const isBeginner = (context: BackendContext, learner: string) =>
  ["A1", "A2"].includes(savedPreferences(context, learner).freeChatLevel);

function savedPreferences({ records }: BackendContext, learner: string): Preferences {
  return { ...defaultPreferences, storyPauseSeconds: 5, ...records.get<Preferences>(learner, "preferences") };
}

/** The voice that speaks now: the one that the learner has chosen, or the first where that one isn't there. */
function voiceAtWork(context: BackendContext, learner: string, speaker: string): string {
  const { mind, records } = context;
  const ids = voiceOptions(context).map(({ id }) => id);
  const chosen = [mind.service && records.get(learner, serviceVoice), speaker];
  return chosen.map(oneOf(ids)).find(Boolean) ?? ids[0] ?? speaker;
}

/** Changes the given fields, or none when one of them can't be read. */
export function savePreferences(context: BackendContext, learner: string, change: JsonRecord): Preferences {
  const present = preferencesOf(context, learner);
  const next = stored({ ...present, ...change });
  if (!next) throw new ApiError("These settings can't be saved.", 400);
  const { mind, records } = context;
  const { ttsVoice } = next;
  // The app always saves all settings: only another voice than before is a choice, and only if there is such a voice.
  const chosen = ttsVoice !== present.ttsVoice && voiceOptions(context).some(({ id }) => id === ttsVoice);
  if (chosen && mind.service) records.set(learner, serviceVoice, ttsVoice);
  const speaker = chosen && !mind.service ? ttsVoice : savedPreferences(context, learner).ttsVoice;
  records.set(learner, "preferences", { ...next, ttsVoice: speaker });
  return preferencesOf(context, learner);
}
