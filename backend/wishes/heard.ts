import { plainForm } from "../../src/learning/text-forms";
import { sentences } from "../coach/split-sentences";
import { likelyWishes } from "./by-example";
import { plainWords } from "./plain-words";
import { type AnyWish, alone, inClause } from "./wishes";

/**
 * The first of the wishes for which a room listens that the learner's words express, by their likeness to examples or by a
 * form. A form takes a whole clause, polite words aside. What isn't surely a wish is talk.
 */
export function heard<Listened extends AnyWish>(text: string, listened: readonly Listened[]): Listened | undefined {
  const clauses = clausesOf(text);
  const inOne = clauses.flatMap(wordings);
  // "No, a story" asks for one, "No story" doesn't.
  const meant = clauses.filter((clause) => clause.replace(politeBefore, ""));
  const inAll = [clauses, meant].flatMap((said) => wordings(said.join(" ")));
  const likely = likeExamples(text, listened);
  return listened.find((wish) => wish === likely || says(inOne, wish, inClause) || says(inAll, wish, alone));
}

/** So sure it has to be that somebody wants anything; more where the talk would end. */
export const sureEnough = 0.9;
const surest: { [W in AnyWish]?: number } = { goodbye: 0.95, stop: 0.95 };

function likeExamples<Listened extends AnyWish>(text: string, listened: readonly Listened[]): Listened | undefined {
  const wishes = likelyWishes(withoutForms(text)).flatMap(({ kind, sure }) => {
    const wish = listened.find((wish) => wish === kind);
    return wish && sure >= (surest[wish] ?? sureEnough) ? wish : [];
  });
  // "I have a job interview. Can we practise it?" asks for a scene, though its last sentence alone doesn't.
  const scene = wishes[0] === "review" && wishes.find((wish) => wish === "scenes");
  return scene || wishes[0];
}

/** What is said in a form needs no examples: "Not now", or "I'm tired" before "Bye!" */
const withoutForms = (text: string) =>
  sentences(text)
    .filter((sentence) => !clausesOf(sentence).every(saysAnything))
    .join("")
    .trim();

function saysAnything(clause: string): boolean {
  const said = wordings(clause);
  return anyForms.some((form) => said.some((words) => consistsOf(words.split(" "), form)));
}

function says(said: readonly string[], wish: AnyWish, forms: { [W in AnyWish]?: readonly string[] }): boolean {
  const saying = forms[wish]?.length ? wholly(forms[wish]) : undefined;
  return saying !== undefined && said.some((words) => consistsOf(words.split(" "), saying));
}

const wholly = (forms: readonly string[]) => new RegExp(`^(?:${forms.join("|")})$`);
const anyForms = [
  wholly(Object.values({ ...inClause, begin: [], yes: [], once_more: [] }).flat()),
  wholly(Object.values({ ...alone, once_more: [] }).flat()),
];

/**
 * Aloud, "Bye bye, see you tomorrow" has no pause, so there may be several sayings. Whether one begins at a word is found
 * out once: a single pattern for all of them takes twice as long with each further "yes".
 */
function consistsOf(words: readonly string[], saying: RegExp): boolean {
  const begins = new Set([0]);
  for (const from of begins) {
    if (saying.test(words.slice(from).join(" "))) return true;
    for (let to = from + 1; to < Math.min(words.length, from + longestSaying); to++) {
      if (saying.test(words.slice(from, to).join(" "))) begins.add(to);
    }
  }
  return false;
}

const longestSaying = 12;

/** The clauses of a text, but for a mere "Great!". A sentence that tells something becomes one that stands for nothing. */
function clausesOf(text: string): string[] {
  return plainForm(text)
    .replace(/["“「][^"”」]*["”」]|(?<!\w)'[^']+'(?!\w)/g, "quoted")
    .split(/[.!?;\n。！？；]+/)
    .flatMap((sentence) => (tells.test(sentence) ? ["tells"] : sentence.split(clauseEnd)))
    .map(plainWords)
    .filter((clause) => clause && clause !== "great");
}

const clauseEnd =
  /(?<!\bnext)[,()，、…]+|:\s|\s[-–—]+\s|(?<!\bmy \w+) (?:and|but|because) (?=(?:i|we|you|it|lets?|my|can|could|please|now|show|tell|move|thanks?|good(?:bye)?|bye|see)\b)/;

/** Habits, conditions, and what others say. */
const tells =
  /\b(?:always|often|sometimes|usually|normally|every(?! time)|if|when|whenever|until(?! (?:now|tomorrow|later|next time)\s*$)|says|asks|tells|my \w+ (?:say|sing)|(?<!\b(?:you|i)(?:'ve| have)? )(?:said|told|asked))\b|^\s*on \w+days?\b/;

/** A clause as it was said, and the bare wish in it: "want …" for oneself, and only a verb for the coach. */
function wordings(said: string): string[] {
  const meant = said.replace(politeBefore, "").replace(asksCoach, "").replace(asksForOneself, "want ");
  return [said, meant, meant.replace(politeAfter, "")];
}

/** "Great story!" and "No stories, please" ask for none. */
const politeBefore =
  /^(?:(?:ok|okay|yes|yeah|(?:great|no)(?! (?:more|story|article|practise|questions?|examples?|hints?|tips?)\b)|oh|well|hm+|um+|hi|hello|hey|sorry|excuse me|thanks|thank you|and|but|so|now|then|maybe|coach|i think|i meant?|i am sorry|teacher(?= (?:(?:can|could) )?(?:i|we|you) ))(?: |$))+/;
const politeAfter =
  /(?:(?:^| )(?:thanks|thank you|sorry|ok|okay|now|right now|then|today|for (?:me|today|now)|together|with me|coach|谢谢))+$/;
const asksCoach = /^(?:(?:can|could|will|would) you|i want you|you can) /;
const asksForOneself =
  /^(?:(?:can|could|shall|should|may) (?:we|i)|let (?:us|me)|(?:i|we) want|we (?:can|could|should)|do you (?:have|know)|have you|you have(?= (?:\w+ )?(?:story|article|exercise)$)|give(?: me)?) /;
