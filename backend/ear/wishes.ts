/**
 * How a wish is said, in the ear's own few words (`plain-words.ts`): as a clause beside others, or only alone. "I had two
 * slices. Enough." ends no talk.
 */
export type Forms = { clause?: readonly string[]; alone?: readonly string[] };

/**
 * An optional beginning for a request, put in front of the patterns of `idea` and `translation`.
 * Each choice carries its own blank at the end, so the next word follows `${asks}` directly:
 * "hint", "i need hint" and "show me one example" all fit the first pattern of `idea`. A blank
 * added after `${asks}` would demand one even where the beginning is left out, and a bare "hint"
 * would no longer fit. It takes one beginning at most, so a request with two, as "want show me",
 * needs a form of its own.
 */
const asks = "(want |i need |show me |tell me )?";
/**
 * People and pets whose death, illness or parting counts as a loss. The outer brackets hold the
 * choices together: without them, each bar would cut the whole pattern of `loss` in two, and a
 * bare "father" would do. Unlike `asks` it ends without a blank, so the patterns write their own
 * after it. "my best friend passed away last week" goes through "my ", "best ", this list, "passed
 * away" and " last week"; "i lost my phone" finds no place here, while "i lost my dog" does. A new
 * word goes in without "my" and in small letters, like the others.
 */
const dear =
  "(mother|father|mum|mom|dad|parents?|wife|husband|sister|brother|son|daughter|baby|child|grand(ma|pa|mother|father)|uncle|aunt|cousin|friend|girlfriend|boyfriend|dog|cat)";

