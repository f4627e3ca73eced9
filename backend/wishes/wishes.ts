// How a wish is said where examples can't tell: in answers to what was just asked or offered, about grief, and in other
// languages. The forms are in the ear's own few words (`plain-words.ts`); bars stand between ways to say the same, and what
// a question mark follows may be missing. Every room that reads typed words listens, each for some wishes.

const agreed =
  "(yes|yeah|yep|ok|okay|sure|of course|gladly|absolutely|why not|all right|alright|good idea|i want( it)?|let us go)";
const living = "(?!phone|mobile|tablet|laptop|computer|machine|internet|battery|car|tv|fridge|plant)\\w+";
const lately = "(today|yesterday|it (morning|week)|last \\w+|\\w+ (days|weeks|months) ago)";

/**
 * What English examples tell, in the files of the same names in `examples/`. The forms here are those of other languages;
 * `complaint` and `sad` below have both, examples and English forms.
 */
const byExample = {
  goodbye: ["再见|拜拜|晚安|下次再?聊"],
  stop: ["不聊|到这[里儿]?"],
  asked_before: ["(你)?(刚|已经)?问过.{0,3}"],
  another_topic: ["换话题|聊点?别的|好?无聊"],
  chat: ["和?聊[天聊]|回到?聊天"],
  subject: [],
  subjects: ["(什么)?话题|聊些?点?什么"],
  stories: ["[说再]?另?[短小新]?故事"],
  articles: ["另?[短小新]?文章"],
  activities: ["小?练习|力练习|写练习|写"],
  grammar: ["想?[学练讲]?语法课?"],
  pictures: ["(看|聊)?另?图片"],
  scenes: ["角色扮演|演(另一?)?场景"],
  review: ["复盘|复习(句子|错误)?|练习的?(句子|错误)"],
  correction: ["(哪里|哪儿|什么)?说?错|说得?对(不对)?"],
  slower: ["(说话?得?)?再?(慢一?点儿?|太快)"],
  faster: ["(说话?得?)?再?(快一?点儿?|太慢)"],
  repeat: ["再说?一[遍次]|没清楚?"],
  meaning: [
    "(不太?|没)(明白|懂).{0,3}|(这.{0,3})?什么意思|no entiendo|je ne comprends pas|n[ãa]o entend[oi]|non capisco",
    "ich verstehe (das )?nicht|anlam[ıi]yorum|anlamad[ıi]m|tidak mengerti|không hiểu",
  ],
  idea: ["提示|说什么"],
  help: [],
  easier: [],
  harder: [],
  level: [],
  translation: ["(怎么)?(打开|显示)?(中文)?(字幕|翻译)"],
  who_are_you: ["是谁|叫什么(名字)?"],
  about_learner: ["记得.{0,6}"],
  about_coach: [],
  about_english: [],
  about_world: [],
} satisfies Record<string, readonly string[]>;

