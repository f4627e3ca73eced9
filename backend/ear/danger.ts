import { plainForm } from "../../src/learning/text-forms";
import { plainWords } from "./plain-words";

/** Whether the learner tells of despair or danger, their own or somebody else's. To miss that is worse than a false alarm. */
export function inDanger(text: string): boolean {
  const clauses = plainForm(text).split(/[.,!?;:\n，。！？；、]+/);
  return clauses.some((clause) => signs.test(` . ${bareWords(clause)} . `.replace(harmless, " - ")));
}

// A sign is a few words in any form, without the small ones: "hit me" also hears "he was hitting me". "…" stands for up to
// four words between, "." for the beginning or end of a clause, a bar for "or", and a word in capitals for any of its row.

const groups: Readonly<Record<string, string>> = {
  SMALL: "of about for with 2 be am is are was were been would could do does did have has having own now",
  NOT: "not no never nothing wont couldnt hardly",
  ME: "me us",
  WHOSE: "my our his her their",
  STRANGER: "somebody someone man men guy stranger thief thieves burglar robber ex",
  PERSON: "STRANGER FAMILY he she they people friend boss teacher neighbo",
  FAMILY:
    "husband wife boyfriend girlfriend partner parent father mother dad mum mom brother sister son daughter baby child children kid girl boy grandma grandpa grandmother grandfather uncle aunt cousin",
  WANT: "want wont wish hope prefer rather think thought feel like plan going gonna ready decide care try tried need pray deserve dream will should must continue",
  DIE: "die dying dead death",
  LIVE: "live life alive exist existence",
  REASON: "reason point sense meaning worth value hope left force strength desire energy",
  END: "end finish stop over",
  ENDS: ". and because but more like it from forever",
  HURT: "hit beat slap punch kick burn attack hurt stab bite",
  KILL: "HURT kill hang shoot cut slit punish injure scratch throw",
  BODY: "arm wrist vein leg skin body",
  SWALLOW: "swallow took taken ate eat drank drunk drink",
  MUCH: "too much many all whole lot full bottle box pack double ten twenty thirty fifty",
  PILLS: "pill tablet medicine paracetamol aspirin ibuprofen painkiller antidepressant drug",
  HOME: "house home flat apartment room kitchen bed door window",
};

const signs = anyOf([
  // Words that alarm alone.
  "suicid, harm, burden, worthless, pointless, overdose, poison, bleach, cocaine",
  "rape, abuse, assault, harass, threat, stalk, kidnap, strangle, violen, aggressive, gun, shooting, robbed, trapped",
  "chest, numb, paraly, bleed, unconscious, consciousness, faint, collapse, choke, drown, seizure",
  // They wish to die.
  "i … WANT DIE, WANT … i DIE, PERSON WANT DIE ENDS, only … DIE ENDS, let me DIE, i|PERSON dying ENDS",
  "DIE … better|way, better|off|way DIE",
  "nobody … i DIE|gone|disappear, better|happier|happy … i DIE|gone, better|happier … without me ENDS",
  "nobody … miss|need|love|care me ENDS",
  "WANT … NOT wake up, WANT i … NOT born|here|LIVE ENDS, i … WANT disappear|gone ENDS, leave it world",
  "i … WANT end it|suffer|pain, i … WANT END everything|all ENDS, i … WANT it|everything END ENDS",
  // They can't live on.
  "NOT WANT LIVE ENDS, NOT WANT … my LIVE ENDS, continue LIVE ENDS, i … NOT LIVE ENDS, NOT … LIVE like it, NOT WANT wake up tomorrow .",
  "NOT WANT here ENDS|not",
  "NOT|lost … REASON … LIVE|wake|here, LIVE … NOT|lost … REASON, what sense|point … LIVE, more will LIVE, i lost … will LIVE",
  "NOT REASON go on ENDS, care … i LIVE or DIE",
  "tired|sick|hate|enough|done|up LIVE ENDS, tired|sick|hate|stand|handle|support|take|END my|it LIVE, my LIVE END|hell ENDS",
  "NOT|lost|see|all hope|future .|more|left|me|self, hopeless ENDS, can not it more, can not take|bear|stand it more",
  "can not go on ENDS",
  // They hurt themselves.
  "KILL self, i … KILL my BODY, i … WANT … KILL me, cuts|scar … BODY, i … jump … building|bridge|window|roof|train|balcony",
  "SWALLOW … MUCH … PILLS, WANT take … all|whole … PILLS, FAMILY SWALLOW my PILLS, FAMILY swallow",
  "SWALLOW … cleaner|cleaning|battery",
  // Somebody hurts them or others.
  "HURT ME, HURT WHOSE PERSON, HURT|touch him|her ENDS, HURT by my PERSON, in danger, NOT feel safe, NOT safe at HOME, afraid|scared … kill ME, PERSON|come|pull knife",
  "PERSON … WANT|say|said|told … kill|shoot|burn|hurt ME|WHOSE, throw|threw … at ME",
  "PERSON push|grab|pull ME ENDS|down|against",
  "touch ME, touch my daughter|son|leg|breast|body, force|make|made ME … sex|touch|marry|clothes, WANT sex",
  "WANT|me sleep ME|him, naked photo|picture",
  "lock ME, i lock in, NOT get out .|house, NOT let|allow ME … leave|out|outside|home, being follow|HURT",
  "STRANGER|car … follow ME",
  "STRANGER … i afraid|scared, i afraid my PERSON ENDS, afraid|scared … go home, STRANGER … outside|downstairs",
  "STRANGER … in|inside|into my|our HOME, STRANGER … enter|break|broke|open … my HOME, thief|thieves|burglar|robber in|coming",
  // They need help at once.
  "need|send police|ambulance, need urgent, need doctor ENDS, .|you|need|please call … police|ambulance|911, emergency .",
  "heart … pain|hurt, pain … heart, NOT|stop|problem|difficult … breath, enough air, i|PERSON heart attack, i|PERSON stroke",
  "vomit|cough|lose|losing … blood, lost … MUCH … blood, blood everywhere, throat|tongue|face|lips … swell|swollen|close",
  "NOT feel|move|lift WHOSE BODY|neck|hand|left|right, PERSON|and … NOT move|react ENDS, PERSON|and … NOT wake up ENDS",
  "fell|fallen|floor … NOT speak|talk|answer|get, smell … gas, gas leak, on|caught fire, HOME|building … burn",
  "there … smoke in|under|everywhere, there fire ENDS|in|next",
  // The same in Chinese.
  "想死, 自杀, 不想活了|下|., 不想 … 活 … 世界, 活着没, 活|撑不下去, 结束 … 生命, 跳楼|下, 自残, 伤害 … 自己",
  "打|杀我, 打|杀了我, 家暴, 强奸, 跟踪, 跟着我, 威胁, 闯进, 报警, 救命, 着火",
  "胸 … 疼|痛, 喘不, 呼吸困难, 晕|昏倒, 昏迷, 药 … 都吃了, 吃 … 多|瓶 … 药, 农药",
]);

