// What the silent phase recognises in the learner's words. Both forms of the contract come from one catalogue, whose
// intents, parameters and values are those of the recognition schema. A backend puts these texts, to the letter,
// in front of its own instructions: the app finds them there by exact match.
import type { TextRows } from "./row";
import { wishes } from "./wishes";

/**
 * Both JSON forms carry this array under 规则, so one edit changes FC-0190 and FC-0191 together. The
 * first rule sets the border between an operation and plain talk: “tell me a joke” is something
 * the coach can do at once, so `intent` is null, while a wish that the app must carry out gets an
 * intent. `needsClarification` depends on such a wish: it is true only when the wish lacks
 * information, never for ordinary chat. The fourth rule names the field `practice` literally, so
 * renaming that entry of `factFields` would leave this sentence pointing at nothing.
 */
const rules = [
  "指令必须来自用户当前的原话；引述、假设和否定都不算。有几个指令时只取最明确的一个，其余由教练在回答里照应。没有明确的意图时 intent 为 null：教练照常回答。教练自己马上能做的也是 null：用母语说一下、重说一遍、讲个笑话、考几个单词、留作业、演一个他们说出的场景。needsClarification 只在用户想做某个操作但缺少信息时为 true，普通聊天为 false。",
  "结合给出的对话、邀请、复习和播放状态来理解，不编造目标、参数或来源。",
  "signals 要有依据，并区分自述和推断：只凭语速、音量或回答简短不能说明情绪或无聊；没有音频时不报告声音线索。",
  "profileFacts 只写用户直接说出的、关于自己和身边的人的事实和更正；练习句、角色扮演里说的话和假设都不算；希望教练以后怎么做（例如“别纠正我”）写在 practice。长期兴趣要有明确的自述，一次请求不算。没有内容的数组写 []。",
];

/**
 * `set_volume` and `set_speech_rate` take this by shorthand, so the constant's name is also the
 * parameter's key in the JSON, and renaming it would rename the parameter. Both entries tie
 * `value` to it: “a bit louder” is `increase` with `value` null, and “volume 30” is `set` with 30.
 */
const operation = "increase|decrease|set";