/** All that a learner may want of a coach or of a talk, in whatever room. */
export const wishes = {
  goodbye: {
    clause: [
      "(i )?(have|must|need) (go|leave|sleep|go sleep|go bed|go home|go (work|school|home) now)",
      "i (am going|go) (bed|sleep|home) now|i am going (bed|sleep)",
      "(see|talk|catch) you( soon| later| tomorrow| again| next time)?|(till|until) (tomorrow|later|next time)",
      "good ?bye|bye( bye)?|good ?night|take care|have (nice|good|great) (day|evening|night|weekend|time)",
      "再见|拜拜|晚安|下次再?聊",
    ],
  },
  stop: {
    clause: [
      "want (stop|finish|end)( here| now| talk)?|(it is )?enough for (today|now)|i am done for today",
      "i do not want (talk|practise|continue) more",
      "want (continue|go on|finish|do it) (tomorrow|later|next time|other (day|time))",
      "不聊|到这[里儿]?",
    ],
    alone: ["stop( it)?( here| now)?|enough|i do not want (continue|go on|practise)", "停|停止|结束|够"],
  },
  end_chat: { clause: ["(want )?(stop|finish|end) (our |it )?(talk|conversation|discussion|session)"] },
  another_topic: {
    clause: [
      "(want )?talk (about )?(something|other thing|other things|something else|something other)",
      "(want )?(change|try|have|talk about) (next |other )?topic",
      "(want )?other topic|i am bored|i do not (like it topic|want talk about it)",
      "换话题|聊点?别的|好?无聊",
    ],
    alone: ["something (else|other)|want do something (else|other)", "i do not (like|want) talk"],
  },
  next_question: { clause: ["i do not want (answer|say)( it)?|(want )?(next|other) (word|question|sentence)"] },
  subjects: {
    clause: [
      "(about )?what (else )?((can|could|shall|should) (we|i)|(we|i) (can|could|should)) talk( about)?",
      "i do not know what( i can)? talk( about)?",
      "(want|i need|show me|tell me|suggest( me)?|choose) (other )?(topic|ideas?|suggestions?|cards?)( talk about)?",
      "want (do|try|play) (other )?role ?plays?",
      "(什么)?话题|聊些?点?什么",
    ],
    alone: ["what (can|could|shall|should) (we|i) do"],
  },
  stories: {
    clause: [
      "(want |i like )?((hear|read|tell|play|find|show)( me| us)? )?((one|short|good|nice|funny|other|more) )*story( about .+)?",
      "(want )?(hear|read|tell|play)( me| us)? (something|anything)|want something( nice| good)? (hear|read)",
      "can (we|i) (hear|read) something about .+",
      "[说再]?另?[短小新]?(故事|文章)",
    ],
  },
  activities: {
    clause: [
      "(want |show me )(do |make |have |play |try )?((one|short|fast|other) )*exercise",
      "want do something short|want practise( my)? (hear|hearing|listening|numbers)",
      "小?练习|力练习|写练习|写",
    ],
    alone: ["want play"],
  },

  review: {
    clause: [
      "(want )?(practise|repeat) my (old )?(mistake|sentences?|english|words)|want practise it|(can|could) we practise( it)?|(let us )?practise|talk practise",
      "复盘|复习(句子|错误)?",
    ],
  },
  correction: {
    clause: [
      "(want )?(correct|check|show me|tell me) (my (mistake|sentences?|english)|me|it)",
      "(what|which|how many) mistake (did|do|have) i (make|made|do)|what (are|is) my mistake",
      "(did|do|have) i (make|made|say|said|speak) (it )?(one )?(mistake|wrong|right|correct|correctly)",
      "what ((did|do) i (say|do)|is|was) wrong",
      "(is|was) (it|my (english|sentence|grammar|answer)) (right|correct|wrong|ok|good)",
      "(how can i )?say it (better|correctly)|is there better way say it",
      "(哪里|哪儿|什么)?说?错|说得?对(不对)?",
    ],
  },
  slower: {
    clause: [
      "(talk|say it|read|go)( more)? slow|slow|more slow|slow down",
      "you (are|talk|are talk) (too )?fast|(it is )?too fast|not (too|so) fast",
      "(说话?得?)?再?(慢一?点儿?|太快)",
    ],
  },
  faster: {
    clause: [
      "talk( more)? fast|fast|more fast",
      "you (are|talk|are talk) (too )?slow|(it is )?too slow",
      "(说话?得?)?再?(快一?点儿?|太慢)",
    ],
  },

  repeat: {
    clause: [
      "(say|repeat|read|tell me)( it| question| sentence| last sentence| your question)* (again|once more|one more time)",
      "repeat( it| question| sentence| last sentence| your question)*",
      "what did you (say|ask)|what was (it|your question)",
      "i (did|do|can|could) not (hear|catch|hear well)( you| it| question| what you said)?",
      "再说?一[遍次]|没清楚?",
    ],
    alone: ["again|once more|one more time|pardon|sorry|what|huh"],
  },
  meaning: {
    clause: [
      "i ((do|did|can|could) )?not understand( you| it| question| it question| it word| what you (say|said|mean)| anything)?",
      "what do you mean|what does it mean|i do not know it word",
      "explain( it)?( again| in (easy|easier|simple) words| in chinese)?",
      "(不太?|没)(明白|懂).{0,3}|(这是)?什么意思",
      "no entiendo|je ne comprends pas|n[ãa]o entend[oi]|ich verstehe (das )?nicht|non capisco|anlam[ıi]yorum|anlamad[ıi]m|tidak mengerti|không hiểu",
    ],
  },
  no_idea: { alone: ["i do not know( it)?|no idea|i (forget|forgot)( it)?|不知道"] },
  too_difficult: { clause: ["(it (one |word |question )?is )?too difficult"] },
  level: { clause: ["(want )?(change|choose|set) my level|it is too easy"] },
  help: { clause: ["(i need |want )?help( me| us)?|what can you do|how does it work"] },
  idea: {
    clause: [`${asks}(one )?(hint|example|tip)`, "i do not know what (i can )?(say|write|answer)", "提示|说什么"],
    alone: ["what (should|can|could|do) i (say|answer|write)"],
  },
  translation: {
    clause: [
      `${asks}((turn|switch) on |where are |see |have )?(native )?(captions|subtitles|translations?)`,
      "(translate|talk|explain|say)( it)?( in)? (my language|chinese|spanish|french|german|italian|portuguese|russian|turkish|japanese|korean)",
      "(怎么)?(打开|显示)?(中文)?(字幕|翻译)",
    ],
  },
  time: {
    alone: ["want think( about it)?|(wait |want )?(one )?(moment|minute|second)|wait", "(让我)?想想|等|等等"],
  },
  complaint: {
    clause: [
      "you are not (friendly|nice|kind|polite|helpful)|you do not (listen|hear|help|answer)( me)?",
      "shut up|fuck( you| off)?|i hate you",
    ],
  },
  start_over: {
    clause: ["(want )?(start|begin) (again|over|from beginning)|want (do|play) it( all)? again", "从头|重新"],
  },

  // What belongs to a conversation.
  hello: {
    alone: ["hi|hello|hey|(hi |hello )?(there|coach|again)|good (morning|afternoon|evening)|(你|您|早上|晚上)好"],
  },
  thanks: { alone: ["(ok |okay )?(many )?thanks|(ok |okay )?thank you( much| for your help)?|多?谢谢?你?"] },
  introduction: { clause: ["(nice|good|pleased) meet you|i (am|have) \\d+ years( old)?", "叫(?!什么|外卖|车).{1,4}"] },
  can_you_hear: { alone: ["(can|do) you hear me|hear me|得?[见到]"] },
  how_are_you: { clause: ["how are you( today| doing)?|how is it going|how do you do|你好吗"] },
  who_are_you: {
    clause: ["who are you|what is your name|how old are you|where (are you from|do you live)|是谁|叫什么(名字)?"],
    alone: ["are you (robot|real|human|person|ai|bot|machine)( person)?"],
  },
  question: { alone: ["i have (one )?question|want ask( you)? (one )?(question|something)"] },
  tired: { clause: ["i (am|feel) (too )?(tired|exhausted|sleepy)", "好?累"], alone: ["tired"] },
  sad: { clause: ["i (am|feel) (sad|unhappy|angry|stressed|worried|nervous|lonely|scared|sick|ill|bad)"] },
  loss: {
    clause: [
      `my (best )?${dear} (died|passed away|is dead|is (ill|sick)|is in hospital|has cancer)( today| yesterday| last (night|week|month))?`,
      `i lost my (job|${dear})|i had accident|(my ${dear} )?(and )?(i|we) (am|are) getting divorced|we broke up`,
      "(?!不|手机|电脑).{0,4}(去世|[爸妈爷奶公婆友狗猫]死|离婚|癌症?|生病)",
    ],
  },

  // Answers to an offer of the coach.
  yes: {
    clause: ["want (practise|do it|try|try it|start|begin)"],
    alone: [
      "((yes|yeah|yep|ok|okay|sure|of course|gladly|why not|all right|good idea|i want) ?)+",
      "好|好的|好啊|可以|行",
    ],
  },
  no: { alone: ["no|nope", "不[用行]?"] },
  not_now: { alone: ["not (now|today)|(maybe )?later|no thank you|i do not want( it)?"] },
  go_on: { clause: ["(want )?(continue|go on|next|next part|(want )?keep talk|stay( here)?)", "继续.{0,2}"] },
  skip: { clause: ["(want )?(skip|next|not|other)( it| one| sentence| expression)*", "跳过|下一[句个]|换一句"] },
  once_more: { clause: ["(want )?(try )?(it )?(once more|again|one more( time)?)", "再[试来]一[次遍]"] },
  only_listen: { clause: ["i only want hear|want (only )?hear", "只"] },

  // How often the coach may invite to practise.
  pause_invitations: {
    clause: ["(never|do not|stop) (ask|invite|asking|inviting) me( practise)( again| more)?", "别再?邀请"],
  },
  resume_invitations: { clause: ["(you (can|may) )?(ask|invite) me( practise)? again"] },
  never_again: {
    alone: ["(never|do not|stop) (ask|invite|asking)( me)?( it)?( again| more| every time)?", "[别不]再?问"],
  },
} satisfies Record<string, Forms>;

/**
 * The names of the wishes, taken from the table itself, so an entry that is added or renamed there
 * changes this type too. That works because the table is checked with `satisfies`: declared as a
 * `Record<string, Forms>`, its keys would be just `string`, and a misspelt name would pass. For
 * the same reason an entry has only the lists written in it, so code that goes through all of them
 * has to take each as `Forms` before it asks for `clause` or `alone`. The names don't exclude each
 * other: "again" alone fits `repeat`, `once_more` and `hello`, and "next" fits both `go_on` and
 * `skip`.
 */
export type AnyWish = keyof typeof wishes;
