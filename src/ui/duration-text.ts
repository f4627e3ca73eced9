import { type InterfaceLanguage, uiText } from "./ui-text";

/** Whole minutes and seconds, such as 1:05. */
export function playingTime(seconds: number): string {
  const whole = Math.max(0, Math.round(seconds));
  return `${Math.floor(whole / 60)}:${String(whole % 60).padStart(2, "0")}`;
}

/** How long something is expected to take, such as "5 min". */
export function minutesText(minutes: number, language: InterfaceLanguage): string {
  return `${minutes} ${uiText(language, "min", "分钟")}`;
}