/** Every intent with its parameters. A 说明 says what the learner means by it; it is never a parameter. */
const intents = {
  app_control: {
    set_volume: {
      operation,
      value: "0-100；只有 set 时填数字，否则为 null",
      target: "app_audio",
      说明: "应用的声音大一点或小一点，不是系统音量",
    },
    set_speech_rate: {
      operation,
      value: "倍速，大于 0；只有 set 时填数字，否则为 null",
      target: "current_playback|future_speech",
      说明: "以后说快或说慢：future_speech 是教练说话，current_playback 是正在播放的录音；如果只是请教练把刚才的话慢点再说一遍，intent 为 null",
    },
    set_mute: { muted: "boolean", target: "app_audio", 说明: "关掉或打开应用的声音，不是麦克风" },
    control_playback: {
      action: "pause|resume|replay",
      说明: "故事或文章的录音：pause 停一下；resume 继续，也包括“下一段”“然后呢”；replay 再放一遍",
    },
    set_captions: {
      captions: "show|hide|null",
      translation: "show|hide|null",
      说明: "captions 是教练的话的文字，translation 是母语译文；没有提到的一项为 null",
    },
    set_input_mode: { mode: "text|voice", 说明: "改为打字或说话" },
  },
  preferences: {
    update_preferences: {
      level: "A1|A2|B1|B2|C1|C2|null",
      balance: "none|little|medium|more|adaptive|null",
      说明: "以后一直这样的设置。level 是教练英语的难度，“简单一点”比现在低一级，最低 A1；balance 是母语比例：none 0%，little 20%，medium 50%，more 80%，adaptive 由教练决定；没有提到的一项为 null",
    },
  },
  conversation: {
    change_topic: {
      topic: "string|null",
      说明: "换聊天话题，也就离开正在聊的；不是搜索内容卡片；没说换成什么时 topic 为 null",
    },
    pause_invitations: { 说明: "不要再主动邀请复习或活动，例如“别每次都问我”" },
    resume_invitations: { 说明: "又可以主动邀请了" },
    stop_activity: {
      说明: "结束正在进行的故事、文章或整个聊天，包括告别；想接着聊别的用 change_topic，只是不想复习用 decline_review",
    },
  },
  content: {
    request_content: {
      query: "简短的英文主题查询，保留当前的排除条件；不能为空，只说要故事时写 a story",
      mode: "any|read_and_listen|article_discussion|story|picture_talk|spot_difference|role_play|knowledge|sentence_building|today_in_history|news|everyday_dilemma|business_case|situation_puzzle|introduce_object|how_to_guide|myth_busting|troubleshooting_role_play|schedule_bill_check|single_mixed_exercise|mixed",
      unseenOnly: "boolean；只有用户当前明确要没看过的内容时为 true",
      subjects: "简短具体的英文标签，最多 4 个；当前主题优先于旧兴趣；只说要故事或话题时为 []",
      excludedSubjects: "用户当前排除的英文标签，最多 4 个；没有时为 []",
      说明: "只指要求应用里的故事、文章、话题或练习，也包括“有什么可以做、可以听的”和“换几个别的”；只是不知道聊什么时 intent 为 null（工具声明了 flow 时，flow 为 needs_topic）。mode：any 是多种卡片都可以；single_mixed_exercise（旧名 mixed）是一个综合几种技能的练习，不是多张卡片；spot_difference 比较两张图，picture_talk 描述一张图；read_and_listen 是每日文章，可以读也可以听；story 也包括每日故事",
    },
    open_content: {
      title: "string",
      说明: "打开屏幕上的一张卡片，也包括“你替我选”；写它的标题。没有给出卡片清单时，屏幕上没有卡片",
    },
    navigate_app: { destination: "页面的名称", 说明: "去应用的另一页，或者改这里没有列出的设置，例如字体大小" },
  },
  invitation: {
    accept_invitation: { 说明: "同意教练刚提出的邀请；不表示活动已经开始或完成" },
    decline_invitation: { 说明: "拒绝或推迟刚提出的邀请，也包括选择继续普通聊天；不表示结束会话" },
    skip_invitation: { 说明: "只跳过这一次邀请；不表示拒绝以后的活动" },
  },
  learning: {
    request_review: {
      source: "string|null",
      说明: "To practise what they have said before. Asking for a review now is consent to prepare their history. `source` is what they want to practise, in their words, and null for a general review; invent no targets.",
    },
    decline_review: {
      action: "decline|finish",
      说明: "finish 停下正在进行的复习；decline 取消自己刚要求、还没开始的复习。教练邀请时用 decline_invitation",
    },
    practice_review: {
      quote: "用户当前的原话",
      source: "给出的复习目标",
      说明: "复习时说正在练习的句子、问到它（不用 language_help）、想跳过它或再练一次",
    },
    language_help: {
      quote: "用户当前求助的原话",
      说明: "问语言：怎么说、什么意思、为什么这样说、（前面的话）英语对不对、哪里说错了、再问一次教过的说法、请讲得简单点；不是搜索内容卡片",
    },
  },
  profile: {
    respond_to_profile_question: {
      status: "answered|skip_session|declined|clarification",
      说明: "只回应应用刚问的 profileQuestion，只引用当前的原话；问题和它的字段由应用决定。answered 回答了，skip_session 今天不想说，declined 不愿意说，clarification 没听懂问题",
    },
  },
};

/**
 * The keys are the two kinds of signal and the strings their allowed values, joined with “|”. The
 * same names are written out by hand elsewhere: `output.signals` repeats the two kinds, and
 * FC-0197 repeats the values in English. A new emotion therefore has to be added here and in
 * FC-0197, or the contracts would allow different values.
 */
const signals = {
  emotion: "happy|excited|confused|frustrated|tired|calm",
  interest: "engaged|disengaged|like|dislike",
};

const signalMeaning =
  "source 为 text 时，detail 引用用户当前的原话，说出来的话也是 text；audio 只描述听起来怎样；scope：turn 是这句话，session 是这次聊天，durable 只用于明确说出的长期喜好";

/**
 * The one list of fact fields, which reaches the Chinese contracts through `factMeaning` and the
 * English ones through `factLine`. It must stand above both, because their template strings are
 * built as soon as the module loads. Some names are also used in prose: `practice` in `rules` and
 * `factLine`, `family` in `factMeaning`. Renaming one of these here doesn't change those
 * sentences.
 */
const factFields =
  "name|native_language|learning_goal|english_use|practice|difficulty|work_study|routine|city|hometown|interest|food|pet|travel|family|friends|education|experience|achievement|childhood|plan";

