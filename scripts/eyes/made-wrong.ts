import { type EditKind, kindOfChange } from "../../backend/eyes/edit-kinds";
import type { Marked } from "../../backend/eyes/marked";
import { formsOf, kindsOf } from "../../backend/eyes/word-forms";

/** A slip at a word: what stands there instead, and before which word another one is then missing or too much. */
type Slip = { said: readonly string[]; kinds: readonly EditKind[] };

const swapped = (said: string, right: string): Slip => ({ said: [said], kinds: [kindOfChange(said, right)] });
const left: Slip = { said: [], kinds: [] };

const one = /^(?:he|she|it|nobody|everybody|everyone|somebody|who)$/;
const several = /^(?:we|they|people|you)$/;
const counts =
  /^(?:two|three|four|five|six|seven|eight|nine|ten|twelve|fifteen|twenty|thirty|fifty|hundred|many|these|those|few|several|some|both|\d\d?)$/;
const helps =
  /^(?:can|can't|could|couldn't|will|won't|would|wouldn't|should|shouldn't|must|did|didn't|don't|doesn't|does)$/;
const wantsTo =
  /^(?:want|wants|wanted|need|needs|needed|like|going|have|has|had|decided|try|tries|tried|trying|hope|forgot|learn|learned|plan|promised|started)$/;
const wantsDoing =
  /^(?:without|of|about|for|before|after|by|enjoy|enjoys|finish|finished|stop|stopped|avoid|keep|hate|mind)$/;
const over =
  /\b(?:yesterday|ago|last (?:week|night|year|month|summer|winter|weekend|time|monday|friday|saturday|sunday))\b/;
const prepositions = ["in", "on", "at", "to", "for", "with", "of", "from", "about"];
const withThe =
  /^(?:morning|afternoon|evening|end|beginning|same|radio|beach|sea|station|cinema|airport|kitchen|bathroom|window|door|street|city|supermarket|gym|bank|fridge|bus|train|world|best|first|garden|park|hospital|office|internet|phone|floor|table)$/;
const withoutThe =
  /^(?:work|school|bed|home|breakfast|lunch|dinner|english|football|tennis|nature|music|people|children|coffee|tea|life|money|time|food|meat|cats|dogs|books|monday|friday|saturday|sunday)$/;
const goesWith =
  /^(?:listen|listens|listened|listening|wait|waits|waited|waiting|look|looking|looked|ask|asked|pay|paid|pays|think|depends|afraid|tired|proud|married|interested|next|lot)$/;

type Place = {
  word: string;
  kind: string;
  before: string;
  beforeKind: string;
  next: string;
  nextKind: string;
  isPast: boolean;
  dice: number;
};

