/** What may stand behind the stem of a word, in bare letters. */
const endings: { readonly [language: string]: RegExp } = {
  ar: /^(?:ي|ه|ها|ك|نا|هم|كم|ات|ين|ون|ان|تي|ته|تها|تك|تنا)?$/,
  de: /^(?:e|en|er|es|em|n|s)?$/,
  es: /^(?:o|a|e|os|as|es|s)?$/,
  fr: /^(?:e|s|es|x)?$/,
  hi: /^(?:ा|ी|े|ो|ों|ें|ियां|ियों|यां|यों|ए|एं|ओं|ना|ने|नी|ता|ती|ते)?$/,
  id: /^(?:nya|ku|mu)?$/,
  it: /^[oaie]$/,
  ja: /^(?:い|かった|くて|くない|く|な|だ|だった|です|でした|る|た|て|ます|ました|ています|ている|たい|ない|なかった|する|した|して|します|しました|しています|している)?$/,
  ko: /^(?:은|는|이|가|을|를|에|에서|의|도|로|으로|와|과|하고|이랑|랑|만|들|요|이에요|예요|입니다|다|하다|해요|해|했어요|했어|한|함|합니다|했습니다)?$/,
  pt: /^(?:o|a|e|os|as|es|s)?$/,
  ru: /^(?:[аяоеыиуюьй]|[ое]й|[ое]м|[ая]м|[ая]ми|[ая]х|[ое]в|[ыи]й|ая|яя|ое|ее|[ыи]е|[ое]го|[ое]му|[ыи]м|[ыи]ми|ую|юю|[ыи]х|ть|ться|[аяиеыу]?л[аои]?|[аяие]?лся|[аяие]?лась)?$/,
  // A hard letter stands for the soft one, too: "kitap" becomes "kitabı".
  tr: /^(?:m[ae]k|[iu]?yor(?:um|sun|uz|lar|tu|tum)?|t[iu](?:m|n|k|l[ae]r)?|m[iu]s(?:[iu]m)?|[ae]c[ae]k(?:[iu]m)?|(?:l[ae]r)?(?:[iu]?m|[iu]?n|s?[iu]|[iu]?[mn][iu]z)?(?:n?[ae]|y[ae]|n?t[ae]n?|n[iu]n?|y[iu]|y?l[ae])?(?:[iu]m|y[iu]m|t[iu]r)?)$/,
};

/** A shorter stem belongs to too many words. */
const shortest: { readonly [language: string]: number } = { ar: 3, hi: 3, ja: 2, ko: 2 };

/** What may stand before an Arabic word, written as a part of it. */
const before = /^(?:و|ف)?(?:ال|بال|لل|كال|ب|ل)(?=.{3})/;

function stemmed(word: string, language: string): string {
  if (language === "ar") return word.replace(before, "");
  if (language !== "tr") return word;
  return word.replaceAll("b", "p").replaceAll("d", "t").replaceAll("g", "k");
}

/** Vietnamese and Thai words never change. */
export const changesWords = (language: string): boolean => endings[language] !== undefined;

/** Whether two words in bare letters are forms of one. */
export function areForms(one: string, other: string, language: string): boolean {
  const ending = endings[language];
  if (!ending) return false;
  const [a, b] = [stemmed(one, language), stemmed(other, language)];
  let stem = 0;
  while (stem < Math.min(a.length, b.length) && a[stem] === b[stem]) stem++;
  for (; stem >= (shortest[language] ?? 4); stem--)
    if (ending.test(a.slice(stem)) && ending.test(b.slice(stem))) return true;
  return false;
}