/**
 * Like `signalMeaning`, this is appended to a shape in the plain form and stands alone in the tool
 * form. Two limits work together: three facts at most, and one for each field. Since what concerns
 * relatives goes under `family`, news of a brother and of an aunt in the same breath share a
 * single entry. The limit of three is written again by hand in `factLine`.
 */
const factMeaning = `durable 长期如此，dated 只在某段时间，例如昨天或小时候；correct 更正以前说的；最多 3 条，每个 field 一条，家人的事写在 family；field 为 ${factFields}`;

/**
 * The reply's shape for the plain form, where the prompt itself has to spell it out. The tool form
 * takes over only `needsClarification` and words the rest anew. The intent line separates JSON
 * null from the string "null", since the string would be neither null nor an object of
 * `intentShape`. `parameters` must match the catalogue entry without its 说明, so
 * `pause_invitations`, which has nothing else, leaves an empty object.
 */
const output = {
  intent:
    'JSON null（不是字符串 "null"），或符合 intentShape 的对象：parameters 恰好是该 intent 列出的参数（说明不是参数），evidence 写在对象里面',
  needsClarification: "boolean",
  signals: `[{kind:emotion|interest, value, topic:string|null, basis:self_report|inferred, evidence:[{source:text|audio, detail}], confidence:low|medium|high, scope:turn|session|durable}]；${signalMeaning}`,
  profileFacts: `[{field, value, scope:durable|dated|null, operation:provide|correct, evidence:当前的原话}]；${factMeaning}`,
};

const signalBoundaries = {
  emotion:
    "说出来的感受都要写，用 self_report 和最接近的值，没有接近的就不写；听不懂只是求助，不算感受；inferred 只用于语气，confidence 为 low 或 medium",
  interest:
    "like/dislike 的 topic 写明喜欢或不喜欢的事物，evidence 是 text；engaged/disengaged 只描述当前话题。调音量或语速的请求不产生 interest；喜欢一个话题不等于要求内容",
  profileFacts: "只写直接说出的个人事实或更正，例如名字、年龄、从哪里来；喜欢或不喜欢什么只写在 signals",
};

/**
 * `flow` sits beside `recognition` in the tool's arguments, not inside it. `needs_topic` goes with
 * a null intent: “What can we talk about?” starts neither a search nor an invitation, and the 说明
 * of `request_content` relies on the same rule. “Pause it” is `continuing` together with its
 * intent, because a request counts as having a direction. FC-0194 has its own copy of this
 * wording, so a change here must be made there too.
 */
const conversationFlow = {
  位置: "只有工具声明了 flow 时才填写，放在工具参数的根层，不放进 recognition",
  continuing: "聊天已经有方向，也包括提出操作或求助",
  needs_topic: "用户不知道聊什么，或者问可以聊什么；此时 intent 为 null，不因此搜索内容，也不因此邀请活动",
};

/**
 * Written in the manner of a JSON Schema, but here it only becomes part of the prompt text. All
 * three properties are required, so an intent without parameters still carries `parameters` as {}.
 * `additionalProperties` closes only this outer object: `parameters` is any object as far as the
 * shape goes, and its exact keys come from the entry in `intents`. The whole value may also be
 * null, for a turn without an operation.
 */
const intentShape = {
  type: ["object", "null"],
  properties: { id: { type: "string" }, parameters: { type: "object" }, evidence: { type: "string" } },
  required: ["id", "parameters", "evidence"],
  additionalProperties: false,
};

/**
 * The names of these properties are part of the prompt: the texts on `intent` ask for an object
 * that fits `intentShape`, and the model finds it under that key. Renaming the constant would
 * rename the key and leave that reference empty. Both forms spread this object last, so a key
 * added here with the same name as one of theirs would replace its value.
 */
const shared = { 信号边界: signalBoundaries, conversationFlow, intentShape };

/**
 * The plain form, for replies that are JSON themselves: its `output` holds the full shapes, where
 * the tool form gives mostly their meaning. The order of the properties matters, because
 * `JSON.stringify` writes them in the order in which they were added, and moving one changes the
 * text of FC-0190. That text is built once when the module loads, so changing this object
 * afterwards would not reach the contract.
 */
export const recognitionDefinitions = {
  任务: "识别当前用户的操作意图、情绪、兴趣和明确自述的个人事实，只返回 JSON，不执行任何操作。",
  规则: rules,
  intents,
  signals,
  output,
  ...shared,
};

