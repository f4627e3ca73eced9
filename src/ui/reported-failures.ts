/*
 * Keeps each failure in Chinese and English, and translates by finding the Chinese wording in a
 * text. `reportedFailure` makes the Chinese text, which can travel as a plain string and be joined
 * with others; `readableFailure` later recognises it without knowing its name. The Chinese wording
 * is thus also the key: a text made elsewhere has to match it exactly.
 */
import { type InterfaceLanguage, uiText } from "./ui-text";

/**
 * Shared by two failures whose Chinese wordings differ, so each is still recognised.
 */
const noResult =
  "There is no answer to what you asked for, and it isn't tried again by itself. Please reconnect, and ask again.";
/**
 * `{seconds}` must also stand in the Chinese wording beside it, which is where the number is read
 * from.
 */
const tooLong = "You can talk for {seconds} seconds at a time, so this wasn't sent. Please say it in shorter parts.";

/** What a live voice and recordings report in Chinese, with the English beside it. */
const reported = {
  unclearWish: [
    "识别结果未通过校验，未执行任何新操作。",
    "It wasn't clear what you want, so nothing was changed. Please reconnect, and ask again.",
  ],
  doneUntold: [
    "操作已执行，但当前语音确认未完成。请重连；无需重复操作。",
    "What you asked for is done, but the coach couldn't tell you. Please reconnect; you don't have to ask again.",
  ],
  unknownOutcome: [
    "操作回执不可用，请重连后查看实际状态；不会自动重复执行。",
    "Nobody can tell whether what you asked for is done. Please reconnect and look; it isn't tried again by itself.",
  ],
  savedWithoutResult: ["已保存确认回复，但尚无可核实的完整操作结果；不会自动重试操作。", noResult],
  noResult: ["尚无可核实的操作结果，未生成回复；不会自动重试操作。", noResult],

  settingRefused: ["即时设置未生效，请重试。", "The coach didn't take over the new setting. Please try again."],
  settingUnconfirmed: [
    "即时设置确认超时，请重试。",
    "The coach didn't confirm the new setting in time. Please try again.",
  ],
  settingReplaced: ["设置已被新的调整替代。", "A newer setting has taken the place of this one."],
  voiceNotReady: ["语音连接尚未准备好，请重试。", "The connection to the coach isn't ready yet. Please try again."],
  voiceLost: ["语音连接已断开。", "The connection to the coach was interrupted."],
  voiceEnded: ["语音连接已结束。", "The connection to the coach has ended."],

  unknownVoiceLimit: [
    "无法确认语音单次上限，请重新连接后重试。",
    "Voice is not ready yet. Please reconnect, and try again.",
  ],
  limitTooHigh: [
    "当前语音传输最多支持 {seconds} 秒，请联系支持更新客户端。",
    "This version of the app can send {seconds} seconds of speech at most. Please ask its support for a newer one.",
  ],
  voiceTimeUnsaved: [
    "语音用量保存失败，请重新连接后重试。",
    "The connection to the coach was interrupted. Please reconnect, and try again.",
  ],
  takeTooLong: ["语音每次最长 {seconds} 秒，请缩短发言后重试。", tooLong],
  takeCutOff: ["已达到 {seconds} 秒传输保护，本次未提交，请缩短发言后重试。", tooLong],

  recordingTooLong: ["语音超过 {seconds} 秒传输保护，未截短或提交，请重新录音。", tooLong],
  recordingElsewhere: ["录音文件不是本地文件，未提交。", "Your recording isn't on this device, so it wasn't sent."],
  lengthTooLate: [
    "读取录音实际时长超时，未提交，请重新录音。",
    "It took too long to read your recording, so it wasn't sent. Please say it again.",
  ],
  lengthUnknown: [
    "无法读取录音实际时长，未提交，请重新录音。",
    "Your recording can't be read, so it wasn't sent. Please say it again.",
  ],
} satisfies Record<string, readonly [chinese: string, english: string]>;

/**
 * `satisfies` checks the entries yet keeps their exact names, so this is a union of them and not
 * just `string`.
 */
export type ReportedFailure = keyof typeof reported;

export const reportedFailures = Object.keys(reported) as ReportedFailure[];

/** The text with which to fail; whoever shows it asks for `readableFailure`. */
export function reportedFailure(name: ReportedFailure, seconds?: number): string {
  // A wording with `{seconds}` needs the number: without it the text would say "undefined", which
  // the pattern for reading it back doesn't match.
  return reported[name][0].replace("{seconds}", String(seconds));
}

/** A failure in the language that the learner reads, also where other words stand beside it. */
export function readableFailure(failure: string, language: InterfaceLanguage): string {
  // Each entry is tried in turn, and one that isn't found leaves the text as it is. With "最长 45.5
  // 秒" the group catches 45.5, and `$1` puts it into the English. The wordings enter the pattern
  // unescaped, so characters with a meaning there, such as an ASCII bracket or question mark,
  // would change what matches.
  const english = Object.values(reported).reduce((text, [chinese, words]) => {
    const wording = new RegExp(chinese.replace("{seconds}", "([\\d.]+)"));
    return text.replace(wording, words.replace("{seconds}", "$1"));
  }, failure);
  // A code in brackets may stand behind it.
  return uiText(language, english.replace(/（(\w+)）/, " ($1)"), failure);
}
