import { likelyKinds } from "../wishes/by-example";
import { heard } from "../wishes/heard";
import { asks } from "./asks";
import { isLongAgo, tellsOfLoss } from "./loss";
import { sentences } from "./split-sentences";

/** What somebody tells of their own life that a friend wouldn't pass over; "some_news" may be good or bad. */
export type News = "bad_news" | "loss" | "worry" | "good_news" | "some_news";

/** The news in the learner's words, if there surely are any: "My daughter passed her exam", but not "… the salt". */
export function newsIn(words: string): News | undefined {
  if (tellsOfLoss(words)) return isLongAgo(words) ? "loss" : "bad_news";
  const told = toldIn(words);
  const isSome = wordsIn(told) > 2 && !names.test(told) && (likelyKinds("news", told)[0]?.sure ?? 0) >= sureOfSome;
  const likely =
    surely(told, sureEnough) ??
    (isSome ? undefined : clausesOf(told).flatMap((clause) => surely(clause, surerInClause) ?? [])[0]);
  // Who laughs about it isn't troubled.
  if (likely !== "good_news" && laughs.test(words)) return undefined;
  const isLoss = someoneDied(words) || heard(words, ["loss"]) !== undefined;
  // Where the signs disagree, the coach says neither "I'm sorry" nor "How lovely!"
  if (likely === "good_news") return isLoss ? undefined : likely;
  if (likely || isLoss) return likely ?? "bad_news";
  return isSome ? "some_news" : undefined;
}

const laughs =
  /\b(?:(?:ha|he|ja|je|hi|ah){2,}h?|lol|lmao|rofl|k{3,}|w{3,}|rs{2,}|5{3,}|just (?:a joke|joking|kidding))\b|[😂🤣😅😆😹]|ㅋㅋ|ㅎㅎ|笑|哈哈|\b[xX]D\b/iu;

const toldIn = (words: string) =>
  sentences(words)
    .filter((sentence) => !/\?\s*$/.test(sentence) && !asks(sentence) && !noNews.test(sentence))
    .join("")
    .replace(/^\W*(?:(?:and|but|so|oh|also|well|yes|no|because|you know)\b\W*)+/i, "")
    .trim();

/** How sure it has to be, and how sure where no single word speaks for it; more so of half a sentence. */
type Sure = { told: number; alone: number };
const sureEnough: Sure = { told: 0.8, alone: 0.97 };
const surerInClause: Sure = { told: 0.95, alone: 0.99 };
const sureOfSome = 0.985;

/** So much likelier than the other has one to be: nothing is worse than to say "How lovely!" to whoever is sad. */
const clearlyGood = 0.95;
const clearlyBad = 0.93;

function surely(told: string, enough: Sure): News | undefined {
  const [first] = told ? likelyKinds("news", told) : [];
  if (!first) return undefined;
  const { kind, sure, each = { [kind]: sure } } = first;
  const { good_news: good = 0, bad_news: bad = 0, worry = 0 } = each;
  const share = good / (good + bad + worry);
  const isGood = share >= clearlyGood;
  if (!isGood && 1 - share < clearlyBad) return undefined;
  const { isGlad, isSad } = mood(told);
  const [speaksFor, against] = isGood ? [isGlad, isSad] : [isSad, isGlad];
  // "My mum" is an answer, and "She died" isn't.
  if (!speaksFor && (against || wordsIn(told) < 3 || names.test(told))) return undefined;
  if (sure < (speaksFor && !against ? enough.told : enough.alone)) return undefined;
  if (isGood) return "good_news";
  return bad > worry ? "bad_news" : "worry";
}

/** "I want to talk about my dreams" only names them. */
const names = /\b(?:talk|speak|chat|tell you) about\b/i;
const wordsIn = (told: string) => told.split(/\s+/).filter(Boolean).length;

/** "With my wife, she is out of hospital!" has its news beside an answer. */
const clausesOf = (told: string) =>
  told
    .split(/[,;:]\s+|[.!?]+\s+|\s[-–—]+\s|\s(?=(?:but|because|and|so|since)\b)/i)
    .map((clause) => clause.replace(/^(?:but|because|and|so)\s+/i, "").trim())
    .filter((clause) => clause !== told && clause.split(/\s+/).length > 2);