/** Where a tool declares the form, only what the form doesn't say. */
const nativeRecognitionDefinitions = {
  任务: "识别当前用户输入（说话时听音频），把结果放进工具的 recognition 字段。此阶段不说话，也不执行；语音回复在后面的阶段。",
  规则: rules,
  intents,
  signals,
  output: {
    recognition: {
      intent:
        "null，或符合 intentShape 的对象：parameters 恰好是该 intent 列出的参数（说明不是参数，没有时为 {}）；evidence 引用当前的原话",
      needsClarification: output.needsClarification,
      signals: signalMeaning,
      profileFacts: factMeaning,
    },
  },
  ...shared,
};

const factLine = `\`profileFacts\`: up to 3 facts that they tell about themselves or their people, else []. \`field\` is ${factFields}; a lasting wish about how you talk or correct is “practice”. What is said in a scene, an exercise or an “if” is no fact. \`scope\` is \`durable\`, or \`dated\` for what held only for a time, \`operation\` \`correct\` when they correct what they told before.`;

/**
 * FC-0191 and FC-0192 are a pair: the JSON, a blank line from `after`, then the rules that begin
 * with “This JSON”, which would refer to nothing on their own. FC-0195, FC-0196 and FC-0197 each
 * take the place of FC-0191 with a shorter list of wishes. What they leave out can't be reported
 * there, so a story sends a wish about the volume to `navigate_app`. The lines from `wishes` are
 * shared, and editing one changes each contract that includes it. `satisfies` checks the rows but
 * keeps the exact ids as keys.
 */
