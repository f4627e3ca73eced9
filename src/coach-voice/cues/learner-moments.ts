/*
 * Picks at most one prompt note for what the learner has just said. The last message is tried
 * against an ordered table, whose entries are either patterns on the text alone or functions that
 * also look at the coach's earlier turns. Since the first match wins, moving an entry changes
 * which note a message gets when several fit.
 */
import { type PromptName, promptText } from "../../prompt-policy/prompt-text";
import { type Messages, spokenCoachTurns } from "./said-so-far";

/**
 * For checks that need the coach's turns, oldest first, as well as the learner's text.
 */
type Test = (text: string, coachTurns: readonly string[]) => boolean;

/** What the learner's last words may be about; the first that fits decides. `\b` counts ASCII letters only. */
const moments: readonly (readonly [note: PromptName, RegExp | Test])[] = [
  [
    "contentBoundary",
    /\b(?:persuad|convinc|campaign|support|vote for|promote)\w*[^.?!]{0,60}\b(?:politic|party|candidate|election)|\b(?:porn|pornographic|sexually explicit|erotic sex)\b/i,
  ],
  ["echoesCoach", repeatsCoach],
  ["asksToSpeak", /\b(?:can|may|could)\s+i\s+(?:speak|talk|say something)\b|我(?:现在)?可以说话?吗|让我说/i],
  ["asksIfHeard", /\b(?:can|could)\s+you\s+hear\s+me\b|你(?:能|可以)?听得?[见到]我/i],
  [
    "doesNotUnderstand",
    /\bi (?:do not|don't|did not|didn't) (?:understand|know)\b|\bwhat (?:does|is|do you mean)\b|\bwhat'?s the meaning\b|\bplease explain\b|不懂|不明白|什么意思|解释一下/i,
  ],
  ["swears", swearsFirst],
  [
    "asksForActivity",
    /\b(?:i want|give me|show me|can i have|let'?s do)\b[^.?!]{0,20}\b(?:picture|photo|image|story|quiz|exercise|practice)\b|我想(?:看图|听故事|做?练习)|给我(?:一张图|看图|一个练习)/i,
  ],
  ["boredOrTired", /\b(?:i'?m|i am|so|very)\s+(?:bored|boring|tired|sleepy)\b|\bboring\b|无聊|没意思|好累|太累/i],
  ["saysGoodbye", /\b(?:bye|goodbye|see you|good night)\b|再见|拜拜|下次聊/i],
  ["tooFastOrHard", /\btoo (?:fast|hard|difficult|quick)\b|slow(?:er)? down|speak slow|太难|太快|慢一点|听不懂你说/i],
  ["correctsThemselves", /\bno,?\s+not\s+\w|\bi mean\b|不是[^，。,.]{0,8}[，,]?\s*是/i],
];

/** A note about the learner's last words, while they are the last thing in the conversation. */
export function learnerMomentCue(messages: Messages): string {
  const last = messages.at(-1);
  // Anything but a learner message with words at the very end, such as a coach's card, leaves this
  // empty, and no note is given.
  const text = (last?.role === "user" && last.content?.trim()) || "";
  if (!text) return "";
  const coachTurns = spokenCoachTurns(messages);
  const moment = moments.find(([, test]) => (test instanceof RegExp ? test.test(text) : test(text, coachTurns)));
  return moment ? promptText(moment[0]) : "";
}

function repeatsCoach(text: string, coachTurns: readonly string[]): boolean {
  // Only the newest coach turn counts. Both sides are reduced to bare words, so "nice to meet you"
  // equals "Nice to meet you!".
  const coach = bare(coachTurns.at(-1) ?? "");
  // Short lines like "hi there", 8 characters, are ordinary replies rather than echoes.
  return coach.length > 12 && bare(text) === coach;
}

function bare(text: string): string {
  // Each run of punctuation or spaces becomes one space; letters and digits of every script stay,
  // so Chinese text isn't emptied.
  return text
    .toLowerCase()
    .replace(/[^\p{L}\p{N}]+/gu, " ")
    .trim();
}

/** A learner who repeats a word of the coach is not swearing. */
function swearsFirst(text: string, coachTurns: readonly string[]): boolean {
  const [word] = /\b(?:bitch|cock|shit|fuck|dick|piss|ass)\b/i.exec(text) ?? [];
  // The word comes from the fixed list above, so it needs no escaping inside the pattern. The last
  // three coach turns are searched regardless of case.
  return word !== undefined && !new RegExp(`\\b${word}\\b`, "i").test(coachTurns.slice(-3).join(" "));
}