/** What single words say: "not accepted" is sad, and "no cancer" isn't. */
function mood(told: string): { isGlad: boolean; isSad: boolean } {
  const denied = told.match(denials)?.join(" ") ?? "";
  const plain = told.replace(denials, " ").replace(overcome, " healthy ");
  return {
    isGlad: glad.test(plain) || sad.test(denied),
    isSad: sad.test(plain) || glad.test(denied) || (/\bnot\b|n['’]?t\b/i.test(denied) && !sad.test(denied)),
  };
}

const denials =
  /\b(?:not|no|never|without|nothing|\w+n['’]t)(?: (?:an?|the|any|my|so|very|really|too|be|been|feel|get|got|have|had|need))* [\w-]+/gi;
const overcome =
  /\b(?:home|back|out)\b[^.!?;]{0,12} hospital|\b(?:beat|survived|won against) (?:the )?\w+|\b\w+ (?:is|are) (?:\w+ )?(?:gone|over)\b|\bcancer[- ]free|\bsaved\b[^.!?;]{0,30}/gi;

/** What is long past, imagined, made up or true of everybody, and a device that "died". */
const noNews =
  /\b(?:(?:phone|mobile|tablet|laptop|computer|battery|radio|tv|car|engine|fridge) (?:just )?(?:died|is dead)|when(?:ever)?|in the (?:film|movie|book|novel|series|story|game|end)|years ago|long (?:time )?ago|as a child|when i was|in (?:19|20)\d\d|always|usually|every (?:day|week|month|year|summer|winter))\b|^\W*if\b|\b(?:i|we)(?: will| would|['’](?:ll|d))\b.*\bif\b/i;

const glad =
  /\b(?:pass(?:ed)?(?! away)|won|win(?:ner)?|accepted|approved|chosen|picked|promot\w+|born|pregnant|expecting|engaged|marr(?:y|ies|ied|ying)|healthy|success\w*|finally|at last|good news|great|happy|proud|excited|relieved|wonderful|best(?! friend)|together again|graduat\w+|hired|free|fine|love|twins|better|aced|published|got in(?:to)?|said yes|first steps|prize|medal|scholarship|diploma|raise|offer(?:ed)?|clean|saved|for the first time|hug|(?:having|have|had) an? (?:baby|boy|girl))\b/i;
const sad =
  /\b(?:fail\w*|flunk\w*|lost|lose|losing|die[ds]?|dying|dead|death|passed away|funeral|buried|killed|cancer|tumou?r|stroke|diagnos\w+|ill|sick|fever|cough\w*|hospital|ambulance|surgery|operation|accident|crash\w*|fell|fall|broken?|broke|burn\w*|flood\w*|destroy\w*|stolen?|robbed|attacked|arrested|deported|evicted|dumped|fired|sacked|laid off|shut down|turned down|divorc\w+|separat\w+|cancel\w*|reject\w*|refuse\w*|denied|expelled|worst|worse|prison|court|afraid|scared|terrified|frightened|dread|fear|anxious|nervous|worr\w+|panic|sad|unhappy|alone|lonely|on my own|miss|missing|homesick|bad(?:ly)?|terrible|horrible|awful|stress\w*|struggl\w+|depress\w+|pain\w*|hurts?|\w*ache|problems?|trouble|wrong|cr(?:y|ies|ied|ying)|exhausted|weak|debts?|nobody|war|bomb\w*|storm|hurricane)\b/i;

/** "An old lady on my ward died last night." People in films are another matter, and so is a friend's phone. */
const someoneDied = (said: string) =>
  !diesOtherwise.test(said) &&
  sentences(said).some((sentence) => diedLately.test(sentence) && !/\?\s*$/.test(sentence));
const lately = "(?:today|yesterday|tonight|this (?:morning|week)|last (?:night|week|weekend)|just)";
const somebody =
  "(?:lad(?:y|ies)|(?:wo)?m[ae]n|patients?|residents?|neighbou?rs?|friends?|colleagues?|boss|teacher|guests?|customers?|boys?|girls?|child|children|baby|person|people)";
const diedLately = new RegExp(
  `\\b${somebody}\\b[^.,!?;]{0,40}\\b(?:died|passed away)\\b[^.,!?;]{0,40}\\b${lately}\\b|` +
    `\\b${lately}\\b[^.!?;]{0,40}\\b${somebody}\\b[^.,!?;]{0,40}\\b(?:died|passed away)\\b|` +
    `\\b${somebody}\\b[^.,!?;]{0,40}\\b(?:just|has) (?:just )?(?:died|passed away)\\b`,
  "i",
);
const diesOtherwise =
  /\b(?:films?|movies?|series|episode|stor(?:y|ies)|books?|novel|read|watch(?:ed)?|news|games?|war|phones?|mobile|tablet|laptop|computer|battery|car|engine|tv|fridge|plants?|trees?)\b/i;
