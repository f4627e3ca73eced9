import { any } from "./corrections/common-words";

const people = `
  husband wife partner boyfriend girlfriend fiance fiancé fiancée father dad daddy papa mother mum mom mummy mommy mama parents
  son sons daughter daughters child children baby brother brothers sister sisters twin grandfather grandpa granddad
  grandmother grandma granny grandparents grandson granddaughter grandchild grandchildren uncle aunt auntie cousin nephew niece friend friends bestie colleague neighbour
  neighbor teacher stepfather stepmother father-in-law mother-in-law godmother godfather`;
const pets = "dog cat puppy kitten rabbit hamster parrot bird horse pony";

const someone = `\\b(?:my|our|his|her)(?: \\w+)?(?: \\w+)? ${any(`${people} ${pets}`)}`;
const dead =
  "(?:(?:is |are |was |were |has |have |had |just |already |also |both |sadly )*(?:died|die|dead|death|passed away|passed on|deceased)|(?:is|are) (?:gone|not alive|in heaven|no longer (?:alive|with us|here)|not (?:with us|here) any ?more))\\b";

/** "Since my husband died three years ago I eat alone" tells of a loss, however long ago it is. */
const losses = new RegExp(
  [
    `${someone} ${dead}`,
    `\\b(?:since|after|before|because) (?:he|she|they) (?:died|die|dead|passed away)\\b`,
    "\\b(?:he|she|they|who)(?: is| are|['’](?:s|re)) (?:now |already )?(?:in heaven|dead|not alive|no longer alive|with god)\\b",
    `\\b(?:died|passed away|dead|death of) ${someone}\\b`,
    `\\b(?:i|we|he|she) (?:have |has )?(?:lost|buried) ${someone}(?!['’]s)\\b(?! (?:in the (?:crowd|market|shop|supermarket)|at (?:chess|cards)))`,
    "\\bi(?:['’]m| am) (?:an? )?(?:widow|widower|widowed|orphan)\\b|\\bmy late (?:husband|wife|father|mother|brother|sister|son|daughter)\\b",
  ].join("|"),
  "i",
);

/** Stories, phones, and what was before one's own time. */
const noLoss =
  /\b(?:films?|movies?|series|episode|novel|games?|phone|battery|laptop|tired|laughing|laughter|before i was born|dead (?:for|to) me|almost|nearly)\b/i;

/** "My mother died last night" is news, and "three years ago" isn't. */
export const isLongAgo = (said: string): boolean =>
  /\b(?:years?|months?|long|time) (?:ago|before)|\blong ago\b|\b(?:since|last (?:year|summer|winter|spring|autumn)|in (?:19|20)\d\d|as a child|when (?:i|he|she|we|my \w+) (?:was|were)|\w+ years)\b/i.test(
    said,
  );

export const tellsOfLoss = (said: string): boolean =>
  said.split(/(?<=[.!?;])\s+/).some((part) => losses.test(part) && !noLoss.test(part) && !/\?\s*$/.test(part));

/**
 * What the coach may bring up again. Who speaks of somebody may have lost them, and a beginner tells of the past as of today:
 * so it is nobody, and nothing that may be ill or gone.
 */
export const mayComeUpAgain = (thing: string): boolean => !somebody.test(thing);
const somebody = new RegExp(`\\b${any(`${people} family kids kid child wives husbands`)}$`, "i");
export const mayBeGone = (said: string): boolean => gone.test(said);
const gone =
  /\b(?:lost|lose|gone|stole\w*|sold|sell|broke\w*|left|leave|ran away|disappear\w*|missing|miss|remember|was|were|had|used to|ex|without|no more|any ?more|old|weak|ill|sick|pain|hurts?|vet|doctor|hospital|fired|closed|ago|once)\b/i;
