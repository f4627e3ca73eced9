import { boolean, finite, integer, type JsonRecord, oneOf, type Reader } from "../../src/common/read-json";
import { defaultPreferences, type Preferences, playbackSpeed, type VoiceOption } from "../../src/settings/preferences";
import type { BackendContext } from "../context";

export const voiceOptions: VoiceOption[] = [
  { id: "nova", label: "Nova · calm, female", recommended: true },
  { id: "alloy", label: "Alloy · bright, female", recommended: false },
  { id: "echo", label: "Echo · calm, male", recommended: false },
  { id: "onyx", label: "Onyx · deep, male", recommended: false },
];

/** How fast the coach speaks to each level while the learner leaves the speed to it. */
const speeds = { A1: 0.7, A2: 0.8, B1: 0.9, B2: 1, C1: 1, C2: 1 };

const readers: { [Field in keyof Omit<Preferences, "playbackSpeed">]-?: Reader<Preferences[Field]> } = {
  freeChatLevel: oneOf(["A1", "A2", "B1", "B2", "C1", "C2"]),
  speed: (value) =>
    oneOf(["auto", "very_slow", "slow", "gentle", "normal"])(value) ?? finite({ min: 0.4, max: 1.5 })(value),
  ttsVoice: oneOf(voiceOptions.map((voice) => voice.id)),
  chinese: oneOf(["none", "little", "medium", "more", "adaptive"]),
  correctionMode: oneOf(["review", "immediate_and_review"]),
  explanation: oneOf(["brief", "detailed"]),
  captions: boolean,
  reviewAutoplay: boolean,
  autoEndConversation: boolean,
  summaryReminder: boolean,
  maxConversationTurns: integer({ min: 1, max: 100 }),
  maxConversationMinutes: integer({ min: 1, max: 240 }),
  storyPauseSeconds: integer({ min: 3, max: 30 }),
};

/** The stored record; `configured` is false until the learner has saved one. */
export function preferencesOf({ records }: BackendContext, learner: string) {
  const stored = records.get<Preferences>(learner, "preferences");
  const preferences = { ...defaultPreferences, storyPauseSeconds: 5, ...stored };
  const { speed, freeChatLevel } = preferences;
  return {
    preferences: { ...preferences, playbackSpeed: playbackSpeed(speed, speeds[freeChatLevel]) },
    configured: stored !== undefined,
  };
}

/** Changes the given fields; gives the name of the first that can't be read, and then changes nothing. */
export function changePreferences(context: BackendContext, learner: string, change: JsonRecord): string | undefined {
  const next: JsonRecord = { ...preferencesOf(context, learner).preferences };
  for (const [field, read] of Object.entries(readers)) {
    if (change[field] === undefined) continue;
    next[field] = read(change[field]);
    if (next[field] === undefined) return field;
  }
  context.records.set(learner, "preferences", next);
  return undefined;
}
