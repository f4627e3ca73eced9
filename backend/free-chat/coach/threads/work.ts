import type { Thread } from "./thread";

export const work: Thread = {
  id: "work",
  name: ["your work", "你的工作"],
  opening: [["How do you spend your days: do you work, or do you study?", "你平时做什么：工作还是学习？"]],
  script: [
    {
      learner: "I work in a small company since three years.",
      mistake: {
        said: "I work in a small company since three years.",
        better: "I have worked in a small company for three years.",
        lesson: "present_perfect",
      },
      coach: [
        ["After three years you know every corner of the place.", "三年下来，每个角落你都熟悉了。"],
        ["What do you do there?", "你在那里做什么？"],
      ],
    },
    {
      learner: "I answer emails from customers all day.",
      coach: [
        ["That takes patience, and a friendly tone.", "这需要耐心，还要语气友好。"],
        ["What do people ask most often?", "大家最常问什么？"],
      ],
    },
    {
      learner: "They ask where is their order.",
      mistake: {
        said: "They ask where is their order.",
        better: "They ask where their order is.",
        lesson: "word_order",
      },
      coach: [
        ["Everybody wants a parcel yesterday.", "每个人都希望包裹昨天就到。"],
        ["What's the best part of your job?", "你的工作里最好的部分是什么？"],
      ],
    },
    {
      learner: "My team. We laugh a lot together.",
      coach: [
        ["A team that laughs gets through hard days.", "爱笑的团队能熬过难过的日子。"],
        ["And what would you change, if you were the boss?", "如果你是老板，你会改变什么？"],
      ],
    },
    {
      learner: "We have too much meetings.",
      mistake: {
        said: "We have too much meetings.",
        better: "We have too many meetings.",
        lesson: "many_much",
      },
      coach: [
        ["That sounds familiar to a lot of offices.", "很多办公室都是这样。"],
        ["What did you decide in the last one?", "上一次会议决定了什么？"],
      ],
    },
    {
      learner: "We decided to have another meeting.",
      coach: [["That's either a very good joke or a very sad one.", "这要么是个很好的笑话，要么是个很悲伤的笑话。"]],
    },
  ],
  words: {
    job: "工作",
    work: "工作",
    office: "办公室",
    boss: "老板",
    colleague: "同事",
    colleagues: "同事",
    meeting: "会议",
    meetings: "会议",
    customer: "顾客",
    customers: "顾客",
    company: "公司",
    school: "学校",
    university: "大学",
    exam: "考试",
    homework: "作业",
    teacher: "老师",
    project: "项目",
    email: "邮件",
    interview: "面试",
  },
  echoes: [
    [
      ["Work is easier to explain with an example.", "工作用例子来说明更容易。"],
      ["What did you do today, from the start?", "从头说说，你今天做了什么？"],
    ],
    [["What is the hardest thing about it?", "其中最难的是什么？"]],
    [
      ["Some people love that, and others run away from it.", "有人很喜欢，也有人想逃走。"],
      ["Which kind are you?", "你是哪一种？"],
    ],
  ],
  questions: [
    ["What did you want to become when you were a child?", "小时候你想做什么？"],
    ["What time does your day begin?", "你的一天几点开始？"],
    ["Who do you ask when you need help?", "需要帮忙的时候，你会问谁？"],
    ["What do you do in your first free minute after it?", "忙完之后的第一分钟，你会做什么？"],
  ],
};
