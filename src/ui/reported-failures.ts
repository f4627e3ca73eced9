import { type InterfaceLanguage, uiText } from "./ui-text";

const noResult =
  "There is no answer to what you asked for, and it isn't tried again by itself. Please reconnect, and ask again.";
const tooLong = "You can talk for $1 seconds at a time, so this wasn't sent. Please say it in shorter parts.";

/** What a live voice reports in Chinese alone. */
const reported: readonly [chinese: RegExp, english: string][] = [
  [
    /识别结果未通过校验，未执行任何新操作。/,
    "It wasn't clear what you want, so nothing was changed. Please reconnect, and ask again.",
  ],
  [
    /操作已执行，但当前语音确认未完成。请重连；无需重复操作。/,
    "What you asked for is done, but the coach couldn't tell you. Please reconnect; you don't have to ask again.",
  ],
  [
    /操作回执不可用，请重连后查看实际状态；不会自动重复执行。/,
    "Nobody can tell whether what you asked for is done. Please reconnect and look; it isn't tried again by itself.",
  ],
  [/(已保存确认回复，但尚无可核实的完整操作结果|尚无可核实的操作结果，未生成回复)；不会自动重试操作。/, noResult],
  [/无法确认语音单次上限，请重新连接后重试。/, "Voice is not ready yet. Please reconnect, and try again."],
  [
    /语音用量保存失败，请重新连接后重试。/,
    "The connection to the coach was interrupted. Please reconnect, and try again.",
  ],
  [/语音每次最长 (\d+) 秒，请缩短发言后重试。/, tooLong],
  [/已达到 (\d+) 秒传输保护，本次未提交，请缩短发言后重试。/, tooLong],
  [/语音超过 (\d+) 秒传输保护，未截短或提交，请重新录音。/, tooLong],
];

/** A failure in the language that the learner reads, also where other words stand beside it. */
export function readableFailure(failure: string, language: InterfaceLanguage): string {
  const english = reported.reduce((text, [chinese, words]) => text.replace(chinese, words), failure);
  return uiText(language, english, failure);
}
