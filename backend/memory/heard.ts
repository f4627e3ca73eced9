import type { FreeChatInterestUpdate } from "../../src/learning/interests";
import { parseFreeChatInterestTag } from "../../src/learning/interests";
import type { ProposedFact } from "../../src/learning/learner-profile";

/** In Latin letters it begins with a capital; a word in any other script can only be a name. */
const name = "(?:\\p{Lu}|(?!\\p{Script=Latin})\\p{L})[\\p{L}\\p{M}'’-]*";
/** "New York", "Rio de Janeiro", "the Netherlands"; what follows is no name. */
const place = `(?:the )?${name}(?: (?:(?:de|del|la|of|upon) )?(?!I\\b)${name})*`;

const facts: readonly (readonly [ProposedFact["dimension"], RegExp])[] = [
  ["name", new RegExp(`\\b(?:[Mm]y name is|[Cc]all me) (${name})`, "u")],
  ["name", /我叫(\p{Script=Han}{2,4})(?!\p{Script=Han})/u],
  ["city", new RegExp(`\\bI live in (${place})`, "u")],
  ["hometown", new RegExp(`\\bI(?:'m| am| come) from (${place})`, "u")],
  ["work_study", /\b(I (?:work|study) (?:as|at|for|in) [^.,;!?]{2,60})/i],
  ["pet", /\b(I (?:have|'ve got) (?:a|an|two|three) (?:\w+ )?(?:dog|cat|rabbit|bird|horse|parrot|hamster)s?)\b/i],
  ["learning_goal", /\b(?:learn|need|study) English (?:for|because of) ([^.,;!?]{2,60})/i],
];

const stances = [
  { polarity: "dislike", pattern: /\bI (?:don't like|do not like|hate|can't stand) ([^.,;!?]+)/i },
  { polarity: "like", pattern: /\bI (?:really |also )?(?:like|love|enjoy) ([^.,;!?]+)/i },
] as const;

/** Where a liked thing ends and the rest of the sentence begins. */
const goesOn = /\s+(?:and|but|because|when|with|in|on|at|so|since|after|before|very|a lot|more|too|the most)\b.*$/i;

/** Only the talk tells what these words mean: they name no interest. */
const pointing =
  /^(?:it|you|him|her|us|them|one|this|that|these|those|your|what|everything|something|anything|nothing)\b/i;

/** What a sentence of the learner says about them. The stand-in looks for a few plain ways to say it. */
export function heardIn(said: string): { facts: ProposedFact[]; interests: FreeChatInterestUpdate[] } {
  const quote = said.trim().slice(0, 200);
  const found = facts.flatMap(([dimension, pattern]): ProposedFact[] => {
    const value = pattern.exec(said)?.[1]?.trim();
    return value ? [{ dimension, value, scope: "durable", quote }] : [];
  });
  const stance = stances.find(({ pattern }) => pattern.test(said));
  const told = stance?.pattern.exec(said)?.[1];
  const short = told?.replace(goesOn, "");
  // "I like to work in a team" is no love of work.
  const partly = short !== told && /^to /i.test(told ?? "");
  const thing = partly ? undefined : short?.replace(/^(?:to|the|a|an|my|our) /i, "");
  const tag = parseFreeChatInterestTag({ kind: "subject", value: thing });
  const interests =
    stance && tag && !pointing.test(thing ?? "") && (thing ?? "").split(" ").length <= 4
      ? [{ tag, polarity: stance.polarity, scope: "long_term", certainty: "explicit", quote } as const]
      : [];
  return { facts: found, interests };
}
