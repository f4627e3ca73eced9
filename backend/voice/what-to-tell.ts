/*
 * Picks the sentence the coach answers with when the learner asks for something about the app or
 * its settings. One function looks up where to do by hand what can't be done by voice; the other
 * compares the preferences before and after a spoken change and words the result. The second calls
 * the first when a captions request also asks for translation, since that part still has its own
 * switch. Nothing here changes a setting or keeps state: callers pass in the recognised intent and
 * both sets of preferences, and get back finished text.
 */
import type { RecognitionIntent } from "../../src/realtime/protocol/recognition/recognition-contract";
import type { Preferences } from "../../src/settings/preferences";
import { cantTranslate } from "../coach/small-talk";

/**
 * Shared by the speech-rate and playback entries below, so a new wording reaches both answers.
 */
const player = "Recordings have their own buttons, next to the text. Just ask me when you want to hear my words again.";
const phoneButtons = "The buttons on the side of your phone change the volume.";

/** For what can't be done by voice: where the learner does it. */
const otherWays: { [Id in RecognitionIntent["id"]]?: string } = {
  set_volume: phoneButtons,
  set_mute: phoneButtons,
  set_speech_rate: player,
  control_playback: player,
  set_captions: "Translations have a switch in the chat settings: Native captions (母语对照).",
  set_input_mode: "To type, touch “Type” or the keyboard at the bottom. To talk, hold the big button.",
  navigate_app: "“Aa” above an article makes its letters bigger. Everything else is in the menu at the top.",
  request_content: "“Back to reading”, and then “Back”, takes you to all the texts.",
  open_content: "Touch the card to open it.",
  stop_activity: "Goodbye! “Back to reading” takes you to the text.",
  request_review: "We can practise your sentences in the free chat.",
};

/**
 * The table is partial, so an id without an entry still gets a full sentence. For example,
 * "update_preferences" has no row and gets the general answer, while "set_volume" and "set_mute"
 * both get the one about the phone's buttons.
 */
export function otherWay(id: RecognitionIntent["id"], canTranslate: boolean): string {
  // Has to come before the lookup: the table does have an entry for "set_captions", and it would
  // send the learner to a translation switch when there is no translation to be had.
  if (id === "set_captions" && !canTranslate) return cantTranslate[0];
  return otherWays[id] ?? "I can't do that here, but we can go on talking.";
}

/**
 * Fragments, not whole sentences: each starts with "I" and has no full stop, because changeTold
 * puts words before it and the stop after it. The Record type covers each value of the preference,
 * so a new value won't compile until it has its wording here.
 */
const shares: Readonly<Record<Preferences["chinese"], string>> = {
  none: "I use only English",
  little: "I use English with a few words of your language",
  medium: "I explain things in your language",
  more: "I use mostly your language",
  adaptive: "I use your language when you need it",
};

type Speakers = {
  /** Who speaks at the learner's speed: "I", or "The story and I". */
  speakers: string;
  /**
   * When true, a changed share of the learner's language is told as a matter of written messages,
   * because the voice itself can't follow it.
   */
  onlyEnglish: boolean;
  /**
   * Matters only for captions requests that ask for translation too; it is handed on to otherWay.
   */
  canTranslate: boolean;
};

/** What the coach says after a spoken change of settings, also where a scale has come to its end. */
export function changeTold(
  before: Preferences,
  after: Preferences,
  { id, parameters }: RecognitionIntent,
  { speakers, onlyEnglish, canTranslate }: Speakers,
): string {
  // Both come from the state after the change, so the sentences name what holds now; the earlier
  // state serves only for comparison.
  const { freeChatLevel: level, chinese } = after;
  if (id === "set_speech_rate") {
    // A speed that was never set counts as 1 on both sides. Going from unset to 0.8 gives about
    // -0.2, told as "more slowly"; going from unset to 1 gives 0 and counts as no change.
    const moved = (after.playbackSpeed ?? 1) - (before.playbackSpeed ?? 1);
    // No difference means the request had no effect, as at the end of the scale. This must be
    // ruled out first, because the next line knows only two directions and would call 0 "faster".
    if (moved === 0) return "That's as far as I can change my speed.";
    return `${speakers} speak ${moved < 0 ? "more slowly" : "faster"} now.`;
  }
  if (id === "set_captions") {
    const text = parameters.captions === "show" ? "You can read my words now." : "My words are hidden now.";
    // Showing or hiding the words is confirmed first, then the translation part gets otherWay's
    // answer: where the switch is or, without translation, that it can't be done.
    return parameters.translation ? `${text} ${otherWay(id, canTranslate)}` : text;
  }
  // From here on only "update_preferences" is left, so the lines below need to tell apart just a
  // change of level and a change of language share.
  if (id !== "update_preferences") return "That's done.";
  if (!parameters.level && onlyEnglish && chinese !== "none")
    return `My voice can speak only English. When you write to me, ${shares[chinese]}.`;
  if (!parameters.level) return `From now on, ${shares[chinese]}.`;
  // A request with a level is answered by the level alone, even if the language share changed
  // along with it. Going from B1 to B2 gives "My English is at level B2 now."
  if (level !== before.freeChatLevel) return `My English is at level ${level} now.`;
  // Reached only when the level stayed as it was. Just the two ends of the scale have something to
  // add; for B1, say, the lookup gives undefined and the sentence below ends after "already." The
  // texts start with a space because they are joined directly to that full stop.
  const end = { A1: " It is the easiest one, but I can use easier words.", C2: " It is the highest one." }[
    level as string
  ];
  return `My English is at level ${level} already.${end ?? ""}`;
}
