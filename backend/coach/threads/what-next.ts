import type { Question } from "../question";

/** Where one subject ends and the learner may choose the next. */
export const whatNext: Question = {
  ask: ["What would you like to talk about next?", "接下来你想聊什么？"],
  choice: ["Do you have an idea, or shall I choose the next subject?", "你有想法吗，还是我来选下一个话题？"],
  take: "I don't know. What can we talk about?",
};
