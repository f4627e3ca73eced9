/**
 * What tells a yes from a no, in the languages in which learners fall back on it, behind a name for each. The order in which
 * such words stand says much: "No problem, start" and "Start later, no".
 */
const alike: Readonly<Record<string, string>> = {
  yes: "yes yeah yea yep yup ye yess yesss yas yay sure ok okay okey oki k kk fine certainly absolutely definitely gladly naturally indeed course agreed agree alright deal pleasure accept perfect great lovely super cool sí si claro vale bueno dale venga listo órale oui volontiers accord ja klar gerne gern jawohl sì certo volentieri sim tak jasne pewnie dobrze dobra evet olur tamam tabii iya ya boleh oke có vâng được dạ opo oo sige haan ji theek zaroor да конечно давай хорошо ладно так добре igen da sigur ano jo dobře áno joo kyllä ναι כן نعم أكيد تمام ماشي aywa بله باشه آره हाँ हां はい うん もちろん 네 예 넵 응 좋아요 좋아 그래 ค่ะ ครับ 好 好的 好啊 好呀 行 可以 嗯 嗯嗯 要 想 当然 来吧",
  no: "no nope nah naah noo nooo not never none neither nothing nobody nop non nein nicht kein keine não nie hayır yok değil tidak nggak enggak gak không hindi nahi nahin nem nu ne nej ei όχι לא لا مش نه нет не ні नहीं いいえ いや ない 아니 아니요 싫어 안 ไม่ ไม่ค่ะ 不 不用 不要 不想 不了 算了 没",
  later:
    "later tomorrow tmrw weekend monday tuesday wednesday thursday friday saturday sunday next another soon until when once after afterwards evening dinner luego después mañana tarde otro autre prochaine später morgen nachher ein andermal dopo domani altra depois amanhã później jutro kiedy sonra yarın nanti besok lúc sau mamaya baad потом позже завтра بعدين لاحقا بعد 後で また今度 나중에 다음에 下次 以后 明天 等",
  offered: "offeredkind offeredcard offeredplace",
  another: "otherkind othercard otherplace",
  but: "but however though although except pero mais aber ma mas ale ama tapi nhưng lekin но але 但是 不过 でも 근데",
  take: "start begin go play open show tell give bring try hear listen read see put ready come let us send hit shoot",
  like: "want like love enjoy need curious interested interesting fun funny useful good nice exciting wish gladly",
  hindered:
    "tired sleep sleepy bed busy meeting driving drive cook cooking baby crying cries headache hurt hurts battery late must leave leaving bye class lesson homework customer customers boss patient shift noise noisy loud exhausted ill sick dead calling calls ringing waiting run",
  time: "time minute minutes now moment free bored break",
  short: "short easy simple slow slowly long difficult hard little",
  rather: "rather prefer better instead else different other more",
  if: "if unless only long provided condition as would",
  told: "was were had did went said told came got made bought saw is are has works lives worked lived took gave knew thought",
  they: "he she they him her his their sister brother mother father son daughter husband wife friend neighbour colleague teacher",
  asks: "what why how who where which do does can could",
  talk: "talk talking speak speaking chat conversation topic subject question finish continue tell",
};

const rows = new Map<string, string>();
for (const [name, words] of Object.entries(alike)) {
  for (const word of words.split(" ")) if (!rows.has(word)) rows.set(word, name);
}

/** The row in which a word of an answer stands. */
export const answerRow = (word: string): string | undefined => rows.get(word);
