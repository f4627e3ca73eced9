/*
 * Describes each place of a sentence by short texts about its surroundings and hashes each text to
 * a number below `places`. `signsOf` first settles what holds for the whole sentence (time, past,
 * question), then combines it with the words and kinds up to three places away and with the
 * nearest subject before. Whatever is learnt for these numbers fits only while the hash, the
 * prefixes and the wording of the signs stay as they are.
 */
import { kindsOf } from "./word-forms";

/**
 * 4,194,304 numbers. Different signs may fall on the same one; nothing here tells them apart
 * afterwards.
 */
export const places = 1 << 22;

/**
 * FNV-1a over the character codes, then a last mixing of the bits. `Math.imul` keeps the product
 * to 32 bits, and `>>> 0` makes it unsigned, so the remainder can't be negative.
 */
function placeOf(sign: string): number {
  let hash = 2166136261;
  for (let at = 0; at < sign.length; at++) hash = Math.imul(hash ^ sign.charCodeAt(at), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 0x85ebca6b);
  return ((hash ^ (hash >>> 13)) >>> 0) % places;
}

/**
 * The first match wins, so the order decides: “yesterday i was always late” is "past", not
 * "usual".
 */
const times: readonly (readonly [name: string, said: RegExp])[] = [
  [
    "past",
    /\b(yesterday|last (week|night|year|month|summer|weekend|monday|friday|saturday|sunday)|ago|when i was|in (19|20)\d\d)\b/,
  ],
  ["usual", /\b(every|always|usually|often|sometimes|never|on \w+days)\b/],
  ["since", /\b(since|for \w+ (years|months|weeks|days))\b/],
  ["next", /\b(tomorrow|next|soon|tonight)\b/],
];
const pronoun = /^(i|you|he|she|it|we|they|people|everybody|everyone|nobody|who|there)$/;
const noun = /^(Singular|Plural|ProperNoun|Noun)$/;

/** What tells the edits apart, for each place of a sentence: the words around, their kinds and endings, who does it, and when. */
export function signsOf(words: readonly string[], kinds = kindsOf(words)): number[][] {
  const text = words.join(" ");
  const time = times.find(([, said]) => said.test(text))?.[0] ?? "";
  const past = kinds.some((kind) => kind === "PastTense") || /\b(was|were|had|did|didn't)\b/.test(text) ? "past" : "";
  const asks = words.includes("?") ? "?" : "";
  // One place more than there are words, because something may also be missing after the last one.
  return [...words, ""].map((_, place) => {
    // Beyond the sentence stand "<" and ">": in “i buy bread”, the word before “i” is "<" and the
    // one after “bread” is ">".
    const word = (by: number) => words[place + by] ?? (place + by < 0 ? "<" : ">");
    // `||` and not `??`, as `kindsOf` leaves an empty text where it found no kind; the last three
    // letters then stand in for it.
    const kind = (by: number) => kinds[place + by] || word(by).slice(-3);
    const [z, a, b, c, d, e, f] = [-3, -2, -1, 0, 1, 2, 3].map(word) as [
      string,
      string,
      string,
      string,
      string,
      string,
      string,
    ];
    const [Z, A, B, C, D, E, F] = [-3, -2, -1, 0, 1, 2, 3].map(kind) as [
      string,
      string,
      string,
      string,
      string,
      string,
      string,
    ];
    const end = c.slice(-2);
    // The first character names the pattern. Without it, the same word before and after a place
    // would give the same number. A new pattern needs a character that isn't taken, including F to
    // J below.
    const signs = [
      "",
      `0${c}`,
      `1${b}`,
      `2${d}`,
      `3${a}`,
      `4${e}`,
      `5${b} ${c}`,
      `6${c} ${d}`,
      `7${b} ${c} ${d}`,
      `8${a} ${b} ${c}`,
      `9${b} ${d}`,
      `a${c} ${d} ${e}`,
      `b${C}`,
      `c${B}`,
      `d${D}`,
      `e${B} ${C}`,
      `f${C} ${D}`,
      `g${B} ${C} ${D}`,
      `h${A} ${B} ${C}`,
      `i${C} ${D} ${E}`,
      `j${b} ${C}`,
      `k${B} ${c}`,
      `l${c} ${D}`,
      `m${C} ${d}`,
      `n${b} ${C} ${D}`,
      `o${a} ${b} ${C}`,
      `p${A} ${b} ${C}`,
      `q${b} ${C} ${d}`,
      `r${c.slice(-3)} ${b}`,
      `s${end} ${B} ${A}`,
      `t${a} ${b}`,
      `u${a} ${c}`,
      `v${A} ${B} ${C} ${D}`,
      `w${B} ${C} ${D} ${E}`,
      `x${z} ${a} ${b}`,
      `y${d} ${e}`,
      `z${b} ${C} ${D} ${E}`,
      `A${Z} ${A} ${B} ${C}`,
      `B${c} ${D} ${E}`,
      `C${b} ${c} ${D}`,
      `D${d} ${e} ${f}`,
      `E${C} ${D} ${E} ${F}`,
      `T${time} ${C}`,
      `U${time} ${c}`,
      `V${time} ${B} ${C}`,
      `W${past} ${C} ${time}`,
      `X${asks} ${place} ${C}`,
      `Y${asks} ${b} ${C}`,
    ];
    // Looks back at most seven words for the nearest pronoun or noun as a likely subject, and
    // stops at the first. Without one, the place simply has fewer signs.
    for (let at = place - 1; at >= Math.max(0, place - 7); at--) {
      const said = words[at] as string;
      if (!pronoun.test(said) && !noun.test(kinds[at] as string)) continue;
      const subject = pronoun.test(said) ? said : (kinds[at] as string);
      signs.push(
        `F${subject} ${C}`,
        `G${subject} ${end} ${C} ${place - at}`,
        `H${subject} ${c}`,
        `I${subject} ${past} ${end} ${C}`,
        `J${words[at - 1]} ${subject} ${C}`,
      );
      break;
    }
    return signs.map(placeOf);
  });
}
