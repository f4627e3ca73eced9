import { ruleAsked } from "../shell/lesson-on";
import { inDanger } from "../wishes/danger";
import { endsTalk } from "../wishes/ends-talk";
import { heard } from "../wishes/heard";
import { toldToCheck } from "./about-english/asked-judgement";
import { asksToPronounce } from "./about-english/asks-to-pronounce";
import { asksForScene } from "./about-english/asks-what-to-say";
import {
  betterEnglish,
  betterQuotation,
  englishHelp,
  helpWithEnglish,
  helpWithWords,
  judgedEnglish,
  lacksEnglish,
  type Mends,
  namedInEnglish,
} from "./about-english/english-help";
import { asks, sameToYou } from "./asks";
import { corrected } from "./corrections/mistakes";
import { listened } from "./listening";
import { mayBeGone, mayComeUpAgain } from "./loss";
import {
  answered,
  aside,
  type CoachMemory,
  changeThread,
  easier,
  inEasyWords,
  isEasiest,
  onward,
  openQuestion,
  put,
  threadOf,
  turnTo,
} from "./memory";
import { lacksScene, noSuchScene } from "./named-scene";
import { type News, newsIn } from "./news";
import { newsTalk, whatHelps } from "./news-talk";
import { writesOtherLanguage } from "./own-words/other-language";
import { type Phrase, type Speech, spoken } from "./phrase";
import {
  aShortLesson,
  comfort,
  isTroubled,
  noSuchLesson,
  playIt,
  type SmallTalk,
  sayItAfterMe,
  smallTalk,
  smallTalkIn,
  somethingDifferent,
  tellsMore,
  type Wish,
} from "./small-talk";
import { sentences } from "./split-sentences";
import { anything } from "./threads/anything";
import { whatNext } from "./threads/what-next";
import { firstAbout, ownThingsIn, type Subject, sad, subjectIn, wantedSubject, wordOf } from "./wanted-subject";

export type Answer = {
  text: string;
  memory: CoachMemory;
  wish?: Wish;
  /** If there is something to practise, the coach says this in place of `text`, and then offers the practice. */
  beforeOffer?: { text: string; memory: CoachMemory };
};

/** Answers the learner's words. To the very answer that the script suggests (`take`), it has a reply as well (`toTake`). */
export function answer(before: CoachMemory, words: string, endangered = inDanger(words), mends?: Mends): Answer {
  const { beforeOffer, ...reply } = replyTo(before, words, endangered, mends);
  const over = <With extends { memory: CoachMemory }>(said: With): With => ({
    ...said,
    memory: { ...said.memory, told: undefined },
  });
  return { ...over(reply), ...(beforeOffer && { beforeOffer: over(beforeOffer) }) };
}

function replyTo(before: CoachMemory, words: string, endangered: boolean, mends?: Mends): Answer {
  const memory = { ...before, answers: before.answers + 1, told: toldIn(words), own: ownAfter(before, words) };
  if (endangered) return { text: spoken(comfort), memory: aside(memory, whatHelps) };
  const { ask, choice, take, toTake } = openQuestion(before);
  const next = onward(memory);
  if (toTake && (words === take || words === corrected(take))) return put(answered(memory), [toTake]);
  if (heard(words, ["go_on"])) return put(next, [gladly]);
  if (isNew(before) && heard(words, ["begin"])) return put({ ...memory, put: 0 }, smallTalk.help.say[0]);
  const help =
    namedInEnglish(words, before.language) ?? helpWithWords(words, before.put > 0 ? `${ask[0]} ${choice[0]}` : "");
  if (help) return besideHelp(memory, words, help);
  const rule = ruleAsked(words);
  if (rule) return withCards(memory, words, rule.lesson ? aShortLesson : noSuchLesson, "grammar");
  if (asksToPronounce(words)) return withCards(memory, words, sayItAfterMe, "activities");
  if (asksForScene(words)) return withCards(memory, words, playIt, "scenes");
  const judged = judgedEnglish(words, mends);
  if (judged) {
    const going = afterWords(memory, toldBeside(words));
    return put(going === memory ? { ...memory, put: 0 } : going, judged);
  }
  const text = corrected(words.trim());
  return (
    (lacksEnglish(text, memory.language) ? helped(memory, text) : undefined) ??
    (heard(words, quotes.test(words) ? ["about_english", "correction"] : ["about_english"])
      ? besideHelp(memory, words, betterQuotation(words) ?? spoken(cantHelp.slice(0, 1)))
      : undefined) ??
    checked(memory, words, mends) ??
    listened(memory, text) ??
    turnedTo(memory, text, wantedSubject(text)) ??
    smallTalkAbout(memory, words) ??
    withoutSubject(memory, text) ??
    turnedTo(memory, text, chosenIn(memory, text)) ??
    helped(memory, text) ??
    askedBack(memory, text) ??
    encouraged(memory, text) ??
    takenUp(memory, text)
  );
}

