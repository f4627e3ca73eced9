const plain =
  "(?:agree|arrive|ask|buy|call|come|cook|do|drink|eat|enjoy|get|go|have|know|leave|like|live|make|mean|miss|move|open|order|play|read|see|seem|stay|take|tend|try|want|watch|work)";
const withS = `(?:does|goes|has|misses|tries|${plain}s)`;
const past = "(?:ate|came|did|drank|knew|saw|took|went|wrote)";
const participle = "(?:\\w+e[dn]|been|bought|gone|had|made|met)";
const bent = `(?:am|are|been|is|was|were|${withS}|${past}|bought|got|had|left|made|met|can|might|must|\\w{3,}ed|(?!\\w*thing)\\w{2,}ing)`;
const be = "(?:am|are|be|is|was|were)";
const helper = "(?:can|could|did|do|does|let us|might|must|should|will|would(?: rather)?)";
const many = "(?:i|they|we|you)";
const one = "(?:he|she|(?:my |your )?(?:boss|brother|father|friend|husband|mother|sister|wife))";

const mistakes = [
  `(?<!\\b(?:${helper}|if|let|make|that) (?:my |your )?)${one} ${plain}`, // she like
  `(?:${many} ${withS}|does ${many}|do ${one}|i (?:are|is))`, // they goes
  `${helper}(?: not| it| ${many}| ${one})?(?: also)? (?:to|${bent})`, // did you enjoyed, let us to go
  `(?:did|does) the \\w+ ${bent}`, // does the train leaves
  `would like (?:${plain}|${bent}|to (?:a|some|the))`, // would like have
  `(?<!\\b(?:forward|go|went) )to ${bent}`, // like to having
  `${be} (?:might|(?!open)${plain}|${withS})`, // am agree
  `(?<!${be} )${many} (?:be )?going`, // I going
  `(?:${be}|had|has|have) (?:${past}|being|tend)`, // have went
  "(?:buy|come|eat|go|have|know|make|see|take)ed", // goed
  "(?:get|have|want) (?:enjoy|get|have|see)|could i (?:also )?have (?:had|to)", // have enjoy
  `last \\w+ .*\\b${many} have ${participle}`, // last night I have watched
  `(?<!${helper} (?:not )?)ha(?:s|ve) ${participle} (?:(?!since )\\w+ ){0,5}(?:in \\d{4}|last \\w+|yesterday)`, // have bought it in 2019
  `how about (?:to|${plain})|tend \\w+ing`, // how about go, tend reading
  "a \\w+ are", // a call are
  `${be} (?:it |the \\w+ )?(?:${be}|being|cost)`, // was it be
  `(?<=^|[.?] )(?:what|when|where) (?:it|${many}|${one}) (?:${plain}|${bent})(?=[^.?]* [?])`, // where you live?
  "(?:during|from|since) (?!last|next|that|the|this)\\w+ years?(?! ago)", // since ten years
  `if (?:${many}|${one}) (?:would ha(?:d|ve)|have (?:had|\\w+ed))`, // if I would have
  "(?:know|tell me)(?: if| what| when| where| whether)?(?: time)? (?:are|do|does|is|will)", // tell me where is
  "more (?:better|cheaper|clearer|easier|faster)",
  "(?:all|what)(?: that)? i (?:.* is (?:i|it|not)|(?:do not )?(?:like|love|miss|want) (?:it|that|this))|all what", // what I like it is
].map((mistake) => new RegExp(`\\b(?:${mistake})\\b`));

/** Whether an answer makes a mistake that one of the lessons warns of. It is in small letters, without short forms. */
export const hasTaughtMistake = (answer: string) => mistakes.some((mistake) => mistake.test(answer));
