/*
 * Decides whether a text is written in a language other than English, by counting small words
 * instead of looking up meanings. A text without Latin letters is judged by its script alone. Any
 * other loses its quoted parts, is split into words and is then tried first for Turkish verb
 * endings and after that against the word lists of one language at a time. Common English words
 * speak against a match, and the rarer a small word is in titles, the more it weighs.
 */
import { plainForm, words } from "../../../src/learning/text-forms";

/**
 * The small words of other languages with Latin letters. First those that only a sentence has; then those of which a title may
 * have one, such as “La vita è bella”; and last those of which names, titles and dishes are full.
 */
const smallWords: readonly (readonly [inSentences: string, seldomInTitles: string, anywhere: string])[] = [
  // Spanish
  [
    "yo nosotros gusta gustan gustaría encanta encantan quiero quiere quisiera quería tengo tiene tienes tienen tenía tuve soy somos " +
      "estoy está estás están estaba estuve fui fue fuimos fueron era eran hay había hubo voy vas vamos hago hace hacemos hice sé sabe " +
      "entiendo entendí creo pienso hablo habla hablar trabajo trabaja trabajé vivo vive vivimos puedo puede puedes podría prefiero comí " +
      "comemos comer desayuno desayuné cocino cocina cocinar dormir veo vi vimos ver olvidé olvidó duele muy demasiado también porque cuando ayer hoy siempre " +
      "nunca todavía ahora aquí después antes dije pude llevo",
    "mi mis es son su sus tu ella él ellos te se nos esto eso esta este estos más sí qué ser ir familia favorito favorita",
    "el la los las lo un una unos unas de del en con sin para por y o pero que al a no si todo todos todas desde casi como gracias he",
  ],
  // French
  [
    "je j tu nous vous ils ai avons avez ont avais avait suis sommes êtes étais était étions aime aimes adore veux veut voudrais " +
      "voudrait vais va allons allé allés allée fais fait faisons sais comprends crois pense travaille habite habitons peux peut pouvez " +
      "préfère mange mangé regarde regardé oublié pas aussi quand hier aujourd toujours jamais très trop beaucoup parce maintenant après",
    "il elle est sont sera mon ma mes ton ta son sa ses notre ne n ce cette ça cela être faire famille préféré préférée plus moins",
    "le la les l un une des de du d en dans avec sans pour par et ou mais que qui à au aux s se y oui non chez tous toute c on merci",
  ],
  // German
  [
    "ich wir mir mich uns habe hast haben hatte hatten bin bist sind waren möchte mag magst weiß verstehe glaube denke gehe gehen " +
      "arbeite arbeitet wohne wohnt koche kocht kann kannst könnte esse gegessen gemacht vergessen gesehen gefahren würde wird werde gibt " +
      "nicht kein keine keinen sehr auch weil wenn dass heute gestern morgen immer nie noch schon gern gerne lieber liebsten jeden bitte",
    "ist es er sie du mein meine meinen meiner meinem sein seine ihre dein deine unser wie mal familie schwer zu",
    "der die das den dem des ein eine einen einem einer und oder aber mit für von im in auf nach bei aus vom zum zur ja nein alle danke",
  ],
  // Portuguese
  [
    "eu você vc vocês nós gosto gosta gostamos gostaria adoro adoramos quero quer queria tenho tem têm tinha tive sou somos estou tô está tá " +
      "estão estava estavam fui foi fomos foram vou vai vamos fiz faz faço fazemos sei sabe entendo entendi acho moro mora moramos trabalho " +
      "trabalha trabalhei posso pode prefiro comi comemos comer cozinho cozinha cozinhar dormir vejo vi vimos assisti esqueci fico não " +
      "nao muito muita também tambem porque pq quando ontem hoje amanhã sempre nunca ainda agora aqui depois há disse falei consegui",
    "é são ele ela eles gente meu minha meus minhas seu sua te se isso isto esse essa ser ir fazer mais já sim família favorito favorita",
    "o a os as um uma uns de do da dos das em no na nos nas com sem para pra por pelo e ou mas que ao à às todo todos todas lá como obrigado obrigada",
  ],
  // Vietnamese
  [
    "tôi toi mình em chúng không khong biết biet hiểu hieu muốn muon thích thich rất rat quá đã đang sẽ được duoc chưa bị quên rồi lắm hơi đây",
    "là có của này đó kia nó cô ấy anh chị bạn gia đình vì thì nên cũng gì sao nào khó hơn nhất hôm",
    "và một các những với ở cho từ nay qua đi ăn làm nói nhà nhưng người",
  ],
  // Indonesian
  [
    "saya aku gue kami kamu tidak nggak gak enggak belum suka mau ingin punya bekerja kerja tinggal mengerti ngerti tahu lupa nonton pernah " +
      "sangat sekali banget terlalu karena kemarin besok sekarang lebih biasanya selalu bisa sini sana",
    "kita dia mereka ini itu ada adalah juga tapi sudah udah lagi saja aja seorang setiap keluarga jadi",
    "dan dengan untuk buat yang dari di ke atau hari sama makan pergi ya apa",
  ],
  // Italian
  [
    "io noi ho hai ha abbiamo hanno avevo sono siamo ero era eravamo piace piacciono piacerebbe voglio vuole vorrei vado va andiamo andato " +
      "andati faccio fa facciamo fatto capisco capito credo penso abito abita lavoro lavora lavorato posso può puoi preferisco mangio " +
      "mangiato mangiamo guardo guardiamo visto dimenticato costa non molto molta troppo anche perché quando ieri oggi domani sempre mai " +
      "ancora adesso dopo",
    "è lui lei mio mia miei mie tuo suo sua mi ti ci si questo questa quello essere più meno sì famiglia preferito preferita difficile",
    "il lo la i gli le l un uno una di del della dei delle da in nel nella con senza per e o ma che al alla a qui tutti tutte grazie",
  ],
  // Turkish
  [
    "ben biz bana benim bizim değil çok çünkü bugün dün yarın hiç hiçbir biraz şimdi birlikte lütfen isterdim isterim misin musun mısın",
    "bu şu o bir daha var yok en her iyi güzel zor ama sonra ailemle",
    "ve ile için gibi ne gün evet hayır",
  ],
];

