/*
 * Tells of a single word whether it belongs to the asking for an English word or may be the word
 * that is asked for. Each language has two lists, the words that show such a request and those
 * that merely stand beside them, and both become sets once, on loading. asksOnly accepts either
 * list and the English one as well, whatever the language; tellsAsking accepts the first list
 * alone. A word is spelled the same way when the sets are built and when it is looked up, and the
 * two have to stay alike, or entries would no longer be found.
 */
import { bare, plain } from "./spelling";

/**
 * What stands around a word when somebody asks for its English, in the learner's own language. First the words without which
 * nobody asks, then those that may stand beside them.
 */
const inOwnLanguage: { readonly [language: string]: readonly [telling: string, others: string] } = {
  ar: [
    "اقول نقول تقول يقال اقولها نقولها بنقول معنى معناها معناه يعني ترجمة ترجم ترجمي بالانجليزي بالانجليزية الانجليزي الانجليزية انجليزي " +
      "بالانقليزي بالانجلش ya3ni yaani bel english ingilizi englizi aqool a2ool ma3na",
    "كيف ما ماذا شو ايش وش ايه ازاي شلون هي هو كلمة كلمه الكلمة عبارة جملة باللغة اللغة في لو سمحت ممكن من فضلك هذا هذه هذي ده دي انا اريد ان " +
      "بدي ابغى عايز اعرف لا ادري اسم اسمها اسمه shu shou eh kelmet kalimat keef kif ezay bil el al",
  ],
  de: [
    "heißt heisst bedeutet sagt sage sagen nennt nenne englisch englisches englische übersetzt übersetzung übersetzen wort",
    "wie was man ich auf kann kannst könnte das der die für bitte ist mir mal du denn nochmal dazu weiß nicht noch wissen heißen ein eine es",
  ],
  es: [
    "dice dicen digo decir diría dirías dices inglés significa traduce traducir traducción palabra llama llaman",
    "cómo qué es en la el lo cuál para por favor quiere quiero puedo puede me no sé se eso esto una un de perdón oye profe sería y " +
      "podría podrías enseñas exacta correcta ayudas ayuda",
  ],
  fr: [
    "dire dit dis dites anglais traduire traduit traduction mot appelle signifie",
    "comment c'est est ce quoi qu'est que on je j en le la l pour quel quelle peut peux veut veux ça cela s'il te vous plaît svp pas " +
      "sais ne un une tu se il faut de du et pourrais moi",
  ],
  hi: [
    "अंग्रेजी इंग्लिश इंगलिश english angrezi angreji कहते बोलते कहेंगे बोलेंगे कहें बोलें बोलूं बोलू कहूं मतलब matlab अनुवाद kehte kahte bolte bolenge " +
      "kahenge bolun bolu bole kahe kahen bolen bolna कहना बोलना",
    "को में मे का की के क्या कैसे इसको इसे इस उसको है हैं होता होगा शब्द बताओ बताइए बताइये बताना प्लीज मुझे ko mein main me mai ka ki ke kya kaise isko ise is " +
      "usko hai hain h hota hoga shabd batao bataiye batana please plz mujhe ye yeh यह ये जी sir मैम",
  ],
  id: [
    "inggris inggrisnya bilang bilangnya mengatakan ngomong ngomongnya artinya arti apa terjemahan terjemahkan sebut disebut",
    "bahasa bhs dalam ke gimana bagaimana cara caranya itu tuh ya sih dong kalau kalo untuk dari kata kak min mau kita aku saya tolong bisa " +
      "adalah namanya ini kah nya di yang",
  ],
  it: [
    "dice dico dire inglese significa traduce tradurre traduzione parola chiama chiamate",
    "come si cosa che vuol in la il lo qual quale è per posso puoi potrei mi non so questo questa questi per favore una un di e del " +
      "sarebbe l aiuti voglio vorrei devo scusa scusi",
  ],
  ja: [
    "英語 えいご 言い 言う 言え 言っ いい いう 意味 訳す eigo",
    "で は って を の が に と なん なんて 何 何て 何と なに どう です ます か の よ ね 教え て ください 下さい 言葉 という こと de wa nan desu ka nani",
  ],
  ko: [
    "영어로 영어 영어로는 말해요 뭐예요 뭐에요 뭐야 뭐라고 뭐죠 뜻 번역 yeongeoro",
    "어떻게 해요 하나요 하죠 해 말하나요 말해 말하죠 말하지 단어 알려주세요 알려줘 좀 은 는 이 가 을 를 그래요 불러요 부르나요 라고 이라고 mwoyeyo",
  ],
  pt: [
    "digo diz dizer dizem dizemos fala falo falar inglês significa traduz traduzir tradução palavra chama chamam",
    "como qual é que o a os as em pra para por favor isso isto essa esse quer quero posso pode me não sei se eu eles gente você vc um uma do da de " +
      "ensina fica seria e exata certa mim",
  ],
  ru: [
    "сказать английски английском английский англ называется называют переводится перевести перевод значит будет скажите",
    "как по на что такое это слово подскажите пожалуйста мне можно не знаю а и в правильно помогите хочу нужно же вот kak skazat po angliyski " +
      "budet eto chto takoe znachit",
  ],
  th: [
    "ภาษาอังกฤษ อังกฤษ แปล พูด เรียก คำ คำว่า แปลว่า เรียกว่า พูดว่า บอก หมายถึง",
    "ภาษา ว่า อะไร ยัง ยังไง ไง อย่างไร คือ ช่วย หน่อย ครับ ค่ะ คะ นะ จะ อยาก เป็น ที่ ใน ได้ ไหม นี้",
  ],
  tr: [
    "ingilizce demekti neydi ingilizcesi ingilizcede ingilizcesini demek denir derim deriz denirdi diyoruz diyorum söylenir söylerim söyleriz söylerler " +
      "söylüyoruz çevirisi kelimesi kelimesinin",
    "ne nedir nasıl peki acaba bu şu o bunun buna bunu şey kelime mi mı lütfen hocam diye ya in ın un ün nin nın için bir isterim istiyorum",
  ],
  vi: [
    "gì nghĩa nói dịch tiếng sao gọi",
    "là anh trong thế nào như giúp mình em cho hỏi ạ vậy từ muốn thì với bằng của câu này cái ơi cô thầy tôi được phải làm nhỉ hả vậy ad " +
      "xin mọi người tieng la gi noi the nao",
  ],
};