/** The slips that may happen at a word of a right sentence: only such as nearly always make it wrong. */
function slipsAt({ word, kind, before, beforeKind, next, nextKind, isPast, dice }: Place): Slip[] {
  const slips: Slip[] = [];
  const { plain, s, past, ing } = formsOf(word);
  const aThing = /^(?:Singular|ProperNoun)$/.test(beforeKind) && !/^(?:i|you)$/.test(before);
  if (kind === "PresentTense" && plain && `${word}`.endsWith("s") && (one.test(before) || aThing))
    slips.push(swapped(plain, word), swapped(plain, word));
  if (/^an?$/.test(word) && /^(?:Singular|Adjective|Noun)$/.test(nextKind)) slips.push(left, left);
  if (word === "the" && withThe.test(next)) slips.push(left);
  if (word === "to" && wantsTo.test(before) && /^(?:Infinitive|PresentTense|Verb)$/.test(nextKind)) slips.push(left);
  if (
    /^(?:is|are|am)$/.test(word) &&
    /^(?:Adjective|Adverb|Determiner|Gerund|Preposition)$/.test(nextKind) &&
    (one.test(before) || several.test(before) || aThing)
  )
    slips.push(left);
  if (word === "it" && /^(?:is|was|rains|rained|depends|takes)$/.test(next) && /^(?:because|but|and|<)$/.test(before))
    slips.push(left);
  if (kind === "Plural" && plain && counts.test(before)) slips.push(swapped(plain, word));
  if (kind === "PastTense" && plain && isPast && !/^(?:have|has|had|was|were|is|are)$/.test(before))
    slips.push(swapped(plain, word), swapped(plain, word));
  if (helps.test(before) && !plain && past && s && /^(?:Infinitive|Verb|PresentTense)$/.test(kind))
    slips.push(swapped(dice < 0.5 ? past : s, word));
  if (kind === "Gerund" && plain && wantsDoing.test(before))
    slips.push(swapped(plain, word), swapped(`to ${plain}`, word));
  if (several.test(before) && !plain && s && ing && /^(?:Infinitive|PresentTense)$/.test(kind))
    slips.push(swapped(s, word));
  if (word === "doesn't") slips.push(swapped("don't", word));
  if (word === "were" && /^(?:we|they|people|you)$/.test(before)) slips.push(swapped("was", word));
  if (word === "are" && (several.test(before) || beforeKind === "Plural" || before === "there"))
    slips.push(swapped("is", word));
  if (word === "has" && (one.test(before) || aThing)) slips.push(swapped("have", word));
  if (word === "have" && several.test(before)) slips.push(swapped("has", word));
  if (word === "many") slips.push(swapped("much", word));
  if (word === "than") slips.push(swapped("that", word));
  if (word === "an") slips.push(swapped("a", word));
  if (prepositions.includes(word) && goesWith.test(before)) slips.push(left);
  if (prepositions.includes(word) && nextKind !== "Infinitive" && dice < 0.35) {
    const other = prepositions[Math.floor(dice * 997) % 5] as string;
    if (other !== word) slips.push(swapped(other, word));
  }
  if (
    withoutThe.test(word) &&
    /^(?:to|at|in|have|has|had|like|likes|love|loves|play|plays|speak|eat|drink|hate|after|<)$/.test(before) &&
    dice < 0.6
  )
    slips.push({ said: ["the", word], kinds: ["-", "keep"] });
  if (/^(?:Infinitive|Verb)$/.test(kind) && /^(?:can|must|should|let|make|made)$/.test(before))
    slips.push({ said: ["to", word], kinds: ["-", "keep"] });
  return slips;
}

/** A right sentence with a typical mistake, marked; nothing where none fits. */
export function madeWrong({ words }: Marked): Marked | undefined {
  const said = words.map(({ low }) => low);
  if (said.length < 3) return undefined;
  const kinds = kindsOf(said);
  const isPast = over.test(said.join(" "));
  let seed = said.join(" ").length * 7919 + said.reduce((sum, word) => Math.imul(sum, 31) + word.charCodeAt(0), 7);
  const dice = () => {
    seed = (Math.imul(seed, 1103515245) + 12345) & 0x7fffffff;
    return seed / 0x7fffffff;
  };
  const possible = said.flatMap((word, at) => {
    const place = {
      word,
      kind: kinds[at] ?? "",
      before: said[at - 1] ?? "<",
      beforeKind: kinds[at - 1] ?? "",
      next: said[at + 1] ?? "",
      nextKind: kinds[at + 1] ?? "",
      isPast,
      dice: dice(),
    };
    return slipsAt(place).map((slip) => ({ at, slip }));
  });
  const chosen = possible[Math.floor(dice() * possible.length)];
  if (!chosen) return undefined;
  const { at, slip } = chosen;
  const wrong = [...said.slice(0, at), ...slip.said.flatMap((part) => part.split(" ")), ...said.slice(at + 1)];
  const marks: EditKind[] = wrong.map(() => "keep");
  marks.push("keep");
  if (slip.said.length === 0) marks[at] = `+${said[at] === "an" ? "a" : said[at]}`;
  else if (slip.said[0]?.includes(" ")) {
    marks[at] = "-";
    marks[at + 1] = kindOfChange(wrong[at + 1] as string, said[at] as string);
  } else for (const [place, kind] of slip.kinds.entries()) marks[at + place] = kind;
  return { words: wrong.map((low) => ({ text: low, low, from: 0, to: 0 })), kinds: marks };
}
