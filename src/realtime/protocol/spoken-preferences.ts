/*
 * Describes a spoken change of settings twice, as the JSON schema for the model and as the readers
 * that check what comes back, and turns recognised intents into the same command. Both
 * descriptions draw on the same limits and word lists, but their fields are listed separately: a
 * new setting has to go into the schema, the reader and `SpokenChanges`. Recognised intents also
 * pass through `parseSpokenPreference`, so one set of rules decides what is accepted.
 */
import { boolean, finite, integer, oneOf, optional, type Reader, recordOf, text, where } from "../../common/read-json";
import { COACH_SPEEDS } from "../../learning/coach-speed";
import { promptText } from "../../prompt-policy/prompt-text";
import { type Preferences, preferenceValues, storyPauseLimits } from "../../settings/preferences";
import type { Recognition } from "./recognition/recognition-contract";

type SpokenChanges = Partial<
  Pick<
    Preferences,
    "freeChatLevel" | "chinese" | "correctionMode" | "explanation" | "ttsVoice" | "captions" | "storyPauseSeconds"
  >
> & { speed?: number | "slower" | "faster" | "auto" };

/** A change of settings that the learner asks for in so many words. */
export type SpokenPreferenceCommand = {
  /** For this reply only, or for good. */
  scope: "turn" | "persistent";
  /**
   * Fixed to true, so a change that the learner didn't ask for outright can't pass as a command.
   */
  explicit: true;
  /** The learner's words that ask for it. */
  quote: string;
  /**
   * Holds at least one key once parsed, since the reader refuses a command that changes nothing.
   */
  changes: SpokenChanges;
};

const SPEED_WORDS = ["slower", "faster", "auto"] as const;
/** The voices that the learner can ask for by name; a backend may have only some of them. */
export const VOICES = [
  "alloy",
  "ash",
  "ballad",
  "coral",
  "echo",
  "fable",
  "nova",
  "onyx",
  "sage",
  "shimmer",
  "verse",
  "marin",
  "cedar",
] as const;

/**
 * Keeps the literal values in the type instead of widening them to `string`.
 */
const choice = <const Values extends readonly string[]>(values: Values) => ({ type: "string", enum: values }) as const;

/** What the model fills when the learner asks for other settings; null otherwise. */
export const spokenPreferenceParameters = {
  anyOf: [
    { type: "null" },
    {
      type: "object",
      properties: {
        scope: choice(["turn", "persistent"]),
        explicit: { type: "boolean", enum: [true] },
        quote: { type: "string", maxLength: 500 },
        changes: {
          type: "object",
          properties: {
            freeChatLevel: choice(preferenceValues.freeChatLevel),
            speed: {
              anyOf: [{ type: "number", minimum: COACH_SPEEDS.min, maximum: COACH_SPEEDS.max }, choice(SPEED_WORDS)],
            },
            chinese: choice(preferenceValues.chinese),
            correctionMode: choice(preferenceValues.correctionMode),
            explanation: choice(preferenceValues.explanation),
            ttsVoice: choice(VOICES),
            captions: { type: "boolean" },
            storyPauseSeconds: { type: "integer", minimum: storyPauseLimits.min, maximum: storyPauseLimits.max },
          },
          additionalProperties: false,
        },
      },
      required: ["scope", "explicit", "quote", "changes"],
      additionalProperties: false,
    },
  ],
} as const;

export const SPOKEN_PREFERENCE_INSTRUCTIONS = promptText("spokenSettings");

/**
 * An unknown key such as `volume` makes the whole record fail. For `speed` the number is tried
 * first, then the words: 1.5 passes as a number, `slower` as a word, 1.6 as neither.
 */
const changes: Reader<SpokenChanges> = recordOf("refused", {
  freeChatLevel: optional(oneOf(preferenceValues.freeChatLevel)),
  speed: optional((value) => finite(COACH_SPEEDS)(value) ?? oneOf(SPEED_WORDS)(value)),
  chinese: optional(oneOf(preferenceValues.chinese)),
  correctionMode: optional(oneOf(preferenceValues.correctionMode)),
  explanation: optional(oneOf(preferenceValues.explanation)),
  ttsVoice: optional(oneOf(VOICES)),
  captions: optional(boolean),
  storyPauseSeconds: optional(integer(storyPauseLimits)),
});

/**
 * Trimming together with the minimum of 1 refuses a quote made of blanks.
 */
const command: Reader<SpokenPreferenceCommand> = recordOf("refused", {
  scope: oneOf(["turn", "persistent"]),
  explicit: oneOf([true]),
  quote: text({ min: 1, max: 500, trim: true }),
  changes: where(changes, (changed) => Object.keys(changed).length > 0),
});

export function parseSpokenPreference(value: unknown): SpokenPreferenceCommand | null {
  return command(value) ?? null;
}

/**
 * The counterpart of `command`. As `explicit` must be false here and true there, no value passes
 * both.
 */
const emptyCommand = recordOf("refused", {
  scope: oneOf(["turn"]),
  explicit: oneOf([false]),
  quote: where(text(), (quote) => !quote.trim()),
  changes: recordOf("refused", {}),
});

/** The form that the model may send instead of null when nothing is to change. */
export function isEmptySpokenPreference(value: unknown): boolean {
  return emptyCommand(value) !== undefined;
}

/** The change that a recognised request stands for. */
export function recognitionSpokenCommand({ intent, needsClarification }: Recognition): SpokenPreferenceCommand | null {
  if (!intent || needsClarification) return null;
  // The evidence becomes the quote, so an intent whose evidence is blank gives no command.
  const asked = { explicit: true, quote: intent.evidence };
  if (intent.id === "update_preferences") {
    const { level, balance } = intent.parameters;
    // Spreading null adds no key. With level `B1` and balance null this is `{ freeChatLevel: "B1"
    // }`; with both null it is empty, which the parser refuses.
    const changes = { ...(level && { freeChatLevel: level }), ...(balance && { chinese: balance }) };
    return parseSpokenPreference({ ...asked, scope: "persistent", changes });
  }
  if (intent.id === "set_speech_rate" && intent.parameters.target === "future_speech") {
    const { operation, value } = intent.parameters;
    // Only `set` uses the number: 0.8 passes, while 2 lies outside the coach's range and ends as
    // null.
    const speed = { decrease: "slower", increase: "faster", set: value }[operation];
    return parseSpokenPreference({ ...asked, scope: "turn", changes: { speed } });
  }
  // Reached by other intents and by a rate that is meant for `current_playback`.
  return null;
}