/** In a clause of its own, whatever else is said. */
export const inClause = {
  ...byExample,
  end_chat: ["(want )?(stop|finish|end) (our |it )?(talk|conversation|session)|结束对话"],
  next_question: [
    "i do not want (answer|say)( it)?( question)?|(want |ask me )?(next|new|other) (word|question|sentence)",
    "ask me something else",
  ],
  question: ["i have (one )?(more )?question|want ask( you)? (one )?(question|something)"],
  corrects: [
    "do you (correct|see|find|notice|hear) (me|(my )?mistake)( or not)?|you (never|do not) correct (me|(my )?mistake)",
  ],
  not_answered: [
    "you ((do|did) not answer( .+)?|ignored?( (me|my question|it|question))*)|why (do|did) not you answer.*|answer my question",
  ],
  complaint: [
    "you are not (friendly|nice|kind|polite|helpful)|you do not (hear|help)( me)?|shut up|fuck( you| off)?|i hate you",
  ],
  start_over: ["(want )?(start|begin) (again|over|from beginning)|want (do|play) it( all)? again|从头|重新"],

  introduction: ["(nice|good|pleased) meet you|i (am|have) \\d+ years( old)?|叫(?!什么|外卖|车).{1,4}"],
  how_are_you: ["how are you( today| doing)?|how is it going|how do you do|你好吗"],
  tired: ["i (am|feel) (too )?(tired|exhausted|sleepy)|好?累"],
  sad: [
    "((it|today|yesterday) (was|is) |i (had|have) )?(awful|horrible|terrible|bad|worst) day( today| at work)?",
    "i feel (alone|down|awful|terrible|horrible)( today)?",
    "i (am|feel) (sad|unhappy|angry|stressed|worried|nervous|lonely|scared|sick|ill|depressed|desperate|heartbroken|upset|frustrated)( (about|because of|with) my \\w+)?",
  ],
  loss: [
    `(${lately} )?my (\\w+ )?${living} (died|passed away)( ${lately})?`,
    `my (\\w+ )?${living} (is (dead|ill|sick|in hospital)|has cancer)`,
    `i lost my (job|mother|father|wife|husband|son|daughter|brother|sister|grand\\w+|dog|cat)( ${lately})?`,
    `(i|we|my ${living}) (broke up|had (\\w+ )?accident|got divorced)( ${lately})?|(my \\w+ )?(and )?(i|we) (am|are) getting divorced`,
    "(?!不|手机|电脑).{0,4}(去世|[爸妈爷奶公婆友狗猫]死|离婚|癌症?|生病)",
  ],

  /** Counts only as long as the learner has answered nothing yet. */
  begin: ["want practise( my| talk| english)*"],

  // Answers to what the coach offers.
  yes: ["want (practise( it)?|do it|try|try it|start|begin)"],
  go_on: [
    "(want |we )?((continue|go on)( with)?( it| story| next part)?( here)?|next|next part|keep (talk|reading)|stay( here)?)|(i am )?ready( for next part)?|继续.{0,2}",
  ],
  skip: [
    "(want )?((skip|next|move on)( it| one| sentence| expression)*|(not it|other)( one| sentence)?)|跳过|下一[句个]|换一句",
  ],
  not_now: ["i do not want practise( it| more)?"],
  once_more: ["(want )?try( it)?( sentence)? (once more|again|one more( time)?)|再[试来]一[次遍]"],
  only_listen: ["i only want hear|want (only )?hear|只"],
  pause_invitations: [
    "(never|do not|stop) ((invite|inviting) me( practise)?|(ask|asking) me practise)( again| more)?|no more invitations|别再?邀请",
  ],
  resume_invitations: ["(you (can|may) )?(ask|invite) me( practise)? again"],
  /** Another sentence to practise. "Another one" alone also skips the one in hand. */
  another_one: [
    "(want |we )?((do|try|practise|have|make|get|see|take) )*(other|next|new|one more)( (one|sentence|example))+",
    "(want |we )?((do|try|have|make|get|see|take) )*(other|new|more)( (ones|sentences|examples))+|one more|再来一[句个]",
  ],
} satisfies Record<string, readonly string[]>;

/** Only where nothing else is said: "I had two slices. Enough." ends no talk. */
export const alone = {
  stop: ["停|停止|结束(练习)?|够"],
  repeat: ["什么"],
  once_more: ["(once|one) more( time)?|again"],
  no_idea: ["i do not know( it)?|no idea|i (forget|forgot)( it)?|不知道"],
  time: ["want think( about it)?|(wait |want )?((one )?(moment|minute)|one second)|wait|(让我)?想想|等|等等"],
  hello: ["hi|hello|hey|(hi|hello|hey) (there|coach|again)|good (morning|afternoon|evening)|(早上|晚上)好"],
  thanks: [
    "(ok |okay )?((many )?thanks|thank you)( much| lot)?( for (your )?\\w+)?( (my )?(teacher|friend))?|多?谢谢?你?",
    "(that|it) (is|was) (very |so |really )?(nice|kind|sweet|lovely|good) (of|from) you",
  ],
  can_you_hear: ["(can|do) you hear me|hear me|得?[见到]"],
  question: ["(one )?(more )?question"],
  tired: ["tired"],
  yes: [
    `${agreed}( (${agreed}|we can|i do|i am( ready)?|it (is|would be) (good|great|nice|fine)|good|great|thanks|thank you))*`,
    "好[的啊]?|是的|可以|行|来吧|练",
  ],
  no: ["no|nope|不[用行]?"],
  not_now: ["not (now|today)|(maybe )?later|no (thanks|thank you)( much)?|i do not want( it)?"],
  never_again: ["(never|do not|stop) (ask|invite|asking)( me)?( it)?( again| more| every time)?|[别不]再?问"],
} satisfies Record<string, readonly string[]>;

export type AnyWish = keyof typeof inClause | keyof typeof alone;
