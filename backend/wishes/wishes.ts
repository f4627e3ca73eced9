// How a wish is said, in the ear's own few words (`plain-words.ts`). Bars stand between ways to say the same, and what a
// question mark follows may be missing. Every room that reads typed words listens, each for some of these; what isn't heard
// is talk. So no sentence gets a form of its own: to miss a wish costs little, and each form takes talk for a wish, too.

const agreed =
  "(yes|yeah|yep|ok|okay|sure|of course|gladly|absolutely|why not|all right|alright|good idea|i want( it)?|let us go)";
const living = "(?!phone|mobile|tablet|laptop|computer|machine|internet|battery|car|tv|fridge|plant)\\w+";
const lately = "(today|yesterday|it (morning|week)|last \\w+|\\w+ (days|weeks|months) ago)";

const kind = "((one|short|good|funny|new|other|more) )*";
const something = (what: string) => [
  `(want( (hear|read|tell|play|find|show)( me| us)?)?|(read|tell|play|find|show) (me|us)) ${kind}${what}( about .+)?`,
  `((one )?more|other) ${kind}${what}( about .+)?`,
];

const takes =
  "(take|choose|prefer|like|try|do|open|start|(start|go) with|talk about|hear|read|play|see|(show|tell) me)";

/** Asks in small words to do something with one's own sentences: "I practise them" and "My teacher …" tell something. */
const withOwnWords = (verb: string) =>
  `(?!((i|we)( can)?|(do )?you) ${verb})((i|we|want|need|help|me|how|where|can|could|is|it|possible|do|start|you|now) )*${verb} (\\w+ ){0,3}` +
  "(my (\\w+ ){0,2}(sentences?|phrases?|mistake)|sentences? of mine|(sentences|mistake) from today|" +
  "(what|sentences|things|mistake)( it| which)? (i|you)( have)? (said|say|wrote|written|write|did|made|make|got|noticed|found)|" +
  "(sentences?|phrases?) which (are|were|is|was) wrong)( .+)?";

