const opening =
  "(?:and|but|so|i mean|oh(?: no)?|ok(?:ay)?|wow|wait|sorry|excuse me|please|hello|hi|(?:good|one (?:more|last)) question)";
const verb = "(?:am|is|are|was|were|do|does|did|can|could|will|would|shall|should|must|may|have|has)";
const question = new RegExp(
  `(?:^|, )(?:${opening}\\b[,:]? )*(?:(?:who|what|when|where|why|how|which|${verb}|any|you)\\b.+\\?|` +
    // Many leave out the mark, but no statement begins like this.
    `(?:(?:what|when|where|why|how) )?${verb} (?:i|you|we|it|there) \\w)`,
  "i",
);

/** Whether somebody asks something in a sentence: "A garden?" is a guess, or an answer. */
export const asks = (sentence: string) => question.test(sentence) && !wonders.test(sentence);

/** "Can you believe that he said no?" wants no answer. */
const wonders = /\b(?:can|could|would) you (?:believe|imagine)\b|\byou know what i mean\b/i;

/** "And you?" at the end of an answer. */
export const sameToYou = /\b(?:and|what about|how about) (?:you|yours)\W*$/i;

/** "Excuse me" and "Oh no!" only lead to what is said next. */
export const onlyOpens = (sentence: string) => openings.test(sentence);
const openings = new RegExp(`^(?:${opening}\\W*)+$`, "i");
