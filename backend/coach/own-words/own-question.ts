/** How learners ask for an English word in their own language. What is left of such a question is the word. */
const amongBlanks = [
  // Arabic
  "كيف (?:أ?ا?قول|نقول|تقول|يقال|تقولون|أقولها)|(?:ما|شو|ايش|إيش|ايه|إيه) (?:معنى|معني|ترجمة|هي|هو|يعني)|(?:باللغة |ب)?ال(?:إ|ا)نج?ك?ليزي(?:ة|ه)?|بال(?:إ|ا)نج?ك?ليزي(?:ة|ه)?",
  // German
  "wie (?:sagt|nennt|schreibt) man|wie (?:sage|nenne) ich|(?:wie|was) hei(?:ß|ss)t|auf englisch",
  // Spanish and Portuguese
  "c[oó]mo (?:se |le |lo )?(?:dicen?|digo|llaman?|escribe|traduce)|qu[eé] significa|(?:en|em) ingl[eéê]s",
  "como (?:é que )?(?:se |eu |a gente )?(?:diz|digo|fala|falo|chama|escreve)|o que significa",
  // French and Italian
  "comment (?:est[- ]ce qu['’]on |on |tu |vous |je |se )?(?:dit|dire|dis|dites|appelle|traduit|traduire)(?:[- ]on)?|en anglais",
  "come (?:si )?(?:dice|dico|chiama|scrive|traduce)|in inglese",
  // Indonesian and Vietnamese
  "(?:apa )?(?:dalam )?(?:bahasa )?inggris(?:nya)?(?: dari| untuk)?(?: apa)?|(?:bagaimana|gimana) (?:cara )?(?:bilang|mengatakan|ngomong)",
  "(?:trong |bằng )?ti[eế]ng anh(?: (?:là gì|la gi|gọi là gì|nói (?:thế nào|sao|là gì)|noi (?:the nao|sao)))?|nói (?:thế nào|sao)|là gì",
  // Turkish
  "[iİ]ngilizce(?:si|de|sini|ye)?(?: (?:ne|nedir))?|nas[ıi]l (?:denir|derim|deriz|s[öo]ylenir|s[öo]ylerim)|ne (?:demek|denir)",
  // Russian
  "как (?:будет|сказать|называется|называют|переводится|перевести|это)(?: по[- ]английски)?|по[- ]английски|(?:на|в) английском|что (?:такое|значит)",
  // Hindi, in both of its scripts
  "(?:को )?(?:अंग्रेज़?ी|इंग्लिश|english) (?:में|मे)|(?:को )?(?:क्या|कैसे) (?:कहते|बोलते|कहेंगे|बोलेंगे|कहें|बोलें)(?: हैं| है)?",
  "(?:ko )?(?:english|angre[zj]i) (?:mein|main|mai|me)(?= |$)|(?:kya|kaise) (?:kehte|kahte|bolte|bolenge|kahenge|bole|kahe)(?: hain?| h)?",
];

const withoutBlanks = [
  // Chinese
  "(?:的|用)?(?:英语|英文)(?:里)?(?:是|的)?|请问|(?:应该|该)?怎么(?:说|讲|表达|翻译)呢?",
  // Korean
  "(?:은|는|을|를|이|가)? ?영어로(?:는)?|(?:라고|이라고)? ?(?:뭐|무엇|어떻게|뭘)(?:라고|이라고)? ?(?:예요|에요|야|죠|지|인가요|입니까|말해요|말하나요|말하죠|말해|해요|하나요|하죠|해)?",
  // Japanese
  "(?:という(?:の|言葉)?|って|は|を|の)*(?:英語|えいご)(?:で|では|は|に)*|(?:は|って|を)*(?:何|なん|なに|どう)(?:て|と)?(?:言|い|です|で)[ぁ-ん言]*",
  // Thai
  "(?:คำว่า|ใน)?ภาษาอังกฤษ|(?:พูด|แปล|เรียก|เขียน)(?:ว่า)?(?:อะไร|ยังไง|อย่างไร)|คำว่า|คืออะไร|ว่าอะไร|(?:ครับ|ค่ะ|คะ)(?= |$)",
];

const asks = new RegExp(
  `(?<![\\p{L}\\p{M}])(?:${amongBlanks.join("|")})(?![\\p{L}\\p{M}])|${withoutBlanks.join("|")}`,
  "giu",
);

/** The text without such questions; nothing where there is none. */
export function withoutOwnQuestion(text: string): string | undefined {
  const rest = text.replace(asks, "\n");
  return rest === text ? undefined : rest;
}