export const recognitionContract = {
  "FC-0190": {
    name: "plainRecognitionContract",
    use: "May open a backend's instructions; the app cuts it off before the coach speaks",
    text: `${JSON.stringify(recognitionDefinitions)}\n把结果放进 recognition 字段；其他回复字段仍按原来的协议填写。`,
    after: "\n\n",
  },
  "FC-0191": {
    name: "recognitionContract",
    use: "Opens the instructions of a silent request; recognitionRules follows",
    text: JSON.stringify(nativeRecognitionDefinitions),
    after: "\n\n",
  },
  "FC-0192": {
    name: "recognitionRules",
    use: "Follows recognitionContract",
    text: [
      "This JSON defines silent metadata, not speech.",
      "- Put `recognition` into the silent call that you make anyway, whichever is declared: `set_reading_extensions`, `find_free_chat_cards` or `set_free_chat_review`. `latestLearnerText` stands only at its root, and only where it is declared.",
      "- To recognise a wish is not to carry it out: acknowledge only what the server's receipt confirms.",
      "- `recognition` holds exactly `intent`, `needsClarification`, `signals` and `profileFacts`. Evidence from text is part of the current input, letter for letter. Without a well-founded feeling or taste, `signals` is [].",
    ],
    after: "\n\n",
  },
  "FC-0193": {
    name: "expressionHelpField",
    use: "Describes the field expressionHelp in sessions with recognition",
    text: "What your next reply does with an English wording. `language_help` outside a review needs an explicit decision here. Where you give an English wording, `key` is the saved one or a lasting name for its meaning, `status` `taught`, or `asked_again` when they ask for one again, and `example` the exact short wording of your reply. `reused` is for one that they have just used. Help without an English example, and ordinary turns, are `none` or null: claim no teaching that your reply doesn't do. `gap` is null, or what they couldn't say rightly: `explicit_help` when they asked for the words or a correction, now or for always, `confirmed_intent` when they confirmed what you took them to mean; its `learning` always names the point of language.",
  },
  "FC-0194": {
    name: "flowField",
    use: "Describes the field flow",
    text: "flow 放在工具参数的根层，不放进 recognition。continuing：聊天已经有方向，也包括提出操作或求助。needs_topic：用户不知道聊什么，或者问可以聊什么；此时 intent 为 null，不因此搜索内容，也不因此邀请活动。",
  },
  "FC-0195": {
    name: "storyRecognitionContract",
    use: "Opens a story's instructions in place of recognitionContract: only what a story can do; the app cuts it off before the coach speaks",
    text: [
      "Report what the learner has just said in the tool's fields, and say nothing. `recognition.intent` is null when they answer, ask about the story, make a remark, or want something in their language this once. Else it is what they want of the app, with their own words as `evidence` and exactly these `parameters`:",
      "- `control_playback` {action: pause|resume|replay}: the story's recording; `resume` is also “next part” and “and then?”, `replay` only the current part again.",
      "- `pause_invitations` {}: from now on only listening, no questions between the parts; `resume_invitations` {}: to be asked again.",
      wishes.set_speech_rate,
      wishes.update_preferences,
      "- `language_help` {quote: their question}: what a word means, how to say something, what is right or wrong.",
      "- `stop_activity` {}: to stop, or a goodbye.",
      "- `navigate_app` {destination: what they want}: anything else that an app could do, such as another story, an exercise or the volume.",
      "`needsClarification` is true only when such a wish lacks what it needs.",
    ],
    after: "\n\n",
  },
  "FC-0196": {
    name: "articleRecognitionContract",
    use: "Opens an article's instructions in place of recognitionContract: only what can be wanted there; the app cuts it off before the coach speaks",
    text: [
      "Report what the learner has just said in the tool's fields, and say nothing. `recognition.intent` is null when they answer, ask about the article, make a remark, or want what you can do at once: to say it again, to quiz them, to speak their language. Else it is what they want, with their own words as `evidence` and exactly these `parameters`:",
      "- `language_help` {quote: their words}: what a word means, how to say something, whether their English was right, easier words this once.",
      wishes.set_speech_rate,
      wishes.update_preferences,
      wishes.sound,
      wishes.set_captions,
      wishes.set_input_mode,
      "- `control_playback` {action: pause|resume|replay}: the recording of the article.",
      wishes.request_content,
      "- `request_review` {source: null}: to practise sentences that they have said.",
      "- `navigate_app` {destination: what they want}: another page or setting, such as larger letters.",
      "- `stop_activity` {}: to stop, or a goodbye.",
      "`needsClarification` is true only when such a wish lacks what it needs.",
      factLine,
    ],
    after: "\n\n",
  },
  "FC-0197": {
    name: "chatRecognitionContract",
    use: "Opens the instructions of a silent request in place of recognitionContract, where a backend has no profile questions",
    text: [
      "Report what the learner has just said in the tool's fields, and say nothing: you speak, and the app acts, after this. `recognition.intent` is null when they only talk, and when they want what you can do at once: say it again or slower, say it in their language, tell a joke, quiz them, give homework, play a scene that they name. Else it is what they want, with their own words as `evidence` and exactly these `parameters`; of two wishes, the one that the app must carry out. What they quote, imagine or deny is no wish.",
      "- `language_help` {quote: their words}: how to say something, what it means, why, whether their English was right, an expression once more, easier words this once.",
      "- `request_content` {query: a short English phrase with what they exclude, such as “a story”, mode: any|read_and_listen|article_discussion|story|picture_talk|spot_difference|role_play|knowledge|sentence_building|today_in_history|news|everyday_dilemma|business_case|situation_puzzle|introduce_object|how_to_guide|myth_busting|troubleshooting_role_play|schedule_bill_check|single_mixed_exercise, unseenOnly: true only when they ask for something new, subjects: up to 4 English words, excludedSubjects: the same}: a story, text, talk or exercise of the app; also “what can I do here?” and “others, please”. “any” is for several kinds, “read_and_listen” for daily articles.",
      "- `open_content` {title: a card on their screen}: also “you choose”. Where no cards are listed, there are none.",
      "- `change_topic` {topic: what they want to talk about, or null}: it also leaves what is under way.",
      "- `stop_activity` {}: to end the whole chat, or a goodbye.",
      "- `request_review` {source: what they want to practise, or null}: to practise what they have said before; `decline_review` {action: decline}: no, after all.",
      "- `accept_invitation` {}, `decline_invitation` {}, `skip_invitation` {}: yes, no or not now, after you have invited them.",
      "- `pause_invitations` {}: no more invitations, as in “don't ask me every time”; `resume_invitations` {}: to be invited again.",
      wishes.set_speech_rate,
      wishes.update_preferences,
      wishes.sound,
      wishes.set_captions,
      wishes.set_input_mode,
      "- `navigate_app` {destination: what they want}: another page or setting, such as larger letters.",
      "`needsClarification` is true only when such a wish lacks what it needs.",
      "`signals`: feelings (`emotion`: happy|excited|confused|frustrated|tired|calm, the nearest one or none) and tastes (`interest`: like|dislike with its `topic`, or engaged|disengaged), else []. `self_report` is for what they say, `inferred` for what their voice shows; short or slow answers show nothing, and who doesn't understand isn't confused. `durable` is only for a lasting taste.",
      factLine,
    ],
    after: "\n\n",
  },
} satisfies TextRows;