/** In a clause of its own, whatever else is said. */
export const inClause = {
  goodbye: [
    "(i )?(have|must|need) (go|leave)( now| sleep| bed| home| (work|school) now)?|it is time go|i am going (bed|sleep)",
    "(i|we) (have|must|need) stop (here|now)|now i (go|am going)( (bed|sleep|home|work|school))?",
    "(i am going|i go|want go)( (bed|sleep|home|work|school))? now|(see|talk|catch) you( soon| later| tomorrow| again| next time)?",
    "(we |want )?talk tomorrow|(till|until) (tomorrow|later|next time)|take care|(thanks|thank you)( much| lot)? for today",
    "((good ?)?bye( bye)?|ciao|good ?night)( (my )?(teacher|friend))?",
    "have (nice|good|great) (day|evening|night|weekend|time)|再见|拜拜|晚安|下次再?聊",
  ],
  stop: [
    "want (stop|(stop|finish|end) (it|here|now|talk|practise|for today))|(let us|can we|could we) (finish|end)|i (stop|finish) now",
    "i am (done for today|too tired continue)",
    "((it (is|was) )?(enough|all|no more)|it (is|was) it) for (today|now)",
    "i do not want (talk|continue) more|want (continue|go on|finish|do it) (tomorrow|later|next time)",
    "不聊|到这[里儿]?",
  ],
  end_chat: ["(want )?(stop|finish|end) (our |it )?(talk|conversation|session)|结束对话"],
  another_topic: [
    "(want )?talk( about)? (something|other things?)( else| other)?|(want )?(change|(talk about )?(new|other)) topic|i am bored",
    "it topic is boring|i do not (like it topic|want talk( more)? about .+)|换话题|聊点?别的|好?无聊",
  ],
  subject: [
    "(today )?(i (prefer|want) |want |why (do|can) not (we|i) )?((talk|tell you)( more| with you)? (about|of)|discuss) .+|(can|could) we (come|go) back (?!what).+",
  ],
  next_question: [
    "i do not want (answer|say)( it)?( question)?|(want |ask me )?(next|new|other) (word|question|sentence)",
    "ask me something else",
  ],
  subjects: [
    "(about )?what (else |topic )?((can|could|shall|should|do) (we|i)|(we|i) (can|could|should)) talk( about)?",
    "i (do not know|have no idea) what( i can)? talk( about)?|(what|which) topic do you have|i do not have ideas?",
    "(want|i need|show me|tell me|(you )?(suggest|propose|choose)( me)?) (topic|ideas?|suggestions?|cards?)",
    "want (do|try|play) (other )?role ?play|(什么)?话题|聊些?点?什么",
  ],
  stories: [
    ...something("(story|text)"),
    "i like hear one story",
    "(want (hear|read|tell|play)|(read|tell|play) (me|us)) (something|anything)|want something( nice| good)? (hear|read)",
    "can (we|i) (hear|read) something about .+|[说再]?另?[短小新]?故事",
  ],
  articles: [...something("article"), "另?[短小新]?文章"],
  activities: [
    "(want|show me)( (do|make|have|play|try))? ((one|short|fast|new|other) )*exercise|want do something short",
    "want (practise|train)( my)? (hear|listening|numbers)|小?练习|力练习|写练习|写",
  ],
  grammar: [
    "(want |i need |show me |teach me |explain me )((do|have|learn|practise|study|train|improve|one|my|some|short|english) )*grammar( (lesson|exercise|rules?|practise|with you|together))*",
    "(want |i need |show me )((do|have|take|one|short|english) )*lesson|((one|short) )*grammar (lesson|exercise)|想?[学练讲]?语法课?",
  ],

  review: [
    // "Prep ties" is what ears make of "practise".
    withOwnWords(
      // Whatever else learner and coach may do with them is practice, unless they end it.
      "(practise|prep ties|exercise|train|repeat|(try|say)( again)?(?= my )|talk about|work( on| with)?|go( back| over| through)+|look at|improve|(?<=(can|could) we )(?!(end|finish|forget|leave|not|skip|stop) )\\w+)",
    ),
    "(want )?(practise|repeat) my words|want practise them|复盘|复习(句子|错误)?|练习的?(句子|错误)",
    "((can|could|shall) we|let us) practise( something| it)?",
    "(want )?practise ((more|other) sentences?|again|more)|want (continue|do|go (on|back))( with| my| our| more)* practise",
  ],
  correction: [
    withOwnWords("(correct|fix|check|see|find|show me|tell me)"),
    "(want )?(correct|fix|check|see|show me|tell me) (my (mistake|sentences?|english|grammar)|me|it)|how is my english",
    "(what|which|how many) mistake (did|do|have) (i|you) (make|made|do|notice|noticed|find|found)( .+)?|(what|where) (are|is|was|were) (my )?mistake",
    "(did|do|have) i (make|made) (\\w+ )?mistake( .+)?|(did|do|have) i (make|made|say|said|talk) (it )?(one )?(mistake|wrong|right|correct|correctly|well)",
    "(show me |tell me |want see )?what ((did|do) i (say|do)|is|was) wrong|(is|was) (quoted|(it|my) (english|sentence|answer)) (right|correct|wrong|ok|good)",
    "(how can i )?say it (better|correctly)|is there better way say it|(哪里|哪儿|什么)?说?错|说得?对(不对)?",
  ],
  slower: [
    "(talk|say it|read|go)( again)?( more)? slow|slow down|you (are|talk|are talk) (too )?fast",
    "(说话?得?)?再?(慢一?点儿?|太快)",
  ],
  faster: ["talk( more)? fast|you (are|talk|are talk) (too )?slow|(说话?得?)?再?(快一?点儿?|太慢)"],

  repeat: [
    "(say|repeat|read|tell me)( it| question| sentence| last| your)* (again|once more|one more time)",
    "repeat( it| question| sentence| last| your)+|what did you (say|ask)|what was (it|your question)",
    "i (did|do|can|could) not (hear|catch)( well| you| it| question| what you said)?|再说?一[遍次]|没清楚?",
  ],
  meaning: [
    "i ((do|did|can|could) )?(not|no) understand( you| it| quoted| question| word| what you (say|said|mean)| anything)*",
    "what (do )?you mean( by it)?|what does it mean|i do not know it word|explain (it( again)?|again)|(say|talk|explain)( it)?( in| more)? (easy|easier|simple)( words)?",
    "(不太?|没)(明白|懂).{0,3}|(这.{0,3})?什么意思|no entiendo|je ne comprends pas|n[ãa]o entend[oi]|non capisco",
    "ich verstehe (das )?nicht|anlam[ıi]yorum|anlamad[ıi]m|tidak mengerti|không hiểu",
  ],
  too_difficult: ["it (one|word|question) is too difficult"],
  level: ["(want )?(change|choose|set) my level"],
  help: [
    "(i need |want )?help( me| us)?|(what|which things) (else )?can (you do|(we|i) do( with you)?( here)?)|what else can we do|how does it work",
  ],
  question: ["i have (one )?(more )?question|want ask( you)? (one )?(question|something)"],
  corrects: [
    "do you (correct|see|find|notice|hear) (me|(my )?mistake)( or not)?|you (never|do not) correct (me|(my )?mistake)",
  ],
  not_answered: [
    "you ((do|did) not answer( .+)?|ignored?( (me|my question|it|question))*)|why (do|did) not you answer.*|answer my question",
  ],
  idea: [
    "(want |i need |show me |tell me )?(one )?(hint|example|tip)|i do not know what (i can )?(say|write|answer)|提示|说什么",
  ],
  translation: [
    "(want|i need|show me|turn on|switch on|where are|want (see|have)) (native )?(captions|subtitles|translations?)",
    "(translate|talk|explain|say)( it)?( in)? (my language|chinese|spanish|french|german|italian|portuguese|russian)",
    "(translate|talk|explain|say)( it)?( in)? (turkish|japanese|korean|arabic)|(怎么)?(打开|显示)?(中文)?(字幕|翻译)",
  ],
  complaint: [
    "you are not (friendly|nice|kind|polite|helpful)|you do not (hear|help)( me)?|shut up|fuck( you| off)?|i hate you",
  ],
  start_over: ["(want )?(start|begin) (again|over|from beginning)|want (do|play) it( all)? again|从头|重新"],

  introduction: ["(nice|good|pleased) meet you|i (am|have) \\d+ years( old)?|叫(?!什么|外卖|车).{1,4}"],
  how_are_you: ["how are you( today| doing)?|how is it going|how do you do|你好吗"],
  who_are_you: ["who are you|what is your name|how old are you|where (are you from|do you live)|是谁|叫什么(名字)?"],
  what_are_you: [
    "do you understand me|(are you|you are) (only |real )*(robot|real|human|person|teacher|ai|bot|machine|program)( person)?",
  ],
  tired: ["i (am|feel) (too )?(tired|exhausted|sleepy)|好?累"],
  sad: [
    "i (am|feel) (sad|unhappy|angry|stressed|worried|nervous|lonely|scared|sick|ill|bad|depressed)( (about|because of|with) my \\w+)?",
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
    "(want )?((continue|go on)( with)?( it| story| next part)?|next|next part|keep (talk|reading)|stay( here)?)|(i am )?ready( for next part)?|继续.{0,2}",
  ],
  skip: [
    "(want )?((skip|next|move on)( it| one| sentence| expression)*|(not it|other)( one| sentence)?)|跳过|下一[句个]|换一句",
  ],
  not_now: ["i do not want practise( it| more)?"],
  once_more: ["(want )?try( it)?( sentence)? (once more|again|one more( time)?)|再[试来]一[次遍]"],
  only_listen: ["i only want hear|want (only )?hear|只"],
  pause_invitations: [
    "(never|do not|stop) ((invite|inviting) me( practise)?|(ask|asking) me practise)( again| more)?|别再?邀请",
  ],
  resume_invitations: ["(you (can|may) )?(ask|invite) me( practise)? again"],
} satisfies Record<string, readonly string[]>;

