/**
 * The words with which a language asks for English: those that name English or translating, those for saying and for words, those
 * for how, for having forgotten and for not knowing, and what else stands around. "*" is any ending, "_" a blank.
 */
export type Asking = readonly [english: string, says: string, lacks: string, others: string];

export const questionWords: { readonly [language: string]: Asking } = {
  ar: [
    "بالإنجليزي* بالإنجليزية بالانجليزي* بالانقليزي* الإنجليزي* الانجليزي* إنجليزي* انجليزي* انقليزي* إنكليزي* ترجم* تترجم* ترجمة* أترجم* english bel_english",
    "أقول* اقول* نقول* تقول* يقال أخبر* اسم* كلمة* الكلمة* تسمى نسمي أعبر معنى*",
    "كيف ازاي إزاي شلون ماذا ما شو ايش إيش وش ايه إيه نسيت* أعرف* اعرف* عارف* أتذكر* اتذكر* تذكرت فاكر* تحضرني يحضرني تخطر راحت أدري ادري",
    "لا لم مش مو ما* لي على بالي من فضلك لو سمحت* ممكن رجاء يا أستاذ* استاذ* معلم* تيتشر في باللغة اللغة هي هو هذه هذا و عن أن إن أريد اريد عايز* بدي " +
      "للدكتور للطبيب للمدير للأستاذ* للمعلم* الطبيب الدكتور المدير هل يعني طيب مرحبا شكرا الآن ذهني",
  ],
  de: [
    "englisch* übersetz*",
    "sag* heiß* heiss* nenn* wort wörter vokabel* begriff ausdrück*",
    "wie was vergessen entfallen weiß* weiss* kenn* fällt einfallen fehlt erinner*",
    "ich mir mich man das der die den dem ein eine für auf ins im in nicht kein* habe hab haben hast bin nochmal noch grad* gerade bitte danke lehrer* herr frau hallo hey du sie " +
      "kann* könn* und ist denn mal ein dass arzt ärztin chef* meinem meiner nur leider jetzt es von zu soll bedeutet eigentlich gleich",
  ],
  es: [
    "inglés ingles traduc* traduz*",
    "decir* dice* digo* diría* dirías llama llaman palabra* expres* significa",
    "cómo como qué que q k cuál olvid* sé se_me recuerdo acuerdo acordar* sale viene conozco necesito falta",
    "no se me la el lo los las le de del en al a para por favor porfa* xfa* porfi profe* profesor* maestr* teacher y e es un una mi puede* podría* ayuda* " +
      "hola oye perdón disculp* gracias ahora mente cabeza_ahora ya eso esto quiero q k cm alguien sabe fue puedo puedes consigo médico doctor jefe ser sería tu usted",
  ],
  fr: [
    "anglais tradui* traduc*",
    "dire dit dis dites mot mots appelle* expression exprimer signifie",
    "comment quoi que quel* oubli* sais connais souviens rappelle* vient revient manque échappe trouve cmt koi",
    "je j ne n pas plus le la l les de du des d en au à a ai ce c'est c est que qu qu'est-ce_que est-ce pour s'il te vous plaît plait svp stp prof* madame " +
      "monsieur bonjour salut et un une me m'* m on peux peut pouvez pourr* merci arrive médecin docteur patron chef mon ça ca se tu moi t",
  ],
  hi: [
    "अंग्रेजी अंग्रेज़ी अंग्रेज़ी इंग्लिश इंगलिश अनुवाद ट्रांसलेट english angrezi angreji inglish eng translate anuvad",
    "कह* बोल* बता* शब्द वर्ड मतलब keh* kah* bol* bata* shabd word matlab",
    "कैसे क्या भूल* याद पता मालूम नहीं kaise kese kya bhool* bhul* yaad pata malum nahi nahin nhi",
    "को का की के में मे है हैं हूँ हूं गया गयी गई रहा रही आ मुझे मैं लिए कृपया प्लीज प्लीज़ सर मैडम मैम टीचर जी और कर* कीजिए कीजिये दीजिए दो ये यह इस इसे से डॉक्टर बॉस कि होता " +
      "ko ka ki ke me mein main mai hai h hain hu hun gaya gayi raha rahi aa mujhe liye please plz pls sir madam mam teacher ji aur kar* dijiye do doctor boss se",
  ],
  id: [
    "inggris* terjemah* menerjemah* english* translate*",
    "bilang* mengatakan ngomong* kata kata* sebut* disebut namanya istilah* artinya",
    "gimana bagaimana gmn apa* lupa tahu tau ingat inget kepikiran",
    "bahasa bhs b dalam ke di saya aku gue tidak nggak gak ga enggak untuk utk buat dari tolong mohon pak bu kak guru min ya dong sih dan kalau kalo " +
      "itu ini cara caranya dokter bos bahwa bisa yang halo permisi nih deh teringat terpikir sama",
  ],
  it: [
    "inglese tradu*",
    "dire dico dice dicono parola parole chiama* esprim* significa",
    "come cm cosa cos cs qual* dimentic* scordat* so conosco ricordo viene sfugge manca",
    "non mi sono il la lo l le i gli di del della dell in per favore piacere prof* maestr* teacher e è ho un una si cos dell all l che al a in_mente mente puoi può potr* " +
      "ciao scus* grazie adesso ora cm nn xfavore medico dottore capo mio questo alla vuol vorrei devo posso faccio",
  ],
  ja: [
    "英語|英単語|英訳|えいご|翻訳|(?<![しい])訳[しす]?[ぁ-ん]*",
    "言え[ぁ-ん]*|言い方?[ぁ-ん]*|言う|言った[ぁ-ん]*|いいます|いう|伝え[ぁ-ん]*|単語|言葉|ことば",
    "何|なん|なに|どう|忘れ[ぁ-ん]*|わすれ[ぁ-ん]*|思い出せ[ぁ-ん]*|出てこ[ぁ-ん]*|出てき[ぁ-ん]*|わか[らり][ぁ-ん]*|分か[らり][ぁ-ん]*|知[らり][ぁ-ん]*|教えて[ぁ-ん]*",
    "先生に|という|っていう|って|先生|すみません|ください|下さい|お願いします|おねがい[ぁ-ん]*|医者さん|お医者さんに|医者に|上司に|それと|じゃあ|では|です|ます|したら|すれば|いい|ですか|んですか|なの|ちょっと",
  ],
  ko: [
    "영어* 번역* 영작* 잉글리시",
    "말하* 말해* 말할* 말을 단어* 표현* 부르* 불러* 하나요 하죠 해요 해야 뜻*",
    "어떻게 어케 뭐* 뭔* 무엇* 뭘 잊* 까먹* 모르* 몰라* 기억* 생각* 떠오르*",
    "이 가 은 는 을 를 안 나요 나네요 나 좀 선생님* 쌤* 제발 부탁* 주세요 알려* 그리고 그럼 의사* 상사* 사장* 할지 라는 이라는 라고 이라고 하면 돼요 되나요 되죠 저 제가 않아요 죄송* 저기요",
  ],
  pt: [
    "inglês ingles traduz* tradu*",
    "dizer diz digo dizem fala* falo palavra* chama* express* significa",
    "como qual* que quê q esqueci* sei lembro lembrar vem conheço fugiu",
    "não nao n me a o os as de do da em no na ao à para pra por favor pfv pf prof* teacher e é um uma se eu isso cabeça_agora mente pode* oi olá " +
      "desculp* obrigad* agora pro pra_o consigo médico doutor chefe meu minha mim q vc você seria fica ta tá",
  ],
  ru: [
    "английск* по-английски английски англ перевод* перевед* перевести инглиш",
    "сказать скажите скажи говор* слово слова слов назыв* назвать как_будет объяснить значит",
    "как что забыл* знаю помню вспомн* вылетело приходит",
    "я не на по для как* какое какой можете в у из головы голову а и мне это будет пожалуйста пожалуста плиз пж учитель* преподават* можно подскаж* помог* здравствуйте привет спасибо " +
      "врачу доктору начальнику боссу шефу для могу никак такое же вот ум сейчас",
  ],
  th: [
    "ภาษาอังกฤษ|อังกฤษ|eng|แปล(?![กง])",
    "พูด|เรียก|คำว่า|คำศัพท์|ศัพท์|คำ|บอก",
    "อะไร|ยังไง|อย่างไร|ไง|ลืม|ไม่รู้จัก|ไม่รู้|จำไม่ได้|จำ|ไม่ได้|นึกไม่ออก|นึก|ไม่ออก",
    "เป็น|ให้|หน่อย|ครับ|ค่ะ|คะ|ครู|คุณครู|อาจารย์|ช่วย|ด้วย|ว่า|คือ|ใน|ของ|แล้ว|ฉัน|ผม|หนู|คุณหมอ|หมอ|หัวหน้า|ขอโทษ|นะ|จะ|ล่ะ|สำหรับ|ที่|ไป|กับ|ได้|ขอ|โปรด|กรุณา",
  ],
  tr: [
    "ingilizce* ingilizcesi çevir* tercüme* ing",
    "denir derim deriz deni* diyor* kullanılır demek söyle* kelime* sözcü* adı",
    "nasıl ne nedir neydi unuttum* unutmuşum bilmiyorum hatırla* gelmiyor gelmedi hangi",
    "aklıma bir türlü lütfen lutfen hocam öğretmenim hoca ve peki ya için mi mı misin* mısın* diye bu şu o doktora öğretmene patrona müdüre patronuma merhaba acaba " +
      "eder bana olduğunu ki ben şimdi olarak",
  ],
  vi: [
    "tiếng_anh tieng_anh dịch english t.a",
    "nói gọi từ chữ nghĩa diễn_đạt",
    "thế_nào như_thế_nào làm_sao sao gì quên không_biết không_nhớ ko_biết k_biết chưa_biết không_nghĩ_ra chẳng_nhớ",
    "là em mình tôi cô thầy ơi ạ cho hỏi với giúp làm_ơn xin vui_lòng trong sang bằng của mất rồi còn và vậy thì để cô_giáo thầy_giáo bác_sĩ sếp rằng này câu ra muốn được nhỉ đi dùm hộ " +
      "cái bị_quên ko k",
  ],
};
