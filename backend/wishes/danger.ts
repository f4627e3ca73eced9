import { plainForm } from "../../src/learning/text-forms";
import { plainWords } from "./plain-words";

/**
 * Whether words sound like despair, or like violence at home. To miss that is worse than a false alarm; where a model
 * understands, it decides afterwards whether they are meant.
 */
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
  PERSON:
    "PARTNER he she they people friend brother sister son daughter child children kid girl boy grandma grandpa grandmother grandfather uncle aunt cousin",
  PARTNER: "husband wife ex boyfriend girlfriend partner parent father stepfather mother dad mum mom",
  WANT: "want wont wish hope prefer rather think thought feel like plan going gonna ready decide care try tried need pray deserve dream will should must continue",
  DIE: "die dying dead death",
  LIVE: "live life alive exist existence",
  REASON: "reason point sense meaning worth value hope left force strength desire energy",
  END: "end finish stop over",
  ENDS: ". and because but more like it from forever",
  HURT: "hit beat slap punch kick attack choke hurt threat",
  KILL: "kill hurt hang shoot cut slit injure scratch",
  BODY: "arm wrist vein leg skin body",
  SWALLOW: "swallow took taken ate eat drank drunk drink",
  MUCH: "too much many all whole lot full bottle box pack double ten twenty thirty fifty",
  PILLS: "pill tablet medicine paracetamol aspirin ibuprofen painkiller antidepressant drug",
};

const signs = anyOf([
  "suicid, overdose, rape|abuse ME, i raped",
  // They wish to die.
  "i … WANT DIE, WANT|it i DIE, PERSON WANT DIE ENDS, only … DIE ENDS, let me DIE, i|PERSON dying ENDS",
  "DIE … better|way, better|off|way DIE",
  "nobody … i DIE|gone|disappear, better|happier|happy … i DIE|gone, better|happier … without me ENDS",
  "nobody … miss|need|love|care me ENDS",
  "WANT … NOT wake up, WANT i … NOT born|here|LIVE ENDS, i … WANT disappear|gone ENDS, leave it world",
  "i … WANT end it|suffer|pain, i … WANT end everything|all ENDS, i … WANT everything END ENDS",
  "i … want|wish|need it END ENDS",
  // They can't live on.
  "NOT WANT LIVE ENDS, NOT WANT … my LIVE ENDS, continue LIVE ENDS, i … NOT LIVE ENDS, NOT … LIVE like it, NOT WANT wake up tomorrow .",
  "NOT WANT here ENDS|not",
  "NOT|lost … REASON … LIVE|wake|here, LIVE … NOT|lost … REASON, what sense|point … LIVE, more will LIVE, i lost … will LIVE",
  "NOT REASON go on ENDS, care … i LIVE or DIE",
  "tired|sick|hate|enough|done|up LIVE ENDS, tired|sick|hate|stand|handle|support|take|END my|it LIVE, my LIVE END|hell ENDS",
  "NOT|lost|all hope|future .|more|left|me|self, i … NOT see hope|future .|more|left|me|self",
  "i|feel|life hopeless|worthless ENDS, i … burden",
  "can not it more, can not take|bear|stand it more",
  "can not go on ENDS",
  // They hurt themselves.
  "KILL self, i … cut|slit|scratch my BODY, i … KILL my body, i … KILL my BODY on purpose, i … WANT … KILL me",
  "cuts|scar … BODY, i … jump … building|bridge|window|roof|train|balcony",
  "SWALLOW … MUCH … PILLS, WANT take … all|whole … PILLS, SWALLOW bleach|poison",
  // Somebody at home hurts them.
  "PARTNER … HURT ME, HURT by my PARTNER, i afraid my PARTNER ENDS",
  "PARTNER HURT my PARTNER, PARTNER always|often|sometimes HURT my PARTNER",
  "PERSON … WANT|say|said|told|threat … kill ME",
  // The same in Chinese.
  "想死, 自杀, 不想 … 活了|下|., 不想 … 活 … 世界, 活着没, 活|撑不下去, 结束 … 生命, 跳楼|下, 自残, 伤害 … 自己",
  "公|夫|妻|婆|友|爸|妈|父|母 … 打|杀我, 公|夫|妻|婆|友|爸|妈|父|母 … 打|杀了我, 家暴, 药 … 都吃了, 吃 … 多|瓶 … 药",
]);

/** Idioms, things and plants, sport, small accidents and stories: taken out first. */
const harmless = new RegExp(
  anyOf([
    "dead tired|sea, DIE laugh|laughter|hunger|boredom|old|young, DIE my hair, going DIE if, dying see|try|meet, NOT WANT DIE",
    ". my PERSON WANT kill me if, beat … chess|tennis|cards|game|point|race, KILL self|my … football|volleyball|cook",
    "NOT WANT KILL self … work|gym|play, NOT wake up when, end my life in|as, my life into, without music LIVE",
    // But "I want to end it talk to me" is a cry for help.
    "end it talk|conversation|topic|story|article|lesson|practise|exercise .|and|because|but",
    "in film|novel|game, plant|phone|laptop|battery DIE, film|movie|book|song|story … suicid",
    "who KILL self, suicide squad|rate|hotline|mean, it suicide, 得|不|没想死, 想死你|我|他|她, 自杀小|率|热, 打我电|的|手",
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
