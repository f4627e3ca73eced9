// What a learner may want of the app, a line for each: for the contracts that name only what can be done where they are
// read. The whole list is the catalogue in recognition-contract-texts.ts.

export const wishes = {
  set_speech_rate:
    "- `set_speech_rate` {operation: increase|decrease|set, value: a number to set, else null, target: future_speech}: faster or slower from now on.",
  update_preferences:
    "- `update_preferences` {level: A1|A2|B1|B2|C1|C2|null, balance: none|little|medium|more|adaptive|null}: from now on, easier or harder English, by one level, or more or less of their own language.",
  sound:
    "- `set_volume` {operation: increase|decrease|set, value: 0 to 100 to set, else null, target: app_audio}; `set_mute` {muted: true|false, target: app_audio}.",
  set_captions:
    "- `set_captions` {captions: show|hide|null, translation: show|hide|null}: your words to read; their translation.",
  set_input_mode: "- `set_input_mode` {mode: text|voice}: to type, also “only write”, or to talk.",
  request_content:
    "- `request_content` {query: what they want, in English, mode: any|story|read_and_listen|role_play, unseenOnly: true|false, subjects: English words, excludedSubjects: the same}: another text, story, talk or exercise of the app.",
} as const;
