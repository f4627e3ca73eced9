import { bare } from "./spelling";

/** The Latin letters that people take for those of their own script. Short vowels are missing where most leave them out. */
const scripts: { readonly [language: string]: string } = {
  ar: "بb تt ثt جj حh خkh دd ذd رr زz سs شsh صs ضd طt ظz غgh فf قk كk لl مm نn",
  ru: "аa бb вv гg дd еe жzh зz иi йi кk лl мm нn оo пp рr сs тt уu фf хh цts чch шsh щsh ыi эe юiu яia",
  th: `กk ขk คk ฆk งng จj ฉch ชch ฌch ซs ฎd ฏt ฐt ฑt ฒt ดd ตt ถt ทt ธt ณn นn บb ปp ผp พp ภp ฝf ฟf มm รr ลl ศs ษs สs หh ฬl ฮh`,
};

/** The three parts of a Korean syllable. */
const syllables = [
  "g kk n d tt r m b pp s ss  j jj ch k t p h",
  "a ae ya yae eo e yeo ye o wa wae oe yo u wo we wi yu eu ui i",
  " k k k n n n t l k m l l l p l m p p t t ng t t k t p t",
].map((letters) => letters.split(" "));

const korean = (word: string) =>
  word.replace(/[가-힣]/g, (syllable) => {
    const place = syllable.charCodeAt(0) - 0xac00;
    return [place / 588, (place / 28) % 21, place % 28].map((at, part) => syllables[part]?.[Math.floor(at)]).join("");
  });

/** What sounds alike, or is written in several ways. */
const alike: { readonly [language: string]: readonly (readonly [letters: RegExp, letter: string])[] } = {
  ar: [
    [/5|7'/g, "kh"],
    [/7/g, "h"],
    [/9/g, "s"],
    [/6/g, "t"],
    [/g(?!h)/g, "j"],
    [/[qc]/g, "k"],
    [/th/g, "t"],
    [/dh/g, "d"],
    [/[aeiouyw23']|h$/g, ""],
  ],
  hi: [
    [/aa+/g, "a"],
    [/ee+|y(?![aeiou])/g, "i"],
    [/oo+/g, "u"],
    [/w/g, "v"],
    [/z/g, "j"],
    [/ph/g, "f"],
    [/([bcdgjkpt])h/g, "$1"],
  ],
  ja: [
    [/ou|oh(?![aeiou])/g, "o"],
    [/wo/g, "o"],
    [/s(?:h?y|h?(?=i))/g, "sh"],
    [/t(?:y|(?=i))/g, "ch"],
    [/tu/g, "tsu"],
    [/hu/g, "fu"],
    [/[dz]i/g, "ji"],
    [/[jz]y/g, "j"],
  ],
  ko: [
    [/eo/g, "o"],
    [/eu|oo/g, "u"],
    [/ee/g, "i"],
    [/g/g, "k"],
    [/d/g, "t"],
    [/b/g, "p"],
    [/l/g, "r"],
    [/ch/g, "j"],
  ],
  ru: [
    [/y(?=[aou])|j(?=[aou])/g, "i"],
    [/y|j/g, "i"],
    [/kh|x/g, "h"],
    [/sch|shch/g, "sh"],
    [/tz|c(?!h)/g, "ts"],
    [/'/g, ""],
    [/io/g, "e"],
    [/ie/g, "e"],
    [/ii/g, "i"],
  ],
  th: [
    [/[aeiouyw]/g, ""],
    [/b/g, "p"],
    [/d|j|ch/g, "t"],
    [/[lr]/g, "r"],
    [/th/g, "t"],
    [/kh|g(?!n)/g, "k"],
    [/ph/g, "p"],
  ],
};

/** How a word sounds, roughly, whether it stands in its own script or in Latin letters; nothing where that tells too little. */
export function soundOf(text: string, language: string): string | undefined {
  const rules = alike[language];
  if (!rules) return undefined;
  const letters = new Map(
    scripts[language]
      ?.trim()
      .split(/\s+/)
      .map((pair) => [pair.slice(0, 1), pair.slice(1)]),
  );
  const latin = [...(language === "ko" ? korean(text) : bare(text))]
    .map((letter) => letters.get(letter) ?? letter)
    .join("")
    .replace(/[^a-z0-9']/g, "");
  const sound = rules.reduce((word, [some, one]) => word.replace(some, one), latin).replace(/(.)\1+/g, "$1");
  return sound.length > 2 ? sound : undefined;
}
