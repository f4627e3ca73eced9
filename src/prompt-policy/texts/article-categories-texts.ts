// What each category of daily articles covers and avoids, for its editors.
import type { ReviewedTextRows } from "./row";

export const articleCategories = {
  "IN-1431": {
    name: "ai_and_tech",
    text: "人工智能工具、自动化和现代设备怎样改变日常工作与生活。讲原理和影响，不讲型号、价格和最新发布。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1432": {
    name: "daily_tech_mechanisms",
    text: "日常科技的工作原理，例如降噪、推荐、快充和网络传输。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1433": {
    name: "space_and_universe",
    text: "用通俗的话讲火箭、深空探测、黑洞和系外行星。只写已证实的事实，推测要标明。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1434": {
    name: "future_and_trends",
    text: "从现有技术和研究出发，讲未来 10 到 30 年可能出现的变化。预测要有可靠依据，并标明是专家的预期；不讨论政策之争。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1435": {
    name: "body_and_health_basics",
    text: "有研究依据的睡眠、记忆、习惯和运动知识。不提供医疗建议。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1436": {
    name: "psychology_and_behavior",
    text: "有研究依据的心理学话题，例如认知偏差、拖延、决策和动机。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1437": {
    name: "nature_and_animals",
    text: "来自真实观察和研究的动物行为、生态系统和奇妙的自然现象。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1438": {
    name: "food_science_and_history",
    text: "食物和饮料的起源、传播与科学。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1439": {
    name: "history_slices",
    text: "有记载的发明、发现和日常事物的历史。不对战争、领土或有争议的评价表态。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1440": {
    name: "myths_and_fables",
    text: "重述公有领域的经典故事，标明是神话或寓言，并讲出其中的道理。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1441": {
    name: "language_and_words",
    text: "英语单词和习语从哪里来，语言之间怎样借用词汇。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1442": {
    name: "workplace_and_business",
    text: "职场沟通、协作和边界，小型创业和商业模式，并带出工作中用得上的表达。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1443": {
    name: "places_and_geography",
    text: "城市、地貌和各地的生活方式，以及地理怎样影响人们的日常。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1444": {
    name: "inventions_and_design",
    text: "常见物品和好设计背后的问题、尝试与巧思。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1445": {
    name: "sports_and_human_limits",
    text: "运动背后的科学，以及人体能做到什么。不鼓励危险的挑战。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1446": {
    name: "money_basics",
    text: "预算、储蓄、利息和通胀等基本常识。不推荐具体的投资。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1447": {
    name: "unsolved_mysteries",
    text: "至今没有定论的真实谜题。分清证据、假说和传说。",
    version: 1,
    sourceSequence: 2,
  },
  "IN-1448": {
    name: "heartwarming_stories",
    text: "原创的生活小故事：普通人的善意、小意外和小冒险，结尾温暖。",
    version: 2,
    sourceSequence: 3,
  },
} satisfies ReviewedTextRows;
