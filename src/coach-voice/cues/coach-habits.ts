import { promptText } from "../../prompt-policy/prompt-text";
import { learnerTurnCount, type Messages, spokenCoachTurns } from "./said-so-far";

const endsWithQuestion = /[?？]\s*["”’)]?\s*$/;
const endsWithChoice = /\bor\b[^?？]{0,40}[?？]\s*["”’)]?\s*$/i;
const opensWithPraise = /^(?:nice|great|good|well done|awesome|excellent|perfect)\b/i;
const modelsPhrase =
  /\b(?:try(?: (?:this|saying|to say))?|you can(?: also)? say|say(?: it)?|repeat(?: after me)?|practi[cs]e (?:saying|the phrase)|one (?:simple|natural) way to say it is)\b[^.?!"“]{0,20}[:：]?\s*["“]/i;
const offersDrill =
  /\b(?:want|wanna|would you like|shall we)\b[^?]{0,50}\b(?:practi[cs]e|phrase|sentence to (?:remember|say|use)|another(?: (?:small|short))? (?:phrase|sentence))\b[^?]*\?/i;

const latest = (messages: Messages) => spokenCoachTurns(messages).at(-1) ?? "";

/** The coach has asked at the end of its last two turns, or of more. */
export function questionBreakCue(messages: Messages): string {
  const lastTwo = spokenCoachTurns(messages).slice(-2);
  return lastTwo.length === 2 && lastTwo.every((turn) => endsWithQuestion.test(turn))
    ? promptText("questionBreak")
    : "";
}

/** Some turns after a picture or an activity the talk comes back to the learner's own life. */
export function lifeBridgeCue(messages: Messages): string {
  const anchor = messages.findLastIndex(
    ({ activity, picture }) => activity === null || picture || (activity && !activity.ambient),
  );
  if (anchor < 0 || messages[anchor]?.activity === null) return "";
  const since = learnerTurnCount(messages.slice(anchor + 1));
  return since === 4 || since === 5 ? promptText("lifeBridge") : "";
}

export function praiseOpenerCue(messages: Messages): string {
  return opensWithPraise.test(latest(messages)) ? promptText("noPraiseOpener") : "";
}

/** The coach has just shown or offered a phrase to practise. */
export function drillCue(messages: Messages): string {
  const turn = latest(messages);
  return modelsPhrase.test(turn) || offersDrill.test(turn) ? promptText("phraseOffered") : "";
}

export function eitherOrCue(messages: Messages): string {
  return endsWithChoice.test(latest(messages)) ? promptText("choiceOffered") : "";
}

/** The running activity is one to listen to. */
export function readingCue(messages: Messages): string {
  const kind = messages.findLast(({ activity }) => activity !== undefined)?.activity?.kind;
  return kind === "story" || kind === "listen" ? promptText("storyRunning") : "";
}

export function knowsYouCue(messages: Messages): string {
  return learnerTurnCount(messages) % 5 === 3 ? promptText("knowsYou") : "";
}
