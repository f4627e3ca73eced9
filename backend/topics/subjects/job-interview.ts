/*
 * Scripts an A2 job interview in which the speaker is the manager and the learner applies for
 * whatever job they like. No job is named, so the scene has the speaker ask which it is if needed,
 * and the reply about duties speaks only of "the job that you wanted". The plan goes from
 * introduction and motive to strengths, problems and working hours, and ends by handing the
 * questions to the learner. Fixed facts sit in scene, and the replies in asked must agree with
 * them. Pay is the exception: no figure is given, and the talk about it is put off.
 */
import type { PlannedTopic } from "../planned-topic";

export const jobInterview: PlannedTopic = {
  id: "job-interview",
  type: "role_play",
  level: "A2",
  minutes: 9,
  title: "Your job interview",
  summary: "Talk about yourself, and ask about the job.",
  youWillLearn: "Say what you can do, and ask about a job",
  subjects: ["interview", "interviewer", "job", "work", "recruiter", "application", "career"],
  picture: "An empty chair before a desk, and a plan with the working hours",
  task: {
    kind: "roleplay",
    title: "At the interview",
    goals: ["Say who you are", "Say why you want the job", "Ask the manager a question"],
  },
  opening: [
    ["You would like to have a new job, and today is your interview.", "你想换一份新工作，今天来面试。"],
    ["I'm the manager, and this is my office.", "我是经理，这是我的办公室。"],
  ],
  plan: [
    {
      ask: ["Welcome; what can you tell me about yourself?", "欢迎！您能介绍一下自己吗？"],
      choice: ["Do you have a job now, or are you studying?", "您现在有工作，还是在上学？"],
      known: {
        heard: /\bmy name\b|\bi(?:['’]?m| am| work| study| live| come| have)\b/i,
        ask: ["And what do you like to do after work?", "那您下班以后喜欢做什么？"],
      },
      take: "Good morning. I'm a cook. I work in a small restaurant since two years.",
      mistake: {
        said: "I work in a small restaurant since two years.",
        better: "I have worked in a small restaurant for two years.",
        lesson: "present_perfect",
      },
      toTake: ["Our kitchen is small, too, but the people in it are friendly.", "我们的厨房也不大，不过里面的人很好。"],
      toAny: ["Thank you, I'm writing that down.", "谢谢，我记下来。"],
    },
    {
      ask: ["Why would you like to work here?", "您为什么想来这里工作？"],
      choice: ["Is it more for the work or for the money?", "更多是为了工作本身，还是为了钱？"],
      take: "I like working with people, and it's near my home.",
      toTake: ["A short way to work is worth a lot.", "上班路近，好处可不少。"],
      toAny: ["I came here for one summer, and that was ten years ago.", "我当初只想来干一个夏天，一晃就是十年。"],
    },
    { practise: ["I learn quickly, and I like to work in a team.", "我学得很快，也喜欢和团队一起工作。"] },
    {
      ask: ["What are you good at?", "您擅长什么？"],
      choice: ["Are you better with people or with computers?", "您更擅长和人打交道，还是用电脑？"],
      known: {
        heard: /\bgood (?:at|with)\b/i,
        ask: ["And what would you like to learn here?", "那您想在这里学到什么？"],
      },
      take: "I'm good at listening, and I always come on time.",
      toTake: ["Then you will never meet me in the morning.", "那早上您可碰不到我。"],
      toAny: ["We need all kinds of people here.", "我们这里各种人都需要。"],
    },
    {
      ask: ["What do you do when something goes wrong at work?", "工作上出了问题，您会怎么办？"],
      choice: ["Do you ask for help, or do you try it alone first?", "您会找人帮忙，还是先自己试试？"],
      take: "First I try it alone, and then I ask somebody.",
      toTake: ["I do the same, but I wait too long before I ask.", "我也一样，就是总拖太久才去问。"],
      toAny: ["Here, something goes wrong every Monday.", "我们这里每个星期一都会出点问题。"],
    },
    {
      shows: "picture",
      ask: ["Here is our plan; when would you like to work?", "这是我们的班次表，您想什么时候上班？"],
      choice: ["Would you like to work in the morning or in the evening?", "您想上早班，还是晚班？"],
      take: "In the morning, please.",
      toTake: ["Then you can see the sun come up with our cleaner.", "那您可以和我们的清洁工一起看日出。"],
      toAny: [
        "We make a new plan every month, and everybody can say what they need.",
        "班次表每个月重排，大家都可以提要求。",
      ],
    },
    {
      mayAsk: true,
      ask: ["And what would you like to know from me?", "那您想问我什么？"],
      choice: ["Would you like to know more about the money or the holidays?", "您想多了解工资，还是假期？"],
      take: "When could I start?",
      toTake: ["On the first day of next month.", "下个月一号。"],
      toAny: ["You can also call me later, and my number is on this card.", "以后也可以打电话问我，号码在这张名片上。"],
    },
  ],
  scene:
    "The job is the one that the learner wants; you ask which it is if you need to know. The early hours are from seven to three, the late ones from two to ten. The job begins on the first day of next month, with two weeks of training. On one day a week, everybody can work at home. There are five weeks of holiday. About the money you talk once both sides want to go on. You decide this week, and call on Friday.",
  inPicture:
    "the manager at a desk, an empty chair before it, and on the wall a plan with a sun at 7 to 3 and a moon at 2 to 10",
  remarks: {
    nervous: ["I'm always nervous, too, on this side of the desk.", "坐在桌子这边，我也总是很紧张。"],
    experience: ["We show everybody how things are done here.", "在这里怎么做事，我们都会教。"],
  },
  asked: [
    [
      /\bwhat\b.*\bjob\b.*\?|\bwhat\b.*\bi (?:have to |need to )?do\b.*\?/i,
      [
        "It's the job that you wanted, and a colleague will show you each part of it.",
        "就是您想要的那份工作，会有同事一样一样教您。",
      ],
    ],
    [/\bfrom home\b.*\?/i, ["On one day a week, everybody can work at home.", "每周有一天，大家都可以在家工作。"]],
    [
      /\b(?:salary|pay|paid|money|earn|wages?)\b.*\?/i,
      ["We'll talk about the money on Friday, when I call you.", "工资我们星期五打电话时再谈。"],
    ],
    [/\b(?:holidays?|vacation|days off)\b.*\?/i, ["You have five weeks of holiday each year.", "每年有五周假期。"]],
    [
      /\b(?:hours|shifts?|weekends?)\b.*\?|\bwhat time\b.*\?/i,
      [
        "The early hours are from seven to three, and the late ones from two to ten.",
        "早班七点到三点，晚班两点到十点。",
      ],
    ],
    [/\bwhen\b.*\b(?:start|begin)\b/i, ["You can start on the first day of next month.", "下个月一号就可以开始。"]],
    [
      /\bwhen\b.*\b(?:know|hear|call|answer|decide)\b.*\?/i,
      ["I'll call you on Friday, whatever we decide.", "不管结果怎样，我星期五都会打电话给您。"],
    ],
    [
      /\b(?:training|teach|show|learn)\b.*\?/i,
      ["For the first two weeks, a colleague shows you everything.", "头两周会有同事带您熟悉一切。"],
    ],
    [
      /\b(?:colleagues|team|how many people)\b.*\?/i,
      ["We are twelve people, and we have lunch together.", "我们一共十二个人，中午一起吃饭。"],
    ],
  ],
  ending: [
    ["Thank you for coming; I'll call you on Friday.", "谢谢您来面试，我星期五给您打电话。"],
    ["Have a good day, and goodbye!", "祝您今天愉快，再见！"],
  ],
};
