/*
 * Supplies one A2 role play as plain data: the learner plays the nurse, and the topic speaks as a
 * patient with a sore foot. The plan moves from greeting to pills, bed rest and breakfast, and
 * ends with the nurse's own questions. Beside it, a list of regular expressions holds replies for
 * questions that can come at other moments. Nothing is computed, so the patient's facts are
 * repeated by hand in the scene text, the plan and those replies, and have to agree. The one
 * outside value is takenOffer, which closes the reply list.
 */
import type { PlannedTopic } from "../planned-topic";
import { takenOffer } from "../taken-offer";

/**
 * Spoken lines are pairs, English first and Chinese second, while take is a sample answer in
 * English alone. Each mistake.said must stay word for word inside its take: here it is the second
 * sentence, and better changes just "come" to "comes". Samples also meet the asked patterns: "How
 * do you feel today?" fits the second one, whose reply equals the first step's toAny. "Where does
 * it hurt?" fits both the place pattern and the later pain pattern, so keep the narrower one
 * first. Patterns ending in a literal question mark skip statements such as "My foot hurts."
 */
export const nurseAndPatient: PlannedTopic = {
  id: "nurse-and-patient",
  type: "role_play",
  level: "A2",
  minutes: 8,
  title: "The nurse and the new patient",
  summary: "You are the nurse. Ask, listen and explain.",
  youWillLearn: "Ask how a patient feels, and explain what comes next",
  subjects: ["nurse", "patients", "hospital", "nursing", "care", "medicine", "health", "illness", "work"],
  picture: "A small table: one white pill under a sun, two blue ones under a moon",
  task: {
    kind: "roleplay",
    title: "In the hospital",
    goals: ["Ask how the patient feels", "Explain the pills", "Say what comes next"],
  },
  opening: [
    ["You are a nurse, and it is early in the morning.", "你是护士，现在是清晨。"],
    ["I'm your new patient, and I came last night.", "我是新来的病人，昨晚住的院。"],
  ],
  plan: [
    {
      mayAsk: true,
      ask: ["Good morning, are you the nurse?", "早上好！您是护士吗？"],
      choice: ["Are you the nurse or the doctor?", "您是护士，还是医生？"],
      take: "Good morning. Yes, I am. How do you feel today?",
      toAny: ["My foot hurts, and I only slept for three hours.", "我脚疼，昨晚只睡了三个小时。"],
    },
    { practise: ["Can you show me where it hurts?", "您能指给我看看哪儿疼吗？"] },
    {
      shows: "picture",
      ask: ["Here are my pills; when do I take which?", "这是我的药，什么时候吃哪种？"],
      choice: ["Is the white pill for the morning or for the evening?", "白色的药是早上吃，还是晚上吃？"],
      take: "Take the white pill in the morning and the blue ones in the evening.",
      toTake: [
        "White for the sun and blue for the moon; even I can remember that.",
        "白的配太阳，蓝的配月亮，连我都记得住。",
      ],
      toAny: ["I'll write it down, because I forget everything here.", "我写下来吧，在这儿我什么都忘。"],
    },
    {
      mayAsk: true,
      ask: ["May I get up and walk a little?", "我可以起来走走吗？"],
      choice: ["May I get up, or must I stay in bed?", "我可以下床，还是得躺着？"],
      take: "Please stay in bed. The doctor come at ten.",
      mistake: {
        said: "The doctor come at ten.",
        better: "The doctor comes at ten.",
        lesson: "third_person",
      },
      toTake: ["Then I have time for my book.", "那我正好看会儿书。"],
      toAny: ["I only ask because the window is so far away.", "我这么问，是因为窗户离得太远了。"],
    },
    {
      mayAsk: true,
      ask: ["And what can I have for breakfast?", "那我早饭能吃什么？"],
      choice: ["Can I have bread, or only tea?", "我可以吃面包，还是只能喝茶？"],
      take: "You can have some bread and a cup of tea.",
      toTake: ["Bread and tea, just like at home.", "面包加茶，跟在家里一样。"],
      toAny: ["I'm so hungry that I could eat the flowers.", "我饿得连花都吃得下。"],
    },
    {
      mayAsk: true,
      ask: ["What else do you need to know from me?", "您还需要了解我什么情况？"],
      choice: ["Do you need to know my age or my address?", "您要知道我的年龄，还是地址？"],
      take: "Do you take any medicine at home?",
      toTake: ["Only something for my heart, every morning.", "每天早上吃一种治心脏的药，别的没有。"],
      toAny: ["Ask me at any time: I'm not going anywhere with this foot.", "随时问我吧，我这脚哪儿也去不了。"],
    },
  ],
  scene:
    "You are the patient: Kim Brown, 58. You fell on the stairs last night, and your left foot hurts, more when you move it. You have no fever and no allergies. At home you take something for your heart every morning. You live with your sister. The learner is the nurse and decides what you may do.",
  inPicture: "a white pill below a drawn sun, two blue pills below a drawn moon, and a glass of water beside them",
  remarks: {
    doctor: ["I have a question for the doctor, too, but it can wait.", "我也有个问题想问医生，不过不急。"],
    family: ["My sister comes at three, and she always brings cake.", "我妹妹三点来，她总会带蛋糕。"],
  },
  asked: [
    [
      /\bwhat\b.*\b(?:breakfast|drink|eat)\b.*\?/i,
      ["I'm so hungry that I'll take what you bring.", "我饿坏了，您拿什么来都行。"],
    ],
    [
      /\bhow (?:do you feel|are you(?: feeling)?)\b|\b(?:how|what) (?:can|could|may) i (?:help|do for) you\b|\b(?:can|may) i help you\W*$|\b(?:what|is)\b.*\b(?:problem|wrong|matter)\b.*\?/i,
      ["My foot hurts, and I only slept for three hours.", "我脚疼，昨晚只睡了三个小时。"],
    ],
    [/\bwhere\b.*\b(?:hurt|pain)|\bshow me\b/i, ["It hurts here, on the left side of my foot.", "这里疼，脚的左边。"]],
    [
      /\b(?:pain|hurts?)\b.*\?|\bfrom (?:one|zero|1|0) to (?:ten|10)\b/i,
      ["It's a six from ten, and more when I move my foot.", "十分里有六分疼，一动脚就更疼。"],
    ],
    [
      /\bwhat happened\b|\bhow did\b.*\?|\bwhy are you here\b/i,
      ["I fell on the stairs at home last night.", "我昨晚在家里的楼梯上摔了一跤。"],
    ],
    [/\ballerg/i, ["No, I have no allergies.", "没有，我什么都不过敏。"]],
    [
      /\bmedicines?\b.*\?|\bany (?:pills|tablets)\b/i,
      ["Only something for my heart, every morning.", "每天早上吃一种治心脏的药，别的没有。"],
    ],
    [/\byour (?:\w+ )?name\b/i, ["My name is Kim Brown.", "我叫金·布朗。"]],
    [/\bhow old\b|\bborn\b|\bbirth|\byour age\b/i, ["I'm fifty-eight.", "我五十八岁。"]],
    [
      /\byour (?:address|family)\b|\bwhere do you live\b/i,
      ["I live with my sister, at 3 Park Road.", "我和妹妹住在公园路3号。"],
    ],
    [/\b(?:temperature|blood pressure|fever)\b/i, ["All right, here is my arm.", "好的，给您胳膊。"]],
    [/\bsle(?:ep|pt)\b.*\?/i, ["I slept for three hours, because my foot hurts.", "只睡了三个小时，脚太疼了。"]],
    [
      /\b(?:one|a) (?:moment|minute|second)\b|\bwait\b/i,
      ["I'll wait, because I can't run away.", "我等着，反正也跑不了。"],
    ],
    takenOffer,
  ],
  ending: [
    ["Now I know what comes next, and that helps a lot.", "现在我知道接下来要做什么了，心里踏实多了。"],
    ["Thank you, nurse!", "谢谢您，护士！"],
  ],
};
