import { heard } from "../wishes/heard";
import { asks } from "./asks";
import { answered, aside, type CoachMemory, openQuestion, put } from "./memory";
import { backToDay, goodOrBad, iListen, listensOn, newsTalk, questionsOfTrouble, takeYourTime } from "./news-talk";
import { spoken } from "./phrase";
import { smallTalk, smallTalkIn } from "./small-talk";
import { sentences } from "./split-sentences";
import { wantedSubject } from "./wanted-subject";

/** Whoever tells what weighs on them is asked about that, and then led back gently, unless they want something else. */
export function listened(memory: CoachMemory, text: string): { text: string; memory: CoachMemory } | undefined {
  const open = openQuestion(memory);
  if (memory.put === 0 || !questionsOfTrouble.includes(open)) return undefined;
  const wish = smallTalkIn(text);
  const asksForMore = wish !== undefined && wish !== smallTalk.chat;
  if (asksForMore || wantedSubject(text)?.thread || sentences(text).some(asks) || heard(text, ["no_idea"]))
    return undefined;
  const after = answered(memory);
  if (open === goodOrBad) {
    const news = sad.test(text) ? "worry" : glad.test(text) ? "good_news" : undefined;
    const next = news && newsTalk[news].goesOn.find(({ ask: [english] }) => !after.done[english]);
    if (news && next) return put(aside(after, next), newsTalk[news].say[0]);
  }
  if (wantsRest.test(text)) return { text: spoken([takeYourTime]), memory: after };
  if (isFine.test(text)) return put(after, [["All right.", "好的。"]]);
  if (refuses.test(text)) return put(after, [backToDay]);
  const next = listensOn.get(open);
  const says = iListen[memory.answers % iListen.length] ?? backToDay;
  return next && !after.done[next.ask[0]] ? put(aside(after, next), [says]) : put(after, [iListen[1], backToDay]);
}

const sad = /\b(?:not|bad|sad|worr\w+|afraid|scared|angry|nervous|terrible|hard|difficult|unhappy)\b|n['’]t\b/i;
const glad = /\b(?:good|happy|glad|great|fine|nice|excited|proud|wonderful|very well)\b/i;
/** "No, it was a joke." */
const isFine =
  /\b(?:jok(?:e|es|ing)|kidding|no problem|all good|don['’]?t worry|(?:it|that|everything)(?:['’]s| is) (?:ok(?:ay)?|fine|nothing|not (?:so |that )?bad)|i(?:['’]m| am) (?:ok(?:ay)?|fine|not (?:sad|worried)))\b/i;
const wantsRest =
  /^\W*(?:(?:i (?:need|want|prefer)|better) )?(?:to )?(?:rest|sleep|(?:some )?(?:quiet|silence))\b[^,.!?]*\W*$/i;
const refuses =
  /^\W*(?:no|nope|not (?:now|really|today)|(?:about |to )?(?:something|anything) else|other)(?:,? (?:thanks?|thank you|please|sorry))*\W*$/i;
