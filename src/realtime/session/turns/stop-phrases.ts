const quoted = /“[^”]*”|「[^」]*」|『[^』]*』|"[^"]*"/g;

const chineseClauses = /[，,。.!！?？;；\r\n]+/;
const talkInChinese = "(?:对话|聊天|讨论|会话)";
const thisTalk = "(?:这|本)[个次段场]?";
const chineseStop = anyOf([
  `(?:请|麻烦你?|帮我|我?(?:想|要|需要))?(?:现在|先|就)?(?:结束|停止|关闭)(?:${thisTalk}|我们的?)?${talkInChinese}[吧了]?`,
  `(?:可以|能不能|能否)(?:现在|先)?(?:结束|停止)(?:${thisTalk})?${talkInChinese}[吗么吧]?`,
  "我?(?:现在|今天|这次)?(?:不想|不愿意)(?:再|继续)?(?:聊|说|讨论|继续)(?:下去)?[了吧]?",
  "我?(?:现在|今天|这次)?[先就]?不(?:再|继续)?聊了吧?",
  "(?:今天|这次)?[就先]?到这里?(?:结束)?(?:吧|就好)?",
]);
/** These end a talk only when nothing else is said. */
const chineseFarewell = anyOf(
  [
    "我?(?:想|要|需要)?(?:结束|停止)(?:了|一下|聊天|对话|讨论)?吧?",
    "可以(?:结束|停)(?:了|一下)?吗",
    "先这样吧?",
    "下次再聊|够了|再见",
  ],
  "[。！!？?\\s]*",
);

const stop = "(?:stop|end|finish|quit|exit)";
const talk = "(?:(?:the|this|our)\\s+)?(?:chat|conversation|discussion|session|talk)";
const stopTalk = `${stop}(?:\\s+${talk})?`;
const fromNowOn = "(?:\\s+(?:now|here|for today|for now))?";
const englishClauses = new RegExp(`[.!?;\\r\\n]+|\\s+and\\s+(?=(?:please\\s+)?${stop}\\b)`, "i");
const thanks = /,?\s*(?:thank you|thanks)(?: very much)?$/i;
const englishStop = anyOf([
  `${stop}${fromNowOn}`,
  `${stop}\\s+${talk}`,
  `(?:i|we)\\s+(?:want|need|would like|have)\\s+to\\s+${stopTalk}${fromNowOn}`,
  `(?:let's|lets|please)\\s+${stopTalk}${fromNowOn}`,
  `(?:can|could)\\s+we\\s+${stopTalk}(?:\\s+(?:now|here))?`,
  "enough|goodbye|bye|no more|gotta go|(?:i'm|i am) done|(?:that's|thats) all(?: for today| for now)?",
  "i (?:have|need) to go|i (?:don't|dont) want to continue|(?:let's|lets) call it a day",
]);

/**
 * The learner asks, in English or Chinese, to end the conversation. A whole clause must say so: a sentence that only
 * mentions stopping, or quotes somebody, ends nothing.
 */
export function isExplicitConversationStop(text: string): boolean {
  const said = text.replace(quoted, "").trim();
  return (
    chineseFarewell.test(said) ||
    said.split(chineseClauses).some((clause) => chineseStop.test(clause.trim())) ||
    said.split(englishClauses).some((clause) => englishStop.test(clause.trim().replace(thanks, "").trim()))
  );
}

/** Matches a text that is one of the forms from its first to its last character. */
function anyOf(forms: readonly string[], ending = ""): RegExp {
  return new RegExp(`^(?:${forms.join("|")})${ending}$`, "i");
}
