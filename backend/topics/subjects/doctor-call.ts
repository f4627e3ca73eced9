/*
 * Holds the script of a phone call in which the coach answers for a doctor's office and the
 * learner is ill and wants an appointment. The plan runs from the greeting through a sentence to
 * practise, the pain and its beginning to the choice of a time and the learner's own question.
 * Only the first and the last step have `mayAsk`: after an answer to the first, `afterAnswer` goes
 * straight to the next step, while the last goes `back`, so that the learner can ask more. What
 * they say on the way is kept in `told` and can change how the two questions about the illness are
 * put.
 */
import type { PlannedTopic } from "../planned-topic";

export const doctorCall: PlannedTopic = {
  id: "doctor-call",
  type: "role_play",
  level: "A2",
  minutes: 7,
  title: "A call to the doctor",
  summary: "You are ill. Call and ask for an appointment.",
  youWillLearn: "Say what hurts, and agree on a time by phone",
  subjects: ["doctor", "call", "phone", "telephone", "appointment", "dentist", "clinic", "health", "illness"],
  picture: "A calendar with two free times: today at 4:30 and tomorrow at 8:00",
  task: {
    kind: "roleplay",
    title: "On the phone",
    goals: ["Say why you are calling", "Choose a time", "Ask one question"],
  },
  opening: [
    ["You are ill at home, and you are calling your doctor.", "你生病在家，正在给医生打电话。"],
    ["I work for Doctor Green, and I answer the phone.", "我在格林医生那里工作，负责接电话。"],
  ],
  plan: [
    {
      mayAsk: true,
      ask: [
        "Hello, this is Doctor Green's office; what can I do for you?",
        "您好，这里是格林医生诊所，有什么可以帮您？",
      ],
      choice: ["Do you need an appointment or only some medicine?", "您要预约，还是只需要开点药？"],
      take: "Hello. I'm ill, and it gets worse every day.",
      toTake: ["Half the town is ill this week, so let me see.", "这星期半个城的人都病了，我看看。"],
      toAny: ["Let me open our calendar.", "我看一下预约表。"],
    },
    { practise: ["Could I see the doctor today, please?", "请问今天能看医生吗？"] },
    {
      ask: ["Where does it hurt?", "您哪里不舒服？"],
      choice: ["Is it your head or your stomach?", "是头，还是肚子？"],
      known: {
        heard: /\b(?:\w*ache|hurts?|pain|fever|throat|head|stomach|cough|cold|tooth|back)\b/i,
        ask: ["And is there a fever, too?", "那也发烧吗？"],
      },
      take: "My throat hurts, and I feel very tired.",
      toTake: ["Hot tea helps, and so does a quiet day.", "喝点热茶，安安静静歇一天，会好些。"],
      toAny: ["I'm writing that down for the doctor.", "我记下来给医生看。"],
    },
    {
      ask: ["When did it begin?", "是什么时候开始的？"],
      choice: ["Did it begin today or some days ago?", "是今天开始的，还是几天前？"],
      known: {
        heard:
          /\b(?:since|for) (?:\w+ )?(?:days?|weeks?|yesterday|monday|tuesday|wednesday|thursday|friday|saturday|sunday)\b|\bdays? ago\b/i,
        ask: ["And is it worse than yesterday?", "那比昨天更严重吗？"],
      },
      take: "I am ill since two days.",
      mistake: {
        said: "I am ill since two days.",
        better: "I have been ill for two days.",
        lesson: "present_perfect",
      },
      toTake: ["Then the doctor should have a look at you.", "那该让医生看看了。"],
      toAny: ["Thank you, the doctor always asks that first.", "谢谢，医生总是先问这个。"],
    },
    {
      shows: "picture",
      ask: ["We have two free times; which one would you like?", "我们有两个空的时间，您要哪个？"],
      choice: ["Can you come today at half past four or tomorrow at eight?", "您今天四点半来，还是明天八点来？"],
      take: "Today at half past four, please.",
      toTake: ["Then I'll see you this afternoon, and I'll have a chair for you.", "那下午见，我给您留把椅子。"],
      toAny: ["Good, your name is in our calendar.", "好的，您的名字记在预约表里了。"],
    },
    {
      mayAsk: true,
      ask: ["Is there anything that you would like to know?", "您还有什么想问的吗？"],
      choice: ["Would you like to know where we are or what to bring?", "您想知道诊所在哪儿，还是要带什么？"],
      take: "What do I have to bring?",
      toTake: ["Only your health card, and a list of your medicines.", "带上医保卡，还有您在吃的药的清单。"],
      toAny: ["You can call again at any time before six.", "六点以前随时可以再打来。"],
    },
  ],
  scene:
    "Two times are free: today at half past four and tomorrow at eight. The office is at 5 Station Road, on the first floor, next to the pharmacy. Patients bring their health card and a list of their medicines. You are no doctor and give no medical advice; with chest pain or trouble breathing, they must call an ambulance at once, also outside this scene.",
  inPicture:
    "a calendar page for two days; all times are crossed out but 4:30 today and 8:00 tomorrow, and a phone lies beside it",
  remarks: {
    baby: ["For a baby we always have time, so just come.", "小宝宝随时都可以来，直接过来吧。"],
  },
  asked: [
    [
      /\bchest\b|\bbreath/i,
      ["That can't wait: if it is true, please call an ambulance now.", "这可不能等：如果是真的，请马上叫救护车。"],
    ],
    [
      /\b(?:where (?:are|is)|your address|how (?:do|can) i (?:get|find|come))\b/i,
      ["We are at 5 Station Road, next to the pharmacy.", "我们在车站路5号，药店旁边。"],
    ],
    [/\bbring\b.*\?/i, ["Bring your health card and a list of your medicines.", "请带上医保卡和您在吃的药的清单。"]],
    [/\bhow much\b|\b(?:cost|pay|price)\b.*\?/i, ["With your health card, you pay nothing.", "有医保卡就不用付钱。"]],
    [
      /\b(?:speak|talk) (?:to|with) the doctor\b|\bdoctor call\b/i,
      ["The doctor is with a patient, but she can call you at noon.", "医生正在看病人，不过中午可以给您回电话。"],
    ],
    [
      /\b(?:medicine|pills?|antibiotics?|prescription)\b.*\?/i,
      ["Only the doctor can tell you that, so please ask her here.", "这个只有医生能说，请来了再问她。"],
    ],
    [
      /\bwhat (?:should|can|must|do) i do\b/i,
      ["Stay warm and drink a lot until you come.", "来之前注意保暖，多喝水。"],
    ],
    [
      /\bearlier\b.*\?|\b(?:other|another) (?:time|day|appointment)\b|\b(?:when|what time)\b.*\?/i,
      ["Today at half past four is free, and tomorrow at eight.", "今天四点半有空，明天八点也有。"],
    ],
  ],
  ending: [
    ["All right, the doctor knows that you are coming.", "好的，医生知道您要来了。"],
    ["Goodbye, and get well soon!", "再见，祝您早日康复！"],
  ],
};