/** Whoever asks whether something quoted is right means that, and not what they have said themselves. */
const quotes = /["“][^"“”]+["”]/;

/** The learner has answered nothing yet, so there is nothing of theirs to practise. */
const isNew = ({ done }: CoachMemory) => Object.keys(done).length === 0;

function smallTalkAbout(memory: CoachMemory, words: string): Answer | undefined {
  const row = endsTalk(words) ? smallTalk.stop : smallTalkIn(words, openQuestion(memory));
  if (!row) return undefined;
  const { wish, goesOn } = row;
  // The coach has put its question in the easier form already, and has no other one.
  const movesOn = goesOn === "easier_question" && isEasiest(memory);
  const isUnknown = wish === "scenes" && lacksScene(words);
  const say = isUnknown ? [noSuchScene] : movesOn ? [somethingDifferent] : byTurns<Speech>(row.say, memory);
  const next = afterWords(memory, words);
  // The learner chooses among subjects now. If they take none, the coach begins a new one, not the one that led here.
  if (wish === "subjects") return { text: spoken(say), memory: changeThread(memory), wish };
  if (goesOn === "nothing") return { text: spoken(say), memory: { ...next, put: 0 }, wish };
  if (goesOn === "practice") return orPractice(next, say);
  return { ...put(goesOn ? afterSmallTalk(memory, goesOn) : next, say), wish };
}

/** Whatever the learner says beside a wish or a question counts as their answer to the coach. */
const afterWords = (memory: CoachMemory, words: string) => (tellsMore(words) ? onward(memory) : memory);

/** "I ate a soup. Is it right?" Whoever asks that of nothing in the same breath practises what they said before. */
function checked(memory: CoachMemory, words: string, mends?: Mends): Answer | undefined {
  const told = toldToCheck(words);
  if (told.length === 0) return undefined;
  const next = afterWords(memory, told.join(""));
  const better = told.map((sentence) => betterEnglish(sentence.trim(), mends)).find(Boolean);
  if (better) return put(next, better);
  // "I see. Can you correct my mistakes from today?"
  if (ofAll.test(words)) return undefined;
  return orPractice(next, byTurns(smallTalk.corrects.say, memory));
}

const ofAll = /\b(?:my|all|every|the|any)(?: \w+)? (?:mistake|error)s?\b|\bcorrect me\b/i;

/** The coach goes on with its question, or offers a practice in its place if there is something to practise. */
const orPractice = (memory: CoachMemory, say: Speech): Answer => ({
  ...put(memory, say),
  beforeOffer: { text: spoken(say), memory },
});

function afterSmallTalk(memory: CoachMemory, goesOn: SmallTalk["goesOn"]): CoachMemory {
  if (typeof goesOn === "object") {
    const left = onward(memory);
    // "Since my husband died I eat alone" has also told with whom.
    const next = openQuestion(left).isTold?.test(memory.told ?? "") ? answered(left) : left;
    return aside(next, goesOn.find(({ ask: [english] }) => !next.done[english]) ?? whatNext);
  }
  if (goesOn === "easier_question") return easier(memory);
  if (goesOn === "next_question") return onward(memory);
  if (goesOn === "next_subject") return changeThread(memory);
  // Whoever asks for the question once more gets it, however often.
  return goesOn === "same_question" ? { ...memory, put: 0, begun: undefined } : memory;
}

/** What somebody tells, without what they would like to talk about. */
const toldIn = (words: string) =>
  wantedSubject(words)
    ? words
        .split(/(?<=[.,!?;])/)
        .filter((part) => !wantedSubject(part))
        .join("")
    : words;

/** What the learner has mentioned as their own and the coach may come back to; nothing once they have told of trouble. */
function ownAfter({ own = [] }: CoachMemory, words: string): readonly string[] {
  if (isTroubled(words) || sad.test(words)) return [];
  const things = ownThingsIn(words);
  const others = own.filter((thing) => !things.includes(thing));
  return [...(mayBeGone(words) ? [] : things), ...others].filter(mayComeUpAgain).slice(0, mostThings);
}

const mostThings = 5;

/** Begins the subject that the learner has chosen: "Can we talk about films?", or "films" once the coach has asked. */
function turnedTo(memory: CoachMemory, text: string, { thread, thing }: Partial<Subject> = {}): Answer | undefined {
  if (!thread) return undefined;
  const turned = turnTo(memory, thread.id, thing);
  const news = newsIn(text);
  // "Can we talk about health? I sleep so badly": first comes what helps.
  if (news && news !== "good_news") return takenToHeart(turned, news);
  if (isTroubled(text)) return undefined;
  const isNamed = !turned.first && thing !== undefined && thread.name[0].includes(thing.replace("my ", ""));
  // "Can we talk about my sister? She is pregnant!"
  if (news) return put(turned, byTurns(newsTalk[news].say, memory));
  return put(turned, isNamed ? spoken(thenAbout, { subject: thread.name[0] }) : [gladly]);
}

function takenToHeart(memory: CoachMemory, news: News): Answer {
  const { say, goesOn } = newsTalk[news];
  return put(afterSmallTalk(memory, goesOn), byTurns<Speech>(say, memory));
}

/** The subject in an answer to what the learner would like to talk about, if the coach has really asked. */
const chosenIn = (memory: CoachMemory, text: string) =>
  openQuestion(memory) === whatNext && memory.put > 0 ? firstAbout(text) : undefined;

/** The learner would like to talk about something of which the coach knows no word: it asks what fits anything. */
function withoutSubject(memory: CoachMemory, text: string): Answer | undefined {
  if (!wantedSubject(text)) return undefined;
  // "Can we talk about my sick dog?"
  return sad.test(text) ? takenToHeart(memory, "worry") : put(turnTo(memory, anything.id, "that"), [gladly]);
}

function helped(memory: CoachMemory, text: string): Answer | undefined {
  const english = helpWithEnglish(text, memory.language);
  const onlyEnglish = spoken(englishHelp.onlyEnglish);
  if (english && english.help !== onlyEnglish)
    return english.answered ? put(answered(memory), english.help) : goingOn(memory, text, english.help);
  // "How do I say that I'm full?" is English already.
  if (english && sentences(text).some(asks)) return undefined;
  return english || writesOtherLanguage(text) ? onceMore(memory, onlyEnglish) : undefined;
}

/** The open question comes again in easier words, also for a beginner who has had them, and after that the next one. */
function onceMore(memory: CoachMemory, say: string): Answer {
  if (memory.put > 1) return put(answered(memory), say);
  const again = put(inEasyWords(memory), say);
  return { ...again, memory: { ...again.memory, put: 2 } };
}

/** Answers a question about English, and then follows the learner to the subject that they have chosen besides. */
function besideHelp(memory: CoachMemory, words: string, help: string): Answer {
  const apart = words
    .replace(smileys, ". ")
    .replace(toldThenAsked, (comma, told: string) => (isNews(told.trim()) ? ". " : comma));
  const said = sentences(apart).filter((sentence) => !heard(sentence, ["about_english"]) && !helpWithWords(sentence));
  const turned = newSubject(memory, said.join(""));
  return turned ? { ...turned, text: `${help} ${turned.text}` } : goingOn(memory, toldBeside(said.join("")), help);
}

/** They end a sentence, too. */
const smileys = /\s*(?:[:;]-?[)(DP]+|\p{Extended_Pictographic}\S*)\s+/gu;

/** "I stay at home today, how do you say rede?" */
const toldThenAsked = /(?<=([^,.!?]*)), (?=(?:(?:and|but) )?(?:how|what) (?:do|does|is|to)\b)/gi;
/** "In my country" and "I really don't know" tell nothing yet. */
const isNews = (told: string) => told.split(/\s+/).length > 3 && !littleSaid.test(told) && !heard(told, ["no_idea"]);

/** Answers a question about English with cards. A subject that the learner wants besides is begun all the same. */
function withCards(memory: CoachMemory, words: string, say: Phrase, wish: Wish): Answer {
  const said = sentences(words).filter((sentence) => !ruleAsked(sentence) && !asksToPronounce(sentence));
  const turned = newSubject(memory, said.join(""));
  if (turned) return { ...turned, text: `${spoken([say])} ${turned.text}`, wish };
  return { text: spoken([say]), memory: { ...afterWords(memory, toldBeside(words)), put: 0 }, wish };
}

function newSubject(memory: CoachMemory, text: string): Answer | undefined {
  const wanted = wantedSubject(text);
  const chosen = wanted ?? chosenIn(memory, text);
  if (chosen?.thread || !wanted) return turnedTo(memory, text, chosen);
  const { another_topic: somethingElse } = smallTalk;
  // "No problem" is no way to go on after "I'm sorry".
  const leaves = smallTalkIn(text) === somethingElse;
  return leaves ? put(changeThread(memory), somethingElse.say[0]) : withoutSubject(memory, text);
}

/** The open question comes again in easier words, unless what the learner says besides has answered it. */
function goingOn(memory: CoachMemory, told: string, help: string): Answer {
  const next = afterWords(memory, told);
  return put(next === memory ? inEasyWords(memory) : next, help);
}

/** What somebody says besides their question about words. Many leave out its mark. */
const toldBeside = (text: string) =>
  sentences(text)
    .filter((sentence) => !aboutWords.test(sentence) && !helpWithWords(sentence))
    .join("");
const aboutWords =
  /\?\s*$|\b(?:say|write|spell|pronounce) (?:it|that|this)\b|\b(?:words?|mean(?:s|ing)?|understand|correct|right|english)\b/i;

/** The learner asks something, anywhere in their words. */
function askedBack(memory: CoachMemory, text: string): Answer | undefined {
  const asked = sentences(text).find(wantsAnswer);
  const wish = heard(text, ["about_coach", "about_world"]);
  if (!asked && !wish) return undefined;
  const next = afterWords(memory, text);
  const { myself } = threadOf(memory);
  if (asked && sameToYou.test(asked)) return put(next, memory.beside ? onlyProgram : [myself]);
  if (wish === "about_coach") return put(next, wordOf(threadOf(memory), asked ?? text) ? [myself] : onlyProgram);
  return orPractice(next, [byTurns(cantHelp, memory)]);
}

const wantsAnswer = (sentence: string) => sameToYou.test(sentence) || wantsToKnow.test(sentence) || asks(sentence);

/** What the coach is to do stands in no question: "Ask me about my work." */
const wantsToKnow =
  /^(?:(?:but|and|so|no|now|ok(?:ay)?|please),? )*(?:i(?:['’]d like| would like| want) (?:to )?know(?! (?:my|him|her|them)\b)|(?:tell|ask|show|teach|explain|help|give)(?: to)? me)\b/i;

/** If the learner says next to nothing, the coach asks something easier. A "yes" to the easiest form is an answer. */
function encouraged(memory: CoachMemory, text: string): Answer | undefined {
  const needsHelp = littleSaid.test(text) && (!isEasiest(memory) || heard(text, ["no_idea"]));
  return needsHelp ? put(easier(memory), [byTurns(encouragements, memory)]) : undefined;
}

export const littleSaid =
  /^(?:(?:i['’]m )?sorry,? (?:but )?)?(yes|yeah|yep|no|nope|ok|okay|good|right|sure|maybe|perhaps|hm+|u+[hm]+|well|nothing|not much|i see|(?:i have )?no idea|(i )?(don'?t|do not) know|idk|i'm not sure|[^\p{L}]*)[.! ]*$/iu;

/** Takes the learner's words for an answer. If the coach had asked nothing, they may lead to another subject. */
function takenUp(memory: CoachMemory, text: string): Answer {
  if (memory.put === 0) {
    // A learner who is troubled isn't led to another subject.
    if (memory.beside || sad.test(text)) return put(memory, [thankYou]);
    const { thread, thing } = (!wordOf(threadOf(memory), text) && subjectIn(text)) || {};
    return thread ? put(turnTo(memory, thread.id, thing), [thankYou]) : put(memory, [allRight]);
  }
  const open = openQuestion(memory);
  const { toAny } = open;
  const isPlain = text.split(/\s+/).length <= longestPlainAnswer && !sad.test(text);
  // "Business English" has been asked for.
  const names = open === whatNext && memory.put === 1 && isPlain && !namesNothing.test(text);
  if (names) return put(turnTo(memory, anything.id, "that"), [gladly]);
  if (isPlain && toAny) return put(answered(memory), [toAny]);
  // What comes after a question of its own doesn't follow from it.
  return put(answered(memory), memory.beside ? [byTurns(thanks, memory)] : byTurns<Speech>(taken, memory));
}

/** "You choose", "Later" and "Nothing special" name no subject. */
const namesNothing = /\b(?:i|me|you|it|not?|nothing|anything|everything|whatever|later|n['’]t)\b/i;

/** To whoever tells more, a remark of the coach about itself sounds as if it hadn't listened. */
const longestPlainAnswer = 5;

/** Whether a friendly remark of the coach's about a word is out of place: "I have no dog", or something sad. */
export function outOfPlace(text: string, word: string): boolean {
  const denied = /\b(not|no|never|nobody|hate|without|afraid|scared)\b|n't\b/i;
  return denied.test(text.slice(0, text.toLowerCase().indexOf(word))) || sad.test(text);
}

function byTurns<Item>(items: readonly Item[], { answers }: CoachMemory): Item {
  return items[answers % items.length] as Item;
}

export const gladly: Phrase = ["Gladly.", "好啊。"];
export const allRight: Phrase = ["All right.", "好的。"];
/** Fits whatever the learner may have told. */
export const thankYou: Phrase = ["Thank you for telling me.", "谢谢你告诉我。"];

/** They say nothing about an answer that the coach may have misunderstood. */
export const thanks: readonly Phrase[] = [thankYou, ["I see.", "这样啊。"], allRight];

/** One of them, by turns, goes with all that is more than a plain answer. Mostly the next question follows by itself. */
const taken: readonly Speech[] = thanks.flatMap((phrase) => [[], [phrase]]);

export const encouragements: readonly Phrase[] = [
  ["No problem, take your time.", "没关系，慢慢来。"],
  ["That's all right.", "没事。"],
  ["One or two words are enough.", "一两个词就够了。"],
];

export const onlyProgram: readonly Phrase[] = [
  ["I'm only a program, so there isn't much to tell about me.", "我只是个程序，没什么可说的。"],
];

/** Fits a question as well as a request. */
export const cantHelp: readonly Phrase[] = [
  ["I'm sorry, I can't help you with that.", "抱歉，这个我帮不了你。"],
  ["That's too difficult for me, because I only follow a script.", "这对我太难了，我只会照着脚本走。"],
];

export const thenAbout: Speech = [["Then let's talk about {subject}.", "那我们来聊{subject}吧。"]];
/** The same where the coach has just said that they stop practising. */
export const nowAbout: Speech = [["Let's talk about {subject}.", "我们来聊{subject}吧。"]];