/**
 * Built once, when the module loads. The order of the three lists must stay, as they are taken
 * apart by position below. They are split at single blanks, so each piece of a joined string needs
 * its blank at the end, or two words would melt into one that nobody says.
 */
const languages = smallWords.map((lists) => lists.map((list) => new Set(list.split(" "))));

/** Hardly anybody says a sentence in English without one of these. */
const english = new Set(
  (
    "i the and of to is are my your you m it this that these for with like have has had we he they his our their what when where " +
    "why how because but not don t can will would very"
  ).split(" "),
);

/** Turkish says by the end of a verb who does what. */
const turkishVerb = /[ıiuü]yor(?:um|uz|sun|lar)?$|[dt][ıü][mk]$|[ae]c[ae][ğg][ıi]m$/;

/**
 * A quoted title says nothing about the language around it: of “Minha mãe é uma peça” in quotes,
 * no word is left to count. A quotation mark without a closing one removes nothing.
 */
const quoted = /["“«][^"”»]+["”»]/g;

/** Of Chinese, the coach knows some words. */
const otherLetters = /(?!\p{Script=Han})\p{L}{2}/u;

/** Whether somebody tells or asks something in another language than English, beyond a name, a title or a dish. */
export function writesOtherLanguage(text: string): boolean {
  // One Latin letter anywhere is enough to go on to the word lists instead. Without any, two
  // letters in a row decide, the first of them not Chinese: "火锅" doesn't count, but a Japanese
  // sentence does as soon as kana follow one another. Empty text, digits and single letters give
  // false.
  if (!/\p{Script=Latin}/u.test(text)) return otherLetters.test(text);
  const said = words(plainForm(text.replace(quoted, "")));
  // Turkish puts so much into its endings that a sentence may have none of the listed words: "Evde
  // kalmak istiyorum" is found only by "-iyorum". One such verb is enough, so a single common
  // English word rules it out here.
  if (said.some((word) => turkishVerb.test(word)) && !said.some((word) => english.has(word))) return true;
  // Each language is judged alone; small words of two languages don't add up.
  return languages.some(([inSentences, seldomInTitles, anywhere]) => {
    // Counts every occurrence, so a word said twice counts twice.
    const count = (list: Set<string> | undefined) => said.filter((word) => list?.has(word)).length;
    const [sure, likely] = [count(inSentences), count(seldomInTitles)];
    const small = sure + likely + count(anywhere);
    const isEnglish = said.some((word) => english.has(word) && !anywhere?.has(word) && !seldomInTitles?.has(word));
    // A sentence word needs a second small word or a text of at least five words, so the name
    // "Ben" alone isn't Turkish. Without one, two words of the middle list are enough: "Mi plato
    // favorito es la paella" has "mi", "favorito" and "es". A single one needs three more small
    // words beside it: "La vita è bella" has "è" and "la", two in all, and stays a title. Words of
    // the last list alone prove nothing, however many there are, as in "La casa de papel".
    return !isEnglish && ((sure > 0 && (small > 1 || said.length > 4)) || likely > 1 || (likely > 0 && small > 3));
  });
}
