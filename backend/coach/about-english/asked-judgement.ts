import { heard } from "../../wishes/heard";
import { asks } from "../asks";
import { isEnglish } from "../own-words/own-words-in";
import { sentences } from "../split-sentences";

/** The sentences of which somebody asks whether they are right, or which of them is. */
export function sentencesJudged(text: string): readonly string[] {
  const quoted = text.trim().replace(otherQuotes, "“$1$2”");
  const questions = [quoted, ...sentences(quoted)].map((question) => question.trim());
  const [whole] = questions.flatMap((question) =>
    asksWhetherRight.flatMap((form) => form.exec(question)?.[1]?.trim() ?? []),
  );
  if (whole) return [whole];
  const [both] = questions.flatMap((question) => {
    const found = asksWhichOne.exec(question)?.slice(1) ?? [];
    return found.length > 0 && found.every(isSentence) ? [found] : [];
  });
  if (both) return both;
  const asking = quoted.replace(quotation, " quoted ");
  const isAsked = sentences(asking).some((part) => (/ quoted /.test(part) ? ofQuotation : ofBefore).test(part));
  if (!isAsked || !isQuestion.test(asking) || asksSomethingElse.test(asking)) return [];
  return [...quoted.matchAll(quotation)].map(([, said = ""]) => said.trim()).filter(isSentence);
}

/** "I ate a soup. Is it right?" What somebody tells and asks to have checked. */
export const toldToCheck = (text: string): readonly string[] =>
  heard(text, ["correction"])
    ? sentences(text).filter((sentence) => !asks(sentence) && !heard(sentence, ["correction"]))
    : [];

const quotation = /["“]([^"“”]+)["”]/g;
const otherQuotes = /(?<![\p{L}\p{M}])['‘‚]([^'’‘]+(?:['’]\p{L}[^'’‘]*)*)['’‘](?![\p{L}\p{M}])|[«„]([^«»„“”]+)[»“”]/gu;

/** Single words have answers of their own, and of words in another language somebody wants the English. */
function isSentence(said: string): boolean {
  const words = said.match(/[\p{L}\p{N}]+(?:['’]\p{L}+)*/gu) ?? [];
  return words.length > 1 && words.filter(isEnglish).length > words.length / 2;
}

const right = "(?:right|correct|correctly|wrong|ok(?:ay)?|good english|grammatical|better|natural|proper|polite)";
const ofQuotation = new RegExp(
  [
    // "Is it right to say “…” in a meeting?" and "“…”, did I say it right?"
    `\\b(?:is|was|are|were|did|do|does|which|what|sounds?|it['’]?s)\\b[^.!?]*\\b${right}\\b`,
    "\\b(?:can|could|should|must|may|do|would) (?:i|you|we|one|people) (?:\\w+ )?(?:say|write|use)\\b[^.!?]* quoted ",
    "\\b(?:any|an?|some|my|the) mistakes? in\\b",
    "^\\W*(?:is it |do (?:i|we|you) say )? *quoted,? +or +(?:\\w+ )?quoted ",
    `^\\W*quoted \\W*${right}\\W*\\?`,
  ].join("|"),
  "i",
);
/** "I said “…” to my boss. Was it wrong?" */
const ofBefore = new RegExp(
  `\\b(?:(?:is|was) (?:it|that|this)|did i say (?:it|that|this)|which(?: one)?(?: is)?|(?:it|that|this)(?: is|['’]?s| was))(?: \\w+)? ${right}\\b[^.!]*\\?`,
  "i",
);
/** 'He said "we are late" and was right' asks nothing. */
const isQuestion = /\?|^\W*(?:is|was|are|did|do|does|can|could|should|may|must|which|what|any)\b/i;
const asksSomethingElse = /\b(?:answer|reply|means?|meaning|differen\w+|translat\w+|words? for|how (?:do|can|to))\b/i;

const asksWhetherRight = [
  /^["“]?([a-z][^"”]+?)["”]?\s*(?:这样说|这句话|这句)?(?:对吗|对不对|对么)[？?]*$/i,
  /^(?:这样说|这句话|这句)(?:对吗|对不对|对么)[？?：:，,\s]*["“]?([a-z][^"”]+?)["”]?$/i,
  /^(?:is|was) (?:it )?["“](.+?)["”] (?:right|correct|wrong|ok(?:ay)?|good)\b/i,
  /^is (?:it )?(?:right|correct|wrong|ok(?:ay)?)\W+["“](.+?)["”]/i,
  /^is it ["“]([^"”]+)["”]\?*$/i,
  /^is ((?:i|you|he|she|we|they) \w+ .+?) (?:right|correct|ok(?:ay)?|good english)\W*$/i,
  /^["“]([^"”]+)["”]\W*(?:is|was) (?:it |this |that )?(?:right|correct|wrong|ok(?:ay)?)\b/i,
  /^(?:is it (?:right|correct|wrong|ok(?:ay)?)(?: if i| to)? say|(?:can|do) (?:i|you|we) say(?! (?:(?:it|that|this)\b(?! (?:is|was)\b)|something\b|an? (?:\w+ )?(?:word|sentence|thing)\b))):? ["“]?([^"“”]+)["”]?\?+$/i,
  /^(?:did|do) i (?:say|write) (?:it|this|that) (?:right|correct|correctly|well)\W+([^"“”]+)$/i,
];

/** "Which is correct, I will be back or I will come back?" */
const asksWhichOne =
  /^(?:which|what)(?: one| sentence)?(?: is|['’]?s) (?:right|correct|better)\W+([^"“”]+?),? or ([^"“”]+?)\W*$/i;
