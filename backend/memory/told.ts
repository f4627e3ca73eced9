import type { FreeChatInterestUpdate } from "../../src/learning/interests";
import { parseFreeChatInterestTag } from "../../src/learning/interests";
import type { ProposedFact } from "../../src/learning/learner-profile";
import type { Told } from "../mind/told-facts";
import { withStraightApostrophes } from "../straight-apostrophes";
import { isCountry, nameInAnyCase, placeName, properName } from "./proper-names";
import { tasteIn } from "./tastes";
import { workOrStudy } from "./work-and-study";

type Fact = readonly [ProposedFact["dimension"], said: RegExp, read?: (words: string) => string | undefined];

/** What learners tell in words that a pattern knows. Each pattern has to fit a whole clause. */
const facts: readonly Fact[] = [
  ["name", /^my (?:first |full )?name(?:'?s| is) (.+)$/i, nameInAnyCase],
  [
    "name",
    /^(?:[Mm]y name|(?:[Yy]ou can )?[Cc]all me|[Ii](?:'?m| am) called) (\p{Lu}\S+|(?!\p{Script=Latin})[\p{L}\p{M}]+)(?: from .+)?$/u,
    properName,
  ],
  [
    "name",
    /^(?:你好)?我(?:叫|的名字[叫是])((?:欧阳|[王李张刘陈杨黄赵吴周徐孙马朱胡郭何高林罗郑梁谢宋唐许韩冯邓曹彭曾肖田董袁潘于蒋蔡余杜叶程苏魏吕丁任沈姚卢姜崔钟谭陆汪范金石廖贾夏韦付方白邹孟熊秦邱江尹薛小阿])\p{Script=Han}{1,2})$/u,
  ],
  ["city", /^i(?:'?m| am)? (?:live|living) (?:in |(?=near ))(.+?)(?: (?:with|since|for) .+)?$/i, placeName],
  [
    "city",
    /^我(?:现在)?住在(北京|上海|广州|深圳|天津|重庆|成都|武汉|杭州|南京|西安|香港|台北|\p{Script=Han}{1,3}[市省州])$/u,
  ],
  ["hometown", /^i(?:'?m| am| come)? from (.+)$/i, placeName],
  ["work_study", workOrStudy],
  [
    "pet",
    /^((?:i|we)(?: have|'?ve got| have got) (?:(?:an?|one|two|three|four|\d) )?(?:(?:big|black|brown|cute|little|lovely|old|small|white|young) )*(?:bird|cat|dog|guinea pig|hamster|horse|parrot|rabbit|turtle)s?)(?: (?:at home|called .+|named .+))?$/i,
  ],
  [
    "learning_goal",
    /^i(?:'?m| am)? (?:want to |need to )?(?:learn|learning|need|study|studying) english (?:(?:for|because of) |(?=to ))((?:my |the )?(?:new )?(?:business|career|exam|family|job|school|studies|travel|travell?ing|university|work)|to (?:find|get) a(?: better| good| new)? job|to travel)$/i,
  ],
];

const like = /^i (?:like|love|enjoy) (.+)$/i;
const dislike = /^i (?:don'?t like|do not like|hate|can'?t stand(?=.*(?:s|food|music|weather)$)) (.+)$/i;

/** What a learner says about themselves. Only a whole clause tells it: what isn't surely a fact is talk. */
export function toldIn(said: string): Told {
  const clauses = clausesOf(said);
  const found = facts.flatMap(([dimension, pattern, read = (words) => words]): Told["facts"] =>
    clauses.flatMap((clause) => {
      const value = read(pattern.exec(clause)?.[1] ?? "");
      // Whoever lives in Berlin doesn't live in Hamburg any more; but in Germany, they still may.
      const corrects = dimension === "city" && !isCountry(value ?? "");
      return value ? [{ dimension, value, scope: "durable", quote: clause.slice(0, 200), corrects }] : [];
    }),
  );
  const interests = clauses.flatMap((clause): FreeChatInterestUpdate[] => {
    const disliked = dislike.exec(clause)?.[1];
    const value = tasteIn(disliked ?? like.exec(clause)?.[1] ?? "");
    const tag = parseFreeChatInterestTag({ kind: "subject", value });
    const polarity = disliked ? "dislike" : "like";
    return tag ? [{ tag, polarity, scope: "long_term", certainty: "explicit", quote: clause }] : [];
  });
  return { facts: found, interests };
}

const joke = /\b(?:joke|joking|kidding)\b/i;
/** What is quoted, imagined or told by others says nothing about the learner. */
const doubtful =
  /["“”「」]|\b(?:ask(?:s|ed)?|believes?|claims?|dreamt|dreamed|if|imagine|maybe|perhaps|pretend|said|says?|tells?|thinks?|thought|told|wish)\b|\bin (?:an?|her|his|my|that|the|this) (?:book|dream|film|game|movie|novel|play|series|song|story)\b/i;

const openers = /^(?:(?:hi|hello|hey|there|well|yes|no|ok|okay|oh|and|but|because|now|please|so|also|just)\b ?)+/i;
const asides =
  / (?:also|actually|currently|just|now|originally|really|still)\b| (?:a lot|at the moment|so much|too|very much)$/gi;

/** The clauses of a text. A question keeps its mark, so that no pattern fits it. */
function clausesOf(text: string): string[] {
  if (joke.test(text)) return [];
  const plain = withStraightApostrophes(text);
  const sentences = (/\p{Ll}/u.test(plain) ? plain : plain.toLowerCase()).split(/(?<!\bSt)[.!;。！；\n]|(?<=[?？])/);
  return sentences
    .filter((sentence) => !doubtful.test(sentence))
    .flatMap((sentence) => sentence.split(/[,:()，：、]| (?:and|but|because(?! of)) /i))
    .map((clause) => clause.trim().replace(openers, "").replace(asides, "").trim());
}