/** In Vietnamese, another accent makes another word. */
const spelled = (word: string, language: string) => (language === "vi" ? plain(word) : bare(word));

/**
 * Each single blank separates two entries, so a list can hold no phrase of several words. Where a
 * list is put together from several strings, each but the last has to end in a blank: without it,
 * "teach" and "explain" would become the one entry "teachexplain". A word that is listed twice,
 * like "vậy", does no harm in a set. The default "en" leads to the same spelling that asksOnly
 * uses for the English list. Vietnamese keeps its accents, which is why forms without them, such
 * as "tieng" and "noi", are entries of their own.
 */
const setOf = (words: string, language = "en") => new Set(words.split(" ").map((word) => spelled(word, language)));

/**
 * The second set contains the first, so whatever passes tellsAsking also passes asksOnly with the
 * same language. In German, "englisch" passes both, while "wie" passes asksOnly alone, since it
 * begins many questions that have nothing to do with English. Moving a word from the first list to
 * the second therefore changes only what tellsAsking says. The language goes into both calls, or
 * Vietnamese entries would be spelled differently from the words looked up. For a language without
 * lists, get returns undefined, and the comparison with true turns that into false.
 */
const known = new Map(
  Object.entries(inOwnLanguage).map(([language, [telling, others]]) => [
    language,
    { telling: setOf(telling, language), all: setOf(`${telling} ${others}`, language) },
  ]),
);

/** The same in English, as learners write it. */
const inEnglish = setOf(
  "how what whats is are was its it it's that's this that these those the a an do does did say says said saying tell teach " +
    "explain translate translation translated call called calls name named word words term expression vocabulary english inglish " +
    "in into to for of me you we i us one please pls plz sorry excuse teacher miss sir correct right correctly exactly mean means " +
    "meaning or and but can could should would will must ask write spell know don't dont not forgot forget remember there any also " +
    "hey hi ok so again like about people they help need want with by have don't didn't an if my your use",
);

/** Whether a word only asks for another one. */
export const asksOnly = (word: string, language: string): boolean =>
  inEnglish.has(bare(word)) || known.get(language)?.all.has(spelled(word, language)) === true;

/** Whether a word in the learner's own language tells that they ask for English. */
export const tellsAsking = (word: string, language: string): boolean =>
  known.get(language)?.telling.has(spelled(word, language)) === true;
