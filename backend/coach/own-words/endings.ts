/** What may stand behind one stem, in bare letters: in the word of a list, and in the one that somebody says. */
type Endings = readonly (readonly [listed: RegExp, said: RegExp])[];

const any = (endings: RegExp): Endings => [[endings, endings]];

const endings: { readonly [language: string]: Endings } = {
  ar: any(/^(?:ي|ه|ها|ك|نا|هم|كم|ات|ين|ون|ان|تي|ته|تها|تك|تنا)?$/),
  de: [
    [/^$/, /^(?:en?|er|es|em|n|s|ern)$/],
    [/^e?n$/, /^(?:e|st|t|te|ten|et)$/],
  ],
  es: [
    [/^$/, /^e?s$/],
    [/^[aei]r(?:se)?$/, /^(?:o|as|a|amos|an|es|e|emos|en|imos|ado|ada|ido|ida|ando|iendo|aba|ia|aron|io|aste)$/],
  ],
  fr: [
    [/^$/, /^(?:e|s|es|x)$/],
    [/^er$/, /^(?:e|es|ons|ez|ent|ais|ait|ees?)$/],
  ],
  hi: any(/^(?:ा|ी|े|ो|ों|ें|ियां|ियों|यां|यों|ए|एं|ओं|ना|ने|नी|ता|ती|ते)?$/),
  id: [[/^$/, /^(?:nya|ku|mu)$/]],
  it: [
    [/^[oe]$/, /^i$/],
    [/^a$/, /^e$/],
    [/^[aei]r(?:e|si)$/, /^(?:o|i|a|e|iamo|ate|ete|ite|ano|ono|at[oaie]|ut[oaie]|it[oaie]|ando|endo|av[oa])$/],
  ],
  ja: any(
    /^(?:い|かった|くて|くない|く|な|だ|だった|です|でした|る|た|て|ます|ました|ています|ている|たい|ない|なかった|する|した|して|します|しました|しています|している)?$/,
  ),
  ko: any(
    /^(?:은|는|이|가|을|를|에|에서|의|도|로|으로|와|과|하고|이랑|랑|만|들|요|이에요|예요|입니다|다|하다|해요|해|했어요|했어|한|함|합니다|했습니다)?$/,
  ),
  pt: [
    [/^$/, /^e?s$/],
    [/^[aei]r$/, /^(?:o|as|a|amos|am|es|e|emos|em|imos|ado|ada|ido|ida|ando|endo|indo|ava|ia|ou|eu|iu|ei)$/],
  ],
  ru: [
    ...any(
      /^(?:[аяоеыиуюьй]|[ое]й|[ое]м|[ая]м|[ая]ми|[ая]х|[ое]в|[ыи]й|ая|яя|ое|ее|[ыи]е|[ое]го|[ое]му|[ыи]м|[ыи]ми|ую|юю|[ыи]х|ть|ться|[аяиеыу]?л[аои]?|[аяие]?лся|[аяие]?лась)?$/,
    ),
    [/^ка$/, /^[ое]к$/],
  ],
  // A hard letter stands for the soft one, too: "kitap" becomes "kitabı".
  tr: any(
    /^(?:m[ae]k|[iu]?yor(?:um|sun|uz|lar|tu|tum)?|t[iu](?:m|n|k|l[ae]r)?|m[iu]s(?:[iu]m)?|[ae]c[ae]k(?:[iu]m)?|(?:l[ae]r)?(?:[iu]?m|[iu]?n|s?[iu]|[iu]?[mn][iu]z)?(?:n?[ae]|y[ae]|n?t[ae]n?|n[iu]n?|y?[iu]|y?l[ae])?(?:[iu]m|y[iu]m|t[iu]r)?)$/,
  ),
};

/** A shorter stem belongs to too many words. */
const shortest: { readonly [language: string]: number } = { ar: 3, es: 5, hi: 3, ja: 2, ko: 2 };

/** What may stand before an Arabic word, written as a part of it. */
const before = /^(?:و|ف)?(?:ال|بال|لل|كال|ب|ل)(?=.{3})/;

function stemmed(word: string, language: string): string {
  if (language === "ar") return word.replace(before, "");
  if (language !== "tr") return word;
  return word.replaceAll("b", "p").replaceAll("d", "t").replaceAll("g", "k");
}

/** Vietnamese and Thai words never change. */
export const changesWords = (language: string): boolean => endings[language] !== undefined;

/** Whether a word of a list and one that somebody says, both in bare letters, are forms of one. */
export function areForms(listed: string, said: string, language: string): boolean {
  const [one, other] = [stemmed(listed, language), stemmed(said, language)];
  let stem = 0;
  while (stem < Math.min(one.length, other.length) && one[stem] === other[stem]) stem++;
  for (; stem >= (shortest[language] ?? 4); stem--) {
    const isStem = endings[language]?.some(
      ([inList, inSpeech]) => inList.test(one.slice(stem)) && inSpeech.test(other.slice(stem)),
    );
    if (isStem) return true;
  }
  return false;
}