/** Only where nothing else is said: "I had two slices. Enough." ends no talk. */
export const alone = {
  stop: ["stop( it| practise)?( here| now)?|enough|i am done|i do not want (continue|go on)|停|停止|结束(练习)?|够"],
  another_topic: ["something (else|other)|want do something (else|other)|i do not (like|want) talk"],
  subjects: ["what (can|could|shall|should) (we|i) do"],
  correction: ["(why )?(is|was) it (right|correct|wrong)|what mistake"],
  activities: ["want play"],
  review: ["(want |talk )?practise( it| my english)?"],
  // `asked-card.ts` has put "offeredcard" in place of the card's name.
  offered_card: [
    `((want|ill|i will) |i (?=take|choose|prefer|like))?(${takes} )*offeredcard( (one|card|story|article|topic|exercise))?`,
    "offeredcard( one)? (sounds|looks) (good|nice|great|interesting)",
    "(打开|选)?offeredcard(故事|文章|话题|练习)?",
  ],
  stories: ["(tell )?story"],
  articles: ["article"],
  slower: ["(more )?slow|(it is )?too fast"],
  faster: ["(more )?fast|(it is )?too slow"],
  meaning: ["explain"],
  too_difficult: ["(it is )?too difficult"],
  level: ["it is too easy"],
  once_more: ["(once|one) more( time)?|again"],
  repeat: ["repeat|again|once more|one more time|pardon|sorry|what|huh|什么"],
  idea: ["what (should|can|could|do) i (say|answer|write)"],
  no_idea: ["i do not know( it)?|no idea|i (forget|forgot)( it)?|不知道"],
  time: ["want think( about it)?|(wait |want )?((one )?(moment|minute)|one second)|wait|(让我)?想想|等|等等"],
  hello: ["hi|hello|hey|(hi|hello|hey) (there|coach|again)|good (morning|afternoon|evening)|(早上|晚上)好"],
  thanks: [
    "(ok |okay )?((many )?thanks|thank you)( much| lot)?( for (your )?\\w+)?( (my )?(teacher|friend))?|多?谢谢?你?",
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
