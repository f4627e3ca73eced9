import type { Phrase } from "../phrase";
import type { Question } from "../question";

/** A conversation about an everyday thing. */
export type Thread = {
  id: string;
  /** Completes "We were talking about ...". */
  name: Phrase;
  /** How the coach itself stands to it. */
  myself: Phrase;
  /** Each makes sense whatever was answered to those before it, and also as the first words of another day. */
  questions: readonly Question[];
  /** Questions that come only when the learner has named what they are about. */
  more?: readonly Question[];
  /** Words that belong to the subject, with their Chinese. */
  words: Readonly<Record<string, string>>;
  /** It may hurt, so it comes only when the learner wants or mentions it. */
  onlyWanted?: boolean;
};

/** "I ate with my brother" also says whether somebody likes company. */
export const withWhom =
  /\b(?:alone|by myself|on my own|nobody|no one|with (?:an? )?(?:friends?|colleagues?|my)|we (?:all )?(?:ate|eat|had|saw|watched))\b/i;
