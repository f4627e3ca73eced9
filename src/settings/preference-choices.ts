/*
 * Pairs the values offered in `preferenceValues` with the words that a learner reads in English
 * and Chinese, so that a setting can be drawn from data. `ChoiceField` takes its names from those
 * values, and `preferenceChoices` must have an entry for each of them. The notes stand apart,
 * under keys of their own.
 */
import { type Preferences, preferenceValues } from "./preferences";

/**
 * Told apart by position alone: both are strings, so a swapped pair still compiles.
 */
export type Bilingual = readonly [english: string, chinese: string];

/** A setting that is one choice out of a few, with what the learner reads. */
export type ChoiceTexts<Value> = {
  title: Bilingual;
  /**
   * One flat tuple per choice, such as `["brief", "Brief", "简明"]`.
   */
  choices: readonly (readonly [value: Value, ...label: Bilingual])[];
  perLine?: number;
};

export type ChoiceField = keyof typeof preferenceValues;

/**
 * Keeps the order of `values`, whatever the order of `labels`. The record needs a label for each
 * value, so a value added to `preferenceValues` doesn't compile until it has its words here.
 */
function labelled<Value extends string>(values: readonly Value[], labels: Record<Value, Bilingual>) {
  return values.map((value) => [value, ...labels[value]] as const);
}

/**
 * `NonNullable` is there for `storyPauseSeconds`, which a record may lack although a choice always
 * has a value.
 */
export const preferenceChoices: { [Field in ChoiceField]: ChoiceTexts<NonNullable<Preferences[Field]>> } = {
  freeChatLevel: {
    title: ["Free Talk level", "自由对话英语难度"],
    choices: preferenceValues.freeChatLevel.map((level) => [level, level, level]),
    perLine: 3,
  },
  chinese: {
    title: ["Native-language support", "母语使用比例"],
    choices: labelled(preferenceValues.chinese, {
      none: ["None", "没有"],
      little: ["Little", "少"],
      medium: ["Medium", "中"],
      more: ["More", "多"],
      adaptive: ["Auto", "自动"],
    }),
    perLine: 3,
  },
  correctionMode: {
    title: ["Corrections", "纠错时机"],
    choices: labelled(preferenceValues.correctionMode, {
      review: ["Review only", "复盘时纠错"],
      immediate_and_review: ["Now and in review", "即时及复盘纠错"],
    }),
  },
  explanation: {
    title: ["Explanation", "讲解详略"],
    choices: labelled(preferenceValues.explanation, {
      brief: ["Brief", "简明"],
      detailed: ["Detailed", "详细"],
    }),
  },
  storyPauseSeconds: {
    title: ["Story pause", "故事段间等待"],
    choices: preferenceValues.storyPauseSeconds.map((pause) => [pause, `${pause} s`, `${pause} 秒`]),
    perLine: 3,
  },
};

/**
 * Not every key is a setting: `immediateCorrections` and `laterCorrections` both explain
 * `correctionMode`, one for each of its values. `satisfies` checks the pairs and still keeps the
 * exact keys.
 */
export const preferenceNotes = {
  freeChatLevel: [
    "Starts at A1; choose your level manually. Applies to Free Talk and speaking review, with no automatic upgrades. Reconnect realtime voice after changing it.",
    "默认 A1，手动选择，不会自动升级。适用于自由对话和口语回顾；实时语音请重新连接。",
  ],
  chinese: [
    "Choose More for replies and explanations mainly in your native language. Article reading stays in English.",
    "选择“多”时，回答和讲解主要使用你设置的母语；文章朗读仍保持英文。",
  ],
  storyPauseSeconds: ["Time to speak between story sections.", "段间倒计时给你时间插话。"],
  immediateCorrections: [
    "Clear errors get one brief correction now and stay in the topic review.",
    "明显错误会先简短纠正一次，并保留到主题复盘。",
  ],
  laterCorrections: [
    "Keep speaking naturally; clear errors are collected for the topic review.",
    "自然表达即可，明显错误会留到主题复盘时纠正。",
  ],
  captions: [
    "Once the text is shown, tap Translate to see it in your language.",
    "显示文字后，点“翻译”即可查看母语译文。",
  ],
} as const satisfies Record<string, Bilingual>;