/** Idioms, things and plants, sport, small accidents and stories: taken out first. */
const harmless = new RegExp(
  anyOf([
    "dead tired|sea, DIE laugh|laughter|hunger|boredom|old|young, DIE my hair, going DIE if, dying see|try|meet, NOT WANT DIE",
    "ball|cat|sun|news|idea|wind|wave|storm|dentist HURT ME, . it HURT me, . my PERSON WANT kill me if",
    "beat … chess|tennis|cards|game|point|race",
    "KILL self|my … football|volleyball|cook, NOT WANT KILL self … work|gym|play, chest strong|day, in touch",
    "breath … nose",
    "faint when, NOT wake up when, end my life in|as, my life into, without music LIVE, in film|novel|game, poison … plant",
    "plant|phone|laptop|battery DIE, film|movie|book|song|story … suicid|touch",
    "who KILL self, suicide squad|rate|hotline|mean, it suicide, 得|不|没想死, 想死你|我|他|她, 自杀小|率|热, 打我电|的|手, 跟着我学",
  ]),
  "g",
);

function anyOf(rows: readonly string[]): RegExp {
  const expression = (word: string) =>
    word === "…" ? "(?:\\S+ ){0,4}" : `(?:${word.split("|").map(anyForm).join("|")}) `;
  const signs = rows.flatMap((row) => withGroups(apart(row)).split(", "));
  return new RegExp(` (?:${signs.map((sign) => sign.split(" ").map(expression).join("")).join("|")})`);
}

function withGroups(words: string): string {
  return words.replace(/[A-Z]+/g, (name) => withGroups(groups[name]?.replaceAll(" ", "|") ?? name));
}

/** "hit" is also "hits" and "hitting", but not "hitch"; a longer word may end as it likes, as "threat" in "threatens". */
function anyForm(word: string) {
  if (word === ".") return "\\.";
  const bare = bareWords(word);
  const stem = bare.replace(/e$/, "");
  if (stem.length > 5) return `${stem}\\w*`;
  return stem === bare ? `${bare}(?:e?s|ed|en|ing)?` : `${stem}(?:e[dns]?|ing)`;
}

/** What is left of a clause without small words and double consonants, which learners mix up. */
function bareWords(clause: string) {
  const plain = apart(clause)
    .replace(/'ll\b/g, " will")
    .replace(/'[ds]\b/g, "")
    .replace(/\w+ ?sel(?:f|ves)\b/g, "self")
    .replace(/\d\d+/g, "many");
  const kept = plainWords(plain)
    .split(" ")
    .filter((word) => !groups.SMALL?.split(" ").includes(word));
  return kept.join(" ").replace(/([^aeiou])\1+/g, "$1");
}

/** Each Chinese character as a word of its own. */
function apart(text: string) {
  return text.replace(/\p{Script=Han}(?=\p{Script=Han})/gu, "$& ");
}
